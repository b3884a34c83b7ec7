// The colours and the light that all stages of one look share. What a file leaves out stays as here: a clear day.
#pragma once
#include "tools/art/Paint.hpp"

ENUM(CloudKind, None, Streaks, Heaps, Cover)
ENUM(CapKind, None, Snow, Moss)

struct StageLook {
    // The sky, from above down to the horizon.
    FIELD(Color, top, Hex("3f7fd0"));
    FIELD(Color, high, Hex("6fb0ea"));
    FIELD(Color, low, Hex("b4e0f4"));
    FIELD(Color, horizon, Hex("fdf3cf"));
    FIELD(Vector2, sun, -3, 5.2);  // metres from the middle of the view and above the ground
    FIELD(float, sunSize, .55);    // its radius; 0 for none
    FIELD(float, moon);            // above 0 the sun is a moon: the share of its face in shadow
    FIELD(Color, sunColor, Hex("fffbe6"));
    FIELD(Color, glow, Hex("fff2c0"));
    FIELD(float, stars);  // 0 to 1
    FIELD(CloudKind, clouds, CloudKind::Heaps);
    FIELD(Color, cloud, Hex("ffffff"));
    FIELD(Color, cloudShade, Hex("a9c6e6"));

    // The light.
    FIELD(Color, ambient, Hex("ffffff"));  // falls on everything; at night blue and dark
    FIELD(Color, light, Hex("fff3c4"));    // on the edges that face the sun
    FIELD(Color, haze, Hex("c4e2f4"));     // lies before what is far
    FIELD(Color, mist, Hex("a4cfc4"));     // and this one at the foot of what is near
    FIELD(float, haziness, 1);
    FIELD(CapKind, cap, CapKind::None);  // what lies on everything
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

// The distances at which things stand, from the back. Each has its own haze, detail and share of the camera's way.
ENUM(Plane, Sky, Far, Hills, Wood, Near, Road, Front)
struct PlaneTraits {
    float follow;  // 1 stays with the camera, 0 stands in the world, below 0 is nearer than the road
    float detail;  // pixels a metre
    float haze;    // share of the haze over the whole thing
    float mist;    // more of it at the foot
    float mistHeight;
    float rise;   // where its ground lies above the road
    float quiet;  // how much colour and contrast it loses at the height of the fighters
};
inline const PlaneTraits& TraitsOf(Plane plane) {
    static const PlaneTraits traits[] = {
        {1, 20, 0, 0, 1, 0, 0},
        {.9f, 28, .55f, .4f, 4, 1.3f, .4f},
        {.78f, 38, .42f, .5f, 2.6f, .9f, .7f},
        {.55f, 54, .2f, .62f, 3.2f, .6f, 1},
        {.22f, 76, .06f, .3f, 2, .3f, .9f},
        {0, 108, 0, 0, 1, 0, .45f},  // pixel for pixel at camera size 5 on 1920 x 1080
        {-.3f, 30, 0, 0, 1, -3.9f, 0},
    };
    return traits[int(plane)];
}
