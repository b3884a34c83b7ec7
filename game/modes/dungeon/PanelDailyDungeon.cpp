// The hub of the daily dungeons, with a card for each open kind.
#include "engine/ui/Canvas.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/modes/dungeon/UIDungeonEntries.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

// The order here is also the order of the cards: entry i fills child i of the panel's cards, so a
// new kind needs a child of its own.
static constexpr DailyDungeonType openDungeons[] = {DailyDungeonType::Gold, DailyDungeonType::EnhancementStone,
                                                    DailyDungeonType::ExpHero};
static bool IsOpenDungeon(DailyDungeonType kind) { return std::ranges::count(openDungeons, kind) > 0; }

struct COMPONENT(UIDailyDungeonItem, Component) {
    CHILD(Button, buttonEnter);
    CHILD(Label, textTitle);
    CHILD(SceneObject, goLock);
    CHILD(Label, textReward);
    CHILD(UIDungeonEntries, entries);

    void SetData(DailyDungeonType kind, Action<> onClick) {
        // Assigned instead of added, because SetData runs again at each Refresh; added handlers
        // would pile up and open the popup several times for one click.
        buttonEnter->OnClick = std::move(onClick);
        textTitle->SetText(GameLocalize::GetDailyDungeonType(kind));
        goLock->SetActive(!IsOpenDungeon(kind));
        textReward->SetActive(IsOpenDungeon(kind));
        textReward->SetText(RewardRange(kind));
        entries->SetActive(IsOpenDungeon(kind));
        entries->SetData(kind);
    }

private:
    // Returns the range of rewards over all open difficulties, such as "200 - 1000", from the row of Hell; DailyDungeonTable.cpp
    // tells why.
    static std::string RewardRange(DailyDungeonType kind) {
        const BaseItems& rewards =
            BaseData::Instance().DailyDungeonData().GetDungeonData(kind, DailyDungeonLevel::Hell).itemRewards;
        // Protects the access to rewards[0] below.
        if (rewards.empty()) return {};
        int sum = 0;
        // The quantities add up over the difficulties, so the first entry is the low end and the
        // sum the high end. Entries of 200, 300 and 500 give "200 - 1000".
        for (const auto& reward : rewards) sum += reward->quantity;
        return DataUtility::GetFormatCurrencyShort(rewards[0]->quantity) + " - " + DataUtility::GetFormatCurrencyShort(sum);
    }
};

SCREEN_ENTRY(PanelDailyDungeon, .feature = UnlockFeatureType::Endless_Dungeon_Gold_Easy, .needsClock = true);

struct COMPONENT(PanelDailyDungeon, IBasePanel) {
    CHILD(UITimeRemain, timeRemain);
    CHILD(SceneObject, cards);

    void OnEnable(Hook) override {
        ModeUtility::CountFirstShow("first_show_daily_dungeon");
        // Comes before Refresh, so that the cards are drawn from the updated record.
        PlayerSave().DailyDungeonRoamingData().OpenLevels();
        Refresh();
    }

private:
    void Refresh() {
        timeRemain->SetTimeRefreshIn();
        Ref<SceneObject>& first = Get<Canvas>()->first;
        // Cleared at each pass, since the dungeon that had the focus may have used up its entries.
        // If no dungeon has entries left, it stays null.
        first = nullptr;
        for (int i = 0; DailyDungeonType kind : openDungeons) {
            UIDailyDungeonItem& card = *cards->Child(i++)->Get<UIDailyDungeonItem>();
            card.SetData(kind, {this, &PanelDailyDungeon::HandleOnClick, kind});
            bool hasEntries = PlayerSave().DailyDungeonRoamingData().GetOrCreateDungeons(kind).numberKey > 0;
            // Takes the first card that can still be played: with no keys for Gold and two for
            // EnhancementStone, the focus starts on the second card.
            if (!first && hasEntries) first = card.buttonEnter->Object();
        }
    }

    void HandleOnClick(DailyDungeonType kind) {
        if (!IsOpenDungeon(kind)) return NotificationManager::Instance()->CommingSoon();
        // Hands Refresh along as a callback, so that the number of entries and the focus can be
        // brought up to date after the popup.
        MenuManager::Instance()->ShowPanel(PanelType::PopupDailyDungeonDifficulty, kind, {}, {this, &PanelDailyDungeon::Refresh});
    }
};
