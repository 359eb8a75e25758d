using R3;

namespace Bravonauts.SceneServices;

/// <summary>Streams by name, over which scene scripts talk that know nothing of each other.</summary>
public interface IStreamsManager
{
    /// <summary>Every value of every stream, told before the stream's own subscribers hear it.</summary>
    Observable<NotificationData> Notifications { get; }

    void Emit<T>(string key, T value, bool addToHistory);

    IDisposable Subscribe<T>(string triggerType, Action<T> subscription);

    /// <summary>The stream of a name, made on first use. A name keeps the type of its first use; asked for another one, there is no stream.</summary>
    Observable<T>? GetOrCreateObservable<T>(string key);
}

public sealed record NotificationData(string Key, object? Value, bool AddToHistory);

public sealed class StreamsManager : MonoInterfaceInstaller<IStreamsManager>, IStreamsManager
{
    private readonly Dictionary<string, (Type Type, object Subject)> streams = [];
    private readonly Subject<NotificationData> notifications = new();

    public Observable<NotificationData> Notifications => notifications;

    public void Emit<T>(string key, T value, bool addToHistory)
    {
        notifications.OnNext(new NotificationData(key, value, addToHistory));
        SubjectOf<T>(key)?.OnNext(value);
    }

    public IDisposable Subscribe<T>(string triggerType, Action<T> subscription) =>
        SubjectOf<T>(triggerType)?.Subscribe(subscription).AddTo(this) ?? Disposable.Empty;

    public Observable<T>? GetOrCreateObservable<T>(string key) => SubjectOf<T>(key);

    protected override void OnDestroy() => streams.Clear();

    private Subject<T>? SubjectOf<T>(string key)
    {
        if (!streams.TryGetValue(key, out (Type Type, object Subject) known))
        {
            known = (typeof(T), new Subject<T>());
            streams.Add(key, known);
        }

        if (known.Subject is Subject<T> subject)
        {
            return subject;
        }

        Log.Error($"{nameof(StreamsManager)}: Type mismatch for key {key}. Expected {known.Type}, but got {typeof(T)}.");
        return null;
    }
}
