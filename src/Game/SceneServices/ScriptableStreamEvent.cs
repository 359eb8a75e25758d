/*
 * Lets those who hold the same asset pass values to each other: sending and listening go through
 * one StreamEvent, with the asset's name as key.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.SceneServices;

/// <summary>A stream of the running scene, named by an asset.</summary>
public abstract class ScriptableStreamEvent<T> : DataAsset, IMappedStreamEvent<T>
{
    public string Key => Name;

    /// <summary>
    /// Made at first use and then kept, so two assets of equal name still have separate instances.
    /// </summary>
    public StreamEvent<T> StreamEvent => field ??= new StreamEvent<T>();

    public void Emit(T val) => StreamEvent.Emit(Key, val);

    public void Subscribe(Action<T> subscription) => StreamEvent.Subscribe(Key, subscription);

    public Observable<T> GetObservable() => StreamEvent.GetObservable(Key);
}

public sealed class UnitScriptableStreamEvent : ScriptableStreamEvent<Unit>;

public sealed class ActorScriptableStreamEvent : ScriptableStreamEvent<IActor>;

public sealed class BehaviourTagListScriptableStreamEvent : ScriptableStreamEvent<List<ScriptableBehaviourTag>>;
