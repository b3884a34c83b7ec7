#pragma once
#include <string>

enum class GraphicsLevel : int;

class DeviceUtility {
public:
    static void ApplySettings();  // volumes, graphics level and frame cap of the save
    static void SetUpQualityLevel(GraphicsLevel type);
    static bool IsLowEndDevice();
    static void CopyToClipBoard(const std::string& text);
};
