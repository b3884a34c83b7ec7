// Whoever presses Confirm on and on pays at most once, wherever on any screen he begins, and nothing on a screen that he has just
// clicked. SCREENS="PanelShop PanelGacha" limits the tests to these screens.
#include <cstdlib>

#include "engine/ui/Focus.hpp"
#include "engine/ui/Interface.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/GearRoamingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "tests/support/Finger.hpp"
#include "tests/support/Outfitter.hpp"
#include "tests/support/ScreenTour.hpp"

namespace {
// The tour by VisitAll only fills found, through HandleOnOpen and Look. PressEverywhere then
// reopens each noted tab and starts once from each kind of widget there. Without clicks, PressOn
// counts the payments in a series of Confirms; with clicks, ClickAndPress clicks the widget and
// allows the one Confirm after it no payment at all.
class SteadyPresser : public ScreenTour {
public:
    explicit SteadyPresser(bool clicks) : clicks(clicks) {
        // The handler captures nothing and counts in a static member, so it doesn't depend on the
        // lifetime of this object.
        Services::store->OnPurchased += [](const StoreTransaction&) { purchases++; };
    }
    void PressEverywhere() {
        VisitAll();
        for (const auto& [type, tabs] : found) {
            // Cleared per panel but kept across its tabs, so a widget kind that several tabs share
            // is tried once.
            tried.clear();
            // Passes a growing prefix: for tabs A, B, C it clicks A, then A and B, then all three.
            for (size_t last = 0; last < tabs.size(); last++) PressOnTab(type, {tabs.begin(), tabs.begin() + long(last) + 1});
        }
        // Without any payment the checks in PressOn would prove nothing. A run with clicks expects
        // none, and chosen screens may sell nothing.
        CHECK((hasPaid || clicks || std::getenv("SCREENS")));
    }

private:
    // ---- the first visit notes which screens and tabs the menu has

    void HandleOnOpen(IBasePanel& panel) override { open = panel.panelType; }
    // Relies on HandleOnOpen having set open. What is seen before any panel opens goes under none,
    // which OpenAgain takes as the bare menu scene.
    void Look(SceneObject&) override {
        if (Scenes::Active() == "MenuScene") found[open].push_back(tab);
    }

    // ---- the second visit presses

    // Begins where the tab does, and then at each kind of widget on it.
    void PressOnTab(PanelType type, const std::vector<std::string>& tabs) {
        Ref<SceneObject> screen = OpenAgain(type, tabs);
        if (!screen) return;
        if (!clicks) PressOn(fmt::format("{} {}", NameOf(type), tabs.back()), nullptr);
        // Reopens before each start, since the presses may have left the screen or changed it.
        // Ends because FindNew uses up one kind per round.
        while ((screen = OpenAgain(type, tabs))) {
            WidgetPart* begin = FindNew(*screen);
            if (!begin) return;
            std::string start = fmt::format("{} {}", NameOf(type), PathOf(*begin));
            clicks ? ClickAndPress(start, *begin) : PressOn(start, begin);
        }
    }
    WidgetPart* FindNew(SceneObject& screen) {
        for (WidgetPart& part : screen.GetAllInChildren<WidgetPart>(SceneObject::ActiveOnly)) {
            bool isAside = part.FindAbove([](WidgetPart& each) { return each.widget->aside; });
            // The insertion comes last, so a widget that can't be reached now isn't marked as
            // tried and may still be found on a later tab.
            if (!isAside && part.TakesFocus() && Interface::CanReach(part) && tried.insert(KindOf(part)).second) return &part;
        }
        return nullptr;
    }

    SceneObject* OpenAgain(PanelType type, const std::vector<std::string>& tabs) {
        // Earlier presses may have led out of the menu, for example into a battle.
        if (Scenes::Active() != "MenuScene" || Place() == "loading") {
            play.Run(3);
            PanelLoading::Instance()->LoadScene("MenuScene");
            play.Run(3);
        }
        // Bounded, so that a panel that stays open can't hang the test.
        for (int pass = 0; pass < 8 && !(*this)->IsShowingMainMenu(); pass++) (*this)->CloseAllMenu();
        play.Run(0.1);
        // Comes before the screen opens and on every reopening, so that earlier payments don't
        // leave the player too poor to pay again.
        Enrich();
        if (type == PanelType::none) return SceneObject::Root().Find("MenuScene");
        Open(type, SamplePayloads()[type]);
        if (!(*this)->IsShowing(type)) return nullptr;
        SceneObject& screen = (*this)->GetPanel(type)->Object();
        // Clicks the tabs in order. The inner loop stops at the first match, as a click may change
        // the buttons it walks over.
        for (const std::string& each : tabs)
            for (Button& button : screen.GetAllInChildren<Button>(SceneObject::ActiveOnly))
                if (button.Object().Parent()->name + button.Object().name == each) {
                    button.Click();
                    play.Run(0.6);
                    break;
                }
        return &screen;
    }

    void Enrich() {
        GearRoamingData& gear = PlayerSave().GearRoamingData();
        if (gear.GetItemCount() > 60) {
            PlayerSave().AccessoryRoamingData().RemoveallAccessory();
            MakeVeteran();
        }
        gear.limitItemGear = gear.GetItemCount() + 50;  // without room, nothing can be drawn
        ForEachAmount([](Amount& amount) { amount = 100000; });
        Records().survivalUserData.stamina = 3;
        while (CountFreeRunes() < 12) Outfitter::GiveRune(2);
    }

    // Presses Confirm up to 20 times and counts payments. A null begin leaves the focus where
    // opening the screen put it; own is then empty and equals no place, so every payment counts.
    void PressOn(const std::string& start, WidgetPart* begin) {
        std::string own = begin ? PathOf(*begin) : "", before, trace;  // own: where the player has moved the focus himself
        if (begin) Focus::Set(*begin);
        int payments = 0, idle = 0;
        // Four equal presses in a row end the loop: the first sets idle to 0, the next three raise
        // it to 3.
        for (int press = 0; press < 20 && idle < 3; press++) {  // idle: how often nothing has changed
            WidgetPart* part = Focus::Get();
            // Read before the press, which may destroy the widget or open another place.
            std::string place = Place(), at = part && Focus::IsOn(*part) ? PathOf(*part) : "nothing";
            std::vector<int> owned = Owned();
            play.Press(Key::Confirm);
            play.Run(0.5);
            bool pays = HasLess(owned);
            // Whoever has moved to a button himself can go on, unless something opens.
            if (pays && (at != own || Place() != place)) payments++;
            std::string state = "\n  " + place + " " + at + (pays ? " pays" : "");
            idle = state == before ? idle + 1 : 0;
            // Assigns before first, then appends the same text to the trace.
            trace += before = state;
        }
        INFO(fmt::format("{}{}", start, trace));
        CHECK(payments <= 1);
        if (payments == 0) return;
        hasPaid = true;
        if (Scenes::Active() != "MenuScene" || Place() == "loading") return;
        // After paying, a player with only keys must still find a visible focus.
        play.Press(Key::Down);
        CHECK((Focus::Get() && Focus::IsOn(*Focus::Get())));
    }

    void ClickAndPress(const std::string& start, WidgetPart& begin) {
        std::string place = Place();
        Vector2 point = Finger::PlaceOf(begin);
        // A drag that ends where it began is a click.
        play.Drag(point, point, 0.05);
        play.Run(0.8);
        if (Place() != place) return;  // Confirm presses the main button of a screen that has opened at once
        // Taken after the click, so that whatever the click itself paid doesn't count.
        std::vector<int> owned = Owned();
        play.Press(Key::Confirm);
        play.Run(0.5);
        CHECK_MESSAGE(!HasLess(owned), start);
    }

    // Compares entry by entry, so a gain never offsets a loss: {0, 3, 500} to {0, 9, 400} is a
    // payment, {0, 3, 600} is not. Lists of different length count as a loss too.
    static bool HasLess(const std::vector<int>& before) {
        std::vector<int> left = Owned();
        return !std::ranges::equal(left, before, std::greater_equal());
    }
    static std::vector<int> Owned() {
        // Negated, since a purchase raises the count but must look like a loss: 0 becomes -1.
        std::vector<int> all{-purchases, Records().survivalUserData.stamina};
        ForEachAmount([&](const Amount& amount) { all.push_back(amount); });
        all.push_back(int(PlayerSave().AccessoryRoamingData().GetEquipments().size()));
        // Equipping a rune lowers this number, and so counts as paying.
        all.push_back(CountFreeRunes());
        return all;
    }
    static int CountFreeRunes() {
        return int(std::ranges::count_if(PlayerSave().RuneRoamingData().runes, [](auto& rune) { return !rune->IsEquiped(); }));
    }
    // Hands out references, so that Enrich can write the amounts that Owned reads. Ids without an
    // amount are skipped.
    template <class F> static void ForEachAmount(F&& visit) {
        for (ItemType type : ValuesOf<ItemType>())
            for (int id = 0; id < 6; id++)
                if (Amount* amount = PlayerSave().CurrencyRoammingData().GetAmount(type, id)) visit(*amount);
    }

    static std::string KindOf(const WidgetPart& part) {  // the same for all packs that are sold for gems, or all days
        std::string kind = PathOf(part);
        // The texts keep apart buttons that share a path but say different things; "Day 1" and
        // "Day 12" become equal once the digits are gone.
        for (Label& label : part.Object().GetAllInChildren<Label>(SceneObject::ActiveOnly)) kind += label.text;
        std::erase_if(kind, [](char letter) { return letter >= '0' && letter <= '9'; });
        return kind;
    }
    static std::string PathOf(const WidgetPart& part) {
        std::string name = part.Object().name;
        // Climbs until a parent has no Widget, which gives for example "List/Row/Buy".
        for (const SceneObject* at = part.Object().Parent(); at && at->Get<Widget>(); at = at->Parent())
            name = at->name + "/" + name;
        return name;
    }

    static inline int purchases = 0;
    bool clicks;
    std::set<std::string> tried;
    bool hasPaid = false;
    PanelType open = PanelType::none;
    std::map<PanelType, std::vector<std::string>> found;
};
}  // namespace

TEST_CASE("Whoever presses on pays at most once, on every screen") { SteadyPresser(false).PressEverywhere(); }
TEST_CASE("After a click, Confirm pays nothing on the same screen before the focus was seen") {
    SteadyPresser(true).PressEverywhere();
}
