// The products registered in the platform's store.
#pragma once
#include "engine/core/Type.hpp"
#include "game/config/shop/IAPProductType.hpp"
#include "game/core/CSVReader.hpp"

struct IAPProduct {
    FIELD(std::string, id);    // the store's id, which saves contain for each purchase
    FIELD(std::string, name);  // the game's name for the product
    FIELD(IAPProductType, type);
};

class IAPSettings {
public:
    FIELD(std::vector<IAPProduct>, Products);

    const IAPProduct* FindById(const std::string& id) const;  // null if there is none
    const IAPProduct* FindByName(const std::string& name) const;

    void ParseData(const CSVRows& rows);
};
