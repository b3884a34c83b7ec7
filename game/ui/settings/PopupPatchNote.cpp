// Patch notes, opened from the settings.
#include "game/ui/IBasePanel.hpp"

struct COMPONENT(PopupPatchNote, IBasePanel) {};
