// Announces the feature that a first victory has opened.
#include "game/config/BaseData.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/ui/IBasePanel.hpp"

struct COMPONENT(PopupUnlockFeatureNew, PanelWith<UnlockFeatureType>) {
    CHILD(SceneObject, Gacha);
    CHILD(Image, picture);
    CHILD(Label, textNoti);
    FIELD(float, timeToRead, 2);  // it cannot be closed sooner

    void OnEnable(Hook) override {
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
    void SetClosable(bool isClosable) {
        buttonClose->SetInteractable(isClosable);
        canEscapeKeyClose = isClosable;
    }
};
