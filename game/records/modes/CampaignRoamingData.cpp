/*
 * Works out from the won stages how far the player has come, and looks up the two chosen heroes.
 * GetIdChapterPlaying finds the furthest chapter on one difficulty; GetStageUnlock tries the
 * difficulties with it and adds the last won stage. These lookups create missing entries, so even
 * a question about progress can make the stored data grow.
 */
#include "game/records/modes/CampaignRoamingData.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"

static std::shared_ptr<UnitUserData> Hero(UnitType type) {
    return type == UnitType::None ? nullptr : PlayerSave().UnitRoamingData().GetUnit(type);
}
std::shared_ptr<UnitUserData> CampaignRoamingData::UnitPrimary() const { return Hero(primaryHero); }
std::shared_ptr<UnitUserData> CampaignRoamingData::UnitSecondary() const { return Hero(secondaryHero); }

int CampaignRoamingData::CountHeroActiveSet(int setId) const {
    int count = 0;
    for (UnitType hero : {primaryHero, secondaryHero})
        if (hero != UnitType::None && DataUtility::IsUnitEquipedActiveSet(hero, setId)) count++;
    return count;
}

MapUserData& CampaignRoamingData::GetOrCreateMap(int id) { return GetOrCreate(maps, &MapUserData::id, id); }

MapUserData& CampaignRoamingData::GetChapterCurrent() {
    // Follows the order of the list, not of the chapter ids. GetCampaignCurrent may add
    // difficulties to a chapter but no chapters to maps, so the loop stays valid.
    for (auto& map : maps)
        if (map->GetCampaignCurrent()) return *map;
    return GetOrCreateMap(0);
}

int CampaignRoamingData::GetIdChapterPlaying(ChapterMode mode) {
    auto progress = [&](int chapter) -> CampaignModeUserData& { return GetOrCreateMap(chapter).GetOrCreateChapterMode(mode); };
    // Searches downwards, so the first hit is the furthest. If chapter 1 is finished and nothing
    // beyond it is won, chapter 3 fails both tests, and chapter 2 is returned because the one
    // before it is finished. Chapter 0 needs no test, as it is the fallback.
    for (int chapter = GameSetup::OpenChapters() - 1; chapter > 0; chapter--)
        if (progress(chapter).GetMaxStageComplete() >= 0 || progress(chapter - 1).IsFinished()) return chapter;
    return 0;
}

CampaignRoamingData::Position CampaignRoamingData::GetStageUnlock() {
    Position position{0, ChapterMode::Normal, 0};
    // Chooses the hardest difficulty whose second chapter is open, or Normal.
    for (ChapterMode mode : {ChapterMode::Nightmare, ChapterMode::Hard, ChapterMode::Normal}) {
        // Overwritten in each round, so if no difficulty passes, the result of the last round
        // remains: Normal with chapter 0.
        position = {GetIdChapterPlaying(mode), mode, 0};
        if (position.chapterId >= 1) break;
    }
    // Stage 0 can mean that it is won or that nothing is; the position does not tell these apart.
    position.stageId = GetOrCreateMap(position.chapterId).GetOrCreateChapterMode(position.chapterMode).GetStageLastComplete().id;
    return position;
}

static bool IsPlayableHero(UnitType type) {
    // While GameSetup exists, its list of unlocked heroes decides alone; without it, a named hero
    // type is enough.
    if (Ref<GameSetup> setup = GameSetup::Instance()) return std::ranges::count(setup->unlockHeroes, type) > 0;
    return GamePlayUtility::IsHero(type) && !NameOf(type).empty();
}

void CampaignRoamingData::Repair() {
    // The first hero is repaired before the second is compared with it. If the first becomes
    // FirstHero and the second was already FirstHero, the second place is emptied.
    if (!IsPlayableHero(primaryHero)) primaryHero = ConfigConstants::FirstHero;
    if (!IsPlayableHero(secondaryHero) || secondaryHero == primaryHero) secondaryHero = UnitType::None;
    if (NameOf(chapterModeCurrent).empty()) chapterModeCurrent = ChapterMode::Normal;
    std::erase_if(heroesRisen, [](const auto& risen) { return !IsPlayableHero(risen.first); });
    std::erase_if(featuresOpened, [](UnlockFeatureType feature) { return NameOf(feature).empty(); });
    if (NameOf(modeOpened).empty()) modeOpened = ChapterMode::Normal;
    std::erase_if(maps, [](const auto& map) { return map->id < 0; });
    for (const auto& map : maps)
        for (const auto& mode : map->modes) {
            // Only ids above the maximum go, so the farm stage with its negative id is kept.
            std::erase_if(mode->stages, [](const auto& stage) { return stage->id > ConfigConstants::Instance().MaxStageInMode; });
            for (const auto& stage : mode->stages)
                stage->star = std::clamp(stage->star, 0, ConfigConstants::Instance().LimitStageStar);
        }
}
