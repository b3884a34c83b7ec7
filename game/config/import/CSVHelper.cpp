/*
 * Cuts sheets into runs of consecutive rows that share a tag, and reads ids out of file names. The
 * two grouping methods differ in comparing tags as text or as numbers, and in how they treat a
 * sheet without tags.
 */
#include "game/config/import/CSVHelper.hpp"

#include <algorithm>
#include <charconv>
#include <stdexcept>

#include "engine/core/Log.hpp"

static std::string Trim(const std::string& text) {
    size_t start = text.find_first_not_of(" \t");
    return start == std::string::npos ? "" : text.substr(start, text.find_last_not_of(" \t") + 1 - start);
}

// Rows ahead of the first tag share its group. The tags blank, A, blank, B, A give three groups,
// of three, one and one rows: a tag that returns later opens a new group. Without tags, all rows
// form one group, and a warning is logged.
std::vector<CSVRows> CSVHelper::GetListGroupCSV(const CSVRows& rows, const std::string& tagSeparator) {
    std::vector<CSVRows> groups(1);
    std::string tag;
    for (const CSVRow& row : rows) {
        std::string own = Trim(ParseDataToString(row, tagSeparator));
        if (!own.empty() && own != tag) {
            if (!tag.empty()) groups.emplace_back();
            tag = own;
        }
        groups.back().push_back(row);
    }
    if (tag.empty()) Log::Warning("Load Group csv count = 0");
    return groups;
}

std::vector<CSVRows> CSVHelper::getListGroupCSV(const CSVRows& rows, const std::string& tagSeparator) {
    constexpr int noTag = -1;
    std::vector<CSVRows> groups(1);
    int tag = noTag;
    for (const CSVRow& row : rows) {
        if (!Trim(ParseDataToString(row, tagSeparator)).empty()) {
            // Compared as numbers, "1" and "01" belong to the same group.
            int own = ParseDataToInt(row, tagSeparator);
            if (tag != noTag && own != tag) groups.emplace_back();
            tag = own;
        }
        groups.back().push_back(row);
    }
    if (tag == noTag) throw std::invalid_argument("result must not null");
    return groups;
}

int CSVHelper::GetIdFromFileName(const std::string& filename) {
    if (size_t first = filename.find('_'); first != std::string::npos) {
        // Without a second underscore, find gives npos and min turns that into the end of the
        // name, so "Unit_12" works too.
        const char* end = filename.data() + std::min(filename.find('_', first + 1), filename.size());
        int id = 0;
        auto [last, error] = std::from_chars(filename.data() + first + 1, end, id);
        // Requires the digits to fill the whole part: "Unit_12a" is refused, although 12 was read.
        if (error == std::errc() && last == end) return id;
    }
    throw std::invalid_argument(filename + ": there is no id after the first underscore");
}
