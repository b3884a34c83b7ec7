// The one client of the game server. Each call is one request and one callback: there are no retries, queues or caches.
#pragma once
#include <algorithm>
#include <set>
#include <variant>

#include "game/core/Singleton.hpp"
#include "game/core/platform/GameProviderType.hpp"
#include "game/server/GameClientStatusCode.hpp"
#include "game/server/HttpDefaultParams.hpp"
#include "game/server/ServerCallback.hpp"
#include "game/server/WireFormat.hpp"

class GameClient : public Singleton<GameClient, Lasts::Always> {
public:
    using Param = std::variant<std::monostate, std::string, HttpFields>;  // no parameters, a raw body, or form fields
    using TextCallback = Action<GameClientStatusCode, const std::string&>;

    Action<> OnShowLoading, OnHideLoading;  // raised for calls that the player waits for
    double serverTimeOut = 10;              // seconds until a call without an answer counts as failed

    // Both set the account and the key that all requests carry in their headers. Setup also allows requests.
    void Setup(std::string authToken, GameProviderType authProvider, std::string clientKey);
    void SetHeaderSync(std::string authToken, GameProviderType authProvider, std::string clientKey);
    bool IsOwnToken(const std::string& token) const { return token == authToken; }

    // While requests are not allowed, every call is answered at once with SERVER_MAINTAIN.
    bool CanRequest() const { return canRequest; }
    void SetCanRequest(bool value) { canRequest = value; }

    // False once the server has answered a call of this route with 404, "not found".
    bool HasRoute(std::string_view route) const { return !missing.contains(UrlOf(route)); }

    void CreateGET(const std::string& url, HttpFields header, const HttpFields& param, TextCallback callback, bool showLoading);
    void CreatePOST(const std::string& url, HttpFields header, Param param, TextCallback callback, bool showLoading);

    // The calls that services use: they read the reply's JSON as a T. The route is appended to the server's address.
    template <class T>
    void CreateAndParseGET(std::string_view route, const HttpFields& param, ServerCallback<T> callback, bool canShowLoading) {
        CreateGET(UrlOf(route), {}, param, {this, &GameClient::Parse<T>, std::move(callback)}, canShowLoading);
    }
    template <class T>
    void CreateAndParsePOST(std::string_view route, Param param, ServerCallback<T> callback, bool canShowLoading) {
        CreatePOST(UrlOf(route), {}, std::move(param), {this, &GameClient::Parse<T>, std::move(callback)}, canShowLoading);
    }

private:
    static std::string UrlOf(std::string_view route);
    bool Begin(const TextCallback& callback, bool showLoading);
    void Send(HttpCall call, TextCallback callback, bool showLoading);
    void HandleReply(const std::string& method, const std::string& url, const TextCallback& callback, bool showLoading,
                     const HttpReply& reply);
    static void LogUnreadable(std::string_view text);

    // Calls CheckReply of records that define it, which refuses or corrects values with which calculations could overflow.
    template <class T> static bool Check(T& data) {
        if constexpr (isSharedPtr<T>) return !data || Check(*data);
        else if constexpr (requires { data.CheckReply(); }) return data.CheckReply();
        else if constexpr (requires { data.begin(); }) return std::ranges::all_of(data, [](auto& each) { return Check(each); });
        else return true;
    }
    template <class T> void Parse(const ServerCallback<T>& callback, GameClientStatusCode status, const std::string& text) {
        if (!callback) return;
        HttpDefaultParams<T> reply;
        bool isRead = status == GameClientStatusCode::SUCCESS ? WireFormat::Read(text, reply) && Check(reply.Data)
                                                              : WireFormat::Read<HttpDefaultNoDataParams>(text, reply);
        if (isRead) return callback(reply.Code, reply.Data);
        LogUnreadable(text);
        callback(GameClientCode::ERROR_PARAM, T());
    }

    bool canRequest = false;
    std::set<std::string> missing;  // addresses that the server has answered with 404
    std::string authToken;
    GameProviderType authProvider = GameProviderType::ANDROID;
    std::string clientKey;
};
