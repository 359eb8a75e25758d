/*
 * Sends a character to a point through its movement component and answers with a bool. The public
 * overloads differ in which choices they leave to the caller, and all end in the private Activate,
 * which starts the movement through the shared runs. Stop and IsActive work on that same object.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;
using MovementPriority = Bravonauts.Casting.IMovementComponent.MovementPriority;

namespace Bravonauts.Behaviours;

/// <summary>Walks or runs a character to a point. Answers once whether it arrived.</summary>
public sealed class GoToBehaviour : Component, IGoToBehaviour, IRunToBehaviour,
    ITargetedEphemeralBehaviour<(Vector3, float, bool), bool>,
    ITargetedEphemeralBehaviour<(Vector3, float, bool, MovementPriority), bool>
{
    private readonly Runs runs = new();
    private IMovementComponent movementComponent = null!;

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.GoTo, StandardBehaviourTags.Walk };

    /// <summary>
    /// Made at first use. Two overlapping runs keep it true until neither is counted any more.
    /// </summary>
    public ReadOnlyObservableValue<bool> IsActive => field ??= runs.Count.Select(static count => count > 0).ToValue(this);

    /// <summary>
    /// Whoever doesn't choose a pace gets a run, with pathfinding and normal priority from the
    /// defaults below.
    /// </summary>
    public Observable<bool> Activate((Vector3, float) target) => Activate(target.Item1, target.Item2, run: true);

    public Observable<bool> Activate((Vector3, float, bool) target) => Activate(target.Item1, target.Item2, target.Item3);

    public Observable<bool> Activate((Vector3, float, bool, bool) target) => Activate(target.Item1, target.Item2, target.Item3, target.Item4);

    public Observable<bool> Activate((Vector3, float, bool, MovementPriority) target) =>
        Activate(target.Item1, target.Item2, target.Item3, usePathfinding: true, target.Item4);

    public void Stop() => runs.Stop();

    protected override void OnWake() => movementComponent = Get<IMovementComponent>()!;

    /// <summary>
    /// A run that is ended by Stop answers false through the stopped callback, whatever the
    /// movement component would have said.
    /// </summary>
    private Observable<bool> Activate(Vector3 position, float radius, bool run, bool usePathfinding = true, MovementPriority priority = MovementPriority.Normal) => runs.Run(
        () => run
            ? movementComponent.RunTo(position, radius, usePathfinding, priority)
            : movementComponent.WalkTo(position, radius, usePathfinding, priority),
        stopped: static () => false);
}
