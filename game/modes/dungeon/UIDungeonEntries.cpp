/*
 * Shows the two entry counts of one dungeon kind and offers another entry. SetData remembers the
 * kind, because the plus button and the answer to its offer arrive later and need it; a paid
 * answer adds a key to the record and runs SetData again to redraw.
 */
#include "game/modes/dungeon/UIDungeonEntries.hpp"

#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"

REGISTER(UIDungeonEntries);

void UIDungeonEntries::SetData(DailyDungeonType kind) {
    dungeonType = kind;
    const DailyDungeonUserData& entries = PlayerSave().DailyDungeonRoamingData().GetOrCreateDungeons(kind);
    auto gold = [](int count) { return DataUtility::ChangeColor(std::to_string(count), "D7B234"); };
    textRemain->SetText(GameLocalize::GetTextFormat("daily_dungeon/remaining_time", {gold(entries.numberKey)}));
    textRemainPaid->SetText(GameLocalize::GetTextFormat("daily_dungeon/remaining_paid_time", {gold(entries.numberKeyPaid)}));
    // The button depends on the paid count alone, so it disappears at 0 even while numberKey is
    // above 0.
    buttonPlus->SetActive(entries.numberKeyPaid > 0);
}

void UIDungeonEntries::HandleOnPlus() {
    DataUtility::ShowPopupAddDailyDungeon(dungeonType, {this, &UIDungeonEntries::HandleOnOfferDone});
}

void UIDungeonEntries::HandleOnOfferDone(bool isPaid) {
    if (!isPaid) return;
    PlayerSave().DailyDungeonRoamingData().GetOrCreateDungeons(dungeonType).AddKey();
    SetData(dungeonType);
}
