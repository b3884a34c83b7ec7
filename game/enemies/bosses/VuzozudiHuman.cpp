/*
 * Runs the human form of a boss: the handover to his second form at death and four skills, namely
 * a teleport strike, a blast, a summoning and a series of volleys from the air. Animation events
 * set the moment for a teleport, a shot or a spawn, and the damage comes back through hit boxes or
 * through the onEnter callback of the bullets. Each skill keeps the state that must last beyond
 * one event, such as whether the first strike hit, which eyes were summoned or whether gravity is
 * off.
 */
#include "game/battle/BattleStartData.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/movement/UnitWalls.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/core/MathUtility.hpp"
#include "game/enemies/base/NormalEnemy.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/items/CustomStatKeyType.hpp"

// The first form of Vuzozudi. When he dies, his second form, VuzozudiDemon, rises from his body, except in survival mode.
struct COMPONENT(VuzozudiHuman, NormalEnemy) {
    CHILD(SceneObject, target_fx_attack);

    void OnInit(Hook) override { OnBeforeDead += {this, &VuzozudiHuman::OnBeforeDeadHandle}; }
    Vector2 BulletPosition() const override { return target_fx_attack->Position(); }
    bool CanKnockout() const override { return false; }
    AnimationType GetAnimationDie() override { return die; }
    void PlayUnitDisable() override {}
    void HandleOnHitBoxTrigger(DynamicUnit& attacker, DynamicUnit& victim, Collider& collider) override {
        NormalEnemy::HandleOnHitBoxTrigger(attacker, victim, collider);
        if (indexHitBox == 2 && IsAnimation(attack)) DoKnockByData(victim, 0);
    }
    // The demon must enter before this death is counted; otherwise the battle would be won.
    void OnBeforeDeadHandle() {
        // In survival mode there is no second form, so the death takes its usual course.
        if (BattleStartData::Instance().gameMode == GameMode::Survival) return;
        // Whatever could still move him or change his animation is stopped first, so that it
        // cannot disturb the death clip started below.
        StopIEDoMoveToTarget();
        StopKnockRoutine();
        CancelAllSkill();
        SetCanAI(false);
        RemoveAllEffect();
        SetLayer(LayerConstants::Die);
        SetActiveHealthBar(false);
        SetAnimation({die, false, false});
        // The demon gets the same place and level. It is spawned now and not after the clip, so
        // both bodies are present while the clip plays.
        UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Vuzozudi_Demon, Position(), {.level = Level()});
        // Moves the body from the layer set above to the default one once the death clip has
        // played.
        Delay(GetAnimationTime(die), {this, &VuzozudiHuman::SetLayer, LayerConstants::Default});
    }
    void Die() override {
        // He can die in the air, for instance during his last skill, so he is put on the ground
        // before the base class handles the death.
        ForceGround();
        NormalEnemy::Die();
        Delay(10, {this, &VuzozudiHuman::Leave});
    }
};

// Teleports behind the hero and strikes. If this hits, it stuns the hero, and two more strikes follow.
struct COMPONENT(VuzozudiHumanSkill0, ISkillActive) {
    FIELD(float, teleportPosition, 1);
    FIELD(Ref<SceneObject>, targetSkill);  // the mark above the stunned hero
    FIELD(float, offsetTarget, 0.7f);
    // Set by Catch and read at the "detect" event, where it decides whether the second clip
    // follows. PlaySkill resets it, so that an earlier hit does not count.
    bool canTrigerSkill0_1 = false;
    float stun_time = 0;

    void OnSetData(Hook) override { stun_time = GetValue(CustomStatKeyType::stun_time); }
    bool IsUsable() const override { return unit->target && unit->target->isGrounded; }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        canTrigerSkill0_1 = false;
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (!IsPlayAnimation()) return;
        // After a miss the flag is false, and the skill is left with its first clip.
        if (event == AnimationEventType::detect && canTrigerSkill0_1) unit->SetAnimation(AnimationType::skill_0_1);
        if (event != AnimationEventType::skill_0 || !unit->target) return;
        // A negative distance lies behind the target, as seen from the target's own facing. With a
        // teleportPosition of 1 he arrives one unit behind its back.
        Vector2 behind = unit->target->GetCustomUnitPosition(-teleportPosition, 0);
        // The hero may stand with his back to a wall, so the spot goes through the obstacle check
        // before it is used.
        unit->SetPosition(GamePlayUtility::CheckCollisionObstacleAndGround(*unit, behind));
        // Must follow the teleport, because the hero may now be on his other side.
        unit->UpdateFlip(unit->target->Position());
    }
    void OnHitBox(DynamicUnit& victim) override {
        auto* hero = dynamic_cast<BaseHero*>(Player());
        // Only the first clip catches. Hits of the second clip find the hero already stunned, or
        // leave his pose alone if the stun is over.
        if (unit->IsAnimation(AnimationType::skill_0)) Catch(victim);
        // Only a stunned hero may take this pose, since nothing but the end of the stun ends it.
        else if (hero && hero->IsHardControlStatus()) hero->SetGetHurtInStun();
        // Applies to the hits of both clips, so three strikes that all hit deal three times the
        // total damage.
        victim.TakeDamage({totalDamage(), DamageType::Physic, AttackType::Skill_0, unit});
        // Only the last strike knocks. An earlier knock could carry the hero out of reach of the
        // next one.
        if (unit->IsAnimation(AnimationType::skill_0_1) && indexHitBox == 1) DoKnock(victim, 0);
    }
    void Catch(DynamicUnit& victim) {
        canTrigerSkill0_1 = true;
        victim.DoStun(stun_time, unit.Get());
        if (DynamicUnit* hero = Player()) {
            // Switched off before it is moved, so that the mark starts anew at its new place.
            targetSkill->SetActive(false);
            targetSkill->SetPosition(hero->MiddlePosition() + Vector2(0, offsetTarget));
            targetSkill->SetActive(true);
            // A move or jump still in progress could otherwise carry the stunned hero away.
            hero->StopMoveAll();
            hero->StopIECanEndAnimJump();
        }
        // Takes away the speed the victim still has, so that the following strikes meet it where
        // it was caught.
        victim.SetVelocity({});
    }
};

// Slides back and fires a blast at the hero.
struct COMPONENT(VuzozudiHumanSkill1, ISkillActive) {
    FIELD(Ref<const IBullet>, myBullet);
    FIELD(Ref<SceneObject>, startSkill1);
    FIELD(float, moveSpeedBack, 25);
    FIELD(float, distanceBack, 3.5f);

    void OnTriggerEvent(AnimationEventType event) override {
        // The blast has its own event and does not wait for this slide, so it is fired even if the
        // slide is stopped short.
        if (event == AnimationEventType::slide_back)
            unit->DoMoveSkill(unit->GetCustomUnitPosition(-distanceBack, 0), moveSpeedBack);
        if (event != AnimationEventType::skill_1 || !Player()) return;
        Vector2 start = startSkill1->Position();
        // The hero's position is read once, at the moment of the shot.
        GamePlayUtility::GetAndInitBullet(
            *myBullet,
            {.attacker = unit,
             .startPosition = start,
             .endPosition = GamePlayUtility::CalculatorPositionEnd(start, Player()->MiddlePosition(), 30),
             .onEnter = {this, &VuzozudiHumanSkill1::HandleOnEnter},
             .canTriggerFinish = true});
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) {
        // The callback can come without a victim, and then there is nothing to damage.
        if (victim) DealBlow(*victim, DamageType::Magic, AttackType::Skill_1);
    }
};

// Summons three Evil Eyes, which die with Vuzozudi.
struct COMPONENT(VuzozudiHumanSkill2, ISkillActive) {
    FIELD(int, levelEvilEye, 10);  // level of the eyes, as a multiple of Vuzozudi's level
    // Eyes from several uses gather here, because a new summoning does not clear the list.
    Refs<DynamicUnit> evilEyes;

    void OnInit(Hook) override { unit->OnDead += {this, &VuzozudiHumanSkill2::HandleOnDead}; }
    // The limit is included: at exactly 80 percent health the skill is available.
    bool IsUsable() const override { return unit->HealthPercent() <= 0.8f; }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::skill_2 || !IsPlayAnimation()) return;
        for (int i = 0; i < 3; i++) {
            // Each eye draws its own sideways shift, so the eyes can spread out, though two may
            // draw the same one. The wall check then settles how far the eye may be placed from
            // Vuzozudi.
            Vector2 here = unit->Position(), way(float(MathUtility::GetRandom(-2, 1)), 0);
            Vector2 place = UnitWalls::StopMove(here, here + way, 0.5f);
            // With a factor of 10, a Vuzozudi of level 3 summons eyes of level 30.
            SpawnOptions options{.level = unit->Level() * levelEvilEye};
            // A spawn can fail and return null, so only eyes that exist enter the list.
            if (DynamicUnit* eye = UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Evil_Eye, place, options))
                evilEyes.Add(*eye);
        }
    }
    void HandleOnDead(const Hit& hit) {
        // The damage is ten times the full health, for example 5000 for an eye with 500. The
        // damage and attack types are those of the hit that killed Vuzozudi, who is himself named
        // as the attacker.
        for (DynamicUnit& eye : evilEyes)
            eye.DoDead({.damage = 10 * eye.MaxHealth(),
                        .damageType = hit.damageType,
                        .attackType = hit.attackType,
                        .attacker = unit,
                        .victim = eye});
    }
};

// Three increasingly wide volleys from above the hero, and a last one from the ground.
struct COMPONENT(VuzozudiHumanSkill3, ISkillActive) {
    FIELD(float, heigh, 8);
    FIELD(Ref<const IBullet>, blastBullet);
    FIELD(std::vector<Ref<SceneObject>>, targetSkills);
    FIELD(Ref<SceneObject>, targetSkillContainer2);  // its children are the targets of the last volley
    FIELD(float, lastHitDelay);
    Routine sequence, lastHit;
    // True while this skill is responsible for the missing gravity. It tells OnCancel whether
    // there is anything to restore.
    bool isWeightless = false;

    bool CanIdle() const override { return false; }
    // Counts the three clips in the air with the length of the first, then adds the last one. With
    // 1 second for skill_3_1 and 2 for skill_3_4, this adds 5 seconds to the base time.
    float GetTimeOut() const override {
        return ISkillActive::GetTimeOut() + 3 * unit->GetAnimationTime(AnimationType::skill_3_1) +
            unit->GetAnimationTime(AnimationType::skill_3_4);
    }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        StopAI();
        isWeightless = true;
        unit->SetCanGravityScale(false, GetTimeOut());
    }
    void HandleCompleteAnimation() override {
        // The opening clip is over, and the volleys begin unless he died meanwhile. His present
        // height is passed on as the level to which the last step returns.
        if (!unit->isDead) sequence = Sequence(unit->Position().y);
    }
    Routine Sequence(float posY) {
        using enum AnimationType;
        static constexpr AnimationType steps[] = {skill_3_1, skill_3_2, skill_3_3, skill_3_4};
        for (AnimationType step : steps) {
            Vector2 place(unit->Position().x, posY);
            // Each step in the air goes above the hero's current place with a new random height:
            // for a heigh of 8, between 7 and 9 above posY. The last step, or one without a hero,
            // keeps his own x and uses posY.
            if (step != skill_3_4 && Player()) place = {Player()->Position().x, posY + MathUtility::Random(heigh - 1, heigh + 1)};
            unit->SetPosition(place);
            unit->SetAnimation({step, false, false});
            float length = unit->GetAnimationTime(step);
            // The bullets are fired by the clip's events during this wait. Going on sooner would
            // replace the clip before it has played out.
            co_await Seconds(length);
        }
        isWeightless = false;
        unit->SetAnimation({idle, true});
    }
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::skill_3) return;
        size_t count = targetSkills.size();
        // The clip that is playing selects the volley. With seven targets, the first fires at 1, 3
        // and 5, the second at 1 to 5 and the third at 0 to 6. The second loop tests i + 1 < count
        // because count - 1 would wrap around for an empty list.
        if (unit->IsAnimation(AnimationType::skill_3_1))
            for (size_t i = 1; i <= 5 && i < count; i += 2) Fire(*targetSkills[i]);
        else if (unit->IsAnimation(AnimationType::skill_3_2))
            for (size_t i = 1; i + 1 < count; i++) Fire(*targetSkills[i]);
        else if (unit->IsAnimation(AnimationType::skill_3_3))
            for (const Ref<SceneObject>& point : targetSkills) Fire(*point);
        else lastHit = LastHit();
    }
    Routine LastHit() {
        // Fires from the last child to the first: 3, 2, 1, 0 for four children. The index is an
        // int so that it can drop below zero and end the loop, and without children it starts at
        // -1 and nothing is fired.
        for (int i = int(targetSkillContainer2->Children().size()) - 1; i >= 0; i--) {
            Fire(*targetSkillContainer2->Child(i));
            co_await Seconds(lastHitDelay);
        }
    }
    void Fire(const SceneObject& point) {
        GamePlayUtility::GetAndInitBullet(*blastBullet,
                                          {.attacker = unit,
                                           .endPosition = point.Position(),
                                           .onEnter = {this, &VuzozudiHumanSkill3::HandleOnEnter},
                                           .canTriggerFinish = true});
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) {
        if (victim) DealBlow(*victim, DamageType::Magic, AttackType::Skill_3);
    }
    void OnCancel(Hook) override {
        // Both routines must stop, or he would go on changing place and firing after the cancel.
        sequence.Stop();
        lastHit.Stop();
        // Gives gravity back only if the skill still holds it, so a second cancel or one after the
        // last volley leaves it alone.
        if (std::exchange(isWeightless, false)) unit->SetCanGravityScale(true);
    }
};
