#pragma once

struct SurvivalManager;

// A finished survival run, and its settling apart from the screen that shows it.
struct SurvivalResult {
    int totalRewardPoint = 0, killed = 0, wave = 0, seconds = 0;

    static SurvivalResult Of(const SurvivalManager& run);
    // Counts the time quest, and uploads the score if it beats the server's record. Call it once for a run.
    void Settle() const;
};
