using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>One line that is slung from a hand: its ends follow moving places, and slide to where they are sent.</summary>
public sealed class WebHandler
{
    private const int FarEnd = 0;
    private const int Root = 1;
    private const float SecondsOfFlight = 0.2f;

    private readonly LineRenderer web;
    private readonly Subject<Observable<Vector3>> rootStream = new();
    private readonly Subject<Observable<Vector3>> targetStream = new();
    private readonly Subject<Unit> detachWeb = new();

    /// <param name="webPrefab">A line of two points.</param>
    /// <param name="component">When it ends, the line stands still.</param>
    public WebHandler(LineRenderer webPrefab, Transform transform, Component component)
    {
        web = webPrefab.Spawn(transform.Position, Quaternion.Identity, transform);
        web.PointCount = 2;
        Follow(rootStream, Root, component);
        Follow(targetStream, FarEnd, component);
    }

    /// <summary>Shows it, held at one of an actor's anchors.</summary>
    public void SetParent(IAnchoringComponent anchoring, string anchor)
    {
        WindInto(() => anchoring.GetPosition(anchor));
        rootStream.OnNext(anchoring.GetPostionStream(anchor).StartWith(anchoring.GetPosition(anchor)));
        web.SceneObject.SetActive(true);
    }

    /// <summary>Shows it, held at a fixed place.</summary>
    public void SetParent(Vector3 parentPos)
    {
        WindInto(null);
        rootStream.OnNext(Observable.Return(parentPos));
        web.SceneObject.SetActive(true);
    }

    /// <summary>Lets the far end follow a moving place.</summary>
    public void SetTarget(Observable<Vector3> target) => targetStream.OnNext(target);

    /// <summary>Sends an end somewhere and answers once when it is there. The far end, 0, starts from the hand.</summary>
    public Observable<Unit> FireWeb(Vector3 target, int node)
    {
        if (node == FarEnd)
        {
            targetStream.OnNext(Observable.Never<Vector3>());
            web.SetPoint(FarEnd, web.GetPoint(Root));
        }

        return Cold.Defer(() =>
        {
            float seconds = 0;
            return Every.LateFrame.Until(web.SceneObject.WhenDestroyed).Where(_ =>
            {
                seconds += Time.Delta;
                bool isThere = seconds > SecondsOfFlight;
                web.SetPoint(node, isThere ? target : Vector3.Lerp(web.GetPoint(Root), target, seconds / SecondsOfFlight));
                return isThere;
            }).Take(1);
        });
    }

    /// <summary>Lets go at the hand: the line draws together at its far end. A strand of yarn is seen to wind back into the hand.</summary>
    public Observable<Unit> ReleaseWeb(Action callback)
    {
        Vector3 far = web.GetPoint(FarEnd);
        web.SceneObject.SetActive(true);
        detachWeb.OnNext(Unit.Default);
        return FireWeb(far, Root).Do(_ => callback());
    }

    public void HideWeb() => web.SceneObject.SetActive(false);

    private void WindInto(Func<Vector3>? hand)
    {
        if (web.form is Strand strand)
        {
            strand.Hand = hand;
        }
    }

    private void Follow(Observable<Observable<Vector3>> places, int end, Component component) => places
        .Select(place => place.Until(detachWeb))
        .Switch()
        .Subscribe(place => web.SetPoint(end, place))
        .AddTo(component);
}
