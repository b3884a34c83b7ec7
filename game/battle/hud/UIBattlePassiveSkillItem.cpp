#include "game/battle/hud/UIBattlePassiveSkillItem.hpp"

#include "game/battle/hud/BattlePassiveSkillData.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/BaseData.hpp"

REGISTER(UIBattlePassiveSkillItem);

void UIBattlePassiveSkillItem::SetData(const BattlePassiveSkillData& data) {
    SetActive(data.unit && data.stack > 0);
    if (!IsActive()) return;
    icon->SetSprite(BaseData::Instance().GetIconSkillPassiveHero(data.unit->unitType, data.skillId));
    textStack->SetText(data.stack > 1 ? std::to_string(data.stack) : "");
}
