// Texts in the player's language: GameLocalize::GetTextTab("purchased", "shop") finds "purchased" in the file "shop" of
// content/Texts. A missing text is empty; one whose placeholders do not fit the values is logged and returned unformatted.
#pragma once
#include <memory>

#include "game/core/text/TextFormat.hpp"

class BaseItem;
enum class AttackType : int;
enum class CampaignType : int;
enum class ChapterMode : int;
enum class CustomStatKeyType : int;
enum class DailyDungeonLevel : int;
enum class DailyDungeonType : int;
enum class DamageType : int;
enum class EquipmentType : int;
enum class GameMode : int;
enum class GradeType : int;
enum class ItemType : int;
enum class LimitType : int;
enum class TicketType : int;
enum class UnitType : int;
enum class UnlockFeatureType : int;

class GameLocalize {
public:
    using Text = std::string_view;

    static std::string GetText(Text term, bool forceUpper = false);  // term: such as "shop/purchased"
    static std::string GetTextTab(Text key, Text tab);               // tab: the name of a file in content/Texts
    static std::string GetTextFormat(Text term, const TextArguments& arguments);
    static std::string GetTextTabFormat(Text key, Text tab, const TextArguments& arguments = {});
    static std::string ToUpper(std::string text);
    static std::string StringFormat(Text content, const TextArguments& arguments);

    static std::string RequireSelectItem() { return GetTextTab("require_select_before", "shop"); }
    static std::string UnlockNextDay() { return GetTextTab("unlock_next_day", "common"); }
    static std::string PurchasedBundle() { return GetTextTab("purchased_noti", "shop"); }
    static std::string Purchased() { return GetTextTab("purchased", "shop"); }
    static std::string EventEnded() { return GetTextTab("event_ended", "event"); }
    static std::string ShowSkin() { return GetTextTab("show_skin", "skin"); }
    static std::string HideSkin() { return GetTextTab("hide_skin", "skin"); }
    static std::string Equiped() { return GetTextTab("equiped", "equipment"); }
    static std::string Equip() { return GetTextTab("equip", "gear"); }
    static std::string GetDefault() { return GetTextTab("default", "common"); }
    static std::string RemoveAds() { return GetTextTabFormat("remove_ads", "ads"); }
    static std::string ShowRequireUnlockHero() { return GetText("hero/require_unlock_hero"); }
    static std::string CommingSoon() { return GetText("common/comming_soon"); }

    static std::string RemoveAdsIn(Text time) { return GetTextTabFormat("remove_ads_in_day", "ads", {time}); }
    static std::string GetUnlockLevel(int level) { return GetTextFormat("hero/unlock_level", {level}); }
    static std::string EnhanceItem(const BaseItem& material);
    static std::string TimeAgo(Text time) { return GetTextTabFormat("ago_format", "arena", {time}); }
    static std::string Profit(int profit) { return GetTextFormat("shop/profit", {profit}); }
    static std::string FeatureReady(Text feature) { return GetTextFormat("common/feature_ready", {feature}); }
    static std::string Refresh(Text text) { return GetTextTabFormat("refresh", "common", {text}); }
    static std::string SurvivalSeasonTitle(int season) { return GetTextFormat("survival/season_number", {season}); }
    static std::string GetTop(Text places) { return GetTextTabFormat("top_format", "arena", {places}); }
    static std::string GetPoint(int point) { return GetTextTabFormat("point_format", "event", {point}); }
    static std::string GetSale(int percent);
    static std::string GetLimit(LimitType limitType, int limit);
    static std::string Limit(Text limit) { return GetTextTab("limit", "shop") + " " + std::string(limit); }
    static std::string WatchAds(Text after) { return GetText("common/watch_ads") + std::string(after); }

    // `color` applies only to the number, and is hexadecimal: "F2E579".
    static std::string GetDay(int day, Text color = {});
    static std::string GetPower(int power, Text color = {});
    static std::string GetOwened(int quantity, Text color = {});
    static std::string GetLevel(int level, Text color = {});  // "Lv.5"
    static std::string GetLevel(int level, int levelMax);     // level and levelMax count from 0, and are shown from 1
    static std::string GetLevelNone(int level);               // "Level 5"

    // Tells at which stage something unlocks. Chapters and stages count from 0, and are shown from 1.
    static std::string UnlockAt(int mapId, ChapterMode chapterMode, int stage);         // "Clear stage 1-5 (Hard) to unlock"
    static std::string UnlockAtFormat(int mapId, ChapterMode chapterMode, int stage);   // "From stage 1-5 (Hard)"
    static std::string UnlockShort(int mapId, ChapterMode chapterMode, int stage);      // "Stage 1-5 (Hard)"
    static std::string CompleteStage(int chapter, ChapterMode chapterMode, int stage);  // chapter and stage count from 1

    static std::string GetGameMode(GameMode gameMode);
    static std::string GetChapterMode(ChapterMode chapterMode);
    static std::string CampaignType(::CampaignType campaignType);
    static std::string GetCampaignTypeDecription(::CampaignType campaignType);
    static std::string GetDailyDungeonType(DailyDungeonType dungeonType);
    static std::string GetDungeonLevel(DailyDungeonLevel dungeonLevel);
    static std::string GetCurrentDailyDungeon();  // the name of the chosen dungeon
    static std::string GetIntroDailyDungeon();    // the name and level of the chosen dungeon
    static std::string GetUnlockFeatureType(UnlockFeatureType unlockFeatureType);
    static std::string GetAttackType(AttackType attackType);
    static std::string GetDamageType(DamageType damageType);
    static std::string ClassHero(UnitType unitType);
    static std::string GetNameBoss(UnitType unitType);
    static std::string GetStatName(CustomStatKeyType statKey);
    static std::string GetEquipmentName(EquipmentType equipmentType);
    static std::string GetGradeName(GradeType gradeType);
    static std::string GetTickeType(TicketType ticketType);
    static std::string GetCurrency(ItemType itemType);

    // For a list of items, GetItemName and GetRewardDescription return one line for each item.
    using Items = std::vector<std::shared_ptr<BaseItem>>;
    static std::string GetAmount(const BaseItem& item);  // "1,500 Gems"
    static std::string GetAmount(Text quantity, Text name);
    static std::string GetAmounts(const Items& items);  // "2 Keys, 5 Gems"
    static std::string GetItemName(const BaseItem& item);
    static std::string GetItemName(const Items& items);
    static std::string GetRewardDescription(const BaseItem& item) { return GetItemName(item); }
    static std::string GetRewardDescription(const Items& items) { return GetItemName(items); }
};
