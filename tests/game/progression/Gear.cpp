/*
 * Tests equipping, comparing, sorting, selling, smelting and enhancing gear by playing the
 * screens. A case gives items to its own Outfitter, opens a panel or card, taps widgets by name,
 * and compares the widgets, the grid and the saved records with what it expects. Where a result
 * has to last, the case calls Restart before its final checks, so those read the player's records
 * after the restart. Coin checks add the expected payment to a starting balance of 1000000.
 * Questions about which piece suits which hero go straight to GearAdvice, without a screen.
 */
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/equipment/SellItemTable.hpp"
#include "game/config/equipment/SmeltingTable.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/progression/gear/GearAdvice.hpp"
#include "game/progression/gear/UIGearCharacter.hpp"
#include "game/progression/gear/UIItemDetails.hpp"
#include "game/progression/gear/UIItemDetailsLocal.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "tests/support/Outfitter.hpp"

namespace {
// Passes a list's calls on to the inventory's grid, and counts how often the list draws its first row.
struct GridDrawCounter : Living, ICellSource {
    // Must be set before the counter becomes a list's source, because each of the three calls is
    // passed on to it without a check.
    Ref<UIInventory> grid;
    int draws = 0;

    int GetNumberOfCells(RecyclingList& list) override { return grid->GetNumberOfCells(list); }
    float GetCellViewSize(RecyclingList& list, int row) override { return grid->GetCellViewSize(list, row); }
    CellView& GetCellView(RecyclingList& list, int row, int cell) override {
        // The comparison adds 1 for row 0 and 0 for other rows, so one full redraw counts once,
        // however many rows are in sight.
        draws += row == 0;
        return grid->GetCellView(list, row, cell);
    }
};
}  // namespace

TEST_CASE("A piece is equipped from its card, replaces the worn one, and stays on after a restart") {
    Outfitter player;
    // The third argument is the set. The better piece is of set 2, so it doesn't profit from the
    // preference for set 1 that auto-equip has.
    auto worn = player.GivePiece(GradeType::Common), better = player.GivePiece(GradeType::Ultimate, EquipmentType::Helm, 2);
    player.Owned().Equip(*worn, UnitType::Zedivi);
    // Measured with the common piece already on, so the later check proves that the swap itself
    // adds power, not just that something is worn.
    int power = player.Power();
    player.Open(PanelType::PanelGear);
    player.Tap("character/Helm");
    player.TapCell(*better);
    CHECK((player.Find("imageUp").IsActive() && !player.Find("imageDown").IsActive()));
    player.play.SavePictures("GearCards");
    GridDrawCounter counter;
    counter.grid = player.Grid();
    player.Grid().scrollRect->SetSource(counter);
    // Lets the list draw from its new source first. Those draws belong to SetSource and are wiped
    // by the reset below, which leaves only what the equip tap causes.
    player.play.Run(0.1);
    counter.draws = 0;
    player.Tap("buttonEquipment");
    // Exactly one redraw: zero would leave the old piece on show, and two would mean that the same
    // change refreshes the grid twice.
    CHECK(counter.draws == 1);
    // The counter is a local that is destroyed before the player, so the list gets its own grid
    // back as the source.
    player.Grid().scrollRect->SetSource(player.Grid());
    CHECK(player.Top() == PanelType::PanelGear);  // both cards have closed
    // The replaced helm is back in the first cell, which also shows that it was taken off and not
    // lost.
    CHECK(player.Grid().datas[0] == worn);
    CHECK(player.Power() > power);
    player.Restart();
    // Compares with IsSame instead of by pointer, since better points to an object from before the
    // restart.
    CHECK(player.Owned().GetEquipmentEquiped(EquipmentType::Helm, UnitType::Zedivi)->IsSame(*better));
}

TEST_CASE("An open card compares with what the hero wears now") {
    Outfitter player;
    auto worn = player.GivePiece(GradeType::Ultimate), spare = player.GivePiece(GradeType::Common);
    player.Owned().Equip(*worn, UnitType::Zedivi);
    player.Open(PanelType::PanelGear);
    player.TapCell(*spare);
    CHECK(player.Find("imageDown").IsActive());
    // Equipping for UnitType::None takes the piece off. Nothing is tapped or run before the next
    // check, so the open card has to follow the change at once.
    player.Owned().Equip(*worn, UnitType::None);
    CHECK((player.Find("imageUp").IsActive() && !player.Find("imageDown").IsActive()));
}

TEST_CASE("Another player's piece is read-only, and a piece that nobody owns gets the catalogue card") {
    Outfitter player;
    auto own = player.GivePiece(GradeType::Legendary);
    auto foreign = std::make_shared<AccessoryItem>(*own);  // belongs to another player, whose pieces may have the same ids
    player->ShowInfoItem(own);
    player.play.Run(0.5);
    CHECK((player.Find("buttonEquipment").IsActive() && player.Find("buttonUnequipment").IsActive()));
    UIItemDetails& card = *player.Find("iItemDetails").Get<UIItemDetails>();
    // Fills the open card directly with the copy, both as the item and as the only entry of the
    // list that goes with it.
    card.SetData(foreign, PanelType::PopupItemDetails, foreign, {foreign});
    CHECK(!card.buttonEquipment->IsActive());
    // Clicks the hidden button through its pointer, since a tap needs something to aim at. Own is
    // checked as well because the copy has its ids: a lookup by id would dress the hero in the
    // player's own piece.
    card.buttonEquipment->Click();
    CHECK((!own->HasEquiped() && !foreign->HasEquiped()));

    // A plain BaseItem carries just an id and a type, with no rolled stats or owner, and this is
    // what leads to the catalogue card.
    player->ShowInfoItem(std::make_shared<BaseItem>(own->id, 1, ItemType::Equipment));
    player.play.Run(0.5);
    CHECK((player.Find("iItemDetailsLocal").IsActive() && !card.IsActive()));
    SceneObject& catalogue = player.Find("iItemDetailsLocal");
    CHECK(!(*catalogue.Find("Sub0")).Get<Label>()->text.empty());
    for (int look = 0; look < 10; look++) {  // the text must name the highest value, not a random one
        catalogue.Get<UIItemDetailsLocal>()->SetData(std::make_shared<BaseItem>(own->id, 1, ItemType::Equipment),
                                                     PanelType::PopupItemDetails, nullptr, {});
        REQUIRE(catalogue.Find("Sub3")->IsActive());
    }
    player.play.SavePictures("CatalogueCard");
}

TEST_CASE("Auto-equip prefers set 1, then the highest main stat, and keeps the earlier piece on a tie") {
    Outfitter player;
    // A function and not a value, so that each check asks again with the pieces and the worn gear
    // of that moment. Null means that nothing improves on what is worn.
    auto best = [] { return GearAdvice::FindBetter(UnitType::Zedivi, EquipmentType::Helm); };
    auto first = player.GivePiece(GradeType::Rare), second = player.GivePiece(GradeType::Rare);
    // Makes the two pieces tie on the main stat, so that only the order in which they were given
    // can decide.
    second->mainStats.value = first->mainStats.value;
    CHECK(best() == first);
    player.Owned().Equip(*second, UnitType::Zedivi);
    // The first piece equals the worn one, and a tie is no improvement. Without this rule
    // auto-equip could swap equal pieces back and forth.
    CHECK(best() == nullptr);

    auto ofSet = player.GivePiece(GradeType::Ultimate, EquipmentType::Helm, 1);
    float value = ofSet->mainStats.value;
    // Tests the limit of the set preference: belonging to set 1 must not win when the main stat is
    // worse than that of the worn piece.
    ofSet->mainStats.value = 0;
    CHECK(best() != ofSet);  // the piece would weaken the hero
    ofSet->mainStats.value = value;
    // A rival of the same grade, slot and set, given later. The tap must still choose ofSet, and
    // the last check shows that the rival is no improvement on it.
    player.GivePiece(GradeType::Ultimate, EquipmentType::Helm, 1);
    player.Open(PanelType::PanelGear);
    player.Tap("buttonAutoEquip");
    CHECK((ofSet->heroEquipment == UnitType::Zedivi && !second->HasEquiped()));
    CHECK(best() == nullptr);
}

TEST_CASE("The automatic pick takes pieces up to Epic, and the tray pays for them") {
    Outfitter player;
    player.DressNextHero();
    auto epic = player.GivePiece(GradeType::Epic), unique = player.GivePiece(GradeType::Unique);
    player.Open(PanelType::PanelGear);
    // Doctest runs the whole case again for each subcase, so each one starts with a new player and
    // both pieces. All three must end with the epic piece gone and the unique one kept.
    SUBCASE("sold") {
        player.Tap("buttonSellAll");
        player.Tap("buttonAutoSell");
        // isBlack marks a piece that lies in the tray. The smelting subcase relies on the same
        // flag to show that a refused piece stayed out.
        CHECK(epic->isBlack);
        player.play.SavePictures("GearSell");
        player.Tap("buttonSell");  // without a question, since the hero who wears nothing can still have the unique piece
        CHECK(player.Amount(ItemType::Coin) == 1000000 + epic->GetCoinSell());
        // PanelGear is expected twice because the tray is part of that screen: the first Back
        // uncovers the screen, the second closes the tray without changing the top panel.
        for (PanelType left :
             {PanelType::PanelGear, PanelType::PanelGear, PanelType::none}) {  // each Back closes one: reward, tray, screen
            player.play.Press(Key::Back);
            player.play.Run(0.6);
            CHECK(player.Top() == left);
        }
    }
    SUBCASE("a worn piece") {
        player.Owned().Equip(*epic, UnitType::Zedivi);
        // The piece was equipped behind the open screen, so the event makes the screen show it
        // before WornHelm is tapped.
        PostEvent(nullptr, EventID::RefreshPanelGear);
        int power = player.Power();
        player.Tap("buttonSellAll");
        player.Tap("WornHelm");
        player.play.SavePictures("GearSellWorn");
        player.Tap("buttonSell");
        // Selling a worn piece raises a question that must be confirmed, unlike the plain sale in
        // the subcase above.
        player.Tap("buttonYes");
        CHECK(player.Power() < power);
        CHECK(player.Amount(ItemType::Coin) == 1000000 + epic->GetCoinSell());
    }
    SUBCASE("smelted, with the runes in them") {
        // The piece gets one socket so that it can hold the rune. Smelting it has to use up the
        // rune too, which is why the list of runes must be empty afterwards.
        epic->numberMaxRuneSoket = 1;
        epic->AddRune(*player.GiveRune(0));
        player.Tap("buttonSmeltAll");
        player.TapCell(*epic);
        // Choosing a piece with a rune by hand asks first, and a no must leave it out of the tray.
        player.Tap("buttonNo");
        CHECK(!epic->isBlack);
        player.Tap("buttonAutoSmelt");
        MenuManager::Instance()->NewDay();  // the items in the tray stay there over midnight
        player.play.Run(0.6);
        player.Tap("buttonSmelt");
        player.Tap("buttonYes");
        CHECK(PlayerSave().RuneRoamingData().runes.empty());
        CHECK(player.Amount(ItemType::MagicDust) ==
              BaseData::Instance().SmeltingData().GetSmeltReward(GradeType::Epic)->quantity);
    }
    player.Restart();
    CHECK((!player.Owned().GetEquipment(*epic) && player.Owned().GetEquipment(*unique)));
}

TEST_CASE("Sort and filter change the grid; an unapplied filter does not") {
    Outfitter player;
    auto helm = player.GivePiece(GradeType::Common), cape = player.GivePiece(GradeType::Epic, EquipmentType::Capes);
    player.Open(PanelType::PanelGear);
    // Before any choice the rarer piece comes first, so the epic cape leads. RarityUp turns this
    // round and puts the common helm in front.
    CHECK(player.Grid().datas[0] == cape);
    player.Tap("buttonOrder");
    player.play.SavePictures("GearSort");
    player.Tap("RarityUp");
    CHECK(player.Grid().datas[0] == helm);

    player.Tap("buttonSort");
    player.Tap("Slots/Helm");
    player.play.SavePictures("GearFilter");
    // Unselects everything and closes the popup without applying it. Changing tabs there and back
    // fills the grid again, so a filter that had leaked out would show up as a missing helm.
    player.Tap("buttonUnselectAll");
    player.Tap("PopupFilter/buttonClose");
    player.Tap("buttonRunes");
    player.Tap("tabs/buttonGear");
    CHECK(player.Grid().datas[0] == helm);
    player.Tap("buttonSort");
    // The tap takes capes out of the filter instead of choosing them: once buttonSorting applies
    // it, the helm is left and the second cell is empty.
    player.Tap("Slots/Capes");
    player.Tap("buttonSorting");
    CHECK((player.Grid().datas[0] == helm && !player.Grid().datas[1]));
}

TEST_CASE("Pieces that are better keep their arrows when room for more is bought") {
    Outfitter player;
    player.GivePiece(GradeType::Rare);
    player.SetAmount(ItemType::Gem, 5000);
    player.Open(PanelType::PanelGear);
    player.Tap("buttonAddSlot");
    player.Tap("buttonYes");
    // Cell 0 of the list is a whole row of the grid, and baseItems[0] is the first piece in it.
    // The hero wears nothing here, so the rare piece counts as better.
    CHECK(static_cast<UIInventoryItem*>(player.Grid().scrollRect->CellAt(0))->baseItems[0]->goUp->IsActive());
}

TEST_CASE("Another player's hero wears the skins of the record that is handed in") {
    Outfitter player;
    player.Open(PanelType::PanelGear);
    UIGearCharacter& view = *player.Find("character").Get<UIGearCharacter>();
    auto rival = std::make_shared<UnitUserData>(UnitType::Zedivi, 9);
    rival->GetOrCreateSkin(SkinType::Costume).idShowed = 20000;
    view.SetData({UnitType::Zedivi, UnitType::Davadezu}, {}, {}, 0, {rival});
    // Makes the view dress the hero again. It must go back to the rival's record and not to the
    // player's own hero of the same type.
    PostEvent(nullptr, EventID::HeroEquipWeaponSet);
    // The costume comes from idShowed, 20000, while the weapon, for which the record sets nothing,
    // falls back to weapon_0.
    CHECK(view.uIhero->model->skins == std::vector<std::string>{"weapon_costume/weapon_0", "costume/skin_20000"});
    // Index 0 of two heroes: there is nobody before the first one, and one hero after.
    CHECK((!view.buttonPrev->IsActive() && view.buttonNext->IsActive()));
}

TEST_CASE("The hero enters the next battle with the piece that was just equipped and enhanced") {
    Outfitter player;
    auto sword = player.GivePiece(GradeType::Legendary, EquipmentType::Weapon);
    // Calculates the hero again on each call, so the three readings differ only by what was done
    // between them.
    auto damage = [] { return GameData::Instance().GetCalculateUnit(UnitType::Zedivi)->Damage(); };
    float bare = damage();
    player.Open(PanelType::PanelGear);
    player.Tap("buttonAutoEquip");
    float equipped = damage();
    BaseItem stone(5, 1, ItemType::EnhancementStones);
    player.Give(stone);
    player.OpenWith(PanelType::PanelEnhance, sword);
    player.TapCell(stone);
    player.Tap("buttonEnhance");
    player.Tap("buttonYes");
    float enhanced = damage();
    CHECK((bare < equipped && equipped < enhanced));

    ModeUtility::EnterBattle(GameMode::Tower);
    // Required and not just checked, because the lines below dereference the battle's player.
    REQUIRE(player.play.RunUntil([] { return BattleManager::Instance() && BattleManager::Instance()->player; }, 10));
    player.play.Run(1);
    CHECK(BattleManager::Instance()->player->GetStat(StatType::Damage) == doctest::Approx(enhanced));
}

TEST_CASE("A card sells or smelts its piece, closes, and shows what it has paid") {
    Outfitter player;
    player.DressNextHero();
    auto piece = player.GivePiece(GradeType::Epic);
    player.Owned().Equip(*player.GivePiece(GradeType::Unique), UnitType::Zedivi);
    player->ShowInfoItem(piece);
    player.play.Run(0.5);
    UIItemDetails& card = *player.Find("iItemDetails").Get<UIItemDetails>();
    // Both expected balances start from the amounts before the deal, and each subcase raises one
    // of them. Checking the two together also proves that selling pays no dust and smelting no
    // coins.
    int coins = 1000000, dust = player.Amount(ItemType::MagicDust);
    SUBCASE("sold") {
        card.Sell();
        coins += BaseData::Instance().SellItemData().GetQuantityGold(GradeType::Epic);
    }
    SUBCASE("smelted") {
        card.Smelt(GradeType::Epic);
        dust += BaseData::Instance().SmeltingData().GetSmeltReward(GradeType::Epic)->quantity;
    }
    player.play.Run(0.5);
    CHECK((player.Top() == PanelType::PopupGetReward && !player->IsShowing(PanelType::PopupItemDetails)));
    player.Restart();
    CHECK(!player.Owned().GetEquipment(*piece));
    CHECK((player.Amount(ItemType::Coin) == coins && player.Amount(ItemType::MagicDust) == dust));
}

TEST_CASE("Sixty fragments open into one piece of their grade and slot; fewer do not") {
    Outfitter player;
    // Adds fragments to those already owned and then shows the total. The calls build on each
    // other: 59 is one too few, 2 more make 61, opening takes 60, and the last call adds 0 to show
    // the 1 that is left.
    auto show = [&](int more) {
        player.Give({int(GradeType::Epic), more, ItemType::EquipmentPiece, 0, int(EquipmentType::Helm)});
        // Starts with quantity 0 and serves as the key for the lookup; the real amount is filled
        // in from the record below.
        BaseItem owned(int(GradeType::Epic), 0, ItemType::EquipmentPiece, 0, int(EquipmentType::Helm));
        owned.quantity = PlayerSave().CurrencyRoammingData().GetQuantityCurrency(owned);
        player->ShowInfoItem(std::make_shared<BaseItem>(owned));
        player.play.Run(0.5);
    };
    show(59);
    CHECK(!player.Find("buttonOpen").IsActive());
    player->CloseTopPanel(true);
    show(2);
    CHECK(!player.Find("textQuantity").IsActive());
    player.Tap("buttonOpen");
    player.Restart();
    AccessoryItems pieces = player.Owned().GetEquipments();
    REQUIRE(pieces.size() == 1);
    CHECK((pieces[0]->GradeType() == GradeType::Epic && pieces[0]->EquipmentType() == EquipmentType::Helm));
    show(0);
    // With the brackets on both sides only a lone 1 matches, not the digit in 61.
    CHECK(player.Text("textOwned").find(">1<") != std::string::npos);
}

TEST_CASE("A precious rune sells for what the question says") {
    Outfitter player;
    auto rune = player.GiveRune(int(GradeType::Ultimate));
    player.Open(PanelType::PanelGear);
    player.Tap("buttonSellAll");
    player.Tap("buttonRunes");
    player.TapCell(*rune);
    // Read while the question is still open, since the price is compared with the coins after the
    // sale.
    int price = player.Find("uiItem").Get<UIBaseItem>()->data->quantity;
    player.Tap("buttonYes");
    player.Tap("sellAll/buttonSell");
    CHECK(player.Amount(ItemType::Coin) == 1000000 + price);
}

TEST_CASE("A new piece that does not help the first hero is not offered to the second one instead") {
    Outfitter player;
    PlayerSave().UnitRoamingData().UnlockUnit(UnitType::Davadezu);
    // Without a second hero the check for None below would pass for the wrong reason.
    REQUIRE(PlayerSave().CampaignRoamingData().secondaryHero == UnitType::Davadezu);
    player.Owned().Equip(*player.GivePiece(GradeType::Ultimate, EquipmentType::Rings), UnitType::Zedivi);
    // The first hero wears an Ultimate ring, so a Rare one doesn't help her. The answer must be
    // nobody, although the second hero was given no ring. The Rare boots fill an empty slot and go
    // to the first hero.
    CHECK(GearAdvice::Receiver(player.GivePiece(GradeType::Rare, EquipmentType::Rings)) == UnitType::None);
    CHECK(GearAdvice::Receiver(player.GivePiece(GradeType::Rare, EquipmentType::Boots)) == UnitType::Zedivi);
}
