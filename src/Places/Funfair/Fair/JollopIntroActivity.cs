using System.Collections;
using Bravonauts.Behaviours;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>
/// Who comes from the main menu sees the heroes arrive: one falls from the sky with a bang, one comes down on a line of yarn, and one
/// walks in and waves over everybody's head. Who comes back from a stall finds them there.
/// </summary>
public sealed class JollopIntroActivity : BusyActivity
{
    private const float SecondsOfLook = 3;
    private const float ArrivalRadius = 0.1f;
    private const float LongestWalk = 8;

    [Required] public List<MonoActor> heroes = [];
    public BehaviourDescriptor goToBehaviour = Can.GoTo;

    /// <summary>How the strong one and the one with the yarn come down, each in a way of their own.</summary>
    public BehaviourDescriptor smashFallBehaviour = Can.FromHigh;
    public BehaviourDescriptor fwishFallBehaviour = Can.FromHigh;
    public BehaviourDescriptor bigWaveBehaviour = Can.Do("BigWave");
    public BehaviourDescriptor salutBehaviour = Can.Do(Emotions.Salute);

    public Trait? thuddTrait = Traits.Thudd;
    public Trait? kippoTrait = Traits.Kippo;
    public Trait? zuviaTrait = Traits.Zuvia;
    [Required] public Transform? thuddInitial;
    [Required] public Transform? kippoInitial;
    [Required] public Transform? zuviaInitial;
    [Required] public Transform? zuviaTarget;

    /// <summary>In seconds, from the beginning.</summary>
    public float thuddDelay = 1;
    public float kippoDelay = 2.1f;
    public float walkDelay;

    /// <summary>From her shoulder to the hand that waves.</summary>
    public Vector3 wave = new(0.3f, 2.6f, 0);

    /// <summary>Begins when the heroes' music is over.</summary>
    public string placesSoundEvent = "play_funfair_music";
    public float secondsOfHeroesMusic = 7;

    /// <summary>Who comes from there sees the intro.</summary>
    [Required] public string? mainMenu;

    /// <summary>Happens once, when all of them are done.</summary>
    [Required] public SceneEvent? introFinishedEvent;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    private int heroesCompleted;

    public bool IsCommingFromSubscene => sceneLoadingService.ComesFromElsewhereThan(mainMenu);

    protected override void OnStart()
    {
        List<Stay> stays = [.. heroes.Select(TakeIn)];
        if (IsCommingFromSubscene)
        {
            stays.ForEach(static stay => stay.Free());
            audioService.TriggerCustomEvent(placesSoundEvent, Transform);
            return;
        }

        audioService.TriggerCustomEvent("FunfairHeroIntroMusic", Transform);
        After.Seconds(secondsOfHeroesMusic).Subscribe(_ => audioService.TriggerCustomEvent(placesSoundEvent, Transform)).AddTo(this);
        foreach (Stay stay in stays)
        {
            stay.Undo(CountHero);
            stay.Undo(StartRoutine(Arrive(stay)).Stop);
        }
    }

    private void CountHero()
    {
        if (++heroesCompleted == heroes.Count)
        {
            sceneEventsController.OneShot(introFinishedEvent!);
        }
    }

    private IEnumerator Arrive(Stay stay)
    {
        IActor hero = stay.Actor;
        yield return hero.Has(thuddTrait) ? FallFrom(hero, thuddInitial!.Position, thuddDelay, smashFallBehaviour)
            : hero.Has(kippoTrait) ? FallFrom(hero, kippoInitial!.Position, kippoDelay, fwishFallBehaviour)
            : WalkIn(hero);
        stay.Free();
    }

    private IEnumerator FallFrom(IActor hero, Vector3 place, float delay, BehaviourDescriptor fall)
    {
        hero.SwitchWalkingOff();
        hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(place, "base");
        yield return Wait.Seconds(delay);
        yield return Wait.ForEnd(fall.Play(hero));
        LookAtChild(hero);
        yield return Wait.ForEnd(salutBehaviour.Play(hero));
    }

    private IEnumerator WalkIn(IActor hero)
    {
        hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(zuviaInitial!.Position, "base");
        yield return Wait.Seconds(walkDelay);
        yield return Wait.ForEnd(goToBehaviour.Stroll(hero, zuviaTarget!.Position, ArrivalRadius).Timeout(LongestWalk, false));
        yield return Wait.ForEnd(Can.TurnTo.Turn(hero, mainCamera.Transform.Position));
        LookAtChild(hero);
        yield return Wait.ForEnd(bigWaveBehaviour.Run<ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>>(hero).Behaviour?.Activate(hero.Place("drag") + wave) ?? Observable.Empty<BehaviourEmission>());
    }

    private void LookAtChild(IActor hero) =>
        hero.GetActorComponent<IUltimateLookingController>()?.SetTemporaryObjectOfInterest(mainCamera.Transform, SecondsOfLook);
}
