/*
 * Turns game values into text in the player's language. Most methods build a key from an enum's
 * name or number, look it up through GetTextTab or GetTextTabFormat, and fill in numbers that may
 * carry a color tag. A missing text gives an empty string instead of an exception, so callers can
 * show the result directly. The check at the end asks for the names of the enum values, so that
 * their lookups run without the game being played.
 */
#include "game/core/text/GameLocalize.hpp"

#include <fmt/format.h>

#include <stdexcept>

#include "engine/core/Log.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/combat/units/AttackType.hpp"
#include "game/combat/units/DamageType.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/GameMode.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/config/modes/CampaignType.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/config/shop/LimitType.hpp"
#include "game/core/constants/EquipmentType.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/text/Localization.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/CustomStatKeyType.hpp"
#include "game/items/TicketType.hpp"

using Text = GameLocalize::Text;

// Changes only the letters a to z. Accented and non-Latin letters keep their bytes, so UTF-8 text
// stays valid.
std::string GameLocalize::ToUpper(std::string text) {
    for (char& letter : text)
        if (letter >= 'a' && letter <= 'z') letter = char(letter - 'a' + 'A');
    return text;
}

std::string GameLocalize::GetText(Text term, bool forceUpper) {
    const std::string* text = Localization::Find(term);
    if (text) return forceUpper ? ToUpper(*text) : *text;
    if (forceUpper) Log::Error("[Localize] There is no text {}", term);
    return {};
}
std::string GameLocalize::GetTextTab(Text key, Text tab) {
    // Find takes the tab first, the reverse of this method's own order.
    const std::string* text = Localization::Find(tab, key);
    return text ? *text : std::string();
}

static std::string Format(const std::string* text, Text key, const TextArguments& arguments) {
    try {
        // Thrown to the handler below, so that a missing text and a bad pattern are logged in the
        // same way.
        if (!text) throw std::invalid_argument("there is no such text");
        return FormatText(*text, arguments);
    } catch (const std::exception& exception) {
        Log::Error("[Localize] Text format error: {}", key);
        Log::Exception(exception);
        // If formatting fails, the player sees the raw pattern with its placeholders; if the text
        // is missing, nothing.
        return text ? *text : std::string();
    }
}
std::string GameLocalize::GetTextFormat(Text term, const TextArguments& arguments) {
    return Format(Localization::Find(term), term, arguments);
}
std::string GameLocalize::GetTextTabFormat(Text key, Text tab, const TextArguments& arguments) {
    return Format(Localization::Find(tab, key), key, arguments);
}
// Here content is the pattern itself and not a key. If it cannot be formatted, it is returned
// unchanged.
std::string GameLocalize::StringFormat(Text content, const TextArguments& arguments) {
    try {
        return FormatText(content, arguments);
    } catch (const std::exception& exception) {
        Log::Exception(exception);
        return std::string(content);
    }
}

// ---- numbers

static std::string Colored(const std::string& text, Text color) {
    // The color is given without #: 12 with FF0000 becomes <color=#FF0000>12</color>. An empty
    // color adds no tag.
    return color.empty() ? text : fmt::format("<color=#{}>{}</color>", color, text);
}
static std::string Colored(int number, Text color) { return Colored(std::to_string(number), color); }

// The number is colored before it is inserted, so the words around it keep their own color.
std::string GameLocalize::GetDay(int day, Text color) { return GetTextTabFormat("day_format", "common", {Colored(day, color)}); }
std::string GameLocalize::GetPower(int power, Text color) { return GetTextFormat("gear/power", {Colored(power, color)}); }
std::string GameLocalize::GetOwened(int quantity, Text color) {
    return Phrases::Labelled(GetTextTab("owned", "gear"), Colored(quantity, color));
}
std::string GameLocalize::GetLevel(int level, Text color) { return GetTextTabFormat("level", "common", {Colored(level, color)}); }
std::string GameLocalize::GetLevel(int level, int levelMax) {
    // Both levels count from 0 but are shown from 1: level 4 of 9 gives 5/10. From level 9 on, the
    // text for the highest level replaces the numbers.
    std::string shown = level < levelMax ? fmt::format("{}/{}", level + 1, levelMax + 1) : GetText("hero/max_level");
    return GetTextFormat("common/level", {shown});
}
std::string GameLocalize::GetLevelNone(int level) {
    // The pattern gets no arguments; the level is appended after a space, exactly as passed.
    return fmt::format("{} {}", GetTextTabFormat("level_none", "common"), level);
}
std::string GameLocalize::GetSale(int percent) {
    // The leading space belongs to the argument: 20 is inserted as " 20%".
    return GetTextTabFormat("sale_format", "common", {fmt::format(" {}%", percent)});
}
std::string GameLocalize::GetLimit(LimitType limitType, int limit) {
    // None has no text, so it returns before a key is built from its name.
    if (limitType == LimitType::None) return {};
    return GetTextTabFormat("limit_" + LowerNameOf(limitType), "shop", {limit});
}

// ---- places

std::string GameLocalize::UnlockAt(int mapId, ChapterMode chapterMode, int stage) {
    // Map and stage count from 0 and are shown from 1: mapId 0 with stage 4 reads as 1 and 5.
    // UnlockAtFormat and UnlockShort do the same.
    return GetTextFormat("daily_dungeon/unlock", {mapId + 1, stage + 1, GetChapterMode(chapterMode)});
}
std::string GameLocalize::UnlockAtFormat(int mapId, ChapterMode chapterMode, int stage) {
    return GetTextTabFormat("unlock_at_format", "survival", {mapId + 1, stage + 1, GetChapterMode(chapterMode)});
}
std::string GameLocalize::UnlockShort(int mapId, ChapterMode chapterMode, int stage) {
    return GetTextFormat("daily_dungeon/unlock_short", {mapId + 1, stage + 1, GetChapterMode(chapterMode)});
}
std::string GameLocalize::CompleteStage(int chapter, ChapterMode chapterMode, int stage) {
    // Unlike the unlock texts, this adds nothing to chapter and stage, so callers pass the numbers
    // as they should appear.
    return GetTextTabFormat("complete_stage", "campaign", {chapter, stage, GetChapterMode(chapterMode)});
}

// ---- names

std::string GameLocalize::GetGameMode(GameMode gameMode) {
    // The keys are written out because they follow no common pattern and lie in different tabs. A
    // mode without a case gets an empty name.
    switch (gameMode) {
        case GameMode::Campaign: return GetTextTab("campaign", "common");
        case GameMode::Tower: return GetTextTab("tower_of_doom", "account_info");
        case GameMode::DailyDungeon: return GetTextTab("daily_dungeon_mode", "daily_dungeon");
        case GameMode::Survival: return GetTextTab("survival", "account_info");
        case GameMode::Arena: return GetTextTab("arena", "account_info");
        default: return {};
    }
}
// The key is the enumerator's name in lower case, as in many methods below. Renaming an enumerator
// therefore means renaming its key in the texts too.
std::string GameLocalize::GetChapterMode(ChapterMode chapterMode) { return GetTextTab(LowerNameOf(chapterMode), "campaign"); }
// Inside the class, CampaignType means this method; the leading :: reaches the enum.
std::string GameLocalize::CampaignType(::CampaignType campaignType) {
    return GetTextTab("campaign_type_" + LowerNameOf(campaignType), "campaign");
}
std::string GameLocalize::GetCampaignTypeDecription(::CampaignType campaignType) {
    return GetTextTab("campaign_type_" + LowerNameOf(campaignType) + "_des", "campaign");
}
std::string GameLocalize::GetDailyDungeonType(DailyDungeonType dungeonType) {
    return GetTextTab(LowerNameOf(dungeonType) + "_dungeon", "daily_dungeon");
}
std::string GameLocalize::GetDungeonLevel(DailyDungeonLevel dungeonLevel) {
    return GetTextTab(LowerNameOf(dungeonLevel), "daily_dungeon");
}
// Reads the dungeon from BattleStartData, so it must have been set there before.
std::string GameLocalize::GetCurrentDailyDungeon() { return GetDailyDungeonType(BattleStartData::Instance().dungeonType); }
std::string GameLocalize::GetIntroDailyDungeon() {
    return GetCurrentDailyDungeon() + " (" + GetDungeonLevel(BattleStartData::Instance().dungeonLevel) + ")";
}
std::string GameLocalize::GetUnlockFeatureType(UnlockFeatureType unlockFeatureType) {
    return GetTextTab(LowerNameOf(unlockFeatureType), "unlock_feature");
}
std::string GameLocalize::GetAttackType(AttackType attackType) {
    return GetTextTab(LowerNameOf(attackType) + "_type", "boss_raid");
}
std::string GameLocalize::GetDamageType(DamageType damageType) {
    return GetTextTab(LowerNameOf(damageType) + "_damage", "boss_raid");
}
std::string GameLocalize::ClassHero(UnitType unitType) { return GetTextTab(LowerNameOf(unitType) + "_class", "hero"); }
std::string GameLocalize::GetNameBoss(UnitType unitType) {
    // Uses the unit's number instead of its name: unit 500 has the key name_enemy_500. Renumbering
    // units would give them other names.
    return GetTextTab(fmt::format("name_enemy_{}", int(unitType)), "campaign");
}
// The key keeps the enumerator's capital letters, unlike the lower-case keys around it.
std::string GameLocalize::GetStatName(CustomStatKeyType statKey) { return GetTextTab(NameOf(statKey), "stat"); }
std::string GameLocalize::GetEquipmentName(EquipmentType equipmentType) { return GetTextTab(LowerNameOf(equipmentType), "gear"); }
std::string GameLocalize::GetGradeName(GradeType gradeType) { return GetTextTab(LowerNameOf(gradeType), "common"); }
// Builds a temporary ticket item to ask for its name, so tickets are named by the same code as
// other items.
std::string GameLocalize::GetTickeType(TicketType ticketType) { return BaseItem(int(ticketType), 0, ItemType::Ticket).Name(); }
std::string GameLocalize::GetCurrency(ItemType itemType) { return GetTextTab(LowerNameOf(itemType), "common"); }

std::string GameLocalize::GetAmount(const BaseItem& item) {
    return GetTextTabFormat("amount", "item", {item.quantity, item.Name()});
}
std::string GameLocalize::GetAmount(Text quantity, Text name) { return GetTextTabFormat("amount", "item", {quantity, name}); }
// Joins the items from left to right: with A, B and C, the pattern first joins A and B, then that
// result and C. The pattern thus supplies the separator for each language. One item gives its
// plain amount, and no items give an empty string.
std::string GameLocalize::GetAmounts(const Items& items) {
    std::string text;
    for (const auto& item : items)
        text = text.empty() ? GetAmount(*item) : GetTextTabFormat("amounts", "item", {text, GetAmount(*item)});
    return text;
}

std::string GameLocalize::GetItemName(const BaseItem& item) {
    // Type and ID are both numbers in the key: type 2 with ID 5 looks up ui/item_name_2_5.
    return GetText(fmt::format("ui/item_name_{}_{}", int(item.type), item.id));
}
std::string GameLocalize::GetItemName(const Items& items) {
    std::string lines;
    // Each name ends with a line break, the last one included. An item without a text leaves an
    // empty line.
    for (const auto& item : items) lines += GetItemName(*item) + "\n";
    return lines;
}

std::string GameLocalize::EnhanceItem(const BaseItem& material) {
    // The material's name is shown in the color of its grade.
    const std::string& color = ConfigConstants::Instance().ColorOf(material.GetGradeType());
    return GetTextTabFormat("enhance_item_decription", "blacksmith", {Colored(material.Name(), color)});
}

// ---- the content check

template <class Value> static void AskAll(std::string (*name)(Value)) {
    for (Value value : ValuesOf<Value>())
        if (int(value) >= 0) name(value);
}
TEXT_CHECK([] {
    using Names = GameLocalize;
    AskAll(Names::GetChapterMode);
    AskAll(Names::CampaignType);
    AskAll(Names::GetCampaignTypeDecription);
    AskAll(Names::GetDailyDungeonType);
    AskAll(Names::GetDungeonLevel);
    AskAll(Names::GetGameMode);
    AskAll(Names::GetUnlockFeatureType);
    AskAll(Names::GetStatName);
    AskAll(Names::GetEquipmentName);
    AskAll(Names::GetGradeName);
    AskAll(Names::GetTickeType);
    AskAll(Names::GetCurrency);
    AskAll(Names::GetDamageType);
    // Asks for these two attack types only, instead of going through the whole enum.
    for (AttackType type : {AttackType::Melee, AttackType::Range}) Names::GetAttackType(type);
    // GetLimit has a second parameter and so does not fit AskAll. The 1 merely fills the pattern.
    for (LimitType type : ValuesOf<LimitType>()) Names::GetLimit(type, 1);
    // Units from 500 up are asked for a boss name and those from 0 to 499 for a class name;
    // negative ones are skipped.
    for (UnitType unit : ValuesOf<UnitType>())
        if (int(unit) >= 500) Names::GetNameBoss(unit);
        else if (int(unit) >= 0) Names::ClassHero(unit);
});
