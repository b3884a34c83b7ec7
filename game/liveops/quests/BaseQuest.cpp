/*
 * Builds a quest list from a table and a record, and routes events and claims to its quests.
 * Reload creates or reuses the quest objects, binds them to their progress and indexes them by
 * target; Quests() runs it when the list is stale. Events then find their quests through the
 * index, while claims go through the list. Sorting changes only the order of that list, not the
 * binding.
 */
#include "game/liveops/quests/BaseQuest.hpp"

#include "game/items/DataUtility.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

// ---- building

const IQuests& BaseQuest::Quests() {
    if (!isBuilt) Reload();
    return quests;
}

static std::shared_ptr<IQuest> GetDailyQuest(QuestType type) {
    if (type == QuestType::Max) return std::make_shared<QuestMax>();
    return std::make_shared<QuestCount>();
}

static void HandleOnShowNoti(const IQuest& quest) {
    if (NotificationManager::Instance()) NotificationManager::Instance()->ShowAchivement(quest);
}

void BaseQuest::Reload() {
    // Set first, because OnBuilt may trigger quests. Their call to Quests() would otherwise start
    // Reload again without end.
    isBuilt = true;
    const QuestDatas& definitions = LocalData();
    inTableOrder.resize(definitions.size());
    byTarget.clear();
    bool wasClamped = false;
    for (size_t index = 0; index < definitions.size(); index++) {
        std::shared_ptr<IQuest>& quest = inTableOrder[index];
        // An object is kept while its definition is the same. Otherwise a new one is made, since
        // the quest type may differ.
        if (!quest || quest->localData != definitions[index]) quest = GetDailyQuest(definitions[index]->dailyQuestType);
        // The position in the table is the only key to the progress, so moving a definition can
        // pair it with another quest's progress.
        quest->SetData(definitions[index], GetQuestUserData(int(index)), rules.source, SaveRoamingData());
        if (rules.showsBanner) quest->OnShowNoti = HandleOnShowNoti;
        wasClamped |= quest->UpdateIndexLevel();
        byTarget[quest->Taget()].push_back(quest);
    }
    // A separate list, because sorting reorders it while inTableOrder must stay aligned with the
    // table for the next Reload.
    quests = inTableOrder;
    OnBuilt();
    if (wasClamped) SaveData();
}

void BaseQuest::CleanData() { isBuilt = false; }

void BaseQuest::BeginAnew() {
    for (int index = 0; index < int(LocalData().size()); index++) GetQuestUserData(index).Reset();
    Reload();
}

void BaseQuest::SaveData() { SaveRoamingData().SaveData(false, false); }

// ---- order

IQuests BaseQuest::Sort(IQuests list) {
    std::ranges::stable_sort(list, {}, [](const auto& quest) { return quest->CanReceive() ? 0 : quest->Received() ? 2 : 1; });
    return list;
}

void BaseQuest::RefreshSort() {
    if (isBuilt) quests = Sort(std::move(quests));
}

const IQuests& BaseQuest::SortedQuests() {
    Quests();
    RefreshSort();
    return quests;
}

void BaseQuest::SortReceivedLast() {
    Quests();
    std::ranges::stable_sort(quests, {}, &IQuest::Received);
}

// ---- events

IQuests BaseQuest::QuestsOn(QuestTagetType target) {
    Quests();
    auto found = byTarget.find(target);
    return found == byTarget.end() ? IQuests() : found->second;
}

std::shared_ptr<IQuest> BaseQuest::FirstOn(QuestTagetType target) {
    IQuests found = QuestsOn(target);
    return found.empty() ? nullptr : found.front();
}

void BaseQuest::TriggerQuest(QuestTagetType target, int quantity, bool canSaveData) {
    bool isTaken = false;
    for (const auto& quest : QuestsOn(target)) isTaken |= quest->TriggerQuest(target, quantity) != IQuest::Progress::Ignored;
    // Without savesWhenTaken, an event that no quest counted still causes a save. With it, at
    // least one quest must have counted the event.
    if (canSaveData && (isTaken || !rules.savesWhenTaken)) SaveData();
}

void BaseQuest::CompleteAllAchievement() {
    for (const auto& quest : IQuests(Quests())) TriggerQuest(quest->Taget(), 999, true);
}

// ---- claims

IQuests BaseQuest::QuestsOf(int group) {
    IQuests found = Quests();
    std::erase_if(found, [&](const auto& quest) { return quest->localData->group != group; });
    return found;
}

bool BaseQuest::CanClaimQuests() { return std::ranges::any_of(Quests(), &IQuest::CanReceive); }

bool BaseQuest::CanClaim(int group) {
    return std::ranges::any_of(Quests(),
                               [&](const auto& quest) { return quest->localData->group == group && quest->CanReceive(); });
}

BaseItems BaseQuest::ClaimEach(IQuests list, bool addData) {
    BaseItems rewards;
    for (const auto& quest : list) {
        if (!quest->CanReceive()) continue;
        // Copied before Claim, which may move the quest on to its next level.
        std::ranges::copy(DataUtility::Clone(quest->ItemRewards()), std::back_inserter(rewards));
        quest->Claim(addData);
    }
    return rewards;
}

bool BaseQuest::CollectAll(const char* source, std::optional<int> group) {
    // The quests grant nothing themselves here, so that the merged rewards can be added in one
    // call below.
    BaseItems rewards = group ? ClaimAll(*group, false) : ClaimAll(false);
    if (rewards.empty()) return false;
    DataUtility::AddData(DataUtility::OptimalBaseItem(rewards), source, true, true);
    return true;
}
