/*
 * Carries the socketed rune and one callback for each answer.
 */
#pragma once
#include "engine/core/Action.hpp"
#include "game/items/BaseItem.hpp"

// Payload of PopupExtractRune.
struct PopupExtractRuneData {
    std::shared_ptr<BaseItem> rune;
    Action<> onDelete, onExtract;
};
