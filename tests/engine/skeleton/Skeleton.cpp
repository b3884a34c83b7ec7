/*
 * Plays the animations of a small skeleton written as text and checks what listeners hear, where
 * bones stand, which attachments show and which files are refused. Make builds the figure and
 * attaches an Ear, which writes what it hears into one string, so the checks cover order as well
 * as content. Time moves in ticks of a sixtieth of a second: the 0.2 seconds of attack take 12
 * ticks, and its event at 0.1 comes in the sixth. Many numbers below follow from the text of the
 * figure and change with it.
 */
#include "engine/core/ContentAhead.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/skeleton/BoneFollower.hpp"
#include "engine/skeleton/BoundingBoxFollower.hpp"
#include "tests/support/Support.hpp"

namespace {
// Timeline values add to the setup pose: attack turns body from 0 to 90 degrees and moves it by [1
// 0], held until it jumps to [3 0] at 0.2. The events of attack are not listed by time, since
// begin stands last but is due first. The sword polygons differ in size, 1, 2 and 3, which tells
// the skins apart.
constexpr const char* testFigure = R"({
bones=[{name=root} {name=body parent=0 position=[0 1]} {name=hand parent=1 position=[1 0] rotation=90}]
slots=[{name=blade bone=2 attachment=sword} {name=hitbox bone=2}]
skins=[
  {name=default attachments=[{name=sword slot=0 polygon=[[0 0] [1 0] [0 1]]}
                             {name=blow slot=1 polygon=[[-0.5 -0.5] [0.5 -0.5] [0.5 0.5] [-0.5 0.5]]}
                             {name=again slot=1 polygon=[[-0.4 -0.4] [0.4 -0.4] [0.4 0.4] [-0.4 0.4]]}]}
  {name=old attachments=[{name=sword slot=0 polygon=[[0 0] [2 0] [0 2]]}]}
  {name=new attachments=[{name=sword slot=0 polygon=[[0 0] [3 0] [0 3]]}]}]
animations=[
  {name=idle duration=0.5 events=[{time=0 name=breathe value=1}]}
  {name=attack duration=0.2 events=[{time=0.1 name=hitbox value=2} {time=0.2 name=end value=3} {time=0 name=begin}]
   timelines=[{kind=Rotate target=1 times=[0 0.1 0.2] values=[0 90 90]}
              {kind=Move target=1 times=[0.1 0.2] values=[1 0 3 0] curves=[Hold]}
              {kind=Attachment target=1 times=[0 0.05 0.1 0.15] names=["" blow again ""]}]}
  {name=wave duration=1 timelines=[{kind=Rotate target=2 times=[0] values=[45]} {kind=Scale target=2 times=[0] values=[2 1]}]}
  {name=turn duration=0.2 timelines=[{kind=Scale target=1 times=[0 0.2] values=[1 1 -1 1]}]}]
})";

struct Stage {
    Scene scene;
    TestFiles files{{"Test/figure.skeleton", testFigure}};
};

// Writes down what it is told: "(name" for a start, "name)" for a completed round, an event with
// its value, and + or - for a collider that enters or leaves. With its switches on it also acts
// from inside the event, the hardest moment for the animation that is calling it.
struct COMPONENT_BASE(Ear, Component) {
    std::string heard;
    bool switchesOff = false, answers = false;
    void Listen(SkeletonAnimation& to) {
        to.OnStart += {this, [](Ear& self, const TrackEntry& entry) { self.heard += "(" + entry.Name() + " "; }};
        to.OnComplete += {this, [](Ear& self, const TrackEntry& entry) { self.heard += entry.Name() + ") "; }};
        to.OnEvent += {this, &Ear::Hear};
    }
    void Hear(const TrackEntry& entry, const SkeletonEventData& event) {
        heard += fmt::format("{}{} ", event.name, event.value);
        if (switchesOff) entry.animation ? SetActive(false) : void();
        // Looks for the animation on its own object, as Make arranges it. In the fighter's test
        // the ear sits on the root instead, so this switch must stay off there.
        if (answers) Get<SkeletonAnimation>()->SetAnimation(0, "idle", true);
    }
    void Touch(Collider& other) { heard += "+" + other.Name() + " "; }
    void Leave(Collider& other) { heard += "-" + other.Name() + " "; }
    std::string Take() { return std::exchange(heard, {}); }
};

// The object is inactive while skeleton and skins are set, so that it wakes with both in place.
// The ear comes last and hears nothing of the waking.
SkeletonAnimation& Make(std::vector<std::string> skins = {}) {
    SceneObject& object = SceneObject::Make("Figure");
    object.SetActive(false);
    SkeletonAnimation& animation = object.Add<SkeletonAnimation>();
    // One of the two files does not exist; reading ahead must put up with that.
    ContentAhead::Read<SkeletonData>({"Test/figure.skeleton", "Test/none.skeleton"});
    animation.skeleton = Skeleton::Load("Test/figure");
    animation.skins = std::move(skins);
    object.SetActive(true);
    object.Add<Ear>().Listen(animation);
    return animation;
}
// Zero is allowed and used below, but a negative count would not stop at zero.
void Tick(int count) {
    while (count--) World::Tick();
}
// Rounds to hundredths, so that positions can be compared with == in spite of small float errors.
Vector2 Round(Vector2 v) { return {std::round(v.x * 100) / 100, std::round(v.y * 100) / 100}; }
}  // namespace

TEST_CASE("an animation tells when it starts, what happens in it and each time it ends") {
    Stage stage;
    SkeletonAnimation& animation = Make();
    Ear& ear = *animation.Get<Ear>();
    // The start is told inside SetAnimation, but the event at time 0 waits for the first tick.
    animation.SetAnimation(0, "attack", false);
    CHECK(ear.Take() == "(attack ");
    Tick(1);
    CHECK(ear.Take() == "begin0 ");
    Tick(5);
    CHECK(ear.Take() == "hitbox2 ");
    Tick(5);
    CHECK(ear.Take() == "");
    Tick(1);
    CHECK(ear.Take() == "end3 attack) ");
    // Without a loop the animation rests at its end and must not tell it again.
    Tick(100);
    CHECK(ear.Take() == "");

    animation.SetAnimation(0, "attack", true);
    Tick(11);
    ear.Take();
    // The twelfth tick ends one round and begins the next, so the last events of the old round
    // come before the first of the new.
    Tick(1);
    CHECK(ear.Take() == "end3 attack) begin0 ");
    Tick(12);
    CHECK(ear.Take() == "hitbox2 end3 attack) begin0 ");
    // Both factors multiply: 4 * 6 / 60 is 0.4 seconds a tick, two rounds of 0.2. No event may be
    // skipped or told out of order.
    animation.speed = 4;
    animation.timeScale = 6;  // plays two loops in each tick
    Tick(1);
    CHECK(ear.Take() == "hitbox2 end3 attack) begin0 hitbox2 end3 attack) begin0 ");
    animation.timeScale = 0;
    Tick(100);
    CHECK(ear.Take() == "");
}

TEST_CASE("what is queued begins when the one before it ends") {
    Stage stage;
    struct Case {
        const char* first;
        bool loop;
        int after;
        float delay;
        int start;  // the tick in which the queued animation begins
    };
    // Without a delay the queued animation waits for the end of the round: tick 12, or 24 when a
    // loop is in its second round at tick 15. After the end it starts in the next tick, 21. A
    // delay counts from the start of the earlier animation, not from the queueing: 0.1 gives tick
    // 6, and 0.5 gives tick 30, long after attack has ended.
    for (const Case& each : std::initializer_list<Case>{{"attack", false, 3, 0, 12},
                                                        {"attack", false, 20, 0, 21},
                                                        {"attack", true, 3, 0, 12},
                                                        {"attack", true, 15, 0, 24},
                                                        {"attack", false, 3, 0.1f, 6},
                                                        {"attack", false, 3, 0.5f, 30}}) {
        SkeletonAnimation& animation = Make();
        animation.SetAnimation(0, each.first, each.loop);
        Tick(each.after);
        animation.AddAnimation(0, "wave", false, each.delay);
        animation.AddAnimation(0, "idle", true);
        // Stops one tick before the change. For the second case this is 21 - 20 - 1 = 0 ticks.
        Tick(each.start - each.after - 1);
        CHECK(animation.Current().Name() == "attack");
        animation.Get<Ear>()->Take();
        Tick(1);
        CHECK(animation.Current().Name() == "wave");
        // The wave lasts 60 ticks. It has had its first, so after 58 more it still plays, and two
        // later idle has taken over.
        Tick(58);
        CHECK(animation.Current().Name() == "wave");
        Tick(2);
        CHECK(animation.Current().Name() == "idle");
        std::string heard = animation.Get<Ear>()->Take();
        // A looped attack must not begin a further round in the tick that hands over to wave.
        CHECK(heard.find("begin") == heard.npos);
        // Skips what attack still tells at its end, which differs between the cases.
        CHECK(heard.substr(heard.find('(')) == "(wave wave) (idle breathe1 ");
    }
}

TEST_CASE("a listener may play something else, or take its figure out of play") {
    Stage stage;
    SkeletonAnimation& animation = Make();
    Ear& ear = *animation.Get<Ear>();
    // The ear starts idle from inside begin, so the rest of attack must go unheard.
    ear.answers = true;
    animation.SetAnimation(0, "attack", false);
    Tick(1);
    CHECK(ear.Take() == "(attack begin0 (idle ");
    CHECK(animation.Current().Name() == "idle");
    ear.answers = false;
    ear.switchesOff = true;
    // One tick now covers 1.67 seconds, the whole of attack. Its later events are due in the same
    // tick, yet must not be told once the first has switched the figure off.
    animation.speed = 100;
    animation.SetAnimation(0, "attack", false);
    Tick(2);
    CHECK(ear.Take() == "(attack begin0 ");

    ExpectedLog log;
    // An unknown name is refused with false and a log entry, and what was playing stays.
    CHECK_FALSE(animation.SetAnimation(0, "dance", true));
    CHECK_FALSE(animation.AddAnimation(0, "dance", true));
    CHECK(log.Has("dance"));
    CHECK(animation.Current().Name() == "attack");
}

TEST_CASE("bones stand where all that plays puts them") {
    Stage stage;
    SkeletonAnimation& animation = Make();
    const Skeleton& skeleton = *animation.Data();
    auto hand = [&] { return Round(animation.PlaceOf(BoneName("hand").In(&skeleton)).origin); };
    auto turn = [&] { return std::round(animation.PlaceOf(BoneName("hand").In(&skeleton)).Degrees()); };
    // In the setup pose body stands at (0, 1) and hand one unit to its right.
    CHECK(hand() == Vector2(1, 1));
    animation.SetAnimation(0, "attack", false);
    Tick(3);
    // The hand is half way up. Timelines that begin later are still at their start.
    CHECK(hand() == Round({1 + std::sqrt(0.5f), 1 + std::sqrt(0.5f)}));
    // Now 11 ticks in, body is fully turned and still held at its first move, which puts hand
    // above (1, 1).
    Tick(8);
    CHECK(hand() == Vector2(1, 2));
    Tick(10);
    CHECK(hand() == Vector2(3, 2));
    CHECK(turn() == 180);
    animation.SetAnimation(1, "wave", false);  // the old pose blends into the new animation
    // No tick has passed since the start of wave, so the blend has not begun. It then goes from
    // 180 by 45 degrees to 225, which reads as -135.
    CHECK(turn() == 180);
    Tick(2);
    CHECK(turn() < -135);
    CHECK(turn() > -180);
    Tick(10);
    CHECK(turn() == -135);
    CHECK(hand() == Vector2(3, 2));
    // Clearing the tracks leaves the bones where they are; it does not bring back the setup pose.
    animation.ClearTracks();
    Tick(10);
    CHECK(hand() == Vector2(3, 2));
    // Body stays at (3, 1) but points down, so hand is one unit below it.
    animation.TurnBone(BoneName("body").In(&skeleton), -90);
    CHECK(hand() == Vector2(3, 0));
    // The setup pose moves body back to (0, 1) but does not undo TurnBone, so hand is at (0, 0).
    // The nullopt below lifts the turn.
    animation.SetToSetupPose();
    CHECK(hand() == Vector2(0, 0));
    animation.TurnBone(BoneName("body").In(&skeleton), std::nullopt);
    CHECK(hand() == Vector2(1, 1));
}

TEST_CASE("a figure that turns round is never thin") {
    Stage stage;
    SkeletonAnimation& animation = Make();
    // The scale goes from 1 to -1. Followed evenly it would pass 0 at the sixth tick and put hand
    // at x = 0; the check in each tick demands that the side flips without that.
    animation.SetAnimation(0, "turn", false);
    for (int tick = 0; tick < 30; tick++) {
        if (tick == 15) animation.SetAnimation(0, "idle", true);  // turns back as the animations blend
        Tick(1);
        CHECK(std::abs(animation.PlaceOf(BoneName("hand").In(animation.Data())).origin.x) > 0.9f);
    }
    CHECK(animation.PlaceOf(BoneName("hand").In(animation.Data())).origin.x > 0.9f);
}

TEST_CASE("skins lie one over the other") {
    Stage stage;
    // Names the shown sword by the x of its second corner: 1 for default, 2 for old, 3 for new,
    // and 0 when nothing shows.
    auto blade = [](const SkeletonAnimation& animation) {
        const Skeleton::Attachment* shown = animation.ShownIn(SlotName("blade").In(animation.Data()));
        return shown ? shown->polygon[1].x : 0;
    };
    CHECK(blade(Make()) == 1);
    // The later skin covers the earlier one, so swapping the two names swaps the result.
    CHECK(blade(Make({"old", "new"})) == 3);
    SkeletonAnimation& animation = Make({"new", "old"});
    CHECK(blade(animation) == 2);
    animation.SetSkins({"new", ""});
    CHECK(blade(animation) == 3);
    ExpectedLog log;
    // An unknown skin leaves the default sword in place and is logged, but not as an error.
    animation.SetSkins({"torn"});
    CHECK(blade(animation) == 1);
    CHECK(log.Has("torn"));
    CHECK(log.Errors() == 0);
}

TEST_CASE("a fighter strikes with his own box while his slot shows one") {
    Stage stage;
    TestFiles fighter{{"Test/Fighter.txt", R"(Fighter layer=12
  + Body gravityScale=0
  + CapsuleCollider offset=[0 0.8]
  Model
    Skeleton + SkeletonAnimation skeleton=Test/figure
    hitbox layer=13 + BoneFollower bone=hand + Body kind=Kinematic + BoundingBoxFollower slot=hitbox
)"}};
    const SceneObject& loaded = *Templates::Load("Test/Fighter");
    // The bystander shares the loaded skeleton but stands far above, so its box must not mix with
    // that of the fighter.
    SceneObject& bystander = Templates::Copy(loaded);
    SceneObject& object = Templates::Copy(loaded);
    bystander.SetPosition({0, 20});
    SkeletonAnimation& animation = *object.GetInChildren<SkeletonAnimation>();
    BoundingBoxFollower& box = *object.GetInChildren<BoundingBoxFollower>();
    Ear& ear = object.Add<Ear>();
    ear.Listen(animation);
    box.OnTriggerEnter += {ear, &Ear::Touch};
    box.OnTriggerExit += {ear, &Ear::Leave};
    // Mirrors the model, so the hand reaches to the left and Right must stay untouched.
    object.Child(0)->SetLocalScale({-1, 1});
    for (float x : {-2.5f, 2.5f}) {
        SceneObject& victim = SceneObject::Make(x < 0 ? "Left" : "Right");
        victim.layer = 12;
        victim.SetPosition({x, 2.2f});
        victim.Add<Body>().gravityScale = 0;
        victim.Add<BoxCollider>().size = {3, 1};
    }
    animation.SetAnimation(0, "attack", false);
    ear.Take();
    Tick(12);
    // The box appears at 0.05 and touches Left. At 0.1 blow gives way to again, which counts as
    // leaving and entering anew, so a second blow can hit the same victim. The last leave comes
    // when the slot is emptied at 0.15.
    CHECK(ear.Take() == "begin0 +Left hitbox2 -Left +Left -Left end3 attack) ");
    CHECK(Round(box.Position()) == Vector2(-3, 2));
}

TEST_CASE("a follower that overrides turns its bone and stays on it") {
    Stage stage;
    SkeletonAnimation& animation = Make();
    SceneObject& middle = SceneObject::Make("rotate", animation.Object());
    BoneFollower& follower = middle.Add<BoneFollower>();
    follower.bone = "body";
    follower.mode = BoneMode::Override;
    SceneObject& hand = SceneObject::Make("hand", animation.Object());
    hand.Add<BoneFollower>().bone = "hand";
    // The turn of this object is passed on to body. Hand then stands above body and its own 90
    // degrees add up to 180, which may also read as -180.
    middle.SetLocalRotation(90);
    Tick(1);
    CHECK(Round(middle.Position()) == Vector2(0, 1));
    CHECK(Round(hand.Position()) == Vector2(0, 2));
    CHECK(std::fabs(std::round(hand.Rotation())) == 180);
    // Once the follower is off, body returns to its own rotation.
    follower.SetEnabled(false);
    Tick(1);
    CHECK(Round(hand.Position()) == Vector2(1, 1));
}

TEST_CASE("a figure tells when the camera finds and loses it") {
    Stage stage;
    TestFiles files{
        {"Test/whole.atlas", "{width=64 height=64 sprites=[{name=disc area=[0 0 64 64]}] scale=64}"},
        {"Test/seen.skeleton",
         "{atlas=Test/whole bones=[{}] slots=[{attachment=a}] skins=[{name=default attachments=[{name=a sprite=disc}]}]}"}};
    SkeletonAnimation& animation = Make();
    animation.skeleton = Skeleton::Load("Test/seen");
    // The figure from Make is already awake with another skeleton, one without sprites, so it is
    // set up again for the new one.
    animation.Initialize();
    Ear& ear = *animation.Get<Ear>();
    animation.OnSeenChange += {ear, [](Ear& self, bool isSeen) { self.heard += isSeen ? "seen " : "lost "; }};
    Tick(2);
    CHECK(ear.Take() == "seen ");
    animation.SetPosition({40, 0});
    Tick(2);
    CHECK(ear.Take() == "lost ");
    animation.SetPosition({0, 0});
    Tick(1);
    // Switching off tells the loss at once, without waiting for a tick.
    animation.SetActive(false);
    CHECK(ear.Take() == "seen lost ");
}

TEST_CASE("a damaged skeleton is refused") {
    Scene scene;
    // The faults are a bone that is its own parent, a missing bone, a missing slot, no duration,
    // times without a bone or values, too few values, and text that breaks off.
    for (const char* text :
         {"{bones=[{name=a parent=0}]}", "{slots=[{name=a bone=1}]}", "{skins=[{name=default attachments=[{slot=2}]}]}",
          "{animations=[{name=a duration=0}]}", "{animations=[{name=a duration=1 timelines=[{times=[0]}]}]}",
          "{bones=[{}] animations=[{name=a duration=1 timelines=[{times=[0 1] values=[1]}]}]}", "{bones="}) {
        // Gives each text a path of its own, so that nothing read for one can serve another.
        static int number = 0;
        std::string path = fmt::format("Test/damaged{}", number++);
        TestFiles files{{path + ".skeleton", text}};
        ExpectedLog log;
        // Reads half of the files in advance, which must log the same errors.
        if (number % 2) ContentAhead::Read<SkeletonData>({path + ".skeleton"});
        CHECK(Skeleton::Load(path) == nullptr);
        CHECK(log.Errors() == 1);
    }
    CHECK(Skeleton::Load("Test/none") == nullptr);
}
