/*
 * Sends the arena's requests and keeps what later calls need: rankings by group, the player's own
 * record, and on the device the opponents found and the results not yet reported. Replies go
 * through private handlers, which update this state before they call the caller back. A battle
 * runs from StartBattle through EndBattle to UpdateScore. CheckUpdateScore later works through the
 * results that got no answer, one at a time.
 */
#include "game/server/services/ArenaService.hpp"

#include "game/combat/units/TeamType.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/ArenaPrefsData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/server/GameClient.hpp"
#include "game/server/services/PlayerService.hpp"

static ArenaUserData& SavedArena() { return PlayerSave().EventOnlineRoamingData().arenaUserData; }
static ArenaPrefsData& ArenaPrefs() { return PrefsRoamingData::Instance()->ArenaPrefsData(); }

ArenaService::ArenaService() : SeasonService("arena-", {UnlockFeatureType::Arena_Mode, EventOnlineType::Arena}) {}

SeasonUserData& ArenaService::Saved() const { return SavedArena(); }
bool& ArenaService::CanCheckClaim() const { return SavedArena().CanCheckClaim; }

// Needs yourData to be set, since the score is read without a check. The score is copied into the
// save, where it outlives the cached record.
void ArenaService::TakeYourData(int group) {
    CalculateRankIndex(group);
    SavedArena().scoreLast = yourData->Score;
}

// ---- rankings

void ArenaService::GetSeason(ServerCallback<RankedPlayers> callback, bool canShowLoading) {
    // GetGroup() is read now and travels with the request. If the player changes the tab before
    // the reply arrives, the ranking still goes into the slot for which it was requested.
    GameClient::Instance().CreateAndParsePOST<RankedPlayers>(GetGroup() == 1 ? "arena-get-season-rank" : "arena-get-season", {},
                                                             {this, &ArenaService::HandleSeason, GetGroup(), callback},
                                                             canShowLoading);
}

static RankedPlayer FindRankedPlayer(const RankedPlayers& players, int64_t playerId) {
    auto found = std::ranges::find_if(players, [&](const RankedPlayer& player) { return player->playerId == playerId; });
    return found == players.end() ? nullptr : *found;
}

void ArenaService::HandleSeason(int group, const ServerCallback<RankedPlayers>& callback, GameClientCode code,
                                RankedPlayers players) {
    // A failed or empty reply leaves the cached ranking as it was. The check also makes
    // players.back() valid below.
    if (!IsSuccess(code) || players.empty()) return callback(code, players);
    players = ServerSurvivalUserData::Rank(std::move(players), EventOnlineType::Arena);
    seasonData[size_t(group)] = players;
    // Compares the cached record with the player's entry in the new ranking. If the cache says
    // 1500, the last entry has 1400 and the player is listed with 1520, the cached record is out
    // of date and is dropped. A player who is not listed keeps it.
    if (yourData && yourData->Score >= players.back()->Score) {
        RankedPlayer listed = FindRankedPlayer(players, yourData->playerId);
        if (listed && listed->Score != yourData->Score) CleanCacheYourData();
    }
    callback(code, players);
}

RankedPlayer ArenaService::GetDataPlayerInRank(int64_t playerId) const { return FindRankedPlayer(seasonData[0], playerId); }

void ArenaService::CalculateRankIndex(int group) {
    // at() throws for a group other than 0 or 1. An empty ranking is skipped, as there is no place
    // to find in it.
    const RankedPlayers& ranking = seasonData.at(size_t(group));
    if (yourData && !ranking.empty()) yourData->CalculateIndex(ranking, EventOnlineType::Arena, group);
}

// ---- opponents

void ArenaService::GetBattleHistory(ServerCallback<ArenaBattleHistories> callback, bool canShowLoading) {
    GameClient::Instance().CreateAndParsePOST<ArenaBattleHistories>("arena-get-history", {}, callback, canShowLoading);
}

void ArenaService::BattleFind(bool ignoreParam, ServerCallback<RankedPlayers> callback, bool canShowLoading) {
    ArenaFindPlayerParam param;
    // Sends a copy of the stored ids. With ignoreParam the pointer stays null, while the list of
    // ignored players goes along in both cases.
    if (!ignoreParam) param.arenaFindPlayerIdData = std::make_shared<std::vector<int64_t>>(ArenaPrefs().arenaFindPlayerIdData);
    param.listIgnore = ArenaPrefs().arenaListIgnoreData;
    GameClient::Instance().CreateAndParsePOST<RankedPlayers>("arena-battle-find", WireFormat::Body(param),
                                                             {this, &ArenaService::HandleBattleFind, callback}, canShowLoading);
}

void ArenaService::HandleBattleFind(const ServerCallback<RankedPlayers>& callback, GameClientCode code, RankedPlayers players) {
    if (!IsSuccess(code) || players.empty()) return callback(code, players);
    // The order of these steps matters. Filtering comes before the cut, so the player and the last
    // opponent take up no places. Shuffling before the cut makes the five a random choice, and
    // sorting comes last because it would otherwise be undone. Of eight players found, including
    // those two, six remain and five are kept.
    std::erase_if(players, [&](const RankedPlayer& player) { return CheckIsMe(*player) || player->playerId == NearestEnemyId; });
    players = DataUtility::Shuffle(std::move(players));
    // The minimum stops resize from growing a shorter list, which would add null players that the
    // sort then dereferences.
    players.resize(std::min<size_t>(players.size(), 5));
    std::ranges::stable_sort(players, std::greater(), [](const RankedPlayer& player) { return player->power; });
    ArenaPrefsData& prefs = ArenaPrefs();
    // Stores the ids that are really shown, after the filter and the cut, so that a search without
    // ignoreParam asks for these opponents.
    prefs.arenaFindPlayerIdData.clear();
    for (const RankedPlayer& player : players) prefs.arenaFindPlayerIdData.push_back(player->playerId);
    prefs.SaveData(false, false);
    callback(code, players);
}

void ArenaService::GetDataPlayerBattle(int64_t playerId, ServerCallback<RankedPlayer> callback, bool canShowLoading) {
    GameClient::Instance().CreateAndParsePOST<RankedPlayer>("arena-get-season-player",
                                                            HttpFields{{"player_id", std::to_string(playerId)}},
                                                            {this, &ArenaService::HandlePlayerBattle, callback}, canShowLoading);
}

void ArenaService::HandlePlayerBattle(const ServerCallback<RankedPlayer>& callback, GameClientCode code,
                                      const RankedPlayer& player) {
    if (player) player->OnlineType = EventOnlineType::Arena;
    callback(code, player);
}

// ---- battles

void ArenaService::StartBattle() {
    // NearestEnemyId must already hold the opponent, as it is stored here as the battle in
    // progress.
    ArenaPrefs().SetNearestPlayerId(NearestEnemyId);
    ArenaPrefs().SaveData(false, true);
}

void ArenaService::EndBattle(const ArenaBattleHistory& result) {
    CleanFindData();
    // The time stored here must be the one in the history given to UpdateScore, because
    // HandleScore uses it to find the result that it may forget.
    ArenaPrefs().EndBattle(result.Time, result.IsWin);
    ArenaPrefs().SaveData(false, true);
}

void ArenaService::CleanFindData() {
    ArenaPrefs().arenaFindPlayerIdData.clear();
    ArenaPrefs().SaveData(false, false);
}

void ArenaService::UpdateScore(const ArenaBattleHistory& history, ServerCallback<ScoreResult> callback, bool canShowLoading) {
    GameClient::Instance().CreateAndParsePOST<ScoreResult>("arena-update-score", WireFormat::Form(history),
                                                           {this, &ArenaService::HandleScore, history.Time, callback},
                                                           canShowLoading);
}

void ArenaService::HandleScore(int64_t time, const ServerCallback<ScoreResult>& callback, GameClientCode code,
                               const ScoreResult& result) {
    // Turns a success without a result into an error. Code after the success check, here and in
    // callers, can then dereference the result.
    if (IsSuccess(code) && !result) code = GameClientCode::ERROR_PARAM;
    // The device keeps the result until the server has answered. Otherwise a win could get lost, and the player could
    // avoid a loss by going offline.
    if (IsAnswered(code)) ArenaPrefs().ForgetUnreported(time);
    if (!IsSuccess(code)) return callback(code, result);
    // The record can be null here, for example after CleanCacheYourData. The saved score is
    // updated in either case.
    if (yourData) yourData->Score = result->Score;
    SavedArena().scoreLast = result->Score;  // the profile shows this score even before the arena has been opened
    PlayerService::Instance().UpdateInfo();
    callback(code, result);
}

void ArenaService::CheckUpdateScore(Answer<> callback, bool canShowLoading) {
    // Comes before the list is read, so that a battle that was left is reported in the same pass.
    ArenaPrefs().CheckLeftBattle();
    ReportNext(callback, canShowLoading);
}

// One step of a loop over stored battles: fetch the opponent, send the score, then come back here
// from the reply. It goes on only after an answer, by which time the first entry has been
// forgotten, so the same battle is not sent again in this pass. The callback runs once, when the
// list is empty or an answer fails to come.
void ArenaService::ReportNext(const Action<>& callback, bool canShowLoading) {
    if (ArenaPrefs().unreported.empty()) return callback();
    GetDataPlayerBattle(ArenaPrefs().unreported.front().playerId,
                        {this, &ArenaService::HandleUnreported, callback, canShowLoading}, canShowLoading);
}

void ArenaService::HandleUnreported(const Action<>& callback, bool canShowLoading, GameClientCode code,
                                    const RankedPlayer& opponent) {
    // Without an answer the battle stays stored for a later call. The list is checked again
    // because it may have changed while the request was under way.
    if (!IsAnswered(code) || ArenaPrefs().unreported.empty()) return callback();
    // Every attempt sends the same time, by which the server recognises a report that it has already counted.
    ArenaUnreportedBattle battle = ArenaPrefs().unreported.front();
    // The server answered, but gave no opponent from whom to build a report. The battle is
    // dropped, since it would otherwise stay first and hold up those behind it.
    if (!IsSuccess(code) || !opponent) {
        ArenaPrefs().ForgetUnreported(battle.time);
        return ReportNext(callback, canShowLoading);
    }
    // The clone describes the opponent. The time and the outcome must come from the stored battle.
    ArenaBattleHistory history = ArenaBattleHistory::Clone(*opponent);
    history.Time = battle.time;
    history.IsWin = battle.isWin;
    history.IsTest = GameSetup::IsTest();
    auto done = [](ArenaService& self, Action<>& callback, bool& canShowLoading, GameClientCode code, const ScoreResult&) {
        self.CleanCacheYourData();  // the cached record lacks this battle
        if (IsAnswered(code)) self.ReportNext(callback, canShowLoading);
        else callback();
    };
    UpdateScore(history, {this, done, callback, canShowLoading}, canShowLoading);
}

// ---- rules

ArenaServerRankType ArenaService::GetServerRankType(int elo) {
    constexpr std::array borders{1300, 1600, 2100, 2700, 3600};
    // Counts the borders that are not above elo, so a border belongs to the higher tier: 1299
    // gives 0, 1300 gives 1, and 3600 or more gives 5. The values of the enum must therefore run
    // from 0 to 5 in ascending order.
    return ArenaServerRankType(std::ranges::upper_bound(borders, elo) - borders.begin());
}

int ArenaService::GetCalculateEloPoint(int eloPlayer, int eloEnemy, bool isWin) const {
    // Until the server's settings have arrived, the game's own constant and a minimum of 5 points
    // apply.
    return ArenaConfigData::CalculateEloPoint(eloPlayer, eloEnemy, isWin,
                                              configData ? configData->coefficientElo : int(ConfigConstants::Instance().KArena),
                                              configData ? configData->minEloPoint : 5);
}

float ArenaService::GetReduceDamagePercent(TeamType team) const {
    if (!configData) return 0.2f;
    // The opponent's factor depends on the player's tier, not on the opponent's. While the
    // player's record is missing, both teams get the same factor.
    if (team == TeamType::Ally || !yourData) return configData->reduce_damage_percent;
    return configData->GetReduceDamagePercentEnemy(yourData->GetRankType());
}
