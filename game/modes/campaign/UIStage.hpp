// A stage on a chapter's map, with its stars and its lock.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/config/modes/CampaignType.hpp"

struct CampaignModeUserData;

struct COMPONENT_BASE(UIStage, Component) {
    CHILD(Image, face);
    CHILD(Label, textStage);
    CHILD(Label, textBelow);           // replaces textStage when the face shows a lock or a farm stage
    CHILD(SceneObject, goStars);       // one child for each star
    CHILD(SceneObject, goFX);          // marks the next stage to play
    FIELD(Ref<Widget>, lineComplete);  // the path to the next stage, pale until that stage is unlocked
    FIELD(CampaignType, campaignType);
    FIELD(std::vector<std::string>, marks);  // icons for ordinary stages, by chapter

    int StageID = 0;
    bool isActiveStage = false;  // whether the stage is unlocked

    void SetData(int stageID);
    void Refresh();

    void OnCreate(Hook) override;

private:
    bool IsActiveStage(CampaignModeUserData& user) const;
    bool IsChapterReached() const;  // whether the previous chapter is finished in this mode
    const char* Mark() const;       // the icon that is shown instead of the number; null if there is none
    void OnClick();
};
