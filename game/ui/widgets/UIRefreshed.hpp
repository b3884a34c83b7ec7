// Base for widgets that depend on many events. However often a refresh is requested, Show runs once, at the end of the tick.
// It also runs when the widget is switched on or the language changes.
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
    void RefreshOn(EventID event) { Hear(event, {this, &UIRefreshed::Refresh}); }  // call it in OnCreate
    void BringUpToDate() {  // runs a pending refresh now, for callers that read the widget
        if (std::exchange(isOutdated, false)) Show();
    }

private:
    bool isOutdated = false;
};
