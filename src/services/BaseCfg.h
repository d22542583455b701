#pragma once

namespace game::BaseCfg {

/** The prefix of the keys of objects that are made from tables, and of the names of orders. */
constexpr const char* perFixDictKey = "lorq_dict@";

/** What a single-instance class throws at a second construction. */
constexpr const char* SINGLETON_MSG = "单例，请使用静态方法getInstance获取实例引用！";

}
