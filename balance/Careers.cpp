/*
 * Forks a child process for each career, has it fill its own slot of memory shared with the
 * parent, and copies the slots into a vector when all children have ended.
 */
#include "balance/Careers.hpp"

#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>

#include "engine/core/Random.hpp"

std::vector<Career> PlayCareers(int count, const std::function<void(Career&)>& play) {
    size_t size = sizeof(Career) * size_t(count);
    // Anonymous pages start zeroed, so tryCount begins at 0 although no constructor runs.
    auto* shared = static_cast<Career*>(mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    for (int seed = 1; seed <= count; seed++) {
        if (fork() != 0) continue;
        prctl(PR_SET_PDEATHSIG, SIGKILL);  // ends this process if its parent ends
        shared[seed - 1].seed = uint64_t(seed);
        play(shared[seed - 1]);
        // _exit doesn't flush stdio buffers, so text still waiting in them would be lost.
        std::fflush(stdout);
        _exit(0);
    }
    bool hasFailed = false;
    for (int status = 0; wait(&status) > 0;) hasFailed |= status != 0;
    if (hasFailed) std::exit(1);
    std::vector<Career> careers(shared, shared + count);
    munmap(shared, size);
    return careers;
}

double Middle(std::vector<double> values) {
    std::ranges::sort(values);
    size_t half = values.size() / 2;
    // Needs at least one value; 1, 2, 4, 9 gives (2 + 4) / 2 = 3.
    return values.size() % 2 == 1 ? values[half] : (values[half - 1] + values[half]) / 2;
}

void PlayFreely(Career& career) {
    CareerPlayer player(allStages);
    Random::Seed(career.seed);
    for (Career::Day& day : career.days) {
        player.PlayDay();
        day = {player.Stand(), player.evening};
    }
}
