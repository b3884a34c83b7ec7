#pragma once

struct SurvivalManager;

// The result of a finished survival run. Settling it needs no screen.
struct SurvivalResult {
    int totalRewardPoint = 0, killed = 0, wave = 0, seconds = 0;

    static SurvivalResult Of(const SurvivalManager& run);
    // Reports the duration of the run to the quests, and uploads the score if it beats the server's record. Call it once for
    // each run.
    void Settle() const;
};
