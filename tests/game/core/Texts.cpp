#include "game/config/ChapterMode.hpp"
#include "game/config/LimitType.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/core/Localization.hpp"
#include "game/core/LocalizedText.hpp"
#include "tests/Support.hpp"

namespace {
// Texts of its own instead of the game's.
struct OwnTexts {
    explicit OwnTexts(std::initializer_list<std::pair<std::string, std::string>> texts) : files(texts) {
        Content::folders = {files.Folder()};
        Localization::Reload();
        Localization::SetLanguage("English");
    }
    ~OwnTexts() {
        Content::folders = before;
        Localization::Reload();
    }
    std::vector<std::string> before = Content::folders;
    TestFiles files;
};
}  // namespace

TEST_CASE("values are put into texts") {
    struct {
        const char* format;
        TextArguments values;
        const char* text;  // none: a fault
    } cases[] = {
        {"{1} of {0}", {3, "two"}, "two of 3"},
        {"{0:00}:{1:d4}", {7, -42}, "07:-0042"},
        {"{0:0.0} ms ({1:0.} fps)", {2.25f, 59.6f}, "2.3 ms (60 fps)"},
        {"{0:0.0} {0}", {-0.04f}, "0.0 -0.04"},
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
    OwnTexts texts(
        {{"Texts/English/shop.txt", "# a note\npurchased = Purchased\\nat last\nprofit = {0} = {1}\nlimit_day={0} left"},
         {"Texts/English/common.txt", "level = Level {0}\nday_format = Day {0}"},
         {"Texts/English/hero.txt", "max_level = top"},
         {"Texts/English/campaign.txt", "hard = hard"},
         {"Texts/English/daily_dungeon.txt", "unlock = {0}-{1}, {2}"},
         {"Texts/Japanese/shop.txt", "purchased = 購入済み"},
         {"Buy.txt", "Buy term=shop/purchased\n  Caption + Label"}});
    CHECK(GameLocalize::GetTextTab("purchased", "shop") == "Purchased\nat last");
    CHECK(GameLocalize::GetText("shop/purchased", true) == "PURCHASED\nAT LAST");
    CHECK(GameLocalize::GetText("shop/purchase") == "");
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
    CHECK_FALSE(Localization::SetLanguage("Elvish"));
    CHECK(Localization::SetLanguage("Japanese"));
    CHECK(title.text == "購入済み");
}

TEST_CASE("the content check finds gaps between languages") {
    ExpectedLog log;
    OwnTexts texts({{"Texts/English/shop.txt", "a = {0}\nb = b\nb = b"}, {"Texts/Japanese/shop.txt", "a = {1}\nc"}});
    ContentCheck::RunAll();
    for (const char* fault :
         {"Japanese: shop/b is missing", "shop/a has other placeholders", "shop.txt:3: shop/b stands there twice",
          "shop.txt:2: a text is written as", "English: common/epic is missing"})
        CHECK_MESSAGE(log.Has(fault), fault);
}
