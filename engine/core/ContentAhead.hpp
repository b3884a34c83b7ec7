// Reads large content files on other threads. Call Read for all that will be needed soon, and Take for each when it is needed.
#pragma once
#include <memory>

#include "engine/core/Data.hpp"

class ContentAhead {
public:
    // Skips files that were taken before, since the caller keeps the result. Drops files of an earlier call that were never
    // taken, unless `paths` contains them again.
    template <class T> static void Read(const std::vector<std::string>& paths) {
        Begin(paths, [](const std::string& file) -> std::shared_ptr<void> {
            auto value = std::make_shared<T>();
            return ReadSilently(TypeOf<T>(), value.get(), file) ? value : nullptr;
        });
    }
    // Null if the file was not requested or has errors: then read it the usual way, which reports them.
    template <class T> static std::shared_ptr<T> Take(const std::string& path) {
        return std::static_pointer_cast<T>(TakeAny(path));
    }

    // True while files are still being read: callers that can wait a tick should do so. Always false in tests, where Take waits
    // instead, so that they run the same way each time.
    static bool IsBusy();
    static inline bool isRealTime = false;  // set while the game runs; tests leave it off

    static void Finish();  // call it before the program ends, which destroys static data that the threads use

private:
    using Reader = std::shared_ptr<void> (*)(const std::string& file);
    static void Begin(const std::vector<std::string>& paths, Reader read);
    static std::shared_ptr<void> TakeAny(const std::string& path);
};
