/*
 * Loads a template on demand, spawns an object from it and remembers which load belongs to which
 * object. A subscription to the returned stream starts the load, Respond turns its end into an
 * answer, and UnloadAndDestroy later ends the object together with its load. Failure arrives as an
 * answer with no object and IsLoaded false, not as an error of the stream.
 */
using System.Numerics;
using R3;

namespace Bravonauts.SceneServices;

public readonly record struct InstantiationParameters(Vector3 Position, Quaternion Rotation);

public sealed record PrefabLoadResponse(SceneObject? InstantiatedGameObject, bool IsLoaded);

/// <summary>Brings big pieces into the scene while it plays, without a halt.</summary>
public interface IAddressablePrefabLoader
{
    /// <summary>Each subscription makes an object of its own and answers once. Leaving early makes none.</summary>
    Observable<PrefabLoadResponse> InstantiateAssetReferenceStream(TemplateReference? prefab, InstantiationParameters parameters);

    /// <summary>Ends any object, and gives back the template of one that was made here.</summary>
    void UnloadAndDestroy(SceneObject? toDestroy);
}

public sealed class AddressablePrefabLoader : Component, IAddressablePrefabLoader, IInstaller
{
    /// <summary>
    /// Holds the load behind each living object made here, so that its template is given back only
    /// with that object.
    /// </summary>
    private readonly Dictionary<SceneObject, TemplateLoad> handleMap = [];

    public void Install(Container container) => container.Bind<IAddressablePrefabLoader>(this);

    public Observable<PrefabLoadResponse> InstantiateAssetReferenceStream(TemplateReference? prefab, InstantiationParameters parameters)
    {
        if (prefab is not { IsSet: true })
        {
            Log.Error("Prefab Asset Reference is null");
            return Observable.Return(new PrefabLoadResponse(null, false));
        }

        // Nothing loads before somebody subscribes; two subscriptions start two loads and add two
        // entries to handleMap.
        return Cold.Create<PrefabLoadResponse>(observer =>
        {
            TemplateLoad load = Stage.Get<Templates>().Load(prefab);
            IDisposable waiting = load.Ended.Until(SceneObject.WhenDestroyed).Select(_ => Respond(load, parameters)).Subscribe(observer);
            return Disposable.Create(() =>
            {
                waiting.Dispose();
                // Only a load still under way is dropped here; one that has made an object is by
                // now held in handleMap.
                if (!load.IsDone)
                {
                    load.Dispose();
                }
            });
        });
    }

    public void UnloadAndDestroy(SceneObject? toDestroy)
    {
        if (toDestroy == null)
        {
            Log.Error("GameObject is null");
            return;
        }

        toDestroy.Destroy();
        // An object that was not made here has no entry and is merely destroyed.
        if (handleMap.Remove(toDestroy, out TemplateLoad? handle))
        {
            handle.Dispose();
        }
    }

    protected override void OnDestroy()
    {
        // Goes through a copy of the keys, because UnloadAndDestroy takes entries out of the map.
        foreach (SceneObject made in handleMap.Keys.ToList())
        {
            UnloadAndDestroy(made);
        }
    }

    private PrefabLoadResponse Respond(TemplateLoad load, InstantiationParameters parameters)
    {
        if (load.Template == null)
        {
            Log.Error($"Exception when loading prefab: {load.Error}");
            return new PrefabLoadResponse(null, false);
        }

        SceneObject made = load.Template.Spawn(parameters.Position, parameters.Rotation);
        handleMap.Add(made, load);
        return new PrefabLoadResponse(made, true);
    }
}
