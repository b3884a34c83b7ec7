/*
 * Shows one hero of the list and reports taps by list index. The cell is reused, so SetData
 * overwrites all it holds, while Refresh alone is enough when just the selection has changed.
 */
#include "game/modes/UISwitchHeroItem.hpp"

#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

REGISTER(UISwitchHeroItem);

void UISwitchHeroItem::SetData(int place, UnitType unitType, bool isSelect, Action<int> click) {
    index = place;
    hero = unitType;
    onClick = std::move(click);
    Refresh(isSelect);
}

void UISwitchHeroItem::Refresh(bool isSelect) {
    bool isUnlocked = PlayerSave().UnitRoamingData().GetUnit(hero)->isUnlocked;
    imageBg->SetSprite(SpriteRef::Find("UI/Hero/Background/" + std::string(LowerNameOf(hero)) + "_unselect"));
    heroInfo->SetData(hero);
    // Must follow SetData, which turns the names on again, even for a locked hero.
    heroInfo->SetActiveText(isUnlocked);
    heroInfo->hero->Get<Widget>()->opacity = isUnlocked ? 1 : 0.35f;
    buttonClick->SetChosen(isSelect);
    goLock->SetActive(!isUnlocked);
    textLock->SetText(isUnlocked ? "" : NotificationManager::GetNotiHeroLock(hero));
}

void UISwitchHeroItem::HandleOnClick() {
    // The list decides first whether the hero can be selected; the attack animation plays either
    // way.
    onClick(index);
    heroInfo->hero->ShowAnimAttack();
}
