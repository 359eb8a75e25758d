/*
 * Sets an actor to a starting size and scales it to an end size, with an optional effect where it
 * stands. The settings hold the values and register the behaviour as one that plays once.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Grows or shrinks from one size to another: things that appear and vanish.</summary>
public sealed class EphemeralGrowBehaviourSo : BehaviourSo<EphemeralGrowBehaviour, EphemeralGrowBehaviourSo>
{
    /// <summary>Shares of its full size.</summary>
    public float from;
    public float to = 1;
    public float seconds = 0.3f;
    /// <summary>
    /// This ease overshoots: the actor grows a little beyond its end size and settles back.
    /// </summary>
    public Ease ease = Ease.OutBack;

    /// <summary>At its beginning.</summary>
    public SceneObject? effect;

    protected override void Register(IActor actor, EphemeralGrowBehaviour behaviour) => actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
}

public sealed class EphemeralGrowBehaviour(IActor actor, EphemeralGrowBehaviourSo settings) : RunningBehaviour<EphemeralGrowBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    public Observable<Unit> Activate() => Run(_ =>
    {
        Transform body = ((Component)Actor).Transform;
        Settings.effect?.Spawn(Actor.Place(AnchoringComponent.OwnAnchor), Quaternion.Identity);
        // One number fills all three axes. It is set before the scaling starts, so that the growth
        // begins from here.
        body.LocalScale = new Vector3(Settings.from);
        return Need<IAnchoringComponent>().ScaleActor(Settings.seconds, new Vector3(Settings.to), Settings.ease);
    });
}
