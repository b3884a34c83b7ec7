/*
 * Fills one passive skill entry with its icon, stack count and a background chosen by unit type,
 * or hides it.
 */
#include "game/battle/hud/UIBattlePassiveSkillItem.hpp"

#include "game/battle/hud/BattlePassiveSkillData.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/BaseData.hpp"

REGISTER(UIBattlePassiveSkillItem);

void UIBattlePassiveSkillItem::SetData(const BattlePassiveSkillData& data) {
    SetActive(data.unit && data.stack > 0);
    // Without a unit or stacks the item is hidden, and data.unit, which may be null, is not read
    // below.
    if (!IsActive()) return;
    icon->SetSprite(BaseData::Instance().GetIconSkillPassiveHero(data.unit->unitType, data.skillId));
    textStack->SetText(std::to_string(data.stack));
    Get<Image>()->SetSprite(
        BaseData::Instance().GetSpriteAtlas("Heros", fmt::format("background_passive_{}", NameOf(data.unit->unitType))));
}
