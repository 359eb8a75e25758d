/*
 * Runs the balance game as a chain of routines. InitializeRound starts Play, which has the plinth
 * made and caught, hangs the targets and waits until all of them are done; then Reset moves on to
 * the next difficulty and starts Celebrate, which clears the bricks and calls InitializeRound
 * again. The field round holds the running Play so that a new round or a feast can stop it.
 * isInitializing and isCelebrating mark the times when the child's progress does not count.
 * OnStart has to fill spawner before a round or FullReset can use it.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.Belts;
using Bravonauts.BrickBuilding;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>
/// Thudd holds a plinth over his head, and the child builds on it, up to small animals in the air. Bricks on one side tilt it; when it
/// tilts too far, they all slide off. When every animal has been fetched, there is confetti and a new plinth. Nobody can lose.
/// </summary>
public sealed partial class ThuddBalancesActivity : BusyActivity, IStory
{
    /// <summary>How deep the targets hang: in the middle of what is built.</summary>
    public const float TargetDepth = 1.5f;

    /// <summary>On every plinth there is a stud below it.</summary>
    private static readonly Cell FirstBrickCell = new(10, 1);

    private static readonly Vector3 ConfettiPlace = new(0, 2.1f, -12);

    [Required] public SimpleConveyorBelt? conveyorBelt;
    [Required] public BuildYourOwnController? byoController;
    [Required] public ThuddBalancePlinthCreator? plinthCreator;
    [Required] public BrickDestructionWithParticles? brickDestruction;
    [Required] public ThuddBalanceCameraController? thuddCameraController;

    /// <summary>Carries the <see cref="IBrickSpawner"/>.</summary>
    [Required] public SceneObject? brickSpawnerObject;
    [Required] public MonoActor? mainActor;

    /// <summary>Where he stands.</summary>
    [Required] public MonoSnapPeg? snapPeg;
    [Required] public Transform? targetsParent;

    /// <summary>A template.</summary>
    [Required] public BrickTriggerTarget? targetPrefab;
    [Required] public ThuddBalanceDifficultyProgression? difficultyProgression;
    public Trait holdingPlinthTrait = Traits.HoldingPlinth;
    public BehaviourDescriptor celebrationBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor catchPlinthBehaviourDescriptor = Can.Do(Smashing.CatchFromAbove);
    public string confettiSoundGroup = "sfx_Zbv_confetti_celebration";
    public string crowdSoundGroup = "sfx_Zbv_crowd_wild_cheers";

    /// <summary>Templates.</summary>
    [Required] public SceneObject? confettiParticles;
    [Required] public SceneObject? fallingTrailPrefab;

    /// <summary>From where the first brick of all comes, which shows how it is done.</summary>
    [Required] public Transform? initialBrickPosition;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>
    /// Filled anew by CreateTargets in each round. Play's waiting condition and the camera both
    /// work on this same list.
    /// </summary>
    private readonly List<BrickTriggerTarget> _targets = [];
    private readonly ObservableValue<bool> isInitializing = new();
    private readonly ObservableValue<bool> isCelebrating = new();

    private IBrickSpawner spawner = null!;
    private Routine? round;
    private int currentProgression;

    /// <summary>Whether the child has been shown how it is done.</summary>
    private bool firstTime;

    private ThuddBalanceActivityDifficulty Difficulty => difficultyProgression!.DifficultyProgression[currentProgression];

    /// <summary>
    /// Null during the catch and the feast. Otherwise it is a pair, so it changes both with a new
    /// difficulty and with another pegged object.
    /// </summary>
    object? IStory.Progress => isInitializing.Value || isCelebrating.Value ? null : (currentProgression, peggedObjects.Count);

    IEnumerable<object?>? IStory.Toys => byoController!.spawnedBricks;

    /// <summary>Begins a round.</summary>
    public void InitializeRound()
    {
        // Two Play routines at once would wait on the same targets and both call Reset, so the old
        // one is stopped first.
        round?.Stop();
        round = StartRoutine(Play());
    }

    /// <summary>Ends the round with its feast. The next one is harder.</summary>
    public void Reset()
    {
        // A second call during the feast would skip a difficulty and start another Celebrate
        // beside the first.
        if (isCelebrating.Value)
        {
            return;
        }

        // The last difficulty repeats for good: with five entries the index climbs from 0 to 4 and
        // stays there, because 4 + 1 equals the count.
        if (currentProgression + 1 != difficultyProgression!.DifficultyProgression.Count)
        {
            currentProgression++;
        }

        // Play calls Reset as its very last step, so stopping it from inside loses nothing. Called
        // from elsewhere, this keeps Play from calling Reset a second time.
        round?.Stop();
        // CatchPlinth lowers this flag only once its behaviour has ended, so it may still be up
        // when a round is cut short.
        isInitializing.Value = false;
        StartRoutine(Celebrate());
    }

    /// <summary>The same, with no brick left over.</summary>
    public void FullReset()
    {
        // Loose bricks and those on base plates are gathered into a list of their own before the
        // first is destroyed, so the loop does not depend on collections that may change
        // meanwhile. Ones already gone are passed over. During a feast the bricks still go, but
        // Reset then returns at once.
        foreach (SceneObject brick in spawner.SpawnedBricks.Concat(byoController!.basePlates.Select(static part => part.SceneObject))
            .Where(static brick => brick.Exists()).ToList())
        {
            brick.Destroy();
        }

        spawner.ClearAllImmediate();
        Reset();
    }

    protected override void OnStart()
    {
        TakeIn(mainActor!);
        mainActor!.SwitchWalkingOff();
        snapPeg!.PegActor(mainActor!, "base", matchRotation: true);
        // Play, FullReset and Celebrate use the spawner without a null check, so the object must
        // carry one.
        spawner = brickSpawnerObject!.Get<IBrickSpawner>()!;
        WatchBricks();
        WatchFloor();
        WatchThudd();
    }

    private IEnumerator Play()
    {
        ThuddBalanceActivityDifficulty difficulty = Difficulty;
        spawner.BricksAmount = difficulty.NumberOfBricks;
        plinthCreator!.SetPlinthSize(difficulty.PlinthSize);
        // The size is read back from the creator, so SetPlinthSize has to come first. A plinth of
        // size 2 gets offset 0, whatever the difficulty says.
        plinthCreator.SetPlinthOffset(plinthCreator.PlinthSize == 2 ? 0 : difficulty.PlinthOffset);
        // Runs beside the making of the plinth. The next line waits only for the plinth, not for
        // the catch.
        StartRoutine(CatchPlinth());
        yield return Wait.ForEnd(plinthCreator.CreatePlinth());

        // The targets must hang before the camera is adjusted, since it is given the list of them.
        CreateTargets(difficulty);
        thuddCameraController!.AdjustCamera(_targets);
        yield return Wobble(-7, backTo: 0);
        yield return Wait.Seconds(0.25f);

        conveyorBelt!.Begin();
        spawner.SetupBricks();
        // Only in the first round a brick is set down by itself to show the way. The flag goes up
        // before the first pause, so later rounds skip this even if the showing is interrupted.
        if (!firstTime)
        {
            firstTime = true;
            PlaceFirstBrick();
            yield return Wait.Seconds(0.31f);
            UpdateBalance();
            _targets.ForEach(static target => target.HappyBehaviour());
            KeepBalance();
        }

        // A destroyed target counts as done, or the round could never end; it is tested first, so
        // the status of a destroyed one is not read. With no targets at all the condition holds at
        // once.
        yield return Wait.Until(() =>
            _targets.TrueForAll(static target => target.IsDestroyed || target.Status.Value == BrickTriggerTarget.State.Completed));
        yield return Wait.Seconds(2);
        Reset();
    }

    /// <summary>
    /// The trait is added before the catch is played and stays until Celebrate takes it away. The
    /// flag is up only from the end of the short pause until the behaviour is over.
    /// </summary>
    private IEnumerator CatchPlinth()
    {
        yield return Wait.Seconds(0.3f);
        isInitializing.Value = true;
        mainActor!.AddTrait(holdingPlinthTrait);
        yield return Wait.ForFirst(catchPlinthBehaviourDescriptor.Play(mainActor));
        isInitializing.Value = false;
    }

    private void CreateTargets(ThuddBalanceActivityDifficulty difficulty)
    {
        _targets.Where(static old => old.Exists()).ToList().ForEach(static old => old.SceneObject.Destroy());
        _targets.Clear();
        foreach (ThuddBalanceCoordinates area in difficulty.CoordinatesList)
        {
            // Picks a random place in the area. The upper bound handed over is one more than
            // MaxPosition: an area from 2 to 4 asks for a range from 2 to 5.
            Vector3 place = new(Rng.Range(area.MinPosition.X, area.MaxPosition.X + 1),
                Rng.Range(area.MinPosition.Y, area.MaxPosition.Y + 1), TargetDepth);
            BrickTriggerTarget target = targetPrefab!.Spawn(targetsParent);
            target.Setup(byoController!, place, this);
            // Take(1) makes him rejoice once for each target, even if its status should reach
            // Completed again. The subscription ends with the target.
            target.Status.Where(static now => now == BrickTriggerTarget.State.Completed).Take(1)
                .Subscribe(_ => Say(celebrationSoundId, happyFacialExpressionSequence)).AddTo(target);
            _targets.Add(target);
        }
    }

    private void PlaceFirstBrick()
    {
        const float secondsOfTrail = 0.5f;
        // Without a brick from the spawner there is nothing to show; Play simply carries on.
        if (spawner.SpawnBlock(initialBrickPosition!.Position) is not { } brick)
        {
            return;
        }

        byoController!.Build(brick, FirstBrickCell);
        SceneObject trail = fallingTrailPrefab!.Spawn(brick.Transform);
        // Half the brick's width to the left of its origin: a width of 2 puts the trail at -1.
        trail.Transform.LocalPosition = new Vector3(-0.5f * brick.CalculateApproximateWidth(), 0, 0);
        // The trail hangs on the brick and may go with it before the half second is over, so the
        // timer stops when the trail is destroyed.
        After.Seconds(secondsOfTrail).Until(trail.WhenDestroyed).Subscribe(_ => trail.Destroy()).AddTo(trail);
    }

    /// <summary>
    /// Lets the confetti fly for a second before the bricks fall, and gives them 0.75 seconds
    /// before they are destroyed. This routine is not kept in round, so InitializeRound cannot stop
    /// it.
    /// </summary>
    private IEnumerator Celebrate()
    {
        isCelebrating.Value = true;
        ThrowConfetti();
        audioService.PlaySoundGroup(crowdSoundGroup, Vector3.Zero);
        audioService.PlaySoundGroup(confettiSoundGroup, Vector3.Zero);
        yield return Wait.Seconds(1);

        HandleFallingBricks(complete: true);
        conveyorBelt!.Stop();
        yield return Wait.Seconds(0.75f);

        // DestroyBricks needs the spawner's list, so it comes before the spawner is cleared.
        brickDestruction!.DestroyBricks(spawner.SpawnedBricks);
        brickDestruction.DestroyBricks(byoController!.basePlates);
        spawner.ClearAllImmediate();
        mainActor!.RemoveTrait(holdingPlinthTrait);
        yield return Wait.ForFirst(celebrationBehaviourDescriptor.Play(mainActor));
        yield return Wait.Seconds(1);

        // Must be lowered before the new round begins, because Reset does nothing while it is up.
        isCelebrating.Value = false;
        InitializeRound();
    }

    private void ThrowConfetti()
    {
        const float secondsOfThrowing = 4;
        const float secondsUntilGone = 10;
        SceneObject confetti = confettiParticles!.Spawn(ConfettiPlace, Quaternion.Identity);
        ParticleSystem flakes = confetti.Get<ParticleSystem>()!;
        flakes.Play();
        // Stopped after 4 seconds and removed after 10, which leaves the last flakes 6 seconds.
        // Both timers end with the confetti object.
        After.Seconds(secondsOfThrowing).Subscribe(_ => flakes.Stop()).AddTo(confetti);
        After.Seconds(secondsUntilGone).Subscribe(_ => confetti.Destroy()).AddTo(confetti);
    }
}
