/*
 * Brings the resources behind objects from file to usable holder, and frees them when they are no
 * longer used. A request turns object names into distinct resources, then waits in two stages:
 * `loadedResList` downloads and unpacks, `preparedResList` hands the data to a holder. Each
 * resource has one record in `resGroupObj`, shared by the requests, and its state drives the work:
 * `setState` calls the waiters that have become ready, and these resume their request. Callbacks
 * can therefore change records and waiter lists in the middle of a method, which is why copies and
 * the order of steps matter.
 */
#include "ResourcePipeline.h"

#include "BPAllocClass.h"
#include "LoadClass.h"
#include "SceneResClass.h"
#include "UnPackTool.h"
#include "runtime/core/Log.h"
#include "stage/ErrorReportClass.h"
#include "stage/ObjectPool.h"
#include "stage/PlayerBaseFun.h"
#include "stage/Releaser.h"

namespace game {

namespace {

constexpr std::string_view INTERNAL_OBJECT_LIST[] { "fightGrain" }; // objects without a resource

bool isInternal(const std::string& objectName)
{
    return std::ranges::find(INTERNAL_OBJECT_LIST, objectName) != std::end(INTERNAL_OBJECT_LIST);
}

template <class Holder> Ref<BaseResClass> takeHolder() { return ObjectPool::GetObject<Holder>(); }

/** Created by name, so that this file doesn't depend on the role classes. */
Ref<BaseResClass> takeRoleHolder() { return ObjectPool::GetClassObj<BaseResClass>("player.res.RoleResClass"); }

struct Decoder {
    std::string_view kind;
    Ref<BaseResClass> (*take)();
};

constexpr Decoder decodeClassObj[] {
    { "fighter", takeRoleHolder },
    { "scene", takeHolder<SceneResClass> },
    { "shadowMask", takeHolder<BaseResClass> },
    { "appendant", takeHolder<BaseResClass> },
    { "skillEffect", takeHolder<BaseResClass> },
    { "fightEffect", takeHolder<BaseResClass> },
};

// Null for a name whose kind has no decoder; `prepareSingleClass` then reports the content as
// unusable.
Ref<BaseResClass> takeHolderFor(const std::string& resource)
{
    const auto* decoder = std::ranges::find(decodeClassObj, BPAllocClass::getClassNameMode(resource), &Decoder::kind);
    return decoder == std::end(decodeClassObj) ? Ref<BaseResClass>() : decoder->take();
}

bool has(const ResourcePipeline::Names& names, const std::string& name)
{
    return std::ranges::find(names, name) != names.end();
}

}

// Calls itself again through the handler once the resources are ready, and answers on that later
// pass. No use is counted here.
void ResourcePipeline::prepareResourceList(const Names& objects, const Answer& callBack)
{
    const auto resources = resourcesOf(objects);
    if (areAll(resources, &Record::isPrepared))
        answer(objects, callBack);
    else
        preparedResList(resources, handler(this, &ResourcePipeline::prepareResourceList, objects, callBack));
}

void ResourcePipeline::prepareSuperResourceList(const Names& objects, const Answer& callBack)
{
    const auto resources = resourcesOf(objects);
    if (!areAll(resources, &Record::isPrepared)) {
        preparedResList(resources, handler(this, &ResourcePipeline::prepareSuperResourceList, objects, callBack));
        return;
    }
    // Counted on the final pass alone, so a call that had to wait still adds one use to each
    // resource. The count is raised before the callback, which may already release the objects.
    for (const auto& resource : resources)
        addResUseTimes(resource);
    answer(objects, callBack);
}

// Balances `prepareSuperResourceList`. Two objects with the same resource in one list count once
// in both methods, so the lists must be grouped alike.
void ResourcePipeline::releaseResourceList(const Names& objects)
{
    for (const auto& resource : resourcesOf(objects))
        reduceResUseTimes(resource);
}

Ref<BaseResClass> ResourcePipeline::getObjectResData(const std::string& objectName) const
{
    const auto& record = find(BPAllocClass::getObjectResName(objectName));
    return record.state == RES_PREPARED ? record.preparedData : Ref<BaseResClass>();
}

void ResourcePipeline::setStaticResList(const Names& resources)
{
    for (const auto& resource : resources)
        if (!resource.empty() && !has(staticResList, resource))
            staticResList.push_back(resource);
}

// Frees nothing by itself. A resource with no uses stays until a later release reaches it.
void ResourcePipeline::deleteStaticResList(const Names& resources)
{
    for (const auto& resource : resources)
        std::erase(staticResList, resource);
}

bool ResourcePipeline::isPrepared(const std::string& resource) const { return find(resource).isPrepared(); }

/** In the objects' order, without duplicates. */
ResourcePipeline::Names ResourcePipeline::resourcesOf(const Names& objects)
{
    Names resources;
    for (const auto& object : objects)
        if (const auto resource = BPAllocClass::getObjectResName(object);
            !isInternal(object) && !has(resources, resource))
            resources.push_back(resource);
    return resources;
}

const ResourcePipeline::Record& ResourcePipeline::find(const std::string& resource) const
{
    static const Record none;
    const auto found = resGroupObj.find(resource);
    return found == resGroupObj.end() ? none : found->second;
}

bool ResourcePipeline::areAll(const Names& resources, Test test) const
{
    // True for an empty list, so a request for internal objects alone is answered within the call.
    return std::ranges::all_of(resources, [&](const auto& resource) { return (find(resource).*test)(); });
}

// Gives one result per object in the caller's order, including duplicates, although the loading
// worked on distinct resources.
void ResourcePipeline::answer(const Names& objects, const Answer& callBack) const
{
    std::vector<Result> results;
    for (const auto& object : objects) {
        const auto resource = BPAllocClass::getObjectResName(object);
        const auto& record = find(resource);
        results.push_back({ object, resource, record.error, record.errorInfo });
    }
    callBack(results);
}

void ResourcePipeline::preparedResList(const Names& resources, const Handler<>& callBack)
{
    if (!areAll(resources, &Record::isLoaded)) {
        loadedResList(resources, handler(this, &ResourcePipeline::preparedResList, resources, callBack));
        return;
    }
    // Queued before the work starts: `prepareSingleClass` can finish within the call and notifies
    // only queued waiters, and a queued waiter keeps its resources from being freed.
    preparingCheckList.push_back({ resources, callBack });
    for (const auto& resource : resources)
        prepareSingleClass(resource);
    // Covers the case in which another request has already prepared the resources, so that no
    // state change above called this waiter.
    callReady(preparingCheckList, &Record::isPrepared);
}

void ResourcePipeline::loadedResList(const Names& resources, const Handler<>& callBack)
{
    loadingCheckList.push_back({ resources, callBack });
    for (const auto& resource : resources)
        LoadSingleClass(resource);
    callReady(loadingCheckList, &Record::isLoaded);
}

void ResourcePipeline::LoadSingleClass(const std::string& resource)
{
    auto& state = resGroupObj[resource].state;
    // The zero and negative states pass, so a file that failed earlier is requested again; from
    // RES_LOADING on, the work is under way or done.
    if (state >= RES_LOADING)
        return;
    // Set before the load begins, because the load can end within the call, and
    // `singleClassLoaded` ignores a result in any other state.
    state = RES_LOADING;
    LoadClass::LoadBatchList({ LoadClass::createLoadUnit(BPAllocClass::getResClassLoadMode(resource),
                                 hostURL + BPAllocClass::getResClassURL(resource), resource) },
        handler(this, &ResourcePipeline::singleClassLoaded));
}

void ResourcePipeline::singleClassLoaded(LoadEntries& loaded)
{
    const auto& file = loaded[0];
    const auto resource = file.resName;
    if (find(resource).state != RES_LOADING) // the engine has been released meanwhile
        return;
    if (file.error) {
        fail(resource, RES_LOADING_ERROR, file.errorInfo);
        ErrorReportClass::ReportError(ErrorReportClass::RESOURCE_LOADE_ERROR, file.errorInfo);
        return;
    }
    setState(resource, RES_LOADED_PREPARING);
    const auto unpacker = ObjectPool::GetObject<UnPackTool>();
    // Kept so that `normalLizeCom` and `Release` can find the unpacker by the resource's name and
    // release it.
    normalizeDataObj[resource] = unpacker;
    unpacker->overWriteParam(resource, Ref(file.data.as<ByteArray>()), handler(this, &ResourcePipeline::normalLizeCom));
}

void ResourcePipeline::normalLizeCom(const std::string& resource, const Value& data)
{
    normalizeDataObj.extract(resource).mapped()->Release();
    if (!data) {
        ErrorReportClass::ReportError(ErrorReportClass::RESOURCE_LOADE_PREPARING_ERROR, resource);
        fail(resource, RES_LOADING_ERROR, "the file is damaged");
        return;
    }
    // Stored first, because `setState` calls waiters that go straight on to prepare this data.
    resGroupObj[resource].loadedData = data;
    setState(resource, RES_LOADED);
}

void ResourcePipeline::prepareSingleClass(const std::string& resource)
{
    const int state = find(resource).state;
    // Moves a failed load on to the state at which `setState` checks the preparing waiters.
    if (state < 0)
        setState(resource, RES_CANNOT_PREPARE_LOADING_ERROR);
    if (state != RES_LOADED)
        return;
    setState(resource, RES_PREPARING);
    if (const auto holder = takeHolderFor(resource)) {
        // Recorded before the holder starts, since its ready callback can lead to
        // `getObjectResData` within this call.
        resGroupObj[resource].preparedData = holder;
        // A copy, as waiters called during the preparation may free the record.
        const auto data = find(resource).loadedData;
        const auto ready = handler(this, &ResourcePipeline::singleClassPrepared);
        attempt([&] { holder->overWriteParam(resource, data, ready); });
    }
    // Still RES_PREPARING means that no holder exists for the kind, or that it never called
    // `ready`.
    if (find(resource).state == RES_PREPARING)
        fail(resource, RES_CANNOT_PREPARE_LOADING_ERROR, "the file's content can't be used");
}

void ResourcePipeline::singleClassPrepared(const std::string& resource) { setState(resource, RES_PREPARED); }

void ResourcePipeline::fail(const std::string& resource, int state, const std::string& reason)
{
    logLine("the resource " + resource + " can't be used: " + reason);
    auto& record = resGroupObj[resource];
    record.error = true;
    record.errorInfo = reason;
    free(record);
    // Last, because waiters run from here: they read the error from the record, and may remove the
    // record itself.
    setState(resource, state);
}

void ResourcePipeline::setState(const std::string& resource, int state)
{
    resGroupObj[resource].state = state;
    if (state == RES_LOADED || state == RES_LOADING_ERROR)
        callReady(loadingCheckList, &Record::isLoaded);
    if (state == RES_PREPARED || state == RES_CANNOT_PREPARE_LOADING_ERROR)
        callReady(preparingCheckList, &Record::isPrepared);
}

/** Calls every waiter whose resources pass the test. A callback may add or remove waiters. */
void ResourcePipeline::callReady(Waiters& waiters, Test test)
{
    const auto isReady = [&](const Waiter& waiter) { return areAll(waiter.classList, test); };
    for (auto next = std::ranges::find_if(waiters, isReady); next != waiters.end();
         next = std::ranges::find_if(waiters, isReady)) {
        // Removed before its callback runs, so a nested call can't run it twice. The search then
        // starts anew, because the callback may have changed the list.
        const auto waiter = PlayerBaseFun::DeleteFromList(static_cast<int>(next - waiters.begin()), waiters);
        attempt(waiter.callBack);
    }
}

void ResourcePipeline::addResUseTimes(const std::string& resource)
{
    if (!isInternal(resource))
        ++resGroupObj[resource].useTimes;
}

void ResourcePipeline::reduceResUseTimes(const std::string& resource)
{
    const auto found = resGroupObj.find(resource);
    if (found == resGroupObj.end())
        return;
    auto& useTimes = found->second.useTimes;
    // A count of 1 drops to 0 and the resource goes to `clearResClass`. A count of 0 stays there
    // and goes the same way, which covers resources requested through `prepareResourceList` alone.
    useTimes = std::max(useTimes - 1, 0);
    if (useTimes == 0)
        clearResClass(resource);
}

/** A resource with a waiter must not be freed: the waiter would never be called. */
bool ResourcePipeline::isAwaited(const std::string& resource) const
{
    const auto wants = [&](const Waiter& waiter) { return has(waiter.classList, resource); };
    return std::ranges::any_of(loadingCheckList, wants) || std::ranges::any_of(preparingCheckList, wants);
}

void ResourcePipeline::clearResClass(const std::string& resource)
{
    if (has(staticResList, resource) || isAwaited(resource))
        return;
    if (auto record = resGroupObj.extract(resource))
        free(record.mapped());
}

// Members are emptied before their content is released, so a second call finds nothing to do.
void ResourcePipeline::free(Record& record)
{
    if (const auto holder = std::exchange(record.preparedData, nullptr))
        holder->Release();
    Releaser::ReleaseData(std::exchange(record.loadedData, {}));
}

void ResourcePipeline::Release()
{
    // Emptied first: a waiter would make `isAwaited` protect its resources from the clearing
    // below.
    preparingCheckList.clear();
    loadingCheckList.clear();
    for (const auto& [resource, unpacker] : std::exchange(normalizeDataObj, {}))
        unpacker->Release();
    // A copy, since the loop erases from the original. Resources are cleared whatever their use
    // count.
    const auto records = resGroupObj;
    for (const auto& [resource, record] : records) {
        if (record.state == RES_LOADING || record.state == RES_LOADED_PREPARING)
            resGroupObj.erase(resource); // so that a file that arrives later is ignored
        else
            clearResClass(resource);
    }
    // Emptied last, because `clearResClass` consults it above: static resources past their loading
    // outlive this call.
    staticResList.clear();
}

}
