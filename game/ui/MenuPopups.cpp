// Shortcuts to common popups.
#include "engine/ui/Aim.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/TicketType.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/progression/gear/GearAdvice.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/shop/gacha/GachaBanner.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/popups/PopupClaimRewardData.hpp"
#include "game/ui/popups/PopupGetRewardData.hpp"
#include "game/ui/popups/PopupLevelUpData.hpp"
#include "game/ui/popups/PopupMessageData.hpp"
#include "game/ui/popups/PopupYesNoData.hpp"
#include "game/ui/popups/SellItemData.hpp"

void MenuManager::ShowNotification(const Text& content) { NotificationManager::Instance()->SetData(content); }

// Takes the content first and the title second, while SetDataInfo wants the title first. Both are
// texts, so the compiler would not notice a swap.
void MenuManager::ShowPopupInfo(const Text& content, const Text& title) {
    PopupMessageData data;
    data.SetDataInfo(title, content);
    ShowPanel(PanelType::PopupMessage, data);
}
void MenuManager::ShowPopupYesNo(const Text& title, const Text& description, Action<> callbackYes, Action<> callbackNo) {
    PopupMessageData data;
    data.SetDataYesNo(title, description, "", "", callbackYes, callbackNo);
    ShowPanel(PanelType::PopupMessage, data);
}
void MenuManager::ShowPopupComfirm(const Text& title, const Text& description, Action<> callbackYes) {
    PopupMessageData data;
    data.SetDataConfirm(title, description, callbackYes);
    ShowPanel(PanelType::PopupMessage, data);
}

// The popup opens in the next frame, so that it is in front of all screens that open in this one.
void MenuManager::ShowPopupForceComfirm(const Text& title, const Text& description, Action<> callbackYes) {
    PopupMessageData data;
    data.SetDataForceConfirm(title, description, callbackYes);
    // The lambda captures nothing. The menu and the filled data are bound to it as arguments,
    // because the local data is gone by the time the next frame runs it.
    Delay(0,
          {this, [](MenuManager& self, PopupMessageData& data) { self.ShowPanel(PanelType::PopupForceUpdateGame, data); }, data});
}

void MenuManager::ShowPopupYesNoTitle(const Text& description, Action<> onYes, Action<> onNo, const Text& title, const Text& yes,
                                      const Text& no) {
    // PopupYesNoData has the text for no before the text for yes, the reverse of this method's
    // parameters. All of them are texts, so a wrong order would still compile.
    ShowPanel(PanelType::PopupYesNoTitle, PopupYesNoData{description, onYes, onNo, no, yes, title});
}

void MenuManager::ShowPopupYesNoItem(std::shared_ptr<BaseItem> item, const Text& description, Action<> onYes, bool showInfoItem) {
    // The four empty values stand for onNo, no, yes and title, in the order used by
    // ShowPopupYesNoTitle. They must stay, so that item and showInfoItem land in their own fields.
    ShowPanel(PanelType::PopupYesNoItem, PopupYesNoData{description, onYes, {}, {}, {}, {}, item, showInfoItem});
}

// Asks a question without a title, on behalf of the shortcuts below. Only a yes is reported; the
// callback for no is empty, so a caller cannot tell when the player declines.
static void Ask(MenuManager& menu, const std::string& question, Action<> callbackYes, bool isCareful = true) {
    PopupMessageData data;
    data.SetDataYesNo("", question, "", "", callbackYes, {});
    data.isCareful = isCareful;
    menu.ShowPanel(PanelType::PopupMessage, data);
}
void MenuManager::ShowPopupBuyItem(Action<> callback) { Ask(*this, GameLocalize::GetText("shop/require_buy"), callback); }
void MenuManager::ShowPopupSell(Action<> callback) { Ask(*this, GameLocalize::GetText("common/notice_sell"), callback); }
// Selling one known item uses a popup that shows this item; the overload without an item only asks
// a general question. Smelting shares the same popup, and SellType tells it which of the two is
// meant.
void MenuManager::ShowPopupSell(std::shared_ptr<BaseItem> item, Action<> callback) {
    ShowPanel(PanelType::PopupSellItem, SellItemData{item, callback, SellType::Sell});
}
void MenuManager::ShowPopupSmelt(std::shared_ptr<BaseItem> item, Action<> callback) {
    ShowPanel(PanelType::PopupSellItem, SellItemData{item, callback, SellType::Smelt});
}
// The value of usesGear becomes isCareful, so this question is a careful one only if gear is used
// up. The other callers of Ask leave it at true.
void MenuManager::ShowPopupEnhance(Action<> callback, bool usesGear) {
    Ask(*this, GameLocalize::GetText("common/noti_enhance"), callback, usesGear);
}
void MenuManager::ShowPopupDeleteEquipmentEquipedRune(Action<> callback) {
    Ask(*this, GameLocalize::GetTextTab("delete_equipment_equiped_rune", "gear"), callback);
}
void MenuManager::EnhanceItem(const BaseItem& material, Action<> onClickYes) {
    ShowPanel(PanelType::PopupYesNo, PopupYesNoData{GameLocalize::EnhanceItem(material), onClickYes});
}

// Only gems, coins and stamina get a popup that can lead to the shop. For all other types a
// notification appears instead, and then isGoToStore and both callbacks are dropped without a
// call. The id matters only for that notification.
void MenuManager::ShowNotEnough(ItemType type, bool isGoToStore, Action<> onClickYes, int id, Action<> onClickNo) {
    bool isSold = type == ItemType::Gem || type == ItemType::Coin || type == ItemType::Stamina;
    if (!isSold) return NotificationManager::Instance()->ShowNotEnough(type, id);
    std::string name = GameLocalize::GetCurrency(type);
    PopupMessageData data;
    data.SetDataNotEnough(GameLocalize::GetTextFormat("common/not_enough", {name}),
                          GameLocalize::GetTextFormat("common/not_enough_content_shop", {name}), isGoToStore, onClickYes, type,
                          onClickNo);
    ShowPanel(PanelType::PopupMessage, data);
}

// ---- items

Ref<IBasePanel> MenuManager::ShowInfoItem(std::shared_ptr<BaseItem> item, bool forceShowLocal) {
    // Without an item no panel opens and the result is empty, so callers must check it before use.
    if (!item) return {};
    PanelType type = item->type == ItemType::Equipment ? PanelType::PopupItemDetails : PanelType::PopupItemInfo;
    // The flag sits on the item itself, which others may share, so it is raised only while
    // ShowPanel runs. A panel has to read it while it opens; later it finds false. A true that was
    // set before this call is not restored.
    item->forceShowLocal = forceShowLocal;
    Ref<IBasePanel> panel = ShowPanel(type, item);
    item->forceShowLocal = false;
    return panel;
}

void MenuManager::ShowPopupGetReward(const Items& items, Action<> onClose, const Text& description, const Text& title) {
    ShowPanel(PanelType::PopupGetReward, PopupGetRewardData{items, onClose, description, title});
}
void MenuManager::ShowPopupClaimReward(const Items& items, Action<> complete) {
    ShowPanel(PanelType::PopupClaimReward, PopupClaimRewardData{items, complete});
}
void MenuManager::ShowPopupBuyGachaTicket(TicketType ticketType) { GachaBanner::OfferTickets(ticketType); }

// ---- levels

void MenuManager::CheckAndShowLevelUp(const UnitUserData& unitPrimary, int levelPrimary, const UnitUserData* unitSecondary,
                                      int levelSecondary, Action<> onComplete) {
    // Level gains are not shown here but noted in the campaign record, from which TellNews takes
    // them one by one. The levels passed in are those from before the gain; the units already hold
    // the new ones.
    CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    // For example, a hero noted at level 5 who reached 7 and now rises to 8 keeps the 5, since
    // emplace does not overwrite. TellNews reads the current level itself and so tells of 5 to 8.
    auto note = [&](const UnitUserData& hero, int levelBefore) {
        // An older entry stays, so that one popup tells of all levels gained since then.
        if (hero.level > levelBefore) campaign.heroesRisen.emplace(hero.unitType, levelBefore);
    };
    note(unitPrimary, levelPrimary);
    // The second hero is optional: both a null pointer and UnitType::None mean that there is none.
    if (unitSecondary && unitSecondary->unitType != UnitType::None) note(*unitSecondary, levelSecondary);
    // Must come after the notes, as HasNews decides on the delay: 2 seconds with news, 0.1
    // without. It also comes before the return below, because onComplete has to run even if nobody
    // gained a level; TellNews calls it when nothing is left to tell.
    CallOver(GetPanelTop(), campaign.HasNews() ? 2 : 0.1, {this, &MenuManager::TellNews, onComplete});
    if (campaign.heroesRisen.empty()) return;
    // Stores the notes before a popup appears, so that a level gain is still told if the game ends
    // in between.
    campaign.SaveData(false, false);
    AchievementManager::Instance().CheckUpdateCharacterLevel();
    AchievementManager::Instance().CheckUpdateCharacterPower();
}

// Waits for the delay, then until the given screen is on top again, so that the call does not
// interrupt a popup that has opened over it. If the screen is empty, the call follows right after
// the delay.
Routine MenuManager::CallOver(Ref<IBasePanel> screen, double after, Action<> call) {
    co_await Seconds(after);
    co_await Until([&] { return !screen || GetPanelTop() == screen; });
    call();
}

// Tells one piece of news per call: first risen heroes, then a piece of equipment to put on, then
// opened features, and last a new chapter mode. Each branch takes its entry out of the record
// before it shows the popup, and closing that popup calls this method again through goOn. The
// chain ends with onComplete once HasNews is false, so an entry that stayed in the record would
// repeat forever.
void MenuManager::TellNews(Action<> onComplete) {
    CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    if (!campaign.HasNews()) return onComplete();
    Aim::Interrupt();
    Action<> goOn{this,
                  [](MenuManager& self, Action<>& next) {
                      // Saved only after the popup was closed: if the game ends before that, the player sees it again.
                      PlayerSave().CampaignRoamingData().SaveData(false, false);
                      // The pause lets the callback of the closing popup return before the next
                      // popup opens.
                      self.Delay(0.1, {self, &MenuManager::TellNews, next});
                  },
                  onComplete};
    if (!campaign.heroesRisen.empty()) {
        // The primary hero goes first if he has risen; the others follow in the order of the
        // container.
        auto first = campaign.heroesRisen.find(campaign.primaryHero);
        if (first == campaign.heroesRisen.end()) first = campaign.heroesRisen.begin();
        // Copies the entry before it is erased, since the iterator is invalid afterwards. The
        // level after the gain is read only now, so it includes gains made since the note.
        PopupLevelUpData risen{first->first, first->second, PlayerSave().UnitRoamingData().GetUnit(first->first)->level};
        campaign.heroesRisen.erase(first);
        ShowPanel(PanelType::PanelLevelUp, risen, {}, goOn);
    } else if (campaign.pieceToOffer.type == ItemType::Equipment) {
        // The exchange empties the offer at once, so a piece is offered one time, whatever the
        // player decides.
        std::shared_ptr<AccessoryItem> piece =
            PlayerSave().AccessoryRoamingData().GetEquipment(std::exchange(campaign.pieceToOffer, {}));
        // The piece may be gone by now, or no hero may have a use for it. Then goOn is called
        // directly, which saves the emptied offer and moves on to the next news.
        if (!piece || GearAdvice::Receiver(piece) == UnitType::None) return goOn();
        ShowPanel(PanelType::PopupAutoEquip, piece, {}, goOn);
    } else if (!campaign.featuresOpened.empty()) {
        UnlockFeatureType feature = campaign.featuresOpened.front();
        campaign.featuresOpened.erase(campaign.featuresOpened.begin());
        // A feature whose name is also that of a UnitType is a hero, and gets the popup for
        // heroes.
        if (auto hero = Parse<UnitType>(NameOf(feature))) ShowPanel(PanelType::PopupUnlockNewHero, *hero, {}, goOn);
        else ShowPanel(PanelType::PopupUnlockFeatureNew, feature, {}, goOn);
    } else {
        // Reached when HasNews is true but none of the cases above applies, which leaves the
        // opened mode. Setting it back to Normal marks it as told. Each mode other than Hard gets
        // the text for nightmare, so a further mode needs its own case here.
        bool isHard = std::exchange(campaign.modeOpened, ChapterMode::Normal) == ChapterMode::Hard;
        PopupMessageData message;
        message.SetDataInfo("", GameLocalize::GetText(isHard ? "campaign/unlock_hard" : "campaign/unlock_nightmare"));
        ShowPanel(PanelType::PopupMessage, message, {}, goOn);
    }
}
