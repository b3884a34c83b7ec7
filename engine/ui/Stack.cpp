/*
 * Lays out child widgets in a row, a column or a grid. For rows and columns, Add sums up the
 * children once for both passes: Measure turns the sum into a wanted size, and Arrange divides the
 * real room by it. Grid works without such a sum, as its cells share one size.
 */
#include "engine/ui/Stack.hpp"

REGISTER(Row);
REGISTER(Column);
REGISTER(Grid);

Stack::Sum Stack::Add(Vector2 room, bool isMeasured) const {
    Sum sum;
    for (Widget* widget : widget->Below()) {
        Vector2 size = isMeasured ? widget->SizeWithMargins(room) : widget->SizeIn(room) + widget->Margin(room);
        bool isStretched =
            isUpright ? widget->top.IsSet() && widget->bottom.IsSet() : widget->left.IsSet() && widget->right.IsSet();
        float length = isUpright ? size.y : size.x, across = isUpright ? size.x : size.y;
        bool isSized = isUpright ? widget->height.IsSet() : widget->width.IsSet();
        // A child grows if it has no length of its own, or if it is tied to both ends without a
        // set size.
        bool grows = std::isnan(length) || (isStretched && !isSized);
        sum.items.push_back({widget, size, grows});
        sum.growing += grows;
        if (!grows) sum.length += length;
        // fmax ignores NaN, so a child without a size across does not spoil the sum.
        sum.across = std::fmax(sum.across, across);
    }
    if (!sum.items.empty()) sum.length += gap * float(sum.items.size() - 1);
    return sum;
}

Vector2 Stack::Measure(Vector2 room, Vector2) {
    Sum sum = Add(room - pad.Sum(), true);
    Vector2 size = isUpright ? Vector2(sum.across, sum.length) : Vector2(sum.length, sum.across);
    size += pad.Sum();
    if (sum.growing) (isUpright ? size.y : size.x) = Widget::all;
    return size;
}

bool Stack::Arrange(Rect room) {
    Sum sum = Add({room.width, room.height}, false);
    float whole = isUpright ? room.height : room.width, left = whole - sum.length;
    // The gaps are already in sum.length. With a room of 300, a gap of 10, one child of 100 and
    // two growing ones, the length is 120 and each share is 90.
    float share = sum.growing ? left / float(sum.growing) : 0;
    float pen = sum.growing ? 0 : left * float(int(align)) / 2;
    for (const Item& item : sum.items) {
        float length = item.grows ? share : isUpright ? item.size.y : item.size.x;
        if (isUpright) item.widget->Place({room.x, room.y + room.height - pen - length, room.width, length});
        else item.widget->Place({room.x + pen, room.y, length, room.height});
        pen += length + gap;
    }
    return true;
}

int Grid::ColumnsIn(float width) const {
    // n cells need only n - 1 gaps, hence the added gap: a width of 312 gives 324 / 108 = 3
    // columns. The 0.01 absorbs rounding errors.
    return columns > 0 ? columns : std::max(1, int((width + gap.x + 0.01f) / (cell.x + gap.x)));
}

Vector2 Grid::Measure(Vector2 room, Vector2 given) {
    int count = int(widget->Below().size()), most = ColumnsIn(room.x - pad.Sum().x), lines = (count + most - 1) / most;
    int inLine = columns > 0 || !std::isnan(given.x) ? most : std::min(count, most);
    return Vector2(float(inLine) * (cell.x + gap.x) - gap.x, float(lines) * (cell.y + gap.y) - gap.y) + pad.Sum();
}

bool Grid::Arrange(Rect room) {
    std::vector<Widget*> all = widget->Below();
    int inLine = ColumnsIn(room.width);
    float left = room.width - float(inLine) * (cell.x + gap.x) + gap.x;
    float lines = std::ceil(float(all.size()) / float(inLine)), share = (room.height + gap.y) / lines - gap.y;
    // With 2 lines in a height of 324, the share is 336 / 2 - 12 = 156; a cell of 96 with grow 1.5
    // stops at 144.
    float high = std::max(cell.y, std::min(share, cell.y * grow));
    for (size_t i = 0; i < all.size(); i++) {
        float x = room.x + left * float(int(align)) / 2 + float(int(i) % inLine) * (cell.x + gap.x);
        float y = room.y + room.height - high - float(int(i) / inLine) * (high + gap.y);
        all[i]->Place({x, y, cell.x, high});
    }
    return true;
}
