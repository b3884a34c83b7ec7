// The seconds by which an animation moves on in this tick. In the interface, animations go on while the game is paused or slow.
#pragma once
#include "engine/drawing/Visual.hpp"

inline float AnimationTime(const Visual& animated) { return animated.drawsItself ? Clock::delta : float(Clock::tickLength); }
