#pragma once

// Progress of the tutorial. Its dialogues are shown by UIDialog.
class TutorialManager {
public:
    static bool IsComplete();  // also true when the build skips the tutorial
};
