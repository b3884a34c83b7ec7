// Components of Scenes/RadarChartTest: the chart beside its numbers.
#include "engine/core/Random.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/progression/heroes/UI_StatsRadarChart.hpp"

// One Stats object is shown as a chart and as lines of text, and a button fills it with random
// amounts. Testing creates the object and hands the same pointer to both views, so a click changes
// what both of them hold, and the text follows through OnStatsChanged. Until SetStats has been
// called, a click does nothing.
struct COMPONENT(UI_TestStatsRadarChart, Component) {
    CHILD(Button, buttonRandom);
    CHILD(Label, textStats);

    void SetStats(std::shared_ptr<Stats> shown) {
        stats = std::move(shown);
        stats->OnStatsChanged += {this, &UI_TestStatsRadarChart::UpdateTexts};
        // Subscribing raises no event by itself, so the first text has to be written here.
        UpdateTexts();
    }

    void OnCreate(Hook) override { buttonRandom->OnClick += {this, &UI_TestStatsRadarChart::Randomize}; }

private:
    void Randomize() {
        for (int type = 0; stats && type < Stats::count; type++)
            stats->SetStatAmount(Stats::Type(type), Random::Below(Stats::STAT_MAX + 1));
    }
    void UpdateTexts() {
        // The names are looked up by the numeric value of Stats::Type, so they must stand in the
        // order of that enum.
        static constexpr const char* names[Stats::count] = {"Attack", "Defence", "Speed", "Mana", "Health", "Crit"};
        std::string lines;
        for (int type = 0; type < Stats::count; type++)
            lines += fmt::format("{}{} {}", type > 0 ? "\n" : "", names[type], stats->GetStatAmount(Stats::Type(type)));
        textStats->SetText(lines);
    }

    std::shared_ptr<Stats> stats;
};

struct COMPONENT(Testing, Component) {
    CHILD(UI_StatsRadarChart, uiStatsRadarChart);
    CHILD(UI_TestStatsRadarChart, uiTestStatsRadarChart);

    void OnStart(Hook) override {
        auto stats = std::make_shared<Stats>(10, 2, 5, 10, 7, 10);
        uiStatsRadarChart->SetStats(stats);
        uiTestStatsRadarChart->SetStats(stats);
    }
};
