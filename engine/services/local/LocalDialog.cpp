/*
 * Shows a copy of a layout until a button, the back key or the countdown answers it. Open stores
 * the caller's action and the current keyboard focus in the copy, and Answer gives both back after
 * removing the dialog.
 */
#include "engine/services/local/LocalDialog.hpp"

#include <cmath>

#include "engine/app/WindowInput.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Templates.hpp"
#include "engine/services/Services.hpp"
#include "engine/ui/Focus.hpp"

REGISTER(LocalDialog);

LocalDialog& LocalDialog::Open(const std::string& layout, Action<bool> answer) {
    LocalDialog& dialog = Templates::Copy(*Templates::Load<LocalDialog>(layout));
    dialog.answer = std::move(answer);
    dialog.focus = Focus::Get();
    return dialog;
}

void LocalDialog::OnCreate(Hook) {
    opened = Clock::real;
    buttonCancel->OnClick += {this, &LocalDialog::Answer, false};
    if (buttonAccept) buttonAccept->OnClick += {this, &LocalDialog::Answer, true};
    Input::OnKey += {this, &LocalDialog::HandleKey};
    Services::dialog = *this;
}

void LocalDialog::OnUpdate(Hook) {
    if (seconds <= 0) return;
    double left = opened + seconds - Clock::real;
    if (left <= 0) return Answer(true);
    // Rounded up: 2.3 seconds left show as 3, and the text never reaches 0, because the dialog is
    // accepted first.
    text->SetText(std::to_string(int(std::ceil(left))));
}

void LocalDialog::HandleKey(Key key, bool isDown) {
    if (WindowInput::GoesBack(key) && !isDown) Answer(false);
}

void LocalDialog::Answer(bool isAccepted) {
    // Action and focus move to local variables, so that nothing after Destroy reads this object.
    // The action runs last, when the focus has already returned.
    Action<bool> waiting = std::exchange(answer, {});
    Ref<WidgetPart> before = focus;
    Object().Destroy();
    Focus::Begin(before.Get());
    waiting(isAccepted);
}
