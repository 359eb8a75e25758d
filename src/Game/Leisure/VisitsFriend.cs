/*
 * Sends one actor to an idle humanoid in the picture, where both greet and then laugh in turn.
 * Only the visitor is taken; the friend merely gets suggestions and stays free for others.
 * TryBegin sets up the chain, Address turns the friend and registers the undoing, and Greet and
 * Laugh play the rest.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Leisure;

/// <summary>Goes to somebody, and they greet each other with a high five.</summary>
internal sealed class VisitsFriend(FreeTime freeTime) : IPastime
{
    private const float SecondsToUnderstand = 0.8f;
    private const float SecondsOfLaughter = 1.6f;

    public bool TryBegin(IActor actor)
    {
        if (freeTime.Lately.Pick(actor, freeTime.Everybody.Where(other => IsFriend(other, actor))) is not { } friend
            || freeTime.Ground.BesideFriend(friend.Place(), actor) is not { } beside
            || freeTime.Take(actor) is not { } stay)
        {
            return false;
        }

        // The walk takes time, so the friend must still be idle on arrival, or the greeting is
        // left out.
        stay.FreeAfter(Can.GoTo.Arrive(actor, beside, 0.2f).Where(hasArrived => hasArrived && friend.Has(Traits.Idle))
            .Do(_ => Address(stay, friend))
            .SelectMany(_ => Can.TurnTo.Turn(actor, friend.Place()))
            .SelectMany(_ => Greet(actor, friend)));
        return true;
    }

    private Observable<Unit> Greet(IActor actor, IActor friend)
    {
        BehaviourDescriptor highFive = Can.Do("HiFive_Adult");
        // Suggested before the actor's own starts, so that both hands go up together.
        freeTime.Suggest(highFive, friend);
        // Each laugh takes 0.8 + 1.6 = 2.4 seconds, so the two rounds last 4.8 after the high
        // five.
        return highFive.Play(actor)
            .SelectMany(_ => Laugh(friend, actor))
            .SelectMany(_ => Laugh(actor, friend));
    }

    /// <summary>However the visit ends, the friend is there for the child again.</summary>
    private void Address(Stay stay, IActor friend)
    {
        freeTime.TurnTo(friend, stay.Actor.Place());
        stay.Undo(() => freeTime.FaceChild(friend));
    }

    /// <summary>One has said something, and the other finds it funny.</summary>
    private Observable<Unit> Laugh(IActor listener, IActor speaker)
    {
        freeTime.Suggest(Can.Do("Encourage"), speaker);
        return After.Seconds(SecondsToUnderstand).Do(_ => freeTime.Suggest(Can.Laugh, listener))
            .SelectMany(static _ => After.Seconds(SecondsOfLaughter));
    }

    private bool IsFriend(IActor other, IActor actor) =>
        other != actor && other.Has(Traits.Humanoid) && other.Has(Traits.Idle) && freeTime.IsInPicture(other.Place());
}
