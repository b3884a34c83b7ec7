// A page of the newcomer hub: rewards for summons with premium and skull tickets.
#include "engine/core/Log.hpp"
#include "engine/ui/Button.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/newcomer/UINewComerLadder.hpp"
#include "game/liveops/newcomer/UINewComerPage.hpp"
#include "game/ui/MenuManager.hpp"

struct COMPONENT(UINewComerGacha, UINewComerPage) {
    CHILD(UINewComerLadder, ladder);
    CHILD(Label, textPoints);
    CHILD(Button, buttonGo);

    void OnCreate(Hook) override {
        // The ladder only reports an index; granting the reward and changing the record is left to
        // the page.
        ladder->OnClaim += {this, &UINewComerGacha::HandleOnClickItem};
        buttonGo->OnClick += {this, &UINewComerGacha::Go};
    }

private:
    void Refresh() override {
        Log::Info("PointGacha {}", Record().pointGacha);
        // The text drops the fraction, while the ladder unlocks by the full value: at 9.5 points
        // the text says 9, and a milestone at 10 stays locked.
        textPoints->SetText(GameLocalize::GetPoint(int(Record().pointGacha)));
        ladder->SetData(Table().gachas, Record().pointGacha, [](int index) { return Record().IsClaimedGacha(index); });
    }
    void HandleOnClickItem(int index) {
        // Points are not tested here: the ladder shows the claim button only on a milestone that
        // is reached and not yet claimed.
        if (Record().IsClaimedGacha(index)) return;
        DataUtility::AddData(*Table().gachas.at(size_t(index)).reward, "new_commer_gacha", true, true);
        Record().ClaimGacha(index);
        HandleOnRefresh();
    }
    void Go() { MenuManager::Instance()->Enter(PanelType::PanelGacha); }
};
