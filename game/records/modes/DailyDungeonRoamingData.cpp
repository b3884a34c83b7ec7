/*
 * Gives out the daily dungeon entries and opens difficulties. RefreshData first brings each
 * dungeon up to date and then lets OpenLevels compare the campaign position with the requirements.
 * A purchase moves an entry from numberKeyPaid to numberKey, and playing uses one up. Difficulties
 * once opened are not closed again here.
 */
#include "game/records/modes/DailyDungeonRoamingData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/records/saving/StoredRange.hpp"

static void SaveDungeons() { PlayerSave().DailyDungeonRoamingData().SaveData(false, false); }

DailyDungeonUserData& DailyDungeonRoamingData::GetOrCreateDungeons(DailyDungeonType type) {
    DailyDungeonUserData& dungeon = GetOrCreate(dungeons, &DailyDungeonUserData::dungeonType, type);
    // A timeKey of 0 marks a new dungeon, which gets its first entries here instead of waiting for
    // the next general refresh.
    if (dungeon.timeKey == 0) dungeon.RefreshData();
    return dungeon;
}

void DailyDungeonRoamingData::OpenLevels() {
    // Worked out once for all dungeons, since GetStageUnlock has to search the chapters.
    CampaignRoamingData::Position position = PlayerSave().CampaignRoamingData().GetStageUnlock();
    for (auto& dungeon : dungeons) dungeon->CheckActiveLevel(position);
}

void DailyDungeonRoamingData::RefreshData() {
    for (auto& dungeon : dungeons) dungeon->RefreshData();
    OpenLevels();
}

void DailyDungeonUserData::RefreshData() {
    // Gives each difficulty a place in lists from shorter saves. It must happen before
    // CanActiveLevel, which uses the level as an index unchecked.
    levelComplete.resize(5);
    if (ResetTime::BeginDay(timeKey)) Refill();
}

void DailyDungeonUserData::Refill() {
    const ConfigConstants& constants = ConfigConstants::Instance();
    // Raises the count to the daily number but does not add to it: with 2 a day, 1 left becomes 2,
    // and 5 left stay 5.
    numberKey = std::max(numberKey, constants.DailyDungeonTicketGetPerDay);
    numberKeyPaid = std::max(numberKeyPaid, constants.DailyDungeonTicketPaidGetPerDay);
}

bool DailyDungeonUserData::CanActiveLevel(const CampaignRoamingData::Position& position, DailyDungeonLevel dungeonLevel) {
    Flag& isOpen = levelComplete[size_t(dungeonLevel)];
    // An open difficulty skips the requirements, so it stays open even if they are raised later.
    if (isOpen) return true;
    const DailyDungeonData& needed = BaseData::Instance().DailyDungeonData().GetDungeonData(dungeonType, dungeonLevel);
    if (PlayerSave().AccountRoamingData().level < needed.AccountLevelRequirement ||
        !needed.mapUnlockRequirement.CanActiveRequirment(position.chapterId, position.chapterMode, position.stageId))
        return false;
    // isOpen refers to the place in levelComplete, so this changes the stored flag. Saving happens
    // only on this change, not on each check.
    isOpen = true;
    SaveDungeons();
    return true;
}

void DailyDungeonUserData::CheckActiveLevel(const CampaignRoamingData::Position& position) {
    for (DailyDungeonLevel level : ValuesOf<DailyDungeonLevel>()) CanActiveLevel(position, level);
}

int DailyDungeonUserData::GetLevelMaxCanActive() const {
    // Goes from the hardest down and does not ask whether the easier ones are open too.
    for (int level = int(DailyDungeonLevel::Hard); level >= 0; level--)
        if (levelComplete[size_t(level)]) return level;
    return -1;
}

// Takes from numberKey while it lasts, then from numberKeyPaid. Check beforehand that an entry is
// left, because the count is not tested for 0 here.
void DailyDungeonUserData::UseKeyOrKeyPad() {
    (numberKey > 0 ? numberKey : numberKeyPaid)--;
    SaveDungeons();
}

void DailyDungeonUserData::AddKey() {
    // With 0 entries and 2 purchases left, the result is 1 and 1.
    numberKey++;
    numberKeyPaid--;
    SaveDungeons();
}

void DailyDungeonRoamingData::Repair() {
    std::erase_if(dungeons, [](const auto& dungeon) { return NameOf(dungeon->dungeonType).empty(); });
    for (const auto& dungeon : dungeons) {
        ClampCount(dungeon->numberKey);
        ClampCount(dungeon->numberKeyPaid);
    }
}

void DailyDungeonRoamingData::CheatKey() {
    // timeKey is not touched, so the next daily refill still comes at its usual time.
    for (const auto& dungeon : dungeons) dungeon->Refill();
}
