// Scales each child widget to fill the room, by a factor of up to `most`. For items on cards that grow with the screen.
//     Paid + Image sprite=Interface/Kit/CardEpic + Enlarge
//       reward width=100 height=100
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT(Enlarge, WidgetPart) {
    FIELD(float, most, 1.6f);

    bool Arrange(Rect room) override {
        for (Widget* widget : widget->Below()) {
            Vector2 size = widget->SizeIn({room.width, room.height});
            float scale = size.x > 0 && size.y > 0 ? Clamp(std::min(room.width / size.x, room.height / size.y), 1.f, most) : 1;
            widget->Object().SetLocalScale({scale, scale});
        }
        return false;
    }
};
