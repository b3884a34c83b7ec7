#include "game/combat/GamePlayUtility.hpp"
#include "game/heroes/sets/BaseSetEquipment.hpp"

// Two pieces: armor penetration. Four pieces: more penetration while a skill runs. Six pieces: each normal attack that hits
// adds a stack, which raises the damage of the next skill.
struct COMPONENT(SetEquipmentWighard, BaseSetEquipment) {
    FIELD(float, armorPenentration, 0.04f);
    FIELD(float, set4Penentration, 0.1f);
    FIELD(int, maxStack, 10);
    FIELD(float, bonusDame, 0.05f);  // extra damage for each stack, as a share of the Damage stat

    void Init(BaseHero& hero) override {
        if (player != &hero) ForgetBonuses();
        BaseSetEquipment::Init(hero);
        int numberEquipedSet = NumberEquiped();
        if (numberEquipedSet >= 2) Set2(hero);
        if (numberEquipedSet >= 4) Set4(hero);
        if (numberEquipedSet == 6) Set6(hero);
    }

private:
    // Called for a new hero, or after the stats were rebuilt. The stats then lack the bonuses of this set.
    void ForgetBonuses() { isInit = hasSkillBonus = false; }

    void Set2(BaseHero& hero) {
        hero.OnInitialized += {this, &SetEquipmentWighard::ForgetBonuses};
        hero.OnResetUnitData += {this, &SetEquipmentWighard::ForgetBonuses};
        if (!std::exchange(isInit, true)) hero.SetArmorPenetrationPercent(hero.ArmorPenetrationPercent() + armorPenentration);
    }
    void Set4(BaseHero& hero) {
        hero.OnSkill += {this, &SetEquipmentWighard::OnSkillHandle};
        hero.OnEndSkill += {this, &SetEquipmentWighard::OnEndSkillHandle};
    }
    void Set6(BaseHero& hero) {
        hero.OnCalculateDealDamage += {this, &SetEquipmentWighard::OnCalculateDealDamageHandle};
        hero.OnBeginSingleAttack += {this, &SetEquipmentWighard::OnBeginSingleAttack};
    }

    // When a skill interrupts another one, no OnEndSkill is raised for the first. So a second start may come without an end
    // before it, and must not add the bonus again.
    void SetSkillBonus(DynamicUnit& hero, bool isOn) {
        if (std::exchange(hasSkillBonus, isOn) == isOn) return;
        float change = isOn ? set4Penentration : -set4Penentration;
        hero.SetArmorPenetrationPercent(hero.ArmorPenetrationPercent() + change);
        hero.SetResistancePenetrationPercent(hero.ResistancePenetrationPercent() + change);
    }
    void OnSkillHandle(DynamicUnit& hero, ISkillActive&, Vector2) { SetSkillBonus(hero, true); }
    void OnEndSkillHandle(DynamicUnit& hero, ISkillActive&) {
        currentStack = 0;
        SetSkillBonus(hero, false);
    }

    void OnBeginSingleAttack() { canAddStack = true; }
    void OnCalculateDealDamageHandle(float& damage, const Hit& hit) {
        if (canAddStack && GamePlayUtility::IsNormalAttack(hit.attackType) && currentStack < maxStack) {
            canAddStack = false;
            currentStack++;
            Log::Info("{}", CurrentBonusDame());
        }
        if (GamePlayUtility::IsSkillAttack(hit.attackType)) damage += hit.attacker->Damage() * CurrentBonusDame();
    }
    float CurrentBonusDame() const { return float(currentStack) * bonusDame; }

    int currentStack = 0;
    bool canAddStack = false;
    bool isInit = false;  // the two-piece bonus is in the hero's stats
    bool hasSkillBonus = false;
};
