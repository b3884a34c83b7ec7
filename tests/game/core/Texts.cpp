/*
 * Checks how texts are filled with values, looked up by language and compared between languages.
 * OwnTexts writes small invented languages beside the real ones and reloads Localization, so the
 * lookups of GameLocalize and the labels on screen read known words. The languages are shared
 * state, which is why its destructor takes them away again. Broken texts are checked too:
 * FormatText throws, while GameLocalize logs the error and returns the raw text.
 */
#include "game/config/modes/ChapterMode.hpp"
#include "game/config/shop/LimitType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/core/text/LocalizedText.hpp"
#include "tests/support/Support.hpp"

namespace {
// Adds languages to those of the game.
struct OwnTexts {
    // The files exist before the constructor's body runs, so the reload finds them and Elvish can
    // be chosen.
    explicit OwnTexts(std::initializer_list<std::pair<std::string, std::string>> texts) : files(texts) {
        Localization::Reload();
        Localization::SetLanguage("Elvish");
    }
    // Removes the first content folder, so that must still be the one of these files. The reload
    // comes after, or it would read the invented texts again.
    ~OwnTexts() {
        Content::folders.erase(Content::folders.begin());
        Localization::Reload();
    }
    TestFiles files;
};
}  // namespace

TEST_CASE("values are put into texts") {
    // The first value picks the side of " | ": 1 takes the left, 20 the right. Other rows fix the
    // rounding (2.25 gives 2.3), the sign (-0.04 gives 0.0, and -42 keeps four digits beside its
    // minus) and doubled braces, which stand for one literal brace.
    struct {
        const char* format;
        TextArguments values;
        const char* text;  // null: the format causes an error
    } cases[] = {
        {"{1} of {0}", {3, "two"}, "two of 3"},
        {"{0:00}:{1:d4}", {7, -42}, "07:-0042"},
        {"{0:0.0} ms ({1:0.} fps)", {2.25f, 59.6f}, "2.3 ms (60 fps)"},
        {"{0:0.0} {0}", {-0.04f}, "0.0 -0.04"},
        {"Win once{1} | Win {0} times{1}", {1, "!"}, "Win once!"},
        {"Win once{1} | Win {0} times{1}", {20, "!"}, "Win 20 times!"},
        {"{0:N0} Gold, {1:N0}", {1500000, -1500}, "1,500,000 Gold, -1,500"},
        {"{{{0}}}", {1}, "{1}"},
        {"{1}", {"one"}, nullptr},
        {"{0", {1}, nullptr},
        {"0}", {1}, nullptr},
        {"{x}", {1}, nullptr},
        {"{0:x}", {1}, nullptr},
    };
    for (const auto& [format, values, text] : cases) {
        CAPTURE(format);
        if (text) CHECK(FormatText(format, values) == text);
        else CHECK_THROWS(FormatText(format, values));
    }
}

TEST_CASE("texts in the player's language") {
    Scene scene;
    // The first equals sign ends the key, so profit keeps "{0} = {1}" as its text. The doubled
    // backslash puts a backslash and an n into the file, which the lookup turns into a line break.
    OwnTexts texts(
        {{"Texts/Elvish/shop.txt", "# a note\npurchased = Purchased\\nat last\nprofit = {0} = {1}\nlimit_day={0} left"},
         {"Texts/Elvish/common.txt", "level = Level {0}\nday_format = Day {0}"},
         {"Texts/Elvish/hero.txt", "max_level = top"},
         {"Texts/Elvish/campaign.txt", "hard = hard"},
         {"Texts/Elvish/daily_dungeon.txt", "unlock = {0}-{1}, {2}"},
         {"Texts/Orcish/shop.txt", "purchased = GOT IT"},
         {"Buy.txt", "Buy term=shop/purchased\n  Caption + Label"}});
    CHECK(GameLocalize::GetTextTab("purchased", "shop") == "Purchased\nat last");
    CHECK(GameLocalize::GetText("shop/purchased", true) == "PURCHASED\nAT LAST");
    CHECK(GameLocalize::GetText("shop/purchase") == "");
    // Levels count from zero: level 0 of 9 reads 1/10, and level 9 of 9 is the top.
    CHECK(GameLocalize::GetLevel(9, 9) == "Level top");
    CHECK(GameLocalize::GetLevel(0, 9) == "Level 1/10");
    CHECK(GameLocalize::GetDay(3, "FF0000") == "Day <color=#FF0000>3</color>");
    CHECK(GameLocalize::GetLimit(LimitType::Day, 2) == "2 left");
    CHECK(GameLocalize::UnlockAt(0, ChapterMode::Hard, 4) == "1-5, hard");
    {
        ExpectedLog log;
        CHECK(GameLocalize::Profit(20) == "{0} = {1}");
        CHECK(log.Has("[Localize] Text format error: shop/profit"));
    }

    Label& title = *Templates::Spawn(*Templates::Load("Buy")).GetInChildren<Label>();
    title.Object().Parent()->SetActive(true);
    CHECK(title.text == "Purchased\nat last");
    CHECK_FALSE(Localization::SetLanguage("Human"));
    CHECK(Localization::SetLanguage("Orcish"));
    // The label was spawned under Elvish, so this shows that a change of language also reaches
    // labels already on screen.
    CHECK(title.text == "GOT IT");
}

TEST_CASE("the content check finds gaps between languages") {
    ExpectedLog log;
    OwnTexts texts({{"Texts/Elvish/shop.txt", "a = {0}\nb = \u0870\nb = b"}, {"Texts/Orcish/shop.txt", "a = {1}\nc"}});
    Localization::CheckAll();
    for (const char* fault :
         {"Orcish: shop/b is missing", "shop/a has other placeholders", "shop/b: no font has the letter",
          "shop.txt:3: shop/b stands there twice", "shop.txt:2: a text is written as", "Elvish: common/epic is missing"})
        CHECK_MESSAGE(log.Has(fault), fault);
}
