#pragma once

// The battle's dialog box, which the tutorial speaks through, is UIDialog::Instance().
class TutorialManager {
public:
    static bool IsComplete();  // also when the build skips the tutorial
};
