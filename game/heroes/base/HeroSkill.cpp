/*
 * Carries out what hero skills order: damage, pushes, effects and moves. Damage runs through Hurt
 * and knocks through DoKnock, so that a skill can use either alone, or both through DealBlow.
 * PlayOnGround and Rush can go on after the call returns, when the hero's state may have changed.
 */
#include "game/heroes/base/HeroSkill.hpp"

#include "game/combat/CombatTiming.hpp"
#include "game/combat/GamePlayUtility.hpp"

void HeroSkill::DealBlow(DynamicUnit& victim, float damage, AttackType attackType, int knock) {
    Hurt(victim, damage, attackType);
    DoKnock(victim, knock);
}

void HeroSkill::Hurt(DynamicUnit& victim, float damage, AttackType attackType) {
    victim.TakeDamage({damage, GetDamageType(), attackType, unit});
}

void HeroSkill::RunInto(DynamicUnit& victim, int knock) {
    // Decided before the knock, so that it describes the victim as the hero met it. A dead victim
    // never blocks the run.
    bool isInTheWay = !victim.isDead && !victim.CanBePushed();
    DoKnock(victim, knock);
    if (!isInTheWay) return;
    unit->StopMoveSkill();
    // Clears only the horizontal speed, so a hero in the air keeps rising or falling.
    unit->SetVelocity({0, unit->GetVelocity().y});
}

void HeroSkill::Pull(DynamicUnit& victim, float force) const {
    victim.AddForceOtherUnit({unit->Position().x >= victim.Position().x ? 1.f : -1.f, 0}, force);
}

void HeroSkill::PushDown(DynamicUnit& victim, int knock) const {
    // A negative index becomes a huge size_t, so this one test rejects it too.
    if (size_t(knock) < knockData.size()) victim.AddForceOtherUnit({0, -1}, knockData[size_t(knock)].knockForce);
}

void HeroSkill::Stun(DynamicUnit& victim, const Ref<const IEffect>& effect) const {
    float time = GetValue(CustomStatKeyType::stun_time);
    if (effect) GamePlayUtility::GetAndInitEffect(*effect, {.attacker = unit, .victim = victim, .duration = time});
}
void HeroSkill::ShowAbove(const Ref<const IEffect>& effect, const DynamicUnit& at) const {
    if (effect) GamePlayUtility::GetAndInitEffect(*effect, {.position = at.MiddlePosition() + Vector2(0, 1)});
}

void HeroSkill::Bounce(float time) {
    if (!unit->IsAnimTag(AnimationTagType::skill)) return;  // "bounce" is also sent by knock-downs and air attacks
    unit->SetCanGravityScale(false, time);
    unit->SetVelocity({});
    unit->DoMoveJump(unit->Position() + Vector2(0, 1), 1.43f);
}

void HeroSkill::PlayOnGround(Vector2 position, Action<> onBegun) {
    auto begin = [](HeroSkill& self, Vector2 aim, Action<>& onBegun) {
        if (self.unit->isDead) return;
        // The qualified call skips the override that called PlayOnGround; a virtual call would
        // start the drop again.
        self.ISkillActive::PlaySkill(aim);
        onBegun();
    };
    MoveGround({this, begin, position, std::move(onBegun)}, true);
}

Routine HeroSkill::Rush(Vector2 goal) {
    Vector2 start = unit->Position(), way = goal - start;
    // A way of 3.5 metres gives 4 strides of 0.875 metres. A way of zero still gives one stride,
    // so the division below is valid.
    int strides = int(way.Length() / stride) + 1;
    for (int done = 1; done <= strides; done++) {
        unit->SetPosition(start + way * (float(done) / float(strides)));
        unit->SetVelocity({});
        // Waits in game time, because trigger zones do not work while the game is paused.
        if (done < strides) co_await Seconds(Clock::tickLength);
    }
}

float HeroSkill::Way() const {
    const UnitTiming* timing = CombatTiming::Instance().Find(unit->unitType);
    if (!timing) return skillMoveRange;
    auto way = timing->skills.find(unit->AnimationTypeCurrent());
    return way == timing->skills.end() ? skillMoveRange : way->second;
}
