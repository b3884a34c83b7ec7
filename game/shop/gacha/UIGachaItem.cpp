/*
 * Runs a drawn card from face down to open. SetData resets the card for a new item, FlyFrom moves
 * it out of the chest, and OnClick starts Turn, which waits for that flight. Two flags hold the
 * state: clickedShowItem is set as soon as a turn is asked for, and canShowInfo when the animation
 * is over. The first tap turns the card, taps during the turn do nothing, and later ones open the
 * item's details.
 */
#include "game/shop/gacha/UIGachaItem.hpp"

#include "engine/ui/Button.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/GradeType.hpp"
#include "game/progression/gear/PopupItemDetails.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIGachaItem);

static const Sprite* CardFaceOf(GradeType grade) { return BaseData::Instance().GetSpriteAtlas("Gacha", NameOf(grade) + "_card"); }

void UIGachaItem::OnCreate(Hook) { Get<Button>()->OnClick += {this, &UIGachaItem::HandleOnTap}; }

// A card stops turning when the screen is hidden. It starts again when the screen is shown again.
void UIGachaItem::OnEnable(Hook) {
    if (clickedShowItem && !canShowInfo) turning = Turn(0);
}

void UIGachaItem::SetData(std::shared_ptr<BaseItem> drawn, TicketType ticketType) {
    item = std::move(drawn);
    clickedShowItem = canShowInfo = false;
    // A turn still running for the previous item would otherwise go on to reveal this one and
    // allow its details.
    turning.Stop();

    bool isRune = item->type == ItemType::Rune;
    imageIcon->SetSprite(item->Icon());
    imageIcon->SetActive(!isRune);
    runeView->SetActive(isRune);
    if (isRune) runeView->SetData(item);
    textName->SetText(item->Name());
    imageFace->SetSprite(CardFaceOf(item->GetGradeType()));
    imageTicket->SetSprite(spriteCards.at(size_t(ticketType)));
    for (SceneObject* hidden : {&*fxCommon, &*fxLegendary, &*fxUltimate, &imageFace->Object()}) hidden->SetActive(false);
    fxLoop->SetActive(true);
    goBack->SetActive(true);
    // A turn stopped halfway can leave the card at zero width.
    card->SetLocalScale({1, 1});
}

void UIGachaItem::FlyFrom(Vector2 chest, float delay) {
    card->Get<Widget>()->Settle();
    card->SetPosition(chest);
    card->SetLocalScale({});
    // Moving and growing share one delay and duration, so they end together. The tween is kept
    // because Turn waits for it.
    flight = Tween::Move(*card, {}, timeFlight).After(delay);
    Tween::Scale(*card, {1, 1}, timeFlight).After(delay);
}

void UIGachaItem::OnClick(float delay) {
    // The exchange returns the old value, so only the first call after SetData starts a turn.
    if (!std::exchange(clickedShowItem, true)) turning = Turn(delay);
}

Routine UIGachaItem::Turn(float delay) {
    constexpr float timeToDetails = 0.5f;
    // With a turn time of 0.24 seconds, half is 0.12 and rest is 0.38, so details open 0.5 seconds
    // after the card starts to turn.
    float half = timeTurn / 2, rest = timeToDetails - half;
    if (delay > 0) co_await Seconds(delay);
    // The flight also scales the card, and both at once would fight over its size.
    co_await Until([&] { return !flight.IsRunning(); });
    fxLoop->SetActive(false);
    GradeType grade = item->GetGradeType();
    GameSound::PlaySound(grade >= GradeType::Legendary ? SoundType::CardFlipUncommn : SoundType::CardFlipCommon);
    Tween::Scale(*card, {0, 1.15f}, half).Ease(EaseType::InQuad);
    // By now the card has no width, so the back can be swapped for the face unseen.
    co_await Seconds(half);

    goBack->SetActive(false);
    imageFace->SetActive(true);
    (grade == GradeType::Ultimate ? fxUltimate : grade == GradeType::Legendary ? fxLegendary : fxCommon)->SetActive(true);
    Tween::Scale(*card, {1, 1}, timeTurn).Ease(EaseType::OutBack);
    co_await Seconds(rest);
    canShowInfo = true;
}

void UIGachaItem::HandleOnTap() {
    if (!clickedShowItem) return OnClick();
    if (!canShowInfo) return;
    Ref<IBasePanel> opened = MenuManager::Instance()->ShowInfoItem(item, false);
    // The cast gives null for other kinds of panel, which are left as they are.
    if (auto* details = dynamic_cast<PopupItemDetails*>(opened.Get())) details->SetActiveAllButton(false);
}

CONTENT_CHECK([] {
    for (GradeType grade : DataUtility::EnumToList<GradeType>())
        if (!CardFaceOf(grade)) Log::Error("there is no card for the grade {}", NameOf(grade));
});
