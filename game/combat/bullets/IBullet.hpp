// A projectile or a hit volume. It only reports the units it touches: its owner deals the damage in bulletData.onEnter, which
// is called even if the owner has left the battle since. GamePlayUtility::GetAndInitBullet fires a bullet.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/bullets/BulletData.hpp"
#include "game/core/IPoolItem.hpp"

struct Collider;

struct COMPONENT_BASE(IBullet, Component, IPoolItem) {
    // ---- life cycle. Subclasses write hooks, which run after those of their base:
    //   OnSetData   bulletData is set      OnInit   the bullet starts      OnRevoke   the bullet ends
    virtual void SetData(const BulletData& data) final;
    virtual void Init() final;
    virtual void Dispose() final;  // ends the bullet without callbacks; a second call does nothing
    void PushToPool() override;

    BulletData bulletData;
    DynamicUnit* Attacker() const;
    bool IsBulletAlly() const;
    bool IsRunning() const { return isRunning; }

    void OnCreate(Hook) override;
    void OnInit(Hook) override;

protected:
    void TurnTo(Vector2 way);
    void Finish();                                // calls onFinish and ends the bullet
    virtual void HandleOnEnter(Collider& other);  // calls onEnter if the bullet may hit this unit
    virtual void HandleOnExit(Collider& other);

private:
    bool isRunning = false, isDispose = false;
};
