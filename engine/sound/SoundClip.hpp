// A sound of the content by its path without ending, "Audio/Common/SFX_Knock". A small value: templates hold it as
// FIELD(SoundClip, clip) and report a file that is missing.
#pragma once
#include <optional>
#include <string>
#include <string_view>

class Recording;

class SoundClip {
public:
    static SoundClip Find(std::string_view path);  // an empty one when there is no such file
    static std::optional<SoundClip> FromText(std::string_view path);
    const std::string& ToText() const;  // the path
    const std::string& Name() const;    // "SFX_Knock"
    explicit operator bool() const { return body; }
    bool operator==(const SoundClip&) const = default;

    // What is heard often has several recordings, SFX_Knock.2.ogg and so on: they take turns.
    Recording& NextRecording() const;

private:
    struct Body;
    Body* body = nullptr;
};
