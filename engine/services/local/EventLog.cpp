#include "engine/services/local/EventLog.hpp"

#include <cstdio>
#include <ctime>
#include <filesystem>

#include <fmt/core.h>

#include "engine/core/Data.hpp"

void EventLog::Write(const std::string& event, const AnalyticsFields& fields) {
    std::string line = fmt::format("{{\"time\":{},\"event\":{}", std::time(nullptr), ToJson(event));
    for (const auto& [name, value] : fields)
        line += "," + ToJson(name) + ":" + std::visit([](const auto& plain) { return ToJson(plain); }, value);
    line += "}\n";
    std::error_code error;
    std::filesystem::create_directories(std::filesystem::path(file).parent_path(), error);
    if (uintmax_t size = std::filesystem::file_size(file, error); !error && size + line.size() > mostBytes)
        std::filesystem::rename(file, file + ".old", error);
    if (std::FILE* stream = std::fopen(file.c_str(), "ae")) {
        std::fwrite(line.data(), 1, line.size(), stream);
        std::fclose(stream);
    }
}
