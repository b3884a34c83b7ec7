/*
 * Sets up a small combat scene without game assets and fills it with units whose numbers are easy
 * to calculate with. The constructor writes a generated skeleton into the test files, then creates
 * the pools, the manager and the ground. Spawn depends on that manager, and takes its numbers from
 * NumbersOf, which fills in a type's data on first use.
 */
#include "tests/support/Battlefield.hpp"

#include "engine/physics/ChainCollider.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/bullets/BulletPool.hpp"
#include "game/combat/effects/EffectPool.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/combat/units/UnitPool.hpp"

std::string Battlefield::AnySkeleton() {
    // The slot refers to its bone by index: 3 is hitbox_0, one unit beside a bone at height 1. The
    // blow thus covers x from 0.5 to 1.5 and y from 0.5 to 1.5.
    std::string text =
        "{bones=[{name=root} {name=rotate parent=0 position=[0 1]} {name=head parent=1 position=[0 0.6]}"
        "{name=hitbox_0 parent=1 position=[1 0]} {name=target_fx_attack parent=1}]\n"
        "slots=[{name=hitbox_0 bone=3}] skins=[{name=default attachments=["
        "{name=blow slot=0 polygon=[[-0.5 -0.5] [0.5 -0.5] [0.5 0.5] [-0.5 0.5]]}]}"
        "{name=costume/skin_0} {name=weapon_costume/weapon_0}]\nanimations=[";
    for (const EnumTable::Entry& type : TableOf(AnimationType()).entries) {
        if (type.value < 0) continue;
        // Only attacks get a blow: its key is at 0.2 s, the next one at 0.3 s, and the cancel
        // event follows at 0.5 s.
        bool strikes = IAnimation::GetAnimationTag(type.name) == AnimationTagType::attack;
        text += "{name=" + type.name + " duration=1" +
            (strikes
                 ? " events=[{time=0.5 name=cancel_anim}] timelines=[{kind=Attachment times=[0 0.2 0.3] names=[\"\" blow \"\"]}]"
                 : "") +
            "}\n";
    }
    return text + "]}";
}

// Checks in each tick whether its unit stands on the ground, which the unit must know to move.
struct COMPONENT_BASE(Feet, Component) {
    void OnUpdate(Hook) override { Get<DynamicUnit>()->UpdateGroundHero(); }
};

static const std::string& Any() {
    // Built on first use, and then shared by all battlefields.
    static const std::string text = Battlefield::AnySkeleton();
    return text;
}

Battlefield::Battlefield(std::initializer_list<std::pair<std::string, std::string>> given) : files(given) {
    WriteFile(files.Folder() + "Test/Any.skeleton", Any());
    SceneObject::Make("Units").Add<UnitPool>();
    SceneObject::Make("Effects").Add<EffectPool>();
    SceneObject::Make("Shots").Add<BulletPool>();
    SceneObject::Make("Manager").Add<UnitManager>();
    SceneObject& ground = SceneObject::Make("Ground");
    ground.tag = "Ground";
    ground.layer = LayerConstants::Ground;
    // Ends at 100 units on either side, so units have to be placed between.
    ground.Add<ChainCollider>().points = {{-100, 0}, {100, 0}};
}

UnitData& Battlefield::NumbersOf(UnitType type) {
    auto [at, isNew] = numbers.try_emplace(type);
    // Later calls return the same entry untouched, which keeps what SetValue has changed.
    if (!isNew) return at->second;
    at->second.unitType = type;
    std::vector<float>& stats = at->second.levelStats.emplace_back().stats;
    stats.assign(size_t(StatType::Last), 0);
    auto set = [&](StatType stat, float value) { stats[size_t(stat)] = value; };
    set(StatType::Health, 1000000);
    set(StatType::Damage, 100);
    set(StatType::AttackSpeed, 1);
    set(StatType::MoveSpeed, 5);
    set(StatType::MoveFastSpeed, 8);
    set(StatType::Range, 5);
    set(StatType::DetectRange, 10);
    // Has to come before SetValue, which writes only into rows that exist already.
    for (SkillData* skills : {&at->second.skillsData, &at->second.passiveSkillsData})
        for (int id : {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 2000}) skills->GetSkillData(id);
    // SetValue calls NumbersOf again. This does not recurse further, because the entry is in the
    // map by now.
    SetValue(type, "damage_percent", 1);
    SetValue(type, "damage_percent2", 2);
    return at->second;
}

void Battlefield::SetValue(UnitType type, const std::string& key, float value) {
    UnitData& data = NumbersOf(type);
    for (SkillData* skills : {&data.skillsData, &data.passiveSkillsData})
        for (auto& skill : skills->skills) {
            CustomStatSkillItemData row;
            row.key = Parse<CustomStatKeyType>(key).value();
            row.value = value;
            skill->stats.insert(skill->stats.begin(), row);  // of several rows with the same key, the first counts
        }
}

DynamicUnit& Battlefield::Spawn(UnitType type, TeamType team, Vector2 position) {
    DynamicUnit* spawned =
        UnitManager::Instance()->SpawnUnit(team, std::make_shared<CalculateUnitData>(NumbersOf(type), 0), position);
    REQUIRE(spawned);
    DynamicUnit& unit = *spawned;
    unit.Object().Add<Feet>();
    // Gives the right state before Feet runs for the first time: a unit at height 0 stands, one at
    // height 3 starts in the air.
    unit.isGrounded = position.y < 0.1f;
    return unit;
}
