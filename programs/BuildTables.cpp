// Builds the packaged tables from the design sheets. It always builds all of them, which is faster than finding out what has
// changed.
#include <cstdio>

#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"

int main(int count, char** words) {
    if (count != 3) {
        std::printf("buildtables CONTENT BAKED\n");
        return 1;
    }
    Content::folders = {std::string(words[1]) + "/"};
    BaseData::readTable = Sheets::ReadTable;
    for (const std::string& path : BaseData::Paths()) {
        try {
            std::string text = BaseData::Instance().GetTableText(path), file = std::string(words[2]) + "/" + path + ".json";
            if (!text.empty() && ReadFile(file) != text && !WriteFile(file, text)) Log::Error("{}: cannot be written", file);
        } catch (const std::exception& fault) {
            Log::Exception(fault);
        }
    }
    if (Log::errors == 0) Sheets::TellUnread();
    return Log::errors != 0;
}
