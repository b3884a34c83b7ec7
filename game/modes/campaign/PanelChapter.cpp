// Lets the player choose a chapter of the campaign.
#include "engine/ui/Focus.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/campaign/PanelCampaign.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

struct COMPONENT_BASE(UIChapterItem, Component) {
    CHILD(SceneObject, bw);      // covers a chapter that is not available yet
    CHILD(SceneObject, goDusk);  // darkens all chapters but the chosen one
    CHILD(SceneObject, goCurrent);
    CHILD(Label, textTitle);
    CHILD(Label, textName);
    CHILD(Label, textStar);
    CHILD(Label, textHideChest);

    void SetData(int index) {
        // The index counts from 0, so with three open chapters the cards 0 to 2 are open and card
        // 3 is covered.
        bool isOpen = index < GameSetup::OpenChapters();
        bw->SetActive(!isOpen);
        bool isCurrent = index == BattleStartData::Instance().MapID();
        goDusk->SetActive(!isCurrent);
        goCurrent->SetActive(isCurrent);
        std::string title = GameLocalize::ToUpper(GameLocalize::GetTextFormat("campaign/chapter", {index + 1}));
        // The colour is added after ToUpper, so that its code is not changed to capitals. A closed
        // chapter keeps the label's own colour.
        textTitle->SetText(isOpen ? DataUtility::ChangeColor(title, "C4CDE7") : title);
        textName->SetText(isOpen ? GameLocalize::GetTextTab(fmt::format("chapter_name_{}", index), "campaign")
                                 : GameLocalize::CommingSoon());
        // The stars belong to the chosen mode, so the same chapter can show other numbers after a
        // change of mode. A record is created where none exists, which lets closed chapters show a
        // count too.
        CampaignModeUserData& user = PlayerSave().CampaignRoamingData().GetOrCreateMap(index).GetOrCreateChapterMode(
            BattleStartData::Instance().ChapterMode());
        textStar->SetText(fmt::format("{}/{}", user.GetAllStar(), user.allStars));
        textHideChest->SetText(fmt::format("{}/4", user.GetAllHideChestReward()));
    }
};
REGISTER(UIChapterItem);

// The cards and the chapters share one index: the position in this list is the map id that a click
// selects.
struct COMPONENT(PanelChapter, IBasePanel) {
    FIELD(std::vector<Ref<UIChapterItem>>, chapters);

    void OnCreate(Hook) override {
        for (size_t i = 0; i < chapters.size(); i++)
            chapters[i]->Get<Button>()->OnClick += {this, &PanelChapter::HandleOnClick, int(i)};
    }
    void OnSetData(Hook) override {
        for (size_t i = 0; i < chapters.size(); i++) chapters[i]->SetData(int(i));
        // The call to at() throws if the chosen chapter has no card, so the list must cover each
        // chapter that can be chosen.
        Get<Canvas>()->first = chapters.at(size_t(BattleStartData::Instance().MapID()))->Object();
    }

private:
    void HandleOnClick(int index) {
        // Cards of closed chapters still take clicks; they answer with a notification, and both
        // the selection and this screen stay as they are.
        if (index >= GameSetup::OpenChapters()) return NotificationManager::Instance()->CommingSoon();
        // Set before Close, because PanelCampaign reads the map id when it refreshes.
        BattleStartData::Instance().SetMapID(index);
        // PanelCampaign, below this screen, shows the new chapter, with the focus on its next stage.
        Close(false, [] { Focus::Begin(); });
    }
};
