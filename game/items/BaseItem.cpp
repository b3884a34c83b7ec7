#include "game/items/BaseItem.hpp"

#include <fmt/core.h>

// ---- texts

std::string BaseItem::GetLog() const {
    return fmt::format("id: {}, itemid: {}, type: {}, branch: {}", id, itemId, NameOf(type), branchType);
}
std::string BaseItem::Name() const { return NameOf(type); }  // TODO: localised, with the items
std::string BaseItem::Decripton() const { return {}; }
GradeType BaseItem::GetGradeType() const {
    return type == ItemType::Rune ? GradeType(id) : GradeType::Common;
}  // TODO: equipment

// ---- design sheets

void BaseItem::ParseData(const CSVRow& row) {
    id = ParseDataToInt(row, "id");
    quantity = ParseDataToInt(row, "quantity");
    type = ::ParseData<ItemType>(row, "type");
    itemId = ParseDataToInt(row, "item_id");
    SetBranchType(ParseDataToInt(row, "branch_type"));
}

void BaseItem::ParseData(const CSVRow& row, const std::string& prefix) {
    id = ParseDataToInt(row, prefix + "id");
    quantity = ParseDataToInt(row, prefix + "quantity");
    type = ::ParseData<ItemType>(row, prefix + "type");
    itemId = ParseDataToInt(row, prefix + "item_id");
    branchType = ParseDataToInt(row, prefix + "branch_type");
}

std::shared_ptr<BaseItem> ParseData(const CSVRow& row, const std::string& column, ItemType type, int id, int branchType) {
    int quantity = ParseDataToInt(row, column);
    return quantity < 1 ? nullptr : std::make_shared<BaseItem>(id, quantity, type, 0, branchType);
}
std::shared_ptr<BaseItem> ParseData(const CSVRow& row, const std::string& title) {
    return std::make_shared<BaseItem>(row, title + "reward_");
}
void AddItemIgnoreNone(BaseItems& items, std::shared_ptr<BaseItem> item) {
    if (item) items.push_back(std::move(item));
}
