// Names of status effect templates.
#pragma once
#include <string>

// Keeps the names of status effect templates in one place, so that code does not repeat them as
// text, and turns a name into its path. An effect may have plain, passive and talent variants,
// which are separate names.
struct EffectIdConstants {
    static constexpr const char* Binding = "Binding";
    static constexpr const char* Stun = "Stun";
    static constexpr const char* Silent = "Silent";
    static constexpr const char* Knockout = "Knockout";
    static constexpr const char* Burn = "Burn";
    static constexpr const char* Bleed = "Bleed";
    static constexpr const char* Blind = "Blind";
    static constexpr const char* Vampire = "Vampire";
    static constexpr const char* Slow = "Slow";
    static constexpr const char* SpeedUp = "SpeedUp";
    // Several names from here on also occur in StatType, but these are template names and not stat
    // numbers.
    static constexpr const char* Damage = "Damage";
    static constexpr const char* CritRate = "CritRate";
    static constexpr const char* CritDamage = "CritDamage";
    static constexpr const char* AttackSpeed = "AttackSpeed";
    static constexpr const char* StunAura = "StunAura";
    static constexpr const char* StunHit = "StunHit";
    static constexpr const char* JumpDir = "JumpDir";
    static constexpr const char* Health = "Health";
    static constexpr const char* InvisibleEffect = "InvisibleEffect";
    static constexpr const char* HealthPassive = "HealthPassive";
    static constexpr const char* DamagePassive = "DamagePassive";
    static constexpr const char* AttackSpeedPassive = "AttackSpeedPassive";
    // There is no constant MoveSpeed, so removing a suffix does not always lead to another effect.
    static constexpr const char* MoveSpeedPassive = "MoveSpeedPassive";
    static constexpr const char* CritRatePassive = "CritRatePassive";
    static constexpr const char* CritDamagePassive = "CritDamagePassive";
    static constexpr const char* SlowPassive = "SlowPassive";
    static constexpr const char* BurnPassive = "BurnPassive";
    static constexpr const char* BurnZone = "BurnZone";
    static constexpr const char* AttackSpeedTalent = "AttackSpeedTalent";
    static constexpr const char* MoveSpeedTalent = "MoveSpeedTalent";
    // Spelt with HP where the other variants have Health, so this name cannot be formed by adding
    // a suffix to Health.
    static constexpr const char* HPTalent = "HPTalent";
    static constexpr const char* CritDamageTimeTalent = "CritDamageTimeTalent";
    static constexpr const char* DamageTalent = "DamageTalent";
    static constexpr const char* AntiEffectTalent = "AntiEffectTalent";

    // Expects the bare name: Burn gives "Effects/Burn", while passing that result in again would
    // add the folder twice.
    static std::string Effect(const std::string& name) { return "Effects/" + name; }
};
