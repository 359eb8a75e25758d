using Bravonauts.Casting;

namespace Bravonauts.Content.Animation;

/// <summary>Lets activities ask for any move of the shared animator.</summary>
public static class CanMove
{
    extension(Can)
    {
        public static BehaviourDescriptor Do(Move move) => Can.Do(move.Tag);
    }
}
