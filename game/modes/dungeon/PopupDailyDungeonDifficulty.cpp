// Lets the player choose one of the five difficulties of a dungeon.
#include "engine/ui/Canvas.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/modes/dungeon/UIDungeonEntries.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

// One difficulty with two separate locks: isClosed comes from the configuration, canActiveLevel
// from the player's progress. SetData works out both once, and the caption, the lock, the effect
// and the click handler use the stored results.
struct COMPONENT(UIDailyDungeonDifficultyItem, Component) {
    PART(Button, button);
    CHILD(Label, textLevel);
    CHILD(SceneObject, goLock);
    CHILD(Label, textUnlock);
    CHILD(SceneObject, fx);

    void OnCreate(Hook) override { button->OnClick += {this, &UIDailyDungeonDifficultyItem::HandleOnClick}; }

    void SetData(DailyDungeonType kind, DailyDungeonLevel level, Action<> onClick) {
        const ConfigConstants& constants = ConfigConstants::Instance();
        OnChoose = std::move(onClick);
        // Kept in a field because a click on a locked row needs it later for its message.
        requirement = BaseData::Instance().DailyDungeonData().GetDungeonData(kind, level).mapUnlockRequirement;
        canActiveLevel = GameData::Instance().CanActiveDailyDungeon(kind, level);
        // Nightmare and Hell are the two levels that a configuration flag can close; for the
        // others this is false.
        isClosed = (level == DailyDungeonLevel::Nightmare && !constants.DailyDungeonUnlockNightmare) ||
            (level == DailyDungeonLevel::Hell && !constants.DailyDungeonUnlockHell);
        textLevel->SetText(GameLocalize::GetDungeonLevel(level));
        // A closed level shows the coming-soon text even if the player meets its requirement, and
        // HandleOnClick tests in the same order, so caption and message agree.
        textUnlock->SetText(isClosed ? GameLocalize::CommingSoon() : requirement.GetUnlockShort());
        goLock->SetActive(isClosed || !canActiveLevel);
        fx->SetActive(CanEnter());
    }
    bool CanEnter() const { return !isClosed && canActiveLevel; }

private:
    void HandleOnClick() {
        if (isClosed) NotificationManager::Instance()->CommingSoon();
        else if (!canActiveLevel) NotificationManager::Instance()->SetData(requirement.GetUnlockAt());
        else OnChoose();
    }

    Action<> OnChoose;
    MapUnlockRequirement requirement;
    bool canActiveLevel = false;
    bool isClosed = false;  // whether the difficulty is not released yet
};

struct COMPONENT(PopupDailyDungeonDifficulty, PanelWith<DailyDungeonType>) {
    CHILD(Label, textTitle);
    CHILD(UIDungeonEntries, entries);
    CHILD(SceneObject, levels);

    void OnSetData(Hook) override {
        // Both updates come before the rows are filled, because each row reads its unlock state
        // once in SetData and would otherwise keep an old one.
        GameData::Instance().UpdateCampaignMax();
        PlayerSave().DailyDungeonRoamingData().OpenLevels();
        textTitle->SetText(GameLocalize::GetDailyDungeonType(data));
        entries->SetData(data);
        for (DailyDungeonLevel level : ValuesOf<DailyDungeonLevel>()) {
            // The enum value is the child's position, so the children of levels must stand in the
            // order of DailyDungeonLevel.
            auto* row = levels->Child(int(level))->Get<UIDailyDungeonDifficultyItem>();
            row->SetData(data, level, {this, &PopupDailyDungeonDifficulty::Choose, level});
            // Each row that can be entered replaces the one before it, so the last one wins: if
            // rows 0 to 2 are open, first ends as row 2. If no row is open, it is left as it was.
            if (row->CanEnter()) Get<Canvas>()->first = row->Object();
        }
    }
    // Refreshes the entries, since the player may have bought one on the stage screen above.
    void ShowComplete() override { entries->SetData(data); }

private:
    void Choose(DailyDungeonLevel level) {
        // Type and level must be stored before the panel is shown, since PanelDailyDungeonStage
        // reads both from BattleStartData to fill itself.
        BattleStartData::Instance().dungeonType = data;
        BattleStartData::Instance().dungeonLevel = level;
        MenuManager::Instance()->ShowPanel(PanelType::PanelDailyDungeonStage);
    }
};
