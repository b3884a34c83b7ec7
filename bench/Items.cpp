// Measures what a player does with an inventory of 1,000 pieces of equipment. Each action must finish within a frame.
#include "bench/Bench.hpp"
#include "engine/core/World.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/SortType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/saving/AutoSaveData.hpp"

namespace {
AccessoryRoamingData& Owned() { return BaseRoamingData::Instance()->AccessoryRoamingData(); }

// Called in each set-up, because Measure clears the world and with it the AutoSaveData component.
// Old records are cleared before the pieces are given, so each measurement starts from the same
// inventory.
void Fill() {
    SceneObject::Make("Application").Add<AutoSaveData>();
    BaseRoamingData::ClearData();
    OwnThousandPieces();
}

// Equips the best piece in each slot, similar to the button "auto equip" on the gear screen.
void AutoEquip(UnitType hero) {
    for (EquipmentType slot : DataUtility::EnumToList<EquipmentType>()) {
        // `worn` is null if the slot is empty. Starting `best` from it means that a piece must
        // beat what the hero already wears.
        std::shared_ptr<AccessoryItem> worn = Owned().GetEquipmentEquiped(slot, hero), best = worn;
        for (const auto& piece : Owned().GetEquipments(slot, UnitType::None))
            if (DataUtility::CanEquip(piece->GetLocalData().weaponType, hero) &&
                DataUtility::CanShowUpStrength(best.get(), piece.get()))
                best = piece;
        // Also covers a slot with nothing worn and nothing suitable, where both are null.
        if (best == worn) continue;
        // Takes the old piece off first, so that the hero does not wear two in one slot.
        if (worn) worn->SetHeroEquipment(UnitType::None);
        best->SetHeroEquipment(hero);
    }
}

void BenchItems() {
    BaseData::readTable = Sheets::ReadTable;
    Measure("1,000 pieces filtered and sorted", 20, [] {
        Fill();
        return [] {
            AccessoryItems shown;
            // The filter works on one slot at a time, so the results are joined into one list
            // before sorting.
            for (EquipmentType slot : DataUtility::EnumToList<EquipmentType>())
                for (auto& piece : Owned().GetEquipmentsFilter(slot)) shown.push_back(std::move(piece));
            DataUtility::SortEquipment(std::move(shown), SortType::RarityDown);
        };
    });
    Measure("the best of 1,000 pieces put on, with the new stats", 20, [] {
        Fill();
        return [] {
            // Undresses the hero first, so that each run has the same work. Otherwise the second
            // run would find the best pieces already worn and change nothing.
            for (const auto& piece : Owned().GetEquipmentEquiped(UnitType::Zedivi)) piece->SetHeroEquipment(UnitType::None);
            AutoEquip(UnitType::Zedivi);
            GameData::Instance().GetCalculateUnit(UnitType::Zedivi)->GetPower();
        };
    });
    Measure("the stats of a hero in full gear, anew", 100, [] {
        Fill();
        AutoEquip(UnitType::Zedivi);
        BaseRoamingData::Instance()->UnitRoamingData().GetUnit(UnitType::Zedivi)->SetLevel(99);
        for (const auto& piece : Owned().GetEquipmentEquiped(UnitType::Zedivi))
            for (int rune = 0; rune < 3; rune++)
                piece->runes.push_back(std::make_shared<BaseItem>(5, 1, ItemType::Rune, 0, rune));
        return [] {
            // Without this, later runs could take the unit from the cache instead of calculating
            // its stats.
            GameData::Instance().ClearCacheHero();
            GameData::Instance().GetCalculateUnit(UnitType::Zedivi)->Stats();
        };
    });
    Measure("100 rewards granted and saved", 5, [] {
        Fill();
        return [] {
            BaseItems rewards;
            for (int i = 0; i < 100; i++) rewards.push_back(std::make_shared<BaseItem>(1, 1, ItemType::EnhancementStones));
            // Replaces the first stone, so the 100 rewards are 99 stones and one piece of
            // equipment.
            rewards[0] = std::make_shared<BaseItem>(15401, 1, ItemType::Equipment);
            DataUtility::AddData(rewards, "bench", true);
            // Takes the granted piece away again, so that the inventory does not grow from run to
            // run.
            for (const auto& piece : Owned().GetEquipments(BaseItem(15401, 1, ItemType::Equipment)))
                if (piece->itemId > 100) Owned().RemoveAccessory(*piece);
            // Lets some ticks pass within the measured time, so that the saving they do is counted
            // too.
            World::Run(0.2);
        };
    });
}
}  // namespace

BENCH(Items, BenchItems);
