#pragma once
#include "game/config/UnlockFeatureType.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/records/modes/MapUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

class UnitUserData;

// Progress in the campaign, and the two heroes that go into battle.
class CampaignRoamingData : public RoamingData<CampaignRoamingData> {
public:
    KEYED("00", std::vector<std::shared_ptr<MapUserData>>, maps);
    KEYED("01", UnitType, primaryHero, UnitType::Zedivi);
    KEYED("02", UnitType, secondaryHero, UnitType::None);
    KEYED("03", ChapterMode, chapterModeCurrent);  // chosen last

    // What the player has yet to be told. Stored with the event itself, and taken off when MenuManager::TellNews shows it: who
    // closes the game meanwhile is told later.
    using Levels = std::map<UnitType, int>;
    KEYED("04", Levels, heroesRisen);  // each with the level that he had
    KEYED("05", std::vector<UnlockFeatureType>, featuresOpened);
    KEYED("06", ChapterMode, modeOpened);  // Normal: none
    KEYED("07", BaseItem, pieceToOffer);   // new gear, for the battle's best hero
    bool HasNews() const {
        return !heroesRisen.empty() || !featuresOpened.empty() || modeOpened != ChapterMode::Normal ||
            pieceToOffer.type == ItemType::Equipment;
    }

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
    Position GetStageNext();    // the first that he has not won; after all of them, the last one
    void Repair() override;
    void CheatCleanCampaign() { maps.clear(); }  // for developers; saves nothing
};
