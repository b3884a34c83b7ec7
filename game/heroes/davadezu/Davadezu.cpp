/*
 * Animation events start the normal attacks. A shot event chooses a starting point and a handler,
 * and the handler deals the damage when the bullet touches a unit. The last step instead starts a
 * routine that places several short-lived hit volumes on the same spot; they share the damage of
 * one attack and one knock, which canTriggerKnockout hands to the first victim. Dash and charged
 * attacks bypass all this and arrive through HandleOnHitBoxTrigger.
 */
#include "engine/physics/Collider.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/heroes/base/BaseHero.hpp"

// The mage. Her normal attacks shoot bullets, and the last one of a combo is a beam. Only dash and charged attacks use hit
// boxes.
struct COMPONENT(Davadezu, BaseHero) {
    // Starting points of bullets and beams, relative to Davadezu's feet: x forwards, y up.
    FIELD(std::vector<Vector2>, PositionStartBulletAttack);
    FIELD(Vector2, PositionStartLastBulletAttack);
    FIELD(Ref<const IBullet>, boxBullet);  // hit volume of the beam, created once for each hit
    FIELD(Vector2, attack4BoxBulletSize, 7, 1.2f);
    FIELD(int, attack4HitCount, 5);
    // With the default 5 hits, the last one comes 0.32 seconds after the first.
    FIELD(float, timePerHit, 0.08f);
    FIELD(std::vector<Ref<const IBullet>>, heroSetbullet);  // replace `bullet` for the weapons of set 1, 2 and so on

    // Until a bullet is set, Fire does nothing.
    void InitSkinEquipmentSet(int setId) override { bullet = GetSetObject(setId, heroSetbullet); }

    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        // A dash attack swallows shot events completely: the base class does not see them either.
        // Its other events pass as usual.
        if (type == dash_attack && IsShotEvent(event)) return;
        switch (event) {
            case AnimationEventType::attack: Shoot(0); break;
            case AnimationEventType::attack_1: Shoot(1); break;
            case AnimationEventType::attack_2: Shoot(2); break;
            case AnimationEventType::air_attack: ShootInAir(0); break;
            case AnimationEventType::air_attack_1: ShootInAir(1); break;
            case AnimationEventType::attack_3:
                ComboLast({this, &Davadezu::HandleOnLaserEnter});
                // The recoil: one metre backwards. The beam does not follow, because ComboLast
                // computes its place only once.
                DoMoveSkill(GetCustomUnitPosition(-1, 0), 2);
                break;
            case AnimationEventType::air_attack_2: ComboLast({this, &Davadezu::HandleOnLaserAirEnter}); break;
            case AnimationEventType::bounce_hold: HangInAir(); break;
            default: break;
        }
        BaseHero::HandleOnAnimationEvent(type, event);
    }

    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        BaseHero::HandleOnHitBoxTrigger(attacker, victim, collider);
        AnimationType stroke = AnimationTypeCurrent();
        // Other strokes deal no damage in this chain, since that of normal attacks comes from the
        // bullet handlers.
        if (GamePlayUtility::IsAnimationDashAttack(stroke)) DealBlow(victim, dashAttackDamagePercent, AttackType::ComboNormal, 4);
        else if (stroke == attack_charge) DealBlow(victim, attackChargeDamagePercent, AttackType::ComboNormal, 5);
        else if (stroke == air_attack_charge) DealBlow(victim, airAttackChargeDamagePercent, AttackType::ComboNormal, 6);
    }

    DamageType GetDamageType() const override { return DamageType::Magic; }

private:
    using OnEnter = Action<IBullet&, DynamicUnit*>;

    // ---- bullets
    static bool IsShotEvent(AnimationEventType event) {
        using Event = AnimationEventType;
        return event == Event::attack || event == Event::attack_1 || event == Event::attack_2 || event == Event::air_attack ||
            event == Event::air_attack_1;
    }
    void Shoot(size_t point) { Fire(point, AttackType::Melee, {this, &Davadezu::HandleOnBulletAttackTrigger}); }
    void ShootInAir(size_t point) { Fire(point, AttackType::Range, {this, &Davadezu::HandleOnBulletAirAttackTrigger}); }
    void Fire(size_t point, AttackType attackType, OnEnter onEnter) {
        // An event whose starting point is missing from the template shoots nothing, instead of
        // reading past the list.
        if (!bullet || point >= PositionStartBulletAttack.size()) return;
        Vector2 from = PositionStartBulletAttack[point], start = GetCustomUnitPosition(from.x, from.y);
        GamePlayUtility::GetAndInitBullet(*bullet,
                                          {.attacker = this,
                                           .startPosition = start,
                                           .endPosition = start + Direction() * Range(),
                                           .onEnter = std::move(onEnter),
                                           .canTriggerFinish = true,
                                           .attackType = attackType});
    }
    void HandleOnBulletAttackTrigger(IBullet&, DynamicUnit* victim) {
        Hurt(*victim, attackDamagePercent, AttackType::ComboNormal);
        // Damage and knock are separate here because the knock depends on the victim: one in the
        // air gets a knock-up instead of the knock for the ground.
        if (victim->isGrounded) DoKnockByData(*victim, 0);
        else victim->DoKnockByType(*this, KnockoutType::KnockUp_Normal);
    }
    void HandleOnBulletAirAttackTrigger(IBullet&, DynamicUnit* victim) {
        DealBlow(*victim, attackDamagePercent, AttackType::ComboAir, 2);
    }

    // ---- the beam: stays where it began, and knocks back only the first unit it hits
    Routine ComboLast(OnEnter onEnter) {
        // Armed anew for each beam, so that a beam that hit nobody leaves no effect on the next.
        canTriggerKnockout = true;
        if (!boxBullet) co_return;
        // The box is placed by its centre, so half its length puts the near edge at Davadezu: with
        // the default size, the centre is 3.5 metres ahead and the beam reaches 7. Only the height
        // comes from the template's starting point.
        Vector2 place = GetCustomUnitPosition(attack4BoxBulletSize.x / 2, PositionStartLastBulletAttack.y);
        // A count of zero or less still gives one hit. Burn limits the divisor in the same way, so
        // the two must stay in step.
        for (int hit = 0; hit < std::max(attack4HitCount, 1); hit++) {
            if (hit > 0) co_await Seconds(timePerHit);
            // onEnter is copied, not moved, because the next hits need it again.
            GamePlayUtility::GetAndInitBullet(*boxBullet,
                                              {.attacker = this,
                                               .startPosition = place,
                                               .onEnter = onEnter,
                                               .size = attack4BoxBulletSize,
                                               .timeTrigger = float(3 * Clock::tickLength)});
        }
    }
    void HandleOnLaserEnter(IBullet&, DynamicUnit* victim) { Burn(*victim, AttackType::ComboNormal, 1); }
    void HandleOnLaserAirEnter(IBullet&, DynamicUnit* victim) { Burn(*victim, AttackType::ComboAir, 3); }
    void Burn(DynamicUnit& victim, AttackType type, int knock) {
        // By default each hit deals a fifth of the damage, so only a victim touched by all five
        // takes the full amount.
        Hurt(victim, attack4DamagePercent / float(std::max(attack4HitCount, 1)), type);
        // Reads and clears the flag in one step: if one volume touches two units, only the first
        // is knocked back.
        if (std::exchange(canTriggerKnockout, false)) DoKnockByData(victim, knock);
    }

    // True from the start of a beam until its first victim.
    bool canTriggerKnockout = false;
};
