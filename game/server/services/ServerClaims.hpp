// Makes sure that the player gets each gift code and season reward exactly once, even if the game is killed in between. The
// server sends the same reward again until the game has confirmed it, and the save remembers what it has received.
#pragma once
#include "engine/core/Type.hpp"
#include "game/server/ServerCallback.hpp"

// An item or season reward in the reply to a claim.
template <class T> struct Owed : T {
    KEYED("claim_id", std::string, claimId);  // empty from a server that sends each reward only once
};

class ServerClaims {
public:
    // Calls `grant` with the reply's code and the rewards that the save has not received yet. Then stores the save, and
    // confirms the rewards to the server.
    template <class T, class Grant> static void Settle(GameClientCode code, const std::vector<Owed<T>>& owed, Grant grant) {
        if (!IsSuccess(code) || owed.empty()) return grant(code, std::vector<T>());
        if (!CanReceive()) return grant(GameClientCode::SERVER_MAINTAIN, std::vector<T>());
        std::vector<T> fresh;
        std::vector<std::string> claimIds;
        for (const Owed<T>& each : owed) {
            if (!IsReceived(each.claimId)) fresh.push_back(each);
            claimIds.push_back(each.claimId);
        }
        grant(fresh.empty() ? GameClientCode::DATA_IS_RECEIVED : code, fresh);
        StoreAndConfirm(claimIds);
    }

private:
    static bool CanReceive();  // false while another player's save is shown
    static bool IsReceived(const std::string& claimId);
    static void StoreAndConfirm(const std::vector<std::string>& claimIds);
};
