// Aasmund's passives 4 to 7. Passives 0 to 3 only change his stats: see CalculateUnitData.
#include "game/combat/GamePlayUtility.hpp"
#include "game/heroes/base/HeroPassive.hpp"

// A shield that refills at a fixed interval.
struct COMPONENT(AasmundPassiveSkill4, HeroPassive) {
    void OnReady() override {
        CancelInvoke(&AasmundPassiveSkill4::CreateShield);
        if (float time = GetValue(CustomStatKeyType::time); time > 0)
            InvokeRepeating(&AasmundPassiveSkill4::CreateShield, time, time);
    }
    void CreateShield() { unit->SetShield(unit->MaxHealth() * GetValue(CustomStatKeyType::shield)); }
};

// Increases damage for each full step of health that Aasmund has lost, such as for each 10 %.
struct COMPONENT(AasmundPassiveSkill5, HeroPassive) {
    float damageBonus = 0;

    void OnSetData(Hook) override { damageBonus = 0; }  // called when the stats are rebuilt, without the bonus
    void OnReady() override {
        damageBonus = 0;
        unit->OnStatChange += {this, &AasmundPassiveSkill5::HandleOnStatChange};
        Hero().OnResetUnitData += {this, &AasmundPassiveSkill5::UpdateBonus};
    }
    void HandleOnStatChange(DynamicUnit&, StatType type, float, float) {
        if (type == StatType::Health) UpdateBonus();
    }
    void UpdateBonus() {
        constexpr float rounding = 1e-4f;  // a rounding error must not turn three full steps into two
        float hpPercent = GetValue(CustomStatKeyType::health_percent), lost = Clamp(1 - unit->HealthPercent(), 0, 1);
        float shares = hpPercent > 0 ? std::floor(lost / hpPercent + rounding) : 0;
        float bonus = unit->BaseDamage() * GetValue(CustomStatKeyType::damage_percent) * shares;
        AddDamage(bonus - std::exchange(damageBonus, bonus));
    }
};

// Adds damage in proportion to the armor that Aasmund has when his stats are built, up to a maximum.
struct COMPONENT(AasmundPassiveSkill6, HeroPassive) {
    void OnReady() override {
        AddBonus();
        Hero().OnResetUnitData += {this, &AasmundPassiveSkill6::AddBonus};
    }
    void AddBonus() {
        int armor = int(GetValue(CustomStatKeyType::armor)), damage = int(GetValue(CustomStatKeyType::damage));
        if (armor <= 0) return;
        int atkBonus = std::min(int(GetValue(CustomStatKeyType::max_value)), damage * int(unit->Armor() / float(armor)));
        AddDamage(float(atkBonus));
    }
};

// Raises several stats for a while whenever the hit counter reaches a multiple of a fixed number. A reset to 0 counts, too.
struct COMPONENT(AasmundPassiveSkill7, HeroPassive) {
    FIELD(Ref<const IEffect>, shieldEffect);
    double lastTimeTrigger = 0;

    void OnReady() override { Hero().OnChangeComboNumber += {this, &AasmundPassiveSkill7::HandleOnChangeComboNumber}; }
    void HandleOnChangeComboNumber(int count, DynamicUnit&, DynamicUnit*) {
        int stack = int(GetValue(CustomStatKeyType::stack));
        if (stack <= 0 || count % stack != 0 || Clock::now - lastTimeTrigger <= GetValue(CustomStatKeyType::ignite_time)) return;
        lastTimeTrigger = Clock::now;
        GamePlayUtility::GetAndInitEffect("Effect/ImmuneEffect", Data(0));
        if (shieldEffect) GamePlayUtility::GetAndInitEffect(*shieldEffect, Data(0));
        Raise("Effect/ArmorEffect", unit->Armor(), CustomStatKeyType::armor_percent);
        Raise("Effect/DamageEffect", unit->Damage(), CustomStatKeyType::damage_percent);
        Raise("Effect/ResistanceEffect", unit->Resistance(), CustomStatKeyType::resistance_percent);
        // The attack speed is itself a percentage, so the bonus is not multiplied by it.
        Raise("Effect/AtkAnimationSpeedEffect", 1, CustomStatKeyType::attack_animation_speed);
    }
    void Raise(const char* effect, float stat, CustomStatKeyType share) {
        GamePlayUtility::GetAndInitEffect(effect, Data(stat * GetValue(share)));
    }
    EffectData Data(float value) const {
        return {.attacker = unit, .victim = unit, .duration = GetValue(CustomStatKeyType::time), .value = value};
    }
};
