#include "engine/text/TextRenderer.hpp"
#include "engine/tween/Tween.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/MapZone.hpp"
#include "game/core/GameLocalize.hpp"

// A hint that stands in the scenery, and is seen as long as the hero is near.
COMPONENT(TriggerTutorial, MapZone) {
    FIELD(std::string, term);  // "tutorial/jump"
    FIELD(float, timeShow, 0.4f);
    FIELD(bool, IsShowSkill0);   // he may use his first skill, and no other
    FIELD(bool, IsOnceTrigger);  // gone when he leaves
    PART(TextRenderer, hint);

    void OnEnable(Hook) override {
        hint->color.a = 0;
        hint->SetText(GameLocalize::GetText(term));
    }

protected:
    void Enter(DynamicUnit&) override {
        Fade(1);
        if (IsShowSkill0) BattleManager::Instance()->isMiniBossTut = true;
    }
    void Exit(DynamicUnit&) override {
        if (IsOnceTrigger) SetActive(false);
        else Fade(0);
    }

private:
    void Fade(float opacity) {
        Color color = hint->color;
        color.a = opacity;
        Tween::To(*hint, &Visual::color, color, timeShow).Ease(EaseType::None);
    }
};
