// Leonard's eight skills. The cards that fly during skills 4 and 6 are defined in Units/Leonard.frames.
#include "game/combat/GamePlayUtility.hpp"
#include "game/heroes/base/HeroMoveSkill.hpp"

// A lunge that can be used up to three times in a row, each time with another animation.
struct COMPONENT(LeonardSkill0, HeroMoveSkill) {
    FIELD(Ref<const IEffect>, impact);

    bool CanBackToIdle() const override { return true; }
    DamageType GetDamageType() const override { return DamageType::Magic; }
    // The stack counts down, so 2 plays the first lunge, 1 the second and 0 the third. Another
    // value falls back to the skill's own type.
    AnimationType GetAnimationType() const override {
        switch (currentCoolDownStack) {
            case 2: return skill_0;
            case 1: return skill_0_1;
            case 0: return skill_0_2;
            default: return type;
        }
    }
    void OnHitBox(DynamicUnit& victim) override {
        DealBlow(victim, totalDamage(), AttackType::Skill_0, 0);
        ShowAbove(impact, victim);
    }
};

// Two rushes and five stabs.
struct COMPONENT(LeonardSkill1, HeroMoveSkill) {
    FIELD(float, distance2);
    FIELD(float, moveSpeed2, 12);

    void OnTriggerEvent(AnimationEventType event) override {
        if (event != AnimationEventType::move) return;
        // Each rush has its own distance and speed; a move event with an index above 1 moves
        // nothing.
        if (indexMove == 0) MoveBy(distance, moveSpeed);
        if (indexMove == 1) MoveBy(distance2, moveSpeed2);
    }
    void OnHitBox(DynamicUnit& victim) override {
        // Each stab deals a fifth, so 500 is dealt as five times 100. Just the first two hit boxes
        // also knock, each with the knock entry of its own number.
        Hurt(victim, totalDamage() / 5, AttackType::Skill_1);
        if (indexHitBox == 0 || indexHitBox == 1) DoKnock(victim, indexHitBox);
    }
};

// Three cuts, then Leonard throws his sabre, which cuts four more times.
struct COMPONENT(LeonardSkill2, HeroMoveSkill) {
    bool isThrowSword = false;

    bool CanBackToIdle() const override { return true; }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        // The flag stays set after a throw. Without this reset, the first cuts of the next use
        // would deal the damage of the thrown sabre.
        isThrowSword = false;
    }
    void OnTriggerEvent(AnimationEventType event) override {
        // Set before the base handler runs, so a hit caused by that handler already counts as one
        // of the thrown sabre.
        if (event == AnimationEventType::skill_2) isThrowSword = true;
        HeroMoveSkill::OnTriggerEvent(event);
    }
    void OnHitBox(DynamicUnit& victim) override {
        // The two phases have separate totals: with 300 and 400, the three cuts deal 100 each and
        // the four of the thrown sabre also 100 each.
        if (isThrowSword) DealBlow(victim, totalDamage2() * 0.25f, AttackType::Skill_2, 1);
        else DealBlow(victim, totalDamage() / 3, AttackType::Skill_2, 0);
    }
};

// Ten shots at close range.
struct COMPONENT(LeonardSkill3, HeroMoveSkill) {
    FIELD(Ref<const IEffect>, impact);

    bool CanBackToIdle() const override { return true; }
    DamageType GetDamageType() const override { return DamageType::Magic; }
    void OnHitBox(DynamicUnit& victim) override {
        Hurt(victim, totalDamage() / 10, AttackType::Skill_3);
        ShowAbove(impact, victim);
        DoKnock(victim, 0);
        if (indexHitBox == 0 || indexHitBox == 1) DoKnock(victim, indexHitBox);
    }
};

// Five cuts, then piercing shots backwards.
struct COMPONENT(LeonardSkill4, HeroMoveSkill) {
    FIELD(Ref<const IBullet>, hgoBullet);
    FIELD(float, bulletDir);  // direction of the shots, in degrees upwards

    bool CanBackToIdle() const override { return true; }
    void OnTriggerEvent(AnimationEventType event) override {
        HeroMoveSkill::OnTriggerEvent(event);
        if (event != AnimationEventType::skill_4 || !hgoBullet) return;
        float angle = bulletDir * float(M_PI) / 180;
        // The minus sign turns the shot away from the facing: with a direction of 1 and a
        // bulletDir of 30, this is about (-0.87, 0.5). Its length is 1, so the shot ends twice the
        // range from the muzzle.
        Vector2 way(-unit->Direction().x * std::cos(angle), std::sin(angle));
        GamePlayUtility::GetAndInitBullet(*hgoBullet,
                                          {.attacker = unit,
                                           .endPosition = unit->BulletPosition() + way * (2 * range),
                                           .onEnter = {this, &LeonardSkill4::HandleOnBulletHit}});
    }
    void HandleOnBulletHit(IBullet&, DynamicUnit* victim) {
        if (!victim) return;
        // TakeDamage() is called directly, so the magic type is named here. A shot deals half of
        // totalDamage2(), while the cuts share totalDamage() in fifths.
        victim->TakeDamage({totalDamage2() * 0.5f, DamageType::Magic, AttackType::Skill_4, unit});
        DoKnock(*victim, 1);
    }
    void OnHitBox(DynamicUnit& victim) override { DealBlow(victim, totalDamage() / 5, AttackType::Skill_4, 0); }
};

// Eight cuts in the air and one downwards. Near the ground Leonard jumps first.
struct COMPONENT(LeonardSkill5, HeroSkill) {
    FIELD(float, jumpDistance, 1);
    FIELD(float, jumpSpeed, 8);
    bool lastHit = false;
    Routine jump;

    bool CanBackToIdle() const override { return true; }
    // During the jump Begin() is still pending; if it were not stopped, a cancelled skill would
    // start a moment later all the same.
    void OnCancel(Hook) override { jump.Stop(); }
    void PlaySkill(Vector2 position) override {
        lastHit = false;
        if (unit->isGrounded || unit->IsCloseToGround(1)) Jump(position);
        else Begin(position);
    }
    void Jump(Vector2 position) {
        Hero().JumpSkill(jumpDistance, jumpSpeed);
        unit->SetAnimation({skill_5, false, false});
        jump = Delay(0.1, {this, &LeonardSkill5::Begin, position});
    }
    void Begin(Vector2 position) { ISkillActive::PlaySkill(position); }

    void OnTriggerEvent(AnimationEventType event) override {
        // Events of other animations, such as skill_5 during the jump, neither bounce Leonard nor
        // set lastHit.
        if (!unit->IsAnimation(skill_5_1)) return;
        if (event == AnimationEventType::hitbox) Bounce(0.3f);
        if (event == AnimationEventType::fall) lastHit = true;
    }
    void OnHitBox(DynamicUnit& victim) override {
        // Eight cuts at an eighth each make up totalDamage(): 800 gives 100 per cut. After the
        // event "fall", the blow pushes its victim down and deals totalDamage2() in full.
        if (!lastHit) return DealBlow(victim, totalDamage() * 0.125f, AttackType::Skill_5, 0);
        victim.AddForceOtherUnitXY({0, -1}, 200, 200);
        Hurt(victim, totalDamage2(), AttackType::Skill_5);
    }
};

// Thirteen hits; the one after the event "skill_6" knocks its victims down.
struct COMPONENT(LeonardSkill6, HeroMoveSkill) {
    bool isLastHit = false;

    bool CanBackToIdle() const override { return true; }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        isLastHit = false;
    }
    void OnTriggerEvent(AnimationEventType event) override {
        HeroMoveSkill::OnTriggerEvent(event);
        if (event == AnimationEventType::skill_6) isLastHit = true;
    }
    void OnHitBox(DynamicUnit& victim) override {
        // The last hit deals the same thirteenth as the others: 1300 gives 100 each.
        Hurt(victim, totalDamage() / 13, AttackType::Skill_6);
        if (isLastHit) {
            // Needs a fourth knock entry. With fewer, the last hit still deals its damage but
            // knocks nobody down; the return keeps the ordinary knocks below from being added.
            if (knockData.size() > 3) victim.DoKnockBase(*unit, {0, -1}, KnockoutType::KnockDown, knockData[3].knockForce);
            return;
        }
        // Box 0 knocks with entry 0 and the later ones with entry 1; box 2 adds entry 2 on top.
        DoKnock(victim, indexHitBox == 0 ? 0 : 1);
        if (indexHitBox == 2) DoKnock(victim, 2);
    }
};

// Eleven cuts and a last one.
struct COMPONENT(LeonardSkill7, HeroMoveSkill) {
    FIELD(Ref<const IEffect>, impact);
    bool lastHit = false;

    bool CanBackToIdle() const override { return true; }
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        lastHit = false;
    }
    // All hit boxes open with the event "hitbox", so the last one is recognised by its number.
    void OnTriggerEvent(AnimationEventType event) override {
        // The first "hitbox" event finds the index at 0 and leaves the flag clear; a later one
        // with another index sets it, before the base handler runs.
        if (event == AnimationEventType::hitbox && indexHitBox != 0) lastHit = true;
        HeroMoveSkill::OnTriggerEvent(event);
    }
    void OnHitBox(DynamicUnit& victim) override {
        ShowAbove(impact, victim);
        DoKnock(victim, lastHit ? 1 : 0);
        // Eleven cuts share totalDamage(), 1100 giving 100 each, while the last one deals
        // totalDamage2() by itself.
        Hurt(victim, lastHit ? totalDamage2() : totalDamage() / 11, AttackType::Skill_7);
    }
};
