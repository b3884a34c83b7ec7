/*
 * Watches the damage calculation of a hero with the full set, and starts a delayed effect on the
 * victim when a critical normal attack wins a random roll. The triggering hit keeps its own
 * damage.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/sets/BaseSetEquipment.hpp"

// Critical normal attacks may mark a regular enemy; the mark explodes after a while.
struct COMPONENT(SetScourge15300, BaseSetEquipment) {
    FIELD(float, damagePercent, 0.05f);
    FIELD(float, rate, 0.15f);
    FIELD(float, delayTime, 2.5f);
    FIELD(Ref<const IEffect>, delayExploseEffect);

    void Init(BaseHero& hero) override {
        BaseSetEquipment::Init(hero);
        if (IsFullSet()) hero.OnCalculateDealDamage += {this, &SetScourge15300::OnCalculateDealDamageHandler};
    }

private:
    void OnCalculateDealDamageHandler(float&, const Hit& hit) {
        DynamicUnit &hero = *hit.attacker, &victim = *hit.victim;
        if (!hit.isCrit || !MathUtility::GetBool(rate) || victim.IsMiniBoss() || victim.IsBoss()) return;
        if (!GamePlayUtility::IsNormalAttack(hit.attackType) || hero.IsStatus(StatusType::Silent)) return;
        // A victim carries one mark at a time; further critical hits neither renew nor strengthen
        // it.
        if (victim.HasEffect(EffectType::DelayExplose)) return;
        // The value is worked out now: a Damage of 1000 gives 50.
        GamePlayUtility::GetAndInitEffect(
            *delayExploseEffect,
            {.attacker = hero, .victim = victim, .duration = delayTime, .value = hero.Damage() * damagePercent});
    }
};
