/*
 * Gives items of any type their texts, grade, selling price and icons, and reads them from design
 * sheets. What id and branchType mean depends on the type: id is a grade for a random rune, a unit
 * for a hero and a ticket type for a ticket. Name and Decripton therefore switch on the type to
 * build a text key, and fall back on the type's own name. The free functions at the end turn sheet
 * columns into items and collect them in lists.
 */
#include "game/items/BaseItem.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/equipment/RuneTable.hpp"
#include "game/config/equipment/SellItemTable.hpp"
#include "game/config/units/SkinTable.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/TicketType.hpp"

// ---- texts

static std::string Text(const std::string& key, const TextArguments& arguments = {}) {
    return GameLocalize::GetTextTabFormat(key, "item", arguments);
}
static std::string Grade(int id) { return DataUtility::GetString(GradeType(id)); }
static std::string Slot(int branchType) { return GameLocalize::GetEquipmentName(EquipmentType(branchType)); }
// A branchType of -1 stands for a piece of any slot and has its own key. Name uses the key as it
// is, and Decripton appends \"_desc\", so both texts must exist for each slot.
static std::string PieceKey(int branchType) {
    return branchType == -1 ? "random_equipment_piece" : "random_" + LowerNameOf(EquipmentType(branchType)) + "_equipment_piece";
}

std::string BaseItem::Name() const {
    // Appends quantity after the given values. Those passed below are all texts, which leaves
    // quantity as the first whole number.
    auto named = [this](const std::string& key, const auto&... values) {
        return Text(key, {values..., quantity});  // the first whole number selects the singular or the plural
    };
    switch (type) {
        case ItemType::RandomRune: return named("random_rune", Grade(id));
        case ItemType::Hero: return NameOf(UnitType(id));
        case ItemType::Rune: return GameLocalize::GetTextTab("rune_name_" + LowerNameOf(RuneType(branchType)), "blacksmith");
        case ItemType::Equipment:
            // When the tables lack the id, the break leads to the general name of the type at the
            // end, so there is still a text. Skins work the same way.
            if (const auto& equipment = BaseData::Instance().AccessoryData().GetEquipment(id)) return equipment->Name();
            break;
        case ItemType::Skin:
            if (const SkinData* skin = BaseData::Instance().SkinData().GetSkin(id)) return skin->GetTitle();
            break;
        case ItemType::EquipmentPiece: return named(PieceKey(branchType), Grade(id));
        case ItemType::Exp: return named(fmt::format("exp_{}", id));
        case ItemType::EnhancementStones: return named(fmt::format("enhancestone_{}", id));
        case ItemType::Ticket: return named(LowerNameOf(TicketType(id)) + "ticket");
        case ItemType::RandomEquipment: return named(fmt::format("randomequipment_{}", id));
        case ItemType::RandomEquipmentType: return named("randomequipmenttype", Grade(id), Slot(branchType));
        case ItemType::ExpHero: return named("exphero", NameOf(UnitType(id)));
        // Both selections share one name, but not one description: Decripton has no case for them
        // and uses a key for each type.
        case ItemType::WeaponUltimateProSelection:
        case ItemType::EquipmentUltimateProSelection: return named("select_ultimate_pro");
        default: break;
    }
    // Reached by types without a case of their own, and by equipment and skins that were not
    // found.
    return named(LowerNameOf(type));
}

std::string BaseItem::Decripton() const {
    switch (type) {
        case ItemType::RandomRune: return Text("randomrune_desc", {Grade(id)});
        case ItemType::Hero: return Text("hero_desc", {NameOf(UnitType(id))});
        // Name() gives the skin's title, or the general name when the skin is unknown.
        case ItemType::Skin: return Text("skin_hero_desc", {Name()});
        case ItemType::EquipmentPiece:
            return Text(PieceKey(branchType) + "_desc", {ConfigConstants::Instance().NunberOpenEquipmentPiece, Grade(id)});
        case ItemType::Exp: return Text(fmt::format("exp_{}_desc", id));
        case ItemType::Ticket: return Text(LowerNameOf(TicketType(id)) + "ticket_desc");
        case ItemType::RandomEquipment: return Text("randomequipment_desc", {Grade(id)});
        case ItemType::RandomEquipmentType: return Text("randomequipmenttype_desc", {Grade(id), Slot(branchType)});
        case ItemType::ExpHero: return Text("exphero_desc", {NameOf(UnitType(id))});
        default: return Text(LowerNameOf(type) + "_desc");
    }
}

// Returns an empty text for items other than runes and for runes without data. Only the value with
// its plus sign is coloured, not the name of the stat.
std::string BaseItem::GetStatRune(std::string_view color) const {
    auto rune = type == ItemType::Rune ? BaseData::Instance().AccessoryData().GetRuneData(*this) : nullptr;
    if (!rune) return {};
    return Phrases::StatValue(DataUtility::ChangeColor("+" + rune->stat.GetValue(), color), rune->stat.GetKey());
}

std::string BaseItem::GetLog() const {
    return fmt::format("id: {}, itemid: {}, type: {}, branch: {}", id, itemId, NameOf(type), branchType);
}

// Asks for the texts of sample items so that their keys get looked up; the returned strings do not
// matter. A type whose keys depend on id or branchType needs its own loop here, because the first
// loop sets only the type.
TEXT_CHECK([] {
    auto ask = [](const BaseItem& item) {
        item.Name();
        item.Decripton();
    };
    for (ItemType type : DataUtility::EnumToList<ItemType>()) ask(BaseItem(type));
    for (GradeType grade : DataUtility::EnumToList<GradeType>()) ask({int(grade), 1, ItemType::EnhancementStones});
    for (GradeType grade : DataUtility::EnumToList<GradeType>()) ask({int(grade), 1, ItemType::RandomEquipment});
    for (TicketType ticket : DataUtility::EnumToList<TicketType>()) ask({int(ticket), 1, ItemType::Ticket});
    // The values are id, quantity, type, itemId and branchType. The kind of rune goes last because
    // Name reads it from branchType, and the same holds for the slot in the next loop.
    for (RuneType rune : ValuesOf<RuneType>()) ask({0, 1, ItemType::Rune, 0, int(rune)});
    for (EquipmentType slot : ValuesOf<EquipmentType>()) ask({0, 1, ItemType::EquipmentPiece, 0, int(slot)});
    for (int exp : {0, 1}) ask({exp, 1, ItemType::Exp});
});

// ---- kind and value

GradeType BaseItem::GetGradeType() const {
    // Equipment has its grade in the tables, so an unknown id gets the grade of the empty
    // definition. The id of a rune is its grade, and other types count as Common.
    if (type == ItemType::Equipment) return AccessoryItem::LocalDataOf(id).gradeType;
    return type == ItemType::Rune ? GradeType(id) : GradeType::Common;
}
// Depends on the grade alone and is not multiplied by quantity. Other types bring 0.
int BaseItem::GetCoinSell() const {
    if (type == ItemType::Equipment) return BaseData::Instance().SellItemData().GetQuantityGold(GetGradeType());
    return type == ItemType::Rune ? BaseData::Instance().RuneData().GetSellRune(GetGradeType()) : 0;
}

const Sprite* BaseItem::Icon() const { return BaseData::Instance().GetIcon(*this); }
const Sprite* BaseItem::IconDetail() const { return BaseData::Instance().GetIconDetail(*this); }
// Equipment may have a large picture in the \"Gacha\" atlas, named after its id; without one, and
// for other types, the normal icon is used.
const Sprite* BaseItem::IconFull() const {
    const Sprite* full = type == ItemType::Equipment ? BaseData::Instance().GetSpriteAtlas("Gacha", std::to_string(id)) : nullptr;
    return full ? full : Icon();
}

// Copies only the five fields of BaseItem. Given an AccessoryItem, it leaves the stats, levels and
// runes behind, which is why the constructor of AccessoryItem rolls new ones.
void BaseItem::SetData(const BaseItem& item) {
    id = item.id;
    quantity = item.quantity;
    type = item.type;
    itemId = item.itemId;
    branchType = item.branchType;
}

// ---- design sheets

void BaseItem::ParseData(const CSVRow& row) {
    id = ParseDataToInt(row, "id");
    quantity = ParseDataToInt(row, "quantity");
    // The leading colons are needed, because the member functions named ParseData hide the free
    // template.
    type = ::ParseData<ItemType>(row, "type");
    itemId = ParseDataToInt(row, "item_id");
    branchType = ParseDataToInt(row, "branch_type");
}

// Kinds of items of which a grant adds only one, whatever its quantity.
static bool IsGrantedSingly(ItemType type) {
    using enum ItemType;
    // Types left out, such as EquipmentPiece and RandomEquipment, may have a larger quantity in a
    // sheet.
    constexpr ItemType single[] = {Rune,
                                   RandomRune,
                                   RuneSelection,
                                   Equipment,
                                   WeaponSelection,
                                   EquipmentsSelectionNotWeapon,
                                   WeaponUltimateProSelection,
                                   EquipmentUltimateProSelection,
                                   Hero,
                                   Skin};
    return std::ranges::count(single, type) > 0;
}

// The prefix lets one row hold several items: \"reward_\" reads reward_id, reward_quantity and so
// on.
void BaseItem::ParseData(const CSVRow& row, const std::string& prefix) {
    id = ParseDataToInt(row, prefix + "id");
    quantity = ParseDataToInt(row, prefix + "quantity");
    type = ::ParseData<ItemType>(row, prefix + "type");
    // Stops on a misleading row instead of granting less than it says: 3 of Hero throws, while 1
    // passes. The type has to be parsed before this test, so the item is already partly filled
    // when it throws.
    if (quantity > 1 && IsGrantedSingly(type))
        throw std::invalid_argument(fmt::format("{}: {}quantity: {} of {} would bring one; list each by itself", row.place,
                                                prefix, quantity, NameOf(type)));
    itemId = ParseDataToInt(row, prefix + "item_id");
    branchType = ParseDataToInt(row, prefix + "branch_type");
}

// Here the column holds just the quantity, and the caller supplies the rest. An amount below 1
// gives null, which AddItemIgnoreNone then leaves out.
std::shared_ptr<BaseItem> ParseData(const CSVRow& row, const std::string& column, ItemType type, int id, int branchType) {
    int quantity = ParseDataToInt(row, column);
    return quantity < 1 ? nullptr : std::make_shared<BaseItem>(id, quantity, type, 0, branchType);
}
// With the title \"first_\" the columns start with \"first_reward_\". Unlike the overload above,
// this one never returns null, even for a quantity of 0.
std::shared_ptr<BaseItem> ParseData(const CSVRow& row, const std::string& title) {
    return std::make_shared<BaseItem>(row, title + "reward_");
}
// Keeps null pointers out of the list, so results of ParseData can be passed in without a test.
void AddItemIgnoreNone(BaseItems& items, std::shared_ptr<BaseItem> item) {
    if (item) items.push_back(std::move(item));
}
