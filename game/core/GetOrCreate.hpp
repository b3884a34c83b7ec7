// Creates entries of a saved list, with their defaults, on first access:
//     MapUserData& CampaignRoamingData::GetOrCreateMap(int id) { return GetOrCreate(maps, &MapUserData::id, id); }
// Entries are allocated one by one, so references to them stay valid while the list grows.
#pragma once
#include <memory>
#include <vector>

template <class T, class Base, class Key>
T& GetOrCreate(std::vector<std::shared_ptr<T>>& entries, Key Base::* key, std::type_identity_t<Key> value) {
    for (const std::shared_ptr<T>& entry : entries)
        if ((*entry).*key == value) return *entry;
    T& made = *entries.emplace_back(std::make_shared<T>());
    made.*key = value;
    return made;
}
