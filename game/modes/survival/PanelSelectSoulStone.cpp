// Lets the player choose one of several soul stones, while the run is paused.
#include "game/battle/survival/SurvivalManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/ui/IBasePanel.hpp"

// One card with an offered stone. A tap reports twice: onStartClick runs at once so that the panel
// can lock its cards, and onClick hands over the offer after the animation.
struct COMPONENT(UISelectSoulStoneItem, Component) {
    PART(Button, buttonClick);
    CHILD(Image, bg);
    CHILD(Image, icon);
    CHILD(Label, textTitle);
    CHILD(Label, textRarity);
    CHILD(Label, textStat);
    CHILD(Label, textStack);
    CHILD(SceneObject, fxs);  // one child for each grade
    CHILD(SceneObject, fxSelect);
    FIELD(std::vector<SpriteRef>, spriteBgs);
    FIELD(float, timeShow, 0.5f);
    FIELD(float, timeHide, 0.5f);
    FIELD(float, sizeSelect, 1.1f);
    FIELD(float, timeSelect, 0.3f);
    FIELD(float, timeFx, 0.5f);

    void SetData(const SoulStoneItemData& offer, Action<const SoulStoneItemData&> take, Action<> startClick) {
        data = offer;
        onClick = std::move(take);
        onStartClick = std::move(startClick);
        // Select leaves this effect on, so a card that is used again has to turn it off first.
        fxSelect->SetActive(false);
        // The rarity counts from 0 and picks both the background and the child of fxs, so the two
        // must be in the same order. A rarity without a background throws here.
        bg->SetSprite(spriteBgs.at(size_t(data.rarity)));
        fxs->ShowOnly(data.rarity);
        icon->SetSprite(BaseData::Instance().GetSpriteAtlas("Survival", NameOf(GamePlayUtility::GetStatType(data.data.key))));
        textTitle->SetText(GameLocalize::ToUpper(data.data.GetTitle()));
        textRarity->SetText(GameLocalize::GetTextTab(fmt::format("rarity_{}", data.rarity), "survival"));
        textStat->SetText(data.GetStat());
        std::string stack = DataUtility::ChangeColor(SurvivalManager::Instance()->GetStackText(data.data.key), data.valueColor);
        // A stack text of 3 and a maximum of 10 give 3/10, with only the 3 in the offer's colour.
        textStack->SetText(GameLocalize::GetTextFormat("survival/stack", {" " + stack + "/" + data.data.GetMaxValue()}));
    }
    void SetCanClick(bool canClick) { buttonClick->SetInteractable(canClick); }

    void OnCreate(Hook) override {
        buttonClick->OnClick += {this, [](UISelectSoulStoneItem& self) { self.Select(); }};
    }
    void OnEnable(Hook) override {
        // The card unfolds from zero width. The tweens and waits of this card use real time
        // because the run is paused meanwhile.
        bg->Object().SetLocalScale({0, 1});
        Tween::Scale(bg->Object(), {1, 1}, timeShow).RealTime();
        // Undoes the lock that the last choice put on the cards.
        SetCanClick(true);
    }

private:
    // With the default times, the choice arrives 1.3 seconds after the tap: 0.3 for growing, then
    // 0.5 for folding and 0.5 for the effect.
    Routine Select() {
        // Has to come before the first wait, or a tap on another card could start a second choice
        // during the animation.
        onStartClick();
        GameSound::PlaySound(SoundType::LevelUp);
        fxSelect->SetActive(true);
        Tween::Scale(bg->Object(), {sizeSelect, sizeSelect}, timeSelect).RealTime();
        co_await RealSeconds(timeSelect);
        bg->Object().SetLocalScale({1, 1});
        Tween::Scale(bg->Object(), {0, 1}, timeHide).RealTime();
        co_await RealSeconds(timeHide + timeFx);
        onClick(data);
    }

    // A copy, since the offer is needed again long after SetData has returned.
    SoulStoneItemData data;
    Action<const SoulStoneItemData&> onClick;
    Action<> onStartClick;
};

struct COMPONENT(PanelSelectSoulStone, PanelWith<int>) {  // payload: number of the wave
    CHILD(SceneObject, soulStoneItems);

    void OnEnable(Hook) override { GameSetup::SetIsPause(true, *this); }
    void OnDisable(Hook) override { GameSetup::SetIsPause(false, *this); }

    void OnSetData(Hook) override {
        Ref<SurvivalManager> run = SurvivalManager::Instance();
        // Without a run or anything to choose, the panel closes through a delayed call and not in
        // the middle of receiving its data.
        if (!run || !run->CanShowPanelSoulStone())
            return (void)Delay(0, {this, [](PanelSelectSoulStone& self) { self.Close(); }});
        for (UISelectSoulStoneItem& card : Cards())
            card.SetData(*run->GetRandomSoulStone(data), {this, &PanelSelectSoulStone::HandleOnClickSoulStone},
                         {this, &PanelSelectSoulStone::HandleOnStartClick});
    }

private:
    Refs<UISelectSoulStoneItem> Cards() const { return soulStoneItems->GetAllInChildren<UISelectSoulStoneItem>(); }
    void HandleOnStartClick() {
        for (UISelectSoulStoneItem& card : Cards()) card.SetCanClick(false);
    }
    void HandleOnClickSoulStone(const SoulStoneItemData& offer) {
        // OnDisable makes the same call, which covers a panel that goes away without a choice.
        GameSetup::SetIsPause(false, *this);
        Close();
        SurvivalManager::Instance()->SelectSoulStone(offer, true);
    }
};
