#pragma once

#include "VsMember.h"

#include "battle/show/ClipTable.h"
#include "runtime/core/App.h"
#include "runtime/display/Picture.h"

namespace game {

/** The head pictures and element signs of one duel, shared by all icons. Heads that load after the duel are dropped. */
class VsPictures final : public Object {
public:
    /** Returns true the first time for each head; the caller then has to load it. */
    bool expect(const std::string& headPic) { return heads.emplace(headPic, nullptr).second; }
    void keepHead(const std::string& headPic, const Ref<Picture>& picture) { heads[headPic] = picture; }
    /** Null until the picture has loaded. */
    Ref<Picture> takeIconFromMe(const std::string& headPic) { return heads[headPic]; }

    Ref<Picture> attributeBmd(const VsMember& member)
    {
        if (!member.element)
            return {};
        auto& picture = elements[*member.element];
        if (!picture)
            picture = app().classes.get<Picture>(signOfElement(*member.element));
        return picture;
    }

private:
    std::map<std::string, Ref<Picture>> heads;
    std::map<int, Ref<Picture>> elements;
};

}
