/*
 * Adds points and chests to a quest list. Points aren't stored: they are summed from the completed
 * and received quests whenever a chest is checked. Events go through Feed, so that derived classes
 * hear of completions, and the quest that counts the others is updated last.
 */
#include "game/liveops/quests/BaseChestQuest.hpp"

#include "game/items/DataUtility.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

static constexpr const char* chestSource = "daily_quest";  // name of the daily and the weekly chests in analytics

int BaseChestQuest::GetPoint() {
    int points = 0;
    for (const auto& quest : Quests())
        if (quest->IsComplete() && quest->Received()) points += quest->localData->group;
    return points;
}

bool BaseChestQuest::CanClaimChests() {
    for (int index = 0; index < numberChest; index++)
        if (CanClaimChest(index)) return true;
    return false;
}

bool BaseChestQuest::OpenChest(int index) {
    if (!CanClaimChest(index)) return false;
    ClaimChest(index);
    DataUtility::AddData(Chests().at(size_t(index)), chestSource, true, true);
    return true;
}

bool BaseChestQuest::CollectAll() {
    // Read before ClaimAll, because claiming quests raises the points. With 40 points at this
    // moment, only the chests at 20 and 40 can open, whatever the quests claimed now add.
    int points = GetPoint();
    BaseItems rewards = ClaimAll(false);
    for (int index = 0; index < numberChest; index++) {
        if (points < PointOfChest(index) || IsClaimChest(index)) continue;
        std::ranges::copy(Chests().at(size_t(index)), std::back_inserter(rewards));
        ClaimChest(index);
    }
    if (rewards.empty()) return false;
    DataUtility::AddData(DataUtility::OptimalBaseItem(rewards), chestSource, true, true);
    return true;
}

void BaseChestQuest::TriggerQuest(QuestTagetType target, int quantity, bool canSaveData) {
    for (const auto& quest : QuestsOn(target)) Feed(*quest, quantity);
    HandleOnFeed();
    // Leaves out the counting quest itself, which would otherwise raise its own count once
    // completed.
    auto isOtherComplete = [&](const auto& quest) { return quest->IsComplete() && quest->Taget() != completeAll; };
    int count = int(std::ranges::count_if(Quests(), isOtherComplete));
    // The table may have no such quest. A count of 0 is ignored by the quest.
    if (std::shared_ptr<IQuest> all = FirstOn(completeAll)) Feed(*all, count);
    if (canSaveData) SaveData();
}

void BaseChestQuest::Feed(IQuest& quest, int quantity) {
    if (quest.TriggerQuest(quest.Taget(), quantity) == IQuest::Progress::Completed) HandleOnCompleteQuest(quest.Taget());
}

void BaseChestQuest::ChestCompleteQuest() {
    auto open = std::ranges::find_if_not(Quests(), &IQuest::IsComplete);
    if (open != Quests().end()) TriggerQuest((*open)->Taget(), 999, true);
}
