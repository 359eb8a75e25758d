/*
 * Counts charged cars and from time to time sends Sparkjaw to break the windmill, then lets the
 * child and the heroes put it right. OnStart wires it up: the car event feeds CountCar, which
 * starts the Visit routine, and taps on the sails lead to CallRotorBack while the peg is empty and
 * to Repair once they hang there again. OnUpdate watches for sails dragged near the peg, and both
 * ways of bringing them home end in PutBack. Work on an actor is done under a Stay, and what was
 * registered with Undo is rolled back when that stay ends.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.InView;
using Bravonauts.Projectiles;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using Bravonauts.Weather;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// After a few charged cars Sparkjaw has had enough: he appears, zaps the windmill to pieces, gloats and is gone. The sails come back with
/// a tap, on a hero's yarn, or with the child's finger; then taps let heroes mend the mill.
/// </summary>
public sealed class BrokenWindmillActivity : Activity, IReferenceBool, IStory
{
    private const int CarsUntilVisit = 3;
    private const float ChanceToStayAway = 0.1f;
    private const float SecondsUntilFlash = 0.75f;
    private const float SecondsUntilThere = 0.15f;

    /// <summary>Then he goes, whether he has hit or not.</summary>
    private const float LongestThrow = 10;
    private const float SecondsBetweenRepairs = 0.5f;
    private const float SecondsUntilPrompt = 8;
    private const float SecondsOfJump = 0.33f;
    private const float HeightOfJump = 0.5f;

    /// <summary>On the screen.</summary>
    private const float NearPeg = 40;

    [Required] public Windmill? windmill;
    [Required] public MonoSnapPeg? rotorSnapPeg;
    [Required] public MonoActor? sparkjawActor;
    [Required] public MonoSnapPeg? sparkjawTeleportPoint;
    [Required] public MonoSnapPeg? sparkjawOffscreenPoint;
    [Required] public SceneObject? teleportParticles;
    [Required] public SceneObject? attachParticles;
    public ParticleSystem? repairSparkles;

    /// <summary>Seen as long as a hero mends.</summary>
    public SceneObject? webDecal;
    [Required] public SceneEvent? onCarChargedSceneEvent;
    [Required] public SceneEvent? confettiSceneEvent;
    [Required] public SceneEvent? onSparkjawAppear;

    /// <summary>Carries the <see cref="IActorFilter"/> that lets the sails in while the child drags them.</summary>
    [Required] public SceneObject? rotorDraggedFilterObject;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who can help.</summary>
    [Required] public SceneObject? heroFilterObject;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public BehaviourDescriptor webGrabBehaviour = Can.Do("WebGrab");
    public BehaviourDescriptor provokeBehaviour = Can.Taunt;

    private readonly ObservableValue<bool> windmillWorking = new(true);
    /// <summary>
    /// Goes back to 0 only when he appears in Visit, so a car that fails the draw leaves it
    /// standing and the next one draws again: at 3 with a draw of 0.05 he stays away, at 4 with 0.6
    /// he comes.
    /// </summary>
    private int carsChargedSinceLastSparkjawAttack;
    private Routine? visit;

    /// <summary>From the car that was too much for him. Each game has its own.</summary>
    private int secondsUntilVisit;
    /// <summary>
    /// PutSparkjaw and HasSparkjaw replace it, so read it afresh after each wait instead of keeping
    /// a copy.
    /// </summary>
    private Stay sparkjaw = null!;

    [Inject]
    private readonly IProjectileController projectileController = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly MakesRoom room = null!;

    private IActorFilter rotorDraggedFilter = null!;
    private IActorFilter heroFilter = null!;

    public ReadOnlyObservableValue<bool> Value => windmillWorking;

    public Vector3 Position => rotorSnapPeg!.ApproachPosition();

    private IActor Rotor => windmill!.RotorActor;

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>
    /// Null as long as the mill isn't broken; otherwise its health, and whether the sails are off
    /// the peg.
    /// </summary>
    object? IStory.Progress => windmill!.IsBroken ? (windmill.Health.Value, rotorSnapPeg!.IsEmpty()) : null;

    IEnumerable<object?>? IStory.Toys => [windmill, Rotor];

    public bool TargetOnScreen(Vector3 position) => mainCamera.Sees(position);

    /// <summary>Sparkjaw aims and throws when he is told to.</summary>
    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart()
    {
        rotorDraggedFilter = rotorDraggedFilterObject!.Get<IActorFilter>()!;
        heroFilter = heroFilterObject!.Get<IActorFilter>()!;
        secondsUntilVisit = Rng.Range(1, 4);
        sparkjaw = TakeIn(sparkjawActor!);
        // TakeIn must come first, because PutSparkjaw disposes of the stay it replaces.
        PutSparkjaw(sparkjawOffscreenPoint!);

        sceneEventsController.When(onCarChargedSceneEvent).Subscribe(_ => CountCar()).AddTo(this);
        ITouchInputComponent touch = Rotor.GetActorComponent<ITouchInputComponent>()!;
        touch.OnPointerClick.Where(_ => rotorSnapPeg!.IsEmpty()).Subscribe(_ => CallRotorBack()).AddTo(this);
        // A change of health or on the peg replaces the running timer, so prompts come only after
        // 8 quiet seconds: a repair at second 6 puts the next one at second 14.
        windmill!.Health.AsUnitObservable().Merge(rotorSnapPeg!.PeggedActors.AsUnitObservable())
            .Select(static _ => Every.Seconds(SecondsUntilPrompt))
            .Switch()
            .Where(_ => windmill.IsBroken && TargetOnScreen(Rotor.Place()))
            .SelectMany(_ => Prompt())
            .Subscribe()
            .AddTo(this);
        // The filter stands before the throttle, so taps that can't mend don't use up the half
        // second. Of taps at 0, 0.2 and 0.6 seconds the first and the last get through.
        touch.OnPointerClick.Where(_ => windmill!.Health.Value < Windmill.FullHealth && !rotorSnapPeg!.IsEmpty())
            .ThrottleFirst(SecondsBetweenRepairs).Subscribe(_ => Repair()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        windmillWorking.Value = !windmill!.IsBroken;
        // Borrow comes last because it takes the sails, which may happen only when they are off,
        // let in by the filter and near. The jump hangs on the stay, so PutBack doesn't run for
        // sails that were taken away meanwhile.
        if (rotorSnapPeg!.IsEmpty() && rotorDraggedFilter.IsAllowed(Rotor) && IsNearPeg() && Borrow(Rotor) is { } stay)
        {
            Jump().Subscribe(_ => PutBack()).AddTo(stay);
        }
    }

    /// <summary>The sails hop as long as they lie there, and shake as long as they are loose. Whoever takes them ends the hop.</summary>
    private Observable<Unit> Prompt()
    {
        bool isOff = rotorSnapPeg!.IsEmpty();
        // Sails that are off but not idle are busy with something else, and a hop would disturb
        // that.
        if (isOff && !Rotor.Has(Traits.Idle))
        {
            return Observable.Empty<Unit>();
        }

        audioService.PlayPrompt(Rotor);
        attachParticles!.Spawn(Rotor.Place("hold"), Quaternion.Identity);
        if (isOff)
        {
            return Rotor.GetActorComponent<IAnchoringComponent>()!.JumpToTarget(Rotor.Place(), HeightOfJump, SecondsOfJump, Ease.Linear)
                .Until(Rotor.GetTrait(Traits.Idle).Where(static isIdle => !isIdle));
        }

        rotorSnapPeg!.Transform.PunchRotation(new Vector3(0, 0, Rng.Range(-33, 33)), 0.75f, vibrato: 15, elasticity: 1.5f).Ease(Ease.OutExpo);
        return Observable.Empty<Unit>();
    }

    private void CountCar()
    {
        carsChargedSinceLastSparkjawAttack++;
        if (carsChargedSinceLastSparkjawAttack >= CarsUntilVisit && visit is not { IsOver: false } && Rng.Range(0f, 1f) > ChanceToStayAway)
        {
            visit = StartRoutine(Visit());
        }
    }

    /// <summary>
    /// Warning, cleared view and flash come before the move and the throw. After the throw each
    /// step first waits until he is held again, and a turn or taunt that is cut short isn't
    /// repeated.
    /// </summary>
    private IEnumerator Visit()
    {
        Vector3 place = sparkjawTeleportPoint!.ApproachPosition();
        yield return Wait.Seconds(secondsUntilVisit);
        audioService.PlaySoundGroup("mus_Zbv_kvs_sparkjaw_appears_sting", place);
        room.ClearViewOf(place);
        yield return Wait.Seconds(SecondsUntilFlash);
        teleportParticles!.Spawn(place, Quaternion.Identity);
        audioService.PlaySoundGroup("sfx_Zbv_kvs_sparkjaw_appears", place);
        yield return Wait.Seconds(SecondsUntilThere);

        // Cars charged during the waits above are forgotten here; those from now on count towards
        // the next visit, which can't start before this one is over.
        carsChargedSinceLastSparkjawAttack = 0;
        PutSparkjaw(sparkjawTeleportPoint);
        sceneEventsController.OneShot(onSparkjawAppear!);
        audioService.PlaySoundGroup("sfx_Zbv_kvs_sparkjaw_zaps", Position);
        projectileController.FireAtTarget(windmill!, sparkjawActor!);
        float latest = Time.Now + LongestThrow;
        yield return Wait.Until(() => windmill!.IsBroken || Time.Now > latest);

        // A finger may have carried him off, and may do so at any time. He goes from wherever it has put him down.
        yield return Wait.Until(HasSparkjaw);
        // Ended is read after HasSparkjaw may have put in a new stay, so it belongs to the one
        // that counts now.
        yield return Wait.ForEnd(turnToBehaviour.Turn(sparkjawActor!, mainCamera.Transform.Position).Until(sparkjaw.Ended));
        yield return Wait.Until(HasSparkjaw);
        yield return Wait.ForEnd(provokeBehaviour.Play(sparkjawActor!).Until(sparkjaw.Ended));
        yield return Wait.Until(HasSparkjaw);
        teleportParticles!.Spawn(sparkjawActor!.Place("base"), Quaternion.Identity);
        PutSparkjaw(sparkjawOffscreenPoint!);
        audioService.PlaySoundGroup("sfx_Zbv_kvs_sparkjaw_disappears", Position);
    }

    /// <summary>Fetches him back if need be, but not out of a finger.</summary>
    private bool HasSparkjaw()
    {
        // Wait.Until polls this, so a failed Borrow is tried again at the next check. The new stay
        // has no peg to undo.
        if (sparkjaw.IsOver && !sparkjawActor!.Has(Traits.Dragged) && Borrow(sparkjawActor!, UrgencyLevel.High) is { } stay)
        {
            sparkjaw = stay;
        }

        return !sparkjaw.IsOver;
    }

    private void PutSparkjaw(MonoSnapPeg peg)
    {
        // Ending the old stay runs its Undo, which takes him off the previous peg before he is put
        // on the next.
        sparkjaw.Dispose();
        sparkjaw = CastingService.BeginStay(sparkjawActor!, this);
        sparkjaw.Undo(peg.UnpegActor);
        peg.PegActor(sparkjawActor!, "base", matchRotation: true);
    }

    /// <summary>The nearest one, for one errand.</summary>
    private Stay? GetNearbyHero(Vector3 target) => BorrowFirst(CastingService.AllActors
        .Where(hero => heroFilter.IsAllowed(hero) && hero.IsSeenBy(mainCamera))
        .OrderBy(hero => Vector3.DistanceSquared(hero.Place(AnchoringComponent.OwnAnchor), target)));

    /// <summary>A hero slings yarn at the sails and pulls them onto the mill.</summary>
    private void CallRotorBack()
    {
        // Has(Rotor) turns away further taps while the sails are on their way, and is asked first
        // so that no hero is borrowed in vain.
        if (Has(Rotor) || GetNearbyHero(Rotor.Place(AnchoringComponent.OwnAnchor)) is not { } hero)
        {
            return;
        }

        if (Borrow(Rotor) is not { } grip)
        {
            hero.Free();
            return;
        }

        // Whoever takes the hero away leaves the sails where they are.
        hero.Undo(grip.Free);
        // The hero is freed only after PutBack, so the grip on the sails lasts until they are on
        // the peg.
        hero.FreeAfter(turnToBehaviour.Turn(hero.Actor, Rotor.Place(AnchoringComponent.OwnAnchor))
            .Do(_ =>
            {
                audioService.PlaySoundGroup("sfx_Zbv_webShootStickMix", Position);
                Rotor.SwitchWalkingOff();
            })
            .SelectMany(_ => WebGrab(hero.Actor, Jump()))
            .Do(_ => PutBack()));
    }

    private void Repair()
    {
        if (GetNearbyHero(Rotor.Place(AnchoringComponent.OwnAnchor)) is not { } hero)
        {
            return;
        }

        // Registered before the decal is shown, so that it is hidden even if the hero is taken
        // away halfway.
        hero.Undo(() => webDecal?.SetActive(false));
        // Health rises only at the end of this chain: a hero who is called off earlier mends
        // nothing.
        hero.FreeAfter(turnToBehaviour.Turn(hero.Actor, Rotor.Place(AnchoringComponent.OwnAnchor))
            .Do(_ => webDecal?.SetActive(true))
            .SelectMany(_ => WebGrab(hero.Actor, turnToBehaviour.Turn(hero.Actor, mainCamera.Transform.Position)))
            .Do(_ => Mend()));
    }

    /// <summary>Who was still at it when the mill was whole is celebrated, too.</summary>
    private void Mend()
    {
        windmill!.Repair();
        if (windmill.Health.Value >= Windmill.FullHealth)
        {
            sceneEventsController.OneShot(confettiSceneEvent!);
            audioService.PlaySoundGroup("sfx_Zbv_crowd_wild_cheers", Position);
            repairSparkles?.Play();
        }
    }

    /// <summary>
    /// The behaviour gets the place of the sails, the stream of their positions and the movement to
    /// go with it. For a hero without the behaviour the bare movement is returned, so the caller's
    /// next step still follows.
    /// </summary>
    private Observable<Unit> WebGrab(IActor hero, Observable<Unit> movement) =>
        webGrabBehaviour.Run<ILineGrabBehaviour>(hero).Behaviour?.Activate((Rotor.Place(AnchoringComponent.OwnAnchor),
            Rotor.GetActorComponent<IAnchoringComponent>()!.GetPostionStream(AnchoringComponent.OwnAnchor), movement)).Take(1).WhenEnded()
        ?? movement;

    /// <summary>
    /// Only carries the sails through the air. They aren't on the mill until PutBack pegs them, so
    /// both callers chain it.
    /// </summary>
    private Observable<Unit> Jump() => Rotor.GetActorComponent<IAnchoringComponent>()!
        .JumpToTarget(Position, HeightOfJump, SecondsOfJump, Ease.Linear)
        .Do(_ => attachParticles!.Spawn(Position, Quaternion.Identity));

    /// <summary>
    /// Once the peg is filled, OnUpdate stops looking for the sails and taps lead to Repair instead
    /// of CallRotorBack.
    /// </summary>
    private void PutBack()
    {
        audioService.StopSoundGroup("sfx_Zbv_kvs_windmill_broken_smoke_loop");
        audioService.PlaySoundGroup("sfx_Zbv_star_collect_panel", Position);
        audioService.PlaySoundGroup("sfx_Zbv_kvs_byo_ui_MainMenu_button", Position);
        windmill!.Offer(Rotor);
        rotorSnapPeg!.PegActor(Rotor, "hold", matchRotation: true);
    }

    /// <summary>
    /// Both places are projected by the main camera before they are compared; a distance of exactly
    /// 40 still counts.
    /// </summary>
    private bool IsNearPeg() => Vector3.Distance(mainCamera.WorldToScreen(Rotor.Place("hold")), mainCamera.WorldToScreen(Position)) <= NearPeg;
}
