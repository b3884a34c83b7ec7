// A hero has risen: what that makes of him, one thing after the other.
#include "game/config/BaseData.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/core/GameSound.hpp"
#include "game/items/CalculateUnitData.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/GameData.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/progression/gear/UIAutoEquipItem.hpp"
#include "game/progression/heroes/PopupUnlockSkillData.hpp"
#include "game/progression/heroes/UIHero.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/popups/PopupLevelUpData.hpp"

COMPONENT(PopupLevelUp, PanelWith<PopupLevelUpData>) {
    CHILD(UIHero, splashHero);
    CHILD(Label, textLevelOld);
    CHILD(Label, textLevel);
    CHILD(SceneObject, items);
    FIELD(float, timeDelay, 0.2f);

    void OnSetData(Hook) override {
        splashHero->SetData(data.unitType);
        textLevelOld->SetText(GameLocalize::GetLevel(data.levelOld + 1));
        textLevel->SetText(GameLocalize::GetLevel(data.levelCurrent + 1, "F2E579"));
        if (auto numbers = GameData::Instance().GetCalculateUnit(data.unitType)) {
            auto earlier = std::make_shared<UnitUserData>(numbers->UserData());
            earlier->level = data.levelOld;
            CalculateUnitData before(numbers->LocalData(), earlier);
            for (UIAutoEquipItem& row : items->GetAllInChildren<UIAutoEquipItem>())
                row.SetData(before.GetStat(row.stat), numbers->GetStat(row.stat));
        }
        appearing = Appear();
    }

private:
    Routine Appear() {
        std::vector<Ref<SceneObject>> rows;
        for (SceneObject* row : items->Children()) rows.push_back(*row);
        buttonClose->SetActive(false);
        for (Ref<SceneObject>& row : rows) row->SetActive(false);
        for (Ref<SceneObject>& row : rows) {
            co_await RealSeconds(timeDelay);
            GameSound::PlaySound(SoundType::StatGain);
            row->SetActive(true);
        }
        buttonClose->SetActive(true);
        TellSkill();
    }

    // Skills come in pairs for the same button: he tells of the one that lies on it.
    void TellSkill() {
        UnitTable* table = BaseData::Instance().UnitData(data.unitType);
        if (!table) return;
        std::vector<int> learnt;
        for (const auto& skill : table->unitData.skillsData.skills)
            if (skill->IsUnlock(data.levelCurrent) && !skill->IsUnlock(data.levelOld)) learnt.push_back(skill->id);
        if (learnt.empty()) return;
        const std::vector<int>& usual = DataUtility::GetHeroSkillActiveDefault(data.unitType);
        bool isSecond = learnt.size() > 1 && std::ranges::count(usual, learnt[1]);
        MenuManager::Instance()->ShowPanel(PanelType::PopupUnlockSkill, PopupUnlockSkillData{data.unitType, learnt[isSecond]});
    }
    Routine appearing;
};
