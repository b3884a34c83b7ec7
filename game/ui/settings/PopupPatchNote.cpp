// What is new, for who wants to read it again.
#include "game/ui/IBasePanel.hpp"

COMPONENT(PopupPatchNote, IBasePanel) {};
