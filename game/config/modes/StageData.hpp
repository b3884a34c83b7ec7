#pragma once
#include "game/config/ItemDropData.hpp"
#include "game/config/equipment/EquipmentDropData.hpp"
#include "game/config/modes/HideCheatData.hpp"
#include "game/config/modes/StageRequiment.hpp"

// A stage of the campaign.
class StageData {
public:
    FIELD(int, stamina);                            // cost of the stage, charged on victory
    FIELD(BaseItems, itemFirstReward);              // rewards of the first victory
    FIELD(BaseItems, itemRewards);                  // rewards of all later victories
    FIELD(std::vector<StageRequiment>, requiment);  // two extra goals, each worth a star
    FIELD(int, recPower);                           // recommended power of both heroes together
    FIELD(int, enemyLevel);                         // added to the level of each spawn point
    FIELD(HideCheatData, hideCheat);
    // Farm stages also drop the equipment and gems of the next two fields, in addition to itemRewards.
    FIELD(EquipmentDropData, equipmentDrop);
    FIELD(ItemDropData, gemDrop);

    BaseItems GetRandomReward() const;  // all rewards of a farm stage, with its random drops
    std::shared_ptr<BaseItem> GetItemHideCheat() const { return hideCheat.GetRandom(); }
    int GetExpAccount() const { return GetReplay(ItemType::Exp, 0); }
    int GetExpUnit() const { return GetReplay(ItemType::Exp, 1); }
    int GetGold() const { return GetReplay(ItemType::Coin, 0); }

    void ParseDataEnergy(const CSVRow& row);
    void ParseDataRequipment(const CSVRow& row);
    void ParseDataReward(const CSVRow& row);
    void ParseDataStageFarm(const CSVRow& row);
    void ParseDataHideCheat(const CSVRow& row);

private:
    int GetReplay(ItemType type, int id) const;
};
