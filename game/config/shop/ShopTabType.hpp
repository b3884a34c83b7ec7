// The pages of the shop, and the offers that have a page of their own. Saves refer to them by number.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(ShopTabType, None = -1, Featured_Starter_Pack, Featured_Expert_Pack, Currency_Gem, Currency_Coin, Currency_Stamina,
     Flash_Sale_1 = 10, Flash_Sale_2, Flash_Sale_3, Leonard_Bundle_1 = 20, Leonard_Bundle_2, AccountBattlePass = 30,
     Campaign1NormalBattlePass, Campaign1HardBattlePass, Campaign1NightmareBattlePass, Campaign2NormalBattlePass,
     Campaign2HardBattlePass, Campaign2NightmareBattlePass, Campaign3NormalBattlePass, Campaign3HardBattlePass,
     Campaign3NightmareBattlePass, MonthlyPack, DailyBundle = 50, WeeklyBundle, Campaign4NormalBattlePass = 60,
     Campaign4HardBattlePass, Campaign4NightmareBattlePass)
