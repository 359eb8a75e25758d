using Bravonauts.Casting;
using Bravonauts.Seats;

namespace Bravonauts.Leisure;

/// <summary>Takes a free seat, swing or instrument to which a tap would call somebody too.</summary>
internal sealed class SitsDown(FreeTime freeTime, List<ComposablePeggedActivity> seats) : IPastime
{
    /// <summary>Those with whom the child plays don't turn their backs and walk off into the distance.</summary>
    private const float FarthestBackOfHeroes = 7.5f;

    public bool TryBegin(IActor actor) => freeTime.Lately.Pick(actor, seats.Where(seat => Welcomes(seat, actor))) is { } free && free.Offer(actor);

    private bool Welcomes(ComposablePeggedActivity seats, IActor actor) =>
        seats.goToOnTap && seats.WouldSend(actor) && seats.snapPegs.Find(static peg => peg.IsEmpty()) is { } free
            && freeTime.IsInPicture(free.Transform.Position)
        && (!actor.Has(Traits.Hero) || free.Transform.Position.Z - actor.Place().Z < FarthestBackOfHeroes);
}
