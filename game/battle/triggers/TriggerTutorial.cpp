#include "engine/input/Input.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/battle/hud/UICountDow.hpp"
#include "game/battle/hud/UIInputController.hpp"
#include "game/battle/map/BaseListSpawn.hpp"
#include "game/battle/triggers/MapZone.hpp"
#include "game/core/text/GameLocalize.hpp"

// A hint that is shown while the hero is near, except during cutscenes. A hint inside a wave ends with that wave. With a
// keyboard or a pad, it also names the key or button.
struct COMPONENT(TriggerTutorial, MapZone) {
    FIELD(std::string, term);    // key of the text, such as "tutorial/jump"
    FIELD(std::string, button);  // the control that the hint is about; it pulses
    // Key of a text around the names of keys, for players who have last used the mouse: a click on the battlefield would bring
    // the joystick and all buttons.
    FIELD(std::string, termMouse);
    FIELD(float, timeShow, 0.4f);
    FIELD(float, timeRead);         // seconds until the hint disappears; 0: never
    FIELD(float, timeFollowed, 1);  // seconds until the hint disappears once the player has used the button
    FIELD(bool, IsShowSkill0);      // unlocks the first skill, which the tutorial has locked until now
    FIELD(bool, IsOnceTrigger);     // the hint is disabled when the hero leaves
    CHILD(Widget, band);
    CHILD(Label, hint);

    void OnStart(Hook) override {
        wave = Object().GetInParents<BaseListSpawn>();
        if (Ref<BattleSceneManager> hud = BattleSceneManager::Instance())
            hud->Get<UIInputController>()->OnUsed += {this, &TriggerTutorial::HandleOnUsed};
    }
    void OnEnable(Hook) override { InvokeRepeating(&TriggerTutorial::Beat, 0.5, 0.8); }
    void OnDisable(Hook) override { CancelInvoke(&TriggerTutorial::Beat); }
    void OnUpdate(Hook) override {
        const BattleManager& battle = *BattleManager::Instance();
        bool isSeen = isNear && !isRead && !(wave && wave->isCleared) && battle.isShowHUD && !battle.isComplete && HasButton();
        if (isSeen) ShowText();  // updates the key's name, which depends on the keyboard and on the device in use
        if (std::exchange(isShown, isSeen) == isSeen) return;
        // A new hint waits until the previous one has faded out.
        Tween::To(*band, &Widget::opacity, isSeen ? 1.f : 0.f, timeShow).After(isSeen ? timeShow : 0);
    }

protected:
    void Enter(DynamicUnit&) override {
        isNear = true;
        if (timeRead > 0) Delay(timeRead, {this, [](TriggerTutorial& self) { self.isRead = true; }});
        if (IsShowSkill0) BattleManager::Instance()->isMiniBossTut = true;
    }
    void Exit(DynamicUnit& ally) override {
        if (ally.isDead) return;
        isNear = false;
        if (IsOnceTrigger) SetActive(false);
    }

private:
    // A hint disappears after the player has used its control, and does not appear to a player who has used it before.
    void HandleOnUsed(const std::string& control) {
        if (control != button) return;
        if (isShown) Delay(timeFollowed, {this, [](TriggerTutorial& self) { self.isRead = true; }});
        else isRead = true;
    }
    SceneObject* FindButton() const {
        Ref<BattleSceneManager> hud = BattleSceneManager::Instance();
        return hud && !button.empty() ? hud->Object().Find(button) : nullptr;
    }
    // Whether the player can use the hint's control. With only one hero, for example, the switch button cannot be used.
    bool HasButton() const {
        SceneObject* meant = FindButton();
        auto* skill = meant ? meant->Get<UICountDow>() : nullptr;
        return !meant || (meant->IsActiveSelf() && !(skill && skill->Lock->IsActiveSelf()));
    }
    void ShowText() {
        SceneObject *meant = FindButton(), *sign = meant ? meant->Find("Key") : nullptr;
        if (!sign) sign = meant;
        Label* key = sign ? sign->GetInChildren<Label>() : nullptr;
        std::string text = GameLocalize::GetText(term), keys = key ? key->text : "";
        if (!keys.empty() && !termMouse.empty() && Input::mouse) keys = GameLocalize::GetTextFormat(termMouse, {keys});
        hint->SetText(keys.empty() ? text : fmt::format("{}  <color=gold>{}</color>", text, keys));
    }
    void Beat() {
        SceneObject* beating = isShown ? FindButton() : nullptr;
        if (!beating) return;
        Vector2 size = beating->LocalScale();
        beating->SetLocalScale(size * 1.25f);
        Tween::Scale(*beating, size, 0.5f);
    }

    Ref<BaseListSpawn> wave;
    bool isNear = false, isShown = false, isRead = false;
};
