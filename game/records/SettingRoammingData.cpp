/*
 * Supplies the profile's fallbacks and one-time choices: the device's name stands in for an empty
 * one, the first token stays, and the graphics level is picked once.
 */
#include "game/records/SettingRoammingData.hpp"

#include "engine/services/Device.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/platform/DeviceUtility.hpp"

std::string SettingRoammingData::UserName() const { return IsNameEmpty() ? Device::Name() : userName; }

void SettingRoammingData::SetUserName(std::string name) {
    userName = std::move(name);
    PostEvent(nullptr, EventID::NameChange);
}

void SettingRoammingData::SetAuthToken(const std::string& token) {
    if (!IsAuthenticated()) authToken = token;
}

void SettingRoammingData::RefreshData() {
    // The flag is set as it is tested, so later calls keep the player's own choice.
    if (std::exchange(isFirstSetup, true)) return;
    graphicQuantity = DeviceUtility::IsLowEndDevice() ? GraphicsLevel::LOW : GraphicsLevel::MEDIUM;
    SaveData(false, false);
}
