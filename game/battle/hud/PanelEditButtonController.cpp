// Lets the player move the battle buttons. The layout is stored only when he saves it.
#include "engine/app/WindowInput.hpp"
#include "engine/input/Input.hpp"
#include "engine/ui/Toggle.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/battle/hud/UIInputController.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/EditControllerPrefsData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/popups/PopupYesNoData.hpp"

static EditControllerPrefsData& Stored() { return PrefsRoamingData::Instance()->EditControllerPrefsData(); }
static UIInputController* Controls() {
    Ref<BattleSceneManager> battle = BattleSceneManager::Instance();
    return battle ? battle->Get<UIInputController>() : nullptr;
}

struct COMPONENT(PanelEditButtonController, IBasePanel) {
    CHILD(Button, buttonReset);
    CHILD(Button, buttonSave);
    CHILD(Toggle, buttonTick);
    CHILD(Toggle, buttonTickJoyStick);
    CHILD(UIBattleButtons, Buttons);
    CHILD(SceneObject, KeyList);

    void OnCreate(Hook) override {
        buttonReset->OnClick += {this, &PanelEditButtonController::HandleOnReset};
        buttonSave->OnClick += {this, &PanelEditButtonController::HandleOnSave};
        buttonTick->OnChange += {Buttons.Get(), &UIBattleButtons::SetSize};
        Input::OnPointer += {this, &PanelEditButtonController::HandleOnPointer};
    }

    void OnSetData(Hook) override {
        GameSetup::Instance()->SetIsPause(true, *this);  // the pause popup has closed and ended its own pause
        buttonTick->SetOn(Stored().isBigSize);
        buttonTickJoyStick->SetOn(Stored().notFixed);
        Buttons->SetData(Stored());
        KeyList->SetActive(WindowInput::device != InputDevice::Touch);
        if (UIInputController* controls = Controls()) {
            controls->ShowIconsOn(*Buttons);
            controls->SetActiveButtonEdit(false);
        }
    }
    void OnDisable(Hook) override {
        if (UIInputController* controls = Controls()) controls->SetActiveButtonEdit(true);
        if (Ref<GameSetup> setup = GameSetup::Instance()) setup->SetIsPause(false, *this);
    }

private:
    void HandleOnPointer(const PointerEvent& event) {
        if (!IsActive() || MenuManager::Instance()->GetPanelTop() != this) return;
        if (event.kind == PointerEvent::Press) indexDraging = Buttons->Find(event.position);
        if (event.kind == PointerEvent::Release) {  // a button dropped on another one returns to its old place
            int dropped = std::exchange(indexDraging, -1);
            if (dropped >= 0 && Buttons->IsOverAnother(size_t(dropped))) Buttons->Move(size_t(dropped), offsetBefore);
        }
        Buttons->Highlight(indexDraging);
        if (indexDraging < 0) return;
        if (event.kind == PointerEvent::Press) {
            offset = Buttons->buttons[size_t(indexDraging)]->Position() - event.position;
            offsetBefore = Buttons->Offset(size_t(indexDraging));
        }
        Buttons->MoveTo(size_t(indexDraging), event.position + offset);
    }

    void HandleOnSave() {
        EditControllerPrefsData& stored = Stored();
        stored.editButtons.resize(Buttons->buttons.size());
        for (size_t i = 0; i < stored.editButtons.size(); i++) {
            stored.editButtons[i].x = Buttons->Offset(i).x;
            stored.editButtons[i].y = Buttons->Offset(i).y;
        }
        stored.isBigSize = buttonTick->isOn;
        stored.notFixed = buttonTickJoyStick->isOn;
        stored.SaveData(false, true);
        NotificationManager::Instance()->SetData(GameLocalize::GetTextTab("save_complete", "setting"));
        Leave();
    }
    void HandleOnReset() {
        MenuManager::Instance()->ShowPanel(
            PanelType::PopupYesNo,
            PopupYesNoData{GameLocalize::GetTextTab("reset_notice", "setting"), {this, &PanelEditButtonController::Reset}});
    }
    void Reset() {
        Stored().Reset();
        Leave();
    }
    void Leave() {
        if (UIInputController* controls = Controls()) controls->UpdatePositionButotns();
        Close();
    }

    int indexDraging = -1;
    Vector2 offset;        // from the finger to the button's middle
    Vector2 offsetBefore;  // position of the button when the drag began
};
