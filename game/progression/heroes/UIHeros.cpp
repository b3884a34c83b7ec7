/*
 * Fills a recycled row of hero cells and reports which hero was clicked. SetData builds the list
 * on its first call, and the list then asks GetCellView for each cell it needs. Refresh rewrites
 * the cells that exist at the moment, while those created later take the current selection from
 * GetCellView. A click goes from the cell through HandleOnClickHeroItem to the owner's callback.
 */
#include "game/progression/heroes/UIHeros.hpp"

#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/menu/BadgeType.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

REGISTER(UIHeros);

struct COMPONENT(UIHeroItem, CellView) {
    CHILD(Button, buttonOnClick);
    CHILD(Label, textHeroName);
    CHILD(Label, textHeroLevel);
    CHILD(Image, imageClass);
    CHILD(Image, imageIcon);
    CHILD(UIBaseBadge, badge);

    void SetData(UnitType hero, bool isSelect, const Action<UnitType>& click, bool showBadge) {
        // Cells are reused for other heroes, so each call must set every part again, including
        // those that are hidden for None.
        unitType = hero;
        onClick = click;
        bool isHero = hero != UnitType::None;
        badge->SetActive(showBadge && isHero);
        // The badge types of the heroes must follow ZediviSkin in the same order as UnitType,
        // because the hero's value is added as an offset: a hero of value 2 uses ZediviSkin + 2.
        if (showBadge && isHero) badge->SetData({BadgeType(int(BadgeType::ZediviSkin) + int(hero))});
        imageIcon->SetSprite(isHero ? BaseData::Instance().GetIconHero2(hero)
                                    : BaseData::Instance().GetSpriteAtlas("Sign", "Question"));
        imageClass->SetActive(isHero);
        if (isHero) imageClass->SetSprite(BaseData::Instance().GetHeroClass(hero));
        textHeroName->SetText(isHero ? NameOf(hero) : DataUtility::ChangeColor(GameLocalize::CommingSoon(), "85ABC8FF"));
        textHeroLevel->SetText(GameLocalize::GetLevel(isHero ? PlayerSave().UnitRoamingData().GetUnit(hero)->level + 1 : 1));
        // While nothing is selected, unitSelected is None and equals the "coming soon" cells;
        // isHero keeps them from looking chosen.
        buttonOnClick->SetChosen(isHero && isSelect);
    }
    void OnCreate(Hook) override {
        buttonOnClick->OnClick += {this, [](UIHeroItem& self) { self.onClick(self.unitType); }};
    }

private:
    UnitType unitType = UnitType::None;
    Action<UnitType> onClick;
};

void UIHeros::SetData(UnitType unitType, Action<UnitType> click, bool showsBadge) {
    unitSelected = unitType;
    onClick = std::move(click);
    showBadge = showsBadge;
    // Runs once. With 5 heroes the list gets 8 entries, of which 5 to 7 are None. It must be
    // filled before SetSource, since the list takes its cell count from it.
    if (!scrollRect->HasSource()) {
        unitTypes = GameSetup::Instance()->unlockHeroes;
        unitTypes.insert(unitTypes.end(), 3, UnitType::None);
        scrollRect->SetSource(*this);
    }
    Refresh();
    auto selected = std::ranges::find(unitTypes, unitType);
    if (selected != unitTypes.end()) scrollRect->ShowCell(int(selected - unitTypes.begin()));
}

CellView& UIHeros::GetCellView(RecyclingList& list, int dataIndex, int) {
    CellView& cell = list.Take(*cellTemplate);
    UnitType hero = unitTypes[size_t(dataIndex)];
    cell.Get<UIHeroItem>()->SetData(hero, hero == unitSelected, {this, &UIHeros::HandleOnClickHeroItem}, showBadge);
    return cell;
}

void UIHeros::Refresh() {
    for (int i = 0; i < int(unitTypes.size()); i++) {
        UnitType hero = unitTypes[size_t(i)];
        // The list has no cell for some indices, and those are skipped.
        if (CellView* cell = scrollRect->CellAt(i))
            cell->Get<UIHeroItem>()->SetData(hero, hero == unitSelected, {this, &UIHeros::HandleOnClickHeroItem}, showBadge);
    }
}

void UIHeros::HandleOnClickHeroItem(UnitType unitType) {
    // A "coming soon" cell shows a notice and leaves both the selection and the owner alone.
    if (unitType == UnitType::None) return NotificationManager::Instance()->CommingSoon();
    unitSelected = unitType;
    onClick(unitType);
    Refresh();
}
