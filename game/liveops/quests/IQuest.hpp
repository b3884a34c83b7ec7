// A live quest: its definition joined with the player's saved progress. Lists (BaseQuest) make, feed and own them.
#pragma once
#include "engine/core/Action.hpp"
#include "game/config/liveops/QuestData.hpp"
#include "game/records/liveops/QuestUserData.hpp"

class ISaveRoamingData;

class IQuest {
public:
    // What an event did to a quest.
    enum class Progress { Ignored, Counted, Completed };

    std::shared_ptr<QuestData> localData;
    std::shared_ptr<QuestUserData> userData;
    std::string source;                // the tag under which a claim grants
    Action<> OnRefresh;                // the count was set, or a row has claimed the quest
    Action<const IQuest&> OnShowNoti;  // the count reaches the target of the current level

    virtual ~IQuest() = default;
    // The claim grants under the source tag, and saves the record that owns the progress.
    void SetData(std::shared_ptr<QuestData> definition, QuestUserData& progress, std::string sourceTag, ISaveRoamingData& record);
    bool UpdateIndexLevel();  // clamps the saved level into the definition; true when that changed it

    QuestTagetType Taget() const { return localData->tagetType; }
    int Count() const { return userData->count; }
    void SetCount(int value);
    int MaxCount() const { return Level().count; }
    bool IsComplete() const { return Count() >= MaxCount(); }
    bool Received() const { return userData->GetCurrentLevel().received; }
    bool CanReceive() const { return IsComplete() && !Received(); }
    const BaseItems& ItemRewards() const { return Level().itemRewards; }

    // For the player: levels of heroes, skills and equipment are stored from 0 and shown from 1.
    bool IsIncreaseCount() const;
    int GetCount() const { return Count() + IsIncreaseCount(); }
    int GetMaxCount() const { return MaxCount() + IsIncreaseCount(); }

    Progress TriggerQuest(QuestTagetType target, int quantity);
    bool Claim(bool addData);  // without addData the caller grants the rewards; false when there is nothing to claim

protected:
    virtual void HandleEvent(int quantity) = 0;

private:
    const QuestLevelData& Level() const { return localData->levels.at(size_t(userData->indexLevel)); }
    void NextLevel();

    std::shared_ptr<ISaveRoamingData> dataSave;
};
using IQuests = std::vector<std::shared_ptr<IQuest>>;

// Adds up what events report.
class QuestCount : public IQuest {
    void HandleEvent(int quantity) override;
};

// Keeps the largest value that was reported.
class QuestMax : public IQuest {
    void HandleEvent(int quantity) override;
};
