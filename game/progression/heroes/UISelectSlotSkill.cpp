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

void UISelectSlotSkill::SetData(const OwnedSkill& chosen, Vector2 cellPosition, Action<> onComplete) {
    skill = chosen;
    complete = std::move(onComplete);
    upgradeSkillItem->SetData(skill, true);
    upgradeSkillItem->Get<Widget>()->Settle();
    upgradeSkillItem->SetPosition(cellPosition);
    for (size_t slot = 0; slot < buttonSkills.size(); slot++) {
        int id = skill.Hero().SkillSelects().at(slot);
        buttonSkills[slot]->Object().Find("imgicon")->Get<Image>()->SetSprite(id < 0 ? nullptr
                                                                                     : OwnedSkill{skill.unitType, id}.Icon());
    }
}

void UISelectSlotSkill::Choose(int slot) {
    skill.Hero().SetSkillSlot(slot, skill.id);
    PlayerSave().UnitRoamingData().SaveData(false, false);
    complete();
    SetActive(false);
}
