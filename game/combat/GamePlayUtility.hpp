// Small battle functions shared by units, tables and screens, and the creation of effects and bullets.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/animation/AnimationType.hpp"
#include "game/combat/bullets/BulletData.hpp"
#include "game/combat/effects/EffectData.hpp"
#include "game/combat/effects/EffectPositionType.hpp"
#include "game/combat/units/AttackType.hpp"
#include "game/combat/units/TeamType.hpp"
#include "game/core/constants/StatType.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/items/CustomStatKeyType.hpp"

struct Body;
struct DynamicUnit;
struct IBullet;
struct IEffect;
struct SkeletonAnimation;
enum class CampaignType : int;
enum class ChapterMode : int;
enum class GameMode : int;
enum class ItemType : int;
enum class StatusType : int;

class GamePlayUtility {
public:
    // ---- kinds
    static bool IsHero(UnitType unitType) { return int(unitType) >= 0 && int(unitType) < 500; }
    static bool IsEnemy(UnitType unitType) { return int(unitType) >= 500; }
    static bool IsUnitFace1(UnitType unitType);  // whether it is the first form of a boss with two forms
    static bool IsUnitFace2(UnitType unitType);  // whether it is the second form of such a boss
    static TeamType IsReverse(TeamType teamType) { return teamType == TeamType::Enemy ? TeamType::Ally : TeamType::Enemy; }
    static bool IsNormalAttack(AttackType type) { return type <= AttackType::ComboAir; }
    static bool IsSkillAttack(AttackType type) {
        return (type >= AttackType::Skill_0 && type <= AttackType::Skill_5) || type >= AttackType::Skill_6;
    }

    static bool IsControlStatus(StatusType type);      // whether the status limits what a unit can do
    static bool IsValidComsumable(ItemType itemType);  // whether it is a fragment of equipment
    static bool IsWeaponUltimateProSelect(ItemType itemType);

    // Signs the player in before the use of a server feature, and tells `complete` whether that succeeded. Without a synced
    // clock, it shows a toast and never calls `complete`. canShowNotiWhenFail: also shows a toast if the sign-in fails.
    static void Login(Action<bool> complete, bool canShowNotiWhenFail);

    // ---- families of animations
    static bool IsAnimationIdle(AnimationType type);
    static bool IsAnimationMove(AnimationType type);
    static bool IsAnimationComboAttack(AnimationType type);
    static bool IsAnimationComboAttackNoAir(AnimationType type);
    static bool IsAnimationAirAtk(AnimationType type);
    static bool IsAnimationDashAttack(AnimationType type);
    static bool IsAnimationChargeDashAttack(AnimationType type);
    static bool IsAnimationJumpStart(AnimationType type);
    static bool IsAnimationJumpEnd(AnimationType type);
    static bool IsAnimationGetHurt(AnimationType type);
    static bool IsAnimationApearStandBy(AnimationType type);
    static bool IsAnimationParalyze(AnimationType type);
    static bool IsAnimationKnock(AnimationType type);
    static bool IsAnimationKnocked(AnimationType type);

    // ---- skeletons of props and screens, which are played without an IAnimation
    // The length of the animation in seconds; 0 if the skeleton lacks it.
    static float GetTimeAnimation(const SkeletonAnimation& skeleton, AnimationType type);
    // Whether the skeleton has the animation.
    static bool ExitAnimationType(const SkeletonAnimation& skeleton, AnimationType type);
    // Does nothing if the skeleton lacks the animation. canIdle: the idle animation follows.
    static void SetAnimation(SkeletonAnimation& skeleton, AnimationType type, bool loop, bool canIdle);

    // ---- stages
    // The id of a stage for play counts and analytics: 12005 is difficulty 1, chapter 2, stage 5, all counted from 0.
    static int CalculateStageId(GameMode gameMode, int chapter, ChapterMode chapterMode, int stage);
    static std::string GetStageName(GameMode gameMode, int mapId, int stageId, bool isTutorial, CampaignType campaignType);

    // ---- stats. Config tables name a stat by CustomStatKeyType, units by StatType. Some stats exist in only one of the two.
    static CustomStatKeyType GetCustomStatKeyType(StatType statType);
    static StatType GetStatType(CustomStatKeyType key);
    static bool IsDefinePercent(StatType statType);  // whether the stat is stored as a percentage
    // Converts damage that ignores a fraction of the armor into raw damage with the same result against the full armor.
    static float GetDamageIgnoreArmor(float damage, float armor, float ignorePercent);
    static float GetDamageIgnoreResistance(float damage, float resistance, float ignorePercent) {
        return GetDamageIgnoreArmor(damage, resistance, ignorePercent);
    }

    // ---- effects and bullets. Fields that the data leaves out are taken from the template or the attacker.
    //     GetAndInitEffect(*explosion, {.victim = unit});
    //     GetAndInitEffect("Effect/StunEffect", {.attacker = unit, .victim = victim, .duration = 2});
    //     GetAndInitBullet(*bullet, {.attacker = unit, .endPosition = target->MiddlePosition(), .onEnter = {this,
    //     &Spider::HandleOnEnter}});
    template <class T>
        requires std::is_class_v<T>
    static T& GetAndInitEffect(const T& effect, const EffectData& data) {
        return static_cast<T&>(SpawnEffect(effect, data));
    }
    // Null, with an error in the log, if the template is missing.
    static IEffect* GetAndInitEffect(const std::string& path, const EffectData& data);
    template <class T> static T& GetAndInitBullet(const T& bullet, const BulletData& data) {
        return static_cast<T&>(SpawnBullet(bullet, data));
    }

    // ---- all units of the battle
    static void SetHoldOffHero();  // frees all allies whom an enemy is holding
    static void StopAndDesiableAllEnemy();

    // ---- ground and walls: GamePlayUtilityPlaces.cpp
    // The nearest ground in this direction; the start position if there is none.
    static Vector2 GetPositionGround(Vector2 startPosition, Vector2 direction, float distance);
    static Vector2 GetPositionGround(const DynamicUnit& unit);
    // These three tell whether a wall or the ground is in the way: within `width` around the unit's middle, within `height`
    // above its feet, or between the unit and `positionNext`.
    static bool IsCollisionObstacleAndGround(const DynamicUnit& unit, float width);
    static bool IsCollisionObstacleAndGroundCol(const DynamicUnit& unit, float height);
    static bool IsCollisionObstacleAndGround(const DynamicUnit& unit, Vector2 positionNext);
    // Returns positionNext, or the last point on the way there that the unit can reach.
    static Vector2 CheckCollisionObstacleAndGround(const DynamicUnit& unit, Vector2 positionNext);
    // Like CheckCollisionObstacleAndGround, but only the ground stops the unit.
    static Vector2 CheckCollisionGround(const DynamicUnit& unit, Vector2 positionNext);
    // Where a straight move ends: at its goal, or half a metre before the wall or ground that stops the unit.
    static Vector2 GetEndPosition(const DynamicUnit& unit, Vector2 direction, float range);
    static Vector2 GetEndPosition(const DynamicUnit& unit, Vector2 position);
    static Vector2 GetPositionTeleport(const DynamicUnit& unit, float range);  // a place towards the side with more space
    static Vector2 GetPositionTeleport(const DynamicUnit& unit, float range, bool forceLeft);  // false: to the right
    // Like GetEndPosition, but the move ends a metre before its goal, or before the wall or ground.
    static Vector2 GetEndPositionTeleport(const DynamicUnit& unit, Vector2 direction, float range);
    static Vector2 CalculateVelocity(Vector2 position, Vector2 target);  // the launch velocity of a jump that lands on the target
    static void AddForce(Body& body, Vector2 position, float time);      // sets the speed that reaches the position in that time

    // ---- reach, distance, places on units
    // The nearest position from which the target is in range.
    static Vector2 CalculateAttackPosition(Vector2 currentPosition, Vector2 targetPosition, float range);
    // Compares only the horizontal distance. A range of 0 counts as half a metre.
    static bool IsValidDistanceAttack(const DynamicUnit& unit, const DynamicUnit& target, float range);
    // The point at this distance from the start, in the direction of the end.
    static Vector2 CalculatorPositionEnd(Vector2 start, Vector2 end, float distance);
    static float CalculatorTimeMove(Vector2 start, Vector2 end, float moveSpeed) { return (end - start).Length() / moveSpeed; }
    static bool IsValidPostion(Vector2 position, Vector2 end, float distance) { return (end - position).Length() <= distance; }
    // Seconds until a shock wave reaches the target, if it spreads from `start` over `size` metres in timeMulti seconds.
    static float CalculateDelayTimeAOE(const DynamicUnit& target, Vector2 start, float size, float timeMulti);
    // The sender's position. If x or y is not 0, it replaces that coordinate.
    static Vector2 GetPosition(const Component& sender, float x, float y);
    static Vector2 GetEffectPosition(const DynamicUnit& unit, EffectPositionType type);
    static Vector2 VectorFollowFaceUnit(const DynamicUnit& unit, Vector2 direction);  // mirrored if the unit faces left
    static Vector2 GetForceDirection(float radians, bool isLeft);                     // backwards, at this angle to the ground
    static void SetLocalScaleFlip(SceneObject& object, bool isFlip);    // false mirrors the object, true does nothing
    static Vector2 RandomPosition(Vector2 position, float x, float y);  // x, y: largest distance from the position

private:
    using enum AnimationType;
    static IEffect& SpawnEffect(const IEffect& effect, EffectData data);
    static IBullet& SpawnBullet(const IBullet& bullet, BulletData data);
};
