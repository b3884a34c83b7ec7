/*
 * Keeps a player's season record and works out a position even when the fetched ranking does not
 * contain the player. CalculateIndex searches a list that must be sorted best first, as Rank
 * leaves it, and otherwise uses EstimateIndex or the position remembered for the group. The result
 * ends in Index, and also in scoreFake for the arena or in the save for survival.
 */
#include "game/server/services/ServerSurvivalUserData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/modes/ArenaTable.hpp"
#include "game/core/MathUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"

void ServerSurvivalUserData::ClaimRewards() {
    RewardsClaimed.insert(RewardsClaimed.end(), RewardsClaim.begin(), RewardsClaim.end());
    RewardsClaim.clear();
}

int ServerSurvivalUserData::WinRate() const {
    // Without battles the answer is 0, which avoids a division by zero. 7 wins in 9 battles give
    // 77.8, cut to 77.
    return TotalBattle < 1 ? 0 : int(std::clamp(float(WinBattle) * 100 / float(TotalBattle), -1e9f, 1e9f));
}

// ---- positions

IndexScoreFake ServerSurvivalUserData::GetScoreFake(int group) const {
    auto entry = scoreFake.find(group);
    return entry == scoreFake.end() ? IndexScoreFake() : entry->second;
}

int ServerSurvivalUserData::EstimateIndex(const RankedPlayers& rankingData) const {
    int count = int(rankingData.size());
    double sum = 0;
    for (const RankedPlayer& player : rankingData) sum += player->Score;
    // Needs a filled list and a Score of at least 1, which CalculateIndex checks. Listed scores of
    // 300, 200 and 100 with a Score of 20 give 600 / 20 = 30. A Score of 300 gives 2, which lies
    // inside the list of 3, so a random position beyond it is used.
    int estimate = int(std::clamp(sum / count * count / Score, 0.0, 1e9));
    return estimate > count ? estimate : MathUtility::Random(count + 1, count + 100);
}

void ServerSurvivalUserData::CalculateIndex(const RankedPlayers& rankingData, EventOnlineType type, int group) {
    bool isListed = false;
    int position = -1;
    if (!rankingData.empty() && Score >= 1) {
        auto entry = std::ranges::find_if(rankingData, [&](const RankedPlayer& each) { return each->playerId == playerId; });
        isListed = entry != rankingData.end();
        position = isListed ? int(entry - rankingData.begin()) : EstimateIndex(rankingData);
        if (type == EventOnlineType::Arena && TotalBattle == 0) position = -1;
    }
    if (position < 0) {
        if (GetScoreFake(group).Score >= 1) position = GetScoreFake(group).Index;
        else SetScoreFake(group, Score, position);
    }
    if (type == EventOnlineType::Arena) {  // keeps the estimate while the score is the same
        IndexScoreFake before = GetScoreFake(group);
        // An estimate can be random, so a new one on each call would make the position jump. A
        // listed player takes the real place instead.
        if (before.Score >= 1 && before.Score == Score && !isListed && TotalBattle >= 1) position = before.Index;
        SetScoreFake(group, Score, position);
    } else if (type == EventOnlineType::Survival) {
        PlayerSave().EventOnlineRoamingData().survivalUserData.SetIndexFake(Season, position);
    }
    Index = position;
}

RankedPlayers ServerSurvivalUserData::Rank(RankedPlayers players, EventOnlineType type) {
    std::ranges::stable_sort(players, std::greater(), [](const RankedPlayer& player) { return player->Score; });
    for (int index = 0; const auto& player : players) {
        // This writes to the shared records, so other holders of the same pointers see the new
        // Index too. Equal scores keep their received order.
        player->Index = index++;
        player->OnlineType = type;
    }
    return players;
}

const ArenaSeasonalRewardData& ServerSurvivalUserData::GetArenaLocalData() const {
    return BaseData::Instance().ArenalData().GetArenaRank(Score, Index);
}
ArenaRankType ServerSurvivalUserData::GetRankType() const {
    return BaseData::Instance().ArenalData().GetArenaRank(Score, 10).rankType;
}

// ---- the server

void ServerSurvivalUserData::UpdateInfo(const BaseUserServerData& profile) {
    CopyInfo(profile);
    // While this flag is set, IsOutdated stays true whatever the profile contains.
    CanUpdateData = false;
}

bool ServerSurvivalUserData::CheckReply() {
    return BaseUserServerData::CheckReply() &&
        std::ranges::all_of(std::array{Season, Wave, Score, TotalBattle, WinBattle, Streak}, IsPlausibleNumber) &&
        std::ranges::all_of(RewardsClaim, &SurvivalRewardClaim::CheckReply);
}
