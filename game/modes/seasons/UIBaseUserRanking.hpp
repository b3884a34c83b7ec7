// Base of the ranking rows of survival and arena. A tap shows that player's heroes.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "game/modes/seasons/UIBaseUserRankingInfo.hpp"
#include "game/server/ServerCallback.hpp"
#include "game/server/services/ServerSurvivalUserData.hpp"

struct COMPONENT_BASE(UIBaseUserRanking, CellView) {
    PART(UIBaseUserRankingInfo, info);
    PART(Button, buttonClick);
    CHILD(Label, textRank);
    CHILD(Image, icon);
    CHILD(Image, imageBg);  // shows sprite1, sprite2 or sprite3 for the first three places
    CHILD(SceneObject, meGo);
    FIELD(SpriteRef, sprite1);
    FIELD(SpriteRef, sprite2);
    FIELD(SpriteRef, sprite3);

    RankedPlayer data;

    virtual void SetData(RankedPlayer record);  // null leaves the labels of this class as they are
    void SetIconRank(const Sprite* sprite) { icon->SetSprite(sprite); }

    void OnCreate(Hook) override { buttonClick->OnClick += {this, &UIBaseUserRanking::HandleOnClick}; }

protected:
    virtual void UpdateMe();

private:
    void SetBackground();
    void HandleOnClick();
    void ShowHeroes(const RankedPlayer& listed, GameClientCode code, const RankedPlayer& player);
};
