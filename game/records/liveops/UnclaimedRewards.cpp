/*
 * Holds rewards of finished events until they can be granted together. Add stores and saves them,
 * except newcomer points, which take effect immediately; HandOver empties the store, grants
 * everything and shows one popup.
 */
#include "game/records/liveops/UnclaimedRewards.hpp"

#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/liveops/BaseEventOnlineUserData.hpp"
#include "game/ui/MenuManager.hpp"

static constexpr const char* source = "unclaimed_rewards";

void UnclaimedRewards::Add(const BaseItems& rewards) {
    if (rewards.empty()) return;
    for (const auto& reward : rewards) {
        // Adds points at once: they only count towards rewards of the event that is ending now.
        if (reward->type == ItemType::NewComerPoint) DataUtility::AddData(*reward, source, true);
        else items.push_back(*reward);
    }
    BaseEventOnlineUserData::SaveData(false);
}

bool UnclaimedRewards::HandOver() {
    BaseItems rewards;
    // Empties the stored list while copying it, and saves that below before granting, so the same
    // rewards are not handed over twice.
    for (const BaseItem& reward : std::exchange(items, {})) rewards.push_back(std::make_shared<BaseItem>(reward));
    if (rewards.empty()) return false;
    BaseEventOnlineUserData::SaveData(false);
    BaseItems got = DataUtility::AddData(DataUtility::OptimalBaseItem(rewards), source, true);
    // Without a menu the rewards are still granted, just not shown.
    if (MenuManager::Instance())
        MenuManager::Instance()->ShowPopupGetReward(got, {}, GameLocalize::GetText("event/unclaimed_rewards"));
    return true;
}
