#include "game/modes/survival/SurvivalResult.hpp"

#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/survival/SurvivalManager.hpp"
#include "game/core/GameSetup.hpp"
#include "game/liveops/quests/SurvivalQuestManager.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/MenuManager.hpp"

namespace {
// Uploads the result of a run. Its callbacks belong to the service, so it continues after the result screen has closed.
struct SurvivalUpload {
    SurvivalResult result;
    RankedPlayer cached;          // the service's record, which changes only when the server has accepted the score
    ServerSurvivalUserData sent;  // a copy of `cached` with this run's result
    bool isRetry = false;

    static void Toast(const char* term) {
        if (Ref<MenuManager> menu = MenuManager::Instance()) menu->ShowNotification(GameLocalize::GetText(term));
    }

    void Begin(GameClientCode code, const RankedPlayer& own) {
        if (!IsSuccess(code) || !own) return Toast("common/error");
        if (own->Score >= result.totalRewardPoint) return;
        GameData::Instance().ChangeSoulStone({}, BattleStartData::Instance().Heroes());
        cached = own;
        sent = *own;
        sent.CopyInfo(PlayerSave().GetServerUserData());
        sent.Wave = result.wave;
        sent.Score = result.totalRewardPoint;
        sent.IsTest = GameSetup::IsTest();
        Send();
    }

    void Send() const {
        auto answer = [](SurvivalService&, SurvivalUpload& upload, GameClientCode code, bool) {
            upload.UpdateScoreSuccess(code);
        };
        SurvivalService::Instance().UpdateScore(sent, {SurvivalService::Instance(), answer, *this}, true);
    }

    void UpdateScoreSuccess(GameClientCode code) {
        if (!IsSuccess(code)) return std::exchange(isRetry, true) ? Toast("common/error") : Send();
        *cached = sent;
        cached->ResetRankFake();
        SurvivalUserData& saved = PlayerSave().EventOnlineRoamingData().survivalUserData;
        saved.HighWaves = result.wave;
        saved.HighPoints = result.totalRewardPoint;
        saved.HighKilleds = result.killed;
        saved.SaveData(false);
        Toast("survival/update_score_complete");
    }
};
}  // namespace

SurvivalResult SurvivalResult::Of(const SurvivalManager& run) {
    return {run.GetTotalRewardPoint(), run.enemyDie, run.Wave(), int(BattleManager::Instance()->timePlaying)};
}

void SurvivalResult::Settle() const {
    int64_t& best = BattleStartData::Instance().highestPoint;
    best = std::max<int64_t>(best, totalRewardPoint);
    SurvivalQuestManager::Instance().TriggerQuest(QuestTagetType::SurvivalTimeClear, seconds, true);
    // Asks for the season first: if a new one has begun, the service drops the player's record of the old one.
    auto compare = [](SurvivalService& service, SurvivalUpload& upload, GameClientCode, const SurvivalService::Config&) {
        auto begin = [](SurvivalService&, SurvivalUpload& upload, GameClientCode code, const RankedPlayer& own) {
            upload.Begin(code, own);
        };
        service.GetData({service, begin, upload}, true);
    };
    SurvivalService::Instance().GetConfig({SurvivalService::Instance(), compare, SurvivalUpload{*this, nullptr, {}}}, true);
}
