/*
 * Fades a title in and, timeShow seconds after the call, out again. A new title restarts that
 * wait.
 */
#include "game/battle/UIBattleTitle.hpp"

#include "engine/tween/Tween.hpp"
#include "game/battle/BattleStartData.hpp"

REGISTER(UIBattleTitle);

void UIBattleTitle::SetData(const std::string& title, bool showQuests) {
    const BattleStartData& start = BattleStartData::Instance();
    textTitle->SetText(title);
    // Outside normal campaign stages the quests stay hidden, even if the caller asks for them.
    Quests->SetActive(showQuests && start.gameMode == GameMode::Campaign && start.campaignType == CampaignType::Normal);
    Tween::To(*widget, &Widget::opacity, 1, 0.4f);
    CancelInvoke(&UIBattleTitle::Hide);  // of the title before
    Invoke(&UIBattleTitle::Hide, timeShow);
}

void UIBattleTitle::Hide() { Tween::To(*widget, &Widget::opacity, 0, 0.6f); }
