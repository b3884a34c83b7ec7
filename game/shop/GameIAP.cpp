#include "game/shop/GameIAP.hpp"

#include "engine/services/Services.hpp"

void GameIAP::Init() {
    if (Services::store) Services::store->Start({});  // there is no catalogue yet
}
