#include "engine/core/Content.hpp"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <set>

// The path of a folder beside the program. Each build folder contains its own baked content, and a link to the source content.
static std::string BesideProgram(const char* folder) {
    std::error_code unknown;
    return (std::filesystem::read_symlink("/proc/self/exe", unknown).parent_path() / folder).string();
}

std::vector<std::string> Content::folders = {BesideProgram("sources/"), BesideProgram("content/")};

std::string Content::Find(const std::string& path) {
    for (const std::string& folder : folders)
        if (std::filesystem::is_regular_file(folder + path)) return folder + path;
    return {};
}

std::optional<std::string> Content::Read(const std::string& path) {
    for (const std::string& folder : folders)
        if (std::optional<std::string> text = ReadFile(folder + path)) return text;
    return std::nullopt;
}

std::vector<std::string> Content::List(const std::string& below, const std::string& ending) {
    std::set<std::string> found;
    for (const std::string& folder : folders) {
        if (!std::filesystem::is_directory(folder + below)) continue;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder + below)) {
            std::string path = entry.path().string().substr(folder.size());
            if (entry.is_regular_file() && path.ends_with(ending)) found.insert(path.substr(0, path.size() - ending.size()));
        }
    }
    return {found.begin(), found.end()};
}

std::optional<std::string> ReadFile(const std::string& file) {
    int handle = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    if (handle < 0) return std::nullopt;
    struct stat about = {};
    fstat(handle, &about);
    std::string text(size_t(about.st_size) + 1, 0);  // one byte more, so that the first read also finds the end of the file
    size_t size = 0;
    ssize_t step = 0;
    while ((step = read(handle, text.data() + size, text.size() - size)) > 0)
        if ((size += size_t(step)) == text.size()) text.resize(size * 2 + 4096);  // files in /proc report size 0
    close(handle);
    text.resize(size);
    return step < 0 ? std::nullopt : std::optional(std::move(text));  // a negative step is an error, such as for a folder
}

bool WriteFile(const std::string& file, const std::string& text) {
    std::error_code ignored;
    std::filesystem::create_directories(std::filesystem::path(file).parent_path(), ignored);
    std::string fresh = file + ".new";
    int handle = open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (handle < 0) return false;
    struct stat before = {};
    if (stat(file.c_str(), &before) == 0) fchmod(handle, before.st_mode & 0777);  // it stays as private as it was
    size_t written = 0;
    for (ssize_t step = 1; written < text.size() && step > 0; written += size_t(step > 0 ? step : 0))
        step = write(handle, text.data() + written, text.size() - written);
    bool isWhole = written == text.size() && fsync(handle) == 0;
    isWhole &= close(handle) == 0;
    return isWhole && std::rename(fresh.c_str(), file.c_str()) == 0;
}
