// Definition of a quest or achievement: its goal and rewards. Progress is kept by their place in their table.
#pragma once
#include <algorithm>

#include "game/config/liveops/QuestGoToType.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/liveops/QuestType.hpp"
#include "game/items/BaseItem.hpp"

struct Sprite;

struct QuestLevelData {
    FIELD(int, count);  // from the beginning, not from the level before
    FIELD(BaseItems, itemRewards);
};

class QuestData {
public:
    FIELD(std::string, icon);
    FIELD(std::string, title);  // keys of texts
    FIELD(std::string, decription);
    FIELD(QuestType, dailyQuestType);
    FIELD(std::vector<QuestLevelData>, levels);
    FIELD(QuestTagetType, tagetType);
    FIELD(int, group);  // a tab, points or a day, as the table says
    FIELD(QuestGoToType, goToType);

    std::string GetTitle() const;
    std::string GetTitle(int maxCount) const;  // with the number in the text
    std::string GetDecription(int maxCount) const;
    const Sprite* GetSpriteIcon() const;

    // Makes a quest of one level. The columns of each reward begin with one of the prefixes.
    void ParseData(const CSVRow& row, const std::vector<std::string>& rewards = {"reward_", "reward_1_", "reward_2_"});
};
using QuestDatas = std::vector<std::shared_ptr<QuestData>>;

// The quest at a place; the first or the last for one outside the list.
inline const std::shared_ptr<QuestData>& QuestAt(const QuestDatas& quests, int index) {
    return quests.at(size_t(std::clamp(index, 0, std::max(0, int(quests.size()) - 1))));
}

// A quest for each row. Where quests have levels, rows with the same target and type become the levels of one quest.
QuestDatas ParseDataQuest(const CSVRows& rows, bool isOneLevel,
                          const std::vector<std::string>& rewards = {"reward_0_", "reward_1_", "reward_2_"});

// For the content check of a table: each quest has its texts and its icon, and can be done.
void CheckQuests(const QuestDatas& quests, const std::string& where);
void AskForTexts(const QuestDatas& quests);
