/*
 * Pairs numeric error codes with message texts for resources, roles, scenes, shadow masks,
 * appendants, skill effects and fight effects. A caller passes a code and its details to
 * ReportError, which discards both and returns normally. The placeholders therefore stay unfilled,
 * and the caller has to leave the failed operation itself.
 */
#pragma once

#include "game.h"

/** The engine's error codes and texts. Code that reports an error abandons the operation. */
namespace game::ErrorReportClass {

// The hundreds digit is the kind of object. "@...@" in a text is the placeholder for the detail.

constexpr int RESOURCE_NOT_EXIST = 0;
// Each text is a plain character pointer, so comparing two of them with == compares addresses, not
// wording.
constexpr auto RESOURCE_NOT_EXIST_INFO = "res type error type is @tag@";
constexpr int RESOURCE_LOADE_ERROR = 1;
constexpr auto RESOURCE_LOADED_ERROR_INFO = "resource loaded error errorInfo is @errInfo@.";
constexpr int RESOURCE_LOADE_PREPARING_ERROR = 2;
constexpr auto RESOURCE_LOADE_PREPARING_INFO = "resource loaded preparing error className is @className@";

// Role codes start at 101, while scenes, shadow masks, appendants and skill effects start at the
// full hundred.
constexpr int ROLE_NOT_EXIST = 101;
constexpr auto ROLE_NOT_EXIST_INFO = "role not exist whose tag is @tag@";
constexpr int ROLE_FIGHTDATA_ERROR = 102;
constexpr auto ROLE_FIGHTDATA_ERROR_INFO = "role fightData error , errorInfo is @errInfo@";
// The last two digits don't have one meaning across kinds: missing class data is 103 for a role
// but 201 for a scene. Use the constants and don't compute a code from a kind and an offset.
constexpr int ROLE_RES_CLASS_PREPARED_DATA_NULL = 103;
constexpr auto ROLE_RES_CLASS_PREPARED_DATA_NULL_INFO = "role res class data null, className is @className@";
constexpr int ROLE_HAS_ICON_EXIST = 104;
constexpr auto ROLE_HAS_ICON_EXIST_INFO = "role has no icon ,className is @className@";
constexpr int ROLE_HAS_SIGN_EXIST = 104;
constexpr auto ROLE_HAS_SIGN_EXIST_INFO = "role has no sign ,className is @className@";

constexpr int SCENE_NOT_EXIST = 200;
constexpr auto SCENE_NOT_EXIST_INFO = "scene not exist whose tag is @tag@";
constexpr int SCENE_RES_CLASS_PREPARED_DATA_NULL = 201;
constexpr auto SCENE_RES_CLASS_PREPARED_DATA_NULL_INFO = "scene res class data null, className is @className@";

constexpr int SHADOWMASK_NOT_EXIST = 300;
constexpr auto SHADOWMASK_NOT_EXIST_INFO = "shadowMask not exist whose tag is @tag@";
constexpr int SHADOWMASK_RES_CLASS_PREPARED_DATA_NULL = 301;
constexpr auto SHADOWMASK_RES_CLASS_PREPARED_DATA_NULL_INFO
    = "shadowMask res class data null, className is @className@";

constexpr int APPENDANT_NOT_EXIST = 400;
constexpr auto APPENDANT_NOT_EXIST_INFO = "appendant not exist whose tag is @tag@";
// Appendant::AppendantOverWriteParam hands this code to takeResource. It reads as kind 4,
// appendants, and case 01, class data missing.
constexpr int APPENDANT_RES_CLASS_PREPARED_DATA_NULL = 401;
constexpr auto APPENDANT_RES_CLASS_PREPARED_DATA_NULL_INFO = "appendant res class data null, className is @className@";

constexpr int SKILLEFFECT_NOT_EXIST = 500;
constexpr auto SKILLEFFECT_NOT_EXIST_INFO = "skillEffect not exist whose tag is @tag@";
constexpr int SKILLEFFECT_RES_CLASS_PREPARED_DATA_NULL = 501;
constexpr auto SKILLEFFECT_RES_CLASS_PREPARED_DATA_NULL_INFO
    = "skillEffect res class data null, className is @className@";

// Fight effects have no constant for a missing tag, so their codes begin at 601.
constexpr int FIGHTEFFECT_RES_CLASS_PREPARED_DATA_NULL = 601;
constexpr auto FIGHTEFFECT_RES_CLASS_PREPARED_DATA_NULL_INFO
    = "fightEffect res class data null, className is @className@";

/** Silent on purpose: the game continues without the part that failed. */
template <class... Details> void ReportError(int, const Details&...) { }

}
