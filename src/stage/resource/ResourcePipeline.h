#pragma once

#include "BaseResClass.h"
#include "LoadEntry.h"
#include "ResListClass.h"

namespace game {

class UnPackTool;

/**
 * Loads, unpacks and prepares each resource once for all objects that use it, and frees it when its use count drops to
 * zero.
 */
class ResourcePipeline final : public Object {
public:
    using Names = std::vector<std::string>;

    /** The outcome for the resource of one object. */
    struct Result {
        std::string className; // the object's name
        std::string resName;
        bool error = false; // its file could not be loaded
        std::string errorInfo;
    };
    using Answer = Handler<const std::vector<Result>&>;

    // The following take lists of object names.

    /**
     * Calls back with a result for each name when all resources are ready or have failed; within the call if possible.
     */
    void prepareResourceList(const Names& objects, const Answer& callBack = {});
    /** The same, but also increments each resource's use count. `releaseResourceList` decrements it. */
    void prepareSuperResourceList(const Names& objects, const Answer& callBack = {});
    void releaseResourceList(const Names& objects);
    /** Null if the object's resource is not ready or has failed to load. */
    Ref<BaseResClass> getObjectResData(const std::string& objectName) const;

    // Static resources are kept even when their use count is zero.

    void setStaticResList(const Names& resources);
    void deleteStaticResList(const Names& resources);

    // The following are for `ObjectRegistry`.

    /** Also true after a failure, as there is nothing left to wait for. */
    bool isPrepared(const std::string& resource) const;
    void preparedResList(const Names& resources, const Handler<>& callBack);
    void addResUseTimes(const std::string& resource);
    void reduceResUseTimes(const std::string& resource);

    /** The base address of the files: a server's, ending in "/", or empty for the game's own folder. */
    void setHostURL(const std::string& address) { hostURL = address; }
    const std::string& getHostURL() const { return hostURL; }

    /** Frees all but the static resources, and drops all pending callbacks. */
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
    std::map<std::string, Ref<UnPackTool>> normalizeDataObj; // the running unpackers, by resource
    Names staticResList;
    std::string hostURL;
};

}
