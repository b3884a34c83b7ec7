// A part of the player's state that survives a restart: one document in the store, named after its class.
//     class AccountRoamingData : public RoamingData<AccountRoamingData> {
//     public:
//         KEYED("00", int, level);
//         void RefreshData() override;
//     };
#pragma once
#include "engine/core/Data.hpp"

class ISaveRoamingData : public std::enable_shared_from_this<ISaveRoamingData> {
public:
    KEYED("key_save_data", std::string, keySaveData);  // the class name, for people who read the stored document
    bool canSaveCloud = false;                         // whether the next write is followed by a cloud backup
    bool forceSaveData = false;                        // whether to write it even during a battle
    bool canSaveData = true;                           // false while another player's save is loaded

    virtual ~ISaveRoamingData() = default;
    virtual std::string_view ClassName() const = 0;
    virtual const DataType& Type() const = 0;
    virtual void* Self() = 0;                                  // pointer to the derived object, for ReadValue and WriteValue
    virtual void Repair() {}                                   // corrects values that are out of range, after loading
    virtual void RefreshData() {}                              // sets the defaults of a new save, and resets daily values
    virtual void SaveData(bool canSaveCloud, bool forceSave);  // adds the record to the save queue

    std::string ToText();  // the record as a document
    void LoadData();       // missing values keep their defaults
};

template <class T> class RoamingData : public ISaveRoamingData {
public:
    std::string_view ClassName() const override { return ::ClassName<T>(); }
    const DataType& Type() const override { return TypeOf<T>(); }
    void* Self() override { return static_cast<T*>(this); }
};
