// Lets the player choose the flag that others see beside the player's name.
#include "engine/core/Templates.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/LanguageTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/ui/IBasePanel.hpp"

struct COMPONENT(PopupSelectCountry, IBasePanel) {
    CHILD(SceneObject, flags);
    FIELD(Ref<const Button>, flag);

    void OnCreate(Hook) override {
        for (const std::string& code : BaseData::Instance().LanguageData().listCountryCode) {
            const Sprite* picture = BaseData::Instance().GetSpriteAtlas("Country", code);
            // A country code without a picture in the atlas gets no button, so it cannot be
            // chosen.
            if (!picture) continue;
            Button& made = Templates::Spawn(*flag, *flags);
            // The object's name carries the country code; OnSetData compares it with the saved
            // code to find the player's own flag.
            made.Object().name = code;
            made.Object().GetInChildren<Image>()->sprite = picture;
            made.OnClick += {this, &PopupSelectCountry::Select, code};
            made.SetActive(true);
        }
    }
    // The buttons are made once, in OnCreate. Here only the mark moves, and the list scrolls so
    // that the player's own flag is in view.
    void OnSetData(Hook) override {
        for (SceneObject* each : flags->Children()) {
            bool isOwn = each->name == Settings().countryCode;
            each->Get<Button>()->SetChosen(isOwn);
            if (isOwn) flags->GetInParents<ScrollView>()->Reveal(*each->Get<Widget>());
        }
    }

private:
    static SettingRoammingData& Settings() { return PlayerSave().SettingRoammingData(); }
    void Select(const std::string& code) {
        // A tap on the flag already in use changes nothing, sends nothing and leaves the popup
        // open.
        if (code == Settings().countryCode) return;
        // The record is changed and saved before UpdateInfo is called, so the new code is already
        // in place by then.
        Settings().countryCode = code;
        Settings().SaveData(false, false);
        PlayerService::Instance().UpdateInfo();
        Close();
    }
};
