/*
 * Draws one small skeleton four times side by side, in its setup pose, part way through an
 * animation, with a ghost and mirrored, and compares the result with the picture "figure". Atlas,
 * image and skeleton are made in the test, so the picture depends on no game content.
 */
#include "engine/app/Harness.hpp"
#include "engine/skeleton/SkeletonGhost.hpp"
#include "tests/engine/drawing/TestSprite.hpp"
#include "tests/support/Support.hpp"

namespace {
// Both sprites come from one image; red is a corner of the area of disc.
constexpr const char* atlas = R"({width=64 height=64 scale=64
sprites=[{name=disc area=[2 2 60 60] pivot=[30 60]} {name=red area=[2 2 30 30] pivot=[30 30]}]})";

// The draw order lists three slots per time: 0 1 2 at first, 2 0 1 from 0.5 on.
constexpr const char* figure = R"({atlas=Test/disc
bones=[{name=root} {name=arm parent=0 position=[0 1] rotation=30}]
slots=[{name=rim bone=1 attachment=plate color=ffffff80 shift=[0.15 0.1]} {name=body bone=0 attachment=plate} {name=arm bone=1 attachment=plate}]
skins=[{name=default attachments=[{name=plate slot=0 sprite=red scale=[2 2]} {name=plate slot=1 sprite=disc scale=[1.4 2]} {name=plate slot=2 sprite=red scale=[2 2]}]}]
animations=[{name=strike duration=1 timelines=[{kind=Rotate target=1 times=[0 1] values=[0 -90]}
                                               {kind=DrawOrder times=[0 0.5] values=[0 1 2 2 0 1]}
                                               {kind=Color target=1 times=[0 1] values=[1 1 1 1 1 1 1 0.2]}]}]
})";
}  // namespace

TEST_CASE("A figure shows its pictures in their order, colours and places") {
    Harness play;
    TestFiles files({{"Test/disc.atlas", atlas}, {"Test/disc.png", TestDisc().ToPng()}, {"Test/plates.skeleton", figure}});
    for (int i = 0; i < 4; i++) {
        SceneObject& object = SceneObject::Make("Figure");
        object.SetPosition({float(i) * 3.6f - 5.2f, -1});
        if (i == 3) object.SetLocalScale({-1.5f, 1.5f});
        object.SetActive(false);
        SkeletonAnimation& animation = object.Add<SkeletonAnimation>();
        animation.skeleton = Skeleton::Load("Test/plates");
        object.SetActive(true);
        if (i > 0) animation.SetAnimation(0, "strike", false);
        // Reaches 0.4 after one second, before the draw order changes at 0.5, while the figures at
        // full speed show the new order.
        if (i == 1) animation.speed = 0.4f;
        if (i == 2) {
            object.Add<SkeletonGhost>().isOn = true;
            animation.white = 0.3f;
        }
    }
    play.Run(1);
    CHECK(play.Shows("figure"));
}
