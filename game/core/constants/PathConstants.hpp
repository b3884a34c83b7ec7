// Paths of content files that are built from ids. BaseData has the paths of its own tables.
#pragma once
#include <string>

enum class UnitType : int;
enum class ChapterMode : int;
enum class CampaignType : int;

class PathConstants {
public:
    static constexpr const char* UIBaseItem = "UI/UIBaseItem";
    static constexpr const char* TowerGD = "MapGD/TowerGD";
    static constexpr const char* DailyDungeonGD = "MapGD/DailyDungeonGD";
    static constexpr const char* FXDieType1 = "VFX/Prefab/Common/FX_Common_Explosion";
    static constexpr const char* FXSwordmanTorch = "VFX/Prefab/Common/FX_Common_Torch";
    static constexpr const char* FXAppearType1 = "VFX/Prefab/Common/FX_Common_Appear_Type1";
    static constexpr const char* SFX_Die = "Audio/Common";
    static constexpr const char* SFX_Knock_Path = "Audio/Common/SFX_Knock";
    static constexpr const char* SFX_Knock_Name = "SFX_Knock";

    // The map of a stage; all difficulties share it.
    static std::string CampaignGD(int mapId, int stage, ChapterMode chapterMode, CampaignType campaignType);
    static std::string UnitData(UnitType unitType);                    // "UnitData/Hero/0000_Zedivi"
    static std::string GetSkenetonHero(UnitType hero, bool isSplash);  // "UI/Hero/Zedivi" or "UI/Hero/ZediviSplash"
};
