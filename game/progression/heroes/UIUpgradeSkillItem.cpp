/*
 * Fills a skill's entry in the list from the owned skill, its hero and the picture tables. Whether
 * the skill is active, whether it is open and whether its hero is unlocked decide which pictures
 * and texts appear.
 */
#include "game/progression/heroes/UIUpgradeSkillItem.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/units/SkillData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/UnitUserData.hpp"

REGISTER(UIUpgradeSkillItem);

void UIUpgradeSkillItem::SetData(const OwnedSkill& skill, bool isSelect) {
    const BaseData& pictures = BaseData::Instance();
    const SkillItemData& data = skill.Data();
    bool isOpen = skill.IsOpen(), hasHero = skill.Hero().isUnlocked;
    buttonClick->SetChosen(isSelect);
    // A closed active skill takes its icon from GetIconSkillHeroBW; a passive one keeps its own
    // icon and gets no lock.
    iconSkill->SetSprite(skill.isActive && !isOpen ? pictures.GetIconSkillHeroBW(skill.unitType, skill.id) : skill.Icon());
    goLock->SetActive(skill.isActive && !isOpen);
    goEquiped->SetActive(skill.isActive && hasHero && skill.Hero().IsSkillActiveSelected(skill.id));
    imageBackgroundPassive->SetActive(!skill.isActive);
    imageBackgroundPassive->SetSprite(pictures.GetBackgroundPassiveHero(isOpen ? skill.unitType : UnitType::None));

    textSkill->SetText(GameSetup::Instance()->buildSetup.showLog ? fmt::format("{} ({})", data.Name(), data.id) : data.Name());
    // The unlock level is raised by one for display: a levelUnlock of 9 is shown as 10.
    if (isOpen) textRank->SetText(GameLocalize::GetLevel(skill.Level(), data.levelMax));
    else textRank->SetText(hasHero ? GameLocalize::GetUnlockLevel(data.levelUnlock + 1) : GameLocalize::ShowRequireUnlockHero());
}
