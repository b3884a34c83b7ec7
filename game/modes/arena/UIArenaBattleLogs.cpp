// The player's recent arena battles, each with a revenge button.
#include "engine/ui/Button.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/arena/ArenaBattle.hpp"
#include "game/modes/seasons/UIBaseUserRankingInfo.hpp"
#include "game/modes/seasons/UIRowList.hpp"
#include "game/records/modes/ArenaPrefsData.hpp"
#include "game/records/saving/PrefsRoamingData.hpp"

// Shows past arena battles, newest first, and lets the player fight an opponent again.
// UIArenaBattleLogs requests the history when enabled, keeps a sorted copy and fills the rows from
// it. A row's revenge button goes through ArenaBattle::RequestEntry, Fetch and Fight, which notes
// the revenge in the local preferences and begins the battle.
struct COMPONENT(UIArenaLogItem, CellView) {
    PART(UIBaseUserRankingInfo, userRankingInfo);
    CHILD(Label, textTime);
    CHILD(Label, textLog);
    CHILD(Button, buttonRevenge);

    void SetData(std::shared_ptr<ArenaBattleHistory> history) {
        data = std::move(history);
        userRankingInfo->SetData(data.get());
        userRankingInfo->SetActiveBorder(false, nullptr);  // the log tells the points of the battle, not the rank of the opponent
        textTime->SetText(DataUtility::GetTimeAgo(data->Time));
        // The sign follows the result of the battle, whatever the sign of the stored score: a lost
        // battle with 15 or -15 shows -15.
        std::string points = DataUtility::ChangeColor(fmt::format("{}{}", data->IsWin ? '+' : '-', std::abs(data->Score)),
                                                      data->IsWin ? "4AE12D" : "E53934");
        // The local preferences tell whether the player was the attacker. Without a matching entry
        // for this opponent and time, the battle is worded as a defence.
        const ArenaEnemyWinUserData* local = Prefs().GetEnemyWin(data->playerId, data->Time);
        textLog->SetText(
            GameLocalize::GetTextFormat(local && local->isAttack ? "arena/attack_format" : "arena/deference_format", {points}));
    }

    void OnCreate(Hook) override { buttonRevenge->OnClick += {this, &UIArenaLogItem::HandleOnRevenge}; }

private:
    static ArenaPrefsData& Prefs() { return PrefsRoamingData::Instance()->ArenaPrefsData(); }

    // The id and time are bound when the button is pressed, so the request still concerns this
    // battle if the row is given another one before the answer comes.
    void HandleOnRevenge() { ArenaBattle::RequestEntry({this, &UIArenaLogItem::Fetch, data->playerId, data->Time}); }
    void Fetch(int64_t playerId, int64_t time) {
        ArenaService::Instance().GetDataPlayerBattle(playerId, {this, &UIArenaLogItem::Fight, time}, true);
    }
    void Fight(int64_t time, GameClientCode code, const RankedPlayer& opponent) {
        if (!IsSuccess(code) || !opponent) return;
        // Noted only once the opponent has arrived, so a failed request does not mark the battle
        // as avenged. `time` is that of the old battle and identifies its entry.
        Prefs().AddEnemyRevenge(opponent->playerId, time);
        ArenaBattle::Begin(opponent);
    }

    std::shared_ptr<ArenaBattleHistory> data;
};

struct COMPONENT(UIArenaBattleLogs, Component) {
    PART(UIRowList, scrollRect);
    CHILD(SceneObject, goEmpty);

    void OnEnable(Hook) override { ArenaService::Instance().GetBattleHistory({this, &UIArenaBattleLogs::HandleHistory}, true); }

private:
    void HandleHistory(GameClientCode code, const ArenaBattleHistories& histories) {
        if (!IsSuccess(code)) return;
        // Kept as a member because Fill reads it whenever the list asks for a row.
        datas = histories;
        // Times of 10, 30 and 20 become 30, 20, 10. Battles with equal times keep the order in
        // which the server sent them.
        std::ranges::stable_sort(datas, std::greater(), [](const auto& battle) { return battle->Time; });
        goEmpty->SetActive(datas.empty());
        scrollRect->Show(datas.size(), {this, &UIArenaBattleLogs::Fill});
    }
    void Fill(CellView& row, int index) { static_cast<UIArenaLogItem&>(row).SetData(datas[size_t(index)]); }

    ArenaBattleHistories datas;
};
