// Survival's ranking page, its hall of fame, and the row that both use.
#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/SurvivalTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/modes/seasons/UIBaseSeasonalRanking.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/MenuManager.hpp"

struct COMPONENT(UISurvivalUserRanking, UIBaseUserRanking) {
    CHILD(Label, textWave);
    CHILD(Label, textTotalScore);

    void SetData(RankedPlayer record) override {
        UIBaseUserRanking::SetData(record);
        textWave->SetText(data ? std::to_string(data->Wave) : "...");
        textTotalScore->SetText(data ? std::to_string(data->Score) : "...");
    }
};

// The reward must be granted before this returns, even if the page has closed.
static constexpr auto GrantSurvivalRewards = [](SurvivalService&, const Showing& page, GameClientCode code,
                                                const SurvivalRewardClaims& claims) {
    if (!IsSuccess(code) || claims.empty()) {
        if (page) MenuManager::Instance()->ShowNotification(GameLocalize::GetText("setting/data_empty"));
        return PostEvent(nullptr, EventID::RefreshSurvival);  // remaining rewards can be claimed again
    }
    BaseItems rewards = BaseData::Instance().SurvivalData().GetReward(claims);
    DataUtility::AddData(rewards, "survival_reward_ranking", true);
    SurvivalRewardClaim last = std::ranges::max(claims, {}, &SurvivalRewardClaim::season);
    // A claim without a position uses the estimate.
    int place = last.index < 0 ? PlayerSave().EventOnlineRoamingData().survivalUserData.GetIndexFake(last.season) : last.index;
    if (page)
        MenuManager::Instance()->ShowPopupGetReward(rewards, {},
                                                    GameLocalize::GetTextFormat("survival/rank_reward_desc", {place + 1}));
    PlayerService::Instance().AutoBackupData();
    PostEvent(nullptr, EventID::RefreshBadge);
};

struct COMPONENT(UISeasonalRanking, UIBaseSeasonalRanking) {
    CHILD(Label, textSeasonTitle);
    CHILD(Label, textWave);
    CHILD(Label, textTotalScore);

protected:
    SurvivalUserData& Record() override { return PlayerSave().EventOnlineRoamingData().survivalUserData; }
    void GetSeason(ServerCallback<RankedPlayers> callback) override { SurvivalService::Instance().GetSeason(callback, true); }
    void GetData(ServerCallback<RankedPlayer> callback) override { SurvivalService::Instance().GetData(callback, true); }
    void RequestProgress() override { SurvivalService::Instance().GetConfig({this, &UISeasonalRanking::HandleConfig}, true); }
    void HandleOnStart() override { DataUtility::CanPlaySurvival({this, &UISeasonalRanking::StartBattle}); }
    void ClaimReward() override {
        SurvivalService::Instance().ClaimReward({SurvivalService::Instance(), GrantSurvivalRewards, Showing(*this)}, true);
    }

    void ShowCaptions() override {
        textSeasonTitle->SetText(GameLocalize::ToUpper(GameLocalize::SurvivalSeasonTitle(Record().seasonId + 1)));
    }
    void ShowStatistics(const ServerSurvivalUserData& own) override {
        textWave->SetText(fmt::format("{}: {}", GameLocalize::GetText("survival/wave"), own.Wave));
        textTotalScore->SetText(fmt::format("{}: {}", GameLocalize::GetText("survival/totalscore"), own.Score));
        imageRank->SetSprite(SurvivalService::GetSpriteIcon(own.Index));
    }

private:
    void HandleConfig(GameClientCode code, const SurvivalService::Config& config) {
        if (IsSuccess(code)) ShowProgress(config->SeasonTime);
    }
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

    void SetData(const RankedPlayer& record) {
        survivalUserRanking->SetData(record);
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
        if (!IsSuccess(code)) return;
        datas = players;
        scrollRect->Show(datas.size(), {this, &UISurvivalHallOfFame::Fill});
    }
    void Fill(CellView& row, int index) { static_cast<UISurvivalHallOfFameItem&>(row).SetData(datas[size_t(index)]); }

    RankedPlayers datas;
};
