// The definition of a quest or achievement: its goal and rewards. Saves refer to it by its position in its table.
#pragma once
#include <algorithm>

#include "game/config/liveops/QuestGoToType.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/liveops/QuestType.hpp"
#include "game/items/BaseItem.hpp"

struct Sprite;

struct QuestLevelData {
    FIELD(int, count);  // the goal of this level, counted from the start of the quest
    FIELD(BaseItems, itemRewards);
};

class QuestData {
public:
    FIELD(std::string, icon);
    FIELD(std::string, title);  // key of the title's text
    FIELD(std::string, decription);
    FIELD(QuestType, dailyQuestType);
    FIELD(std::vector<QuestLevelData>, levels);
    FIELD(QuestTagetType, tagetType);
    FIELD(int, group);  // the table decides what it means: a tab of the screen, a number of points, or a day
    FIELD(QuestGoToType, goToType);

    std::string GetTitle() const;
    std::string GetTitle(int maxCount) const;  // the title with the number inserted
    std::string GetDecription(int maxCount) const;
    const Sprite* GetSpriteIcon() const;

    // Reads a quest with one level. The columns of each reward begin with one of the prefixes.
    void ParseData(const CSVRow& row, const std::vector<std::string>& rewards = {"reward_", "reward_1_", "reward_2_"});
};
using QuestDatas = std::vector<std::shared_ptr<QuestData>>;

// The quest at this position; an index outside the list is clamped.
inline const std::shared_ptr<QuestData>& QuestAt(const QuestDatas& quests, int index) {
    return quests.at(size_t(std::clamp(index, 0, std::max(0, int(quests.size()) - 1))));
}

// Reads a quest from each row. Unless isOneLevel is set, rows with the same target and type become levels of one quest.
QuestDatas ParseDataQuest(const CSVRows& rows, bool isOneLevel,
                          const std::vector<std::string>& rewards = {"reward_0_", "reward_1_", "reward_2_"});

// Called by the checks of a table. Each quest needs an icon, rewards, texts, and goals that rise from level to level.
void CheckQuests(const QuestDatas& quests, const std::string& where);
void AskForTexts(const QuestDatas& quests);
