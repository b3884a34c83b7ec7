/*
 * Keeps the account's level and progress. AddExp turns experience into levels through SetLevel,
 * which tells the currencies and posts LevelChange for each level gained; ExpChange follows once
 * at the end.
 */
#include "game/records/AccountRoamingData.hpp"

#include "game/config/AccountTable.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/saving/StoredRange.hpp"

void AccountRoamingData::SetLevel(int value) {
    level = value;
    PlayerSave().CurrencyRoammingData().LevelUp();
    PostEvent(nullptr, EventID::LevelChange, level);
}

int AccountRoamingData::GetExpNextLevel() const {
    // Without a row the result is 0, which ends the loop in AddExp and empties the bar.
    const AccountLevelData* row = BaseData::Instance().AccountData().GetLevel(level);
    return row ? row->expNextLevel : 0;
}
bool AccountRoamingData::IsLevelMax() const { return level >= int(BaseData::Instance().AccountData().levels.size()) - 1; }

float AccountRoamingData::GetLevelPercel() const {
    int need = GetExpNextLevel();
    return need > 0 ? float(exp) / float(need) : 0;
}

void AccountRoamingData::AddExp(int value) {
    exp += value;
    // With needs of 100, 150 and 200, adding 260 to 0 gains two levels and leaves 10.
    for (int need = GetExpNextLevel(); need > 0 && exp >= need; need = GetExpNextLevel()) {
        if (IsLevelMax()) {
            // At the highest level, surplus experience is cut to a full bar.
            exp = need;
            break;
        }
        exp -= need;
        SetLevel(level + 1);
        GameAnalytics::LogUserProperty("account_level", std::to_string(level));
    }
    PostEvent(nullptr, EventID::ExpChange, exp);
}

void AccountRoamingData::Repair() {
    level = std::clamp(level, 0, int(BaseData::Instance().AccountData().levels.size()) - 1);
    ClampCount(exp);
}
