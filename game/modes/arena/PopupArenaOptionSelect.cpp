// Lists the opponents that the server proposes, with buttons that ask for others.
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/arena/ArenaBattle.hpp"
#include "game/modes/seasons/SeasonHub.hpp"
#include "game/modes/seasons/UIBaseUserRankingInfo.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"

// Lets the player pick an arena opponent and leads from there into the battle. Opening the popup,
// a free refresh and a paid one all pass through Refresh, which asks the server for opponents, and
// HandleFind, which charges for the search and fills the rows. A row's fight button first goes
// through ArenaBattle::RequestEntry, then fetches the opponent's battle data and calls
// ArenaBattle::Begin. The counters of used refreshes live in the saved arenaUserData, from which
// the price, the labels and the button states are derived. AwaitArenaSeason guards the entry to
// the screen.
struct COMPONENT(UIArenaOptionSelectItem, Component) {
    PART(UIBaseUserRankingInfo, userRankingInfo);
    CHILD(Label, textRank);
    CHILD(Label, textElo);
    CHILD(Label, textEloOffset);
    CHILD(Button, buttonFight);

    void SetData(const RankedPlayer& record) {
        // Stored before GetData is called, because ShowGain reads the opponent's score from it. An
        // answer that arrives after the row was refilled is therefore worked out for the opponent
        // now on show.
        data = record;
        const ArenaSeasonalRewardData& rank = data->GetArenaLocalData();
        userRankingInfo->SetData(data.get());
        userRankingInfo->SetActiveBorder(true, rank.GetBorderRank());
        textRank->SetText(rank.GetRankName());
        textElo->SetText(DataUtility::ChangeColorGreen(std::to_string(data->Score)) + " " + GameLocalize::GetText("arena/elo"));
        ArenaService::Instance().GetData({this, &UIArenaOptionSelectItem::ShowGain}, false);
    }

    void OnCreate(Hook) override {
        buttonFight->OnClick +=
            {this, [](UIArenaOptionSelectItem& self) { ArenaBattle::RequestEntry({self, &UIArenaOptionSelectItem::Fetch}); }};
    }

private:
    void ShowGain(GameClientCode code, const RankedPlayer& own) {
        // Without the player's own record there is no score to compare with, so the gain stays
        // unknown.
        if (!IsSuccess(code) || !own) return textEloOffset->SetText("--");
        int gain = ArenaService::Instance().GetCalculateEloPoint(own->Score, data->Score, true);
        textEloOffset->SetText(DataUtility::ChangeColorGreen(fmt::format("+{}", gain)));
    }
    // Begin needs a record that contains the heroes, so the opponent is requested by id instead of
    // passing on the listed record.
    void Fetch() { ArenaService::Instance().GetDataPlayerBattle(data->playerId, {this, &UIArenaOptionSelectItem::Fight}, true); }
    void Fight(GameClientCode code, const RankedPlayer& opponent) {
        // A failed or empty answer starts no battle and leaves the popup open.
        if (IsSuccess(code) && opponent) ArenaBattle::Begin(opponent);
    }

    RankedPlayer data;
};

// Requests the season's times from the server. Calls `enter` if a season is running, and otherwise closes all screens with a
// notice.
static void AwaitArenaSeason(Action<> enter) {
    // The lambda captures nothing. `enter` is bound to the callback as an extra argument and moved
    // into it, so it still exists when the answer comes after this function has returned.
    auto answer = [](ArenaService&, Action<>& enter, GameClientCode code, const ArenaService::Config&) {
        // A successful answer is not enough: with no time remaining, the season counts as over and
        // the screens are closed as well.
        if (IsSuccess(code) && PlayerSave().EventOnlineRoamingData().arenaUserData.TimeRemain() > 0) enter();
        else SeasonHub::CloseAllWith(SeasonHub::maintenanceTerm);
    };
    ArenaService::Instance().GetConfig({ArenaService::Instance(), answer, std::move(enter)}, true);
}
SCREEN_ENTRY(PopupArenaOptionSelect, .isOpen = MenuManager::CheckConectInternet, .prepare = AwaitArenaSeason);

struct COMPONENT(PopupArenaOptionSelect, IBasePanel) {
    CHILD(SceneObject, items);
    CHILD(SceneObject, goEmpty);  // shown instead of the rows when no opponents have come
    CHILD(Label, textRefresh);
    CHILD(Label, textGem);
    CHILD(Button, buttonRefresh);
    CHILD(Button, buttonGem);
    CHILD(Button, buttonFightMe);
    FIELD(int, gemsPerRefresh, 25);  // added to the price with each paid refresh of the day

    void OnCreate(Hook) override {
        buttonRefresh->OnClick += {this, &PopupArenaOptionSelect::HandleOnFreeRefresh};
        // The press only opens the purchase popup. HandleOnPaidRefresh is the callback given to
        // it, and the search starts there.
        buttonGem->OnClick +=
            {this, [](PopupArenaOptionSelect& self) {
                 MenuManager::Instance()->ShowPopupBuyItem({self, &PopupArenaOptionSelect::HandleOnPaidRefresh});
             }};
        buttonFightMe->OnClick +=
            {this, [](PopupArenaOptionSelect& self) { ArenaBattle::RequestEntry({self, &PopupArenaOptionSelect::FightMe}); }};
    }
    void OnSetData(Hook) override { Refresh(Search::Opening); }

private:
    // Tells HandleFind how to charge for a search. Opening costs nothing and uses up no refresh.
    enum class Search { Opening, Free, Paid };

    static ArenaUserData& Record() { return PlayerSave().EventOnlineRoamingData().arenaUserData; }
    // Price of the next paid refresh. With the default of 25, the first costs 25 * (0 + 1) = 25
    // and the third 25 * (2 + 1) = 75.
    int GetQuantityGem() const { return gemsPerRefresh * (Record().refreshOptionGem + 1); }

    void HandleOnFreeRefresh() {
        if (Record().CanRefreshOptonFree()) Refresh(Search::Free);
    }
    void HandleOnPaidRefresh() {
        // Here the gems are only checked. They are spent in HandleFind, once opponents have been
        // found.
        if (DataUtility::CanSpentDataShowPopup({GetQuantityGem(), ItemType::Gem})) Refresh(Search::Paid);
    }

    void Refresh(Search search) {
        // Set before the connection check, so that the button has the right state even when the
        // search is not started.
        buttonFightMe->SetActive(GameSetup::IsTest());
        if (!MenuManager::CheckConectInternet(true)) return;
        // Must come before the buttons are disabled, because it enables them again. It also hides
        // the old rows while the search runs.
        UpdateUI();
        buttonRefresh->SetInteractable(false);  // a second press would pay twice
        buttonGem->SetInteractable(false);
        // `search` is bound ahead of the answer's own arguments, so HandleFind knows which kind of
        // refresh it has to charge.
        ArenaService::Instance().BattleFind(search != Search::Opening, {this, &PopupArenaOptionSelect::HandleFind, search}, true);
    }

    void UpdateUI() {
        int limit = ConfigConstants::Instance().LimitRefreshFreeOptionSelectArena;
        // Shows the free refreshes left, not those used: with a limit of 5 and 2 used, the label
        // reads 3/5.
        textRefresh->SetText(GameLocalize::Refresh(fmt::format("{}/{}", limit - Record().refreshOptionFree, limit)));
        textGem->SetText(GameLocalize::Refresh(fmt::format(" -{}", GetQuantityGem())));
        buttonRefresh->SetInteractable(Record().CanRefreshOptonFree());
        buttonGem->SetInteractable(true);
        goEmpty->SetActive(false);
        for (SceneObject* row : items->Children()) row->SetActive(false);
    }

    // A refresh that finds no opponents costs nothing.
    void HandleFind(Search search, GameClientCode code, const RankedPlayers& opponents) {
        if (!IsSuccess(code) || opponents.empty()) {
            // Enables the buttons that Refresh has disabled; without this, a failed search would
            // leave the popup stuck.
            UpdateUI();
            goEmpty->SetActive(true);
            return MenuManager::Instance()->ShowNotification(GameLocalize::GetText("common/error"));
        }
        // The gems are spent before the refresh is counted, because GetQuantityGem depends on that
        // counter. The other way round, the first paid refresh would cost 50 instead of 25.
        if (search == Search::Paid) DataUtility::AddSpentData({GetQuantityGem(), ItemType::Gem}, "arena_shop", true);
        if (search == Search::Paid) Record().UseRefreshOptionGem();
        if (search == Search::Free) Record().UseRefreshOptionFree();
        // Runs after the counting, so that the labels show the new price and the free refreshes
        // left. It also hides all rows, and the loop shows only those it fills.
        UpdateUI();
        // The smaller number sets the limit: three opponents for five rows leave two rows hidden,
        // and opponents beyond the last row are dropped.
        for (size_t i = 0; i < std::min(opponents.size(), items->Children().size()); i++) {
            items->Child(int(i))->SetActive(true);
            items->Child(int(i))->Get<UIArenaOptionSelectItem>()->SetData(opponents[i]);
        }
    }

    // ---- test builds: a battle against one's own team

    void FightMe() { ArenaService::Instance().GetData({this, &PopupArenaOptionSelect::HandleOwnData}, true); }
    void HandleOwnData(GameClientCode code, const RankedPlayer& own) {
        if (IsSuccess(code) && own)
            ArenaService::Instance().GetDataPlayerBattle(own->playerId, {this, &PopupArenaOptionSelect::HandleOwnHeroes, own},
                                                         true);
    }
    void HandleOwnHeroes(const RankedPlayer& own, GameClientCode code, const RankedPlayer&) {
        if (IsSuccess(code)) ArenaBattle::Begin(own);
    }
};
