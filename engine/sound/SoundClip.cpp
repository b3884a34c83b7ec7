/*
 * Looks up clips by path and keeps one Body for each path found, so that a SoundClip is just a
 * pointer, and equal paths give equal clips.
 */
#include "engine/sound/SoundClip.hpp"

#include <functional>
#include <map>
#include <memory>
#include <vector>

#include <fmt/core.h>

#include "engine/core/Content.hpp"
#include "engine/sound/Recording.hpp"

struct SoundClip::Body {
    std::string path, name;
    std::vector<std::unique_ptr<Recording>> recordings;
    size_t next = 0;
};

SoundClip SoundClip::Find(std::string_view path) {
    static std::map<std::string, std::unique_ptr<Body>, std::less<>> bodies;
    SoundClip clip;
    if (auto known = bodies.find(path); known != bodies.end()) {
        clip.body = known->second.get();
        return clip;
    }
    auto body = std::make_unique<Body>();
    body->path = path;
    body->name = path.substr(path.rfind('/') + 1);
    // Tries X.ogg, then X.2.ogg, X.3.ogg and so on; the first missing number ends the search.
    for (std::string file = Content::Find(body->path + ".ogg"); !file.empty();) {
        body->recordings.push_back(std::make_unique<Recording>(file));
        file = Content::Find(fmt::format("{}.{}.ogg", path, body->recordings.size() + 1));
    }
    // A path without a file is not remembered, so the next Find searches again.
    if (!body->recordings.empty()) clip.body = (bodies[body->path] = std::move(body)).get();
    return clip;
}

std::optional<SoundClip> SoundClip::FromText(std::string_view path) {
    SoundClip clip = Find(path);
    // An empty path is valid text for an empty clip; an unknown path gives nullopt.
    return clip || path.empty() ? std::optional(clip) : std::nullopt;
}

static const std::string none;
const std::string& SoundClip::ToText() const { return body ? body->path : none; }
const std::string& SoundClip::Name() const { return body ? body->name : none; }
// Needs a clip that is not empty.
Recording& SoundClip::NextRecording() const { return *body->recordings[body->next++ % body->recordings.size()]; }
