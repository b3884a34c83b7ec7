// Hashes, and their text form.
#pragma once
#include <optional>
#include <string>

std::string Sha256(std::string_view text);                              // returns 32 bytes
std::string Base64(std::string_view bytes, bool forAddresses = false);  // forAddresses: without the characters + / =
std::optional<std::string> FromBase64(std::string_view text);
