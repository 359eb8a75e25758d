using System.Numerics;
using Bravonauts.Activities;
using Bravonauts.Casting;
using Bravonauts.Navigation;
using R3;

namespace Bravonauts.Flights;

/// <summary>
/// Lets a child steer those in free flight in the plane of the picture: a touch sends them somewhere, and a finger that stays down leads them.
/// </summary>
public abstract class FlyingActivityAction : MonoActivityAction
{
    /// <summary>A shorter touch is a tap.</summary>
    private const float SecondsToHold = 0.2f;

    public int touchInputLayers = Layers.DefaultMask;

    /// <summary>Its length counts: so far before the touched thing the flight ends.</summary>
    public Vector3 flyToOffset;

    /// <summary>What flyers do as long as they are here.</summary>
    public List<BehaviourDescriptor> simpleBehaviours = [];

    /// <summary>What can be touched.</summary>
    public List<TouchInputComponent> detectors = [];

    private readonly Dictionary<IActor, ObservableValue<(Vector3 Point, bool IsHeld)>> goals = [];

    [Inject]
    private readonly IPersistentBehavioursService persistentBehavioursService = null!;

    [Inject]
    private readonly IActivityBehaviourHelper activityBehaviourHelper = null!;

    public override bool CastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) => true;

    protected override void OnStart() => Released.Subscribe(Land).AddTo(this);

    /// <summary>Where a finger points. None if that is nowhere.</summary>
    protected virtual Vector3? PlaceOf(PointerData finger)
    {
        if (finger.PlaceInFrontOf(touchInputLayers, flyToOffset.Length()) is not { } place)
        {
            return null;
        }

        // What lies far behind the plane also lies far beside the picture, so it is the place before it that counts.
        Vector3 eye = finger.PressCamera!.Transform.Position;
        Vector3 seen = place.Z > 0 ? Vector3.Lerp(eye, place, eye.Z / (eye.Z - place.Z)) : place;
        return seen with { Z = 0 };
    }

    /// <summary>Asks the host for an actor, and goes on if it comes.</summary>
    protected void Ask(IActor actor, Action<IActivity> go)
    {
        // An answer may come within the question.
        Responses.Where(response => response.Actor == actor).Take(1).Where(static response => response.IsAccepted)
            .Subscribe(response => go(response.Activity)).AddTo(this);
        RequestActor(actor);
    }

    protected void TakeOff(IActor actor, IActivity activity)
    {
        actor.SwitchWalkingOff();
        var goal = new ObservableValue<(Vector3 Point, bool IsHeld)>((actor.Place("default") with { Z = 0 }, false));
        goals[actor] = goal;

        // First: what shows the flight begins with how it is now.
        IInfiniteFlyingComponent flight = actor.GetActorComponent<IInfiniteFlyingComponent>()!;
        flight.SetDestinationStream(goal);
        flight.Enable();
        foreach (BehaviourDescriptor descriptor in simpleBehaviours)
        {
            if (descriptor.Run<ISimpleBehaviour>(actor).Behaviour is { } behaviour)
            {
                activityBehaviourHelper.Activate(actor, activity, behaviour, withStopOnLost: false);
                persistentBehavioursService.AddBehaviour(actor, activity, behaviour);
            }
        }
    }

    protected void Send(IActor actor, Vector3? place, bool isHeld = false)
    {
        if (place is { } point && goals.TryGetValue(actor, out ObservableValue<(Vector3 Point, bool IsHeld)>? goal))
        {
            goal.Value = (point, isHeld);
        }
    }

    /// <summary>Where an actor is on its way to.</summary>
    protected Vector3? GoalOf(IActor actor) =>
        goals.TryGetValue(actor, out ObservableValue<(Vector3 Point, bool IsHeld)>? goal) ? goal.Value.Point : null;

    /// <summary>Lets it follow the finger, and go on to where that is lifted.</summary>
    /// <param name="held">The actor itself, if the finger has taken hold of it: a tap doesn't send it away.</param>
    protected void Steer(IActor actor, PointerData finger, ITouchInputComponent? held = null)
    {
        float seconds = 0;
        finger.WhileDown(Stage).Do(onCompleted: _ =>
        {
            if (held == null || seconds >= SecondsToHold)
            {
                Send(actor, PlaceOf(finger));
            }
        }).Until(this.WhenActorReleased(actor)).Subscribe(_ =>
        {
            seconds += Time.Delta;
            if (seconds >= SecondsToHold)
            {
                held?.KeepFor(finger);
                Send(actor, PlaceOf(finger), isHeld: true);
            }
        }).AddTo(this);
    }

    /// <summary>Whoever has it now must not struggle with its wings.</summary>
    private void Land(IActor actor)
    {
        goals.Remove(actor);
        if (actor.Exists())
        {
            actor.GetActorComponent<IInfiniteFlyingComponent>()?.Disable();
        }
    }
}
