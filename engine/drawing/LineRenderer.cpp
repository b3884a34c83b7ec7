/*
 * Builds a band with one ribbon point per line point, its width and colour blended between the two
 * ends, and hands it to DrawRibbon.
 */
#include "engine/drawing/LineRenderer.hpp"

#include "engine/drawing/Ribbon.hpp"

REGISTER(LineRenderer);

void LineRenderer::Draw(const Look& above, const DrawOrder& order) {
    std::vector<RibbonPoint> band;
    for (size_t i = 0; i < points.size(); i++) {
        // The share counts points, not distance. A single point gets 0 instead of 0 / 0.
        float share = points.size() > 1 ? float(i) / float(points.size() - 1) : 0;
        band.push_back({points[i], Lerp(width, endWidth < 0 ? width : endWidth, share), Lerp(Color(), endColor, share)});
    }
    DrawRibbon(band, sprite, inWorld ? Transform() : Object().World(), above * GetLook(), inWorld ? order.Still() : order);
}
