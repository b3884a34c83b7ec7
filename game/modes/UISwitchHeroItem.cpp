#include "game/modes/UISwitchHeroItem.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"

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
    heroInfo->SetActiveText(isUnlocked);
    heroInfo->hero->Get<Widget>()->opacity = isUnlocked ? 1 : 0.35f;
    buttonClick->SetChosen(isSelect);
    goLock->SetActive(!isUnlocked);
    if (isUnlocked) textLock->SetText("");
    else if (hero == UnitType::Davadezu) textLock->SetText(DataUtility::GetTextUnlockFeature(UnlockFeatureType::Davadezu));
    else textLock->SetText(GameLocalize::ShowRequireUnlockHero());
}

void UISwitchHeroItem::HandleOnClick() {
    onClick(index);
    heroInfo->hero->ShowAnimAttack();
}
