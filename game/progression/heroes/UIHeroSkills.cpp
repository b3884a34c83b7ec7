/*
 * Lists a hero's skills by id and upgrades the selected one for its cost. SetData and a click on a
 * row change the selection, and Refresh then redraws all rows and the detail area from the saved
 * levels. Upgrade checks the cost, pays it, raises the level, saves and refreshes, in that order.
 */
#include "game/progression/heroes/UIHeroSkills.hpp"

#include "game/config/units/SkillData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/BaseItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

REGISTER(UIHeroSkillItem);
REGISTER(UIHeroSkills);

void UIHeroSkillItem::SetData(const OwnedSkill& skill) {
    const SkillItemData& data = skill.Data();
    if (skill.Hero().level < data.levelUnlock) text->SetText(fmt::format("requied level {}", data.levelUnlock));
    else if (skill.Level() == data.levelMax) text->SetText("max level");
    else text->SetText(fmt::format("level: {}/{}", skill.Level(), data.levelMax));
}

void UIHeroSkills::OnCreate(Hook) {
    buttonUpgrade->OnClick += {this, &UIHeroSkills::Upgrade};
    // A row's position is its skill id, so the rows must be placed in order of id.
    for (size_t id = 0; id < skills.size(); id++)
        skills[id]->buttonOnClick->OnClick += {this, &UIHeroSkills::HandleOnClickSkill, int(id)};
}

void UIHeroSkills::SetData(UnitType unitType) {
    // An id of -1 means that no skill is selected; Refresh then hides the details and returns
    // before it looks up the skill.
    selected = {unitType, -1};
    Refresh();
}

void UIHeroSkills::HandleOnClickSkill(int id) {
    selected.id = id;
    Refresh();
}

void UIHeroSkills::Refresh() {
    for (int id = 0; id < int(skills.size()); id++) {
        skills[size_t(id)]->SetData({selected.unitType, id});
        skills[size_t(id)]->buttonOnClick->SetInteractable(id != selected.id);
    }
    goSkillInfo->SetActive(selected.id >= 0);
    if (selected.id < 0) return;

    const SkillItemData& skill = selected.Data();
    bool isMax = selected.Level() >= skill.levelMax;
    textNameSkill->SetText(skill.Name());
    textDecriptionSkill->SetText(GameLocalize::GetTextTab(skill.descriptionKey, "hero"));
    buttonUpgrade->SetInteractable(!isMax && CanUpgradeSkill());
    if (isMax) buttonUpgrade->SetText(GameLocalize::GetText("common/equipment_max_level"));
    else if (CanUpgradeSkill())
        buttonUpgrade->SetText(fmt::format("{} gold ", skill.GetItemSpentUpgrade(selected.Level()).quantity));
    else buttonUpgrade->SetText(GameLocalize::GetTextFormat("hero/requires_hero_level", {selected.Level() + 2}));
}

// Skills 1 and 2, 4 and 5, and 7 and 8 are alternatives: once one is upgraded, the other cannot be.
bool UIHeroSkills::CanUpgradeSkill() const {
    for (auto [first, second] : {std::pair(1, 2), std::pair(4, 5), std::pair(7, 8)})
        if (selected.id == first || selected.id == second)
            return selected.Hero().GetActiveSkill(first + second - selected.id).level == 0;
    // Skills outside the pairs have no alternative to exclude them; only skill 10 can never be
    // upgraded here.
    return selected.id != 10;
}

// Tests neither levelMax nor CanUpgradeSkill, so it depends on Refresh to disable the button in
// those cases.
void UIHeroSkills::Upgrade() {
    if (selected.id < 0) return;
    // Looked up before the level rises, because the cost depends on the current level.
    const BaseItem& cost = selected.Data().GetItemSpentUpgrade(selected.Level());
    if (!DataUtility::CanSpentData(cost)) return NotificationManager::Instance()->SetData("not enough materials");
    DataUtility::AddSpentData(cost, "hero_upgrade_skill", true);
    selected.Level()++;
    PlayerSave().UnitRoamingData().SaveData(false, false);
    Refresh();
}
