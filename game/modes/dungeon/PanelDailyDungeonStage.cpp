// The screen before a daily dungeon: the team, and the five kill milestones with their rewards.
#include "engine/ui/Image.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/modes/campaign/UIStageScenery.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIClickCurrency.hpp"

// One milestone row. SetData reads enemys and itemRewards at the same index, so the two lists must
// run in parallel; at() throws if the table has no entry for this row.
struct COMPONENT(UIDailyDungeonStage, Component) {
    CHILD(Label, textQuantity);
    CHILD(Label, textRequire);
    CHILD(SceneObject, goArrow);
    CHILD(Image, icon);
    FIELD(SpriteRef, spriteGold);

    void SetData(DailyDungeonType kind, const DailyDungeonData& dungeon, size_t index) {
        // The first reward supplies the icon and the click data for every row, so rows differ in
        // quantity and kill count alone.
        const std::shared_ptr<BaseItem>& first = dungeon.itemRewards.at(0);
        textQuantity->SetText(DataUtility::GetFormatCurrencyShort(dungeon.itemRewards.at(index)->quantity));
        textRequire->SetText(GameLocalize::GetTextFormat("daily_dungeon/defeat_monsters", {dungeon.enemys.at(index)}));
        // The arrow leads to the next row, so the last one has none: with five milestones, index 4
        // gives 5 < 5, which is false.
        goArrow->SetActive(index + 1 < dungeon.enemys.size());
        if (kind == DailyDungeonType::Gold) icon->SetSprite(spriteGold);
        else icon->SetSprite(first->Icon());
        icon->Get<UIClickCurrency>()->SetData(first);
    }
};

struct COMPONENT(PanelDailyDungeonStage, IBasePanel) {
    CHILD(UIStageScenery, scenery);
    CHILD(Label, title);
    CHILD(SceneObject, milestones);
    CHILD(Button, buttonBattle);

    // The entry is only charged for a victory.
    void OnCreate(Hook) override {
        // EnterBattle is handed over as a callback, so the battle starts when CanPlayDailyDungeon
        // calls it, not on the click itself.
        buttonBattle->OnClick +=
            [] { DataUtility::CanPlayDailyDungeon([] { ModeUtility::EnterBattle(GameMode::DailyDungeon); }); };
    }

    void OnSetData(Hook) override {
        const BattleStartData& start = BattleStartData::Instance();
        title->SetText(GameLocalize::GetIntroDailyDungeon());
        scenery->SetData("MapEnvironment/Modes/Enviroment_Map_DailyDungeon_" + NameOf(start.dungeonType));
        // The rows come from the scene and not from the table, so the order of the children
        // decides which milestone each one shows.
        for (size_t i = 0; auto& row : milestones->GetAllInChildren<UIDailyDungeonStage>())
            row.SetData(start.dungeonType, start.GetDailyDungeonData(), i++);
    }
};
