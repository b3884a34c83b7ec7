// Payload of PopupMessage, the common message popup. Texts left out get defaults.
#pragma once
#include "engine/core/Action.hpp"
#include "game/ui/popups/PopupMessageType.hpp"

enum class ItemType : int;

struct PopupMessageData {
    PopupMessageType type = PopupMessageType::NONE;  // decides which buttons are shown
    std::string title, content, buttonYesCap, buttonNoCap;
    Action<> onClickYes, onClickNo;  // neither runs when the popup is closed in another way
    bool isCareful = false;          // keys begin at "No", since "Yes" gives up something for good

    void SetDataInfo(const std::string& title, const std::string& content);
    void SetDataConfirm(const std::string& title, const std::string& content, Action<> callbackYes);
    void SetDataForceConfirm(const std::string& title, const std::string& content, Action<> callbackYes);  // no close button
    void SetDataYesNo(const std::string& title, const std::string& content, const std::string& buttonYesCap,
                      const std::string& buttonNoCap, Action<> onClickYes, Action<> onClickNo);
    // With isGoToStore, yes opens the shop where the missing item is sold, and onClickNo also runs when the shop is closed.
    void SetDataNotEnough(const std::string& title, const std::string& decription, bool isGoToStore, Action<> onClickYes,
                          ItemType itemType, Action<> onClickNo);

private:
    void Fill(PopupMessageType type, const std::string& title, const std::string& content);
};
