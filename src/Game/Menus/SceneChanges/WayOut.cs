using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Celebrations;
using R3;

namespace Bravonauts.Menus;

/// <summary>What leads from one scene to others as soon as it is touched. Who wants to stay takes it away.</summary>
public abstract class WayOut : Component
{
    private const float SecondsBetweenLooks = 0.25f;

    /// <summary>By so much of its width the picture may move between two looks and still counts as at rest.</summary>
    private const float Unrest = 0.04f;

    /// <summary>Near a corner of the picture things move whether the camera turns, travels or comes closer.</summary>
    private static readonly Vector3 NearCorner = new(0.9f, 0.9f, 10);

    [Inject("main", Optional = true)]
    private readonly Camera? mainCamera;

    private Vector3 seenNearCorner;
    private bool isPictureMoving;

    protected override void OnWake()
    {
        if (mainCamera != null)
        {
            seenNearCorner = mainCamera.ViewportToWorld(NearCorner);
            Every.Seconds(SecondsBetweenLooks).Subscribe(_ => Look(mainCamera)).AddTo(this);
        }
    }

    /// <summary>
    /// Clicks on doors by somebody who wants to go. While the picture moves, a door may come under a finger that taps something else,
    /// and whoever celebrates isn't done here yet.
    /// </summary>
    protected Observable<PointerData> ClicksToLeave(IEnumerable<ITouchInputComponent> doors) =>
        Observable.Merge(doors.Select(static door => door.OnPointerClick)).Where(_ => !isPictureMoving && !Stage.Get<Festivity>().IsOn);

    private void Look(Camera camera)
    {
        Vector3 now = camera.WorldToViewport(seenNearCorner);
        isPictureMoving = Vector2.Distance(new Vector2(now.X, now.Y), new Vector2(NearCorner.X, NearCorner.Y)) > Unrest;
        seenNearCorner = camera.ViewportToWorld(NearCorner);
    }
}
