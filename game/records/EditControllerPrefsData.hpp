#pragma once
#include "game/records/saving/ISaveRoamingData.hpp"

struct Vector3UserData {
    KEYED("00", float, x);
    KEYED("01", float, y);
    KEYED("02", float, z);
};

// The player's layout of the battle controls. The editor works on a copy.
class EditControllerPrefsData : public RoamingData<EditControllerPrefsData> {
public:
    // The offset of each button from its default position: attack, dash, jump, switch, four skills. A stored list may be shorter.
    KEYED("00", std::vector<Vector3UserData>, editButtons, 8);
    KEYED("01", bool, isBigSize);
    KEYED("02", bool, notFixed);  // the stick appears where the thumb touches

    void Reset() {
        editButtons.assign(8, {});
        isBigSize = notFixed = false;
        SaveData(false, true);
    }
};
