using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

internal static class PlantMappings
{
    /// <summary>The present state first.</summary>
    public static Observable<bool> AnySinging(this IEnumerable<PlantMapping> beds) =>
        Observable.CombineLatest(beds.Select(static bed => (Observable<bool>)bed.IsSinging)).Select(static states => states.Contains(true)).DistinctUntilChanged();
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

/// <summary>Asks those of a source to dance as long as any plant sings: one dance after the other.</summary>
public sealed class AnyPlantSingingIdleDanceSuggester : Component
{
    private const float SecondsOfDance = 4;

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
        dancers.Actors.Subscribe(dancer =>
        {
            Observable<IActor> leaves = dancers.LostActor.Where(lost => lost == dancer).Merge(dancer.OnDestroyed);
            isSinging.Where(static isOn => isOn).Until(leaves)
                .Subscribe(_ => KeepDancing(dancer, leaves.AsUnitObservable().Merge(isSinging.Where(static isOn => !isOn).AsUnitObservable())))
                .AddTo(this);
        }).AddTo(this);
    }

    /// <summary>Who was busy when it began is asked again, too.</summary>
    private void KeepDancing(IActor dancer, Observable<Unit> end)
    {
        ISimpleBehaviour? dance = null;
        Every.Seconds(SecondsOfDance).StartWith(Unit.Default).Until(end)
            .Do(onDispose: () => dance?.Stop())
            .Subscribe(_ =>
            {
                dance?.Stop();
                ISimpleBehaviour? next = simpleBehaviourDescriptor.Run<ISimpleBehaviour>(dancer).Behaviour;
                dance = next != null && dancer.SuggestBehaviour(castingService, next, activate: true) ? next : null;
            })
            .AddTo(this);
    }
}
