using Bravonauts.Casting;
using R3;

namespace Bravonauts.SceneServices;

/// <summary>A stream of the running scene, named by an asset. It outlasts scenes and always means the stream of the scene that plays.</summary>
public abstract class ScriptableStreamEvent<T> : DataAsset
{
    public string Key => Name;

    public void Emit(T val) => Hub?.Emit(Key, val, addToHistory: true);

    public void Subscribe(Action<T> subscription) => Hub?.Subscribe(Key, subscription);

    public Observable<T> GetObservable() => Hub?.GetOrCreateObservable<T>(Key) ?? Observable.Empty<T>();

    private static IStreamsManager? Hub => Stage.Current.Scenes.Active.Container.Get<IStreamsManager>();
}

public sealed class UnitScriptableStreamEvent : ScriptableStreamEvent<Unit>;

public sealed class ActorScriptableStreamEvent : ScriptableStreamEvent<IActor>;

public sealed class BehaviourTagListScriptableStreamEvent : ScriptableStreamEvent<List<ScriptableBehaviourTag>>;
