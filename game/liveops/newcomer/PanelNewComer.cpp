// The hub for a new player's first week. The payload is the page to open. Each page refreshes itself when it is shown.
#include "game/core/time/UITimeRemain.hpp"
#include "game/liveops/UIPagedPanel.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"
#include "game/ui/ScreenEntry.hpp"

static bool IsWeekOver() {
    const NewComerRoamingData& record = PlayerSave().NewComerRoamingData();
    return record.isOpen && !record.IsOpen();
}
SCREEN_ENTRY(PanelNewComer, .isOver = IsWeekOver);

struct COMPONENT(PanelNewComer, UIPagedPanel) {
    CHILD(UITimeRemain, timeRemain);

    void OnSetData(Hook) override { ShowPage(); }
    void OnEnable(Hook) override { timeRemain->SetTimeEndIn(PlayerSave().NewComerRoamingData().GetTimeRemain()); }
};
