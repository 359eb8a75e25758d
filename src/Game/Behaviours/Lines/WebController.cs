using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Slings lines from an actor's hands. Each source, which is whoever asks, has one of its own that is used again and again.</summary>
public sealed class WebController : Component, IWebController
{
    /// <summary>A line of two points.</summary>
    [Required] public LineRenderer? webPrefab;

    private readonly Dictionary<object, WebHandler> webInstances = new(ReferenceEqualityComparer.Instance);
    private readonly Subject<object> stopWebFromSource = new();
    private readonly Subject<WebHandler> webInstanceFired = new();
    private IAnchoringComponent anchoringComponent = null!;

    public Observable<Unit> FireWeb(object source, Vector3 target, string hand)
    {
        if (!webInstances.TryGetValue(source, out WebHandler? line))
        {
            webInstances.Add(source, line = new WebHandler(webPrefab!, Transform, this));
        }

        line.SetParent(anchoringComponent, hand);
        webInstanceFired.OnNext(line);

        // Any line that is stopped ends all that are still on their way.
        return line.FireWeb(target, node: 0).Until(stopWebFromSource);
    }

    public Observable<Unit> FireWeb(object source, Vector3 target, Observable<Vector3> targetStream, string hand) =>
        FireWeb(source, target, hand).Do(_ => webInstances[source].SetTarget(targetStream));

    public Observable<Unit> ReleaseWeb(object source) => webInstances.TryGetValue(source, out WebHandler? line)
        ? line.ReleaseWeb(() => Stop(source)).Until(webInstanceFired.Where(fired => fired == line))
        : Observable.Return(Unit.Default);

    public void Stop()
    {
        foreach (object source in webInstances.Keys.ToArray())
        {
            Stop(source);
        }
    }

    public void Stop(object source)
    {
        if (webInstances.TryGetValue(source, out WebHandler? line))
        {
            line.HideWeb();
            stopWebFromSource.OnNext(source);
        }
    }

    protected override void OnWake() => anchoringComponent = Get<IAnchoringComponent>()!;
}
