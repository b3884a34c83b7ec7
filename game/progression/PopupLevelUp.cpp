// A hero has risen: what that makes of him, one thing after the other.
#include "game/config/BaseData.hpp"
#include "game/config/UnitTable.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/core/GameSound.hpp"
#include "game/items/CalculateUnitData.hpp"
#include "game/items/GameData.hpp"
#include "game/progression/UIAutoEquipItem.hpp"
#include "game/progression/UIHero.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/PopupLevelUpData.hpp"

// Fills in the hero, both levels, the stats before and after, and the newly learnt skills, then
// reveals them step by step. ShowSkills must run before Appear, which needs to know whether the
// skills form a last step. The close button stays hidden until the sequence ends.
COMPONENT(PopupLevelUp, PanelWith<PopupLevelUpData>) {
    CHILD(UIHero, splashHero);
    CHILD(Label, textLevelOld);
    CHILD(Label, textLevel);
    CHILD(SceneObject, items);
    CHILD(SceneObject, skills);  // what he has learnt: a caption, and then their icons
    FIELD(float, timeDelay, 0.2f);

    void OnSetData(Hook) override {
        splashHero->SetData(data.unitType);
        // Levels are stored from zero and displayed from one, so a stored 4 reads as level 5.
        textLevelOld->SetText(GameLocalize::GetLevel(data.levelOld + 1));
        textLevel->SetText(GameLocalize::GetLevel(data.levelCurrent + 1, "F2E579"));
        if (auto numbers = GameData::Instance().GetCalculateUnit(data.unitType)) {
            auto before = numbers->InitBaseStats(data.levelOld), after = numbers->InitBaseStats(data.levelCurrent);
            for (UIAutoEquipItem& row : items->GetAllInChildren<UIAutoEquipItem>())
                row.SetData(before[size_t(row.stat)], after[size_t(row.stat)]);
        }
        bool hasLearnt = ShowSkills();
        appearing = Appear(hasLearnt);
    }

private:
    bool ShowSkills() {
        std::vector<const Sprite*> learnt;
        if (UnitTable* table = BaseData::Instance().UnitData(data.unitType))
            for (const auto& skill : table->unitData.skillsData.skills)
                if (skill->IsUnlock(data.levelCurrent) && !skill->IsUnlock(data.levelOld))
                    learnt.push_back(BaseData::Instance().GetIconSkillHero(data.unitType, skill->id));
        size_t place = 0;
        for (Image& icon : skills->GetAllInChildren<Image>()) {
            icon.SetActive(place < learnt.size());
            // The place advances as icons are filled; icons left over are hidden, and skills
            // beyond the number of icons are not shown.
            if (place < learnt.size()) icon.SetSprite(learnt[place++]);
        }
        return !learnt.empty();
    }

    Routine Appear(bool hasLearnt) {
        std::vector<Ref<SceneObject>> steps;
        for (SceneObject* row : items->Children()) steps.push_back(*row);
        if (hasLearnt) steps.push_back(skills);
        // Hidden even if nothing was learnt. In that case skills is not among the steps and stays
        // hidden, caption included.
        skills->SetActive(false);
        buttonClose->SetActive(false);
        for (Ref<SceneObject>& each : steps) each->SetActive(false);
        // Everything is hidden before the first wait, so nothing flashes up early. With five rows,
        // skills and the default delay, the sequence takes about 6 * 0.2 = 1.2 seconds.
        for (Ref<SceneObject>& each : steps) {
            co_await RealSeconds(timeDelay);
            GameSound::PlaySound(SoundType::StatGain);
            each->SetActive(true);
        }
        buttonClose->SetActive(true);
    }
    Routine appearing;
};
