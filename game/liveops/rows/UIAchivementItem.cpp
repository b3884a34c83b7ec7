/*
 * Paints an achievement row: the shared quest part first, then a bar and its text, coloured by
 * whether the reward was claimed.
 */
#include "game/liveops/rows/UIAchivementItem.hpp"

REGISTER(UIAchivementItem);

void UIAchivementItem::Refresh() {
    baseQuestItem->SetData(data);
    ShowProgress(data->GetCount(), data->GetMaxCount());
}

void UIAchivementItem::ShowProgress(int count, int most) {
    bool isReceived = data->Received();
    // CanReceive turns false after the claim, so Received is needed to keep the bar full.
    bool isFull = data->CanReceive() || isReceived;
    progressionRed->SetValue(float(count) / float(most), false);
    progressionGreen->SetActive(isFull);
    textProgressionGreed->SetActive(isFull);
    textProgressionRed->SetActive(!data->CanReceive());
    // The count is capped: 7 of 5 reads (5/5).
    std::string progress = fmt::format("({}/{})", std::min(count, most), most);
    textProgressionGreed->SetText(progress);
    textProgressionRed->SetText(progress);
    progressionGreen->color = isReceived ? colorBarReceived : colorBar;
    textProgressionGreed->color = isReceived ? colorTextReceived : colorText;
}
