/*
 * Shows a watch-ad button as usable or covered, with caption and countdown; the press is wired
 * once on creation and forwards to whichever callback SetData stored last.
 */
#include "game/shop/ads/UIButtonAds.hpp"

#include "game/core/text/GameLocalize.hpp"

REGISTER(UIButtonAds);

void UIButtonAds::OnCreate(Hook) {
    buttonAds->OnClick += {this, [](UIButtonAds& self) { self.onClickAds(); }};
}

void UIButtonAds::SetData(bool canShowAds, int64_t seconds, std::string_view textButtonAds, Action<> onClick) {
    onClickAds = std::move(onClick);
    blackButtonAds->SetActive(!canShowAds);
    buttonAds->SetInteractable(canShowAds);
    buttonAds->SetText(GameLocalize::WatchAds(textButtonAds));
    timeRemain->SetTimeRemain(seconds, TimeRemainFormatType::Auto, true);
}
