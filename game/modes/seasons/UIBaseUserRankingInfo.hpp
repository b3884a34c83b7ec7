// Summary of a player: avatar, flag, name, level and power (UI/Modes/Seasons/PlayerInfo).
#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"

struct BaseUserServerData;

struct COMPONENT_BASE(UIBaseUserRankingInfo, Component) {
    CHILD(Image, iconAvatar);
    CHILD(Image, border);
    CHILD(SceneObject, bgIcon);  // shown instead of a rank's border
    CHILD(Image, iconCoutry);
    CHILD(Label, textName);
    CHILD(Label, textLevel);
    CHILD(Label, textPower);

    void SetData(const BaseUserServerData* record);  // null: the local player
    void SetActiveBorder(bool isActive, const Sprite* sprite);
};
