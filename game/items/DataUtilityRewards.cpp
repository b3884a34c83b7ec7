// Lists of rewards, and "choose one" rewards.
#include <fmt/format.h>

#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/TimeManager.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/ItemUse.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/server/services/EventService.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

// Copies the items themselves, so a quantity changed in the result leaves the originals alone.
// Null entries are dropped, and an item of a subclass comes out as a plain BaseItem.
BaseItems DataUtility::Clone(const BaseItems& items) {
    BaseItems copies;
    for (const auto& item : items)
        if (item) copies.push_back(std::make_shared<BaseItem>(*item));
    return copies;
}

// Whether two equal rewards of this type can become one with their sum as quantity. Equipment and runes cannot, since a grant
// adds only one piece, whatever the quantity.
static bool CanMerge(ItemType type) {
    using enum ItemType;
    return type != Rune && type != RandomRune && type != Equipment && type != RandomEquipment && type != RandomEquipmentType;
}
// Adds up equal rewards, working on copies because the sums are written into the items. It goes
// from back to front, so Gem 5, Coin 10, Gem 3 gives Gem 8, Coin 10.
BaseItems DataUtility::OptimalBaseItem(const BaseItems& items) {
    BaseItems merged;
    BaseItems rest = Clone(items);
    for (; !rest.empty(); rest.pop_back()) {
        const BaseItem& item = *rest.back();
        auto same = std::ranges::find_if(merged, [&](auto& each) { return CanMerge(item.type) && each->IsSame(item); });
        if (same == merged.end()) merged.push_back(rest.back());
        else (*same)->quantity += item.quantity;
    }
    return merged;
}

std::string DataUtility::CalculateNoti(const BaseItems& items) {
    if (items.empty()) return GameLocalize::GetText("common/tap_to_close");
    GradeType best = GradeType::Common;
    // Only equipment whose itemId is 0 counts. The best grade decides, so an Ultimate piece hides
    // a Legendary one, and lower grades give an empty text.
    for (const auto& item : items)
        if (item->type == ItemType::Equipment && item->itemId == 0) best = std::max(best, item->GetGradeType());
    if (best == GradeType::Ultimate) return GameLocalize::GetText("common/receive_ultimate");
    return best == GradeType::Legendary ? GameLocalize::GetText("common/receive_legendary") : std::string();
}

// ---- choices

static const BaseItem* ChoiceOf(const std::string& source, int row, int column) {
    EquipmentSelectRoamingData& choices = PlayerSave().EquipmentSelectRoamingData();
    return choices.GetItem(DataUtility::GetKeyItemSelect(source, row, column));
}
static void Tell(const std::string& notice) {
    if (MenuManager::Instance()) MenuManager::Instance()->ShowNotification(notice);
}

std::string DataUtility::GetKeyItemSelect(const std::string& source, int indexRow, int indexColumn) {
    // The numbers are written one after the other, not added: source shop, row 2 and column 5 give
    // shop20005.
    return fmt::format("{}{}{}", source, indexRow * 1000, indexColumn);
}
std::string DataUtility::GetKeyItemSelect(const BaseItems& list, const BaseItem& item, const std::string& source, int index) {
    // Compares addresses, so that two equal rewards get columns of their own. A copy of a listed
    // item is not found and gets column -1.
    auto place = std::ranges::find(list, &item, [](auto& each) { return each.get(); });
    return GetKeyItemSelect(source, index, place == list.end() ? -1 : int(place - list.begin()));
}

BaseItems DataUtility::RemoveItemSelect(const BaseItems& items) {
    BaseItems rest = items;
    std::erase_if(rest, [](auto& item) { return IsItemSelect(item->type); });
    return rest;
}
// Puts a copy of the player's choice in place of each "choose one" item. Items without a choice
// are left out, so the result can be shorter.
static BaseItems Convert(const BaseItems& items, const std::string& source, bool isOneForAll) {
    BaseItems converted;
    // The index counts ordinary items too: for Coin, RuneSelection from shop, the choice is looked
    // up as shop01, or as shop00 with isOneForAll.
    for (size_t i = 0; i < items.size(); i++)
        if (!IsItemSelect(items[i]->type)) converted.push_back(items[i]);
        else if (const BaseItem* choice = ChoiceOf(source, 0, isOneForAll ? 0 : int(i)))
            converted.push_back(std::make_shared<BaseItem>(*choice));
    return converted;
}
BaseItems DataUtility::CheckAndConvertItemSelect(const BaseItems& items, const std::string& source) {
    return Convert(items, source, false);
}
BaseItems DataUtility::CheckAndConvertItemSelectForce(const BaseItems& items, const std::string& source) {
    return Convert(items, source, true);
}

bool DataUtility::CanClaimItemSelect(const std::string& source, bool showNoti, int row, int column) {
    bool isChosen = ChoiceOf(source, row, column);
    if (!isChosen && showNoti) Tell(GameLocalize::RequireSelectItem());
    return isChosen;
}
static bool CheckNotOwned(const BaseItem& item) {
    // Only heroes and skins can be owned, which is why the toast below takes whatever is not a
    // hero for a skin.
    if (!ItemUse::IsOwned(item)) return true;
    const EventHero4UserData& event = PlayerSave().EventOnlineRoamingData().eventHero4UserData;
    Ref<NotificationManager> toasts = NotificationManager::Instance();
    // A pre-ordered item counts as owned too, but gets its own text with the time left, so this
    // test comes before the toast.
    if (event.Owes(item))
        Tell(GameLocalize::GetTextFormat("event/pre_order_complete_desc",
                                         {TimeManager::FormatSecondsToDDHHMMSS(event.TimeRemainPreOrder())}));
    else if (toasts) item.type == ItemType::Hero ? toasts->OwnedHero(UnitType(item.id)) : toasts->OwnedSkin(item.id);
    return false;
}

bool DataUtility::CanAndShowNotiReward(const BaseItems& items) {
    // Stops at the first owned item, so at most one notice appears. An empty list passes.
    return std::ranges::all_of(items, [](const auto& item) { return CheckNotOwned(*item); });
}

bool DataUtility::CheckCanClaimItemSelect(const BaseItems& items, const std::string& source) {
    // Looks for choices in the same places as CheckAndConvertItemSelect: row 0 and the item's own
    // index. The first failure shows its notice and ends the check.
    for (size_t i = 0; i < items.size(); i++) {
        if (IsItemSelect(items[i]->type) && !ChoiceOf(source, 0, int(i))) {
            Tell(GameLocalize::GetText("shop/require_select_before_buy"));
            return false;
        }
        if (!CheckNotOwned(*items[i])) return false;
    }
    return true;
}

BaseItems DataUtility::GetDataSelect(const BaseItem& item, EquipmentType slot) {
    if (item.type == ItemType::RuneSelection) {
        BaseItems runes;
        for (RuneType type : EnumToList<RuneType>())
            runes.push_back(std::make_shared<BaseItem>(item.id, 1, ItemType::Rune, 0, int(type)));
        return runes;
    }
    bool isOfSet = IsUltimateProSelect(item.type);  // then item.id is the set (-1: any), otherwise the grade
    GradeType grade = isOfSet ? GradeType::Ultimate : GradeType(item.id);
    BaseEquipments all = BaseData::Instance().AccessoryData().GetEquipmentGrade(grade, slot);
    std::erase_if(all, [&](auto& piece) {
        // A choice by grade leaves out sets 3 to 99 at Ultimate: sets 2 and 100 stay, set 3 goes.
        // Lower grades keep every set.
        if (!isOfSet) return grade == GradeType::Ultimate && piece->set >= 3 && piece->set <= 99;
        // A negative id or branchType sets no limit. An EquipmentUltimateProSelection with id 4
        // and branchType -1 keeps all Ultimate pieces of set 4 in the slot.
        return (item.type == ItemType::WeaponUltimateProSelection && !piece->IsProSet()) ||
            (item.id >= 0 && piece->set != item.id) || (item.branchType >= 0 && int(piece->weaponType) != item.branchType);
    });
    // Hands out copies, so that callers cannot change the definitions in the tables.
    return Clone({all.begin(), all.end()});
}

// Takes the first choice on offer, but for WeaponUltimateProSelection the first whose set has an
// open event. Null if nothing fits.
std::shared_ptr<BaseItem> DataUtility::GetDataAutoSelect(const BaseItem& item, EquipmentType slot) {
    for (const auto& choice : GetDataSelect(item, slot)) {
        if (item.type != ItemType::WeaponUltimateProSelection) return choice;
        // The choices are plain items without a set, so the definition is looked up again.
        int set = BaseData::Instance().AccessoryData().GetEquipment(*choice)->set;
        if (EventService::Instance().CheckOpenEvent(GetEventOnlineTypeFromSet(set), false)) return choice;
    }
    return nullptr;
}
