/*
 * Draws the bar from its current fractions, so other code only has to set the fields. Later parts
 * cover earlier ones: lost health lies under health, and the shield covers the upper half of both.
 */
#include "game/combat/health/HealthBarView.hpp"

REGISTER(HealthBarView);

void HealthBarView::Draw(const Look& above, const DrawOrder& order) {
    Transform place = Object().World() * Transform{scale, 0, 0, scale, {}};
    Pen pen{order, above * GetLook()};
    auto drawTrack = [&](float y) {
        if (track) DrawSprite(*track, place, {-size.x / 2, y, size.x, size.y}, pen);
        // The room inside the rim: 91 by 11 points with the default size and rim.
        return Rect{rim - size.x / 2, y + rim, size.x - 2 * rim, size.y - 2 * rim};
    };
    auto drawFill = [&](SpritePart& part, SpriteRef fill, Rect room, float fraction) {
        Rect window{room.x, room.y, room.width * std::min(fraction, 1.f), room.height};
        if (fill && fraction > 0) part.Draw(*fill, place, room, window, pen);
    };
    if (showsPower) drawFill(powerPart, powerFill, drawTrack(0), power);
    // The health track moves up by one bar height to make room for the gauge.
    Rect room = drawTrack(showsPower ? size.y : 0);
    drawFill(lostPart, lostFill, room, lost);
    drawFill(healthPart, healthFill, room, health);
    drawFill(shieldPart, shieldFill, {room.x, room.y + room.height / 2, room.width, room.height / 2}, shield);
}
