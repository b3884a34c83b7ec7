/*
 * Runs each planned job in a forked child process and keeps a stamp file per job, with a hash of
 * what went in and a list of what came out. RunJobs first deletes outputs that are no longer
 * wanted, then skips jobs whose stamp still matches and whose outputs exist, and starts the
 * others. A new stamp is only written after the child has ended with status 0 and its outputs are
 * there. BakeForSheet takes the same path, with a temporary folder as its target.
 */
#include "tools/art/Bake.hpp"

#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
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

// Hashes the baker's sources, and the engine's headers for the files that it writes. It does not hash the executable, since
// that changes with every edit of the engine's core, even if the art stays the same.
static uint64_t HashOfBaker(const std::string& root, const std::string& baker) {
    // Directories are listed in no particular order, and several files may include the same
    // header. The sorted set gives one fixed order without duplicates, which the chained hash
    // needs to stay the same between runs.
    std::set<std::string> files;
    for (const std::string& folder : {std::string("tools/art/"), "tools/" + baker + "/"})
        for (const auto& entry : std::filesystem::directory_iterator(root + folder)) {
            files.insert(folder + entry.path().filename().string());
            std::istringstream text(ReadFile(entry.path()).value_or(""));
            for (std::string line; std::getline(text, line);)
                if (line.starts_with("#include \"engine/") && !line.starts_with("#include \"engine/core/"))
                    files.insert(line.substr(10, line.rfind('"') - 10));
        }
    uint64_t hash = Hash(baker);
    for (const std::string& file : files) hash = Hash(ReadFile(root + file).value_or(""), hash);
    return hash;
}

// Returns the job's outputs. Only packing decides how many pages an atlas has, so they are looked up on the disk.
static std::set<std::string> FilesOf(const BakeJob& job, const std::string& baked) {
    std::set<std::string> files(job.outputs.begin(), job.outputs.end());
    for (const std::string& output : job.outputs) {
        if (!output.ends_with(".atlas")) continue;
        std::string base = output.substr(0, output.rfind('.'));
        // Page 0 has the plain name and later ones a number: UI.atlas leads to UI, UI_1, UI_2,
        // until the first missing picture ends the search.
        for (int page = 0;; page++) {
            std::string name = page ? base + "_" + std::to_string(page) : base;
            if (!std::filesystem::exists(baked + name + ".png")) break;
            files.insert({name + ".png", name + ".atlas"});
        }
    }
    return files;
}

// A hash of everything that goes into the job, followed by its outputs.
static std::string StampOf(const BakeJob& job, const std::string& baked, uint64_t baker) {
    uint64_t hash = baker;
    for (const std::string& input : job.inputs) hash = Hash(ReadFile(input).value_or("missing"), hash);
    std::string stamp = std::to_string(hash) + "\n";
    for (const std::string& output : FilesOf(job, baked)) stamp += output + "\n";
    return stamp;
}

// Deletes outputs that no source produces any more, since the game would still find them.
static void ClearOutdated(const std::vector<BakeJob>& jobs, const std::string& baked, const std::string& stamps) {
    std::set<std::string> wanted;
    // Collects the outputs of all jobs before anything is deleted, because a file may have moved
    // from one job to another: the old stamp still lists it, but it has to stay.
    for (const BakeJob& job : jobs) wanted.merge(FilesOf(job, baked));
    if (!std::filesystem::exists(stamps)) return;
    // Stamps are deleted after the walk, since it is unspecified whether the iterator notices
    // files removed under it.
    std::vector<std::filesystem::path> outdated;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(stamps)) {
        if (!entry.is_regular_file()) continue;
        std::istringstream stamp(ReadFile(entry.path()).value_or(""));
        std::string output;
        std::getline(stamp, output);  // skips the hash
        while (std::getline(stamp, output)) {
            if (wanted.contains(output)) continue;
            std::filesystem::remove(baked + output);
            outdated.push_back(entry.path());
        }
    }
    // Removes their stamps, too: if another baker makes a file of the same name later, this one must not delete it.
    for (const auto& stamp : outdated) std::filesystem::remove(stamp);
}

// Needed beside the stamp, which lists a job's declared outputs whether they are on the disk or
// not.
static bool AllExist(const BakeJob& job, const std::string& baked) {
    for (const std::string& output : job.outputs)
        if (!std::filesystem::exists(baked + output)) return false;
    return true;
}

static int RunJobs(std::vector<BakeJob> jobs, const BakeFolders& folders, const std::string& baker) {
    uint64_t bakerHash = HashOfBaker(folders.sources + "../", baker);
    std::map<pid_t, std::pair<BakeJob, std::string>> running;
    int faults = 0, baked = 0;
    auto finishOne = [&] {
        int status = 0;
        // wait() returns whichever child ends first, so its job is looked up by process id. The
        // extracted node owns the job until this function returns, which keeps the references
        // below valid.
        auto done = running.extract(wait(&status));
        if (done.empty()) return;
        auto& [job, stampFile] = done.mapped();
        if (status != 0 || !AllExist(job, folders.baked)) {
            faults++;
            std::fprintf(stderr, "%s: %s was not baked\n", baker.c_str(), job.name.c_str());
        } else {
            baked++;
            WriteFile(stampFile, StampOf(job, folders.baked, bakerHash));
        }
    };
    std::string stamps = folders.baked + ".stamps/" + baker + "/";
    ClearOutdated(jobs, folders.baked, stamps);
    for (BakeJob& job : jobs) {
        std::string stampFile = stamps + job.name;
        if (ReadFile(stampFile) == StampOf(job, folders.baked, bakerHash) && AllExist(job, folders.baked)) continue;
        for (const std::string& output : job.outputs)
            std::filesystem::create_directories(std::filesystem::path(folders.baked + output).parent_path());
        // Text still in the buffers would be copied into the child and printed twice.
        std::fflush(nullptr);
        pid_t child = fork();
        if (child == 0) {
            job.run();
            // _exit skips the exit handlers inherited from the parent and does not flush, so this
            // is done by hand.
            std::fflush(nullptr);
            _exit(0);
        }
        if (child < 0) return std::perror("fork"), 1;
        running.emplace(child, std::pair(std::move(job), stampFile));
        // hardware_concurrency() may return 0 if the number is unknown. If it returns 8, the loop
        // waits after starting the eighth job until one has ended.
        if (running.size() >= std::max(1u, std::thread::hardware_concurrency())) finishOne();
    }
    while (!running.empty()) finishOne();
    if (baked) std::printf("%s: %d baked\n", baker.c_str(), baked);
    return faults ? 1 : 0;
}

static std::string WithSlash(const std::string& folder) { return folder.ends_with('/') ? folder : folder + '/'; }

int Bake(int argc, char** argv, BakePlan plan) {
    if (argc != 3) {
        std::fprintf(stderr, "%s SOURCES BAKED [--sheet PICTURE [WORD...]]\n", argv[0]);
        return 2;
    }
    BakeFolders folders{WithSlash(argv[1]), WithSlash(argv[2])};
    return RunJobs(plan(folders), folders, std::filesystem::path(argv[0]).filename());
}

bool WantsSheet(int argc, char** argv) { return argc > 4 && argv[3] == std::string("--sheet"); }

int BakeForSheet(char** argv, BakePlan plan, const std::function<bool(const BakeJob&)>& isShown,
                 const std::function<int(const std::string& baked)>& draw) {
    static const std::string scratch = std::filesystem::temp_directory_path() / ("sheet-" + std::to_string(getpid()) + "/");
    static const pid_t owner = getpid();
    // atexit takes a plain function, so the lambda cannot capture anything and both values are
    // static. Forked jobs inherit the handler: without comparing process ids, a job that exits on
    // an error would delete the folder while others still use it.
    std::atexit([] {  // runs even if an error ends the program early
        if (getpid() == owner) std::filesystem::remove_all(scratch);
    });
    BakeFolders folders{WithSlash(argv[1]), scratch};
    std::vector<BakeJob> jobs = plan(folders);
    std::erase_if(jobs, std::not_fn(isShown));
    int result = RunJobs(std::move(jobs), folders, std::filesystem::path(argv[0]).filename());
    return result ? result : draw(scratch);
}
