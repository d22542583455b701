#pragma once

#include "SimpleObject.h"
#include "stage/object/IRole.h"

namespace game {

/**
 * Makes the object show a text with markup (white by default), centred on its position, with `rowsAround` transparent
 * pixel rows above and below. Disposes the object's previous texture.
 */
void showText(BaseObject& object, const std::string& markup, const Filters& filters, int rowsAround);
/** Disposes the texture that `showText` made. Call it from the object's `Release`. */
void disposeText(BaseObject& object);

/** A label. */
class TextObject final : public Branch {
public:
    void TextObjectOverWriteParam(const std::string& tag, BDisplayObject* parent)
    {
        setUpAs("TextObject", tag, parent);
    }
    static constexpr auto setUp = &TextObject::TextObjectOverWriteParam;
    void Release() override;

    /** Without `filters`, the text has a black outline. */
    void setHtmlText(const std::string& markup, const LabelFilters& filters = {});
};

}
