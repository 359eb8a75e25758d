using System.Numerics;
using Bravonauts.Effects;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// A bed of the garden. A seed on its peg becomes a plant. When that has all it needs, a hero who has time wakes it, or it wakes by itself.
/// It sings until it is tapped; the next tap lets it sing again. From then on it may be taken out, and the bed is free for another seed.
/// </summary>
public sealed class PlantMapping : Activity, IStory
{
    private const float SecondsToDissolve = 0.4f;

    /// <summary>Units per second at which a hero's call reaches the plant.</summary>
    private const float SpeedOfCall = 6;
    private const float SecondsBetweenTaps = 0.7f;

    /// <summary>Nobody waits longer for the hero.</summary>
    private const float LongestAwakening = 8;

    [Required] public PlantVoiceMappingProvider? plantVoiceMappingProvider;
    [Required] public MonoSnapPeg? snapPeg;
    public ParticleSystem? seedDissolveVfxPrefab;
    public SceneEvent? seedPlantedOneShotSceneEvent;

    /// <summary>Plants stand here; it sways with them.</summary>
    [Required] public Transform? plantParent;
    public Trait? fullyGrownTrait;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who may wake a plant.</summary>
    [Required] public SceneObject? awakenerActorFilterObject;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor awakenBehaviourDescriptor = Can.Wave;

    /// <summary>Shown while a hero calls the plant.</summary>
    public SceneObject? awakeningForceField;
    public ParticleSystem? awakenFaceParticlesPrefab;
    public FacialExpressionPresetSo? singingFacePreset;

    /// <summary>An activity that takes the plant has all of them.</summary>
    public List<Trait> nextOwnerMustHaveTraits = [];
    public List<Trait> nextOwnerCannotHaveTraits = [];

    /// <summary>In degrees.</summary>
    public Vector3 singReactionRotation = new(2, 0, 1);

    private readonly ObservableValue<Planted?> planted = new();
    private readonly ObservableValue<IGrowablePlant?> plant = new();
    private readonly ObservableValue<bool> isSinging = new();
    private IActorFilter awakeners = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject]
    private readonly IChoirTrackController choir = null!;

    /// <summary>None while the bed is empty.</summary>
    public ReadOnlyObservableValue<IGrowablePlant?> Plant => plant;

    public ReadOnlyObservableValue<bool> IsSinging => isSinging;

    object? IStory.Progress => plant.Value?.CurrentNeed.Value is { } need and not PlantNeed.None ? need : null;

    IEnumerable<object?>? IStory.Toys => [this, planted.Value?.Actor];

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency)
    {
        if (planted.Value is not { } grown || grown.Actor != actor)
        {
            return true;
        }

        ITraitQueryable taker = CastingService.GetActivityTraits(asker);
        if (!actor.HasNow(fullyGrownTrait!) || !taker.HasAll(nextOwnerMustHaveTraits) || taker.HasAny(nextOwnerCannotHaveTraits))
        {
            return false;
        }

        Empty();
        return true;
    }

    protected override void OnWake() => awakeners = awakenerActorFilterObject!.Get<IActorFilter>()!;

    protected override void OnStart()
    {
        // Whoever pulls the seed off again before it has dissolved has not planted it.
        snapPeg!.PeggedActors.Where(seed => seed == null || planted.Value == null)
            .Select(seed => seed == null ? Observable.Empty<IActor>() : Dissolve(seed)).Switch()
            .Subscribe(Sow).AddTo(this);
        planted.Select(grown => grown == null ? Observable.Empty<Planted>() : AwakeningOf(grown)).Switch()
            .Select(grown => LetSing(grown)).Switch()
            .Subscribe().AddTo(this);
        planted.Subscribe(grown => plant.Value = grown?.Plant).AddTo(this);
        isSinging.While(() => After.Seconds(1)).Subscribe(_ => Sway()).AddTo(this);
        isSinging.Where(static isOn => !isOn).Subscribe(_ => StandStill()).AddTo(this);
    }

    private Observable<IActor> Dissolve(IActor seed)
    {
        IAnchoringComponent anchoring = seed.GetActorComponent<IAnchoringComponent>()!;
        seedDissolveVfxPrefab?.Burst(anchoring.GetPosition(AnchoringComponent.OwnAnchor), Quaternion.Identity);
        return anchoring.ScaleActor(SecondsToDissolve, new Vector3(0.1f), Ease.InQuad).Take(1).Select(_ => seed);
    }

    private void Sow(IActor seed)
    {
        if (seedPlantedOneShotSceneEvent != null)
        {
            sceneEvents.OneShot(seedPlantedOneShotSceneEvent);
        }

        // It stays on the peg, unseen, for as long as the plant is here.
        SceneObject hidden = ((Component)seed).SceneObject;
        hidden.GetAll<Collider>().ToList().ForEach(static collider => collider.Enabled = false);
        foreach (Transform part in hidden.Transform.Children)
        {
            part.SceneObject.SetActive(false);
        }

        PlantVoiceMapping kind = plantVoiceMappingProvider!.GetPlantMapping();
        SceneObject made = kind.growablePlantPrefab!.Spawn(plantParent!.Position, Quaternion.Identity, plantParent);
        made.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        IActor actor = made.Get<IActor>()!;
        TakeIn(actor).Mark(Traits.Resident);
        planted.Value = new Planted(made.Get<IGrowablePlant>()!, actor, kind.voiceTrait!);
    }

    /// <summary>Emits the plant when it is awake.</summary>
    private Observable<Planted> AwakeningOf(Planted grown) => grown.Plant.CurrentNeed.Where(static need => need == PlantNeed.None).Take(1)
        .SelectMany(_ => BorrowFirst(CastingService.AllActors.Where(awakeners.IsAllowed)) is { } hero ? CallBy(hero, grown) : Awaken(grown))
        .Do(_ =>
        {
            awakeningForceField?.SetActive(false);
            grown.Actor.AddTrait(fullyGrownTrait!);
        })

        // By then whoever woke it is free, and can dance to its song.
        .SelectMany(static _ => After.Frames())
        .Select(_ => grown);

    /// <summary>If the hero is taken away or says nothing, the plant wakes all the same.</summary>
    private Observable<Unit> CallBy(Stay hero, Planted grown)
    {
        Vector3 place = plantParent!.Position;
        float seconds = Vector3.Distance(hero.Actor.Place(), place) / SpeedOfCall;
        Observable<Unit> call = turnToBehaviourDescriptor.Turn(hero.Actor, place).SelectMany(_ =>
        {
            awakeningForceField?.SetActive(true);
            return Join.AllEnded([awakenBehaviourDescriptor.Play(hero.Actor), After.Seconds(seconds).SelectMany(_ => Awaken(grown))]);
        });
        return call.Until(hero.Ended.AsUnitObservable().Merge(After.Seconds(LongestAwakening))).Take(1)
            .DefaultIfEmpty()
            .Do(_ => grown.Face?.ResetToDefault(), onDispose: hero.Free);
    }

    private Observable<Unit> Awaken(Planted grown)
    {
        IAnchoringComponent anchoring = grown.Actor.GetActorComponent<IAnchoringComponent>()!;
        awakenFaceParticlesPrefab?.Burst(anchoring.GetPosition("face") + anchoring.GetDirectionForward("face"), Quaternion.Identity);
        grown.Face?.ResetToDefault();
        return plantParent!.PunchRotation(new Vector3(0, 0, 10), 1, vibrato: 7).ToObservable(emitOnKill: true).AsUnitObservable();
    }

    /// <summary>Starts at once; each tap stops or starts it. When the plant goes, it stops.</summary>
    private Observable<Unit> LetSing(Planted grown) => grown.Actor.GetActorComponent<ITouchInputComponent>()!.OnPointerDown
        .ThrottleFirst(SecondsBetweenTaps).AsUnitObservable().StartWith(Unit.Default)
        .Do(_ => Sing(grown, !isSinging.Value))
        .Until(planted.Where(now => now != grown))
        .Do(onDispose: () => Sing(grown, false));

    private void Sing(Planted grown, bool isOn)
    {
        if (isOn)
        {
            grown.Face?.SetFaceIndefinitely(singingFacePreset!);
            choir.AddVoiceToTrack(plantParent!, grown.Voice);
        }
        else
        {
            grown.Face?.ResetToDefault();
            choir.RemoveVoiceFromTrack(plantParent!);
        }

        // Its reaction comes last: whoever falls silent stands still first.
        isSinging.Value = isOn;
        plantParent!.PunchRotation(singReactionRotation, 0.65f, vibrato: 7);
    }

    private void Sway()
    {
        const float lean = 5;
        Transform swaying = plantParent!;
        swaying.RotateLocalTo(new Vector3(0, 0, lean), 2).Ease(Ease.InOutSine).OnComplete(() =>
            swaying.RotateLocalTo(new Vector3(0, 0, -lean), 2).Ease(Ease.InOutSine).LoopForever(TweenLoop.Yoyo));
    }

    private void StandStill()
    {
        plantParent!.KillTweens();
        plantParent!.LocalRotation = Quaternion.Identity;
    }

    /// <summary>The old seed goes, whoever has it, or the bed would be dead.</summary>
    private void Empty()
    {
        if (snapPeg!.PeggedActors.Value is { } seed)
        {
            snapPeg.UnpegActor();
            After.Frames().Subscribe(_ => seed.DestroyIt()).AddTo(this);
        }

        planted.Value = null;
    }

    private sealed record Planted(IGrowablePlant Plant, IActor Actor, ITrait Voice)
    {
        public IFacialExpressionsComponent? Face => Actor.GetActorComponent<IFacialExpressionsComponent>();
    }
}
