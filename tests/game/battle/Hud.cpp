// The battle HUD, and battle buttons that the player has moved.
#include "engine/app/Harness.hpp"
#include "engine/app/WindowInput.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Texture.hpp"
#include "engine/drawing/TexturePages.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/battle/hud/UIDialog.hpp"
#include "game/battle/hud/UIInputController.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/effects/DynamicEffect.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/combat/units/UnitPool.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/records/EditControllerPrefsData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/Battle.hpp"

// Gives the place of a button under a named screen, which serves for comparing and as the point to
// touch. Both names must exist, since what Find returns is used at once.
static Vector2 PlaceOf(const char* screen, const char* button) {
    SceneObject& found = *SceneObject::Root().Find(screen)->Find(button);
    found.Get<Widget>()->Area();  // calculates the layout
    return found.Position();
}

TEST_CASE("Wounds and combos count for the stars of a stage") {
    Harness play;
    Battle battle({.stage = 1});
    using enum StageRequimentType;
    std::vector<StageRequiment>& stars = BattleStartData::Instance().stageRequipments;
    // Replaces the stage's own stars, so that the test knows their limits: health never below 50
    // percent, no more than 2 hits, a combo of 10. The checks below use the indices of this order.
    stars = {{HPNeverLower, 50}, {NotReceiveMoreThanHit, 2}, {AchieveCombo, 10}};
    for (StageRequiment& star : stars) star.Clean();

    battle->subUnitData = {UnitType::Davadezu, 1};
    battle->ChangeHeroUI(false);  // Davadezu has less health, which must not count as a hit
    play.Tick();
    CHECK(stars[1].quantity == 0);
    BaseHero& hero = *battle->player->Get<BaseHero>();
    // The stage's enemies must not add wounds of their own; SetHealth still gets through.
    hero.SetImmortal(true);
    for (float health : {0.8f, 0.6f, 1.f, 0.7f}) {  // only a new lowest value counts as a hit, so the last one does not
        hero.SetHealth(hero.MaxHealth() * health);
        play.Tick();
    }
    // The lowest value so far was 60 percent, and the drops to 80 and to 60 were the two hits.
    CHECK(stars[0].IsComplete());
    CHECK(stars[1].quantity == 2);
    // 40 percent is below the limit of 50 and also a new lowest value, so this third hit loses
    // both stars.
    hero.SetHealth(hero.MaxHealth() * 0.4f);
    play.Tick();
    CHECK_FALSE(stars[0].IsComplete());
    CHECK_FALSE(stars[1].IsComplete());
    SceneObject& shown = *SceneObject::Root().Find("battleTitle/Quests");
    CHECK_FALSE(shown.Find("Star1")->IsActiveSelf());
    CHECK_FALSE(shown.Find("Star2")->IsActiveSelf());

    // A reference, so each check below reads the flag as it is at that time.
    const bool& isInDanger = BattleSceneManager::Instance()->getHit->isInDanger;
    hero.SetHealth(hero.MaxHealth() * 0.1f);
    play.Run(2);  // until Davadezu has appeared
    CHECK(isInDanger);
    battle->isComplete = true;  // the warning stops when the battle is won
    play.Tick();
    CHECK_FALSE(isInDanger);
    int hits = stars[1].quantity;
    hero.SetHealth(hero.MaxHealth() * 0.05f);  // this hit no longer counts for the stars
    CHECK(stars[1].quantity == hits);
    battle->isComplete = false;

    SceneObject& combo = *SceneObject::Root().Find("Combo/AllObject");
    // 12 passes the 10 that the star asks for, and lights the first rating but not the second.
    hero.OnChangeComboNumber(12, hero, nullptr);
    CHECK(stars[2].IsComplete());
    CHECK(combo.Find("numberHit")->Get<Label>()->text == "12");
    CHECK(combo.Find("Rank0")->Get<Image>()->sprite == SpriteRef::Find("Interface/Kit/RatingC"));
    CHECK_FALSE(combo.Find("Rank1")->IsActive());
    hero.OnChangeComboNumber(0, hero, nullptr);
    // A combo that has fallen to 0 must have left the screen by then.
    play.Run(3.1);
    CHECK_FALSE(combo.IsActive());
    battle->isShowHUD = false;  // a cutscene has begun, during which the hero's last hit lands
    hero.OnChangeComboNumber(13, hero, nullptr);
    CHECK_FALSE(combo.IsActive());
}

TEST_CASE("A stage tells its name and its stars while its boss still sleeps") {
    Battle battle({.stage = 14});
    World::Run(3);
    CHECK(SceneObject::Root().Find("battleTitle")->Get<Widget>()->opacity > 0.9f);
}

TEST_CASE("Stars see every change of health, also within one tick") {
    Harness play;
    Battle battle({.stage = 1});
    using enum StageRequimentType;
    std::vector<StageRequiment>& stars = BattleStartData::Instance().stageRequipments;
    stars = {{HPNeverLower, 50}, {NotReceiveMoreThanHit, 2}};
    for (StageRequiment& star : stars) star.Clean();
    // Still refers to this unit after the switch below, when it is no longer battle->player.
    DynamicUnit& hero = *battle->player;
    // No tick runs between the three changes. A look once per tick would find full health, and
    // miss both the hits and the fall to 30 percent.
    for (float health : {0.8f, 0.3f, 1.f}) hero.SetHealth(hero.MaxHealth() * health);
    CHECK_FALSE(stars[0].IsComplete());
    CHECK(stars[1].quantity == 2);

    battle->subUnitData = {UnitType::Davadezu, 1};
    battle->ChangeHeroUI(false);
    hero.SetHealth(1);  // must not count as a hit, since this hero is no longer in the fight
    CHECK(stars[1].quantity == 2);
}

TEST_CASE("In a test build a tap on a unit shows its stats, and pauses the battle") {
    Harness play;
    Battle battle({.stage = 1});
    play.Run(2);
    auto tapOpens = [&] {
        // A drag from a point to itself is a tap. The place is worked out on each call, since hero
        // and camera may have moved.
        Vector2 unit = Camera::ToScreen(battle->player->MiddlePosition());
        play.Drag(unit, unit);
        play.Run(0.5);
        return MenuManager::Instance()->IsShowing(PanelType::PopupHeroDetails);
    };
    // This switch alone must not be enough; the popup also needs the test build. It is static and
    // outlives the battle, so it is put back below.
    UIInputController::ToggleCanShowStatsEnemy = true;
    CHECK_FALSE(tapOpens());
    GameSetup::Instance()->SetIsTest(true);
    CHECK(tapOpens());
    UIInputController::ToggleCanShowStatsEnemy = false;
    CHECK(Clock::scale == 0);
    CHECK(SceneObject::Root().Find("lines/Health/textValue")->Get<Label>()->text == fmt::format("{}", battle->player->Health()));
    play.Run(0.5);
    play.Press(Key::Back);
    play.Run(0.5);
    CHECK(Clock::scale == 1);
}

TEST_CASE("Clock and counters show what each mode is about") {
    Harness play;
    Battle battle({.stage = 1});
    BattleSceneManager& hud = *BattleSceneManager::Instance();
    BattleStartData& start = BattleStartData::Instance();
    // The campaign counts up, with minutes beyond 60: 3725 = 62 * 60 + 5. The arena counts down
    // from 150 seconds, but only from second 6 on: at 100 seconds, 150 - (100 - 6) = 56 are left.
    // At 200 seconds the rest would be negative, and the clock stays at 00:00.
    struct {
        GameMode mode;
        float time;
        std::string clock;
    } clocks[] = {{GameMode::Campaign, 3725, "62:05"},
                  {GameMode::Arena, 0, "02:30"},
                  {GameMode::Arena, 6, "02:30"},
                  {GameMode::Arena, 100, "00:56"},
                  {GameMode::Arena, 200, "00:00"}};
    for (const auto& [mode, time, clock] : clocks) {
        start.gameMode = mode;
        battle->timePlaying = time;
        CHECK(hud.GetTime() == clock);
    }

    DailyDungeonData dungeon;
    dungeon.timeLimitation = 90;
    battle->dungeonData = &dungeon;
    start.gameMode = GameMode::DailyDungeon;
    // 90 - 25.5 = 64.5 seconds are left, rounded up to 65.
    battle->timePlaying = 25.5f;
    CHECK(hud.GetTime() == "01:05");
    battle->numberEnemyKilled = 12;
    play.Tick();
    CHECK(hud.textStageInfo->text == "Gold Dungeon\nDefeated: 12");
    start.gameMode = GameMode::Campaign;
    // `dungeon` is destroyed before the battle, which must not keep a pointer to it.
    battle->dungeonData = nullptr;
}

TEST_CASE("Thumbs steer and strike at once, and may slip") {
    Harness play;
    Battle battle({.stage = 1});
    play.Run(1);  // until the hero has appeared
    BaseHero& hero = *battle->player->Get<BaseHero>();
    Joystick& stick = *SceneObject::Root().GetInChildren<Joystick>();
    using enum PointerEvent::Kind;
    // Runs a tick after each event, so that the game has handled one finger before the next one
    // acts.
    auto touch = [&](int finger, PointerEvent::Kind kind, Vector2 at) {
        Input::Push({kind, finger, at});
        play.Tick();
    };
    Vector2 left{216, 176}, sword = PlaceOf("HUD", "attackButton");
    touch(1, Press, left);
    touch(1, Move, left + Vector2(300, 200));  // the finger moves far off the stick
    float start = hero.Position().x;
    play.Run(0.2);
    CHECK(hero.Position().x > start + 0.5f);
    touch(2, Press, sword);
    CHECK(hero.IsAttacking());
    // The striking finger slips off its button and lifts elsewhere, which must not disturb the
    // stick.
    touch(2, Move, sword + Vector2(-200, 200));
    touch(2, Release, sword + Vector2(-200, 200));
    touch(3, Press, left + Vector2(-80, 0));  // the palm touches the screen, too
    touch(3, Release, left + Vector2(-80, 0));
    // Finger 1 still steers, although another finger has touched and left the stick.
    CHECK(stick.Direction().x > 0.5f);
    Rect area = stick.widget->Area();
    // A point 60 units above the middle of the stick, changed from the stick's own coordinates to
    // those of the screen.
    Vector2 up = stick.Object().World() * (Vector2(area.x, area.y) + stick.home + Vector2(0, 60));
    for (float lean : {2.f, -2.f}) {  // straight above the stick, a slight lean already means left or right
        touch(1, Move, up + Vector2(lean, 0));
        CHECK(battle->cachedInput.x * lean > 0);
    }
    // Lifted far away from the stick, which must let go all the same.
    touch(1, Release, {1270, 10});
    CHECK_FALSE(stick.IsHeld());
    // Gives the hero time to come to a stand before his place is compared.
    play.Run(1);
    start = hero.Position().x;
    play.Run(0.2);
    CHECK(hero.Position().x == doctest::Approx(start));
    CHECK(stick.widget->opacity == 1);
    // Puts the hero behind the stick, by turning the stick's middle on the screen into a place in
    // the world.
    hero.SetPosition(Camera::ToWorld(stick.Object().World() * stick.Middle()));
    play.Tick();
    CHECK_MESSAGE(stick.widget->opacity < 1, "the stick fades in front of a fighter");
}

TEST_CASE("A tap turns the hero at once, but during a strike, only a direction that is held does") {
    Harness play;
    Battle battle({.stage = 1});
    play.Run(1);  // until the hero has appeared
    // Both events are queued before a tick runs, so the key goes down and up within a single one.
    auto tap = [&](Key key) {
        Input::Push(key, true);
        Input::Push(key, false);
        play.Run(0.1);
    };
    tap(Key::Left);
    CHECK(battle->player->IsLeft());
    play.Press(Key::Attack);
    // Tapped during the strike, this direction is lost: a second later he still looks left.
    tap(Key::Right);
    play.Run(1);
    CHECK(battle->player->IsLeft());
    play.Press(Key::Attack);
    // The key is not released, so the direction is held for the whole second, and he turns.
    Input::Push(Key::Right, true);
    play.Run(1);
    CHECK_FALSE(battle->player->IsLeft());
}

TEST_CASE("Who plays with keys has a clear field, and a click on it brings the buttons until the next key") {
    Harness play;
    auto click = [&](Vector2 place, double pause = 0.5) {
        for (PointerEvent::Kind kind : {PointerEvent::Press, PointerEvent::Release}) {
            Input::Push({kind, 0, place});
            play.Tick();
        }
        play.Run(pause);
    };
    auto press = [&](Key key) {
        play.Press(key);
        play.Run(0.5);
    };
    WindowInput::device = InputDevice::Keyboard;
    Battle battle({.stage = 1});
    play.Run(1);  // until the hero has appeared
    const Vector2 field{640, 500};
    auto height = [](const char* button) { return PlaceOf("HUD", button).y; };
    // Returns the key's name that is written on the button.
    auto keyOf = [](const char* button) {
        return SceneObject::Root().Find("HUD")->Find(button)->Find("Key")->GetInChildren<Label>()->text;
    };
    // Two rounds show that the buttons can also leave and come back a second time.
    for (int i = 0; i < 2; i++) {
        click(PlaceOf("HUD", "dashButton"));  // only uses the button
        CHECK(keyOf("skill0") == "U");
        // With keys, the attack button lies below the lower edge of the screen, while the buttons
        // listed next stand in a low row between 20 and 90.
        CHECK(height("attackButton") < 0);
        for (const char* button : {"changeHeroButton", "dashButton", "skill0", "skill3"}) {
            CHECK(height(button) > 20);
            CHECK(height(button) < 90);
        }
        click(field);
        CHECK(height("attackButton") > 60);
        CHECK(keyOf("skill0") == "");
        press(Key::Attack);
    }

    UIDialog::Instance()->SetData({{DailogStepType::Zedivi, true, "smoke"}}, {});
    play.Run(1.5);
    // These clicks move the dialogue on, and must not also count as clicks on the field.
    for (int i = 0; i < 6; i++) click(field, 0.2);
    CHECK_FALSE(UIDialog::Instance()->IsShowing());
    CHECK_MESSAGE(height("attackButton") < 0, "the last clicks were still meant for the dialogue");
    play.Run(1);
    click(field);
    // Back opens the pause popup and then closes it. Unlike Attack, this key leaves the buttons
    // where they are.
    for (bool isPaused : {true, false}) {
        press(Key::Back);
        CHECK(MenuManager::Instance()->IsShowing(PanelType::PopupPause) == isPaused);
    }
    CHECK_MESSAGE(height("attackButton") > 60, "a player with a mouse also pauses with this key");
    press(Key::Attack);
}

TEST_CASE("Who fought by mouse finds the buttons again after a restart") {
    // Gives the store a folder without any files. Declared first, it outlives the harness and the
    // battle.
    TestFiles files({});
    Harness play;
    Battle battle({.stage = 1});
    play.Run(1);  // until the hero has appeared
    WindowInput::device = InputDevice::Keyboard;
    REQUIRE(PreferenceStore::Open(files.Folder()));
    CHECK(UIInputController::HasKeys());
    for (PointerEvent::Kind kind : {PointerEvent::Press, PointerEvent::Release}) {
        Input::Push({kind, 0, {640, 500}});
        play.Tick();
    }
    PreferenceStore::Close();
    // While the store is closed, keys are assumed. Once it is open again, the answer changes, so
    // the choice must have come from the folder, as it does after a restart.
    CHECK(UIInputController::HasKeys());
    REQUIRE(PreferenceStore::Open(files.Folder()));
    CHECK_FALSE(UIInputController::HasKeys());
}

TEST_CASE("Buttons know what the hero who comes in can do") {
    Harness play;
    Battle battle({.stage = 1});
    battle->subUnitData = {UnitType::Davadezu, 1};
    auto canUse = [](const char* button) { return SceneObject::Root().Find("HUD")->Find(button)->Get<UICountDow>()->CanUse(); };
    auto press = [&](const char* button) {
        CHECK(play.Press(button));
        play.Run(1);
    };
    play.Run(1);  // until the hero has appeared
    CHECK(canUse("skill0"));
    press("skill0");
    CHECK_FALSE(canUse("skill0"));
    press("changeHeroButton");
    CHECK(battle->player->unitType == UnitType::Davadezu);
    // Each hero has cooldowns of his own: the skill that the first one has just used is ready for
    // the second.
    CHECK(canUse("skill0"));
    CHECK_FALSE(canUse("changeHeroButton"));

    battle->ChangeHeroUI(false);  // the returning hero's cooldowns are not over yet
    CHECK_FALSE(canUse("skill0"));
    CHECK(canUse("changeHeroButton"));  // only a switch by the player starts the button's cooldown
}

TEST_CASE("The hero switch rests for 5 seconds after its first use, and for 10 after each later one") {
    Harness play;
    Battle battle({.stage = 1});
    battle->SetCanPlayEnemy(false);
    battle->subUnitData = {UnitType::Davadezu, 1};
    play.Run(1);  // until the hero has appeared
    auto canUse = [] { return SceneObject::Root().Find("HUD")->Find("changeHeroButton")->Get<UICountDow>()->CanUse(); };
    for (double rest : {5, 10, 10}) {
        CHECK(play.Press("changeHeroButton"));
        // Looks half a second before and half a second after the expected end, so the rest is
        // measured to within that.
        play.Run(rest - 0.5);
        CHECK_FALSE(canUse());
        play.Run(1);
        CHECK(canUse());
    }
}

// Finishes loading all textures that the game has requested, and returns whether the hero's are among them.
static bool HasPictures(UnitType hero) {
    // FinishFrame runs at least once, also if nothing is being loaded yet.
    do TexturePages::FinishFrame();
    while (TexturePages::IsLoading());
    const SceneObject* unit = Templates::Load(UnitPool::Instance()->path + UnitManager::GetPath(hero));
    const Skeleton::Skin& skin = unit->GetInChildren<SkeletonAnimation>()->skeleton->skins.front();
    // Attachments without a texture have nothing to wait for and count as loaded.
    return std::ranges::all_of(skin.attachments,
                               [](const auto& each) { return !each.second.texture || each.second.texture->IsLoaded(); });
}
TEST_CASE("The pictures of a known unit are loaded ahead again after others have displaced them") {
    Harness play;
    Battle battle({.stage = 1});
    // With 0 as the usual count, the pages are displaced again during HasPictures. The old number
    // is kept and put back before the second try, since it is static.
    int pages = std::exchange(TexturePages::usualCount, 0);
    CHECK_FALSE(HasPictures(UnitType::Davadezu));
    TexturePages::usualCount = pages;
    UnitManager::Instance()->PreloadUnit(UnitType::Davadezu);
    CHECK(HasPictures(UnitType::Davadezu));
}

TEST_CASE("A hero comes back from the bench with his health, and a charge for each cooldown that has ended there") {
    constexpr int skill = 1;  // this skill has three charges, and each takes five seconds
    Battle battle({.stage = 8, .won = 8});
    battle->SetCanPlayEnemy(false);
    World::Run(1);
    // Pairs of the seconds since the first cooldown ended and the charges expected. At -2 it is
    // still running; at 0.5 one charge is back; at 5.5 another five seconds have passed, which
    // makes two; 60 seconds would be enough for 13, but three is the limit.
    for (auto [sinceEnd, charges] : {std::pair(-2., 0), {0.5, 1}, {5.5, 2}, {60., 3}}) {
        CAPTURE(sinceEnd);
        // From the second round on he is on the field, and has to leave it before new data for the
        // bench can be set.
        if (battle->player->unitType == UnitType::Davadezu) battle->ChangeHeroUI(false);
        std::vector<BattleUnitSkillCooldownData> cooldowns(skill + 1, {Clock::now - sinceEnd, 0});
        battle->subUnitData = {UnitType::Davadezu, 100, cooldowns, true};
        battle->ChangeHeroUI(false);
        CHECK(battle->player->Health() == 100);
        CHECK(battle->player->GetSkillActive(skill)->currentCoolDownStack == charges);
    }
}

TEST_CASE("Enemies whom the camera does not see are marked on the hero's left or right") {
    Harness play;
    Battle battle({.stage = 1});
    battle->SetCanPlayEnemy(false);
    play.Run(1);  // until the hero has appeared
    auto marked = [](const char* side) {
        int count = 0;
        // Hidden signs stay children of the side, so only the active ones add 1 to the count.
        for (SceneObject* sign : SceneObject::Root().Find("HUD")->Find(side)->Children()) count += sign->IsActiveSelf();
        return count;
    };
    for (const char* wave : {"Wave1", "Wave2"}) SceneObject::Root().Find(wave)->SetActive(false);  // also removes their gates
    Vector2 hero = battle->player->Position();
    // The spider's thread is in the picture.
    for (auto [kind, way] : {std::pair(UnitType::Goblin, 3.f), {UnitType::Spider, 17.f}, {UnitType::Goblin, 25.f}})
        UnitManager::Instance()->SpawnUnit(TeamType::Enemy, kind, hero + Vector2(way, 0));
    // The goblin at 3 is in the picture. The spider at 17 and the goblin at 25 are beyond its
    // right edge, which makes two signs.
    play.Run(2);
    CHECK(marked("goRight") == 2);
    CHECK(marked("goLeft") == 0);
    // Seen from 22.5, the first goblin is 19.5 to the left and out of sight, while the spider 5.5
    // to the left and the second goblin 2.5 to the right are in the picture.
    battle->player->SetPosition(hero + Vector2(22.5f, 0));
    play.Run(2);
    CHECK(marked("goRight") == 0);
    CHECK(marked("goLeft") == 1);
}

TEST_CASE("A layer follows its share of the camera's way, once the hero has come") {
    TestFiles files({{"Test/Layer.txt", "Layer + ParallaxLayer multiplier=0.5"}});
    Harness play;
    Battle battle({.stage = 1});
    SceneObject& layer = Templates::Copy(*Templates::Load("Test/Layer"));
    play.Run(2);
    Vector2 place = layer.Position(), camera = Camera::view.center;
    battle->player->SetPosition(battle->player->Position() + Vector2(12, 0));
    play.Run(2);
    // Makes sure that the camera has moved at all, since the next check would also hold if nothing
    // had.
    CHECK(Camera::view.center.x > camera.x + 5);
    CHECK(layer.Position().x - place.x == doctest::Approx((Camera::view.center.x - camera.x) / 2));
    CHECK(layer.Position().y == place.y);
}

TEST_CASE("Signs above an enemy show what lies on him, each once") {
    Harness play;
    Battle battle({.stage = 1});
    DynamicUnit& enemy = *UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Goblin, battle->player->Position());
    SceneObject* signs = nullptr;
    for (DynamicEffect& effect : enemy.effects)
        if (effect.Name() == "BattleEffects") signs = effect.Object().Find("goAll");
    REQUIRE(signs);
    auto places = [&] {
        std::vector<float> places;
        for (SceneObject* sign : signs->Children())
            if (sign->IsActiveSelf()) places.push_back(sign->LocalPosition().x);
        return places;
    };
    auto add = [&](const char* name) { GamePlayUtility::GetAndInitEffect(name, {.victim = enemy, .duration = 5}); };
    add("Effect/StunEffect");
    // A stun puts no sign into this row, so the row must stay empty.
    CHECK(places().empty());
    add("Effect/BlindEffect");
    add("Effect/BlindEffect");
    // The second blindness adds no second sign. Signs stand half a unit apart around the middle at
    // 0.5: a single one at 0.5, two at 0.75 and 0.25.
    CHECK(places() == std::vector<float>{0.5f});
    add("Effect/GrievousWoundsEffect");
    CHECK(places() == std::vector<float>{0.75f, 0.25f});
    enemy.RemoveEffects(EffectType::Blind);
    CHECK(places() == std::vector<float>{0.5f});
}

TEST_CASE("Buttons of battles stand where the player has put them") {
    Harness play;
    Battle battle({.stage = 1});
    auto jump = [](const char* root) { return PlaceOf(root, "jumpButton"); };
    Vector2 home = jump("HUD");
    auto open = [&] {
        MenuManager::Instance()->ShowPanel(PanelType::PopupPause);
        play.Run(0.5);
        CHECK(play.Press("buttonEditController"));
        play.Run(0.5);
        CHECK(Clock::scale == 0);
    };
    // Drags the jump button by `way` from wherever it stands in the editor now.
    auto drag = [&](Vector2 way) {
        Vector2 from = jump("PanelEditButtonController");
        play.Drag(from, from + way);
    };

    SceneObject::Root().Find("HUD")->Find("changeHeroButton")->SetActive(false);  // as the game does in trials
    open();
    auto& buttons = *SceneObject::Root().Find("PanelEditButtonController")->GetInChildren<UIBattleButtons>();
    for (const char* other : {"attackButton", "changeHeroButton"}) {
        // This way leads exactly onto the other button, so the jump button must go back. That
        // holds for the hidden button as well, whose place stays taken.
        drag(PlaceOf("PanelEditButtonController", other) - home);
        CHECK_MESSAGE(jump("PanelEditButtonController") == home, "no button is left under another");
    }
    Vector2 dash = PlaceOf("PanelEditButtonController", "dashButton"), skill = PlaceOf("PanelEditButtonController", "skill0");
    EditControllerPrefsData layout;  // dash and jump are swapped, and a skill overlaps one of them
    // The entries are offsets from a button's usual place: 1 moves dash onto jump, 2 moves jump
    // onto dash, and 4 moves the first skill to where dash usually is. SetData must then keep them
    // apart.
    for (auto [button, way] : {std::pair(1, home - dash), {2, dash - home}, {4, dash - skill}})
        layout.editButtons.at(size_t(button)) = {way.x, way.y};
    buttons.SetData(layout);
    for (size_t i = 0; i < buttons.buttons.size(); i++) CHECK_FALSE(buttons.IsOverAnother(i));
    // Empty data puts the buttons back to their usual places.
    buttons.SetData({});
    // Jump goes to the left and dash right beside it, 110 away, which is enough for the small
    // buttons but not for the enlarged ones.
    drag({-380, 0});
    Vector2 edge = jump("PanelEditButtonController");
    play.Drag(dash, edge + Vector2(110, 0));
    CHECK(play.Press("buttonTick"));  // enlarges all buttons, so that dash and jump no longer fit side by side
    for (size_t i = 0; i < buttons.buttons.size(); i++) CHECK_FALSE(buttons.IsOverAnother(i));
    // Back to the small size. The buttons must return to where they were dragged, and not stay
    // where the enlargement has pushed them.
    CHECK(play.Press("buttonTick"));
    CHECK_MESSAGE((jump("PanelEditButtonController") - edge).Length() < 1, "what was only tried moves nothing");
    CHECK((PlaceOf("PanelEditButtonController", "dashButton") - edge - Vector2(110, 0)).Length() < 1);
    drag({-50, 100});
    // Closed without saving, so the button in the HUD must keep its old place.
    CHECK(play.Press("PanelEditButtonController/Frame/buttonClose"));
    play.Run(0.5);
    CHECK(Clock::scale == 0);  // the pause popup has opened again
    CHECK(jump("HUD").y == home.y);

    Screen::pixels = {960, 720};
    open();
    // A narrower window of the same height gets a taller layout, so the upper edge at which the
    // button stops lies above 720 here.
    drag({0, 2000});
    CHECK(play.Press("buttonSave"));
    play.Run(0.5);
    CHECK(jump("HUD").y > 720);
    Screen::pixels = {1280, 720};
    // The saved place is now above the upper edge, and must be brought back inside by the new
    // layout.
    play.Run(0.1);
    CHECK_MESSAGE(jump("HUD").y < 720, "what was saved in a taller window is still to be seen");

    open();
    drag({0, 2000});  // the button must stop at the edge of the screen
    CHECK(play.Press("buttonSave"));
    play.Run(0.5);
    Vector2 moved = jump("HUD");
    CHECK(moved.x == doctest::Approx(home.x));
    CHECK(moved.y > home.y + 200);
    CHECK(moved.y < 720);

    open();
    CHECK(jump("PanelEditButtonController") == moved);
    CHECK(play.Press("buttonReset"));
    play.Run(0.5);
    CHECK(play.Press("buttonYes"));
    play.Run(0.5);
    CHECK(jump("HUD").y == doctest::Approx(home.y));

    open();
    // The window grows while the editor is open. What the editor shows when it saves must be what
    // the HUD shows afterwards.
    Screen::pixels = {1720, 720};
    play.Run(0.1);
    drag({-650, 0});
    Vector2 placed = jump("PanelEditButtonController");
    CHECK(play.Press("buttonSave"));
    play.Run(0.5);
    CHECK_MESSAGE(jump("HUD") == placed, "also where the window has grown meanwhile");
    Screen::pixels = {1280, 720};
    play.Run(0.1);

    Screen::pixels = {960, 720};
    open();
    drag({0, 2000});
    Screen::pixels = {1280, 720};
    play.Run(0.1);
    placed = jump("PanelEditButtonController");
    CHECK(play.Press("buttonSave"));
    play.Run(0.5);
    CHECK_MESSAGE(jump("HUD") == placed, "also where it has shrunk");

    open();
    // Finger 1 holds the button while the editor closes. In the reopened editor, its next movement
    // must not drag anything.
    Input::Push({PointerEvent::Press, 1, placed});
    play.Press(Key::Back);
    play.Run(0.5);
    open();
    Input::Push({PointerEvent::Move, 1, placed - Vector2(200, 0)});
    play.Tick();
    CHECK_MESSAGE(jump("PanelEditButtonController") == placed, "who leaves during a drag has let go");
    Input::Push({PointerEvent::Release, 1, placed});
    play.Tick();
    CHECK(play.Press("buttonSave"));
    play.Run(0.5);

    SceneObject& attack = *SceneObject::Root().Find("HUD")->Find("attackButton");
    Tween::Scale(attack, {1, 1}, 1);  // a tutorial's hint pulses like this
    open();
    CHECK(play.Press("buttonTick"));
    drag({-50, 100});
    CHECK(play.Press("buttonSave"));
    play.Run(0.5);
    Vector2 saved = jump("HUD");
    CHECK(play.Press("buttonResume"));
    play.Run(1.5);
    // The tween towards 1 was still under way when the new size was saved. Once its time is over,
    // the saved size of 1.2 must win over the tween's target.
    CHECK(attack.LocalScale().x == doctest::Approx(1.2));
    // Loads the scene anew, so the places must come from what was saved. `attack` belongs to the
    // old scene and must not be used from here on.
    PanelLoading::Instance()->LoadScene("BattleScene");
    play.Run(6);
    CHECK_MESSAGE(jump("HUD") == saved, "and in the next battle");

    open();
    // Moves the button to the left edge, from where it has the longest way out of the picture on
    // the right.
    drag({-2000, 0});
    CHECK(play.Press("buttonSave"));
    CHECK(play.Press("buttonResume"));
    play.Run(0.5);
    battle->SetActiveInputController(false, *battle);
    play.Run(0.5);
    CHECK_MESSAGE(jump("HUD").x > 1280 + 50, "none stays in the picture while somebody talks");
}
