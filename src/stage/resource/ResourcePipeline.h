#pragma once

#include "BaseResClass.h"
#include "LoadEntry.h"
#include "ResListClass.h"

namespace game {

class UnPackTool;

/**
 * Brings the engine's resources from their files to the objects that use them: each is loaded, unpacked and prepared
 * once for all, and freed with its last use.
 */
class ResourcePipeline final : public Object {
public:
    using Names = std::vector<std::string>;

    /** What became of the resource of one object. */
    struct Result {
        std::string className; // the object's name
        std::string resName;
        bool error = false; // its file could not be loaded
        std::string errorInfo;
    };
    using Answer = Handler<const std::vector<Result>&>;

    // Lists of objects' names.

    /** Answers, for each name, when all have their resources; within the call when they have them already. */
    void prepareResourceList(const Names& objects, const Answer& callBack = {});
    /** The same, and each resource has one use more. `releaseResourceList` ends it. */
    void prepareSuperResourceList(const Names& objects, const Answer& callBack = {});
    void releaseResourceList(const Names& objects);
    /** Nothing when the object's resource is not ready, or its file has failed. */
    Ref<BaseResClass> getObjectResData(const std::string& objectName) const;

    // Resources that stay without a use.

    void setStaticResList(const Names& resources);
    void deleteStaticResList(const Names& resources);

    // For whoever makes and clears objects.

    /** Also when its file has failed: nobody has to wait for it. */
    bool isPrepared(const std::string& resource) const;
    void preparedResList(const Names& resources, const Handler<>& callBack);
    void addResUseTimes(const std::string& resource);
    void reduceResUseTimes(const std::string& resource);

    /** Where the files lie: the address of a server, with a "/" at its end, or empty for the game's own folder. */
    void setHostURL(const std::string& address) { hostURL = address; }
    const std::string& getHostURL() const { return hostURL; }

    /** Frees all but the static resources. Nobody who waits is called any more. */
    void Release();

private:
    struct Record {
        int state = RES_NOT_EXIST;
        bool error = false; // a load has failed once
        std::string errorInfo;
        Value loadedData;
        Ref<BaseResClass> preparedData;
        int useTimes = 0;

        bool isLoaded() const { return state >= RES_LOADED || state < 0; }
        bool isPrepared() const { return state == RES_PREPARED || state < 0; }
    };
    struct Waiter {
        Names classList;
        Handler<> callBack;
    };
    using Waiters = std::vector<Waiter>;
    using Test = bool (Record::*)() const;

    static Names resourcesOf(const Names& objects);
    const Record& find(const std::string& resource) const;
    bool areAll(const Names& resources, Test test) const;
    void answer(const Names& objects, const Answer& callBack) const;

    void loadedResList(const Names& resources, const Handler<>& callBack);
    void LoadSingleClass(const std::string& resource);
    void singleClassLoaded(LoadEntries& loaded);
    void normalLizeCom(const std::string& resource, const Value& data);
    void prepareSingleClass(const std::string& resource);
    void singleClassPrepared(const std::string& resource);
    void fail(const std::string& resource, int state, const std::string& reason);

    void setState(const std::string& resource, int state);
    void callReady(Waiters& waiters, Test test);
    bool isAwaited(const std::string& resource) const;
    void clearResClass(const std::string& resource);
    static void free(Record& record);

    std::map<std::string, Record> resGroupObj;
    Waiters loadingCheckList;
    Waiters preparingCheckList;
    std::map<std::string, Ref<UnPackTool>> normalizeDataObj; // at work, by their resources
    Names staticResList;
    std::string hostURL;
};

}
