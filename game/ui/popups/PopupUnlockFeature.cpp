// Announces a newly unlocked game mode, with a button that opens it.
#include "game/config/GameMode.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"

struct COMPONENT(PopupUnlockFeature, PanelWith<GameMode>) {
    CHILD(Image, picture);
    FIELD(std::vector<SpriteRef>, spriteBGs);  // one for each GameMode
    CHILD(Label, textDecription);
    CHILD(Button, buttonComeNow);

    void OnCreate(Hook) override {
        buttonComeNow->OnClick += {this, [](PopupUnlockFeature& self) { MenuManager::Instance()->GoToGameMode(self.data); }};
    }
    void OnSetData(Hook) override {
        picture->SetSprite(spriteBGs.at(size_t(data)));
        textDecription->SetText(GameLocalize::GetTextFormat("common/feature_unlocked_decs", {GameLocalize::GetGameMode(data)}));
    }
};
