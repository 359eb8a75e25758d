using Bravonauts.Casting;
using Bravonauts.Places.TrickOrTreat;
using R3;

namespace Rehearsals;

/// <summary>What must not grow without end.</summary>
/// <param name="Objects">Without the parts of friends and things, and without stickers: a child may bring in many of them.</param>
/// <param name="Parts">Components that have woken.</param>
internal readonly record struct Counts(int Objects, int Subscriptions, float Megabytes, int Parts)
{
    /// <summary>For a hundred parts: friends whom the child brings in have their own, and so has what wakes when it is first needed.</summary>
    public float SubscriptionsPerPart => 100f * Subscriptions / Math.Max(1, Parts);

    public static Counts Take(Stage stage, bool isThorough = false)
    {
        int subscriptions = 0;
        ObservableTracker.ForEachActiveTask(_ => subscriptions++);
        return new Counts(SceneCast.All(stage).Count(static found => found.GetInParents<MonoActor>() == null && found.GetInParents<MonoSticker>() == null), subscriptions, MathF.Round(GC.GetTotalMemory(isThorough) / 1e6f, 1), stage.Scenes.Active.FindAll<Component>(includeInactive: true).Count(static part => part.IsAwake));
    }
}
