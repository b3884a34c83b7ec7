// The arena and survival, against the local server.
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/combat/units/TeamType.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/ArenaPrefsData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/server/GameClient.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "tests/support/OnlineGame.hpp"
#include "tests/support/Player.hpp"

// Runs the rules of arena and survival through their services, first with a local Player and then
// in whole seasons with OnlineGame. The online arena tests load the config, enter the player's
// record, send his info and tick the world before they look for opponents. Results go out through
// UpdateScore, while StartBattle and EndBattle keep the local note of a fight that
// CheckUpdateScore settles later. Seasons end because the tests move the server clock, after which
// rewards are claimed. FreshArenaRecord drops the cached record first, so that the checks see what
// the server holds and not what the client remembers.
static RankedPlayer FreshArenaRecord() {
    ServerResult<RankedPlayer> own;
    ArenaService::Instance().CleanCacheYourData();
    ArenaService::Instance().GetData(own, false);
    return own.Succeeded();
}

TEST_CASE("Elo, tiers and badges follow their tables") {
    Player player;
    ArenaService& arena = ArenaService::Instance();
    arena.CleanCache();
    // The points are an amount without sign, which a winner gains and a loser gives up. The values
    // fit the usual Elo formula with a factor of 40, cut to whole numbers: at 1200 against 1000
    // the expected result is 0.76, so a win brings 40 * 0.24 = 9 and a defeat costs 40 * 0.76 =
    // 30. At 2000 against 1000 the formula would give 0, but a win still brings 5.
    for (auto [own, enemy, isWin, points] : std::vector<std::array<int, 4>>{
             {1000, 1000, 0, 20}, {1200, 1000, 1, 9}, {1200, 1000, 0, 30}, {2000, 1000, 1, 5}, {1000000000, 1000000000, 1, 20}})
        CHECK(arena.GetCalculateEloPoint(own, enemy, isWin) == points);
    // The pairs stand on both sides of the limits 1300, 2100 and 3600. A score equal to a limit
    // already belongs to the higher tier.
    for (auto [elo, tier] : std::map<int, int>{{1299, 0}, {1300, 1}, {2099, 2}, {2100, 3}, {3599, 4}, {3600, 5}})
        CHECK(int(ArenaService::GetServerRankType(elo)) == tier);
    // CleanCache has run and this test loads no config, so this is the value without one. The
    // season test below expects the config's own value instead.
    CHECK(arena.GetReduceDamagePercent(TeamType::Enemy) == 0.2f);
    // The index counts from zero, so 0 is the first place and 99 the hundredth. An index of -1,
    // which means no place, shares its icon with places far down such as 200.
    for (auto [index, name] :
         std::map<int, const char*>{{-1, "8"}, {0, "1"}, {2, "3"}, {3, "4"}, {98, "6"}, {99, "7"}, {200, "8"}})
        CHECK(SurvivalService::GetSpriteIcon(index) == BaseData::Instance().GetSpriteAtlas("Survival", name));
}

TEST_CASE("A player outside the ranking gets an estimated position, which the arena keeps while his score stays") {
    Player player;
    RankedPlayers ranking;
    for (int id = 1; id <= 100; id++) {
        ranking.push_back(std::make_shared<ServerSurvivalUserData>());
        ranking.back()->playerId = id;
        ranking.back()->Score = 1000;
    }
    ServerSurvivalUserData own;
    own.Score = 250;
    own.Season = 3;
    // None of the hundred entries has this player's id, so the position is estimated from the
    // scores: 100 places * 1000 points / 250 points = 400.
    own.CalculateIndex(ranking, EventOnlineType::Survival, 0);
    CHECK(own.Index == 400);
    // The estimate is also stored in the player's records under its season, here 3.
    CHECK(player->EventOnlineRoamingData().survivalUserData.GetIndexFake(3) == 400);

    own.Score = 2000;
    own.CalculateIndex(ranking, EventOnlineType::Arena, 0);
    CHECK(own.Index == -1);  // no place in the ranking before the first battle
    // Forgets the remembered estimate, so that the next call has to find a new one.
    own.ResetRankFake();
    own.TotalBattle = 1;
    own.CalculateIndex(ranking, EventOnlineType::Arena, 0);
    int drawn = own.Index;
    // A score of 2000 beats all hundred entries, yet the player is not among them. His estimated
    // place must therefore lie behind the list, and the exact number is not fixed. The second call
    // with the same score must repeat it, or his place would jump each time he looks.
    CHECK((drawn > 100 && drawn < 200));
    own.CalculateIndex(ranking, EventOnlineType::Arena, 0);
    CHECK(own.Index == drawn);
    // With an id from the list, the real entry replaces the estimate. The ids start at 1 and the
    // indices at 0, so id 8 is found at index 7, whatever the score says.
    own.playerId = 8;
    own.CalculateIndex(ranking, EventOnlineType::Arena, 0);
    CHECK(own.Index == 7);
}

// Adds up the power of the heroes from the equipment that came with the profile, and not from what
// the local player wears. The result can thus be compared with the power that the profile itself
// states.
static int PowerOfHeroes(const BaseUserServerData& profile) {
    int power = 0;
    for (const auto& hero : profile.GetUnits())
        power += CalculateUnitData(*hero->GetLocalData(), hero, hero->equipments).GetPower();
    return power;
}

TEST_CASE("The heroes in a player's profile are as strong as on that player's own screens") {
    Player player;
    player->UnitRoamingData().UnlockUnit(UnitType::Davadezu);
    for (UnitType hero : {UnitType::Zedivi, UnitType::Davadezu}) player->UnitRoamingData().GetUnit(hero)->SetLevel(79);
    BaseUserServerData got;
    // The way through JSON stands for the way to another player: whatever the profile fails to
    // carry is missing in got, and the sum below then differs from got.power.
    FromJson(ToJson(player->GetServerUserData()), got);
    player->CampaignRoamingData().secondaryHero = UnitType::None;  // whoever looks at them has another pair
    CHECK(PowerOfHeroes(got) == got.power);
}

TEST_CASE("A hero who cannot exist counts as none, and the player's own take his place") {
    Player player;
    UnitUserData hero(UnitType::Davadezu, 20);
    hero.GetActiveSkill(1).level = 2;
    // The test body runs again from the top for each SUBCASE, so each run starts with a sound
    // level 20 hero and spoils at most one thing. Only the run that spoils nothing expects the
    // hero to be taken.
    bool isTaken = false;
    SUBCASE("sound") { isTaken = true; }
    SUBCASE("an enemy") { hero.unitType = UnitType::GoblinKing; }
    SUBCASE("nobody") { hero.unitType = UnitType::None; }
    SUBCASE("level") { hero.level = 5000; }
    SUBCASE("skill level") { hero.GetActiveSkill(1).level = 5000; }
    SUBCASE("skill id") { hero.GetPassiveSkill(777).level = 1; }
    SUBCASE("slot") { hero.skillSelects = {777}; }
    BaseUserServerData sent, got;
    // The first slot stays empty and the hero goes into the second, so one profile covers both an
    // absent hero and a doubtful one.
    sent.SetUnitData(nullptr, &hero);
    ExpectedLog log;
    FromJson(ToJson(sent), got);
    auto units = got.GetUnits();
    REQUIRE(units.size() == 1);  // an empty hero slot must not become a hero
    CHECK(units[0]->unitType == (isTaken ? UnitType::Davadezu : UnitType::Zedivi));
    // Looking up the hero type None must not leave an entry for it in the player's own records.
    CHECK(!player->UnitRoamingData().mapUnit.contains(UnitType::None));
}

TEST_CASE("Every arena result that the server did not answer is reported later") {
    OnlineGame online;
    ArenaService& arena = ArenaService::Instance();
    ServerResult<ArenaService::Config> config;
    arena.GetConfig(config, true);
    ArenaService::CheckAndUpdateYourData(FreshArenaRecord(), online->GetServerUserData());
    PlayerService::Instance().UpdateInfo();
    World::Tick();
    ServerResult<RankedPlayers> found;
    arena.BattleFind(true, found, true);
    REQUIRE(found.Succeeded().size() == 5);
    for (int fight = 0; fight < 2; fight++) {
        GameData::Instance().SetArenaEnemyData(found.data[size_t(fight)]);
        arena.StartBattle();
        ArenaBattleHistory battle = ArenaBattleHistory::Clone(*found.data[size_t(fight)]);
        battle.IsWin = fight == 0;
        // Opponent and time differ between the two fights, so that they are two battles. The
        // season test below shows that the same battle counts once, however often it is reported.
        battle.Time = 1000 + fight;
        arena.EndBattle(battle);
        // The client may not send while the result is reported, so the server learns nothing of
        // this fight. Requests are allowed again before the next round, and the record must still
        // show no battle after both.
        GameClient::Instance().SetCanRequest(false);
        ServerResult<ArenaService::ScoreResult> missed;
        arena.UpdateScore(battle, missed, true);
        World::Run(0.1);
        GameClient::Instance().SetCanRequest(true);
    }
    CHECK(FreshArenaRecord()->TotalBattle == 0);
    // One call must deliver all results that are waiting, the victory as well as the defeat.
    arena.CheckUpdateScore({}, true);
    World::Run(0.1);
    CHECK(FreshArenaRecord()->TotalBattle == 2);
    CHECK(FreshArenaRecord()->WinBattle == 1);
}

TEST_CASE("An arena season: opponents, results, an unfinished battle, and the reward") {
    OnlineGame online;
    ArenaService& arena = ArenaService::Instance();
    ServerResult<ArenaService::Config> config;
    arena.GetConfig(config, true);
    CHECK(config.Succeeded()->SeasonCurrent == 1);
    CHECK(!arena.end.HasPassed());
    CHECK(ArenaService::CheckAndUpdateYourData(FreshArenaRecord(), online->GetServerUserData()));
    PlayerService::Instance().UpdateInfo();
    World::Tick();
    // The first call entered the player and returned true. Now the server's record matches the
    // player's data, so nothing is left to update.
    CHECK(!ArenaService::CheckAndUpdateYourData(FreshArenaRecord(), online->GetServerUserData()));
    CHECK(arena.GetReduceDamagePercent(TeamType::Enemy) == config.data->reduce_damage_percent_enemy);

    ServerResult<RankedPlayers> found, again;
    arena.BattleFind(true, found, true);
    REQUIRE(found.Succeeded().size() == 5);
    CHECK(std::ranges::is_sorted(found.data, std::greater(), [](auto& each) { return each->power; }));
    // With false, the search returns the opponents already found instead of choosing new ones.
    arena.BattleFind(false, again, true);
    CHECK(again.Succeeded().at(0)->playerId == found.data[0]->playerId);

    ServerResult<RankedPlayer> opponent;
    arena.GetDataPlayerBattle(found.data[0]->playerId, opponent, true);
    REQUIRE(opponent.Succeeded()->HeroSecondary());
    CHECK(opponent.data->HeroPrimary()->equipments.size() >= 6);
    CHECK(PowerOfHeroes(*opponent.data) == opponent.data->power);
    CHECK(std::abs(opponent.data->Score - 1000) < 400);

    ArenaBattleHistory battle = ArenaBattleHistory::Clone(*opponent.data);
    battle.IsWin = true;
    battle.Time = 1000;
    // The player starts the season at 1000, so a win against an opponent who also has 1000 would
    // lead to 1020. The expected score is worked out once, before the loop, because the second
    // report must not add points again.
    int score = 1000 + arena.GetCalculateEloPoint(1000, opponent.data->Score, true);
    ServerResult<ArenaService::ScoreResult> result;
    for (int attempt = 0; attempt < 2; attempt++) {  // a repeated report must count once
        arena.UpdateScore(battle, result, true);
        CHECK(result.Succeeded()->Score == score);
    }
    CHECK(online->EventOnlineRoamingData().arenaUserData.scoreLast == score);  // the profile shows this score

    GameData::Instance().SetArenaEnemyData(found.data[1]);
    // This battle is started but never ended, as if the game had been closed in the middle. The
    // loop then plays two later starts of the game: the first must count the battle as lost, and
    // the second must not count it again.
    arena.StartBattle();
    for (int start = 0; start < 2; start++) {
        arena.CheckUpdateScore({}, true);
        World::Run(0.1);
    }
    // The loss is worked out from the score after the win, so the order of the two battles
    // matters.
    score -= arena.GetCalculateEloPoint(score, found.data[1]->Score, false);
    CHECK(FreshArenaRecord()->Score == score);
    ServerResult<ArenaBattleHistories> history;
    arena.GetBattleHistory(history, true);
    CHECK(history.Succeeded().size() == 2);
    // The device remembers which battles of the history were the player's own attacks.
    ArenaPrefsData& prefs = PrefsRoamingData::Instance()->ArenaPrefsData();
    CHECK(std::ranges::any_of(history.data, [&](auto& each) { return prefs.GetEnemyWin(each->playerId, each->Time); }));

    ServerResult<RankedPlayers> ranking;
    arena.indexSelect = 1;
    arena.GetSeason(ranking, true);
    arena.indexSelect = 0;
    ranking.Succeeded();
    CHECK(std::ranges::any_of(ranking.data, [&](auto& each) { return arena.CheckIsMe(*each); }));
    arena.GetSeason(ranking, true);
    CHECK(ranking.Succeeded()[0]->GetArenaLocalData().rankType == ArenaRankType::Champion);

    // Moves the server clock to five seconds after the next season begins. If that is 1000 seconds
    // away, the clock moves by 1005.
    GameSetup::Time().AddTimeServer(config.data->GetTimeNextSeason() + 5 - GameSetup::Time().NowInSeconds());
    CHECK(arena.end.HasPassed());
    arena.GetConfig(config, true);
    CHECK(config.Succeeded()->SeasonCurrent == 2);
    CHECK(FreshArenaRecord()->CanClaimReward());
    ServerResult<SurvivalRewardClaims> claims;
    arena.ClaimReward(claims, true);
    CHECK(claims.Succeeded().at(0).score == score);
    // A reward can be claimed once, so the same request must now fail.
    arena.ClaimReward(claims, true);
    CHECK(claims.Await() != GameClientCode::SUCCESS);
}

TEST_CASE("A survival season: the best run counts, and its winner enters the hall of fame") {
    OnlineGame online;
    SurvivalService& survival = SurvivalService::Instance();
    ServerResult<SurvivalService::Config> config;
    survival.GetConfig(config, true);
    config.Succeeded();
    CHECK(online->EventOnlineRoamingData().survivalUserData.CanUseStamina());
    // The weaker run comes last on purpose: the server accepts it, but it must not replace the
    // five million points.
    for (int score : {5'000'000, 40}) {
        ServerSurvivalUserData run;
        run.Score = score;
        run.Wave = 7;
        ServerResult<bool> sent;
        survival.UpdateScore(run, sent, true);
        CHECK(sent.Succeeded());
    }
    ServerResult<RankedPlayers> ranking;
    survival.GetSeason(ranking, true);
    ranking.Succeeded();
    ServerResult<RankedPlayer> own;
    survival.GetData(own, true);
    CHECK(own.Succeeded()->Index == 0);
    CHECK(online->EventOnlineRoamingData().survivalUserData.HighPoints == 5'000'000);

    GameSetup::Time().AddTimeServer(config.data->GetTimeNextSeason() + 5 - GameSetup::Time().NowInSeconds());
    survival.GetConfig(config, true);
    CHECK(config.Succeeded()->SeasonCurrent == 2);
    survival.GetHallOfFame(ranking, true);
    CHECK(ranking.Succeeded().at(0)->playerId == own.data->playerId);
    survival.GetData(own, true);
    CHECK(own.Succeeded()->Score == 0);
    ServerResult<SurvivalRewardClaims> claims;
    survival.ClaimReward(claims, true);
    CHECK(claims.Succeeded().at(0).index == 0);
    // The record is not fetched again after the claim, so the claim alone must make the reward
    // unavailable.
    CHECK(!own.data->CanClaimReward());
}

TEST_CASE("A season pays for the place that its ranking has shown, also far below the best") {
    OnlineGame online;
    SurvivalService& survival = SurvivalService::Instance();
    ServerResult<SurvivalService::Config> config;
    survival.GetConfig(config, true);
    config.Succeeded();
    ServerSurvivalUserData run;
    run.Score = 14290;
    run.Wave = 7;
    ServerResult<bool> sent;
    survival.UpdateScore(run, sent, true);
    sent.Succeeded();
    ServerResult<RankedPlayers> ranking;
    survival.GetSeason(ranking, true);
    ranking.Succeeded();
    ServerResult<RankedPlayer> own;
    survival.GetData(own, true);
    int shown = own.Succeeded()->Index;

    GameSetup::Time().AddTimeServer(config.data->GetTimeNextSeason() + 5 - GameSetup::Time().NowInSeconds());
    // Nothing asks for the new config or ranking after the clock has moved, so the claim itself
    // has to deal with the end of the season. Its place must be the one that was shown while the
    // season still ran.
    ServerResult<SurvivalRewardClaims> claims;
    survival.ClaimReward(claims, true);
    CHECK(claims.Succeeded().at(0).index == shown);
}

TEST_CASE("A season that a wrong clock has ended goes on, and pays for the place that is reached in the end") {
    OnlineGame online;
    SurvivalService& survival = SurvivalService::Instance();
    ServerResult<SurvivalService::Config> config;
    survival.GetConfig(config, true);
    // Worked out once, because the loop moves the clock forward by this span and back again by the
    // same span.
    int64_t untilNext = config.Succeeded()->GetTimeNextSeason() + 5 - GameSetup::Time().NowInSeconds();
    std::vector<int> places;
    for (int score : {14290, 5'000'000}) {
        ServerSurvivalUserData run;
        run.Score = score;
        run.Wave = 7;
        ServerResult<bool> sent;
        survival.UpdateScore(run, sent, true);
        sent.Succeeded();
        GameSetup::Time().AddTimeServer(untilNext);
        // Without this, GetData could answer from the cache and miss that the season has ended.
        survival.CleanCache();
        ServerResult<RankedPlayer> own;
        survival.GetData(own, true);
        places.push_back(own.Succeeded()->RewardsClaim.at(0).index);
        // Takes the clock back into the first season, so that the second run belongs to it again.
        // The reward worked out too early must then give way to the one for the better place.
        GameSetup::Time().AddTimeServer(-untilNext);
    }
    CHECK(places[0] > 0);
    CHECK(places[1] == 0);
}
