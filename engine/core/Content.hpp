// The files that ship with the game. Source and baked content have the same folder structure; the first folder that contains a
// path is used.
#pragma once
#include <optional>
#include <string>
#include <vector>

class Content {
public:
    static std::vector<std::string> folders;           // searched in this order; each path ends with "/"
    static std::string Find(const std::string& path);  // the full path of a file; empty if there is none
    static std::optional<std::string> Read(const std::string& path);
    // All files with this ending in a folder and below, without the ending, in alphabetical order.
    static std::vector<std::string> List(const std::string& folder, const std::string& ending);
};

std::optional<std::string> ReadFile(const std::string& file);
bool WriteFile(const std::string& file, const std::string& text);  // atomic: the file is written completely or not at all
