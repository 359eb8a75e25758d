using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>
/// Brings a hero to where the child taps: on foot when it is near and on the same ground, else on a line of yarn from the wires.
/// A new tap turns it round, also in the middle of a swing.
/// </summary>
public sealed class GymWays : Activity, IInstaller
{
    private const float LongestWalk = 5.5f;

    /// <summary>Higher up nobody walks.</summary>
    private const float Step = 0.5f;

    /// <summary>Whoever taps the same place again and again is impatient, and doesn't want the hero to begin anew each time.</summary>
    private const float SamePlace = 1.2f;

    /// <summary>Everybody swings through the air here: nobody looks for walls to hold on to.</summary>
    private static readonly List<Trait> OnTheSpot = [Traits.ExactPlace];

    /// <summary>Those whom no tap calls away.</summary>
    private static readonly List<Trait> Busy = [Traits.Dragged, Traits.InStunt];

    /// <summary>Where each traveller is sent next.</summary>
    private readonly Dictionary<IActor, ObservableValue<Vector3>> goals = [];
    private readonly NavPath path = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Required] public WebSwingNavigationStrategy? swings;

    public void Install(Container container) => container.Bind(this);

    /// <summary>Sends the child's own hero, if it is in view and has time, else the nearest who has.</summary>
    public void Send(Vector3 place)
    {
        foreach (IActor hero in Candidates(place))
        {
            if (goals.TryGetValue(hero, out ObservableValue<Vector3>? goal))
            {
                if (Vector3.Distance(goal.Value, place) > SamePlace)
                {
                    goal.Value = place;
                }

                return;
            }

            if (Borrow(hero, UrgencyLevel.High) is { } stay)
            {
                SetOut(stay, place);
                return;
            }
        }
    }

    private IEnumerable<IActor> Candidates(Vector3 place)
    {
        IActor? last = activityTracker.LastActiveActor();
        return CastingService.AllActors
            .Where(actor => actor.Has(Traits.LineSlinger) && !actor.HasAny(Busy))
            .OrderByDescending(actor => actor == last && actor.IsSeenBy(mainCamera))
            .ThenBy(actor => Vector3.DistanceSquared(actor.Place(), place))
            .ToList();
    }

    private void SetOut(Stay stay, Vector3 place)
    {
        var goal = new ObservableValue<Vector3>(place);
        goals.Add(stay.Actor, goal);
        stay.Undo(() => goals.Remove(stay.Actor));
        activityTracker.SignalAsActive(stay.Actor);
        stay.FreeAfter(goal.Select(point => Cold.Defer(() => Travel(stay.Actor, point))).Switch());
    }

    private Observable<bool> Travel(IActor hero, Vector3 place)
    {
        Vector3 from = hero.Place();
        if (MathF.Abs(from.Y - place.Y) < Step && Vector3.Distance(from, place) < LongestWalk
            && Stage.Get<NavigationWorld>().FindPath(from, place, path))
        {
            return Can.GoTo.Arrive(hero, place, 0);
        }

        Vector3 hold = Vector3.Lerp(from, place, 0.55f) with { Y = GymSet.WireHeight };
        return swings!.NavigateToTarget(hero, new NavTargetData(hold, place, OnTheSpot)).Take(1).DefaultIfEmpty(true);
    }
}

/// <summary>Ground of the gym, high or low. A tap calls a hero.</summary>
public sealed class GymGround : Component
{
    /// <summary>From the edge to where one stands safely.</summary>
    private const float Margin = 0.8f;
    private const float Farthest = 100;

    public string soundGroup = "sfx_tap";

    /// <summary>Nobody is called farther to the back.</summary>
    public float farthestBack = float.PositiveInfinity;

    [Inject]
    private readonly GymWays ways = null!;

    protected override void OnStart()
    {
        Collider ground = Get<Collider>() ?? GetInChildren<Collider>()!;
        ITouchInputComponent touch = Get<ITouchInputComponent>()!;
        touch.OnPointerDown.Subscribe(_ => Transform.PlaySound(soundGroup)).AddTo(this);
        touch.OnPointerDown.Merge(touch.OnDragEnd).Subscribe(pointer => Call(ground, pointer)).AddTo(this);
    }

    private void Call(Collider ground, PointerData pointer)
    {
        if (pointer.PressCamera is not { } camera || !ground.Raycast(camera.ScreenRay(pointer.Position), out Hit hit, Farthest))
        {
            return;
        }

        // Whoever taps the front of a ledge means its top.
        Bounds bounds = ground.Bounds;
        Vector3 margin = new(Margin, 0, Margin);
        Vector3 place = Vector3.Clamp(hit.Point, bounds.Min + margin, bounds.Max - margin) with { Y = bounds.Max.Y };
        place.Z = MathF.Min(place.Z, farthestBack);
        Particles.Sparkle.Spawn(place, Quaternion.Identity);
        ways.Send(place);
    }
}
