// The gacha: choose a banner, draw once or eleven times, turn the cards. All is paid and granted before the chest opens.
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/ui/Focus.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/liveops/banners/UIAchivementNoti.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/server/services/EventService.hpp"
#include "game/shop/gacha/GachaBanner.hpp"
#include "game/shop/gacha/UIEventGacha.hpp"
#include "game/shop/gacha/UIGachaItem.hpp"
#include "game/shop/gacha/UIGachaPrizes.hpp"
#include "game/shop/gacha/UIGachaProgression.hpp"
#include "game/shop/offers/OfferCells.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UICurrencyItem.hpp"

// Selects a banner. A skull event has one tab of its own, and one below it for each pool.
struct COMPONENT(UIGachaTab, Component) {
    PART(Button, button);
    FIELD(TicketType, ticketType, TicketType::Skull);
    FIELD(EventGachaType, eventGachaType);
    FIELD(GachaType, gachaType);
    FIELD(bool, isPool);
    FIELD(std::string, click);  // its name for analytics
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

struct COMPONENT(PanelGacha, IBasePanel) {  // may be given the ticket whose banner it shows
    CHILD(Backdrop, Shade);
    FIELD(std::vector<Tint>, colorsBg);  // by ticket type
    CHILD(UICurrencyItem, tickets);
    CHILD(SkeletonAnimation, model);
    CHILD(SceneObject, fxOpen);
    CHILD(SceneObject, hud);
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
    CHILD(UIGachaItem, itemX1);
    CHILD(SceneObject, itemsX10);
    CHILD(SceneObject, bottomButtons);
    CHILD(Button, buttonX1);
    CHILD(Button, buttonX10);
    CHILD(Button, buttonOpenAll);
    CHILD(Button, buttonOK);
    FIELD(std::vector<Ref<Image>>, ticketIcons);
    FIELD(float, timeBetweenCards, 0.12f);  // of those that open-all turns

    void OnCreate(Hook) override {
        Hear(EventID::ChangeCurrency, {this, &PanelGacha::MarkMain});
        for (UIGachaTab& tab : tabs->GetAllInChildren<UIGachaTab>()) tab.button->OnClick += {this, &PanelGacha::Select, Ref(tab)};
        buttonInfo->OnClick +=
            {this, [](PanelGacha& self) { MenuManager::Instance()->ShowPanel(PanelType::PopupChanceInfo, self.banner); }};
        buttonX1->OnClick += {this, &PanelGacha::DrawOne};
        buttonX10->OnClick += {this, &PanelGacha::DrawEleven};
        buttonOpenAll->OnClick += {this, &PanelGacha::OpenAll};
        buttonOK->OnClick += {this, &PanelGacha::HandleOnOK};
        buttonClose->OnClick += {this, &PanelGacha::HandleOnBack};
    }

    void OnDisable(Hook) override { SetFaceDown(false); }
    void OnEnable(Hook) override {
        if (!hud->IsActive()) {  // a new day has begun over a draw, whose cards stay
            if (!results->IsActive()) isMulti ? HandleSignal11() : HandleSignal1();
            return;
        }
        Init(true);
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopupNotSave("gacha_reward");
    }
    void HandleOnClose() override { hud->SetActive(true); }

protected:
    void TakeData(const std::any& ticketType) override {
        if (auto* ticket = std::any_cast<TicketType>(&ticketType); ticket && *ticket != banner.ticketType) {
            banner = {*ticket};
            Refresh();
        }
        IBasePanel::TakeData(ticketType);
    }

private:
    // ---- the banner

    void Init(bool isForce) {
        if (isForce) SelectFirstBanner();
        model->SetAnimation(0, "idle", true);
        hud->SetActive(true);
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
        // An event that has closed gives way to the last open one.
        std::vector<EventGachaType> open = OpenGachaEvents();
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
        buttonX1->SetText(GameLocalize::GetText("gacha/open") + " x1");
        buttonX10->SetText(fmt::format("{} x{} + 1", GameLocalize::GetText("gacha/open"), GachaBanner::multiCost));
        MarkMain();
        if (ticket == TicketType::Skull) return;
        textInfoTitle->SetText(GameLocalize::GetTextTab("info_title_" + name, "gacha"));
        textInfoDecription->SetText(GameLocalize::GetTextTab("info_title_decription_" + name, "gacha"));
    }

    // The brightest button is one that the player can pay.
    void MarkMain() {
        int owned = PlayerSave().CurrencyRoammingData().GetQuantityCurrency(ItemType::Ticket, int(banner.ticketType));
        SetMain(*buttonX10, owned >= GachaBanner::multiCost);
        SetMain(*buttonX1, owned > 0 && owned < GachaBanner::multiCost);
        SetMain(*buttonOK, !(isMulti ? buttonX10 : buttonX1)->IsMain());  // which is beside it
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
        }
        goRuneLock->SetActive(!DataUtility::IsUnlockFeature(UnlockFeatureType::Rune, false));
    }

    void Select(Ref<UIGachaTab> tab) {
        GameAnalytics::ButtonClick("gacha", tab->click);
        if (tab->ticketType == TicketType::Rune && !DataUtility::CanGachaRune(true)) return;
        if (tab->ticketType == TicketType::Skull && !MenuManager::CheckConnect(true)) return;
        banner = {tab->ticketType, tab->gachaType, tab->eventGachaType};
        // A new day keeps it; events are looked for anew.
        bool isEvent = banner.ticketType == TicketType::Skull;
        MenuManager::Instance()->SetData(*this, isEvent ? std::any() : std::any(banner.ticketType));
        Refresh();
    }

    void ShowButtons(std::initializer_list<Ref<Button>> shown) {
        bottomButtons->SetActive(true);
        for (const Ref<Button>& button : {buttonX1, buttonX10, buttonOpenAll, buttonOK})
            button->SetActive(std::ranges::count(shown, button) > 0);
    }

    // ---- a draw

    bool IsCheckedSelectItem() {
        if (banner.HasChoice()) return true;
        progressionEvent->AskForChoice();
        return false;
    }

    bool Open(int number) {
        if (!IsCheckedSelectItem()) return false;
        SetFaceDown(true);
        if (!banner.Open(number)) {
            SetFaceDown(false);
            return false;
        }
        bottomButtons->SetActive(false);
        return true;
    }

    void DrawOne() {
        if (!Open(1)) return;
        itemX1->SetData(banner.Draw(1).at(0), banner.ticketType, {this, &PanelGacha::HandleClickItemX1});
        PlayChest(SoundType::GachaCommon, "X1_Trigger");
        opening = Delay(0.8, {this, &PanelGacha::HandleSignal1});
    }

    void DrawEleven() {
        if (!Open(GachaBanner::multiDraw)) return;
        BaseItems granted = banner.Draw(GachaBanner::multiDraw);
        FillCells<UIGachaItem>(*itemsX10, granted.size(), [&](UIGachaItem& card, size_t i) {
            card.SetData(granted[i], banner.ticketType, {this, &PanelGacha::HandleClickItemX10});
        });
        PlayChest(SoundType::Gacha, "X11_Trigger");
        opening = Delay(2.5, {this, &PanelGacha::HandleSignal11});
    }

    void PlayChest(SoundType sound, const char* animation) {
        isMulti = sound == SoundType::Gacha;
        GameSound::PlaySound(sound);
        hud->SetActive(false);
        results->SetActive(false);
        fxOpen->SetActive(false);
        model->SetAnimation(0, animation, false);
        Focus::Begin();  // on the way back, which hurries the chest, and not on the wallet beside the gone button
    }

    void ShowCards() {
        untilLastTurn = 0;
        itemX1->SetActive(!isMulti);
        itemsX10->SetActive(isMulti);
        results->SetActive(true);
        fxOpen->SetActive(true);
    }

    void HandleSignal1() { ShowCards(); }
    void HandleClickItemX1() { Finish(buttonX1); }
    void Finish(const Ref<Button>& again) {
        showing = Delay(untilLastTurn + 2 * itemX1->timeTurn, {this, &PanelGacha::SetFaceDown, false});
        ShowButtons({buttonOK, again});
        MarkMain();
        Focus::Begin();  // who has hurried the chest would leave with the next press
    }
    // Going back turns the cards first, and leaves only once they have turned, so that what was drawn is always seen.
    void SetFaceDown(bool isHidden) {
        canEscapeKeyClose = !isHidden;
        if (Ref<MenuManager> screens = MenuManager::Instance()) {
            screens->OnEscapeKey.Remove(*this);
            if (isHidden) screens->OnEscapeKey += {this, &PanelGacha::HandleOnEscape};
        }
        showing = {};
        HoldNews(isHidden);
    }
    static void HoldNews(bool isHeld) {  // an achievement would give a card away
        if (Ref<NotificationManager> news = NotificationManager::Instance())
            news->achivementNoti->Get<UIAchivementNoti>()->SetWaiting(isHeld);
    }

    void HandleOnEscape() {
        if (MenuManager::Instance()->GetPanelTop() == Ref<IBasePanel>(*this)) HandleOnBack();
        else MenuManager::Instance()->CloseTopPanel(false, {}, true);
    }
    void HandleOnBack() {
        if (canEscapeKeyClose || showing.IsRunning()) return;
        opening = {};
        if (!results->IsActive()) isMulti ? HandleSignal11() : HandleSignal1();
        if (isMulti) TurnAll(0);
        else itemX1->OnClick(0);
    }

    void HandleSignal11() {
        numberOpenX10 = 0;
        ShowCards();
        ShowButtons({buttonOpenAll});
    }

    void HandleClickItemX10() {
        if (++numberOpenX10 >= GachaBanner::multiDraw) Finish(buttonX10);
    }

    void OpenAll() { TurnAll(timeBetweenCards); }
    void TurnAll(float timeBetween) {
        float delay = 0;
        for (UIGachaItem& card : itemsX10->GetAllInChildren<UIGachaItem>()) {
            bool wasTurned = card.IsTurned();
            if (!wasTurned) untilLastTurn = delay;
            card.OnClick(delay);
            if (!wasTurned) delay += timeBetween;
        }
    }

    void HandleOnOK() {
        if (!shownEvent || IsGachaEventOpen(*shownEvent)) return Init(false);
        std::vector<EventGachaType> open = OpenGachaEvents();
        if (!open.empty()) banner.eventGachaType = open.front();
        Init(open.empty() && banner.ticketType == TicketType::Skull);
    }

    GachaBanner banner;
    std::optional<EventGachaType> shownEvent;  // the event that was open at the last refresh
    int numberOpenX10 = 0;
    bool isMulti = false;  // the last draw
    float untilLastTurn = 0;
    Routine opening, showing;
};

TEXT_CHECK([] {
    for (const char* ticket : {"normal", "premium", "rune"})
        for (std::string key : {"info_title_", "info_title_decription_"}) GameLocalize::GetTextTab(key + ticket, "gacha");
    for (EventGachaType event : ValuesOf<EventGachaType>())
        GameLocalize::GetTextTab(fmt::format("special_{}", DataUtility::GetSetId(event)), "gacha");
});
