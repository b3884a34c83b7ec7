#pragma once
#include "game/config/modes/ChapterData.hpp"
#include "game/config/units/TextComboType.hpp"

// A rank of the combo counter, by the number of hits.
struct HitTextComboData {
    FIELD(TextComboType, comboType);
    FIELD(int, HitMin);
    FIELD(int, HitMax);  // inclusive: the highest number of hits with this rank

    // Progress to the next rank, from 0 to 1.
    float GetFillAmount(int hits) const { return float(hits - HitMin) / float(HitMax - HitMin); }
};

class CampaignTable {
public:
    FIELD(std::shared_ptr<BaseItem>, itemSpentRevive);  // price of reviving a hero
    FIELD(std::vector<HitTextComboData>, hitTextCombo);
    FIELD(std::vector<std::shared_ptr<ChapterData>>, chapters);
    FIELD(int, levelHeroTutorial);  // level of the heroes in the tutorial battle

    // Example: BaseData::Instance().CampaignData().GetOrCreateChapter(0).GetOrCreateMode(mode).GetStageOrCreate(stage, type)
    ChapterData& GetOrCreateChapter(int id);
    const HitTextComboData& GetHitTextCombo(int hits) const;

    void ParseData(const CSVRows& stageEnergy, const CSVRows& stageRequipment, const CSVRows& stageReward,
                   const CSVRows& stageStarReward, const CSVRows& recPower);
    void ParseHideChestData(const CSVRows& hideChest);
    void ParseDataStageFarm(const CSVRows& farms);
    void ParseReviveData(const CSVRows& price);

private:
    ChapterModeData& GetMode(const CSVRow& row, const std::string& chapter, const std::string& mode);
};
