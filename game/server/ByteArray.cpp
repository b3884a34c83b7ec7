/*
 * Converts between raw bytes and Base64 text; undecodable text gives an empty array.
 */
#include "game/server/ByteArray.hpp"

#include "engine/services/Sha256.hpp"

std::optional<ByteArray> ByteArray::FromText(std::string_view text) { return ByteArray{FromBase64(text).value_or("")}; }
std::string ByteArray::ToText() const { return Base64(bytes); }
