// Applies the player's settings to the device, and answers questions about it.
#pragma once
#include <string>

enum class GraphicsLevel : int;

class DeviceUtility {
public:
    static void ApplySettings();  // applies volumes, graphics level and frame cap from the player's settings
    static void SetUpQualityLevel(GraphicsLevel type);
    static bool IsLowEndDevice();
    static void CopyToClipBoard(const std::string& text);
};
