/*
 * Reads the achievements from one sheet, finds them by index and checks their content.
 */
#include "game/config/liveops/AchivementTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/text/Localization.hpp"

SHEETS(AchivementTable, ParseData, "Quests");

const std::shared_ptr<QuestData>& AchivementTable::GetQuest(int index) const {
    // These cases only log. QuestAt then clamps the index, but with no quests at all its at()
    // throws.
    if (quests.empty()) Log::Error("[AchivementData] GetQuest(index = 0) index: {}", index);
    else if (index < 0) Log::Error("[AchivementData] GetQuest(index < 0) index: {}", index);
    else if (index >= int(quests.size())) Log::Error("[AchivementData] GetQuest(index >= quests.Count) index: {}", index);
    return QuestAt(quests, index);
}

// With false, rows with the same target and type become the levels of one achievement. With a
// single prefix, a reward of quantity 0 is kept, and CheckQuests reports it.
void AchivementTable::ParseData(const CSVRows& rows) { quests = ParseDataQuest(rows, false, {"reward_"}); }

CONTENT_CHECK([] {
    const QuestDatas& quests = BaseData::Instance().AchivementData().quests;
    CheckQuests(quests, "Data/AchivementData: the achievement");
    // Tabs are numbered 0 to 3.
    for (int tab = 0; tab < 4; tab++)
        if (std::ranges::none_of(quests, [&](const auto& quest) { return quest->group == tab; }))
            Log::Error("Data/AchivementData: tab {} is empty", tab);
});
TEXT_CHECK([] { AskForTexts(BaseData::Instance().AchivementData().quests); });
