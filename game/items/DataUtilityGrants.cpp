// Grants and payments. The wallet keeps items that are only counted; each other kind has its own record.
#include <fmt/format.h>

#include "engine/core/Log.hpp"
#include "engine/ui/Focus.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/equipment/RandomEquipmentTypeTable.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/shop/GachaTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/AnalyticsActionType.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/ExpType.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/EquipmentPieceRoamingData.hpp"
#include "game/records/items/GearRoamingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

using Granted = DataUtility::Granted;

static std::map<ItemType, DataUtility::Grant>& Grants() {
    static std::map<ItemType, DataUtility::Grant> grants;
    return grants;
}
bool DataUtility::GrantItems(ItemType itemType, Grant grant) { return Grants().emplace(itemType, grant).second; }

// ---- the wallet

struct Currency {
    ItemType type;
    const char* name;  // name in analytics
    bool isProperty;   // whether analytics also get the player's balance
};
constexpr Currency currencies[] = {
    {ItemType::Gem, "gem", true},
    {ItemType::Coin, "coin", true},
    {ItemType::Stamina, "stamina", true},
    {ItemType::ReforgingStone, "reforg_stone", false},
    {ItemType::MagicDust, "magic_dust", false},
    {ItemType::AwakeningStone, "awakening_stone", false},
    {ItemType::EnhancementCrystal, "enhancement_crystal", false},
    {ItemType::DemonSeed, "demon_seed", false},
    {ItemType::TowerKey, "tower_key", true},
    {ItemType::GloryBadge, "glory_badge", false},
    {ItemType::ArenaCoin, "arena_coin", false},
    {ItemType::ArenaStamina, "arena_stamina", false},
    {ItemType::BossRaidKey, "boss_raid_key", true},
};
static std::pair<std::string, bool> Describe(const BaseItem& item) {
    if (item.type == ItemType::Ticket) return {LowerNameOf(TicketType(item.id)) + "_ticket", true};
    if (item.type == ItemType::EnhancementStones) return {fmt::format("enhance_stone_{}", item.id), false};
    for (const Currency& currency : currencies)
        if (currency.type == item.type) return {currency.name, currency.isProperty};
    return {LowerNameOf(item.type), false};
}

static void CountForQuests(ItemType type, int quantity) {
    using enum QuestTagetType;
    BaseQuest& daily = BaseQuestManager::QuestBattlePassDaily();
    BaseQuest& weekly = BaseQuestManager::QuestBattlePassWeekly();
    // Quests ignore a quantity below 1, so a grant counts only as obtained and a payment only as spent.
    if (type == ItemType::Gem) daily.TriggerQuest(ObtainGem, quantity, true);
    if (type == ItemType::Stamina) weekly.TriggerQuest(SpentStamina, -quantity, true);
    if (type == ItemType::EnhancementStones) daily.TriggerQuest(ObtainEnhanceStone, quantity, true);
    if (type != ItemType::Coin) return;
    AchievementManager::Instance().TriggerQuest(ObtainGold, quantity, true);
    daily.TriggerQuest(ObtainGold, quantity, true);
    weekly.TriggerQuest(SpentGold, -quantity, true);
}

static Granted AddCurrency(Amount& amount, const BaseItem& reward, const std::string& source) {
    auto [name, isProperty] = Describe(reward);
    int before = amount, after = int(std::clamp<int64_t>(int64_t(before) + reward.quantity, INT_MIN, INT_MAX));
    GameAnalytics::LogCurrencyChange(name, source, float(before), float(after));
    amount = after;
    if (isProperty) GameAnalytics::LogUserProperty(name, std::to_string(after));
    CountForQuests(reward.type, reward.quantity);
    return {&PlayerSave().CurrencyRoammingData()};
}

// ---- equipment and runes: pieces are granted one by one

static void LogEquipment(const AccessoryItem& piece, AnalyticsActionType state, const std::string& source) {
    GameAnalytics::Equipment(piece.id, int(piece.itemId), piece.level, state, piece.mainStats.promote, source);
}
static void AddPiece(Granted& granted, const BaseItem& item, const std::string& source) {
    AccessoryRoamingData& owned = PlayerSave().AccessoryRoamingData();
    if (!BaseData::Instance().AccessoryData().GetEquipment(item)) return Log::Error("[Data] There is no equipment {}", item.id);
    auto piece = std::make_shared<AccessoryItem>(item);
    owned.AddAccessory(piece);
    AchievementManager::Instance().CheckUpdateEquipment(piece->GradeType());
    LogEquipment(*piece, AnalyticsActionType::Acquire, source);
    granted.items.push_back(piece);
}

GRANTS_ITEMS(Equipment, [](const BaseItem& reward, const std::string& source) {
    AccessoryRoamingData& owned = PlayerSave().AccessoryRoamingData();
    Granted granted{&owned};
    GearRoamingData& gear = PlayerSave().GearRoamingData();
    if (reward.quantity > 0 && !gear.isUnlockPromote && !owned.GetEquipments(reward).empty()) gear.UnlockPromote();
    if (reward.quantity > 0) AddPiece(granted, reward, source);
    else if (auto piece = owned.RemoveAccessory(reward)) LogEquipment(*piece, AnalyticsActionType::Remove, source);
    return granted;
});
static Granted AddRandom(const BaseItem& reward, const std::string& source) {
    Granted granted{&PlayerSave().AccessoryRoamingData()};
    for (int i = 0; i < reward.quantity; i++)
        if (auto item = DataUtility::ConvertBaseItem(reward)) AddPiece(granted, *item, source);
    return granted;
}
GRANTS_ITEMS(RandomEquipment, AddRandom);
GRANTS_ITEMS(RandomEquipmentType, AddRandom);

GRANTS_ITEMS(Rune, [](const BaseItem& reward, const std::string&) {
    RuneRoamingData& runes = PlayerSave().RuneRoamingData();
    Granted granted{&runes};
    if (reward.quantity < 0) runes.RemoveRune(reward);
    else if (!BaseData::Instance().AccessoryData().GetRuneData(reward))
        Log::Error("[Data] There is no such rune: {}", reward.GetLog());
    else granted.items.push_back(runes.AddRune(reward));
    return granted;
});
GRANTS_ITEMS(RandomRune, [](const BaseItem& reward, const std::string&) {
    RuneRoamingData& runes = PlayerSave().RuneRoamingData();
    Granted granted{&runes};
    auto rune = BaseData::Instance().AccessoryData().GetRuneData(GradeType(reward.id));
    if (!rune) Log::Error("[Data] There is no such rune: {}", reward.GetLog());
    else if (reward.quantity < 0) runes.RemoveRune(*rune);
    else granted.items.push_back(runes.AddRune(*rune));
    return granted;
});
GRANTS_ITEMS(EquipmentPiece, [](const BaseItem& reward, const std::string&) {
    PlayerSave().EquipmentPieceRoamingData().AddItem(reward);
    return Granted{&PlayerSave().EquipmentPieceRoamingData()};
});

// ---- heroes and experience

static bool IsHero(int id) {
    bool isHero = GamePlayUtility::IsHero(UnitType(id)) && !NameOf(UnitType(id)).empty();
    if (!isHero) Log::Error("[Data] There is no hero {}", id);
    return isHero;
}
GRANTS_ITEMS(Hero, [](const BaseItem& reward, const std::string& source) {
    UnitRoamingData& heroes = PlayerSave().UnitRoamingData();
    UnitType hero = UnitType(reward.id);
    if (!IsHero(reward.id) || heroes.IsUnlockHero(hero)) return Granted{&heroes};
    heroes.UnlockUnit(hero);
    AchievementManager::Instance().CheckUpdateCharacterLevel();
    GameAnalytics::Hero(reward.id, heroes.GetUnit(hero)->level, AnalyticsActionType::Acquire, source, -1, -1);
    return Granted{&heroes};
});
static Granted AddHeroExp(std::initializer_list<UnitType> heroes, int exp) {
    for (UnitType hero : heroes)
        if (hero != UnitType::None) PlayerSave().UnitRoamingData().GetUnit(hero)->AddExp(exp);
    AchievementManager::Instance().CheckUpdateCharacterLevel();
    AchievementManager::Instance().CheckUpdateCharacterPower();
    return {&PlayerSave().UnitRoamingData()};
}
GRANTS_ITEMS(ExpHero, [](const BaseItem& reward, const std::string&) {
    return IsHero(reward.id) ? AddHeroExp({UnitType(reward.id)}, reward.quantity) : Granted{&PlayerSave().UnitRoamingData()};
});
GRANTS_ITEMS(Exp, [](const BaseItem& reward, const std::string&) {
    if (ExpType(reward.id) == ExpType::ExpAccount) {
        AccountRoamingData& account = PlayerSave().AccountRoamingData();
        account.AddExp(reward.quantity);
        PlayerSave().ShopRoamingData().GetBattlePass(BattlePassType::Account).GetCurrentLevel().point = account.level;
        return Granted{&account};
    }
    if (ExpType(reward.id) != ExpType::ExpUnit) return Granted{};
    const CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    return AddHeroExp({campaign.primaryHero, campaign.secondaryHero}, reward.quantity);
});

// ---- items that switch on developer tools; analytics ignore players who have them

static Granted MarkTester(const BaseItem& reward, const std::string&) {
    AnalyticsRoamingData& player = PlayerSave().AnalyticsRoamingData();
    player.isAccountTest = true;
    GameAnalytics::SetCanLogEvent(true);
    TimeManager& time = GameSetup::Time();
    if (reward.type == ItemType::UnlockOperator) {
        player.isOperator = true;
        player.RefreshData();
    } else if (reward.type == ItemType::UnlockHideUI) {
        if (GameSetup::Instance()) GameSetup::Instance()->SetShowLog(false);
        player.canHideBattleUI = true;
    } else if (reward.type == ItemType::AddSyncTime) {  // moves the clock first close to midnight, then by one day each time
        time.AddTimeServer(time.HasAddTimeFake() ? 86400 : time.TimeRemainOfDaySeconds() - 120);
    }
    DataUtility::OnDeveloperItem(reward.type);
    return {&player};
}
GRANTS_ITEMS(UnlockTest, MarkTester);
GRANTS_ITEMS(UnlockLog, MarkTester);
GRANTS_ITEMS(UnlockOperator, MarkTester);
GRANTS_ITEMS(UnlockAll, MarkTester);
GRANTS_ITEMS(UnlockHideUI, MarkTester);
GRANTS_ITEMS(AddSyncTime, MarkTester);

// ---- the entry point

static Granted Give(const BaseItem& reward, const std::string& source) {
    if (Amount* amount = PlayerSave().CurrencyRoammingData().GetAmount(reward.type, reward.id))
        return AddCurrency(*amount, reward, source);
    if (auto grant = Grants().find(reward.type); grant != Grants().end()) return grant->second(reward, source);
    // Choose-one items are replaced before they are granted; a ticket of an unknown type is ignored.
    if (IsItemSelect(reward.type) || reward.type == ItemType::Ticket) return {};
    std::string kind = NameOf(reward.type);
    Log::Error("[Data] Reward not implement: {}", kind.empty() ? std::to_string(int(reward.type)) : kind);
    return {};
}

BaseItems DataUtility::AddData(const BaseItems& rewards, const std::string& source, bool saveData, bool showPopup,
                               Action<> closePopup) {
    BaseItems got;
    std::set<ISaveRoamingData*> records;
    for (const auto& reward : rewards) {
        if (!reward) {  // servers may send null entries
            Log::Error("[Data] Add data item null");
            continue;
        }
        Granted granted = Give(*reward, source);
        if (granted.record) records.insert(granted.record);
        if (granted.items.empty()) got.push_back(reward);
        got.insert(got.end(), granted.items.begin(), granted.items.end());
    }
    if (saveData)
        for (ISaveRoamingData* record : records) record->SaveData(false, false);
    if (showPopup && MenuManager::Instance()) MenuManager::Instance()->ShowPopupGetReward(got, std::move(closePopup));
    return got;
}
std::shared_ptr<BaseItem> DataUtility::AddData(const BaseItem& reward, const std::string& source, bool saveData, bool showPopup,
                                               Action<> closePopup) {
    BaseItems rewards{std::make_shared<BaseItem>(reward)};
    std::shared_ptr<BaseItem> got = AddData(rewards, source, saveData, showPopup, std::move(closePopup))[0];
    return got == rewards[0] ? nullptr : got;
}

static std::shared_ptr<BaseEquipmentItemData> Draw(const BaseItem& item) {
    BaseData& tables = BaseData::Instance();
    GradeType grade = GradeType(item.id);
    EquipmentType slot = EquipmentType(item.branchType);
    if (item.type == ItemType::Ticket)
        return tables.GachaData().GetRandomItem(TicketType(item.id), EventGachaType::Darirav, GachaType::All);
    if (item.type == ItemType::RandomEquipment || slot == EquipmentType::None)
        return tables.RandomEquipmentData().GetRandom(grade);
    return tables.RandomEquipmentTypeData().GetRandom(grade, slot);
}
std::shared_ptr<BaseItem> DataUtility::ConvertBaseItem(const BaseItem& item) {
    bool isRandom = item.type == ItemType::EquipmentPiece || item.type == ItemType::Ticket ||
        item.type == ItemType::RandomEquipment || item.type == ItemType::RandomEquipmentType;
    if (!isRandom) return std::make_shared<BaseItem>(item);
    auto drawn = Draw(item);
    return drawn ? std::make_shared<BaseItem>(*drawn) : nullptr;
}

BaseItems DataUtility::ConvertBaseItem(const BaseItems& items) {
    BaseItems converted;
    for (const auto& item : items) AddItemIgnoreNone(converted, ConvertBaseItem(*item));
    return converted;
}

void DataUtility::ShowNotiAndAddData(const BaseItems& items, const std::string& source, bool saveData) {
    BaseItems merged = OptimalBaseItem(items);
    if (NotificationManager::Instance())
        for (const auto& item : merged) NotificationManager::Instance()->SetDataReward(*item);
    AddData(merged, source, saveData);
}

// ---- payments

static int PriceOf(const BaseItem& cost) { return std::abs(cost.quantity); }

void DataUtility::AddSpentData(const BaseItems& costs, const std::string& source, bool saveData) {
    BaseItems paid = Clone(costs);
    for (const auto& cost : paid) cost->quantity = -PriceOf(*cost);
    AddData(paid, source, saveData);
    Focus::LetGo();
}
void DataUtility::AddSpentData(const BaseItem& cost, const std::string& source, bool saveData) {
    AddSpentData(BaseItems{std::make_shared<BaseItem>(cost)}, source, saveData);
}

bool DataUtility::CanSpentData(const BaseItem& cost) {
    return PlayerSave().CurrencyRoammingData().GetQuantityCurrency(cost) >= PriceOf(cost);
}
bool DataUtility::CanSpentCurrency(ItemType itemType, int quantity, int id) {
    return CanSpentData(BaseItem(id, quantity, itemType));
}
BaseItems DataUtility::GetNotEnoughtItems(const BaseItems& costs) {
    BaseItems missing;
    for (const auto& cost : costs)
        if (!CanSpentData(*cost)) missing.push_back(cost);
    return missing;
}

bool DataUtility::CanSpentDataShowPopup(const BaseItem& cost, bool isGoToStore, Action<> onClickYes) {
    if (CanSpentData(cost)) return true;
    if (MenuManager::Instance()) MenuManager::Instance()->ShowNotEnough(cost.type, isGoToStore, std::move(onClickYes), cost.id);
    return false;
}
bool DataUtility::CanSpentDataShowPopup(const BaseItems& costs, bool isGoToStore, Action<> onClickYes) {
    return std::ranges::all_of(costs, [&](auto& cost) { return CanSpentDataShowPopup(*cost, isGoToStore, onClickYes); });
}

// ---- room for equipment

void DataUtility::ShowPopupFullSlotInventory(bool showPopup) {
    Ref<MenuManager> menu = MenuManager::Instance();
    if (!showPopup || !menu) return;
    if (PlayerSave().GearRoamingData().CanExtendSlot()) menu->ShowPanel(PanelType::PopupExtendSlot);
    else menu->ShowNotification(GameLocalize::GetText("gacha/quantity_reached"));
}

bool DataUtility::CanGetItemInventory(int numberItem, bool showPopup) {
    if (PlayerSave().GearRoamingData().CanGetItem(numberItem)) return true;
    ShowPopupFullSlotInventory(showPopup);
    return false;
}
bool DataUtility::CanGetItemInventory(const BaseItem& item, bool showPopup) {
    bool isEquipment =
        item.type == ItemType::Equipment || item.type == ItemType::RandomEquipment || item.type == ItemType::RandomEquipmentType;
    return !isEquipment || CanGetItemInventory(item.quantity, showPopup);
}
bool DataUtility::CanGetItemIntentory(const BaseItems& items, bool showPopup) {
    return std::ranges::all_of(items, [&](auto& item) { return CanGetItemInventory(*item, showPopup); });
}
