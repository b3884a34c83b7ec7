// The developer panel's campaign page: completes a range of stages. Chapters and stages count from 0.
#include "engine/ui/DropDown.hpp"
#include "engine/ui/TextField.hpp"
#include "game/devtools/CheatUtility.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"

// Reads the form afresh at each press of buttonSet and writes straight into the campaign records;
// nothing is kept between presses.
struct COMPONENT(UICheatCamapgin, Component) {
    CHILD(TextField, inputFieldChapter);
    CHILD(DropDown, dropdownMode);
    CHILD(TextField, inputFieldStageStart);
    CHILD(TextField, inputFieldStageEnd);
    CHILD(TextField, inputFieldStar);
    CHILD(Button, buttonSet);

    void OnStart(Hook) override {
        // The options must follow the enum's values from 0 without gaps, because HandleOnSet casts
        // the chosen index directly to ChapterMode.
        dropdownMode->SetOptions(DataUtility::EnumToListString<ChapterMode>());
        buttonSet->OnClick += {this, &UICheatCamapgin::HandleOnSet};
    }

    static void CompleteStage(int chapter, ChapterMode chapterMode, int stage, int star) {
        StageUserData& record =
            PlayerSave().CampaignRoamingData().GetOrCreateMap(chapter).GetOrCreateChapterMode(chapterMode).GetStage(stage);
        record.isComplete = true;
        record.AddStar(std::min(star, 3) + record.star);
        // The typed number decides, not the stored stars: 1 completes neither quest, 2 the first,
        // 3 both.
        record.isCompleteQuests = {star > 1, star > 2};
    }

private:
    void HandleOnSet() {
        auto chapter = CheatUtility::ReadNumber(*inputFieldChapter), star = CheatUtility::ReadNumber(*inputFieldStar);
        auto first = CheatUtility::ReadNumber(*inputFieldStageStart), last = CheatUtility::ReadNumber(*inputFieldStageEnd);
        if (!chapter || !star || !first || !last) return;
        // A last stage of 0 means the first alone: 4 and 0 complete stage 4, while 2 and 5
        // complete 2, 3, 4 and 5. The 64-bit counter can step past the largest int without
        // overflowing.
        for (int64_t stage = *first; stage <= (*last != 0 ? *last : *first); stage++)
            CompleteStage(*chapter, ChapterMode(dropdownMode->chosen), int(stage), *star);
        PlayerSave().CampaignRoamingData().SaveData(false, false);
        GameData::Instance().Trigger();
    }
};
