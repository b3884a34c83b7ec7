/*
 * Carries the saved settings over to sound, drawing and the frame cap, and reports on the device's
 * memory. ApplySettings reads the player's save, so the save must be available before it is
 * called.
 */
#include "game/core/platform/DeviceUtility.hpp"

#include "engine/app/Application.hpp"
#include "engine/core/Log.hpp"
#include "engine/drawing/Screen.hpp"
#include "engine/services/Device.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/platform/GraphicsLevel.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"

void DeviceUtility::ApplySettings() {
    const SettingRoammingData& settings = PlayerSave().SettingRoammingData();
    GameSound::SetSoundVolume(settings.soundValue);
    GameSound::SetMusicVolume(settings.musicValue);
    SetUpQualityLevel(settings.graphicQuantity);
    Application::SetFrameCap(settings.maxFPS);
}

// Lowers the resolution of the world only; texts and buttons stay sharp.
void DeviceUtility::SetUpQualityLevel(GraphicsLevel type) {
    Log::Info("[Graphic] Set quantity: {}", NameOf(type));
    // A value outside the three levels leaves the current scale as it is.
    switch (type) {
        case GraphicsLevel::HIGH: Screen::renderScale = 1; break;
        case GraphicsLevel::MEDIUM: Screen::renderScale = 0.85f; break;
        case GraphicsLevel::LOW: Screen::renderScale = 0.65f; break;
    }
}

bool DeviceUtility::IsLowEndDevice() {
    int memory = Device::MemoryMegabytes();
    Log::Info("RAM: {}", memory);
    Log::Info("GPU: {}", Device::GraphicsMemoryMegabytes());
    // The limits lie 1 MB above 3 and 6 GB, so that a device reporting exactly 3072 MB on iOS, or
    // 6144 MB elsewhere, still counts as low-end.
    return memory < (GameSetup::IsIOS() ? 3073 : 6145);
}

void DeviceUtility::CopyToClipBoard(const std::string& text) { Device::CopyText(text); }
