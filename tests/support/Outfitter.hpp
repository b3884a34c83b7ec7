// A player in the menu with plenty of money, and taps that the tests of the equipment screens share.
#pragma once
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/saving/AutoSaveData.hpp"
#include "game/ui/inventory/UIInventory.hpp"
#include "tests/support/Menu.hpp"

// The static helpers change the records directly, while the others work on the open screens and
// need the panel in question to be showing.
class Outfitter : public Menu {
public:
    using Piece = std::shared_ptr<AccessoryItem>;

    Outfitter() {
        // GameData outlives a single test, so the sort order is reset here and again in the
        // destructor. Otherwise an order chosen in one test would change the grid positions in
        // another.
        GameData::Instance().ResetSort();
        SetAmount(ItemType::Coin, 1000000);
    }
    ~Outfitter() { GameData::Instance().ResetSort(); }

    static std::shared_ptr<BaseItem> Give(const BaseItem& item) { return DataUtility::AddData(item, "test", true); }
    // Takes the first row of the table that fits, so equal arguments give the same kind of piece
    // again.
    static Piece GivePiece(GradeType grade, EquipmentType slot = EquipmentType::Helm, int set = -1) {  // set -1: any or none
        return GiveFirst([=](const BaseEquipmentItemData& kind) {
            return kind.gradeType == grade && kind.EquipmentType() == slot && (set < 0 || kind.set == set);
        });
    }
    static Piece GiveWeapon(GradeType grade, WeaponType weapon) {
        return GiveFirst([=](const BaseEquipmentItemData& kind) { return kind.gradeType == grade && kind.weaponType == weapon; });
    }
    // The hero who joins next gets the best helm, so that he needs no other.
    static void DressNextHero() {
        Owned().Equip(*GivePiece(GradeType::Ultimate), PlayerSave().UnitRoamingData().GetUnitAwaited());
    }
    static std::shared_ptr<BaseItem> GiveRune(int grade, int runeType = 0) {
        return Give({grade, 1, ItemType::Rune, 0, runeType});
    }
    static int Amount(ItemType type, int id = 0) { return PlayerSave().CurrencyRoammingData().GetQuantityCurrency(type, id); }
    // Gives the difference to the present amount, which may be negative: with 300 owned, a target
    // of 100 gives -200. It works on id 0 only.
    static void SetAmount(ItemType type, int amount) { Give({amount - Amount(type), type}); }
    static AccessoryRoamingData& Owned() { return PlayerSave().AccessoryRoamingData(); }
    static int Power() { return GameData::Instance().GetCalculateUnit(UnitType::Zedivi)->GetPower(); }

    PanelType Top() const { return (*this)->GetPanelTop() ? (*this)->GetPanelTop()->panelType : PanelType::none; }
    // Needs an open panel that contains the name, since neither is checked.
    SceneObject& Find(std::string_view name) const { return *(*this)->GetPanelTop()->Object().Find(name); }
    std::string Text(std::string_view name) const { return Find(name).Get<Label>()->text; }
    // Looks below the root by panel name, so the gear panel's grid is found even while another
    // panel lies on top of it.
    UIInventory& Grid() const { return *SceneObject::Root().Find(NameOf(Screen()))->Find("inventory")->Get<UIInventory>(); }

    void OpenWith(PanelType type, const std::shared_ptr<BaseItem>& item) { Open(type, item); }
    void TapCell(const BaseItem& item) {
        int index = Grid().GetItemIndex(item);
        REQUIRE(index >= 0);
        // A row holds five items: index 12 is the third item of the third row, 12 / 5 = 2 and 12 %
        // 5 = 2. The click handler is called directly, so unlike Tap this does not look for a
        // button by name.
        static_cast<UIInventoryItem*>(Grid().scrollRect->CellAt(index / 5))->baseItems[size_t(index % 5)]->OnClickButton();
        play.Run(0.6);
    }
    // Loads the stored records, like the next start.
    void Restart() {
        (*this)->CloseAllMenu();
        // Changes still waiting to be saved must be stored before the records are loaded again, or
        // they would be lost.
        AutoSaveData::Flush();
        BaseRoamingData::LoadAndSetData();
        // Results computed from the previous records must not survive the reload.
        GameData::Instance().ClearCache();
    }

private:
    template <class Fits> static Piece GiveFirst(Fits fits) {
        // The cast relies on the item type given here being Equipment.
        for (const auto& kind : BaseData::Instance().AccessoryData().equipments)
            if (fits(*kind)) return std::static_pointer_cast<AccessoryItem>(Give({kind->id, 1, ItemType::Equipment}));
        // FAIL leaves the test case by an exception, so the null below never reaches a caller.
        FAIL("the table has no such piece");
        return nullptr;
    }
    PanelType Screen() const { return (*this)->IsShowing(PanelType::PanelGear) ? PanelType::PanelGear : Top(); }
};
