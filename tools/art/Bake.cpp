#include "tools/art/Bake.hpp"

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <map>
#include <set>
#include <sstream>
#include <thread>

#include "engine/core/Content.hpp"

static uint64_t Hash(const std::string& text, uint64_t hash = 14695981039346656037u) {
    for (unsigned char c : text) hash = (hash ^ c) * 1099511628211u;
    return hash;
}

// Names what the job makes, and changes with all that goes into it.
static std::string StampOf(const BakeJob& job, uint64_t baker) {
    uint64_t hash = baker;
    for (const std::string& input : job.inputs) hash = Hash(ReadFile(input).value_or("missing"), Hash(input, hash));
    std::string stamp = std::to_string(hash) + "\n";
    for (const std::string& output : job.outputs) stamp += output + "\n";
    return stamp;
}

// Removes what was made once and no source asks for any more: the game would still find it.
static void ClearOutdated(const std::vector<BakeJob>& jobs, const std::string& baked, const std::string& stamps) {
    std::set<std::string> wanted;
    for (const BakeJob& job : jobs) wanted.insert(job.outputs.begin(), job.outputs.end());
    if (!std::filesystem::exists(stamps)) return;
    std::vector<std::filesystem::path> outdated;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(stamps)) {
        if (!entry.is_regular_file()) continue;
        std::istringstream stamp(ReadFile(entry.path()).value_or(""));
        std::string output;
        std::getline(stamp, output);  // the hash
        while (std::getline(stamp, output)) {
            if (wanted.contains(output)) continue;
            std::filesystem::remove(baked + output);
            outdated.push_back(entry.path());
        }
    }
    for (const auto& stamp : outdated) std::filesystem::remove(stamp);  // only once: another baker may make such a file now
}

static bool AllExist(const BakeJob& job, const std::string& baked) {
    for (const std::string& output : job.outputs)
        if (!std::filesystem::exists(baked + output)) return false;
    return true;
}

int Bake(int argc, char** argv, std::vector<BakeJob> (*plan)(const BakeFolders& folders)) {
    if (argc < 3) return std::fprintf(stderr, "%s SOURCES BAKED\n", argv[0]), 2;
    BakeFolders folders{argv[1], argv[2]};
    for (std::string* folder : {&folders.sources, &folders.baked})
        if (!folder->ends_with('/')) *folder += '/';
    std::string baker = std::filesystem::path(argv[0]).filename();
    uint64_t bakerHash = Hash(ReadFile("/proc/self/exe").value_or(""));

    std::map<pid_t, std::pair<BakeJob, std::string>> running;
    int faults = 0, baked = 0;
    auto finishOne = [&] {
        int status = 0;
        auto done = running.extract(wait(&status));
        if (done.empty()) return;
        auto& [job, stampFile] = done.mapped();
        if (status != 0 || !AllExist(job, folders.baked))
            faults++, std::fprintf(stderr, "%s: %s was not baked\n", baker.c_str(), job.name.c_str());
        else baked++, WriteFile(stampFile, StampOf(job, bakerHash));
    };
    std::vector<BakeJob> jobs = plan(folders);
    std::string stamps = folders.baked + ".stamps/" + baker + "/";
    ClearOutdated(jobs, folders.baked, stamps);
    for (BakeJob& job : jobs) {
        std::string stampFile = stamps + job.name;
        if (ReadFile(stampFile) == StampOf(job, bakerHash) && AllExist(job, folders.baked)) continue;
        for (const std::string& output : job.outputs)
            std::filesystem::create_directories(std::filesystem::path(folders.baked + output).parent_path());
        std::fflush(nullptr);
        pid_t child = fork();
        if (child == 0) {
            job.run();
            std::fflush(nullptr);
            _exit(0);
        }
        if (child < 0) return std::perror("fork"), 1;
        running.emplace(child, std::pair(std::move(job), stampFile));
        if (running.size() >= std::max(1u, std::thread::hardware_concurrency())) finishOne();
    }
    while (!running.empty()) finishOne();
    if (baked) std::printf("%s: %d baked\n", baker.c_str(), baked);
    return faults ? 1 : 0;
}
