// Lets the player enter a gift code and receive its items.
#include "engine/ui/Focus.hpp"
#include "engine/ui/TextField.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"

struct COMPONENT(PopupGiftCode, IBasePanel) {
    CHILD(TextField, inputField);
    CHILD(Button, buttonFree);

    void OnCreate(Hook) override {
        inputField->OnSubmit += {this, &PopupGiftCode::HandleClaim};
        buttonFree->OnClick += {this, &PopupGiftCode::HandleClaim};
    }
    void OnDisable(Hook) override { inputField->SetValue(""); }

private:
    void HandleClaim() {
        std::string giftCode = inputField->value;
        giftCode.erase(giftCode.find_last_not_of(' ') + 1);  // a code copied from a message often ends with a space
        giftCode.erase(0, giftCode.find_first_not_of(' '));
        if (!giftCode.empty()) return GamePlayUtility::Login(Answer<bool>(this, &PopupGiftCode::Claim, giftCode), true);
        Close();
        MenuManager::Instance()->ShowNotification(GameLocalize::GetText("setting/data_empty"));
    }

    void Claim(const std::string& giftCode, bool isSignedIn) {
        if (!isSignedIn) return Close();
        // The server regards the items as received once `settle` returns. They are granted even if the reply comes after this
        // screen has closed.
        auto settle = [](PlayerService&, Answer<GameClientCode>& show, const Showing& popup, GameClientCode code,
                         const BaseItems& items) {
            bool isShown = bool(popup);
            show(code);
            if (!IsSuccess(code)) return;
            DataUtility::AddData(items, "code", true, isShown);
            if (!isShown && MenuManager::Instance())
                MenuManager::Instance()->ShowNotification(GameLocalize::GetText("setting/giftcode_redeemed"));
        };
        PlayerService& service = PlayerService::Instance();
        service.ClaimGiftCode(giftCode, PlayerSave().SettingRoammingData().account,
                              {service, settle, Answer<GameClientCode>(this, &PopupGiftCode::ShowResult), Showing(*this)});
    }

    void ShowResult(GameClientCode code) {
        if (IsSuccess(code)) return Close();
        MenuManager::Instance()->ShowNotification(GameLocalize::GetText("setting/giftcode_not_exist"));
        inputField->SetValue("");
        Focus::Begin();  // the next code can be typed at once
    }
};
