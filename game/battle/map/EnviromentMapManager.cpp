/*
 * Shows the cutscene at the winner's x and height 0; without a cutscene object, the scenery stays
 * visible.
 */
#include "game/battle/map/EnviromentMapManager.hpp"

REGISTER(EnviromentMapManager);

void EnviromentMapManager::ShowCutsceneUnlockHero(Vector2 place) {
    if (!goCutsceneUnlockDavadezu) return;
    goCutsceneUnlockDavadezu->SetPosition({place.x, 0});
    goCutsceneUnlockDavadezu->SetActive(true);
    if (goObjects) goObjects->SetActive(false);
}
