/*
 * Walks the widgets of a screen as drawing would, and records a layer for each label, image,
 * button face and progress bar that is visible. A parent comes before its children, and a stable
 * sort by order then puts the layers from back to front. FindCover samples points of a label and
 * asks the layers after it whether they hide them, reading the pixels of pictures where needed.
 * Layers point into the widgets and their sprites, so the object must be used while the screen
 * exists unchanged.
 */
#include "tests/support/PaintedWidgets.hpp"

#include "engine/core/Content.hpp"
#include "engine/drawing/Picture.hpp"
#include "engine/drawing/Texture.hpp"
#include "engine/ui/Bar.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"

// Returns the alpha, from 0 to 1, of the sprite's pixel at this place. Pictures are decoded once
// per file and then kept.
static float OpacityOf(const Sprite& sprite, Vector2 share) {  // share: 0,0 is the lower left corner, 1,1 the upper right
    static std::map<std::string, Picture> pictures;
    const std::string& file = sprite.texture->File();
    auto found = pictures.find(file);
    if (found == pictures.end()) {
        std::optional<std::string> bytes = Content::Read(file);
        std::optional<Picture> picture = bytes ? Picture::FromPng(*bytes) : std::nullopt;
        // A file that cannot be read is stored as a default picture, so it is not tried again for
        // the next point.
        found = pictures.emplace(file, picture.value_or(Picture())).first;
    }
    const Picture& picture = found->second;
    // Rows count from the top but shares from the bottom, hence 1 - share.y. In an area with y 10
    // and height 20, a share of 0.25 gives row 10 + 15 = 25.
    int x = int(sprite.area.x + share.x * sprite.area.width), y = int(sprite.area.y + (1 - share.y) * sprite.area.height);
    if (x < 0 || y < 0 || x >= picture.width || y >= picture.height) return 0;
    // A pixel has four bytes, with alpha last: x 2, y 1 in a picture 10 wide reads byte 12 * 4 + 3
    // = 51.
    return float(picture.pixels[size_t(y * picture.width + x) * 4 + 3]) / 255;
}

// The alignment's number counts halves of the free width: for words 40 wide in an area of 100, the
// values 0, 1 and 2 shift them by 0, 30 and 60. Vertically the words are always centered.
Rect PaintedWidgets::TextArea(Label& label) {
    Rect area = label.widget->Area();
    TextLayout layout;
    layout.Set(label.text, *label.style, {area.width, area.height}, label.align, label.fit, label.readsMarkup);
    Vector2 size = layout.Size();
    return {area.x + (area.width - size.x) * float(int(label.align)) / 2, area.y + (area.height - size.y) / 2, size.x, size.y};
}

PaintedWidgets::PaintedWidgets(const SceneObject& screen) {
    // Starts only at the screen itself and at widgets with none above them. The others are reached
    // through their parents, and would be listed twice if they were started here too.
    for (Widget& widget : screen.GetAllInChildren<Widget>(SceneObject::ActiveOnly))
        if (&widget.Object() == &screen || !widget.Above()) Add(widget, {}, {});
    std::stable_sort(layers.begin(), layers.end(), [](const Layer& a, const Layer& b) { return a.order < b.order; });
}

// The pen and the clips are copies, so changes reach the children but not the siblings. Opacity
// multiplies on the way down, 0.5 within 0.5 giving 0.25, and a fully transparent widget drops its
// whole subtree.
void PaintedWidgets::Add(Widget& widget, Pen pen, std::vector<std::pair<Transform, Rect>> clips) {
    pen.look.color.a *= widget.opacity;
    if (pen.look.color.a <= 0) return;
    std::vector<WidgetPart*> parts;
    for (Component* each : widget.Object().Components())
        if (auto* part = dynamic_cast<WidgetPart*>(each); part && part->IsActive()) parts.push_back(part);
    // All parts change the pen before the first is listed, so each layer gets the final pen
    // whatever the order of the components.
    for (WidgetPart* part : parts) part->Begin(pen);
    for (WidgetPart* part : parts) Add(*part, pen, clips);
    // Added after the widget's own parts, so a clipping part limits only the children.
    for (WidgetPart* part : parts)
        if (part->Clips()) clips.emplace_back(widget.Object().World(), widget.Area());
    for (SceneObject* child : widget.Object().Children())
        if (Widget* below = child->IsActive() ? child->Get<Widget>() : nullptr) Add(*below, pen, clips);
}

void PaintedWidgets::Add(WidgetPart& part, const Pen& pen, const std::vector<std::pair<Transform, Rect>>& clips) {
    Rect area = part.widget->Area();
    Layer layer{&part, part.Object().World(), area, nullptr, true, pen.look.color.a, pen.order.order, clips};
    if (auto* label = dynamic_cast<Label*>(&part)) {
        if (label->text.empty()) return;
        layer.area = TextArea(*label);
        layer.opacity *= label->color.a;
    } else if (auto* image = dynamic_cast<Image*>(&part)) {
        if (!image->sprite || image->amount <= 0) return;
        layer.sprite = &*image->sprite;
        layer.opacity *= image->color.a;
        // Here the flag says whether the picture fills the area regardless of its proportions.
        // From the assignment after the proportions are handled, it says whether the sprite is
        // sliced, which is what Hides expects.
        layer.isStretched = image->scaling != ImageScale::Fit && image->scaling != ImageScale::Cover;
    } else if (auto* button = dynamic_cast<Button*>(&part)) {
        if (!button->style->face) return;
        layer.sprite = &*button->style->face;
    } else if (dynamic_cast<ProgressBar*>(&part) == nullptr) return;
    if (layer.sprite) {
        bool isSliced =
            std::any_of(std::begin(layer.sprite->border), std::end(layer.sprite->border), [](float each) { return each > 0; });
        if (!isSliced && !layer.isStretched) {  // the picture keeps its proportions
            Vector2 size = layer.sprite->size;
            // The smaller factor keeps the picture inside: 100 by 50 in an area of 200 by 200 gets
            // min(2, 4) = 2, so it becomes 200 by 100 with 50 free above and below.
            float scale = std::min(area.width / size.x, area.height / size.y);
            layer.area = {area.Center().x - size.x * scale / 2, area.Center().y - size.y * scale / 2, size.x * scale,
                          size.y * scale};
        }
        layer.isStretched = isSliced;
    }
    layers.push_back(std::move(layer));
}

bool PaintedWidgets::Layer::Hides(Vector2 point) const {
    constexpr float hidden = 0.5f;
    // Pixels can only lower the opacity, so a layer below one half is ruled out without reading
    // its picture.
    if (opacity < hidden) return false;
    // Each clip is a rectangle in its own widget's coordinates, so the point is converted for each
    // of them.
    for (const auto& [window, shown] : clips)
        if (!shown.Contains(window.Inverse() * point)) return false;
    Vector2 inside = place.Inverse() * point;
    if (!area.Contains(inside)) return false;
    if (!sprite) return true;
    // A sliced sprite is stretched unevenly, so its middle pixel stands for the whole area.
    // Otherwise the pixel under the point decides: alpha 0.6 at opacity 0.8 gives 0.48 and does
    // not hide.
    Vector2 share =
        isStretched ? Vector2(0.5f, 0.5f) : Vector2((inside.x - area.x) / area.width, (inside.y - area.y) / area.height);
    return OpacityOf(*sprite, share) * opacity >= hidden;
}

std::string PaintedWidgets::FindCover(Label& label) const {
    auto own = std::find_if(layers.begin(), layers.end(), [&](const Layer& each) { return each.part == &label; });
    // A label that is inactive, empty or transparent has no layer, so the result is the same as
    // for an uncovered one.
    if (own == layers.end()) return "";
    // Each sampled point stands for 3 by 3 units. At text size 30 the limit is 180, so a cover
    // needs at least 21 points, 189 units.
    constexpr float step = 3;
    // The covered area may be as large as `least`, which is only a part of a letter.
    float size = label.style->size, least = 0.2f * size * size;
    // Letters do not fill the height of their line, and their edges may be covered.
    Rect area{own->area.x, own->area.y + 0.25f * size, own->area.width, own->area.height - 0.5f * size};
    // Each layer is measured alone, so small covers by several layers do not add up.
    for (auto over = own + 1; over != layers.end(); over++) {
        float covered = 0;
        for (float y = area.y + step / 2; y < area.y + area.height; y += step)
            for (float x = area.x + step / 2; x < area.x + area.width; x += step) {
                Vector2 point = own->place * Vector2(x, y);
                // Points where the label itself is clipped do not count, since no text is visible
                // there.
                bool isShown = std::all_of(own->clips.begin(), own->clips.end(),
                                           [&](const auto& clip) { return clip.second.Contains(clip.first.Inverse() * point); });
                if (isShown && over->Hides(point)) covered += step * step;
            }
        if (covered > least) return over->part->Object().Parent()->name + "/" + over->part->Object().name;
    }
    return "";
}
