#pragma once

#include "stage/object/ResourceObject.h"

namespace game {

/** How the body, the shadow or a part looks in one frame. */
struct ElementLook {
    bool visible = false; // false if the frame has no such element
    Ref<gpu::Texture> image;
    Coord baseCoord;
    double scaleX = 1;
    double scaleY = 1;
    double rotation = 0;
    double alpha = 0;
};

/** Reads a role's fighter data: the current frame, its pictures, and the position of the body. */
class RoleFigure : public ResourceObject {
public:
    std::string nowPlayActKey = "ready"; // the action
    int nowPlayPartIndex = 0; // the index of the act within the action
    int nowPlayZoneIndex = 0; // the index of the frame that is shown next
    double nowPlayAngle = 0;

    /** Null if no role has the tag. */
    static Ref<RoleFigure> find(const Value& tag);

    const Value& getFighterData() const { return objectData; }
    Value getAttackAcionList() const { return objectData["actionName"]["attack"]; }
    double getRoleScale() const { return scaleX; }

    /** The frame of the last play step or, before the first step, the frame that it will show. */
    const Value& getNowPlayZoneData();
    /** A field of that frame's "extras", or its default. */
    Value getExtrasData(const std::string& key);
    int getPartNum() { return getNowPlayZoneData()["partNum"].toInt(); }

    // Offsets from the role's position, multiplied by its scale.

    Coord getEffectCoordOffset() { return scaled("effectCoord"); }
    Coord getBodyOffset() { return scaled("bodyOffset"); }
    Coord getShadowOffset() { return scaled("shadowOffset"); }
    Coord getHeadNameOffset() { return scaled("headNameOffset"); }
    Coord getPartOffset(int part);
    Rectangle getBodyRectOffset();

    // The following are in world coordinates.

    /** Where attackers aim. */
    Coord getEffectCoord();
    Rectangle getBodyRect();
    const Rectangle& getEffectRect() override;

    // The elements of the frame.

    ElementLook bodyLook() { return lookOf(getNowPlayZoneData()["body"]); }
    ElementLook shadowLook() { return lookOf(getNowPlayZoneData()["shadow"]); }
    ElementLook partLook(int part);

    bool getNameVisible() { return getBodyVisible(); }
    bool getBodyVisible() { return bodyLook().visible; }
    Ref<gpu::Texture> getBodyImgData() { return bodyLook().image; }
    Coord getBodyBaseCoord() { return bodyLook().baseCoord; }
    double getBodyScaleX() { return bodyLook().scaleX; }
    double getBodyScaleY() { return bodyLook().scaleY; }
    double getBodyRotation() { return bodyLook().rotation; }
    double getBodyAlpha() { return bodyLook().alpha; }

    bool getShadowVisible() { return shadowLook().visible; }
    Ref<gpu::Texture> getShadowImgData() { return shadowLook().image; }
    Coord getShadowBaseCoord() { return shadowLook().baseCoord; }
    double getShadowScaleX() { return shadowLook().scaleX; }
    double getShadowScaleY() { return shadowLook().scaleY; }
    double getShadowRotation() { return shadowLook().rotation; }
    double getShadowAlpha() { return shadowLook().alpha; }

    bool getPartVisible(int part) { return partLook(part).visible; }
    Ref<gpu::Texture> getPartImgData(int part) { return partLook(part).image; }
    Coord getPartBaseCoord(int part) { return partLook(part).baseCoord; }
    double getPartScaleX(int part) { return partLook(part).scaleX; }
    double getPartScaleY(int part) { return partLook(part).scaleY; }
    double getPartRotation(int part) { return partLook(part).rotation; }
    double getPartAlpha(int part) { return partLook(part).alpha; }

    // The animations of grains, each for the nearest of its angles. A zone is a frame.

    struct GrainAnimation {
        std::string grainKey;
        double angle = 0;
        int maxZoneNum = 0;
        int maxPartNum = 0;
        std::string roleTag;
    };

    std::optional<GrainAnimation> getGrainResObj(const std::string& key, double angle) const;
    int getGrainPartNum(const std::string& key, double angle, int zone) const;
    Coord getGrainPartOffset(const std::string& key, double angle, int zone, int part) const;
    Ref<gpu::Texture> getGrainImageData(const std::string& key, double angle, int zone, int part) const;
    std::optional<Coord> getGrainBaseCoord(const std::string& key, double angle, int zone, int part) const;
    double getGrainScaleX(const std::string& key, double angle, int zone, int part) const;
    double getGrainScaleY(const std::string& key, double angle, int zone, int part) const;

protected:
    /**
     * Selects the frame that the `nowPlay...` fields name. Returns false and keeps the old one if the data has no such
     * frame.
     */
    bool selectFrame();
    void forgetFrame() { nowPlayZoneData = {}; }
    /** The body's rectangle, unscaled and relative to the role. */
    Rectangle bodyArea();

private:
    Coord scaled(const std::string& key);
    ElementLook lookOf(const Value& element) const;
    Value grainFrame(const std::string& key, double angle, int zone) const;
    Value grainPart(const std::string& key, double angle, int zone, int part) const;

    Value nowPlayZoneData;
};

}
