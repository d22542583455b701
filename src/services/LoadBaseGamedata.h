#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/display/Sprite.h"
#include "runtime/net/Http.h"

namespace game {

/** Reads the files that the game can't start without, one after another. A missing one is named on the screen. */
class LoadBaseGamedata final : public Sprite {
public:
    Handler<bool> loadEndCallback; // false when a file is missing

    void Start();
    void Release();

private:
    struct Row {
        const char* name;
        void (LoadBaseGamedata::*callBack)(const std::string& content); // throws for what it can't read
        bool must;
    };
    static const std::vector<Row>& NEEDLOADCFG();

    void loadNext();
    void onLoaded();
    void onFailed(const std::string& reason);

    void setLanguage(const std::string& content);
    void setOperator(const std::string& content);
    void setGame(const std::string& content);
    void setSource(const std::string& content);
    void setApplication(const std::string& content);

    std::size_t row = 0;
    Ref<HttpTransfer> transfer;
};

}
