// Opens every screen as a player with 1,000 pieces of equipment, and prints the longest tick until the screen has settled.
#include "bench/Bench.hpp"
#include "engine/app/TickMeter.hpp"
#include "engine/drawing/Screen.hpp"
#include "engine/drawing/TexturePages.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/ScreenTour.hpp"

namespace {
class ScreenTimer : public ScreenTour {
public:
    explicit ScreenTimer(Costs& costs) : costs(costs) {
        OwnThousandPieces();
        TickMeter::shows = false;  // frames are prepared, but not painted: that is the graphics card's work
        TickMeter::draws = true;   // prepares frames, because textures are only loaded in advance meanwhile
        TexturePages::waits = false;
        play.Run(5);  // until the menu has finished loading
        TickMeter::onTick = [this, &costs](double time) {
            Ref<MenuManager> menu = MenuManager::Instance();
            Ref<IBasePanel> top = menu ? menu->GetPanelTop() : nullptr;
            if (top != shown) Begin();  // drops the time measured before this screen, such as that of a battle
            shown = top;
            bool isCovered = PanelLoading::Instance()->goLoading->IsActive();
            float& most = isCovered ? costs.back() : longest;
            most = std::max(most, float(time));
        };
    }

private:
    void Look(SceneObject&) override { Begin(); }
    void HandleOnOpen(IBasePanel& panel) override {
        costs[size_t(panel.panelType)] = longest;
        Begin();
    }
    void Begin() { longest = 0; }

    Costs& costs;
    Ref<IBasePanel> shown;
    float longest = 0;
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
    Print("behind the loading screen, the longest tick", costs.back() * 1000, "ms");
}
BENCH(Screens, BenchScreens);
}  // namespace
