// Reads and writes heroes and whole saves in a binary format for objects that refer to each other. The game server only stores
// these bytes; other players' games read them, so the input is untrusted. The reader accepts only the classes below and uses
// each object once, in the place that expects it. Anything else ends the reading without a result.
#include <cmath>
#include <cstring>
#include <map>
#include <set>
#include <stdexcept>

#include "engine/core/Log.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"

namespace {

// ---- the classes, with their stored members

struct Member {
    // Describe writes this name and TakeDescription looks it up. MEMBER takes it from the field,
    // so renaming a field makes stored data skip the old value or, if it is not a plain number,
    // fail to load.
    std::string name;
    const DataType* type;
    void* (*in)(void* object);  // finds the member in an object; if `in` is null, the member is written as null
};
struct RecordClass {
    const char* name;
    const DataType* type;
    std::vector<Member> members;
};
// clang-format off
#define MEMBER(Class, member) \
    Member{#member, &TypeOf<decltype(Class::member)>(), \
           [](void* object) -> void* { return &static_cast<Class*>(object)->member; }}
// clang-format on

std::vector<Member> WithBase(std::vector<Member> members, std::vector<Member> inherited, const std::string& base) {
    for (Member& member : inherited) member.name = base + "+" + member.name;
    members.insert(members.end(), inherited.begin(), inherited.end());
    return members;
}
// The finders cast a void pointer straight to the class named in MEMBER, so each class needs its
// own set: a derived object cast to BaseItem that way need not point at its base part.
template <class Item> std::vector<Member> OfItem() {
    Member forceShowLocal = MEMBER(Item, forceShowLocal);
    forceShowLocal.name = "ForceShowLocal";
    return {MEMBER(Item, id),         MEMBER(Item, quantity), MEMBER(Item, type), MEMBER(Item, itemId),
            MEMBER(Item, branchType), MEMBER(Item, isBlack),  forceShowLocal};
}

const std::vector<RecordClass>& Classes() {
    using Hero = UnitUserData;
    using Skill = UnitSkillItemData;
    using Skin = UnitSkinUserData;
    using Piece = AccessoryItem;
    using MainStat = MainStatUserData;
    using SubStat = SubStatUserData;
    // Built once and not changed afterwards: Writer uses the addresses of these entries as keys,
    // and Reader keeps pointers to entries and members. The order of members decides the order of
    // writing; reading follows the description in the stream.
    static const std::vector<RecordClass> classes{
        {"Data.User.UnitUserData",
         &TypeOf<Hero>(),
         {MEMBER(Hero, level), MEMBER(Hero, unitType), MEMBER(Hero, exp), MEMBER(Hero, skills), MEMBER(Hero, isUnlocked),
          MEMBER(Hero, skillSelects), MEMBER(Hero, passiveSkills), MEMBER(Hero, skins), MEMBER(Hero, showNotiSkin),
          MEMBER(Hero, activeNewSkill), MEMBER(Hero, equipments), MEMBER(Hero, CanSkill)}},
        {"Data.User.UnitSkillItemData", &TypeOf<Skill>(), WithBase({MEMBER(Skill, level)}, OfItem<Skill>(), "BaseItem")},
        {"Data.User.UnitSkinUserData", &TypeOf<Skin>(), {MEMBER(Skin, type), MEMBER(Skin, idEquiped), MEMBER(Skin, idShowed)}},
        {"Data.User.AccessoryItem", &TypeOf<Piece>(),
         WithBase({MEMBER(Piece, heroEquipment), MEMBER(Piece, level), MEMBER(Piece, exp), MEMBER(Piece, mainStats),
                   MEMBER(Piece, subStats), MEMBER(Piece, awaken), MEMBER(Piece, runes), MEMBER(Piece, numberMaxRuneSoket)},
                  OfItem<Piece>(), "BaseItem")},
        {"Data.User.MainStatUserData", &TypeOf<MainStat>(),
         WithBase(
             {MEMBER(MainStat, level), MEMBER(MainStat, upgrade), MEMBER(MainStat, promote), MEMBER(MainStat, numberPromote)},
             {MEMBER(MainStat, id), MEMBER(MainStat, value)}, "StatUserData")},
        {"Data.User.SubStatUserData",
         &TypeOf<SubStat>(),
         {MEMBER(SubStat, id), MEMBER(SubStat, value), MEMBER(SubStat, numberRefining), MEMBER(SubStat, level),
          MEMBER(SubStat, upgrade), Member{"localdata", &TypeOf<CustomStatItemData>(), nullptr}}},
        {"Data.Local.CustomStatItemData", &TypeOf<CustomStatItemData>(), {}},
        {"BaseItem", &TypeOf<BaseItem>(), OfItem<BaseItem>()}};
    return classes;
}
// Compares addresses, so TypeOf must give the same DataType for a class each time. The type must
// have an entry in Classes.
const RecordClass& ClassOf(const DataType& type) { return *std::ranges::find(Classes(), &type, &RecordClass::type); }

// ---- the format

enum Record : uint8_t {
    // These numbers are bytes of the format, so new entries must not shift them. The fixed
    // underlying type lets a Record hold any byte, which the reader can then compare and reject.
    Header,
    SameClass,  // the object has the same class as an earlier one
    DescribedClass = 5,
    Text,
    Reference = 9,
    Null,
    End,
    Library,
    NumberList = 15,
    ObjectList
};
enum Form : uint8_t { Plain, OtherClass = 4, Objects, Numbers = 7 };  // how a member is stored
enum Number : uint8_t { Bool = 1, Int = 8, Long, Float = 11 };
constexpr int rootId = 1, libraryId = 2;
constexpr const char* library = "Game";

Number NumberOf(const DataType& type) {
    switch (type.kind) {
        case DataType::Bool: return Bool;
        case DataType::Long: return Long;
        case DataType::Float: return Float;
        default: return Int;  // enumerations are stored as numbers, too
    }
}
size_t SizeOf(Number number) { return number == Bool ? 1 : number == Long ? 8 : 4; }
const DataType& ElementOf(const DataType& list) {
    return list.element->kind == DataType::Shared ? *list.element->element : *list.element;
}
// A list counts as Objects if its elements are records, directly or behind shared pointers, and
// otherwise as Numbers. Writer and Reader both ask this function, so a change here alters both
// sides together.
Form FormOf(const DataType& type) {
    if (type.kind == DataType::Record) return OtherClass;
    if (type.kind != DataType::List) return Plain;
    return ElementOf(type).kind == DataType::Record ? Objects : Numbers;
}

class Writer {
public:
    Writer() {
        Put(Header);
        Put(rootId);
        Put(-1);
        Put(1);
        Put(0);  // version 1.0 of the format
    }
    std::string WriteText(const std::string& text) {
        bytes.reserve(bytes.size() + text.size() + 32);  // avoids copying a whole save again when the last byte is added
        Put(Text);
        Put(rootId);
        PutText(text);
        Put(End);
        return std::move(bytes);
    }
    // Objects refer to others by number; the referenced objects follow.
    std::string WriteObject(const DataType& type, const void* object) {
        Put(Library);
        Put(libraryId);
        PutText(library);
        waiting.push_back({&type, const_cast<void*>(object)});
        // The list grows while it is walked, since PutObject and PutList append what they refer
        // to; nested data therefore costs no recursion. An index is used because appending can
        // move the entries.
        for (size_t i = 0; i < waiting.size(); i++) {
            // Must match the id that PutReference gave out: the root is 1, the library holds 2 and
            // the others follow. The first referenced object is entry 1 and gets 2 + 1 = 3;
            // PutReference computes 2 + 2 - 1 = 3 from the size after adding it.
            int id = i == 0 ? rootId : libraryId + int(i);
            if (waiting[i].type->kind == DataType::List) PutList(id, *waiting[i].type, waiting[i].value);
            else PutObject(id, ClassOf(*waiting[i].type), waiting[i].value);
        }
        Put(End);
        return bytes;
    }

private:
    template <class T> void Put(T value) { bytes.append(reinterpret_cast<const char*>(&value), sizeof value); }
    void PutText(std::string_view text) {
        // The length goes out in groups of seven bits, lowest first, with the high bit set while
        // more follow. 300 is 2 * 128 + 44, so it becomes the bytes 0xAC and 0x02; an empty text
        // still writes one zero byte.
        for (size_t rest = text.size();; rest >>= 7) {
            Put(uint8_t((rest & 0x7f) | (rest > 0x7f ? 0x80 : 0)));
            if (rest <= 0x7f) break;
        }
        bytes += text;
    }
    void PutReference(const DataType& type, void* value) {
        waiting.push_back({&type, value});
        Put(Reference);
        Put(libraryId + int(waiting.size()) - 1);
    }
    void PutObject(int id, const RecordClass& described, void* object) {
        // The first object of a class carries the description and lends it its id. If object 4 did
        // so, object 7 of the same class writes SameClass, 7, 4 and then directly its values.
        auto [known, isNew] = descriptions.emplace(&described, id);
        if (isNew) Describe(id, described);
        else {
            Put(SameClass);
            Put(id);
            Put(known->second);
        }
        for (const Member& member : described.members)
            if (!member.in) Put(Null);
            else if (FormOf(*member.type) == Plain)
                bytes.append(static_cast<char*>(member.in(object)), SizeOf(NumberOf(*member.type)));
            else PutReference(*member.type, member.in(object));
    }
    void Describe(int id, const RecordClass& described) {
        Put(DescribedClass);
        Put(id);
        PutText(described.name);
        Put(int(described.members.size()));
        // Names, forms and details stand in three separate runs, not member by member.
        // TakeDescription reads them in the same order.
        for (const Member& member : described.members) PutText(member.name);
        for (const Member& member : described.members) Put(FormOf(*member.type));
        for (const Member& member : described.members) {
            Form form = FormOf(*member.type);
            if (form == OtherClass) {
                PutText(ClassOf(*member.type).name);
                Put(libraryId);
            } else if (form != Objects) Put(form == Plain ? NumberOf(*member.type) : Int);
        }
        Put(libraryId);
    }
    void PutList(int id, const DataType& type, void* list) {
        auto [data, count] = type.items(list);
        bool isNumbers = FormOf(type) == Numbers;
        Put(isNumbers ? NumberList : ObjectList);
        Put(id);
        Put(int(count));
        if (isNumbers) {
            Put(Int);
            bytes.append(data, count * sizeof(int));
        } else
            for (size_t i = 0; i < count; i++) {
                // The step is the size of the stored element, which for a shared element is the
                // pointer; get then leads to the object behind it.
                void* item = data + i * type.element->size;
                PutReference(ElementOf(type), type.element->kind == DataType::Shared ? type.element->get(item) : item);
            }
    }

    struct Waiting {
        const DataType* type;
        void* value;
    };
    std::string bytes;
    std::vector<Waiting> waiting;
    std::map<const RecordClass*, int> descriptions;  // number of the object that first described each class
};

// Fills each object as it arrives. Objects are not nested, so the input cannot cause deep recursion; a list gets memory only
// for elements that the remaining input can hold.
class Reader {
public:
    // Keeps a view, not a copy, so the bytes must outlive the Reader.
    explicit Reader(std::string_view bytes) : rest(bytes) {
        Expect(Header);
        Expect(rootId);
        Expect(-1);
        Expect(1);
        Expect(0);
    }
    std::string ReadText() {
        Expect(Text);
        Expect(rootId);
        std::string text(TakeText());
        Expect(End);
        Need(rest.empty());
        return text;
    }
    void ReadObject(const DataType& type, void* object) {
        Expect(Library);
        Expect(libraryId);
        Need(TakeText() == library);
        // The root is awaited like an object that was referred to, so the loop needs no special
        // case. It is filled in place: if reading throws, it stays half filled and must be
        // dropped.
        awaited[rootId] = {&type, object};
        while (true) {
            Record record = Take<Record>();
            if (record == End) break;
            int id = Take<int>();
            // A record is accepted only if an earlier reference asked for its id. Its entry is
            // taken out, so a second record with the same id fails. The entry also supplies the
            // expected type and the target.
            auto place = awaited.extract(id);
            Need(!place.empty() && used.insert(id).second);
            auto [type, value] = place.mapped();
            if (record == NumberList || record == ObjectList) TakeList(record, *type, value);
            else TakeObject(record, id, *type, value);
        }
        Need(rest.empty() && awaited.empty());
    }

private:
    struct Place {
        const DataType* type;
        void* value;
    };
    struct Column {            // a member as the writer described it
        const Member* member;  // null: only a newer version of the game has this member
        Number number;
    };
    struct Description {
        const RecordClass* described;
        std::vector<Column> columns;
    };

    static void Need(bool isSound) {
        if (!isSound) throw std::invalid_argument("a damaged object stream");
    }
    std::string_view TakeBytes(size_t count) {
        Need(count <= rest.size());
        std::string_view bytes = rest.substr(0, count);
        rest.remove_prefix(count);
        return bytes;
    }
    template <class T> T Take() {
        T value;
        std::memcpy(&value, TakeBytes(sizeof value).data(), sizeof value);
        return value;
    }
    template <class T> void Expect(T value) { Need(Take<T>() == value); }
    std::string_view TakeText() {
        size_t length = 0;
        for (int shift = 0;; shift += 7) {
            uint8_t byte = Take<uint8_t>();
            length |= size_t(byte & 0x7f) << shift;
            if (byte < 0x80) break;
            // Lets four bytes have the high bit set, at shifts 0 to 21; the fifth, at shift 28,
            // must be the last. TakeBytes then checks the length against the remaining input.
            Need(shift < 28);
        }
        return TakeBytes(length);
    }

    void TakeReference(const DataType& type, void* value) {
        Expect(Reference);
        int id = Take<int>();
        // An id that is already used or awaited is refused, so two places cannot share an object
        // and no cycle can arise. The address is kept until the object arrives and must stay valid
        // that long.
        Need(!used.contains(id) && awaited.emplace(id, Place{&type, value}).second);
    }
    void TakeNumber(const DataType& type, void* value) {
        if (type.kind == DataType::Bool) {
            uint8_t flag = Take<uint8_t>();
            Need(flag <= 1);
            *static_cast<bool*>(value) = flag;
            return;
        }
        std::string_view bytes = TakeBytes(type.size);
        std::memcpy(value, bytes.data(), bytes.size());
        // Infinity and NaN are refused. Comparisons such as < and > are false for NaN, so it could
        // slip through later limits.
        if (type.kind == DataType::Float) Need(std::isfinite(*static_cast<float*>(value)));
    }

    void TakeObject(Record record, int id, const DataType& type, void* object) {
        Need(type.kind == DataType::Record);
        if (record == DescribedClass) descriptions[id] = TakeDescription();
        else Need(record == SameClass);
        // A described object uses the description it just brought; otherwise another id follows,
        // that of the object that brought it. The description must be for the class that the place
        // expects.
        auto found = descriptions.find(record == DescribedClass ? id : Take<int>());
        Need(found != descriptions.end() && found->second.described == &ClassOf(type));
        // Members that the stream lacks keep the values they had. Those unknown here are skipped
        // by their size, which works because TakeDescription accepts unknown members only as plain
        // numbers.
        for (const auto& [member, number] : found->second.columns)
            if (!member) TakeBytes(SizeOf(number));
            else if (!member->in) Expect(Null);
            else if (FormOf(*member->type) == Plain) TakeNumber(*member->type, member->in(object));
            else TakeReference(*member->type, member->in(object));
    }
    Description TakeDescription() {
        std::string_view name = TakeText();
        auto described = std::ranges::find(Classes(), name, &RecordClass::name);
        Need(described != Classes().end());
        int count = Take<int>();
        Need(count >= 0 && size_t(count) <= rest.size());
        std::set<std::string_view> names;
        std::vector<const Member*> members;
        for (int i = 0; i < count; i++) {
            std::string_view memberName = TakeText();
            Need(names.insert(memberName).second);  // a duplicate would fill one place twice
            auto member = std::ranges::find(described->members, memberName, &Member::name);
            members.push_back(member == described->members.end() ? nullptr : &*member);
        }
        for (const Member* member : members) Expect(member ? FormOf(*member->type) : Plain);
        Description description{&*described, {}};
        for (const Member* member : members) {
            Form form = member ? FormOf(*member->type) : Plain;
            if (form == OtherClass) {
                Need(TakeText() == ClassOf(*member->type).name);
                Expect(libraryId);
            }
            Number number = form == Plain || form == Numbers ? Take<Number>() : Int;
            Need(number == Bool || number == Int || number == Long || number == Float);
            // The kind must fit the field: a Long for an int field would leave four of its eight
            // bytes to be read as the next member.
            if (member && form == Plain) Need(number == NumberOf(*member->type));
            description.columns.push_back({member, number});
        }
        Expect(libraryId);
        return description;
    }

    void TakeList(Record record, const DataType& type, void* list) {
        Need(type.kind == DataType::List && (record == NumberList) == (FormOf(type) == Numbers));
        int count = Take<int>();
        if (record == NumberList) Expect(Int);
        // A reference takes 1 + 4 = 5 bytes and a number 4, so with 100 bytes left a list can have
        // at most 20 objects or 25 numbers. The check has to stand before resize, which takes the
        // memory.
        size_t sizeOfEach = record == NumberList ? sizeof(int) : sizeof(uint8_t) + sizeof(int);
        Need(count >= 0 && size_t(count) <= rest.size() / sizeOfEach);
        // Must come before the addresses of elements are taken: TakeReference keeps them until the
        // objects arrive, and a later resize could move the elements.
        type.resize(list, size_t(count));
        char* data = type.items(list).data;
        for (int i = 0; i < count; i++) {
            void* item = data + size_t(i) * type.element->size;
            if (record == NumberList) TakeNumber(*type.element, item);
            else TakeReference(ElementOf(type), type.element->kind == DataType::Shared ? type.element->make(item, true) : item);
        }
    }

    std::string_view rest;
    std::map<int, Place> awaited;  // objects that were referred to, but have not arrived yet
    std::set<int> used;
    std::map<int, Description> descriptions;
};

constexpr size_t mostBytesOfHero = 256 * 1024;  // far more than a real hero needs

}  // namespace

template <> std::string DataUtility::ObjectToByteArray(const std::string& text) { return Writer().WriteText(text); }
template <> std::string DataUtility::ObjectToByteArray(const UnitUserData& hero) {
    return Writer().WriteObject(TypeOf<UnitUserData>(), &hero);
}

// Turns damaged input into a null result and a warning. Exceptions of other types pass through.
template <class T, class Read> static std::shared_ptr<T> ReadOrNone(Read read) {
    try {
        return read();
    } catch (const std::invalid_argument& fault) {
        Log::Warning("[Data] {}", fault.what());
        return nullptr;
    }
}
template <> std::shared_ptr<std::string> DataUtility::ByteArrayToObject(std::string_view bytes) {
    return ReadOrNone<std::string>([&] { return std::make_shared<std::string>(Reader(bytes).ReadText()); });
}
template <> std::shared_ptr<UnitUserData> DataUtility::ByteArrayToObject(std::string_view bytes) {
    if (bytes.size() > mostBytesOfHero) return nullptr;
    auto hero = std::make_shared<UnitUserData>();
    auto read = ReadOrNone<UnitUserData>([&] {
        Reader(bytes).ReadObject(TypeOf<UnitUserData>(), hero.get());
        return hero;
    });
    // An unknown hero voids the whole result, while unknown skins and pieces are just taken out
    // below.
    if (!read || NameOf(read->unitType).empty()) return nullptr;
    // Drops skins that only a newer version of the game knows.
    std::erase_if(read->skins, [](auto& skin) { return NameOf(skin->type).empty(); });
    std::erase_if(read->equipments, [](auto& piece) { return !piece->IsKnown() || NameOf(piece->heroEquipment).empty(); });
    for (const auto& piece : read->equipments) {
        // Entries of other types go first, so that MakeValid starts from a list that holds runes
        // alone.
        std::erase_if(piece->runes, [](auto& rune) { return rune->type != ItemType::Rune; });
        piece->MakeValid();
        piece->InitRuneSoket(false);
    }
    return read;
}
