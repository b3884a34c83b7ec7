// Shows the combo: the number of hits in a row and its rank.
#include "engine/tween/Tween.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/ui/widgets/FillCells.hpp"

struct COMPONENT(UIBattleText, Component) {
    FIELD(float, deltaTimeHit, 0.11f);  // shortest time between two bounces of the number, in seconds
    FIELD(std::vector<Tint>, colors);   // one for each rank
    CHILD(SceneObject, AllObject);
    CHILD(Label, numberHit);
    CHILD(Label, textHit);
    CHILD(SceneObject, animRank);

    void OnCreate(Hook) override {
        BattleManager::Instance()->OnHeroAppear += {this, &UIBattleText::Init};
        BattleEventManager::OnPlayerChangeHero += {this, &UIBattleText::Init};
        BattleManager::Instance()->OnActiveInputController += {this, &UIBattleText::HandleOnActiveInputController};
    }

private:
    void Init(DynamicUnit& unit) {
        if (auto* hero = unit.Get<BaseHero>()) hero->OnChangeComboNumber += {this, &UIBattleText::HandleOnDealDamage};
    }

    // Whether the combo may be shown. During a cutscene it is hidden, although hits that began earlier may still land.
    static bool CanShow() { return BattleManager::Instance()->isShowHUD || BattleManager::Instance()->isComplete; }
    void HandleOnActiveInputController() {
        if (!CanShow()) Hide();
    }

    void HandleOnDealDamage(int hits, DynamicUnit&, DynamicUnit*) {
        if (hits < 1) return;
        AllObject->SetActive(CanShow());
        numberHit->SetText(std::to_string(hits));
        textHit->SetText(GameLocalize::GetTextTab(hits > 1 ? "hits" : "hit", "campaign"));
        ShowRank(hits);
        if (Clock::now >= timeCanHit) {
            timeCanHit = Clock::now + deltaTimeHit;
            Bounce(numberHit->Object(), 1.3f);
        }
        CancelInvoke(&UIBattleText::Hide);
        Invoke(&UIBattleText::Hide, 3);
        if (BattleStartData::Instance().IsTrial()) return;
        BattleStartData::Instance().RequipmentTrigger(StageRequimentType::AchieveCombo, hits);
        if (!BattleManager::Instance()->isPlayingTutorial)
            AchievementManager::Instance().TriggerQuest(QuestTagetType::AchieveCombo, hits, false);
    }

    // Shows the rank letter by letter ("ss" is two letters S). The letters fill with red as the hits approach the next rank.
    void ShowRank(int hits) {
        const HitTextComboData& rank = BaseData::Instance().CampaignData().GetHitTextCombo(hits);
        std::string letters = rank.comboType == TextComboType::none ? "" : NameOf(rank.comboType);
        FillCells<Image>(*animRank, letters.size(), [&](Image& letter, size_t i) {
            std::string sprite = std::string("Interface/Kit/Rating") + char(letters[i] - 'a' + 'A');
            Image& red = *letter.Object().Child(0)->Get<Image>();
            letter.SetSprite(SpriteRef::Find(sprite));
            red.SetSprite(SpriteRef::Find(sprite + "Red"));
            red.amount = Clamp(rank.GetFillAmount(hits), 0, 1);
        });
        if (hits != rank.HitMin) return;
        Bounce(*animRank, 1.4f);
        GameSound::PlaySoundByPath("Audio/Common/SFX_Rank");
    }

    static void Bounce(SceneObject& object, float size) {
        object.SetLocalScale({size, size});
        Tween::Scale(object, {1, 1}, 0.25f);
    }
    void Hide() { AllObject->SetActive(false); }
    double timeCanHit = 0;
};
