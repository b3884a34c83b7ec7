// Shows the result of a promotion.
#include "engine/drawing/Ribbon.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/MainStatUserData.hpp"
#include "game/progression/blacksmith/PopupPromoteNotiData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// Fills the texts for success and failure from the same piece, then leaves isSuccess to choose
// which group of objects, title, sound and ribbon colour the player gets. On success the piece
// must already carry its new promotion level, because the earlier values are derived by going one
// level back.
struct COMPONENT(PopupPromoteNoti, PanelWith<PopupPromoteNotiData>) {
    CHILD(UIBaseItem, item);
    CHILD(Image, Ribbon);
    CHILD(Label, textTitle);
    CHILD(SceneObject, goSuccess);
    CHILD(SceneObject, goFXSuccess);
    CHILD(Label, textStat);
    CHILD(Label, textStatKey);
    CHILD(Label, textStatCurrent);
    CHILD(Label, textStatNext);
    CHILD(Label, textStarCurrent);
    CHILD(Label, textStarNext);
    CHILD(SceneObject, goFail);
    CHILD(SceneObject, goFailFX);
    CHILD(Label, textStatFail);
    CHILD(Label, textDecsFail2);

    void OnSetData(Hook) override {
        // Without a piece nothing is set, and no sound is played.
        if (!data.item) return;
        item->SetData(data.item);
        goSuccess->SetActive(data.isSuccess);
        goFXSuccess->SetActive(data.isSuccess);
        goFail->SetActive(!data.isSuccess);
        goFailFX->SetActive(!data.isSuccess);
        Ribbon->grey = data.isSuccess ? 0 : 1;
        textTitle->SetText(
            GameLocalize::GetText(data.isSuccess ? "blacksmith/promote_success" : "blacksmith/promote_fail", true));
        GameSound::PlaySound(data.isSuccess ? SoundType::LevelUp : SoundType::PurchaseFail);

        const MainStatUserData& stat = data.item->mainStats;
        textStat->SetText(Phrases::StatValue(stat.GetValue(), stat.GetKey()));
        textStatKey->SetText(stat.GetKey());
        // With promote at 3, the current side shows the value and star count of level 2, and the
        // next side shows those of level 3.
        textStatCurrent->SetText(stat.GetValuePromote(stat.promote - 1));
        textStatNext->SetText(stat.GetValue());
        textStarCurrent->SetText(std::to_string(stat.promote - 1));
        textStarNext->SetText(std::to_string(stat.promote));
        textStatFail->SetText(textStat->text);
        // The format drops needless zeros, so 5.0 reads as 5% and 2.5 as 2.5%.
        textDecsFail2->SetText(
            GameLocalize::GetTextFormat("blacksmith/popup_promote_fail_desc2", {fmt::format("{:g}%", data.rateFail)}));
    }
};
