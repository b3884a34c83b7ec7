/*
 * Turns a line of short commands into a fight between one unit and a victim that does not move,
 * and gives back what happened as one line of text. The fighters' files, skeletons and numbers are
 * made up in the constructor, so the outcome rests on the unit's own components. Overridden
 * methods of the victim and the movement drivers write to a shared log as they are called, while
 * Listen looks for new effects, shots and pushes after each command. Do carries out the commands,
 * Outcome joins the log, and Check repeats this with a new fight for each case.
 */
#include "tests/game/combat/Fight.hpp"

#include <regex>
#include <sstream>

#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "game/combat/BulletPool.hpp"
#include "game/combat/EffectPool.hpp"
#include "game/combat/IAnimation.hpp"
#include "game/combat/UnitCollision.hpp"
#include "game/combat/UnitManager.hpp"
#include "game/combat/UnitPool.hpp"
#include "game/items/CalculateUnitData.hpp"

// One log serves every fight and every spy, which have no fight to refer to. Two fights at once
// would mix their lines, so a new one empties it.
static std::vector<std::string> told;
void Fight::Tell(const std::string& what) { told.push_back(what); }

// Rounds to hundredths and then shows at most four digits, so 1000000 reads "1e+06". Adding zero
// turns a negative zero into a plain one: -0.001 gives "0" and not "-0".
static std::string Text(float value) { return fmt::format("{:.4g}", std::round(value * 100) / 100 + 0.f); }
static std::string Text(Vector2 value) { return Text(value.x) + " " + Text(value.y); }

// ---- spies

// Tells what is done to it and stands as before.
COMPONENT(FightVictim, DynamicUnit) {
    // The blow is told before it is carried out, so it stands in the log ahead of whatever it sets
    // off.
    void TakeDamage(const Hit& hit) override {
        Fight::Tell(fmt::format("{} {} {}{}", Text(hit.damage), NameOf(hit.damageType), NameOf(hit.attackType), hit.canCrit ? " may crit" : ""));
        DynamicUnit::TakeDamage(hit);
    }
    // Knocks are told but not carried out, so the victim stays where it is and the next command
    // meets it in the same place.
    void DoKnockBase(DynamicUnit&, Vector2, KnockoutType type, float strength) override {
        Fight::Tell("knock " + NameOf(type) + (strength != 0 ? " " + Text(strength) : ""));
    }
    void DoKnockBaseXY(DynamicUnit&, Vector2 direction, KnockoutType type, float x, float y) override {
        Fight::Tell("knock " + NameOf(type) + " " + Text(direction * Vector2(x, y)));
    }
    void SetIsHolding(bool isHolding, const HoldingUnitData&) override { Fight::Tell(isHolding ? "held" : "freed"); }
};

// Tells where its unit is sent, and waits to be told that it is there.
COMPONENT(FightMovement, IMovement) {
    // The driver that was sent last, whichever of the unit's drivers it is. The command "arrive"
    // goes to this one, so it needs a move before it.
    static inline Ref<FightMovement> last;
    void Move(Vector2 position, float moveSpeed, MoveComplete moveComplete) override {
        // The goal is told relative to the unit, so the text does not depend on where the unit has
        // got to.
        Fight::Tell("move " + Text(position - Position()) + " at " + Text(moveSpeed));
        last = this;
        IMovement::Move(position, moveSpeed, std::move(moveComplete));
    }
    void Arrive() {
        // The unit is put in place before the end is reported, so that what follows the move
        // already sees it at its goal.
        SetPosition(targetPosition);
        InvokeMoveFinish(true);
    }
};

// ---- the stage

static std::string AnySkeleton() {
    std::string text = "{bones=[{name=root} {name=rotate parent=0 position=[0 1]} {name=head parent=1 position=[0 0.6]}"
                       "{name=hitbox_0 parent=1 position=[1 0]} {name=target_fx_attack parent=1}]\nanimations=[";
    // Gives every pose with a value of zero or more an animation of one second, so a unit can play
    // whatever it asks for and the length is the same for all.
    for (const EnumTable::Entry& type : TableOf(AnimationType()).entries)
        if (type.value >= 0) text += "{name=" + type.name + " duration=1}\n";
    return text + "]}";
}

static void Fill(UnitData& numbers, UnitType type) {
    numbers.unitType = type;
    std::vector<float>& stats = numbers.levelStats.emplace_back().stats;
    // Everything not named below stays zero, such as armour and critical chance, so a blow is not
    // changed by them. With a damage of 100 the numbers in the log read like percentages.
    stats.assign(size_t(StatType::Last), 0);
    auto set = [&](StatType stat, float value) { stats[size_t(stat)] = value; };
    set(StatType::Health, 1000000), set(StatType::Damage, 100), set(StatType::AttackSpeed, 1), set(StatType::MoveSpeed, 5);
    set(StatType::MoveFastSpeed, 8), set(StatType::Range, 5), set(StatType::DetectRange, 10);
    // The results are dropped: the calls are made for the entries they leave behind, which
    // SetValue goes through.
    for (SkillData* skills : {&numbers.skillsData, &numbers.passiveSkillsData})
        for (int id = 0; id < 10; id++) skills->GetSkillData(id);
}

// Gives the value to all skills of the attacker, active and passive, so a case need not know which
// of them reads it. The victim's numbers are not touched.
void Fight::SetValue(const std::string& key, float value) {
    for (SkillData* skills : {&numbers.skillsData, &numbers.passiveSkillsData})
        for (auto& skill : skills->skills) {
            auto& row = skill->stats.emplace_back();
            row.key = Parse<CustomStatKeyType>(key).value();
            row.value = value;
            // Moves the new row from the end to the front: a, b, new becomes new, a, b. A value
            // set in a case thus wins over the default set earlier.
            std::rotate(skill->stats.rbegin(), skill->stats.rbegin() + 1, skill->stats.rend());  // the first of a key counts
        }
}

Fight::Fight(const std::string& unit) {
    // A text with a space describes a unit directly, one without is the path of a template.
    bool isPath = unit.find(' ') == unit.npos;
    std::string text = isPath ? Content::Read(unit + ".txt").value() : unit;
    // Skips the slash and the five characters of the number: in "Hero/0000_Zedivi" the slash is at
    // 4, so the name begins at 10.
    std::string name = isPath ? unit.substr(unit.rfind('/') + 6) : "Dummy";
    UnitType type = Parse<UnitType>(name).value();

    std::string path = UnitManager::GetPath(type);
    // The first word must match the name of the file it is stored under, so whatever the case
    // called its unit is replaced.
    if (!isPath) text.replace(0, text.find(' '), path.substr(path.rfind('/') + 1));
    files = std::make_unique<TestFiles>(std::initializer_list<std::pair<std::string, std::string>>{
        {path + ".txt", text},
        {"Enemy/0501_NPC.txt", "0501_NPC + FightVictim\n  Model + SkeletonAnimation skeleton=Test/Any"},
        {"Test/Any.skeleton", AnySkeleton()}});
    // Each skeleton named in the template gets the same made-up file. The search eats up the text
    // as it goes, so this has to come after the text was stored.
    for (std::smatch at; std::regex_search(text, at, std::regex("skeleton=(\\S+)")); text = at.suffix())
        WriteFile(files->Folder() + at[1].str() + ".skeleton", AnySkeleton());

    SceneObject::Make("Units").Add<UnitPool>();
    SceneObject::Make("Effects").Add<EffectPool>();
    SceneObject::Make("Shots").Add<BulletPool>();
    SceneObject::Make("Manager").Add<UnitManager>();
    Fill(numbers, type);
    Fill(otherNumbers, UnitType::NPC);
    // The two defaults differ, so a blow shows in its damage which of the two values it was
    // reckoned with.
    SetValue("damage_percent", 1);
    SetValue("damage_percent2", 2);
    told.clear();
}

DynamicUnit& Fight::Spawn(UnitType type, TeamType team, Vector2 position) {
    auto data = std::make_shared<CalculateUnitData>(type == UnitType::NPC ? otherNumbers : numbers, 0);
    DynamicUnit& unit = *UnitManager::Instance()->SpawnUnit(team, data, position);
    // Without gravity nothing falls between commands, and with a mass of 1 an impulse equals the
    // change of speed it makes.
    unit.gravityScale = unit.myRigid->gravityScale = 0, unit.myRigid->mass = 1;
    // The ground check is off, so the unit counts as standing until the command "air" says
    // otherwise.
    unit.isGrounded = true, unit.isCheckUpdateGround = false;
    return unit;
}

// ---- a case

void Fight::Do(const std::string& doing) {
    // Commands are divided by semicolons, as in "damage_percent=3;skill 0;wait 0.5". Missing words
    // stay empty, but a command made of spaces alone has no verb and ends in the exception of
    // DoOne.
    std::istringstream commands(doing);
    for (std::string command; std::getline(commands, command, ';');) {
        std::istringstream words(command);
        std::string verb, first, second;
        words >> verb >> first >> second;
        if (size_t equals = verb.find('='); equals != verb.npos) {
            // Assignments do not bring the fighters in, so those at the start of a line shape the
            // numbers the attacker is spawned with.
            SetValue(verb.substr(0, equals), std::stof(verb.substr(equals + 1)));
            continue;
        }
        if (!attacker) {
            attacker = Spawn(numbers.unitType, TeamType::Enemy, {0, 0});
            victim = Spawn(UnitType::NPC, TeamType::Ally, {1, 0});
            attacker->target = victim;
            // Puts a spy in place of each of these four drivers, so the unit is not really moved
            // by them and the case decides when it arrives.
            for (Ref<IMovement> DynamicUnit::*driver : {&DynamicUnit::unitMovement, &DynamicUnit::unitJump, &DynamicUnit::unitMoveSkill, &DynamicUnit::unitMoveSkillPhysic}) {
                FightMovement& spy = attacker->Object().Add<FightMovement>();
                spy.Init();
                (*attacker).*driver = spy;
            }
            // Marks what came with the spawning as known. The log is emptied after that, not
            // before, or those effects would be told as the unit's doing.
            Listen();
            told.clear();
        }
        DoOne(verb, first, second);
        // Effects, shots and pushes are looked for when the command is done, so they stand after
        // what the spies told during it, even if they came first.
        Listen();
    }
}

void Fight::DoOne(const std::string& verb, const std::string& first, const std::string& second) {
    auto touch = [&] { attacker->Get<UnitCollision>()->OnTrigger(*victim, *victim->Get<Collider>()); };
    auto send = [&](const std::string& event, int number) {
        attacker->unitAnimation->OnAnimationEvent(Parse<AnimationEventType>(event).value(), number);
    };
    // Read for every verb, so a second word must always be a number.
    int number = second.empty() ? 0 : std::stoi(second);
    if (verb == "attack") attacker->Attack();
    else if (verb == "skill") attacker->PlaySkill(*attacker->GetSkillActiveID(std::stoi(first)), victim->Position());
    else if (verb == "play") attacker->SetAnimation(Parse<AnimationType>(first).value());
    else if (verb == "event") send(first, number);
    else if (verb == "touch") touch();
    else if (verb == "hit") send("hitbox", std::stoi(first)), touch();
    else if (verb == "shot") {
        // The last child of the pool is taken as the newest shot. It is made to meet the victim
        // directly, without flying there.
        IBullet& shot = *BulletPool::Instance()->Object().Children().back()->Get<IBullet>();
        shot.bulletData.onEnter(shot, victim.Get());
    } else if (verb == "arrive") FightMovement::last->Arrive();
    else if (verb == "air" || verb == "ground") attacker->isGrounded = verb == "ground";
    else if (verb == "wait") World::Run(std::stof(first));
    else throw std::invalid_argument("a fighter cannot " + verb);
}

void Fight::Listen() {
    auto tellNew = [&](SceneObject& pool, auto tell) {
        for (SceneObject* object : pool.Children()) {
            Component& one = *object->Components().front();
            // An object is told the first time it is found and remembered by its first component,
            // so one that stays in the pool does not appear again after the next command.
            if (!known.Contains(one)) known.Add(one), tell(*object);
        }
    };
    tellNew(EffectPool::Instance()->Object(), [](SceneObject& object) {
        Tell("effect " + object.name + " " + Text(object.Get<IEffect>()->effectData.duration));
    });
    tellNew(BulletPool::Instance()->Object(), [](SceneObject& object) {
        const BulletData& data = object.Get<IBullet>()->bulletData;
        // The way is given from start to end, which shows direction and length wherever the
        // shooter stands.
        Tell("shot " + object.name + " " + Text(data.endPosition - *data.startPosition));
    });
    auto tellPush = [](const DynamicUnit& unit, Vector2& before, const char* word) {
        Vector2 now = unit.GetVelocity();
        // Tells a speed that has changed and is not zero. Going from 0 to 3 is told, staying at 3
        // or stopping is not, but the stop is remembered, so the next push to 3 is told again.
        if ((now - before).Length() > 0.01f && now.Length() > 0.01f) Tell(word + Text(now));
        before = now;
    };
    tellPush(*attacker, speed, "push ");
    tellPush(*victim, otherSpeed, "pushed ");
}

std::string Fight::Outcome() const {
    std::string all;
    for (const std::string& one : told) all += (all.empty() ? "" : ", ") + one;
    return all;
}

void Fight::Check(const std::string& unit, const std::vector<Case>& cases) {
    // The whole line is compared, so an event too many, one missing or two in another order fails
    // the case.
    for (const Case& each : cases) {
        Fight fight(unit);
        fight.Do(each.doing);
        INFO(each.doing);
        CHECK(fight.Outcome() == each.outcome);
    }
}
