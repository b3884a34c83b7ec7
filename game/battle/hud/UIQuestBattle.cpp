// Lists the goals for a stage's stars, and marks those that are reached.
#include "engine/ui/Label.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/hud/QuestBattleType.hpp"
#include "game/records/modes/MapUserData.hpp"

// OnEnable fills the texts and stars once through Refresh; later ticks only redo the stars, and
// only for the Ingame type.
struct COMPONENT(UIQuestBattle, Component) {
    FIELD(QuestBattleType, questBattleType);
    FIELD(Ref<SceneObject>, goStarFirst);  // the star for winning the stage
    FIELD(std::vector<Ref<SceneObject>>, goStars);
    FIELD(std::vector<Ref<Label>>, textQuests);

    void OnEnable(Hook) override {
        // In other campaign types the texts and the first star stay as the scene has them.
        if (BattleStartData::Instance().campaignType == CampaignType::Normal) Refresh();
    }
    // During a battle, updates the stars in each tick, since goals can be reached or missed at any time.
    void OnUpdate(Hook) override {
        if (questBattleType == QuestBattleType::Ingame) ShowStars();
    }
    void Refresh() {
        BattleStartData& start = BattleStartData::Instance();
        StageUserData& stage = start.GetCurrentStageUserData();
        bool isBefore = questBattleType == QuestBattleType::Stage, isWon = questBattleType == QuestBattleType::Victory;
        // Reports the time played before ShowStars and CompleteQuests read the goals. The cast
        // drops fractions, so 59.9 seconds count as 59.
        if (Ref<BattleManager> battle = BattleManager::Instance())
            start.RequipmentTrigger(StageRequimentType::ClearStageLimitTime, int(battle->timePlaying));
        if (isBefore) start.StartBattle();
        // A victory lights this star even if the stage is not yet marked as complete.
        if (goStarFirst) goStarFirst->SetActive(stage.isComplete || isWon);

        const std::vector<StageRequiment>& asked = start.stageRequipments;
        // With three goals and two labels, only the first two goals are written; surplus labels
        // keep their text.
        for (size_t i = 0; i < std::min(asked.size(), textQuests.size()); i++) textQuests[i]->SetText(asked[i].Title());
        ShowStars();
        // Two goals are stored, so a stage with fewer must skip this, or asked[1] would read past
        // the end.
        if (isWon && asked.size() > 1) stage.CompleteQuests(asked[0].IsComplete(), asked[1].IsComplete());
    }
    void ShowStars() {
        BattleStartData& start = BattleStartData::Instance();
        const std::vector<StageRequiment>& asked = start.stageRequipments;
        // The Stage type shows the saved results of the stage; the other types ask the goals
        // themselves for their current state.
        for (size_t i = 0; i < std::min(asked.size(), goStars.size()); i++)
            goStars[i]->SetActive(questBattleType == QuestBattleType::Stage
                                      ? bool(start.GetCurrentStageUserData().IsCompleteQuests()[i])
                                      : asked[i].IsComplete());
    }
};
