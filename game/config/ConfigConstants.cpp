/*
 * Reads the shared constants from a packaged text once, on the first call of Instance(), and hands
 * out the same read-only object from then on.
 */
#include "game/config/ConfigConstants.hpp"

#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"
#include "game/items/GradeType.hpp"

const ConfigConstants& ConfigConstants::Instance() {
    static const ConfigConstants constants = [] {
        constexpr const char* file = "Data/Constants.txt";
        ConfigConstants read;
        // A failed read is logged but does not stop the game: callers still get the object.
        if (!FromContent(file, read)) Log::Error("{}: cannot be read", file);
        return read;
    }();
    return constants;
}

const std::string& ConfigConstants::ColorOf(GradeType grade) const {
    switch (grade) {
        case GradeType::Rare: return ColorRare;
        case GradeType::Epic: return ColorEpic;
        case GradeType::Unique: return ColorUnique;
        case GradeType::Legendary: return ColorLegendary;
        case GradeType::Ultimate: return ColorUltimate;
        default: return ColorCommon;
    }
}
