// The two hero slots of the campaign, the tower and the daily dungeon. They follow the choices in PopupSwitchHero.
#include "game/core/events/EventListener.hpp"
#include "game/modes/UIStageHero.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"

struct COMPONENT(UIStageTeam, EventListener) {
    CHILD(UIStageHero, firstHero);
    CHILD(UIStageHero, secondHero);

    void OnCreate(Hook) override { Hear(EventID::RefreshPopupStage, {this, &UIStageTeam::Refresh}); }
    void OnEnable(Hook) override { Refresh(); }

private:
    void Refresh() {
        firstHero->SetData(PlayerSave().CampaignRoamingData().primaryHero);
        secondHero->SetData(PlayerSave().CampaignRoamingData().secondaryHero);
    }
};
