#pragma once

#include "app/BasePatterns.h"
#include "runtime/core/App.h"

#include <map>

namespace game {

/** A city's picture, and the special action of a tap on it, if it has one. */
struct CityPicture {
    Ref<DisplayObject> pic;
    Value speData;
};

/**
 * The map's shared store: its files and pictures, the cities' positions, and the data of the shown world. `CMap` starts
 * the loading and fills in the data.
 */
class CCityDB final : public BasePatterns {
public:
    static CCityDB& getInstance() { return single<CCityDB>(); }

    // A city's state, which decides its icon.
    static constexpr int State_Nomal = 0;
    static constexpr int State_War = 1;
    static constexpr int State_LvUp = 2; // an upgrade can be completed
    static constexpr int State_Tax = 3; // can be taxed
    static constexpr int State_Appoint = 4;
    static constexpr int State_Spy = 5;
    static constexpr int State_canAttact = 6;
    // What a city's time bar counts towards.
    static constexpr int State_Line_Nomal = 0;
    static constexpr int State_Line_Tax = 1;
    static constexpr int State_Line_LvUp = 2;
    static constexpr int State_Line_AutoTax = 3;

    static constexpr int MAX_CHAPTER = 3;
    static constexpr auto LOAD_MAP_CONFIG_PATH = "res/mapres/";

    // The keys of the resources: paths of files, and names of art.
    static constexpr auto Load_Xml_City = "res/mapres/cityres.cfg"; // pictures, and where their flags stand
    static constexpr auto Load_Pos_City = "res/mapres/citypos.cfg";
    static constexpr auto Load_Extend_City = "res/mapres/cityextend.cfg"; // exceptions for single cities
    static constexpr auto Load_Bmd_Flag = "CMapres_flag";
    static constexpr auto Load_Bmd_Flagstick = "CMapres_flagstick";
    static constexpr auto Load_Bmd_Icon_Tax = "CMapres_tax";
    static constexpr auto Load_Bmd_Icon_LvUp = "CMapres_lvup";
    static constexpr auto Load_Bmd_Icon_War = "CMapres_fight";
    static constexpr auto Lib_Sp_Icon_Appoint = "CMap_point_blue";
    static constexpr auto Lib_Sp_Icon_Spy = "CMap_point_red";
    static constexpr auto Lib_Sp_Icon_Look = "CMap_showmsg";
    static constexpr auto Lib_Sp_Icon_Gen = "CPublic_icon_gen";
    static constexpr auto Lib_Sp_Bk_Name = "CPublic_bk_cityName";
    static constexpr auto Lib_Sp_Icon_CanAttack = "CMapres_cityCanAttack";
    static constexpr auto Load_Bmd_MapViewSourceGTEX = "res/mapres/mapViewSource.gtex";
    static constexpr auto Load_Bmd_MapViewSourceXNL = "res/mapres/mapViewSource.xml";
    static constexpr auto Load_Map_S_All_GTEX = "res/mapres/mapsmallAll.gtex";
    static constexpr auto Load_Map_S_All_XML = "res/mapres/mapsmallAll.xml";
    static constexpr auto Load_Map_All_GTEX = "res/mapres/mapAll.gtex";
    static constexpr auto Load_Map_All_XML = "res/mapres/mapAll.xml";

    CCityDB();

    // The world that is shown.
    Value cityData; // its lord's cities, by city key
    Value cityFixedData; // the configuration of all cities, by city key
    Value genData; // its lord's generals
    Value genConData; // the configuration of all generals
    bool self = false; // it is the player's own
    int isTwo = 0; // its chapter, from 0
    std::vector<int> canAttackArr; // ids of the cities that the player may attack there
    bool isCloud = false;

    Value cityExtendData; // by "CMap_city" and the city's id

    bool hasInit = false; // is loading, or has loaded all required resources
    bool isAllResReady = false;

    void initBmd() { isRun = true; }
    /** Loads everything, then calls back with whether all required resources have loaded. Ignored during a load. */
    void InitRes(const Handler<bool>& callback);
    /** Frees the loaded resources, except for the large textures. */
    void ReleaseRes();
    /** Call when the map's screen closes. */
    void release();
    /** Loads the files of the ground one by one. */
    void mapResLoad();

    /** The resource with this key; absent if it isn't loaded. */
    Value GetResData(const std::string& key) const;
    /** The raw content of a loaded file. The view is valid until the resource is freed. */
    std::string_view GetResBytes(const std::string& key) const;
    /** The file that describes the ground of the shown chapter. */
    std::string getCurMapViewUrl() const { return mapViewUrl(isTwo + 1); }

    // `typeKey` is "CMap_city" + the city's id. `picKey` is the same for a special city, else "CMap_city" or
    // "CMap_cityself" + the city's level.
    CityPicture GetCityBmd(const std::string& typeKey, const std::string& picKey) const;
    /** Where the flag's corner lies on the picture. */
    std::optional<Point> GetCityFlagPos(const std::string& picKey) const;
    /** The city's position on the map: the bottom centre of its picture. */
    std::optional<Point> GetCityPos(const std::string& typeKey) const;
    /** The size of a city without a picture. */
    std::optional<Point> GetCityArea(const std::string& typeKey) const;
    bool noflag(const std::string& typeKey) const { return cityExtendData[typeKey]["noflag"].toInt() != 0; }
    /** Null for `State_Nomal`. */
    Ref<DisplayObject> getStateIcon(int state) const;

private:
    enum class Kind { text, art, bytes, picture };

    struct Resource {
        Kind type;
        bool pow; // required: the map can't open without it
        bool state = false; // its load has ended, with or without success
        Value data = {};

        bool hasData() const { return data.kind() > Value::Kind::null; }
    };

    static std::string mapViewUrl(int chapter);
    void addMapFiles();
    void load(const std::string& key);
    void onLoaded(const std::string& key, const Value& data, const Ref<WebRequest>&) { take(key, data); }
    void onFailed(const std::string& key) { take(key, {}); }
    void take(const std::string& key, const Value& data);
    void endLoad();
    void onTile(const std::string& path, const Value& data, const Ref<WebRequest>& request);
    void onNoTile(const std::string& path);

    OnlyOne<CCityDB> onlyOne { "CCityDB" };
    std::map<std::string, Resource> ResData;
    Value cityResData;
    Value cityPosData;
    bool isRun = false;
    bool IsLoadRes = false;
    Handler<bool> InitCallBackFun;
};

}
