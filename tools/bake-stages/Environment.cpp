/*
 * Turns an arranged stage into the indented text of a template: a line with its file name, an
 * object per layer with sprites and flames nested below it, then weather, ambience and ground.
 * WriteEnvironment walks the layers in the order given and looks up the wish behind each sprite
 * for its name, resolution and flame. The small functions each return one piece of text and share
 * no state; the running number is handed to them.
 */
#include "tools/bake-stages/Environment.hpp"

#include <fmt/core.h>

#include <cmath>
#include <filesystem>

// Writes five decimals, so that neighbouring strips join without a gap.
static std::string Number(double value) { return fmt::format("{:.6g}", std::round(value * 1e5) / 1e5); }
static std::string Pair(Vector2 value) { return fmt::format("[{} {}]", Number(value.x), Number(value.y)); }

static std::string SpriteComponent(const std::string& path, const StageSprite& sprite, Plane plane, bool isLight, int order) {
    std::string look = (sprite.color == Color() ? "" : " color=" + sprite.color.ToText()) + (isLight ? " blend=Add" : "");
    return fmt::format("+ SpriteRenderer sprite={}{} layer={} order={}", path, look,
                       plane == Plane::Front ? "Foreground" : "Background", order);
}
// The rate runs from 13 to 17 and follows from the order alone: order 7 gives 15.
static std::string FlameObject(Vector2 position, float size, int order) {  // each flame at its own speed
    return fmt::format(
        "    Flame{} position={} scale={} + FrameAnimation frames=Effects/Torch rate={} layer=Background order={}\n", order,
        Pair(position), Pair({size, size}), 13 + order % 5, order);
}
// Layers shift only sideways, and a follow of zero adds no component at all.
static std::string ParallaxComponent(float follow) {
    return follow ? fmt::format(" + Parallax factor=[{} 0]", Number(follow)) : "";
}
static std::string GroundObject(int number, const std::vector<Vector2>& line) {
    std::string points;
    for (Vector2 point : line) points += (points.empty() ? "" : " ") + Pair(point);
    return fmt::format("  Ground{} layer=10 tag=Ground + ChainCollider points=[{}]\n", number, points);
}

std::string WriteEnvironment(const Stage& stage, const std::vector<StageLayer>& layers, const PieceWishes& wishes) {
    std::string text = std::filesystem::path(stage.path).filename().string() + "\n";
    int order = 0;  // also makes names unique, which templates require
    for (const StageLayer& layer : layers) {
        text += fmt::format("  {}{}{}\n", NameOf(layer.plane), order, ParallaxComponent(TraitsOf(layer.plane).follow));
        for (const StageSprite& sprite : layer.sprites) {
            const PieceWish& wish = wishes.at(sprite.piece);
            // A thing's own detail goes before that of the plane unless it is zero. At size 1 and
            // a detail of 50, the scale is 2.
            float detail = wish.thing && wish.thing->detail ? wish.thing->detail : TraitsOf(layer.plane).detail,
                  scale = sprite.size * atlasScale / detail;
            text += fmt::format("    {}{} position={}", wish.thing ? wish.thing->name : wish.strip->name, order,
                                Pair(sprite.position));
            if (scale != 1 || sprite.flip) text += " scale=" + Pair({sprite.flip ? -scale : scale, scale});
            if (sprite.turn) text += " rotation=" + Number(sprite.turn);
            std::string path = fmt::format("Stages/{}/{}", stage.look, sprite.piece);
            // The number moves on only after the sprite's name and order have used it, so a flame
            // gets the next one and is a sibling with a higher order.
            text += " " + SpriteComponent(path, sprite, layer.plane, wish.thing && wish.thing->isLight, order++) + "\n";
            if (!wish.thing || !wish.thing->flame.size) continue;
            Thing::Flame flame = wish.thing->flame;
            // A wish of 3 for a thing of height 1.5 gives 2 for an unscaled sprite, which doubles
            // both the flame and its offset.
            float size = sprite.size * wish.size / wish.thing->height;  // relative to the size for which it is designed
            text += FlameObject(sprite.position + Vector2(flame.x, flame.y) * size, flame.size * size * 1.9f, order++);
        }
    }
    for (const std::string& weather : stage.weather) text += fmt::format("  {0} use=MapEnvironment/Weather/{0}\n", weather);
    text += "  Ambience_background + PlayAudioSource + AudioSource loops=true fade=2 clip=Audio/Ambience/" + stage.look + "\n";
    int number = 0;
    for (const std::vector<Vector2>& line : stage.Ground()) text += GroundObject(number++, line);
    return text;
}
