using System.Numerics;
using Bravonauts.App;
using Bravonauts.Casting;
using Bravonauts.Celebrations;
using R3;

namespace Bravonauts.Menus;

/// <summary>What leads from one scene to others as soon as it is touched. Who wants to stay takes it away.</summary>
public abstract class WayOut : Component
{
    private const float SecondsBetweenLooks = 0.25f;

    /// <summary>By so much of the picture's width a door may move between two looks and still counts as at rest.</summary>
    private const float Unrest = 0.04f;

    private readonly List<DoorInPicture> seen = [];

    [Inject("main", Optional = true)]
    private readonly Camera? mainCamera;

    /// <summary>Where one may come out.</summary>
    public abstract IEnumerable<SceneName> Targets { get; }

    protected override void OnWake()
    {
        if (mainCamera != null)
        {
            Every.Seconds(SecondsBetweenLooks).Subscribe(_ => seen.ForEach(door => door.Look(mainCamera))).AddTo(this);
        }
    }

    /// <summary>
    /// Clicks on doors by somebody who wants to go. While the picture moves, a door may come under a finger that taps something else,
    /// and whoever celebrates isn't done here yet. A door that goes along with the picture answers at any time.
    /// </summary>
    protected Observable<PointerData> ClicksToLeave(IEnumerable<TouchInputComponent> doors) =>
        Observable.Merge(doors.Select(ClicksAtRest)).Where(_ => !Stage.Get<Festivity>().IsOn);

    /// <summary>The first of these wishes, unless the child is on its way out by another door.</summary>
    protected Observable<T> FirstToLeave<T>(Observable<T> wishes) => wishes.Where(_ => Stage.Get<Departure>().TryBegin()).Take(1);

    private Observable<PointerData> ClicksAtRest(TouchInputComponent door)
    {
        door.AnswersPulls = false;
        var inPicture = new DoorInPicture(door.Transform);
        seen.Add(inPicture);
        return door.OnPointerClick.Where(_ => !inPicture.IsMoving);
    }

    private sealed class DoorInPicture(Transform door)
    {
        private Vector2? seen;

        public bool IsMoving { get; private set; }

        public void Look(Camera camera)
        {
            Vector3 now = camera.WorldToViewport(door.Position);
            var place = new Vector2(now.X, now.Y);
            IsMoving = seen is { } before && Vector2.Distance(before, place) > Unrest;
            seen = place;
        }
    }
}
