#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/sets/BaseSetEquipment.hpp"

// Raises damage, and sometimes ends a skill's cooldown at once. It does so more often at low health, when the edges of the
// screen show an effect.
struct COMPONENT(SetEquipmentVuzozudi, BaseSetEquipment) {
    FIELD(float, damagePercent, 0.1f);
    FIELD(float, cooldownSkillRate, 0.15f);
    FIELD(float, cooldownSkillRateLowHealth, 0.3f);
    FIELD(float, hpPercent, 0.3f);  // health below this fraction counts as low

    void Init(BaseHero& hero) override {
        BaseSetEquipment::Init(hero);
        if (!IsFullSet()) return;
        hero.OnSkill += {this, &SetEquipmentVuzozudi::OnSkillHandler};
        hero.OnCalculateDealDamage += {this, &SetEquipmentVuzozudi::OnCalculateDealDamageHandler};
        hero.OnStatChange += {this, &SetEquipmentVuzozudi::HandleOnStatChange};
        BattleEventManager::OnPlayerChangeHero += {this, &SetEquipmentVuzozudi::OnChangeHero};
        ShowHealth(hero);  // needed after a revive, which refills the health without calling HandleOnStatChange
    }

private:
    bool IsLowHealth(const DynamicUnit& hero) const { return hero.HealthPercent() < hpPercent; }

    void OnCalculateDealDamageHandler(float& damage, const Hit&) { damage += damage * damagePercent; }

    void HandleOnStatChange(DynamicUnit& hero, StatType, float, float) {
        // Ignores a hero who was switched out, whose stats still change when buffs end.
        if (BattleManager::IsPlayer(&hero)) ShowHealth(hero);
    }
    void ShowHealth(const DynamicUnit& hero) const { SetActiveFx(IsLowHealth(hero)); }
    // Hides the screen effect. If the new hero wears the set, Init follows and shows it again if necessary.
    void OnChangeHero() { SetActiveFx(false); }
    static void SetActiveFx(bool isActive) {
        if (auto screen = BattleSceneManager::Instance()) screen->SetActiveFxVuzozudi(isActive);
    }

    void OnSkillHandler(DynamicUnit& hero, ISkillActive& skill, Vector2) {
        if (MathUtility::GetBool(IsLowHealth(hero) ? cooldownSkillRateLowHealth : cooldownSkillRate))
            Delay(0.3, {skill, [](ISkillActive& used) { used.ReduceCooldown(used.TimeRemain()); }});
    }
};
