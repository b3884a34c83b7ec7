// The player's profile: name, avatar, flag, and the best results of each mode.
#include "engine/services/Device.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/modes/tower/TowerRules.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/MapUserData.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UIHero.hpp"

// Fills all its labels from the save when data is set. Afterwards only the name, the avatar and
// the flag are redrawn, as those are what the popups opened from here can change.
struct COMPONENT(PanelAccountInfo, IBasePanel) {
    CHILD(Image, iconAvatar);
    CHILD(Label, textPlayer);
    CHILD(Label, textLevel);
    CHILD(Label, textId);
    CHILD(Label, textCampaign);
    CHILD(Label, textStar);
    CHILD(Label, textTower);
    CHILD(Label, textSurvivalWave);
    CHILD(Label, textSurvivalScore);
    CHILD(Label, textArenaScore);
    CHILD(Label, textArenaRank);
    CHILD(Image, iconRank);
    CHILD(Image, iconCountry);
    CHILD(UIHero, hero);
    CHILD(Button, buttonChangeName);
    CHILD(Button, buttonChangeAvatar);
    CHILD(Button, buttonCountry);
    CHILD(Button, buttonCopy);

    void OnCreate(Hook) override {
        buttonChangeName->OnClick += {this, &PanelAccountInfo::ChangeName};
        // The panel to open is bound to the handler, so one method serves both buttons. The name
        // button has its own handler because it also reports the click.
        buttonChangeAvatar->OnClick += {this, &PanelAccountInfo::Open, PanelType::PopupChangeAvatar};
        buttonCountry->OnClick += {this, &PanelAccountInfo::Open, PanelType::PopupSelectCountry};
        buttonCopy->OnClick += {this, &PanelAccountInfo::CopyId};
        // The name and avatar popups post these events after writing the settings, so the handlers
        // can read the new value from there.
        Hear(EventID::NameChange, {this, &PanelAccountInfo::ShowName});
        Hear(EventID::ChangeAvatar, {this, &PanelAccountInfo::ShowAvatar});
    }
    void OnSetData(Hook) override {
        ShowAvatar();
        ShowName();
        // The stored level counts from 0, so a stored 11 is shown as Lv.12.
        textLevel->SetText(fmt::format("Lv.{}", PlayerSave().AccountRoamingData().level + 1));
        textId->SetText("UID: " + (PlayerId().empty() ? "NONE" : PlayerId()));
        // The button is hidden when there is no id, so the placeholder NONE can't be copied.
        buttonCopy->SetActive(!PlayerId().empty());
        ShowCampaign();
        ShowModes();
        hero->SetData(PlayerSave().CampaignRoamingData().primaryHero);
        ShowCountry();
    }

private:
    static std::string PlayerId() { return PlayerService::PublicId(); }  // not the token, which gives access to the account
    // Zero and negative results count as never played and show the placeholder: 0 gives NoValue,
    // 12 gives "12".
    static std::string Result(int64_t value) { return value < 1 ? Phrases::NoValue() : std::to_string(value); }

    void ShowAvatar() {
        iconAvatar->SetSprite(BaseData::Instance().GetIconAvatar(PlayerSave().SettingRoammingData().avatarIndex));
    }
    void ShowName() { textPlayer->SetText(PlayerSave().SettingRoammingData().UserName()); }
    void ShowCountry() {
        iconCountry->SetSprite(BaseData::Instance().GetCountry(PlayerSave().SettingRoammingData().countryCode));
    }
    // Describes the furthest point reached. Chapter and stage count from 0, so chapter 2 and stage
    // 4 are shown as 3 and 5.
    void ShowCampaign() {
        const GameData& game = GameData::Instance();
        std::string mode = GameLocalize::GetChapterMode(game.chapterModeMax);
        textCampaign->SetText(
            GameLocalize::GetTextFormat("campaign/campaign_desc", {game.chapterMax + 1, game.stageMax + 1, mode}));
        MapUserData& chapter = PlayerSave().CampaignRoamingData().GetOrCreateMap(game.chapterMax);
        // These are the stars of that one chapter in that one mode, not a total over the campaign.
        textStar->SetText(
            fmt::format("{}/<color=#A0E153>45</color>", chapter.GetOrCreateChapterMode(game.chapterModeMax).GetAllStar()));
    }
    void ShowModes() {
        bool hasTower = BaseData::Instance().FeatureData().FeatureRequireTowerMode.CheckPassCondition(false);
        // Shows one more than FloorAvailable, but no more than the tower has. With 100 floors, 41
        // shows 42, and 100 stays at 100.
        int floor = std::min(TowerRules::FloorAvailable() + 1, TowerRules::FloorCount());
        // A player who hasn't unlocked the tower sees the placeholder instead of a floor.
        textTower->SetText(hasTower ? fmt::format("{} {}", GameLocalize::GetText("tower/floor"), floor) : Phrases::NoValue());

        const EventOnlineRoamingData& events = PlayerSave().EventOnlineRoamingData();
        textSurvivalWave->SetText(Result(events.survivalUserData.HighWaves));
        textSurvivalScore->SetText(Result(events.survivalUserData.HighPoints));

        int score = int(events.arenaUserData.scoreLast);
        textArenaScore->SetText(Result(score));
        // The icon is switched off and not just left alone, since it could still show a rank from
        // an earlier call. It is switched on again as soon as there is a score.
        iconRank->SetActive(score > 0);
        // Leaves before the rank lookup, so GetArenaRank is only called with a positive score.
        if (score <= 0) return textArenaRank->SetText(Phrases::NoValue());
        const ArenaSeasonalRewardData& rank = BaseData::Instance().ArenalData().GetArenaRank(score, 10);
        textArenaRank->SetText(rank.GetRankName());
        iconRank->SetSprite(rank.GetIconRank());
    }

    // The flag is redrawn whenever one of these popups closes, whichever it was. The name popup
    // needs this too, because the country can also be changed from inside it.
    void Open(PanelType popup) { MenuManager::Instance()->ShowPanel(popup, {}, {}, {this, &PanelAccountInfo::ShowCountry}); }
    void ChangeName() {
        GameAnalytics::ButtonClick("profile", "change_name");
        Open(PanelType::PopupChangeName);
    }
    // Reads the id again and copies it bare, without the "UID: " shown in the label.
    void CopyId() {
        Device::CopyText(PlayerId());
        NotificationManager::Instance()->SetData(GameLocalize::GetText("common/copied"));
    }
};
