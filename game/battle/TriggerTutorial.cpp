#include "engine/tween/Tween.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleSceneManager.hpp"
#include "game/battle/MapZone.hpp"
#include "game/core/GameLocalize.hpp"

// A hint that is seen as long as the hero is near, unless he watches something.
COMPONENT(TriggerTutorial, MapZone) {
    FIELD(std::string, term);    // "tutorial/jump"
    FIELD(std::string, button);  // of the controls: the one it speaks of beats
    FIELD(float, timeShow, 0.4f);
    FIELD(bool, IsShowSkill0);   // he may use his first skill, and no other
    FIELD(bool, IsOnceTrigger);  // gone when he leaves
    CHILD(Widget, band);
    CHILD(Label, hint);

    void OnEnable(Hook) override {
        hint->SetText(GameLocalize::GetText(term));
        InvokeRepeating(&TriggerTutorial::Beat, 0.5, 0.8);
    }
    void OnDisable(Hook) override { CancelInvoke(&TriggerTutorial::Beat); }
    void OnUpdate(Hook) override {
        const BattleManager& battle = *BattleManager::Instance();
        bool isSeen = isNear && battle.isShowHUD && !battle.isComplete;
        if (std::exchange(isShown, isSeen) != isSeen) Tween::To(*band, &Widget::opacity, isSeen ? 1.f : 0.f, timeShow);
    }

protected:
    void Enter(DynamicUnit&) override {
        isNear = true;
        if (IsShowSkill0) BattleManager::Instance()->isMiniBossTut = true;
    }
    void Exit(DynamicUnit&) override {
        isNear = false;
        if (IsOnceTrigger) SetActive(false);
    }

private:
    void Beat() {
        Ref<BattleSceneManager> hud = BattleSceneManager::Instance();
        SceneObject* beating = isShown && hud && !button.empty() ? hud->Object().Find(button) : nullptr;
        if (!beating) return;
        Vector2 size = beating->LocalScale();
        beating->SetLocalScale(size * 1.25f);
        Tween::Scale(*beating, size, 0.5f);
    }

    bool isNear = false, isShown = false;
};
