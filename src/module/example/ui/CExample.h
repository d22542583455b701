#pragma once

#include "app/CUi.h"
#include "module/example/constInfo/ExampleNames.h"
#include "runtime/text/TextField.h"

namespace game {

/** Shows one value of the player's profile. It is the model for new screens. */
class CExample final : public CUi {
public:
    static CExample& getInstance() { return single<CExample>(); }

    void init() override;
    void release() override;
    void refresh() override;

private:
    void build();
    void onData(const Value& all);
    void onHeartbeat(const NoticeData& change) { showText(change.data.toText()); }
    void order(const char* type) { postOrder(ExampleEventType::ExampleOrder, type); }
    void showText(const std::string& text);

    OnlyOne<CExample> onlyOne { "CExample单例，请使用getInstance获取实例!" };
    Ref<TextField> label;
    Value data; // by the path that it was asked for
};

}
