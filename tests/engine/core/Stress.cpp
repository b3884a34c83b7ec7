// 100,000 random steps, most of them inside each other's callbacks. Errors show up under the address sanitizer.
#include <stdexcept>

#include "tests/support/Support.hpp"

namespace {
// Shared by the whole run: steps counts the acts so far, depth tells how many acts are inside each
// other now, and callbackCount proves that callbacks really ran.
long steps = 0;
int depth = 0;
long callbackCount = 0;
int Roll(int sides) { return Random::Below(sides); }
void Act();

// Nearly every hook and callback may call Act, so the engine is changed at random while it is in
// the middle of something.
struct COMPONENT_BASE(Reckless, Component) {
    Action<Reckless&, int&> OnHit;
    CHILD(SceneObject, Body);
    PART(Reckless, any);
    Ref<Reckless> target;
    Routine routine;

    void OnCreate(Hook) override { Act(); }
    void OnEnable(Hook) override {
        if (target) target->OnHit += {this, &Reckless::HandleOnHit};
        Act();
    }
    void OnStart(Hook) override { Act(); }
    void OnUpdate(Hook) override {
        if (Roll(50) == 0) Act();
    }
    void OnDisable(Hook) override { Act(); }
    void OnDestroy(Hook) override { Act(); }
    void HandleOnHit(Reckless& hit, int& damage) {
        callbackCount++;
        damage += int(hit.Name().size());
        Act();
        damage += int(Name().size());  // fails if this object no longer exists
    }
    void Later() { Act(); }
    // Takes its parameters by value, because they must last across the waits, long after the
    // caller has returned. `other` is checked after a wait since its object may have gone
    // meanwhile.
    Routine Live(Ref<Reckless> other, std::string text) {
        for (int i = 0; i < 5; i++) {
            Act();
            double time = 0.02 * Roll(5);
            if (i % 2) co_await Seconds(time);
            else co_await NextFrame();
            if (other) callbackCount += long(text.size() + other->Name().size());
            if (Roll(8) == 0) routine.Stop();
            if (Roll(8) == 0) {
                // There are at most five rounds with a chance of one in eight, so a routine starts
                // fewer than one child on average and the recursion dies out.
                Routine child = Live(other, text);
                co_await child;
            }
        }
    }
};
REGISTER(Reckless);

std::vector<Ref<Reckless>> known;
Refs<Reckless> team;
// Gives null when the list is empty, but also when the drawn object has gone: dead entries stay in
// `known` until they are cleared out.
Reckless* Any() { return known.empty() ? nullptr : known[size_t(Roll(int(known.size())))].Get(); }

void MakeOne(Reckless* parent) {
    const Reckless& from = *Templates::Load<Reckless>("Reckless");
    SceneObject& above = parent && parent->Object().IsActive() ? parent->Object() : SceneObject::Root();
    Reckless& made = Roll(2) ? Templates::Spawn(from) : Templates::Copy(from, above);
    known.push_back(made);
    // Must be set before SetActive, because OnEnable subscribes to the target.
    made.target = parent;
    made.SetActive(true);
}

void EndTheOldest() {
    // Needs at least 200 entries, which the caller checks. They are taken out of `known` first,
    // because Destroy runs hooks that can act and change `known` during the loop.
    std::vector<Ref<Reckless>> old(known.begin(), known.begin() + 200);
    known.erase(known.begin(), known.begin() + 200);
    for (Ref<Reckless>& each : old)
        if (each) each->Object().Destroy();
}

// Removes members and acts while the loop is running. Act may add to the team, destroy members or
// walk the team again, so Refs must bear changes during iteration.
void WalkTeam() {
    for (Reckless& each : team) {
        if (Roll(3) == 0) team.Remove(each);
        if (Roll(10) == 0) Act();
        callbackCount += long(each.Name().size());
    }
}

void Act() {
    // At the top a step is certain until the limit is reached; inside another act it is taken one
    // time in three, and at most nine acts are nested.
    if (steps >= 100'000 || depth > 8 || (depth > 0 && Roll(3) != 0)) return;
    steps++;
    depth++;
    Reckless *one = Any(), *other = Any();
    // Without two objects the step is 0, which makes a new one, so the other cases can use both
    // pointers.
    int step = one && other ? Roll(20) : 0;
    int damage = 0;
    switch (step) {
        case 0:
        case 1:
            if (known.size() > 400) EndTheOldest();
            // EndTheOldest may just have destroyed `one`, so it is asked again before it becomes a
            // parent.
            MakeOne(one && one->Exists() ? one : nullptr);
            break;
        case 2: one->Object().Destroy(); break;
        case 3: one->SetActive(false); break;
        case 4: one->SetActive(true); break;
        case 5: one->Destroy(); break;
        case 6: one->OnHit += {other, &Reckless::HandleOnHit}; break;
        case 7: one->OnHit -= {other, &Reckless::HandleOnHit}; break;
        case 8: one->Invoke(&Reckless::Later, Roll(3) * 0.02); break;
        case 9: one->Delay(0.03, {one, &Reckless::Later}); break;
        // A text this long is kept on the heap, so a routine's memory that is used after its
        // release is easier to notice.
        case 10: one->routine = one->Live(other, "a text that is too long for the small buffer"); break;
        case 11: one->SetEnabled(Roll(2)); break;
        case 12: one->CancelInvoke(); break;
        case 13: team.Add(*one); break;
        case 14: WalkTeam(); break;
        case 15:
            try {
                if (one->Object().IsActive()) other->Object().SetParent(one->Object(), Roll(2));
            } catch (const std::logic_error&) {  // an object cannot be moved below itself
            }
            break;
        default: one->OnHit(*one, damage);
    }
    depth--;
}
}  // namespace

TEST_CASE("whatever is created, switched off, destroyed or called in the middle of something else") {
    Scene scene;
    TestFiles files{{"Reckless.txt", "Reckless + Reckless\n  Body\n  Second + Reckless any=Reckless\n    Body\n"}};
    steps = 0;
    while (steps < 100'000) {
        Act();
        if (Roll(3) == 0) World::Tick();
    }
    CHECK(callbackCount > 50'000);
    // These lists outlive the Scene, so they are emptied here.
    known.clear();
    team.Clear();
}
