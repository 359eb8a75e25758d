using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Hands;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Drifts up and out of the picture, and is put away there. To go somewhere and stay take
/// <see cref="TargetedEphemeralFloatToBehaviourSo"/>.
/// </summary>
public sealed class FloatAwayBehaviourSo : BehaviourSo<FloatAwayBehaviour, FloatAwayBehaviourSo>
{
    public float unitsPerSecond = 2;

    protected override void Register(IActor actor, FloatAwayBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class FloatAwayBehaviour(IActor actor, FloatAwayBehaviourSo settings) : SimpleBehaviour<FloatAwayBehaviourSo>(actor, settings)
{
    /// <summary>Half a picture above its upper edge.</summary>
    private const float OutOfSight = 1.5f;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject(Optional = true)]
    private readonly IActorCache? actorCache;

    protected override void OnActive(CompositeDisposable work)
    {
        Vector3 seen = mainCamera.WorldToViewport(Actor.Place(AnchoringComponent.OwnAnchor));
        Need<IAnchoringComponent>()
            .MoveAnchorTo(mainCamera.ViewportToWorld(seen with { Y = OutOfSight }), Settings.unitsPerSecond, Ease.Linear, speedBased: true,
                AnchoringComponent.OwnAnchor, PathType.Linear, lookAhead: false)
            .Subscribe(_ =>
            {
                Stop();
                actorCache.PutAway(Actor);
            })
            .AddTo(work);
    }
}
