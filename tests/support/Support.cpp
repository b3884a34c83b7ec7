/*
 * Creates a temporary folder with a test's files and puts it first in the content search, until
 * the object is destroyed.
 */
#include "tests/support/Support.hpp"

#include <unistd.h>

#include <filesystem>
#include <stdexcept>

TestFiles::TestFiles(std::initializer_list<std::pair<std::string, std::string>> files) {
    folder = (std::filesystem::temp_directory_path() / "game-test-XXXXXX").string();
    // mkdtemp replaces the X's in place and needs them at the end, so the slash is added only
    // afterwards.
    if (!mkdtemp(folder.data())) throw std::runtime_error("no folder for test files");
    folder += "/";
    for (const auto& [path, text] : files) WriteFile(folder + path, text);
    Content::folders.insert(Content::folders.begin(), folder);
}

TestFiles::~TestFiles() {
    std::erase(Content::folders, folder);
    std::error_code error;
    do std::filesystem::remove_all(folder, error);
    while (error == std::errc::directory_not_empty);  // a thread that still writes has added a file in the meantime
}
