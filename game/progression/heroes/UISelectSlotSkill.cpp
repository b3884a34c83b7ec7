/*
 * Shows the battle slots for a chosen skill and stores it in the slot that is clicked. SetData
 * takes the skill, its cell in the list and a callback, and marks the slot to begin with. Choose
 * writes and saves the slot before it calls back, so the receiver can redraw from the new state.
 * Cancelling only hides the panel, without a change or a callback.
 */
#include "game/progression/heroes/UISelectSlotSkill.hpp"

#include "engine/ui/Image.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"

REGISTER(UISelectSlotSkill);

void UISelectSlotSkill::OnCreate(Hook) {
    buttonCancle->OnClick += {this, [](UISelectSlotSkill& self) { self.SetActive(false); }};
    for (size_t slot = 0; slot < buttonSkills.size(); slot++)
        buttonSkills[slot]->OnClick += {this, &UISelectSlotSkill::Choose, int(slot)};
}

void UISelectSlotSkill::SetData(const OwnedSkill& chosen, Widget& listCell, Action<> onComplete) {
    skill = chosen;
    cell = listCell;
    complete = std::move(onComplete);
    upgradeSkillItem->SetData(skill, true);
    MarkCell();
    UnitUserData& hero = skill.Hero();
    int begin = hero.GetIndexSlotSkill(hero.IsSkillActiveSelected(skill.id) ? skill.id : -1);  // -1: the first free slot
    for (size_t slot = 0; slot < buttonSkills.size(); slot++) {
        int id = hero.SkillSelects().at(slot);
        buttonSkills[slot]->SetChosen(int(slot) == begin);  // the keyboard focus starts at the chosen one
        // An id below 0 is an empty slot and gets no icon.
        buttonSkills[slot]->Object().Find("imgicon")->Get<Image>()->SetSprite(id < 0 ? nullptr
                                                                                     : OwnedSkill{skill.unitType, id}.Icon());
    }
}

void UISelectSlotSkill::MarkCell() {
    // Also called every frame from OnLateUpdate, so the copy follows its cell when the list moves;
    // there is no cell before the first SetData.
    if (!cell) return;
    cell->Settle();
    upgradeSkillItem->Get<Widget>()->Settle();
    upgradeSkillItem->SetPosition(cell->Position());
}

void UISelectSlotSkill::Choose(int slot) {
    skill.Hero().SetSkillSlot(slot, skill.id);
    PlayerSave().UnitRoamingData().SaveData(false, false);
    complete();
    SetActive(false);
}
