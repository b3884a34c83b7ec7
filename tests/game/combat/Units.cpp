#include "game/combat/ISkillActive.hpp"
#include "tests/game/combat/Fight.hpp"

COMPONENT(TrialSkill0, ISkillActive) {
    void OnHitBox(DynamicUnit& victim) override {
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
        DoKnock(victim, indexHitBox);
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event == AnimationEventType::move) DoMove(indexMove);
    }
};

TEST_CASE("a skill hears of touches and events from its beginning to its end") {
    Fight::Check(R"(Dummy + DynamicUnit
  Model + SkeletonAnimation skeleton=Test/Any
  Skill0 + TrialSkill0 type=skill_1 knockData=[{knockoutType=Hit} {knockoutType=Knock_Curve_Normal knockForce=4 knockForceY=12}] moveDatas=[{move=[3 1]}]
)",
                 {
                     {"touch", ""},
                     {"skill 0; hit 0", "100 Physic Skill_0, knock Hit"},
                     {"damage_percent=1.5; skill 0; hit 1", "150 Physic Skill_0, knock Knock_Curve_Normal 4 12"},
                     {"skill 0; event move 0", "push 3 1"},
                     {"skill 0; wait 1.1; touch", ""},
                 });
}
