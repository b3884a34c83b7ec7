/*
 * Checks three developer helpers: a child search by name, a collector of escaped character codes,
 * and a debug line that removes itself.
 */
#include "game/devtools/DebugLine.hpp"
#include "game/devtools/FindMissingGlyphs.hpp"
#include "game/devtools/GameEditorUtility.hpp"
#include "tests/support/Support.hpp"

TEST_CASE("FindChild returns the first match in the tree, whatever the order of the names") {
    Scene scene;
    SceneObject& a = SceneObject::Make("A");
    SceneObject& b = SceneObject::Make("B", a);
    SceneObject& c = SceneObject::Make("C", b);
    SceneObject::Make("D", a);
    CHECK(GameEditorUtility::FindChild(a, {"C", "B"}) == &b);
    // C lies one level deeper than D yet is found first, so the search must go depth-first; a
    // search level by level would return D.
    CHECK(GameEditorUtility::FindChild(a, {"D", "C"}) == &c);
    CHECK(!GameEditorUtility::FindChild(a, {"E"}));
}

TEST_CASE("Escaped character codes are collected once") {
    for (auto [input, output] : {std::pair("\\u0041 \\u00e9\\u0041\\u12", ",0041,00e9"), std::pair("plain", "")}) {
        FindMissingGlyphs glyphs{input, ""};
        glyphs.Find();
        CHECK(glyphs.textOutput == output);
    }
}

TEST_CASE("A debug line needs logging, and ends after its duration") {
    Scene scene;
    // The pass without logging comes first, since a line left from the other pass would still be
    // found.
    for (bool isShown : {false, true}) {
        Log::isShown = isShown;
        DebugLine::DrawLine({0, 0}, {1, 1}, {1, 0, 0, 1}, 1, false);
        World::Run(0.5);
        CHECK(bool(World::Find<DebugLine>()) == isShown);
    }
    World::Run(1);
    CHECK(!World::Find<DebugLine>());
}
