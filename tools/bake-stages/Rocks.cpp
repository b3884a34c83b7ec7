/*
 * Builds rocks out of faceted boulders. PaintBoulder lays down an outline, covers it with
 * triangles that are light on the left and dark on the right, and adds two cracks; PaintRock and
 * PaintCrag call it several times, and later boulders overlap earlier ones.
 */
#include "tools/bake-stages/Foliage.hpp"
#include "tools/bake-stages/Thing.hpp"

void PaintBoulder(Easel& easel, double x, double half, double height) {
    cairo_t* pen = easel.pen;
    Chance& chance = easel.chance;
    Color stone = easel.look.rock;
    std::vector<Knot> outline;
    int corners = 8;
    for (int i = 0; i <= corners; i++) {
        double angle = M_PI + M_PI * i / corners, reach = chance.Between(.86, 1.08);
        // The angle runs from the left end over the top to the right end. The first and last
        // corner, where i % corners is 0, are 6 lower, which sinks the base into the ground.
        outline.push_back({x + half * reach * std::cos(angle), height * reach * std::sin(angle) + (i % corners ? 0 : 6)});
    }
    easel.Polygon(outline, stone, {height * .12, .9, .5, 2.2, 1.3});
    for (int i = 0; i < corners; i++) {
        // The left facets get lighter by .34 down to .25. On the right the tone falls from 0 to
        // -.36, and its size becomes the strength of the shade.
        float tone = i < corners / 2 ? .34f - i * .03f : -.12f * (i - corners / 2);
        TracePolygon(pen,
                     {outline[i], outline[i + 1], {x + half * chance.Between(-.22, .02), -height * chance.Between(.42, .62)}});
        Fill(pen, (tone > 0 ? LightOf(stone) : ShadeOf(stone)).WithAlpha(std::fabs(tone) + .06f));
    }
    for (int i = 0; i < 2; i++) {
        double fromX = x + half * chance.Between(-.5, .5), fromY = -height * chance.Between(.3, .8);
        cairo_move_to(pen, fromX, fromY);
        cairo_rel_line_to(pen, half * .12, height * .12);
        cairo_rel_line_to(pen, -half * .05, height * .14);
        Stroke(pen, 1.8, InkOf(stone).WithAlpha(.55f));
    }
}
static void PaintRock(Easel& easel) {
    Chance& chance = easel.chance;
    PaintBoulder(easel, chance.Between(-16, 16), 72, chance.Between(80, 108));
    PaintBoulder(easel, 66 * chance.Side(), 38, chance.Between(34, 52));
    PaintBoulder(easel, chance.Between(-40, 40), 20, 18);
}
static void PaintCrag(Easel& easel) {  // a needle of rock
    PaintBoulder(easel, 46, 64, 150);
    PaintBoulder(easel, -12, 74, 400);
    PaintBoulder(easel, -72, 50, 210);
    PaintBoulder(easel, 80, 40, 70);
}

const std::vector<Thing> rocks{
    {"Rock", 2.2f, 1.1f, 3, PaintRock},
    {"Crag", 2.6f, 4.2f, 2, PaintCrag},
};
