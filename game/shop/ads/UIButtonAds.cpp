#include "game/shop/ads/UIButtonAds.hpp"

#include "game/core/text/GameLocalize.hpp"

REGISTER(UIButtonAds);

void UIButtonAds::OnCreate(Hook) {
    buttonAds->OnClick += {this, [](UIButtonAds& self) { self.onClickAds(); }};
}

void UIButtonAds::SetData(bool canShowAds, int64_t seconds, std::string_view textButtonAds, Action<> onClick) {
    onClickAds = std::move(onClick);
    timeRefresh = seconds;
    blackButtonAds->SetActive(!canShowAds);
    buttonAds->SetInteractable(canShowAds);
    buttonAds->SetText(GameLocalize::WatchAds(textButtonAds));
    CountDown();
}

void UIButtonAds::CountDown() { timeRemain->SetTimeRemain(timeRefresh, TimeRemainFormatType::Auto, true); }
