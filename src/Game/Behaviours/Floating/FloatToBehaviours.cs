/*
 * Flies an actor to a point by handing the work to a Glide, once as a component and once as a
 * behaviour built from settings. Activate raises isActive and returns what Glide.To builds; the
 * movement starts when somebody subscribes to it. Stop lowers the flag, which ends the glide with
 * false. The Glide is made in OnWake or Begin, so these have to run before Activate.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Glides through the air to a point. Answers once whether it got there.</summary>
public sealed class FloatToBehaviour : Component,
    ITargetedEphemeralBehaviour<(Vector3 Position, float Momentum), bool>,
    ITargetedEphemeralBehaviour<(Vector3 Position, float Momentum, float MinX, float MaxX), bool>
{
    public List<ScriptableBehaviourTag> behaviourTags = [];

    /// <summary>Units a second.</summary>
    public float speed = 1;

    /// <summary>
    /// Shared by both forms of Activate, so one Stop ends a glide begun by either.
    /// </summary>
    private readonly ObservableValue<bool> isActive = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Glide glide = null!;

    public IReadOnlySet<IBehaviourTag> Tags => field ??= behaviourTags.ToHashSet<IBehaviourTag>();

    public Observable<bool> Activate((Vector3 Position, float Momentum) target)
    {
        // Raised before the glide is built, because Glide.To listens to this flag and takes a
        // lowered one as the end.
        isActive.Value = true;
        return glide.To(target.Position, target.Momentum, isActive);
    }

    public Observable<bool> Activate((Vector3 Position, float Momentum, float MinX, float MaxX) target)
    {
        isActive.Value = true;
        // Momentum can't carry the goal past the limits: X 4 with 0.1 units in a frame of 0.02
        // seconds gives 4 + 0.1 / 0.02 * 0.331 = 5.655, which a MaxX of 5 cuts to 5.
        return glide.To(target.Position, target.Momentum, isActive, target.MinX, target.MaxX);
    }

    public void Stop() => isActive.Value = false;

    /// <summary>
    /// The speed is copied here, so a later change of the field doesn't reach the Glide.
    /// </summary>
    protected override void OnWake() => glide = new Glide(Get<IAnchoringComponent>()!, mainCamera, speed);
}

/// <summary>The same, given by the dashboard.</summary>
public sealed class TargetedEphemeralFloatToBehaviourSo : BehaviourSo<TargetedEphemeralFloatToBehaviour, TargetedEphemeralFloatToBehaviourSo>
{
    /// <summary>Units a second.</summary>
    public float floatSpeed = 2;

    protected override void Register(IActor actor, TargetedEphemeralFloatToBehaviour behaviour)
    {
        actor.AddBehaviour<ITargetedEphemeralBehaviour<(Vector3, float), bool>>(behaviour);
        actor.AddBehaviour<IFloatWithinBehaviour>(behaviour);
    }
}

public sealed class TargetedEphemeralFloatToBehaviour(IActor actor, TargetedEphemeralFloatToBehaviourSo settings)
    : ActorBehaviour<TargetedEphemeralFloatToBehaviourSo>(actor, settings), ITargetedEphemeralBehaviour<(Vector3, float), bool>, IFloatWithinBehaviour
{
    private readonly ObservableValue<bool> isActive = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Glide glide = null!;

    public Observable<bool> Activate((Vector3, float) target)
    {
        isActive.Value = true;
        return glide.To(target.Item1, target.Item2, isActive);
    }

    public Observable<bool> Activate((Vector3, float, float, float) target)
    {
        isActive.Value = true;
        return glide.To(target.Item1, target.Item2, isActive, target.Item3, target.Item4);
    }

    public override void Stop() => isActive.Value = false;

    protected internal override void Begin() => glide = new Glide(Need<IAnchoringComponent>(), mainCamera, Settings.floatSpeed);
}
