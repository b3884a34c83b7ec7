// Changes the player's name. The first change is free, later ones cost gems.
#include "engine/ui/TextField.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/server/PlayerName.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

struct COMPONENT(PopupChangeName, IBasePanel) {
    CHILD(TextField, inputName);
    CHILD(Button, buttonFree);
    CHILD(Button, buttonGem);
    CHILD(SceneObject, textFree);
    CHILD(Label, textGem);
    CHILD(Button, buttonCountry);
    CHILD(Image, iconCountry);

    void OnCreate(Hook) override {
        inputName->OnSubmit += {this, &PopupChangeName::HandleOnSubmit};
        // The bound flag says whether this press pays. Both buttons share Confirm, so the name is
        // checked in the same way.
        buttonFree->OnClick += {this, &PopupChangeName::Confirm, false};
        buttonGem->OnClick += {this, &PopupChangeName::Confirm, true};
        buttonCountry->OnClick += {this, &PopupChangeName::SelectCountry};
    }
    void OnSetData(Hook) override {
        // Set by the first successful change. It decides which of the two buttons is shown, and
        // with that whether the change costs gems.
        bool costsGems = Settings().isEditedName;
        buttonFree->SetActive(!costsGems);
        textFree->SetActive(!costsGems);
        buttonGem->SetActive(costsGems);
        buttonGem->SetText(std::to_string(price));
        textGem->SetActive(costsGems);
        textGem->SetText(GameLocalize::GetTextFormat("account_info/change_name_gem", {price}));
        inputName->SetValue(Settings().UserName());
        ShowCountry();
    }
    void NewDay() override {}  // a refresh would discard the name that is being typed

private:
    // The one source of the price, for the button, the text and the amount that is spent.
    static constexpr int price = 100;
    static SettingRoammingData& Settings() { return PlayerSave().SettingRoammingData(); }

    // The length alone isn't enough, since a name made only of spaces could be long enough.
    static bool IsValid(const std::string& name) {
        int length = PlayerName::Length(name);
        return length >= PlayerName::shortest && length <= PlayerName::longest && !IsBlank(name);
    }
    static bool IsBlank(std::string_view name) {
        // These are strings and not single characters, because a space outside ASCII takes several
        // bytes in UTF-8.
        static constexpr std::string_view spaces[] = {" ",      "\t",     "\n",     "\v",     "\f",     "\r",     "\u0085",
                                                      "\u00A0", "\u1680", "\u2000", "\u2001", "\u2002", "\u2003", "\u2004",
                                                      "\u2005", "\u2006", "\u2007", "\u2008", "\u2009", "\u200A", "\u2028",
                                                      "\u2029", "\u202F", "\u205F", "\u3000"};
        while (!name.empty()) {
            auto space = std::ranges::find_if(spaces, [&](std::string_view each) { return name.starts_with(each); });
            if (space == std::end(spaces)) return false;
            // Removes all the bytes of the space that matched, so the next comparison starts at a
            // whole character. No entry is empty, so the loop always moves forward.
            name.remove_prefix(space->size());
        }
        return true;
    }

    // Everything that can stop the change comes before the payment, so a refused name costs
    // nothing. Too few gems leave this popup open, while an unchanged or invalid name closes it.
    void Confirm(bool isPaid) {
        const BaseItem cost(price, ItemType::Gem);
        if (isPaid && !DataUtility::CanSpentData(cost)) return MenuManager::Instance()->ShowNotEnough(ItemType::Gem, true);
        std::string name = inputName->value;
        // Confirming the old name counts as no change: nothing is spent, and the free change
        // remains.
        if (name == Settings().UserName()) return Close();
        if (!IsValid(name)) {
            NotificationManager::Instance()->SetData(GameLocalize::GetText("account_info/change_name_decription_3"));
            return Close();
        }
        if (isPaid) DataUtility::AddSpentData(cost, "change_name", true);
        Settings().SetUserName(name);
        // Set after a free change as well as a paid one, so the next opening asks for gems.
        Settings().isEditedName = true;
        Settings().SaveData(false, false);
        Close();
        // Posted after the new name is in the settings, since the profile screen reads it from
        // there.
        PostEvent(this, EventID::NameChange);
        PlayerService::Instance().UpdateInfo();
    }
    void HandleOnSubmit() {  // gems are only spent by a press on their button
        // buttonFree is active only while the change is free, so submitting the text does nothing
        // once names cost gems.
        if (buttonFree->IsActive()) Confirm(false);
    }
    void SelectCountry() {
        // The country is chosen in its own popup and doesn't wait for Confirm. The flag is redrawn
        // from the settings when that popup closes.
        MenuManager::Instance()->ShowPanel(PanelType::PopupSelectCountry, {}, {}, {this, &PopupChangeName::ShowCountry});
    }
    void ShowCountry() { iconCountry->SetSprite(BaseData::Instance().GetCountry(Settings().countryCode)); }
};
