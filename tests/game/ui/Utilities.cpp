/*
 * These cases pin down the edges of small UIUtility helpers: list access, colour and size changes,
 * and the reading of a drop-down. Each calls a helper with values at or beyond its limits, and
 * checks that whatever the helper is not meant to touch keeps its value.
 */
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/items/GradeType.hpp"
#include "game/ui/UIUtility.hpp"
#include "tests/support/Support.hpp"

TEST_CASE("List access clamps the index, or grows the list when asked to") {
    std::vector<int> items{7, 8};
    // A negative index gives the first item, even when growing is allowed.
    CHECK(UIUtility::GetItemIndex(-1, items, true) == 7);
    CHECK(UIUtility::GetItemIndex(5, items, false) == 8);
    CHECK(items.size() == 2);
    // Growing makes the index valid: index 5 needs six items, and the new ones are zero.
    CHECK(UIUtility::GetItemIndex(5, items, true) == 0);
    CHECK(items.size() == 6);

    ExpectedLog log;
    std::vector<bool> flags{false, true};
    int errors = Log::errors;
    // Index 2 is one past the end, so the last flag, true, is returned and one error is logged.
    CHECK(UIUtility::GetItemIndex(2, flags, false));
    CHECK(Log::errors == errors + 1);
}

TEST_CASE("Fading a group changes only the alpha of the active images under its first child") {
    Scene scene;
    SceneObject& group = SceneObject::Make("Group");
    auto add = [](SceneObject& parent) -> Image& {
        SceneObject& child = SceneObject::Make("Picture");
        child.SetParent(parent);
        return child.Add<Image>();
    };
    // Two images lie below the first child, one of them switched off. The second child is the
    // sibling that must stay as it is.
    Image &first = add(group), &second = add(group), &nested = add(first.Object()), &hidden = add(first.Object());
    hidden.SetActive(false);
    nested.color = Color{0.25f, 1, 1, 1};
    UIUtility::SetChangeAllAnphaColor(group, 0.5f);
    CHECK(first.color.a == 0.5f);
    CHECK(nested.color.a == 0.5f);
    CHECK(nested.color.r == 0.25f);
    CHECK(second.color.a == 1);
    CHECK(hidden.color.a == 1);
}

TEST_CASE("A bar grows to its full width at most, and a text fades in its own colour") {
    Scene scene;
    SceneObject& bar = SceneObject::Make("Bar");
    bar.SetLocalScale({0.5f, 3});
    // 1.4 is cut to 1, but there is no lower limit, so -0.2 stays. The height of 3 is kept.
    for (auto [size, width] : {std::pair(1.4f, 1.f), {-0.2f, -0.2f}}) {
        UIUtility::SetSizeX(bar, size);
        CHECK(bar.LocalScale() == Vector2(width, 3));
    }
    Label& label = SceneObject::Make("Text").Add<Label>();
    label.color = Color{0.25f, 1, 1, 1};
    UIUtility::SetAlpha(label, 0.5f);
    CHECK(Color(label.color) == Color{0.25f, 1, 1, 0.5f});
}

TEST_CASE("A drop-down's caption names a value") {
    Scene scene;
    DropDown& list = SceneObject::Make("List").Add<DropDown>();
    list.SetOptions({"Epic", "?"});
    CHECK(UIUtility::ToEnum<GradeType>(list) == GradeType::Epic);
    list.Choose(1);
    // "?" names no grade, so the result falls back to Common.
    CHECK(UIUtility::ToEnum<GradeType>(list) == GradeType::Common);
}
