/*
 * Derives the running season from one stored day, and builds records, rankings and rewards from
 * the accounts' results. The constructor settles firstDay, startTime and current, on which the
 * other methods rely. Accounts and rivals both pass through MakeRankedRecord, so they are ranked
 * alike. A result enters an account only through TakePart; Ranking and CurrentResult just read.
 * The methods are const, yet Rewards and Claim write places and claims into the account they are
 * given.
 */
#include "game/server/local/ServerSeasons.hpp"

#include "game/core/GameSetup.hpp"
#include "game/server/local/Rivals.hpp"
#include "game/server/local/ServerRules.hpp"

ServerSeasons::ServerSeasons(ServerState& state, EventOnlineType mode) : state(state), mode(mode) {
    int64_t now = GameSetup::Time().NowInSeconds();
    // Once there are results, setting the clock back must not move the seasons to which they belong.
    bool hasResults = std::ranges::any_of(
        state.accounts, [](const ServerAccount& account) { return !account.arena.empty() || !account.survival.empty(); });
    // Takes the last midnight strictly before now: 200000 gives 172800, and 172800 itself gives
    // 86400. Without the "- 1", a start at midnight would equal now and count as lying in the
    // future.
    if (state.firstDay == 0 || (state.firstDay >= now && !hasResults)) state.firstDay = (now - 1) / 86400 * 86400;
    // Season 0 ends before firstDay, so players start in season 1. A new save contains 0, so the game finds that a new season
    // has begun, and gives the player the stamina for it.
    SurvivalConfigData config = IsArena() ? SurvivalConfigData(ServerRules::Instance().arena) : ServerRules::Instance().survival;
    // One season and one maintenance break before firstDay, which makes season 1 start on
    // firstDay.
    startTime = config.StartTime = state.firstDay - config.SeasonTime - config.MaintenanceTime;
    current = std::max(0, IsArena() ? config.CalculateArenaSeasonCurrent() : config.CalculateSurvivalSeasonCurrent());
}

void ServerSeasons::SetTimes(SurvivalConfigData& config) const {
    config.StartTime = startTime;
    config.SeasonCurrent = current;
}

// ---- records

static RankedPlayer MakeRankedRecord(const BaseUserServerData& profile, int season, const SeasonResult& result) {
    // One record type serves both modes; fields that a mode does not use keep the defaults of
    // SeasonResult. RecordWithHeroes adds the heroes' data afterwards.
    auto record = std::make_shared<ServerSurvivalUserData>();
    record->playerId = profile.playerId;
    record->isLocked = profile.isLocked;
    record->CopyInfo(profile);
    record->Season = season;
    record->Score = result.score;
    record->Wave = result.wave;
    record->TotalBattle = result.battles;
    record->WinBattle = result.wins;
    record->Streak = result.streak;
    return record;
}

static RankedPlayer MakeRivalRecord(const Rival& rival, bool isArena, int season) {
    return MakeRankedRecord(rival.profile, season, isArena ? rival.ArenaResult(season) : rival.SurvivalResult(season));
}

// Past seasons can be ranked at any time, since accounts keep their results and rivals' results
// are computed again. The records show the accounts' profiles as they are now, not as they were
// then.
RankedPlayers ServerSeasons::Ranking(int season) const {
    RankedPlayers players;
    for (ServerAccount& account : state.accounts)
        if (!account.profile.isLocked && ResultsOf(account).contains(season))
            players.push_back(MakeRankedRecord(account.profile, season, ResultsOf(account)[season]));
    for (const Rival& rival : Rival::All()) players.push_back(MakeRivalRecord(rival, IsArena(), season));
    return ServerSurvivalUserData::Rank(std::move(players), mode);
}

SeasonResult ServerSeasons::CurrentResult(ServerAccount& account) const {
    ServerAccount::Results& results = ResultsOf(account);
    if (results.contains(current)) return results[current];
    SeasonResult fresh;
    if (!IsArena()) return fresh;
    const ServerRules& rules = ServerRules::Instance();
    // Only the part above startElo carries over from the latest season played. With startElo 1000
    // and eloKept .5, a score of 1300 leads to 1150, while 900 leads to 1000.
    int gained = results.empty() ? 0 : std::max(0, results.rbegin()->second.score - rules.startElo);
    fresh.score = rules.startElo + int(float(gained) * rules.eloKept);
    return fresh;
}

SeasonResult& ServerSeasons::TakePart(ServerAccount& account) const {
    // An existing result is kept. CurrentResult runs before the insertion, so it still sees the
    // previous season as the last entry.
    SeasonResult& result = ResultsOf(account).try_emplace(current, CurrentResult(account)).first->second;
    result.place = 0;  // a wrong clock may have ended the season before
    return result;
}

RankedPlayer ServerSeasons::RecordOf(ServerAccount& account) const {
    RankedPlayer record = MakeRankedRecord(account.profile, current, CurrentResult(account));
    // True until the player's profile has been uploaded with a primary hero.
    record->CanUpdateData = !account.profile.heroPrimaryData;
    record->RewardsClaim = Rewards(account, false);
    record->RewardsClaimed = Rewards(account, true);
    return record;
}

RankedPlayer ServerSeasons::RecordWithHeroes(int64_t playerId) const {
    RankedPlayer record;
    if (const Rival* rival = Rival::Find(playerId)) {
        record = MakeRivalRecord(*rival, IsArena(), current);
        record->SetUnitData(rival->heroes[0].get(), rival->heroes[1].get());
    } else if (ServerAccount* account = state.FindAccount(playerId)) {
        record = MakeRankedRecord(account->profile, current, CurrentResult(*account));
        record->heroPrimaryData = account->profile.heroPrimaryData;
        record->heroSecondaryData = account->profile.heroSecondaryData;
    }
    return record;
}

// ---- rewards

// Ranks each season only once after its end, since a player may have taken part in many.
SurvivalRewardClaims ServerSeasons::Rewards(ServerAccount& account, bool areClaimed) const {
    SurvivalRewardClaims rewards;
    if (account.profile.isLocked) return rewards;
    for (auto& [season, result] : ResultsOf(account)) {
        // A reward whose claim is still open counts as unclaimed, so it is offered again until
        // PlayerConfirmClaims erases the claim.
        bool isClaimed = result.isClaimed && !account.openClaims.contains(RewardName(season));
        if (season >= current || isClaimed != areClaimed) continue;
        // The place is stored in the account, so later calls skip the ranking.
        if (result.place == 0) {
            RankedPlayers players = Ranking(season);
            // Relies on the account being in the ranking: it is not locked, as checked above, and
            // the season comes from its own results.
            auto own = std::ranges::find(players, account.profile.playerId, [](auto& player) { return player->playerId; });
            result.place = (*own)->Index + 1;
        }
        // Rewards count places from 0, whereas the stored place starts at 1 to leave 0 for "not
        // known".
        rewards.push_back({result.place - 1, season, result.score});
    }
    return rewards;
}

std::vector<Owed<SurvivalRewardClaim>> ServerSeasons::Claim(ServerAccount& account) const {
    std::vector<Owed<SurvivalRewardClaim>> due;
    for (const SurvivalRewardClaim& reward : Rewards(account, false)) {
        // Both steps belong together: the mark alone would make the reward look received. Until it
        // is confirmed, another call returns it with the same claim id.
        ResultsOf(account)[reward.season].isClaimed = true;
        due.push_back({reward, account.OpenClaim(RewardName(reward.season))});
    }
    return due;
}
