// Helpers that all tests share.
#pragma once
#include <algorithm>

#include <doctest/doctest.h>

#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Templates.hpp"
#include "engine/core/World.hpp"

// Collects expected log lines, so that they do not make the test fail.
class ExpectedLog {
public:
    ExpectedLog() {
        Log::listener = [this](const Log::Line& line) { lines.push_back(line.text); };
    }
    ~ExpectedLog() {
        Log::listener = nullptr;
        Log::printed = printed;
        Log::errors = before;
    }
    bool Has(std::string_view part) const {
        return std::any_of(lines.begin(), lines.end(),
                           [&](const std::string& line) { return line.find(part) != std::string::npos; });
    }
    int Errors() const { return Log::errors - before; }
    std::vector<std::string> lines;

private:
    int before = Log::errors;
    Log::Level printed = std::exchange(Log::printed, Log::Level::Nothing);
};

// A text to which a test's components add what happens to them. It is empty when a test case begins.
std::string& AddNotes();

// Gives a test an empty world at normal speed, with the same random numbers each time. An error in the log fails the test.
class Scene {
public:
    Scene() {
        World::Clear();
        Clock::scale = 1;
        Random::Seed(1);
    }
    ~Scene() {
        World::Clear();
        Templates::Forget();
        CHECK_MESSAGE(Log::errors == before, "errors in the log");
        Log::errors = before;
    }

private:
    int before = Log::errors;
};

// Files that exist as long as this object. They take precedence over those of the game.
class TestFiles {
public:
    explicit TestFiles(std::initializer_list<std::pair<std::string, std::string>> files);
    ~TestFiles();
    const std::string& Folder() const { return folder; }

private:
    std::string folder;
};
