/*
 * Turns a stage's text file into layers of placed sprites and into the lines that fighters walk
 * on. Read fills the planes with items, each a thing or a strip from the kit. Wish then notes
 * which pieces must be baked and how large, under the keys that KeyOf makes, and Arrange places
 * sprites that refer to the same keys. Wish must therefore have run for this stage, on the same
 * map, before Arrange, which divides by the wished sizes. Ground needs only what Read has filled
 * in.
 */
#include "tools/bake-stages/Stage.hpp"

#include <fmt/core.h>

#include <algorithm>

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"

static std::optional<StageItem> ReadItem(const Node& line, const Place& place) {
    StageItem item;
    item.thing = Thing::Find(line.key);
    item.strip = Strip::Find(line.key);
    if (!item.thing && !item.strip) {
        std::vector<std::string_view> known = Thing::Names(), strips = Strip::Names();
        known.insert(known.end(), strips.begin(), strips.end());
        place.Unknown(line, "the kit", line.key, known);
        return {};
    }
    for (const Node* key = line.first; key; key = key->next)
        ReadField(FieldsOf<StageItem>(), line.key, &item, *key, place.Below(line.key));
    // Kinds run from 0 to variants - 1; a negative one leaves the choice open, as Wish and
    // ArrangeThings show. The item is returned even after this fault.
    if (item.thing && item.kind >= item.thing->variants)
        place.Fault(line, fmt::format("{} has {} kinds, from 0", line.key, item.thing->variants));
    // A size of 0 stands for the thing's own height.
    if (item.thing && item.size == 0) item.size = item.thing->height;
    return item;
}

Stage Stage::Read(const std::string& file, const std::string& path) {
    Stage stage;
    stage.path = path;
    // Reading goes on after a fault so that one run reports as many as possible. Comparing the
    // global error count before and after tells whether this file had one.
    int faults = Log::errors;
    Document document = Document::Lines(ReadFile(file).value_or(""), file);
    if (!document.root) Log::Error("{}", document.error);
    else
        for (const Node* line = document.root->lines; line; line = line->next) {
            Place place{document};
            if (line->key == "Stage") {
                for (const Node* key = line->first; key; key = key->next)
                    ReadField(FieldsOf<Stage>(), "Stage", &stage, *key, place.Below("Stage"));
                continue;
            }
            std::optional<Plane> plane = ::Parse<Plane>(line->key);
            if (!plane) {
                std::vector<std::string_view> known{"Stage"};
                for (const EnumTable::Entry& entry : TableOf(Plane()).entries) known.push_back(entry.name);
                place.Unknown(*line, "a stage", line->key, known);
                continue;
            }
            // The reference holds only until the next emplace_back, so it must not outlive this
            // round. A plane named twice in the file gives two layers.
            StagePlane& added = stage.planes.emplace_back(StagePlane{*plane, {}});
            for (const Node* item = line->lines; item; item = item->next)
                if (auto read = ReadItem(*item, place.Below(line->key))) added.items.push_back(*read);
        }
    stage.isFaulty = Log::errors != faults;
    return stage;
}

static std::string KeyOf(const StageItem& item, Plane plane, int variant) {
    if (item.strip) return fmt::format("{}_{}", NameOf(plane), item.strip->name);
    return fmt::format("{}_{}{}", NameOf(plane), item.thing->name, variant);
}

void Stage::Wish(PieceWishes& wishes) const {
    for (const StagePlane& plane : planes)
        for (const StageItem& item : plane.items)
            for (int variant = 0; variant < (item.thing ? item.thing->variants : 1); variant++) {
                if (item.kind >= 0 && item.kind != variant) continue;
                PieceWish& wish = wishes
                                      .try_emplace(KeyOf(item, plane.plane, variant),
                                                   PieceWish{item.thing, item.strip, variant, plane.plane, 0})
                                      .first->second;
                // A key that several items share keeps its first wish and grows to the largest
                // size asked for. Scattered things get room for their spread: size 2 with spread
                // .4 asks for 2.4.
                wish.size = std::max(wish.size, item.every > 0 ? item.size * (1 + item.spread * .5f) : item.size);
            }
}

// Returns the start and the end of the stretch that an item must fill in its layer. If the camera is at c, the layer's point
// c * (1 - follow) is in the middle of the view.
static Vector2 ReachOf(const StageItem& item, float stays, float width) {
    if (stays == 0) return {std::max(item.from, -Stage::halfView), std::min(item.to, Stage::halfView)};
    // The item's limits are scaled into the layer and then cut to what the camera can show. With
    // follow = .5 and width = 40, from = 10 becomes 5, and nothing goes beyond 20 + halfView.
    return {std::max(item.from * stays, -Stage::halfView), std::min(item.to * stays, width * stays + Stage::halfView)};
}

std::vector<StageSprite> Stage::ArrangeStrip(const StageItem& item, Plane plane) const {
    float stays = 1 - TraitsOf(plane).follow, length = item.strip->length;
    auto [from, to] = ReachOf(item, stays, width);
    std::vector<StageSprite> sprites;
    if (stays == 0) {  // the layer moves with the camera, so a single strip is wide enough
        from = -length / 2;
        // The end lies just past the start, so the loop below places one strip, centred on the
        // view.
        to = from + .1f;
    }
    for (float x = from; x < to; x += length)
        sprites.push_back({KeyOf(item, plane, 0), {x, item.up + TraitsOf(plane).rise}, 1, 0, false, item.color});
    return sprites;
}

std::vector<StageSprite> Stage::ArrangeThings(const StageItem& item, Plane plane, const PieceWishes& wishes,
                                              Chance& chance) const {
    float stays = 1 - TraitsOf(plane).follow;
    std::vector<StageSprite> sprites;
    // The variants take turns from a random start, for example 2, 0, 1, 2 with three of them, so
    // neighbours differ.
    int turns = chance.Below(item.thing->variants);
    auto stand = [&](float x, float up, float size) {
        std::string key = KeyOf(item, plane, item.kind >= 0 ? item.kind : turns++ % item.thing->variants);
        // The sprite's scale is relative to the baked piece: size 1.5 on a piece wished at 2.4 is
        // drawn at .625. The at() throws if Wish never saw this key.
        sprites.push_back({key, {x, up + TraitsOf(plane).rise}, size / wishes.at(key).size, item.turn, item.flip, item.color});
    };
    // Scaled by stays, a thing at x is in the middle of the view when the camera is at x. In a
    // layer that moves with the camera, x is the place in the view itself.
    for (float x : item.at) stand(stays ? x * stays : x, item.up, item.size);
    if (item.every > 0) {
        auto [from, to] = ReachOf(item, stays, width);
        for (float x = from; x < to; x += item.every) {
            float size = item.size * float(chance.Around(1, item.spread));
            float away = float(chance.Unit());  // from 0 to 1: things further away are further up, smaller, and drawn behind
            stand(x + item.every * float(chance.Between(.1, .9)), item.up + away * .05f * item.size, size * (1 - away * .15f));
        }
        // Higher sprites come first and are thus drawn behind. The sort also takes in the things
        // placed by item.at above.
        std::stable_sort(sprites.begin(), sprites.end(),
                         [](const StageSprite& a, const StageSprite& b) { return a.position.y > b.position.y; });
    }
    return sprites;
}

std::vector<StageLayer> Stage::Arrange(const PieceWishes& wishes) const {
    std::vector<StageLayer> layers;
    // One generator serves all planes in file order, so adding a thing changes how the later ones
    // are scattered. Strips draw nothing from it.
    Chance chance{uint32_t(seed)};
    for (const StagePlane& plane : planes) {
        StageLayer& layer = layers.emplace_back(StageLayer{plane.plane, {}});
        for (const StageItem& item : plane.items) {
            std::vector<StageSprite> sprites =
                item.strip ? ArrangeStrip(item, plane.plane) : ArrangeThings(item, plane.plane, wishes, chance);
            layer.sprites.insert(layer.sprites.end(), sprites.begin(), sprites.end());
        }
    }
    return layers;
}

std::vector<std::vector<Vector2>> Stage::Ground() const {
    // The first line is the floor. The search below starts after it, so platforms never join the
    // floor.
    std::vector<std::vector<Vector2>> lines{{{-halfView, 0}, {width + halfView, 0}}};
    for (const StagePlane& plane : planes)
        for (const StageItem& item : plane.items) {
            if (plane.plane != Plane::Road || !item.thing || !item.thing->walk) continue;
            for (float x : item.at) {
                // An item with an open kind uses the walk line of variant 0.
                std::vector<Vector2> line = item.thing->walk(std::max(0, item.kind));
                for (Vector2& point : line) point = Vector2(x, item.up) + point * (item.size / item.thing->height);
                // Joins lines that touch, since fighters would stumble where two lines meet.
                auto before = std::find_if(lines.begin() + 1, lines.end(),
                                           [&](auto& other) { return (other.back() - line.front()).Length() < .05f; });
                // Lines join only where an earlier one ends and the new one starts, so touching
                // things must be listed from left to right. The shared point is added just once.
                if (before == lines.end()) lines.push_back(line);
                else before->insert(before->end(), line.begin() + 1, line.end());
            }
        }
    return lines;
}
