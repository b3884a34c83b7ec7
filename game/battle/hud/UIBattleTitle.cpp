/*
 * Fades a title in and out by one countdown: SetData refills timeLeft, and OnUpdate spends it and
 * tweens the opacity.
 */
#include "game/battle/hud/UIBattleTitle.hpp"

#include "engine/tween/Tween.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/combat/units/UnitManager.hpp"

REGISTER(UIBattleTitle);

void UIBattleTitle::SetData(const std::string& title, bool showQuests) {
    const BattleStartData& start = BattleStartData::Instance();
    textTitle->SetText(title);
    Quests->SetActive(showQuests && start.gameMode == GameMode::Campaign && start.campaignType == CampaignType::Normal);
    timeLeft = timeShow;
}

// Whether any enemy is awake. Those on standby, such as bosses farther on, do not count.
static bool IsSomebodyAwake() {
    for (DynamicUnit& enemy : UnitManager::Instance()->GetEnemies())
        if (!enemy.IsInStandby()) return true;
    return false;
}

void UIBattleTitle::OnUpdate(Hook) {
    // While the goals are on display, an awake enemy cuts the title short; a title without them
    // runs its full time.
    if (Quests->IsActiveSelf() && IsSomebodyAwake()) timeLeft = 0;
    bool isSeen = timeLeft > 0 && BattleManager::Instance()->isShowHUD;
    // Time runs only while the HUD is shown, so hiding the HUD postpones the rest of the title.
    if (isSeen) timeLeft -= Clock::delta;
    // Starts a tween only when the visibility flips, not on each frame.
    if (std::exchange(isShown, isSeen) != isSeen)
        Tween::To(*widget, &Widget::opacity, isSeen ? 1.f : 0.f, isSeen ? timeFadeIn : timeFadeOut);
}
