using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Which figure of a scene is which hero.</summary>
[Authored]
public sealed class TraitHeroMapping
{
    public Trait? trait;
    public MonoActor? actor;
}

/// <summary>With whom the child played last: it finds the same hero behind each door, until it goes home.</summary>
internal static class LastHero
{
    public const string Key = "LastActiveHero";

    public static TraitCache? ReadLastHero(this IKeyValueStorage storage) => storage.Read(Key, out TraitCache? traits) ? traits : null;

    /// <summary>The last one of the list that fits, or the other one if the child hasn't chosen yet.</summary>
    public static MonoActor LastHeroOf(this IKeyValueStorage storage, List<TraitHeroMapping> mappings, MonoActor otherwise) =>
        storage.ReadLastHero() is { } traits && mappings.FindLast(mapping => traits.HasNow(mapping.trait!)) is { } known ? known.actor! : otherwise;
}

/// <summary>Notes down each hero that the child begins to play with.</summary>
public sealed class SaveActiveHeroController : Component
{
    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage storage = null!;

    // With the scene its heroes go too: that is no choice. And a copy, since whoever hears of a hero's own traits would keep the whole scene.
    protected override void OnStart() => activityTracker.LastActiveHero.Skip(1)
        .Subscribe(report =>
        {
            if (report != null)
            {
                storage.Write(LastHero.Key, new TraitCache(report.Actor.Traits.ActiveTraits));
            }
        })
        .AddTo(this);
}
