// Shows a banner's best items around its chest, each with a glow in the color of its grade.
#pragma once
#include "engine/core/Component.hpp"

struct GachaBanner;

struct COMPONENT_BASE(UIGachaPrizes, Component) {
    void SetData(const GachaBanner& banner);
};
