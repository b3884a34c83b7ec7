// A quest: its definition from a table, and the player's progress. Its levels are successive goals, each with rewards.
#pragma once
#include "engine/core/Action.hpp"
#include "game/config/liveops/QuestData.hpp"
#include "game/records/liveops/QuestUserData.hpp"

class ISaveRoamingData;

class IQuest {
public:
    // The effect of an event on a quest.
    enum class Progress { Ignored, Counted, Completed };

    std::shared_ptr<QuestData> localData;
    std::shared_ptr<QuestUserData> userData;
    std::string source;                // name under which analytics count the rewards
    Action<> OnRefresh;                // raised when the count has changed or the quest was claimed
    Action<const IQuest&> OnShowNoti;  // raised when the current level is completed

    virtual ~IQuest() = default;
    // `sourceTag` becomes `source`. `record` contains the progress, and is saved when the player claims a reward.
    void SetData(std::shared_ptr<QuestData> definition, QuestUserData& progress, std::string sourceTag, ISaveRoamingData& record);
    bool UpdateIndexLevel();  // lowers the saved level if the definition has fewer levels; returns whether it did

    QuestTagetType Taget() const { return localData->tagetType; }
    int Count() const { return userData->count; }
    void SetCount(int value);
    int MaxCount() const { return Level().count; }
    bool IsComplete() const { return Count() >= MaxCount(); }
    bool Received() const { return userData->GetCurrentLevel().received; }
    bool CanReceive() const { return IsComplete() && !Received(); }
    const BaseItems& ItemRewards() const { return Level().itemRewards; }

    // Whether to show the count plus 1: levels of heroes, skills and equipment are stored from 0 and shown from 1.
    bool IsIncreaseCount() const;
    int GetCount() const { return Count() + IsIncreaseCount(); }
    int GetMaxCount() const { return MaxCount() + IsIncreaseCount(); }

    Progress TriggerQuest(QuestTagetType target, int quantity);
    bool Claim(bool addData);  // addData false: the caller grants the rewards. Returns false when there is nothing to claim

protected:
    virtual void HandleEvent(int quantity) = 0;

private:
    const QuestLevelData& Level() const { return localData->levels.at(size_t(userData->indexLevel)); }
    void NextLevel();

    std::shared_ptr<ISaveRoamingData> dataSave;
};
using IQuests = std::vector<std::shared_ptr<IQuest>>;

// Sums up the reported values.
class QuestCount : public IQuest {
    void HandleEvent(int quantity) override;
};

// Keeps the largest reported value.
class QuestMax : public IQuest {
    void HandleEvent(int quantity) override;
};
