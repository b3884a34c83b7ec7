// Messages of Store::OnFailed that the game recognises.
#pragma once

struct StoreMessage {
    static constexpr const char* cancelled = "cancelled";  // the player closed the store's dialog without paying
};
