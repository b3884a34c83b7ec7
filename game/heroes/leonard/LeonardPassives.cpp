// Leonard's eight passives. The first four only change his stats: see CalculateUnitData.
#include "engine/core/Random.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/bullets/HitVolume.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/base/HeroPassive.hpp"

struct COMPONENT(LeonardSkillPassive0, ISkillPassive) {};
struct COMPONENT(LeonardSkillPassive1, ISkillPassive) {};
struct COMPONENT(LeonardSkillPassive2, ISkillPassive) {};
struct COMPONENT(LeonardSkillPassive3, ISkillPassive) {};

// Some hits are followed by a second one with magical damage.
struct COMPONENT(LeonardSkillPassive4, HeroPassive) {
    void OnReady() override { unit->OnCalculateDealDamage += {this, &LeonardSkillPassive4::HandleOnCalculateDealDamage}; }
    // Leaves the damage argument as it is; the second blow is a TakeDamage() of its own. Hits
    // without damage, hits on oneself and attack types that are neither normal nor skill attacks
    // get no echo.
    void HandleOnCalculateDealDamage(float&, const Hit& hit) {
        if (!CanAct() || !MathUtility::GetBool(GetValue(CustomStatKeyType::rate))) return;
        if (hit.damage <= 0 || hit.attacker == hit.victim) return;
        if (GamePlayUtility::IsNormalAttack(hit.attackType) || GamePlayUtility::IsSkillAttack(hit.attackType)) Echo(hit);
    }
    // Takes the hit by value, because the coroutine goes on after the caller's reference may have
    // ended.
    Routine Echo(Hit hit) {
        co_await EndOfFrame();
        // The echo scales with Leonard's own damage at the end of the frame, not with the damage
        // of the hit: 200 and a damage_percent of 0.5 give 100.
        float damage = unit->Damage() * GetValue(CustomStatKeyType::damage_percent);
        if (hit.victim) hit.victim->TakeDamage({damage, DamageType::Magic, AttackType::Bonus, hit.attacker});
    }
};

// Each kill raises Leonard's damage, until too much time passes without a kill.
struct COMPONENT(LeonardSkillPassive5, HeroPassive) {
    int killCount = 0;
    Routine revoke;

    void OnReady() override {
        Forget();
        unit->OnKill += {this, &LeonardSkillPassive5::HandleOnKill};
        Hero().OnResetUnitData += {this, &LeonardSkillPassive5::AddStreak};
    }
    float Streak() const { return GetValue(CustomStatKeyType::damage) * float(killCount); }
    // When the unit data is reset, adds the whole streak again in one step: 3 kills at 5 each add
    // 15.
    void AddStreak() { AddDamage(Streak()); }
    void HandleOnKill() {
        if (!CanAct()) return;
        // At the cap a kill adds no damage, but it still goes on to set the timer, so the streak
        // lives on.
        if (killCount < int(GetValue(CustomStatKeyType::stack))) {
            AddDamage(GetValue(CustomStatKeyType::damage));
            ReportStack(++killCount);
        }
        revoke = Delay(GetValue(CustomStatKeyType::time), {this, &LeonardSkillPassive5::Revoke});
    }
    void Revoke() {
        // Must come before the count is cleared, since Streak() multiplies by killCount and would
        // give 0 afterwards.
        AddDamage(-Streak());
        killCount = 0;
        ReportStack(0);
    }
    // Unlike Revoke(), this leaves the damage stat alone and drops just the timer and the count.
    // The exchange returns the old count while clearing it, so an empty streak reports nothing.
    void Forget() {
        revoke.Stop();
        if (std::exchange(killCount, 0) > 0) ReportStack(0);
    }
};

// Some hits on Leonard are blocked and make him invulnerable for a moment.
struct COMPONENT(LeonardSkillPassive6, HeroPassive) {
    FIELD(Ref<const IEffect>, immortalEffect);
    FIELD(Ref<const IEffect>, immuneEffect);
    FIELD(Ref<const IEffect>, shieldEffect);

    void OnReady() override { unit->OnCalculateTakeDamage += {this, &LeonardSkillPassive6::HandleOnCalculateTakeDamage}; }
    void HandleOnCalculateTakeDamage(float& damage, const Hit& hit) {
        // The roll comes last, so no chance is drawn while Leonard cannot act or is under hard
        // control.
        if (!CanAct() || unit->IsHardControlStatus() || !MathUtility::GetBool(GetValue(CustomStatKeyType::rate))) return;
        // The parameter is a reference, so this replaces the amount of the hit for whoever raised
        // the event.
        damage = ConfigConstants::Instance().DamageBlock;
        EffectData data{.attacker = hit.attacker, .victim = unit, .duration = GetValue(CustomStatKeyType::time)};
        for (const Ref<const IEffect>& effect : {immortalEffect, immuneEffect, shieldEffect})
            if (effect) GamePlayUtility::GetAndInitEffect(*effect, data);
    }
};

// Each time Leonard has made a fixed number of attacks, his ghost strikes everything around him.
struct COMPONENT(LeonardSkillPassive7, HeroPassive) {
    FIELD(Ref<const IBullet>, exploseBox);
    FIELD(std::vector<Ref<const IEffect>>, ghostEffect);  // one for each of the ghost's three attacks
    FIELD(Ref<SkeletonAnimation>, ske);                   // the ghost; active only while it strikes
    float stackCount = 0;
    Routine hide;

    void OnReady() override { unit->OnBeginSingleAttack += {this, &LeonardSkillPassive7::HandleOnBeginAttack}; }
    void HandleOnBeginAttack() {
        if (!CanAct()) return;
        stackCount++;
        float stack = GetValue(CustomStatKeyType::stack);
        // With a stack of 4 this passes at attacks 4, 8 and 12. Zero and negative values are
        // turned away first, as fmod() by 0 gives no number and by -4 gives 0 at the fourth
        // attack.
        if (stack <= 0 || std::fmod(stackCount, stack) != 0) return;
        ShowGhost(size_t(CosmeticRandom::Below(3)));
        // Runs whether or not ShowGhost() found its effects and skeleton, so the damage does not
        // depend on the visuals.
        HitVolume::Burst(exploseBox, *unit, unit->GetCustomUnitPosition(0, 2), 4, 5,
                         {this, &LeonardSkillPassive7::HandleOnEnter});
    }
    void HandleOnEnter(IBullet&, DynamicUnit* victim) {
        float damage = unit->Damage() * GetValue(CustomStatKeyType::damage_percent);
        if (victim) victim->TakeDamage({damage, DamageType::Pure, AttackType::Bonus, unit});
    }
    void ShowGhost(size_t index) {
        static constexpr std::array strokes{AnimationType::attack, AnimationType::attack_1, AnimationType::attack_2};
        if (ghostEffect.size() < strokes.size()) return;
        GamePlayUtility::GetAndInitEffect(*ghostEffect[index], {.position = unit->Position(), .isLeft = unit->IsLeft()});
        if (!ske) return;
        Vector2 scale = ske->Object().LocalScale();
        // Takes x from scale.y and the facing, so an earlier mirroring does not carry over: (-0.5,
        // 0.5) with a direction of 1 becomes (0.5, 0.5).
        ske->Object().SetLocalScale({scale.y * unit->Direction().x, scale.y});
        ske->SetActive(true);
        GamePlayUtility::SetAnimation(*ske, strokes[index], false, false);
        hide = Delay(GamePlayUtility::GetTimeAnimation(*ske, strokes[index]), {this, &LeonardSkillPassive7::HideGhost});
    }
    void HideGhost() { ske->SetActive(false); }
};
