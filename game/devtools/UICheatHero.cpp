// The developer panel's battle page.
#include "engine/ui/DropDown.hpp"
#include "engine/ui/TextField.hpp"
#include "engine/ui/Toggle.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/arena/ArenaManager.hpp"
#include "game/battle/hud/UIInputController.hpp"
#include "game/battle/map/SpawnEnemyPoint.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/devtools/CheatUtility.hpp"
#include "game/heroes/ai/HeroNormalAI.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/items/DataUtility.hpp"

// Splits its operations in two. Those bound through InBattle receive the current player's hero and
// do nothing without one; granting experience and the two toggles also work outside a battle. The
// page can live through several battles, so it keeps no hero between clicks.
struct COMPONENT(UICheatHero, Component) {
    CHILD(TextField, inputFieldExp);
    CHILD(Button, buttonSet);
    CHILD(Button, buttonOneHitHero);
    CHILD(Button, buttonImmortalHero);
    CHILD(Toggle, toggleCooldownHero);
    CHILD(DropDown, dropdownHero);
    CHILD(Button, buttonSpawnHero);
    CHILD(Button, buttonEnableAI);
    CHILD(DropDown, dropdownEnemy);
    CHILD(DropDown, dropdownApearEnemy);
    CHILD(TextField, inputFieldLevelEnemy);
    CHILD(Button, buttonSpawnEnemy);
    CHILD(Button, buttonOneHitEnemy);
    CHILD(Button, buttonOneHitAllEnemy);
    CHILD(Button, buttonImmortalEnemy);
    CHILD(Button, buttonImmortalEnemyForever);
    CHILD(Toggle, ToggleCanShowStatsEnemy);

    void OnStart(Hook) override {
        DropDown::Words heroes, enemies;
        for (UnitType type : DataUtility::EnumToList<UnitType>()) {
            // The cast turns a negative value into a huge one, so -1 would not pass as a hero.
            // Values from 500 up to and including Witchdoctor land in neither list, nor does
            // GoblinKing.
            if (unsigned(type) < 500) heroes.push_back(NameOf(type));
            else if (type > UnitType::Witchdoctor && type != UnitType::GoblinKing) enemies.push_back(NameOf(type));
        }
        // The captions are the enum names themselves, because the spawn operations parse them back
        // into UnitType and AppearType.
        dropdownEnemy->SetOptions(enemies);
        dropdownHero->SetOptions(heroes);
        dropdownApearEnemy->SetOptions(DataUtility::EnumToListString<AppearType>());

        buttonSet->OnClick += {this, &UICheatHero::GrantExp};
        InBattle(*buttonOneHitHero, &UICheatHero::OneHitHero);
        InBattle(*buttonImmortalHero, &UICheatHero::ImmortalHero);
        InBattle(*buttonSpawnHero, &UICheatHero::SpawnHero);
        InBattle(*buttonEnableAI, &UICheatHero::EnableAI);
        InBattle(*buttonSpawnEnemy, &UICheatHero::SpawnEnemy);
        InBattle(*buttonOneHitEnemy, &UICheatHero::OneHitEnemy);
        InBattle(*buttonOneHitAllEnemy, &UICheatHero::OneHitAllEnemy);
        InBattle(*buttonImmortalEnemy, &UICheatHero::ImmortalEnemy);
        InBattle(*buttonImmortalEnemyForever, &UICheatHero::ImmortalForever);
        toggleCooldownHero->OnChange += {this, &UICheatHero::HandleOnToggleCooldown};
        ToggleCanShowStatsEnemy->OnChange += [](bool isOn) { UIInputController::ToggleCanShowStatsEnemy = isOn; };
        BattleEventManager::OnStartGame += {this, &UICheatHero::EndOneHitAll};
    }
    // The flags are static and would otherwise stay on after this page is gone.
    void OnDestroy(Hook) override { BaseHero::isCheatCooldownHero = UIInputController::ToggleCanShowStatsEnemy = false; }

private:
    using Operation = void (UICheatHero::*)(BaseHero&);
    // Added on top of a unit's current health. A float near 1e19 moves in steps of about 1e12, so
    // in float arithmetic 500 + 1e19 is just 1e19.
    static constexpr float tough = 10000, forever = 1e19f;

    static BaseHero* Hero() { return BattleManager::Instance() ? BattleManager::Instance()->player.As<BaseHero>() : nullptr; }
    void InBattle(Button& button, Operation operation) {
        button.OnClick += {this,
                           [](UICheatHero& self, Operation run) {
                               // The hero is looked up at the click, not when the button is bound,
                               // since a battle may have begun or ended in between.
                               if (BaseHero* hero = Hero()) (self.*run)(*hero);
                           },
                           operation};
    }

    void GrantExp() {
        if (auto amount = CheatUtility::ReadNumber(*inputFieldExp))
            DataUtility::AddData(BaseItem(1, *amount, ItemType::Exp), "Cheat", true);
    }
    void OneHitHero(BaseHero& hero) { hero.SetHealth(1); }
    // Base health is set from current health, so a hero at 800 gets 10800 whatever the old base
    // was.
    void ImmortalHero(BaseHero& hero) { hero.SetBaseHealth(hero.Health() + tough); }

    void HandleOnToggleCooldown(bool isOn) {
        // The flag is stored even without a hero, so it can be chosen before a battle. Switching
        // off does nothing beyond clearing it.
        BaseHero::isCheatCooldownHero = isOn;
        BaseHero* hero = Hero();
        if (!isOn || !hero) return;
        // Switching on also resets the hero's present cooldowns. The controls are set up again
        // after that, so that they start from the hero's new state.
        hero->CheatCooldownHero();
        hero->SetDashColdown(0);
        if (auto* controls = SceneObject::Root().GetInChildren<UIInputController>()) controls->InitHero(*hero);
    }

    void SpawnHero(BaseHero& hero) {
        UnitManager::Instance()->SpawnHeroAI(*Parse<UnitType>(dropdownHero->Caption()), hero.Position(), nullptr, TeamType::Ally);
    }
    void EnableAI(BaseHero& hero) {
        // Creates and initialises an AI only for a hero that lacks one, so a repeated press just
        // switches the existing one on.
        if (!hero.unitAI) {
            hero.unitAI = hero.Object().GetOrAdd<HeroNormalAI>();
            hero.unitAI->Init();
        }
        hero.SetCanAI(true);
        hero.unitAI->SetEnabled(true);
    }

    void SpawnEnemy(BaseHero& hero) {
        std::optional<int> typed = CheatUtility::ReadNumber(*inputFieldLevelEnemy);
        if (!typed) return;
        // A negative level counts as 0; an unreadable one has already stopped the spawn.
        int level = std::max(*typed, 0);
        Vector2 position{0, hero.Position().y};
        // A new point is made under UnitManager's object at each press. It carries the enemy's
        // type and way of appearing, but for AppearType::Random the unit is spawned without it.
        auto& point = SceneObject::Make("CheatSpawnPoint", UnitManager::Instance()->Object()).Add<SpawnEnemyPoint>();
        point.enemyType = *Parse<UnitType>(dropdownEnemy->Caption());
        point.appearType = *Parse<AppearType>(dropdownApearEnemy->Caption());
        UnitManager::Instance()->SpawnUnit(
            TeamType::Enemy, point.enemyType, position,
            {.level = level, .spawnPoint = point.appearType == AppearType::Random ? nullptr : &point});
    }

    static void WeakenEnemies() {
        for (DynamicUnit& enemy : UnitManager::Instance()->GetEnemies()) enemy.SetHealth(1);
    }
    void OneHitEnemy(BaseHero&) {
        WeakenEnemies();
        if (ArenaManager::Instance()) ArenaManager::Instance()->CheatOnHitEnemy();
    }
    void OneHitAllEnemy(BaseHero&) {
        // A second press ends the mode, and the flag keeps the handler from being subscribed
        // twice. Units present now are weakened directly, later ones as they spawn.
        if (oneHitAllEnemy) return EndOneHitAll();
        oneHitAllEnemy = true;
        WeakenEnemies();
        BattleEventManager::OnUnitSpawn += {this, &UICheatHero::HandleOneHitUnitSpawm};
    }
    // Also called when the next battle starts. Otherwise this page, which outlives the battle, would set the health of every
    // new unit to 1, even that of the player's hero.
    void EndOneHitAll() {
        oneHitAllEnemy = false;
        BattleEventManager::OnUnitSpawn -= {this, &UICheatHero::HandleOneHitUnitSpawm};
    }
    void HandleOneHitUnitSpawm(DynamicUnit& unit) { unit.SetHealth(1); }

    void ImmortalEnemy(BaseHero& hero) {
        for (DynamicUnit& enemy : UnitManager::Instance()->GetEnemies()) enemy.SetBaseHealth(enemy.Health() + tough);
        for (DynamicUnit& rival : UnitManager::Instance()->GetHeroAI()) rival.SetBaseHealth(hero.Health() + tough);
    }
    void ImmortalForever(BaseHero& hero) {
        for (DynamicUnit& enemy : UnitManager::Instance()->GetEnemies()) enemy.SetBaseHealth(enemy.Health() + forever);
        for (DynamicUnit& rival : UnitManager::Instance()->GetHeroAI()) rival.SetBaseHealth(rival.Health() + forever);
        // The player's hero is included here, unlike in ImmortalEnemy.
        hero.SetBaseHealth(hero.Health() + forever);
    }

    // True exactly while HandleOneHitUnitSpawm is subscribed to OnUnitSpawn.
    bool oneHitAllEnemy = false;
};
