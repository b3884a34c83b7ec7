// Levels of the player's account, and the stamina that each level brings.
#pragma once
#include "engine/core/Type.hpp"
#include "game/core/CSVReader.hpp"

struct AccountLevelData {
    FIELD(int, level);
    FIELD(int, maximumStamina);
    FIELD(int, expNextLevel);  // experience from this level to the next
};

class AccountTable {
public:
    FIELD(std::vector<AccountLevelData>, levels);

    const AccountLevelData* GetLevel(int level);
    AccountLevelData& GetOrCreaseLevel(int level);
    const AccountLevelData* GetCurrentLevel();
    bool IsMaxLevel();

    void ParseStaminaData(const CSVRows& rows);
};
