/*
 * Shows a lord's name and lets it be edited when show() allows. One button serves both to start
 * editing and to submit: the press notes whether the field had the focus, and the tap then
 * compares the text with nickName, the last name given to show(), to decide.
 */
#include "NameField.h"

#include "app/DoubleTapGuard.h"
#include "services/CreateFilters.h"
#include "services/PlatformAPI.h"
#include "toolkit/FittedText.h"
#include "toolkit/MainFont.h"
#include "toolkit/placed.h"

namespace game {

namespace {

constexpr Rectangle nameArea { 12, 2, 184, 33 };

}

NameField::NameField(const Handler<const std::string&>& onNewName)
    : onNewName(onNewName)
    , back(ornament("C_CountDownBack", { 0, 0, 236, 36 }))
    , renameButton(BaseFun::GetObjByClassName("CPublic_btn_nickName"))
{
    add(back);
    field->format = mainFormat(24);
    field->format.align = TextAlign::center;
    field->maximumLength = 16;
    field->allowedLetters = "^ 。";
    DisplayUtils::cover(*field, nameArea);
    field->onFocusIn.add(handler(this, &NameField::markEditing, true));
    field->onFocusOut.add(handler(this, &NameField::markEditing, false));
    PlatformAPI::getInstance().inputListenerHandler(field);
    add(field);

    renameButton->name = "changeNameButBm";
    renameButton->onPress.capture().add(handler(this, &NameField::notePress));
    renameButton->onTap.add(handler(this, &NameField::onButton));
    add(placed(renameButton, { 198, -2 }));
    // Empty and locked until show() gets a real name.
    show("", false);
}

void NameField::show(const std::string& name, bool isEditable)
{
    nickName = name;
    field->setText(name);
    shrinkText(*field, nameArea.width);
    // Shrinking can change the height, so the field is centred afresh: a height of 25 puts it at 2
    // + 4 = 6.
    field->y = nameArea.y + half(nameArea.height - field->height());
    field->editable = field->mouseEnabled = renameButton->visible = isEditable;
}

void NameField::markEditing(bool isEditing)
{
    back->filters = isEditing ? Filters { CreateFilters::CreateColorMatrixFilter(0, 100, 10, 20) } : Filters();
}

/** The press takes the focus from the field before the tap comes. */
void NameField::notePress() { wasEditing = app().stage->focus() == field; }

void NameField::onButton()
{
    single<DoubleTapGuard>().skipSecondTap(); // it would undo this
    // A changed text is submitted whether or not the field had the focus.
    if (field->text() != nickName)
        return onNewName(field->text());
    // Unchanged text after editing means that the tap just ends it.
    if (wasEditing)
        return;
    app().stage->setFocus(field);
    field->putCaretAtEnd();
}

}
