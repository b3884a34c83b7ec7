#pragma once
#include "engine/core/Type.hpp"
#include "game/config/modes/StageRequimentType.hpp"

// A goal that earns a star in addition to the victory. Each battle counts in its own copy.
class StageRequiment {
public:
    FIELD(StageRequimentType, type);
    FIELD(int, count);       // the number to reach
    int quantity = Start();  // what the current battle has reached so far

    void Clean() { quantity = Start(); }                // call it before a battle
    void Trigger(StageRequimentType event, int value);  // reports an event of the battle
    bool IsComplete() const;
    std::string Title() const;

private:
    int Start() const { return type == StageRequimentType::HPNeverLower ? 100 : 0; }
};
