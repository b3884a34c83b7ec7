// Base of the newcomer hub's pages. They have no state of their own: each refresh reads the record.
#pragma once
#include "game/config/BaseData.hpp"
#include "game/config/liveops/NewComerTable.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"

struct COMPONENT_BASE(UINewComerPage, Component) {
    void OnEnable(Hook) override { Refresh(); }

protected:
    static NewComerRoamingData& Record() { return PlayerSave().NewComerRoamingData(); }
    static const NewComerTable& Table() { return BaseData::Instance().NewComerData(); }

    virtual void Refresh() = 0;
    void HandleOnRefresh() {  // pages call this after a claim
        Refresh();
        PostEvent(this, EventID::RefreshBadge);
    }
};
