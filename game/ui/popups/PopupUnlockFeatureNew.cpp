// Announces the feature that the player has unlocked by winning a stage for the first time.
#include "game/config/BaseData.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/ui/IBasePanel.hpp"

struct COMPONENT(PopupUnlockFeatureNew, PanelWith<UnlockFeatureType>) {
    CHILD(SceneObject, Gacha);
    CHILD(Image, picture);
    CHILD(Label, textNoti);

    void OnEnable(Hook) override {
        constexpr double timeToRead = 2;  // seconds before the popup can be closed
        SetClosable(false);
        Delay(timeToRead, {this, &PopupUnlockFeatureNew::SetClosable, true});
    }
    void OnSetData(Hook) override {
        bool isGacha = data == UnlockFeatureType::Gacha;
        Gacha->SetActive(isGacha);
        picture->SetSprite(isGacha ? nullptr : BaseData::Instance().GetUnlockFeatured(data));
        textNoti->SetText(GameLocalize::GetUnlockFeatureType(data));
    }

private:
    // The button is hidden until it can be pressed, since a grey one looks broken.
    void SetClosable(bool isClosable) {
        buttonClose->SetInteractable(isClosable);
        buttonClose->SetActive(isClosable);
        canEscapeKeyClose = isClosable;
    }
};
