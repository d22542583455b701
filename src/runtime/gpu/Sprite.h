#pragma once

#include "Node.h"

namespace rt::gpu {

/** Holds other objects, the last one in front. */
class Sprite : public Node {
public:
    ~Sprite() override;

    /** Takes the child out of its former parent. */
    void add(const Ref<Node>& child) { addAt(child, members.size()); }
    /** The index counts from the back, without the child itself; one that is too high means the front. */
    void addAt(const Ref<Node>& child, std::size_t place);
    /** The child stays alive until the frame ends. */
    void remove(Node& child);
    void removeAll();
    /** The two exchange their places. */
    void swap(const Node& one, const Node& other);
    const std::vector<Ref<Node>>& children() const { return members; }
    /** Null for an index without a child. */
    Ref<Node> childAt(std::size_t place) const;
    /** The child's index; -1 when it is not a child of this sprite. */
    int placeOf(const Node& child) const;

    Rectangle bounds() const override;
    Node* touched(Point own) override;
    void paint(Painter& painter) const override;

protected:
    void signContent(Signature& signature) const override;

private:
    std::vector<Ref<Node>> members;
};

}
