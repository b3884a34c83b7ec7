// One step of the account pass or a campaign pass, with its free and its paid rewards.
#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "game/config/shop/BattlePassType.hpp"
#include "game/shop/offers/UIBattlePassItemType.hpp"

class BattlePassItemData;
class BattlePassLevelUserData;

// The step of a pass that a row shows.
struct BattlePassStep {
    BattlePassType pass = BattlePassType::Account;
    int level = 0;
    int index = 0;
    int indexActive = -1;    // index of the highest step reached
    Action<bool> onRefresh;  // called after a claim; true when the claim completed the level
};

struct COMPONENT_BASE(UIBattlePassItem, Component) {
    FIELD(UIBattlePassItemType, battlePassItemType);
    FIELD(std::vector<SpriteRef>, sprites);  // backgrounds that alternate from row to row
    CHILD(Image, bg);
    CHILD(SceneObject, goActive);
    CHILD(SceneObject, goLevelActive);
    CHILD(SceneObject, goLock);
    CHILD(SceneObject, textLevel);
    CHILD(SceneObject, frees);
    CHILD(SceneObject, paids);

    void SetData(const BattlePassStep& shown);
    void Refresh();
    std::string GetAnalyticsConstants(bool isFree) const;  // analytics source of a claim

private:
    BattlePassLevelUserData& UserData() const;
    const BattlePassItemData& LocalData() const;
    void Claim(bool isFree);

    BattlePassStep step;
};

// A cell in the list of steps. It keeps one row for each look that it has shown so far.
struct COMPONENT_BASE(UIBattlePassBaseItem, CellView) {
    FIELD(std::vector<Ref<const UIBattlePassItem>>, m_templateItem);

    void SetData(const BattlePassStep& step);

private:
    UIBattlePassItem& SetActiveItem(UIBattlePassItemType variant);

    Refs<UIBattlePassItem> items;
};
