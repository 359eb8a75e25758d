using R3;

namespace Bravonauts.SceneServices;

/// <summary>The streams of one type, for those whom no scene has made and who can't ask for <see cref="IStreamsManager"/>.</summary>
public interface IStreamEvent<T>
{
    void Emit(string key, T val);

    void Subscribe(string key, Action<T> subscription);

    Observable<T> GetObservable(string key);
}

/// <summary>One stream that knows its name.</summary>
public interface IMappedStreamEvent<T>
{
    string Key { get; }

    void Emit(T val);

    void Subscribe(Action<T> subscription);

    Observable<T> GetObservable();
}

/// <summary>It outlasts scenes and always means the streams of the scene that plays.</summary>
public sealed class StreamEvent<T> : IStreamEvent<T>
{
    private static IStreamsManager? Hub => Stage.Current.Scenes.Active.Container.Get<IStreamsManager>();

    public void Emit(string key, T val) => Hub?.Emit(key, val, addToHistory: true);

    public void Subscribe(string key, Action<T> subscription) => Hub?.Subscribe(key, subscription);

    public Observable<T> GetObservable(string key) => Hub?.GetOrCreateObservable<T>(key) ?? Observable.Empty<T>();
}
