// The operator's screen: finds and locks players, shows and overwrites their saves, sets scores and makes gift codes.
#include <charconv>

#include "engine/ui/DropDown.hpp"
#include "engine/ui/TextField.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/saving/AnotherSave.hpp"
#include "game/server/screens/OperatorNotices.hpp"
#include "game/server/services/OperatorService.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/settings/UIPatchNote.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

// Turns clicks into calls of the operator service, built from what the text fields hold at that
// moment; the answers arrive later in callbacks that show a notice or fill the screen. The field
// inputMain serves several buttons, so its meaning depends on which one is pressed. Actions wired
// through WireConfirmed run only after a confirmation. The items of a gift collect in `gifts`,
// which adding, clearing and creating share, and ShowGifts must follow a change for the screen to
// match.
struct COMPONENT(PanelOperator, IBasePanel) {
    CHILD(TextField, inputMain);  // a player id, an auth token or a gift code
    CHILD(TextField, inputScore);
    CHILD(TextField, inputWave);
    CHILD(DropDown, dropDownItemType);
    CHILD(TextField, inputItemId);
    CHILD(TextField, inputQuantity);
    CHILD(TextField, inputClaims);
    CHILD(TextField, inputDays);
    CHILD(Button, buttonCleanCache);
    CHILD(Button, buttonLock);
    CHILD(Button, buttonUnlock);
    CHILD(Button, buttonLoad);
    CHILD(Button, buttonSaveOverride);
    CHILD(Button, buttonExit);
    CHILD(Button, buttonAddGift);
    CHILD(Button, buttonCreateGift);
    CHILD(Button, buttonCleanGift);
    CHILD(Button, buttonSurvivalScore);
    CHILD(Button, buttonArenaScore);
    CHILD(Button, buttonDetails);
    CHILD(Label, textVersion);
    CHILD(UIBaseItems, giftItems);

    void OnCreate(Hook) override {
        buttonCleanCache->OnClick += [] { Service().CleanCache(OperatorNotices::CleanCacheAndShowNoti, true); };
        WireConfirmed(*buttonLock, {this, &PanelOperator::Lock});
        WireConfirmed(*buttonUnlock, {this, &PanelOperator::Unlock});
        WireConfirmed(*buttonSaveOverride, SaveOverride);
        WireConfirmed(*buttonSurvivalScore, {this, &PanelOperator::UpdateSurvivalScore});
        WireConfirmed(*buttonArenaScore, {this, &PanelOperator::UpdateArenaScore});
        buttonLoad->OnClick += {this, &PanelOperator::Load};
        buttonExit->OnClick += &AnotherSave::AdoptStored;
        buttonAddGift->OnClick += {this, &PanelOperator::AddGift};
        buttonCreateGift->OnClick += {this, &PanelOperator::CreateGift};
        buttonCleanGift->OnClick += {this, &PanelOperator::CleanGift};
        buttonDetails->OnClick += {this, &PanelOperator::LoadDetails};

        DropDown::Words names;
        // The options follow the order of EnumToList, because AddGift turns the chosen index back
        // into a type through the same list.
        for (ItemType type : DataUtility::EnumToList<ItemType>()) names.push_back(NameOf(type));
        dropDownItemType->SetOptions(names);
        // An empty field does not count as a number, so these defaults spare the operator from
        // filling in the item id and the days for each gift.
        inputItemId->SetValue("0");
        inputDays->SetValue("365");
    }
    void OnSetData(Hook) override {
        // The login gets no callback, so the lines below run without waiting for its outcome.
        if (!PlayerSave().SettingRoammingData().IsAuthenticated()) GamePlayUtility::Login({}, true);
        textVersion->SetText(UIPatchNote::Version());
        // Closing empties the list without redrawing it, so the widget is brought up to date here.
        ShowGifts();
    }
    void HandleOnClose() override { gifts.clear(); }

    // Not connected to a button at present.
    static void ResetTimeEnergyCooldown() {
        PlayerSave().CurrencyRoammingData().timeCooldowStamina =
            GameSetup::Time().NowInSeconds() + ConfigConstants::Instance().TimeCooldowStamina;
    }

private:
    std::vector<BaseItemParse> gifts;

    static OperatorService& Service() { return OperatorService::Instance(); }
    void WireConfirmed(Button& button, Action<> action) {
        // The action is kept with the click handler and handed to Confirm by value, so the button
        // still has it for the next click.
        button.OnClick += {this, [](PanelOperator&, Action<>& action) { OperatorNotices::Confirm(action); }, action};
    }
    // Accepts a text only if all of it is a number that fits T. "12" gives 12, while "", "12a", "
    // 12" and a value too large for T give nullopt. "-3" is accepted, so a caller that needs a
    // range must check it.
    template <class T> static std::optional<T> NumberIn(const TextField& input) {
        T number = 0;
        const char* end = input.value.data() + input.value.size();
        auto [stop, error] = std::from_chars(input.value.data(), end, number);
        return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
    }

    // ---- players

    void Lock() { Service().LockPlayer(inputMain->value, OperatorNotices::CleanCacheAndShowNoti, true); }
    void Unlock() { Service().UnlockPlayer(inputMain->value, OperatorNotices::CleanCacheAndShowNoti, true); }

    void UpdateSurvivalScore() {
        // Both fields must hold whole numbers, or nothing is sent.
        std::optional<int> wave = NumberIn<int>(*inputWave), score = NumberIn<int>(*inputScore);
        if (wave && score) Service().UpdateSurvivalScore(inputMain->value, *wave, *score, OperatorNotices::ShowNoti, true);
    }
    void UpdateArenaScore() {
        if (auto score = NumberIn<int>(*inputScore))
            Service().UpdateArenaScore(inputMain->value, *score, OperatorNotices::ShowNoti, true);
    }

    void LoadDetails() {
        const std::string& text = inputMain->value;
        if (text.empty()) return OperatorNotices::ShowError();
        // An id has at most 19 digits, like the largest int64_t. The digit test keeps out "-5",
        // which NumberIn would accept. Nineteen nines pass this test but do not fit, so NumberIn
        // rejects them and the text is looked up as a token instead.
        bool isDigits = text.size() <= 19 && text.find_first_not_of("0123456789") == std::string::npos;
        // A typed id needs no lookup, so it goes straight to the callback that the lookup would
        // call, with SUCCESS as its code.
        if (auto playerId = NumberIn<int64_t>(*inputMain); isDigits && playerId) ShowDetails(GameClientCode::SUCCESS, *playerId);
        else Service().GetPlayerId(text, {this, &PanelOperator::ShowDetails}, true);
    }
    void ShowDetails(GameClientCode code, int64_t playerId) {
        if (IsSuccess(code)) MenuManager::Instance()->ShowPanel(PanelType::PopupOperatorAccountInfo, playerId);
        else OperatorNotices::ShowError();
    }

    // ---- saves

    void Load() { Service().LoadDataPlayer(inputMain->value, true, {this, &PanelOperator::HandleLoaded}, true); }
    void HandleLoaded(GameClientCode code, const OperatorService::SaveRoot& root) {
        // A missing save counts as an error whatever the code says; with a save, the code decides
        // which notice appears.
        root ? OperatorNotices::ShowNoti(code) : OperatorNotices::ShowError();
    }
    // Sends the save that PlayerSave() returns at the time of the confirmation; inputMain is not
    // read.
    static void SaveOverride() { Service().SaveDataPlayer(PlayerSave(), OperatorNotices::CleanCacheAndShowNoti, true); }

    // ---- gift codes

    void ShowGifts() { giftItems->SetData(BaseItemParse::GetBaseItems(gifts)); }
    void AddGift() {
        std::optional<int> id = NumberIn<int>(*inputItemId), quantity = NumberIn<int>(*inputQuantity);
        if (!id || !quantity) return;
        // The index from the drop-down is only valid for the same list that filled it in OnCreate.
        gifts.push_back({*id, *quantity, DataUtility::EnumToList<ItemType>().at(size_t(dropDownItemType->chosen))});
        ShowGifts();
    }
    void CleanGift() {
        gifts.clear();
        ShowGifts();
        inputMain->SetValue("");
    }
    void CreateGift() {
        int64_t now = GameSetup::Time().NowInSeconds();
        std::optional<int> claims = NumberIn<int>(*inputClaims);
        std::optional<int64_t> days = NumberIn<int64_t>(*inputDays);
        // The days are compared with the whole days left until the latest time, so the product and
        // sum below cannot pass it. With 200000 seconds left, 200000 / 86400 gives 2: two days are
        // accepted and three refused. Dividing here also avoids multiplying an unchecked number,
        // which could overflow. Zero is allowed and makes the end equal the start.
        if (!claims || !days || *days < 0 || *days > (IsoTime::latest - now) / 86400)
            return MenuManager::Instance()->ShowPopupInfo(GameLocalize::GetText("operator/bad_number"));
        // Both times come from the same `now`, so the span is exact: 365 days end 31536000 seconds
        // after the start.
        GiftCodeCreateItem gift{
            inputMain->value, *claims, gifts, {now}, {now + *days * 86400}, PlayerSave().SettingRoammingData().authToken};
        Service().CreateGiftCode(PlayerSave(), gift, {this, &PanelOperator::HandleGiftCreated}, true);
    }
    // The reply replaces the local list and the text in inputMain, so the screen shows the gift as
    // the service returned it. The null check comes first, since even a successful code is not
    // taken as proof that there is a gift.
    void HandleGiftCreated(GameClientCode code, const OperatorService::GiftCode& gift) {
        if (!IsSuccess(code) || !gift) return OperatorNotices::ShowError();
        gifts = gift->Data;
        ShowGifts();
        inputMain->SetValue(gift->Code);
        OperatorNotices::ShowNoti(code);
    }
};
