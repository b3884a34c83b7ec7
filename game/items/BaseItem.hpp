#pragma once
#include "engine/core/Type.hpp"
#include "game/core/CSVReader.hpp"
#include "game/items/GradeType.hpp"
#include "game/items/ItemType.hpp"

struct Sprite;

// Whatever can be owned, paid or won: a reward, a cost, a drop, a shop entry, an entry of the inventory.
class BaseItem {
public:
    KEYED("00", int, id);
    KEYED("01", int, quantity);  // negative in a cost
    KEYED("02", ItemType, type);
    KEYED("03", int64_t, itemId);  // of an owned piece of equipment or rune; 0 for what stacks
    KEYED("04", int, branchType);  // its slot or kind of rune; -1 stands for any
    bool isBlack = false;          // lists draw it dark, and automatic picks leave it out
    bool forceShowLocal = false;   // the details popup shows its definition, not the owned piece

    BaseItem() = default;
    virtual ~BaseItem() = default;
    BaseItem(int id, int quantity, ItemType type, int64_t itemId = 0, int branchType = 0)
        : id(id), quantity(quantity), type(type), itemId(itemId), branchType(branchType) {}
    BaseItem(int quantity, ItemType type) : BaseItem(0, quantity, type) {}
    explicit BaseItem(ItemType type) : BaseItem(0, 0, type) {}
    BaseItem(const CSVRow& row, const std::string& prefix) { ParseData(row, prefix); }

    void SetData(const BaseItem& item);  // all that is stored, and none of the marks
    virtual void ParseData(const CSVRow& row);
    void ParseData(const CSVRow& row, const std::string& prefix);

    bool IsSame(const BaseItem& other) const { return IsSameID(other) && itemId == other.itemId; }
    bool IsSameID(const BaseItem& other) const { return id == other.id && type == other.type && branchType == other.branchType; }

    virtual std::string GetLog() const;
    virtual std::string Name() const;
    virtual std::string Decripton() const;
    GradeType GetGradeType() const;  // of equipment and runes; all else is Common
    const Sprite* Icon() const;
    const Sprite* IconDetail() const;
    const Sprite* IconFull() const;                         // without a frame around it
    int GetCoinSell() const;                                // gold for one
    std::string GetStatRune(std::string_view color) const;  // what it adds, for the player
};
using BaseItems = std::vector<std::shared_ptr<BaseItem>>;  // views mark, merge and reorder the same items

// The readers of cells that hold items: a quantity alone, none below 1; the columns that begin with title + "reward_".
std::shared_ptr<BaseItem> ParseData(const CSVRow& row, const std::string& column, ItemType type, int id = 0, int branchType = 0);
std::shared_ptr<BaseItem> ParseData(const CSVRow& row, const std::string& title);
void AddItemIgnoreNone(BaseItems& items, std::shared_ptr<BaseItem> item);
