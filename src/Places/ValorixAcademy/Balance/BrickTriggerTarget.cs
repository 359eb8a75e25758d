/*
 * Runs one target from its flight into the picture to the animal's way out. Setup must come first:
 * it stores the place and the controller and starts the flight, while OnStart spawns the animal
 * and wires the streams. Notices from brickTrigger move status between Inactive and Active, and a
 * timer that survives waitTimeToComplete makes it Completed. That happens once and starts Leave,
 * which walks down the bricks from thisBrick and finally destroys the target.
 */
using System.Collections;
using Bravonauts.BrickBuilding;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>
/// A place in the air where a brick is wanted. A small animal on a hoverboard waits above it. When a brick has stayed there long enough,
/// the animal hops down what was built, and is gone.
/// </summary>
public sealed class BrickTriggerTarget : Component
{
    /// <summary>
    /// Seconds of silence from the trigger after which the brick counts as gone.
    /// </summary>
    private const float WithoutBrick = 0.1f;

    /// <summary>The last two hops: off the plinth, and past the child.</summary>
    private const float FloorHeight = 0.2f;
    /// <summary>
    /// Depths, taken in this order. The second lies behind the camera, which BalanceScene puts at
    /// -14.2 or -15.6.
    /// </summary>
    private static readonly float[] WayOut = [-5, -20];

    /// <summary>
    /// Serves twice: as the distance from which the target flies in, and as the way the hoverboard
    /// flies off.
    /// </summary>
    private static readonly Vector3 FromAside = new(10, 10, 0);

    /// <summary>They mark the place.</summary>
    [Required] public List<MeshRenderer> rends = [];
    [Required] public ByoParentColliderTrigger? brickTrigger;

    /// <summary>Seconds that a brick must stay.</summary>
    public float waitTimeToComplete = 1;

    /// <summary>Templates, of which any one comes.</summary>
    [Required] public List<MonoActor> actorPrefab = [];

    /// <summary>Where the animal waits.</summary>
    [Required] public MonoSnapPeg? snapPeg;
    [Required] public Transform? hoverboardParent;
    public float jumpStepDuration = 0.3f;
    public float jumpStepHeight = 0.5f;
    public SoundId? completionSound = SoundIds.Yay;
    public string hoverboardBoostSoundGroup = "sfx_Zbv_va_thuddbalance_animal_platform_move_boost";
    public string hoverboardSoundGroup = "sfx_Zbv_va_thuddbalance_animal_platform_floating_loop";
    public string smallCheerSoundGroup = "sfx_Zbv_crowd_small_cheers";
    public BehaviourDescriptor happyBehaviourDescriptor = Can.Happy;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public BehaviourDescriptor frustratedBehaviourDescriptor = Can.NegativeReaction;
    [Required] public Material? incompleteMaterial;
    [Required] public Material? completeMaterial;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>
    /// Starts as Inactive, the enum's zero value.
    /// </summary>
    private readonly ObservableValue<State> status = new();
    private readonly Subject<Unit> setUpComplete = new();

    private BuildYourOwnController byoController = null!;
    private IActivity activity = null!;
    private MonoActor actor = null!;
    /// <summary>
    /// The brick that made the target Active, null while Inactive. Completion ends the streams that
    /// could clear it, so Leave still finds it.
    /// </summary>
    private BuildYourOwnBrick? thisBrick;

    public enum State
    {
        Inactive = 0,

        /// <summary>A brick is there.</summary>
        Active = 1,
        /// <summary>
        /// Final: nothing sets the status back from here.
        /// </summary>
        Completed = 2,
    }

    public ReadOnlyObservableValue<State> Status => status;

    /// <summary>
    /// Where the target belongs, known from Setup on, even while it is still flying there.
    /// </summary>
    public Vector3 TargetPosition { get; private set; }

    private Transform Hoverboard => hoverboardParent!;

    private IAnchoringComponent Anchoring => actor.GetActorComponent<IAnchoringComponent>()!;

    /// <summary>To be called before it starts. It flies in from its own side of the picture.</summary>
    public void Setup(BuildYourOwnController controller, Vector3 position, IActivity owner)
    {
        (TargetPosition, byoController, activity) = (position, controller, owner);
        // X above 0 comes from the right, everything else from the left: a target at 2 starts at
        // 12, one at 0 starts at -10. Both start 10 higher.
        Transform.Position = position + FromAside with { X = position.X > 0 ? FromAside.X : -FromAside.X };
        // The swing in depth lasts 2.3 seconds in all, as long as the flight below, and -4 and 4
        // cancel out, so the hoverboard ends where it began.
        new TweenSequence()
            .Append(Hoverboard.MoveLocalZTo(-4, 0.7666667f).Relative().Ease(Ease.InOutQuad))
            .Append(Hoverboard.MoveLocalZTo(4, 1.5333333f).Relative().Ease(Ease.InOutQuad))
            .Target(this);
        audioService.PlaySoundGroup(hoverboardSoundGroup, Transform, follow: true);
        // A Subject keeps nothing for late subscribers: OnStart must have subscribed before the
        // flight ends, or the animal would not begin to wait.
        Transform.MoveTo(position, 2.3f).Ease(Ease.OutQuart).OnComplete(() => setUpComplete.OnNext(Unit.Default));
    }

    public void HappyBehaviour() => happyBehaviourDescriptor.Play(actor).Subscribe().AddTo(this);

    protected override void OnStart()
    {
        actor = Rng.Pick(actorPrefab).Spawn(Transform);
        castingService.RegisterActor(actor, activity);
        actor.SwitchWalkingOff();
        snapPeg!.PegActor(actor, "base", matchRotation: true);
        DeactivateTarget();

        // Leaving Active cancels the timer, and coming back starts it from zero. With a wait of 1
        // second, a brick that comes at 0, goes at 0.6 and returns at 0.8 completes the target at
        // 1.8.
        status.Where(static now => now == State.Active)
            .SelectMany(_ => After.Seconds(waitTimeToComplete).Until(status.Where(static now => now != State.Active)))
            .Subscribe(_ => status.Value = State.Completed).AddTo(this);
        Observable<State> completion = status.Where(static now => now == State.Completed).Take(1);
        brickTrigger!.OnStay.Until(completion).Subscribe(part => Notice(part.ParentBrick)).AddTo(this);
        // An exit resets the target, and so does silence, for a brick that vanishes without an
        // exit. If another brick is still pegged there, its next stay notice activates the target
        // again with a fresh wait.
        brickTrigger.OnStay.Debounce(WithoutBrick).AsUnitObservable().Merge(brickTrigger.OnExit.AsUnitObservable()).Until(completion)
            .Subscribe(_ => DeactivateTarget()).AddTo(this);
        setUpComplete.Subscribe(_ => BeginWaiting()).AddTo(this);
        completion.Subscribe(_ => StartRoutine(Leave())).AddTo(this);
    }

    /// <summary>
    /// RemoveHoverboard stops the loop only when its jump ends; this covers a target that is
    /// destroyed sooner.
    /// </summary>
    protected override void OnDestroy() => audioService.StopSoundGroup(hoverboardSoundGroup, Transform);

    /// <summary>
    /// Acts only on a change, because stay notices keep coming: a second pegged brick neither
    /// replaces thisBrick nor restarts the wait.
    /// </summary>
    private void Notice(BuildYourOwnBrick brick)
    {
        if (brick.CurrentlyPegging && status.Value == State.Inactive)
        {
            ActivateTarget(brick);
        }
        else if (!brick.CurrentlyPegging && status.Value != State.Inactive)
        {
            DeactivateTarget();
        }
    }

    private void ActivateTarget(BuildYourOwnBrick brick)
    {
        thisBrick = brick;
        status.Value = State.Active;
        rends.ForEach(mark => mark.SharedMaterial = completeMaterial);
    }

    private void DeactivateTarget()
    {
        thisBrick = null;
        status.Value = State.Inactive;
        rends.ForEach(mark => mark.SharedMaterial = incompleteMaterial);
    }

    /// <summary>Impatient, but friendly to whoever taps it.</summary>
    private void BeginWaiting()
    {
        ITouchInputComponent touch = actor.GetActorComponent<ITouchInputComponent>()!;
        // Taps count only after the first notice from the frustrated behaviour; from then on each
        // tap plays a wave.
        frustratedBehaviourDescriptor.Play(actor).Take(1).SelectMany(_ => touch.OnPointerClick).Subscribe(_ =>
        {
            Log.Info("waving");
            waveBehaviourDescriptor.Play(actor).Subscribe().AddTo(this);
        }).AddTo(this);
        // Bobs up and down by 0.1 once a second, until RemoveHoverboard kills the tween.
        new TweenSequence()
            .Append(Hoverboard.MoveLocalYTo(0.1f, 0.5f).Relative().Ease(Ease.InOutQuad))
            .Append(Hoverboard.MoveLocalYTo(-0.1f, 0.5f).Relative().Ease(Ease.InOutQuad))
            .LoopForever().Target(Hoverboard);
    }

    private IEnumerator Leave()
    {
        // Before the hoverboard goes, since the peg hangs on it and would take the animal along.
        snapPeg!.UnpegActor();
        // Begins one brick higher if something was built on the wanted brick, as its studs may be
        // covered. Only the first brick on top is looked at.
        if (thisBrick is { ChildrenBricks: [var onTop, ..] })
        {
            thisBrick = onTop;
        }

        actor.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(completionSound!);
        audioService.PlaySoundGroup(smallCheerSoundGroup, Vector3.Zero);
        RemoveHoverboard();
        // Goes down from parent to parent. A brick without a landing place is passed over, not
        // waited for.
        for (BuildYourOwnBrick? brick = thisBrick; brick.Exists(); brick = brick.ParentBrick)
        {
            if (TryGetJumpTarget(brick, out Vector3 stud))
            {
                yield return HopTo(stud);
            }
        }

        // Sorted by distance from where the last hop ended. ToList fixes the order before the
        // first wait, so plates may come and go during the hop. Only the nearest plate with a
        // landing place is used.
        foreach (BuildYourOwnBrick plate in byoController.basePlates.Where(static plate => plate.Exists())
            .OrderBy(plate => Vector3.Distance(plate.Transform.Position, actor.Transform.Position)).ToList())
        {
            if (TryGetJumpTarget(plate, out Vector3 stud))
            {
                yield return HopTo(stud);
                break;
            }
        }

        foreach (float depth in WayOut)
        {
            // Keeps the X of the last landing, so the animal comes straight forward.
            yield return HopTo(new Vector3(actor.Transform.Position.X, FloorHeight, depth));
        }

        yield return Wait.Seconds(1);
        actor.DestroyIt();
        SceneObject.Destroy();
    }

    private IWait HopTo(Vector3 place) => Wait.ForEnd(Anchoring.JumpToTarget(place, jumpStepHeight, jumpStepDuration, Ease.Linear));

    private void RemoveHoverboard()
    {
        audioService.PlaySoundGroup(hoverboardBoostSoundGroup, Transform, follow: true);
        // The bobbing loops forever and would pull against the jump.
        Hoverboard.KillTweens();
        Hoverboard.JumpTo(FromAside, -1, 2).Relative().OnComplete(() =>
        {
            // Only its own: others still hover.
            audioService.StopSoundGroup(hoverboardSoundGroup, Transform);
            Hoverboard.SceneObject.Destroy();
        });
    }

    /// <summary>Looks for two free studs side by side with room above them, or for a single one that stands alone.</summary>
    private bool TryGetJumpTarget(BuildYourOwnBrick brick, out Vector3 place)
    {
        BYO_Grid grid = byoController.ByoGrid;
        foreach (Transform stud in brick.PegCells)
        {
            Cell cell = BYO_GridLogic.WorldPositionToGridCoords(stud.Position, byoController.gridScale);
            (Cell left, Cell right) = (cell - new Cell(1, 0), cell + new Cell(1, 0));
            // The stud must still be a peg in the grid, not filled by another brick, and the cells
            // one and three rows above it must be empty.
            if (!grid.Holds(cell, CellState.PegCell) || !IsEmpty(cell + new Cell(0, 1)) || !IsEmpty(cell + new Cell(0, 3)))
            {
                continue;
            }

            // The right neighbour is preferred; the left one counts only if the right is no peg.
            Cell? beside = grid.Holds(right, CellState.PegCell) ? right : grid.Holds(left, CellState.PegCell) ? left : null;
            if (beside is { } other)
            {
                // Halfway between both studs: at X 0 and 1 the animal lands at 0.5.
                place = (stud.Position + BYO_GridLogic.GridCoordsToWorldPosition(other, byoController.gridScale)) / 2;
                return true;
            }

            // A single stud will do only if both sides are empty. With a filled cell beside it,
            // the search goes on to the next stud.
            if (IsEmpty(left) && IsEmpty(right))
            {
                place = stud.Position;
                return true;
            }
        }

        place = default;
        return false;

        // Cells beyond the edge count as empty, so studs on the rim or in the top rows can be
        // landed on.
        bool IsEmpty(Cell cell) => !grid.InBounds(cell) || grid.Holds(cell, CellState.EmptyCell);
    }
}
