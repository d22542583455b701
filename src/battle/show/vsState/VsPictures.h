#pragma once

#include "VsMember.h"

#include "runtime/core/App.h"
#include "runtime/display/Picture.h"

namespace game {

/** The heads and element signs of one duel, which all icons share. What arrives after the duel finds nobody. */
class VsPictures final : public Object {
public:
    /** True when nobody has asked for this head before. */
    bool expect(const std::string& headPic) { return heads.emplace(headPic, nullptr).second; }
    void keepHead(const std::string& headPic, const Ref<Picture>& picture) { heads[headPic] = picture; }
    /** None until it has arrived. */
    Ref<Picture> takeIconFromMe(const std::string& headPic) { return heads[headPic]; }

    Ref<Picture> attributeBmd(const VsMember& member)
    {
        if (!member.element)
            return {};
        auto& picture = elements[*member.element];
        if (!picture)
            picture = app().classes.get<Picture>("kmB_fe_" + std::to_string(*member.element) + "_res");
        return picture;
    }

private:
    std::map<std::string, Ref<Picture>> heads;
    std::map<int, Ref<Picture>> elements;
};

}
