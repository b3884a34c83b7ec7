/*
 * Tests how objects and components live: the order of their hooks, references to what is gone,
 * events, routines, delayed calls, templates and faults inside a tick. Walker's hooks and several
 * of its methods append words to one shared string, and Take hands that string over and empties
 * it, so a check sees what was heard since the last Take. The tests act on objects, let time pass
 * with World::Tick or World::Run, and then compare the words. Where earlier words would disturb a
 * check, Take is called just to discard them.
 */
#include "tests/support/Support.hpp"

namespace {
std::string& heard = AddNotes();

struct COMPONENT_BASE(Walker, Component) {
    FIELD(int, steps, 1);
    PART(Walker, first);
    CHILD(SceneObject, Foot);
    Action<Walker&, int&> OnStep;
    Routine routine;

    void OnCreate(Hook) override { heard += "c" + Name() + " "; }
    void OnEnable(Hook) override { heard += "e" + Name() + " "; }
    void OnStart(Hook) override { heard += "s" + Name() + " "; }
    void OnUpdate(Hook) override { heard += "u" + Name() + " "; }
    void OnDisable(Hook) override { heard += "d" + Name() + " "; }
    void OnDestroy(Hook) override { heard += "x" + Name() + " "; }

    void Say(std::string word) { heard += word + " "; }
    void Late() { heard += "late "; }
    void Add(Walker&, int& sum) { sum += steps; }
    // Destroys the listener's own object, not the Walker that is passed in, so an event can lose a
    // listener halfway through a call.
    void End(Walker&, int&) { Object().Destroy(); }
    // Writes its number before it waits, so "0" is heard during the call itself. The loop has no
    // end of its own; it has to be ended from outside.
    Routine Count() {
        for (int i = 0;; i++) {
            heard += std::to_string(i) + " ";
            co_await NextFrame();
        }
    }
    // Must be stored in `routine` by the caller, which the first wait leaves time for. Stopping
    // itself does not cut the routine off on the spot: it runs on to its next co_await, so "still"
    // is heard and "never" is not.
    Routine StopItself() {
        co_await NextFrame();
        routine.Stop();
        heard += "still ";
        co_await NextFrame();
        heard += "never ";
    }
    Routine WaitFor(Routine other) {
        co_await other;
        heard += "after ";
    }
    Routine Short() {
        co_await Seconds(0.05);
        heard += "short ";
    }
};
REGISTER(Walker);

struct COMPONENT(Runner, Walker) {
    // Does not call Walker's OnEnable, yet the first test hears "ePair" before "rPair": the base
    // class's hook is run as well, and first.
    void OnEnable(Hook) override { heard += "r" + Name() + " "; }
};

struct COMPONENT(Opener, Component) {
    CHILD(Walker, Door);
    void OnEnable(Hook) override {
        Door->SetActive(true);
        Door->Say("used");
    }
};

std::string Take() { return std::exchange(heard, {}); }
Walker& MakeWalker(const char* name, SceneObject& parent = SceneObject::Root()) {
    SceneObject& object = SceneObject::Make(name, parent);
    // Foot is made before the Walker is added, so the child that Walker names is there when the
    // component arrives.
    SceneObject::Make("Foot", object);
    return object.Add<Walker>();
}
}  // namespace

TEST_CASE("hooks run base first, once, and for the whole tree") {
    Scene scene;
    TestFiles files{{"Pair.txt", "Pair + Runner\n  Foot\n  Below + Walker\n    Foot\n  Off active=false + Walker\n    Foot\n"}};
    SceneObject& pair = Templates::Spawn(*Templates::Load("Pair"));
    // Spawn leaves the tree switched off: OnCreate has run, OnEnable has not. Off, which is
    // inactive in the template, is not even created yet.
    CHECK(Take() == "cPair cBelow ");
    pair.SetActive(true);
    CHECK(Take() == "ePair rPair eBelow ");
    World::Tick();
    // OnStart runs for the whole tree before the first OnUpdate.
    CHECK(Take() == "sPair sBelow uPair uBelow ");
    pair.SetActive(false);
    CHECK(Take() == "dPair dBelow ");
    pair.Find("Off")->SetActive(true);
    // Off is now active itself, but its parent is not, so no hook runs until the parent is
    // switched on.
    CHECK(Take() == "");
    pair.SetActive(true);
    // Off's late OnCreate comes before the enabling of the tree; Pair and Below are not created a
    // second time.
    CHECK(Take() == "cOff ePair rPair eBelow eOff ");
    pair.Destroy();
    CHECK(Take() == "dPair dBelow dOff xPair xBelow xOff ");
}

TEST_CASE("a part that is switched on can be used at once, also while its parent is being switched on") {
    Scene scene;
    TestFiles files{{"House.txt", "House + Opener\n  Door + Walker\n    Foot\n"}};
    Templates::Spawn(*Templates::Load("House")).SetActive(true);
    // "eDoor" comes before "used" and is heard once: Door is enabled within the SetActive call in
    // Opener, and the activation of House that is still under way does not enable it again.
    CHECK(Take() == "cDoor eDoor used ");
}

TEST_CASE("what is gone reads as missing, and ends only the call that uses it") {
    Scene scene;
    Ref<Walker> walker = MakeWalker("A");
    walker->Object().Destroy();
    CHECK_FALSE(walker);
    CHECK(walker->Name() == "A");  // until the tick ends, the object can still be used by a callback that has destroyed it
    World::Tick();
    Ref<Walker> next = MakeWalker("B");  // may reuse A's memory, but `walker` must stay null
    CHECK_FALSE(walker);
    ExpectedLog log;
    // The Ref is bound as an argument and is already null when the callback dereferences it. That
    // ends the callback with a logged error, while the test goes on after use().
    Action<> use{*next, [](Walker&, Ref<Walker> gone) { gone->Late(); }, walker};
    use();
    CHECK(log.Has("used a"));
    CHECK(log.Has("Walker that no longer exists"));
}

TEST_CASE("an event calls those who listened when it began, save the destroyed") {
    Scene scene;
    Walker &a = MakeWalker("A"), &b = MakeWalker("B"), &c = MakeWalker("C");
    b.steps = 10;
    c.steps = 100;
    int sum = 0;
    a.OnStep += {a, &Walker::Add};
    a.OnStep += {b, &Walker::Add};
    a.OnStep += {a, &Walker::Add};  // adding a callback again only moves it to the end
    a.OnStep(a, sum);
    // The list is now b, a, which gives 10 + 1. Had a been kept twice, the sum would be 12.
    CHECK(sum == 11);

    // The assignment drops the earlier listeners. The order is now: this lambda, b's End, then Add
    // for a, b and c. In the first call a adds 1 and c adds 100; in the second only c is left.
    a.OnStep = {a, [](Walker& self, Walker& walker, int&) { walker.OnStep -= {self, &Walker::Add}; }};
    a.OnStep += {b, &Walker::End};
    a.OnStep += {a, &Walker::Add};
    a.OnStep += {b, &Walker::Add};
    a.OnStep += {c, &Walker::Add};
    sum = 0;
    a.OnStep(a, sum);
    CHECK(sum == 101);  // A is still called, though removed during this call; B is not, since it has been destroyed
    sum = 0;
    a.OnStep(a, sum);
    CHECK(sum == 100);

    Action<> words{a, &Walker::Say, "x"};
    words += {a, &Walker::Say, "y"};
    // The bound argument is part of what makes two callbacks the same, so "x" and "y" are separate
    // entries, and adding "x" again moves it behind "y".
    words += {a, &Walker::Say, "x"};
    Take();
    words();
    CHECK(Take() == "y x ");
    words -= {a, &Walker::Say, "y"};
    words();
    CHECK(Take() == "x ");
}

TEST_CASE("routines run to their first wait, and end with their object's activity") {
    Scene scene;
    Walker& walker = MakeWalker("A");
    World::Tick();
    Take();
    walker.routine = walker.Count();
    CHECK(Take() == "0 ");
    World::Tick();
    walker.routine = walker.Count();  // the assignment ends the previous routine
    World::Tick();
    // In a tick OnUpdate comes before the routines. The "0" between the ticks is the new routine's
    // start; had the old one gone on, a "2" would follow.
    CHECK(Take() == "uA 1 0 uA 1 ");
    walker.SetEnabled(false);  // switches off the component, but not its object
    World::Tick();
    CHECK(Take() == "dA 2 ");
    // Switching off the object, unlike the component, ends the routine, and switching it on again
    // does not revive it. The component is still disabled, so no hook is heard either.
    walker.SetActive(false);
    walker.SetActive(true);
    World::Tick();
    CHECK(Take() == "");
    CHECK_FALSE(walker.routine.IsRunning());
    // An ended routine still converts to true, so IsRunning is what tells whether it goes on.
    CHECK(bool(walker.routine));

    walker.routine = walker.StopItself();
    World::Run(0.1);
    CHECK(Take() == "still ");
    Routine shortOne = walker.Short();
    // The returned Routine is dropped, yet the routine runs on: it does not need a holder to stay
    // alive.
    walker.WaitFor(shortOne);
    World::Run(0.1);
    CHECK(Take() == "short after ");
    walker.SetActive(false);
    // On an inactive object the routine does not even reach its first wait, or "0" would be heard.
    walker.Count();
    CHECK(Take() == "");
}

TEST_CASE("delayed calls outlive switching off, delays do not") {
    Scene scene;
    Walker& walker = MakeWalker("A");
    walker.SetEnabled(false);
    Take();
    walker.Invoke(&Walker::Late, 0.05);
    walker.Delay(0.05, {walker, &Walker::Say, "delay"});
    // A negative delay does not run on the spot either, or "never" would be heard before the
    // object is switched off.
    walker.Delay(-1, {walker, &Walker::Say, "never"});
    walker.SetActive(false);
    walker.Delay(0, {walker, &Walker::Say, "off"});
    World::Run(0.1);
    CHECK(Take() == "late ");
    // A delay of 0 makes Invoke call at once, even though the object is inactive.
    walker.Invoke(&Walker::Late, 0);
    CHECK(Take() == "late ");
    // First after 0.02 seconds, then every 0.05: at 0.02, 0.07, 0.12 and 0.17, which makes four
    // calls within 0.2.
    walker.InvokeRepeating(&Walker::Late, 0.02, 0.05);
    World::Run(0.2);
    CHECK(Take() == "late late late late ");
    walker.CancelInvoke(&Walker::Late);
    Clock::scale = 0;
    walker.Invoke(&Walker::Late, 0.01);
    World::Run(0.1);
    CHECK(Take() == "");  // nothing runs in a paused game
}

TEST_CASE("a copy refers to its own parts and bears its template's name") {
    Scene scene;
    TestFiles files{
        {"Base.txt", "Base tag=Enemy position=[1 2] + Walker steps=4\n  Foot position=[0 1]\n  Inner + Walker\n    Foot\n"},
        {"Giant.txt", "Giant use=Base scale=[2 2] + Walker first=Inner\n  Foot position=[0 3]\n"},
        {"Wrong.txt", "Wrong + Walkr\n  Foot + Walker stps=4\n"},
        {"Egg.txt", "Egg use=Hen\n"},
        {"Hen.txt", "Hen use=Egg\n"}};
    const Walker* from = Templates::Load<Walker>("Giant");
    Walker &one = Templates::Copy(*from), &two = Templates::Copy(*from);
    CHECK(one.Name() == "Giant");
    CHECK(one.Object().tag == "Enemy");
    // Giant does not set steps, so Base's 4 stays, while first comes from Giant's own line.
    CHECK(one.steps == 4);
    CHECK(one.first->Name() == "Inner");
    CHECK(one.first != two.first);
    CHECK(&one.first->Object() == one.Object().Find("Inner"));
    // Giant moves Foot to [0 3]; with the scale of 2 and Base's position [1 2] that gives (1 + 0,
    // 2 + 6).
    CHECK(one.Foot->Position() == Vector2(1, 8));
    one.Object().SetLocalScale({-1, 1});
    one.SetPosition({5, 0});
    CHECK(one.Foot->Position() == Vector2(5, 3));
    CHECK(Templates::Load("Missing") == nullptr);

    ExpectedLog log;
    Templates::Load("Wrong");
    CHECK(log.Has("Wrong.txt:1: Wrong: the game has no \"Walkr\" (did you mean Walker?)"));
    CHECK(log.Has("Wrong.txt:2: Wrong/Foot/Walker: Walker has no \"stps\" (did you mean steps?)"));
    Templates::Load("Egg");
    // Egg uses Hen and Hen uses Egg. The circle is noticed while Hen is read, so the message names
    // Hen's line.
    CHECK(log.Has("Hen.txt:1: Hen: there is no template \"Egg\", or it uses this one"));
}

TEST_CASE("a fault in a step of the tick is told, and the game goes on") {
    static bool isFaulty;
    // Both variables are static because the step stays registered after the test. The exchange
    // clears the flag before throwing, so the fault occurs in one tick and later ticks pass.
    static const bool isListed = World::On(World::Frame, [] {
        if (std::exchange(isFaulty, false)) throw std::logic_error("no such row");
    });
    ExpectedLog log;
    isFaulty = isListed;
    World::Tick();
    CHECK(log.Has("no such row"));
}

TEST_CASE("endless answers are cut, and the game goes on") {
    Scene scene;
    Walker& a = MakeWalker("A");
    a.OnStep = {a, [](Walker& self, Walker& walker, int& depth) {
                    depth++;
                    // Calls the event from inside itself. The depth is passed by reference, so it
                    // counts the nested calls until the engine cuts them off.
                    self.OnStep(walker, depth);
                }};
    ExpectedLog log;
    int depth = 0;
    a.OnStep(a, depth);
    CHECK(depth > 100);
    CHECK(depth < 1000);
    CHECK(log.Has("without end"));
}
