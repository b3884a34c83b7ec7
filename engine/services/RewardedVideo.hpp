// Advertising films that the player watches for a reward.
#pragma once
#include <string>

#include "engine/core/Action.hpp"
#include "engine/core/Enum.hpp"

ENUM(VideoEnd, Rewarded, Closed, Missing)  // Closed: before the reward was earned. Missing: there was none to show

struct AdImpression {
    std::string network, unit;
    double revenue = 0;  // in dollars
};

class RewardedVideo : public Living {
public:
    virtual void Start(const std::string& appKey, const std::string& userId) = 0;
    virtual void Load(Action<bool> answer) = 0;  // true when one can be shown
    virtual bool IsReady() const = 0;
    virtual void Show(Action<VideoEnd> answer) = 0;  // is answered exactly once
    virtual void Pause(bool) {}                      // the application goes to the background, or returns
    Action<const AdImpression&> OnImpression;
};
