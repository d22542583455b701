#pragma once

namespace game {

/** How far a resource of the engine has come. */
enum ResListClass : int {
    RES_CANNOT_PREPARE_LOADING_ERROR = -2, // asked for after its file had failed
    RES_LOADING_ERROR = -1,
    RES_NOT_EXIST = 0, // nobody has asked for it
    RES_LOADING = 1,
    RES_LOADED_PREPARING = 2, // its file is being unpacked
    RES_LOADED = 3,
    RES_PREPARING = 4,
    RES_PREPARED = 5, // objects can use it
};

}
