// The event of the hero Zizovu: pre-orders until it starts, then a pass and bundles.
#include "engine/ui/Bar.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/BattlePassType.hpp"
#include "game/config/shop/FlashSaleData.hpp"
#include "game/config/shop/IShop.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/TimeManager.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/liveops/UIPagedPanel.hpp"
#include "game/liveops/events/UIHero4PathItems.hpp"
#include "game/liveops/pass/RewardChoice.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventHero4UserData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/BattlePassUserData.hpp"
#include "game/records/shop/FlashSaleUserData.hpp"
#include "game/shop/offers/UIFlashSaleItem.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIClaimRemain.hpp"
#include "game/ui/widgets/UIHero.hpp"

namespace {
// Runs the hero's event on pages that fill themselves whenever they are enabled, while the panel
// at the end chooses the page and locks those that open later. The progress lives in the event's
// record, reached through HeroEvent, and the offers and pass steps come from the shop table. An
// action such as a purchase or a claim changes the record first; a refresh then redraws the page
// from it. Time limits are checked again on a tap, because a page can stay open past them.
const ConfigConstants& Constants() { return ConfigConstants::Instance(); }
EventHero4UserData& HeroEvent() { return PlayerSave().EventOnlineRoamingData().eventHero4UserData; }
UnitUserData& EventHeroRecord() { return *PlayerSave().UnitRoamingData().GetUnit(Constants().EventHero4); }
}  // namespace

// The reward of a pre-order is not granted with the purchase, but claimed once the event has started.
struct COMPONENT(UIPreOrderHero4Item, UIFlashSaleItem) {
    CHILD(UIClaimRemain, claimRemain);

    void OnCreate(Hook) override { claimRemain->OnClaim += {this, &UIPreOrderHero4Item::Claim}; }

    // Puts HandleOnBought in front of the page's own callback, so that a purchase first shows its
    // message and then refreshes the page.
    void SetData(std::shared_ptr<FlashSaleData> offer, FlashSaleUserData& state, Action<> onBought) override {
        UIFlashSaleItem::SetData(std::move(offer), state, {this, &UIPreOrderHero4Item::HandleOnBought, onBought});
        Refresh();
    }
    bool CanBuyIAP() const override { return UIFlashSaleItem::CanBuyIAP() && HeroEvent().CanBuyPreOrder(); }
    // The first check asks the whole event rather than this offer, so a tap does nothing once a
    // pre-order is bought. Otherwise the period is checked now, not when the button was drawn.
    void HandleOnClickBuy() override {
        if (HeroEvent().GetPreOrderBougth()) return;
        if (HeroEvent().IsPreOrder()) UIFlashSaleItem::HandleOnClickBuy();
        else NotificationManager::Instance()->SetData(GameLocalize::EventEnded());
    }

private:
    // Bought, but not handed over yet. isBuy belongs to this offer, while claimedPreOrder is one
    // flag for the whole event.
    bool IsOwed() const { return userData->isBuy && !HeroEvent().claimedPreOrder; }
    // Switches between two states. An owed reward shows the claim widget with the time until it
    // can be claimed; otherwise the buy button shows, and the time runs to the end of the
    // pre-orders.
    void Refresh() {
        int64_t seconds = IsOwed() ? HeroEvent().TimeRemainPreOrder() : HeroEvent().TimeRemainEndPreorder();
        claimRemain->SetActive(IsOwed());
        if (IsOwed()) claimRemain->SetData(seconds);
        buttonClick->SetActive(!IsOwed());
        // Schedules the next refresh for the moment the time runs out, so that the item changes
        // while the page stays open: with 90 seconds left, Refresh is due in 90 seconds. When no
        // time is left, Delay gets -1 instead.
        waiting = Delay(seconds > 0 ? double(seconds) : -1, {this, &UIPreOrderHero4Item::Refresh});
        PostEvent(this, EventID::RefreshBadge);
    }
    void HandleOnBought(const Action<>& onBought) {
        std::string time =
            DataUtility::ChangeColorGreen(TimeManager::FormatSecondsToDDHHMMSS(HeroEvent().TimeRemainEndPreorder()));
        MenuManager::Instance()->ShowPopupGetReward(data->itemRewards, {},
                                                    GameLocalize::GetTextFormat("event/pre_order_complete_desc", {time}),
                                                    GameLocalize::GetText("event/pre_order_complete"));
        // Comes last because it refreshes the page, which calls SetData on this item again.
        onBought();
    }
    // IsOwed is asked first, so that a further tap hands over nothing once claimedPreOrder is set.
    void Claim() {
        if (IsOwed() && HeroEvent().HandOverPreOrder()) Refresh();
    }

    Routine waiting;
};

// Shows both pre-orders. Either purchase refreshes the whole page, because the two items depend on
// the same event-wide state: buying one can change what the other offers.
struct COMPONENT(UIEventHero4PreOrder, Component) {
    CHILD(UIPreOrderHero4Item, flashSale1);
    CHILD(UIPreOrderHero4Item, flashSale2);
    CHILD(UITimeRemain, timeRemainPreOrder);
    CHILD(UIHero, hero1);
    CHILD(Label, textProfit1);
    CHILD(Label, textProfit2);

    void OnEnable(Hook) override { Refresh(); }

private:
    void Refresh() {
        // Only fills the two labels. The prices come from the shop's offers, so a change there
        // does not change this number.
        constexpr int discount = 40;
        int64_t remain = HeroEvent().TimeRemainEndPreorder();
        timeRemainPreOrder->SetActive(remain > 0);
        timeRemainPreOrder->SetTimeEndIn(remain);
        // Costume 0 and weapon skin 0 stand for the default look; with true, the set of the worn
        // weapon can still change it.
        hero1->SetData(Constants().EventHero4, UnitUserData::GetCostumeSkin(0), EventHeroRecord().GetWeaponSkin(0, true));
        textProfit1->SetText(GameLocalize::ToUpper(GameLocalize::GetSale(discount)));
        textProfit2->SetText(textProfit1->text);
        const Offers<FlashSaleData>& offers = BaseData::Instance().ShopData().preOrderHero4;
        // An offer's position in the table is also the id of its record, so reordering the table
        // would attach purchases to the wrong offer.
        flashSale1->SetData(offers.at(0), HeroEvent().GetPreOrder(0), {this, &UIEventHero4PreOrder::Refresh});
        flashSale2->SetData(offers.at(1), HeroEvent().GetPreOrder(1), {this, &UIEventHero4PreOrder::Refresh});
    }
};

// Shows the pass as a list of steps, with the last one pinned so that the goal stays in view. The
// steps come from the shop table, the points and claims from the event's record. Refresh redraws
// both after a purchase or a claim.
struct COMPONENT(UIEventHero4Path, Component, ICellSource) {
    CHILD(RecyclingList, scrollRect);
    CHILD(UIHero4PathItems, itemLast);  // the last step, pinned beside the list
    CHILD(Button, buttonIAP);
    CHILD(UIBaseItem, rewardNow);  // reward that is granted at once with the paid track
    CHILD(Label, textNote);
    CHILD(Label, textProgression);
    CHILD(ProgressBar, progression);
    CHILD(Button, buttonClaim);
    CHILD(UIHero, heroPath);
    CHILD(Label, textLimit);
    FIELD(Ref<const UIHero4PathItems>, row);
    FIELD(float, rowSize, 196);

    void OnCreate(Hook) override {
        buttonIAP->OnClick += {this, &UIEventHero4Path::Buy};
        buttonClaim->OnClick += {this, &UIEventHero4Path::ClaimAll};
    }
    void OnEnable(Hook) override { Refresh(); }

    // Leaves out the last step, which itemLast shows: of ten steps, the list has 0 to 8 and the
    // pinned view has 9.
    int GetNumberOfCells(RecyclingList&) override { return int(Pass().items.size()) - 1; }
    float GetCellViewSize(RecyclingList&, int) override { return rowSize; }
    CellView& GetCellView(RecyclingList& list, int index, int) override {
        UIHero4PathItems& view = list.Take(*row);
        Fill(view, index);
        return view;
    }

private:
    static BattlePassLevelData& Pass() {
        return BaseData::Instance().ShopData().GetBattlePassData(BattlePassType::Hero4).GetOrCreateLevel(0);
    }

    // Serves the rows and the pinned step alike, so a claim on either one refreshes the whole
    // page, including the claim button and the scroll position.
    void Fill(UIHero4PathItems& view, int index) {
        view.SetData(index, HeroEvent().PassProgress(), *Pass().items.at(size_t(index)), {this, &UIEventHero4Path::Refresh});
    }
    void Refresh() {
        BattlePassLevelUserData& progress = HeroEvent().PassProgress();
        int last = int(Pass().items.size()) - 1;
        // The points of the last step are the goal of the whole pass, so the steps must be sorted
        // by rising points and the last must need more than 0, as the bar divides by it.
        int goal = Pass().items.at(size_t(last))->Point;
        heroPath->SetData(Constants().EventHero4, UnitUserData::GetCostumeSkin(Constants().EventHero4Costume), "");
        textProgression->SetText(fmt::format("{}/{}", progress.point, goal));
        textNote->SetActive(progress.point < goal);  // the note asks for more points
        // Converts before dividing, since whole numbers would give 0 until the goal is reached:
        // 150 of 200 points fill 0.75 of the bar.
        progression->SetValue(float(progress.point) / float(goal), false);
        buttonIAP->SetActive(!progress.isBuy);
        buttonIAP->SetText(Pass().GetTextIAP());
        rewardNow->SetActive(!progress.isBuy);
        rewardNow->SetData(Pass().itemRewards.at(0));
        buttonClaim->SetInteractable(progress.CanClaimAll());
        scrollRect->SetSource(*this);
        // The next step can be the pinned one, which has no cell in the list. With ten steps, the
        // index is therefore limited to 8.
        scrollRect->ShowCell(std::min(progress.NextStep(), last - 1));
        Fill(*itemLast, last);
        // Shows how many purchases are left: 1 of 1 before the paid track is bought, 0 of 1
        // afterwards.
        textLimit->SetText(GameLocalize::Limit(progress.isBuy ? "0/1" : "1/1"));
    }
    void HandleOnChange() {
        Refresh();
        PostEvent(this, EventID::RefreshBadge);
    }
    void Buy() {  // checks again whether the event is running: it may have ended meanwhile
        if (HeroEvent().IsPath()) GameIAP::Instance().Purchase(Pass(), {this, &UIEventHero4Path::HandleOnChange});
        else NotificationManager::Instance()->SetData(GameLocalize::EventEnded());
    }
    void ClaimAll() {
        // Refreshes the page and the badge only if ClaimPass reports success; otherwise the page
        // stays as it is.
        if (RewardChoice::ClaimPass(HeroEvent().PassProgress())) HandleOnChange();
    }
};

struct COMPONENT(UIEventHero4Bundle, Component) {
    CHILD(UIFlashSaleItem, flashSale1);
    CHILD(UIFlashSaleItem, flashSale2);

    void OnEnable(Hook) override { Refresh(); }

private:
    void Refresh() {
        // A pre-order counts as owning the hero even before it is handed over. Such players see
        // bundles 2 and 1, the others 0 and 1.
        bool hasHero = HeroEvent().GetPreOrderBougth() || PlayerSave().UnitRoamingData().IsUnlockHero(Constants().EventHero4);
        Fill(*flashSale1, hasHero ? 2 : 0);
        Fill(*flashSale2, 1);
    }
    // The id picks both the offer in the table and its purchase record, so the two must keep the
    // same numbering.
    void Fill(UIFlashSaleItem& slot, int id) {
        slot.SetData(BaseData::Instance().ShopData().hero4Bunder.at(size_t(id)), HeroEvent().GetBundle(id),
                     {this, &UIEventHero4Bundle::Refresh});
    }
};

SCREEN_ENTRY(PanelEventHero4, .isOver = [] { return HeroEvent().IsOver(); });

// Chooses among the pages but does not fill them: they do that in OnEnable. A page must therefore
// be hidden and shown again to pick up changes made while the panel was closed.
struct COMPONENT(PanelEventHero4, UIPagedPanel) {
    CHILD(UITimeRemain, timeRemain);
    CHILD(UIHero, hero);
    CHILD(SceneObject, goLockHeroPath);
    CHILD(SceneObject, goLockBundle);
    CHILD(Button, buttonTryHero);

    void OnCreate(Hook) override {
        buttonTryHero->OnClick += [] { DataUtility::TryHero(Constants().EventHero4); };
    }
    void OnEnable(Hook) override { timeRemain->SetTimeEndIn(HeroEvent().TimeRemain()); }
    void OnSetData(Hook) override {
        AnalyticsRoamingData& statistics = PlayerSave().AnalyticsRoamingData();
        if (statistics.CanShowPopup("paneleventhero4")) statistics.AddNumberShowPopup("paneleventhero4", true);
        hero->SetData(Constants().EventHero4, UnitUserData::GetCostumeSkin(Constants().EventHero4Costume),
                      EventHeroRecord().GetWeaponSkin(Constants().EventHero4Weapon, false));
        HeroEvent().CountVisit();
        // The pre-order tab stays as long as the event has something to notify about or the player
        // lacks the hero.
        bool hasOrders = HeroEvent().CanShowNoti() || !HeroEvent().HasHero();
        Tab(preOrderTab).SetActive(hasOrders);
        // The page can come from a payload or from the last visit, so it may point to the tab that
        // was just hidden. The first tab after it is opened instead.
        if (indexSelect == preOrderTab && !hasOrders) indexSelect = firstLockedTab;
        pages->Child(indexSelect)->SetActive(false);  // hides the page, so that it updates when Refresh shows it again
        Refresh();
        PostEvent(this, EventID::RefreshBadge);
    }

protected:
    // During the pre-orders, tabs from index 2 on are refused: a notice gives the time left,
    // indexSelect keeps its value, and Refresh selects the previous tab again. Tabs 0 and 1 can be
    // opened at any time.
    void HandleOnClickTab(int index) override {
        if (index >= firstLockedTab && HeroEvent().IsPreOrder())
            NotificationManager::Instance()->OpenIn(HeroEvent().TimeRemainEndPreorder());
        else indexSelect = index;
        Refresh();
    }

private:
    // Positions in the row of tabs. A new tab that must wait for the event's start belongs at
    // firstLockedTab or later, one that is open from the beginning before it.
    static constexpr int preOrderTab = 1, firstLockedTab = 2;

    void Refresh() {
        ShowPage();
        // Uses the same condition as HandleOnClickTab, so that the locks match the tabs it
        // refuses. They are updated when the panel opens and at each tap on a tab.
        goLockHeroPath->SetActive(HeroEvent().IsPreOrder());
        goLockBundle->SetActive(HeroEvent().IsPreOrder());
    }
};
