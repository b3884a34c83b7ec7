#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/ai/AIEnemyMelee.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// One skill comes before everything else. With another one ready he tosses a coin between it and his blade.
COMPONENT(DariravBossAI, AIEnemyMelee) {
    FIELD(int, specialSkill, 6);

    void UpdateState() override {
        BaseEnemy& unit = Unit();
        if (IsBusy() || unit.IsAnimTag(AnimationTagType::skill)) return;
        bool isNear = unit.FindTarget();
        if (!unit.TargetIsValid()) return;
        if (Cast(unit.GetSkillActiveID(specialSkill))) return;
        if (!isNear) return unit.Patrol();
        unit.UpdatePositionInit();
        unit.RefreshAttack();
        ISkillActive* ready = unit.CanSkill() ? unit.GetSkillActiveReady() : nullptr;
        if (ready && MathUtility::BoolValue() && Cast(ready)) return;
        if (unit.IsValidDistanceAttack()) unit.DoReadyAttack();
        else if (!ready) unit.RunToTarget(unit.MoveFastSpeed());
    }

private:
    bool Cast(ISkillActive * skill) const { return skill && Unit().DoSkill(skill, skill->CalculateSkillPosition()); }
};
