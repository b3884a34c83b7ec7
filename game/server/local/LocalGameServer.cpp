#include "game/server/local/LocalGameServer.hpp"

#include <charconv>

#include "engine/services/Device.hpp"
#include "engine/services/Services.hpp"
#include "engine/services/WallClock.hpp"
#include "engine/services/local/LocalServer.hpp"
#include "game/core/GameSetup.hpp"
#include "game/server/services/DataParseCheckVersion.hpp"

static std::shared_ptr<TextStore>& ServerTexts() {
    static auto texts = std::make_shared<TextStore>();
    return texts;
}
static std::string pathOfTexts;  // path of the files with the server's data; empty: keeps it in memory

static const std::string& ServerText(std::string_view key) {
    static const std::string none;
    const std::string* text = ServerTexts()->Find(std::string(key));
    return text ? *text : none;
}

// Whether the server's data can be stored. Tries to open its files again if that has failed, for instance on a full disk.
static bool HasServerTexts() { return pathOfTexts.empty() || ServerTexts()->IsOpen() || ServerTexts()->Open(pathOfTexts); }

void LocalGameServer::Open(const std::string& folder) {
    Close();
    pathOfTexts = folder + "server";
    HasServerTexts();
}
void LocalGameServer::Close() {
    pathOfTexts.clear();
    ServerTexts() = std::make_shared<TextStore>();
}

// ---- helpers for routes

static std::optional<int64_t> ParseFormNumber(const std::string& text) {
    int64_t number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

std::optional<int64_t> RouteCall::PlayerId() { return ParseFormNumber(form["player_id"]); }

std::optional<int> RouteCall::Count(const std::string& field) {
    std::optional<int64_t> number = ParseFormNumber(form[field]);
    return number && *number >= 0 && *number < 1'000'000'000 ? std::optional(int(*number)) : std::nullopt;
}

static std::string BackupKeyOf(const ServerAccount& account, bool isOlder) {
    return fmt::format("{}backup {}", isOlder ? "older " : "", account.profile.playerId);
}
const std::string& RouteCall::GetBackup(const ServerAccount& account, bool isOlder) const {
    return ServerText(BackupKeyOf(account, isOlder));
}
void RouteCall::SetBackup(const ServerAccount& account, std::string data, bool isOlder) {
    changes[BackupKeyOf(account, isOlder)] = std::move(data);
}

// ---- one request

static HttpAnswer InEnvelope(const RouteReply& reply, int status = 200) {
    // A reply without data has no member "data", since the game refuses null where it expects a boolean or a number.
    if (reply.data.empty()) return {status, fmt::format(R"({{"code":{}}})", int(reply.code))};
    return {status, fmt::format(R"({{"code":{},"data":{}}})", int(reply.code), reply.data)};
}

static bool HasClientKey(HttpRequest& request) {
    Ref<GameSetup> setup = GameSetup::Instance();
    std::optional<int64_t> provider = ParseFormNumber(request.headers["auth-provider"]);
    return setup && provider && size_t(*provider) < setup->clientKeys.size() &&
        request.headers["client-key"] == setup->clientKeys[size_t(*provider)];
}

// In a test build, the local player is the operator. Other builds have no operator.
static bool IsOperatorRequest(HttpRequest& request) {
    return GameSetup::IsTest() && Services::platform &&
        request.headers["auth-token"] == Services::platform->UserId() + request.headers["auth-provider"];
}

static std::map<std::string, LocalGameServer::Route>& GameRoutes() {
    static std::map<std::string, LocalGameServer::Route> all;
    return all;
}

static HttpAnswer AnswerGameRoute(HttpRequest& request) {
    const std::string& token = request.headers["auth-token"];
    if (request.method != "POST") return InEnvelope(GameClientCode::FAIL, 405);
    if (!HasClientKey(request)) return InEnvelope(GameClientCode::HEADER_ERROR);
    if (token.empty()) return InEnvelope(GameClientCode::REQUIRE_AUTHENTICATION);
    if (request.path.starts_with("op-") && !IsOperatorRequest(request)) return InEnvelope(GameClientCode::FORBIDDEN);

    if (!HasServerTexts()) return InEnvelope(GameClientCode::DATABASE_ERROR);
    ServerState state;
    if (const std::string& text = ServerText("state"); !text.empty()) FromJson(text, state);
    RouteCall call{request, request.Form(), state, state.GetOrCreateAccount(token)};
    HttpAnswer answer = InEnvelope(GameRoutes().at(request.path)(call));
    if (std::string text = ToJson(state); text != ServerText("state")) call.changes["state"] = std::move(text);
    if (call.changes.empty()) return answer;

    // Answers once the changes are on the disk. If writing fails, the game repeats the request, which is safe for all routes.
    std::weak_ptr<TextStore> texts = ServerTexts();
    answer.isReady = [texts, change = ServerTexts()->Set(call.changes)](HttpAnswer& held) {
        std::shared_ptr<TextStore> open = texts.lock();
        std::optional<bool> isKept = open ? open->IsKept(change) : false;
        if (isKept == false) held.text = InEnvelope(GameClientCode::DATABASE_ERROR).text;
        return isKept.has_value();
    };
    return answer;
}

bool LocalGameServer::Add(std::initializer_list<std::pair<const char*, Route>> routes) {
    for (const auto& [path, route] : routes) {
        GameRoutes()[path] = route;
        LocalServer::Add(path, AnswerGameRoute);
    }
    return true;
}

// The only route without sign-in.
AT_START(LocalServer::Add("get-time", [](HttpRequest& request) {
    if (!HasClientKey(request)) return InEnvelope(GameClientCode::HEADER_ERROR);
    return InEnvelope(RouteReply::Success(DataParseCheckVersion{WallClock::Seconds(), Device::LanguageCode()}));
}));
