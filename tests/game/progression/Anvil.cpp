/*
 * Plays through the forge: enhancing, promoting, refining, reforging and runes, first by taps and
 * later with keys alone. Most tests use Smithy, whose hero wears the piece being worked on, so a
 * success also shows in the hero's power. They set the exact amount of stones, dust, gems or
 * coins, operate the screen, and compare what is left with the price tables. Stored restarts the
 * game before it reads the piece, so what is checked afterwards comes from the save. Tests with
 * keys let time run after the presses, because the focus moves on with the screen.
 */
#include "engine/ui/Focus.hpp"
#include "engine/ui/FocusTargets.hpp"
#include "game/config/equipment/BlacksmithTable.hpp"
#include "game/config/equipment/EnhanceTable.hpp"
#include "game/config/equipment/RefiningTable.hpp"
#include "game/config/equipment/ReforgeTable.hpp"
#include "game/progression/blacksmith/Blacksmith.hpp"
#include "tests/support/Outfitter.hpp"

namespace {
// The player's hero wears a legendary helm whose sub-stats can all still be refined.
struct Smithy : Outfitter {
    Piece piece = GivePiece(GradeType::Legendary);

    Smithy() {
        // Sets every sub-stat to its own LocalValue, from which it can still be refined.
        for (SubStatUserData& stat : piece->subStats) stat.value = stat.LocalValue();
        Owned().Equip(*piece, UnitType::Zedivi);
    }
    // Looks the piece up again after a restart, so changes that were never saved would be missing
    // from the result. Checks on the open screen or on the hero's power before the change have to
    // come first.
    Piece Stored() {
        Restart();
        return Owned().GetEquipment(*piece);
    }
    std::string FirstFocus() const { return FocusTargets::FirstOn(*(*this)->GetPanelTop()->Get<Canvas>())->Name(); }
    // Taps the button without a coin and expects only a message. The coins are given back
    // afterwards, so the same tap can then succeed. Everything else the action needs must already
    // be in place, or the message could have another cause.
    void CheckRefusedForCoins(const char* button) {
        int coins = Amount(ItemType::Coin);
        SetAmount(ItemType::Coin, 0);
        Tap(button);
        CHECK(Top() == PanelType::PopupMessage);
        (*this)->CloseTopPanel(true);
        SetAmount(ItemType::Coin, coins);
    }
};
}  // namespace

TEST_CASE("Enhancing turns stones and spare pieces into levels, at one price for each") {
    Smithy smith;
    smith.Open(PanelType::PanelEnhance);
    smith.play.Press(Key::Down);     // shows the focus, which begins at the first piece
    smith.play.Press(Key::Confirm);  // puts the only piece on the anvil, which empties its cell
    smith.play.Run(0.6);
    CHECK(!smith.Grid().datas[0]);
    // The focused cell has just become empty, so the focus must have moved to something that can
    // still take it.
    CHECK(Focus::Get()->TakesFocus());
    smith->CloseAllMenu();

    EnhanceTable& table = BaseData::Instance().EnhanceData();
    auto spare = smith.GivePiece(GradeType::Rare);
    spare->SetLevel(3);
    const std::vector<int>& needs = table.GetExpNeed(GradeType::Rare).expNeeds;
    // Three levels add the first three needs to the base value of the grade, and 60 percent of the
    // sum counts. The cast cuts off the fraction, so the sum has to be formed before it is
    // multiplied.
    CHECK(Blacksmith::GetExp(*spare) == int(float(table.GetEquipExp(GradeType::Rare) + needs[0] + needs[1] + needs[2]) * 0.6f));
    BaseItem stone(3, 2, ItemType::EnhancementStones);
    smith.Give(stone);
    int power = smith.Power();

    smith.OpenWith(PanelType::PanelEnhance, smith.piece);
    CHECK(smith.FirstFocus() == "buttonAutoEnhance");
    for (int tap = 0; tap < 3; tap++) smith.TapCell(stone);  // no stone is left for the third tap
    // Takes one of the two stones off again, so one stone and the spare piece are spent and one
    // stone remains.
    smith.Tap("Spent0");
    smith.TapCell(*spare);
    smith.play.SavePictures("Enhance");
    smith.CheckRefusedForCoins("buttonEnhance");
    smith.Tap("buttonEnhance");
    smith.Tap("buttonYes");
    smith.play.SavePictures("Enhanced");
    CHECK(smith.Power() > power);
    CHECK(smith.Stored()->level > 0);
    CHECK(!smith.Owned().GetEquipment(*spare));
    CHECK(smith.Amount(ItemType::EnhancementStones, 3) == 1);
    // Each item spent is charged by its own grade: the stone of grade 3 as Unique, and the piece
    // as Rare.
    CHECK(smith.Amount(ItemType::Coin) ==
          1000000 - table.GetGoldCostPerEnhance(GradeType::Unique) - table.GetGoldCostPerEnhance(GradeType::Rare));
}

TEST_CASE("Questions by which equipment is lost begin at No") {
    Smithy smith;
    // Selling and smelting destroy the piece, so a hasty confirmation must land on "No".
    smith->ShowPopupSell(smith.piece, {});
    CHECK(smith.FirstFocus() == "buttonNo");
    smith->ShowPopupSmelt(smith.piece, {});
    CHECK(smith.FirstFocus() == "buttonNo");
    smith->CloseAllMenu();

    BaseItem stone(3, 1, ItemType::EnhancementStones);
    smith.Give(stone);
    smith.DressNextHero();
    auto spare = smith.GivePiece(GradeType::Common);
    smith.OpenWith(PanelType::PanelEnhance, smith.piece);
    smith.TapCell(stone);
    smith.Tap("buttonEnhance");
    // Only a stone would be lost here, so the question may begin at "Yes". As soon as a piece lies
    // beside it, the next question begins at "No".
    CHECK(smith.FirstFocus() == "buttonYes");
    smith.Tap("buttonNo");
    smith.TapCell(*spare);
    smith.Tap("buttonEnhance");
    CHECK(smith.FirstFocus() == "buttonNo");
}

TEST_CASE("Auto-fill also takes gear that would be missed, asks for each precious piece in turn, and stops at 15") {
    Smithy smith;
    auto socketed = smith.GivePiece(GradeType::Common);
    socketed->numberMaxRuneSoket = 1;
    // The rune makes even a Common piece one that would be missed, so it must appear in the
    // question later.
    socketed->AddRune(*smith.GiveRune(0));
    auto boots = smith.GivePiece(GradeType::Rare, EquipmentType::Boots);  // the hero wears none yet
    auto refused = smith.GivePiece(GradeType::Legendary), accepted = smith.GivePiece(GradeType::Legendary);
    // 11 stones, the socketed piece, the boots and the accepted piece make 14, which is below the
    // limit of 15. So everything that is not refused gets taken.
    smith.Give({0, 11, ItemType::EnhancementStones});
    smith.OpenWith(PanelType::PanelEnhance, smith.piece);
    smith.Tap("buttonAutoEnhance");
    CHECK(smith.FirstFocus() == "buttonClose");
    // Closing the first question refuses only that piece, and the next precious piece is then
    // asked about by a question of its own.
    smith.Tap("PopupYesNo/buttonClose");
    smith.Tap("buttonYes");
    CHECK((socketed->isBlack && boots->isBlack && !refused->isBlack && accepted->isBlack));
    // Filtering the list again must keep the marks of what is already on the anvil, here a stack
    // of stones that is used up.
    PostEvent(nullptr, EventID::FilterInventory);
    CHECK((smith.Grid().datas[0]->quantity == 0 && smith.Grid().datas[0]->isBlack));
    smith.Tap("buttonEnhance");
    for (const auto& missed : {socketed, boots}) CHECK(smith.Text("textLosses").find(missed->Name()) != std::string::npos);
    smith.Tap("buttonNo");

    // "No" has spent nothing, so the 11 stones are now 31. They fill all 15 places by themselves,
    // no precious piece is asked about, and 16 stones stay in the list.
    smith.Give({0, 20, ItemType::EnhancementStones});
    smith.OpenWith(PanelType::PanelEnhance, smith.piece);
    smith.Tap("buttonAutoEnhance");
    CHECK(smith.Top() == PanelType::PanelEnhance);
    CHECK(smith.Grid().datas[0]->quantity == 31 - 15);
}

TEST_CASE("A promotion costs the twin and the coins whether it succeeds or fails") {
    Smithy smith;
    // The next hero is dressed first, so that he would not miss the twin and no question comes
    // between the tap and the promotion.
    smith.DressNextHero();
    auto twin = smith.GivePiece(GradeType::Legendary), spare = smith.GivePiece(GradeType::Legendary),
         other = smith.GivePiece(GradeType::Epic);
    // Changes the row in the shared table, which other tests read too, and therefore keeps a copy
    // to put back.
    auto& row = const_cast<PromoteSuccessRateData&>(*BaseData::Instance().BlacksmithData().GetPromote(0, 0));
    PromoteSuccessRateData shipped = row;
    bool succeeds = false;
    SUBCASE("no chance") {}
    SUBCASE("certain after ten failures") { succeeds = true; }
    row.SuccessPercent = 0;
    row.SuccessPercentIncrease = 10;
    // Each earlier failure adds 10 percent to a base of 0, so 10 failures make 100 percent and
    // none makes 0. Both outcomes are thus certain and need no luck.
    smith.piece->mainStats.numberPromote = succeeds ? 10 : 0;
    int power = smith.Power();

    smith.Open(PanelType::PanelPromote);
    smith.TapCell(*smith.piece);
    // The Epic piece is no twin of the Legendary one, so this tap must not put it on the anvil. It
    // is still owned at the end.
    smith.TapCell(*other);
    smith.TapCell(*twin);
    PostEvent(nullptr, EventID::FilterInventory);
    // One twin is enough, so the second equal piece stays available.
    CHECK((twin->isBlack && !spare->isBlack));
    smith.play.SavePictures("Promote");
    smith.CheckRefusedForCoins("buttonPromote");
    smith.Tap("buttonPromote");
    smith.play.SavePictures("Promoting");
    // The outcome is already decided by the tap, so the real chances can return before the checks,
    // any of which may fail.
    row = shipped;
    smith.play.Run(2);
    CHECK(smith.Top() == PanelType::PopupPromoteNoti);
    smith.play.SavePictures(succeeds ? "PromoteWon" : "PromoteLost");
    CHECK((smith.Power() > power) == succeeds);
    MainStatUserData stored = smith.Stored()->mainStats;
    // A success adds a star and sets the count of failures back from 10 to 0. A failure adds no
    // star, but raises the count from 0 to 1.
    CHECK((stored.promote == int(succeeds) && stored.numberPromote == int(!succeeds)));
    CHECK((!smith.Owned().GetEquipment(*twin) && smith.Owned().GetEquipment(*other)));
    CHECK(smith.Amount(ItemType::Coin) == 1000000 - row.GoldSpent);
}

TEST_CASE("Refining pays for each step, only raises open sub-stats, and ends with its popup") {
    Smithy smith;
    smith.piece->SetLevel(8);  // only unlocks the first sub-stat
    const BaseItems& price = BaseData::Instance().RefiningData().GetRefining(GradeType::Legendary)->baseItems;
    // Dust for exactly 7 steps limits the number to 7. The later amount would pay for 12, so that
    // the limit of the sub-stat decides instead.
    smith.SetAmount(ItemType::MagicDust, 7 * price[0]->quantity);
    CHECK(Blacksmith::GetNumberCanRefining(*smith.piece) == 7);
    smith.SetAmount(ItemType::MagicDust, 12 * price[0]->quantity);

    smith.OpenWith(PanelType::PanelRefining, smith.piece);
    smith.CheckRefusedForCoins("buttonOption");
    smith.Tap("buttonOption");
    // "buttonOption" refines at once by one step, whereas "buttonOptionMax" only selects the
    // amount for which "buttonRefine" is then paid.
    CHECK(smith.piece->subStats[0].numberRefining == 1);
    smith.play.SavePictures("Refining");
    smith.Tap("buttonOptionMax");
    smith.play.SavePictures("RefiningMany");
    smith.CheckRefusedForCoins("buttonRefine");
    smith.Tap("buttonRefine");
    CHECK(smith.Top() == PanelType::PopupRefiningCompelteMax);
    smith.play.SavePictures("Refined");
    smith.Tap("PopupRefiningCompelteMax/buttonClose");
    CHECK(smith.Find("normalSlot").IsActive());
    auto stored = smith.Stored();
    // One step and then nine more reach the limit of 10. All of them went to the first sub-stat,
    // because the second is still closed at level 8.
    CHECK((stored->subStats[0].numberRefining == 10 && stored->subStats[1].numberRefining == 0));
    CHECK(smith.Amount(ItemType::MagicDust) == 2 * price[0]->quantity);
    CHECK(smith.Amount(ItemType::Coin) == 1000000 - 10 * price[1]->quantity);
}

TEST_CASE("Reforging rolls the unlocked sub-stats at the price of the locks, and updates the hero") {
    Smithy smith;
    for (SubStatUserData& stat : smith.piece->subStats) stat.numberRefining = 3;
    const BaseItems& price = BaseData::Instance().ReforgeData().GetItemSpent(GradeType::Legendary, 1);
    // Just enough stones for one reforge with one lock, so the last tap on "buttonChange" must
    // fail.
    smith.SetAmount(ItemType::ReforgingStone, price[0]->quantity);
    // Static, because the listener captures nothing and stays registered after the test, when a
    // local counter would be gone. It is set to 0 separately, since a static keeps its value.
    static int changes;
    changes = 0;
    EventDispatcher::Instance()->RegisterListener(EventID::ChangeEquipmentHero, [](Component*, const std::any&) { changes++; });

    smith.OpenWith(PanelType::PanelReforge, smith.piece);
    smith.Tap("Stat1/buttonLock");
    smith.CheckRefusedForCoins("buttonChange");
    smith.Tap("buttonChange");
    CHECK(smith.Text("textLosses").starts_with(smith.piece->subStats[0].GetDecription()));
    // The second sub-stat is locked, so it is not among the losses.
    CHECK(smith.Text("textLosses").find(smith.piece->subStats[1].GetDecription()) == std::string::npos);
    smith.play.SavePictures("ReforgeLosses");
    smith.Tap("buttonNo");
    // "No" has left the refinements alone, and the stones are still there for the next try.
    CHECK(smith.piece->subStats[0].numberRefining == 3);
    smith.Tap("buttonChange");
    smith.Tap("buttonYes");
    smith.Tap("buttonChange");  // no stones are left
    smith.play.SavePictures("Reforge");
    // Counts only the reforge that took place, not the refused, declined or unpaid ones.
    CHECK(changes == 1);
    auto stored = smith.Stored();
    CHECK((stored->subStats[0].numberRefining == 0 && stored->subStats[1].numberRefining == 3));
    CHECK(smith.Amount(ItemType::Coin) == 1000000 - price[1]->quantity);
    CHECK(!Blacksmith::Reforge(*stored, {}, {}));  // without a price, nothing is reforged
}

TEST_CASE("A socketed rune is extracted for 300 gems, or destroyed") {
    Smithy smith;
    smith.piece->numberMaxRuneSoket = 2;
    auto rune = smith.GiveRune(2);
    int power = smith.Power();
    smith.OpenWith(PanelType::PanelRune, smith.piece);
    smith.TapCell(*rune);
    smith.Tap("buttonYes");
    CHECK(smith.Power() > power);
    smith.play.SavePictures("RuneSockets");
    // One gem short of the price: the rune must stay in its socket.
    smith.SetAmount(ItemType::Gem, 299);
    smith.Tap("Socket0/item");
    smith.play.SavePictures("RuneExtract");
    CHECK(smith.Text("textDecription").find(rune->Name()) != std::string::npos);
    smith.Tap("buttonExtract");
    CHECK((smith.Top() == PanelType::PopupMessage && smith.piece->runes.size() == 1));
    smith->CloseTopPanel(true);

    smith.SetAmount(ItemType::Gem, 300);
    smith.Tap("Socket0/item");
    // The steps above run again for each subcase, so both start with a socketed rune and 300 gems.
    bool isKept = false;
    SUBCASE("extracted") { isKept = true; }
    SUBCASE("destroyed") {}
    smith.Tap(isKept ? "buttonExtract" : "buttonDelete");
    // Either way the rune's power leaves the hero. The difference is in the gems and in whether
    // the rune is still recorded, free to be used again.
    CHECK(smith.Power() == power);
    CHECK(smith.Stored()->runes.empty());
    CHECK(smith.Amount(ItemType::Gem) == (isKept ? 0 : 300));
    auto record = PlayerSave().RuneRoamingData().GetRune(*rune);
    CHECK((isKept ? record && !record->IsEquiped() : !record));
}

TEST_CASE("Three equal runes fuse into one of the next grade, unless the player presses a tab meanwhile") {
    Outfitter smith;
    // The second rune is of another kind and is tapped between the equal ones, so the screen has
    // to turn it down and still accept the two that follow.
    BaseItems runes{smith.GiveRune(2), smith.GiveRune(2, 1), smith.GiveRune(2), smith.GiveRune(2)};
    smith.Open(PanelType::PanelRune);
    smith.Tap("TabFuse");
    for (const auto& rune : runes) smith.TapCell(*rune);
    PostEvent(nullptr, EventID::FilterInventory);
    // Three runes are dark because they are chosen, and the fourth because it does not fit them.
    for (const auto& item : smith.Grid().datas) CHECK((!item || item->isBlack));
    smith.play.SavePictures("RuneFuse");
    smith.play.Press(Key::Confirm);  // once three runes are chosen, this shows the focus on "Fuse"
    smith.play.Run(0.5);
    smith.play.Press(Key::Confirm);
    const char* tab = nullptr;
    // Calls the slot's handler directly while the fusion runs. Unlike a tab, it must not stop the
    // fusion.
    SUBCASE("a slot is tapped meanwhile") { smith.Find("Fuse0").Get<UIBaseItem>()->OnClickButton(); }
    SUBCASE("the tab is changed meanwhile") { tab = "TabEquip"; }
    SUBCASE("the tab is pressed again meanwhile") { tab = "TabFuse"; }
    bool isFused = !tab;
    if (tab) smith.Tap(tab);
    smith.play.Run(2);
    if (isFused) smith.play.SavePictures("RuneFused");
    smith.Restart();
    const RuneRoamingData& owned = PlayerSave().RuneRoamingData();
    // A fusion that was stopped must leave all 3 runes in the save, and a finished one turns them
    // into 1 of the next grade. The rune of the other kind is never used.
    CHECK(owned.GetQuantityRune(2, 0) == (isFused ? 0 : 3));
    CHECK(owned.GetQuantityRune(3, 0) == int(isFused));
    CHECK(owned.GetQuantityRune(2, 1) == 1);
}

TEST_CASE("Every way to the reforge screen shows a lock until it is unlocked") {
    Smithy smith;
    auto showsLock = [&](PanelType screen, const char* button) {
        smith.OpenWith(screen, smith.piece);
        bool isLocked = smith.Find(button).Find("goLock")->IsActive();
        smith->CloseAllMenu();
        return isLocked;
    };
    // The locked state must be checked first, because MakeVeteran unlocks reforging for the rest
    // of the test.
    for (bool isLocked : {true, false}) {
        if (!isLocked) smith.MakeVeteran();
        CHECK(showsLock(PanelType::PanelBlacksmith, "buttonRefoge") == isLocked);
        CHECK(showsLock(PanelType::PopupItemDetails, "buttonReforge") == isLocked);
        CHECK(showsLock(PanelType::PopupUpgrade, "buttonRefoge") == isLocked);
    }
}

TEST_CASE("In the forge, one key leads through all choices") {
    Outfitter smith;
    for (int i = 0; i < 2; i++) smith.GivePiece(GradeType::Rare);
    for (int i = 0; i < 3; i++) smith.GiveRune(2);
    // Lets time run after each press, so that the screen can move the focus on before the next
    // one, and then waits for the longer animations.
    auto confirm = [&](int presses) {
        for (int press = 0; press < presses; press++, smith.play.Run(0.6)) smith.play.Press(Key::Confirm);
        smith.play.Run(2);
    };
    smith.Open(PanelType::PanelPromote);
    // There are just two equal pieces, so two presses choose both and the focus arrives at
    // "Promote".
    confirm(2);
    CHECK(Focus::IsOn(*smith.Find("buttonPromote").Get<Button>()));
    smith->CloseAllMenu();
    smith.Open(PanelType::PanelRune);
    smith.Tap("TabFuse");
    // Three presses for the runes and one for "Fuse". The fifth must not close the popup with the
    // result.
    confirm(3 + 1 + 1);  // one too often
    CHECK(smith.Top() == PanelType::PopupRuneFuseComplete);
    smith->CloseTopPanel(true);
    smith.play.Run(0.5);
    smith.play.Press(Key::Down);
    // After the popup, the focus must be back in the inventory, or a player with keys could not go
    // on choosing.
    CHECK(Focus::Get()->Object().GetInParents<UIInventory>());
}

TEST_CASE("Whoever presses on in the forge fuses runes only once") {
    Outfitter smith;
    for (int i = 0; i < 9; i++) smith.GiveRune(4);
    smith.Open(PanelType::PanelRune);
    smith.Tap("TabFuse");
    for (int press = 0; press < 20; press++, smith.play.Run(1)) smith.play.Press(Key::Confirm);
    // 9 runes would be enough for three fusions, but 20 presses may cause only one, which leaves 9
    // - 3 = 6.
    CHECK(PlayerSave().RuneRoamingData().GetQuantityRune(4, 0) == 6);
}

TEST_CASE("Whoever presses on puts one rune into a piece, wherever in the list he has begun") {
    for (int way : {0, 2}) {
        Smithy smith;
        // Three sockets and four runes leave room for more, so it is not a lack of space that
        // keeps the number at 1.
        smith.piece->numberMaxRuneSoket = 3;
        for (int i = 0; i < 4; i++) smith.GiveRune(2);
        smith.OpenWith(PanelType::PanelRune, smith.piece);
        // Moves the start of the presses to another rune in the list, which must not change the
        // outcome.
        for (int step = 0; step < way; step++) smith.play.Press(Key::Right);
        for (int press = 0; press < 20; press++, smith.play.Run(1)) smith.play.Press(Key::Confirm);
        CHECK(smith.piece->runes.size() == 1);
    }
}

TEST_CASE("A piece without a duplicate can be promoted by no other, so keys lead back to the list, at the same place") {
    Outfitter smith;
    const auto& kinds = BaseData::Instance().AccessoryData().equipments;
    // One piece of each of 45 kinds: none has a twin, and the list is long enough to scroll.
    for (size_t i = 0; i < 45; i++) smith.Give({kinds[i]->id, 1, ItemType::Equipment});
    smith.Open(PanelType::PanelPromote);
    RecyclingList& list = *smith.Grid().scrollRect;
    list.SetOffset(300);
    // The list needs a moment to show the cells at the new offset before one of them is tapped.
    smith.play.Run(0.1);
    auto piece = smith.Grid().datas[25];
    smith.TapCell(*piece);
    smith.play.Press(Key::Down);  // shows the focus
    smith.play.Run(0.6);
    // No second piece can be chosen, so the focus lies on the piece on the anvil, and confirming
    // takes it off again.
    CHECK(Focus::IsOn(*smith.Find("itemTarget").Get<Button>()));
    smith.play.Press(Key::Confirm);
    smith.play.Run(0.6);
    CHECK(smith.Find("normalSlot").IsActive());
    // Compared before Reveal is called below, so that this checks the offset to which the screen
    // itself returned.
    CHECK(list.Offset() == 300);
    CHECK(Focus::Get() == smith.Grid().Reveal(*piece));
}

TEST_CASE("The single re-roll changes the first sub-stat alone, at the price without locks") {
    Smithy smith;
    for (SubStatUserData& stat : smith.piece->subStats) stat.numberRefining = 3;
    // The price for 0 locks, although the second sub-stat keeps its 3 refinements. This re-roll
    // never touches the others, so they need not be locked or paid for.
    const BaseItems& price = BaseData::Instance().ReforgeData().GetItemSpent(GradeType::Legendary, 0);
    smith.SetAmount(ItemType::ReforgingStone, price[0]->quantity);
    smith.Open(PanelType::PopupReforgeConfirm, smith.piece);
    smith.Tap("buttonOnceMore");
    smith.Tap("buttonYes");
    auto stored = smith.Stored();
    CHECK((stored->subStats[0].numberRefining == 0 && stored->subStats[1].numberRefining == 3));
    CHECK(smith.Amount(ItemType::ReforgingStone) == 0);
    CHECK(smith.Amount(ItemType::Coin) == 1000000 - price[1]->quantity);
}
