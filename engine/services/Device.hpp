// The device and what it does for the game.
#pragma once
#include <optional>
#include <string>
#include <vector>

class Device {
public:
    static inline std::string productName = "Game", applicationId = "game";  // set by the program

    static const std::string& Id();     // the same at every start, for this application only
    static std::string Name();          // as its owner called it
    static std::string LanguageCode();  // "en"
    static int MemoryMegabytes();
    static int GraphicsMemoryMegabytes();  // 0 where the driver does not report it
    static bool IsOnline();
    static inline std::optional<bool> network;  // what IsOnline answers instead of asking the system

    static std::string DataFolder();                // where the game keeps its files; ends with "/"
    static void CopyText(const std::string& text);  // to the clipboard
    // In the browser or mail program. Only whole addresses of these kinds; a game adds those of the apps it knows.
    static bool OpenLink(const std::string& address);
    static inline std::vector<std::string> linkSchemes = {"https", "http", "mailto"};
    static inline bool (*linkOpener)(const std::string& address) = nullptr;  // a test's stand-in for the browser
};
