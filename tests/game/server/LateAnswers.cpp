// Late answers of the server do no harm when the player has moved on.
#include <fmt/ranges.h>

#include <chrono>

#include "engine/services/HttpServer.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/TextField.hpp"
#include "game/battle/BattleManager.hpp"
#include "tests/support/SeasonGame.hpp"

namespace {
// A proxy for the game's server, which delays each answer by eight seconds of game time.
class SlowServer : public Living {
public:
    int calls = 0, waiting = 0;  // all calls, and those that the real server has not answered yet
    int pings = 0;
    const std::string& Url() const { return server.Url(); }
    explicit SlowServer(std::string behind) : behind(std::move(behind)) {}

private:
    struct Call {
        std::optional<std::string> text;
        double due = Clock::real + 8;
    };
    void Keep(const std::shared_ptr<Call>& call, const HttpReply& reply) {
        call->text = reply.text;
        waiting--;
    }
    void Answer(HttpRequest& request, HttpAnswer& answer) {
        if (request.path == "ping") return void(pings++);
        calls++;
        waiting++;
        HttpFields headers;
        for (const char* name : {"auth-token", "auth-provider", "client-key", "content-type"})
            if (auto given = request.headers.find(name); given != request.headers.end()) headers.push_back(*given);
        auto call = std::make_shared<Call>();
        HttpClient::Send({.url = behind + request.path, .headers = headers, .isPost = true, .body = request.body},
                         {this, &SlowServer::Keep, call});
        answer.isReady = [call](HttpAnswer& held) {
            if (!call->text || (Clock::real < call->due && !HttpClient::isAwaited)) return false;
            held.status = 200;
            held.text = *call->text;
            return true;
        };
    }

    std::string behind;
    HttpServer server{{this, &SlowServer::Answer}};
};

struct LateGame : SeasonGame {
    SlowServer slow{GameSetup::Instance()->ServerUrl()};
    std::string fast = GameSetup::Instance()->ServerUrl();
    // Longer time-outs, since these run in real time and not in ticks.
    double timeOut = std::exchange(GameClient::Instance().serverTimeOut, 300);
    std::chrono::seconds longest = std::exchange(HttpServer::longestConnection, std::chrono::seconds(300));
    ~LateGame() {
        GameClient::Instance().serverTimeOut = timeOut;
        HttpServer::longestConnection = longest;
    }

    // Waits until all calls have reached the server. They arrive in order, so a ping that is sent now arrives last.
    void AwaitArrivals() {
        int before = slow.pings;
        HttpClient::Send({.url = slow.Url() + "ping"}, {});
        while (slow.pings == before || slow.waiting > 0) {
            Clock::real -= Clock::tickLength;  // stops the game's clock, so that no answer is due meanwhile
            play.Tick();
        }
    }
    void SetUrl(const std::string& url) {
        AwaitArrivals();  // isAwaited makes ticks wait for answers, which calls to the slow server would block
        GameSetup& setup = *GameSetup::Instance();
        for (auto* urls : {&setup.serverUrlProductions, &setup.serverUrlSandboxs, &setup.serverUrlLocals}) urls->assign(4, url);
        HttpClient::isAwaited = url == fast;
    }
    void GoTo(const std::vector<std::string>& way) {
        (*this)->CloseAllMenu();
        play.Run(0.2);
        for (const std::string& step : way)
            if (std::optional<PanelType> screen = Parse<PanelType>(step)) Open(*screen);
            else Tap(step);
    }
    // Presses a button and answers yes if the game asks for confirmation. Returns whether the server was called.
    bool Press(const std::string& name) {
        int calls = slow.calls;
        SetUrl(slow.Url());
        Ref<IBasePanel> from = (*this)->GetPanelTop();
        from->Object().Find(name)->Get<Button>()->Click();
        play.Run(0.5);
        if (IsOnTop(PanelType::PopupMessage)) Tap("buttonYes");
        for (int tries = 0; tries < 20 && slow.calls == calls; tries++) play.Run(0.05);
        AwaitArrivals();
        return slow.calls > calls;
    }
    std::set<std::string> ButtonsOnTop() {
        std::set<std::string> names;
        for (Button& button : (*this)->GetPanelTop()->Object().GetAllInChildren<Button>(SceneObject::ActiveOnly))
            names.insert(button.Name());
        return names;
    }
};
}  // namespace

TEST_CASE("An answer that comes when the player has gone on opens nothing and costs nothing") {
    LateGame game;
    Log::isShown = true;
    game.OpenHub(PanelType::PanelArena);
    const std::vector<std::vector<std::string>> screens = {
        {"PanelPvP"}, {"PanelPvP", "pvp"}, {"PanelPvP", "pvp", "buttonStart"}, {"PanelPvP", "uiSurvival"}, {"PopupSetting"},
    };
    int late = 0;
    for (const std::vector<std::string>& way : screens) {
        game.GoTo(way);
        for (const std::string& button : game.ButtonsOnTop()) {
            std::string where = fmt::format("{}/{}", fmt::join(way, "/"), button);
            CAPTURE(where);
            game.GoTo(way);
            if (!game.Press(button)) {
                game.SetUrl(game.fast);
                game.play.RunUntil([] { return !Scenes::IsLoading(); }, 10);
                if (!MenuManager::Instance() || BattleManager::Instance()) {
                    PanelLoading::Instance()->LoadScene("MenuScene");
                    game.play.Run(2);
                }
                continue;
            }
            Clock::real += 5;  // the loading indicator blocks the player for that long
            game.play.Run(0.1);
            if (PanelLoading::Instance()->IsLoadingShowing()) {  // a backup blocks the player until it has ended
                game.SetUrl(game.fast);
                game.play.Run(3);
                continue;
            }
            late++;
            game->CloseAllMenu();
            game.Open(PanelType::PanelShop);
            int gems = game.Owned(ItemType::Gem);
            Clock::real += 4;
            game.SetUrl(game.fast);  // from now on, all answers come at once
            game.play.Run(1);
            CHECK(game.Place() == "PanelShop");
            CHECK(game.Owned(ItemType::Gem) == gems);
            CHECK_FALSE(BattleManager::Instance());
        }
    }
    CHECK(late >= 8);
}
