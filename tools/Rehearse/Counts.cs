using Bravonauts.Casting;
using Bravonauts.Places.TrickOrTreat;
using R3;

namespace Rehearsals;

/// <summary>What must not grow without end.</summary>
/// <param name="Objects">Without the parts of friends and things, and without stickers: a child may bring in many of them.</param>
internal readonly record struct Counts(int Objects, int Subscriptions, float Megabytes, int Actors)
{
    /// <summary>Where the child brings in friends and things, each has its own.</summary>
    public float SubscriptionsPerActor => (float)Subscriptions / Math.Max(1, Actors);

    public static Counts Take(Stage stage, bool isThorough = false)
    {
        int subscriptions = 0;
        ObservableTracker.ForEachActiveTask(_ => subscriptions++);
        return new Counts(SceneCast.All(stage).Count(static found => found.GetInParents<MonoActor>() == null && found.GetInParents<MonoSticker>() == null), subscriptions, MathF.Round(GC.GetTotalMemory(isThorough) / 1e6f, 1), stage.Scenes.Active.FindAll<MonoActor>(includeInactive: true).Count);
    }
}
