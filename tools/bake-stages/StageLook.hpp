// The colours and the light of a group of stages. The defaults are a clear day.
#pragma once
#include "tools/art/Paint.hpp"

ENUM(CloudKind, None, Streaks, Heaps, Cover)
ENUM(CapKind, None, Snow, Moss)

struct StageLook {
    // The sky, from top to horizon.
    FIELD(Color, top, Hex("3f7fd0"));
    FIELD(Color, high, Hex("6fb0ea"));
    FIELD(Color, low, Hex("b4e0f4"));
    FIELD(Color, horizon, Hex("fdf3cf"));
    FIELD(Vector2, sun, -3, 5.2);  // metres from the middle of the view, and above the ground
    FIELD(float, sunSize, .55);    // radius; 0: no sun
    FIELD(float, moon);            // 0: a sun; 1: a full moon; between: a crescent, thinner the greater the value
    FIELD(Color, sunColor, Hex("fffbe6"));
    FIELD(Color, glow, Hex("fff2c0"));
    FIELD(float, stars);  // amount, 0 to 1
    FIELD(CloudKind, clouds, CloudKind::Heaps);
    FIELD(Color, cloud, Hex("ffffff"));
    FIELD(Color, cloudShade, Hex("a9c6e6"));

    // The light.
    FIELD(Color, ambient, Hex("ffffff"));  // light on everything; blue and dark at night
    FIELD(Color, light, Hex("fff3c4"));    // colour of edges that face the sun
    FIELD(Color, haze, Hex("c4e2f4"));     // colour of distant things
    FIELD(Color, mist, Hex("a4cfc4"));     // colour of distant things near the ground
    FIELD(float, haziness, 1);
    FIELD(CapKind, cap, CapKind::None);  // snow or moss on all surfaces
    FIELD(Color, capColor, Hex("f2f8ff"));

    // Materials.
    FIELD(Color, leaf, Hex("4f8f3f"));
    FIELD(Color, needle, Hex("2f6b52"));
    FIELD(Color, blossom, Hex("f08fb0"));
    FIELD(Color, bark, Hex("6b4a3a"));
    FIELD(Color, rock, Hex("8a8a9a"));
    FIELD(Color, peak, Hex("7f8fb8"));
    FIELD(Color, earth, Hex("7a5638"));
    FIELD(Color, road, Hex("c09a6a"));
    FIELD(Color, brick, Hex("8f8796"));
    FIELD(Color, grass, Hex("6aa544"));
    FIELD(Color, grassTip, Hex("b6dc6a"));
    FIELD(Color, wood, Hex("9a6b42"));
    FIELD(Color, wall, Hex("e8dcc0"));
    FIELD(Color, roof, Hex("4c5a80"));
    FIELD(Color, lacquer, Hex("c83a38"));
    FIELD(Color, cloth, Hex("b8403c"));
    FIELD(Color, metal, Hex("7d8496"));
    FIELD(Color, gold, Hex("e2b04a"));
    FIELD(Color, bone, Hex("e6dcc0"));
    FIELD(Color, crystal, Hex("7fd0f0"));
    FIELD(Color, flame, Hex("ffc860"));
    FIELD(Color, water, Hex("4fa0c0"));
};

// The planes of a stage, from back to front. Each has its own haze, resolution and parallax factor.
ENUM(Plane, Sky, Far, Hills, Wood, Near, Road, Front)
struct PlaneTraits {
    float follow;  // 1 moves with the camera, 0 stays in the world, negative is closer than the road
    float detail;  // pixels per metre
    float haze;    // amount of haze
    float mist;    // additional haze near the ground
    float mistHeight;
    float rise;   // height of its ground above the road
    float quiet;  // loss of colour and contrast at the height of the fighters
};
inline const PlaneTraits& TraitsOf(Plane plane) {
    static const PlaneTraits traits[] = {
        {1, 20, 0, 0, 1, 0, 0},
        {.9f, 28, .55f, .4f, 4, 1.3f, .4f},
        {.78f, 38, .42f, .5f, 2.6f, .9f, .7f},
        {.55f, 54, .2f, .62f, 3.2f, .6f, 1},
        {.22f, 76, .06f, .3f, 2, .3f, .9f},
        {0, 108, 0, 0, 1, 0, .45f},  // the screen's own resolution, if it has 1080 rows and shows 10 metres
        {-.3f, 30, 0, 0, 1, -3.9f, 0},
    };
    return traits[int(plane)];
}
