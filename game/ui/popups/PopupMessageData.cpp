/*
 * Prepares the payload for each kind of message. The public setters store the callbacks and pass
 * through Fill, which sets the type and replaces empty texts with localized defaults.
 */
#include "game/ui/popups/PopupMessageData.hpp"

#include "game/config/shop/ShopTabType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/MenuManager.hpp"

static void FillIn(std::string& text, const char* term) {
    if (text.empty()) text = GameLocalize::GetText(term, true);
}

// Title and content are overwritten, but button captions are not. A caller can therefore set
// buttonYesCap before SetDataConfirm, and a payload that is filled again keeps its old captions.
void PopupMessageData::Fill(PopupMessageType newType, const std::string& newTitle, const std::string& newContent) {
    type = newType;
    title = newTitle;
    content = newContent;
    FillIn(title, "common/notice");
    // Depends on the type assigned above: a question gets "yes" as its default, every other kind
    // "ok".
    FillIn(buttonYesCap, type == PopupMessageType::YESNO ? "common/yes" : "common/ok");
    FillIn(buttonNoCap, "common/no");
}

void PopupMessageData::SetDataInfo(const std::string& newTitle, const std::string& newContent) {
    Fill(PopupMessageType::INFO, newTitle, newContent);
}
void PopupMessageData::SetDataConfirm(const std::string& newTitle, const std::string& newContent, Action<> callbackYes) {
    Fill(PopupMessageType::CONFIRM, newTitle, newContent);
    onClickYes = callbackYes;
}
void PopupMessageData::SetDataForceConfirm(const std::string& newTitle, const std::string& newContent, Action<> callbackYes) {
    Fill(PopupMessageType::FORCE_CONFIRM, newTitle, newContent);
    onClickYes = callbackYes;
}
void PopupMessageData::SetDataYesNo(const std::string& newTitle, const std::string& newContent, const std::string& yes,
                                    const std::string& no, Action<> callbackYes, Action<> callbackNo) {
    // The captions must be in place before Fill, which gives defaults only to the empty ones.
    buttonYesCap = yes;
    buttonNoCap = no;
    onClickYes = callbackYes;
    onClickNo = callbackNo;
    Fill(PopupMessageType::YESNO, newTitle, newContent);
}

void PopupMessageData::SetDataNotEnough(const std::string& newTitle, const std::string& decription, bool isGoToStore,
                                        Action<> callbackYes, ItemType itemType, Action<> callbackNo) {
    // Without the shop the item type plays no part, and this is an ordinary question with default
    // captions.
    if (!isGoToStore) return SetDataYesNo(newTitle, decription, "", "", callbackYes, callbackNo);
    // The tab and both callbacks are bound to the action as arguments, so it does not depend on
    // this payload when it runs later. The shop is opened first, and then the caller's own yes
    // callback runs.
    Action<> goToStore{MenuManager::Instance().Get(),
                       [](MenuManager& menu, ShopTabType tab, Action<>& onYes, Action<>& onClose) {
                           menu.ShowPanel(PanelType::PanelShop, tab, {}, onClose);
                           onYes();
                       },
                       DataUtility::GetShopGroupType(itemType), callbackYes, callbackNo};
    // The no callback is used twice: here for the No button, and above as the action for closing
    // the shop.
    SetDataYesNo(newTitle, decription, GameLocalize::GetText("common/go_to_store", true), "", goToStore, callbackNo);
}
