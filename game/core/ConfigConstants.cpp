/*
 * Reads the constants from a content file on the first call and returns the same object from then
 * on.
 */
#include "game/core/ConfigConstants.hpp"

#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"

const ConfigConstants& ConfigConstants::Instance() {
    static const ConfigConstants constants = [] {
        constexpr const char* file = "Data/Constants.txt";
        ConfigConstants read;
        // A failure is logged and not retried; callers still get an object.
        if (!FromContent(file, read)) Log::Error("{}: cannot be read", file);
        return read;
    }();
    return constants;
}
