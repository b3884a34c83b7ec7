// Zizovu's eight skills. Their hits have the AttackType Skill_1, except those of ZizovuSkill3, which have Skill_3.
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/heroes/base/HeroMoveSkill.hpp"

// Four sweeps, forwards and backwards; the third pulls its victims back with Zizovu.
struct COMPONENT(ZizovuSkill0, HeroMoveSkill) {
    // Strength of the push that hit box 2 gives its victims, against the direction Zizovu faces.
    FIELD(float, backForce);

    DamageType GetDamageType() const override { return DamageType::Magic; }
    void PlaySkill(Vector2 position) override { PlayOnGround(position); }
    void OnHitBox(DynamicUnit& victim) override {
        // Knock index for each hit box: 0 and 2 share knock 0, hit box 1 uses knock 1 and hit box
        // 3 uses knock 2.
        static constexpr std::array knocks{0, 1, 0, 2};
        // The cast turns a negative index into a huge one, so this one comparison keeps both
        // negative indices and those above 3 away from the array.
        if (size_t(indexHitBox) >= knocks.size()) return;
        // A quarter per sweep, so a victim caught by all four takes totalDamage() once.
        DealBlow(victim, totalDamage() * 0.25f, AttackType::Skill_1, knocks[size_t(indexHitBox)]);
        if (indexHitBox == 2) victim.AddForceOtherUnit(unit->Direction() * -1, backForce);
    }
};

// Two sweeps; the second freezes the victim.
struct COMPONENT(ZizovuSkill1, HeroSkill) {
    FIELD(Ref<const IEffect>, freezeFX);

    bool CanBackToIdle() const override { return true; }
    DamageType GetDamageType() const override { return DamageType::Magic; }
    void OnHitBox(DynamicUnit& victim) override {
        // Both sweeps deal half of the damage; only the reaction below depends on the hit box.
        Hurt(victim, totalDamage() * 0.5f, AttackType::Skill_1);
        if (indexHitBox == 0) DoKnock(victim, 0);
        if (indexHitBox == 1) Stun(victim, freezeFX);
    }
};

// Five cuts that carry the victims up and throw them down.
struct COMPONENT(ZizovuSkill2, HeroMoveSkill) {
    DamageType GetDamageType() const override { return DamageType::Magic; }
    void OnTriggerEvent(AnimationEventType event) override {
        // This override replaces the base handler, so the call is needed to keep what
        // HeroMoveSkill does with its events.
        HeroMoveSkill::OnTriggerEvent(event);
        if (event == AnimationEventType::bounce) Bounce(unit->GetAnimationTime(type));
    }
    void OnHitBox(DynamicUnit& victim) override {
        // The hit box index is passed on as the knock index, so renumbering the hit boxes also
        // changes how victims are knocked.
        DealBlow(victim, totalDamage() / 5, AttackType::Skill_1, indexHitBox);
        if (indexHitBox == 2) PushDown(victim, 2);
    }
};

// Five cuts, and a strike from below.
struct COMPONENT(ZizovuSkill3, HeroMoveSkill) {
    FIELD(Ref<const IEffect>, impact);

    bool CanBackToIdle() const override { return true; }
    DamageType GetDamageType() const override { return DamageType::Magic; }
    void OnHitBox(DynamicUnit& victim) override {
        // Shown for whatever hit box lands, before the index decides about damage.
        ShowAbove(impact, victim);
        // Hit boxes 0 and 1 share the five cuts, each worth a fifth of totalDamage(); the strike
        // of hit box 2 has its own damage, totalDamage2().
        if (indexHitBox == 0 || indexHitBox == 1) DealBlow(victim, totalDamage() / 5, AttackType::Skill_3, indexHitBox);
        if (indexHitBox == 2) DealBlow(victim, totalDamage2(), AttackType::Skill_3, 2);
    }
};

// Hit box 2 pulls the victims in, 0 hits and holds them close, 1 is the last hit.
struct COMPONENT(ZizovuSkill4, HeroMoveSkill) {
    // Strength of the pull that repeats with each hit of hit box 0; forceinit is that of hit box
    // 2.
    FIELD(float, force);
    FIELD(float, forceinit);
    FIELD(Ref<const IEffect>, impact);
    FIELD(Ref<const IEffect>, impact2);
    FIELD(Ref<const IEffect>, impact3);

    DamageType GetDamageType() const override { return DamageType::Magic; }
    void PlaySkill(Vector2 position) override { PlayOnGround(position); }
    void OnHitBox(DynamicUnit& victim) override {
        if (indexHitBox == 0) {
            // An eighth per hit: eight hits of this box add up to totalDamage().
            Hurt(victim, totalDamage() * 0.125f, AttackType::Skill_1);
            Drag(victim, impact, force);
        } else if (indexHitBox == 1) {
            DealBlow(victim, totalDamage2(), AttackType::Skill_1, 1);
            ShowAbove(impact3, victim);
        } else if (indexHitBox == 2) {
            Drag(victim, impact2, forceinit);
        }
    }
    // Deals no damage itself, so hit box 2, which only calls this, does not hurt. The knock comes
    // before the pull, as in ZizovuSkill7.
    void Drag(DynamicUnit& victim, const Ref<const IEffect>& effect, float strength) {
        ShowAbove(effect, victim);
        DoKnock(victim, 0);
        Pull(victim, strength);
    }
};

// Rushes to the nearest enemy ahead, stuns it and strikes; without an enemy in range Zizovu dashes.
struct COMPONENT(ZizovuSkill5, HeroMoveSkill) {
    FIELD(Ref<const IEffect>, stunEffect);
    FIELD(float, teleportRange, 7);
    // Kept so that OnCancel can stop a rush that is still under way.
    Routine rush;

    void OnCancel(Hook) override { rush.Stop(); }
    void PlaySkill(Vector2 position) override { PlayOnGround(position); }
    // Does not call the base handler, unlike ZizovuSkill2: the movement is chosen here, between a
    // dash, a rush and standing still.
    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::move) return;
        const DynamicUnit* target = FindTarget();
        // The null test must come first, since DistanceTo needs a unit. With a range of 7, an
        // enemy 8 away leads to the dash, while one exactly 7 away is still rushed at.
        if (!target || DistanceTo(*target) > teleportRange) MoveBy(distance, moveSpeed);
        else if (!IsEntering(*target)) rush = Rush({target->Position().x, unit->Position().y});
    }
    void OnHitBox(DynamicUnit& victim) override {
        if (indexHitBox == 1) DealBlow(victim, totalDamage2(), AttackType::Skill_1, 0);
        if (indexHitBox != 0) return;
        // Hit box 0 deals the full totalDamage() and stuns; hit box 1 adds totalDamage2() with a
        // knock.
        victim.TakeDamage({totalDamage(), DamageType::Magic, AttackType::Skill_1, unit});
        Stun(victim, stunEffect);
    }

private:
    // Horizontal distance only; a difference in height does not count.
    float DistanceTo(const DynamicUnit& other) const { return std::abs(other.Position().x - unit->Position().x); }
    // Returns null when no living enemy is ahead. The range is left to the caller, and on equal
    // distances the strict comparison keeps the unit found first.
    const DynamicUnit* FindTarget() const {
        const DynamicUnit* nearest = nullptr;
        for (const DynamicUnit& other : UnitManager::Instance()->units) {
            if (other.teamType != TeamType::Enemy || other.isDead || !unit->IsFaceUnit(other)) continue;
            if (!nearest || DistanceTo(other) < DistanceTo(*nearest)) nearest = &other;
        }
        return nearest;
    }
    // An enemy counts as entering while it plays one of these four appear animations.
    static bool IsEntering(const DynamicUnit& enemy) {
        AnimationType now = enemy.AnimationTypeCurrent();
        return now == appear_2 || now == appear_standby_1 || now == appear_standby || now == appear_standby_torch;
    }
};

// Eighteen cuts. Those of hit box 2 pull the victims closer instead of knocking them back.
struct COMPONENT(ZizovuSkill6, HeroSkill) {
    FIELD(float, force);

    DamageType GetDamageType() const override { return DamageType::Magic; }
    void PlaySkill(Vector2 position) override { PlayOnGround(position); }
    void OnHitBox(DynamicUnit& victim) override {
        // An eighteenth per cut, whichever hit box it belongs to, so all eighteen add up to
        // totalDamage().
        Hurt(victim, totalDamage() / 18, AttackType::Skill_1);
        if (indexHitBox == 2) Pull(victim, force);
        else DoKnock(victim, indexHitBox);
    }
};

// A pull, six cuts and three heavy ones. The moon behind Zizovu comes from Units/Zizovu.frames.
struct COMPONENT(ZizovuSkill7, HeroSkill) {
    FIELD(float, force);
    FIELD(Ref<const IEffect>, firstblood);

    DamageType GetDamageType() const override { return DamageType::Magic; }
    void OnTriggerEvent(AnimationEventType event) override {
        // Shown above Zizovu himself, not above a victim.
        if (event == AnimationEventType::skill_7) ShowAbove(firstblood, *unit);
    }
    void OnHitBox(DynamicUnit& victim) override {
        if (indexHitBox == 1) DealBlow(victim, totalDamage() / 6, AttackType::Skill_1, 1);
        // The three heavy cuts split totalDamage2(): with 900, each deals 300. The six cuts of hit
        // box 1 split totalDamage() in the same way.
        if (indexHitBox == 2 || indexHitBox == 3) DealBlow(victim, totalDamage2() / 3, AttackType::Skill_1, indexHitBox);
        // Only the opening pull of hit box 0 goes on from here, and it deals no damage.
        if (indexHitBox != 0) return;
        DoKnock(victim, 0);
        Pull(victim, force);
    }
};
