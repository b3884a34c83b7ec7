// Base of the daily and weekly quests. Claimed quests earn points, points open chests, and one quest counts the completed others.
#pragma once
#include "game/liveops/quests/BaseQuest.hpp"

class BaseChestQuest : public BaseQuest {
public:
    static constexpr int numberChest = 5, pointPerChest = 20;
    static int PointOfChest(int index) { return pointPerChest * (index + 1); }

    int GetPoint();
    bool CanClaimChest(int index) { return GetPoint() >= PointOfChest(index) && !IsClaimChest(index); }
    bool CanClaimChests();
    bool CanClaimQuests() override { return BaseQuest::CanClaimQuests() || CanClaimChests(); }

    virtual const std::vector<BaseItems>& Chests() = 0;
    virtual bool IsClaimChest(int index) = 0;
    virtual int64_t TimeReset() = 0;

    // These grant with a single reward popup, and return false when there was nothing to claim.
    bool OpenChest(int index);
    bool CollectAll();  // all quests, and the chests reached before the call

    void ChestCompleteQuest();  // for the developer panel: completes the first unfinished quest

protected:
    BaseChestQuest(const char* source, QuestTagetType completeAll) : BaseQuest({source}), completeAll(completeAll) {}
    virtual void ClaimChest(int index) = 0;
    IQuest::Progress UpdateCompleteAll();

private:
    const QuestTagetType completeAll;
};
