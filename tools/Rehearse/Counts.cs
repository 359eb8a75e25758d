using Bravonauts.Casting;
using Bravonauts.Places.TrickOrTreat;
using R3;

namespace Rehearsals;

/// <summary>What must not grow without end.</summary>
/// <param name="Objects">Without the parts of friends and things, and without stickers: a child may bring in many of them.</param>
/// <param name="Parts">Components that have woken.</param>
/// <param name="CastParts">Those of friends, things and bricks among them.</param>
internal readonly record struct Counts(int Objects, int Subscriptions, float Megabytes, int Parts, int CastParts)
{
    /// <summary>
    /// All activities of a scene listen to each member of its cast. So each of its parts has so many times the subscriptions of others.
    /// </summary>
    private const int WeightOfCast = 15;

    /// <summary>
    /// For a hundred parts: friends and bricks that the child brings in have their own, and so has what wakes when it is first needed.
    /// </summary>
    public float SubscriptionsPerPart => 100f * Subscriptions / Math.Max(1, Parts + CastParts * (WeightOfCast - 1));

    public static Counts Take(Stage stage, bool isThorough = false)
    {
        int subscriptions = 0;
        ObservableTracker.ForEachActiveTask(_ => subscriptions++);
        List<Component> parts = [.. stage.Scenes.Active.FindAll<Component>(includeInactive: true).Where(static part => part.IsAwake)];
        return new Counts(
            SceneCast.All(stage).Count(static found => found.GetInParents<MonoActor>() == null && found.GetInParents<MonoSticker>() == null),
            subscriptions,
            MathF.Round(GC.GetTotalMemory(isThorough) / 1e6f, 1),
            parts.Count,
            parts.Count(static part => part.SceneObject.GetInParents<MonoActor>() != null));
    }
}
