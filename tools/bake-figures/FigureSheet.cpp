/*
 * Draws PNG sheets on which a baked unit can be judged by eye, and logs feet that slide. The
 * constructor reads the figure's source and loads the baked unit; lengths, events and speeds then
 * come from the source, while the poses come from the baked data. DrawMotion and DrawStrips let
 * FramesToShow choose the frames and DrawCell draw each of them, one for a single animation in
 * detail and the other for one row per animation. DrawPortrait shows the idle pose at several
 * sizes and in each skin. In all drawings y grows downwards and the ground is at 0.
 */
#include "tools/bake-figures/FigureSheet.hpp"

#include <algorithm>
#include <cstdio>

#include "tools/art/FigureReader.hpp"
#include "tools/bake-figures/FootSlip.hpp"

static void DrawBackdrop(cairo_t* pen, double width, double height) {
    cairo_rectangle(pen, 0, 0, width, height);
    FillRadial(pen, width * .5, height * .5, std::max(width, height) * .7, {{0, Hex("999bbd")}, {1, Hex("5c5c8a")}});
}

static void DrawShadow(cairo_t* pen, double width, double height) {
    // Fades and shrinks with the height, to no less than a quarter: at height 130 both strength
    // and radius are halved.
    float fade = float(std::clamp(1 - height / 260, .25, 1.));  // the shadow fades when the unit jumps
    cairo_save(pen);
    // Flattens the circle and its gradient together, so the soft edge follows the ellipse.
    cairo_scale(pen, 1, .13);
    TraceCircle(pen, 0, 0, width * fade);
    FillRadial(pen, 0, 0, width * fade,
               {{0, {.06f, .03f, .14f, .62f * fade}}, {.6, {.06f, .03f, .14f, .4f * fade}}, {1, {.06f, .03f, .14f, 0}}});
    cairo_restore(pen);
}

// Draws marks on the ground every 20 units, which move back as the figure advances: a planted foot must stay at its mark.
static void DrawGround(cairo_t* pen, double half, double advanced) {
    cairo_new_path(pen);
    cairo_move_to(pen, -half, 0);
    cairo_line_to(pen, half, 0);
    // Only the remainder of the distance matters, since the marks repeat. With 50 advanced and
    // half = 100 the first mark is at -110, followed by -90, -70 and so on.
    for (double x = -std::fmod(advanced, 20) - std::floor(half / 20) * 20; x < half; x += 20) {
        cairo_move_to(pen, x, 1);
        cairo_line_to(pen, x, 5);
    }
    Stroke(pen, 1.2, {.13f, .10f, .25f, .8f});
}

// Leaves out events at `after` but includes those at `upTo`, so cells that pass the previous and
// the current frame list an event only once. A value of 0 is not printed.
static std::string EventsBetween(const Animation& animation, float after, float upTo) {
    std::string text;
    for (const Event& event : animation.events)
        if (event.frame > after && event.frame <= upTo)
            text += (text.empty() ? "" : ", ") + event.name + (event.value ? " " + std::to_string(event.value) : "");
    return text;
}

// Chooses the frames that a sheet shows: evenly distributed, but denser where a hit box appears or disappears.
static std::vector<float> FramesToShow(const Animation& animation, int count) {
    int length = int(animation.length);
    // One weight for each frame from 0 to the length, both included.
    std::vector<float> weight(length + 1, 1), frames;
    for (const Event& event : animation.events)
        if (event.name == "hitbox" || event.name == "end_hitbox")
            for (int frame = int(event.frame) - 1; frame <= event.frame + 1; frame++)
                if (frame >= 0 && frame <= length) weight[frame] = 2.5f;
    float total = 0, sum = 0;
    // Frame 0 is left out here and in the sum below, because it is chosen at the start whatever
    // its weight.
    for (int frame = 1; frame <= length; frame++) total += weight[frame];
    // Takes a frame whenever the summed weight reaches the next equal share. For length 30, count
    // 4 and no such events, the result is 0, 10, 20, 30, or 0, 8, 15, 23 for a loop. A frame is
    // taken at most once, so a short animation gives fewer than `count`. The small tolerance keeps
    // rounding from losing the last frame.
    for (int frame = 0; frame <= length && int(frames.size()) < count; frame++) {
        if (frame) sum += weight[frame];
        // Skip a loop's last frame, which equals the first.
        if (sum >= total * frames.size() / (animation.isLoop ? count : count - 1) - 1e-3) frames.push_back(float(frame));
    }
    return frames;
}

// Lists the default skins before the chosen ones, since later skins take precedence.
static std::vector<std::string> Over(std::vector<std::string> plain, const std::vector<std::string>& skins) {
    plain.insert(plain.end(), skins.begin(), skins.end());
    return plain;
}

// `unit` is built from figure.plainSkins, so the class has to declare `figure` before `unit`:
// members are initialised in the order of declaration, not in the order written here.
FigureSheet::FigureSheet(const std::string& sources, const std::string& baked, const std::string& unit,
                         const std::vector<std::string>& skins)
    : figure(FigureReader::Read(sources, unit)), baked(baked), unit(baked, unit, Over(figure.plainSkins, skins)) {}

// A word that ends in * matches all names that begin with the rest, and no words at all means
// every animation. Names follow the order of the words, and one that matches two words is listed
// twice. An unknown word is only reported.
std::vector<std::string> FigureSheet::Matching(const std::vector<std::string>& wanted) const {
    std::vector<std::string> names;
    for (const std::string& word : wanted.empty() ? std::vector<std::string>{"*"} : wanted) {
        size_t before = names.size();
        for (const auto& [name, animation] : figure.animations)
            if (word.ends_with('*') ? name.starts_with(word.substr(0, word.size() - 1)) : name == word) names.push_back(name);
        if (names.size() == before) std::fprintf(stderr, "%s has no animation %s\n", figure.name.c_str(), word.c_str());
    }
    return names;
}

// `travelled` does two jobs: if given, it moves the figure and its hit boxes are drawn as well; if
// empty, the figure stays at its place without boxes.
void FigureSheet::DrawCell(cairo_t* pen, const Animation& animation, float frame, double zoom,
                           std::optional<Vector2> travelled) const {
    const AnimationData* baked = unit.Find(animation.name);
    if (!baked) return;
    Vector2 travel = travelled.value_or(Vector2());
    // Frames count 60 to the second, while the baked animation is read by seconds.
    BakedUnit::Pose pose = unit.PoseAt(*baked, frame / 60);
    // Dividing by the zoom makes the ground reach 2000 pixels to each side at any scale. The marks
    // combine the animation's own travel with its walking speed: at speed 2, 30 frames move them
    // by one stride.
    DrawGround(pen, 2000 / zoom, travel.x + animation.speed * figure.Stride() / 60 * frame);
    DrawShadow(pen, figure.Height() * .27, -travel.y);
    // Comes after the ground and the shadow, which stay down when the figure jumps. Sideways
    // travel shows only in the marks, so the figure does not leave its cell.
    cairo_translate(pen, 0, travel.y);
    unit.Draw(pen, pose);
    if (travelled) unit.DrawBoxes(pen, pose);
}

void FigureSheet::DrawMotion(const std::string& png, const std::string& name, int count) const {
    const Animation& animation = figure.animations.at(name);
    const AnimationData* baked = unit.Find(name);
    if (!baked) return;
    // Rows are rounded up: 6 frames need 4 columns and 2 rows. `count` must be at least 1, as the
    // columns are a divisor.
    int columns = std::min(count, 4), rows = (count + columns - 1) / columns, width = 380, height = 320, foot = 30;
    // Starts with a standing figure's height and 60 units to each side, so a crouching or narrow
    // pose is not enlarged to fill the cell.
    Vector2 least(-60, -figure.Height()), most(60, 0);  // corners of a box around the figure in all frames
    Motion motion(figure, animation);
    // Goes through all frames, not just those shown, so that the scale does not depend on the
    // choice of frames.
    for (int frame = 0; frame <= animation.length; frame++) {
        Vector2 low(0, 0), high(0, 0);
        unit.Cover(unit.PoseAt(*baked, float(frame) / 60), low, high);
        float up = motion.TravelAt(float(frame)).y;
        least = {std::min(least.x, low.x), std::min(least.y, low.y + up)};
        most.x = std::max(most.x, high.x);
    }
    // The largest scale at which the box fits, up to 1.9. For a box 200 wide and 160 high, the
    // width allows 1.85 and the height 270 / 160, about 1.69, which wins.
    double zoom = std::min({(width - 10.) / (most.x - least.x), (height - foot - 20.) / -least.y, 1.9});
    Canvas sheet(columns * width, rows * height);
    std::vector<float> frames = FramesToShow(animation, count);
    for (size_t i = 0; i < frames.size(); i++) {
        // The outer save holds the cell's origin and clipping, the inner one the scale, so the
        // labels are written in pixels but still cut off at the cell's edge.
        cairo_save(sheet.pen);
        cairo_translate(sheet.pen, double(i % columns) * width, double(i / columns) * height);
        cairo_rectangle(sheet.pen, 1, 1, width - 2, height - 2);
        cairo_clip(sheet.pen);
        DrawBackdrop(sheet.pen, width, height);
        cairo_save(sheet.pen);
        cairo_translate(sheet.pen, width * .5 - zoom * (least.x + most.x) / 2, height - foot);
        cairo_scale(sheet.pen, zoom, zoom);
        DrawCell(sheet.pen, animation, frames[i], zoom, motion.TravelAt(frames[i]));
        cairo_restore(sheet.pen);
        double end = DrawLabel(sheet.pen, 10, 22, 15, std::to_string(int(frames[i])));
        // Starts from -1 in the first cell so that events on frame 0 are included.
        DrawLabel(sheet.pen, 20 + end, 22, 12, EventsBetween(animation, i ? frames[i - 1] : -1, frames[i]));
        cairo_restore(sheet.pen);
    }
    sheet.Save(png);
}

void FigureSheet::DrawStrips(const std::string& png, const std::vector<std::string>& animations) const {
    constexpr int count = 8;
    // One fixed scale for all rows, with room for the height at which the unit floats, so
    // animations can be compared.
    double zoom = .9, height = (figure.Height() + Hover() + 90) * zoom, width = (figure.Height() + 180) * zoom;
    Canvas sheet(int(count * width), int(double(animations.size()) * height));
    for (size_t row = 0; row < animations.size(); row++) {
        const Animation& animation = figure.animations.at(animations[row]);
        std::vector<float> frames = FramesToShow(animation, count);
        for (size_t i = 0; i < frames.size(); i++) {
            cairo_save(sheet.pen);
            // The cell size is a fraction, so each corner is rounded to whole pixels to keep the
            // borders sharp.
            cairo_translate(sheet.pen, std::floor(double(i) * width), std::floor(double(row) * height));
            cairo_rectangle(sheet.pen, 0, 0, width - 1, height - 1);
            cairo_clip(sheet.pen);
            DrawBackdrop(sheet.pen, width, height);
            cairo_save(sheet.pen);
            cairo_translate(sheet.pen, width * .45, height - 16);
            cairo_scale(sheet.pen, zoom, zoom);
            DrawCell(sheet.pen, animation, frames[i], zoom, {});
            cairo_restore(sheet.pen);
            DrawLabel(sheet.pen, 5, 14, 12,
                      i ? std::to_string(int(frames[i])) : animation.name + "  " + std::to_string(int(animation.length)));
            cairo_restore(sheet.pen);
        }
    }
    sheet.Save(png);
}

// Returns how high the unit floats above the ground in its idle animation.
float FigureSheet::Hover() const {
    const AnimationData* idle = unit.Find("idle");
    // The position of the bone is multiplied by 100 to get to the units of the figure's height.
    // Without an idle animation the result is 0.
    return idle ? unit.PoseAt(*idle, 0).bones[unit.BoneOf("ground")].origin.y * 100 : 0;
}

// Draws the views that show whether a unit is easy to recognise.
void FigureSheet::DrawPortrait(const std::string& png) const {
    const AnimationData* idle = unit.Find("idle");
    if (!idle) return;
    const std::vector<std::string>& skins = figure.skins;
    // The page is taller if there are skins, to make room for their row at the bottom.
    Canvas page(1500, skins.empty() ? 900 : 1240);
    DrawBackdrop(page.pen, page.width, page.height);
    double zoom = 740 / (figure.Height() + 30);
    auto view = [&](const BakedUnit& dressed, double x, double y, double scale, bool isSilhouette) {
        cairo_save(page.pen);
        // Moves the whole view down, shadow included, by the height at which the unit floats.
        cairo_translate(page.pen, x, y + Hover() * scale);
        cairo_scale(page.pen, scale, scale);
        DrawShadow(page.pen, figure.Height() * .27, 0);
        dressed.Draw(page.pen, dressed.PoseAt(*idle, 0), isSilhouette);
        cairo_restore(page.pen);
    };
    // One large view that fits any figure to the page, a small silhouette, and one at a fixed
    // scale, which shows how big the unit is next to others.
    view(unit, 480, 850, zoom, false);
    view(unit, 1230, 420, zoom * .42, true);
    view(unit, 1230, 850, 1.35, false);
    for (size_t i = 0; i < skins.size(); i++) {
        // Spaces the skins evenly: two of them stand at 300 and 1050.
        double x = 1500. * (double(i) + .4) / double(skins.size());
        BakedUnit dressed(baked, figure.name, Over(figure.plainSkins, {skins[i]}));
        // At most 260 pixels high, and never larger than the fixed scale above.
        view(dressed, x, 1190, std::min(1.35, 260. / figure.Height()), false);
        DrawLabel(page.pen, x - 50, 1220, 11, skins[i]);
    }
    page.Save(png);
}

// Logs the worst slip of a planted foot, unless it is too small for anybody to see.
void FigureSheet::Report(const std::string& name) const {
    FootSlip slip = WorstSlip(figure, figure.animations.at(name));
    if (slip.units > 1.5f)
        std::printf("%s %s: feet slip %.1f units a frame (frame %d)\n", figure.name.c_str(), name.c_str(), slip.units,
                    slip.frame);
}
