#pragma once
#include "engine/core/Type.hpp"
#include "game/config/modes/StageRequimentType.hpp"

// What earns a star beside the victory itself. Battles count in a copy of their own.
class StageRequiment {
public:
    FIELD(StageRequimentType, type);
    FIELD(int, count);  // what is asked for
    int quantity = 0;   // what the battle has come to, see Clean

    void Clean() { quantity = type == StageRequimentType::HPNeverLower ? 100 : 0; }  // before a battle
    void Trigger(StageRequimentType event, int value);                               // the battle tells something
    bool IsComplete() const;
    std::string Title() const;
};
