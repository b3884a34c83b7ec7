// Features that unlock with progress in the campaign. Stages count from 0.
#pragma once
#include "engine/core/Type.hpp"
#include "game/config/GameMode.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/core/CSVReader.hpp"
#include "game/core/constants/UnitType.hpp"

// A feature that unlocks when a certain stage is won. Victories on a harder difficulty do not count.
struct UnlockFeatureData {
    FIELD(UnlockFeatureType, featureType);
    FIELD(ChapterMode, chapterMode);
    FIELD(int, ChapterId);
    FIELD(int, StageId);
    FIELD(UnitType, hero, UnitType::None);  // a hero who joins the player at that stage
    FIELD(int, heroLevel);                  // the hero joins with at least this level

    bool CheckPassCondition(bool canNoti) const;  // canNoti: if the result is false, tells the player what is missing
    bool IsPlayStage() const;                     // whether the feature unlocks with the stage that is being played
    std::string UnlockAt() const;

    void ParseData(const CSVRow& row);
};

// Requires a victory in a stage of a chapter, or in any stage of that chapter on a harder difficulty.
struct FeatureRequireItem {
    FIELD(::GameMode, GameMode);  // with any mode but Campaign, the requirement is never met
    FIELD(ChapterMode, DifficultyType);
    FIELD(int, MapId);
    FIELD(int, StageId);

    bool CheckPassCondition(bool canNoti) const;
    std::string GetText() const;
};

struct SkillUpgradeRequire {
    FIELD(int, Level);  // skill level before the upgrade
    FIELD(FeatureRequireItem, RequireCondition);
};

class FeatureTable {
public:
    FIELD(FeatureRequireItem, FeatureRequireTowerMode);
    FIELD(std::vector<SkillUpgradeRequire>, UpgradeSkillCondition);
    FIELD(std::vector<std::shared_ptr<UnlockFeatureData>>, unlockFeatureDatas);

    UnlockFeatureData& GetOrCreateUnlockFeatureData(UnlockFeatureType featureType);
    const UnlockFeatureData* GetFeatureOfHero(UnitType hero) const;  // null for heroes who are not unlocked by a stage
    UnlockFeatureType GetStagePlaying() const;  // the feature that unlocks with the stage that is being played, or None
    void RefreshData();

    void ParseDataUnlockFeature(const CSVRows& rows);
};
