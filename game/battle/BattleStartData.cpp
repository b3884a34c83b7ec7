/*
 * Answers what the chosen battle is and scores the attempt. Map, stage and chapter mode live in
 * the stored campaign preferences, and the getters read them there on each call, so tables,
 * records and titles follow the last choice. StartBattle copies the star conditions of that stage,
 * RequipmentTrigger feeds them events, and CalculateStar counts those that are met. The choice
 * must therefore be made before StartBattle. Ids count from 0 here, while scene names, paths and
 * titles count from 1.
 */
#include "game/battle/BattleStartData.hpp"

#include <algorithm>
#include <cstdio>

#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignPrefsData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/server/services/ArenaService.hpp"

static CampaignPrefsData& Chosen() { return PrefsRoamingData::Instance()->CampaignPrefsData(); }
static CampaignRoamingData& Campaign() { return PlayerSave().CampaignRoamingData(); }

// Saves each choice, also that of a stage which is never started: the menu shows the same place after a restart.
template <class T> static void Choose(T& field, T value) {
    // exchange stores the new value and returns the old one, so choosing the same value again
    // saves nothing.
    if (std::exchange(field, value) != value) Chosen().SaveData(false, false);
}

int BattleStartData::MapID() const { return Chosen().mapId; }
void BattleStartData::SetMapID(int mapId) { Choose(Chosen().mapId, mapId); }
int BattleStartData::StageID() const { return Chosen().stageId; }
void BattleStartData::SetStageID(int stageId) { Choose(Chosen().stageId, stageId); }
ChapterMode BattleStartData::ChapterMode() const { return Chosen().chapterMode; }
void BattleStartData::SetChapterMode(::ChapterMode mode) { Choose(Chosen().chapterMode, mode); }

std::vector<UnitType> BattleStartData::Heroes() const {
    std::vector<UnitType> heroes;
    // The order matters: the primary hero comes first. An empty slot is left out, so the list may
    // also be empty.
    for (UnitType hero : {Campaign().primaryHero, Campaign().secondaryHero})
        if (hero != UnitType::None) heroes.push_back(hero);
    return heroes;
}

// ---- starting an attempt

void BattleStartData::StartBattle() {
    // A copy, so that progress stays out of the stage's own data; Clean then resets it for the new
    // attempt.
    stageRequipments = GetCurrentStageData().requiment;
    for (StageRequiment& each : stageRequipments) each.Clean();
}

std::optional<std::pair<int, int>> BattleStartData::ParseStageName(const std::string& nameScene) {
    int map = 0, stage = 0, end = 0;
    // %n stores the number of characters read, but only if all before it matched, so end stays 0
    // on a failed match. "Map_3_Stage_12" gives end 14, its full length, and the pair 2, 11;
    // "Map_3_Stage_12b" also gives 14 but is 15 long, and is refused.
    std::sscanf(nameScene.c_str(), "Map_%4d_Stage_%4d%n", &map, &stage, &end);
    if (end == 0 || size_t(end) != nameScene.size()) return std::nullopt;
    return std::pair(map - 1, stage - 1);
}

void BattleStartData::StartBattle(const std::string& nameScene) {
    auto stage = ParseStageName(nameScene);
    // A name that does not parse chooses the first stage of the first map and leaves the star
    // conditions as they were.
    SetMapID(stage ? stage->first : 0);
    SetStageID(stage ? stage->second : 0);
    if (stage) StartBattle();
}

void BattleStartData::RequipmentTrigger(StageRequimentType type, int value) {
    for (StageRequiment& each : stageRequipments) each.Trigger(type, value);
}

int BattleStartData::CalculateStar(bool isWin) const {
    if (gameMode != GameMode::Campaign) return -1;
    if (!isWin) return 0;
    // The win itself is worth one star: with two conditions met the result is 3.
    return 1 + int(std::count_if(stageRequipments.begin(), stageRequipments.end(), [](const StageRequiment& each) {
               return each.IsComplete();
           }));
}

int BattleStartData::GetIndexLevel() const { return gameMode == GameMode::Campaign ? int(ChapterMode()) : 0; }
int BattleStartData::CalculateStageId() const {
    return GamePlayUtility::CalculateStageId(gameMode, MapID(), ChapterMode(), GetStage());
}

// ---- tables and records of the stage

const DailyDungeonData& BattleStartData::GetDailyDungeonData() const {
    return BaseData::Instance().DailyDungeonData().GetCurrentDungeonData();
}
StageData& BattleStartData::GetCurrentStageData() const {
    ChapterData& chapter = BaseData::Instance().CampaignData().GetOrCreateChapter(MapID());
    // A negative stage id falls back to the first stage.
    return chapter.GetOrCreateMode(ChapterMode()).GetStageOrCreate(std::max(0, StageID()), campaignType);
}
CampaignModeUserData& BattleStartData::GetCurrentCampaignModeUserData() const {
    return Campaign().GetOrCreateMap(MapID()).GetOrCreateChapterMode(ChapterMode());
}
StageUserData& BattleStartData::GetCurrentStageUserData() const { return GetCurrentCampaignModeUserData().GetStage(StageID()); }

float BattleStartData::DamageFactor(TeamType team) const {
    return gameMode == GameMode::Arena ? ArenaService::Instance().GetReduceDamagePercent(team) : 1;
}

bool BattleStartData::IsMapUnlockDavadezu() const {
    return BaseData::Instance().FeatureData().GetOrCreateUnlockFeatureData(UnlockFeatureType::Davadezu).IsPlayStage();
}

std::string BattleStartData::GetEnvironment(int mapId, int stageId, CampaignType campaignType) {
    // Map 0 and stage 4 of type Normal end in Map_1/Enviroment_Map_1_Stage_5. Other types put
    // their name in place of the number, so stageId has no effect on them.
    return fmt::format("MapEnvironment/Campaign/Map_{0}/Enviroment_Map_{0}_Stage_{1}", mapId + 1,
                       campaignType == CampaignType::Normal ? std::to_string(stageId + 1) : NameOf(campaignType));
}

std::string BattleStartData::GetLight(int mapId, ::ChapterMode mode) {
    return fmt::format("MapEnvironment/Campaign/Map_{}/Light_{}", mapId + 1, NameOf(mode));
}

// ---- the stage's name

std::string BattleStartData::GetStageStr(int stage, CampaignType campaignType) {
    if (campaignType == CampaignType::Normal) return std::to_string(stage + 1);
    return GameLocalize::GetTextTab("campaign_type_" + LowerNameOf(campaignType), "campaign");
}

std::string BattleStartData::GetTitleCampaignStage(const std::string& color) const {
    auto text = [](const std::string& key) { return GameLocalize::GetText("campaign/" + key, true); };
    std::string stage = GameLocalize::ToUpper(GetStageStr(StageID(), campaignType));
    std::string title = fmt::format("{} {}-{} ", text("stage"), MapID() + 1, stage), mode = text(LowerNameOf(ChapterMode()));
    // Only the mode is coloured; color is given without a leading #.
    return title + (color.empty() ? fmt::format("({})", mode) : fmt::format("<color=#{}>({})</color>", color, mode));
}
