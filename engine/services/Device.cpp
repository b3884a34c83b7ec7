#include "engine/services/Device.hpp"

#include <SDL.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <netinet/in.h>
#include <pwd.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>

#include "engine/core/Clock.hpp"
#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"
#include "engine/services/RandomId.hpp"
#include "engine/services/Sha256.hpp"

static std::string HostName() {
    char name[256] = {};
    return gethostname(name, sizeof name - 1) == 0 ? name : "";
}

static std::string ShortHash(const std::string& from) {
    std::string text;
    for (unsigned char c : Sha256(from).substr(0, 16)) text += fmt::format("{:02x}", c);
    return text;
}

const std::string& Device::Id() {
    static const std::string id = ShortHash("device id\n" + Secret());
    return id;
}

const std::string& Device::Secret() {
    static const std::string secret = SecretIn(DataFolder());
    return secret;
}

std::string Device::SecretIn(const std::string& folder) {
    std::string file = folder + "sign-in";
    if (std::optional<std::string> kept = ReadFile(file); kept && !kept->empty()) return *kept;
    std::error_code ignored;
    std::filesystem::path place = std::filesystem::path(folder).parent_path();
    bool isFirstUse = std::filesystem::create_directories(place, ignored);
    if (isFirstUse) std::filesystem::permissions(place, std::filesystem::perms::owner_all, ignored);
    // If the folder exists already, it belongs to an earlier version, which derived the secret from the system's id. The same
    // secret is created again, so that the player keeps the account.
    std::string secret =
        isFirstUse ? RandomId() : ShortHash(applicationId + "\n" + ReadFile("/etc/machine-id").value_or(HostName()));
    if (!WriteFile(file, secret)) Log::Warning("{} cannot be written: the next start will have another account", file);
    std::filesystem::permissions(file, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write, ignored);
    return secret;
}

// Other players see this name, so a PC's host name would reveal too much.
std::string Device::Name() { return "Player"; }

std::string Device::LanguageCode() {
    SDL_Locale* locales = SDL_GetPreferredLocales();
    std::string code = locales && locales->language && locales->language != std::string("C") ? locales->language : "en";
    SDL_free(locales);
    return code;
}

int Device::MemoryMegabytes() { return SDL_GetSystemRAM(); }

// OpenGL ES does not report the size of the graphics memory, but some kernel drivers do.
int Device::GraphicsMemoryMegabytes() {
    long long most = 0;
    for (int card = 0; card < 4; card++)
        if (auto bytes = ReadFile(fmt::format("/sys/class/drm/card{}/device/mem_info_vram_total", card)))
            most = std::max(most, std::atoll(bytes->c_str()));
    return int(most >> 20);
}

static bool HasNetwork() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return true;
    bool isFound = false;
    for (ifaddrs* each = all; each; each = each->ifa_next) {
        bool hasAddress = each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
        isFound |= hasAddress && (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK);
    }
    freeifaddrs(all);
    return isFound;
}
bool Device::IsOnline() {
    static double asked = -1;
    static bool answer = false;
    if (network) return *network;
    if (std::abs(Clock::real - asked) >= 1) {  // the result is kept for a second, since some callers ask in every tick
        asked = Clock::real;
        answer = HasNetwork();
    }
    return answer;
}

std::string Device::DataFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    if (const passwd* user = home ? nullptr : getpwuid(getuid())) home = user->pw_dir;
    std::string base = data && *data == '/' ? data : std::string(home ? home : ".") + "/.local/share";
    return base + "/" + applicationId + "/";
}

void Device::CopyText(const std::string& text) {
    if (SDL_SetClipboardText(text.c_str()) != 0) Log::Warning("The clipboard takes no text: {}", SDL_GetError());
}

bool Device::OpenLink(const std::string& address) {
    bool isKnown =
        std::any_of(linkSchemes.begin(), linkSchemes.end(), [&](auto& scheme) { return address.starts_with(scheme + ":"); });
    bool isWhole =
        address.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~:/?#[]@!$&'()*+,;=%") ==
        std::string::npos;
    if (!isKnown || !isWhole) {
        Log::Error("This link is not opened: {}", address);
        return false;
    }
    if (linkOpener) return linkOpener(address);
    // Passes the address to the system as a single argument; no shell interprets it.
    if (SDL_OpenURL(address.c_str()) == 0) return true;
    Log::Warning("Nothing opens {}: {}", address, SDL_GetError());
    return false;
}
