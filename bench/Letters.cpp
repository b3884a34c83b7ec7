// Opens every screen at 3840x2160, in every language, and prints how much longer its first frame takes than a later one,
// because its letters have to be rasterised.
#include "bench/Bench.hpp"
#include "engine/app/TickMeter.hpp"
#include "engine/drawing/Screen.hpp"
#include "engine/drawing/Texture.hpp"
#include "engine/drawing/TexturePages.hpp"
#include "game/core/text/Localization.hpp"
#include "tests/support/ScreenTour.hpp"

namespace {
class LetterTimer : public ScreenTour {
public:
    LetterTimer(const std::string& language, Costs& costs) : ScreenTour(language), costs(costs) {
        // Creates all texture pages in advance, so that only letters are measured. Otherwise a page is created when it is first
        // used, which takes software renderers long.
        TexturePages::usualCount = 16;
        std::vector<std::unique_ptr<Texture>> pages;
        while (int(pages.size()) < TexturePages::usualCount)
            TexturePages::Use(*pages.emplace_back(std::make_unique<Texture>(Texture::pageSize, Texture::pageSize)));
        Tick(true);
    }

private:
    void HandleOnOpen(IBasePanel& panel) override { delay = &costs[size_t(panel.panelType)]; }
    void Look(SceneObject&) override {
        Screen::pixels = {320, 180};
        Draw();  // loads the images, so that only letters are missing afterwards
        Screen::pixels = {3840, 2160};
        TexturePages::waits = false;
        float longest = Draw(), pictures = 1;
        for (; !TexturePages::HasAll(); pictures++) longest = std::max(longest, Draw());
        *delay = std::max(*delay, longest - Draw());
        costs.back() = std::max(costs.back(), pictures);
        TexturePages::waits = true;
    }
    static float Draw() {
        double begin = TickMeter::WorkTime();
        Tick(true);
        return float(TickMeter::WorkTime() - begin);
    }

    Costs& costs;
    float* delay = &costs[costs.size() - 2];  // entry in `costs` of the last opened screen; at first, that of menu and battles
};

void BenchLetters() {
    for (const std::string& language : Localization::Languages()) {
        Costs costs = RunThrice([&](Costs& costs) { LetterTimer(language, costs).VisitAll(); });
        std::vector<std::pair<float, std::string_view>> longest{{costs[costs.size() - 2], "menu and battles"}};
        for (PanelType type : ValuesOf<PanelType>())
            if (type != PanelType::none) longest.emplace_back(costs[size_t(type)], NameOf(type));
        std::ranges::sort(longest, std::greater());
        for (size_t i = 0; i < 10; i++)
            Print(fmt::format("letters of {}, {}", longest[i].second, language), longest[i].first * 1000, "ms");
        Print("until all letters of a screen are there, at most", costs.back(), "pictures");
    }
}
BENCH(Letters, BenchLetters);
}  // namespace
