using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Lets bouncy things spring up again when they land, each time less high.</summary>
public sealed class BounceActivity : Activity
{
    /// <summary>Who springs up less than this still counts as standing, and would hang there.</summary>
    private const float LeastRise = 0.35f;

    /// <summary>What falls from lower than this stays down.</summary>
    public float bounceCutOffPoint = 0.5f;

    /// <summary>Units a second.</summary>
    public float bounceSpeed = 10;

    /// <summary>How high it springs, as a share of the height from which it fell.</summary>
    public float bounceHeightMultiplier = 0.75f;
    public Trait? bounceTrait = Traits.Bouncy;
    public Trait? fallingTrait = Traits.Falling;

    protected override void OnStart() => CastingService.ActorsStream().Where(actor => actor.Has(bounceTrait)).Subscribe(Watch).AddTo(this);

    private void Watch(IActor actor)
    {
        float fallHeight = 0;
        actor.GetTrait(fallingTrait!).Skip(1)
            .Do(isFalling => fallHeight = isFalling ? actor.Place(AnchoringComponent.OwnAnchor).Y : fallHeight)
            .Select(isFalling => isFalling ? Observable.Empty<Unit>() : After.FrameEnd).Switch()
            .Until(actor.OnDestroyed)
            .Subscribe(_ => Land(actor, fallHeight)).AddTo(this);
    }

    private void Land(IActor actor, float fallHeight)
    {
        // A finger or somebody else may have caught it.
        if (fallHeight < bounceCutOffPoint || actor.Has(Traits.Dragged)
            || actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring || anchoring.IsPegged() || !anchoring.IsGroundedNow())
        {
            return;
        }

        // On a table it may have fallen from high up, and yet not far.
        Vector3 place = actor.Place(AnchoringComponent.OwnAnchor);
        Vector3 top = place with { Y = fallHeight * bounceHeightMultiplier };
        if (top.Y - place.Y >= LeastRise && Borrow(actor, UrgencyLevel.High) is { } stay)
        {
            stay.FreeAfter(anchoring.CreateTween(bounceSpeed, AnchoringComponent.OwnAnchor).To(top).SpeedBased().Ease(Ease.OutSine)
                .ToObservable(emitOnKill: true));
        }
    }
}
