// Tells the player when progress cannot be saved, or was recovered from a damaged file.
#pragma once
#include "engine/core/Component.hpp"
#include "engine/services/PreferenceStore.hpp"

struct COMPONENT_BASE(StoreNotice, Component) {
    static std::string TextOf(PreferenceStore::Problem problem);

    void OnUpdate(Hook) override;

private:
    PreferenceStore::Problem untold = PreferenceStore::Problem::None;
    bool isToastShown = false;
};
