// What the running game remembers; nothing of it is stored.
#pragma once
#include "game/combat/UnitType.hpp"
#include "game/core/Singleton.hpp"

class CalculateUnitData;
class CustomStatItemData;

class GameData : public Singleton<GameData> {
public:
    std::string mapTest;  // the map that a test build opens at once: "Map_3_Stage_12"

    void Init() {}

    // ---- the numbers of units, worked out once. None for a unit without a table.
    // A hero is the player's own, at his own level.
    std::shared_ptr<CalculateUnitData> GetCalculateUnit(UnitType unitType, int level = -1);
    std::shared_ptr<CalculateUnitData> GetCalculateUnitTutorial(UnitType unitType, int level);  // anew, and nobody's
    void ChangeSoulStone(const std::vector<CustomStatItemData>& soulStones, const std::vector<UnitType>& heroes);
    int GetPower();  // of the two heroes who go into battle
    void ClearCache() { units.clear(); }
    void ClearCacheHero();  // what heroes wear or have learnt has changed

private:
    std::map<std::pair<UnitType, int>, std::shared_ptr<CalculateUnitData>> units;  // by type and level
};
