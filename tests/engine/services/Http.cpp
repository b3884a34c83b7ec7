/*
 * Runs the HTTP client against servers in the same process and against bare sockets, and checks
 * what comes back. Caller sends calls and collects the replies, and Echo turns a request into one
 * line of text so that a test can compare all of it at once. While an Awaited exists, a single
 * World::Tick is expected to bring the replies of the calls under way; without it a test has to
 * tick repeatedly. That mode is a static flag of HttpClient, shared by the whole process.
 */
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <filesystem>

#include "engine/services/HttpClient.hpp"
#include "engine/services/local/LocalServer.hpp"
#include "tests/support/Support.hpp"

namespace {
struct Caller : Living {
    std::vector<HttpReply> replies;
    std::vector<int> order;
    void Handle(int number, const HttpReply& reply) {
        order.push_back(number);
        replies.push_back(reply);
    }
    // Needs a living Awaited, since it ticks just once and then takes the newest reply.
    HttpReply Ask(HttpCall call) {
        HttpClient::Send(std::move(call), {this, &Caller::Handle, 0});
        World::Tick();
        REQUIRE(!replies.empty());
        return replies.back();
    }
};

struct Awaited {
    Awaited() { HttpClient::isAwaited = true; }
    // Sets the flag to false instead of restoring what it was, so two Awaited objects must not
    // overlap.
    ~Awaited() { HttpClient::isAwaited = false; }
};

void Echo(HttpRequest& request, HttpAnswer& answer) {
    // Using an empty Ref makes the handler fail on purpose; the first test expects status 500 and
    // one logged error.
    if (request.path == "fault") Ref<Living>()->Exists();
    answer = {request.path == "missing" ? 404 : 200};
    // A header without a value still leaves its space. A GET of "missing" thus gives "GET missing"
    // and three spaces: one before each header and one before the body.
    answer.text =
        request.method + " " + request.path + " " + request.headers["auth-token"] + " " + request.headers["content-type"];
    for (const auto& [name, value] : request.query) answer.text += " " + name + "=" + value;
    for (const auto& [name, value] : request.Form()) answer.text += " " + name + "=" + value;
    if (request.Form().empty()) answer.text += " " + request.body;
    if (request.path == "long") answer.text.resize(HttpCall().mostText + 1);
}
}  // namespace

TEST_CASE("calls reach a server as they were meant, and its answers come back") {
    Scene scene;
    Awaited awaited;
    HttpServer server(Echo);
    Caller caller;
    std::string umlaut = "T\xC3\xA4g & N=8\r\n+%";
    struct {
        HttpCall call;
        std::string text;
        int status = 200;
    } cases[] = {
        {{.url = "time?provider=0&name=a%20b", .headers = {{"auth-token", "abc"}}}, "GET time abc  name=a b provider=0 "},
        {{.url = "missing", .headers = {{"auth-token", ""}}}, "GET missing   ", 404},
        {{.url = "raw", .isPost = true, .body = "{\"a\": 1}"}, "POST raw   {\"a\": 1}"},
        {{.url = "none", .isPost = true}, "POST none   "},
        {{.url = "form", .isPost = true, .form = {{"name", umlaut}, {"empty", ""}}},
         "POST form  application/x-www-form-urlencoded empty= name=" + umlaut},
        {{.url = "raw", .isPost = true, .body = std::string(3 << 20, 'x')}, "POST raw   " + std::string(3 << 20, 'x')},
    };
    for (auto& each : cases) {
        each.call.url = server.Url() + each.call.url;
        HttpReply reply = caller.Ask(each.call);
        CHECK(reply.end == HttpEnd::Answered);
        CHECK(reply.status == each.status);
        // Comparing the size and then 200 characters keeps a failed check from printing 3 MiB of
        // text.
        CHECK(reply.text.size() == each.text.size());
        CHECK(reply.text.substr(0, 200) == each.text.substr(0, 200));
    }
    ExpectedLog log;
    CHECK(caller.Ask({.url = server.Url() + "fault"}).status == 500);
    CHECK(log.Errors() == 1);
}

TEST_CASE("a server that does not answer as it should costs a call, never the game") {
    Scene scene;
    Awaited awaited;
    Caller caller;
    HttpServer server(Echo);
    int deaf = socket(AF_INET, SOCK_STREAM, 0);  // accepts connections and never answers
    sockaddr_in address = {};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    REQUIRE(bind(deaf, reinterpret_cast<sockaddr*>(&address), size) == 0);
    // The system completes connections to a listening socket without accept being called, so the
    // client connects and then waits in vain.
    REQUIRE(listen(deaf, 5) == 0);
    // Port 0 in `address` let the system pick a free port, which has to be read back for the URL.
    getsockname(deaf, reinterpret_cast<sockaddr*>(&address), &size);
    std::string url = fmt::format("http://127.0.0.1:{}/", ntohs(address.sin_port));

    HttpReply reply = caller.Ask({.url = url, .timeOut = 0.1});
    CHECK(reply.end == HttpEnd::TimedOut);
    CHECK(reply.status == 0);
    close(deaf);
    CHECK(caller.Ask({.url = url}).end == HttpEnd::Failed);
    CHECK(caller.Ask({.url = "file:///etc/passwd"}).end == HttpEnd::Failed);
    reply = caller.Ask({.url = server.Url() + "long"});
    CHECK(reply.end == HttpEnd::Failed);
    CHECK(reply.text.empty());
}

TEST_CASE("several calls are under way at once, and none reaches an owner that is gone") {
    Scene scene;
    HttpServer server(Echo);
    Caller caller;
    auto gone = std::make_unique<Caller>();
    for (int i = 0; i < 20; i++) {
        HttpClient::Send({.url = server.Url()}, {caller, &Caller::Handle, i});
        HttpClient::Send({.url = server.Url()}, {gone.get(), &Caller::Handle, i});
    }
    // Its calls are still under way, and a handler called from now on would touch freed memory.
    gone = nullptr;
    SUBCASE("the game goes on meanwhile") {
        for (int i = 0; i < 5000 && caller.order.size() < 20; i++) {
            World::Tick();
            usleep(1000);
        }
        // Replies may arrive in any order here, so only their numbers are compared. In the other
        // subcase they must already be in the order of sending.
        std::sort(caller.order.begin(), caller.order.end());
    }
    SUBCASE("one tick waits for all of them") {
        Awaited awaited;
        World::Tick();
    }
    REQUIRE(caller.order.size() == 20);
    CHECK(std::is_sorted(caller.order.begin(), caller.order.end()));
}

TEST_CASE("the local server answers only those who know its secret") {
    Scene scene;
    Awaited awaited;
    Caller caller;
    const std::string& url = LocalServer::Start();
    CHECK(caller.Ask({.url = url + "remote-configuration"}).status == 200);
    CHECK(caller.Ask({.url = url + "nothing"}).status == 404);
    CHECK(caller.Ask({.url = url.substr(0, url.find('/', 7)) + "/remote-configuration"}).status == 404);
}

TEST_CASE("another process cannot use up a server") {
    Scene scene;
    Awaited awaited;
    Caller caller;
    HttpServer server(Echo);
    auto connectTo = [&] {
        sockaddr_in address = {};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        address.sin_port = htons(uint16_t(std::stoi(server.Url().substr(server.Url().rfind(':') + 1))));
        int client = socket(AF_INET, SOCK_STREAM, 0);
        REQUIRE(connect(client, reinterpret_cast<sockaddr*>(&address), sizeof address) == 0);
        return client;
    };
    for (auto [request, status] : std::map<std::string, std::string>{
             {"POST / HTTP/1.1\r\nContent-Length: 99999999999999999999999\r\n\r\n", "413"}, {std::string(20000, 'x'), "431"}}) {
        int client = connectTo();
        send(client, request.data(), request.size(), MSG_NOSIGNAL);
        std::string reply(12, ' ');
        // MSG_DONTWAIT keeps recv from blocking, so the world goes on ticking for up to 5000
        // rounds until bytes arrive.
        for (int i = 0; i < 5000 && recv(client, reply.data(), reply.size(), MSG_DONTWAIT) < 0; i++) {
            World::Tick();
            usleep(1000);
        }
        CHECK(reply == "HTTP/1.1 " + status);
        close(client);
    }

    auto openFiles = [] { return size_t(std::ranges::distance(std::filesystem::directory_iterator("/proc/self/fd"))); };
    size_t before = openFiles();
    std::vector<int> silent;
    while (silent.size() < HttpServer::mostConnections + 40) {
        silent.push_back(connectTo());
        World::Tick();
    }
    // A client socket takes one descriptor of this process and the server's end another. Without
    // `before` and the clients, what is left belongs to the server's ends and must stay within the
    // limit, although 40 more clients have connected.
    CHECK(openFiles() - before - silent.size() <= HttpServer::mostConnections);
    CHECK(caller.Ask({.url = server.Url()}).status == 200);
    for (int client : silent) close(client);
}
