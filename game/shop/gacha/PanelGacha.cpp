// The gacha: choose a banner, draw once or eleven times, turn the cards. A draw is paid and granted before the chest opens.
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/ui/Aim.hpp"
#include "engine/ui/Focus.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/banners/UIAchivementNoti.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/server/services/EventService.hpp"
#include "game/shop/gacha/GachaBanner.hpp"
#include "game/shop/gacha/UIEventGacha.hpp"
#include "game/shop/gacha/UIGachaItem.hpp"
#include "game/shop/gacha/UIGachaPrizes.hpp"
#include "game/shop/gacha/UIGachaProgression.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UICurrencyItem.hpp"

// Selects a banner. A skull event has a tab of its own, and below it one tab for weapons and one for other equipment.
struct COMPONENT(UIGachaTab, Component) {
    PART(Button, button);
    FIELD(TicketType, ticketType, TicketType::Skull);
    FIELD(EventGachaType, eventGachaType);
    FIELD(GachaType, gachaType);
    FIELD(bool, isPool);        // whether this is one of the tabs below a skull event's tab
    FIELD(std::string, click);  // the tab's name in analytics
};

static bool IsGachaEventOpen(EventGachaType event) {
    return EventService::Instance().CheckOpenEvent(DataUtility::GetEventOnlineType(event), false);
}

static std::vector<EventGachaType> OpenGachaEvents() {
    std::vector<EventGachaType> events = ValuesOf<EventGachaType>();
    std::erase_if(events, std::not_fn(IsGachaEventOpen));
    return events;
}

SCREEN_ENTRY(PanelGacha, .feature = UnlockFeatureType::Gacha);

struct COMPONENT(PanelGacha, IBasePanel) {  // optional payload: the ticket whose banner to show
    CHILD(Backdrop, Shade);
    FIELD(std::vector<Tint>, colorsBg);  // one for each ticket type
    CHILD(UICurrencyItem, tickets);
    CHILD(SkeletonAnimation, model);
    CHILD(SceneObject, fxOpen);
    CHILD(SceneObject, side);
    CHILD(SceneObject, tabs);
    CHILD(SceneObject, goRuneLock);
    CHILD(UIGachaPrizes, prizes);
    CHILD(SceneObject, info);
    CHILD(Label, textInfoTitle);
    CHILD(Label, textInfoDecription);
    CHILD(Button, buttonInfo);
    PART(UIGachaProgression, progression);
    PART(UIGachaProgressionEvent, progressionEvent);
    PART(UIEventGacha, eventGacha);
    CHILD(SceneObject, results);
    CHILD(Widget, dim);
    CHILD(UIGachaItem, itemX1);
    CHILD(SceneObject, itemsX10);
    CHILD(SceneObject, bottomButtons);
    CHILD(Button, buttonX1);
    CHILD(Button, buttonX10);
    CHILD(Button, buttonOpenAll);
    CHILD(Button, buttonOK);
    FIELD(std::vector<Ref<Image>>, ticketIcons);
    FIELD(float, timeBetweenFlights, 0.06f);  // seconds between cards that fly out of the chest
    FIELD(float, timeBetweenCards, 0.12f);    // seconds between cards turned by "open all"

    void OnCreate(Hook) override {
        Hear(EventID::ChangeCurrency, {this, &PanelGacha::MarkMain});
        for (UIGachaTab& tab : tabs->GetAllInChildren<UIGachaTab>()) tab.button->OnClick += {this, &PanelGacha::Select, Ref(tab)};
        buttonInfo->OnClick +=
            {this, [](PanelGacha& self) { MenuManager::Instance()->ShowPanel(PanelType::PopupChanceInfo, self.banner); }};
        buttonX1->OnClick += {this, &PanelGacha::Draw, 1};
        buttonX10->OnClick += {this, &PanelGacha::Draw, GachaBanner::multiDraw};
        buttonOpenAll->OnClick += {this, &PanelGacha::HandleOnOpenAll};
        buttonOK->OnClick += {this, &PanelGacha::HandleOnOK};
        buttonClose->OnClick += {this, &PanelGacha::HandleOnBack};
    }

    void OnDisable(Hook) override { SetShowingCards(false); }
    void OnEnable(Hook) override {
        if (!cards.IsEmpty()) return (void)(summon = Summon(false));
        Init();
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopupNotSave("gacha_reward");
    }
    void HandleOnClose() override { cards.Clear(); }

protected:
    // Called when the screen opens and when a day begins. A visit to the shop does not call it, so the banner stays chosen.
    void TakeData(const std::any& ticketType) override {
        if (cards.IsEmpty()) {
            auto* ticket = std::any_cast<TicketType>(&ticketType);
            if (!ticket) SelectFirstBanner();
            else if (*ticket != banner.ticketType) banner = {*ticket};
            Refresh();
        }
        IBasePanel::TakeData(ticketType);
    }

private:
    // ---- the banner

    void Init() {
        model->SetAnimation(0, "idle", true);
        side->SetActive(true);
        prizes->SetActive(true);
        results->SetActive(false);
        fxOpen->SetActive(false);
        ShowButtons({buttonX1, buttonX10});
        Refresh();
    }

    // Prefers a running event to the other banners.
    void SelectFirstBanner() {
        if (!shownEvent || !IsGachaEventOpen(*shownEvent)) {
            std::vector<EventGachaType> open = OpenGachaEvents();
            if (open.empty()) {
                banner = {TicketType::Normal};
                return;
            }
            banner.eventGachaType = open.back();
        }
        if (banner.ticketType != TicketType::Skull) banner = {TicketType::Skull, GachaType::Weapon, banner.eventGachaType};
    }

    void Refresh() {
        // Replaces the banner of a closed event by that of the last open event, or else by the normal banner.
        std::vector<EventGachaType> open = OpenGachaEvents();
        if (open.empty() && banner.ticketType == TicketType::Skull) banner = {TicketType::Normal};
        if (!open.empty() && !IsGachaEventOpen(banner.eventGachaType)) banner.eventGachaType = open.back();
        shownEvent = open.empty() ? std::nullopt : std::optional(banner.eventGachaType);
        bool isEventOpen = shownEvent && PlayerSave().EventOnlineRoamingData().GetEventData(*shownEvent)->IsOpen();
        bool isSkull = banner.ticketType == TicketType::Skull;
        if (!isSkull) banner.eventGachaType = EventGachaType::Darirav;

        ShowTicket();
        ShowTabs(isEventOpen);
        prizes->SetData(banner);
        bool showsEvent = isEventOpen && isSkull;
        eventGacha->SetActive(showsEvent);
        progressionEvent->SetActive(showsEvent);
        progression->SetActive(!showsEvent);
        info->SetActive(!showsEvent);
        if (showsEvent) {
            eventGacha->SetData(DataUtility::GetSetId(banner.eventGachaType), banner.gachaType);
            progressionEvent->SetData(banner);
        } else {
            progression->SetData(banner);
        }
    }

    void ShowTicket() {
        TicketType ticket = banner.ticketType;
        const std::string& name = LowerNameOf(ticket);
        tickets->ShowTicket(ticket);
        model->SetSkins({name});
        Shade->color = colorsBg.at(size_t(ticket));
        for (const Ref<Image>& icon : ticketIcons)
            icon->SetSprite(BaseData::Instance().GetIcon(BaseItem(int(ticket), 1, ItemType::Ticket)));
        auto times = [](const std::string& cards) {
            return Phrases::NameTimes(GameLocalize::GetText("gacha/open"), Phrases::Times(cards));
        };
        buttonX1->SetText(times("1"));
        buttonX10->SetText(times(fmt::format("{} + 1", GachaBanner::multiCost)));
        MarkMain();
        if (ticket == TicketType::Skull) return;
        textInfoTitle->SetText(GameLocalize::GetTextTab("info_title_" + name, "gacha"));
        textInfoDecription->SetText(GameLocalize::GetTextTab("info_title_decription_" + name, "gacha"));
    }

    // Highlights the largest draw for which the player has enough tickets, or else the button OK.
    void MarkMain() {
        int owned = PlayerSave().CurrencyRoammingData().GetQuantityCurrency(ItemType::Ticket, int(banner.ticketType));
        SetMain(*buttonX10, owned >= GachaBanner::multiCost);
        SetMain(*buttonX1, owned > 0 && owned < GachaBanner::multiCost);
        SetMain(*buttonOK, !ButtonAgain()->IsMain());  // after a draw, highlights either OK or "again"
    }
    static void SetMain(Button& button, bool isMain) {
        button.SetStyle(StyleRef<ButtonStyle>::Find(isMain ? "primary" : "secondary"));
    }

    void ShowTabs(bool isEventOpen) {
        for (UIGachaTab& tab : tabs->GetAllInChildren<UIGachaTab>()) {
            bool isSelected = tab.ticketType == banner.ticketType && tab.eventGachaType == banner.eventGachaType;
            if (tab.isPool) tab.SetActive(isSelected && isEventOpen);
            else tab.SetActive(tab.ticketType != TicketType::Skull || IsGachaEventOpen(tab.eventGachaType));
            tab.button->SetChosen(tab.isPool ? tab.gachaType == banner.gachaType : isSelected);
            // Keys begin at the open tab, where pressing on costs nothing.
            if (isSelected && tab.IsActive() && tab.button->IsChosen()) Get<Canvas>()->first = &tab.Object();
        }
        goRuneLock->SetActive(!DataUtility::IsUnlockFeature(UnlockFeatureType::Rune, false));
    }

    void Select(Ref<UIGachaTab> tab) {
        GameAnalytics::ButtonClick("gacha", tab->click);
        if (tab->ticketType == TicketType::Rune && !DataUtility::CanGachaRune(true)) return;
        if (tab->ticketType == TicketType::Skull && !MenuManager::CheckConnect(true)) return;
        banner = {tab->ticketType, tab->gachaType, tab->eventGachaType};
        // On a new day, the screen reopens with this banner, or if it is an event's, looks for an open event.
        bool isEvent = banner.ticketType == TicketType::Skull;
        MenuManager::Instance()->SetData(*this, isEvent ? std::any() : std::any(banner.ticketType));
        Refresh();
    }

    void ShowButtons(std::initializer_list<Ref<Button>> shown) {
        bottomButtons->SetActive(true);
        for (const Ref<Button>& button : {buttonX1, buttonX10, buttonOpenAll, buttonOK})
            button->SetActive(std::ranges::count(shown, button) > 0);
    }

    // ---- a summon

    bool IsCheckedSelectItem() {
        if (banner.HasChoice()) return true;
        progressionEvent->AskForChoice();
        return false;
    }

    bool Open(int number) {
        if (!IsCheckedSelectItem()) return false;
        HoldNews(true);
        if (banner.Open(number)) return true;
        HoldNews(false);
        return false;
    }

    void Draw(int number) {
        if (!Open(number)) return;
        BaseItems granted = banner.Draw(number);
        cards = (number > 1 ? *itemsX10 : itemX1->Object()).GetAllInChildren<UIGachaItem>();
        size_t next = 0;
        for (UIGachaItem& card : cards) card.SetData(granted.at(next++), banner.ticketType);
        summon = Summon(true);
    }

    // Shows a draw, from the chest to the last card. A player who returns from the shop while cards are still face down does
    // not see the chest again.
    Routine Summon(bool hasChest) {
        SetShowingCards(true);
        Focus::Wake();  // also after "again", which was paid for beside the last cards
        for (SceneObject* part : {&*side, &prizes->Object(), &*info, &eventGacha->Object(), &progression->Object(),
                                  &progressionEvent->Object(), &*bottomButtons})
            part->SetActive(false);
        fxOpen->SetActive(false);
        itemX1->SetActive(!IsMulti());
        itemsX10->SetActive(IsMulti());
        results->SetActive(!hasChest);
        if (hasChest) {
            GameSound::PlaySound(IsMulti() ? SoundType::Gacha : SoundType::GachaCommon);
            model->SetAnimation(0, IsMulti() ? "X11_Trigger" : "X1_Trigger", false);
            Focus::Begin();  // Confirm now presses the back button, which speeds up the chest, and not the wallet
            double opensAt = Clock::now + (IsMulti() ? 2.5 : 0.8);
            co_await Until([&] { return Clock::now >= opensAt || AreAll(&UIGachaItem::IsTurned); });
            results->SetActive(true);
        }
        if (hasChest && !AreAll(&UIGachaItem::IsTurned)) FlyOut();
        else model->SetAnimation(0, "idle", true);
        buttonOpenAll->SetInteractable(true);
        if (IsMulti()) ShowButtons({buttonOpenAll});
        else Get<Canvas>()->first = &itemX1->Object();  // so that Confirm turns the card even if no focus was visible
        co_await Until([&] { return AreAll(&UIGachaItem::IsSeen); });
        Get<Canvas>()->first = &buttonOK->Object();  // so that pressing Confirm once too often does not pay again
        HoldNews(false);
        Aim::Interrupt(IsMulti());  // presses that were meant to hurry the cards neither put them away nor pay for the next ones
        ShowButtons({buttonOK, ButtonAgain()});
        MarkMain();
        Focus::Begin();
    }

    // The chest bursts open, and darkens as its cards leave it.
    void FlyOut() {
        fxOpen->SetActive(true);
        float delay = 0;
        for (UIGachaItem& card : cards) card.FlyFrom(fxOpen->Position(), std::exchange(delay, delay + timeBetweenFlights));
        dim->opacity = 0;
        Tween::To(*dim, &Widget::opacity, 1, delay + itemX1->timeFlight).Ease(EaseType::InQuad);
    }

    bool IsMulti() const { return cards.Count() > 1; }
    const Ref<Button>& ButtonAgain() const { return IsMulti() ? buttonX10 : buttonX1; }
    bool AreAll(bool (UIGachaItem::*is)() const) const {
        for (const UIGachaItem& card : cards)
            if (!(card.*is)()) return false;
        return true;
    }
    void TurnAll(float timeBetween) {
        float delay = 0;
        for (UIGachaItem& card : cards)
            if (!card.IsTurned()) card.OnClick(std::exchange(delay, delay + timeBetween));
    }

    void HandleOnOpenAll() {
        buttonOpenAll->SetInteractable(false);  // shows that it has worked, and keeps the focus off the cards
        TurnAll(timeBetweenCards);
    }

    // While cards are shown, the back button first turns them, so that the player always sees the drawn items, and then leads
    // back to the banner. While the banner is shown, it leaves the screen.
    void SetShowingCards(bool isShowing) {
        canEscapeKeyClose = !isShowing;
        if (Ref<MenuManager> screens = MenuManager::Instance()) {
            screens->OnEscapeKey.Remove(*this);
            if (isShowing) screens->OnEscapeKey += {this, &PanelGacha::HandleOnEscape};
        }
        HoldNews(isShowing);
    }
    static void HoldNews(bool isHeld) {  // delays notices of achievements, which would reveal a hidden card
        if (Ref<NotificationManager> news = NotificationManager::Instance())
            news->achivementNoti->Get<UIAchivementNoti>()->SetWaiting(isHeld);
    }

    void HandleOnEscape() {
        if (MenuManager::Instance()->GetPanelTop() == Ref<IBasePanel>(*this)) HandleOnBack();
        else MenuManager::Instance()->CloseTopPanel(false, {}, true);
    }
    void HandleOnBack() {
        if (!AreAll(&UIGachaItem::IsTurned)) TurnAll(0);
        else if (buttonOK->IsActive()) HandleOnOK();
    }

    void HandleOnOK() {
        Ref<Button> pressed = ButtonAgain();
        summon = {};
        SetShowingCards(false);
        cards.Clear();
        if (std::vector<EventGachaType> open = OpenGachaEvents(); !open.empty() && shownEvent && !IsGachaEventOpen(*shownEvent))
            banner.eventGachaType = open.front();
        Aim::Interrupt();  // a second press on OK does not pay, either
        Init();
        Focus::Begin(pressed.Get());  // keys go on with the same number of cards
        Focus::LetGo();               // but pressing on does not pay for them, whichever keys were used since the last summon
    }

    GachaBanner banner{TicketType::Normal};
    std::optional<EventGachaType> shownEvent;  // the event that was open at the last refresh
    Refs<UIGachaItem> cards;                   // cards of the current summon; none after OK
    Routine summon;
};

TEXT_CHECK([] {
    for (const char* ticket : {"normal", "premium", "rune"})
        for (std::string key : {"info_title_", "info_title_decription_"}) GameLocalize::GetTextTab(key + ticket, "gacha");
    for (EventGachaType event : ValuesOf<EventGachaType>())
        GameLocalize::GetTextTab(fmt::format("special_{}", DataUtility::GetSetId(event)), "gacha");
});
