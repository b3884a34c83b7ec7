// The player's stamina, which refills point by point. Points that fell due while the game was closed are added at once.
#include "engine/ui/Button.hpp"
#include "game/config/AccountTable.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/ShopTabType.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/widgets/UIRefreshed.hpp"

// Refills stamina once a second while the widget is enabled, and shows the amount and a countdown.
// The wallet stores the moment when the next point falls due, not a running counter, so Refill can
// work out from the clock how many points have come due, however long ago it last ran. Refill
// changes and saves the wallet and draws the timer, while Show prints the amount after a change of
// stamina or level.
static int64_t SecondsForPoint() { return ConfigConstants::Instance().TimeCooldowStamina; }

static CurrencyRoammingData& Wallet() { return PlayerSave().CurrencyRoammingData(); }
static int MaximumStamina() {
    const AccountLevelData* level = BaseData::Instance().AccountData().GetCurrentLevel();
    // Without data for the level the maximum is 0, so nothing is refilled.
    return level ? level->maximumStamina : 0;
}

struct COMPONENT(UICurrency, UIRefreshed) {
    CHILD(Label, textStamina);
    CHILD(SceneObject, timer);
    CHILD(Label, textTime);  // time until the next point
    CHILD(Image, imageTime);
    CHILD(Button, buttonStamina);
    CHILD(Button, buttonStaminaShop);
    FIELD(bool, CanClickStamina, true);

    void OnCreate(Hook) override {
        RefreshOn(EventID::StaminaChange);
        RefreshOn(EventID::LevelChange);
        buttonStamina->OnClick += [] { MenuManager::Instance()->ShowInfoItem(std::make_shared<BaseItem>(ItemType::Stamina)); };
        buttonStaminaShop->OnClick +=
            {this, [](UICurrency& self) {
                 if (self.CanClickStamina)
                     MenuManager::Instance()->ShowPanel(PanelType::PanelShop, ShopTabType::Currency_Stamina);
             }};
    }
    // The first call comes without delay, so points that are owed are added as soon as the widget
    // appears.
    void OnEnable(Hook) override { InvokeRepeating(&UICurrency::Refill, 0, 1); }
    void OnDisable(Hook) override { CancelInvoke(); }

    void Refill() {
        CurrencyRoammingData& wallet = Wallet();
        int64_t now = GameSetup::Time().NowInSeconds();
        // A reference into the wallet: assigning to it changes the record itself.
        int64_t& due = wallet.timeCooldowStamina;
        int missing = MaximumStamina() - wallet.stamina;
        if (missing > 0) {
            due = std::min(due, now + SecondsForPoint());  // if the clock was wrong, `due` may lie too far ahead
            if (due <= now) {
                // The 1 is the point due at that very moment. With 300 seconds per point and 700
                // seconds overdue, 700 / 300 + 1 gives 3 points; `due` moves on by 900 and lies
                // 200 seconds ahead, so the started interval is kept.
                int64_t points = (now - due) / SecondsForPoint() + 1;
                due += points * SecondsForPoint();
                // Points beyond the maximum are lost, although `due` has moved on for them too.
                wallet.stamina += int(std::min<int64_t>(points, missing));
                wallet.SaveData(false, false);
            }
        } else if (due < now) due = now;
        // Reads the stamina again, since the lines above may just have filled it; at the maximum
        // there is no countdown.
        int64_t left = wallet.stamina < MaximumStamina() ? due - now : 0;
        timer->SetActive(left > 0);
        // 125 seconds appear as 2:05.
        textTime->SetText(left > 0 ? fmt::format("{}:{:02}", left / 60, left % 60) : "");
        imageTime->amount = float(left) / float(SecondsForPoint());
    }

protected:
    void Show() override { textStamina->SetText(fmt::format("{}/{}", int(Wallet().stamina), MaximumStamina())); }
};
