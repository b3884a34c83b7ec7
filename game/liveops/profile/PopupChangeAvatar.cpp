// Lets the player choose an avatar.
#include "engine/core/Templates.hpp"
#include "game/config/AvatarItemData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/LanguageTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/ui/IBasePanel.hpp"

struct COMPONENT(UIAccountItem, Component) {
    PART(Button, buttonClick);
    CHILD(Image, iconAvatar);
    int index = 0;  // index of the avatar in this cell, as stored in the settings
};

struct COMPONENT(PopupChangeAvatar, IBasePanel) {
    CHILD(Image, iconPreview);
    CHILD(SceneObject, avatars);
    CHILD(Button, buttonConfirm);
    FIELD(Ref<const UIAccountItem>, cell);

    // The cells are made once, one for each avatar in the order of the table. Select relies on
    // this: items[row] and Avatars()[row] must be the same avatar, so cells may be neither skipped
    // nor sorted here.
    void OnCreate(Hook) override {
        for (const AvatarItemData& avatar : Avatars()) {
            UIAccountItem& made = Templates::Spawn(*cell, *avatars);
            made.index = avatar.index;
            made.iconAvatar->SetSprite(BaseData::Instance().GetIconAvatar(avatar.index));
            made.buttonClick->OnClick += {this, &PopupChangeAvatar::Select, avatar.index};
            items.Add(made);
        }
        buttonConfirm->OnClick += {this, &PopupChangeAvatar::Confirm};
    }
    // Each opening starts from the saved avatar, so a choice that was never confirmed is
    // forgotten.
    void OnSetData(Hook) override { Select(PlayerSave().SettingRoammingData().avatarIndex); }

private:
    static const std::vector<AvatarItemData>& Avatars() { return BaseData::Instance().LanguageData().avatar; }
    // Changes only the preview and the marked cell; the settings stay as they are until Confirm.
    void Select(int index) {
        indexSelect = index;
        iconPreview->SetSprite(BaseData::Instance().GetIconAvatar(index));
        for (int row = 0; row < items.Count(); row++) {
            // An avatar that can't be shown keeps its cell and is only hidden, which keeps the
            // rows in step with the table. The condition is tested again on each selection.
            items[row].SetActive(Avatars()[size_t(row)].CanShow());
            // Compares the avatar's own index and not the row, as the two may differ: the cell in
            // row 2 could hold avatar 7.
            items[row].buttonClick->SetChosen(items[row].index == index);
        }
    }
    void Confirm() {
        SettingRoammingData& settings = PlayerSave().SettingRoammingData();
        // The settings are written before the event is posted, because the profile screen reads
        // the avatar from them when it hears it.
        settings.avatarIndex = indexSelect;
        settings.SaveData(false, false);
        Close();
        PostEvent(this, EventID::ChangeAvatar);
        PlayerService::Instance().UpdateInfo();
    }

    Refs<UIAccountItem> items;
    int indexSelect = 0;
};
