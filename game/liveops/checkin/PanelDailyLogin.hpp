#pragma once

void RefreshPanelDailyLogin();  // redraws the check-in screen, if it has been created
