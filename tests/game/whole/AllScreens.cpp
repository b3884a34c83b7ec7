// Opens every tab of every screen, in every language and aspect ratio, and finds texts that cannot be read.
#include "engine/drawing/Screen.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/core/text/Localization.hpp"
#include "tests/support/PaintedWidgets.hpp"
#include "tests/support/ScreenTour.hpp"

namespace {
constexpr Vector2 usualShape{1280, 720}, otherShapes[] = {{960, 720}, {1600, 720}};  // 16:9; 4:3 and 20:9

// Tells why the label's text cannot be read; empty if it can.
std::string FindTextFault(Label& label) {
    // Lengths are in the label's own units. With a share of 0.55, a text that is naturally 200
    // wide may shrink to 110, but no further.
    constexpr float slack = 2, smallestShare = 0.55f;
    Rect area = label.widget->Area();
    TextLayout fitted, natural;
    // Lays the text out twice: once as the label shows it, and once without an area or fitting, to
    // learn the natural width that shrinking is measured against.
    fitted.Set(label.text, *label.style, {area.width, area.height}, label.align, label.fit, label.readsMarkup);
    natural.Set(label.text, *label.style, {}, label.align, TextFit::None, label.readsMarkup);
    Vector2 size = fitted.Size();
    // One line at size 20 and line height 1.2 is 24 high, below the limit of 36; two lines are 48.
    // A single line may be higher than its label, so only its width is checked.
    bool isOneLine = size.y < 1.5f * label.style->size * label.style->lineHeight;
    if (size.x > area.width + slack || (!isOneLine && size.y > area.height + slack)) return "is larger than its label";
    if (label.fit == TextFit::Shrink && size.x < smallestShare * natural.Size().x) return "has shrunk too far";

    // Outside lists, the text must be on the screen. In a list, only the direction that does not scroll is checked.
    Vector2 corner{area.x + (area.width - size.x) * float(int(label.align)) / 2, area.y + (area.height - size.y) / 2};
    Vector2 low = label.Object().World() * corner, high = label.Object().World() * (corner + size);
    // Upwards and downwards, the tolerance grows with the font: size 30 may stick out by 6, while
    // sideways it is always `slack`.
    auto isOutside = [&](Vector2 least, Vector2 most, bool inX, bool inY) {
        float lineGap = 0.2f * label.style->size;
        return (inX && (low.x < least.x - slack || high.x > most.x + slack)) ||
            (inY && (low.y < least.y - lineGap || high.y > most.y + lineGap));
    };
    ScrollView* list = label.Object().GetInParents<ScrollView>();
    if (!list) return isOutside({}, Screen::Size(), true, true) ? "leaves the screen" : "";
    Rect window = list->widget->Area();
    Transform place = list->Object().World();
    // Brings the list's corners into the same space as `low` and `high`, or they could not be
    // compared.
    Vector2 least = place * Vector2(window.x, window.y),
            most = place * Vector2(window.x + window.width, window.y + window.height);
    return isOutside(least, most, !list->isHorizontal, list->isHorizontal) ? "is cut by its list" : "";
}

class TextReader : public ScreenTour {
public:
    using ScreenTour::ScreenTour;

private:
    void Look(SceneObject& screen) override {
        Read(screen);
        for (Vector2 shape : otherShapes) {
            TurnTo(shape);
            Read(screen);
        }
        // Must come before the pictures, so that they are taken in 16:9 and the next screen does
        // not inherit 20:9.
        TurnTo(usualShape);
        play.SavePictures(fmt::format("{}/{}{}{}", Localization::Language(), screen.name, tab.empty() ? "" : "-", tab));
    }
    void TurnTo(Vector2 shape) {
        Screen::pixels = shape;
        play.Run(0.04);  // lists adapt to the new size one tick later
    }
    void Read(SceneObject& screen) {
        // Built anew for each shape, after the layout has adapted.
        PaintedWidgets painted(screen);
        for (Label& label : screen.GetAllInChildren<Label>(SceneObject::ActiveOnly)) {
            if (label.text.empty()) continue;
            std::string fault = FindTextFault(label), where = label.Object().Parent()->name + "/" + label.Object().name;
            // A cover is only looked for if the text has no other fault, so each label gets one
            // reason at most.
            if (std::string cover = fault.empty() ? painted.FindCover(label) : ""; !cover.empty())
                fault = "is covered by " + cover;
            // The key contains neither tab nor shape: a label that fails in all three shapes is
            // reported once, with the first. The order of the conditions matters, since a readable
            // label must not be entered.
            if (!fault.empty() && told.insert(screen.name + where).second)
                FAIL_CHECK(fmt::format("{} {} {}: \"{}\" {} at {}x{}", screen.name, tab, where, label.text, fault,
                                       Screen::pixels.x, Screen::pixels.y));
        }
    }

    // Lives as long as its reader, and each language has its own, so a fault is told again in the
    // next language.
    std::set<std::string> told;
};
}  // namespace

TEST_CASE("Every screen opens in every language, and all of its text can be read") {
    const char* only = std::getenv("TEXTS");
    for (const std::string& language : Localization::Languages()) {
        if (only && language != only) continue;
        CAPTURE(language);
        TextReader(language).VisitAll();
    }
}
