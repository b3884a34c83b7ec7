#pragma once
#include "game/core/Singleton.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The quests of a survival season. One of them counts the levels that were claimed, and is shown apart.
class SurvivalQuestManager : public BaseQuest, public Singleton<SurvivalQuestManager> {
public:
    SurvivalQuestManager() : BaseQuest({.source = "survival_quest", .showsBanner = true}) {}

    const IQuests& QuestIgnorAll();  // all others, in the order that they had when first asked for
    std::shared_ptr<IQuest> QuestAll() { return FirstOn(QuestTagetType::SurvivalCompleteAllQuest); }  // perhaps none
    void UpdateQuestAll();  // after a claim; the caller saves
    using BaseQuest::ClaimAll;
    BaseItems ClaimAll(bool addData) override;
    void ChestCompleteQuest();  // for developers

private:
    const QuestDatas& LocalData() override;
    ISaveRoamingData& SaveRoamingData() override;
    QuestUserData& GetQuestUserData(int index) override;
    void OnBuilt() override { questIgnorAll.clear(); }

    IQuests questIgnorAll;
};
