#pragma once

#include "TextObject.h"

#include <map>

namespace game {

/** The labels over a role's head, in three centred rows from the bottom: its name, its faction and an icon, a sign. */
class RoleHeadGroup final : public Branch {
public:
    using OnMade = IRole::OnMade;

    void RoleHeadGroupOverWriteParam(const std::string& tag, BDisplayObject* parent)
    {
        setUpAs("RoleHeadGroup", tag, parent);
    }
    static constexpr auto setUp = &RoleHeadGroup::RoleHeadGroupOverWriteParam;
    void Release() override;

    void createRoleName(const std::string& markup, const LabelFilters& filters = {});
    void createRoleFactionName(const std::string& markup, const LabelFilters& filters = {});

    // A new sign or icon replaces the old one once its appendant has been created. Clearing by name has no effect if a
    // different one is shown.

    void createMissionSign(const std::string& name, const std::string& appendant, const OnMade& onMade = {})
    {
        request(sign, name, appendant, onMade);
    }
    void clearMissionSign(const std::string& name = "") { clear(sign, name); }
    Ref<BaseGameObject> getSign() const { return shown(sign); }

    void createActionIcon(const std::string& name, const std::string& appendant, const OnMade& onMade = {})
    {
        request(icon, name, appendant, onMade);
    }
    void clearActionIcon(const std::string& name = "") { clear(icon, name); }
    Ref<BaseGameObject> getIcon() const { return shown(icon); }

private:
    struct Request {
        std::string name;
        OnMade callBack;
    };
    /** The state of the sign or of the icon. The engine owns the appendant, so only its tag is stored. */
    struct Slot {
        const char* infix; // the middle part of its appendants' tags
        std::string shownTag = {};
        std::map<std::string, Request> requests = {}; // by appendant tag
    };

    void setLabel(Ref<TextObject>& label, const char* suffix, const std::string& markup, const LabelFilters& filters);
    void request(Slot& slot, const std::string& name, const std::string& appendant, const OnMade& onMade);
    void onArrival(Slot* slot, const std::string& markTag);
    void clear(Slot& slot, const std::string& name);
    static Ref<BaseGameObject> shown(const Slot& slot);
    void layOut();

    Ref<TextObject> roleName;
    Ref<TextObject> roleFactionName;
    Slot sign { "_missionIcon_" };
    Slot icon { "_actIcon_" };
};

}
