#include "engine/services/Services.hpp"

#include <filesystem>

#include "engine/services/BrowserSignIn.hpp"
#include "engine/services/Device.hpp"
#include "engine/services/RemoteConfiguration.hpp"
#include "engine/services/Sha256.hpp"
#include "engine/services/local/LocalAnalytics.hpp"
#include "engine/services/local/LocalStore.hpp"
#include "engine/services/local/LocalVideo.hpp"
#include "tests/support/Support.hpp"

namespace {
// Records the answers of the services as text.
struct Player : Living {
    // The id of the last delivered purchase is kept because Confirm needs it.
    std::string heard, transaction;
    void HandlePurchased(const StoreTransaction& paid) {
        heard += paid.product.id + " " + paid.product.priceText + ";";
        transaction = paid.id;
    }
    void HandleFailed(const StoreProduct& product, const std::string& message) { heard += product.id + ": " + message + ";"; }
    void HandleVideo(VideoEnd end) { heard += NameOf(end) + ";"; }
    void HandleLoaded(bool isReady) { heard += isReady ? "ready;" : "none;"; }
    void HandleFetched(RemoteFetch result) { heard += NameOf(result) + ";"; }
    void HandleAccount(const std::string& error, const WebAccount& account) {
        heard += error + account.subject + " " + account.email + ";";
    }
    std::string Take() { return std::exchange(heard, {}); }
};

// Holds the switch for its own lifetime, so that it is cleared even when an exception ends the
// test early.
struct AwaitedServices {
    AwaitedServices() { HttpClient::isAwaited = true; }
    ~AwaitedServices() { HttpClient::isAwaited = false; }
};
}  // namespace

TEST_CASE("the stand-ins for store and videos answer each request once") {
    Scene scene;
    Player player;
    LocalStore store;
    store.OnPurchased += {player, &Player::HandlePurchased};
    store.OnFailed += {player, &Player::HandleFailed};
    CHECK(!store.IsReady());
    store.Start({{"gems", 4.99}, {"pass", 10}});
    store.Purchase("gems", "Gems");
    // A product that Start did not name is also answered in the next tick, not inside Purchase.
    store.Purchase("nothing", "");
    CHECK(player.Take() == "");
    World::Tick();
    CHECK(player.Take() == "gems $4.99;nothing: unknown product;");
    store.failure = "no money";
    store.Purchase("pass", "A pass");
    World::Tick();
    CHECK(player.Take() == "pass: no money;");

    // An unconfirmed purchase is delivered again at each start.
    for (const char* delivered : {"gems $4.99;", ""}) {
        store.Start({{"gems", 4.99}});
        World::Tick();
        CHECK(player.Take() == delivered);
        // Confirming after the check lets the first Start deliver gems again, while the second
        // finds the purchase settled.
        store.Confirm(player.transaction);
    }

    LocalVideo video;
    Action<VideoEnd> answer = {player, &Player::HandleVideo};
    // Nothing is loaded yet, so the answer comes inside Show, without a tick.
    video.Show(answer);
    CHECK(player.Take() == "Missing;");
    video.Load({player, &Player::HandleLoaded});
    World::Run(1);
    CHECK(player.Take() == "ready;");
    video.Show(answer);
    // The first call uses up the loaded video and is answered when it ends. The second finds none
    // and is told so at once, hence Missing is heard before Rewarded.
    video.Show(answer);
    CHECK(player.Take() == "Missing;");
    World::Run(10);
    CHECK(player.Take() == "Rewarded;");
}

TEST_CASE("remote texts count once they are fetched and activated") {
    Scene scene;
    AwaitedServices awaited;
    Player player;
    Services::UseLocal();
    Action<RemoteFetch> answer = {player, &Player::HandleFetched};
    TestFiles files{{"Data/RemoteConfiguration.txt", "{ rating_require_map: 3 event_data: \"[1, 2]\" }"}};
    RemoteConfiguration::Fetch(answer);
    // A fetch during another one is answered Pending and does not disturb the first, which still
    // succeeds.
    RemoteConfiguration::Fetch(answer);
    World::Tick();
    CHECK(player.Take() == "Pending;Succeeded;");
    // Fetched values stay hidden until Activate, so that texts do not change in the middle of
    // their use.
    CHECK(RemoteConfiguration::Text("event_data") != "[1, 2]");
    RemoteConfiguration::Activate();
    CHECK(RemoteConfiguration::Text("event_data") == "[1, 2]");
    CHECK(RemoteConfiguration::Text("rating_require_map") == "3");
    // Nothing is expected to listen at this local port, so the fetch fails; values activated
    // earlier must survive that.
    RemoteConfiguration::address = "http://127.0.0.1:1/";
    RemoteConfiguration::Fetch(answer);
    World::Tick();
    CHECK(player.Take() == "Failed;");
    CHECK(RemoteConfiguration::Text("rating_require_map") == "3");
}

namespace {
// A provider that signs everybody in, but gives the token only to the caller that started the sign-in.
struct Provider {
    // Static, because the server and the link opener are given plain functions without an object.
    static inline std::string opened, challenge;
    static void Answer(HttpRequest& request, HttpAnswer& answer) {
        answer = {403};
        // The challenge went out with the opened address. Whoever brings the code must also bring
        // the verifier whose hash, in the URL form of Base64, equals it.
        if (request.path == "token" && request.Form()["code"] == "good" &&
            Base64(Sha256(request.Form()["code_verifier"]), true) == challenge)
            answer = {200, "{\"access_token\": \"key\"}"};
        if (request.path == "account" && request.headers["authorization"] == "Bearer key")
            answer = {200, "{\"sub\": \"17\", \"name\": \"Ann\", \"email\": \"ann@example.org\"}"};
    }
    static bool Open(const std::string& address) {
        opened = address;
        return true;
    }
    // Cuts a value out of the opened address. For "state" it skips 5 + 2 characters, the name with
    // its "&" and "="; a value at the end runs to the end of the text. The name must be present
    // and not be the first parameter, which follows a "?".
    static std::string Value(const std::string& name) {
        size_t at = opened.find("&" + name + "=") + name.size() + 2;
        return opened.substr(at, opened.find('&', at) - at);
    }
};
}  // namespace

TEST_CASE("signing in with the browser") {
    Scene scene;
    AwaitedServices awaited;
    Player player;
    HttpServer server(Provider::Answer);
    Device::linkOpener = Provider::Open;
    BrowserSignIn signIn({server.Url() + "authorize", server.Url() + "token", server.Url() + "account"});
    signIn.SignIn("client", {player, &Player::HandleAccount});
    // SignIn has called Open by now, so the address can be read without a tick.
    Provider::challenge = Provider::Value("code_challenge");
    std::string back = Provider::Value("redirect_uri");
    // The redirect address arrives escaped. Each code of three characters becomes one, and the
    // search starts anew until none is left.
    for (const auto& [code, plain] : {std::pair("%3A", ":"), std::pair("%2F", "/")})
        for (size_t at; (at = back.find(code)) != std::string::npos;) back.replace(at, 3, plain);

    std::string state = Provider::Value("state"), query, expected;
    SUBCASE("gives the account") {
        query = "?code=good&state=" + state;
        expected = "17 ann@example.org;";
    }
    // A foreign state leaves the expected text empty: the sign-in goes on waiting and reports
    // nothing yet.
    SUBCASE("refuses what it did not begin") { query = "?code=good&state=guess"; }
    SUBCASE("reports a wrong code") {
        query = "?code=bad&state=" + state;
        expected = "no token ;";
    }
    SUBCASE("reports a player who declines") {
        query = "?error=access_denied&state=" + state;
        expected = "access_denied ;";
    }
    // Plays the part of the browser that returns to the redirect address.
    HttpClient::Send({.url = back + query}, {});
    for (int i = 0; i < 4; i++) World::Tick();
    CHECK(player.Take() == expected);
    // Moves the real clock past the patience of the sign-in. One that is still waiting gives up
    // now; one that was answered must not answer twice.
    Clock::real += 301;
    World::Tick();
    CHECK(player.Take() == (expected.empty() ? "nobody signed in ;" : ""));
    Device::linkOpener = nullptr;
}

TEST_CASE("events are written down, within bounds and without the player's key") {
    TestFiles files{};
    std::string file = files.Folder() + "analytics.log";
    auto analytics = std::make_unique<LocalAnalytics>(file);
    analytics->SetUser("secret0");
    analytics->Send(Analytics::levelEnd, {{"level", "07"}, {"star", int64_t(3)}, {"value", 0.5}});
    // The new object is made before the old one is destroyed, so for a moment two of them use the
    // same file.
    analytics = std::make_unique<LocalAnalytics>(file);  // the destructor of the old object has written everything
    std::string text = *ReadFile(file);
    CHECK(text.find("secret") == std::string::npos);
    CHECK(text.find("\"event\":\"level_end\",\"level\":\"07\",\"star\":3,\"value\":0.5}\n") != std::string::npos);
    // Makes 50 times 50,000 characters, 2.5 million in all, to push the log past its bound and
    // bring about the .old file that is read below.
    for (int i = 0; i < 50; i++) analytics->Send("long", {{"text", std::string(50000, 'x')}});
    analytics = nullptr;
    CHECK(ReadFile(file)->size() <= EventLog::mostBytes);
    CHECK(ReadFile(file + ".old")->size() <= EventLog::mostBytes);
}

TEST_CASE("the key to the player's account is random, and stays his") {
    TestFiles files{};
    std::string first = Device::SecretIn(files.Folder() + "first/"), second = Device::SecretIn(files.Folder() + "second/");
    CHECK(first.size() == 32);
    CHECK(first != second);
    CHECK(Device::SecretIn(files.Folder() + "first/") == first);
    using std::filesystem::perms;
    // Keeps just the permission bits of group and others, which must all be off for the file with
    // the key.
    perms others =
        std::filesystem::status(files.Folder() + "first/sign-in").permissions() & (perms::group_all | perms::others_all);
    CHECK(others == perms::none);

    // A player of an earlier version keeps the secret that it derived from the machine.
    std::filesystem::create_directories(files.Folder() + "old");
    std::filesystem::create_directories(files.Folder() + "older");
    // These folders exist but hold no key, unlike first and second, which did not exist. Both
    // therefore get the same derived secret.
    CHECK(Device::SecretIn(files.Folder() + "old/") == Device::SecretIn(files.Folder() + "older/"));
    CHECK(Device::Id() != Device::Secret());
}

TEST_CASE("only whole links of known kinds are opened") {
    ExpectedLog log;
    // This opener agrees to everything, so a refusal below comes from OpenLink itself.
    Device::linkOpener = [](const std::string&) { return true; };
    CHECK(Device::OpenLink("https://example.org/a?b=c%20d#e"));
    CHECK(Device::OpenLink("mailto:help@example.org?subject=Game_Ann"));
    for (const char* address :
         {"file:///etc/passwd", "--help", "https", "https://example.org/ -x", "https://example.org/\n", "https:`id`", ""})
        CHECK(!Device::OpenLink(address));
    Device::linkOpener = nullptr;
}

TEST_CASE("hash and text form of bytes") {
    std::string hash, bytes = Sha256("abc");
    // The unsigned type keeps bytes above 127 from turning negative, and 02 keeps leading zeros.
    for (unsigned char c : bytes) hash += fmt::format("{:02x}", c);
    CHECK(hash == "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    // 119 is 64 + 55, the longest text that fits two blocks: the end mark takes 1 byte and the
    // length 8, which fills the second block to 64.
    CHECK(Base64(Sha256(std::string(119, 'a')), true) == "MeulHDE6XAgiat8Y1KNZz9_Y0ugWsT9K-VL36mWE3Ps");
    // The first three bytes give the values 62, 63, 63, 62, the two characters in which the URL
    // form differs. The fourth byte leaves a rest that is padded here and not in the URL form.
    CHECK(Base64("\xFB\xFF\xFE!") == "+//+IQ==");
    CHECK(Base64("\xFB\xFF\xFE!", true) == "-__-IQ");
}
