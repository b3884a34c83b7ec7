/*
 * Fills a ranking row from one record and, on a tap, asks the arena's service for that player
 * before the popup with the heroes opens. SetData stores the record first, and the steps after its
 * null check read it from there.
 */
#include "game/modes/seasons/UIBaseUserRanking.hpp"

#include "game/core/text/Phrases.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/MenuManager.hpp"

void UIBaseUserRanking::SetData(RankedPlayer record) {
    data = std::move(record);
    if (!data) return;
    SetIconRank(SurvivalService::GetSpriteIcon(data->Index));
    // Index counts from 0 and the text from 1, so index 4 with a score of 20 shows 5.
    textRank->SetText(data->Score < 1 || data->Index < 0 ? Phrases::NoValue() : std::to_string(data->Index + 1));
    info->SetData(data.get());
    SetBackground();
    UpdateMe();
}

void UIBaseUserRanking::UpdateMe() { meGo->SetActive(SurvivalService::Instance().CheckIsMe(data->playerId)); }

void UIBaseUserRanking::SetBackground() {
    imageBg->SetActive(data->Index >= 0 && data->Index <= 2);
    imageBg->SetSprite(data->Index == 0 ? sprite1 : data->Index == 1 ? sprite2 : sprite3);
}

void UIBaseUserRanking::HandleOnClick() {
    // The tapped record travels with the callback, because a recycled row may hold another player
    // when the answer comes.
    if (data) ArenaService::Instance().GetDataPlayerBattle(data->playerId, {this, &UIBaseUserRanking::ShowHeroes, data}, true);
}

void UIBaseUserRanking::ShowHeroes(const RankedPlayer& listed, GameClientCode code, const RankedPlayer& player) {
    if (!IsSuccess(code) || !player) return;
    player->OnlineType = listed->OnlineType;  // the heroes come from the arena's service, but the badge from this ranking
    player->Index = listed->Index;
    MenuManager::Instance()->ShowPanel(PanelType::PopupRankHeroInfo, player);
}
