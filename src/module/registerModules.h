#pragma once

namespace game {

/** Adds the classes of all modules to the class table. */
void registerModules();

/** One for each module; it adds the module's classes under the names that the registry has for them. */
namespace classesOf {
void capitalMenu();
void clickRing();
void example();
void expound();
void guides();
void mainuibtn();
void mainuimsg();
void map();
void msgbox();
void msgline();
void progressbar();
void pub();
void runweb();
void shell();
void showPicture();
void sliceadviser();
void sliceheader();
void spbox();
void systemSetting();
void useraccount();
}

/** Stands in for everything that the registry names and nobody has added. */
void registerPending();

}
