/*
 * Shows one stage as locked, open or done, and makes it the selected stage when it is clicked.
 * Refresh works out isActiveStage from the saved progress and then derives the face, the labels
 * and the stars from it; OnClick relies on that stored result. A farm stage runs through the same
 * code but is unlocked by stars instead of by the stage before it.
 */
#include "game/modes/campaign/UIStage.hpp"

#include "engine/ui/Lock.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/MapUserData.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIStage);

void UIStage::OnCreate(Hook) { Get<Button>()->OnClick += {this, &UIStage::OnClick}; }

void UIStage::SetData(int stageID) {
    StageID = stageID;
    Refresh();
}

void UIStage::Refresh() {
    CampaignModeUserData& user = BattleStartData::Instance().GetCurrentCampaignModeUserData();
    bool isNormal = campaignType == CampaignType::Normal;
    int highest = user.GetMaxStageComplete();
    StageUserData& stage = user.GetStage(isNormal ? StageID : ConfigConstants::StageFarmId);
    // Must come before Mark, which reads the field for farm stages.
    isActiveStage = IsActiveStage(user);
    const char* mark = Mark();
    // With stage 3 as the highest one complete, stage 3 is done, stage 4 is open and stage 5 is
    // locked. A mark replaces these faces, and a locked stage with a mark is then told by the grey
    // and the lock.
    const char* plain = !isActiveStage ? "NodeLocked" : highest >= StageID ? "NodeDone" : "NodeOpen";
    face->SetSprite(SpriteRef::Find(fmt::format("Interface/Kit/{}", mark ? mark : plain)));
    face->grey = isActiveStage ? 0.f : 0.8f;
    face->Get<Lock>()->SetEnabled(!isActiveStage);
    std::string label = isNormal ? fmt::format("{} - {}", BattleStartData::Instance().MapID() + 1, StageID + 1)
                                 : GameLocalize::CampaignType(campaignType);
    textStage->SetActive(isNormal && !mark && isActiveStage);
    textStage->SetText(label);
    textBelow->SetActive(!isNormal || (!mark && !isActiveStage));
    textBelow->SetText(label);
    if (lineComplete) lineComplete->opacity = highest >= StageID ? 1 : 0.3f;

    goStars->SetActive(isNormal && stage.isComplete);
    const std::vector<Flag>& quests = stage.IsCompleteQuests();
    // The victory and the two quests each add 1, so a victory with one quest gives 2, and the
    // first two children are filled. The stars do not tell which quest was met.
    int stars = stage.isComplete + quests[0] + quests[1], place = 0;
    for (SceneObject* star : goStars->Children())
        star->Get<Image>()->SetSprite(SpriteRef::Find(place++ < stars ? "Atlas/Sign/Star" : "Atlas/Sign/StarEmpty"));
    goFX->SetActive(isNormal && isActiveStage && stage.star == 0 && StageID == highest + 1);
}

// Bosses come before the icon of the chapter. The pointer may lead into marks, so it is only valid
// while that list stays unchanged.
const char* UIStage::Mark() const {
    if (campaignType != CampaignType::Normal) return isActiveStage ? "NodeFarm" : nullptr;
    if (DataUtility::IsStageBoss(StageID)) return "NodeBoss";
    int chapter = BattleStartData::Instance().MapID();
    if (DataUtility::IsStageMiniBoss(StageID, chapter)) return "NodeMiniBoss";
    return chapter < int(marks.size()) ? marks[size_t(chapter)].c_str() : nullptr;
}

bool UIStage::IsChapterReached() const {
    if (BattleStartData::Instance().MapID() == 0) return true;
    MapUserData& before = PlayerSave().CampaignRoamingData().GetOrCreateMap(BattleStartData::Instance().MapID() - 1);
    return before.GetOrCreateChapterMode(BattleStartData::Instance().ChapterMode()).IsFinished();
}
bool UIStage::IsActiveStage(CampaignModeUserData& user) const {
    // A farm stage asks for all the stars of the chapter in the current mode.
    if (campaignType != CampaignType::Normal) return user.GetAllStar() >= user.allStars;
    return StageID == 0 ? IsChapterReached() : user.GetMaxStageComplete() + 1 >= StageID;
}

void UIStage::OnClick() {
    bool isNormal = campaignType == CampaignType::Normal;
    if (!isActiveStage)
        return MenuManager::Instance()->ShowNotification(
            GameLocalize::GetText(isNormal ? "campaign/unlock_before_stage" : "campaign/map_farm_lock"));
    BattleStartData::Instance().campaignType = campaignType;
    // Written before the panel is shown, since the screen before the battle reads its stage from
    // BattleStartData.
    BattleStartData::Instance().SetStageID(isNormal ? StageID : ConfigConstants::StageFarmId);
    MenuManager::Instance()->ShowPanel(PanelType::PanelStage);
}
