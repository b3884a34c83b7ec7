// Survival's ranking page, its hall of fame, and the row that both use.
#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/SurvivalTable.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/modes/seasons/UIBaseSeasonalRanking.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/server/services/SurvivalService.hpp"

struct COMPONENT(UISurvivalUserRanking, UIBaseUserRanking) {
    CHILD(Label, textWave);
    CHILD(Label, textTotalScore);

    void SetData(RankedPlayer record) override {
        // The base class has to store the record first, because the lines below read data. For
        // null it leaves its own labels alone, while these two change to dots.
        UIBaseUserRanking::SetData(record);
        textWave->SetText(data ? std::to_string(data->Wave) : "...");
        textTotalScore->SetText(data ? std::to_string(data->Score) : "...");
    }
};

struct COMPONENT(UISeasonalRanking, SeasonalRankingOf<UISeasonalRanking, SurvivalService>) {
    CHILD(Label, textSeasonTitle);
    CHILD(Label, textWave);
    CHILD(Label, textTotalScore);

    // Handles the claims of several seasons together, but the popup names the place of the latest
    // one only: for seasons 3 and 5 it tells the place in season 5.
    static void GrantRewards(const SurvivalRewardClaims& claims, bool isShown) {
        BaseItems rewards = BaseData::Instance().SurvivalData().GetReward(claims);
        // The items are added in either case, as isShown decides only about the popup.
        DataUtility::AddData(rewards, "survival_reward_ranking", true);
        // Needs at least one claim, since an empty range has no maximum.
        SurvivalRewardClaim last = std::ranges::max(claims, {}, &SurvivalRewardClaim::season);
        // If the server sent no place with the claim, this shows the place that the player last saw in that season.
        int place =
            last.index < 0 ? PlayerSave().EventOnlineRoamingData().survivalUserData.GetIndexFake(last.season) : last.index;
        if (isShown)
            MenuManager::Instance()->ShowPopupGetReward(rewards, {},
                                                        GameLocalize::GetTextFormat("survival/rank_reward_desc", {place + 1}));
    }

protected:
    SurvivalUserData& Record() override { return PlayerSave().EventOnlineRoamingData().survivalUserData; }
    void HandleOnStart() override { DataUtility::CanPlaySurvival({this, &UISeasonalRanking::StartBattle}); }

    void ShowCaptions() override {
        textSeasonTitle->SetText(GameLocalize::ToUpper(GameLocalize::SurvivalSeasonTitle(Record().seasonId + 1)));
    }
    void ShowStatistics(const ServerSurvivalUserData& own) override {
        textWave->SetText(Phrases::Labelled(GameLocalize::GetText("survival/wave"), std::to_string(own.Wave)));
        textTotalScore->SetText(Phrases::Labelled(GameLocalize::GetText("survival/totalscore"), std::to_string(own.Score)));
        imageRank->SetSprite(SurvivalService::GetSpriteIcon(own.Index));
    }

private:
    // Hands the stage and the player's records over to the battle. They have to be in place before
    // EnterBattle, and the result screen later compares the score with highestPoint.
    void StartBattle() {
        BattleStartData& start = BattleStartData::Instance();
        start.survivalStageId = SurvivalService::Instance().GetStageId();
        start.highestKilled = Record().HighKilleds;
        start.highestPoint = Record().HighPoints;
        ModeUtility::EnterBattle(GameMode::Survival);
    }
};

struct COMPONENT(UISurvivalHallOfFameItem, CellView) {
    CHILD(Label, textSeasonTitle);
    CHILD(UISurvivalUserRanking, survivalUserRanking);

    // Needs a real record: the row inside accepts null, but the title reads the season and the
    // index directly.
    void SetData(const RankedPlayer& record) {
        survivalUserRanking->SetData(record);
        // Indexes 0 to 2 are the first three places and get the gold title. Index 3 and negative
        // indexes get white.
        bool isPodium = record->Index >= 0 && record->Index <= 2;
        textSeasonTitle->SetText(
            DataUtility::ChangeColor(GameLocalize::SurvivalSeasonTitle(record->Season + 1), isPodium ? "FDFEB3" : "FFFFFF"));
    }
};

struct COMPONENT(UISurvivalHallOfFame, Component) {
    PART(UIRowList, scrollRect);

    void OnEnable(Hook) override { SurvivalService::Instance().GetHallOfFame({this, &UISurvivalHallOfFame::HandleList}, true); }

private:
    void HandleList(GameClientCode code, const RankedPlayers& players) {
        // After a failure the list keeps the rows it had.
        if (!IsSuccess(code)) return;
        // Kept in the component because Fill reads it whenever a row scrolls into view, well after
        // this callback has ended. It must be replaced before Show passes on the new count.
        datas = players;
        scrollRect->Show(datas.size(), {this, &UISurvivalHallOfFame::Fill});
    }
    // The cast is not checked, so the row template of this list has to be a
    // UISurvivalHallOfFameItem.
    void Fill(CellView& row, int index) { static_cast<UISurvivalHallOfFameItem&>(row).SetData(datas[size_t(index)]); }

    RankedPlayers datas;
};
