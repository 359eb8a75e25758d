/*
 * Turns a press on a detector into a flight towards the place under the finger. If the activity
 * already holds actors, the last one in the list follows the finger; otherwise the nearest allowed
 * actor is requested, and takes off only once the request is accepted. The list of held actors
 * grows on acceptance and shrinks on release, which decides the course of the next press.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Flights;

/// <summary>A touch brings whoever is nearest into the air; the newest flyer is steered. More things to touch may come and go.</summary>
public sealed class BoundedFlyingActivityAction : FlyingActivityAction
{
    /// <summary>Carries the <see cref="IActorFilter"/> of those who may fly.</summary>
    [Required] public SceneObject? onDetectorTappedActorFilterObject;

    private readonly List<IActor> ownedActors = [];
    private readonly Dictionary<ITouchInputComponent, IDisposable> allDetectors = [];

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public void AddDetector(ITouchInputComponent detector)
    {
        // A second subscription for the same detector would run Press twice for one touch.
        if (!allDetectors.ContainsKey(detector))
        {
            allDetectors.Add(detector, detector.OnPointerDown.Subscribe(Press).AddTo(this));
        }
    }

    public void RemoveDetector(ITouchInputComponent detector)
    {
        if (allDetectors.Remove(detector, out IDisposable? watch))
        {
            watch.Dispose();
        }
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Without this, a later press would steer an actor that has left instead of asking for a
        // new one.
        Released.Subscribe(actor => ownedActors.Remove(actor)).AddTo(this);
        detectors.ForEach(AddDetector);
    }

    /// <summary>
    /// A head at viewport height 1.1 is brought down to 1; a finger that points nowhere stays null.
    /// </summary>
    protected override Vector3? PlaceOf(PointerData finger) => base.PlaceOf(finger) is { } place ? mainCamera.StayBelowEdge(place) : null;

    private void Press(PointerData finger)
    {
        if (PlaceOf(finger) is not { } place)
        {
            return;
        }

        if (ownedActors.Count > 0)
        {
            Lead(ownedActors[^1], finger);
            return;
        }

        IActorFilter filter = onDetectorTappedActorFilterObject!.Get<IActorFilter>()!;
        if (castingService.AllActors.Where(filter.IsAllowed).Nearest(place, "default") is { } candidate)
        {
            Ask(candidate, activity =>
            {
                ownedActors.Add(candidate);
                // Must precede Send, which ignores an actor that has no goal yet.
                TakeOff(candidate, activity);
                // Sets the goal at once, as steering first updates it after a 0.2 second hold or
                // when the finger lifts.
                Send(candidate, place);
                Lead(candidate, finger);
            });
        }
    }

    private void Lead(IActor actor, PointerData finger)
    {
        activityTracker.SignalAsActive(actor);
        Steer(actor, finger);
    }
}
