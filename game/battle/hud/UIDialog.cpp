/*
 * Plays a list of dialogue lines, then reports back. SetData stores the lines and switches the
 * battle controls off; each click either completes the current text or moves indexData on. After
 * the last line, Hide switches the controls on again and fades the box, and Complete runs the
 * callback.
 */
#include "game/battle/hud/UIDialog.hpp"

#include "engine/tween/Tween.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"

REGISTER(UIDialog);

void UIDialog::OnCreate(Hook) {
    buttonClick->OnClick += {this, &UIDialog::HandleOnClick};
    text->OnComplete += {this, &UIDialog::EndLine};
}

void UIDialog::SetData(std::vector<DailogData> lines, Action<> complete) {
    // With nothing to show, the callback still runs at once, so the caller can go on.
    if (lines.empty()) return complete();
    datas = std::move(lines);
    onComplete = std::move(complete);
    indexData = 0;
    isHiding = false;
    box->SetActive(true);
    ShowLine();
    Widget& all = *box->Get<Widget>();
    all.opacity = 0;
    Tween::To(all, &Widget::opacity, 1, timeShow).Ease(EaseType::None);
    if (Ref<BattleManager> battle = BattleManager::Instance()) battle->SetActiveInputController(false, *this);
}

void UIDialog::Hide() {
    if (!IsShowing()) return;
    // From here IsShowing() is false, so clicks and further Hide() calls during the fade cannot
    // run the callback twice.
    isHiding = true;
    GameSound::StopAllSound(SoundType::TextDialog);
    Tween::To(*box->Get<Widget>(), &Widget::opacity, 0, timeHide).Ease(EaseType::None).Then({this, &UIDialog::Complete});
    if (Ref<BattleManager> battle = BattleManager::Instance()) battle->SetActiveInputController(true, *this);
}
void UIDialog::Complete() {
    box->SetActive(false);
    // Empties onComplete before the call, so that a callback which starts another dialogue can
    // store its own there.
    std::exchange(onComplete, {})();
}

void UIDialog::ShowLine() {
    const DailogData& line = datas[indexData];
    // The two enums are matched by name; a speaker without a matching UnitType becomes None.
    UnitType speaker = Parse<UnitType>(NameOf(line.unitType)).value_or(UnitType::None);
    hero->SetActive(UIHero::HasFigure(speaker));
    hero->SetData(speaker);
    hero->Object().SetParent(line.isLeft ? *positionLeft : *positionRight);
    next->SetActive(false);
    GameSound::StopAllSound(SoundType::TextDialog);
    GameSound::PlaySound(SoundType::TextDialog);
    text->SetData(GameLocalize::GetTextTab(line.textKey, "tutorial"));
}
void UIDialog::EndLine() {
    GameSound::StopAllSound(SoundType::TextDialog);
    next->SetActive(true);
}

void UIDialog::HandleOnClick() {
    if (!IsShowing()) return;
    if (text->IsSpeaking()) text->Complete();
    else if (++indexData < datas.size()) ShowLine();
    else Hide();
}
