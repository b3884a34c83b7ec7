// Heroes as binary data, which another player's game may send in any state.
#include "engine/core/Data.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "tests/support/Player.hpp"

// Builds a hero with values in the nested parts too: skills, a skin, and pieces that hold runes.
// Anything lost on the way then shows up as a difference.
static UnitUserData MakeHero() {
    UnitUserData hero(UnitType::Leonard, 12);
    hero.exp = 1.5f;
    hero.skillSelects = {0, 3, -1, 6};
    hero.GetActiveSkill(3).level = 4;
    hero.GetPassiveSkill(1).level = 2;
    hero.GetOrCreateSkin(SkinType::Weapon).idShowed = 7;
    // Two pieces are needed, so that one can be spoilt later while the other shows that the rest
    // still arrives.
    for (int id : {15401, 15410}) {
        auto piece = hero.equipments.emplace_back(std::make_shared<AccessoryItem>(BaseItem(id, 1, ItemType::Equipment, 3)));
        piece->SetLevel(9);
        piece->runes.push_back(std::make_shared<BaseItem>(2, 1, ItemType::Rune, 5, 8));
    }
    return hero;
}

TEST_CASE("A hero arrives as he was sent") {
    Player player;
    UnitUserData sent = MakeHero();
    std::string bytes = DataUtility::ObjectToByteArray(sent);
    auto hero = DataUtility::ByteArrayToObject<UnitUserData>(bytes);
    REQUIRE(hero);
    CHECK(ToJson(*hero) == ToJson(sent));
    REQUIRE(hero->equipments.size() == 2);
    for (size_t i : {0, 1}) CHECK(ToJson(*hero->equipments[i]) == ToJson(*sent.equipments[i]));
    // A text of 300 characters has a length that does not fit in one byte, so the length itself
    // must be written and read over several.
    CHECK(*DataUtility::ByteArrayToObject<std::string>(DataUtility::ObjectToByteArray(std::string(300, 'x'))) ==
          std::string(300, 'x'));

    // These names are part of the format and must stay as they are. The \x06 is the length of
    // "skills", so only a member with exactly that name matches.
    for (const char* member :
         {"\x06skills", "showNotiSkin", "activeNewSkill", "CanSkill", "BaseItem+isBlack", "BaseItem+ForceShowLocal"})
        CHECK_MESSAGE(bytes.find(member) != bytes.npos, member);

    // The piece at index 1 is the one that survives below, where it moves to index 0.
    sent.equipments[1]->numberMaxRuneSoket = -1;
    // The test runs once for each SUBCASE, so only one fault is present at a time. Either way the
    // piece is dropped, and the hero still arrives with the other.
    SUBCASE("without a piece of another version") { sent.equipments[0]->id = 77; }
    SUBCASE("or one that an unknown hero wears") { sent.equipments[0]->heroEquipment = UnitType(6); }
    hero = DataUtility::ByteArrayToObject<UnitUserData>(DataUtility::ObjectToByteArray(sent));
    REQUIRE(hero);
    REQUIRE(hero->equipments.size() == 1);
    CHECK(hero->equipments[0]->GetNumberRuneLimit() >= 0);  // a number of sockets that was not set is rolled
}

TEST_CASE("Damaged bytes give no object, and do no harm") {
    Player player;
    const std::string sound = DataUtility::ObjectToByteArray(MakeHero());
    ExpectedLog log;
    // Tries each possible cut, from no bytes at all to one byte short.
    for (size_t length = 0; length < sound.size(); length++)
        CHECK(!DataUtility::ByteArrayToObject<UnitUserData>(sound.substr(0, length)));
    // Bytes left over after the object count as damage too, and sound bytes read as another type
    // give nothing.
    CHECK(!DataUtility::ByteArrayToObject<UnitUserData>(sound + "x"));
    CHECK(!DataUtility::ByteArrayToObject<std::string>(sound));

    int read = 0;
    for (int i = 0; i < 20'000; i++) {
        std::string bytes = sound;
        // Makes one to four changes, as the count runs down to 0 inclusive. They remove at most 44
        // bytes, so the text never runs empty and the positions drawn stay valid.
        for (int change = Random::Below(4); change >= 0; change--) {
            size_t at = size_t(Random::Below(int(bytes.size()))), length = size_t(Random::Below(12));
            size_t from = size_t(Random::Below(int(bytes.size())));
            switch (Random::Below(4)) {
                case 0: bytes[at] = char(Random::Next()); break;
                // Small steps of -2 to 2 turn lengths and counts into values that are slightly
                // wrong, which random bytes seldom do.
                case 1: bytes[at] = char(bytes[at] + Random::Below(5) - 2); break;
                case 2: bytes.erase(at, length); break;
                default: bytes.insert(at, bytes.substr(from, length)); break;
            }
        }
        read += bool(DataUtility::ByteArrayToObject<UnitUserData>(bytes));
        log.lines.clear();
    }
    CHECK(read > 0);  // some damaged data can still be read, since only numbers in it have changed
    // At least half of the damaged data must be refused. Otherwise the reader would be accepting
    // nearly anything.
    CHECK(read < 10'000);
}
