// The content check of the chapters that this build opens: all are playable, and nothing requires a stage beyond them.
#include <fmt/format.h>

#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Templates.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/map/SpawnEnemyPoint.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/constants/PathConstants.hpp"

// The number is read from the GameSetup object in the start scene. Without that scene or object it
// is 0, so the loops over open chapters do nothing and CheckStageIsOpen reports whatever it is
// asked about.
static int CountOpenChapters() {
    const SceneObject* scene = Templates::Load("Scenes/StartScene");
    const GameSetup* setup = scene ? scene->GetInChildren<GameSetup>() : nullptr;
    return setup ? setup->limitUnlockChapter : 0;
}

// Chapters and stages count from 0, but the message shows them from 1: chapter 0, stage 4 is
// printed as 1-5. MaxStageInMode itself is still a valid stage, while the farm stage one above it
// is refused. The difficulty is not passed, because the same bounds are used for each of them.
static void CheckStageIsOpen(const std::string& what, int chapter, int stage) {
    if (chapter < 0 || chapter >= CountOpenChapters() || stage < 0 || stage > ConfigConstants::Instance().MaxStageInMode)
        Log::Error("{} waits for stage {}-{}, which is not open", what, chapter + 1, stage + 1);
}

// Collects the requirements of features, skill levels, daily dungeons and shop offers, and sends
// them all through CheckStageIsOpen. The text passed along names the sheet and entry, so that an
// error can be found in the data.
static void CheckUnlocksAreOpen() {
    const FeatureTable& features = BaseData::Instance().FeatureData();
    for (const auto& feature : features.unlockFeatureDatas)
        CheckStageIsOpen(fmt::format("Data/FeatureData: {}", NameOf(feature->featureType)), feature->ChapterId, feature->StageId);
    for (const auto& step : features.UpgradeSkillCondition)
        CheckStageIsOpen(fmt::format("Data/FeatureData: skill level {}", step.Level), step.RequireCondition.MapId,
                         step.RequireCondition.StageId);
    // Goes through every pair of dungeon type and level, not through the rows of the sheet.
    for (DailyDungeonType type : ValuesOf<DailyDungeonType>())
        for (DailyDungeonLevel level : ValuesOf<DailyDungeonLevel>()) {
            const auto& opens = BaseData::Instance().DailyDungeonData().GetDungeonData(type, level).mapUnlockRequirement;
            CheckStageIsOpen(fmt::format("Data/DailyDungeonData: {} {}", NameOf(type), NameOf(level)), opens.unlockMapId,
                             opens.unlockStage);
        }
    // The generic parameter lets one lambda serve both offer lists; their entries only need a
    // productNameId and a mapUnlockRequirement.
    auto checkOffers = [](const auto& offers) {
        for (const auto& offer : offers)
            CheckStageIsOpen("Data/ShopData: " + offer->productNameId, offer->mapUnlockRequirement.unlockMapId,
                             offer->mapUnlockRequirement.unlockStage);
    };
    checkOffers(BaseData::Instance().ShopData().featuredDatas);
    checkOffers(BaseData::Instance().ShopData().flashSales);
}
CONTENT_CHECK(CheckUnlocksAreOpen);

static void CheckOpenStagesHaveMaps() {
    // The farm stage is numbered right after the last normal stage. If MaxStageInMode were 9,
    // stages 0 to 9 would be normal and 10 the farm, which is why the loop below includes its
    // upper end.
    int farm = ConfigConstants::Instance().MaxStageInMode + 1;
    for (int chapter = 0; chapter < CountOpenChapters(); chapter++)
        for (int stage = 0; stage <= farm; stage++) {
            CampaignType type = stage == farm ? CampaignType::Farm : CampaignType::Normal;
            // A stage needs two text files, its map and its environment. Each is looked up
            // separately, so a stage that lacks both gives two errors.
            for (const std::string& path : {PathConstants::CampaignGD(chapter, stage, ChapterMode::Normal, type),
                                            BattleStartData::GetEnvironment(chapter, stage, type)})
                if (Content::Find(path + ".txt").empty()) Log::Error("Chapter {} is open, but there is no {}", chapter + 1, path);
        }
}
CONTENT_CHECK(CheckOpenStagesHaveMaps);

// Strong heroes kill each enemy with one hit, so no star may ask for a longer combo than the stage has enemies.
static void CheckStrongHeroesEarnStars() {
    using enum StageRequimentType;
    for (ChapterMode mode : ValuesOf<ChapterMode>())
        for (int chapter = 0; chapter < CountOpenChapters(); chapter++)
            for (int index = 0; const auto& stage :
                                BaseData::Instance().CampaignData().GetOrCreateChapter(chapter).GetOrCreateMode(mode).stages) {
                // The path is built from the stage's position in the list. This is the only place
                // where index advances, so it has to run once for each stage, before anything can
                // skip the rest.
                std::string path = PathConstants::CampaignGD(chapter, index++, mode, CampaignType::Normal);
                const SceneObject* map = Templates::Load(path);
                // A map that cannot be loaded counts as having 0 enemies, so its combo goals above
                // 0 are reported too.
                int enemies = map ? map->GetAllInChildren<SpawnEnemyPoint>().Count() : 0;
                // A goal may ask for exactly as many as there are enemies: with 12 spawn points,
                // 12 passes and 13 is an error. Goals of other types are not limited by the number
                // of enemies.
                for (const StageRequiment& goal : stage->requiment)
                    if ((goal.type == AchieveCombo || goal.type == DefeatMonsterSkill) && goal.count > enemies)
                        Log::Error("Data/CampaignData: \"{}\" cannot be reached with the {} enemies of {}", goal.Title(), enemies,
                                   path);
            }
}
CONTENT_CHECK(CheckStrongHeroesEarnStars);

// A difficulty opens after the last chapter of the one before, so its stages must be harder and pay more.
static void CheckChaptersRise() {
    CampaignTable& table = BaseData::Instance().CampaignData();
    // This runs before the loop asks for chapters by number, so a table that is too short ends the
    // check with a single error.
    if (int(table.chapters.size()) < CountOpenChapters()) return Log::Error("Data/CampaignData: chapters are open that it lacks");
    // Lives outside all three loops, so the comparison carries on across chapters and
    // difficulties. The first stage of a difficulty is compared with the last stage of the last
    // open chapter of the one before. Only the very first stage has nothing to compare with.
    const StageData* before = nullptr;
    for (ChapterMode mode : ValuesOf<ChapterMode>())
        for (int chapter = 0; chapter < CountOpenChapters(); chapter++)
            for (int index = 0; const auto& stage : table.GetOrCreateChapter(chapter).GetOrCreateMode(mode).stages) {
                // Power has to rise strictly, but rewards may stay level: after a stage with power
                // 100 and 50 gold, power 100 is an error while 50 gold is fine.
                if (before &&
                    (stage->recPower <= before->recPower || stage->GetGold() < before->GetGold() ||
                     stage->GetExpUnit() < before->GetExpUnit() || stage->GetExpAccount() < before->GetExpAccount()))
                    Log::Error("Data/CampaignData: chapter {} {}, stage {} is easier or pays less than the stage before it",
                               chapter, NameOf(mode), index);
                // Moves on even after an error, so each stage is measured against its direct
                // neighbour. Powers of 100, 300, 200 and 250 report only the 200.
                before = stage.get();
                index++;
            }
}
CONTENT_CHECK(CheckChaptersRise);
