/*
 * Fills the labels and pictures from one record, or from the local save and a few defaults when
 * there is none. The border is set by a separate call and does not depend on the record.
 */
#include "game/modes/seasons/UIBaseUserRankingInfo.hpp"

#include "game/config/BaseData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/server/BaseUserServerData.hpp"

REGISTER(UIBaseUserRankingInfo);

// Only the opening bracket is replaced, since no tag can start without it. The name looks nearly
// the same, while the colour tag around the id still works.
static std::string WithoutTags(const std::string& name) {
    std::string plain;
    for (char letter : name) plain += letter == '<' ? "‹" : std::string(1, letter);
    return plain;
}

void UIBaseUserRankingInfo::SetData(const BaseUserServerData* record) {
    iconAvatar->SetSprite(BaseData::Instance().GetIconAvatar(record ? record->iconIndex : 0));
    iconCoutry->SetSprite(BaseData::Instance().GetCountry(record ? record->countryCode : "us"));
    // Levels are stored from 0, so a stored 9 shows as 10.
    textLevel->SetText(record ? fmt::format("Lv. {}", record->level + 1)
                              : GameLocalize::GetLevel(PlayerSave().AccountRoamingData().level + 1));
    int power = record && record->power >= 1 ? record->power : GameData::Instance().GetPower();
    textPower->SetText(GameLocalize::GetPower(power, "D2D1A2"));

    // Operators of the game also see the player's id, in another colour. For everybody else markup stays off, since players
    // could put it into their names.
    bool showsId = record && PlayerSave().AnalyticsRoamingData().isOperator;
    // Assigned on each call, so that a label which has shown an id does not go on reading markup
    // in the next name.
    textName->readsMarkup = showsId;
    if (showsId) textName->SetText(fmt::format("{}<color=yellow>({})</color>", WithoutTags(record->name), record->playerId));
    else textName->SetText(record ? record->name : PlayerSave().SettingRoammingData().UserName());
}

void UIBaseUserRankingInfo::SetActiveBorder(bool isActive, const Sprite* sprite) {
    bgIcon->SetActive(!isActive);
    border->SetActive(isActive);
    if (isActive) border->SetSprite(sprite);
}
