/*
 * Stages the breakout for a group of animals handed to AnimalsEscape. Each animal is borrowed,
 * plays the quest picked for its traits and is then offered to the hidden-animals activity, while
 * the camera shakes, the sting sounds and dust rolls along its path. When the dust trail emits,
 * the hero gets a quest too, provided the gate is in view at that moment. The Stay got from
 * borrowing ties these steps together: it holds the actor here until another activity takes it or
 * it is freed.
 */
using Bravonauts.Cameras;
using Bravonauts.Quests;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>How one kind of animal breaks out.</summary>
[Authored]
public sealed class AnimalQuestMapping
{
    public Trait? trait;

    /// <summary>Carries the <see cref="IActorQuest"/>.</summary>
    [Required] public SceneObject? questObject;

    /// <summary>
    /// Looked up on the first read and then kept, so exchanging questObject after that has no
    /// effect.
    /// </summary>
    public IActorQuest Quest => field ??= questObject!.Get<IActorQuest>()!;
}

/// <summary>The ground shakes, a cloud of dust rolls through the zoo, and when it has settled nobody is there any more.</summary>
[RunOrder(Start = StartOrder.Hosts)]
public sealed class ZooEscapeSequenceActivity : Activity
{
    private const float SecondsOfDust = 4;

    /// <summary>For those of whom the mappings say nothing.</summary>
    [Required] public AnimalQuestMapping? defaultAnimalQuestMapping;
    public List<AnimalQuestMapping> animalQuestMappings = [];

    /// <summary>Where those go who are out.</summary>
    [Required] public HiddenAnimalsActivity? hiddenAnimalsActivity;
    [Required] public ParticleSystem? dustParticles;
    [Required] public List<Transform> dustPathPoints = [];
    public string escapeStingCustomEvent = "play_nc_animals_escape_sting";
    public string regularMusicCustomEvent = "play_nc_main_music";
    public float escapeStingSeconds = 7;
    public Trait? heroTrait = Traits.Hero;
    [Required] public Transform? gateTransform;

    /// <summary>Carries the <see cref="IActorQuest"/> of the hero who has seen it all.</summary>
    [Required] public SceneObject? nightclawQuestObject;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    public void AnimalsEscape(LostAnimalGroup group)
    {
        cameraShaker.ShakeCamera(0.75f, 0.66f, fadeOut: true, Ease.OutExpo);
        // Loops over a copy, because FindAnimal removes from LostAnimals, and a list that changes
        // during a foreach throws.
        foreach (IActor animal in group.LostAnimals.ToList())
        {
            if (Borrow(animal) is { } stay)
            {
                // Bound to the stay: if that ends before the quest emits, nobody is sent into
                // hiding.
                QuestOf(animal).StartSafely(animal, this).Take(1).Subscribe(_ => SendIntoHiding(stay)).AddTo(stay);
            }
        }

        audioService.TriggerCustomEvent(escapeStingCustomEvent, gateTransform);
        After.Seconds(escapeStingSeconds).Subscribe(_ => audioService.TriggerCustomEvent(regularMusicCustomEvent, gateTransform)).AddTo(this);
        DustTrail(SecondsOfDust).Where(_ => TargetOnScreen(gateTransform!.Position)).Subscribe(_ => CueHero()).AddTo(this);
    }

    /// <summary>
    /// Nothing moves until somebody subscribes, and each subscription starts the cloud anew from
    /// the first point, so dustPathPoints must not be empty. Old tweens are killed before Play,
    /// since the cleanup of an earlier trail stops these same particles.
    /// </summary>
    public Observable<Unit> DustTrail(float duration) => Cold.Defer(() =>
    {
        Transform cloud = dustParticles!.Transform;
        cloud.KillTweens();
        cloud.Position = dustPathPoints[0].Position;
        dustParticles.Play();
        return cloud.MoveAlong([.. dustPathPoints.Select(static point => point.Position)], duration).Ease(Ease.OutQuad)
            .ToObservable(emitOnKill: true)
            .Do(onDispose: () => dustParticles.Stop())
            .AsUnitObservable();
    });

    public bool TargetOnScreen(Vector3 position) => mainCamera.Sees(position);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => asker is HiddenAnimalsActivity || actor.Has(heroTrait!);

    /// <summary>
    /// The first match in list order wins: an animal with the traits of the first and third mapping
    /// gets the quest of the first.
    /// </summary>
    private IActorQuest QuestOf(IActor animal) =>
        (animalQuestMappings.Find(mapping => animal.Has(mapping.trait!)) ?? defaultAnimalQuestMapping!).Quest;

    private void SendIntoHiding(Stay stay)
    {
        // A refusal leaves the animal in this stay, so it has to be freed here or it would remain
        // held.
        if (!hiddenAnimalsActivity!.Offer(stay.Actor))
        {
            stay.Free();
        }
    }

    private void CueHero()
    {
        if (CastingService.AllActors.FirstOrDefault(actor => actor.Has(heroTrait!)) is { } hero && Borrow(hero) is { } stay)
        {
            stay.FreeAfter(nightclawQuestObject!.Get<IActorQuest>()!.StartSafely(hero, this));
        }
    }
}
