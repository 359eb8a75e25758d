/*
 * Keeps a worker at his jackhammer and lets him drill boulders out of the ground. Twice a second
 * the activity looks whether the worker is idle, and Employ borrows him; the Work routine then
 * runs for as long as that stay lasts, and decides at each look whether to drill, walk back or
 * wait. A tap only sets isAsked, which the routine picks up. SpawnBoulder enters each new boulder
 * in a free SpawnPoint and in the list made, from which MakeRoom takes the oldest free one when
 * there are too many.
 */
using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Somebody with a jackhammer, who drills when he is tapped, and by himself when no boulder is left: one pops out of the ground each time, as
/// long as there is a free place.
/// </summary>
public sealed class JackhammerActivity : Activity
{
    private const float SecondsOfDrilling = 2;
    private const float SecondsUntilBoulder = 1.5f;
    /// <summary>
    /// A little longer than the drilling itself, so that quick tapping doesn't line up one drilling
    /// after another.
    /// </summary>
    private const float SecondsBetweenTaps = 2.2f;
    private const float SecondsUntilRestock = 7;
    private const float SecondsBetweenRestocks = 2;
    private const float SecondsUntilSigh = 1;
    private const float SecondsBetweenLooks = 0.5f;
    private const float SecondsOfFlight = 0.25f;
    private const float SecondsOfWobble = 0.5f;
    private const float ArrivalRadius = 0.1f;
    private const float LongestWalk = 10;
    /// <summary>
    /// Wider than ArrivalRadius, so that he counts as in place once he has arrived.
    /// </summary>
    private const float InPlace = 0.25f;

    /// <summary>Sometimes he overdoes it.</summary>
    private const float ChanceOfFast = 0.1f;

    [Required] public MonoActor? workerActor;

    /// <summary>He stands there, and has the hammer before him.</summary>
    [Required] public Transform? workerPosition;
    [Required] public Transform? jackhammer;

    /// <summary>Whoever has put him down outside finds him there, until a hero comes here or there is something to drill.</summary>
    public Bounds jackhammerArea;
    [Required] public Boulders? boulders;
    public SceneObject boulderSpawnParticles = Particles.DustPuff;
    public List<SpawnPoint> boulderSpawnPoints = [];
    public int mostBoulders = 6;
    public Trait workingTrait = Traits.Drilling;
    public Trait heroTrait = Traits.Hero;
    public BehaviourDescriptor goToBehaviour = Can.GoTo;
    public BehaviourDescriptor freakOutBehaviour = Can.FreakOut;

    /// <summary>On as long as he is at his hammer.</summary>
    public SimpleBehavioursActivactor simpleBehaviourActivator = new();

    /// <summary>
    /// Oldest first, as new ones are added at the end; MakeRoom relies on that.
    /// </summary>
    private readonly List<SceneObject> made = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private bool isAsked;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        // Taps count only while he is held here. The filter stands before the throttle, so that
        // other taps don't start the pause.
        workerActor!.Clicks().Where(_ => Has(workerActor!)).ThrottleFirst(SecondsBetweenTaps).Subscribe(_ => isAsked = true).AddTo(this);
        Every.Seconds(SecondsBetweenLooks).Where(_ => workerActor!.Has(Traits.Idle)).Subscribe(_ => Employ()).AddTo(this);
    }

    private void Employ()
    {
        if (!workerActor!.HasAny([Traits.InAir, Traits.Dragged]) && Borrow(workerActor!) is { } stay)
        {
            // Drops a tap left over from an earlier stay.
            isAsked = false;
            stay.Mark(Traits.Waiting);
            stay.Activate(simpleBehaviourActivator);
            // The routine starts right here; only its Stop is kept, to be called when the stay
            // ends.
            stay.Undo(StartRoutine(Work(stay)).Stop);
        }
    }

    private IEnumerator Work(Stay stay)
    {
        yield return FaceCamera(stay.Actor);
        After.Seconds(SecondsUntilSigh).Subscribe(_ => Sigh()).AddTo(stay);
        for (float idle = 0; ; idle += SecondsBetweenLooks)
        {
            // After 7 seconds of idling without a free boulder he drills by himself. Drilling sets
            // idle to 5, so the next time comes after four more looks of 0.5 seconds.
            bool mustDrill = isAsked || (idle >= SecondsUntilRestock && CheckIfNeedMoreBoulders());
            if ((mustDrill || (!IsActorInArea(stay.Actor) && IsHeroWaiting()))
                && Vector3.Distance(stay.Actor.Place(), workerPosition!.Position) > InPlace)
            {
                yield return MoveActorToPosition(stay.Actor);
                yield return FaceCamera(stay.Actor);
                if (!mustDrill)
                {
                    Log.Info("Move Back to Position");
                }
            }

            // isAsked is cleared before the drilling, so a tap during it is kept for the next
            // round.
            if (mustDrill)
            {
                (isAsked, idle) = (false, SecondsUntilRestock - SecondsBetweenRestocks);
                yield return DrillAndTriggerBoulder(stay.Actor);
                yield return FaceCamera(stay.Actor);
            }

            float nextLook = Time.Now + SecondsBetweenLooks;
            yield return Wait.Until(() => isAsked || Time.Now >= nextLook);
        }
    }

    private IWait MoveActorToPosition(IActor actor) =>
        Wait.ForEnd(goToBehaviour.Arrive(actor, workerPosition!.Position, ArrivalRadius).Until(After.Seconds(LongestWalk)));

    private void Sigh() => audioService.TriggerCustomEvent("Character_Idle", Transform);

    /// <summary>
    /// Takes the actor's own X, so he looks straight to the front and not slantwise at the camera.
    /// </summary>
    private IWait FaceCamera(IActor actor) => Wait.ForEnd(Can.TurnTo.Turn(actor, mainCamera.Transform.Position with { X = actor.Place().X }));

    private bool IsActorInArea(IActor actor) => jackhammerArea.Contains(actor.Place());

    private bool IsHeroWaiting() => CastingService.AllActors.Any(actor => actor.Has(heroTrait) && IsActorInArea(actor));

    /// <summary>No boulder lies free.</summary>
    private bool CheckIfNeedMoreBoulders() => !boulders!.Free.Any();

    /// <summary>
    /// Dust at once, the boulder after 1.5 seconds, the end after 2. In about one case of ten he
    /// drills fast, and then freaks out until that ends or he is tapped.
    /// </summary>
    private IEnumerator DrillAndTriggerBoulder(IActor actor)
    {
        bool isFast = Rng.Value < ChanceOfFast;
        audioService.TriggerCustomEvent(isFast ? "Character_FreakOut" : "Character_Effort", Transform);
        Transform.PlaySound(isFast ? "sfx_drills_fast" : "sfx_drills");
        Tween shaking = jackhammer!.ShakePosition(new Vector3(0.03f, isFast ? 0.12f : 0.07f, 0.03f), SecondsOfDrilling,
            vibrato: isFast ? 60 : 40, fadeOut: false);
        actor.AddTrait(workingTrait);
        try
        {
            boulderSpawnParticles.Spawn(jackhammer!.Position, Quaternion.Identity);
            yield return Wait.Seconds(SecondsUntilBoulder);
            SpawnBoulder();
            boulderSpawnParticles.Spawn(jackhammer.Position, Quaternion.Identity);
            yield return Wait.Seconds(SecondsOfDrilling - SecondsUntilBoulder);
            if (!isFast)
            {
                Sigh();
            }
        }
        finally
        {
            // In a finally, so that the shaking and the trait also end when the iterator is
            // disposed between two waits.
            shaking.Complete();
            actor.RemoveTrait(workingTrait);
        }

        if (isFast)
        {
            yield return Wait.ForEnd(freakOutBehaviour.Play(actor).Until(actor.Clicks()));
        }
    }

    /// <summary>The child carries them all over the site: the oldest that nobody holds makes room for the next.</summary>
    private void MakeRoom()
    {
        made.RemoveAll(static boulder => !boulder.Exists());
        // With six made and one of them free, that one goes and the count is six again after the
        // next; if all are held, none goes and the list grows to seven.
        if (made.Count >= mostBoulders && made.Find(static boulder => Boulders.IsFree(boulder.Get<IActor>()!)) is { } oldest)
        {
            made.Remove(oldest);
            Boulders.Crumble(oldest.Get<IActor>()!);
        }
    }

    private void SpawnBoulder()
    {
        MakeRoom();
        SpawnPoint[] free = [.. boulderSpawnPoints.Where(static point => point.IsFree)];
        if (free.Length == 0)
        {
            return;
        }

        SpawnPoint point = Rng.Pick(free);
        (Vector3 start, Vector3 end) = (jackhammer!.Position, point.spawnPosition!.Position);
        SceneObject boulder = boulders!.Make(end);
        point.spawnedObject = boulder;
        made.Add(boulder);
        Transform.PlaySound("sfx_road_cracks");
        boulder.Transform.Position = start;

        // It falls by itself only when it has come down.
        IAnchoringComponent anchoring = boulder.Get<IAnchoringComponent>()!;
        anchoring.Disable();
        boulder.Transform.MoveAlong([(start + end) / 2 + Vector3.UnitY, end], SecondsOfFlight, PathType.CatmullRom).OnComplete(anchoring.Enable);

        // It tips over in the direction of its flight, and rocks until it lies still.
        Quaternion upright = boulder.Transform.Rotation;
        // For a flight along +X this is -Z, and a quarter turn about it lays the top towards +X.
        // It needs some sideways distance between start and end, as otherwise there is no axis.
        Vector3 acrossFlight = Vector3.Cross(Vector3.UnitY, end - start).Normalized();
        boulder.Transform.Rotation = Quaternion.CreateFromAxisAngle(acrossFlight, MathF.PI / 2) * upright;
        // Lasts twice as long as the flight, so it still rocks for 0.25 seconds after landing.
        boulder.Transform.RotateTo(upright, SecondsOfWobble).Ease(Ease.OutElastic);
    }
}

/// <summary>Where a boulder lands, and the one that lies there.</summary>
[Authored]
public sealed class SpawnPoint
{
    /// <summary>
    /// A boulder moved by less than this still blocks its place.
    /// </summary>
    private const float Near = 0.8f;

    [Required] public Transform? spawnPosition;
    public SceneObject? spawnedObject;

    /// <summary>It has been carried off, or is gone.</summary>
    public bool IsFree => !spawnedObject.Exists() || Vector3.Distance(spawnedObject!.Transform.Position, spawnPosition!.Position) > Near;
}
