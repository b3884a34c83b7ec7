#pragma once
#include "game/items/SkinType.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

struct SkinUserData {
    KEYED("00", int, id);
    KEYED("01", bool, owned);
};
struct SkinTypeUserData {
    KEYED("01", SkinType, skinType);
    KEYED("02", std::vector<std::shared_ptr<SkinUserData>>, skins);
};

// The skins that the player owns. A hero's own record says which one the hero wears.
class SkinRoammingData : public RoamingData<SkinRoammingData> {
public:
    KEYED("02", std::vector<std::shared_ptr<SkinTypeUserData>>, skins);

    bool IsUnlockSkin(int id) const;
    void BuySkin(int id);  // does not save
};
