#include "tools/bake-stages/Environment.hpp"

#include <filesystem>

static std::string Number(double value) { return fmt::format("{:.6g}", std::round(value * 1e5) / 1e5); }  // strips must meet
static std::string Pair(Vector2 value) { return fmt::format("[{} {}]", Number(value.x), Number(value.y)); }

// The engine's names stand here and nowhere else.
static std::string SpriteComponent(const std::string& path, Color color, Plane plane, int order) {
    std::string tint = color == Color() ? "" : " color=" + color.ToText();
    return fmt::format("+ SpriteRenderer sprite={}{} layer={} order={}", path, tint,
                       plane == Plane::Front ? "Foreground" : "Background", order);
}
static std::string ParallaxComponent(float follow) { return fmt::format("+ Parallax factor=[{} 0]", Number(follow)); }
static std::string GroundComponent(const std::vector<Vector2>& line) {
    std::string points;
    for (Vector2 point : line) points += (points.empty() ? "" : " ") + Pair(point);
    return fmt::format("+ ChainCollider points=[{}]", points);
}
static constexpr const char* groundObject = "layer=10 tag=Ground";

std::string WriteEnvironment(const Stage& stage, const std::vector<StageLayer>& layers, const PieceWishes& wishes,
                             const std::map<std::string, std::string>& paths) {
    std::string text = std::filesystem::path(stage.path).filename().string() + "\n";
    int order = 0;
    for (const StageLayer& layer : layers) {
        float follow = TraitsOf(layer.plane).follow;
        text += fmt::format("  {} {}\n", NameOf(layer.plane), follow ? ParallaxComponent(follow) : "");
        for (const StageSprite& sprite : layer.sprites) {
            const PieceWish& wish = wishes.at(sprite.piece);
            float detail = wish.thing && wish.thing->detail ? wish.thing->detail : TraitsOf(layer.plane).detail,
                  scale = sprite.size * atlasScale / detail;
            text += fmt::format("    {} position={}", wish.thing ? wish.thing->name : wish.strip->name, Pair(sprite.position));
            if (scale != 1 || sprite.flip) text += " scale=" + Pair({sprite.flip ? -scale : scale, scale});
            if (sprite.turn) text += " rotation=" + Number(sprite.turn);
            text += " " + SpriteComponent(paths.at(sprite.piece), sprite.color, layer.plane, order++) + "\n";
        }
    }
    for (const std::vector<Vector2>& line : stage.Ground())
        text += fmt::format("  Ground {} {}\n", groundObject, GroundComponent(line));
    return text;
}
