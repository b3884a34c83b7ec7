/*
 * Lays the text out lazily: a new text or style only clears a flag, and the next measurement,
 * drawing or letter query builds the layout for the room it has then.
 */
#include "engine/ui/Label.hpp"

REGISTER(Label);

void Label::Changed() {
    isLaidOut = false;
    if (widget && widget->IsMeasured()) widget->Changed();
}
void Label::SetText(std::string_view value) {
    if (text == value) return;
    text = value;
    Changed();
}
void Label::SetStyle(StyleRef<TextStyle> value) {
    if (&*style == &*value) return;
    style = value;
    Changed();
}

void Label::LayOut(Vector2 room) {
    if (std::exchange(isLaidOut, true) && layout.SuitsRoom(room)) return;
    layout.Set(text, *style, room, align, fit, readsMarkup);
}

Vector2 Label::Measure(Vector2 room, Vector2 given) {
    // Without a given height, which arrives as NaN, the layout gets 0 instead.
    LayOut({room.x, std::isnan(given.y) ? 0 : given.y});
    return layout.Size();
}

Vector2 Label::Corner() {
    Rect area = widget->Area();
    LayOut({area.width, area.height});
    Vector2 size = layout.Size();
    return {area.x + (area.width - size.x) * float(int(align)) / 2, area.y + (area.height - size.y) / 2};
}

int Label::Length() {
    // Called only for its side effect: the text must be laid out for the widget's area before its
    // letters are counted.
    Corner();
    return layout.Length();
}
float Label::PenAt(int letter) { return Corner().x - widget->Area().x + layout.PenAt(letter); }

void Label::Draw(const Pen& pen) {
    if (text.empty()) return;
    Transform place = Object().World();
    place.origin = place * Corner();
    layout.SetColor(style->color * color);
    layout.Draw(place, pen.look, pen.order, visibleLetters);
}
