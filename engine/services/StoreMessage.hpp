// Known messages of Store::OnFailed.
#pragma once

struct StoreMessage {
    static constexpr const char* cancelled = "cancelled";  // the player has changed his mind
};
