// Payload of PopupMessage, the common message popup. A text left out gets its usual one.
#pragma once
#include "engine/core/Action.hpp"
#include "game/ui/popups/PopupMessageType.hpp"

enum class ItemType : int;

struct PopupMessageData {
    PopupMessageType type = PopupMessageType::NONE;  // which buttons there are
    std::string title, content, buttonYesCap, buttonNoCap;
    Action<> onClickYes, onClickNo;  // closing it otherwise runs neither

    void SetDataInfo(const std::string& title, const std::string& content);
    void SetDataConfirm(const std::string& title, const std::string& content, Action<> callbackYes);
    void SetDataForceConfirm(const std::string& title, const std::string& content, Action<> callbackYes);
    void SetDataYesNo(const std::string& title, const std::string& content, const std::string& buttonYesCap,
                      const std::string& buttonNoCap, Action<> onClickYes, Action<> onClickNo);
    // With a way to the shop: yes opens it where the missing item is sold, and no runs when it is closed again.
    void SetDataNotEnough(const std::string& title, const std::string& decription, bool isGoToStore, Action<> onClickYes,
                          ItemType itemType, Action<> onClickNo);

private:
    void Fill(PopupMessageType type, const std::string& title, const std::string& content);
};
