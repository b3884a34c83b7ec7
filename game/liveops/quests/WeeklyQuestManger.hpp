#pragma once
#include "game/config/liveops/QuestData.hpp"
#include "game/core/Singleton.hpp"
#include "game/liveops/quests/BaseChestQuest.hpp"
#include "game/records/liveops/QuestUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The quests of the week.
class WeeklyQuestManger : public BaseChestQuest, public Singleton<WeeklyQuestManger> {
public:
    WeeklyQuestManger() : BaseChestQuest("weeky_quest", QuestTagetType::CompleteAllWeeklyQuests) {}

    void TriggerQuest(QuestTagetType target, int quantity, bool canSaveData) override;

    const std::vector<BaseItems>& Chests() override;
    bool IsClaimChest(int index) override;
    int64_t TimeReset() override;

private:
    const QuestDatas& LocalData() override;
    ISaveRoamingData& SaveRoamingData() override;
    QuestUserData& GetQuestUserData(int index) override;
    void ClaimChest(int index) override;
};
