/*
 * Holds the progress rules of a single quest. TriggerQuest filters an event, the subclass turns it
 * into a new count, and SetCount stores it and informs the listeners. Claim then marks the level
 * as received, moves to the next one and saves.
 */
#include "game/liveops/quests/IQuest.hpp"

#include <limits>

#include "game/items/DataUtility.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

void IQuest::SetData(std::shared_ptr<QuestData> definition, QuestUserData& progress, std::string sourceTag,
                     ISaveRoamingData& record) {
    localData = std::move(definition);
    // Shares ownership of the entry, which must therefore already be held by a shared_ptr.
    userData = progress.shared_from_this();
    source = std::move(sourceTag);
    dataSave = record.shared_from_this();
    if (progress.levels.size() >= localData->levels.size()) return;
    for (int level = 0; level < int(localData->levels.size()); level++) progress.GetLevel(level);
}

bool IQuest::UpdateIndexLevel() {
    // A saved level of 5 in a table with three levels becomes 2, and the result true makes Reload
    // save. The definition needs at least one level, or the bounds would be reversed.
    int level = std::clamp(userData->indexLevel, 0, int(localData->levels.size()) - 1);
    return std::exchange(userData->indexLevel, level) != level;
}

bool IQuest::IsIncreaseCount() const {
    using enum QuestTagetType;
    // The ranges rely on the order of the enum's values.
    return (Taget() >= Has1CharacterLevel && Taget() <= Has3CharacterLevel) ||
        (Taget() >= Reach1NormalSkill && Taget() <= Reach3NormalSkill) || Taget() == EnhanceEquipmentToLevel;
}

void IQuest::SetCount(int value) {
    // Must run before the count is stored, while IsComplete still describes the old value. The
    // banner thus appears only on the step to completion.
    if (!IsComplete() && value >= MaxCount() && !Received()) OnShowNoti(*this);
    userData->count = value;
    OnRefresh();
}

IQuest::Progress IQuest::TriggerQuest(QuestTagetType target, int quantity) {
    if (quantity <= 0 || target != Taget()) return Progress::Ignored;
    bool wasComplete = IsComplete();
    if (wasComplete && userData->levels.size() == 1) return Progress::Ignored;  // otherwise, the next level counts the event
    HandleEvent(quantity);
    return !wasComplete && IsComplete() ? Progress::Completed : Progress::Counted;
}

bool IQuest::Claim(bool addData) {
    if (!CanReceive()) return false;
    userData->GetCurrentLevel().received = true;
    if (addData) DataUtility::AddData(ItemRewards(), source, true);
    NextLevel();
    dataSave->SaveData(false, false);
    return true;
}

void IQuest::NextLevel() {
    if (userData->indexLevel + 1 < int(localData->levels.size())) userData->indexLevel++;
}

// Lifetime totals, such as gold, stop growing before they overflow.
void QuestCount::HandleEvent(int quantity) {
    // Adds in 64 bits: 2147483600 + 100 is stored as 2147483646.
    SetCount(int(std::min<int64_t>(int64_t(Count()) + quantity, std::numeric_limits<int>::max() - 1)));
}

void QuestMax::HandleEvent(int quantity) {
    // After 25, a report of 20 changes nothing, yet TriggerQuest still returns Counted.
    if (quantity > Count()) SetCount(quantity);
}
