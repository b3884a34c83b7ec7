// Small operations used all over the game.
#pragma once
#include <algorithm>
#include <string>
#include <vector>

#include "engine/core/Action.hpp"
#include "engine/core/Math.hpp"
#include "engine/ui/DropDown.hpp"

struct Image;
struct Label;
enum class AdsPlacementType : int;

class UIUtility {
public:
    static void SetTextOrHide(Label& label, const std::string& text);  // hides an empty label, which would take up space
    static void SetAlpha(Image& image, float alpha);
    static void SetAlpha(Label& label, float alpha);
    static void SetChangeAllAnphaColor(SceneObject& sender, float alpha);  // sets alpha of active images under the first child
    static void SetSizeX(SceneObject& bar, float size);                    // sets the bar's horizontal scale, at most 1

    // The value of E whose name is the drop-down's caption, or E's zero value if no name fits.
    template <class E> static E ToEnum(const DropDown& dropdown) { return Parse<E>(dropdown.Caption()).value_or(E()); }

    // The element at the index, or the nearest one that exists; a default element if the list is empty. With autoAdddItem, the
    // list first grows until it contains the index.
    template <class T> static T GetItemIndex(int index, std::vector<T>& items, bool autoAdddItem) {
        if (autoAdddItem && index >= int(items.size())) items.resize(size_t(index) + 1);
        if constexpr (std::is_same_v<T, bool>) LogBadIndex(index, int(items.size()));
        return items.empty() ? T() : T(items[size_t(std::clamp(index, 0, int(items.size()) - 1))]);
    }

    // The point that lies fillAmount (0 to 1) of the way from start to end.
    static Vector2 GetPositionFollowFillAmount(Vector2 start, Vector2 end, float fillAmount);
    // An arc from start to end whose top lies `height` above the straight line, at t = 0.5.
    static Vector2 Parabola(Vector2 start, Vector2 end, float height, float t);

    // Plays a rewarded video. onFinish runs when it is over, whatever the result; then complete, if the reward was earned.
    static void ShowAdsReward(AdsPlacementType placement, Action<> complete, Action<> onFinish = {});
    static bool CanIgnoreAds() { return GetDayIgnoreAds() >= 0; }  // whether rewards come without a video
    static int GetDayIgnoreAds();                                  // days left without ads; -1: none

private:
    static void LogBadIndex(int index, int count);
};
