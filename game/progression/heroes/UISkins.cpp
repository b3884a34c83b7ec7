/*
 * Lists the skins of one type for one hero, with a default entry in front and two "coming soon"
 * entries at the end. SetData rebuilds datas, and the list then reads sizes and cells from it by
 * index. A click is passed to the owner as a skin id, and the selection changes only when the
 * owner calls SetData with it. Ids carry meaning throughout: 0 is the default look, negative ids
 * are places without a skin, and positive ids are real skins.
 */
#include "game/progression/heroes/UISkins.hpp"

#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/SkinRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UIHero.hpp"

REGISTER(UISkins);

// Used for both the drawn scale and the cell's size in the list; they must agree, or the selected
// cell would not fit its place.
static constexpr float selectedSkinScale = 1.1f;

struct COMPONENT(UISkinItem, CellView) {
    CHILD(Button, goAll);
    CHILD(SceneObject, goLight);
    CHILD(Image, border);
    CHILD(Image, borderInfo);
    CHILD(Image, bgInfo);
    CHILD(Label, textInfo);
    CHILD(UIHero, preview);
    CHILD(Image, iconWeapon);
    CHILD(SceneObject, goLock);
    FIELD(std::vector<Color>, colorInfoBGs);  // colorInfoBGs and colorInfoBorders have one color for each grade of skins
    FIELD(std::vector<Color>, colorInfoBorders);

    void SetData(const SkinData& skin, const Action<int>& click, bool isSelect) {
        id = skin.id;
        onClick = click;
        goAll->Object().SetLocalScale(Vector2(1, 1) * (isSelect ? selectedSkinScale : 1));
        goLight->SetActive(isSelect);
        border->SetSprite(BaseData::Instance().GetSkinBorder(skin.gradeType));
        // The grade is the index, so both color lists need an entry for each grade in use,
        // including Common and Ultimate, which the placeholders have; at throws otherwise.
        bgInfo->color = colorInfoBGs.at(size_t(skin.gradeType));
        borderInfo->color = colorInfoBorders.at(size_t(skin.gradeType));
        textInfo->SetText(id < 0 ? GameLocalize::CommingSoon() : id == 0 ? GameLocalize::GetDefault() : skin.GetTitle());
        // The default look is never locked, and the save is asked only about real skins.
        goLock->SetActive(id < 0 || (id > 0 && !PlayerSave().SkinRoammingData().IsUnlockSkin(id)));
        ShowPreview(skin);
    }
    void OnCreate(Hook) override {
        goAll->OnClick += {this, [](UISkinItem& self) { self.onClick(self.id); }};
    }

private:
    void ShowPreview(const SkinData& skin) {
        bool isWeapon = skin.skinType == SkinType::Weapon;
        // Brightness 0 with full alpha turns "coming soon" previews into black silhouettes. It is
        // set on each call because a reused cell may have been dark before.
        float brightness = id < 0 ? 0 : 1;
        iconWeapon->color = preview->model->color = Color{brightness, brightness, brightness, 1};
        iconWeapon->SetActive(isWeapon);
        preview->SetActive(!isWeapon);
        if (isWeapon) {
            iconWeapon->SetSprite(id < 1 ? BaseData::Instance().GetSpriteAtlas("Skin", NameOf(skin.unitType) + "_Default")
                                         : BaseData::Instance().GetIcon({id, 1, ItemType::Skin}));
        } else if (id < 1) {
            preview->SetData(skin.unitType, 0, 0, false);
        } else {
            // A costume is shown together with the weapon skin the hero has now, not with a
            // default weapon.
            preview->SetData(skin.unitType, UnitUserData::GetCostumeSkin(id),
                             PlayerSave().UnitRoamingData().GetUnit(skin.unitType)->GetWeaponSkin());
        }
    }

    int id = 0;
    Action<int> onClick;
};

void UISkins::SetData(UnitType unitType, SkinType skinType, int selectedId, Action<int> click) {
    skinId = selectedId;
    onClick = std::move(click);
    auto placeholder = [&](int id) {
        SkinData skin;
        skin.id = id;
        skin.unitType = unitType;
        skin.skinType = skinType;
        skin.gradeType = id < 0 ? GradeType::Ultimate : GradeType::Common;
        return skin;
    };
    // With 3 skins this makes 6 entries: id 0, the three skins, then -1 and -2. The order decides
    // the cell indices.
    datas = {placeholder(0)};
    for (const SkinData* skin : BaseData::Instance().SkinData().GetSkins(unitType, skinType)) datas.push_back(*skin);
    datas.push_back(placeholder(-1));
    datas.push_back(placeholder(-2));
    // The source is set once. Later calls must reload, because both the entries and the size of
    // the selected cell may have changed.
    if (scrollRect->HasSource()) scrollRect->Reload(true);
    else scrollRect->SetSource(*this);
    // Scrolls to the selected skin; its position in datas is its cell index, so id 0 leads to cell
    // 0.
    scrollRect->ShowCell(int(std::ranges::find(datas, skinId, &SkinData::id) - datas.begin()));
}

float UISkins::GetCellViewSize(RecyclingList&, int dataIndex) {
    // With a cellSize of 100, the selected cell takes 110 and the others 100.
    return datas[size_t(dataIndex)].id == skinId ? cellSize * selectedSkinScale : cellSize;
}

CellView& UISkins::GetCellView(RecyclingList& list, int dataIndex, int) {
    CellView& cell = list.Take(*cellTemplate);
    const SkinData& skin = datas[size_t(dataIndex)];
    cell.Get<UISkinItem>()->SetData(skin, {this, &UISkins::HandleOnClickSkin}, skin.id == skinId);
    return cell;
}

// The receiver of onClick must call SetData, to show the new selection in the list.
void UISkins::HandleOnClickSkin(int id) {
    if (id < 0) NotificationManager::Instance()->CommingSoon();
    else onClick(id);
}
