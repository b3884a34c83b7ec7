// Messages of Store::OnFailed that the game recognises.
#pragma once

struct StoreMessage {
    static constexpr const char* cancelled = "cancelled";  // the player has changed his mind
};
