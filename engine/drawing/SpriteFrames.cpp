/*
 * Resolves a path to a series of sprites and keeps the result in a map that all SpriteFrames
 * share. Map entries do not move, so the pointer to a series stays valid.
 */
#include "engine/drawing/SpriteFrames.hpp"

#include <functional>

#include <fmt/core.h>

#include "engine/core/Data.hpp"

std::optional<SpriteFrames> SpriteFrames::FromText(std::string_view path) {
    static std::map<std::string, Series, std::less<>> known;
    SpriteFrames frames;
    if (path.empty()) return frames;
    auto found = known.find(path);
    if (found == known.end()) {
        Series series{std::string(path)};
        series.isSheet = FromContent(series.path + ".sheet", series.sheet);
        auto frame = [&](size_t index) {
            return SpriteRef::Find(fmt::format("{}_{:02}", series.isSheet ? series.sheet.sprites : series.path, index));
        };
        // A sheet fixes the count, so missing frames stay as empty entries; without one, the first
        // gap in the numbers ends the series.
        if (series.isSheet)
            for (int i = 0; i < series.sheet.frames; i++) series.sprites.push_back(frame(size_t(i)));
        else
            while (const Sprite* next = frame(series.sprites.size())) series.sprites.push_back(next);
        if (series.sprites.empty())
            if (const Sprite* single = SpriteRef::Find(path)) series.sprites.push_back(single);
        // Failures are not kept, so the path is searched again next time.
        if (series.sprites.empty()) return std::nullopt;
        found = known.emplace(path, std::move(series)).first;
    }
    frames.series = &found->second;
    return frames;
}
