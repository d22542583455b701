/*
 * Places nodes within their parents and chains the placements up to the topmost ancestor. Sizes
 * and touches are worked out from the node's own bounds, and `sign` adds the common fields before
 * the subclass adds its content.
 */
#include "Node.h"

#include "Sprite.h"

namespace rt::gpu {

Matrix placed(Point at, Point pivot, Point scale, double rotation, Point skew)
{
    Matrix place { scale.x, 0, 0, scale.y, 0, 0 };
    if (const double across = rotation + skew.y, down = rotation + skew.x; across != 0 || down != 0)
        place = { scale.x * std::cos(across), scale.x * std::sin(across), -scale.y * std::sin(down),
            scale.y * std::cos(down), 0, 0 };
    // The pivot is scaled and rotated first, then shifted onto `at`: at (10, 10) with pivot (5, 0)
    // and scale 2, it moves to (10, 0), so the shift is (0, 10).
    const auto moved = place.apply(pivot);
    place.tx = at.x - moved.x;
    place.ty = at.y - moved.y;
    return place;
}

void Node::removeFromParent()
{
    if (container)
        container->remove(*this);
}

void Node::setWidth(double width)
{
    // Without a width of its own, the node keeps its scale, as there is nothing to divide by.
    if (const double own = bounds().width; own > 0)
        scaleX = width / own;
}

void Node::setHeight(double height)
{
    if (const double own = bounds().height; own > 0)
        scaleY = height / own;
}

Node* Node::touched(Point own) { return visible && touchable && bounds().contains(own) ? this : nullptr; }

Matrix Node::stagePlacement() const
{
    auto place = placement();
    for (const Node* above = container; above; above = above->container)
        place = place.then(above->placement());
    return place;
}

void Node::sign(Signature& signature) const
{
    for (const double field : { x, y, pivotX, pivotY, scaleX, scaleY, skewX, skewY, rotation, alpha })
        signature.add(field);
    signature.add(int(blendMode));
    if (filter)
        filter->sign(signature);
    signContent(signature);
}

}
