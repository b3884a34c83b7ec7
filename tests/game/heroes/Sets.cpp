/*
 * Checks the bonuses of equipment sets, first one set at a time and then in whole battles.
 * SetFight dresses the attacker in a chosen number of pieces and starts the set's component on
 * him. The tests then strike the victim or raise attack events, and compare lost health, stats or
 * effects. Rates given in the template text are mostly at their upper end, so that an effect comes
 * surely when its conditions are met. The battle cases put real pieces into the save before the
 * scene is loaded, since the heroes take their equipment from there.
 */
#include "engine/core/Templates.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/heroes/sets/BaseSetEquipment.hpp"
#include "game/heroes/sets/SetEquipments.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Fight.hpp"
#include "tests/support/Player.hpp"

namespace {
// Zedivi with round stats, wearing pieces of one set that are not in the save. `set` is the component of the set's effect, as
// written in a template.
struct SetFight : Player, Fight {
    // The set's component is written to a template file so that its fields can be given as text.
    // The first piece of the set is used count times over, so the number of pieces is all that
    // varies. The pieces go into unitData before Init, which starts the set for the hero.
    SetFight(const std::string& set, int setId, int count) : Fight("Hero/0000_Zedivi") {
        WriteFile(field.files.Folder() + "Test/Sets.txt", fmt::format("Sets + SetEquipments\n  Set + {} setId={}", set, setId));
        int id = BaseData::Instance().AccessoryData().GetSetEquipments(setId).front()->id;
        CalculateUnitData::Equipments pieces(size_t(count),
                                             std::make_shared<AccessoryItem>(BaseItem(id, 1, ItemType::Equipment)));
        Attacker().unitData =
            std::make_shared<CalculateUnitData>(field.NumbersOf(UnitType::Zedivi), std::make_shared<UnitUserData>(), pieces);
        sets = Templates::Copy(*Templates::Load("Test/Sets")).Get<SetEquipments>();
        sets->Init(Hero());
    }
    BaseHero& Hero() { return *Attacker().Get<BaseHero>(); }
    // Each hit is a physical one of 100. The return value is all the health lost meanwhile, so
    // whatever a set adds at once shows up as the part above 100 * times.
    float Strike(AttackType type, int times = 1) {
        float before = Victim().Health();
        for (int hit = 0; hit < times; hit++) Victim().TakeDamage({100, DamageType::Physic, type, Attacker(), true});
        return before - Victim().Health();
    }
    Ref<SetEquipments> sets;
};
}  // namespace

// Each row names an attack type that works and one that fails, and the number of hits needed.
TEST_CASE("Sets put their effect on the victim: with enough pieces, for the right attack, at the right hit") {
    using enum AttackType;
    struct {
        const char* set;
        int setId, pieces;
        AttackType works, fails;
        int hits;
        EffectType effect;
    } cases[]{
        {"SetFrost12000 percentActiveSkill=1", 12000, 4, ComboNormal, Skill_0, 1, EffectType::MoveSpeedDown},
        {"SetAncientTitan14300 rootedRate=1 rootedEffect=Effect/RootedEffect", 14300, 4, Skill_0, Bonus, 10, EffectType::Rooted},
        {"SetScourge15300 rate=1 delayExploseEffect=Effect/DelayExploseEffect", 15300, 6, Melee, Skill_0, 1,
         EffectType::DelayExplose},
        {"SetEquipmentDevazave rateActiveSkill=100 freezeDevazaveEffect=Effect/FreezeDevazaveEffect", 3, 4, ComboAir, Skill_7, 1,
         EffectType::FreezeDevazaveEffect},
    };
    for (auto& each : cases) {
        INFO(std::string(each.set));
        // Every call builds a new fight, so hits counted by a set do not carry over from one check
        // to the next.
        auto applies = [&](int pieces, AttackType type, int hits) {
            SetFight fight(each.set, each.setId, pieces);
            fight.Hero().SetCritRate(100);
            fight.Strike(type, hits);
            return fight.Victim().HasEffect(each.effect);
        };
        CHECK(applies(each.pieces, each.works, each.hits));
        // From here on a single condition is broken at a time: one piece too few, the wrong
        // attack, one hit too few. For the rows that need one hit, the last check strikes no blow
        // at all.
        CHECK(!applies(each.pieces - 1, each.works, each.hits));
        CHECK(!applies(each.pieces, each.fails, each.hits));
        CHECK(!applies(each.pieces, each.works, each.hits - 1));
    }
}

// The numbers fit a raise of 5 percent for each hero. 1.05 as a float is slightly too small, so
// 100 coins come to just under 105 and are cut to 104, while for 20 coins the product rounds to
// 21.
TEST_CASE("The reward sets truncate in single precision") {
    SetFight fight("SetViscount13300", 13300, 2);
    for (auto [coins, heroes, raised] : {std::tuple(100, 1, 104), {100, 2, 110}, {20, 1, 21}}) {
        auto item = std::make_shared<BaseItem>(coins, ItemType::Coin);
        CHECK(fight.sets->GetSetId(13300)->GetItemReward(item, heroes)->quantity == raised);
        // The raised amount comes in another item, and the one passed in keeps its quantity.
        CHECK(item->quantity == coins);
    }
}

TEST_CASE("The Angel set heals once for each skill in a row") {
    SetFight fight("SetAngel14000 percentActiveSkill=1", 14000, 4);
    auto healed = [&](AttackType type) {
        // The hero is put 1000 below his maximum before each strike, so that the heal of 50 is not
        // cut off at full health.
        fight.Hero().SetHealth(fight.Hero().MaxHealth() - 1000);
        fight.Strike(type);
        return fight.Hero().Health() - (fight.Hero().MaxHealth() - 1000);
    };
    CHECK(healed(AttackType::Melee) == 0);
    CHECK(healed(AttackType::Skill_0) == 50);
    CHECK(healed(AttackType::Skill_0) == 0);
    CHECK(healed(AttackType::Skill_1) == 50);
    // Skill_1 has just healed, so it would not do so again right away. After 5.1 seconds the set
    // has forgotten it, and the same skill heals once more.
    World::Run(5.1);
    CHECK(healed(AttackType::Skill_1) == 50);
}

TEST_CASE("The Divine set blocks physical hits, also after a revive") {
    SetFight fight("SetDivine15100 percentActiveSkill=1 physicalDamageImmortalEffect=Effect/PhysicalDamageImmortalEffect", 15100,
                   4);
    BaseHero& hero = fight.Hero();
    // The second life repeats the first, to show that dying while the block is up leaves nothing
    // behind that keeps it from working again.
    for (int life = 0; life < 2; life++) {
        hero.TakeDamage({100, DamageType::Physic, AttackType::Melee, fight.Victim()});
        CHECK(!hero.CanHealing());
        // The block holds against physical damage only, so a huge magic hit still kills him.
        hero.TakeDamage({1e9f, DamageType::Magic, AttackType::Melee, fight.Victim()});
        CHECK(hero.isDead);
        hero.DoRevive();
        World::Run(1.6);
    }
}

TEST_CASE("The Dragon Slayer set drains at the tenth hit, at most every ten seconds, and never a boss") {
    SetFight fight("SetDragonSlayer15400 rate=1", 15400, 6);
    World::Run(0.1);
    CHECK(fight.Strike(AttackType::Melee, 9) == 900);
    // The tenth hit costs its own 100 and 5 percent of 999000, which is 49950, so 50050 in all.
    CHECK(fight.Strike(AttackType::Melee) == doctest::Approx(100 + 0.05 * 999000));
    // Ten more hits complete the count again, but they fall within the ten seconds, so only their
    // own 1000 is lost.
    CHECK(fight.Strike(AttackType::Melee, 10) == 1000);
    World::Run(10.1);
    fight.Victim().classType = UnitClassType::Boss;
    CHECK(fight.Strike(AttackType::Melee, 10) == 1000);
    fight.Victim().classType = UnitClassType::Normal;
    // No time passes after the strikes on the boss, so they cannot have started the ten seconds.
    // The bound is loose because the drain shrinks with the victim's health.
    CHECK(fight.Strike(AttackType::Melee, 10) > 40000);
}

// The rows probe the reach of the spikes. At 5 m they hit the victim only when he is flipped, at 2
// m also when he is not, and at 7 m they miss even the flipped one. With five pieces nothing
// comes, even at 2 m.
TEST_CASE("The Darirav set raises spikes at every fifth attack") {
    struct {
        int pieces;
        bool isFacing;
        float x;
        const char* outcome;
    } cases[]{{6, true, 5, "100 Magic Skill_Set_Equipment_Darirav"},
              {6, false, 5, ""},
              {6, false, 2, "100 Magic Skill_Set_Equipment_Darirav"},
              {6, true, 7, ""},
              {5, true, 2, ""}};
    for (auto& each : cases) {
        SetFight fight("SetEquipmentDarirav boxBullet=Sets/DariravSpikes", 1, each.pieces);
        fight.Victim().SetPosition({each.x, 0});
        fight.Victim().SetFlipCharacter(each.isFacing);
        for (int attack = 1; attack <= 5; attack++) {
            // The outcome is looked at before each attack, so the first four are shown to raise
            // nothing.
            CHECK(fight.Outcome() == "");
            fight.Hero().OnBeginSingleAttack(fight.Hero(), nullptr);
            World::Run(0.2);
        }
        CHECK(fight.Outcome() == each.outcome);
    }
}

TEST_CASE("The Vuzozudi set adds damage, and resets cooldowns by the hero's health") {
    // A rate of 0 for normal health and 1 for low health removes chance. The rows at 31 and 29
    // percent then enclose the border between the two.
    SetFight fight("SetEquipmentVuzozudi cooldownSkillRate=0 cooldownSkillRateLowHealth=1", 2, 6);
    CHECK(fight.Strike(AttackType::Melee) == 110);
    for (auto [id, share, isReady] : {std::tuple(1, 0.31f, false), {7, 0.29f, true}}) {
        fight.Hero().SetHealth(share * fight.Hero().MaxHealth());
        ISkillActive& skill = *fight.Hero().GetSkillActiveID(id);
        // The cooldown is far longer than the 0.4 seconds that follow, so the skill can be ready
        // by then only if the set has reset it.
        skill.cooldown = 9;
        fight.Hero().PlaySkill(skill, {});
        World::Run(0.4);
        CHECK((skill.currentCoolDownStack == 1) == isReady);
    }
}

TEST_CASE("The Wighard set gives its penetration once, and stacks damage for the next skill") {
    SetFight fight("SetEquipmentWighard", 15800, 6);
    BaseHero& hero = fight.Hero();
    // The constructor of SetFight has called Init already. After this second call the penetration
    // must still be 0.04 and not 0.08.
    fight.sets->Init(hero);
    CHECK(hero.ArmorPenetrationPercent() == doctest::Approx(0.04));
    for (int swing = 0; swing < 12; swing++) {
        hero.OnBeginSingleAttack(hero, nullptr);
        fight.Strike(AttackType::ComboNormal, 2);
        // Two swings have been made by now and the skill gains 10, so a swing is worth 5 although
        // it lands two hits. The ten swings that follow bring the 50 checked further down.
        if (swing == 1) CHECK(fight.Strike(AttackType::Skill_0) == 110);
    }
    fight.Do("skill 1; skill 7");  // the second skill interrupts the first
    // A skill adds 0.1 to the 0.04 while it lasts. Two were started, so a bonus counted twice
    // would show here as 0.24.
    CHECK(hero.ArmorPenetrationPercent() == doctest::Approx(0.14));
    CHECK(hero.ResistancePenetrationPercent() == doctest::Approx(0.1));
    CHECK(fight.Strike(AttackType::Skill_0) == 150);
    World::Run(2);
    CHECK(hero.ArmorPenetrationPercent() == doctest::Approx(0.04));
    CHECK(fight.Strike(AttackType::Skill_0) == 100);
}

TEST_CASE("In a battle, sets apply at spawn, after a hero switch and after a revive") {
    Battle battle({.stage = 4});
    // A second hero is needed, so that there is someone to switch to.
    PlayerSave().UnitRoamingData().UnlockUnit(UnitType::Davadezu);
    for (EquipmentType slot : {EquipmentType::Helm, EquipmentType::Armor}) {
        int id = BaseData::Instance().AccessoryData().GetSetEquipments(15800, slot).front()->id;
        auto piece = DataUtility::AddData({id, 1, ItemType::Equipment}, "test", false);
        std::static_pointer_cast<AccessoryItem>(piece)->SetHeroEquipment(UnitType::Zedivi);
    }
    PanelLoading::Instance()->LoadScene("BattleScene");
    World::Run(5);
    // Taking off the base stat leaves the share that came from sets. The player is looked up at
    // each call because a switch puts another hero in his place.
    auto bonus = [&] {
        return battle->player->ArmorPenetrationPercent() - battle->player->GetBaseStat(StatType::ArmorPenetrationPercent);
    };
    CHECK(bonus() == doctest::Approx(0.04));
    // The pieces belong to Zedivi, so the bonus must be gone while the other hero plays and be
    // back at 0.04, not doubled, when he returns.
    battle->ChangeHeroUI(false);
    CHECK(bonus() == 0);
    battle->ChangeHeroUI(false);
    CHECK(bonus() == doctest::Approx(0.04));
    battle->DoRevive();
    CHECK(bonus() == doctest::Approx(0.04));
}

TEST_CASE("In a battle, only the low health of a hero who wears the Vuzozudi set colours the edges") {
    Battle battle({.stage = 4});
    PlayerSave().UnitRoamingData().UnlockUnit(UnitType::Davadezu);
    for (EquipmentType slot : DataUtility::EnumToList<EquipmentType>()) {
        auto pieces = BaseData::Instance().AccessoryData().GetSetEquipments(2, slot);
        // Not every slot needs to have a piece in this set, and front() on an empty list would be
        // undefined.
        if (slot == EquipmentType::None || pieces.empty()) continue;
        auto piece = DataUtility::AddData({pieces.front()->id, 1, ItemType::Equipment}, "test", false);
        std::static_pointer_cast<AccessoryItem>(piece)->SetHeroEquipment(UnitType::Zedivi);
    }
    PanelLoading::Instance()->LoadScene("BattleScene");
    World::Run(5);
    for (bool isWorn : {true, false, true, false}) {
        // 20 percent is low enough for the set's effect. It is set for both heroes in turn, so the
        // one without the set shows that low health alone does not colour the edges.
        battle->player->SetHealth(0.2f * battle->player->MaxHealth());
        CHECK(BattleSceneManager::Instance()->fxVuzozudi->IsActive() == isWorn);
        BattleEventManager::OnPlayerChangeHero += {*battle->player, [](DynamicUnit& old) { old.SetDamage(old.Damage() + 1); }};
        battle->ChangeHeroUI(false);  // the callback above changes the stats of the hero who leaves
        World::Run(0.1);
        // Zedivi keeps his low health while he is away, so the edges light up as soon as he is
        // back and go out when he leaves, whatever changes in the hero who has just left.
        CHECK(BattleSceneManager::Instance()->fxVuzozudi->IsActive() == !isWorn);
    }
}
