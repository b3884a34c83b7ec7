// Main menu buttons whose features have rules of their own.
#include "game/battle/BattleStartData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"
#include "game/records/modes/MapUserData.hpp"
#include "game/server/services/EventService.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "game/ui/menu/UIMenuButton.hpp"

// Opens the map of the chapter that the player used last, and shows the next stage there.
struct COMPONENT(UIButtonCampaign, UIMenuButton) {
    FIELD(Ref<Label>, textStage);

    void Refresh() override {
        UIMenuButton::Refresh();
        const BattleStartData& start = BattleStartData::Instance();
        int won = start.GetCurrentCampaignModeUserData().GetMaxStageComplete() + 1;
        int stages = ConfigConstants::Instance().MaxStageInMode + 1;
        textStage->SetText(GameLocalize::GetTextFormat(
            "campaign/campaign_desc",
            {start.MapID() + 1, std::min(won + 1, stages), GameLocalize::GetChapterMode(start.ChapterMode())}));
    }
};

struct COMPONENT(UIButtonGacha, UIMenuButton) {
    CHILD(SceneObject, Icon);
    CHILD(SceneObject, NotiGachaEvent);

    void Refresh() override {
        UIMenuButton::Refresh();
        bool hasEvent = EventService::Instance().IsOpenEventGacha();
        NotiGachaEvent->SetActive(hasEvent);
        Icon->SetActive(!hasEvent);
    }

protected:
    void HandleOnClosed() override {
        MenuSceneManager::Instance()->CheckAndShowPopupRuneBundle();
        MenuSceneManager::Instance()->OnShowedPopup();
    }
};

struct COMPONENT(UIButtonBlacksmith, UIMenuButton) {
protected:
    void HandleOnClosed() override { MenuSceneManager::Instance()->OnShowedPopup(); }
};

// Refreshes the menu when its popup closes, since the popup may have changed the menu's buttons and red dots.
struct COMPONENT(UIButtonRefreshesMenu, UIMenuButton) {
protected:
    void HandleOnClosed() override { MenuSceneManager::Instance()->Refresh(); }
};

// Hidden while the game has no link to a community.
struct COMPONENT(UIButtonCommunity, UIButtonRefreshesMenu) {
protected:
    bool IsShown() override { return IsUnlocked(); }
};

struct COMPONENT(UIButtonPvP, UIMenuButton) {
    CHILD(SceneObject, notiPvP);

    void Refresh() override {
        UIMenuButton::Refresh();
        notiPvP->SetActive(IsUnlocked() || DataUtility::IsUnlockFeature(UnlockFeatureType::Arena_Mode, false));
    }
};

struct COMPONENT(UIButtonNewComer, UIMenuButton) {
    CHILD(UITimeRemain, timeRemainNewcomer);

    void Refresh() override {
        UIMenuButton::Refresh();
        if (IsActive()) timeRemainNewcomer->SetTimeRemain(Event().GetTimeRemain(), TimeRemainFormatType::HHMMSS, true);
    }

protected:
    bool IsShown() override { return Event().IsOpen(); }

private:
    static NewComerRoamingData& Event() { return PlayerSave().NewComerRoamingData(); }
};
