// Zedivi's eight passives. The first four only change his stats: see CalculateUnitData.
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/base/HeroPassive.hpp"

struct COMPONENT(ZediviSkillPassive0, ISkillPassive) {};
struct COMPONENT(ZediviSkillPassive1, ISkillPassive) {};
struct COMPONENT(ZediviSkillPassive2, ISkillPassive) {};
struct COMPONENT(ZediviSkillPassive3, ISkillPassive) {};

// Raises Zedivi's damage with the number of hits in a combo, until the combo ends.
struct COMPONENT(ZediviSkillPassive4, HeroPassive) {
    float atkOffset = 0;  // the bonus that Zedivi's stats contain now

    void OnInit(Hook) override { atkOffset = 0; }  // Init has rebuilt the stats
    void OnReady() override {
        Hero().OnChangeComboNumber += {this, &ZediviSkillPassive4::OnChangeComboNumberHandle};
        Hero().OnResetUnitData += {this, &ZediviSkillPassive4::HandleOnResetUnitData};
    }
    // The rebuilt stats lack the bonus, so the whole of it is added again; atkOffset itself stays
    // the same.
    void HandleOnResetUnitData() { AddDamage(atkOffset); }
    void OnChangeComboNumberHandle(int count, DynamicUnit&, DynamicUnit*) {
        if (!CanAct()) return;
        int stack = int(GetValue(CustomStatKeyType::stack));
        float maxDamage = GetValue(CustomStatKeyType::max_damage);
        // A count of zero means that the combo has ended, and takes the bonus away. Otherwise
        // every stack-th hit adds a step: with stack 10, damage 5 and max_damage 12, hits 10, 20
        // and 30 bring the bonus to 5, 10 and 12. The test for stack > 0 also prevents a division
        // by zero.
        if (count == 0) Change(0, 0);
        else if (stack > 0 && count % stack == 0 && atkOffset < maxDamage)
            Change(std::min(atkOffset + GetValue(CustomStatKeyType::damage), maxDamage), count);
    }
    void Change(float offset, int count) {
        // Only the difference from the old bonus goes into the stats: a change from 5 to 10 adds
        // 5, and one from 10 to 0 adds -10.
        AddDamage(offset - std::exchange(atkOffset, offset));
        ReportStack(count);
    }
};

// Each kill heals Zedivi.
struct COMPONENT(ZediviSkillPassive5, HeroPassive) {
    void OnReady() override { unit->OnKill += {this, &ZediviSkillPassive5::OnKillHandle}; }
    // The heal is a fixed number of health points, not a share of the maximum.
    void OnKillHandle() {
        if (CanAct()) unit->SetHealth(unit->Health() + GetValue(CustomStatKeyType::health));
    }
};

// Some attacks, chosen at random, ignore part of the victim's armor until their first critical hit.
struct COMPONENT(ZediviSkillPassive6, HeroPassive) {
    // The part of the unit's armor penetration that comes from this passive. Subtracting exactly
    // this amount takes the bonus out and leaves other changes alone.
    float armor_penetration_offset = 0;

    void OnSetData(Hook) override { armor_penetration_offset = 0; }  // called when the stats are rebuilt, without the bonus
    void OnInit(Hook) override { armor_penetration_offset = 0; }
    void OnReady() override {
        unit->OnBeginSingleAttack += {this, &ZediviSkillPassive6::OnBeginAttackHandle};
        unit->OnEndAttack += {this, &ZediviSkillPassive6::RemoveArmorPenetration};
        unit->OnCalculateDealDamage += {this, &ZediviSkillPassive6::HandleOnCalculateDealDamage};
    }
    void OnBeginAttackHandle() {
        if (CanAct() && MathUtility::GetBool(GetValue(CustomStatKeyType::rate))) AddArmorPenetration();
    }
    void AddArmorPenetration() {
        // An earlier bonus must go first, or it would count as part of the value in before.
        RemoveArmorPenetration();
        float before = unit->ArmorPenetrationPercent();
        // The stat is a target, not an addition: with a target of 0.4 and 0.15 before, the bonus
        // is 0.25. If the hero already has 0.5, the clamp gives 0, so the passive never lowers his
        // penetration.
        armor_penetration_offset = Clamp(GetValue(CustomStatKeyType::armor_penetration_percent) - before, 0, 1);
        unit->SetArmorPenetrationPercent(before + armor_penetration_offset);
    }
    void RemoveArmorPenetration() {
        // Setting the bonus to zero makes repeated calls harmless: after a critical hit has
        // removed it, the end of the attack subtracts 0.
        unit->SetArmorPenetrationPercent(unit->ArmorPenetrationPercent() - std::exchange(armor_penetration_offset, 0.f));
    }
    void HandleOnCalculateDealDamage(float&, const Hit& hit) {
        if (hit.isCrit) RemoveArmorPenetration();
    }
};

// The visual effect of passive 7.
struct COMPONENT(BerserkEffect, DynamicEffect) {};

// Berserk: at low health Zedivi deals more damage for a while and cannot be knocked back.
struct COMPONENT(ZediviSkillPassive7, HeroPassive) {
    FIELD(Ref<const IEffect>, StartFX);
    FIELD(Ref<const IEffect>, EndFx);
    FIELD(Ref<const IEffect>, berserkEffect);
    FIELD(Ref<const IEffect>, EyeFx);
    FIELD(Ref<const IEffect>, damageEffect);
    FIELD(Ref<const IEffect>, criticalEffect);
    FIELD(Ref<const IEffect>, antiKnockoutEffect);
    bool isBerserk = false;

    void OnInit(Hook) override { isBerserk = false; }
    void OnReady() override { unit->OnTakeDamage += {this, &ZediviSkillPassive7::HandleOnTakeDamage}; }
    void HandleOnTakeDamage() {
        // The test for health above zero keeps a fatal hit from starting berserk, and isBerserk
        // keeps further hits from restarting it.
        if (!CanAct() || isBerserk || unit->Health() <= 0 || unit->HealthPercent() >= GetValue(CustomStatKeyType::health_percent))
            return;
        isBerserk = true;
        SetCooldown(cooldown);
        float time = GetValue(CustomStatKeyType::time);
        // Uses the same time as the effects below, so that isBerserk ends together with them.
        Invoke(&ZediviSkillPassive7::IEExpireBerserk, time);
        Show(StartFX);
        // The damage effect gets points, calculated from the base damage: a damage_percent of 0.2
        // and a base damage of 500 give 100. The critical effect gets its stat unchanged.
        Apply(damageEffect, time, GetValue(CustomStatKeyType::damage_percent) * unit->BaseDamage());
        Apply(criticalEffect, time, GetValue(CustomStatKeyType::crit_damage_percent));
        Apply(antiKnockoutEffect, time, 0);
        Apply(berserkEffect, time, 0);
        Apply(EyeFx, time, 0);
        ReportStack(1);
    }
    void IEExpireBerserk() {
        isBerserk = false;
        Show(EndFx);
        ReportStack(0);
    }
    // Plays an effect at a point above the unit, without a victim or a duration; Apply instead
    // gives the unit as victim and a time. Both skip an effect that is not set.
    void Show(const Ref<const IEffect>& effect) {
        if (effect) GamePlayUtility::GetAndInitEffect(*effect, {.position = unit->Position() + Vector2(0, 1.5f)});
    }
    void Apply(const Ref<const IEffect>& effect, float time, float value) {
        if (effect) GamePlayUtility::GetAndInitEffect(*effect, {.victim = unit, .duration = time, .value = value});
    }
};
