#pragma once

namespace game {

/** The loading state of an engine resource. */
enum ResListClass : int {
    RES_CANNOT_PREPARE_LOADING_ERROR = -2, // requested after its file had failed to load
    RES_LOADING_ERROR = -1,
    RES_NOT_EXIST = 0, // not requested
    RES_LOADING = 1,
    RES_LOADED_PREPARING = 2, // its file is being unpacked
    RES_LOADED = 3,
    RES_PREPARING = 4,
    RES_PREPARED = 5, // objects can use it
};

}
