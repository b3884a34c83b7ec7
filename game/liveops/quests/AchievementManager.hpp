#pragma once

enum class GradeType : int;

// What achievements count by itself. There are none yet.
class AchievementManager {
public:
    static void CheckUpdateEquipment(GradeType) {}  // a piece was found
    static void CheckUpdateCharacterLevel() {}      // a hero came or grew
    static void CheckUpdateCharacterPower() {}
};
