// Counts the hits in a row, and the rank that they have earned.
#include "engine/tween/Tween.hpp"
#include "engine/ui/Bar.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/CampaignTable.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/heroes/BaseHero.hpp"
#include "game/liveops/BaseQuestManager.hpp"
#include "game/liveops/QuestTagetType.hpp"

// Stays hidden until a hero reports a combo of at least one hit. Each report then refreshes number
// and rank and puts off the moment of hiding.
COMPONENT(UIBattleText, Component) {
    FIELD(float, deltaTimeHit, 0.11f);  // between two bounces
    FIELD(std::vector<Tint>, colors);   // of the ranks
    CHILD(SceneObject, AllObject);
    CHILD(Label, numberHit);
    CHILD(Label, textHit);
    CHILD(Label, animRank);
    CHILD(ProgressBar, rankNext);

    void OnCreate(Hook) override {
        BattleManager::Instance()->OnHeroAppear += {this, &UIBattleText::Init};
        BattleEventManager::OnPlayerChangeHero += {this, &UIBattleText::Init};
    }

private:
    // Runs when a hero appears and when the player changes hero, so that the former hero's count
    // does not stay on the screen.
    void Init(DynamicUnit & unit) {
        Hide();
        if (auto* hero = unit.Get<BaseHero>()) hero->OnChangeComboNumber += {this, &UIBattleText::HandleOnDealDamage};
    }

    void HandleOnDealDamage(int hits, DynamicUnit&, DynamicUnit*) {
        if (hits < 1) return;
        AllObject->SetActive(true);
        numberHit->SetText(std::to_string(hits));
        textHit->SetText(GameLocalize::GetTextTab(hits > 1 ? "hits" : "hit", "campaign"));
        ShowRank(hits);
        // Limits the bounces, not the number: with 0.11, a hit 0.05 seconds after a bounce changes
        // the text but leaves the running bounce alone.
        if (Clock::now >= timeCanHit) {
            timeCanHit = Clock::now + deltaTimeHit;
            Bounce(*numberHit, 1.3f);
        }
        // Without this, the Hide of an earlier hit would end the display in the middle of a combo.
        CancelInvoke(&UIBattleText::Hide);
        Invoke(&UIBattleText::Hide, 3);
        BattleStartData::Instance().RequipmentTrigger(StageRequimentType::AchieveCombo, hits);
        // Combos in the tutorial count for the stage's requirement above, but not for quests.
        if (!BattleManager::Instance()->isPlayingTutorial)
            BaseQuestManager::TriggerQuest(QuestTagetType::AchieveCombo, hits, false);
    }

    void ShowRank(int hits) {
        const HitTextComboData& rank = BaseData::Instance().CampaignData().GetHitTextCombo(hits);
        std::string letters = rank.comboType == TextComboType::none ? "" : NameOf(rank.comboType);
        // Works only for names in lower-case letters: 's' becomes 'S'.
        for (char& letter : letters) letter = char(letter - 'a' + 'A');
        animRank->SetActive(!letters.empty());
        rankNext->SetActive(!letters.empty());
        if (letters.empty()) return;
        // The rank's number is the index, so colors needs an entry for each rank that can be
        // shown; at() throws otherwise.
        animRank->color = colors.at(size_t(rank.comboType));
        animRank->SetText(letters);
        rankNext->SetValue(rank.GetFillAmount(hits), hits != rank.HitMin);
        // Only the exact hit that reaches the rank makes it bounce, not the later ones within it.
        if (hits == rank.HitMin) Bounce(*animRank, 2.2f);
    }

    static void Bounce(Label & label, float size) {
        label.Object().SetLocalScale({size, size});
        Tween::Scale(label.Object(), {1, 1}, 0.25f);
    }
    void Hide() { AllObject->SetActive(false); }
    double timeCanHit = 0;
};
