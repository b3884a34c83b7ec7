// The caption of a template in the player's language: Title + Label style=Title + LocalizedText term=common/notice
#pragma once
#include "engine/core/Component.hpp"

COMPONENT_BASE(LocalizedText, Component) {
    FIELD(std::string, term);
    FIELD(bool, isUpper, false);

    void Refresh();
    void OnSetReference(Hook) override;
    void OnEnable(Hook) override;
};
