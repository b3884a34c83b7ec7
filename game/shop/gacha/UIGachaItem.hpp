// The card of one drawn item, face down at first.
#pragma once
#include "engine/tween/Tween.hpp"
#include "engine/ui/Image.hpp"
#include "game/items/TicketType.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(UIGachaItem, Component) {
    CHILD(SceneObject, card);  // the part of the card that turns
    CHILD(SceneObject, goBack);
    CHILD(Image, imageTicket);
    CHILD(Image, imageFace);
    CHILD(Image, imageIcon);
    CHILD(UIBaseItem, runeView);
    CHILD(Label, textName);
    CHILD(SceneObject, fxLoop);
    CHILD(SceneObject, fxCommon);
    CHILD(SceneObject, fxLegendary);
    CHILD(SceneObject, fxUltimate);
    FIELD(std::vector<SpriteRef>, spriteCards);  // card backs, one for each ticket type
    FIELD(float, timeTurn, 0.24f);
    FIELD(float, timeFlight, 0.3f);

    void SetData(std::shared_ptr<BaseItem> drawn, TicketType ticketType);
    void FlyFrom(Vector2 chest, float delay);  // flies from the chest to the card's place
    // Turns the card, which counts as turned at once. The delay applies only to animation and sound.
    void OnClick(float delay = 0);
    bool IsTurned() const { return clickedShowItem; }
    bool IsSeen() const { return canShowInfo; }  // whether the animation is over; from then on, a tap shows the item's details

    void OnCreate(Hook) override;
    void OnEnable(Hook) override;

private:
    void HandleOnTap();
    Routine Turn(float delay);

    std::shared_ptr<BaseItem> item;
    bool clickedShowItem = false, canShowInfo = false;
    Tween flight;
    Routine turning;
};
