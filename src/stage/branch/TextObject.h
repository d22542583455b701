#pragma once

#include "SimpleObject.h"
#include "stage/object/IRole.h"

namespace game {

/**
 * Shows a text with markup, white unless it says otherwise, with its middle at the object's place. So many clear rows
 * lie above and below it. The texture is the object's own: the former one is disposed.
 */
void showText(BaseObject& object, const std::string& markup, const Filters& filters, int rowsAround);
/** For the release of such an object. */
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

    /** Without a list of filters, the text has a black rim. */
    void setHtmlText(const std::string& markup, const LabelFilters& filters = {});
};

}
