// Plays by the days that the sheets name for each stage and floor. Enemies become stronger after each victory and weaker after
// each defeat, so that most fights are close: these tell most about how strong enemies may be.
#include <cmath>

#include "balance/Careers.hpp"
#include "balance/Sheet.hpp"
#include "engine/core/Random.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/config/modes/TowerTable.hpp"
#include "game/records/GameData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"

namespace {
// Wraps the base class's attempts at new stages and floors, so that each fight is recorded and,
// after the first day, moves the enemies' strength. The two strengths carry over from one stage or
// floor to the next, so the levels keep following the player.
class ScheduledPlayer : public CareerPlayer {
public:
    explicit ScheduledPlayer(Career& career) : CareerPlayer(0), career(career) { Random::Seed(career.seed); }

    void PlayAll() {
        std::vector<int> stageDays = Sheet("CampaignData/Power").Column("#day"),
                         floorDays = Sheet("TowerData/Floors").Column("#day");
        for (int day = 1; day <= lastDay; day++) {
            auto isDue = [&](int due) { return due <= day; };
            // Counts everything due so far, not just today: due days of 1, 1, 2, 4 give 3 on day
            // 3.
            stagesWanted = int(std::ranges::count_if(stageDays, isDue));
            floorsWanted = int(std::ranges::count_if(floorDays, isDue));
            isFirstDay = day == 1;
            PlayDay();
            career.days[size_t(day - 1)] = {Stand(), evening};
        }
    }

private:
    bool TryStage(int number) override {
        int& level = StageOf(number).enemyLevel;
        if (isFirstDay) return Note(number, level, [&] { return CareerPlayer::TryStage(number); });
        // Kept apart because each fight overwrites level, which is a reference to the stage's own.
        double usual = level;
        auto fight = [&](bool isNew) {
            level = Vary(usual, strengthOfStages);
            bool hasWon = Note(number, level, [&] { return isNew ? CareerPlayer::TryStage(number) : PlayStage(number); });
            strengthOfStages *= hasWon ? harder : easier;
            return hasWon;
        };
        while (!fight(true))
            if (lastFight == 0) return false;
        // A second fight against varied enemies gives one more try to learn from; its outcome
        // moves the strength but not the return value.
        fight(false);
        // Leaves the stage without the random spread: a usual level of 40 at strength 1.25 becomes
        // 50.
        level = int(usual * strengthOfStages);
        return true;
    }

    bool TryFloor(int number) override {
        auto& enemies = BaseData::Instance().TowerData().floors[size_t(number)].enemys;
        double usual = enemies[0].level;
        if (isFirstDay) return Note(allStages + number, int(usual), [&] { return CareerPlayer::TryFloor(number); });
        for (;;) {
            int level = Vary(usual, strengthOfFloors);
            for (EnemyFloorData& group : enemies) group.level = level;
            bool hasWon = Note(allStages + number, level, [&] { return CareerPlayer::TryFloor(number); });
            if (lastFight == 0) return false;  // no keys are left
            strengthOfFloors *= hasWon ? harder : easier;
            if (hasWon) return true;
        }
    }

    static int Vary(double usual, double strength) {
        constexpr float spread = 0.1f;
        // The exponential turns the spread into a factor of about 0.90 to 1.11, so a usual level
        // of 100 at strength 1 becomes 90 to 111.
        return std::max(1, int(std::lround(usual * strength * std::exp(Random::Between(-spread, spread)))));
    }

    bool Note(int number, int level, const std::function<bool()>& fight) {
        int power = GameData::Instance().GetPower();  // before the victory, which may bring another hero
        bool hasWon = fight();
        // An attempt that leaves lastFight at 0 isn't recorded.
        if (lastFight > 0) career.tries.at(size_t(career.tryCount++)) = {number, level, power, hasWon};
        return hasWon;
    }

    // Four victories and three defeats nearly cancel out, as 1.12^4 * 0.86^3 is about 1.001, so
    // the strength settles where the player wins about 57% of the fights.
    static constexpr double harder = 1.12, easier = 0.86;
    Career& career;
    double strengthOfStages = 1, strengthOfFloors = 1;  // of the enemies, compared with the sheets
    bool isFirstDay = true;
};
}  // namespace

void PlayBySchedule(Career& career) { ScheduledPlayer(career).PlayAll(); }
