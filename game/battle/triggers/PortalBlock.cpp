#include "engine/skeleton/SkeletonAnimation.hpp"
#include "game/battle/triggers/BlockType.hpp"
#include "game/battle/triggers/MapZone.hpp"

// A passage that closes when the hero enters, or is closed from the start.
struct COMPONENT(PortalBlock, MapZone) {
    FIELD(BlockType, blockType);
    CHILD(SkeletonAnimation, block);  // the wall that closes the passage

    void OnCreate(Hook) override { block->SetActive(false); }
    void OnStart(Hook) override {
        if (blockType != BlockType::Normal) Close();
    }

protected:
    void Enter(DynamicUnit&) override { Close(); }

private:
    void Close() {
        if (std::exchange(isClosed, true)) return;
        block->SetActive(true);
        if (block->Data() && !block->Data()->animations.empty())
            block->SetAnimation(0, block->Data()->animations.front().name, false);
    }
    bool isClosed = false;
};
