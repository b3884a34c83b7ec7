// Upgrades the heroes' skills for coins, and chooses the four active skills for battle. Optional payload: the hero to show.
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Tabs.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/units/SkillData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/progression/UIFlash.hpp"
#include "game/progression/heroes/OwnedSkill.hpp"
#include "game/progression/heroes/UISelectSlotSkill.hpp"
#include "game/progression/heroes/UIUpgradeSkillItem.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/menu/BadgeType.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIHero.hpp"
#include "game/ui/widgets/UIQuantityResource.hpp"

// A button that selects a hero, with the hero's level and a badge.
struct COMPONENT(UIHeroIcon, Component) {
    PART(Button, buttonClick);
    CHILD(Image, imageIcon);
    CHILD(Label, textHeroLevel);
    CHILD(UIBaseBadge, badge);

    // UnitType::None marks a tab without a hero. The button stays, but its contents are hidden,
    // and the early return avoids looking up a record for a hero that does not exist.
    void SetData(UnitType unitType, bool isSelect) {
        bool isHero = unitType != UnitType::None;
        buttonClick->SetChosen(isSelect);
        imageIcon->SetActive(isHero);
        textHeroLevel->SetActive(isHero);
        badge->SetActive(isHero);
        if (!isHero) return;
        imageIcon->SetSprite(BaseData::Instance().GetIconHeroCircel(unitType));
        // Levels are stored from 0 and shown from 1.
        textHeroLevel->SetText(GameLocalize::GetLevel(PlayerSave().UnitRoamingData().GetUnit(unitType)->level + 1));
        // Must match the numbering of the badge rules: the hero with number 3 has the type
        // ZediviSkill + 3.
        badge->SetData({BadgeType(int(BadgeType::ZediviSkill) + int(unitType))});
    }
};

// One of the four skills chosen for battle.
struct COMPONENT(UISkillEquip, Component) {
    PART(Button, buttonClick);
    CHILD(Image, imgicon);
    CHILD(SceneObject, golight);

    void SetData(const OwnedSkill& skill, bool isSelect) {
        imgicon->SetSprite(skill.Icon());
        golight->SetActive(isSelect);
    }
};

// The member selected names hero, list and skill, and the widgets are drawn from it. A new hero or
// tab goes through ShowList, which replaces skillIdDatas and then calls Select; Select redraws and
// scrolls to the cell. Two routines run alongside: holding repeats the upgrade while the button is
// pressed, and performing plays the skill on the model.
struct COMPONENT(PanelUpgradeSkill, PanelWith<UnitType>) {
    FIELD(std::vector<Ref<UIHeroIcon>>, heros);
    CHILD(Tabs, tabs);  // tab 0: active skills; tab 1: passive skills
    CHILD(ScrollView, scrollRect);
    CHILD(SceneObject, goRoll);
    FIELD(std::vector<Ref<UIUpgradeSkillItem>>, skillItems);
    CHILD(Image, background);
    CHILD(Image, backgroundPassive);
    CHILD(Image, icon);
    CHILD(Label, textName);
    CHILD(Label, textLevel);
    CHILD(SceneObject, textSkillTypes);
    CHILD(Label, textCurrentLevel);
    CHILD(SceneObject, goNextLevel);
    CHILD(Label, textNextLevel);
    CHILD(Label, textLock);
    CHILD(UIQuantityResource, quantityResource);
    CHILD(Button, buttonSwitch);
    CHILD(Button, buttonUpgrade);
    CHILD(UIFlash, FXupgrade);
    CHILD(SceneObject, goSkillEquip);
    FIELD(std::vector<Ref<UISkillEquip>>, skillEquips);
    CHILD(UISelectSlotSkill, selectSlotSkill);
    CHILD(UIHero, preview);
    FIELD(float, timeRepeat, 0.15f);  // seconds between upgrades while the button is held
    FIELD(float, timePreview, 0.5f);  // seconds for which the hero stands idle before and after performing a skill

    void OnCreate(Hook) override {
        tabs->OnTap += {this, &PanelUpgradeSkill::HandleOnTab};
        for (size_t i = 0; i < heros.size(); i++)
            heros[i]->buttonClick->OnClick += {this, &PanelUpgradeSkill::HandleOnClickHero, i};
        for (size_t i = 0; i < skillItems.size(); i++)
            skillItems[i]->buttonClick->OnClick += {this, &PanelUpgradeSkill::HandleOnClick, i};
        for (size_t i = 0; i < skillEquips.size(); i++)
            skillEquips[i]->buttonClick->OnClick += {this, &PanelUpgradeSkill::HandleOnClickSkillEquiped, i};
        buttonSwitch->OnClick += {this, &PanelUpgradeSkill::OpenSlotChooser};
        // The routine lives in holding, so releasing the button ends it by clearing that member.
        buttonUpgrade->OnPress += {this, [](PanelUpgradeSkill& self) { self.holding = self.UpgradeWhileHeld(); }};
        buttonUpgrade->OnRelease += {this, [](PanelUpgradeSkill& self) { self.holding = {}; }};
        // A negative y scale turns the arrow over near one end of the list: position 0.05 gives
        // -1, position 0.5 gives 1.
        scrollRect->OnScroll +=
            {*goRoll, [](SceneObject& arrow, float position) { arrow.SetLocalScale({1, position <= 0.1f ? -1.f : 1.f}); }};
    }
    void OnSetData(Hook) override { ShowHero(data); }
    void NewDay() override {}                        // nothing here depends on the date, and the player has not left the hero
    void ShowComplete() override { Refresh(true); }  // a screen that covered this one may have changed the player's coins
    void OnDisable(Hook) override {
        // Closing the screen counts as leaving the hero, just like clicking another one.
        MarkSeen();
        // The exchange empties the list before the events go out. Each hero whose skills rose
        // during this visit is announced once, and the next visit starts with an empty list.
        for (UnitType hero : std::exchange(unitUpgradeSkills, {})) PostEvent(this, EventID::ChangeLevelPassiveHero, hero);
        GameData::Instance().ClearCacheHero();
    }

protected:
    // Without a payload, the screen reopens with the hero selected last, which at first is the
    // default of OwnedSkill.
    void TakeData(const std::any& given) override { PanelWith::TakeData(given.has_value() ? given : selected.unitType); }

private:
    // Tabs beyond the heroes on offer yield None. With two heroes, tabs 0 and 1 select them and
    // tab 2 leads to the notice in HandleOnClickHero.
    static UnitType HeroOfTab(size_t tab) {
        const std::vector<UnitType>& all = GameSetup::Instance()->unlockHeroes;
        return tab < all.size() ? all[tab] : UnitType::None;
    }
    void ShowHero(UnitType unitType) {
        // The slot chooser was opened for a skill of the previous hero, so it is closed before the
        // change.
        selectSlotSkill->SetActive(false);
        ShowList(unitType, selected.isActive);
    }
    // Selects the skill with the same id as before; the first one if the list has no such skill.
    void ShowList(UnitType unitType, bool isActive) {
        selected.unitType = unitType;
        selected.isActive = isActive;
        // The new list must be in place before SelectedRow searches it for the old id.
        skillIdDatas = OwnedSkill::List(unitType, isActive);
        // SelectedRow returns 0 if the id is not found, and at(0) throws on an empty list. So each
        // hero shown here needs at least one listed skill of either kind.
        Select(skillIdDatas.at(SelectedRow()));
    }
    void HandleOnClickHero(size_t tab) {
        if (HeroOfTab(tab) == UnitType::None) NotificationManager::Instance()->CommingSoon();
        else {
            // Has to come before ShowHero, because MarkSeen works on the selected hero, which
            // ShowHero replaces.
            MarkSeen();
            ShowHero(HeroOfTab(tab));
        }
    }
    // Called when the player leaves a hero. Until then the red dot on the hero's tab tells whose skills it was about.
    void MarkSeen() {
        if (selected.Hero().activeNewSkill) selected.Hero().SetActiveNotiNewSkill(false);
    }
    void HandleOnTab(int tab) { ShowList(selected.unitType, tab == 0); }
    void HandleOnClick(size_t cell) { Select(skillIdDatas.at(cell)); }
    // ShowLists hides slots with a negative id, and all slots on the passive tab, so a click
    // yields an active skill.
    void HandleOnClickSkillEquiped(size_t slot) { Select(selected.Hero().SkillSelects().at(slot)); }
    void Select(int id) {
        selected.id = id;
        Refresh(true);
        // Scrolls after Refresh, which has filled the cells for the current list.
        scrollRect->Reveal(SelectedCell());
    }

    // Pass true when another skill may be on show: it ends a held upgrade and restarts the
    // performance. With false, both carry on, as needed after an upgrade or a change of slots.
    void Refresh(bool isRefreshVideo) {
        ShowLists();
        ShowSkill();
        ShowActions();
        if (isRefreshVideo) {
            holding = {};  // ends UpgradeWhileHeld, since another finger or a key may have selected another skill
            performing = Perform();
        }
    }
    void ShowLists() {
        for (size_t i = 0; i < heros.size(); i++) heros[i]->SetData(HeroOfTab(i), HeroOfTab(i) == selected.unitType);
        // Cell i shows skillIdDatas[i]; HandleOnClick and SelectedCell rely on the same index.
        FillCells(skillItems, skillIdDatas.size(), [&](UIUpgradeSkillItem& view, size_t i) {
            view.SetData({selected.unitType, skillIdDatas[i], selected.isActive}, skillIdDatas[i] == selected.id);
        });
        // Passive skills have no slots, and for a locked hero the slots are not shown. The loop
        // below then ends at once.
        bool hasSlots = selected.isActive && selected.Hero().isUnlocked;
        goSkillEquip->SetActive(hasSlots);
        for (size_t slot = 0; hasSlots && slot < skillEquips.size(); slot++) {
            int id = selected.Hero().SkillSelects().at(slot);
            skillEquips[slot]->SetActive(id >= 0);
            if (id >= 0) skillEquips[slot]->SetData({selected.unitType, id}, id == selected.id);
        }
    }
    // The line with the skill's cooldown. Empty if the description already contains the value of the cooldown stat.
    static std::string CooldownLine(const SkillItemData& skill, int level) {
        const CustomStatSkillItemData* cooldown = skill.GetStat(CustomStatKeyType::cooldown, level);
        if (!cooldown || cooldown->value <= 0 || cooldown->isParamsLocalize) return "";
        return "\n" + GameLocalize::GetTextFormat("hero/skill_cooldown", {cooldown->GetValue(level)});
    }
    void ShowSkill() {
        const SkillItemData& skill = selected.Data();
        int level = selected.Level();
        background->SetSprite(BaseData::Instance().GetBackgroundHero(selected.unitType));
        backgroundPassive->SetActive(!selected.isActive);
        backgroundPassive->SetSprite(BaseData::Instance().GetBackgroundPassiveHero(selected.unitType));
        icon->SetSprite(selected.Icon());
        textName->SetText(skill.Name());
        textLevel->SetText(GameLocalize::GetLevel(level, skill.levelMax));
        FillCells<Label>(*textSkillTypes, skill.skillTypes.size(), [&](Label& tag, size_t i) {
            tag.SetText(GameLocalize::GetTextTab(LowerNameOf(skill.skillTypes[i]), "hero"));
        });
        textCurrentLevel->SetText(skill.GetDecription(level) + CooldownLine(skill, level));
        goNextLevel->SetActive(level < skill.levelMax);
        textNextLevel->SetText(skill.GetDecription(level + 1));
    }
    void ShowActions() {
        const SkillItemData& skill = selected.Data();
        // Neither the hero's level nor the player's coins count here. The button stays visible in
        // those cases, so that Upgrade can tell the player why it refuses.
        bool isOpen = selected.IsOpen(), canRise = isOpen && selected.Level() < skill.levelMax;
        textLock->SetActive(!isOpen);
        // If the hero is there but the level is too low, names the level needed: levelUnlock 4 is
        // shown as 5. Otherwise tells how to get the hero.
        if (!isOpen)
            textLock->SetText(selected.Hero().isUnlocked ? GameLocalize::GetUnlockLevel(skill.levelUnlock + 1)
                                                         : NotificationManager::GetNotiHeroLock(selected.unitType));
        quantityResource->SetActive(canRise);
        if (canRise) quantityResource->SetData(skill.GetItemSpentUpgrade(selected.Level()), false);
        buttonUpgrade->SetActive(canRise);
        buttonSwitch->SetActive(isOpen && selected.isActive);
    }

    // Lets the hero's model perform the selected active skill repeatedly.
    Routine Perform() {
        preview->SetData(selected.unitType);
        preview->model->SetAnimation(0, "idle", true);
        // For a passive skill the loop is not entered, and the model stays idle.
        while (selected.isActive) {
            co_await Seconds(timePreview);
            float length = 0;
            // A skill can consist of several animations. For id 7 the names are skill_7_start,
            // skill_7, skill_7_1 and skill_7_2, in this order. The first one with a length
            // replaces the idle animation, and the following ones are queued behind it. A phase
            // without length adds nothing.
            for (const char* phase : {"_start", "", "_1", "_2"}) {
                std::string name = fmt::format("skill_{}{}", selected.id, phase);
                SkeletonAnimation& model = *preview->model;
                length += (length == 0 ? model.SetAnimation(0, name, false) : model.AddAnimation(0, name, false)).Duration();
            }
            // Without any animation to play, the loop would go on for nothing.
            if (length == 0) co_return;
            // Queued behind the last phase, so the model returns to idle by itself.
            preview->model->AddAnimation(0, "idle", true);
            // With phases of 0.5 and 1 second and timePreview 0.5, this waits 2 seconds. The wait
            // at the start of the next round adds another 0.5, so the hero is idle for 1 second
            // between performances.
            float rest = length + timePreview;
            co_await Seconds(rest);
        }
    }

    // The first upgrade comes with the press itself, and the repeats end when one of them fails or
    // the button is released. At 0.15 seconds, holding for half a second allows four upgrades: at
    // 0, 0.15, 0.3 and 0.45.
    Routine UpgradeWhileHeld() {
        UpgradeSkill();
        do {
            co_await Seconds(timeRepeat);
        } while (UpgradeSkill());
    }
    bool UpgradeSkill() {
        // Upgrade does not check whether the skill is open, so that is done here first.
        if (!selected.IsOpen() || !selected.Upgrade()) return false;
        // Keeps each hero in the list once, however many levels are gained, so that OnDisable
        // posts one event for each.
        if (!std::ranges::count(unitUpgradeSkills, selected.unitType)) unitUpgradeSkills.push_back(selected.unitType);
        // Must be false: true would clear holding and so end the very routine that may be calling
        // this.
        Refresh(false);
        FXupgrade->Play();
        return true;
    }

    // Falls back to the first row, which is how ShowList picks a skill when the other list lacks
    // the id.
    size_t SelectedRow() const {
        auto found = std::ranges::find(skillIdDatas, selected.id);
        return found == skillIdDatas.end() ? 0 : size_t(found - skillIdDatas.begin());
    }
    Widget& SelectedCell() const { return *skillItems[SelectedRow()]->Get<Widget>(); }
    void OpenSlotChooser() {
        Widget& cell = SelectedCell();
        // Brings the cell into view before it is handed to the chooser.
        scrollRect->Reveal(cell);
        selectSlotSkill->SetActive(true);
        // The chooser calls back with false, so the slots are redrawn without restarting the
        // performance.
        selectSlotSkill->SetData(selected, cell, {this, &PanelUpgradeSkill::Refresh, false});
    }

    OwnedSkill selected;            // the selected skill, which is kept while the screen is closed
    std::vector<int> skillIdDatas;  // skill id of each cell
    std::vector<UnitType> unitUpgradeSkills;
    // Assigning to one of these ends the routine it held before.
    Routine holding, performing;
};
