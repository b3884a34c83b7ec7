// The player's account in the main menu: picture, name and level.
#include "engine/ui/Bar.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/ui/widgets/UIRefreshed.hpp"

// Draws the player's picture, name, level and progress bar from the save. OnCreate only names the
// events that call for a redraw, namely a change of experience, avatar or name, and Show then
// reads the records anew, so no copy of them is kept here.
struct COMPONENT(UIAccount, UIRefreshed) {
    CHILD(Label, textName);
    CHILD(Label, textLevel);
    CHILD(Image, imageIcon);
    CHILD(ProgressBar, progression);

    void OnCreate(Hook) override {
        for (EventID event : {EventID::ExpChange, EventID::ChangeAvatar, EventID::NameChange}) RefreshOn(event);
    }

protected:
    void Show() override {
        BaseRoamingData& save = PlayerSave();
        imageIcon->SetSprite(BaseData::Instance().GetIconAvatar(save.SettingRoammingData().avatarIndex));
        textName->SetText(save.SettingRoammingData().UserName());
        // The screen shows the stored level plus one: a stored 0 appears as level 1.
        textLevel->SetText(GameLocalize::GetLevel(save.AccountRoamingData().level + 1));
        progression->SetValue(save.AccountRoamingData().GetLevelPercel(), false);
    }
};
