/*
 * Helpers without state for labels, transparency, bars and points on a path.
 */
#include "game/ui/UIUtility.hpp"

#include "engine/core/Log.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"

void UIUtility::SetTextOrHide(Label& label, const std::string& text) {
    label.SetActive(!text.empty());
    label.SetText(text);
}

void UIUtility::SetAlpha(Image& image, float alpha) { image.color = Color(image.color).WithAlpha(alpha); }
void UIUtility::SetAlpha(Label& label, float alpha) { label.color = Color(label.color).WithAlpha(alpha); }

// An inactive object ends the descent, so active images beneath it keep their alpha.
static void SetAlphaOfActiveImages(SceneObject& object, float alpha) {
    if (!object.IsActiveSelf()) return;
    if (Image* image = object.Get<Image>()) UIUtility::SetAlpha(*image, alpha);
    for (SceneObject* child : object.Children()) SetAlphaOfActiveImages(*child, alpha);
}
void UIUtility::SetChangeAllAnphaColor(SceneObject& sender, float alpha) {
    if (SceneObject* first = sender.Child(0)) SetAlphaOfActiveImages(*first, alpha);
}

// Only the upper end is limited: 1.3 becomes 1, but a negative size passes through.
void UIUtility::SetSizeX(SceneObject& bar, float size) { bar.SetLocalScale({std::min(size, 1.f), bar.LocalScale().y}); }

// Only logs, and one call can log twice: index 0 in an empty list meets the first and the last
// test.
void UIUtility::LogBadIndex(int index, int count) {
    if (count == 0) Log::Error("[UIUtility] GetIndex(items == null  || items.Count == 0) index: {}", index);
    if (index < 0) Log::Error("[UIUtility] GetIndex(index < 0) index: {}", index);
    if (index >= count) Log::Error("[UIUtility] GetIndex(index >= items.Count) index: {}", index);
}

Vector2 UIUtility::GetPositionFollowFillAmount(Vector2 start, Vector2 end, float fillAmount) {
    return Lerp(start, end, Clamp(fillAmount, 0, 1));
}
Vector2 UIUtility::Parabola(Vector2 start, Vector2 end, float height, float t) {
    // With height 10 and t 0.25 the rise is 4 * 10 * 0.25 * 0.75 = 7.5. Keep t within 0 to 1: only
    // the straight part is clamped.
    return GetPositionFollowFillAmount(start, end, t) + Vector2(0, 4 * height * t * (1 - t));
}
