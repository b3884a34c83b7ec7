// A pack of one currency, to buy, or to earn with a video a few times a day.
#pragma once
#include "engine/ui/Image.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/shop/pages/UIBasePack.hpp"

class AdsUserData;

struct COMPONENT_BASE(UIShopItem, UIBasePack) {
    CHILD(Label, textName);
    CHILD(Label, textReward);
    CHILD(Image, imageIcon);
    CHILD(Label, textSpent);
    CHILD(Image, iconSpent);
    CHILD(Button, buttonAds);
    CHILD(SceneObject, blackButtonAds);
    CHILD(UITimeRemain, timeRemain);
    FIELD(Ref<SceneObject>, notiGo);  // optional

    std::string GetAnalytic() const override;
    void Refresh() override;

    void OnCreate(Hook) override { buttonAds->OnClick += {this, &UIShopItem::Watch}; }
    void OnEnable(Hook) override;

private:
    ItemType RewardType() const { return localData->itemRewards.at(0)->type; }
    AdsUserData& AdCounter() const;
    void RefreshAds();
    void Watch();
    void HandleOnWatched();
};
