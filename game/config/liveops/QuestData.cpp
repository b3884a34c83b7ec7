/*
 * Turns sheet rows into quests, makes their texts and checks them for the tables that hold them.
 * ParseDataQuest reads each row as a quest with one level and, if asked, joins rows with the same
 * goal into one quest with several levels. CheckQuests and AskForTexts later run over the finished
 * lists.
 */
#include "game/config/liveops/QuestData.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/core/text/GameLocalize.hpp"

std::string QuestData::GetTitle() const { return GameLocalize::GetTextTab(title, "quest"); }
std::string QuestData::GetTitle(int maxCount) const { return GameLocalize::GetTextTabFormat(title, "quest", {maxCount}); }

std::string QuestData::GetDecription(int maxCount) const {
    if (tagetType != QuestTagetType::ClearCampaign) return GameLocalize::GetTextTabFormat(decription, "quest", {maxCount});
    // Stages are written as one number: 10203 is difficulty 1, chapter 2, stage 3, all counted from 0.
    auto number = ChapterMode(maxCount / 10000 % 10);
    // A mode beyond Nightmare is shown as Normal. For 10203 the text gets chapter 3, stage 4 and
    // the name of mode 1, because players count chapters and stages from 1.
    std::string mode = GameLocalize::GetChapterMode(number > ChapterMode::Nightmare ? ChapterMode::Normal : number);
    return GameLocalize::GetTextTabFormat(decription, "quest", {maxCount / 100 % 100 + 1, maxCount % 100 + 1, mode});
}

const Sprite* QuestData::GetSpriteIcon() const { return BaseData::Instance().GetSpriteAtlas("Quest", icon); }

void QuestData::ParseData(const CSVRow& row, const std::vector<std::string>& rewards) {
    // Replaces earlier levels with a single one, which must exist before the loop below adds
    // rewards to it.
    levels = {{ParseDataToInt(row, "count")}};
    // Rewards without a quantity are left out, except the first one in sheets with only one or two rewards per quest.
    bool isFirstKept = rewards.size() < 3;
    for (const std::string& prefix : rewards)
        if (auto reward = std::make_shared<BaseItem>(row, prefix);
            reward->quantity != 0 || (isFirstKept && prefix == rewards.front()))
            levels[0].itemRewards.push_back(std::move(reward));
    icon = ParseDataToString(row, "icon");
    title = ParseDataToString(row, "title");
    decription = ParseDataToString(row, "decription");
    // The "::" picks the free function, which the member ParseData would otherwise hide.
    dailyQuestType = ::ParseData<QuestType>(row, "quest_type");
    tagetType = ::ParseData<QuestTagetType>(row, "quest_target_type");
    group = ParseDataToInt(row, "group");
    goToType = ::ParseData<QuestGoToType>(row, "goToType");
}

// Three rows with the same target and type and the counts 10, 50 and 100 make one quest with three
// levels. It stands where its first row stood among the quests. Since saves refer to quests by
// position, a new goal in the middle of the sheet shifts all quests after it.
QuestDatas ParseDataQuest(const CSVRows& rows, bool isOneLevel, const std::vector<std::string>& rewards) {
    QuestDatas quests;
    for (const CSVRow& row : rows) {
        auto quest = std::make_shared<QuestData>();
        quest->ParseData(row, rewards);
        auto same = std::ranges::find_if(quests, [&](const auto& other) {
            return other->tagetType == quest->tagetType && other->dailyQuestType == quest->dailyQuestType;
        });
        // A joined row gives only its count and rewards. Icon, texts, group and goToType come from
        // the quest's first row.
        if (isOneLevel || same == quests.end()) quests.push_back(std::move(quest));
        else (*same)->levels.push_back(quest->levels[0]);
    }
    return quests;
}

// These targets report their current total or level each time, so the reports must not be added up.
static bool ReportsTotal(QuestTagetType target) {
    using enum QuestTagetType;
    // Each pair includes both ends and everything between them in the order of the enum. A value
    // inserted there, or moved, changes which targets count as totals.
    static constexpr std::pair<QuestTagetType, QuestTagetType> ranges[] = {
        {AchieveCombo, AchieveCombo},
        {ClearTowerUpToFloor, ClearTowerUpToFloor},
        {ClearCampaignChapterNormal, ClearCampaign},
        {Has1CharacterLevel, Reach3NormalSkill},
        {CompleteAllDailyQuests, TowerClearWave},
        {CompleteAllWeeklyQuests, SurvivalClearWave},
        {SurvivalCompleteAllQuest, ArenaFirstRankChampion},
    };
    return std::ranges::any_of(ranges, [&](const auto& range) { return target >= range.first && target <= range.second; });
}

void CheckQuests(const QuestDatas& quests, const std::string& where) {
    if (quests.empty()) Log::Error("{}: there are none", where);
    for (const auto& quest : quests) {
        std::string what = where + " " + quest->title;
        if (!quest->GetSpriteIcon()) Log::Error("{}: there is no picture {}", what, quest->icon);
        // Any other type is an error for these targets, since it would not treat the reports as
        // totals.
        if (ReportsTotal(quest->tagetType) && quest->dailyQuestType != QuestType::Max)
            Log::Error("{}: {} reports a total, so its quest_type must be Max", what, NameOf(quest->tagetType));
        // The first goal must be at least 1, and each later one higher than the last: 10, 50, 100
        // passes, while the second of 50, 50 is reported.
        int before = 0;
        for (const QuestLevelData& level : quest->levels) {
            if (level.count <= before) Log::Error("{}: {} asks for no more than the level before it", what, level.count);
            // ParseData can keep a first reward of quantity 0, so a list that isn't empty may
            // still give nothing.
            if (level.itemRewards.empty() || level.itemRewards[0]->quantity == 0)
                Log::Error("{}: {} is not rewarded", what, level.count);
            before = level.count;
        }
    }
}
// The texts are requested and thrown away. The 1 stands in for a real goal; for ClearCampaign it
// reads as mode 0, chapter 1, stage 2.
void AskForTexts(const QuestDatas& quests) {
    for (const auto& quest : quests) {
        quest->GetTitle(1);
        quest->GetDecription(1);
    }
}
