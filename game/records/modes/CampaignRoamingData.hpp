#pragma once
#include "game/config/ConfigConstants.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/records/modes/MapUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

class UnitUserData;

// Progress in the campaign, and the two heroes chosen for battle.
class CampaignRoamingData : public RoamingData<CampaignRoamingData> {
public:
    KEYED("00", std::vector<std::shared_ptr<MapUserData>>, maps);
    KEYED("01", UnitType, primaryHero, ConfigConstants::FirstHero);
    KEYED("02", UnitType, secondaryHero, UnitType::None);
    KEYED("03", ChapterMode, chapterModeCurrent);  // the difficulty that the player chose last

    // News for the player that the menu has not shown yet. MenuManager::TellNews removes what it has shown. They are saved, so
    // that none is lost if the game is closed before the menu shows them.
    using Levels = std::map<UnitType, int>;
    KEYED("04", Levels, heroesRisen);  // heroes who gained levels, with the level that each had before
    KEYED("05", std::vector<UnlockFeatureType>, featuresOpened);
    KEYED("06", ChapterMode, modeOpened);  // the difficulty that has just opened; Normal: none
    KEYED("07", BaseItem, pieceToOffer);   // new equipment to offer to a hero
    bool HasNews() const {
        return !heroesRisen.empty() || !featuresOpened.empty() || modeOpened != ChapterMode::Normal ||
            pieceToOffer.type == ItemType::Equipment;
    }

    std::shared_ptr<UnitUserData> UnitPrimary() const;
    std::shared_ptr<UnitUserData> UnitSecondary() const;  // null if the second place is empty
    int CountHeroActiveSet(int setId) const;  // how many of the two heroes wear enough pieces for the set's battle skill

    MapUserData& GetOrCreateMap(int id);
    MapUserData& GetChapterCurrent();           // the first one in `maps` with a won stage, else chapter 0
    int GetIdChapterPlaying(ChapterMode mode);  // the furthest open chapter on this difficulty

    struct Position {
        int chapterId;
        ChapterMode chapterMode;
        int stageId;
    };
    Position GetStageUnlock();  // on the hardest difficulty with chapter 2 open: the last stage won, or the first
    void Repair() override;
    void CheatCleanCampaign() { maps.clear(); }  // clears the campaign, for developers; does not save
};
