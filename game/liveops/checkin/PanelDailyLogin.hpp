#pragma once

void RefreshPanelDailyLogin();  // refreshes the check-in screen if it exists
