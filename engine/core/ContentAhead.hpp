// Reads large content files on another thread. Whoever will soon need some asks for all of them first, and takes each when it is
// due.
#pragma once
#include <memory>

#include "engine/core/Data.hpp"

class ContentAhead {
public:
    // Without those once taken: somebody keeps the result. What nobody has taken from earlier requests is dropped.
    template <class T> static void Read(const std::vector<std::string>& paths) {
        Begin(paths, [](const std::string& file) -> std::shared_ptr<void> {
            auto value = std::make_shared<T>();
            return ReadSilently(TypeOf<T>(), value.get(), file) ? value : nullptr;
        });
    }
    // None when nobody asked for it or the file has faults: who reads it in the usual way hears of them.
    template <class T> static std::shared_ptr<T> Take(const std::string& path) {
        return std::static_pointer_cast<T>(TakeAny(path));
    }

    // Whether whoever can spare a tick should wait. Only where ticks take real time: elsewhere taking waits instead, so that a
    // test goes the same way each time.
    static bool IsBusy();
    static inline bool isRealTime = false;

    static void Finish();  // before the program ends, which destroys the tables that the threads read with

private:
    using Reader = std::shared_ptr<void> (*)(const std::string& file);
    static void Begin(const std::vector<std::string>& paths, Reader read);
    static std::shared_ptr<void> TakeAny(const std::string& path);
};
