#pragma once

#include "game.h"

/** The codes that fighter data hold in their fields "type". */
namespace game::ConstDataClass {

// How an action treats its targets.
constexpr int MULTI_ACTION_TYPE_ONE_BY_ONE = 0;
constexpr int MULTI_ACTION_TYPE_ALL_ENEMYS = 1;
constexpr int REPEAT_ACTION_TYPE_REPEAT_ACT_LIST = 0;
constexpr int EFFECT_AREA_TYPE_CIRCLE_NOW_COORD_RADIUS = 0;

// Allowed in the data, but without effect.
constexpr int MULTI_EXTRAS_EFFECT_TYPE_DIVIDE = 0;
constexpr int MULTI_EXTRAS_EFFECT_TYPE_TOGETHER = 1;
constexpr int SCALE_MODE_NORMAL = 0;
constexpr int SCALE_MODE_NO_SCALE = 1;
constexpr int ROTATION_PLAY_TYPE_NORMAL = 0;
constexpr int ALPHA_PLAY_TYPE_NORMAL = 0;

// Conditions, which test the first target.
constexpr int TERM_TYPE_ACTION_SUCCESS = 0;
constexpr int TERM_TYPE_ACTION_FAIL = 1;

// Positions.
constexpr int COORD_TYPE_FIGHTER_NOW_COORD = 0;
constexpr int COORD_TYPE_FIGHTER_INITAL_COORD = 1;
constexpr int COORD_TYPE_FACE_ENEMIES = 2;
constexpr int COORD_TYPE_ENEMYS_NOW_COORD = 3;
constexpr int COORD_TYPE_ENEMYS_EFFECT_COORD = 4;
constexpr int COORD_OFFSET_TYPE_MORMAL = 0;
constexpr int COORD_OFFSET_TYPE_FIGHTER_FORWARD = 1;
constexpr int COORD_OFFSET_TYPE_FIGHTER_BACKWARD = 2;

// Angles.
constexpr int ANGLE_TYPE_DIRECT_EQUAL_FIGHTER_INITAL_ANGLE = 0;
constexpr int ANGLE_TYPE_DIRECT_OPPOSITE_FIGHTER_INITAL_ANGLE = 1;
constexpr int ANGLE_TYPE_ROTATION_START_COORD_TO_END_COORD = 2; // in the vertical plane
constexpr int ANGLE_TYPE_DIRECT_START_COORD_TO_END_COORD = 3; // in the ground plane
constexpr int ANGLE_TYPE_OFFSET_FROM_ANGLE = 4;
constexpr int ANGLE_TYPE_DIRECT_FACE_ENEMYS = 5;
constexpr int ANGLE_TYPE_DIRECT_EQUAL_FIGHTER_NOW_ANGLE = 6;
constexpr int ANGLE_TYPE_DIRECT_OPPOSITE_FIGHTER_NOW_ANGLE = 7;
constexpr int ANGLE_OFFSET_NORMAL = 0;
constexpr int ANGLE_OFFSET_RISE_HEAD = 1;
constexpr int ANGLE_OFFSET_LOWER_HEAD = 2;

// Other named values.
constexpr int DISTANCE_TYPE_BETWEEN_TWO_COORDS = 0;
constexpr int NUM_TYPE_CALC = 0;
constexpr int TIME_TYPE_CALC = 0;
constexpr int SOUND_TYPE_PLAY_BY_NAME = 0;

// Acts: how they move, what they trigger, and when they end.
constexpr int MOVE_TYPE_STRAIGHTLINE_FIXED_SPEED = 0;
constexpr int MOVE_TYPE_STRAIGHTLINE_FIXED_TIME = 1;
constexpr int OPERATE_TYPE_DISPATCH_NODES = 0;
constexpr int OPERATE_TYPE_CREATE_GRAINS = 1;
constexpr int OPERATE_TYPE_PLAY_SOUND = 2;
constexpr int OPERATE_TYPE_PLAY_PUBLIC_MOVIE = 3;
constexpr auto PUBLIC_MOVIE_GRAIN_HIT_BLOOD = "PUBLIC_MOVIE_GRAIN_HIT_BLOOD";
constexpr int GOTO_NEXT_TYPE_PLAY_COMPLETE = 1;
constexpr int GOTO_NEXT_TYPE_FIXED_TIME = 2;

// Grains (particles).
constexpr int GRAIN_GET_RES_TYPE_FROM_ROLE = 0;
constexpr int GRAIN_AUTOPLAY_TYPE_REPEAT = 0;
constexpr int GRAIN_AUTOPLAY_TYPE_AVERAGE = 1;
constexpr int GRAIN_MAX_LIFE_FOREVER = 1000000000;
constexpr int WEIGHTNESS_TYPE_MORE_THAN_ROLE_LITTLE = 0;
constexpr int WEIGHTNESS_TYPE_LESS_THAN_ROLE_LITTLE = 1;

}
