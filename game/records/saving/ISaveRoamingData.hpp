// A part of the player's state that survives a restart: one document in the store, called like its class.
//     class AccountRoamingData : public RoamingData<AccountRoamingData> {
//     public:
//         KEYED("00", int, level);
//         void RefreshData() override;
//     };
//     REGISTER_RECORD(AccountRoamingData);   // in its source file: the save root knows it
#pragma once
#include "engine/core/Data.hpp"

class ISaveRoamingData : public std::enable_shared_from_this<ISaveRoamingData> {
public:
    KEYED("key_save_data", std::string, keySaveData);  // tells whoever sees the document what it is
    bool canSaveCloud = false;                         // a cloud backup follows the next write
    bool forceSaveData = false;                        // the next write may come during a battle
    bool canSaveData = true;                           // false while another player's save is shown

    virtual ~ISaveRoamingData() = default;
    virtual std::string_view ClassName() const = 0;
    virtual const DataType& Type() const = 0;
    virtual void* Self() = 0;                            // as its own class
    virtual void Repair() {}                             // after a load or a restore: brings values that are out of range back
    virtual void RefreshData() {}                        // first defaults, and what a new day resets
    virtual void RefreshNewDayData() { RefreshData(); }  // when the clock has been synced
    virtual void SaveData(bool canSaveCloud, bool forceSave);  // joins the save queue

    std::string ToText();  // its document
    void LoadData();       // reads what is stored; whatever is missing keeps its default
};

template <class T> class RoamingData : public ISaveRoamingData {
public:
    std::string_view ClassName() const override { return ::ClassName<T>(); }
    const DataType& Type() const override { return TypeOf<T>(); }
    void* Self() override { return static_cast<T*>(this); }
};
