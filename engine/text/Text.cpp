#include "engine/text/Text.hpp"

#include "engine/text/Font.hpp"
#include "engine/text/GlyphAtlas.hpp"

// ---- reading

char32_t NextLetter(std::string_view text, size_t& at) {
    unsigned char first = text[at++];
    int more = first < 0xC0 ? 0 : first < 0xE0 ? 1 : first < 0xF0 ? 2 : 3;
    char32_t letter = more ? first & (0x3F >> more) : first;
    for (; more > 0 && at < text.size() && (text[at] & 0xC0) == 0x80; more--) letter = letter << 6 | (text[at++] & 0x3F);
    return more || (first >= 0x80 && first < 0xC0) ? 0xFFFD : letter;
}

std::map<std::string, Color, std::less<>> TextLayout::colorNames = {
    {"white", {1, 1, 1, 1}},           {"black", {0, 0, 0, 1}},         {"red", {1, 0.25f, 0.25f, 1}},
    {"green", {0.4f, 0.9f, 0.35f, 1}}, {"blue", {0.3f, 0.55f, 1, 1}},   {"yellow", {1, 0.85f, 0.3f, 1}},
    {"orange", {1, 0.6f, 0.2f, 1}},    {"grey", {0.6f, 0.6f, 0.65f, 1}}};

static std::optional<Color> ColorNamed(std::string_view word) {
    auto found = TextLayout::colorNames.find(word);
    return found == TextLayout::colorNames.end() ? Color::FromText(word) : found->second;
}

namespace {
constexpr char32_t zeroWidthSpace = 0x200B;
bool IsKatakana(char32_t c) { return c >= 0x30A0 && c < 0x3100 && c != U'・'; }

// The letters of a text, and their colours.
struct Script {
    std::u32string text;
    std::vector<int> colorOf;
    std::vector<Color>& colors;

    void Read(std::string_view from, bool readsMarkup) {
        std::vector<int> open = {0};
        for (size_t at = 0; at < from.size();) {
            if (readsMarkup && from[at] == '<' && ReadTag(from, at, open)) continue;
            char32_t letter = NextLetter(from, at);
            if (letter == '\r') continue;
            // Two words of katakana are written together, as in レジェンダリーマント. A new colour shows where the second begins.
            bool isNewWord = !text.empty() && colorOf.back() != open.back() && IsKatakana(text.back()) && IsKatakana(letter);
            if (isNewWord) Add(zeroWidthSpace, open.back());
            Add(letter, open.back());
        }
    }
    void Add(char32_t letter, int color) {
        text += letter;
        colorOf.push_back(color);
    }
    // Reads a colour tag; false if there is none. An incomplete tag at the end is skipped, for texts that are typed out letter
    // by letter.
    bool ReadTag(std::string_view from, size_t& at, std::vector<int>& open) {
        std::string_view rest = from.substr(at);
        size_t end = rest.find('>');
        if (end == rest.npos) {
            bool isCut =
                std::string_view("<color=").starts_with(rest.substr(0, 7)) || std::string_view("</color").starts_with(rest);
            if (isCut) at = from.size();
            return isCut;
        }
        if (rest.starts_with("</color>")) {
            if (open.size() > 1) open.pop_back();
        } else {
            std::optional<Color> color = rest.starts_with("<color=") ? ColorNamed(rest.substr(7, end - 7)) : std::nullopt;
            if (!color) return false;
            open.push_back(int(colors.size()));
            colors.push_back(*color);
        }
        at += end + 1;
        return true;
    }
};

// ---- lines

bool IsSpace(char32_t c) { return c == ' ' || c == '\t' || c == 0x3000 || c == zeroWidthSpace; }
bool IsEastern(char32_t c) {  // whether the letter's script allows a line break after any letter
    return (c >= 0x2E80 && c < 0xA000) || (c >= 0xF900 && c < 0xFB00) || (c >= 0xFF00 && c < 0xFFF0) || c >= 0x20000;
}
bool StartsNoLine(char32_t c) {  // whether a line must not start with this letter, such as closing punctuation or small kana
    static const std::u32string_view all =
        U"!%),.:;?]}¢°’”‰′″℃、。々〉》」』】〕〗ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶー・：；？！）］｝～％，．…";
    return all.find(c) != all.npos;
}
bool EndsNoLine(char32_t c) {
    static const std::u32string_view all = U"$([{£¥‘“〈《「『【〔〖（［｛￥";
    return all.find(c) != all.npos;
}
bool IsHiragana(char32_t c) { return c >= 0x3041 && c < 0x30A0; }

// How well a line can break between two letters. Japanese has no spaces, but its phrases end with a particle or a comma, mostly
// before a letter of another script: such a break is Fitting. Makeshift breaks are for lines in which no phrase ends: they come
// between two words. InCompound breaks split a row of kanji, a number from its name or from what it counts, or a particle from
// its noun. InWord breaks are for words that are wider than the room.
enum class BreakKind { None, InWord, InCompound, Makeshift, Fitting };
BreakKind BreakBetween(char32_t before, char32_t after) {
    if (IsSpace(after) || StartsNoLine(after) || EndsNoLine(before)) return BreakKind::None;
    if (IsSpace(before) || before == '-') return BreakKind::Fitting;
    bool endsPhrase = std::u32string_view(U"、。！？，．…").find(before) != std::u32string_view::npos;
    if (!IsEastern(before) && !IsEastern(after)) return BreakKind::None;
    if (IsKatakana(before) && IsKatakana(after)) return BreakKind::InWord;
    bool isFitting = endsPhrase || EndsNoLine(after) || before == U'を';
    // `after` belongs to a particle or to the end of a verb.
    if (IsHiragana(after) && !isFitting) return IsKatakana(before) ? BreakKind::InCompound : BreakKind::InWord;
    if (before == U'の' && !isFitting) return BreakKind::Makeshift;  // ties a noun to the next one, as in 血の一滴
    // A polite prefix stays with its noun, and the stem of a verb with the second verb after it, as in 読み込む.
    bool isBound = std::u32string_view(U"おごえきぎけげせちねびべみめりれ").find(before) != std::u32string_view::npos;
    if (IsHiragana(before) && !IsHiragana(after) && !(isBound && !IsKatakana(after))) isFitting = true;
    if (isFitting) return BreakKind::Fitting;
    bool isNumber = !IsEastern(before) || !IsEastern(after);
    return !isNumber && (IsKatakana(before) || IsKatakana(after)) ? BreakKind::Makeshift : BreakKind::InCompound;
}

struct Line {
    size_t from, to;  // the line's glyphs
    float width;      // without spaces at the end
};

// Breaks a paragraph, whose glyphs are in one long line, into lines of a maximum width. Of all ways to do so it takes the one
// with the best breaks, and among equally good ones that with the longest first lines.
void BreakParagraph(const std::u32string& text, const std::vector<Font::Glyph>& glyphs, size_t from, size_t to, float room,
                    std::vector<Line>& lines) {
    struct Place {            // where a line can begin
        float start, end;     // of the line that begins here and of the one before, which has no spaces at its end
        float breakCost = 0;  // of the break before it; negative: none is possible
        float cost = 0;       // of all lines from here on
        size_t next = 0;      // where the line after this one begins
    };
    // Of the breaks, by BreakKind. None becomes possible where a single word is wider than the room.
    constexpr std::array<float, 5> breakCosts = {1000, 30, 12, 1, 0};
    constexpr float lineCost = 1.2f, shortCost = 10;  // of each line, and of one that is hardly filled
    constexpr float lostCost = 0.9f;                  // of one or two Japanese letters in the last line
    constexpr float leastShare = 0.6f;                // fraction of the room that a line should fill, if possible
    static std::vector<Place> places;
    places.clear();
    float pen = 0, end = 0;
    for (size_t i = from; i <= to; i++) {
        Place place{pen, end};
        if (i > from && i < to) {
            char32_t before = text[size_t(glyphs[i - 1].letter)], letter = text[size_t(glyphs[i].letter)];
            bool isPossible = glyphs[i].letter != glyphs[i - 1].letter && !IsSpace(letter);
            place.breakCost = isPossible ? breakCosts[size_t(BreakBetween(before, letter))] : -1;
        }
        places.push_back(place);
        if (i == to) break;
        pen += glyphs[i].advance;
        if (!IsSpace(text[size_t(glyphs[i].letter)])) end = pen;
    }
    size_t count = to - from;
    if (room <= 0 || end <= room + 1e-4f) {
        lines.push_back({from, to, end});
        return;
    }
    for (size_t i = count; i-- > 0;) {
        Place& place = places[i];
        if (place.breakCost < 0) continue;
        for (size_t k = i + 1; k <= count; k++) {
            const Place& next = places[k];
            if (next.breakCost < 0) continue;
            float width = next.end - place.start;
            if (width > room + 1e-4f && place.next > 0) break;
            float cost = lineCost + next.breakCost + next.cost;
            if (k < count) {
                float lack = std::max(0.f, 1 - width / (leastShare * room));
                cost += shortCost * lack * lack;
            } else if (i > 0 && k - i < 3 && IsEastern(text[size_t(glyphs[from + i].letter)])) cost += lostCost;
            if (place.next > 0 && cost > place.cost) continue;
            place.cost = cost;
            place.next = k;
        }
    }
    for (size_t i = 0; i < count; i = places[i].next)
        lines.push_back({from + i, from + places[i].next, places[places[i].next].end - places[i].start});
}

// Returns the width of the widest piece of text between two line breaks of this kind or a better one.
float WidestPiece(const std::u32string& text, const std::vector<Font::Glyph>& glyphs, BreakKind least) {
    float widest = 0, width = 0;
    for (size_t i = 0; i < glyphs.size(); i++) {
        char32_t letter = text[size_t(glyphs[i].letter)], before = i > 0 ? text[size_t(glyphs[i - 1].letter)] : U'\n';
        bool isSameLetter = i > 0 && glyphs[i].letter == glyphs[i - 1].letter;
        if (before == '\n' || (!isSameLetter && BreakBetween(before, letter) >= least)) width = 0;
        width += glyphs[i].advance;
        if (!IsSpace(letter)) widest = std::max(widest, width);
    }
    return widest;
}

// Breaks all paragraphs into lines. `room` is relative to the font size; 0: only keeps the line breaks of the text.
void Break(const std::u32string& text, const std::vector<Font::Glyph>& glyphs, float room, std::vector<Line>& lines) {
    lines.clear();
    for (size_t from = 0, end = 0; from <= glyphs.size(); from = end + 1) {
        end = from;
        while (end < glyphs.size() && text[size_t(glyphs[end].letter)] != '\n') end++;
        BreakParagraph(text, glyphs, from, end, room, lines);
    }
}

// Converts a text to glyphs in one long line, with the font of each: letters that are missing in the wanted font come from
// others.
void Shape(const std::u32string& text, const Font& font, std::vector<Font::Glyph>& glyphs, std::vector<const Font*>& fontOf) {
    glyphs.clear();
    fontOf.clear();
    for (size_t start = 0, at = 0; at < text.size(); start = at) {  // shapes consecutive letters of the same font together
        if (text[start] == '\n') {
            glyphs.push_back({0, int(at++), 0, 0, 0});
            fontOf.push_back(&font);
            continue;
        }
        const Font* used = &font.For(text[start]);
        while (++at < text.size() && text[at] != '\n' &&
               (IsSpace(text[at]) ? used->Has(text[at]) : &font.For(text[at]) == used)) {}
        used->Shape(text, start, at, glyphs);
        fontOf.resize(glyphs.size(), used);
    }
}
void EqualizeDigits(const std::u32string& text, float width, std::vector<Font::Glyph>& glyphs) {
    for (Font::Glyph& glyph : glyphs)
        if (char32_t letter = text[size_t(glyph.letter)]; letter >= '0' && letter <= '9') {
            glyph.x += (width - glyph.advance) / 2;
            glyph.advance = width;
        }
}
}  // namespace

// ---- layout

void TextLayout::Set(std::string_view from, const TextStyle& style, Vector2 room, TextAlign align, TextFit fit,
                     bool readsMarkup) {
    colors = {style.color};
    outlineColor = style.outlineColor;
    outline = style.outline;
    shadow = style.shadow;
    shine = style.shine;
    letters.clear();
    runs.clear();
    Script script{{}, {}, colors};
    script.Read(from, readsMarkup);
    const std::u32string& text = script.text;
    length = int(text.size());

    const Font& font = Font::Find(style.font);
    static std::vector<Font::Glyph> glyphs;
    static std::vector<const Font*> fontOf;
    Shape(text, font, glyphs, fontOf);
    if (style.hasEqualDigits) EqualizeDigits(text, font.digitWidth, glyphs);

    static std::vector<Line> lines;
    bool wraps = fit == TextFit::Wrap || fit == TextFit::WrapAndShrink,
         shrinks = fit == TextFit::Shrink || fit == TextFit::WrapAndShrink;
    letterSize = style.size;
    if (wraps && shrinks && room.x > 0)  // a slightly smaller font is better than breaking a compound, and above all a word
        for (BreakKind kind : {BreakKind::Makeshift, BreakKind::InCompound}) {
            constexpr float smallest = 0.8f;
            float share = room.x / (WidestPiece(text, glyphs, kind) * letterSize);
            if (share < smallest) continue;
            letterSize *= std::min(share, 1.f);
            break;
        }
    float widest = 0;
    for (int step = 0;; step++) {
        Break(text, glyphs, wraps ? room.x / letterSize : 0, lines);
        widest = 0;
        for (const Line& line : lines) widest = std::max(widest, line.width);
        size = {widest * letterSize, float(lines.size()) * style.lineHeight * letterSize};
        float over = std::max(room.x > 0 ? size.x / room.x : 0, room.y > 0 && lines.size() > 1 ? size.y / room.y : 0);
        if (!shrinks || over <= 1.001f || step == 12) break;
        letterSize = wraps ? letterSize * 0.95f : letterSize / over;
    }

    limit = room;
    isFitted = letterSize != style.size || lines.size() > 1 + size_t(std::count(text.begin(), text.end(), U'\n'));

    // Centres capital letters vertically in their line.
    float lineHeight = style.lineHeight * letterSize, base = size.y - (lineHeight + font.capHeight * letterSize) / 2;
    letters.reserve(glyphs.size());
    for (const Line& line : lines) {
        float pen = (size.x - line.width * letterSize) * float(int(align)) / 2;
        for (size_t i = line.from; i < line.to; i++) {
            const Font::Glyph& glyph = glyphs[i];
            size_t index = size_t(glyph.letter);
            letters.push_back({fontOf[i],
                               glyph.glyph,
                               glyph.letter,
                               script.colorOf[index],
                               {pen + glyph.x * letterSize, base + glyph.y * letterSize},
                               glyph.advance * letterSize});
            pen += glyph.advance * letterSize;
        }
        base -= lineHeight;
    }
}

bool TextLayout::SuitsRoom(Vector2 room) const {
    constexpr float hair = 0.01f;
    if ((room.x > 0 && size.x > room.x + hair) || (room.y > 0 && size.y > room.y + hair)) return room == limit;
    auto isWithin = [](float length, float limit) { return limit <= 0 || (length > 0 && length <= limit + hair); };
    return !isFitted || (isWithin(room.x, limit.x) && isWithin(room.y, limit.y));
}

void TextLayout::SetColor(Color color) {
    if (colors.empty() || colors[0] == color) return;
    colors[0] = color;
    runs.clear();
}

float TextLayout::PenAt(int letter) const {
    float pen = 0;
    for (const Letter& each : letters) {
        if (each.index >= letter) return each.position.x;
        pen = each.position.x + each.advance;
    }
    return pen;
}

// ---- drawing

// A gradient: letters have their own colour in the middle, are lighter towards the top and slightly darker towards the bottom.
static constexpr float middle = 0.55f;  // as a fraction of the capitals' height
static Color ShineAt(float height, Color color, float shine) {
    auto mix = [&](Color other, float share) {
        return Color{Lerp(color.r, other.r, share), Lerp(color.g, other.g, share), Lerp(color.b, other.b, share), color.a};
    };
    if (height >= middle) return mix({1, 1, 1, 1}, 0.75f * shine * std::min(1.f, (height - middle) / (1 - middle)));
    return mix(color * Color{0.84f, 0.76f, 0.9f, 1}, shine * std::min(1.f, (middle - height) / middle));
}

// Adds all shadows first, then all outlines, then the letters, so that no letter is covered by its neighbour's outline. The
// text changes only when all its letters are rendered; until then it keeps its old look, if it has one.
void TextLayout::Paint(float density) const {
    enum Pass { Shadow, Outline, Fill };
    static std::vector<Run> painted;  // keeps its memory for the next text
    size_t count = 0;
    constexpr int mostPixels = 200;  // size limit for rendered letters; larger ones are scaled up
    int pixels = std::clamp(int(std::lround(letterSize * density)), 1, mostPixels);
    // The outline's width is rounded, so that more texts can share the same rendered letters.
    float unit = letterSize / float(pixels), rim = std::round(outline / unit * 4) / 4;
    for (Pass pass : {Shadow, Outline, Fill}) {
        if (pass != Fill && rim <= 0) continue;
        if (pass == Shadow && shadow == Vector2()) continue;
        size_t first = count;
        for (const Letter& letter : letters) {
            const GlyphAtlas::Entry* found = GlyphAtlas::Find(*letter.font, letter.glyph, pixels, pass == Fill ? 0 : rim);
            if (!found) {
                if (pages != GlyphAtlas::Generation()) runs.clear();
                return;
            }
            const GlyphAtlas::Entry& picture = *found;
            if (!picture.page) continue;
            size_t run = first;
            while (run < count && painted[run].texture != picture.page) run++;
            if (run == count) {
                if (count++ == painted.size()) painted.emplace_back();
                painted[run].texture = picture.page;
                painted[run].corners.clear();
                painted[run].letterOf.clear();
            }

            // Whole pixels keep small letters sharp.
            Vector2 origin = {std::round(letter.position.x / unit) * unit, std::round(letter.position.y / unit) * unit};
            Vector2 corner = origin + picture.corner * unit + (pass == Shadow ? shadow : Vector2());
            const Rect& area = picture.area;
            Color color = pass == Fill ? colors[size_t(letter.color)] : outlineColor;
            auto add = [&](float from, float to) {  // adds some rows of the letter
                auto corners = [&](float row, float left, float right) {
                    float height = (corner.y - row * unit - letter.position.y) / (letter.font->capHeight * letterSize);
                    Color shown = pass == Fill && shine > 0 ? ShineAt(height, color, shine) : color;
                    for (float x : {left, right})
                        painted[run].corners.push_back({corner + Vector2(x, -row) * unit, {area.x + x, area.y + row}, shown});
                };
                corners(from, 0, area.width);
                corners(to, area.width, 0);
                painted[run].letterOf.push_back(letter.index);
            };
            float split = (corner.y - letter.position.y - middle * letter.font->capHeight * letterSize) / unit;
            if (pass != Fill || shine <= 0 || split <= 0 || split >= area.height) add(0, area.height);
            else {
                add(0, split);
                add(split, area.height);
            }
        }
    }
    runs.assign(painted.begin(), painted.begin() + long(count));
    paintedAt = density;
    pages = GlyphAtlas::Generation();
}

// Indices of two triangles for each letter, the same for all texts.
static std::span<const uint16_t> Triangles(size_t letters) {
    static std::vector<uint16_t> all;
    for (size_t i = all.size() / 6; i < letters; i++)
        for (int corner : {0, 1, 2, 0, 2, 3}) all.push_back(uint16_t(i * 4 + size_t(corner)));
    return {all.data(), letters * 6};
}

// How many pixels a unit of the text has on the screen. It changes in steps, so that letters are not rendered again while a text
// pops up or the camera zooms a little.
static float DensityAt(const Transform& place, SortingLayer layer) {
    float density = Renderer::PixelsPerUnit(layer), scale = std::hypot(place.xx, place.xy);
    if (scale > 0.4f && scale < 2.5f) scale = 1;
    if (scale == 1 && layer >= SortingLayer::Interface) return density;
    return scale > 0 ? std::exp2(std::round(std::log2(density * scale) * 2) / 2) : 0;
}

void TextLayout::Draw(const Transform& place, const Look& look, const DrawOrder& order, int visibleLetters) const {
    if (letters.empty()) return;
    float density = DensityAt(place, order.layer);
    if (density <= 0) return;
    Transform exact = place;
    // Aligns the text with whole pixels, to keep it sharp.
    if (order.layer >= SortingLayer::Interface && place.xx == 1 && place.yy == 1 && place.xy == 0) {
        exact.origin = {std::round(place.origin.x * density) / density, std::round(place.origin.y * density) / density};
    }
    float rim = letterSize;  // margin for outlines and shadows, which extend beyond the letters
    if (!Renderer::Shows(exact, {-rim, -rim, size.x + 2 * rim, size.y + 2 * rim}, order.layer)) return;
    if (runs.empty() || paintedAt != density || pages != GlyphAtlas::Generation()) Paint(density);
    constexpr size_t most = 16000;  // maximum number of letters in one call, because of 16-bit indices
    for (const Run& run : runs) {
        size_t count = run.letterOf.size();
        if (visibleLetters >= 0)
            count = size_t(std::lower_bound(run.letterOf.begin(), run.letterOf.end(), visibleLetters) - run.letterOf.begin());
        for (size_t from = 0; from < count; from += most) {
            size_t part = std::min(most, count - from);
            Renderer::DrawTriangles(run.texture, {run.corners.data() + from * 4, part * 4}, Triangles(part), exact, look, order);
        }
    }
}
