/*
 * Turns six normalized stats into a fan of triangles around a centre and draws it over rings of
 * the same shape. SetStats subscribes to changes, and a change rebuilds the mesh that Draw then
 * reuses.
 */
#include "game/progression/heroes/UI_StatsRadarChart.hpp"

#include <cmath>
#include <numbers>

REGISTER(UI_StatsRadarChart);

static UI_StatsRadarChart::Mesh RadarMesh(const Stats& stats, Color center, Color rim) {
    constexpr float radius = 135;
    UI_StatsRadarChart::Mesh mesh{};
    mesh[0].color = center;
    for (int k = 0; k < Stats::count; k++) {
        // Corners lie 60 degrees apart: k = 0 gives 30 degrees and the direction (-0.5, 0.87), k =
        // 1 gives -30 degrees and (0.5, 0.87).
        float angle = float(30 - k * 60) * std::numbers::pi_v<float> / 180;
        float length = radius * stats.GetStatAmountNormalized(Stats::Type(k));
        mesh[size_t(k + 1)] = {Vector2(-std::sin(angle), std::cos(angle)) * length, {1, 1}, rim};
    }
    return mesh;
}

void UI_StatsRadarChart::SetStats(std::shared_ptr<Stats> shown) {
    stats = std::move(shown);
    stats->OnStatsChanged += {this, &UI_StatsRadarChart::UpdateStatsVisual};
    UpdateStatsVisual();
}

void UI_StatsRadarChart::UpdateStatsVisual() { mesh = RadarMesh(*stats, centerColor, rimColor); }

void UI_StatsRadarChart::Draw(const Pen& pen) {
    // The last triangle returns to corner 1 to close the hexagon.
    static constexpr uint16_t triangles[] = {0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6, 0, 6, 1};
    auto draw = [&](const Mesh& corners) {
        Renderer::DrawTriangles(nullptr, corners, triangles, Object().World(), pen.look, pen.order);
    };
    for (int ring = Stats::STAT_MAX; ring > 0; ring -= 2)
        draw(RadarMesh({ring, ring, ring, ring, ring, ring}, webColor, webColor));
    draw(mesh);
}
