/*
 * Checks when the sounds and pictures tied to an animation begin, where they appear and when they
 * go. A battlefield is given a goblin whose skeleton and frame table are short texts, so the
 * expected times can be worked out from them. One test reads the finished table directly. The
 * others spawn the unit, set an animation, advance the world and then look at the pictures in the
 * scene or listen to the mixer's output.
 */
#include "engine/drawing/FrameAnimation.hpp"
#include "engine/sound/Mixer.hpp"
#include "engine/sound/Sound.hpp"
#include "game/combat/animation/FrameTable.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "tests/support/Battlefield.hpp"

namespace {
// A skeleton with few bones. It is stored as Test/Goblin.skeleton, since its name decides which sounds play.
constexpr const char* figure = R"({bones=[{name=root} {name=hand parent=0 position=[1 2]}] skins=[{name=default}] animations=[
{name=idle duration=1}
{name=get_hurt duration=1}
{name=die duration=1 events=[{time=0.9 name=die}]}
{name=attack_1 duration=1 events=[{time=0.2 name=hitbox} {time=0.5 name=hitbox value=1}]}
{name=attack_2 duration=1 events=[{time=0.2 name=hitbox} {time=0.5 name=foot_step}]}
{name=move duration=0.4 events=[{time=0.1 name=foot_step}]}
{name=skill duration=1}
{name=skill_1 duration=1}
{name=skill_2 duration=1}
{name=move_fast duration=0.4}
]})";
// A key is either an animation or an event: foot_step adds dust wherever that event occurs, in
// attack_2 as well as in move. Frames count 30 to the second, so startFrame=3 means 0.1 s. hit=1
// goes with the hitbox event of value 1, which puts SlashUp at 0.5 s, frame 15.
constexpr const char* frames = R"({
attack_1=[{effect=Effects/SlashUp hit=1}]
attack_2=[{sound=Audio/Common/SFX_Break startFrame=3}]
foot_step=[{effect=Effects/DustStop isChildParent=false}]
skill_1=[{effect=Effects/FireBody parent=hand}]
skill_2=[{sound=Audio/Common/SFX_Break startFrame=15}]
move_fast=[{sound=Audio/Common/SFX_Break startFrame=9}]
skill=[{effect=Effects/FireBody startFrame=3 endFrame=9} {effect=Effects/SlashUp startFrame=6}]
})";

struct Dance : Battlefield {
    Dance()
        : Battlefield(
              {{"Test/Goblin.skeleton", figure},
               {"Test/Goblin.frames", frames},
               {"Enemy/1000_Goblin.txt", "1000_Goblin + DynamicUnit\n  Model + SkeletonAnimation skeleton=Test/Goblin"}}) {}

    // Joins the names of the pictures now in the scene, in the order the search yields them. The
    // cut of 8 drops "Effects/", and substr would throw on a shorter text.
    std::string Shown() const {
        std::string all;
        for (FrameAnimation& picture : SceneObject::Root().GetAllInChildren<FrameAnimation>())
            all += (all.empty() ? "" : " ") + picture.frames.ToText().substr(8);
        return all;
    }
};
}  // namespace

TEST_CASE("strokes are heard and seen at the frames of their animations") {
    Dance dance;
    struct Case {
        std::string animation, frames;
    };
    // Sounds named after the goblin appear without an entry in the table. Those of attack_1 come
    // one frame before its hitboxes: 0.2 s is frame 6 and gives 5, 0.5 s is frame 15 and gives 14.
    // The death sound is at frame 0, not at the die event.
    const Case cases[] = {
        {"idle", ""},
        {"get_hurt", "0 goblin_get_hurt"},
        {"attack_1", "5 goblin_attack_1, 14 goblin_attack_1, 15 SlashUp"},
        {"attack_2", "3 SFX_Break, 15 DustStop, 15 SFX_Step"},
        {"die", "0 goblin_death"},
    };
    const Skeleton& skeleton = *Skeleton::Load("Test/Goblin");
    for (const Case& each : cases) {
        std::string found;
        for (const FrameData& data : FrameTable::Of(skeleton).At(*skeleton.FindAnimation(each.animation)))
            found += fmt::format("{}{:g} {}", found.empty() ? "" : ", ", data.startFrame,
                                 data.effect ? data.effect.ToText().substr(8) : data.sound.Name());
        CHECK(found == each.frames);
    }
}

TEST_CASE("pictures go by the time of their animation and end with it") {
    Dance dance;
    DynamicUnit& unit = dance.Spawn(UnitType::Goblin, TeamType::Enemy, {0, 0});
    World::Run(0.5);
    struct Case {
        AnimationType animation;
        float speed;
        double time;
        std::string shown;
    };
    // FireBody spans frames 3 to 9, so 0.1 to 0.3 s, and SlashUp starts at 0.2 s. At speed 2, 0.07
    // s of game time is already 0.14 s of the animation.
    const Case cases[] = {
        {AnimationType::skill, 1, 0.08, ""},
        {AnimationType::skill, 1, 0.12, "FireBody"},
        {AnimationType::skill, 1, 0.22, "FireBody SlashUp"},
        {AnimationType::skill, 1, 0.32, "SlashUp"},
        {AnimationType::skill, 2, 0.07, "FireBody"},
        {AnimationType::idle, 1, 0.05, ""},
        {AnimationType::attack_1, 1, 0.52, "SlashUp"},
    };
    for (const Case& each : cases) {
        INFO(NameOf(each.animation), " ", each.speed, " ", each.time);
        unit.SetAnimation({each.animation, false, true, each.speed});
        World::Run(each.time);
        CHECK(dance.Shown() == each.shown);
        // Another animation has to clear the pictures, which also gives the next case an empty
        // scene.
        unit.SetAnimation(AnimationType::get_hurt);
        World::Run(0.4);
        CHECK(dance.Shown() == "");
    }

    unit.SetAnimation({AnimationType::move, true});
    int steps = 0;
    for (int tick = 0; tick < 120; tick++) {
        bool before = !dance.Shown().empty();
        World::Tick();
        // Counts changes from no picture to some. 120 ticks are 2 s, or five rounds of 0.4 s, and
        // the dust must vanish within a round or the next step would go uncounted.
        steps += !before && !dance.Shown().empty();
    }
    CHECK(steps == 5);
}

TEST_CASE("a frame effect sits on its bone, and PlayFX spawns a single one") {
    Dance dance;
    DynamicUnit& unit = dance.Spawn(UnitType::Goblin, TeamType::Enemy, {0, 0});
    unit.SetFlipCharacter(true);
    unit.SetAnimation(AnimationType::skill_1);
    World::Run(0.1);
    Vector2 offset = unit.Object().GetInChildren<FrameAnimation>()->Position() - unit.Position();
    // The hand is at (1, 2), and the flip mirrors x to -1.
    CHECK((offset - Vector2(-1, 2)).Length() < 0.01f);
    CHECK(unit.unitAnimation->PlayFX("Common", "SlashUp"));
    CHECK(dance.Shown() == "FireBody SlashUp");
    CHECK(!unit.unitAnimation->PlayFX("Common", "Missing"));
}

TEST_CASE("sounds run on game time, but those of a loop match its animation") {
    struct Case {
        AnimationType animation;
        float speed;
        double begin;
    };
    // skill_2 starts its sound at frame 15, 0.5 s at either speed. The looped move_fast starts at
    // frame 9, 0.3 s, which speed 2 halves.
    const Case cases[] = {
        {AnimationType::skill_2, 1, 0.5},
        {AnimationType::skill_2, 2, 0.5},
        {AnimationType::move_fast, 1, 0.3},
        {AnimationType::move_fast, 2, 0.15},
    };
    for (const Case& each : cases) {
        INFO(NameOf(each.animation), " ", each.speed);
        Dance dance;
        Mixer::isOn = true;
        auto isSilent = [] {
            float block[735 * 2];  // the stereo samples of one tick
            Mixer::Render(block, 735);
            return std::all_of(std::begin(block), std::end(block), [](float level) { return std::abs(level) < 1e-4f; });
        };
        DynamicUnit& unit = dance.Spawn(UnitType::Goblin, TeamType::Enemy, {0, 0});
        unit.SetAnimation({each.animation, each.animation == AnimationType::move_fast, true, each.speed});
        double start = Clock::now;
        while (isSilent() && Clock::now < start + 2) World::Tick();
        // Approx scales epsilon by 1 plus the larger value, so 0.15 allows less than 0.13 of error
        // and still rejects 0.3.
        CHECK(Clock::now - start == doctest::Approx(each.begin).epsilon(0.1));
        Sound::Close();
    }
}
