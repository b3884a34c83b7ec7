/*
 * Counts the hero's attacks and turns each one that completes the count into a spike bullet. Init
 * subscribes only for a full set, so without it no attack is counted. OnBeginAttackHandle chooses
 * the place and spawns the bullet, but deals no damage itself; that happens later in
 * HandleOnBulletTrigger, which takes the hero back from the bullet's data.
 */
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/heroes/sets/BaseSetEquipment.hpp"

// Every fifth attack raises spikes under the nearest enemy that faces the opposite way to the hero, else in front of the hero.
struct COMPONENT(SetEquipmentDarirav, BaseSetEquipment) {
    FIELD(float, damage_percent, 1);
    FIELD(int, numberAttack, 5);
    FIELD(float, ofsetX, 2);  // metres in front of the hero; enemies are searched at up to three times this distance
    FIELD(Ref<const IBullet>, boxBullet);

    void Init(BaseHero& hero) override {
        BaseSetEquipment::Init(hero);
        if (IsFullSet()) hero.OnBeginSingleAttack += {this, &SetEquipmentDarirav::OnBeginAttackHandle};
    }

private:
    void OnBeginAttackHandle(DynamicUnit& hero, DynamicUnit*) {
        // The silence test comes first, so attacks begun while silenced are not counted. With
        // numberAttack 5, four attacks leave count at 4, and the fifth gets past this line.
        if (hero.IsStatus(StatusType::Silent) || ++count < numberAttack) return;
        count = 0;
        Vector2 point = TargetPoint(hero);
        GamePlayUtility::GetAndInitBullet(*boxBullet,
                                          {.attacker = hero,
                                           .startPosition = point,
                                           .onEnter = {this, &SetEquipmentDarirav::HandleOnBulletTrigger},
                                           .size = {2, 5},
                                           .timeTrigger = 1});
    }

    Vector2 TargetPoint(const DynamicUnit& hero) const {
        const DynamicUnit* nearest = nullptr;
        // Only the horizontal distance matters, so height does not affect which enemy is nearest.
        auto distanceTo = [&](const DynamicUnit& unit) { return std::abs(unit.Position().x - hero.Position().x); };
        TeamType opponents = GamePlayUtility::IsReverse(hero.teamType);
        for (const DynamicUnit& unit : UnitManager::Instance()->FindUnits(hero.Position(), ofsetX * 3, opponents)) {
            bool counts = unit.isGrounded && unit.IsLeft() != hero.IsLeft();
            if (counts && (!nearest || distanceTo(unit) < distanceTo(*nearest))) nearest = &unit;
        }
        if (nearest) return nearest->Position();
        // For a hero in the air, the height comes from the ground, so that the spikes do not start
        // in mid-air.
        float y = hero.isGrounded ? hero.Position().y : GamePlayUtility::GetPositionGround(hero).y;
        return {hero.GetCustomUnitPosition(ofsetX, 0).x, y};
    }

    void HandleOnBulletTrigger(IBullet& spikes, DynamicUnit* victim) {
        Ref<DynamicUnit> hero = spikes.bulletData.attacker;
        // The factor is a plain multiplier: 1 deals the hero's full Damage.
        if (hero && victim)
            victim->TakeDamage(
                {hero->Damage() * damage_percent, DamageType::Magic, AttackType::Skill_Set_Equipment_Darirav, hero});
    }

    int count = 0;
};
