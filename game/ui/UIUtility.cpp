#include "game/ui/UIUtility.hpp"

#include <numeric>

#include "engine/core/Random.hpp"
#include "engine/ui/Label.hpp"

void UIUtility::SetTextOrHide(Label& label, const std::string& text) {
    label.SetActive(!text.empty());
    label.SetText(text);
}

int UIUtility::GetRandom(int min, int max) { return min < max ? min + Random::Below(max - min + 1) : min; }
float UIUtility::GetRandom(float min, float max) { return min < max ? Random::Between(min, max) : min; }
bool UIUtility::GetRandom(float rate) { return rate > 0 && (rate >= 100 || Random::Between(0, 100) < rate); }

int UIUtility::GetRandomPoint(const std::vector<float>& points) {
    float sum = std::accumulate(points.begin(), points.end(), 0.f);
    if (sum == 0) return 0;
    float draw = Random::Between(0, sum), reached = 0;
    for (size_t i = 0; i < points.size(); i++)
        if ((reached += points[i]) > draw) return int(i);
    return int(points.size()) - 1;
}
