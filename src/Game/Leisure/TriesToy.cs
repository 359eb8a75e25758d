/*
 * Chooses a toy, finds ground beside it and only then takes the actor, so a try that fails earlier
 * never claims him. Walk, turn and pokes form one chain handed to the stay, and TryBegin answers
 * before they are done.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Handling;
using R3;

namespace Bravonauts.Leisure;

/// <summary>Goes to a piece of scenery that answers touches, pokes it, and is delighted. So the child sees what can be touched.</summary>
internal sealed class TriesToy(FreeTime freeTime, List<AnswersTouch> toys) : IPastime
{
    private const float Highest = 0.6f;
    private const float Farthest = 8;

    public bool TryBegin(IActor actor)
    {
        Vector3 place = actor.Place();
        // Pick already notes the toy as chosen, so if a later condition fails, the next try
        // prefers another.
        if (freeTime.Lately.Pick(actor, toys.Where(toy => IsNear(toy, place))) is not { } toy
            || freeTime.Ground.At(toy.Transform.Position, actor) is not { } beside
            || freeTime.Take(actor) is not { } stay)
        {
            return false;
        }

        // If he doesn't arrive, the turn and the pokes are skipped. The target gets his own
        // height, so he turns level.
        stay.FreeAfter(Can.GoTo.Arrive(actor, beside, 0.2f).Where(static hasArrived => hasArrived)
            .SelectMany(_ => Can.TurnTo.Turn(actor, toy.Transform.Position with { Y = actor.Place().Y }))
            .SelectMany(_ => Poke.With(actor, toy.Answer)));
        return true;
    }

    private bool IsNear(AnswersTouch toy, Vector3 place) =>
        toy.Exists() && toy.Transform.Position.Y < Highest && Vector3.Distance(toy.Transform.Position, place) < Farthest
            && freeTime.IsInPicture(toy.Transform.Position);
}
