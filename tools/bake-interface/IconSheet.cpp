/*
 * Lays the icons out in a grid, with one headed group for each drawing file that has matching
 * icons. A first pass filters the names and settles the number of columns. The height follows from
 * the rows, so the canvas can be made only after that. A second pass then draws the headings and
 * cells from top to bottom, in the order in which the files were given.
 */
#include "tools/bake-interface/IconSheet.hpp"

#include <algorithm>
#include <filesystem>

static constexpr int cellWidth = 216, cellHeight = 128, headHeight = 34;

static bool IsWanted(const std::string& file, const std::string& icon, const std::vector<std::string>& words) {
    // A word found in the file's name keeps all icons of that file, whatever their own names are.
    for (const std::string& word : words)
        if (file.find(word) != std::string::npos || icon.find(word) != std::string::npos) return true;
    return words.empty();
}

static void DrawCell(Canvas& sheet, const IconBook& book, const std::string& name, float x, float y, const Palette& palette) {
    // The light strip covers x + 108 to x + 160, so the loop's first round (x + 110) draws on
    // light ground and its second (x + 162) on the dark sheet.
    cairo_rectangle(sheet.pen, x + 108, y, 52, 104);
    Fill(sheet.pen, Hex("cfc6e8"));
    book.Draw(sheet, name, {x + 4, y + 4, 96, 96}, palette);
    for (float left : {x + 110.f, x + 162.f}) {
        book.Draw(sheet, name, {left, y + 4, 48, 48}, palette);
        book.Draw(sheet, name, {left + 8, y + 62, 32, 32}, palette);
    }
    DrawLabel(sheet.pen, x + 4, y + 118, 12, name);
}

Canvas DrawIconSheet(const IconBook& book, const std::vector<std::string>& files, const Palette& palette,
                     const std::vector<std::string>& words) {
    std::vector<std::pair<std::string, std::vector<std::string>>> groups;
    int height = 0, columns = 1;
    for (const std::string& file : files) {
        std::string title = std::filesystem::path(file).stem();
        std::vector<std::string> names = book.NamesIn(file);
        std::erase_if(names, [&](const std::string& name) { return !IsWanted(title, name, words); });
        if (names.empty()) continue;
        // Grows to the size of the largest group but stops at 8; groups of 3, 12 and 5 icons give
        // 8 columns.
        columns = std::clamp(int(names.size()), columns, 8);
        groups.push_back({title, names});
    }
    // Rounds up: 9 names in 8 columns take (9 + 7) / 8 = 2 rows. The result holds only after the
    // loop above has settled the columns.
    auto rows = [&](const std::vector<std::string>& names) { return (int(names.size()) + columns - 1) / columns; };
    for (const auto& [title, names] : groups) height += headHeight + rows(names) * cellHeight;
    // The extra 8 pixels leave a margin of 4 on either side of the cells. If nothing matches, the
    // height is 0 and is raised to 1.
    Canvas sheet(columns * cellWidth + 8, std::max(height, 1));
    SetColor(sheet.pen, Hex("2b2455"));
    cairo_paint(sheet.pen);
    int top = 0;
    for (const auto& [title, names] : groups) {
        DrawLabel(sheet.pen, 8, top + 25, 22, title, palette.Find("textGold"));
        top += headHeight;
        for (size_t i = 0; i < names.size(); i++)
            DrawCell(sheet, book, names[i], float(i % columns * cellWidth) + 4, float(top + int(i) / columns * cellHeight),
                     palette);
        top += rows(names) * cellHeight;
    }
    return sheet;
}
