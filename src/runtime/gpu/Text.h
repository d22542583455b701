#pragma once

#include "Node.h"
#include "runtime/text/TextField.h"

namespace rt::gpu {

class Texture;

/** Shows a text, drawn anew only when it changes. */
class Text final : public Node {
public:
    const Ref<TextField> field = make<TextField>(); // holds the text, its look and its size

    Rectangle bounds() const override { return field->bounds(); }
    void paint(Painter& painter) const override;

protected:
    void signContent(Signature& signature) const override { field->sign(signature); }

private:
    mutable Ref<Texture> texture;
    mutable Signature madeFrom;
};

}
