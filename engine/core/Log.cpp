/*
 * Prints lines from the level `printed` upwards, and passes lines of every level to the listener.
 */
#include "engine/core/Log.hpp"

#include <cstdio>

void Log::Write(Level level, std::string text) {
    const char* mark = level == Level::Error ? "error: " : level == Level::Warning ? "warning: " : "";
    if (level >= printed) std::fprintf(stderr, "%s%s\n", mark, text.c_str());
    if (listener) listener({level, std::move(text)});
}
