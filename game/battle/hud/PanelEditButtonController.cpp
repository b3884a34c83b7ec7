// Lets the player move the battle buttons. The new layout is only stored by the button Save.
#include "engine/app/WindowInput.hpp"
#include "engine/ui/Gesture.hpp"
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

// Returns the stored record itself and not a copy, so writing to it changes the layout that
// SetData reads next time.
static EditControllerPrefsData& Stored() { return PrefsRoamingData::Instance()->EditControllerPrefsData(); }
// Null when no battle scene exists, so callers must check the result.
static UIInputController* Controls() {
    Ref<BattleSceneManager> battle = BattleSceneManager::Instance();
    return battle ? battle->Get<UIInputController>() : nullptr;
}

// The area in which the player drags the buttons.
struct COMPONENT(UIButtonMover, WidgetPart) {
    FIELD(Ref<UIBattleButtons>, buttons);

    bool TakesTouches() const override { return true; }
    void Press(const PointerEvent& event) override {
        // While a button is being dragged, a press by another finger finds nothing and is ignored.
        int found = dragged < 0 ? buttons->Find(event.position) : -1;
        if (found < 0) return;
        dragged = found;
        finger = event.pointer;
        // Keeps the distance to the finger, so that the button does not jump to center itself
        // under it at the first movement.
        offset = buttons->buttons[size_t(dragged)]->Position() - event.position;
        offsetBefore = buttons->Offset(size_t(dragged));
        buttons->Highlight(dragged);
    }
    void Drag(const PointerEvent& event, Vector2) override {
        if (IsDragging(event)) buttons->MoveTo(size_t(dragged), event.position + offset);
    }
    void Release(const PointerEvent& event, bool) override {
        if (!IsDragging(event)) return;
        size_t dropped = size_t(std::exchange(dragged, -1));
        // Overlap is allowed during the drag and checked only at the drop. The button then returns
        // to where this drag began, which need not be its default place.
        if (buttons->IsOverAnother(dropped)) buttons->Move(dropped, offsetBefore);
        buttons->Highlight(-1);
    }
    void OnDisable(Hook) override { Gesture::LetGo(*this); }

private:
    bool IsDragging(const PointerEvent& event) const { return dragged >= 0 && event.pointer == finger; }

    int dragged = -1, finger = 0;
    Vector2 offset;        // distance from the finger to the button's middle
    Vector2 offsetBefore;  // the button's offset from its default place when the drag began
};

// Changes live in this panel's own buttons and toggles until Save. Closing it otherwise needs no
// undo, since OnSetData loads the stored layout again.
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
        // The size is previewed at once. The joystick toggle has no preview here and is read only
        // on saving.
        buttonTick->OnChange += {Buttons.Get(), &UIBattleButtons::SetSize};
    }

    void OnSetData(Hook) override {
        GameSetup::SetIsPause(true, *this);  // the pause popup ended its own pause when this panel hid it
        buttonTick->SetOn(Stored().isBigSize);
        buttonTickJoyStick->SetOn(Stored().notFixed);
        Buttons->SetData(Stored());
        KeyList->SetActive(WindowInput::device != InputDevice::Touch);
        if (UIInputController* controls = Controls()) {
            controls->ShowIconsOn(*Buttons);
            // Undone in OnDisable, together with the pause, so that both are restored whichever
            // way the panel closes.
            controls->SetActiveButtonEdit(false);
        }
    }
    void OnDisable(Hook) override {
        if (UIInputController* controls = Controls()) controls->SetActiveButtonEdit(true);
        GameSetup::SetIsPause(false, *this);
    }

private:
    void HandleOnSave() {
        EditControllerPrefsData& stored = Stored();
        // Gives each button an entry, also when the stored layout has fewer. SetData treats a
        // missing entry as an offset of zero.
        stored.editButtons.resize(Buttons->buttons.size());
        for (size_t i = 0; i < stored.editButtons.size(); i++) {
            // Offset returns the offset in use, after the limit to the area and after overlapping
            // buttons were sent back to their default places. The saved layout is therefore the
            // one the player sees.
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
        // Nothing is reset yet. Reset is handed over as the action for the popup.
        MenuManager::Instance()->ShowPanel(
            PanelType::PopupYesNo,
            PopupYesNoData{GameLocalize::GetTextTab("reset_notice", "setting"), {this, &PanelEditButtonController::Reset}});
    }
    void Reset() {
        Stored().Reset();
        Leave();
    }
    void Leave() {
        // The battle has its own controls, which are told to update after the record has changed.
        // Without a battle, the panel just closes.
        if (UIInputController* controls = Controls()) controls->UpdatePositionButotns();
        Close();
    }
};
