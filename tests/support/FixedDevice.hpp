// A device that is online on the same date each time, with the timed events of that date.
#pragma once
#include "engine/services/Device.hpp"
#include "engine/services/RemoteConfiguration.hpp"
#include "engine/services/WallClock.hpp"
#include "game/server/local/EventSchedule.hpp"

struct FixedDevice {
    FixedDevice() {
        WallClock::fixedStart = 1'800'000'000;
        Device::network = true;
        Device::linkOpener = [](const std::string&) { return true; };
        RemoteConfiguration::amendLocal = EventSchedule::AddTo;
    }
    ~FixedDevice() {
        WallClock::fixedStart.reset();
        Device::network.reset();
        Device::linkOpener = nullptr;
        RemoteConfiguration::amendLocal = nullptr;
    }
};
