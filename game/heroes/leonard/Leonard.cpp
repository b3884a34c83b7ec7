#include "game/combat/GamePlayUtility.hpp"
#include "game/heroes/base/ImpulseSwordHero.hpp"

// The duellist. His sabre uses hit boxes; his pistol fires at the events "shoot" and "attack_charge".
struct COMPONENT(Leonard, ImpulseSwordHero) {
    FIELD(Ref<const IBullet>, hgoBullet);
    FIELD(std::vector<Ref<const IBullet>>, heroSetbullet);  // replace hgoBullet for the weapons of sets 1, 2 and 3
    FIELD(Ref<SceneObject>, gunTransform);                  // where bullets start
    FIELD(float, rangeNormalAtk, 8);
    FIELD(Vector2, airBackDir);  // recoil of a shot in the air; x is backwards
    FIELD(Vector2, airBackForce);

    Vector2 BulletPosition() const override { return gunTransform ? gunTransform->Position() : MiddlePosition(); }
    void OnInit(Hook) override { listVictim.Clear(); }
    void InitSkinEquipmentSet(int setId) override { hgoBullet = GetSetObject(setId, heroSetbullet); }

    // Clears the list of victims. Otherwise, if the last attack was interrupted before "cancel_anim", the next one could not
    // hit the same units.
    void SetAnimation(AnimationRequest request) override {
        if (GamePlayUtility::IsAnimationDashAttack(request.type) || request.type == attack_charge) listVictim.Clear();
        ImpulseSwordHero::SetAnimation(std::move(request));
    }
    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override {
        switch (event) {
            case AnimationEventType::cancel_anim: listVictim.Clear(); break;
            case AnimationEventType::attack_charge: Shoot(&Leonard::HandleOnBulletAttackChargeTrigger); break;
            case AnimationEventType::shoot:
                Shoot(type == air_attack_3 ? &Leonard::HandleShootAir : &Leonard::HandleShootNormal);
                if (!isGrounded) AddForceUnitXY(airBackDir * Vector2(-Direction().x, 1), airBackForce.x, airBackForce.y);
                break;
            default: break;
        }
        ImpulseSwordHero::HandleOnAnimationEvent(type, event);
    }

    void HitInAir(DynamicUnit& victim, AnimationType stroke) override {
        if (stroke != air_attack_3) ImpulseSwordHero::HitInAir(victim, stroke);  // air_attack_3 is a shot
    }
    void HitInDash(DynamicUnit& victim) override { DealBlowOnce(victim, dashAttackDamagePercent, 4); }
    void HitCharged(DynamicUnit& victim) override { DealBlowOnce(victim, attackChargeDamagePercent * 0.5f, 5); }

private:
    void DealBlowOnce(DynamicUnit& victim, float percent, int knock) {
        if (listVictim.Contains(victim)) return;
        listVictim.Add(victim);
        DealBlow(victim, percent, AttackType::ComboNormal, knock);
    }

    void Shoot(void (Leonard::*onHit)(IBullet&, DynamicUnit*)) {
        if (!hgoBullet) return;
        GamePlayUtility::GetAndInitBullet(*hgoBullet,
                                          {.attacker = this,
                                           .endPosition = BulletPosition() + Direction() * rangeNormalAtk,
                                           .onEnter = {this, onHit},
                                           .canTriggerFinish = true});
    }
    void HandleShootNormal(IBullet&, DynamicUnit* victim) {
        if (victim) DealBlow(*victim, attackDamagePercent, AttackType::ComboNormal, 0);
    }
    void HandleShootAir(IBullet&, DynamicUnit* victim) {
        if (!victim) return;
        DealBlow(*victim, attack4DamagePercent, AttackType::ComboAir, 3);
        DriveDown(*victim, 200, 200);
    }
    void HandleOnBulletAttackChargeTrigger(IBullet&, DynamicUnit* victim) {
        if (victim) DealBlow(*victim, attackChargeDamagePercent, AttackType::ComboNormal, 7);
    }

    Refs<DynamicUnit> listVictim;  // victims that the current dash or charged attack has already hit
};
