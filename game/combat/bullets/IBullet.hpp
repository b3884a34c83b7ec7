// What hits without a hit box: arrows, spells, and volumes that stay for a few ticks and report whom they touch. It only says
// whom; who fired it deals the damage. GamePlayUtility::GetAndInitBullet fires one.
#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/combat/bullets/BulletData.hpp"
#include "game/core/IPoolItem.hpp"

struct Collider;

COMPONENT_BASE(IBullet, Component, IPoolItem) {
    // ---- its life. Classes write their part as hooks, which run after those of their base:
    //   OnSetData   bulletData is there      OnInit   it flies      OnRevoke   it ends
    virtual void SetData(const BulletData& data) final;
    virtual void Init() final;
    virtual void Dispose() final;  // ends it, whoever calls; nothing the second time. Calls nobody back
    void PushToPool() override;

    BulletData bulletData;
    DynamicUnit* Attacker() const;
    bool IsBulletAlly() const;
    bool IsRunning() const { return isRunning; }

    void OnCreate(Hook) override;
    void OnInit(Hook) override;

protected:
    void TurnTo(Vector2 way);
    void Finish();                                 // calls back and ends
    virtual void HandleOnEnter(Collider & other);  // reports the unit, if it may
    virtual void HandleOnExit(Collider & other);

private:
    bool isRunning = false, isDispose = false;
};
