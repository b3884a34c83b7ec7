// Starts a new day while each screen of the menu is open. The screen gets its data again, which must not settle anything twice.
#include <fmt/ranges.h>

#include <regex>

#include "engine/ui/Label.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "tests/support/ScreenTour.hpp"

namespace {
class NightOwl : public ScreenTour {
    void Look(SceneObject&) override {}
    void HandleOnOpen(IBasePanel& opened) override {
        if (Scenes::Active() != "MenuScene") return;
        PanelType type = opened.panelType;
        std::string name(NameOf(type)), texts = ReadTexts(type), save = ReadSave();
        (*this)->NewDay();
        play.Run(1.5);
        CHECK_MESSAGE(ReadSave() == save, name);
        REQUIRE_MESSAGE((*this)->IsShowing(type), name);
        CHECK_MESSAGE(ReadTexts(type) == texts, name);
    }

    std::string ReadTexts(PanelType type) {
        static const std::regex countDown("[0-9]+[dhms:]+[0-9][0-9dhms:]*");
        std::vector<std::string> texts;
        for (Label& label : (*this)->GetPanel(type)->Object().GetAllInChildren<Label>(SceneObject::ActiveOnly))
            texts.push_back(std::regex_replace(label.text, countDown, "time"));
        std::ranges::sort(texts);  // sorted, since lists may reuse their rows in any order
        return fmt::format("{}", fmt::join(texts, ", "));
    }
    // The save without the play time and the time of the next stamina point.
    static std::string ReadSave() {
        std::string all = PlayerSave().GetDataJson();
        size_t statistics = all.find("AnalyticsRoamingData");
        all.erase(statistics, all.find("key_save_data", statistics) - statistics);
        return std::regex_replace(all, std::regex("\"015\":1[0-9]+"), "");
    }
};
}  // namespace

TEST_CASE("A new day settles nothing again in an open screen") { NightOwl().VisitAll(); }
