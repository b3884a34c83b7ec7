// The events of EventDispatcher.
#pragma once
#include "engine/core/Enum.hpp"

// Identifies what is posted through EventDispatcher. A member without a number is one higher than
// the member before it, so StaminaChange = 10 makes ClosePanelLoading 11, while 9, 14 to 16, 46
// and 51 stay unused. Inserting a member shifts those after it, up to the next explicit number.
ENUM(EventID, TimeScaleChange = 1, InputKeyCodeEscape, OnApplicationPause, AdsShowComplete, InApppPurchasedComplete, Victory,
     Defeat, FilterInventory, StaminaChange = 10, ClosePanelLoading, daily_quest_0, daily_quest_1, ExpChange = 17, LevelChange,
     RefreshPanelMenu, RefreshPanelHero, RefreshPanelShop, RefreshPanelGacha, RefreshPanelMission, RefreshPanelGear,
     ShowEffectPanelMenu, CloseAnyPanel, ChangeEquipmentHero, ChangeLevelHero, NameChange, ChangeCurrency, FadeInComplete,
     FadeOutComplete, ChangeAvatar, ShopSelectGroup, EquipmentHero, RefreshNotiShop, RefreshPopupItemDetail, RefreshPanelRefining,
     RefreshPopupStage, RefreshNotiPanelQuest, RefreshNotiDailyLogin, RefreshPanelReforge, ChangeLevelPassiveHero, RefreshBadge,
     OnEnemyLastWaveDie, HeroEquipWeaponSet = 47, RefreshEquipmentArrowUp, NewDay, RefreshSurvival, RefreshAdjustCanvas = 52,
     OnChangeLanguage, RefreshClaimedAll, OnRemoteConfigComplete)
