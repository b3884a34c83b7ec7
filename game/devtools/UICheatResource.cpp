// The developer panel's resource page: grants any item, wipes the save, moves the day on and switches the language.
#include "engine/ui/DropDown.hpp"
#include "engine/ui/TextField.hpp"
#include "game/core/text/Localization.hpp"
#include "game/devtools/CheatUtility.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/saving/AnotherSave.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

// Each form's button reads its own fields when pressed. The money form is the short way to grant
// an item, with type and quantity only; the resource form also takes an id and a branch.
struct COMPONENT(UICheatResource, Component) {
    CHILD(DropDown, dropdownMoney);
    CHILD(TextField, inputFieldMoney);
    CHILD(Button, buttonMoney);
    CHILD(TextField, inputFieldResourceId);
    CHILD(TextField, inputFieldResourceQuantity);
    CHILD(DropDown, dropdownResouceType);
    CHILD(TextField, inputFieldResourceBranch);
    CHILD(Button, buttonResource);
    CHILD(Button, buttonCleanData);
    CHILD(Button, buttonNextDay);
    CHILD(Button, buttonLanguageEN);  // buttons for the first and the second language of the game
    CHILD(Button, buttonLanguageVI);

    void OnStart(Hook) override {
        dropdownMoney->SetOptions(DataUtility::EnumToListString<ItemType>());
        dropdownResouceType->SetOptions(DataUtility::EnumToListString<ItemType>());
        // Read once here; SetLanguage picks from this list by position.
        languages = Localization::Languages();
        buttonMoney->OnClick += {this, &UICheatResource::HandleOnMoney};
        buttonResource->OnClick += {this, &UICheatResource::HandleOnResource};
        buttonCleanData->OnClick += [] { AnotherSave::Wipe(); };
        buttonNextDay->OnClick += [] {
            // The shop record is moved on separately, before the call that begins the new day.
            PlayerSave().ShopRoamingData().CheatNextDay();
            CheatUtility::NextDay();
        };
        // The index is bound as size_t to match SetLanguage's parameter.
        buttonLanguageEN->OnClick += {this, &UICheatResource::SetLanguage, size_t(0)};
        buttonLanguageVI->OnClick += {this, &UICheatResource::SetLanguage, size_t(1)};
    }

private:
    // Gem stands in when the caption names no ItemType.
    static ItemType KindOf(const DropDown& list) { return Parse<ItemType>(list.Caption()).value_or(ItemType::Gem); }

    void HandleOnMoney() {
        if (auto quantity = CheatUtility::ReadNumber(*inputFieldMoney))
            DataUtility::AddData(BaseItem(*quantity, KindOf(*dropdownMoney)), "Cheat", true);
    }

    void HandleOnResource() {
        auto id = CheatUtility::ReadNumber(*inputFieldResourceId), branch = CheatUtility::ReadNumber(*inputFieldResourceBranch);
        auto quantity = CheatUtility::ReadNumber(*inputFieldResourceQuantity);
        // All three fields are required; one that can't be read cancels the whole grant.
        if (!id || !branch || !quantity) return;
        BaseItem item(*id, *quantity, KindOf(*dropdownResouceType), 0, *branch);
        // Three pieces of equipment take three calls, while 500 coins take one call that carries
        // the whole quantity. Equipment with a quantity of 0 or less still gets one call.
        int grants = item.type == ItemType::Equipment ? std::max(*quantity, 1) : 1;  // each AddData call adds only one piece
        for (int grant = 0; grant < grants; grant++) DataUtility::AddData(item, "Cheat", true);
    }

    void SetLanguage(size_t index) {
        // With fewer languages than buttons, the press does nothing.
        if (index < languages.size()) Localization::SetLanguage(languages[index]);
    }

    std::vector<std::string> languages;
};
