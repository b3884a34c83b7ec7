/*
 * Takes a snapshot of a save's progress for its backup, turns it into text for the player, and
 * checks heads that come from the server. Time is kept in seconds and shown in the device's time
 * zone.
 */
#include "game/server/services/BackupHead.hpp"

#include <ctime>

#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"

BackupHead BackupHead::Of(BaseRoamingData& save) {
    BackupHead head;
    head.time = GameSetup::Time().NowInSeconds();
    CampaignRoamingData::Position reached = save.CampaignRoamingData().GetStageUnlock();
    head.chapter = reached.chapterId;
    head.mode = reached.chapterMode;
    head.stage = reached.stageId;
    head.heroes = save.UnitRoamingData().GetUnitUnlock();
    return head;
}

std::string BackupHead::Describe() const {
    char date[32];
    std::time_t moment = time;
    std::strftime(date, sizeof date, "%Y-%m-%d %H:%M", std::localtime(&moment));
    return fmt::format("{}, {}", date, DescribeProgress());
}

std::string BackupHead::DescribeProgress() const {
    std::string text =
        GameLocalize::GetTextFormat("campaign/map_stage_intro", {chapter + 1, stage + 1, GameLocalize::GetChapterMode(mode)});
    for (UnitType hero : heroes) text += ", " + NameOf(hero);
    return text;
}

bool BackupHead::CheckReply() const {
    auto isPlace = [](int number) { return number >= 0 && number < 1000; };
    // replaces holds an Id, so its limit must exceed that of saveId: 64 characters, a space and up
    // to 20 for the time make 85.
    return saveId.size() <= 64 && replaces.size() <= 128 && IsPlausibleTime(time) && isPlace(chapter) && isPlace(stage) &&
        !NameOf(mode).empty() && heroes.size() <= 64;
}
