// The wallet and its daily refills.
#include "game/config/AccountTable.hpp"
#include "game/config/BaseData.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/EquipmentPieceRoamingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"
#include "tests/support/Player.hpp"

// The events that Hear has recorded, with their numbers, such as "ChangeCurrency 5".
static std::vector<std::string> heard;
template <EventID event> static void Hear() {
    EventDispatcher::Instance()->RegisterListener(event, [](Component*, const std::any& value) {
        // The pointer form of any_cast gives null instead of throwing when the event carries no
        // int. Such an event is recorded by its name alone.
        const int* number = std::any_cast<int>(&value);
        heard.push_back(NameOf(event) + (number ? " " + std::to_string(*number) : ""));
    });
}

TEST_CASE("Amounts tell when they change") {
    Player player;
    Hear<EventID::ChangeCurrency>();
    Hear<EventID::StaminaChange>();
    // The comparison below is exact, so whatever was recorded before this point has to go.
    heard.clear();
    CurrencyRoammingData& wallet = player->CurrencyRoammingData();
    wallet.gem += 5;
    wallet.gem -= 7;
    wallet.stamina = 3;
    wallet.awakeningStone = 4;
    wallet.magicDust = 2;
    *wallet.GetAmount(ItemType::EnhancementStones, int(GradeType::Epic)) += 6;
    // The number is the new amount and not the difference: 0 + 5 gives 5, and 5 - 7 gives -2,
    // which is not cut off at zero. The last three changes together give a single event without a
    // number.
    CHECK(heard == std::vector<std::string>{"ChangeCurrency 5", "ChangeCurrency -2", "StaminaChange 3", "ChangeCurrency"});
    CHECK(wallet.GetQuantityCurrency(ItemType::AwakeningStone) == 4);
    BaseItems stones = wallet.GetAllEnhanceChip();
    REQUIRE(stones.size() == 1);
    CHECK(wallet.GetQuantityCurrency(*stones[0]) == 6);
}

TEST_CASE("Each kind of item is counted where it lives") {
    Player player;
    CurrencyRoammingData& wallet = player->CurrencyRoammingData();
    wallet.runeTicket = 2;
    player->NewComerRoamingData().AddPointQuest(30);
    BaseItem boots(int(GradeType::Unique), 3, ItemType::EquipmentPiece, 0, int(EquipmentType::Boots));
    player->EquipmentPieceRoamingData().AddItem(boots);
    player->EquipmentPieceRoamingData().AddItem(boots);
    struct {
        ItemType type;
        int id, quantity;
        const char* error;
    } cases[] = {
        {ItemType::Ticket, 3, 2, ""},
        {ItemType::Ticket, 4, 0, "GetQuantityCurrency not found 4"},
        {ItemType::Exp, 0, 0, ""},
        {ItemType::NewComerPoint, 0, 30, ""},
        {ItemType::Pet, 0, 0, "Not implement: Pet"},
    };
    for (const auto& each : cases) {
        ExpectedLog log;
        CAPTURE(NameOf(each.type));
        CHECK(wallet.GetQuantityCurrency(each.type, each.id) == each.quantity);
        // The first character of the text decides: a case that names an error expects exactly one,
        // and the others expect none. An unknown ticket id is thus logged and counted as 0, while
        // Exp gives 0 silently.
        CHECK(log.Errors() == (*each.error ? 1 : 0));
        CHECK(log.Has(each.error) == !log.lines.empty());
    }
    CHECK(wallet.GetQuantityCurrency(boots) == 6);
    World::Run(1);
    player->EquipmentPieceRoamingData().SaveData(false, false);
    player.Restart();
    BaseItems pieces = player->EquipmentPieceRoamingData().GetAllItem();
    REQUIRE(pieces.size() == 1);
    // The two additions of 3 were merged into one entry of 6. The local item still says 3, so
    // IsSame does not compare quantities.
    CHECK(pieces[0]->IsSame(boots));
}

TEST_CASE("Keys and stamina are filled up once a day, when the clock is known, and never taken away") {
    Player player(false);
    CurrencyRoammingData& wallet = player->CurrencyRoammingData();
    CHECK(wallet.stamina == BaseData::Instance().AccountData().GetLevel(0)->maximumStamina);
    CHECK(wallet.towerKey == 3);
    CHECK(wallet.arenaStamina == 0);
    GameSetup::Time().Setup(Player::noon, true, 86400);
    player->RefreshNewDayData();
    CHECK(wallet.arenaStamina == 15);
    wallet.towerKey = 1;
    wallet.arenaStamina = 20;
    // The same day must not refill anything, so the key count stays at 1. Half a day after noon
    // the next day begins: keys rise from 1 to 3, but the 20 arena stamina stay, since the refill
    // to 15 only raises an amount.
    player->RefreshData();
    CHECK(wallet.towerKey == 1);
    player.Pass(43200);
    player->RefreshData();
    CHECK(wallet.towerKey == 3);
    CHECK(wallet.arenaStamina == 20);
}

TEST_CASE("Experience raises the account level by level, and stamina with it") {
    Player player;
    Hear<EventID::LevelChange>();
    Hear<EventID::ExpChange>();
    heard.clear();
    AccountTable& table = BaseData::Instance().AccountData();
    AccountRoamingData& account = player->AccountRoamingData();
    CurrencyRoammingData& wallet = player->CurrencyRoammingData();
    wallet.stamina = 10;
    // This pays for two levels and leaves 1 over. Each level sends its own event, but ExpChange
    // comes once, at the end, with the remainder.
    account.AddExp(table.levels[0].expNextLevel + table.levels[1].expNextLevel + 1);
    CHECK(heard == std::vector<std::string>{"LevelChange 1", "LevelChange 2", "ExpChange 1"});
    CHECK(wallet.stamina == table.levels[2].maximumStamina);

    account.SetLevel(int(table.levels.size()) - 1);
    // At the last level there is no next one to pay for, so a huge gain must neither raise the
    // level nor push the fraction above 1.
    account.AddExp(100'000'000);
    CHECK(account.IsLevelMax());
    CHECK(account.GetLevelPercel() == 1);
}

TEST_CASE("Choices of older saves are found under their keys") {
    Player player;
    World::Run(1);
    PreferenceStore::Set("EquipmentSelectRoamingData",
                         R"({"00":{"a":{"00":1},"b":{"00":2}},"02":{"b":{"00":3}},"03":false,"04":null})");
    player.Restart();
    // The first round reads the old nested form and the second what the game has stored since. Key
    // "b" occurs under "00" and "02", and the later entry wins with 3; the values false and null
    // are passed over.
    for (int i = 0; i < 2; i++, player.Restart()) {
        EquipmentSelectRoamingData& choices = player->EquipmentSelectRoamingData();
        REQUIRE(choices.mapItems.size() == 2);
        CHECK(choices.GetItem("a")->id == 1);
        CHECK(choices.GetItem("b")->id == 3);
        CHECK(choices.weponItems.empty());
    }
    // The removal must last through the restart, so the old form may not bring "a" back.
    player->EquipmentSelectRoamingData().CleanItem("a");
    player.Restart();
    CHECK(!player->EquipmentSelectRoamingData().GetItem("a"));
}
