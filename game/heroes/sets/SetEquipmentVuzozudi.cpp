#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/core/MathUtility.hpp"
#include "game/heroes/sets/BaseSetEquipment.hpp"

// More damage, and skills may be ready again at once: more often at low health, which the edges of the screen show.
struct COMPONENT(SetEquipmentVuzozudi, BaseSetEquipment) {
    FIELD(float, damagePercent, 0.1f);
    FIELD(float, cooldownSkillRate, 0.15f);
    FIELD(float, cooldownSkillRateLowHealth, 0.3f);
    FIELD(float, hpPercent, 0.3f);  // health below this share is low

    void Init(BaseHero& hero) override {
        BaseSetEquipment::Init(hero);
        if (!IsFullSet()) return;
        hero.OnSkill += {this, &SetEquipmentVuzozudi::OnSkillHandler};
        hero.OnCalculateDealDamage += {this, &SetEquipmentVuzozudi::OnCalculateDealDamageHandler};
        hero.OnStatChange += {this, &SetEquipmentVuzozudi::HandleOnStatChange};
        BattleEventManager::OnPlayerChangeHero += {this, &SetEquipmentVuzozudi::OnChangeHero};
        ShowHealth(hero);  // a revive refills the health without a stat change
    }

private:
    bool IsLowHealth(const DynamicUnit& hero) const { return hero.HealthPercent() < hpPercent; }

    void OnCalculateDealDamageHandler(float& damage, const Hit&) { damage += damage * damagePercent; }

    void HandleOnStatChange(DynamicUnit& hero, StatType, float, float) {
        if (BattleManager::IsPlayer(&hero)) ShowHealth(hero);  // not the one who is leaving: his buffs end after the switch
    }
    void ShowHealth(const DynamicUnit& hero) const { SetActiveFx(IsLowHealth(hero)); }
    // Init follows if the new hero wears the set. For one without it, nothing would take the edges away when he heals.
    void OnChangeHero() { SetActiveFx(false); }
    static void SetActiveFx(bool isActive) {
        if (auto screen = BattleSceneManager::Instance()) screen->SetActiveFxVuzozudi(isActive);
    }

    void OnSkillHandler(DynamicUnit& hero, ISkillActive& skill, Vector2) {
        if (MathUtility::GetBool(IsLowHealth(hero) ? cooldownSkillRateLowHealth : cooldownSkillRate))
            Delay(0.3, {skill, [](ISkillActive& used) { used.ReduceCooldown(used.TimeRemain()); }});
    }
};
