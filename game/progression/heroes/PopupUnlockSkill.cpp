// Announces a hero's new skill, with its description.
#include "game/config/BaseData.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/progression/heroes/PopupUnlockSkillData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/FillCells.hpp"

struct COMPONENT(PopupUnlockSkill, PanelWith<PopupUnlockSkillData>) {
    CHILD(Image, icon);
    CHILD(Label, textName);
    CHILD(Label, textLevel);
    CHILD(Label, textDecription);
    CHILD(SceneObject, textSkillTypes);
    CHILD(Button, buttonOk);

    void OnCreate(Hook) override {
        buttonOk->OnClick += {this, [](PopupUnlockSkill& self) { self.Close(); }};
    }
    void OnSetData(Hook) override {
        // The payload must name a hero that has a unit table, since the result of UnitData is used
        // here without a test. PopupLevelUp opens this popup only after it has found that table
        // and taken the id from its skills.
        const SkillItemData& skill = BaseData::Instance().UnitData(data.unitType)->unitData.skillsData.GetSkillData(data.skillID);
        int level = PlayerSave().UnitRoamingData().GetUnit(data.unitType)->GetActiveSkill(data.skillID).level;
        icon->SetSprite(BaseData::Instance().GetIconSkillHero(data.unitType, data.skillID));
        textName->SetText(skill.Name());
        // Levels are stored from 0 and ranks are shown from 1, so a skill stored at level 0 reads
        // as rank 1. GetDecription below takes the stored level, without the 1 added.
        textLevel->SetText(GameLocalize::GetTextFormat("hero/rank", {level + 1}));
        textDecription->SetText(skill.GetDecription(level));
        // One label for each type of the skill; its text key is the type's name in lower case.
        FillCells<Label>(*textSkillTypes, skill.skillTypes.size(), [&](Label& tag, size_t i) {
            tag.SetText(GameLocalize::GetTextTab(LowerNameOf(skill.skillTypes[i]), "hero"));
        });
    }
};
