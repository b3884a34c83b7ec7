// Base of the daily and weekly quests. Claimed quests earn points, points open chests, and one quest counts how many of the
// others are completed.
#pragma once
#include "game/config/BaseData.hpp"
#include "game/core/Singleton.hpp"
#include "game/liveops/quests/BaseQuest.hpp"
#include "game/records/BaseRoamingData.hpp"

class BaseChestQuest : public BaseQuest {
public:
    static constexpr int numberChest = 5, pointPerChest = 20;
    static int PointOfChest(int index) { return pointPerChest * (index + 1); }

    int GetPoint();
    bool CanClaimChest(int index) { return GetPoint() >= PointOfChest(index) && !IsClaimChest(index); }
    bool CanClaimChests();
    void TriggerQuest(QuestTagetType target, int quantity, bool canSaveData) override;
    bool CanClaimQuests() override { return BaseQuest::CanClaimQuests() || CanClaimChests(); }

    virtual const std::vector<BaseItems>& Chests() = 0;
    virtual bool IsClaimChest(int index) = 0;
    virtual int64_t TimeReset() = 0;  // the time at which the current day or week ends

    // These operations grant all rewards with a single popup. They return false when there was nothing to claim.
    bool OpenChest(int index);
    bool CollectAll();  // claims all quests, and the chests that could be opened before that

    void ChestCompleteQuest();  // completes the first unfinished quest, for the developer panel

protected:
    BaseChestQuest(const char* source, QuestTagetType completeAll) : BaseQuest({source}), completeAll(completeAll) {}
    virtual void ClaimChest(int index) = 0;
    virtual void HandleOnCompleteQuest(QuestTagetType) {}
    virtual void HandleOnFeed() {}  // called before the quest that counts the others is updated

private:
    void Feed(IQuest& quest, int quantity);

    const QuestTagetType completeAll;
};

// A quest list whose quests come from `Table`, and whose progress is stored in `Record`.
template <class Manager, auto Table, auto Record> class ChestQuestsOf : public BaseChestQuest, public Singleton<Manager> {
public:
    const std::vector<BaseItems>& Chests() override { return TheTable().chests; }
    bool IsClaimChest(int index) override { return TheRecord().IsClaimChest(index); }
    int64_t TimeReset() override { return TheRecord().timeReset; }

protected:
    using BaseChestQuest::BaseChestQuest;

private:
    static auto& TheTable() { return (BaseData::Instance().*Table)(); }
    static auto& TheRecord() { return (PlayerSave().*Record)(); }
    const QuestDatas& LocalData() override { return TheTable().quests; }
    ISaveRoamingData& SaveRoamingData() override { return TheRecord(); }
    QuestUserData& GetQuestUserData(int index) override { return TheRecord().GetQuest(index); }
    void ClaimChest(int index) override { TheRecord().ClaimChest(index); }
};
