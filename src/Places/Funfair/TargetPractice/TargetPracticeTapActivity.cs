using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>Whoever has a water gun and is tapped squirts into the air, or at somebody who isn't prepared for it.</summary>
internal sealed class TargetPracticeTapActivity : Activity
{
    private const float SecondsBeforeAirShot = 1;
    private const float SecondsInAir = 1;
    private const float HeightInAir = 4;
    private const float Moment = 0.25f;
    private const float SecondsToVictim = 0.33f;
    private const float LongestMove = 6;

    /// <summary>From whom the heroes come, and who gets them back.</summary>
    [Required] public SceneObject? targetPracticeActivity;
    [Required] public TargetPracticeProjectile? projectilePrefab;
    public BehaviourDescriptor freakOutToBehaviour = Can.FreakOut;
    public BehaviourDescriptor laughBehaviour = Can.Laugh;
    public BehaviourDescriptor celebrateBehaviour = Can.Cheer;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public Trait aimWatergunTrait = Traits.AimingRight;
    public Trait shootInAirTrait = Traits.AimingRight;

    /// <summary>Lasts while water flies at somebody.</summary>
    [Required] public SceneEvent? shootingTapReactionSceneEvent;
    public string shootSound = "WaterGunSquirt";

    private readonly Subject<IActor> squirted = new();
    private IOfferableActivity targetPracticeActivityOfferable = null!;
    private float pauseBeforeLaugh;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>Emits who got wet.</summary>
    public Observable<IActor> Squirted => squirted;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart()
    {
        targetPracticeActivityOfferable = targetPracticeActivity!.Get<IOfferableActivity>()!;
        pauseBeforeLaugh = Rng.Value;
        Get<IActorSource>()!.Actors.Subscribe(Play).AddTo(this);
    }

    private void Play(IActor actor)
    {
        // Who is let go has to land first.
        if (!actor.Has(Traits.InAir) && Borrow(actor) is { } stay)
        {
            Routine gag = StartRoutine(Rng.Value > 0.5f ? ShootIntoAir(stay) : ShootAnotherActor(stay));
            stay.Undo(gag.Stop);
        }
    }

    private IEnumerator ShootIntoAir(Stay stay)
    {
        IActor shooter = stay.Actor;
        stay.Mark(shootInAirTrait);
        yield return Wait.ForEnd(Join.AllEnded(
        [
            celebrateBehaviour.Play(shooter).Timeout(LongestMove, Unit.Default),
            After.Seconds(SecondsBeforeAirShot)
                .SelectMany(_ => ShootAt(shooter, shooter.Place("hold") + new Vector3(0, HeightInAir, 0), SecondsInAir)),
        ]));
        targetPracticeActivityOfferable.Offer(shooter);
    }

    private IEnumerator ShootAnotherActor(Stay stay)
    {
        IActor shooter = stay.Actor;
        IActor[] others = [.. CastingService.AllActors.Where(actor => actor != shooter)];
        if (others.Length > 0)
        {
            IActor victim = Rng.Pick(others);
            yield return Wait.ForEnd(turnToBehaviour.Turn(shooter, victim.Place()).Timeout(LongestMove, Unit.Default));
            IDisposable foreground = Foreground().AddTo(stay);
            using (Stay aim = CastingService.BeginStay(shooter, this))
            {
                aim.Mark(aimWatergunTrait);
                yield return Wait.Seconds(Moment);
                yield return Wait.ForEnd(ShootAt(shooter, victim.Place("hold"), SecondsToVictim));
            }

            Surprise(victim);
            After.Seconds(Moment).Subscribe(_ => foreground.Dispose()).AddTo(stay);
            yield return Wait.Seconds(pauseBeforeLaugh);
            yield return Wait.ForEnd(turnToBehaviour.Turn(shooter, mainCamera.Transform.Position).Timeout(LongestMove, Unit.Default));
            yield return Wait.ForEnd(laughBehaviour.Play(shooter).Timeout(LongestMove, Unit.Default));
        }

        targetPracticeActivityOfferable.Offer(shooter);
    }

    /// <summary>Ends with the answer, at the latest with the shooter's stay.</summary>
    private IDisposable Foreground()
    {
        sceneEventsController.StartEvent(shootingTapReactionSceneEvent!);
        return Disposable.Create(() => sceneEventsController.EndEvent(shootingTapReactionSceneEvent!));
    }

    private void Surprise(IActor victim)
    {
        squirted.OnNext(victim);
        freakOutToBehaviour.Suggest(CastingService, victim)
            .SelectMany(static _ => After.Seconds(Rng.Value))
            .SelectMany(_ => laughBehaviour.Suggest(CastingService, victim))
            .Subscribe()
            .AddTo(this);
    }

    /// <summary>Over when the water has arrived. It does so even if the shooter is gone by then.</summary>
    private Observable<Unit> ShootAt(IActor shooter, Vector3 target, float seconds)
    {
        if (shooter.Held().FirstOrDefault() is not { } gun)
        {
            return Observable.Return(Unit.Default);
        }

        TargetPracticeProjectile shot = projectilePrefab!.Spawn(gun.Place(WaterGun.Muzzle), Quaternion.Identity);
        audioService.TriggerCustomEvent(shootSound, Transform);
        shot.Transform.MoveTo(target, seconds).OnComplete(shot.DestroyIt);
        return After.Seconds(seconds);
    }
}
