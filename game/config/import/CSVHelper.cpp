#include "game/config/import/CSVHelper.hpp"

#include "engine/core/Log.hpp"

static std::string Trim(const std::string& text) {
    size_t start = text.find_first_not_of(" \t");
    return start == std::string::npos ? "" : text.substr(start, text.find_last_not_of(" \t") + 1 - start);
}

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
