/*
 * Keeps an idle actor dancing where it stands, for a stay borrowed through FreeTime that ends by
 * itself.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Leisure;

/// <summary>Dances to the music of the place.</summary>
internal sealed class DancesAlone(FreeTime freeTime) : IPastime
{
    private const float Seconds = 8;
    private const float SecondsOfDance = 4;

    public bool IsOnTheSpot => true;

    public bool TryBegin(IActor actor)
    {
        // Taking the actor comes last, so that a refusal by the earlier checks leaves nobody
        // borrowed.
        if (!freeTime.Ground.IsWellSeen(actor) || Can.KeepDancing.Run<ITunedBehaviour>(actor).Behaviour is not { } dance
            || freeTime.Take(actor) is not { } stay)
        {
            return false;
        }

        stay.Mark(Traits.Dancing);
        stay.Undo(dance.Stop);
        dance.Activate((0, SecondsOfDance));
        stay.FreeAfter(After.Seconds(Seconds));
        return true;
    }
}
