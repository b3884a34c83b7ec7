/*
 * Converts positions between world, viewport and screen, and finds the visible part of the world.
 * The conversions all go through ToClip or its inverse, so they agree.
 */
#include "engine/drawing/Camera.hpp"

#include <algorithm>

Vector2 Screen::Size() { return pixels * (1 / PixelsPerPoint()); }
// The smaller ratio counts, so at least 1280 x 720 points fit: 1920 x 1200 pixels give 1.5, hence
// 1280 x 800 points.
float Screen::PixelsPerPoint() { return std::min(pixels.x / 1280, pixels.y / 720); }

Transform Camera::ToClip() {
    float height = 1 / view.size, width = height * Screen::pixels.y / Screen::pixels.x;
    // Works from right to left: the view's centre moves to the origin, then the roll is undone,
    // then the size is scaled.
    return Transform{width, 0, 0, height, {}} * Transform::Of({}, -view.roll, {1, 1}) * Transform{1, 0, 0, 1, -view.center};
}

Vector2 Camera::ToViewport(Vector2 world) { return (ToClip() * world + Vector2(1, 1)) * 0.5f; }
Vector2 Camera::FromViewport(Vector2 share) { return ToClip().Inverse() * (share * 2 - Vector2(1, 1)); }
Vector2 Camera::ToScreen(Vector2 world) { return ToViewport(world) * Screen::Size(); }
Vector2 Camera::ToWorld(Vector2 screen) { return FromViewport({screen.x / Screen::Size().x, screen.y / Screen::Size().y}); }

// Gives the upright box around the turned view, so with a roll Sees can accept areas just outside
// the screen's corners.
Rect Camera::Area() {
    Transform turned = Transform::Of({}, view.roll, {1, 1});
    float half = view.size * Screen::pixels.x / Screen::pixels.y;
    float x = std::abs(turned.xx) * half + std::abs(turned.yx) * view.size,
          y = std::abs(turned.xy) * half + std::abs(turned.yy) * view.size;
    return {view.center.x - x, view.center.y - y, 2 * x, 2 * y};
}

bool Camera::Sees(Rect area) {
    Rect seen = Area();
    return area.x < seen.x + seen.width && seen.x < area.x + area.width && area.y < seen.y + seen.height &&
        seen.y < area.y + area.height;
}
