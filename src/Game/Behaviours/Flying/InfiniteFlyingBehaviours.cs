/*
 * Connects the actor to its IInfiniteFlyingComponent, which works out the flight but doesn't move
 * the "default" anchor itself. Three behaviours subscribe to one of its streams each while they
 * are active: velocity goes to the anchor's position, rotation to the anchoring, and the two
 * blends to the animator. The fourth hands the component a goal and then watches the anchor's
 * distance to it. It therefore relies on something else, such as the position behaviour, to carry
 * the actor there.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Moves the actor as its free flight says.</summary>
public sealed class InfiniteFlyingPositionBehaviourSo : BehaviourSo<InfiniteFlyingPositionBehaviour, InfiniteFlyingPositionBehaviourSo>
{
    protected override void Register(IActor actor, InfiniteFlyingPositionBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class InfiniteFlyingPositionBehaviour(IActor actor, InfiniteFlyingPositionBehaviourSo settings)
    : SimpleBehaviour<InfiniteFlyingPositionBehaviourSo>(actor, settings)
{
    protected override void OnActive(CompositeDisposable work)
    {
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        // Velocity is in units a second: 10 units a second move it by 0.2 in a frame of 0.02
        // seconds. The position is read anew each time, so a move made by others in between is
        // kept. InfiniteFlyingComponent publishes velocity before it works out the pose, so the
        // lean is measured from the new place.
        Need<IInfiniteFlyingComponent>().VelocityStream
            .Subscribe(velocity => anchoring.SetPosition(anchoring.GetPosition("default") + velocity * Time.Delta, "default"))
            .AddTo(work);
    }
}

/// <summary>Turns the actor as its free flight says.</summary>
public sealed class InfiniteFlyingRotationBehaviourSo : BehaviourSo<InfiniteFlyingRotationBehaviour, InfiniteFlyingRotationBehaviourSo>
{
    protected override void Register(IActor actor, InfiniteFlyingRotationBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class InfiniteFlyingRotationBehaviour(IActor actor, InfiniteFlyingRotationBehaviourSo settings)
    : SimpleBehaviour<InfiniteFlyingRotationBehaviourSo>(actor, settings)
{
    /// <summary>
    /// InfiniteFlyingComponent replays its latest rotation, so the actor is turned as soon as this
    /// subscribes and not only with the next frame.
    /// </summary>
    protected override void OnActive(CompositeDisposable work) =>
        Need<IInfiniteFlyingComponent>().RotationStream.Subscribe(Need<IAnchoringComponent>().SetRotation).AddTo(work);
}

/// <summary>Shows in the actor's body how it flies.</summary>
public sealed class InfiniteFlyingAnimationBehaviourSo : BehaviourSo<InfiniteFlyingAnimationBehaviour, InfiniteFlyingAnimationBehaviourSo>
{
    public string flightModeBlend = "flightModeBlend";
    public string flightBreakBlend = "flightBreakBlend";
    public Trait? specialFlyingTrait = Traits.Flying;

    protected override void Register(IActor actor, InfiniteFlyingAnimationBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class InfiniteFlyingAnimationBehaviour(IActor actor, InfiniteFlyingAnimationBehaviourSo settings)
    : SimpleBehaviour<InfiniteFlyingAnimationBehaviourSo>(actor, settings)
{
    protected override void OnActive(CompositeDisposable work)
    {
        IAnimatorComponent animator = Need<IAnimatorComponent>();
        Actor.Mark(Settings.specialFlyingTrait, work);
        // The component sends zeros for both blends when it is disabled, which brings the body
        // back to rest if this is still subscribed.
        Need<IInfiniteFlyingComponent>().AnimationFloatValueStream.Subscribe(blends =>
        {
            animator.SetFloat(Settings.flightBreakBlend, blends.Brake);
            animator.SetFloat(Settings.flightModeBlend, blends.Mode);
        }).AddTo(work);
    }
}

/// <summary>Sends somebody in free flight to a point, or as near as a distance. Depth doesn't count.</summary>
public sealed class InfiniteFlyingGoToBehaviourSo : BehaviourSo<InfiniteFlyingGoToBehaviour, InfiniteFlyingGoToBehaviourSo>
{
    protected override void Register(IActor actor, InfiniteFlyingGoToBehaviour behaviour) => actor.AddBehaviour<IGoToBehaviour>(behaviour);
}

public sealed class InfiniteFlyingGoToBehaviour(IActor actor, InfiniteFlyingGoToBehaviourSo settings)
    : ActorBehaviour<InfiniteFlyingGoToBehaviourSo>(actor, settings), IGoToBehaviour
{
    /// <summary>
    /// Shared by all calls that wait: one Stop answers each of them with false. It remembers
    /// nothing, so a later Activate isn't ended by an earlier Stop.
    /// </summary>
    private readonly Subject<bool> stop = new();

    public Observable<bool> Activate((Vector3, float) target)
    {
        Vector3 goal = target.Item1 with { Z = 0 };
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        // Replaces whatever goal the component had. The false says that no finger leads it, so its
        // pose tends to upright instead of lying on the air.
        Need<IInfiniteFlyingComponent>().SetDestinationStream(new ObservableValue<(Vector3, bool)>((goal, false)));
        // The distance is checked in each frame and the edge counts as arrived: from (0, 0) to a
        // goal at (3, 4) it is 5, which a distance of 5 accepts. Take(1) keeps it to a single
        // answer, whichever of arrival and stop comes first.
        return Every.Frame
            .Where(_ => Vector2.Distance(anchoring.GetPosition("default").XY(), goal.XY()) <= target.Item2)
            .Select(static _ => true)
            .Merge(stop)
            .Until(Actor.OnDestroyed)
            .Take(1);
    }

    /// <summary>Whoever waits hears that it did not arrive. It flies on.</summary>
    public override void Stop() => stop.OnNext(false);
}
