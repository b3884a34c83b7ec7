#include "tests/support/Battle.hpp"

#include <cstdlib>
#include <deque>

#include "engine/app/TickMeter.hpp"
#include "engine/drawing/FrameAnimation.hpp"
#include "engine/physics/Physics.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/combat/LayerConstants.hpp"
#include "game/combat/effects/EffectPool.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/combat/units/UnitPool.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/PanelLoading.hpp"

static std::string result;

// Puts a new piece on the leader, whose old one goes to the partner. The partner gets weapons that the leader can't use.
static void Wear(AccessoryItem& piece, UnitType leader, UnitType partner) {
    AccessoryRoamingData& inventory = PlayerSave().AccessoryRoamingData();
    if (piece.EquipmentType() == EquipmentType::Weapon) {
        inventory.Equip(piece, DataUtility::CanEquip(piece.GetLocalData().weaponType, leader) ? leader : partner);
        return;
    }
    AccessoryItems before = inventory.GetEquipmentEquiped(leader);
    inventory.Equip(piece, leader);
    for (const auto& old : before)
        if (old->EquipmentType() == piece.EquipmentType()) inventory.Equip(*old, partner);
}

static void Earn(const BaseItems& rewards, UnitType leader, UnitType partner) {
    for (const auto& reward : rewards) {
        if (reward->type == ItemType::Exp && reward->id == 1) {
            for (UnitType hero : {leader, partner}) PlayerSave().UnitRoamingData().GetUnit(hero)->AddExp(reward->quantity);
        } else if (auto piece = std::dynamic_pointer_cast<AccessoryItem>(DataUtility::AddData(*reward, "campaign", false))) {
            Wear(*piece, leader, partner);
        }
    }
}

static void Choose(int stage) {  // counted from the first stage on Normal; those on Hard follow the last one
    BattleStartData& start = BattleStartData::Instance();
    start.SetChapterMode(ChapterMode(stage / Battle::stagesOfMode));
    start.SetMapID(stage % Battle::stagesOfMode / Battle::stagesOfChapter);
    start.SetStageID(stage % Battle::stagesOfChapter);
}

// Gives the player what the first victories on the first `count` stages pay. Equipment and skills are not upgraded.
static void WinFirstStages(int count, UnitType leader) {
    UnitType partner = leader == UnitType::Davadezu ? UnitType::Zedivi : UnitType::Davadezu;
    if (leader != UnitType::Zedivi) {
        PlayerSave().UnitRoamingData().UnlockUnit(leader);
        PlayerSave().CampaignRoamingData().primaryHero = leader;
        PlayerSave().CampaignRoamingData().secondaryHero = UnitType::None;
    }
    BattleStartData& start = BattleStartData::Instance();
    start.campaignType = CampaignType::Normal;
    for (int won = 0; won < count; won++) {
        Choose(won);
        Earn(start.GetCurrentStageData().itemFirstReward, leader, partner);
    }
    if (count >= Battle::stagesOfChapter) {
        PlayerSave().UnitRoamingData().UnlockUnit(partner);
        PlayerSave().CampaignRoamingData().secondaryHero = partner;
    }
    GameData::Instance().ClearCacheHero();
}

// Stands in for weeks of play: worn equipment, heroes and their skills rise together until they have this power.
static void Grow(int power) {
    constexpr int most = 100, skills = 8;  // levels, and skills of each kind
    std::vector<UnitType> heroes = BattleStartData::Instance().Heroes();
    auto isStrong = [&] {
        GameData::Instance().ClearCacheHero();
        return GameData::Instance().GetPower() >= power;
    };
    for (int step = 1; step < most; step++)
        for (UnitType hero : heroes) {
            for (const auto& piece : PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(hero)) {
                if (isStrong()) return;
                if (!piece->IsMaxLevel()) piece->AddExp(piece->GetExpNeedNextLevel());
                else if (piece->mainStats.promote < ConfigConstants::Instance().LimitPromote) piece->mainStats.promote++;
            }
            UnitUserData& unit = *PlayerSave().UnitRoamingData().GetUnit(hero);
            unit.AddExp(int(unit.GetExpNextLevel()));
            for (int skill = 0; skill < skills; skill++)
                unit.GetActiveSkill(skill).level = unit.GetPassiveSkill(skill).level = unit.level * 2 / 3;
        }
}

Battle::Battle(const Options& options) {
    World::Run(1);  // until the menu is shown
    Log::isShown = true;
    Random::Seed(options.seed);  // also for the equipment that the victories bring
    BattleStartData& start = BattleStartData::Instance();
    start.gameMode = GameMode::Campaign;
    WinFirstStages(options.won, options.hero);
    if (options.won >= 2 * stagesOfChapter) {  // before that, the rewards of the victories make the heroes strong enough
        Choose(options.won);
        Grow(int(options.power * start.GetCurrentStageData().recPower));
    }
    start.campaignType = options.type;
    start.SetMapID(options.chapter);
    start.SetChapterMode(options.mode);
    start.SetStageID(options.stage);
    start.StartBattle();
    Random::Seed(options.seed);
    result.clear();
    PanelLoading::Instance()->LoadScene("BattleScene");
    for (int i = 0; i < 1200 && !(BattleManager::Instance() && BattleManager::Instance()->isShowHUD); i++) {
        Hold(Key::Confirm, i % 12 < 6);  // skips dialogues
        Input::Dispatch();
        World::Run(Clock::tickLength);
    }
    Hold(Key::Confirm, false);
    REQUIRE(BattleManager::Instance());
    REQUIRE(BattleManager::Instance()->isShowHUD);
    BattleEventManager::OnCompleteGame += [](GameMode, BattleResultType type) { result = NameOf(type); };
    World::Run(1.2);
}

static DynamicUnit* Nearest(const DynamicUnit& hero) {
    DynamicUnit* nearest = nullptr;
    auto distance = [&](const DynamicUnit& unit) { return std::abs(unit.Position().x - hero.Position().x); };
    auto isAwake = [](const DynamicUnit& unit) {
        return !std::string(NameOf(unit.AnimationTypeCurrent())).starts_with("appear_standby");
    };
    const UnitManager& units = *UnitManager::Instance();
    for (const Refs<DynamicUnit>& side : {units.GetEnemies(), units.GetHeroAI()})
        for (DynamicUnit& enemy : side)
            if (enemy.IsValidTarget() && isAwake(enemy) && (!nearest || distance(enemy) < distance(*nearest))) nearest = &enemy;
    return nearest;
}

void Battle::Hold(Key key, bool isDown) {
    if (Input::IsDown(key) != isDown) Input::Push(key, isDown);
}

// Red warning areas, once the player has had time to see them. They are effects, or part of the attacking unit.
struct WarnedArea {
    float middle, reach;
};
static std::vector<WarnedArea> warnedAreas;
static void LookForWarnings() {
    constexpr float radius = 2.5f;  // includes the hero's width
    warnedAreas.clear();
    for (SceneObject* place : {&EffectPool::Instance()->Object(), &UnitPool::Instance()->Object()})
        for (FrameAnimation& mark : place->GetAllInChildren<FrameAnimation>(SceneObject::ActiveOnly))
            if (mark.frames.ToText() == "Effects/WarnCircle" && mark.sprite != mark.frames[0] && mark.sprite != mark.frames[1])
                warnedAreas.push_back({mark.Position().x, radius * mark.Object().LocalScale().y});
}

// Returns how far to go from x to leave the red area there, negative to the left; 0 if x is outside all areas.
static float WayOut(float x) {
    for (auto [middle, reach] : warnedAreas)
        if (float away = x - middle; std::abs(away) < reach) return away < 0 ? -reach - away : reach - away;
    return 0;
}

static double Setting(const char* name, double usual) {
    const char* chosen = std::getenv(name);
    return chosen ? std::atof(chosen) : usual;
}
Battle::Talent Battle::talent{Setting("LATE", 0), int(Setting("SKILLS", 2))};

static float NoticedWayOut(float x) {
    static std::deque<float> seen;
    seen.push_back(WayOut(x));
    float way = 0;
    for (auto late = size_t(Battle::talent.late / Clock::tickLength); seen.size() > late; seen.pop_front()) way = seen.front();
    return way;
}

// Returns the direction that leads off a ledge: ahead, unless a wall is there.
static float WayDown(const DynamicUnit& hero) {
    float ahead = hero.IsLeft() ? -1.f : 1.f;
    return Physics::Cast(hero.MiddlePosition(), {ahead, 0}, 1, LayerConstants::ObstacleMask) ? -ahead : ahead;
}

// One tick of play: goes to the nearest enemy and attacks it, with a skill whenever one is ready. Leaves and avoids areas that
// are about to be hit, and breaks obstacles.
void Battle::Step() {
    BattleManager& battle = *BattleManager::Instance();
    Ref<DynamicUnit> hero = battle.player;
    bool fights = hero && !hero->isDead && !battle.isComplete;
    DynamicUnit* enemy = fights ? Nearest(*hero) : nullptr;
    float way = enemy ? enemy->Position().x - hero->Position().x : fights ? 100 : 0;
    bool isNear = std::abs(way) < 1.4f, isFacing = hero && (way < 0) == hero->IsLeft();
    bool isAbove = enemy && hero->Position().y > enemy->MiddlePosition().y + 0.8f;
    if (isAbove) way = WayDown(*hero);
    else if (isNear && isFacing) way = 0;
    if (fights) LookForWarnings();
    float out = fights && battle.isShowHUD ? NoticedWayOut(hero->Position().x) : 0;
    if (out != 0) way = out;
    else if (way != 0 && WayOut(hero->Position().x + (way < 0 ? -0.4f : 0.4f)) != 0) way = 0;
    Hold(Key::Left, way < 0);
    Hold(Key::Right, way > 0);
    Hold(Key::Dash, std::abs(out) > 0.5f && Clock::tick % 20 < 10);
    Vector2 ahead(way < 0 ? -1.f : 1.f, 0);
    bool isBarred = fights && way != 0 && Physics::Cast(hero->MiddlePosition(), ahead, 0.8f, LayerConstants::ObstacleMask);
    Hold(Key::Attack, ((enemy && isNear && !isAbove) || isBarred) && out == 0 && Clock::tick % 12 < 6);
    Hold(Key::Jump, enemy && isNear && enemy->MiddlePosition().y > hero->MiddlePosition().y + 1 && Clock::tick % 30 < 15);
    for (int skill = 0; skill < talent.skills; skill++)
        Hold(Key(int(Key::Skill1) + skill), enemy && isNear && out == 0 && Clock::tick % 60 == 60 * skill / talent.skills);
    Hold(Key::Confirm, Clock::tick % 12 < 6 && !battle.isShowHUD);  // continues dialogues
    Hold(Key::Finish, Clock::tick % 12 < 6);
    Input::Dispatch();
    TickMeter::Measure([] { World::Run(Clock::tickLength); });
}

std::string Battle::Play(double seconds) {
    for (double end = Clock::now + seconds; result.empty() && Clock::now < end;) Tick();
    return result;
}

uint64_t Battle::Sum() const {
    uint64_t sum = 14695981039346656037u;
    auto add = [&](float value) {
        uint32_t bits;
        std::memcpy(&bits, &value, sizeof bits);
        sum = (sum ^ bits) * 1099511628211u;
    };
    for (DynamicUnit& unit : UnitManager::Instance()->units) {
        add(unit.Position().x);
        add(unit.Position().y);
        add(unit.Health());
        add(float(unit.AnimationTypeCurrent()));
    }
    return sum;
}
