/*
 * Seats the operator shortly after the start and then turns what happens around him into
 * behaviours: fast turns, passing time, demolished houses and taps. Two things are shared between
 * these reactions: dizzyUntil holds back the waving, and ballDropped ends it for good and lets
 * taps count.
 */
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Sits in the crane for good. He waves, gets dizzy when he is spun, is amazed at each house that comes down, and when his ball has fallen off
/// the fun is over: from then on a tap makes him lose his balance.
/// </summary>
public sealed class CraneOperatorActivity : Activity
{
    private const float SecondsBetweenWaves = 8;
    private const float SecondsBetweenSamples = 0.2f;
    /// <summary>
    /// Degrees between two samples, not per second: at 0.2 seconds apart, the cabin must turn
    /// faster than 450 degrees a second.
    /// </summary>
    private const float FastTurn = 90;
    private const float SecondsOfDizziness = 2;
    private const float SecondsOfWobble = 1.5f;

    [Required] public MonoActor? craneOperator;
    [Required] public MonoSnapPeg? seat;
    public BehaviourDescriptor getDizzyBehaviour = Can.Do(Emotions.Dizzy);
    public BehaviourDescriptor waveBehaviour = Can.Wave;
    public BehaviourDescriptor negativeBehaviour = Can.NegativeReaction;
    public BehaviourDescriptor loseBalanceBehaviour = Can.LoseBalance;
    public BehaviourDescriptor buildingDemolishedBehaviour = Can.Cheer;
    public SceneEvent? buildingDemolishedEvent = SiteEvents.BuildingDestroyed;
    [Required] public Transform? craneRotationTransform;

    private readonly Subject<Unit> ballDropped = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    private double dizzyUntil;

    public void OnBallDropped()
    {
        Play(negativeBehaviour);
        ballDropped.OnNext(Unit.Default);
    }

    /// <summary>Not even the child gets him out.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => false;

    protected override void OnStart()
    {
        TakeIn(craneOperator!).Mark(Traits.Resident);
        After.Frames().Subscribe(_ => AssignedOperator(craneOperator!)).AddTo(this);
    }

    private void AssignedOperator(IActor actor)
    {
        seat!.PegActor(actor, "base", matchRotation: true);
        // A spin that goes on reports with each sample; only the first counts until the two
        // seconds of dizziness are over.
        CraneRotatesFast().ThrottleFirst(SecondsOfDizziness).Subscribe(_ => GetDizzy()).AddTo(this);
        // A wave that falls into the dizziness is dropped, not put off: the next chance comes 8
        // seconds later.
        Every.Seconds(SecondsBetweenWaves).Where(_ => Time.Now > dizzyUntil).Until(ballDropped).Subscribe(_ => Play(waveBehaviour)).AddTo(this);
        sceneEventsController.When(buildingDemolishedEvent).Subscribe(_ => Play(buildingDemolishedBehaviour)).AddTo(this);
        // Taps are listened to only from the first drop on. Take(1) keeps a further drop from
        // adding a second listener, which would answer each tap twice.
        ballDropped.Take(1).SelectMany(_ => actor.Clicks()).ThrottleFirst(SecondsOfWobble).Subscribe(_ => Play(loseBalanceBehaviour)).AddTo(this);
    }

    private void GetDizzy()
    {
        dizzyUntil = Time.Now + SecondsOfDizziness;
        Play(getDizzyBehaviour);
    }

    /// <summary>
    /// Compares each yaw with the one before, so nothing can come before the second sample.
    /// DeltaAngle goes the short way round: from 350 to 10 is 20 degrees, not 340, and passing zero
    /// doesn't look like a spin.
    /// </summary>
    private Observable<Unit> CraneRotatesFast() => Every.Seconds(SecondsBetweenSamples)
        .Select(_ => craneRotationTransform!.LocalEulerAngles.Y).Pairwise()
        .Where(static yaws => MathF.Abs(Rotations.DeltaAngle(yaws.Previous, yaws.Current)) > FastTurn).AsUnitObservable();

    private void Play(BehaviourDescriptor behaviour) => behaviour.Play(craneOperator!).Subscribe().AddTo(this);
}
