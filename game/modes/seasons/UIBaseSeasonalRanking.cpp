/*
 * Loads and keeps up to date the ranking page of a season. Enabling the page requests the list,
 * then the player's own record, and only then shows the rows; Refresh follows and is repeated at
 * each RefreshSurvival event. Two routines run beside this, one for the countdown and one for the
 * progress bar. The buttons start disabled and are released by the server's answers.
 */
#include "game/modes/seasons/UIBaseSeasonalRanking.hpp"

#include "game/modes/seasons/SeasonHub.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"

void UIBaseSeasonalRanking::OnCreate(Hook) {
    buttonStart->OnClick += {this, &UIBaseSeasonalRanking::HandleOnStart};
    buttonClaim->OnClick += {this, &UIBaseSeasonalRanking::HandleOnClaim};
    // Neither button works until the server has answered: HandleFirstData releases the start,
    // HandleData the claim.
    buttonStart->SetInteractable(false);
    buttonClaim->SetInteractable(false);
    Hear(EventID::RefreshSurvival, {this, &UIBaseSeasonalRanking::Refresh});
}

void UIBaseSeasonalRanking::HandleSeason(GameClientCode code, const RankedPlayers& players) {
    // Without the list the chain ends here, so the player's record is not requested and both
    // buttons stay disabled.
    if (!IsSuccess(code)) return;
    rankingData = players;
    GetData({this, &UIBaseSeasonalRanking::HandleFirstData});
}

void UIBaseSeasonalRanking::HandleFirstData(GameClientCode code, const RankedPlayer& own) {
    if (IsSuccess(code) && own) {
        // Filled in before the rows are shown. The record is shared, so other holders of the same
        // entry see the name as well.
        if (own->name.empty()) own->name = PlayerSave().SettingRoammingData().UserName();
        buttonStart->SetInteractable(Record().TimeRemain() > 0);
        ShowList();
    } else {
        SeasonHub::CloseAllWith(failureTerm);
    }
    // Also runs after a failure, so captions, heroes and time are filled in behind the notice.
    Refresh();
}

void UIBaseSeasonalRanking::Refresh() {
    ShowCaptions();
    countDown = ShowCountDown();
    RequestProgress();
    heroPrimary->SetData(true);
    heroSecondary->SetData(false);
    GetData({this, &UIBaseSeasonalRanking::HandleData});
}

// Counts down to the end of play, then to the next season. Uses real time, which also passes while the device sleeps.
Routine UIBaseSeasonalRanking::ShowCountDown() {
    // Shows the time and returns the seconds to wait: with 90 left, the next line waits 91.
    int64_t endOfPlay = Record().SetTimeRemain(*timeRemain);
    co_await RealSeconds(double(endOfPlay + 1));  // one second more, so that the countdown has passed zero
    // Asks the record again instead of relying on the wait, so the button stays enabled if the
    // season still has time.
    if (Record().TimeRemain() <= 0) buttonStart->SetInteractable(false);
    Record().SetTimeRemain(*timeRemain);
}

void UIBaseSeasonalRanking::HandleData(GameClientCode code, const RankedPlayer& own) {
    if (!IsSuccess(code) || !own) return;
    yourRanking->SetData(own);
    // This also restores the button after HandleOnClaim has disabled it, if rewards are still
    // waiting.
    buttonClaim->SetInteractable(own->CanClaimReward());
    ShowStatistics(*own);
}

Routine UIBaseSeasonalRanking::ShowProgress(int64_t seasonTime) {
    for (;; co_await RealSeconds(60)) {
        // A season of 1000 seconds with 250 left has passed 750, which gives 0.75. If more time
        // remains than the season lasts, the result is held at 0.
        int64_t passed = std::max<int64_t>(seasonTime - Record().TimeRemain(), 0);
        // A season time of 0 shows a full bar and avoids dividing by zero. The first value is set
        // at once, later ones each minute.
        progression->SetValue(seasonTime > 0 ? float(passed) / float(seasonTime) : 1, false);
    }
}

void UIBaseSeasonalRanking::HandleOnClaim() {
    // Disabled before the request, so a second click cannot send another claim while the first is
    // under way.
    buttonClaim->SetInteractable(false);
    ClaimReward();
}

// ---- the list

void UIBaseSeasonalRanking::ShowList() { scrollRect->Show(rankingData.size(), {this, &UIBaseSeasonalRanking::Fill}); }

void UIBaseSeasonalRanking::Fill(CellView& row, int index) {
    // An index beyond the current list leaves the row as it is.
    if (size_t(index) < rankingData.size()) static_cast<UIBaseUserRanking&>(row).SetData(rankingData[size_t(index)]);
}

// Shows the profile that was just uploaded. Changes the service's cached ranking, too, since the entries are shared.
void UIBaseSeasonalRanking::UpdateYourDataInRank(const RankedPlayer& record) {
    for (const RankedPlayer& entry : rankingData) {
        if (entry->playerId != record->playerId) continue;
        // The uploaded record takes over the listed position before it is copied over the entry,
        // so the player keeps the same place in the list. If the player is not listed, only the
        // separate own row changes.
        record->Index = entry->Index;
        *entry = *record;
    }
    yourRanking->SetData(record);
    ShowList();
}
