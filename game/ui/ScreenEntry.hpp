// Conditions for opening a screen. MenuManager::Enter checks them for all callers: menu buttons, quests, result screens.
// A screen sets its conditions in its own source file:
//     SCREEN_ENTRY(PanelTower, .feature = UnlockFeatureType::Tower_Mode, .needsClock = true);
#pragma once
#include "engine/core/Action.hpp"
#include "engine/core/AtStart.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/ui/PanelType.hpp"

struct ScreenEntry {
    UnlockFeatureType feature = UnlockFeatureType::None;
    bool (*isOpen)(bool showNoti) = nullptr;    // an additional condition; with showNoti, tells the player if it is not met
    bool (*isOver)() = nullptr;                 // whether the screen's event is over: then it closes, and cannot be opened
    bool needsClock = false;                    // whether the clock must be synced with the server's
    void (*prepare)(Action<> enter) = nullptr;  // signs in or fetches something first; tells the player if that fails

    static const ScreenEntry& Of(PanelType type);
    static void Add(PanelType type, const ScreenEntry& entry);

    bool IsUnlocked(bool showNoti) const;  // with showNoti, the player is told how to unlock it
    bool CanEnter(bool showNoti) const;    // checks all conditions except `prepare`
};

#define SCREEN_ENTRY(type, ...) AT_START(ScreenEntry::Add(PanelType::type, {__VA_ARGS__}))
