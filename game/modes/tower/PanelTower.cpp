// The tower's main screen: all floors, details of the selected one, and purification, which exchanges tower keys for rewards.
#include "game/config/BaseData.hpp"
#include "game/config/modes/TowerTable.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/modes/tower/TowerRules.hpp"
#include "game/modes/tower/UIFloor.hpp"
#include "game/modes/tower/UIFloorPower.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/popups/PopupWatchAdsData.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

// Shows two scrolling lists of the same floors, kept in step, and the details of one selected
// floor. Opening the panel selects the next floor to clear; after that, a tap on a row or on the
// "go to available" button goes through Select, which stores indexFloor and calls Refresh. Refresh
// derives the details from indexFloor and the saved progress, so code that changes either has to
// call it. Purification runs through TowerRules, and its callbacks lead back to Refresh.
SCREEN_ENTRY(PanelTower, .feature = UnlockFeatureType::Tower_Mode, .needsClock = true);

struct COMPONENT(PanelTower, IBasePanel, ICellSource) {
    CHILD(RecyclingList, floorList);
    CHILD(RecyclingList, background);  // a picture of the tower, with one storey for each floor
    FIELD(Ref<const UIFloor>, floorTemplate);
    FIELD(Ref<const UIFloorBackground>, storeyTemplate);
    CHILD(Label, textTitle);
    CHILD(UIFloorPower, power);
    CHILD(UIBaseItems, itemRewards);
    CHILD(Label, textTenFloors);
    CHILD(UIBaseItems, itemTenFloors);
    CHILD(SceneObject, goLowerFloor);
    CHILD(Button, buttonSelectTeam);
    CHILD(Button, buttonGoToAvailable);
    CHILD(Button, buttonShop);
    CHILD(Label, textPurify);
    CHILD(UIBaseItems, itemPurifys);
    CHILD(Button, buttonPurify);
    CHILD(Button, buttonPurifyAds);

    void OnCreate(Hook) override {
        buttonSelectTeam->OnClick += {this, &PanelTower::HandleOnSelectTeam};
        buttonGoToAvailable->OnClick += {this, &PanelTower::HandleOnGoToAvailable};
        buttonShop->OnClick += [] { MenuManager::Instance()->ShowPanel(PanelType::PanelShopTower); };
        buttonPurify->OnClick += {this, &PanelTower::HandleOnPurify};
        buttonPurifyAds->OnClick += {this, &PanelTower::HandleOnPurifyAds};
        floorList->OnScroll += {this, [](PanelTower& self, float position) { self.Follow(*self.background, position); }};
        background->OnScroll += {this, [](PanelTower& self, float position) { self.Follow(*self.floorList, position); }};
    }

    void OnEnable(Hook) override {
        // Must come before SetSource and Refresh: GetCellView compares rows with indexFloor, and a
        // value from an earlier opening would mark the wrong row.
        indexFloor = NextFloor();
        floorList->SetSource(*this);
        background->SetSource(*this);
        Refresh();
        scrolling = ScrollToSelected();
        ModeUtility::CountFirstShow("first_show_tower_feature");
    }

    int GetNumberOfCells(RecyclingList&) override { return TowerRules::FloorCount(); }
    // Cells of the two lists differ in height, so the lists can share a relative position but not
    // a distance in pixels.
    float GetCellViewSize(RecyclingList& list, int) override { return floorList == &list ? 110 : 220; }
    CellView& GetCellView(RecyclingList& list, int dataIndex, int) override {
        if (background == &list) {
            UIFloorBackground& storey = list.Take(*storeyTemplate);
            storey.SetData(dataIndex, TowerRules::FloorAvailable());
            return storey;
        }
        UIFloor& row = list.Take(*floorTemplate);
        row.SetData(dataIndex, TowerRules::FloorAvailable(), UIFloor::FloorAt(dataIndex) == indexFloor,
                    {this, &PanelTower::Select});
        return row;
    }

private:
    static const TowerTable& Table() { return BaseData::Instance().TowerData(); }
    // Once the whole tower is cleared, FloorAvailable equals FloorCount, one past the last index,
    // so the last floor is taken instead. An empty table would give -1, which the outer max raises
    // to 0.
    static int NextFloor() { return std::max(0, std::min(TowerRules::FloorAvailable(), TowerRules::FloorCount() - 1)); }

    // ---- scrolling

    float PositionOfSelected() const { return float(indexFloor) / float(std::max(1, TowerRules::FloorCount() - 1)); }

    void Follow(RecyclingList& other, float position) {
        // Setting the other list's position can raise its own OnScroll, which calls Follow for the
        // first list again. The flag ends that loop after one step.
        if (std::exchange(isFollowing, true)) return;
        other.SetPosition(position);
        isFollowing = false;
    }

    // Scrolls from the top of the tower to the selected floor, so that the player sees how high the tower is.
    Routine ScrollToSelected() {
        constexpr double delay = 0.1, duration = 0.2;
        co_await RealSeconds(delay);
        float target = PositionOfSelected();
        double end = Clock::real + duration;
        // Whether there is any way to go is checked once, before the first step. If the list
        // already stands at the target, the loop is skipped and the player sees no jump to the
        // top.
        for (bool moves = floorList->Position() != target; moves && Clock::real < end;) {
            // The fraction of time left runs from 1 to 0, so the position runs from the top to the
            // target. With a target of 0.25, it is 0.625 at half time.
            floorList->SetPosition(std::lerp(target, 1.f, float((end - Clock::real) / duration)));
            co_await NextFrame();
        }
        // The last frame of the loop rarely falls exactly on the end, so the target is set once
        // more.
        floorList->SetPosition(target);
    }

    // ---- the selected floor

    void Select(int floor) {
        indexFloor = floor;
        Refresh();
    }

    void Refresh() {
        // Without floors there is nothing to index below, so the rest of the screen is left as it
        // is.
        if (Table().floors.empty()) return buttonSelectTeam->SetActive(false);
        const FloorTowerData& floor = Table().floors[size_t(indexFloor)];
        int available = TowerRules::FloorAvailable();
        textTitle->SetText(UIFloor::Title(indexFloor));
        ShowTenFloors();
        power->SetData(indexFloor);
        ShowRewards(*itemRewards, floor, indexFloor < available);
        // Only the next floor to clear can be fought. Cleared and locked floors hide the button,
        // and so does a finished tower, where no index equals available.
        buttonSelectTeam->SetActive(indexFloor == available);
        buttonGoToAvailable->SetActive(indexFloor != NextFloor());
        goLowerFloor->SetActive(indexFloor < available);
        // Updates the rows that exist at the moment. Rows taken later while scrolling get the same
        // mark in GetCellView.
        for (UIFloor& row : floorList->Object().GetAllInChildren<UIFloor>()) row.SetSelect(row.floor == indexFloor);
        ShowPurify();
    }

    static void ShowRewards(UIBaseItems& views, const FloorTowerData& floor, bool isClaimed) {
        views.SetData(floor.itemRewards);
        for (UIBaseItem& view : views.items) view.SetActiveClaimAndBlack(isClaimed);
    }

    void ShowTenFloors() {
        // Rounds down to the start of the current ten and goes to its last index: with 23 floors
        // cleared, 23 / 10 * 10 + 9 is 29, which is displayed as floor 30.
        int tenth = TowerRules::FloorAvailable() / 10 * 10 + 9;
        // The last ten may reach beyond the table, so the index is capped to the last floor.
        int shown = std::min(tenth, TowerRules::FloorCount() - 1);
        textTenFloors->SetText(GameLocalize::GetTextFormat("tower/tower_10", {shown + 1}));
        ShowRewards(*itemTenFloors, Table().floors[size_t(shown)], shown < tenth);
    }

    void HandleOnSelectTeam() { MenuManager::Instance()->ShowPanel(PanelType::PanelFloorTower, indexFloor); }
    void HandleOnGoToAvailable() {
        Select(NextFloor());
        // Reads indexFloor, so it has to follow Select. The picture moves along through Follow.
        floorList->SetPosition(PositionOfSelected());
    }

    // ---- purification

    void ShowPurify() {
        // One condition drives both buttons, so exactly one of them is active.
        bool isForVideo = TowerRules::CanPurifyForVideo();
        buttonPurifyAds->SetActive(isForVideo);
        buttonPurify->SetActive(!isForVideo);
        buttonPurifyAds->SetText(GameLocalize::WatchAds("\n(1/1)"));
        textPurify->SetText(GameLocalize::GetTextFormat("tower/purfication_rewards", {TowerRules::FloorAvailable()}));
        BaseItems preview = Table().GetPurifyReward(isForVideo);
        itemPurifys->SetData(preview.empty() ? Table().GetPurifyReward(-1) : preview);
    }

    void HandleOnPurify() {
        Ref<MenuManager> menu = MenuManager::Instance();
        // A missing key is reported before missing rewards, so a player without keys learns what
        // to collect.
        if (!DataUtility::CanSpentData(TowerRules::OneKey())) return menu->ShowNotEnough(ItemType::TowerKey);
        if (!Table().CanClaimPurifyReward()) return menu->ShowNotification(GameLocalize::GetText("tower/noti_purify_none"));
        // Nothing is spent here; the popup does that after confirmation. It receives Refresh as a
        // callback for bringing this screen up to date.
        menu->ShowPanel(PanelType::PopupClaimPurify, {}, {}, {this, &PanelTower::Refresh});
    }

    void HandleOnPurifyAds() {
        PopupWatchAdsData offer{TriggerAdsType::TowerPurify,
                                GameLocalize::GetTextFormat("common/not_enough", {GameLocalize::GetCurrency(ItemType::TowerKey)}),
                                GameLocalize::GetText("tower/popup_tower_ads_des"),
                                {this, &PanelTower::HandleOnAdsComplete}};
        MenuManager::Instance()->ShowPanel(PanelType::PopupWatchAds, offer);
    }
    void HandleOnAdsComplete() {
        // PurifyForVideo has already granted the rewards when it returns them, so they must not be
        // added again here. Refresh follows because keys and the video offer may have changed.
        MenuManager::Instance()->ShowPopupGetReward(TowerRules::PurifyForVideo());
        Refresh();
    }

    int indexFloor = 0;  // index of the selected floor
    bool isFollowing = false;
    Routine scrolling;
};
