// Draws Stats as a filled hexagon over a web, clockwise from the upper left.
#pragma once
#include "engine/drawing/Renderer.hpp"
#include "engine/ui/WidgetPart.hpp"
#include "game/progression/heroes/Stats.hpp"

struct COMPONENT_BASE(UI_StatsRadarChart, WidgetPart) {
    FIELD(Color, centerColor);
    FIELD(Color, rimColor);
    FIELD(Color, webColor);

    using Mesh = std::array<Vertex, Stats::count + 1>;  // the centre, then a corner for each Stats::Type

    void SetStats(std::shared_ptr<Stats> shown);
    const Mesh& GetMesh() const { return mesh; }

    void Draw(const Pen& pen) override;

private:
    void UpdateStatsVisual();

    std::shared_ptr<Stats> stats;
    Mesh mesh{};
};
