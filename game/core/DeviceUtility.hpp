/*
 * Static helpers, called without an instance, for graphics quality and the clipboard.
 */
#pragma once
#include <string>

enum class GraphicsLevel : int;

class DeviceUtility {
public:
    static void SetUpQualityLevel(GraphicsLevel type);
    static bool IsLowEndDevice();
    static void CopyToClipBoard(const std::string& text);
};
