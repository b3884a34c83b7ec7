#include "engine/drawing/SpriteFrames.hpp"

std::optional<SpriteFrames> SpriteFrames::FromText(std::string_view path) {
    static std::map<std::string, std::vector<SpriteRef>, std::less<>> known;
    SpriteFrames frames;
    if (path.empty()) return frames;
    auto found = known.find(path);
    if (found == known.end()) {
        std::vector<SpriteRef> all;
        while (const Sprite* next = SpriteRef::Find(fmt::format("{}_{:02}", path, all.size()))) all.push_back(next);
        if (all.empty())
            if (const Sprite* single = SpriteRef::Find(path)) all.push_back(single);
        if (all.empty()) return std::nullopt;
        found = known.emplace(path, std::move(all)).first;
    }
    frames.all = &found->second;
    return frames;
}

std::string SpriteFrames::ToText() const {
    if (!*this) return "";
    std::string first = (*this)[0].ToText();
    return Count() > 1 || first.ends_with("_00") ? first.substr(0, first.size() - 3) : first;
}
