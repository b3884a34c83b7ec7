#include "game/battle/BattleManager.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/items/ItemType.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/QuestTagetType.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Quests.hpp"

TEST_CASE("Each event's set can be tried and won; only the first victory pays") {
    for (EventOnlineType type : {EventOnlineType::RateUp, EventOnlineType::GachaVuzozudi, EventOnlineType::GachaDevazave}) {
        CAPTURE(NameOf(type));
        bool isFirstSet = type == EventOnlineType::RateUp;
        TestFiles event = ConfigureEvent(type);
        Menu menu;
        menu.MakeVeteran();
        menu.Open(PanelType::PanelDailyLogin);
        menu.Tap("Trial");
        if (isFirstSet) {
            menu.play.Run(3);
            menu.play.SavePictures("trial");
            menu.Tap("buttonPreview");
            menu.play.SavePictures("trial-set");
            menu->CloseTopPanel(true);
        }
        int gems = AmountOwned(ItemType::Gem);
        auto win = [&](const char* button) {
            menu.Tap(button);
            menu.play.Run(2);
            auto isOver = [] {
                if (!BattleManager::Instance()->isComplete) Battle::Step();
                return MenuManager::Instance()->IsShowing(PanelType::PanelVictoryEquipmentTrial);
            };
            REQUIRE(menu.play.RunUntil(isOver, 150));
            CHECK(AmountOwned(ItemType::Gem) == gems + 100);
            menu.play.Run(2.5);
        };
        win("buttonStart");
        CHECK(QuestOn(AchievementManager::Instance(), QuestTagetType::DefeatMonster).Count() == 0);
        if (!isFirstSet) continue;
        menu.play.SavePictures("trial-victory");
        win("buttonRetry");
        menu.Tap("buttonBack");
        menu.play.Run(2);
        CHECK(menu->GetPanel(PanelType::PanelDailyLogin)->Object().Find("buttonStart")->IsActive());
    }
}
