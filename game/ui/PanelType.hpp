#pragma once
#include "engine/core/Enum.hpp"

// All screens and popups. Each has a template and, if it needs code, a class of the same name.
ENUM(PanelType, none = -1, PopupSetting = 1, PanelShop, PopupMessage, PanelCampaign, PanelStage, PopupYesNoItem, PanelGacha,
     PanelGear, PanelHero, PanelInventory, PopupExtractRune, PanelVictory, PanelDefeat, PopupItemDetails, PanelDailyLogin,
     PopupFirstClearReward, PopupPause, PopupSwitchHero, PopupLinking, PopupSellAll, PopupExtendSlot, PopupHeroDetails,
     PanelEnhance, PopupRuneFuseComplete, PanelRune, PopupEquipmentTrial, PanelVictoryEquipmentTrial, PopupUnlockFeature,
     PopupChanceInfo, PanelEmail, PopupNFTEnergy, PanelReforge, PanelRefining, PopupRefiningMaxOption, PanelBlacksmith,
     PopupReforgeConfirm, PanelPromote, PopupGetReward, PopupPatchNote, PopupUpgrade, PanelLevelUp, PopupRevive, PanelAccountInfo,
     PopupChangeName, PopupChangeAvatar, PopupItemDetailsLeft, PopupItemDetailsRight, PopupLanguage, PanelQuest,
     PanelUpgradeSkill, PanelAdventure, PanelChapter, PopupClaimReward, PopupUnlockSkill, PopupAutoEquip, PanelTower,
     PanelFloorTower, PanelShopTower, PopupRewardVideo, PanelVictoryTower, PopupFeaturedPack, PopupCommunity, PopupRating,
     PopupSellItem, PopupClaimPurify, PopupExtendSetting, PopupFlashSale, PanelDailyDungeon, PopupDailyDungeonDifficulty,
     PanelDailyDungeonStage, PanelVictoryDailyDungeon, PopupAdsOrGem, PopupUnlockNewHero, PanelEditButtonController,
     PanelEventRateUp, PopupGuide, PopupYesNo, PopupYesNoTitle, PopupItemSelect, PopupGiftCode, PanelSurvival, PopupItemInfo,
     PanelVictorySurvival, PopupRefiningCompelteMax, PanelSelectSoulStone, PopupForceUpdateGame, PanelSoulStoneInfo, PanelPvP,
     PanelEventHero4, PanelArena, PopupLeonardBundle, PopupArenaOptionSelect, PanelVictoryArena, PanelBattleStatArena,
     PopupSelectCountry, PopupRankHeroInfo, PopupItemSelectType, PopupSeasonalReward, PopupDailyBundle, PopupWatchAds,
     PopupPromoteNoti, PopupExpHeroSelect, PopupBuyGachaTicket, PopupRuneBundle, PanelSkin, PanelQuestBattlePass,
     PopupQuestBattlePassBundle, PopupQuestBattlePassLevel, PanelQuestBattlePassQuest, PopupFilter, PanelNewComer,
     PopupNonpayUser, PanelBossRaid, PanelBossRaidStage, PopupUnlockFeatureNew, PopupReforgeBundle, PopupRemoveAds,
     PanelOperator = 1000, PopupOperatorAccountInfo)
