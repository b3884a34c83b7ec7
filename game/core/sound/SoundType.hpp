// The game's short sounds; content/Data/Sounds.txt lists their clips.
#pragma once
#include "engine/core/Enum.hpp"

// Names the kinds of short sounds. None is -1 and has no clips, so the real kinds count up from
// Button at 0.
ENUM(SoundType, None = -1, Button, Tab, PurchaseSuccess, PurchaseFail, PopupOpen, PopupClose, LevelUp, Reward, Start, Buy, Defeat,
     Victory, GachaCommon, GachaUnCommon, StatGain, CardFlipCommon, CardFlipUncommn, Gacha, BlockPort, HUDIn, HUDOut, TextDialog,
     Confirm, Back, Sell, Upgrade, HeroAppearance, Error, Equipment, SkillReady, Unequip, Enhance, Fuse)
