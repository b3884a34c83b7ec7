/*
 * Passes requests from the main thread to a worker thread, and the replies back. Send prepares a
 * Transfer and hands it to the Worker, which moves it from added to running to finished while
 * libcurl does the network work. Answer, registered for World::Frame, takes the finished ones and
 * calls their receivers. A transfer has one owner at a time, and one lock guards the lists that
 * both threads use, so a transfer needs no lock of its own.
 */
#include "engine/services/HttpClient.hpp"

#include <curl/curl.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <condition_variable>
#include <memory>
#include <mutex>
#include <thread>

#include "engine/core/World.hpp"
#include "engine/services/HttpServer.hpp"

namespace {
// The library holds pointers to this object, its body and its headers instead of copies. It is
// therefore kept in a unique_ptr, so that its address stays the same when it moves between the
// lists.
struct Transfer {
    CURL* handle = curl_easy_init();
    curl_slist* headers = nullptr;
    std::string body;
    size_t mostText = 0;
    HttpReply reply;
    Action<const HttpReply&> answer;  // only used by the main thread
    uint64_t order = 0;

    ~Transfer() {
        curl_easy_cleanup(handle);
        curl_slist_free_all(headers);
    }
    static size_t Receive(char* part, size_t size, size_t count, void* self) {
        std::string& text = static_cast<Transfer*>(self)->reply.text;
        // Returning less than the size received makes libcurl stop with CURLE_WRITE_ERROR, which
        // Finish turns into an error text.
        if (text.size() + size * count > static_cast<Transfer*>(self)->mostText) return 0;
        text.append(part, size * count);
        return size * count;
    }
    void Prepare(HttpCall call);
    void Finish(CURLcode code);
};

using Transfers = std::vector<std::unique_ptr<Transfer>>;

// Runs the transfers on its own thread, because opening a secure connection takes several ticks.
class Worker {
public:
    Worker() {
        curl_global_init(CURL_GLOBAL_ALL);
        multi = curl_multi_init();
        thread = std::thread(&Worker::Run, this);
    }
    ~Worker() {
        // The flag is set before the wake-up, so that the thread sees it when its poll returns.
        // Only after the join may this thread touch the running transfers and take their handles
        // out of multi.
        isOver = true;
        curl_multi_wakeup(multi);
        thread.join();
        for (auto& transfer : running) curl_multi_remove_handle(multi, transfer->handle);
        curl_multi_cleanup(multi);
    }
    void Add(std::unique_ptr<Transfer> transfer) {
        open++;
        std::lock_guard guard(lock);
        added.push_back(std::move(transfer));
        curl_multi_wakeup(multi);
    }
    Transfers Take() {
        std::lock_guard guard(lock);
        open -= finished.size();
        return std::exchange(finished, {});
    }
    size_t Open() const { return open; }
    void Wait() {  // waits for an answer, but for a millisecond at most
        std::unique_lock guard(lock);
        if (finished.empty()) news.wait_for(guard, std::chrono::milliseconds(1));
    }

private:
    void Run() {
        while (!isOver) {
            Begin();
            int count = 0;
            curl_multi_perform(multi, &count);
            // The handle and the result are passed by value, because the message is no longer
            // valid once End removes the handle.
            while (CURLMsg* message = curl_multi_info_read(multi, &count))
                if (message->msg == CURLMSG_DONE) End(message->easy_handle, message->data.result);
            // Sleeps until a socket is ready, a wake-up arrives or a second has passed. A wake-up
            // sent before the poll begins is not lost: the poll then returns at once.
            curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
        }
    }
    void Begin() {
        std::lock_guard guard(lock);
        for (auto& transfer : added) {
            curl_multi_add_handle(multi, transfer->handle);
            running.push_back(std::move(transfer));
        }
        added.clear();
    }
    void End(CURL* handle, CURLcode code) {
        curl_multi_remove_handle(multi, handle);
        auto at = std::find_if(running.begin(), running.end(), [&](auto& each) { return each->handle == handle; });
        (*at)->Finish(code);
        std::lock_guard guard(lock);
        finished.push_back(std::move(*at));
        running.erase(at);
        news.notify_one();
    }

    CURLM* multi;
    std::thread thread;
    std::mutex lock;
    std::condition_variable news;
    Transfers added, finished;  // protected by the lock
    Transfers running;          // only used by the worker thread
    size_t open = 0;            // number of calls that have no answer yet; only used by the main thread
    std::atomic<bool> isOver = false;
};

Worker& GetWorker() {
    static Worker worker;
    return worker;
}
uint64_t sent = 0;

void Transfer::Prepare(HttpCall call) {
    auto set = [&](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
    mostText = call.mostText;
    set(CURLOPT_URL, call.url.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");  // redirects stay off, since they would send our headers to other servers
    if (call.url.starts_with("http://127.0.0.1")) set(CURLOPT_PROXY, "");
    set(CURLOPT_CONNECTTIMEOUT_MS, long(call.connectTimeOut * 1000));
    set(CURLOPT_TIMEOUT_MS, long(call.timeOut * 1000));
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_QUICK_EXIT, 1L);  // do not wait for name servers when the program ends
    set(CURLOPT_WRITEFUNCTION, &Receive);
    set(CURLOPT_WRITEDATA, this);
    auto addHeader = [&](std::string line) {
        std::erase_if(line, [](char c) { return c == '\r' || c == '\n'; });  // line breaks in a value could add headers
        headers = curl_slist_append(headers, line.c_str());
    };
    // A header written as "name:" would be dropped by libcurl; the semicolon makes it send the
    // name with an empty value.
    for (const auto& [name, value] : call.headers) addHeader(value.empty() ? name + ";" : name + ": " + value);
    if (call.isPost) {
        for (const auto& [name, value] : call.form)
            body += (body.empty() ? "" : "&") + HttpClient::Escape(name) + "=" + HttpClient::Escape(value);
        // A body replaces the form. The optional still has a value after its text is moved out, so
        // the next test holds.
        if (call.body) body = std::move(*call.body);
        if (call.body || call.form.empty()) addHeader("Content-Type:");  // removes the default type, which declares a form
        addHeader("Expect:");
        set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(body.size()));
        set(CURLOPT_POSTFIELDS, body.c_str());
    }
    set(CURLOPT_HTTPHEADER, headers);
}

void Transfer::Finish(CURLcode code) {
    long status = 0;
    curl_off_t connected = 0, retryAfter = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    // Stays 0 until the connection, including its encryption, is ready. This tells the two kinds
    // of time-out apart below.
    curl_easy_getinfo(handle, CURLINFO_PRETRANSFER_TIME_T, &connected);
    curl_easy_getinfo(handle, CURLINFO_RETRY_AFTER, &retryAfter);
    // A complete HTTP answer counts even if it reports an error: a 404 gives Answered with status
    // 404. Without an answer, the status stays 0.
    if (code == CURLE_OK) {
        reply.status = int(status);
        reply.retryAfter = double(retryAfter);
        return;
    }
    reply.end = code != CURLE_OPERATION_TIMEDOUT ? HttpEnd::Failed : connected ? HttpEnd::TimedOut : HttpEnd::ConnectionTimedOut;
    reply.error = code == CURLE_WRITE_ERROR ? "the answer is too long" : curl_easy_strerror(code);
    reply.text.clear();
}
}  // namespace

void HttpClient::Send(HttpCall call, Action<const HttpReply&> answer) {
    auto transfer = std::make_unique<Transfer>();
    transfer->Prepare(std::move(call));
    transfer->answer = std::move(answer);
    transfer->order = ++sent;
    GetWorker().Add(std::move(transfer));
}

void HttpClient::Answer() {
    // Without this, GetWorker would start the thread even in programs that send nothing.
    if (sent == 0) return;
    Worker& worker = GetWorker();
    Transfers finished = worker.Take();
    while (isAwaited && worker.Open() > 0) {
        HttpServer::ServeAll();  // the request may be for our own server
        worker.Wait();
        for (auto& transfer : worker.Take()) finished.push_back(std::move(transfer));
    }
    // Transfers can finish in a different order in each run. If 3, 1, 2 arrive together, they are
    // answered as 1, 2, 3, the order of sending.
    if (isAwaited) std::sort(finished.begin(), finished.end(), [](auto& a, auto& b) { return a->order < b->order; });
    for (auto& transfer : finished) transfer->answer(transfer->reply);
}
const bool HttpClient::isAnswering = World::On(World::Frame, Answer);

// For example, "a b&c" becomes "a%20b%26c". The library allocates the result, so curl_free must
// release it.
std::string HttpClient::Escape(std::string_view text) {
    std::unique_ptr<char, decltype(&curl_free)> escaped(curl_easy_escape(nullptr, text.data(), int(text.size())), curl_free);
    return escaped ? escaped.get() : "";
}
