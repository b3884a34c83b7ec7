#pragma once
#include "game/core/Singleton.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The quests of a survival season. One of them (QuestAll) counts the claimed levels of the others, and is shown separately.
class SurvivalQuestManager : public BaseQuest, public Singleton<SurvivalQuestManager> {
public:
    SurvivalQuestManager() : BaseQuest({.source = "survival_quest", .showsBanner = true}) {}

    const IQuests& QuestIgnorAll();  // all quests but QuestAll, in their order at the first call
    std::shared_ptr<IQuest> QuestAll() { return FirstOn(QuestTagetType::SurvivalCompleteAllQuest); }  // may be null
    void UpdateQuestAll();  // updates QuestAll; call it after a claim, and save the record
    using BaseQuest::ClaimAll;
    BaseItems ClaimAll(bool addData) override;
    void ChestCompleteQuest();  // completes all quests, for the developer panel

private:
    const QuestDatas& LocalData() override;
    ISaveRoamingData& SaveRoamingData() override;
    QuestUserData& GetQuestUserData(int index) override;
    void OnBuilt() override { questIgnorAll.clear(); }

    IQuests questIgnorAll;
};
