// The special effect of one equipment set. It is active if the hero wears enough pieces: see
// AccessorySetData::GetNumberActiveSkill. The object exists for the whole battle, so its counters and timers survive a switch
// of heroes.
#pragma once
#include "game/combat/units/Hit.hpp"
#include "game/heroes/base/BaseHero.hpp"

class BaseItem;

struct COMPONENT_BASE(BaseSetEquipment, Component) {
    FIELD(int, setId);
    bool IsActiveSkill = false;  // whether the hero of the last Init wears enough pieces
    Ref<BaseHero> player;        // the hero of the last Init

    // Subscribes the handlers below if the set is active. Overriding functions must call this one first.
    virtual void Init(BaseHero& hero);
    virtual void HandleOnCalculateDealDamage(float&, const Hit&) {}
    virtual void HandleOnChangeComboNumber(int, DynamicUnit&, DynamicUnit*) {}
    virtual void HandleOnDealDamage(const Hit&) {}

    virtual bool Raises(const BaseItem& /*reward*/) const { return false; }  // whether the set increases this reward
    // The reward to grant instead of `item`. The second argument says how many of the player's two heroes wear the set.
    virtual std::shared_ptr<BaseItem> GetItemReward(const std::shared_ptr<BaseItem>& item, int) const { return item; }
    int CountHeroActiveSet() const;  // how many of the player's heroes wear the set: 0, 1 or 2

protected:
    // How many pieces of this set the hero wears. Asks the hero, since an arena opponent's equipment is not in the save.
    int NumberEquiped() const;
    bool IsFullSet() const { return NumberEquiped() == 6; }
};
