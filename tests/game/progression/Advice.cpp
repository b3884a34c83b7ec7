/*
 * Checks the advice that the game gives about gear, and the question it asks before a valuable
 * piece is destroyed. The first two tests compare GearAdvice with the hero's power and with the
 * stats of single pieces. The others build on Owner, whose spare helm is worth nothing special
 * until a test improves it or takes away what made it superfluous. They then sell, smelt or spend
 * that helm and look at whether popupLosses opens, what it says, and whether the piece is still
 * owned.
 */
#include "engine/ui/ScrollView.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/progression/gear/GearAdvice.hpp"
#include "game/progression/gear/PopupLossesData.hpp"
#include "game/progression/gear/UIItemDetails.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "tests/support/Outfitter.hpp"

TEST_CASE("A hero who follows every advice through a career never loses power") {
    constexpr UnitType hero = UnitType::Zedivi;
    constexpr int pieces = 400;
    Outfitter player;
    AccessoryRoamingData& owned = player.Owned();
    // Runs one piece of advice and stops the test if the hero is weaker afterwards. An action that
    // does nothing passes too, so the pieces really put on are counted in "followed".
    auto follow = [&](const char* advice, auto action) {
        int power = player.Power();
        action();
        REQUIRE_MESSAGE(player.Power() >= power, advice);
    };
    int followed = 0;
    auto putOn = [&](const Outfitter::Piece& piece) {
        owned.Equip(*piece, hero);
        followed++;
    };
    for (int won = 0; won < pieces; won++) {
        // Grades rise over the career, and every second piece is one grade ahead: piece 200 has
        // 200 * 6 / 400 + 0 = 3, piece 201 has 3 + 1 = 4. The last one would reach 5 + 1 = 6, and
        // the minimum keeps it within the grades.
        int grade = std::min(won * 6 / pieces + won % 2, int(GradeType::Ultimate));
        auto piece = std::static_pointer_cast<AccessoryItem>(player.Give({grade, 1, ItemType::RandomEquipment}));
        REQUIRE(piece);
        // Levels run through 0, 4, 8, 12 and 16, so a lower grade with a high level also competes
        // with a higher grade at level 0.
        piece->SetLevel(won % 5 * 4);
        // The remainder by 3 gives each piece to just one kind of advice. Otherwise the arrow
        // would already have put on what the offer and auto-equip are to be tested with.
        follow("arrow", [&] { won % 3 == 0 && GearAdvice::IsBetter(hero, piece) ? putOn(piece) : void(); });
        follow("offer", [&] { won % 3 == 1 && GearAdvice::CanOffer(hero, piece) ? putOn(piece) : void(); });
        follow("auto-equip", [&] { followed += won % 3 == 2 && GearAdvice::Dress(hero); });
        if (won % 3 == 2) REQUIRE(!GearAdvice::Dress(hero));  // a second call changes nothing
    }
    // Guards against advice that never recommends anything, which could not lose power either.
    CHECK(followed > 20);
}

TEST_CASE("The green arrow marks a higher grade, but nothing weaker than what is worn") {
    Outfitter player;
    auto worn = player.GivePiece(GradeType::Rare, EquipmentType::Capes);
    auto found = player.GivePiece(GradeType::Epic, EquipmentType::Capes);
    player.Owned().Equip(*worn, UnitType::Zedivi);
    // An equal main stat is enough for the higher grade to get the arrow: a gain of 0 marks it, a
    // gain of -1 does not.
    for (float gain : {-1.f, 0.f, 1.f}) {
        found->mainStats.value = worn->mainStats.value + gain;
        CHECK(GearAdvice::IsBetter(UnitType::Zedivi, found) == (gain >= 0));
    }
}

namespace {
// Both heroes of the team wear helms with better stats than the spare one of the same grade, which is in the inventory.
struct Owner : Outfitter {
    // Initialised before the constructor's body runs, which can therefore already change and equip
    // the pieces.
    Piece worn = GivePiece(GradeType::Epic), second = GivePiece(GradeType::Epic), spare = GivePiece(GradeType::Epic);

    Owner() {
        PlayerSave().UnitRoamingData().UnlockUnit(UnitType::Davadezu);
        // Puts both worn helms one point above the spare, so that neither hero would miss it and
        // it can go without a question.
        worn->mainStats.value = second->mainStats.value = spare->mainStats.value + 1;
        worn->mainStats.promote = 2;
        Owned().Equip(*worn, UnitType::Zedivi);
        Owned().Equip(*second, UnitType::Davadezu);
    }
    void PutInTray(const char* tray) {
        Open(PanelType::PanelGear);
        Tap(tray);
        TapCell(*spare);
    }
    // The worn helm is the one to be improved, and the spare is the material that would be used
    // up.
    void PutOnAnvil(PanelType anvil) {
        OpenWith(anvil, worn);
        TapCell(*spare);
    }
    // Shows the details of the spare piece and waits for them. Callers use the card's methods
    // directly, so the question has to come from those and not from a button.
    UIItemDetails& Card() {
        (*this)->ShowInfoItem(spare);
        play.Run(0.5);
        return *Find("iItemDetails").Get<UIItemDetails>();
    }
};
}  // namespace

TEST_CASE("No way to destroy a piece takes an improved one without a question that names it") {
    // Each way gets as far as the point where the piece is destroyed or the question opens. The
    // lambdas capture nothing, so they convert to plain function pointers.
    struct {
        void (*destroy)(Owner&);
    } ways[] = {
        {[](Owner& owner) {
            owner.PutInTray("buttonSellAll");
            owner.Tap("buttonSell");
        }},
        {[](Owner& owner) {
            owner.PutInTray("buttonSmeltAll");
            owner.Tap("buttonSmelt");
        }},
        {[](Owner& owner) {
            owner.PutOnAnvil(PanelType::PanelEnhance);
            owner.Tap("buttonEnhance");
            // Enhancing may first ask its ordinary question, which has to be answered before the
            // piece is used.
            if (owner.Top() == PanelType::PopupMessage) owner.Tap("buttonYes");
        }},
        {[](Owner& owner) {
            owner.PutOnAnvil(PanelType::PanelPromote);
            owner.Tap("buttonPromote");
        }},
        {[](Owner& owner) { owner.Card().Sell(); }},
        {[](Owner& owner) { owner.Card().Smelt(GradeType::Epic); }},
    };
    for (const auto& way : ways)
        for (bool isImproved : {false, true}) {
            CAPTURE(&way - ways);
            CAPTURE(isImproved);
            // A new owner for each pass, because the way before has destroyed the spare piece.
            Owner owner;
            if (isImproved) owner.spare->SetLevel(7);
            way.destroy(owner);
            owner.play.Run(0.6);
            // Without an improvement no question opens and the piece is gone at once. With level 7
            // the question opens and the piece is still owned.
            CHECK((owner.Top() == popupLosses) == isImproved);
            CHECK(bool(owner.Owned().GetEquipment(*owner.spare)) == isImproved);
            if (owner.Top() != popupLosses) continue;
            CHECK(owner.Text("textLosses").find(owner.spare->Name()) != std::string::npos);
            owner.Tap("buttonNo");
            CHECK(owner.Owned().GetEquipment(*owner.spare));
            owner->CloseAllMenu();
            // The whole way is repeated after "No", which shows that refusing once neither
            // destroys the piece nor blocks a later "Yes".
            way.destroy(owner);
            owner.play.Run(0.6);
            owner.Tap("buttonYes");
            CHECK(!owner.Owned().GetEquipment(*owner.spare));
        }
}

TEST_CASE("A piece that only another hero would miss is not sold without a question either") {
    Owner owner;
    // Each subcase makes the unimproved spare piece the best one for a single hero, so that hero's
    // name is the only reason for the question.
    std::string hero;
    SUBCASE("the second hero of the team") {
        owner.Owned().RemoveAccessory(*owner.second);
        hero = "Davadezu";
    }
    SUBCASE("a hero outside the team") {
        PlayerSave().UnitRoamingData().UnlockUnit(UnitType::Leonard);
        hero = "Leonard";
    }
    SUBCASE("a hero who has not joined yet, and whose only weapon it is") {
        // Replaces the helm by a weapon, and PutInTray then taps the weapon's cell.
        owner.spare = owner.GiveWeapon(GradeType::Unique, WeaponType::Scythe);
        hero = "Zizovu";
    }
    owner.PutInTray("buttonSellAll");
    owner.Tap("buttonSell");
    REQUIRE(owner.Top() == popupLosses);
    CHECK(owner.Text("textLosses").ends_with(": best for " + hero));
}

TEST_CASE("A long question always begins with its first line, which names the dearest piece") {
    Owner owner;
    // The second pass is the real test, since the first one leaves the list scrolled down to 200
    // and the popup must begin at 0 again.
    for (int time = 0; time < 2; time++) {
        std::string losses = "first";
        for (int i = 0; i < 30; i++) losses += "\nanother";
        owner.Open(popupLosses, PopupLossesData{losses, {}});
        ScrollView& list = *owner.Find("list").Get<ScrollView>();
        CHECK(list.Offset() == 0);
        list.SetOffset(200);
        // Makes sure that 31 lines are long enough to scroll. If the list could not move, the
        // second pass would prove nothing.
        REQUIRE(list.Offset() == 200);
        owner.Tap("buttonNo");
    }
}

TEST_CASE("What lies on the anvil stays there over midnight, also under a question") {
    Owner owner;
    owner.spare->SetLevel(7);
    owner.PutOnAnvil(PanelType::PanelPromote);
    owner.Tap("buttonPromote");
    REQUIRE(owner.Top() == popupLosses);
    // The day changes while the question is open. "Yes" must still find the piece on the anvil and
    // use it up.
    MenuManager::Instance()->NewDay();
    owner.play.Run(0.6);
    owner.Tap("buttonYes");
    CHECK(!owner.Owned().GetEquipment(*owner.spare));
}

TEST_CASE("The question says what a piece is worth to the player") {
    // Each row gives a piece one merit, and the question must mention it. Boots need no
    // improvement, because Zedivi wears none and would miss them.
    struct {
        const char* merit;
        void (*improve)(AccessoryItem&);
        EquipmentType slot = EquipmentType::Helm;
    } cases[] = {
        {"Lv.1", [](AccessoryItem& piece) { piece.exp = 5; }},
        {"Stars: 1", [](AccessoryItem& piece) { piece.mainStats.promote = 1; }},
        {"better chance of a star", [](AccessoryItem& piece) { piece.mainStats.numberPromote = 1; }},
        {"refined", [](AccessoryItem& piece) { piece.subStats.at(0).numberRefining = 1; }},
        {"best for Zedivi", [](AccessoryItem&) {}, EquipmentType::Boots},
        {"Stars: 2", [](AccessoryItem& piece) { piece.mainStats.promote = 2; }, EquipmentType::Capes},
    };
    Owner owner;
    owner.Open(PanelType::PanelGear);
    owner.Tap("buttonSellAll");
    AccessoryItems pieces;
    for (const auto& each : cases) {
        pieces.push_back(owner.GivePiece(GradeType::Epic, each.slot));
        each.improve(*pieces.back());
    }
    // The pieces were given while the panel was already open, so it has to be refreshed before
    // auto-sell can find them.
    PostEvent(nullptr, EventID::RefreshPanelGear);
    owner.Tap("buttonAutoSell");
    owner.Tap("buttonSell");
    owner.play.SavePictures("SellLosses");
    std::string losses = owner.Text("textLosses");
    for (const auto& each : cases) CHECK_MESSAGE(losses.find(each.merit) != std::string::npos, each.merit);
    // Line breaks only stand between entries, so 6 pieces give 5 of them.
    CHECK(std::ranges::count(losses, '\n') == int(std::size(cases)) - 1);  // the spare piece is not listed
    CHECK(losses.ends_with(": best for Zedivi"));                          // the piece without improvements comes last
}
