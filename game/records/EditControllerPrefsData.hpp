#pragma once
#include "game/records/saving/ISaveRoamingData.hpp"

struct Vector3UserData {
    KEYED("00", float, x);
    KEYED("01", float, y);
    KEYED("02", float, z);
};

// The player's layout of the battle controls. The editor changes it only when the player saves or resets the layout.
class EditControllerPrefsData : public RoamingData<EditControllerPrefsData> {
public:
    // Each button's offset from its default position: attack, dash, jump, switch, four skills. A saved list may be shorter.
    KEYED("00", std::vector<Vector3UserData>, editButtons, 8);
    KEYED("01", bool, isBigSize);  // whether the buttons are enlarged
    KEYED("02", bool, notFixed);   // whether the stick appears where the thumb touches the screen

    void Reset() {
        editButtons.assign(8, {});
        isBigSize = notFixed = false;
        SaveData(false, true);
    }
};
