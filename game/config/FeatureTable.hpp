// Features that progress in the campaign unlocks. Stages count from 0.
#pragma once
#include "engine/core/Type.hpp"
#include "game/config/GameMode.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/core/CSVReader.hpp"

// A feature that opens when one stage has been won. Victories in a harder mode do not count.
struct UnlockFeatureData {
    FIELD(UnlockFeatureType, featureType);
    FIELD(ChapterMode, chapterMode);
    FIELD(int, ChapterId);
    FIELD(int, StageId);

    bool CheckPassCondition(bool canNoti) const;  // which tells the player what he must do
    bool IsPlayStage() const;                     // it opens with the stage that is being played
    std::string UnlockAt() const;

    void ParseData(const CSVRow& row);
};

// Asks for a stage of a chapter. Any victory there in a harder mode counts as well.
struct FeatureRequireItem {
    FIELD(::GameMode, GameMode);  // only the campaign can be asked for
    FIELD(ChapterMode, DifficultyType);
    FIELD(int, MapId);
    FIELD(int, StageId);

    bool CheckPassCondition(bool canNoti) const;
    std::string GetText() const;
};

struct SkillUpgradeRequire {
    FIELD(int, Level);  // of the skill, before it is raised
    FIELD(FeatureRequireItem, RequireCondition);
};

class FeatureTable {
public:
    FIELD(FeatureRequireItem, FeatureRequireTowerMode);
    FIELD(std::vector<SkillUpgradeRequire>, UpgradeSkillCondition);
    FIELD(std::vector<std::shared_ptr<UnlockFeatureData>>, unlockFeatureDatas);

    UnlockFeatureData& GetOrCreateUnlockFeatureData(UnlockFeatureType featureType);
    UnlockFeatureType GetStagePlaying() const;  // what opens with the stage that is being played; None
    void RefreshData();

    void ParseDataUnlockFeature(const CSVRows& rows);
};
