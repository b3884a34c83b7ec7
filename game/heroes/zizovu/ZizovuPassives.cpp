// Zizovu's passives 4 to 7. Passives 0 to 3 only change her stats: see CalculateUnitData.
#include "game/battle/BattleEventManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/PlayEffectByFrame.hpp"
#include "game/combat/bullets/HitVolume.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/heroes/base/HeroPassive.hpp"

// Each attack that hits makes Zizovu attack faster for a while.
struct COMPONENT(ZizovuPassiveSkill4, HeroPassive) {
    // The number of speed gains that are active now.
    int currentStack = 0;
    // Set when an attack begins and cleared by its first normal hit, so an attack that strikes
    // several victims adds one stack at most.
    bool canApply = false;
    float attackAnimationSpeedPercentDefault = 0;
    Routine revoke;

    void OnReady() override {
        if (currentStack > 0) ReportStack(0);
        currentStack = 0;
        // A countdown left from before would otherwise end the new stacks too early.
        revoke.Stop();
        attackAnimationSpeedPercentDefault = unit->AttackAnimationSpeedPercent();
        unit->OnBeginSingleAttack += {this, &ZizovuPassiveSkill4::HandleOnBeginAttack};
        unit->OnDealDamage += {this, &ZizovuPassiveSkill4::HandleOnDealDamage};
        Hero().OnResetUnitData += {this, &ZizovuPassiveSkill4::HandleOnResetUnitData};
    }
    float Gain() const { return GetValue(CustomStatKeyType::attack_animation_speed); }
    void Quicken(float gain) { unit->SetAttackAnimationSpeedPercent(unit->AttackAnimationSpeedPercent() + gain); }
    // The rebuilt stats lack the gains, so all are added at once: three stacks of 0.05 add 0.15.
    void HandleOnResetUnitData() { Quicken(Gain() * float(currentStack)); }
    void HandleOnBeginAttack() { canApply = true; }
    void HandleOnDealDamage(const Hit& hit) {
        // The order matters: a hit that is not a normal attack returns before the exchange and
        // leaves canApply set for a later hit.
        if (!GamePlayUtility::IsNormalAttack(hit.attackType) || !std::exchange(canApply, false) || !CanAct()) return;
        if (currentStack < int(GetValue(CustomStatKeyType::stack))) {
            Quicken(Gain());
            ReportStack(++currentStack);
        }
        // Assigning stops the previous countdown. Each counted hit therefore renews the time of
        // all stacks, even when the maximum is reached, and they all end together.
        revoke = Delay(GetValue(CustomStatKeyType::time), {this, &ZizovuPassiveSkill4::Revoke});
    }
    void Revoke() {
        unit->SetAttackAnimationSpeedPercent(attackAnimationSpeedPercentDefault);
        currentStack = 0;
        ReportStack(0);
    }
};

// Increases the damage to victims below half health.
struct COMPONENT(ZizovuPassiveSkill5, HeroPassive) {
    void OnReady() override { unit->OnCalculateDealDamage += {this, &ZizovuPassiveSkill5::HandleOnCalculateDealDamage}; }
    // Changes the damage through the reference: with a damage_percent of 0.2, 100 becomes 120. A
    // victim at exactly half health gets no increase, and burn damage is left out.
    void HandleOnCalculateDealDamage(float& damage, const Hit& hit) {
        if (CanAct() && !hit.IsBurn() && hit.victim->HealthPercent() < 0.5f)
            damage += damage * GetValue(CustomStatKeyType::damage_percent);
    }
};

// For each team: seconds until the next shard of a Zizovu who was switched out. The battle stores them, because she returns
// as a new object.
struct COMPONENT(ZizovuShardTimes, Component) {
    std::map<TeamType, float> tmpTime;
};

// Shards grow above Zizovu's head, faster with each normal hit. A hit of a skill shoots them all.
struct COMPONENT(ZizovuPassiveSkill6, HeroPassive) {
    FIELD(SpriteFrames, shardEffect);
    FIELD(std::vector<Ref<SceneObject>>, shardEffectPos);  // one anchor for each shard
    FIELD(Ref<const IBullet>, shardBullet);
    FIELD(Ref<const IBullet>, sphereBullet);
    Refs<SceneObject> shardEffectList;
    int currentStack = 0;
    // The moment, on the scale of Clock::now, when the next shard is due.
    double myTimeEndCooldown = 0;

    void OnReady() override {
        DropShards();
        unit->OnCalculateDealDamage += {this, &ZizovuPassiveSkill6::HandleOnCalculateDealDamage};
        unit->OnDead += {this, &ZizovuPassiveSkill6::HandleOnDead};
        // An ally begins with the full time, and ChangeHero replaces it with the stored time when
        // the event reports Zizovu. For the other team the event only stores the time, so the
        // stored value must be read here.
        if (unit->teamType == TeamType::Ally) {
            Wait(TimeCd());
            BattleEventManager::OnPlayerChangeHero += {this, &ZizovuPassiveSkill6::ChangeHero};
        } else {
            Wait(TimeLeft());
            BattleEventManager::OnAIChangeHero += {this, &ZizovuPassiveSkill6::KeepTime};
        }
    }

private:
    float TimeCd() const { return GetValue(CustomStatKeyType::time); }
    // Sets both the due time and the timer, whereas Schedule sets the timer alone.
    void Wait(double time) {
        myTimeEndCooldown = Clock::now + time;
        Schedule(time);
    }
    void Schedule(double time) {
        // Without this, an earlier call would stay pending and grow an additional shard.
        CancelInvoke(&ZizovuPassiveSkill6::SetCooldownShard);
        Invoke(&ZizovuPassiveSkill6::SetCooldownShard, std::max(time, 0.0));
    }
    void SetCooldownShard() {
        // The smaller limit keeps the index below within the anchors. At the limit no new wait
        // begins; a later normal or skill hit starts the timer again.
        if (currentStack >= std::min(int(GetValue(CustomStatKeyType::stack)), int(shardEffectPos.size()))) return;
        SceneObject& anchor = *shardEffectPos[size_t(currentStack++)];
        if (shardEffect) shardEffectList.Add(PlayEffectByFrame::SpawnObject(shardEffect, anchor));
        Wait(TimeCd());
    }
    void DropShards() {
        for (SceneObject& shard : shardEffectList) shard.Destroy();
        shardEffectList.Clear();
        currentStack = 0;
    }

    void HandleOnCalculateDealDamage(float&, const Hit& hit) {
        if (!CanAct() || unit->isDead) return;
        if (GamePlayUtility::IsNormalAttack(hit.attackType)) {
            // Brings the due time forward: if it is 10, the clock shows 7 and the reduction is 1,
            // the wait becomes 2 and the due time 9.
            Wait(myTimeEndCooldown - GetValue(CustomStatKeyType::cooldown_reduction) - Clock::now);
            // If the reduction has used up the wait, the shard grows at once. The Wait inside
            // SetCooldownShard then replaces the call just scheduled, so one hit does not give two
            // shards.
            if (myTimeEndCooldown <= Clock::now) SetCooldownShard();
        } else if (GamePlayUtility::IsSkillAttack(hit.attackType)) {
            Fire(hit.victim->MiddlePosition());
            Schedule(TimeCd());
        }
    }
    void Fire(Vector2 target) {
        if (currentStack < 1 || !shardBullet) return;
        for (size_t i = 0; i < size_t(currentStack); i++)
            GamePlayUtility::GetAndInitBullet(*shardBullet,
                                              {.attacker = unit,
                                               .startPosition = shardEffectPos[i]->Position(),
                                               .endPosition = target,
                                               .onEnter = {this, &ZizovuPassiveSkill6::HandleOnShardHit},
                                               .canTriggerFinish = true});
        // Must follow the loop, which still needs currentStack. The anchors remain for the next
        // shards.
        DropShards();
        // Moves only the due time; the caller restarts the timer with Schedule.
        myTimeEndCooldown = Clock::now + TimeCd();
    }
    // The shard itself deals no damage here. It opens a burst where it hit, and HandleOnBurstEnter
    // hurts each victim that the burst reports.
    void HandleOnShardHit(IBullet& shard, DynamicUnit*) {
        HitVolume::Burst(sphereBullet, *unit, shard.Position(), 2, 10, {this, &ZizovuPassiveSkill6::HandleOnBurstEnter});
    }
    void HandleOnBurstEnter(IBullet&, DynamicUnit* victim) {
        if (!victim) return;
        victim->TakeDamage(
            {unit->Damage() * GetValue(CustomStatKeyType::damage_percent), DamageType::Magic, AttackType::Bonus, unit});
        victim->DoKnock(*unit, KnockoutType::Hit, 0, 0);
    }

    void HandleOnDead() {
        DropShards();
        CancelInvoke(&ZizovuPassiveSkill6::SetCooldownShard);
    }
    void ChangeHero(DynamicUnit& hero) {
        // Removes the shards and the timer but leaves myTimeEndCooldown alone, which KeepTime
        // still has to read.
        HandleOnDead();
        if (hero.unitType == UnitType::Zizovu) Wait(TimeLeft());
        else KeepTime();
    }
    // Stores the cooldown for Zizovu's return. Also handles OnAIChangeHero, so it must not drop the shards: that event is
    // raised even if the arena opponent's switch is then refused.
    void KeepTime() {
        // Stores the seconds left rather than the due time, so the cooldown stands still while she
        // is away. An overdue shard counts as 0.
        float time = std::max(float(myTimeEndCooldown - Clock::now), 0.f);
        if (auto manager = UnitManager::Instance()) manager->Object().GetOrAdd<ZizovuShardTimes>().tmpTime[unit->teamType] = time;
    }
    float TimeLeft() const {
        auto manager = UnitManager::Instance();
        auto* times = manager ? manager->Get<ZizovuShardTimes>() : nullptr;
        // The test with contains comes first, because operator[] would insert a 0 for a missing
        // team and the shard would be due at once. Without a stored time the full one applies.
        return times && times->tmpTime.contains(unit->teamType) ? times->tmpTime[unit->teamType] : TimeCd();
    }
};

// The mark on one victim. It counts hits, and explodes a fixed time after the first one.
struct COMPONENT(ZizovuPassiveSkill7Stack, Component) {
    // Zero means that no mark is active. The component can stay on the victim, and the next hit
    // then starts it again through Init.
    int stack = 0;
    float damagePercent = 0;  // damage of one stack, in points despite its name
    Ref<DynamicUnit> atker, victim;
    Routine countdown;

    void Init(float time, float damage, DynamicUnit& attacker, DynamicUnit& marked, const IEffect* effect) {
        marked.OnDead += {this, &ZizovuPassiveSkill7Stack::VictimOnDead};
        damagePercent = damage;
        atker = attacker;
        victim = marked;
        stack = 1;
        if (effect) GamePlayUtility::GetAndInitEffect(*effect, {.victim = marked, .duration = time});
        countdown = Delay(time, {this, &ZizovuPassiveSkill7Stack::DealDamage});
    }
    void AddStack() { stack++; }
    // The countdown goes on, but DealDamage does nothing without stacks.
    void VictimOnDead() { stack = 0; }
    void DealDamage() {
        // Three stacks of 50 points deal 150 in a single hit.
        if (victim && !victim->isDead && stack > 0)
            victim->TakeDamage({damagePercent * float(stack), DamageType::Magic, AttackType::Bonus, atker});
        // Lets the next hit begin a new mark.
        stack = 0;
    }
};

// Zizovu's hits mark their victims: see ZizovuPassiveSkill7Stack.
struct COMPONENT(ZizovuPassiveSkill7, HeroPassive) {
    FIELD(Ref<const IEffect>, effectMark);

    void OnReady() override { unit->OnDealDamage += {this, &ZizovuPassiveSkill7::HandleOnDealDamage}; }
    void HandleOnDealDamage(const Hit& hit) {
        if (!CanAct() || !hit.victim) return;
        if (!GamePlayUtility::IsNormalAttack(hit.attackType) && !GamePlayUtility::IsSkillAttack(hit.attackType)) return;
        auto& mark = hit.victim->childDirection->GetOrAdd<ZizovuPassiveSkill7Stack>();
        // Only the hit that starts a mark uses this value. Later hits just raise the count, so the
        // damage of a stack stays as it was at the first hit, and hits beyond the maximum add
        // nothing.
        float damage = unit->Damage() * GetValue(CustomStatKeyType::damage_percent);
        if (mark.stack == 0) mark.Init(GetValue(CustomStatKeyType::time), damage, *unit, *hit.victim, effectMark.Get());
        else if (float(mark.stack) < GetValue(CustomStatKeyType::stack)) mark.AddStack();
    }
};
