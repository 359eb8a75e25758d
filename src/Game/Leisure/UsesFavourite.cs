using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Leisure;

/// <summary>Does with a toy what the child would do: gets in or on, or goes there and taps it. Then something else has its turn first.</summary>
internal sealed class UsesFavourite(FreeTime freeTime, SceneObject toy) : IPastime
{
    private const float SecondsOfRest = 100;

    private readonly IOfferableActivity? activity = toy.Get<IOfferableActivity>();
    private readonly TouchInputComponent? touch = toy.Get<TouchInputComponent>();

    private double restsUntil;

    public bool TryBegin(IActor actor)
    {
        bool isBegun = toy.Exists() && Time.Now >= restsUntil && freeTime.IsInPicture(toy.Transform.Position)
            && (activity?.Offer(actor) ?? TryTap(actor));
        restsUntil = isBegun ? Time.Now + SecondsOfRest : restsUntil;
        return isBegun;
    }

    private bool TryTap(IActor actor)
    {
        Vector3 place = toy.Transform.Position with { Y = 0 };
        if (touch == null || freeTime.Ground.At(place, actor) is not { } beside || freeTime.Take(actor) is not { } stay)
        {
            return false;
        }

        stay.FreeAfter(Can.GoTo.Arrive(actor, beside, 0.2f).Where(static hasArrived => hasArrived)
            .SelectMany(_ => Can.TurnTo.Turn(actor, place))
            .SelectMany(_ => Poke.With(actor, () => freeTime.Tap(touch, toy))));
        return true;
    }
}
