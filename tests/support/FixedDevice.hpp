// A device that is always online. Its configuration contains the timed events of the local server's calendar.
#pragma once
#include "engine/services/Device.hpp"
#include "engine/services/RemoteConfiguration.hpp"
#include "game/server/local/EventSchedule.hpp"

struct FixedDevice {
    FixedDevice() {
        Device::network = true;
        Device::linkOpener = [](const std::string&) { return true; };
        RemoteConfiguration::amendLocal = EventSchedule::AddTo;
    }
    ~FixedDevice() {
        Device::network.reset();
        Device::linkOpener = nullptr;
        RemoteConfiguration::amendLocal = nullptr;
    }
};
