// The goals of quests and achievements. Features report the player's actions with these values.
#pragma once
#include "engine/core/Enum.hpp"

// Numbers the goals in blocks: a name without a number takes the value after its left neighbour,
// so ClearCampaignStage is 4 and Has2CharacterLevel is 101. A name put in the middle of a block
// shifts the later ones up to the next explicit number, which matters wherever the number rather
// than the name is kept. New goals therefore fit best at the end of a block, while its range has
// room: 1006 to 1009 are free before SurvivalFirstClearWave10. From there the value grows by one
// for every ten waves, so wave 150 has 1024.
ENUM(QuestTagetType, DefeatMonster, DefeatBossMonster, AchieveCombo, DefeatMonsterSkill, ClearCampaignStage, ClearGoldDungeon,
     ClearEnhancementDungeon, ClearTowerUpToFloor, ClearTower, ParticipateArena, WinArena, ObtainArenaPoints,
     ClearCampaignChapterNormal, ClearCampaignChapterHard, ClearCampaignChapterNightmare, ClearCampaign, CheckInClaimReward,
     Has1CharacterLevel = 100, Has2CharacterLevel, Has3CharacterLevel, AchievePower1Character, AchievePower2Character,
     Reach1NormalSkill, Reach2NormalSkill, Reach3NormalSkill, Reach1UltimateSkill, ObtainRankGear = 200, ObtainRankCommonGear,
     ObtainRankRareGear, ObtainRankUniqueGear, ObtainRankEpicGear, ObtainRankLegendaryGear, ObtainRankUltimateGear,
     UpgradeLegendaryGear, UpgradeUltimateGear, ObtainGold = 300, ObtainArenaCoins, OpenNormalTicketGacha, OpenPremiumTicketGacha,
     ObtainGem, ObtainEnhanceStone, SpentGold, SpentStamina, CheckIn = 500, PlayCampaign, PlayArena, EnhanceEquipment,
     PlaySurvival, PlayDailyDungeon, PlayTower, CompleteAllDailyQuests, CompleteDailyQuest, EnhanceEquipmentToLevel,
     TowerClearWave, WinDailyDungeon, Promote = 600, Refine, Reforge, CompleteAllWeeklyQuests, CheckInNewComer = 700,
     SurvivalClearWave = 1000, SurvivalDefeatMonster, SurvivalDefeatBossMonster, SurvivalTimeClear, SurvivalUseSkillHero,
     SurvivalCompleteAllQuest, SurvivalFirstClearWave10 = 1010, SurvivalFirstClearWave20, SurvivalFirstClearWave30,
     SurvivalFirstClearWave40, SurvivalFirstClearWave50, SurvivalFirstClearWave60, SurvivalFirstClearWave70,
     SurvivalFirstClearWave80, SurvivalFirstClearWave90, SurvivalFirstClearWave100, SurvivalFirstClearWave110,
     SurvivalFirstClearWave120, SurvivalFirstClearWave130, SurvivalFirstClearWave140, SurvivalFirstClearWave150,
     ArenaFirstRankOther = 2000, ArenaFirstRankMaster, ArenaFirstRankGrandMaster, ArenaFirstRankChampion, ArenaWin = 2100)
