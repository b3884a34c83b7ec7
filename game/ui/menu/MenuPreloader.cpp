// Loads the assets of the menu's screens in advance, one in each tick, so that no screen stutters when it is first opened.
// All assets stay cached, so later visits to the menu cost nothing.
#include "engine/core/ContentAhead.hpp"
#include "engine/core/SceneObject.hpp"
#include "engine/core/Templates.hpp"
#include "engine/skeleton/Skeleton.hpp"
#include "engine/ui/Theme.hpp"
#include "game/battle/BattlePaths.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/FrameTable.hpp"
#include "game/config/BaseData.hpp"
#include "game/server/local/Rivals.hpp"
#include "game/ui/PanelType.hpp"
#include "game/ui/widgets/UIHero.hpp"

static constexpr void (*largeMenuTables[])(BaseData&) = {
    [](BaseData& data) { data.CampaignData(); }, [](BaseData& data) { data.AccessoryData(); },
    [](BaseData& data) { data.StatData(); },     [](BaseData& data) { data.ShopData(); },
    [](BaseData& data) { data.GachaData(); },
};

struct COMPONENT(MenuPreloader, Component) {
    FIELD(std::vector<PanelType>, screens);  // screens with large templates, which load slowly

    void OnStart(Hook) override { Run(); }

    // Glyphs are rasterised when they are first drawn, which takes too long for a whole screen of them. So a few are drawn
    // invisibly in each frame.
    void OnDraw(Hook) override {
        static constexpr const char* groups[] = {"ABCDEFGHIJKLMNOPQRSTUVWXYZ", "abcdefghijklmnopqrstuvwxyz",
                                                 "0123456789.,:/%+-()!?'"};
        const Theme::Texts& styles = Theme::Get().texts;
        size_t next = groupsDrawn / std::size(groups);
        if (next == styles.size()) return;
        const TextStyle& style = std::next(styles.begin(), long(next))->second;
        const char* letters = groups[groupsDrawn++ % std::size(groups)];
        if (style.size > 50) return;  // large sizes are used for few words, and would fill much memory
        TextLayout text;
        text.Set(letters, style);
        text.Draw({}, {{1, 1, 1, 0}}, {SortingLayer::Interface});
    }

private:
    size_t groupsDrawn = 0;

    // A hero's skeleton can take longer than a tick, so the skeletons come first, while the loading screen is still up.
    Routine Run() {
        std::vector<UnitType> heroes;
        for (UnitType type : ValuesOf<UnitType>())
            if (GamePlayUtility::IsHero(type) && type != UnitType::Goro && UIHero::HasFigure(type))  // Goro has no unit table
                heroes.push_back(type);
        BattlePaths::ReadFiguresAhead(heroes);
        while (ContentAhead::IsBusy()) co_await NextFrame();
        for (UnitType hero : heroes) {
            co_await NextFrame();
            Skeleton::Load("Units/" + std::string(NameOf(hero)));
        }
        for (UnitType hero : heroes) {  // loads effects and sounds, which the first battle would otherwise load in one tick
            co_await NextFrame();
            if (const Skeleton* skeleton = Skeleton::Load("Units/" + std::string(NameOf(hero)))) FrameTable::Of(*skeleton);
        }
        for (UnitType hero : heroes) {
            co_await NextFrame();
            BaseData::Instance().UnitData(hero);
        }
        for (auto load : largeMenuTables) {
            co_await NextFrame();
            load(BaseData::Instance());
        }
        for (PanelType screen : screens) {
            co_await NextFrame();
            Templates::Load("UI/Screens/" + std::string(NameOf(screen)));
        }
        do co_await NextFrame();  // one rival of the local server per tick, or the first ranking would make all at once
        while (Rival::MakeNext());
    }
};
