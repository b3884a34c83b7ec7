// Loads all content and fails on whatever is wrong with it: each fault is told with its file and place.
#include "engine/core/Content.hpp"
#include "engine/core/Templates.hpp"

int main() {
    int templates = 0;
    for (const std::string& path : Content::List("", ".txt")) {
        if (path.starts_with("Art/")) continue;   // sources of the bakers, which judge them
        if (path.starts_with("Data/")) continue;  // records, read by whoever they belong to
        templates++;
        if (!Templates::Load(path) && Log::errors == 0) Log::Error("{}: cannot be read", path);
    }
    std::printf("%d templates, %d faults\n", templates, Log::errors);
    return Log::errors != 0;
}
