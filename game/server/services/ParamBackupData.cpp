#include "game/server/services/ParamBackupData.hpp"

#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"

ParamBackupData ParamBackupData::Of(BaseRoamingData& save) {
    ParamBackupData backup;
    backup.AuthToken = save.SettingRoammingData().authToken;
    backup.Data = std::make_shared<ByteArray>(DataUtility::ObjectToByteArray(save.GetDataJson()));
    return backup;
}

std::shared_ptr<BaseRoamingData> ParamBackupData::ParseSave() const {
    // Much more than any save needs. The limit protects the memory, since a parsed text can take a hundred times its size.
    constexpr size_t mostBytes = 2 << 20;
    bool canBeSave = Data && Data->bytes.size() <= mostBytes;
    auto text = canBeSave ? DataUtility::ByteArrayToObject<std::string>(Data->bytes) : nullptr;
    return text ? BaseRoamingData::ParseDataJson(*text) : nullptr;
}
