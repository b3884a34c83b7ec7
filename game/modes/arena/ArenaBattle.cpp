/*
 * Takes an arena battle from the entry check to the reported result. RequestEntry guards the way
 * in, Begin stores the opponent and loads the battle, and Settle pays the coins and starts the
 * report. The report is a chain of requests: it fetches the player's own record, sends the score,
 * and then updates that record from the answer. The opponent kept in GameData links Begin to
 * Settle.
 */
#include "game/modes/arena/ArenaBattle.hpp"

#include "game/config/GameMode.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/ArenaAchievementManager.hpp"
#include "game/liveops/quests/ArenaQuestManager.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/modes/seasons/SeasonHub.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/ArenaPrefsData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"
#include "game/ui/MenuManager.hpp"

void ArenaBattle::RequestEntry(Action<bool> enter) {
    // Once the season's time has run out, all screens close and enter is not called.
    if (PlayerSave().EventOnlineRoamingData().arenaUserData.TimeRemain() <= 0)
        SeasonHub::CloseAllWith(SeasonHub::maintenanceTerm);
    else DataUtility::CanPlayArena(std::move(enter));
}

void ArenaBattle::Begin(const RankedPlayer& opponent) {
    // The opponent must be in place before the battle loads, and Settle reads him again
    // afterwards.
    GameData::Instance().SetArenaEnemyData(opponent);
    ModeUtility::EnterBattle(GameMode::Arena);
    // Requests the player's own record again. It was dropped when the hub closed, but the opponent's damage factor depends on
    // it.
    ArenaService::Instance().GetData({}, false);
}

namespace {
// Reports the result of a battle to the server. Its callbacks belong to the service, so it continues after the result screen
// has closed.
struct ArenaReport {
    ArenaBattleHistory history;
    ArenaBattle::Progress onProgress;
    // Null until the player's record has arrived; Settle sets it before the first Send.
    RankedPlayer own;
    // Travels with the report from one Send to the next, which limits the repeats to one.
    bool isRetry = false;

    void Send() const {
        auto answer = [](ArenaService&, ArenaReport& report, GameClientCode code, const ArenaService::ScoreResult& result) {
            report.UpdateScoreComplete(code, result);
        };
        // Passes on this report as it stands, so any change to its fields has to come before the
        // call.
        ArenaService::Instance().UpdateScore(history, {ArenaService::Instance(), answer, *this}, true);
    }

    void UpdateScoreComplete(GameClientCode code, const ArenaService::ScoreResult& result) {
        // The first failure sets the flag and sends again. On the second, the exchange returns
        // true, so the code goes on to the error notice. A success skips the exchange altogether.
        if (!IsSuccess(code) && !std::exchange(isRetry, true)) return Send();
        // The menu may be gone by the time the server answers; the record is still updated then.
        if (Ref<MenuManager> menu = MenuManager::Instance())
            menu->ShowNotification(GameLocalize::GetText(IsSuccess(code) ? "survival/update_score_complete" : "common/error"));
        if (!IsSuccess(code)) return;
        // From here on the local record is brought in line with the accepted result, without
        // another request.
        own->ResetRankFake();
        own->Score = result->Score;
        own->TotalBattle++;
        // Adds 1 for a victory and 0 for a defeat.
        own->WinBattle += history.IsWin;
        // A streak of 3 becomes 4 with a victory and 0 with a defeat.
        own->Streak = history.IsWin ? own->Streak + 1 : 0;
        // Second call of the callback, now with the new score and the Elo from the server. The
        // first one came from Settle without an Elo.
        onProgress(*own, result->Elo);
        // Comes last because the achievements are judged by the updated score.
        ArenaAchievementManager::Instance().TriggerQuest(own->Score, own->Index);
    }
};
}  // namespace

std::shared_ptr<BaseItem> ArenaBattle::Settle(bool isVictory, Progress onProgress) {
    constexpr int victoryCoins = 40, defeatCoins = 15;
    // The coins are granted at once and don't depend on the server: 40 for a victory, 15 for a
    // defeat. The same item is returned so that the caller can show it.
    auto coins = std::make_shared<BaseItem>(isVictory ? victoryCoins : defeatCoins, ItemType::ArenaCoin);
    DataUtility::AddData(*coins, isVictory ? "arena_battle_victory" : "arena_battle_defeat", true);

    // Without a stored opponent there is nothing to report, but coins and quest progress still
    // count.
    if (const RankedPlayer& opponent = GameData::Instance().arenaEnemyData) {
        ArenaBattleHistory history = ArenaBattleHistory::Clone(*opponent);
        history.IsWin = isVictory;
        // The time is taken once and used for both the report and the local list of attacked
        // opponents, so the two agree.
        history.Time = GameSetup::Time().NowInSeconds();
        history.IsTest = GameSetup::IsTest();
        PrefsRoamingData::Instance()->ArenaPrefsData().AddEnemyAttack(history.playerId, history.Time);

        ArenaService& service = ArenaService::Instance();
        // Hands over the result before the requests below, as either of them may fail.
        service.EndBattle(history);
        auto report = [](ArenaService&, ArenaReport& pending, GameClientCode code, const RankedPlayer& own) {
            if (!IsSuccess(code) || !own) return;  // PanelArena sends the stored result again
            pending.own = own;
            // Shows the record as it was before this battle; the empty Elo tells that the new
            // score is still to come.
            pending.onProgress(*own, std::nullopt);
            pending.Send();
        };
        // The report starts without a record of the player, which the answer fills in before it
        // sends the score.
        service.GetData({service, report, ArenaReport{history, std::move(onProgress), nullptr}}, true);
    }
    // Stands outside the block above, so a victory counts for the quest whatever becomes of the
    // report.
    if (isVictory) ArenaQuestManager::Instance().TriggerQuest(QuestTagetType::ArenaWin, 1, true);
    return coins;
}
