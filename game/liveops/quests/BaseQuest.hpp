// A list of quests, one for each definition in a table. All ten quest lists of the game derive from it. Each names its table
// and its record, and sets its differences in Rules.
#pragma once
#include <optional>
#include <unordered_map>

#include "game/liveops/quests/IQuest.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

class BaseQuest {
public:
    virtual ~BaseQuest() = default;

    // The list is built on first use. Its quests keep their addresses when it is reset, so rows on screen stay valid.
    const IQuests& Quests();
    void Reload();               // binds the quests to the record's current entries, in table order
    void CleanData();            // makes the next use of the list reload it
    void BeginAnew();            // clears the progress; call it when a day, week or season begins
    virtual void RefreshSort();  // sorts by claim state; does nothing before the first use
    const IQuests& SortedQuests();
    static IQuests Sort(IQuests list);  // claimable quests first, then those in progress, then claimed ones; stable

    virtual void TriggerQuest(QuestTagetType target, int quantity, bool canSaveData);  // reports an event to the quests
    void SaveData();
    const char* Source() const { return rules.source; }

    virtual bool CanClaimQuests();
    bool CanClaim(int group);
    IQuests QuestsOf(int group);  // the quests with this QuestData::group
    // Claims one level of every claimable quest, and returns copies of the rewards. With addData false, the caller grants them.
    virtual BaseItems ClaimAll(bool addData) { return ClaimEach(Quests(), addData); }
    BaseItems ClaimAll(int group, bool addData) { return ClaimEach(QuestsOf(group), addData); }
    // Does the same for all quests, or for one group, and grants the rewards with a single popup. Returns false when there was
    // nothing to claim.
    bool CollectAll(const char* source, std::optional<int> group = {});

    void CompleteAllAchievement();  // reports 999 to the target of every quest, for the developer panel

protected:
    struct Rules {
        const char* source;           // name under which analytics count the rewards
        bool showsBanner = false;     // shows a banner when a level is completed
        bool savesWhenTaken = false;  // true: saves only after events that counted for a quest
    };
    explicit BaseQuest(Rules rules) : rules(rules) {}

    virtual const QuestDatas& LocalData() = 0;
    virtual ISaveRoamingData& SaveRoamingData() = 0;
    virtual QuestUserData& GetQuestUserData(int index) = 0;
    virtual void OnBuilt() {}

    IQuests QuestsOn(QuestTagetType target);  // a copy, since listeners of a quest may rebuild the list
    std::shared_ptr<IQuest> FirstOn(QuestTagetType target);
    void SortReceivedLast();

private:
    static BaseItems ClaimEach(IQuests list, bool addData);

    const Rules rules;
    IQuests inTableOrder, quests;
    std::unordered_map<QuestTagetType, IQuests> byTarget;
    bool isBuilt = false;
};
