/*
 * Follows one star goal through a battle: Trigger folds events into quantity, and IsComplete
 * compares it with count.
 */
#include "game/config/modes/StageRequiment.hpp"

#include <algorithm>

#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"

void StageRequiment::Trigger(StageRequimentType event, int value) {
    if (event != type) return;
    switch (type) {
        case StageRequimentType::WinStage: break;
        case StageRequimentType::ClearStageLimitTime:
        case StageRequimentType::AchieveCombo: quantity = std::max(quantity, value); break;
        // Starts at 100, so reports of 80, 60 and 90 leave 60, the lowest.
        case StageRequimentType::HPNeverLower: quantity = std::min(quantity, value); break;
        default: quantity += value;
    }
}

bool StageRequiment::IsComplete() const {
    switch (type) {
        case StageRequimentType::WinStage: return true;
        // Here count is an upper limit: with 60, a quantity of 60 passes and 61 fails.
        case StageRequimentType::ClearStageLimitTime:
        case StageRequimentType::NotReceiveMoreThanHit: return quantity <= count;
        default: return quantity >= count;
    }
}

std::string StageRequiment::Title() const { return GameLocalize::GetTextTabFormat(LowerNameOf(type), "campaign", {count}); }

TEXT_CHECK([] {
    for (StageRequimentType type : ValuesOf<StageRequimentType>()) StageRequiment{type, 10}.Title();
});
