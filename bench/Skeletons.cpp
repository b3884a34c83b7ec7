/*
 * Measures how long 40 animated goblins take for a tick and a PlaceOf query on each. MakeCrowd
 * builds them one by one, and the crowd then lives inside the function handed to Measure, so
 * building it is not part of that function's work.
 */
#include <cstdio>

#include "bench/Bench.hpp"
#include "engine/core/World.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"

// Walking goblins, each at a different point of the animation.
static std::vector<Ref<SkeletonAnimation>> MakeCrowd(int count) {
    std::vector<Ref<SkeletonAnimation>> crowd;
    const Skeleton* skeleton = Skeleton::Load("Units/Goblin");
    for (int i = 0; i < count && skeleton; i++) {
        SceneObject& object = SceneObject::Make("Goblin");
        // Inactive until the skeleton is assigned, so that the component is never active without
        // one.
        object.SetActive(false);
        crowd.push_back(object.Add<SkeletonAnimation>());
        crowd.back()->skeleton = skeleton;
        object.SetActive(true);
        crowd.back()->SetAnimation(0, "move", true);
        // Spreads the animations: the first goblin gets 40 ticks here, the last only one.
        Tick();
    }
    return crowd;
}

static void BenchSkeletons() {
    const Skeleton* skeleton = Skeleton::Load("Units/Goblin");
    if (!skeleton) return void(std::puts("posing skeletons: bake the content first"));
    std::string what =
        fmt::format("posing 40 skeletons of {} bones and {} slots", skeleton->bones.size(), skeleton->slots.size());
    Measure(what.c_str(), 100, [] {
        return [crowd = MakeCrowd(40)] {
            Tick();
            for (const auto& each : crowd) each->PlaceOf(0);
        };
    });
}

BENCH(Skeletons, BenchSkeletons);
