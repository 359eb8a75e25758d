using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Offers somebody each time that he moves inside an area, so that whoever walks on there is frightened again. To hear of each one only once
/// take <see cref="AreaBasedActorSource"/>.
/// </summary>
public sealed class ActorsInAreaSource : LiveActorSource
{
    /// <summary>Asked for at each step.</summary>
    public List<Trait> mustHaveTraits = [];
    public List<Trait> cannotHaveTraits = [];

    /// <summary>Asked for once.</summary>
    public List<Trait> mustHaveImmutableTraits = [];
    [Required] public BoxCollider? area;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() =>
        castingService.ActorsStream().Where(actor => actor.HasAll(mustHaveImmutableTraits)).Subscribe(Follow).AddTo(this);

    private void Follow(IActor actor)
    {
        if (actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return;
        }

        bool isInside = false;
        anchoring.GetPostionStream(AnchoringComponent.OwnAnchor).DistinctUntilChanged()
            .Where(_ => actor.HasAll(mustHaveTraits) && !actor.HasAny(cannotHaveTraits))
            .Select(place => area!.Bounds.Contains(place))
            .Until(actor.OnDestroyed)
            .Append(false)
            .Subscribe(isThere =>
            {
                bool wasInside = isInside;
                isInside = isThere;
                if (isThere || wasInside)
                {
                    Tell(actor, isThere);
                }
            })
            .AddTo(this);
    }
}
