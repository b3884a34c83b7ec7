#pragma once
#include "engine/core/Type.hpp"
#include "game/config/shop/IAPProductType.hpp"
#include "game/core/CSVReader.hpp"

struct IAPProduct {
    FIELD(std::string, id);    // the store's; records remember purchases by it
    FIELD(std::string, name);  // the game's
    FIELD(IAPProductType, type);
};

// What the store sells for the game.
class IAPSettings {
public:
    FIELD(std::vector<IAPProduct>, Products);

    const IAPProduct* FindById(const std::string& id) const;  // null when there is none
    const IAPProduct* FindByName(const std::string& name) const;

    void ParseData(const CSVRows& rows);
};
