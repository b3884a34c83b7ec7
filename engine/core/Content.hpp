// The files that ship with the game. Sources and baked files stand in folders of the same shape; the first that has a
// path answers for it.
#pragma once
#include <optional>
#include <string>
#include <vector>

class Content {
public:
    static std::vector<std::string> folders;           // each ends with "/"
    static std::string Find(const std::string& path);  // where the file lies; empty when there is none
    static std::optional<std::string> Read(const std::string& path);
    // All files below a folder with this ending, by path without it, in order of the alphabet.
    static std::vector<std::string> List(const std::string& folder, const std::string& ending);
};

std::optional<std::string> ReadFile(const std::string& file);
bool WriteFile(const std::string& file, const std::string& text);  // whole or not at all
