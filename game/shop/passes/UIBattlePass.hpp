// The shop's page of the account pass or of one campaign pass.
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
    CHILD(UIBaseItem, rewardNow);  // comes with the paid track
    CHILD(Button, buttonClaimAllFree);
    CHILD(Button, buttonClaimAllPaid);
    CHILD(SceneObject, notiFree);
    CHILD(SceneObject, notiPaid);
    CHILD(Label, textProfit);
    CHILD(Label, textTitle);
    CHILD(Label, textDecription);
    CHILD(Image, imageTop);
    FIELD(std::vector<SpriteRef>, spriteTops);  // of the account pass, then of each chapter mode
    CHILD(SceneObject, goTopCampaignNightmare);
    CHILD(SceneObject, anims);  // one child for each pass type

    void SetData(ShopTabType tab);
    void InitAndRefresh();
    std::string GetAnalyticsConstants() const;  // the source of claim-all
    std::string GetParamDecription() const;     // all paid rewards in a sentence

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
    int level = 0;         // of a campaign pass: its chapter mode
    int IndexActive = -1;  // the highest step reached
};
