// The special effect of one equipment set. It acts once the hero wears enough pieces: AccessorySetData::GetNumberActiveSkill.
// The object lives as long as the battle, so its counters and timers carry over a hero switch.
#pragma once
#include "game/combat/units/Hit.hpp"
#include "game/heroes/base/BaseHero.hpp"

class BaseItem;

struct COMPONENT_BASE(BaseSetEquipment, Component) {
    FIELD(int, setId);
    bool IsActiveSkill = false;  // for the hero of the last Init
    Ref<BaseHero> player;        // that hero

    // Subscribes the handlers below when the set is active. Overrides call their base first.
    virtual void Init(BaseHero& hero);
    virtual void HandleOnCalculateDealDamage(float&, const Hit&) {}
    virtual void HandleOnChangeComboNumber(int, DynamicUnit&, DynamicUnit*) {}
    virtual void HandleOnDealDamage(const Hit&) {}

    // The reward to grant in place of the item when xQuantity heroes of the campaign team wear the set.
    virtual std::shared_ptr<BaseItem> GetItemReward(const std::shared_ptr<BaseItem>& item, int) const { return item; }
    int CountHeroActiveSet() const;  // 0, 1 or 2

protected:
    int NumberEquiped() const;  // by the hero's own list: an arena opponent's gear is not in the save
    bool IsFullSet() const { return NumberEquiped() == 6; }
};
