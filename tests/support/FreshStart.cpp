// Each test case finds the program as it is right after its start, whatever ran before: tests pass in any order.
#include <deque>

#include "engine/app/Harness.hpp"
#include "engine/core/Random.hpp"
#include "engine/services/Device.hpp"
#include "engine/sound/Sound.hpp"
#include "game/core/Singleton.hpp"
#include "tests/support/Support.hpp"

// The list is created on first use, so AddNotes also works while the static objects of other files
// are still being set up. A deque keeps references to its elements valid when more are appended,
// and AddNotes hands out such references.
static std::deque<std::string>& Notes() {
    static std::deque<std::string> all;
    return all;
}
std::string& AddNotes() { return Notes().emplace_back(); }

namespace {
// doctest calls a listener around each test case. Begin also runs on re-entry, because doctest
// repeats a test case from its top for further subcases, and each pass needs the same clean state.
struct FreshStart : doctest::IReporter {
    explicit FreshStart(const doctest::ContextOptions&) {}
    static void Begin() {
        Harness::Begin();
        Random::Seed(1);
        Sound::Close();
        Sound::listener = {};
        for (SoundKind kind : {SoundKind::Effect, SoundKind::Music}) Sound::SetVolume(kind, 1);
        SaveCompanions::BeginAnew();
        Device::network.reset();
        // Empties the strings but keeps the elements, since a removed one would leave its holder
        // with a dangling reference.
        for (std::string& notes : Notes()) notes.clear();
    }
    void test_case_start(const doctest::TestCaseData&) override { Begin(); }
    void test_case_reenter(const doctest::TestCaseData&) override { Begin(); }

    void report_query(const doctest::QueryData&) override {}
    void test_run_start() override {}
    void test_run_end(const doctest::TestRunStats&) override {}
    void test_case_end(const doctest::CurrentTestCaseStats&) override {}
    void test_case_exception(const doctest::TestCaseException&) override {}
    void subcase_start(const doctest::SubcaseSignature&) override {}
    void subcase_end() override {}
    void log_assert(const doctest::AssertData&) override {}
    void log_message(const doctest::MessageData&) override {}
    void test_case_skipped(const doctest::TestCaseData&) override {}
};
}  // namespace
REGISTER_LISTENER("FreshStart", 1, FreshStart);
