// The opening screen of an arena battle: it presents the two players, then the battle starts.
#include "game/battle/arena/ArenaManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/server/services/ServerSurvivalUserData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIHero.hpp"

// Introduces the two sides of an arena battle and then sets it going. OnEnable fills both
// contenders, the player from the save and the enemy from the opponent in GameData and the units
// in ArenaManager, and then starts ShowAnim. That routine shows goVs, swaps it for goAnimStart and
// closes the screen. Closing is what starts the battle, because HandleOnClose calls
// ArenaManager::Play.
struct COMPONENT(UIArenaContender, Component) {
    PART(UIHero, hero);
    CHILD(Image, icon);
    CHILD(Label, textName);
    CHILD(Label, textLevel);
    CHILD(Label, textPower);

    void SetHero(UnitType unitType) {
        hero->SetData(unitType);
        icon->SetSprite(BaseData::Instance().GetIconHero2(unitType));
    }
    void SetPlayer(const BaseUserServerData& player) {
        textName->SetText(player.name);
        // Levels count from zero in the data, so a stored 0 is shown as level 1.
        textLevel->SetText(GameLocalize::GetLevel(player.level + 1));
        textPower->SetText(std::to_string(player.power));
    }
};

struct COMPONENT(PanelBattleStatArena, IBasePanel) {
    CHILD(UIArenaContender, player);
    CHILD(UIArenaContender, enemy);
    CHILD(SceneObject, goVs);
    CHILD(SceneObject, goAnimStart);
    FIELD(float, timeDelayVS, 2);
    FIELD(float, timeDelayAnim, 5);

    void OnEnable(Hook) override {
        // ShowAnim leaves goVs switched off, so both objects return to their first state whenever
        // the screen is enabled.
        goAnimStart->SetActive(false);
        goVs->SetActive(true);
        player->SetPlayer(PlayerSave().GetServerUserData());  // not from the server, whose answer could come too late
        player->SetHero(PlayerSave().CampaignRoamingData().primaryHero);
        if (const RankedPlayer& opponent = GameData::Instance().arenaEnemyData) enemy->SetPlayer(*opponent);
        // Calling front() on an empty list is undefined, hence the check. Without a unit the
        // enemy's hero stays as it was.
        if (Ref<ArenaManager> arena = ArenaManager::Instance(); arena && !arena->unitDatas.empty())
            enemy->SetHero(arena->unitDatas.front()->unitType);
        ShowAnim();
    }

    // The battle also starts when the back key has closed this screen early.
    void HandleOnClose() override {
        if (Ref<ArenaManager> arena = ArenaManager::Instance()) arena->Play();
    }

private:
    // With the default delays the screen closes itself after 2 + 5 = 7 seconds.
    Routine ShowAnim() {
        co_await Seconds(timeDelayVS);
        goVs->SetActive(false);
        goAnimStart->SetActive(true);
        co_await Seconds(timeDelayAnim);
        goAnimStart->SetActive(false);
        Close();
    }
};
