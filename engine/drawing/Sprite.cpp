/*
 * Looks up sprites by path and reads atlases when a path first needs them. Find asks the map, then
 * lets ReadAtlas add the sprites of the atlases that the path could name. Entries are not removed,
 * and growing either container leaves sprites and textures where they are, so the pointers handed
 * out stay valid while the program runs.
 */
#include "engine/drawing/Sprite.hpp"

#include <algorithm>
#include <set>
#include <unordered_map>

#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"
#include "engine/drawing/Texture.hpp"
#include "engine/drawing/TexturePages.hpp"

static std::vector<std::unique_ptr<Texture>> textures;
static std::unordered_map<std::string, Sprite> sprites;
static std::set<std::string, std::less<>> atlases;  // all atlases that were requested, including missing ones

static Sprite MakeSprite(const SpriteData& data, std::string name, Texture* texture, float scale) {
    Sprite sprite{std::move(name), texture, data.area};
    float units = 1 / scale;
    sprite.size = Vector2(data.area.width, data.area.height) * units;
    // The data counts from the top, a sprite from the bottom: height 100, pivot 80 and scale 2
    // give 10.
    sprite.pivot = Vector2(data.pivot.x, data.area.height - data.pivot.y) * units;
    for (size_t side = 0; side < std::min<size_t>(4, data.border.size()); side++) sprite.border[side] = data.border[side] * units;
    return sprite;
}

// An atlas that does not fit on one texture continues in "name_1" and so on.
static void ReadAtlas(const std::string& path) {
    for (int page = 0;; page++) {
        std::string file = page ? path + "_" + std::to_string(page) : path;
        AtlasData atlas;
        // The first page that cannot be read ends the atlas; if that is page 0, nothing is added.
        if (!FromContent(file + ".atlas", atlas)) return;
        if (atlas.width <= 0 || atlas.height <= 0 || std::max(atlas.width, atlas.height) > Texture::pageSize || atlas.scale <= 0)
            return Log::Error("{}.atlas: a texture has 1 to {} pixels a side and a scale above 0", file, Texture::pageSize);
        Texture* texture = textures.emplace_back(std::make_unique<Texture>(file + ".png", atlas.width, atlas.height)).get();
        for (const SpriteData& each : atlas.sprites) {
            std::string name = path + "/" + each.name;
            sprites.emplace(name, MakeSprite(each, name, texture, atlas.scale));
        }
    }
}

// For "Interface/Kit/button" this tries the atlas "Interface/Kit", then "Interface". A name enters
// the set before its atlas is read, so even a missing atlas is tried only once.
const Sprite* SpriteRef::Find(std::string_view path) {
    std::string name(path);
    auto found = sprites.find(name);
    // Sprite names can contain slashes, so the longest possible atlas name is tried first.
    for (size_t end = name.rfind('/'); found == sprites.end() && end != name.npos && end > 0; end = name.rfind('/', end - 1))
        if (std::string atlas = name.substr(0, end); atlases.insert(atlas).second) {
            ReadAtlas(atlas);
            found = sprites.find(name);
        }
    if (found == sprites.end()) return nullptr;
    TexturePages::Prefetch(*found->second.texture);
    return &found->second;
}

// An empty path gives an empty reference and an unknown one nullopt, so callers can tell them
// apart.
std::optional<SpriteRef> SpriteRef::FromText(std::string_view path) {
    const Sprite* sprite = Find(path);
    return sprite || path.empty() ? std::optional(SpriteRef(sprite)) : std::nullopt;
}
std::string SpriteRef::ToText() const { return sprite ? sprite->name : std::string(); }
