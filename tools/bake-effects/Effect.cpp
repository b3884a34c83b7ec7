/*
 * Reads a group of effects from its text file. Each outer line becomes an effect and each line
 * inside it a shape, with their keys read into fields. A Repaint line instead leads back into
 * Effect::Read for another group, whose effects are then renamed and recoloured. Errors are
 * logged, and whatever could be read is still returned.
 */
#include "tools/bake-effects/Effect.hpp"

#include "engine/core/Content.hpp"
#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"

// Replaces a colour's hue, but keeps its brightness. White, grey and black stay as they are.
static Color Painted(const Color& old, const Color& paint) {
    float most = std::max({old.r, old.g, old.b}), least = std::min({old.r, old.g, old.b});
    // The root lets pale colours take on more of the paint: with a greatest channel of 1 and a
    // least of .75, the strength is .5 instead of .25. Black would divide by zero.
    float strength = most > 0 ? std::sqrt((most - least) / most) : 0;
    return Lerp(Color(), paint, strength) * Color{most, most, most, old.a};
}

// Large effects are only visible for a moment, and soft ones have no edges, so both need fewer pixels.
static float UsualDetail(const Effect& effect) {
    auto isSoft = [](const Shape& shape) { return shape.soft || shape.kind == ShapeKind::Glow; };
    // A soft effect of 2 by 2 metres gets 32 pixels per metre, a sharp one 64, and a sharp one of
    // 5 by 4 metres 48.
    float area = effect.size.x * effect.size.y;
    if (area > 2 && std::ranges::all_of(effect.shapes, isSoft)) return 32;
    return area > 16 ? 48 : 64;
}

static std::vector<Effect> ReadRepainted(const Repaint& repaint, const std::string& file) {
    // The group is looked up in the same folder. Its effects keep the `file` they were read from,
    // which Plan needs to find the second input.
    std::vector<Effect> effects = Effect::Read(file.substr(0, file.rfind('/') + 1) + repaint.group + ".effects");
    for (Effect& effect : effects) {
        effect.name += repaint.suffix;
        for (Shape& shape : effect.shapes)
            for (Color& color : shape.colors) color = Painted(color, repaint.color);
    }
    return effects;
}

std::vector<Effect> Effect::Read(const std::string& file) {
    std::vector<Effect> effects;
    Document document = Document::Lines(ReadFile(file).value_or(""), file);
    if (!document.root) return Log::Error("{}", document.error), effects;
    Place place{document};
    for (const Node* line = document.root->lines; line; line = line->next) {
        // This line stands for the whole file: its effects replace those read so far, and later
        // lines are not read.
        if (line->key == "Repaint") {
            Repaint repaint;
            for (const Node* key = line->first; key; key = key->next)
                ReadField(FieldsOf<Repaint>(), line->key, &repaint, *key, place.Below(line->key));
            effects = ReadRepainted(repaint, file);
            if (effects.empty()) place.Below(line->key).Fault(*line, "there is no group \"" + repaint.group + "\"");
            return effects;
        }
        Effect& effect = effects.emplace_back();
        effect.name = line->key;
        effect.file = file;
        for (const Node* key = line->first; key; key = key->next)
            ReadField(FieldsOf<Effect>(), line->key, &effect, *key, place.Below(line->key));
        for (const Node* inner = line->lines; inner; inner = inner->next) {
            std::optional<ShapeKind> kind = ::Parse<ShapeKind>(inner->key);
            if (!kind) {
                std::vector<std::string_view> known;
                for (const EnumTable::Entry& entry : TableOf(ShapeKind()).entries) known.push_back(entry.name);
                place.Below(line->key).Unknown(*inner, "an effect", inner->key, known);
                // Only this shape is skipped; the effect and its other shapes are still read.
                continue;
            }
            Shape& shape = effect.shapes.emplace_back();
            shape.kind = *kind;
            for (const Node* key = inner->first; key; key = key->next)
                ReadField(FieldsOf<Shape>(), inner->key, &shape, *key, place.Below(line->key));
        }
        // Must come after the fields and shapes, since the usual detail depends on the size and on
        // whether all shapes are soft.
        if (effect.detail <= 0) effect.detail = UsualDetail(effect);
    }
    return effects;
}
