// Plays a skeleton's animations in sequence; the last one can loop.
#include "engine/skeleton/SkeletonAnimation.hpp"

// Starts over whenever the object is enabled: SetAnimation begins with the first name, and
// AddAnimation queues the others behind it. With a single name, that one is also the last and may
// loop.
struct COMPONENT(UISkeletalAnimation, Component) {
    FIELD(std::vector<std::string>, nameAnimation);
    FIELD(bool, isLoopLastAnimation, true);
    PART(SkeletonAnimation, figure);

    void OnEnable(Hook) override {
        for (size_t i = 0; i < nameAnimation.size(); i++) {
            bool loop = isLoopLastAnimation && i + 1 == nameAnimation.size();
            if (i == 0) figure->SetAnimation(0, nameAnimation[i], loop);
            else figure->AddAnimation(0, nameAnimation[i], loop);
        }
    }
};
