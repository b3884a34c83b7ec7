#pragma once
#include "engine/core/Type.hpp"
#include "game/config/modes/StageRequimentType.hpp"

// What earns a star beside the victory itself. Battles count in a copy of their own.
class StageRequiment {
public:
    FIELD(StageRequimentType, type);
    FIELD(int, count);       // what is asked for
    int quantity = Start();  // what the battle has come to

    void Clean() { quantity = Start(); }                // before a battle
    void Trigger(StageRequimentType event, int value);  // the battle tells something
    bool IsComplete() const;
    std::string Title() const;

private:
    int Start() const { return type == StageRequimentType::HPNeverLower ? 100 : 0; }
};
