/*
 * Decides whether campaign progress has opened a feature and, if asked, tells the player what is
 * missing. Both kinds of condition read the player's save through Progress and give their result
 * to PassOrTell. The list of features comes from sheet rows, and RefreshData then puts the
 * remotely configured gacha stage on top, so it has to run after the rows are parsed. The check at
 * the end compares the list with the dungeon table and the tower's requirement, and logs where
 * they disagree.
 */
#include "game/config/FeatureTable.hpp"

#include "engine/core/Log.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

SHEETS(FeatureTable, ParseDataUnlockFeature, "Features");

static MapUserData& Progress(int chapter) { return PlayerSave().CampaignRoamingData().GetOrCreateMap(chapter); }
// Returns isPassed unchanged, so that a condition can report and return in one statement. Without
// a notification manager the message is dropped and the result stays the same. Callers build the
// text before the call, even when the condition is met.
static bool PassOrTell(bool isPassed, bool canNoti, const std::string& text) {
    if (!isPassed && canNoti && NotificationManager::Instance()) NotificationManager::Instance()->SetData(text);
    return isPassed;
}

// ---- one feature

bool UnlockFeatureData::CheckPassCondition(bool canNoti) const {
    return PassOrTell(Progress(ChapterId).GetOrCreateChapterMode(chapterMode).GetStage(StageId).isComplete, canNoti, UnlockAt());
}
bool UnlockFeatureData::IsPlayStage() const {
    const BattleStartData& battle = BattleStartData::Instance();
    // All three must match, because chapter and stage numbers repeat on each difficulty.
    return battle.ChapterMode() == chapterMode && battle.MapID() == ChapterId && battle.StageID() == StageId;
}
std::string UnlockFeatureData::UnlockAt() const { return GameLocalize::UnlockAt(ChapterId, chapterMode, StageId); }

void UnlockFeatureData::ParseData(const CSVRow& row) {
    chapterMode = ::ParseData<ChapterMode>(row, "chapter_mode");
    ChapterId = ParseDataToInt(row, "chapter_id");
    StageId = ParseDataToInt(row, "stage_id");
    // The hero cell may be absent. None then marks a feature that brings no hero, and
    // GetFeatureOfHero relies on that mark.
    hero = row.Find("hero") ? ::ParseData<UnitType>(row, "hero") : UnitType::None;
    heroLevel = ParseDataToInt(row, "hero_level");
}

bool FeatureRequireItem::CheckPassCondition(bool canNoti) const {
    // Null stands for "not passed": it is the result for any mode but Campaign, and also when the
    // chapter has no current difficulty.
    CampaignModeUserData* current = GameMode == GameMode::Campaign ? Progress(MapId).GetCampaignCurrent() : nullptr;
    // A current difficulty above the required one passes whatever its stage. On the same
    // difficulty the highest completed stage decides: with StageId 4, a maximum of 4 passes and 3
    // does not. The comparison needs the values of ChapterMode to rise from easier to harder.
    bool isPassed = current &&
        (current->modeType > DifficultyType ||
         (current->modeType == DifficultyType && current->GetMaxStageComplete() >= StageId));
    return PassOrTell(isPassed, canNoti, GetText());
}
std::string FeatureRequireItem::GetText() const {
    // Other modes have no stage that would meet the requirement, so there is none to name.
    return GameMode == GameMode::Campaign ? GameLocalize::UnlockAt(MapId, DifficultyType, StageId) : GameLocalize::CommingSoon();
}

// ---- the table of all features

UnlockFeatureData& FeatureTable::GetOrCreateUnlockFeatureData(UnlockFeatureType featureType) {
    // The list holds pointers, so the returned reference stays valid when the list grows. Parsing
    // the sheet again drops the entries, so do not keep the reference across that.
    return GetOrCreate(unlockFeatureDatas, &UnlockFeatureData::featureType, featureType);
}
const UnlockFeatureData* FeatureTable::GetFeatureOfHero(UnitType hero) const {
    auto found = std::ranges::find(unlockFeatureDatas, hero, [](const auto& feature) { return feature->hero; });
    // None has to be excluded explicitly: features without a hero store None, so the search would
    // return the first of them.
    return hero == UnitType::None || found == unlockFeatureDatas.end() ? nullptr : found->get();
}
UnlockFeatureType FeatureTable::GetStagePlaying() const {
    // The first match in list order wins, so a second feature at the same stage would never be
    // returned.
    for (const auto& feature : unlockFeatureDatas)
        if (feature->IsPlayStage()) return feature->featureType;
    return UnlockFeatureType::None;
}

void FeatureTable::RefreshData() {
    // Replaces the stage only; chapter and difficulty remain those of the entry. Stages count from
    // 0, so the default of 0 means the first stage.
    GetOrCreateUnlockFeatureData(UnlockFeatureType::Gacha).StageId =
        GameRemoteConfig::Instance().GetValue("unlock_gacha_stage", 0);
}

void FeatureTable::ParseDataUnlockFeature(const CSVRows& rows) {
    // Without this, reading the sheet a second time would add every feature again.
    unlockFeatureDatas.clear();
    for (const CSVRow& row : rows) {
        UnlockFeatureData& feature = *unlockFeatureDatas.emplace_back(std::make_shared<UnlockFeatureData>());
        feature.featureType = ::ParseData<UnlockFeatureType>(row, "unlock_feature_type");
        feature.ParseData(row);
    }
}

// ---- the content check

// Features that announce a new difficulty of a daily dungeon. The dungeon table decides which stage opens that difficulty, so
// the feature must name the same stage. The first one in this list also opens the screen of the dungeons.
static const struct {
    UnlockFeatureType feature;
    DailyDungeonType type;
    DailyDungeonLevel level;
} dungeons[] = {
    {UnlockFeatureType::Endless_Dungeon_Gold_Easy, DailyDungeonType::Gold, DailyDungeonLevel::Easy},
    {UnlockFeatureType::Endless_Dungeon_Gold_Normal, DailyDungeonType::Gold, DailyDungeonLevel::Normal},
    {UnlockFeatureType::Endless_Dungeon_Gold_Hard, DailyDungeonType::Gold, DailyDungeonLevel::Hard},
    {UnlockFeatureType::Endlees_Dungeon_Enhance_Stone_Easy, DailyDungeonType::EnhancementStone, DailyDungeonLevel::Easy},
    {UnlockFeatureType::Endlees_Dungeon_Enhance_Stone_Normal, DailyDungeonType::EnhancementStone, DailyDungeonLevel::Normal},
    {UnlockFeatureType::Endlees_Dungeon_Enhance_Stone_Hard, DailyDungeonType::EnhancementStone, DailyDungeonLevel::Hard},
    {UnlockFeatureType::Endless_Dungeon_EXP_Easy, DailyDungeonType::ExpHero, DailyDungeonLevel::Easy},
    {UnlockFeatureType::Endless_Dungeon_EXP_Normal, DailyDungeonType::ExpHero, DailyDungeonLevel::Normal},
    {UnlockFeatureType::Endless_Dungeon_EXP_Hard, DailyDungeonType::ExpHero, DailyDungeonLevel::Hard},
};

CONTENT_CHECK([] {
    FeatureTable& table = BaseData::Instance().FeatureData();
    std::map<std::tuple<ChapterMode, int, int>, UnlockFeatureType> places;
    for (const auto& feature : table.unlockFeatureDatas) {
        // For a place that is already taken, emplace inserts nothing and returns the existing
        // entry. If two features both name stage 5 of the same chapter and difficulty,
        // place->second is the first one and the message can name both.
        auto [place, isNew] =
            places.emplace(std::tuple(feature->chapterMode, feature->ChapterId, feature->StageId), feature->featureType);
        if (!isNew)  // each feature needs its own stage, since a victory announces only one feature
            Log::Error("Data/FeatureData: {} and {} open with the same stage", NameOf(place->second),
                       NameOf(feature->featureType));
    }
    for (const auto& dungeon : dungeons) {
        const UnlockFeatureData& feature = table.GetOrCreateUnlockFeatureData(dungeon.feature);
        // GetDungeonData throws when the table lacks the pair, which leaves this function before
        // the remaining comparisons are made.
        const MapUnlockRequirement& opens =
            BaseData::Instance().DailyDungeonData().GetDungeonData(dungeon.type, dungeon.level).mapUnlockRequirement;
        if (std::tuple(feature.chapterMode, feature.ChapterId, feature.StageId) !=
            std::tuple(opens.unlockMapType, opens.unlockMapId, opens.unlockStage))
            Log::Error("Data/FeatureData: {} is announced at another stage than it opens", NameOf(dungeon.feature));
    }
    // The tower's stage is stored twice: this entry serves the announcement,
    // FeatureRequireTowerMode the condition.
    const UnlockFeatureData& tower = table.GetOrCreateUnlockFeatureData(UnlockFeatureType::Tower_Mode);
    const FeatureRequireItem& opens = table.FeatureRequireTowerMode;
    if (std::tuple(tower.chapterMode, tower.ChapterId, tower.StageId) !=
        std::tuple(opens.DifficultyType, opens.MapId, opens.StageId))
        Log::Error("Data/FeatureData: the tower is announced at another stage than it opens");
});
