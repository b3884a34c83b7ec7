// The shop page for the account pass or one of the campaign passes.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/shop/ShopTabType.hpp"
#include "game/shop/passes/UIBattlePassItem.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

class BattlePassLevelData;

struct COMPONENT_BASE(UIBattlePass, Component), ICellSource {
    CHILD(RecyclingList, scrollRect);
    FIELD(Ref<const UIBattlePassBaseItem>, m_templateItem);
    CHILD(Button, buttonIAP);
    CHILD(UIBaseItem, rewardNow);  // reward that is granted at once with the paid track
    CHILD(Button, buttonClaimAllFree);
    CHILD(Button, buttonClaimAllPaid);
    CHILD(SceneObject, notiFree);
    CHILD(SceneObject, notiPaid);
    CHILD(Label, textProfit);
    CHILD(Label, textTitle);
    CHILD(Label, textDecription);
    CHILD(Image, imageTop);
    FIELD(std::vector<SpriteRef>, spriteTops);  // one for the account pass, then one for each difficulty (ChapterMode)
    CHILD(SceneObject, goTopCampaignNightmare);
    CHILD(SceneObject, anims);  // one child for each pass type

    void SetData(ShopTabType tab);
    void InitAndRefresh();
    std::string GetAnalyticsConstants() const;  // analytics source of "claim all"
    std::string GetParamDecription() const;     // all paid rewards in one sentence

    int GetNumberOfCells(RecyclingList&) override;
    float GetCellViewSize(RecyclingList&, int) override { return 152; }
    CellView& GetCellView(RecyclingList & list, int dataIndex, int) override;

    void OnCreate(Hook) override;

private:
    bool IsCampaign() const { return battlePassType != BattlePassType::Account; }
    BattlePassLevelUserData& UserData() const;
    BattlePassLevelData& LocalData() const;
    void Refresh();
    void ShowTexts();
    void UpdateImageBGTop();
    void HandleOnRefresh(bool isLevelDone);
    void ClaimAll(bool isFree);
    void Buy();

    BattlePassType battlePassType = BattlePassType::Account;
    int level = 0;         // which level of the pass, with its own steps; campaign passes: ChapterMode
    int IndexActive = -1;  // index of the highest step reached
};
