#include "game/server/services/ServerClaims.hpp"

#include "engine/services/PreferenceStore.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/IAPRoammingData.hpp"
#include "game/server/GameClient.hpp"

static std::vector<std::string>& ReceivedIds() { return PlayerSave().IAPRoammingData().transactionIds; }

bool ServerClaims::CanReceive() { return PlayerSave().IAPRoammingData().canSaveData; }
bool ServerClaims::IsReceived(const std::string& claimId) { return std::ranges::count(ReceivedIds(), claimId) > 0; }

void ServerClaims::StoreAndConfirm(const std::vector<std::string>& claimIds) {
    std::vector<std::string> confirmed;
    for (const std::string& id : claimIds)
        if (!id.empty() && !std::ranges::count(confirmed, id)) confirmed.push_back(id);
    for (const std::string& id : confirmed)
        if (!IsReceived(id)) ReceivedIds().push_back(id);
    PlayerSave().StoreData();
    if (!PreferenceStore::Flush() || confirmed.empty()) return;
    // If this confirmation gets lost, the server sends the same rewards with the next claim. They are confirmed, but not
    // granted again.
    GameClient::Instance().CreateAndParsePOST<bool>("confirm-claims", WireFormat::Body(confirmed), {}, false);
}
