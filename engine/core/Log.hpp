// The log. Errors are counted: a test run with an error fails.
#pragma once
#include <fmt/core.h>

#include <exception>
#include <functional>
#include <string>

class Log {
public:
    enum class Level { Info, Warning, Error, Nothing };
    struct Line {
        Level level;
        std::string text;
    };

    template <class... Args> static void Info(fmt::format_string<Args...> format, Args&&... args) {
        if (isShown) Write(Level::Info, fmt::format(format, std::forward<Args>(args)...));
    }
    template <class... Args> static void Warning(fmt::format_string<Args...> format, Args&&... args) {
        if (isShown) Write(Level::Warning, fmt::format(format, std::forward<Args>(args)...));
    }
    template <class... Args> static void Error(fmt::format_string<Args...> format, Args&&... args) {
        errors++;
        if (isShown) Write(Level::Error, fmt::format(format, std::forward<Args>(args)...));
    }
    static void Exception(const std::exception& exception) { Error("{}", exception.what()); }

    static inline bool isShown = true;          // false silences all logging
    static inline Level printed = Level::Info;  // the lowest level that is printed
    static inline int errors = 0;
    // Called with each line: for the log viewer, and for tests that expect a certain line.
    static inline std::function<void(const Line&)> listener;

private:
    static void Write(Level level, std::string text);
};
