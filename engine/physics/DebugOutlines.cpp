/*
 * Shows the shapes as the library has them, not as the components describe them. For each fixture,
 * CornersOf gives the outline in the body's coordinates, and DrawColliders places it with the
 * body's position and angle. Both this drawing and the number of bodies are registered with
 * DebugView at the start.
 */
#include "engine/core/AtStart.hpp"
#include "engine/drawing/DebugView.hpp"
#include "engine/physics/PhysicsWorld.hpp"

static std::vector<Vector2> CornersOf(const b2Shape& shape) {
    std::vector<Vector2> corners;
    if (shape.GetType() == b2Shape::e_polygon) {
        const auto& polygon = static_cast<const b2PolygonShape&>(shape);
        for (int i = 0; i < polygon.m_count; i++) corners.push_back(FromBox(polygon.m_vertices[i]));
    } else if (shape.GetType() == b2Shape::e_chain) {
        // The library stores a loop with its first corner repeated at the end, so its line closes
        // by itself.
        const auto& chain = static_cast<const b2ChainShape&>(shape);
        for (int i = 0; i < chain.m_count; i++) corners.push_back(FromBox(chain.m_vertices[i]));
    } else {
        // Colliders make only polygons, chains and circles, so what is left is a circle. A new
        // kind of shape needs a branch of its own.
        const auto& circle = static_cast<const b2CircleShape&>(shape);
        // 16 corners at 22.5 degrees make the full 360.
        for (int i = 0; i < 16; i++)
            corners.push_back(Transform::Of(FromBox(circle.m_p), float(i) * 22.5f, {1, 1}) * Vector2(circle.m_radius, 0));
    }
    return corners;
}

// Triggers are green, solid colliders red.
static void DrawColliders() {
    for (b2Body* body = PhysicsWorld::Get().GetBodyList(); body; body = body->GetNext())
        for (b2Fixture* form = body->GetFixtureList(); form; form = form->GetNext())
            DebugView::DrawOutline(CornersOf(*form->GetShape()),
                                   Transform::Of(FromBox(body->GetPosition()), body->GetAngle() * degreesOfRadian, {1, 1}),
                                   form->IsSensor() ? Color{0.3f, 1, 0.4f, 0.9f} : Color{1, 0.3f, 0.25f, 0.9f},
                                   SortingLayer::Foreground, form->GetType() != b2Shape::e_chain);
}

AT_START(DebugView::ListOutlines(&DrawColliders));
AT_START(DebugView::ListNumber("bodies", [] { return double(PhysicsWorld::bodies.size()); }));
