/*
 * Tests how records described by FIELD and KEYED turn into JSON and back, and how enumerations
 * turn into names and back. The small types below supply the special cases: inherited,
 * undescribed, null and nested members. Two kinds of input are told apart: faults in outside text
 * give warnings and leave members as they were, while slips in content files are logged as errors
 * with their place. The last test covers files that are read ahead.
 */
#include "engine/core/Data.hpp"

#include "engine/core/ContentAhead.hpp"
#include "engine/core/Math.hpp"
#include "tests/support/Support.hpp"

// The gap makes Epic 6, so a mix-up of value and position would show.
ENUM(Grade, None = -1, Common, Rare = 5, Epic)

namespace {
struct Item {
    FIELD(int, id);
    // The key in files is 07, which could not be the name of a C++ member.
    KEYED("07", float, rate, 0.9f);
};
struct Plain {
    // Without FIELD, a member stays out of the document, as the expected text below shows.
    Item notDescribed;
};
// Members of a base come first in the document, so time stands before name.
struct Inherited {
    FIELD(int64_t, time, 3);
};
struct Motto {  // one word in files
    std::string text;
    static std::optional<Motto> FromText(std::string_view text) { return Motto{std::string(text)}; }
    std::string ToText() const { return text; }
};
struct Save : Plain, Inherited {
    Item alsoNotDescribed;
    using Counts = std::map<Grade, int>;
    FIELD(std::string, name);
    FIELD(Grade, grade, Grade::Rare);
    FIELD(std::vector<std::shared_ptr<Item>>, items);
    // The alias is needed because the comma in the map's type would split the macro's arguments.
    FIELD(Counts, counts);
    FIELD(std::shared_ptr<Item>, none);
    FIELD(bool, isOpen, true);
    FIELD(Color, color);
    FIELD(Motto, motto);
};
}  // namespace

TEST_CASE("a record keeps its members, in order, through its document") {
    Save save;
    save.name = "\"\xC3\xA9\xFF\n";  // an invalid character must not make the save unreadable
    save.items = {std::make_shared<Item>()};
    save.counts[Grade::Epic] = 2;
    save.motto.text = "onwards_and_never_back_again";
    std::string text = ToJson(save);
    CHECK(text ==
          "{\"time\":3,\"name\":\"\\\"\xC3\xA9\xEF\xBF\xBD\\u000a\",\"grade\":5,\"items\":[{\"id\":0,\"07\":0.9}],"
          "\"counts\":{\"6\":2},\"none\":null,\"isOpen\":true,\"color\":\"ffffff\",\"motto\":\"onwards_and_never_back_again\"}");
    Save again;
    again.counts[Grade::Common] = 1;  // this value must be replaced, not kept beside the new ones
    CHECK(FromJson(text, again));
    CHECK(ToJson(again) == text);
    Save copy = DeepCopy(again);
    // The items are held by shared pointers, so a shallow copy would change the original's item,
    // too.
    copy.items[0]->id = 8;
    CHECK(again.items[0]->id == 0);
}

TEST_CASE("text from outside never stops the game") {
    ExpectedLog log;
    struct Case {
        const char* text;
        bool isDocument;
        const char* result;
    };
    Item untouched;
    untouched.id = 7;
    // Each case starts from id 7 and rate 0.9. Null, a wrong type, a fraction or a number too
    // large for an int leaves that member alone, and unknown keys are skipped. A list fills the
    // members by position, so [1] sets the id. A text that is not a complete document changes
    // nothing, even if a valid id stands before the fault.
    for (const Case& each : std::initializer_list<Case>{{R"({"id":3,"07":1,"new":[{}]})", true, R"({"id":3,"07":1})"},
                                                        {R"({"id":null,"07":"x"})", true, R"({"id":7,"07":0.9})"},
                                                        {R"({"id":3.7,"07":2})", true, R"({"id":7,"07":2})"},
                                                        {R"({"id":99999999999})", true, R"({"id":7,"07":0.9})"},
                                                        {R"([1])", true, R"({"id":1,"07":0.9})"},
                                                        {R"({"id":3)", false, R"({"id":7,"07":0.9})"},
                                                        {"", false, R"({"id":7,"07":0.9})"},
                                                        {R"({"id":3} x)", false, R"({"id":7,"07":0.9})"}}) {
        CAPTURE(each.text);
        Item item = untouched;
        CHECK(FromJson(each.text, item) == each.isDocument);
        CHECK(ToJson(item) == each.result);
    }
    Item item;
    // Such deep nesting would exhaust the stack of a parser that calls itself without a limit.
    CHECK_FALSE(FromJson(std::string(100000, '['), item));
    CHECK(log.Errors() == 0);  // errors in outside data are only logged as warnings
}

TEST_CASE("a slip in content is told with its file, line and path") {
    TestFiles files{{"save.json", "{ name=x\n  items=[{id=1} {idd=2}]\n  grade=Commn color=red time=soon }"}};
    ExpectedLog log;
    Save save;
    // Slips do not make the reading fail: it goes on after each, so that one run reports all four.
    CHECK(FromContent("save.json", save));
    CHECK(log.Has("save.json:2: items[1]: Item has no \"idd\" (did you mean id?)"));
    CHECK(log.Has("save.json:3: grade: Grade has no \"Commn\" (did you mean Common?)"));
    CHECK(log.Has("save.json:3: color: \"red\" is no Color"));
    CHECK(log.Has("save.json:3: time: \"soon\" is not a number"));
    CHECK(log.Errors() == 4);
}

TEST_CASE("enumerations know their names") {
    CHECK(NameOf(Grade::Epic) == "Epic");
    CHECK(LowerNameOf(Grade::Epic) == "epic");
    // A value without a name gives an empty text rather than an error.
    CHECK(NameOf(Grade(77)).empty());
    CHECK(Parse<Grade>("Rare") == Grade::Rare);
    // Numbers are accepted as well as names, but names must match in case.
    CHECK(Parse<Grade>("-1") == Grade::None);
    CHECK_FALSE(Parse<Grade>("rare"));
    CHECK(ValuesOf<Grade>() == std::vector{Grade::None, Grade::Common, Grade::Rare, Grade::Epic});
}

TEST_CASE("what is read ahead is given once, and dropped when others are asked for") {
    TestFiles files{{"Test/one.item", "{id=1}"}, {"Test/two.item", "{id=2}"}, {"Test/faulty.item", "{id=none}"}};
    ContentAhead::Read<Item>({"Test/one.item", "Test/faulty.item", "Test/none.item"});
    CHECK(!ContentAhead::Take<Item>("Test/faulty.item"));  // the error is only logged when the file is read directly
    CHECK(!ContentAhead::Take<Item>("Test/none.item"));
    // Asking for two drops one, which was read but never taken.
    ContentAhead::Read<Item>({"Test/two.item"});
    CHECK(!ContentAhead::Take<Item>("Test/one.item"));
    std::shared_ptr<Item> two = ContentAhead::Take<Item>("Test/two.item");
    // The inner parentheses are needed, since doctest cannot take && apart in a CHECK.
    CHECK((two && two->id == 2));
    // Two has been given already, so asking for it again does not make it available a second time.
    ContentAhead::Read<Item>({"Test/two.item"});
    CHECK(!ContentAhead::Take<Item>("Test/two.item"));
}
