/*
 * Runs what the season hubs share: paging, sign-in, the check of the player's record and closing
 * with a notice. ReadOwnRecord asks the ranking page for the record; HandleData then closes the
 * hub or lets Refresh show the chosen page. If the stored profile is outdated, it is uploaded and
 * read a second time, and the list and the derived hub receive the new version. The pages stay
 * hidden until a first answer has been accepted.
 */
#include "game/modes/seasons/SeasonHub.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/ui/MenuManager.hpp"

void SeasonHub::OnCreate(Hook) {
    buttons->OnChange += {this, &SeasonHub::Refresh};
    buttonRanking->OnClick += {&*buttons, &Tabs::Choose, 0};
    Hear(EventID::RefreshPopupStage, {this, &SeasonHub::ReadOwnRecord});  // a hero has been changed
}

// Reloads the open page, since quests and offers are daily. The ranking page is skipped: it shows nothing daily.
void SeasonHub::NewDay() {
    for (SceneObject* page : goUIs->Children()) {
        if (!page->IsActiveSelf() || page == &seasonalRanking->Object()) continue;
        // Switching the page off and on makes its OnEnable run again, which is where the shop and
        // achievement pages load their content.
        page->SetActive(false);
        page->SetActive(true);
    }
}

void SeasonHub::OnDisable(Hook) {
    // Hides everything, so that the next opening does not show old pages before the server has
    // answered.
    ShowPage(-1);
    // Reset after ShowPage, which still reads the chosen tab. The next opening then starts on the
    // first ranking tab.
    buttons->chosen = 0;
}

// The ranking header follows the chosen tab, not the page number: tabs 0 to 2 mark it as chosen,
// tab 3 does not. With page -1 the tabs are hidden as well.
void SeasonHub::ShowPage(int page) {
    constexpr int rankingTabs = 3;
    tabsGo->SetActive(page >= 0);
    buttonRanking->SetChosen(buttons->chosen < rankingTabs);
    goUIs->ShowOnly(page);
}

void SeasonHub::CloseAllWith(const std::string& term) {
    Ref<MenuManager> menu = MenuManager::Instance();
    menu->ShowPopupForceComfirm("", GameLocalize::GetText(term), {*menu, &MenuManager::CloseAllMenu});
}

void SeasonHub::SignIn(Action<> enter) {
    if (!GameSetup::Instance()->CheckCanPlayFeature()) return;
    // Captures nothing; the action to run travels inside the callback. A failed sign-in simply
    // does not run it.
    auto answer = [](GameSetup&, Action<>& enter, bool isSignedIn) {
        if (isSignedIn) enter();
    };
    GamePlayUtility::Login({*GameSetup::Instance(), answer, std::move(enter)}, true);
}

// Returns its argument, so that a caller can test, tell the player and leave in one line.
bool SeasonHub::Accept(bool isAnswered) {
    if (!isAnswered)
        MenuManager::Instance()->ShowPopupForceComfirm("", GameLocalize::GetText(maintenanceTerm),
                                                       {this, [](SeasonHub& self) { self.Close(); }});
    return isAnswered;
}

// ---- the player's record

void SeasonHub::ReadOwnRecord() { seasonalRanking->GetData({this, &SeasonHub::HandleData}); }

void SeasonHub::HandleData(GameClientCode code, const RankedPlayer& own) {
    // A successful answer without a record counts as no answer. The null test must come first, as
    // the lines below dereference the record.
    if (!Accept(IsSuccess(code) && own)) return;
    if (own->isLocked) return CloseAllWith("survival/account_locked");
    HandleOwnRecord(*own);
    // The upload runs in the background: Refresh shows the page with the record at hand, and the
    // list is corrected once the upload has been read back.
    if (own->IsOutdated(PlayerSave().GetServerUserData())) PlayerService::Instance().UpdateInfo({this, &SeasonHub::HandleUpload});
    Refresh();
}

void SeasonHub::HandleUpload(GameClientCode code, bool) {
    // A failed upload is passed over without a notice, and the hub goes on with the record it
    // already shows.
    if (IsSuccess(code)) seasonalRanking->GetData({this, &SeasonHub::HandleUploadedData});
}

void SeasonHub::HandleUploadedData(GameClientCode code, const RankedPlayer& own) {
    if (!IsSuccess(code) || !own) return;
    seasonalRanking->UpdateYourDataInRank(own);
    // The second call for the same opening, so an override of HandleOwnRecord has to cope with
    // being run twice.
    HandleOwnRecord(*own);
}

// ---- the season's end

void SeasonHub::HandleOnSeasonEnd() { CloseAllWith(maintenanceTerm); }
