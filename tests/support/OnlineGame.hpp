// The game in its main menu, with an empty local server and a signed-in player.
#pragma once
#include "engine/app/Harness.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/server/ServerCallback.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/StartedGame.hpp"

class OnlineGame {
public:
    Harness play;
    StartedGame game;

    explicit OnlineGame(bool signsIn = true, Vector2 screenPixels = {1280, 720}) : play(screenPixels) {
        play.Run(2);
        PanelLoading::Instance()->LoadScene("MenuScene");
        play.Run(2);
        if (signsIn) SignIn();
    }
    void SignIn() {
        GamePlayUtility::Login({}, true);
        play.Run(0.1);
    }
    BaseRoamingData* operator->() const { return BaseRoamingData::Instance().get(); }  // gives access to the records
};

// A callback that stores its result:  ServerResult<RankedPlayers> ranking;  service.GetSeason(ranking, false);
template <class T> struct ServerResult : Living {
    int calls = 0;
    GameClientCode code{};
    T data{};

    operator ServerCallback<T>() { return {this, &ServerResult::Keep}; }
    GameClientCode Await() {  // waits for the only call since the last Await
        if (calls == 0) World::Tick();
        REQUIRE(std::exchange(calls, 0) == 1);
        return code;
    }
    const T& Succeeded() {
        REQUIRE(Await() == GameClientCode::SUCCESS);
        return data;
    }

private:
    void Keep(GameClientCode givenCode, const T& givenData) {
        calls++;
        code = givenCode;
        data = givenData;
    }
};
