#pragma once
#include "game/core/GameSetup.hpp"
#include "game/records/Flag.hpp"
#include "game/records/liveops/QuestUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// Progress of quests that restart each day or week, and the chests that were opened with their points.
template <class T> class QuestsRoamingData : public RoamingData<T> {
public:
    KEYED("01", QuestUserDatas, quests);
    KEYED("02", int64_t, timeReset);  // time when the quests restart
    KEYED("03", std::vector<Flag>, chestRewards);

    QuestUserData& GetQuest(int id) { return GetOrCreate(quests, &QuestUserData::id, id); }
    bool IsClaimChest(int index) { return ChestFlag(index); }
    void ClaimChest(int index) {
        ChestFlag(index) = true;
        this->SaveData(false, false);
    }

private:
    Flag& ChestFlag(int index) {
        if (index >= int(chestRewards.size())) chestRewards.resize(size_t(index) + 1);
        return chestRewards[size_t(index)];
    }
};
