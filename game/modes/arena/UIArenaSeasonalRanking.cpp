// The arena's ranking page and its rows.
#include "game/config/BaseData.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/seasons/UIBaseSeasonalRanking.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/ui/MenuManager.hpp"

struct COMPONENT(UIArenaUserRanking, UIBaseUserRanking) {
    CHILD(Label, textElo);
    CHILD(Label, textRankArena);

    void SetData(RankedPlayer record) override {
        UIBaseUserRanking::SetData(record);
        textElo->SetText(data ? std::to_string(data->Score) : "...");
        if (!data) return;
        const ArenaSeasonalRewardData& rank = data->GetArenaLocalData();
        textRank->SetText(rank.rankSub);
        textRankArena->SetText(data->Index < 0 ? "N/A" : std::to_string(data->Index + 1));
        info->SetActiveBorder(true, rank.GetBorderRank());
        SetIconRank(rank.GetIconRank());
    }

protected:
    void UpdateMe() override { meGo->SetActive(ArenaService::Instance().CheckIsMe(*data)); }
};

static void ShowArenaRewards(MenuManager& menu, SurvivalRewardClaims claims) {
    if (claims.empty()) return;
    SurvivalRewardClaim claim = claims.front();
    claims.erase(claims.begin());
    menu.ShowPanel(PanelType::PopupSeasonalReward, claim, {},
                   {menu, [](MenuManager& self, SurvivalRewardClaims& rest) { ShowArenaRewards(self, rest); }, claims});
}

// Grants the rewards of all seasons in the reply, even if the page has closed.
static constexpr auto GrantArenaRewards = [](ArenaService&, const Showing& page, GameClientCode code,
                                             const SurvivalRewardClaims& claims) {
    if (!IsSuccess(code) || claims.empty()) {
        if (page) MenuManager::Instance()->ShowNotification(GameLocalize::GetText("setting/data_empty"));
        return PostEvent(nullptr, EventID::RefreshSurvival);  // remaining rewards can be claimed again
    }
    for (const SurvivalRewardClaim& claim : claims)
        DataUtility::AddData(BaseData::Instance().ArenalData().GetSeasonalReward(claim.score, claim.index),
                             "arena_reward_ranking", true);
    if (page) ShowArenaRewards(*MenuManager::Instance(), claims);
    PlayerService::Instance().AutoBackupData();
    PostEvent(nullptr, EventID::RefreshBadge);
};

struct COMPONENT(UIArenaSeasonalRanking, UIBaseSeasonalRanking) {
    CHILD(Label, textRank);
    CHILD(Label, textElo);
    CHILD(Label, textBattle);
    CHILD(Label, textWinLose);
    CHILD(Label, textStreak);

protected:
    ArenaUserData& Record() override { return PlayerSave().EventOnlineRoamingData().arenaUserData; }
    void GetSeason(ServerCallback<RankedPlayers> callback) override { ArenaService::Instance().GetSeason(callback, true); }
    void GetData(ServerCallback<RankedPlayer> callback) override { ArenaService::Instance().GetData(callback, true); }
    void RequestProgress() override { ArenaService::Instance().GetConfig({this, &UIArenaSeasonalRanking::HandleConfig}, true); }
    void HandleOnStart() override { MenuManager::Instance()->Enter(PanelType::PopupArenaOptionSelect); }
    void ClaimReward() override {
        ArenaService::Instance().ClaimReward({ArenaService::Instance(), GrantArenaRewards, Showing(*this)}, true);
    }

    void ShowCaptions() override {
        textRank->SetText(GameLocalize::GetText("survival/rank") + ": ..");
        ShowCounts("..", "..", Record().streakBattle);
        SetTextWinLose(0, 0);
    }
    void ShowStatistics(const ServerSurvivalUserData& own) override {
        textRank->SetText(own.GetArenaLocalData().GetRankName());
        imageRank->SetSprite(own.GetArenaLocalData().GetIconRank());
        ShowCounts(std::to_string(own.Score), std::to_string(own.TotalBattle), own.Streak);
        SetTextWinLose(own.WinBattle, own.LoseBattle());
    }

private:
    void HandleConfig(GameClientCode code, const ArenaService::Config& config) {
        if (IsSuccess(code)) ShowProgress(config->SeasonTime);
    }
    void ShowCounts(const std::string& elo, const std::string& battles, int streak) {
        textElo->SetText(GameLocalize::GetText("arena/elo") + ": " + elo);
        textBattle->SetText(GameLocalize::GetText("campaign/battle") + ": " + battles);
        textStreak->SetText(GameLocalize::GetTextFormat("arena/streak", {streak}));
    }
    void SetTextWinLose(int win, int lose) {
        textWinLose->SetText(fmt::format("{} {} - {}", GameLocalize::GetText("arena/win_loser"),
                                         DataUtility::ChangeColor(std::to_string(win), "4FC931"),
                                         DataUtility::ChangeColor(std::to_string(lose), "F53933")));
    }
};
