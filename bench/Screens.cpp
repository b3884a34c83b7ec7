// Every screen as a veteran with 1,000 pieces of equipment opens it: the longest tick until it has settled.
#include "bench/Bench.hpp"
#include "engine/app/TickMeter.hpp"
#include "engine/drawing/Screen.hpp"
#include "tests/support/ScreenTour.hpp"

namespace {
class ScreenTimer : public ScreenTour {
public:
    explicit ScreenTimer(Costs& costs) : costs(costs) {
        OwnThousandPieces();
        Screen::pixels = {320, 180};  // filling pictures is the graphics card's work
        TickMeter::draws = true;
        play.Run(5);  // the menu has loaded what it needs
        TickMeter::onTick = [this](double time) {
            longest = std::max(longest, float(time));
            TickMeter::draws = --ticksToDraw > 0;
        };
    }

private:
    void Look(SceneObject&) override { Begin(); }
    void LookAtPanel(IBasePanel& panel) override {
        costs[size_t(panel.panelType)] = longest;
        Begin();
    }
    void Begin() {  // only the first pictures load fonts and textures
        longest = 0;
        ticksToDraw = 10;
        TickMeter::draws = true;
    }

    Costs& costs;
    float longest = 0;
    int ticksToDraw = 0;
};

void BenchScreens() {
    Costs costs = RunThrice([](Costs& costs) { ScreenTimer(costs).VisitAll(); });
    std::vector<std::pair<float, PanelType>> longest;
    for (PanelType type : ValuesOf<PanelType>())
        if (type != PanelType::none && costs[size_t(type)] > 0) longest.emplace_back(costs[size_t(type)], type);
    std::ranges::sort(longest, std::greater());
    for (size_t i = 0; i < 10; i++) Print("opening " + NameOf(longest[i].second), longest[i].first * 1000, "ms");
    Print(fmt::format("half of all {} screens open in less than", longest.size()), longest[longest.size() / 2].first * 1000,
          "ms");
}
BENCH(Screens, BenchScreens);
}  // namespace
