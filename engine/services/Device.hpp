// The device, and the services of its operating system.
#pragma once
#include <optional>
#include <string>
#include <vector>

class Device {
public:
    static inline std::string productName = "Game", applicationId = "game";  // set by the program

    static const std::string& Id();  // the same at every start, different for each application; gives no access to the account
    static const std::string& Secret();                      // gives access to the player's account, so no log may contain it
    static std::string SecretIn(const std::string& folder);  // reads the secret from the folder, or creates it there
    static std::string Name();                               // a name for a new player, which others can see
    static std::string LanguageCode();                       // such as "en"
    static int MemoryMegabytes();
    static int GraphicsMemoryMegabytes();  // 0 where the driver does not report it
    static bool IsOnline();
    static inline std::optional<bool> network;  // if set, IsOnline returns this instead of asking the system

    static std::string DataFolder();                // where the game keeps its files; ends with "/"
    static void CopyText(const std::string& text);  // copies the text to the clipboard
    // Opens the browser or the mail program. Only addresses with one of the linkSchemes are allowed; games add the schemes of
    // apps they know.
    static bool OpenLink(const std::string& address);
    static inline std::vector<std::string> linkSchemes = {"https", "http", "mailto"};
    static inline bool (*linkOpener)(const std::string& address) = nullptr;  // replaces the browser in tests
};
