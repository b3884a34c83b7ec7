/*
 * Steps through an animation and finds the frame in which a planted foot slides furthest over the
 * ground. Each foot's toe and heel become ground positions, which are compared with those of the
 * frame before. Feet that are hidden or lifted do not count, nor do those of a leaning,
 * half-turned or rushing body.
 */
#include "tools/bake-figures/FootSlip.hpp"

static bool IsHidden(const Figure& figure, const Animation& animation, const std::string& part, float frame) {
    bool isHidden = false;
    // Keys are read in list order and the last one reached decides: a part hidden at frame 5 and
    // shown at 12 is hidden at 8.
    for (const LookKey& key : animation.looks)
        if (key.frame <= frame && figure.HangsOn(part, key.part)) isHidden = key.look == "none";
    return isHidden;
}

FootSlip WorstSlip(const Figure& figure, const Animation& animation) {
    struct Sole {
        float toe = 0, heel = 0;
        bool isDown = false;
    };
    constexpr float rush = 8;     // units per frame: too fast for anybody to notice the feet
    constexpr float fall = 2.5f;  // degrees: a body that leans further is falling or lying
    Motion motion(figure, animation);
    std::map<std::string, Sole> before;
    FootSlip worst;
    float stride = figure.Stride(), travelled = 0;
    for (int frame = 0; frame <= animation.length; frame++) {
        Stance stance = motion.Step();
        Vector2 travel = motion.TravelAt(float(frame));
        // With a speed of 2 and a stride of 30, this adds 2 * 30 / 60 = 1 unit a frame to the
        // animation's own travel.
        float advanced = travel.x + animation.speed * stride / 60 * float(frame);
        float facing = std::cos(stance.turn * float(M_PI) / 180), side = facing < 0 ? -1 : 1;
        bool isStanding = std::fabs(std::remainder(stance.spin, 360.f)) < fall && std::fabs(facing) > .999f;
        bool isRushing = std::fabs(travel.x - travelled) > rush;
        travelled = travel.x;
        for (const Leg& leg : figure.legs) {
            const Transform& foot = stance.places[figure.Find(leg.foot)];
            float sole = -figure.Rest(leg.foot).y;
            Vector2 toe = foot * Vector2(leg.toe * stride, sole), heel = foot * Vector2(leg.heel * stride, sole);
            bool isDown =
                isStanding && -std::max(toe.y, heel.y) - travel.y < 1.5f && !IsHidden(figure, animation, leg.foot, float(frame));
            Sole now{toe.x * side + advanced, heel.x * side + advanced, isDown};
            // On its first frame a foot gets an empty Sole here, whose isDown is false, so frame 0
            // yields no slip.
            const Sole& last = before[leg.foot];
            // A foot that rolls over its toe or heel does not slip, so the end that moves less counts.
            float slip = std::min(std::fabs(now.toe - last.toe), std::fabs(now.heel - last.heel));
            if (now.isDown && last.isDown && !isRushing && slip > worst.units) worst = {slip, frame};
            before[leg.foot] = now;
        }
    }
    return worst;
}
