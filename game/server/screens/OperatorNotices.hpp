// The confirmation and the notices that the operator's screens share.
#pragma once
#include "game/core/text/GameLocalize.hpp"
#include "game/server/ServerCallback.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/MenuManager.hpp"

struct OperatorNotices {
    static void Confirm(Action<> onYes) {
        MenuManager::Instance()->ShowPopupYesNo("", GameLocalize::GetText("account_info/confirm_sure"), std::move(onYes));
    }
    static void ShowError() { MenuManager::Instance()->ShowPopupInfo(GameLocalize::GetText("common/error")); }
    static void ShowNoti(GameClientCode code, const bool& = {}) {
        if (!IsSuccess(code)) return ShowError();
        MenuManager::Instance()->ShowNotification(GameLocalize::GetText("survival/update_score_complete"));
    }
    // Callback for calls that may have changed the server's survival data.
    static void CleanCacheAndShowNoti(GameClientCode code, const bool&) {
        if (IsSuccess(code)) SurvivalService::Instance().CleanCache();
        ShowNoti(code);
    }
};
