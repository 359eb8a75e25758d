using Bravonauts.Areas;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

internal static class PlantMappings
{
    /// <summary>The present state first.</summary>
    public static Observable<bool> AnySinging(this IEnumerable<PlantMapping> beds) =>
        Observable.CombineLatest(beds.Select(static bed => (Observable<bool>)bed.IsSinging))
            .Select(static states => states.Contains(true)).DistinctUntilChanged();
}

/// <summary>Starts all tracks of the choir in step, and lets the station's own tune make way for it while a hero is there to listen.</summary>
public sealed class PlantChoirInitializer : Component
{
    public List<PlantMapping> plantMappings = [];
    [Required] public MonoArea? gardenArea;
    public List<MonoActor> heroes = [];
    public string startAllCustomEvent = "start_all_plants_music_muted";
    public string muteMainMusicCustomEvent = "mute_babs_main_music";
    public string unmuteMainMusicCustomEvent = "unmute_babs_main_music";

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        audioService.TriggerCustomEvent(startAllCustomEvent, Transform);
        Observable<bool> isHeroHere = gardenArea!.ContainedActors.ObservedCount.Skip(1)
            .Select(_ => heroes.Exists(hero => gardenArea.ContainedActors.Contains(hero)));
        plantMappings.AnySinging().CombineLatest(isHeroHere, static (isSinging, isHeard) => isSinging && isHeard)
            .DistinctUntilChanged()
            .Subscribe(isChoir => audioService.TriggerCustomEvent(isChoir ? muteMainMusicCustomEvent : unmuteMainMusicCustomEvent, Transform))
            .AddTo(this);
    }
}

/// <summary>
/// Asks those of a source to dance as long as any plant sings: once more after each dance, and who was busy will have time by then.
/// </summary>
public sealed class AnyPlantSingingIdleDanceSuggester : Component
{
    /// <summary>A dance, and a moment to breathe.</summary>
    private const float SecondsBetweenRequests = 4.3f;

    public List<PlantMapping> plantMappings = [];

    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;
    public BehaviourDescriptor simpleBehaviourDescriptor = Can.Dance;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        IActorSource dancers = actorSourceObject!.Get<IActorSource>()!;
        Observable<bool> isSinging = plantMappings.AnySinging();
        dancers.Actors.Subscribe(dancer => isSinging
            .While(() => Dances(dancer))
            .Until(dancers.LostActor.Where(lost => lost == dancer).Merge(dancer.OnDestroyed))
            .Subscribe()
            .AddTo(this)).AddTo(this);
    }

    private Observable<Unit> Dances(IActor dancer) => Every.Seconds(SecondsBetweenRequests, first: 0).Select(_ => Dance(dancer)).Switch();

    private Observable<Unit> Dance(IActor dancer) => Cold.Create<Unit>(_ =>
        simpleBehaviourDescriptor.Run<ISimpleBehaviour>(dancer).Behaviour is { } dance
            && dancer.SuggestBehaviour(castingService, dance, activate: true)
            ? Disposable.Create(dance.Stop)
            : Disposable.Empty);
}
