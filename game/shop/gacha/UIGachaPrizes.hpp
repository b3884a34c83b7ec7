// The best items of a banner, round its chest, each in the light of its grade.
#pragma once
#include "engine/core/Component.hpp"

struct GachaBanner;

struct COMPONENT_BASE(UIGachaPrizes, Component) {
    void SetData(const GachaBanner& banner);
};
