/*
 * Draws a stage as the battle camera shows it, with fighters and marks for the controls, and
 * separately a sheet of all things and strips in one look. The constructor picks the fighters and
 * finds the camera's size and ground height by matching patterns in text templates. Draw then
 * paints layers, fighters and marks into one box. It reads the control templates again on each
 * call, so Content::folders, which the constructor sets, must still lead to the sources at that
 * time.
 */
#include "tools/bake-stages/StageSheet.hpp"

#include <fmt/core.h>

#include <algorithm>
#include <filesystem>
#include <regex>

#include "engine/core/Content.hpp"
#include "tools/art/FigureReader.hpp"

// Returns the text of the first template with this file name in the folder or below.
static std::string TemplateText(const std::string& folder, const std::string& name) {
    // The slash makes the whole file name count: a search for "BattleHud" doesn't stop at a longer
    // name that merely ends in it.
    for (const std::string& path : Content::List(folder, ".txt"))
        if (path.ends_with("/" + name)) return Content::Read(path + ".txt").value_or("");
    return "";
}

// The matches point into `text` instead of copying from it, so the caller must keep the string in
// a variable for as long as it uses them.
static std::vector<std::smatch> Matches(const std::string& text, const char* pattern) {
    std::regex expression(pattern);
    return {std::sregex_iterator(text.begin(), text.end(), expression), std::sregex_iterator()};
}

// Returns the hero and the enemies of the stage's map, or three typical enemies if the stage has no map.
static std::vector<std::string> FightersOf(const Stage& stage) {
    std::string name = std::filesystem::path(stage.path).filename();
    // A file name that ends in "Map_Harbor" leads to "GD_Map_Harbor". Without "Map_", `find`
    // returns a huge number, which `min` cuts to the name's length, because `substr` throws when
    // it starts beyond the end.
    std::string map = TemplateText("MapGD", "GD_" + name.substr(std::min(name.find("Map_"), name.size())));
    std::vector<std::string> units{"Zedivi"};
    // Stops at six units including the hero, and takes each kind of enemy once, in the order of
    // the map's text.
    for (const std::smatch& enemy : Matches(map, R"(enemyType=(\w+))"))
        if (units.size() < 6 && !std::ranges::count(units, enemy.str(1))) units.push_back(enemy.str(1));
    if (units.size() == 1) units.insert(units.end(), {"Goblin", "Shaman", "Darirav_Knight"});
    return units;
}

// `pieces` stays a reference, so the map must outlive the sheet.
StageSheet::StageSheet(const BakeFolders& folders, const Stage& stage, const Pieces& pieces, std::vector<StageLayer> layers)
    : pieces(pieces), layers(std::move(layers)) {
    // Must come before FightersOf and the scene's template, which are looked up through Content.
    Content::folders = {folders.sources};
    for (const std::string& unit : FightersOf(stage))
        if (std::filesystem::exists(folders.baked + "Units/" + unit + ".skeleton"))
            fighters.emplace_back(folders.baked, unit, FigureReader::Read(folders.sources + "Art/Figures/", unit).plainSkins);
    std::string scene = TemplateText("Scenes", "BattleScene");
    // If several shots match, the last one counts. If none does, the defaults from the header
    // remain.
    for (const std::smatch& shot : Matches(scene, R"(near \+ CameraShot size=([\d.]+) framing=\[\S+ ([\d.]+))")) {
        cameraSize = std::stof(shot.str(1));
        groundShare = std::stof(shot.str(2));
    }
}

// The pen's unit is a metre, and its origin is on the ground below the camera.
void StageSheet::DrawFighters(cairo_t* pen) const {
    for (size_t i = 0; i < fighters.size(); i++) {
        const AnimationData* idle = fighters[i].Find("idle");
        if (!idle) continue;
        cairo_save(pen);
        // The hero stands at -3, the enemies at -.9, 1.2 and so on. The negative scale mirrors the
        // enemies, so that they face the hero.
        cairo_translate(pen, 2.1 * double(i) - 3, 0);
        cairo_scale(pen, i ? -.01 : .01, .01);
        fighters[i].Draw(pen, fighters[i].PoseAt(*idle, 0));
        cairo_restore(pen);
    }
}

// Marks the places of the stick and the buttons. The pen's unit is a point, and its origin is the upper left corner of the
// screen, which has 1280 x 720 points.
void StageSheet::DrawControls(cairo_t* pen) const {
    constexpr double margin = 24;  // width of the HUD's margin, in points
    auto disc = [&](double x, double bottom, double radius) {
        TraceCircle(pen, x, 720 - bottom, radius);
        FillAndKeep(pen, Hex("1c1436a0"));
        Stroke(pen, 3, Hex("e8c878c0"));
    };
    std::string hud = TemplateText("UI", "BattleHud"), buttons = TemplateText("UI", "BattleButtons");
    for (const std::smatch& stick : Matches(hud, R"(Joystick home=\[(\d+) (\d+))"))
        disc(std::stod(stick.str(1)), std::stod(stick.str(2)), 96);
    for (const std::smatch& button : Matches(buttons, R"(\n  (\w+).* right=(-?\d+) bottom=(-?\d+))")) {
        double radius = button.str(1) == "attackButton" ? 76 : 46;
        // The template gives distances to the button's edges, but a circle needs its centre: an
        // attack button with right=0 and bottom=0 gets x = 1280 - 48 - 76 = 1156, and 24 + 76 =
        // 100 points from the bottom.
        disc(1280 - 2 * margin - std::stod(button.str(2)) - radius, margin + std::stod(button.str(3)) + radius, radius);
    }
}

void StageSheet::Draw(float cameraX, Canvas& out, const Rect& box) const {
    cairo_t* pen = out.pen;
    cairo_save(pen);
    TraceBox(pen, box);
    cairo_clip(pen);
    // The second save keeps the clip when the camera's transform is undone, so that the controls,
    // which use another scale, are also cut at the box.
    cairo_save(pen);
    // `cameraSize` is half the visible height: at 5, a box of 720 pixels shows 10 metres at 72
    // pixels each.
    double scale = box.height / (2 * cameraSize);
    cairo_translate(pen, box.x + box.width / 2, box.y + box.height * groundShare);
    cairo_scale(pen, scale, scale);
    bool areFightersDrawn = false;
    for (const StageLayer& layer : layers) {
        // Fighters belong behind the foreground but before everything else. `exchange` lets only
        // the first Front layer trigger them; a stage without one gets them after the loop.
        if (layer.plane == Plane::Front && !std::exchange(areFightersDrawn, true)) DrawFighters(pen);
        DrawLayer(pen, layer, pieces, cameraX);
    }
    if (!areFightersDrawn) DrawFighters(pen);
    cairo_restore(pen);
    cairo_translate(pen, box.x, box.y);
    cairo_scale(pen, box.height / 720, box.height / 720);
    DrawControls(pen);
    cairo_restore(pen);
}

void DrawKitSheet(const StageLook& look, const std::string& file) {
    constexpr int width = 2400;
    double x = 10, y = 10, row = 0;
    // The height that is needed is known only after the last row, so everything is painted on a
    // tall canvas and the used part is copied to the final sheet.
    Canvas all(width, 6000);
    Fill((cairo_rectangle(all.pen, 0, 0, width, 6000), all.pen), look.low);
    auto place = [&](Piece piece, const std::string& name) {
        // One scale for all pieces, 56 pixels per metre, keeps their sizes comparable whatever
        // resolution they were painted at.
        double scale = 56 / piece.pixelsPerMetre, wide = piece.picture.width * scale, high = piece.picture.height * scale;
        if (x + wide > width) {
            x = 10;
            y += row + 22;
            row = 0;
        }
        row = std::max(row, high);
        DrawPicture(all.pen, piece.picture, {float(x), float(y), float(wide), float(high)});
        DrawLabel(all.pen, x + 8, y + high + 12, 13, name, Hex("101828"));
        x += wide + 6;
    };
    for (std::string_view name : Thing::Names())
        for (int variant = 0; variant < Thing::Find(name)->variants; variant++) {
            const Thing& thing = *Thing::Find(name);
            place(PaintPiece(thing, variant, look, Plane::Road, thing.height * .6f), fmt::format("{} {}", name, variant));
        }
    for (std::string_view name : Strip::Names()) place(PaintPiece(*Strip::Find(name), look, Plane::Road), std::string(name));
    Canvas sheet(width, int(y + row + 40));
    cairo_set_source_surface(sheet.pen, all.surface, 0, 0);
    cairo_paint(sheet.pen);
    sheet.Save(file);
}
