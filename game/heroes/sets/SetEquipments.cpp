/*
 * Passes a hero to the Init of every set object among the children; the sets themselves check how
 * many pieces the hero wears.
 */
#include "game/heroes/sets/SetEquipments.hpp"

#include "game/heroes/sets/BaseSetEquipment.hpp"

REGISTER(SetEquipments);

void SetEquipments::Init(BaseHero& hero) {
    for (BaseSetEquipment& set : Object().GetAllInChildren<BaseSetEquipment>()) set.Init(hero);
    // Sets must tolerate repeated Init calls for the same hero, because both events run this
    // action.
    Action<> again{this, [](SetEquipments& self, Ref<BaseHero>& same) { self.Init(*same); }, Ref<BaseHero>(hero)};
    hero.OnInitialized += again;
    hero.OnResetUnitData += again;
}

BaseSetEquipment* SetEquipments::GetSetId(int setId) const {
    for (BaseSetEquipment& set : Object().GetAllInChildren<BaseSetEquipment>())
        if (set.setId == setId) return &set;
    return nullptr;
}
