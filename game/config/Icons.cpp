// The icons of BaseData: builds sprite names from types and ids.
#include <fmt/format.h>

#include "engine/drawing/Sprite.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/LanguageTable.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/config/units/EffectType.hpp"
#include "game/core/constants/EquipmentType.hpp"
#include "game/core/constants/StatType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/ExpType.hpp"
#include "game/items/RuneType.hpp"
#include "game/items/TicketType.hpp"

// Joins both names to a path: "Heros" and "hero_die" become "Atlas/Heros/hero_die". Except for the
// avatars, all icon methods here end in this lookup, so its null for a missing sprite reaches
// their callers unless they have a fallback.
const Sprite* BaseData::GetSpriteAtlas(std::string_view atlasName, std::string_view spriteName) const {
    return SpriteRef::Find(fmt::format("Atlas/{}/{}", atlasName, spriteName));
}

// An unknown index shows the first avatar of the table. The method is not const because
// LanguageData() may have to load its table.
const Sprite* BaseData::GetIconAvatar(int index) {
    const std::vector<AvatarItemData>& all = LanguageData().avatar;
    for (const AvatarItemData& avatar : all)
        if (avatar.index == index) return SpriteRef::Find(avatar.sprite);
    return all.empty() ? nullptr : SpriteRef::Find(all[0].sprite);
}

const Sprite* BaseData::GetUnlockFeatured(UnlockFeatureType feature) const {
    // A copy, since the loop may shorten it: Endless_Dungeon_Gold_Hard becomes
    // Endless_Dungeon_Gold.
    std::string name = NameOf(feature);  // all difficulties of a dungeon share an icon
    // These prefixes must be spelled exactly like the values of UnlockFeatureType, "Endlees"
    // included, or the difficulties no longer share their icon.
    for (const char* dungeon : {"Endless_Dungeon_Gold", "Endlees_Dungeon_Enhance_Stone", "Endless_Dungeon_EXP"})
        if (name.starts_with(dungeon)) name = dungeon;
    return GetSpriteAtlas("Menu", name);
}
const Sprite* BaseData::GetIconStat(StatType stat) const {
    // None stands for a locked slot and gives "RefiningLock".
    return GetSpriteAtlas("Menu", "Refining" + (stat == StatType::None ? "Lock" : NameOf(stat)));
}
const Sprite* BaseData::GetEffectIcon(EffectType effect) const { return GetSpriteAtlas("Heros", NameOf(effect)); }
// Sprite names are in lower case, so "DE" finds "de". An empty country, or one without a flag,
// gets the flag "us".
const Sprite* BaseData::GetCountry(const std::string& country) const {
    const Sprite* flag = country.empty() ? nullptr : GetSpriteAtlas("Country", LowerCase(country));
    return flag ? flag : GetSpriteAtlas("Country", "us");
}
const Sprite* BaseData::GetBackgroundShopItem(ItemType item) const { return GetSpriteAtlas("Shop", "bg_" + LowerNameOf(item)); }
const Sprite* BaseData::GetGradeBackground(GradeType grade) const { return GetSpriteAtlas("Item", LowerNameOf(grade) + "_slot"); }
const Sprite* BaseData::GetSkinBorder(GradeType grade) const {
    return GetSpriteAtlas("Skin", "skin_border_" + LowerNameOf(grade));
}

// ---- units

const Sprite* BaseData::GetIconEnemy(UnitType unit) const { return GetSpriteAtlas("Tower", std::to_string(int(unit))); }
// Hero sprites are named after the hero and the kind of picture: Zedivi with "icon" gives
// "Zedivi_icon".
const Sprite* BaseData::GetIconBaseHero(UnitType hero, std::string_view nameIcon) const {
    return GetSpriteAtlas("Heros", fmt::format("{}_{}", NameOf(hero), nameIcon));
}
const Sprite* BaseData::GetIconSkillHero(UnitType hero, int skillIndex) const {
    return GetIconBaseHero(hero, fmt::format("skill_{}", skillIndex));
}
const Sprite* BaseData::GetIconSkillHeroBW(UnitType hero, int skillIndex) const {
    return GetIconBaseHero(hero, fmt::format("skill_{}_bw", skillIndex));
}
const Sprite* BaseData::GetIconSkillPassiveHero(UnitType hero, int skillIndex) const {
    return GetIconBaseHero(hero, fmt::format("skill_passive_{}", skillIndex));
}
const Sprite* BaseData::GetBackgroundHero(UnitType hero) const { return GetSpriteAtlas("HerosBG", NameOf(hero) + "_background"); }
const Sprite* BaseData::GetBackgroundPassiveHero(UnitType hero) const {
    // Uses the hero's name in lower case, unlike the other hero sprites.
    return GetSpriteAtlas("Heros", "background_passive_" + LowerNameOf(hero));
}

// ---- items

const Sprite* BaseData::GetIcon(const BaseItem& item) const {
    // The meaning of id and branchType depends on the item's type. The names of grade and slot are
    // looked up for every item, but they mean something only in the cases below that use them.
    const std::string &kind = NameOf(item.type), &grade = NameOf(GradeType(item.id));
    const std::string& slot = NameOf(EquipmentType(item.branchType));
    switch (item.type) {
        case ItemType::Equipment: return GetSpriteAtlas("Item", std::to_string(item.id));
        case ItemType::Skin: return GetSpriteAtlas("Skin", std::to_string(item.id));
        case ItemType::Rune: return GetSpriteAtlas("Item", NameOf(RuneType(item.branchType)));
        // The kind keeps the two apart: Zedivi gives "HeroZedivi" or "ExpHeroZedivi".
        case ItemType::Hero:
        case ItemType::ExpHero: return GetSpriteAtlas("Item", kind + NameOf(UnitType(item.id)));
        case ItemType::Exp: return GetSpriteAtlas("Item", NameOf(ExpType(item.id)));
        case ItemType::Ticket: return GetSpriteAtlas("Item", NameOf(TicketType(item.id)) + "Ticket");
        case ItemType::EnhancementStones: return GetSpriteAtlas("Item", "EnhanceStone" + grade);
        case ItemType::RandomRune:
        case ItemType::RandomEquipment: return GetSpriteAtlas("Item", kind + grade);
        case ItemType::EquipmentPiece:
            // A branchType of -1 means that the piece belongs to no particular slot, so the name
            // ends with the grade.
            return GetSpriteAtlas("Item", kind + grade + (item.branchType == -1 ? std::string() : slot));
        case ItemType::RandomEquipmentType: return GetSpriteAtlas("Item", fmt::format("RandomEquipment_{}_{}", grade, slot));
        case ItemType::EquipmentsSelectionNotWeapon: return GetSpriteAtlas("Item", fmt::format("{}_{}_{}", kind, grade, slot));
        default: break;
    }
    // Types without a case are looked up by their own name, with a general info icon as the
    // fallback. The cases above return directly, so they yield null when their sprite is missing.
    const Sprite* sprite = GetSpriteAtlas("Item", kind);
    return sprite ? sprite : GetSpriteAtlas("Gacha", "info_icon");
}

namespace {

// Steps must stand in ascending order and end with `any`, because Pick takes the first one that is
// large enough.
struct Step {
    int most;  // highest quantity for this icon
    const char* sprite;
};
// The largest 32-bit int, so a last step with it accepts every quantity.
constexpr int any = 0x7fffffff;
// The limits are inclusive: 100 gems show "gem_3_icondetail", 101 show "gem_4_icondetail".
constexpr Step gems[] = {{1, "gem_1"},     {3, "gem_2"},  {100, "gem_3_icondetail"}, {1000, "gem_4_icondetail"},
                         {10000, "gem_5"}, {any, "gem_6"}};
constexpr Step coins[] = {{10, "gold_1"},     {1000, "gold_2"},    {10000, "gold_3"},
                          {100000, "gold_4"}, {1000000, "gold_5"}, {any, "gold_6"}};
constexpr Step skulls[] = {{1, "skull_key_pack_0"}, {2, "skull_ticket_2"},   {3, "skull_ticket_3"},
                           {5, "skull_ticket_5"},   {7, "skull_key_pack_1"}, {any, "skull_ticket_10"}};
// These are endings that follow the ticket's name. There is no step for a single ticket, because
// GetIconDetail handles that before it picks.
constexpr Step tickets[] = {{2, "_ticket_2"}, {3, "_ticket_3"}, {5, "_ticket_5"}, {any, "_ticket_10"}};

// The array's length is deduced from the argument. Quantities of zero or less get the first step,
// and the empty name is reached only by a list that does not end with `any`.
template <size_t count> const char* Pick(const Step (&steps)[count], int quantity) {
    for (const Step& step : steps)
        if (quantity <= step.most) return step.sprite;
    return "";
}

}  // namespace

const Sprite* BaseData::GetIconDetail(const BaseItem& item) const {
    if (item.type == ItemType::Gem) return GetSpriteAtlas("Shop", Pick(gems, item.quantity));
    if (item.type == ItemType::Coin) return GetSpriteAtlas("Shop", Pick(coins, item.quantity));
    // The id is read as a ticket type before the item's type is known; the name is used only after
    // the next line has confirmed that the item is a ticket with a known id.
    const std::string& ticket = LowerNameOf(TicketType(item.id));
    if (item.type != ItemType::Ticket || item.id < 0 || ticket.empty()) return GetIcon(item);
    // Has to come before the test for a single ticket: one skull ticket shows "skull_key_pack_0",
    // not the plain icon.
    if (TicketType(item.id) == TicketType::Skull) return GetSpriteAtlas("Shop", Pick(skulls, item.quantity));
    // Four tickets fall under the step for 5, so the name ends in "_ticket_5"; six or more end in
    // "_ticket_10".
    return item.quantity <= 1 ? GetIcon(item) : GetSpriteAtlas("Shop", ticket + Pick(tickets, item.quantity));
}
