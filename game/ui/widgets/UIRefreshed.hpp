// Shows what many events change. However often it is asked to refresh, it does so once, at the end of the tick, and also when it
// is switched on or the language changes.
#pragma once
#include "game/core/events/EventListener.hpp"
#include "game/core/text/Localization.hpp"

struct COMPONENT_BASE(UIRefreshed, EventListener) {
    void Refresh() { isOutdated = true; }

    void OnEnable(Hook) override {
        Localization::OnChange += {this, &UIRefreshed::Refresh};
        isOutdated = true;
    }
    void OnLateUpdate(Hook) override { BringUpToDate(); }

protected:
    virtual void Show() = 0;
    void RefreshOn(EventID event) { Hear(event, {this, &UIRefreshed::Refresh}); }  // in OnCreate
    void BringUpToDate() {                                                         // for those who read what it shows
        if (std::exchange(isOutdated, false)) Show();
    }

private:
    bool isOutdated = false;
};
