#pragma once
#include "engine/core/Type.hpp"
#include "game/core/CSVReader.hpp"
#include "game/items/GradeType.hpp"
#include "game/items/ItemType.hpp"

struct Sprite;

// Anything that can be owned, paid or won: a reward, a cost, a drop, a shop entry, an entry of the inventory.
class BaseItem {
public:
    KEYED("00", int, id);
    KEYED("01", int, quantity);  // in a cost, the sign does not matter
    KEYED("02", ItemType, type);
    KEYED("03", int64_t, itemId);  // identifies a single piece of equipment or a rune; 0 for items that stack
    KEYED("04", int, branchType);  // slot of equipment or type of rune; -1: any
    bool isBlack = false;          // lists draw it dark, and automatic selection skips it
    bool forceShowLocal = false;   // the details popup shows the definition, not the owned piece

    BaseItem() = default;
    virtual ~BaseItem() = default;
    BaseItem(int id, int quantity, ItemType type, int64_t itemId = 0, int branchType = 0)
        : id(id), quantity(quantity), type(type), itemId(itemId), branchType(branchType) {}
    BaseItem(int quantity, ItemType type) : BaseItem(0, quantity, type) {}
    explicit BaseItem(ItemType type) : BaseItem(0, 0, type) {}
    BaseItem(const CSVRow& row, const std::string& prefix) { ParseData(row, prefix); }

    void SetData(const BaseItem& item);  // copies the stored fields, but not isBlack and forceShowLocal
    virtual void ParseData(const CSVRow& row);
    void ParseData(const CSVRow& row, const std::string& prefix);

    bool IsSame(const BaseItem& other) const { return IsSameID(other) && itemId == other.itemId; }
    bool IsSameID(const BaseItem& other) const { return id == other.id && type == other.type && branchType == other.branchType; }

    virtual std::string GetLog() const;
    virtual std::string Name() const;
    virtual std::string Decripton() const;
    GradeType GetGradeType() const;  // items other than equipment and runes are Common
    const Sprite* Icon() const;
    const Sprite* IconDetail() const;
    const Sprite* IconFull() const;                         // the icon without a frame
    int GetCoinSell() const;                                // sale price of one item, in gold
    std::string GetStatRune(std::string_view color) const;  // the bonus of a rune, as text
};
using BaseItems = std::vector<std::shared_ptr<BaseItem>>;  // shared: several lists may hold, merge and sort the same items

// These functions read an item from a table row. The first reads only the quantity, and returns null if it is not positive.
// The second reads the columns whose names begin with title + "reward_".
std::shared_ptr<BaseItem> ParseData(const CSVRow& row, const std::string& column, ItemType type, int id = 0, int branchType = 0);
std::shared_ptr<BaseItem> ParseData(const CSVRow& row, const std::string& title);
void AddItemIgnoreNone(BaseItems& items, std::shared_ptr<BaseItem> item);
