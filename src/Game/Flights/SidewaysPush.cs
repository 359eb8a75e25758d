using Bravonauts.Casting;
using R3;

namespace Bravonauts.Flights;

internal static class SidewaysPush
{
    /// <summary>How far to the right the finger moved it in the last frame of its last drag.</summary>
    public static Observable<float> PushedSideways(this IActor actor, Trait draggedTrait) => actor.GetTrait(draggedTrait)
        .While(() => actor.GetActorComponent<IAnchoringComponent>()!.GetPostionStream(AnchoringComponent.OwnAnchor).Pairwise()
            .Select(static places => places.Current.X - places.Previous.X).StartWith(0));
}
