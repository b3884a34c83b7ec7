// A sound file, identified by its path without ending: "Audio/Common/SFX_Knock". It is a small value for fields of components:
// FIELD(SoundClip, clip). If the file is missing, an error is logged.
#pragma once
#include <optional>
#include <string>
#include <string_view>

class Recording;

class SoundClip {
public:
    static SoundClip Find(std::string_view path);  // empty if there is no such file
    static std::optional<SoundClip> FromText(std::string_view path);
    const std::string& ToText() const;  // the path
    const std::string& Name() const;    // such as "SFX_Knock"
    explicit operator bool() const { return body; }
    bool operator==(const SoundClip&) const = default;

    // Frequent sounds have several recordings, such as SFX_Knock.2.ogg, which are played in turn.
    Recording& NextRecording() const;

private:
    struct Body;
    Body* body = nullptr;
};
