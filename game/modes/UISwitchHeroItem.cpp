#include "game/modes/UISwitchHeroItem.hpp"

#include "game/core/GameLocalize.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

REGISTER(UISwitchHeroItem);

void UISwitchHeroItem::Refresh(bool isSelect) {
    const UnitUserData& user = *BaseRoamingData::Instance()->UnitRoamingData().GetUnit(hero);
    Get<Button>()->SetChosen(isSelect);
    figure->SetData(hero);
    figure->Get<Widget>()->opacity = user.isUnlocked ? 1 : 0.35f;
    textName->SetText(NameOf(hero));
    textLevel->SetText(user.isUnlocked ? GameLocalize::GetLevel(user.level + 1) : "");
    goLock->SetActive(!user.isUnlocked);
    textLock->SetText(user.isUnlocked ? "" : NotificationManager::GetNotiHeroLock(hero));
}
