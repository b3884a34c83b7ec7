#include "game/ui/UIUtility.hpp"

#include "engine/ui/Label.hpp"

void UIUtility::SetTextOrHide(Label& label, const std::string& text) {
    label.SetActive(!text.empty());
    label.SetText(text);
}

Vector2 UIUtility::GetPositionFollowFillAmount(Vector2 start, Vector2 end, float fillAmount) {
    return Lerp(start, end, Clamp(fillAmount, 0, 1));
}
Vector2 UIUtility::Parabola(Vector2 start, Vector2 end, float height, float t) {
    return GetPositionFollowFillAmount(start, end, t) + Vector2(0, 4 * height * t * (1 - t));
}
