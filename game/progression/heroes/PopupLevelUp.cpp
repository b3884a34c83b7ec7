// Shows a hero's new level, then row by row the base stats before and after it, and then a newly unlocked skill.
#include "engine/ui/Aim.hpp"
#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/progression/gear/UIAutoEquipItem.hpp"
#include "game/progression/heroes/PopupUnlockSkillData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/popups/PopupLevelUpData.hpp"
#include "game/ui/widgets/UIHero.hpp"

struct COMPONENT(PopupLevelUp, PanelWith<PopupLevelUpData>) {
    CHILD(UIHero, splashHero);
    CHILD(Label, textLevelOld);
    CHILD(Label, textLevel);
    CHILD(SceneObject, items);
    FIELD(float, timeDelay, 0.2f);

    // If another screen covered this one before all rows had appeared, shows them again from the first row.
    void OnEnable(Hook) override {
        if (!buttonClose->Object().IsActiveSelf()) appearing = Appear();
    }
    void OnSetData(Hook) override {
        splashHero->SetData(data.unitType);
        int level = PlayerSave().UnitRoamingData().GetUnit(data.unitType)->level, previous = std::max(level - 1, 0);
        textLevelOld->SetText(GameLocalize::GetLevel(previous + 1));
        textLevel->SetText(GameLocalize::GetLevel(level + 1, "F2E579"));
        if (auto numbers = GameData::Instance().GetCalculateUnit(data.unitType)) {
            CalculateUnitData::Values before = numbers->InitBaseStats(previous), after = numbers->InitBaseStats(level);
            for (UIAutoEquipItem& row : items->GetAllInChildren<UIAutoEquipItem>())
                row.SetData(before[size_t(row.stat)], after[size_t(row.stat)]);
        }
        appearing = Appear();
    }

private:
    Routine Appear() {
        std::vector<Ref<SceneObject>> rows;
        for (SceneObject* row : items->Children()) rows.push_back(*row);
        SetCanClose(false);
        for (Ref<SceneObject>& row : rows) row->SetActive(false);
        for (Ref<SceneObject>& row : rows) {
            co_await RealSeconds(timeDelay);
            GameSound::PlaySound(SoundType::StatGain);
            row->SetActive(true);
        }
        SetCanClose(true);
        TellSkill();
    }

    void SetCanClose(bool canClose) {
        buttonClose->SetActive(canClose);
        canEscapeKeyClose = canClose;
    }

    // Announces a newly unlocked skill: of two skills unlocked together, the one that is in a battle slot by default.
    void TellSkill() {
        UnitTable* table = BaseData::Instance().UnitData(data.unitType);
        if (!table) return;
        std::vector<int> learnt;
        for (const auto& skill : table->unitData.skillsData.skills)
            if (skill->IsUnlock(data.levelCurrent) && !skill->IsUnlock(data.levelOld)) learnt.push_back(skill->id);
        if (learnt.empty()) return;
        const std::vector<int>& usual = DataUtility::GetHeroSkillActiveDefault(data.unitType);
        bool isSecond = learnt.size() > 1 && std::ranges::count(usual, learnt[1]);
        Aim::Interrupt(true);  // presses that were meant to hurry the rows do not close it unseen
        MenuManager::Instance()->ShowPanel(PanelType::PopupUnlockSkill, PopupUnlockSkillData{data.unitType, learnt[isSecond]});
    }
    Routine appearing;
};
