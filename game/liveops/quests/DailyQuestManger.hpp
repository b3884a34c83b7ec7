#pragma once
#include "game/config/liveops/QuestData.hpp"
#include "game/core/Singleton.hpp"
#include "game/liveops/quests/BaseChestQuest.hpp"
#include "game/records/liveops/QuestUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The quests of the day.
class DailyQuestManger : public BaseChestQuest, public Singleton<DailyQuestManger> {
public:
    DailyQuestManger() : BaseChestQuest("daily_quest", QuestTagetType::CompleteAllDailyQuests) {}

    const IQuests& DailyQuests() { return SortedQuests(); }
    int GetQuestComplete();
    void TriggerQuest(QuestTagetType target, int quantity, bool canSaveData) override;
    void ChestCompleteDailyQuest();  // for the developer panel

    const std::vector<BaseItems>& Chests() override;
    bool IsClaimChest(int index) override;
    int64_t TimeReset() override;

private:
    const QuestDatas& LocalData() override;
    ISaveRoamingData& SaveRoamingData() override;
    QuestUserData& GetQuestUserData(int index) override;
    void ClaimChest(int index) override;
};
