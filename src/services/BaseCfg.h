#pragma once

namespace game::BaseCfg {

/** Stands before the keys of objects that are made from tables, and before the names of orders. */
constexpr const char* perFixDictKey = "lorq_dict@";

/** What a class of which there is only one throws at a second construction. */
constexpr const char* SINGLETON_MSG = "单例，请使用静态方法getInstance获取实例引用！";

}
