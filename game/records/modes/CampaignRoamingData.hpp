#pragma once
#include "game/core/UnitType.hpp"
#include "game/modes/campaign/MapUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

class UnitUserData;

// Progress in the campaign, and the two heroes that go into battle.
class CampaignRoamingData : public RoamingData<CampaignRoamingData> {
public:
    KEYED("00", std::vector<std::shared_ptr<MapUserData>>, maps);
    KEYED("01", UnitType, primaryHero, UnitType::Zedivi);
    KEYED("02", UnitType, secondaryHero, UnitType::None);
    KEYED("03", ChapterMode, chapterModeCurrent);  // chosen last

    std::shared_ptr<UnitUserData> UnitPrimary() const;
    std::shared_ptr<UnitUserData> UnitSecondary() const;  // none when that place is empty
    int CountHeroActiveSet(int setId) const;              // how many of the two have the power of that set

    MapUserData& GetOrCreateMap(int id);
    MapUserData& GetChapterCurrent();           // the first in which a stage has been won
    int GetIdChapterPlaying(ChapterMode mode);  // the furthest that is open

    struct Position {
        int chapterId;
        ChapterMode chapterMode;
        int stageId;
    };
    Position GetStageUnlock();  // how far the player has come
    void Repair() override;
    void CheatCleanCampaign() { maps.clear(); }  // for developers; saves nothing
};
