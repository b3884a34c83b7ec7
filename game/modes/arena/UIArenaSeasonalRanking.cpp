// The arena's ranking page and its rows.
#include "game/config/BaseData.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/seasons/UIBaseSeasonalRanking.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/server/services/ArenaService.hpp"

// Fills the arena's ranking page: the rows of ranked players, the player's own statistics and the
// rewards of finished seasons. UIArenaUserRanking extends the common row with points and arena
// rank. UIArenaSeasonalRanking first shows placeholders through ShowCaptions and replaces them in
// ShowStatistics when given the player's record. GrantRewards adds the rewards to the player's
// items and can then start a chain of popups, one for each claim.
struct COMPONENT(UIArenaUserRanking, UIBaseUserRanking) {
    CHILD(Label, textElo);
    CHILD(Label, textRankArena);

    void SetData(RankedPlayer record) override {
        UIBaseUserRanking::SetData(record);
        // A row without a record shows dots for the points, and the rest of the arena's part is
        // left alone.
        textElo->SetText(data ? std::to_string(data->Score) : "...");
        if (!data) return;
        const ArenaSeasonalRewardData& rank = data->GetArenaLocalData();
        textRank->SetText(rank.rankSub);
        // Index counts from zero, so 0 is shown as place 1. A negative index means that the player
        // has no place.
        textRankArena->SetText(data->Index < 0 ? Phrases::NoValue() : std::to_string(data->Index + 1));
        info->SetActiveBorder(true, rank.GetBorderRank());
        SetIconRank(rank.GetIconRank());
    }

protected:
    // Dereferences data, so it may only run while the row holds a record.
    void UpdateMe() override { meGo->SetActive(ArenaService::Instance().CheckIsMe(*data)); }
};

// Shows the claims one after another. The first goes to the popup, and the callback calls this
// function again with the rest: of three claims, the first is shown while two wait. An empty list
// ends the chain.
static void ShowArenaRewards(MenuManager& menu, SurvivalRewardClaims claims) {
    if (claims.empty()) return;
    // Copied, because the next line erases the element from the list.
    SurvivalRewardClaim claim = claims.front();
    claims.erase(claims.begin());
    menu.ShowPanel(PanelType::PopupSeasonalReward, claim, {},
                   {menu, [](MenuManager& self, SurvivalRewardClaims& rest) { ShowArenaRewards(self, rest); }, claims});
}

struct COMPONENT(UIArenaSeasonalRanking, SeasonalRankingOf<UIArenaSeasonalRanking, ArenaService>) {
    CHILD(Label, textRank);
    CHILD(Label, textElo);
    CHILD(Label, textBattle);
    CHILD(Label, textWinLose);
    CHILD(Label, textStreak);

    // Adds the rewards of all claims before the first popup appears, so none of them depends on a
    // popup being closed. With isShown false they are granted silently.
    static void GrantRewards(const SurvivalRewardClaims& claims, bool isShown) {
        for (const SurvivalRewardClaim& claim : claims)
            DataUtility::AddData(BaseData::Instance().ArenalData().GetSeasonalReward(claim.score, claim.index),
                                 "arena_reward_ranking", true);
        if (isShown) ShowArenaRewards(*MenuManager::Instance(), claims);
    }

protected:
    ArenaUserData& Record() override { return PlayerSave().EventOnlineRoamingData().arenaUserData; }
    void HandleOnStart() override { MenuManager::Instance()->Enter(PanelType::PopupArenaOptionSelect); }

    // Fills the labels while the server's record is awaited. The streak comes from the saved data
    // and can be shown at once.
    void ShowCaptions() override {
        textRank->SetText(Phrases::Labelled(GameLocalize::GetText("survival/rank"), ".."));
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
    // Points and battles are passed as text so that ShowCaptions can put dots in their place.
    void ShowCounts(const std::string& elo, const std::string& battles, int streak) {
        textElo->SetText(Phrases::Labelled(GameLocalize::GetText("arena/elo"), elo));
        textBattle->SetText(Phrases::Labelled(GameLocalize::GetText("arena/battles"), battles));
        textStreak->SetText(GameLocalize::GetTextFormat("arena/streak", {streak}));
    }
    void SetTextWinLose(int win, int lose) {
        textWinLose->SetText(fmt::format("{} {} - {}", GameLocalize::GetText("arena/win_loser"),
                                         DataUtility::ChangeColor(std::to_string(win), "4FC931"),
                                         DataUtility::ChangeColor(std::to_string(lose), "F53933")));
    }
};
