/*
 * Shows or hides a shield through one shared helper, PopUp, which scales and lifts it at the same
 * time. Appearing grows it from nothing and raises it by 0.5; hiding shrinks it to nothing and
 * lowers it by as much, so that one after the other ends at the height where it began.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>A shield pops up from behind a back.</summary>
public sealed class ShieldAppearBehaviourSo : BehaviourSo<ShieldAppearBehaviour, ShieldAppearBehaviourSo>
{
    protected override void Register(IActor actor, ShieldAppearBehaviour behaviour) => actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
}

/// <summary>It sinks back behind it.</summary>
public sealed class ShieldHideBehaviourSo : BehaviourSo<ShieldHideBehaviour, ShieldHideBehaviourSo>
{
    protected override void Register(IActor actor, ShieldHideBehaviour behaviour) => actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
}

public sealed class ShieldAppearBehaviour(IActor actor, ShieldAppearBehaviourSo settings)
    : RunningBehaviour<ShieldAppearBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    public Observable<Unit> Activate() => Run(_ =>
    {
        Transform shield = ((Component)Actor).Transform;
        // PopUp scales from the present size, so growth needs this start.
        shield.LocalScale = Vector3.Zero;
        return shield.PopUp(size: 1, rise: 0.5f);
    });
}

public sealed class ShieldHideBehaviour(IActor actor, ShieldHideBehaviourSo settings)
    : RunningBehaviour<ShieldHideBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    public Observable<Unit> Activate() => Run(_ => ((Component)Actor).Transform.PopUp(size: 0, rise: -0.5f));
}

internal static class PopUps
{
    private const float Seconds = 0.2f;

    /// <summary>
    /// Zip gives its value once both tweens have given theirs, and emitOnKill makes a killed tween
    /// count too. The height to reach is fixed at the call: from 2, a rise of 0.5 leads to 2.5.
    /// </summary>
    public static Observable<Unit> PopUp(this Transform shield, float size, float rise) => Observable.Zip(
        shield.ScaleTo(size, Seconds).ToObservable(emitOnKill: true).AsUnitObservable(),
        shield.MoveYTo(shield.Position.Y + rise, Seconds).ToObservable(emitOnKill: true).AsUnitObservable(),
        static (_, _) => Unit.Default);
}
