/*
 * Shows how far the kill count has come along the daily dungeon's goals, and marks the rewards
 * already reached.
 */
#include "game/battle/hud/UIDailyDungeonBattle.hpp"

#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/items/DataUtility.hpp"

struct COMPONENT(UIDailyDungeonBattleItem, Component) {
    CHILD(Image, icon);
    CHILD(Label, textQuantity);
    CHILD(SceneObject, goClaim);

    void SetData(const BaseItem& item, bool isClaim) {
        icon->SetSprite(item.Icon());
        textQuantity->SetText(DataUtility::GetFormatCurrencyShort(item.quantity));
        goClaim->SetActive(isClaim);
    }
};

REGISTER(UIDailyDungeonBattle);

void UIDailyDungeonBattle::SetData(int enemyKilled) {
    constexpr int barStart = 10;  // number of kills at the left end of the bar
    const DailyDungeonData& dungeon = BattleStartData::Instance().GetDailyDungeonData();
    if (dungeon.enemys.empty()) return;
    // At least 1, so that a single goal does not cause a division by zero. With goals from 10 to
    // 50, 30 kills give 20 / 40, half the bar.
    int span = std::max(1, dungeon.enemys.back() - dungeon.enemys.front());
    bar->SetValue(float(enemyKilled - barStart) / float(span));
    for (size_t i = 0; auto& mark : marks->GetAllInChildren<UIDailyDungeonBattleItem>()) {
        // Marks pair with rewards and goals by position; at() throws if there are more marks than
        // entries.
        mark.SetData(*dungeon.itemRewards.at(i), enemyKilled >= dungeon.enemys.at(i));
        i++;
    }
}
