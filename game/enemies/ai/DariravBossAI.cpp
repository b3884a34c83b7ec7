#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/ai/AIEnemyMelee.hpp"
#include "game/enemies/ai/AttackPlace.hpp"
#include "game/enemies/base/BaseEnemy.hpp"

// The AI of DariravTheViciousImperator, who always uses specialSkill as soon as that is ready. If another skill is ready,
// chance decides between it and a normal attack.
struct COMPONENT(DariravBossAI, AIEnemyMelee) {
    FIELD(int, specialSkill, 6);

    void UpdateState() override {
        BaseEnemy& unit = Unit();
        bool isNear = unit.FindTarget();  // searches even during a skill, since some skills dash to the target
        if (!unit.TargetIsValid() || IsBusyAnimation() || unit.IsAnimTag(AnimationTagType::skill)) return;
        if (Cast(unit.GetSkillActiveID(specialSkill))) return;
        if (!isNear) return unit.Patrol();
        unit.UpdatePositionInit();
        unit.RefreshAttack();
        ISkillActive* ready = unit.CanSkill() ? unit.GetSkillActiveReady() : nullptr;
        if (ready && MathUtility::BoolValue() && Cast(ready)) return;
        if (AttackPlace::Change(unit)) return;
        if (unit.IsValidDistanceAttack()) unit.DoReadyAttack();
        else if (!ready) unit.RunToTarget(unit.MoveFastSpeed());
    }

private:
    bool Cast(ISkillActive* skill) const { return skill && Unit().DoSkill(skill, skill->CalculateSkillPosition()); }
};
