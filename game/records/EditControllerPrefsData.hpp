#pragma once
#include "game/records/saving/ISaveRoamingData.hpp"

struct Vector3UserData {
    KEYED("00", float, x);
    KEYED("01", float, y);
    KEYED("02", float, z);
};

// Where the player wants the buttons of the battle. The editor changes a copy.
class EditControllerPrefsData : public RoamingData<EditControllerPrefsData> {
public:
    // How far each of them stands from its own place: attack, dash, jump, switch, four skills. A stored list may be shorter.
    KEYED("00", std::vector<Vector3UserData>, editButtons, 8);
    KEYED("01", bool, isBigSize);
    KEYED("02", bool, notFixed);  // the stick comes to the thumb

    void Reset() {
        editButtons.assign(8, {});
        isBigSize = notFixed = false;
        SaveData(false, true);
    }
};
