// A stage on the map of its chapter: whether it is won, with how many stars, and whether it may be played yet.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/config/modes/CampaignType.hpp"

struct CampaignModeUserData;

struct COMPONENT_BASE(UIStage, Component) {
    CHILD(Image, face);
    CHILD(Label, textStage);
    CHILD(Label, textBelow);           // takes its place where the face has a lock or the farm's sign
    CHILD(SceneObject, goStars);       // in their order
    CHILD(SceneObject, goFX);          // this is the next one to play
    FIELD(Ref<Widget>, lineComplete);  // the way on from here, pale until it is open
    FIELD(CampaignType, campaignType);

    int StageID = 0;
    bool isActiveStage = false;

    void SetData(int stageID);
    void Refresh();

    void OnCreate(Hook) override;

private:
    bool IsActiveStage(CampaignModeUserData& user) const;
    bool IsChapterReached() const;  // the one before it is finished in the same mode
    const char* Mark() const;       // a boss's icon in place of the number; null on most stages
    void OnClick();
};
