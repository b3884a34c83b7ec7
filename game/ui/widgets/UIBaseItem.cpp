/*
 * Draws one item in a cell, with its frame, quantity and the marks of equipment and runes. SetData
 * takes the item, finds the player's choice if it is a selection item, and calls Refresh, which
 * redraws everything. Drawing goes by Shown(), while clicks go by data. Cells are reused, so each
 * part has to be switched off as well as on. The setters for frame and quantity keep their flags,
 * which later redraws respect.
 */
#include "game/ui/widgets/UIBaseItem.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/RuneType.hpp"
#include "game/progression/gear/GearAdvice.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/items/RuneRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/popups/PopupItemSelectTypeData.hpp"

REGISTER(UIBaseItem);

// Marks a screen on which pieces are compared with the chosen hero's equipment.
struct COMPONENT(ComparesGear, Component) {
    FIELD(bool, locksUnfit);  // whether to mark what the hero cannot wield
};

void UIBaseItem::OnCreate(Hook) {
    Get<Button>()->OnClick += {this, &UIBaseItem::OnClickButton};
    // Redoes only the lock and the arrow, not the whole cell.
    Hear(EventID::RefreshEquipmentArrowUp, {this, &UIBaseItem::RefreshArrowUp});
    // Bound to the light itself, which the handler receives as its argument, so it uses nothing of
    // this cell.
    GameData::Instance().OnClearLightItems += {*fxHighLight, [](SceneObject& light) { light.SetActive(false); }};
}

void UIBaseItem::SetData(std::shared_ptr<BaseItem> item, const std::string& source, int row, int column,
                         std::shared_ptr<AccessoryItem> userData) {
    data = std::move(item);
    givenRecord = std::move(userData);
    // Cleared so that a reused cell does not keep the choice made for its previous item.
    dataSelect = nullptr;
    bool isChoice = data && !source.empty() && IsItemSelect(data->type);
    // Source, row and column make up the key under which the choice is stored. Without a source
    // there is no key, and a choice stays in this cell only.
    keySelect = isChoice ? DataUtility::GetKeyItemSelect(source, row, column) : "";
    selectGo->SetActive(isChoice);
    if (isChoice) FindChoice();
    // Reset here because RefreshArrowUp returns early when there is no equipment record, which
    // would leave the arrow of the previous item.
    SetActiveGoUP(false);
    SetActiveClaimAndBlack(false);
    Refresh();
}

// Whether the piece belongs to one of the event sets that have a border of their own.
static bool HasBorder(const BaseItem& piece) {
    auto kind = BaseData::Instance().AccessoryData().GetEquipment(piece);
    return kind && std::ranges::count(ConfigConstants::Instance().ListSetEquipmentBorder, kind->set);
}

// The grade that the frame shows. Stones, random items and selection items have their grade as id.
static GradeType FrameOf(const BaseItem& item) {
    using enum ItemType;
    // Comes before the switch, since these items are ultimate whatever their id says.
    if (IsUltimateProSelect(item.type)) return GradeType::Ultimate;
    switch (item.type) {
        case RandomRune:
        case RandomEquipment:
        case RandomEquipmentType:
        case RuneSelection:
        case WeaponSelection:
        case EquipmentsSelectionNotWeapon:
        case EnhancementStones: return GradeType(item.id);
        default: return item.GetGradeType();
    }
}

void UIBaseItem::Refresh() {
    const std::shared_ptr<BaseItem>& item = Shown();
    Get<Button>()->SetEnabled(bool(data));  // an empty place takes neither touches nor the focus
    imageBackground->SetActive(!item && CanShowBackground);
    icon->SetActive(bool(item));
    // Passes the stored flag back in, because whether the frames show also depends on the item,
    // which may have changed.
    SetActiveBackground(hasFrame);
    fxHighLight->SetActive(item && GameData::Instance().IsHightItem(*item));
    if (textName) textName->SetText(item ? item->Name() : "");
    ShowQuantity(false);
    // Has to run before ShowRune. Both set the equiped mark: for a rune this call switches it off,
    // and ShowRune then sets it from the rune's record. In the other order a worn rune would lose
    // its mark.
    ShowEquipment();
    ShowRune();
    // An empty cell can stop here: the icon and frames are already hidden, so their old pictures
    // do not show.
    if (!item) return;
    bg->SetSprite(BaseData::Instance().GetGradeBackground(FrameOf(*item)));
    icon->SetSprite(IsShowIconDetail ? item->IconDetail() : item->Icon());
}

// Single pieces of equipment and runes show no quantity.
void UIBaseItem::ShowQuantity(bool evenZero) {
    const std::shared_ptr<BaseItem>& item = Shown();
    bool isSingle = Shows(ItemType::Equipment) || Shows(ItemType::Rune);
    // A single piece shows its number from 2 upwards, other items from 1. With evenZero, a stack
    // of 0 shows as well.
    bool isShown = hasQuantity && item && (isSingle ? item->quantity > 1 : item->quantity > 0 || evenZero);
    textQuantity->SetActive(isShown);
    if (isShown) textQuantity->SetText(DataUtility::GetFormatCurrencyVeryShort(item->quantity));
}

void UIBaseItem::ShowRune() {
    outline->SetActive(Shows(ItemType::Rune));
    if (!Shows(ItemType::Rune)) return;
    const BaseItem& item = *Shown();
    const BaseData& pictures = BaseData::Instance();
    bgRune->SetSprite(pictures.GetSpriteAtlas("Item", fmt::format("RuneBG{}", NameOf(item.GetGradeType()))));
    outline->SetSprite(pictures.GetSpriteAtlas("Item", fmt::format("RuneOutline{}", NameOf(RuneType(item.branchType)))));
    // The rune's id picks the colour. An id outside the list, including a negative one, which
    // size_t turns into a huge number, gives a transparent outline.
    outline->color = size_t(item.id) < runeColors.size() ? runeColors[size_t(item.id)] : Color{0, 0, 0, 0};
    auto rune = PlayerSave().RuneRoamingData().GetRune(item);
    equiped->SetActive(rune && rune->IsEquiped());
    equiped->SetSprite(pictures.GetSpriteAtlas("Sign", "CheckGreen"));
}

// ---- equipment

// The piece whose level, stars and wearer are shown; null if there is none.
std::shared_ptr<AccessoryItem> UIBaseItem::FindRecord() const {
    // The sources are tried in order: the record given to SetData, the shown item if it is itself
    // a record, then the player's record for its itemId. IsLocalData ends the search after the
    // first, so such a cell shows nothing from the player's own pieces.
    if (!Shows(ItemType::Equipment)) return nullptr;
    if (givenRecord) return givenRecord;
    if (IsLocalData) return nullptr;
    if (auto itself = std::dynamic_pointer_cast<AccessoryItem>(Shown())) return itself;
    return Shown()->itemId ? PlayerSave().AccessoryRoamingData().GetEquipment(*Shown()) : nullptr;
}

void UIBaseItem::ShowEquipment() {
    bool isEquipment = Shows(ItemType::Equipment);
    std::shared_ptr<AccessoryItem> record = FindRecord();
    GradeType grade = isEquipment ? Shown()->GetGradeType() : GradeType::None;
    bool isWorn = record && record->HasEquiped() && CanShowEquiped;
    textLevel->SetActive(isEquipment);
    // Levels are stored from 0, so a record with level 4 shows "Lv.5". A piece without a record
    // shows "Lv.1".
    if (isEquipment) textLevel->SetText(fmt::format("Lv.{}", record ? record->level + 1 : 1));
    SetPromote(record ? record->mainStats.promote : 0);
    fxLegendary->SetActive(grade == GradeType::Legendary);
    fxUltimate->SetActive(grade == GradeType::Ultimate);
    goBorderSet->SetActive(isEquipment && HasBorder(*Shown()));
    equiped->SetActive(isWorn);
    if (isWorn) equiped->SetSprite(BaseData::Instance().GetIconHeroCircel(record->heroEquipment));
    // Switched off here first, because RefreshArrowUp leaves the lock untouched when there is no
    // record.
    goLock->SetActive(false);
    RefreshArrowUp();
}

void UIBaseItem::RefreshArrowUp() {
    std::shared_ptr<AccessoryItem> piece = FindRecord();
    if (!piece) return;
    // Both marks need a ComparesGear on a parent object; on other screens they are switched off.
    const auto* screen = Object().GetInParents<ComparesGear>();
    UnitType hero = GameData::Instance().gearUnitType;
    goLock->SetActive(screen && screen->locksUnfit && !DataUtility::CanEquip(piece->GetLocalData().weaponType, hero));
    SetActiveGoUP(screen && GearAdvice::IsBetter(hero, piece));
}

void UIBaseItem::SetPromote(int numberPromote) {
    stars->SetActive(numberPromote > 0);
    int star = 0;
    // The first numberPromote stars are lit: with 3, the children 0, 1 and 2 are on and the rest
    // off.
    for (SceneObject* each : stars->Children()) each->SetActive(star++ < numberPromote);
}

// ---- marks

void UIBaseItem::SetSetQuantity(int quantity) {
    // Writes to the shared item itself, so everyone who holds it sees the new quantity.
    if (Shown()) Shown()->quantity = quantity;
    // A quantity of 0 is shown here, but the next Refresh hides it again.
    ShowQuantity(true);
}
void UIBaseItem::SetActiveQuantity(bool isActive) {
    hasQuantity = isActive;
    ShowQuantity(false);
}
void UIBaseItem::SetActiveBackground(bool isActive) {
    hasFrame = isActive;
    bg->SetActive(isActive && Shown());
    bgRune->SetActive(isActive && Shows(ItemType::Rune));
}
void UIBaseItem::SetBlackWhiteIcon(bool isBlackWhite) {
    icon->grey = isBlackWhite;
    bg->grey = isBlackWhite;
}
void UIBaseItem::UpdateColorBackground() { imageBackground->color.a = data ? 1 : 0.3f; }

void UIBaseItem::SetAndUpdateBlackColor(bool isBlack) {
    // Kept on the item rather than in the cell, so the mark belongs to the item; an empty cell
    // stores nothing.
    if (data) data->isBlack = isBlack;
    UpdateBlackColor();
}
void UIBaseItem::SetActiveClaimAndBlack(bool isActive) {
    goClaim->SetActive(isActive);
    goBlack->SetActive(isActive);
}

// ---- a reward of the player's choice

static EquipmentSelectRoamingData& Choices() { return PlayerSave().EquipmentSelectRoamingData(); }

// Finds the player's choice for a selection item. Selection items for ultimate pieces start with a default choice.
void UIBaseItem::FindChoice() {
    // A stored choice is used only while its quantity is above 0. One with quantity 0 leaves
    // dataSelect null and also prevents a default.
    if (const BaseItem* kept = Choices().GetItem(keySelect)) {
        if (kept->quantity > 0) dataSelect = std::make_shared<BaseItem>(*kept);
    } else if (IsUltimateProSelect(data->type)) {
        bool isWeapon = IsWeaponSelect(data->type);
        dataSelect = DataUtility::GetDataAutoSelect(*data, isWeapon ? EquipmentType::Weapon : EquipmentType::Helm);
        // Stored at once, so that the next search under this key finds the default like a choice
        // of the player's.
        if (dataSelect) Choices().SetItem(keySelect, *dataSelect);
    }
}
void UIBaseItem::Choose(const BaseItem& choice) {
    // The cell keeps a copy, so later changes to the caller's item do not reach it.
    dataSelect = std::make_shared<BaseItem>(choice);
    if (!keySelect.empty()) Choices().SetItem(keySelect, choice);
    Refresh();
    OnSelectItem(*this);
}

void UIBaseItem::OnClickButton() {
    if (!data) return;
    bool isHero = data->type == ItemType::ExpHeroSelect;
    // Selection items open their chooser even if CanShowInfo is off, and the chooser reports back
    // through Choose.
    if (IsItemSelect(data->type))
        MenuManager::Instance()->ShowPanel(isHero ? PanelType::PopupExpHeroSelect : PanelType::PopupItemSelectType,
                                           PopupItemSelectTypeData{data, dataSelect, {this, &UIBaseItem::Choose}});
    else if (CanShowInfo) MenuManager::Instance()->ShowInfoItem(data, IsLocalData);
    // Raised for every click on a filled cell, after any popup has been requested.
    OnClick(*this);
}
