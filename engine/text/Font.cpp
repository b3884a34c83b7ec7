/*
 * Finds font files by name, measures and orders their glyphs with HarfBuzz, and renders them with
 * FreeType. Find yields the font of a style, and For swaps it for a fallback where a letter is
 * missing. The glyph numbers that Shape returns index the font that shaped them, so Paint must be
 * called on that same font. Opened fonts, the list of system fonts, the shaping buffer and the
 * stroker are static and shared by all calls, so calls must not overlap on several threads.
 */
#include "engine/text/Font.hpp"

#include <ft2build.h>
#include <hb-ft.h>
#include <hb-ot.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <map>
#include <optional>
#include <stdexcept>

#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H
#include FT_TRUETYPE_TABLES_H

// ---- files

struct Fallback {
    const char* name;
    const char* heavy = nullptr;  // used where the text's own font is heavy; if null, `name` is emboldened there
};
// The order is the priority: the first font that has a letter wins. GetFallback uses the index in
// this table as the font's number.
static constexpr Fallback fallbacks[] = {{"OpenSans-Semibold"},
                                         {"Mplus1-Medium", "Mplus1-Bold"},
                                         {"WenQuanYiMicroHei"},
                                         {"NotoSansThai-Regular"},
                                         {"DroidSansFallbackFull"}};

static std::string PackageOf(const std::string& name) {
    for (auto [start, package] : {std::pair("Lato", "fonts-lato"),
                                  {"OpenSans", "fonts-open-sans"},
                                  {"Mplus", "fonts-mplus"},
                                  {"WenQuanYi", "fonts-wqy-microhei"}})
        if (name.rfind(start, 0) == 0) return fmt::format(" (it comes with the package {})", package);
    return "";
}

// The system's fonts by file name.
static const std::map<std::string, std::string>& SystemFonts() {
    static const std::map<std::string, std::string> all = [] {
        std::map<std::string, std::string> found;
        std::error_code ignored;
        // If two files have the same stem, emplace keeps the one found first. The folders are
        // searched once, so a font installed later is not seen until the next start.
        for (const char* folder : {"/usr/share/fonts", "/usr/local/share/fonts", "/system/fonts"})
            for (std::filesystem::recursive_directory_iterator at(folder, ignored), end; !ignored && at != end;
                 at.increment(ignored))
                if (at->is_regular_file(ignored)) found.emplace(at->path().stem().string(), at->path().string());
        return found;
    }();
    return all;
}

static std::string FileOf(const std::string& name) {
    for (const char* ending : {".ttf", ".otf", ".ttc"})
        if (std::string file = Content::Find("Fonts/" + name + ending); !file.empty()) return file;
    auto found = SystemFonts().find(name);
    return found == SystemFonts().end() ? "" : found->second;
}

static FT_Library Library() {
    static FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

const Font* Font::Open(const std::string& name, float boldness) {
    std::string file = FileOf(name);
    FT_Face face = nullptr;
    // FreeType returns 0 on success, so any other value means that the file can't be used.
    if (file.empty() || FT_New_Face(Library(), file.c_str(), 0, &face)) return nullptr;
    Font* font = new Font;  // never freed, since texts refer to fonts
    font->face = face;
    font->boldness = boldness;
    font->shaper = hb_ft_font_create(face, nullptr);
    // With this scale HarfBuzz returns font units, which Shape and the digit loop below divide by
    // units_per_EM. An advance of 1024 in a font of 2048 units is 0.5 of the font size.
    hb_font_set_scale(font->shaper, face->units_per_EM, face->units_per_EM);
    hb_ot_font_set_funcs(font->shaper);  // measures in the font's own units, independent of the size
    auto* table = static_cast<const TT_OS2*>(FT_Get_Sfnt_Table(face, FT_SFNT_OS2));
    // The OS/2 table has sCapHeight only from version 2 on. Without it the default of 0.7 stays.
    if (table && table->version >= 2 && table->sCapHeight) font->capHeight = float(table->sCapHeight) / face->units_per_EM;
    font->isHeavy = table && table->usWeightClass >= 700;
    font->digitWidth = 0;
    // Takes the widest digit, so that every digit fits when a text gives all of them this width.
    for (char32_t digit = '0'; digit <= '9'; digit++) {
        int width = hb_font_get_glyph_h_advance(font->shaper, FT_Get_Char_Index(face, digit));
        font->digitWidth = std::max(font->digitWidth, float(width) / face->units_per_EM);
    }
    return font;
}

const Font& Font::Find(std::string_view wanted) {
    static std::map<std::string, const Font*>& opened = *new std::map<std::string, const Font*>;
    // The entry is added before the font is opened and then keeps whatever replaces it, so a
    // missing font is searched for and reported only once. References into a map stay valid as it
    // grows, which `name` relies on.
    auto [found, isNew] = opened.emplace(wanted, nullptr);
    if (!isNew) return *found->second;
    const std::string& name = found->first;
    found->second = Open(name, 0);
    if (found->second) return *found->second;
    Log::Error("the font {} is missing{}", name, PackageOf(name));
    for (const Fallback& other : fallbacks)
        if (!found->second && other.name != name) found->second = Open(other.name, 0);
    // Last resort: any system font that opens, in the order of their names.
    for (auto at = SystemFonts().begin(); !found->second && at != SystemFonts().end(); ++at) found->second = Open(at->first, 0);
    if (!found->second) throw std::runtime_error("no font at all: nothing can be written");
    return *found->second;
}

// Opens each fallback font only when a letter needs it, since the files with thousands of letters take milliseconds.
const Font* Font::GetFallback(size_t number, bool isHeavy) {
    // An empty optional means not tried yet, while a null pointer in it means tried and not
    // installed. That way a missing file is not looked up again for each letter.
    static std::array<std::array<std::optional<const Font*>, std::size(fallbacks)>, 2> opened;
    std::optional<const Font*>& font = opened[isHeavy][number];
    const Fallback& from = fallbacks[number];
    // Only a regular font that stands in for a heavy one is thickened; a heavy file of its own is
    // used as it is.
    if (!font) font = isHeavy && from.heavy ? Open(from.heavy, 0) : Open(from.name, isHeavy ? 0.04f : 0);
    return *font;
}

bool Font::Has(char32_t letter) const { return FT_Get_Char_Index(face, letter); }

const Font& Font::For(char32_t letter) const {
    if (Has(letter)) return *this;
    for (size_t i = 0; i < std::size(fallbacks); i++)
        if (const Font* font = GetFallback(i, isHeavy); font && font->Has(letter)) return *font;
    // No font has the letter, so this one draws its glyph 0, the sign for missing letters.
    return *this;
}

// ---- shaping

void Font::Shape(const std::u32string& text, size_t from, size_t to, std::vector<Glyph>& glyphs) const {
    static hb_buffer_t* buffer = hb_buffer_create();
    // Switches off ligatures, which the outline would blur.
    static const hb_feature_t separate{HB_TAG('l', 'i', 'g', 'a'), 0, 0, unsigned(-1)};
    hb_buffer_reset(buffer);
    // HarfBuzz gets the whole text and a range of it. It can thus see the letters around the
    // range, and the clusters it returns are indices into the whole text, as Glyph::letter needs.
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text.data()), int(text.size()), unsigned(from), int(to - from));
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(shaper, buffer, &separate, 1);
    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    float unit = 1.f / face->units_per_EM;
    for (unsigned i = 0; i < count; i++)
        glyphs.push_back({infos[i].codepoint, int(infos[i].cluster), places[i].x_offset * unit, places[i].y_offset * unit,
                          places[i].x_advance * unit});
}

// ---- painting

Font::Picture Font::Paint(unsigned glyph, float pixels, float outline) const {
    // FreeType counts in 64ths of a point, and at 72 dpi a point is a pixel. The size stays set on
    // the face, so it is set again for each glyph.
    FT_Set_Char_Size(face, 0, FT_F26Dot6(pixels * 64), 72, 72);
    Picture picture;
    FT_Glyph shape = nullptr;
    // Embedded bitmaps could be neither thickened nor stroked. Hinting would change the shapes,
    // while Shape measures them unhinted.
    if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING)) return picture;
    if (boldness > 0 && face->glyph->format == FT_GLYPH_FORMAT_OUTLINE)
        FT_Outline_Embolden(&face->glyph->outline, FT_Pos(pixels * boldness * 64));
    if (FT_Get_Glyph(face->glyph, &shape)) return picture;
    if (outline > 0) {
        static FT_Stroker stroker = [] {
            FT_Stroker made = nullptr;
            FT_Stroker_New(Library(), &made);
            return made;
        }();
        FT_Stroker_Set(stroker, FT_Fixed(outline * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        // Keeps only the outer border, which is filled when rendered and so covers the letter too.
        // The last argument frees the unstroked glyph.
        FT_Glyph_StrokeBorder(&shape, stroker, false, true);
    }
    // On success this replaces `shape` by the bitmap and frees the old glyph; on failure `shape`
    // stays as it was. Either way one glyph is left to free at the end.
    if (!FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true)) {
        const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        picture = {int(drawn->bitmap.width), int(drawn->bitmap.rows), drawn->left, drawn->top, {}};
        for (int row = 0; row < picture.height; row++) {
            // Rows can be padded, so each starts at a multiple of the pitch, not of the width. A
            // space has no rows and leaves `pixels` empty.
            const unsigned char* start = drawn->bitmap.buffer + row * drawn->bitmap.pitch;
            picture.pixels.insert(picture.pixels.end(), start, start + picture.width);
        }
    }
    FT_Done_Glyph(shape);
    return picture;
}
