// The one client of the game server: each call has its headers, and each answer its code.
#pragma once
#include "engine/core/Data.hpp"
#include "engine/services/HttpClient.hpp"
#include "game/core/GameProviderType.hpp"
#include "game/core/Singleton.hpp"
#include "game/server/GameClientCode.hpp"

class GameClient : public Singleton<GameClient> {
public:
    Action<> OnShowLoading, OnHideLoading;  // around calls for which the player waits

    // Before it, every call is answered with SERVER_MAINTAIN. The token opens the player's account: no log shows it.
    void Setup(std::string authToken, GameProviderType authProvider, std::string clientKey);

    // Answered once: with SUCCESS and the data, or with the reason and empty data.
    template <class T> void CreateAndParseGET(const std::string& url, const HttpFields& param,
                                              Action<GameClientCode, const T&> callback, bool canShowLoading = false) {
        Action<const HttpReply&> parse = {this,
                                          [](GameClient&, Action<GameClientCode, const T&>& callback, const HttpReply& reply) {
                                              auto data = std::make_unique<T>();
                                              GameClientCode code = Parse(reply, TypeOf<T>(), data.get());
                                              callback(code, *data);
                                          },
                                          std::move(callback)};
        Get(url, param, std::move(parse), canShowLoading);
    }

private:
    void Get(const std::string& url, const HttpFields& param, Action<const HttpReply&> parse, bool canShowLoading);
    void HandleReply(Action<const HttpReply&> parse, bool hasShownLoading, const HttpReply& reply);
    static GameClientCode Parse(const HttpReply& reply, const DataType& type, void* data);

    bool canRequest = false;
    std::string authToken, clientKey;
    GameProviderType authProvider = GameProviderType::ANDROID;
};
