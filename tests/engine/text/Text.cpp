/*
 * Checks how texts are laid out and drawn: line breaks, shrinking, markup, font lookup, the room
 * letters get on texture pages, and floating texts. Most layout cases measure one text against
 * another set in the same style, so they need no widths of a font written down. The cases about
 * drawn letters take whole pictures through a Harness and compare their pixels.
 * TexturePages::waits outlives a single case, so the case that clears it has to set it again.
 */
#include "engine/text/Text.hpp"

#include "engine/app/Harness.hpp"
#include "engine/drawing/Picture.hpp"
#include "engine/drawing/Texture.hpp"
#include "engine/drawing/TexturePages.hpp"
#include "engine/text/FloatingTexts.hpp"
#include "engine/text/Font.hpp"
#include "engine/text/GlyphAtlas.hpp"
#include "engine/text/TextRenderer.hpp"
#include "tests/support/Support.hpp"

static TextLayout Set(std::string_view text, Vector2 room = {}, TextFit fit = TextFit::None, bool readsMarkup = true) {
    TextStyle style;
    style.font = "OpenSans-Semibold";
    style.size = 20;
    style.lineHeight = 1;
    TextLayout layout;
    layout.Set(text, style, room, TextAlign::Left, fit, readsMarkup);
    return layout;
}

TEST_CASE("Texts break into lines as their script wants it") {
    struct Case {
        const char *text, *longestLine;  // the label is as wide as longestLine
        int lines;
    };
    // In "a well-known hero" the break falls after the hyphen, which leaves "known hero" as the
    // widest line. Doubled or trailing spaces must not cost a line, while the empty line between
    // two line ends counts as one.
    const Case cases[] = {
        {"one two three", "one two three", 1},
        {"one two three", "one two", 2},
        {"one  two three ", "three", 3},
        {"one\ntwo three", "two three", 2},
        {"one\n\ntwo", "three", 3},
        {"a well-known hero", "known hero", 2},
        {"incomprehensibilities", "incomp", 3},
        {"影の剣を持つ者", "影の剣を", 2},
        {"影の剣、持つ者", "影の剣", 3},      // a line does not start with a comma
        {"これは「剣」です", "これは「", 3},  // a line does not end with an opening mark
        {"クリティカルアップ", "クリテ", 4},  // a line does not start with a small letter: not クリテ|ィカル|アップ
    };
    for (const Case& each : cases) {
        CAPTURE(std::string(each.text));
        CAPTURE(std::string(each.longestLine));
        // The added 0.1 keeps rounding from pushing the longest line over a limit that it fits
        // exactly.
        float width = Set(each.longestLine).Size().x + 0.1f;
        Vector2 size = Set(each.text, {width, 0}, TextFit::Wrap).Size();
        CHECK(size.x <= width);
        // Rounding absorbs small deviations of the height: about 60 gives 60 / 20 = 3 lines.
        CHECK(int(std::lround(size.y / 20)) == each.lines);
    }
}

TEST_CASE("Lines of Japanese end with a phrase, and no letter is left alone") {
    struct Case {
        const char *text, *room, *longestLine;
    };
    // Each room is cut so that a break at the last letter that fits would be wrong, and the widest
    // line tells where the break really went. Seven times 影 in a room for six gives four and
    // three, not six and one.
    const Case cases[] = {
        {"長いダメージ", "長いダメー", "ダメージ"},
        {"達成すると報酬", "達成すると報", "達成すると"},
        {"敵を倒し、30%の力", "敵を倒し、30%", "敵を倒し、"},
        {"古い森のエリアを進む", "古い森のエリア", "エリアを進む"},
        {"道の先にあります", "道の先にありま", "先にあります"},
        {"祭壇には、血の一滴もない", "祭壇には、血の一", "血の一滴もない"},
        {"敵を気絶させた", "敵を気絶さ", "気絶させた"},
        {"影影影影影影影", "影影影影影影", "影影影影"},
        {"ダメージ確定", "ダメージ確", "ダメージ"},
        {"<color=yellow>レジェンダリー</color>チケット", "レジェンダリーチ", "レジェンダリー"},
        {"2連撃で560%のダメージを与え、敵を1.8秒間気絶させます", "2連撃で560%のダメージを与え", "ダメージを与え、敵を"},
        {"攻撃力+30%、会心ダメージ+30%", "攻撃力+30%、会心ダメージ+", "会心ダメージ+30%"},
    };
    for (const Case& each : cases) {
        CAPTURE(std::string(each.text));
        float room = Set(each.room).Size().x + 0.1f;
        // The layout is asked for no break positions here. The width of the widest line stands for
        // them, so longestLine has to be the widest line of the expected result, not the first.
        CHECK(Set(each.text, {room, 0}, TextFit::Wrap).Size().x == doctest::Approx(Set(each.longestLine).Size().x));
    }
}

TEST_CASE("Texts that are too large for their place shrink") {
    Vector2 room = Set("a long title").Size() * 0.5f;
    CHECK(Set("a long title", room, TextFit::Shrink).Size().x == doctest::Approx(room.x));
    // Two lines at size 20 would be 40 high, so wrapping alone does not fit the text into 35: it
    // has to shrink as well.
    Vector2 size = Set("a long text that takes several lines", {120, 35}, TextFit::WrapAndShrink).Size();
    CHECK(size.x <= 120);
    CHECK(size.y <= 35.1f);
    float narrow = Set("ルーンチケッ").Size().x;  // a word is not broken for the sake of a single letter
    // Less than 20 means a single line in smaller letters, as two lines at full size would take
    // 40.
    CHECK(Set("ルーンチケット", {narrow, 0}, TextFit::WrapAndShrink).Size().y < 20);
    float name = Set("レオナルド").Size().x * 0.95f;  // the name gets smaller, and is not broken before the number after it
    CHECK(Set("レオナルド×1", {name, 0}, TextFit::WrapAndShrink).Size().x > 0.95f * name);
}

TEST_CASE("Markup colours letters and takes no room") {
    struct Case {
        const char *text, *same;
        bool readsMarkup = true;
    };
    // The expected text is set with markup switched off, so a tag in `same` counts as plain
    // letters. An unknown colour therefore leaves its tag visible, while a colour tag that is cut
    // off at the end of the text is hidden.
    const Case cases[] = {{"<color=#ffcc00>gold</color> ring", "gold ring"},
                          {"a <color=yellow>b<color=#11223344>c</color>d", "a bcd"},
                          {"never <color=#ffcc00>closed", "never closed"},
                          {"typed out to <color=#ff", "typed out to "},
                          {"1 < 2 and <b>", "1 < 2 and <b>"},
                          {"<color=nonsense>x", "<color=nonsense>x"},
                          {"<color=red>me", "<color=red>me", false}};
    for (const Case& each : cases) {
        CAPTURE(std::string(each.text));
        CHECK(Set(each.text, {}, TextFit::None, each.readsMarkup).Size().x ==
              doctest::Approx(Set(each.same, {}, TextFit::None, false).Size().x));
        CHECK(Set(each.text, {}, TextFit::None, each.readsMarkup).Length() == Set(each.same, {}, TextFit::None, false).Length());
    }
    // \xC3 begins a letter of two bytes in UTF-8, but the second byte does not follow.
    CHECK_MESSAGE(Set("a\xC3").Length() == 2, "a broken letter is shown as one");
}

TEST_CASE("Every script finds a font, and a missing font is told with its package") {
    const Font& font = Font::Find("Lato-Black");
    // The loop over a string literal also visits its closing zero, which the condition leaves out.
    for (char32_t letter : U"aộЖ影アの한")
        if (letter) CHECK(font.For(letter).Has(letter));
    ExpectedLog log;
    // The lookup must still hand out a usable font, and the log has to stand ahead of it to catch
    // the message.
    CHECK(Font::Find("Lato-Nonsense").Has('a'));
    CHECK(log.Has("the font Lato-Nonsense is missing (it comes with the package fonts-lato)"));
}

TEST_CASE("Equal digits stand still") {
    TextStyle style;
    // Without this, a 1 may be narrower than an 8, and a running clock would jitter.
    style.hasEqualDigits = true;
    TextLayout ones, eights;
    ones.Set("11:11", style);
    eights.Set("88:88", style);
    CHECK(ones.Size() == eights.Size());
}

// Writes `count` neighbouring letters from U+4E00 + first on in UTF-8, three bytes each: U+4E00
// becomes E4 B8 80. Ranges that do not overlap give letters not used before. A count of zero gives
// an empty text.
static std::string Kanji(int first, int count) {
    std::string text;
    for (int letter = 0x4E00 + first; count-- > 0; letter++)
        for (int byte : {0xE0 | letter >> 12, 0x80 | (letter >> 6 & 0x3F), 0x80 | (letter & 0x3F)}) text += char(byte);
    return text;
}

TEST_CASE("New letters may take several frames, and a text is seen with all of them or not yet") {
    Harness play({640, 360});
    Picture empty = play.TakePicture();
    TextRenderer& shown = SceneObject::Make("Shown").Add<TextRenderer>();
    shown.style.outline = 0.05f;
    shown.style.size = 1;
    // Ten lines of 40 letters, with no letter twice, ask for 400 new ones at once.
    for (int line = 0; line < 10; line++) shown.text += Kanji(line * 40, 40) + "\n";
    TexturePages::waits = false;
    Picture last = play.TakePicture();
    CHECK_FALSE(TexturePages::HasAll());
    // Each round checks the picture taken before it, then takes the next. The first picture with
    // all letters thus ends the loop unchecked and stays in `last` for the checks below. The
    // doubled parentheses keep doctest from taking the comparison apart to print the pixels.
    for (; !TexturePages::HasAll(); last = play.TakePicture()) CHECK((last.pixels == empty.pixels));
    TexturePages::waits = true;
    CHECK((last.pixels != empty.pixels));
    CHECK((play.TakePicture().pixels == last.pixels));
}

TEST_CASE("A text keeps its letters while thousands of others come and go") {
    Harness play({640, 360});
    auto add = [](const char* text, float size) -> TextRenderer& {
        TextRenderer& added = SceneObject::Make("Text").Add<TextRenderer>();
        added.style.size = size;
        added.SetText(text);
        return added;
    };
    add("Duskroad", 1);
    Picture before = play.TakePicture();
    TextRenderer& others = add("", 5.5f);
    for (int i = 0; i < 5; i++) {
        // Every round asks for a hundred other letters in a large size, and the picture after it
        // makes sure that they are really drawn.
        others.SetText(Kanji(i * 100, 100));
        play.TakePicture();
    }
    others.SetText("");
    CHECK((play.TakePicture().pixels == before.pixels));
}

TEST_CASE("Letters keep away from the edges of their page, where neighbouring textures show through") {
    const Font& font = Font::Find("OpenSans-Semibold");
    for (int size = 20; size < 200; size++) {
        const GlyphAtlas::Entry* letter = GlyphAtlas::Find(font, unsigned(size), size, 0);
        REQUIRE(letter);
        // An entry without a page has no area that could be checked.
        if (!letter->page) continue;
        const Rect& area = letter->area;
        CHECK(std::min(area.x, area.y) >= 2);
        CHECK(area.x + area.width <= float(letter->page->Width() - 2));
        CHECK(area.y + area.height <= float(letter->page->Height() - 2));
    }
}

TEST_CASE("Floating texts give way to newer ones, and go by themselves") {
    Scene scene;
    FloatingTexts& texts = SceneObject::Make("Texts").Add<FloatingTexts>();
    texts.styles["Physic"].duration = 0.5f;
    texts.styles["Physic"].text.size = 0.4f;
    // Three places get 30 texts each at the same moment. After 0.3 of their 0.5 seconds, fewer
    // than 30 of the 90 may be left; after 0.6 seconds, none.
    for (int place : {0, 5, 10})
        for (int i = 0; i < 30; i++) texts.Show("1,284", {float(place), 0}, "Physic");
    World::Run(0.3);
    CHECK(texts.Count() >= 3 * 3);  // some texts remain in each place
    CHECK(texts.Count() < 3 * 10);
    World::Run(0.3);
    CHECK(texts.Count() == 0);
    ExpectedLog log;
    texts.Show("?", {0, 0}, "Magic");
    CHECK(log.Has("no floating text of the style \"Magic\""));
}
