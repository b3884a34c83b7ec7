// A component that receives events only while it is switched on:
//     void OnCreate(Hook) override { Hear(EventID::NameChange, {this, &UIAccount::ShowName}); }
#pragma once
#include "game/core/events/EventDispatcher.hpp"

struct COMPONENT_BASE(EventListener, Component) {
    void OnEnable(Hook) override {
        if (EventDispatcher::Instance())
            for (const auto& [event, callback] : heard) EventDispatcher::Instance()->RegisterListener(event, callback);
    }
    void OnDisable(Hook) override {
        if (EventDispatcher::Instance())
            for (const auto& [event, callback] : heard) EventDispatcher::Instance()->RemoveListener(event, callback);
    }

protected:
    void Hear(EventID event, EventCallback callback) { heard.emplace_back(event, std::move(callback)); }  // call it in OnCreate

private:
    std::vector<std::pair<EventID, EventCallback>> heard;
};
