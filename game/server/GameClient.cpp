/*
 * Sends requests to the game server and brings each answer back to its callback. CreateGET and
 * CreatePOST pass through Begin, which may answer at once, then log the masked request and hand it
 * to Send. Send adds the account's headers and binds HandleReply, which logs the reply, hides the
 * loading display and calls back. A call that got no response is given a made-up one, so callers
 * handle a single kind of result. Setup or SetCanRequest must allow requests first.
 */
#include "game/server/GameClient.hpp"

#include "engine/core/Log.hpp"
#include "game/core/GameSetup.hpp"

void GameClient::Setup(std::string token, GameProviderType provider, std::string key) {
    canRequest = true;
    SetHeaderSync(std::move(token), provider, std::move(key));
}

// Leaves canRequest alone, so it can change the account while requests are blocked. Send reads
// these values for each call, so requests already sent keep the old ones.
void GameClient::SetHeaderSync(std::string token, GameProviderType provider, std::string key) {
    authToken = std::move(token);
    authProvider = provider;
    clientKey = std::move(key);
}

std::string GameClient::UrlOf(std::string_view route) {
    return (GameSetup::Instance() ? GameSetup::Instance()->ServerUrl() : "") + std::string(route);
}

// ---- requests

static void AnswerWithoutResponse(const GameClient::TextCallback& callback) {
    // The status is not SUCCESS, so Parse reads just the code from this text and passes
    // SERVER_MAINTAIN on, with empty data.
    HttpDefaultParams<std::string> placeholder;
    placeholder.Code = GameClientCode::SERVER_MAINTAIN;
    callback(GameClientStatusCode::INTERNAL_SERVER_ERROR, ToJson(placeholder));
}

// A large body contains a save, which Mask would replace by its length. Replacing the whole body by its length is faster.
static std::string MaskedRequestBody(const std::string& body) {
    // This is 65,536 bytes: a body of exactly that size is still parsed and masked, one byte more
    // gives only the length.
    constexpr size_t longestMasked = 64 << 10;
    return body.size() > longestMasked ? fmt::format("<{} characters>", body.size()) : WireFormat::Mask(body);
}

static void LogRequest(const char* method, const std::string& url, const HttpFields& header, const GameClient::Param& param) {
    // Returns early because masking parses the whole body, which would be wasted if nothing is
    // shown.
    if (!Log::isShown) return;
    std::string text;
    if (auto* body = std::get_if<std::string>(&param)) text = MaskedRequestBody(*body);
    if (auto* fields = std::get_if<HttpFields>(&param)) text = WireFormat::Mask(*fields);
    Log::Info("[{}] Url={} \nHeader={} \nparam={}", method, WireFormat::MaskUrl(url), WireFormat::Mask(header), text);
}

bool GameClient::Begin(const TextCallback& callback, bool showLoading) {
    // The callback then runs before CreateGET or CreatePOST returns. OnShowLoading has not been
    // raised at that point, so no OnHideLoading is due.
    if (!canRequest) {
        AnswerWithoutResponse(callback);
        return false;
    }
    if (showLoading) OnShowLoading();
    return true;
}

void GameClient::CreateGET(const std::string& url, HttpFields header, const HttpFields& param, TextCallback callback,
                           bool showLoading) {
    if (!Begin(callback, showLoading)) return;
    LogRequest("Get", url, header, param);
    std::string query;
    // Fields a=1 and b=2 become "?a=1&b=2". Values are escaped so that an "&" within one does not
    // start a new field.
    for (const auto& [name, value] : param) query += (query.empty() ? "?" : "&") + name + "=" + HttpClient::Escape(value);
    Send({.url = url + query, .headers = std::move(header)}, std::move(callback), showLoading);
}

void GameClient::CreatePOST(const std::string& url, HttpFields header, Param param, TextCallback callback, bool showLoading) {
    if (!Begin(callback, showLoading)) return;
    LogRequest("Post", url, header, param);
    HttpCall call{.url = url, .headers = std::move(header), .isPost = true};
    // At most one of these two applies. Without parameters, both the body and the form stay empty.
    if (auto* body = std::get_if<std::string>(&param)) call.body = std::move(*body);
    if (auto* fields = std::get_if<HttpFields>(&param)) call.form = std::move(*fields);
    Send(std::move(call), std::move(callback), showLoading);
}

void GameClient::Send(HttpCall call, TextCallback callback, bool showLoading) {
    HttpFields own = {{"auth-token", authToken}, {"auth-provider", std::to_string(int(authProvider))}, {"client-key", clientKey}};
    for (const auto& header : own) {
        // A header of the same name given by the caller is removed first, so the account's value
        // replaces it and is not sent twice.
        std::erase_if(call.headers, [&](const auto& given) { return given.first == header.first; });
        call.headers.push_back(header);
    }
    call.connectTimeOut = call.timeOut = serverTimeOut;
    std::string method = call.isPost ? "Post" : "Get";
    // The method and the address are copied into the answer here, before the next line moves the
    // call away.
    Action<const HttpReply&> answer = {this, &GameClient::HandleReply, method, call.url, std::move(callback), showLoading};
    HttpClient::Send(std::move(call), std::move(answer));
}

// ---- replies

static void LogResponse(const std::string& method, const std::string& url, const HttpReply& reply) {
    // Without a response there is no status or text to show, so these cases log their reason and
    // return.
    switch (reply.end) {
        case HttpEnd::Failed:
            return Log::Error("Request Finished with Error! {}", reply.error.empty() ? "No Exception" : reply.error);
        case HttpEnd::ConnectionTimedOut: return Log::Error("Connection Timed Out!");
        case HttpEnd::TimedOut: return Log::Error("Processing the request Timed Out!");
        case HttpEnd::Answered: break;
    }
    // The reply is masked only when the log is shown, as this parses the whole text; otherwise
    // Data stays empty.
    std::string line = fmt::format("[{}][Response] Url={} \nCode={} \nData={}", method, WireFormat::MaskUrl(url), reply.status,
                                   Log::isShown ? WireFormat::Mask(reply.text) : "");
    if (GameClientStatusCode(reply.status) == GameClientStatusCode::SUCCESS) Log::Info("{}", line);
    else Log::Error("{}", line);
}

void GameClient::HandleReply(const std::string& method, const std::string& url, const TextCallback& callback, bool showLoading,
                             const HttpReply& reply) {
    LogResponse(method, url, reply);
    // Hiding comes before the callback, which may start another call with its own loading display.
    // In the other order, this line would hide that one.
    if (showLoading) OnHideLoading();
    if (GameClientStatusCode(reply.status) == GameClientStatusCode::NOT_FOUND) missing.insert(url);
    // Any answered reply goes on with its own status, even an error, and Parse decides how to read
    // it.
    if (reply.end == HttpEnd::Answered) callback(GameClientStatusCode(reply.status), reply.text);
    else AnswerWithoutResponse(callback);
}

void GameClient::LogUnreadable(std::string_view text) {
    // Gives only the length, since an unreadable text cannot be masked field by field and might
    // contain a token.
    Log::Error("The game server's reply of {} characters cannot be read", text.size());
}
