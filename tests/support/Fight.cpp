/*
 * Turns a short script into a fight and the fight into a text that can be compared. Do splits the
 * script into commands, and DoOne carries out each on the attacker. The victim and the movement
 * recorders report what reaches them at once through Tell, while Listen finds new effects, shots
 * and pushes by comparing with what it saw before. Everything lands in one list in order, which
 * Outcome joins.
 */
#include "tests/support/Fight.hpp"

#include <regex>
#include <sstream>
#include <stdexcept>

#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "game/combat/animation/IAnimation.hpp"
#include "game/combat/bullets/BulletPool.hpp"
#include "game/combat/bullets/HitVolume.hpp"
#include "game/combat/effects/EffectPool.hpp"
#include "game/combat/units/UnitCollision.hpp"
#include "game/combat/units/UnitManager.hpp"

// Shared by all fights, since the recorders have no link to the fight they belong to. Two fights
// at the same time would mix their outcomes.
static std::vector<std::string> told;
void Fight::Tell(const std::string& what) { told.push_back(what); }

static std::string Text(float value) { return fmt::format("{:.4g}", std::round(value * 100) / 100 + 0.f); }
static std::string Text(Vector2 value) { return Text(value.x) + " " + Text(value.y); }

// ---- recorders

// A victim that records everything that is done to it. It takes damage as usual, but cannot be knocked or held.
struct COMPONENT(FightVictim, DynamicUnit) {
    // Told before the base class runs, so that anything the damage sets off comes later in the
    // outcome.
    void TakeDamage(const Hit& hit) override {
        Fight::Tell(fmt::format("{} {} {}{}", Text(hit.damage), NameOf(hit.damageType), NameOf(hit.attackType),
                                hit.canCrit ? " may crit" : ""));
        DynamicUnit::TakeDamage(hit);
    }
    void DoKnockBase(DynamicUnit&, Vector2, KnockoutType type, float strength) override {
        Fight::Tell("knock " + NameOf(type) + (strength != 0 ? " " + Text(strength) : ""));
    }
    void DoKnockBaseXY(DynamicUnit&, Vector2 direction, KnockoutType type, float x, float y) override {
        Fight::Tell("knock " + NameOf(type) + " " + Text(direction * Vector2(x, y)));
    }
    void SetIsHolding(bool isHolding, const HoldingUnitData&) override { Fight::Tell(isHolding ? "held" : "freed"); }
};

// Records where its unit is sent. It arrives only when the test says so.
struct COMPONENT(FightMovement, IMovement) {
    // The attacker gets several of these recorders; this is the one that moved last, whichever it
    // was, for the command "arrive".
    static inline Ref<FightMovement> last;
    void Move(Vector2 position, float moveSpeed, MoveComplete moveComplete) override {
        Fight::Tell("move " + Text(position - Position()) + " at " + Text(moveSpeed));
        last = this;
        IMovement::Move(position, moveSpeed, std::move(moveComplete));
    }
    void Arrive() {
        SetPosition(targetPosition);
        InvokeMoveFinish(true);
    }
};

// ---- the stage

Fight::Fight(const std::string& unit)
    : field{{"Enemy/0501_NPC.txt", "0501_NPC + FightVictim\n  Model + SkeletonAnimation skeleton=Test/Any"}} {
    // A path has no space, a template does. In "Enemy/1001_Hoblin", skipping six characters from
    // the slash passes "/1001_" and leaves the name of the type.
    bool isPath = unit.find(' ') == unit.npos;
    std::string text = isPath ? Content::Read(unit + ".txt").value() : unit;
    type = isPath ? Parse<UnitType>(unit.substr(unit.rfind('/') + 6)).value() : UnitType::Dummy;

    std::string path = UnitManager::GetPath(type);
    // The first word of an inline template is replaced by the file name that belongs to Dummy,
    // because the unit is spawned by type and found under that path.
    if (!isPath) text.replace(0, text.find(' '), path.substr(path.rfind('/') + 1));
    WriteFile(field.files.Folder() + path + ".txt",
              std::regex_replace(text, std::regex("skeleton=\\S+( skins=\\[.*?\\])?"), "skeleton=Test/Any"));
    told.clear();
}

DynamicUnit& Fight::Place(UnitType type, TeamType team, Vector2 position) {
    DynamicUnit& unit = field.Spawn(type, team, position);
    unit.myRigid->mass = 1;  // makes the speed after a push equal to its strength
    return unit;
}

// Units are placed only when first needed, so that values set at the start of a script are in
// place before the attacker spawns. Later calls do nothing.
void Fight::Begin() {
    if (victim) return;
    attacker = Place(type, TeamType::Enemy, {0, 0});
    victim = Place(UnitType::NPC, TeamType::Ally, {1, 0});
    attacker->target = victim;
    // Each kind of movement gets its own recorder in place of the real driver, so a move is
    // reported and does not end by itself.
    for (auto driver :
         {&DynamicUnit::unitMovement, &DynamicUnit::unitJump, &DynamicUnit::unitMoveSkill, &DynamicUnit::unitMoveSkillPhysic}) {
        FightMovement& spy = attacker->Object().Add<FightMovement>();
        spy.Init();
        (*attacker).*driver = spy;
    }
    // Listening once marks the effects and shots that already exist as known; clearing afterwards
    // drops everything that spawning has caused.
    Listen();
    told.clear();
}

// ---- a case

void Fight::Do(const std::string& doing) {
    std::istringstream commands(doing);
    for (std::string command; std::getline(commands, command, ';');) {
        std::istringstream words(command);
        std::string verb, first, second;
        words >> verb >> first >> second;
        // For "stun_time=2" the value is set and the loop goes on without Begin, which would spawn
        // the units too early.
        if (size_t equals = verb.find('='); equals != verb.npos) {
            field.SetValue(type, verb.substr(0, equals), std::stof(verb.substr(equals + 1)));
            continue;
        }
        Begin();
        DoOne(verb, first, second);
        // Listening after every command keeps the outcome in the order of the script.
        Listen();
    }
}

void Fight::DoOne(const std::string& verb, const std::string& first, const std::string& second) {
    // The collision handler is called directly, so the hit does not depend on where the two units
    // stand.
    auto touch = [&] { attacker->Get<UnitCollision>()->OnTrigger(*victim, *victim->Get<Collider>()); };
    auto send = [&](const std::string& event, int number) {
        attacker->unitAnimation->OnAnimationEvent(Parse<AnimationEventType>(event).value(), number);
    };
    int number = second.empty() ? 0 : std::stoi(second);
    if (verb == "attack") attacker->Attack();
    else if (verb == "skill") attacker->PlaySkill(*attacker->GetSkillActiveID(std::stoi(first)), victim->Position());
    else if (verb == "play") attacker->SetAnimation(Parse<AnimationType>(first).value());
    else if (verb == "event") send(first, number);
    else if (verb == "touch") touch();
    else if (verb == "hit") {
        // The event comes first, since it chooses the hit box that the touch then uses.
        send("hitbox", std::stoi(first));
        touch();
    } else if (verb == "shot") {
        IBullet& shot = *BulletPool::Instance()->Object().Children().back()->Get<IBullet>();
        shot.bulletData.onEnter(shot, victim.Get());
    } else if (verb == "arrive") FightMovement::last->Arrive();
    else if (verb == "air") {
        attacker->isGrounded = false;
        attacker->SetPosition({0, 3});
    } else if (verb == "wait") {
        World::Run(std::stof(first));
        // Takes the present speeds as the new baseline.
        speed = attacker->GetVelocity();
        otherSpeed = victim->GetVelocity();  // so that Listen reports only later pushes
    } else throw std::invalid_argument("a fighter cannot " + verb);
}

// An object is recognised by its first component, and is told only the first time it is seen in
// its pool.
void Fight::Listen() {
    auto tellNew = [&](SceneObject& pool, auto tell) {
        for (SceneObject* object : pool.Children()) {
            Component& one = *object->Components().front();
            if (!known.Contains(one)) {
                known.Add(one);
                tell(*object);
            }
        }
    };
    tellNew(EffectPool::Instance()->Object(),
            [](SceneObject& object) { Tell("effect " + object.name + " " + Text(object.Get<IEffect>()->effectData.duration)); });
    tellNew(BulletPool::Instance()->Object(), [](SceneObject& object) {
        const BulletData& data = object.Get<IBullet>()->bulletData;
        // A shot with a HitVolume does not fly, so only its name is told.
        bool isFlying = !object.Get<HitVolume>();
        Tell("shot " + object.name + (isFlying ? " " + Text(data.endPosition - *data.startPosition) : ""));
    });
    // Tells a speed only when it has changed and is not near zero: from rest to 3 2 gives "push 3
    // 2", while coming to a stop just updates the stored value.
    auto tellPush = [](const DynamicUnit& unit, Vector2& before, const char* word) {
        Vector2 now = unit.GetVelocity();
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

// Every case gets a fresh fight, so none depends on the one before. The texts must match exactly,
// so an unexpected extra event fails the case as well as a missing one.
void Fight::Check(const std::string& unit, const std::vector<Case>& cases) {
    for (const Case& each : cases) {
        Fight fight(unit);
        fight.Do(each.doing);
        INFO(each.doing);
        CHECK(fight.Outcome() == each.outcome);
    }
}
