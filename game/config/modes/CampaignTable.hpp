#pragma once
#include "game/config/modes/ChapterData.hpp"
#include "game/config/units/TextComboType.hpp"

// A rank of the counter of hits.
struct HitTextComboData {
    FIELD(TextComboType, comboType);
    FIELD(int, HitMin);
    FIELD(int, HitMax);  // included

    float GetFillAmount(int hits) const { return float(hits - HitMin) / float(HitMax - HitMin); }  // the way to the next
};

class CampaignTable {
public:
    FIELD(std::shared_ptr<BaseItem>, itemSpentRevive);  // what a fallen hero costs
    FIELD(std::vector<HitTextComboData>, hitTextCombo);
    FIELD(std::vector<std::shared_ptr<ChapterData>>, chapters);
    FIELD(int, levelHeroTutorial);  // of the heroes in the tutorial battle

    // BaseData::Instance().CampaignData().GetOrCreateChapter(0).GetOrCreateMode(mode).GetStageOrCreate(stage, type)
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
