/*
 * Starts battles of the campaign for tests, steers the hero by keys and condenses the state of the
 * units into one number. The constructor leaves the menu, gives the hero the rewards of the stages
 * already won, loads the scene and waits for the HUD. Step then looks for the nearest enemy, holds
 * or releases keys accordingly and runs one tick. The outcome arrives through an event in the
 * file-wide `result`, which the constructor clears and Play waits for, so one battle can be
 * followed at a time.
 */
#include "tests/game/battle/Battle.hpp"

#include "game/battle/BattleEventManager.hpp"
#include "game/combat/UnitManager.hpp"
#include "game/core/BattleResultType.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/GameData.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/modes/StageData.hpp"
#include "game/records/AccessoryRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/UnitRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

static std::string result;

// Puts on what is new, as a beginner does.
static void Earn(const BaseItems& rewards) {
    UnitUserData& hero = *BaseRoamingData::Instance()->UnitRoamingData().GetUnit(UnitType::Zedivi);
    for (const auto& reward : rewards) {
        if (reward->type == ItemType::Exp && reward->id == 1) {
            hero.AddExp(reward->quantity);
            continue;
        }
        // Null for rewards that are no equipment; those are added but not worn.
        auto piece = std::dynamic_pointer_cast<AccessoryItem>(DataUtility::AddData(*reward, "campaign", false));
        if (!piece) continue;
        if (piece->EquipmentType() == EquipmentType::Weapon &&
            !DataUtility::CanEquip(piece->GetLocalData().weaponType, hero.unitType))
            continue;
        AccessoryRoamingData& all = BaseRoamingData::Instance()->AccessoryRoamingData();
        // The piece of the same kind that he wears gives up the hero first. Nothing compares the
        // two, so the last reward of a kind is the one he keeps.
        if (auto worn = all.GetEquipmentEquiped(piece->EquipmentType(), hero.unitType)) worn->SetHeroEquipment(UnitType::None);
        piece->SetHeroEquipment(hero.unitType);
    }
    GameData::Instance().ClearCacheHero();
}

Battle::Battle(const Options& options) {
    World::Run(1);  // the menu
    Log::isShown = true;
    BattleStartData& start = BattleStartData::Instance();
    start.gameMode = GameMode::Campaign;
    start.campaignType = options.type;
    start.SetMapID(0);
    start.SetChapterMode(ChapterMode::Normal);
    for (int stage = 0; stage < options.won; stage++) {
        start.SetStageID(stage);
        Earn(start.GetCurrentStageData().itemFirstReward);
    }
    // The loop above has moved the stage; with won = 3 it went through 0, 1 and 2.
    start.SetStageID(options.stage);
    start.StartBattle();
    // Seeded after the menu and the rewards, so that random numbers drawn there do not shift those
    // of the battle.
    Random::Seed(options.seed);
    result.clear();
    PanelLoading::Instance()->LoadScene("BattleScene");
    // Waits at most 600 ticks for the HUD; the checks below then fail the test where it would
    // otherwise hang.
    for (int i = 0; i < 600 && !(BattleManager::Instance() && BattleManager::Instance()->isShowHUD); i++)
        World::Run(Clock::tickLength);
    REQUIRE(BattleManager::Instance());
    REQUIRE(BattleManager::Instance()->isShowHUD);
    BattleEventManager::OnCompleteGame += [](GameMode, BattleResultType type) { result = NameOf(type); };
    World::Run(1.2);
}

static DynamicUnit* Nearest(const DynamicUnit& hero) {
    DynamicUnit* nearest = nullptr;
    // Only the horizontal distance counts, so an enemy high above can be the nearest.
    auto distance = [&](const DynamicUnit& unit) { return std::abs(unit.Position().x - hero.Position().x); };
    for (DynamicUnit& enemy : UnitManager::Instance()->GetEnemies())
        if (enemy.IsValidTarget() && (!nearest || distance(enemy) < distance(*nearest))) nearest = &enemy;
    return nearest;
}

void Battle::Hold(Key key, bool isDown) {
    // Sends a key only when its state changes, so Step can call this on each tick.
    if (Input::IsDown(key) != isDown) Input::Push(key, isDown);
}

// Goes to the nearest enemy, turns to him and strikes until he falls, with a skill whenever one is ready.
void Battle::Step() {
    BattleManager& battle = *BattleManager::Instance();
    Ref<DynamicUnit> hero = battle.player;
    bool fights = hero && !hero->isDead && !battle.isComplete;
    DynamicUnit* enemy = fights ? Nearest(*hero) : nullptr;
    // Without an enemy he walks to the right. 0 releases both direction keys when there is no
    // fight.
    float way = enemy ? enemy->Position().x - hero->Position().x : fights ? 100 : 0;
    bool isNear = std::abs(way) < 1.4f, isFacing = hero && (way < 0) == hero->IsLeft();
    // An enemy at way = -1 is near, but a hero who looks right still holds Left until he has
    // turned.
    Hold(Key::Left, way < 0 && !(isNear && isFacing));
    Hold(Key::Right, way > 0 && !(isNear && isFacing));
    // Down for 6 ticks and up for 6, so the key is pressed anew five times in 60 ticks.
    Hold(Key::Attack, enemy && isNear && Clock::tick % 12 < 6);
    Hold(Key::Jump, enemy && isNear && enemy->MiddlePosition().y > hero->MiddlePosition().y + 1 && Clock::tick % 30 < 15);
    Hold(Key::Dash, enemy && enemy->IsBoss() && enemy->IsSkilling() && Clock::tick % 40 < 20);  // out of its way
    Hold(Key::Skill1, enemy && isNear && Clock::tick % 60 == 0);
    Hold(Key::Skill2, enemy && isNear && Clock::tick % 60 == 30);
    Hold(Key::Confirm, !battle.isShowHUD && Clock::tick % 12 < 6);  // hears out who speaks
    Input::Dispatch();
    World::Run(Clock::tickLength);
}

// With the gems that he has.
void Battle::Revive() {
    Ref<IBasePanel> popup = MenuManager::Instance()->GetPanel(PanelType::PopupRevive);
    REQUIRE(popup);
    popup->Object().Find("buttonRevive")->Get<Button>()->OnClick();
}

std::string Battle::Play(double seconds) {
    // An empty result means that the time ran out first.
    for (double end = Clock::now + seconds; result.empty() && Clock::now < end;) Tick();
    return result;
}

uint64_t Battle::Sum() const {
    uint64_t sum = 14695981039346656037u;
    auto add = [&](float value) {
        uint32_t bits;
        std::memcpy(&bits, &value, sizeof bits);
        // Both operations can be undone, as the factor is odd, so two states that differ in a
        // single value give different sums. The bits are used and not rounded numbers, so the
        // smallest difference counts, and so does the order of the units.
        sum = (sum ^ bits) * 1099511628211u;
    };
    for (DynamicUnit& unit : UnitManager::Instance()->units)
        add(unit.Position().x), add(unit.Position().y), add(unit.Health()), add(float(unit.AnimationTypeCurrent()));
    return sum;
}
