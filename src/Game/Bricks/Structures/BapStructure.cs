using Bravonauts.App;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>A brick of a structure and where it belongs.</summary>
[Authored]
public sealed class BrickCoordMapping
{
    /// <summary>A template.</summary>
    [Required] public SceneObject? brick;
    public Cell coords;
    public Color brickColor = Color.White;

    /// <summary>In the scene, from when the structure is built.</summary>
    [NotCopied]
    public BuildYourOwnBrick? brickInstance;

    public BuildYourOwnBrick? Brick => brickInstance;

    public bool IsNull => !brickInstance.Exists();

    public Cell Coords => coords;
}

/// <summary>
/// Something that builds itself on the wall, and can be taken apart again. Once it stands, its bricks are like those that the child
/// has put there. Others may hold somebody on it.
/// </summary>
public sealed class BapStructure : Activity
{
    [Required] public BuildYourOwnController? byoController;

    /// <summary>In the order in which they come: what rests on others after them.</summary>
    public List<BrickCoordMapping> bricks = [];
    public bool initOnStart = true;

    /// <summary>For those who name no other.</summary>
    [Required] public BapStructureBrickAnimation? defaultBuildAnimation;
    [Required] public BapStructureBrickAnimation? defaultDestroyAnimation;

    /// <summary>Told at each build.</summary>
    public SceneEvent? buildSceneEvent;

    private readonly ObservableValue<bool> isBuilt = new();
    private readonly Subject<Unit> onBuild = new();
    private readonly Subject<Unit> sweepBegun = new();

    [Inject]
    private readonly ISceneEventsController sceneEventController = null!;

    private bool isBusy;

    /// <summary>Whether it stands, with all its bricks.</summary>
    public ReadOnlyObservableValue<bool> IsBuilt => isBuilt;

    /// <summary>Its bricks set out.</summary>
    public Observable<Unit> OnBuild => onBuild;

    public Observable<Unit> SweepBegun => sweepBegun;

    /// <summary>Answers false, and does nothing, if it stands already or is about to.</summary>
    public bool BuildStructure(BapStructureBrickAnimation? buildAnimation = null)
    {
        if (isBuilt.Value || isBusy)
        {
            return false;
        }

        isBusy = true;
        bricks.ForEach(InitBrick);
        (buildAnimation ?? defaultBuildAnimation)!.AnimationSequence(bricks).Take(1).Subscribe(_ => ReleaseAndPeg()).AddTo(this);
        onBuild.OnNext(Unit.Default);
        if (buildSceneEvent != null)
        {
            sceneEventController.OneShot(buildSceneEvent);
        }

        return true;
    }

    /// <summary>
    /// Takes its bricks away, wherever the child has put them since; what a finger holds stays there. Answers false, and does nothing,
    /// if it doesn't stand.
    /// </summary>
    public bool DestroyStructure(BapStructureBrickAnimation? destroyAnimation = null)
    {
        if (!isBuilt.Value || isBusy)
        {
            return false;
        }

        sweepBegun.OnNext(Unit.Default);
        List<BrickCoordMapping> left =
            bricks.FindAll(static mapping => mapping is { IsNull: false, Brick: { CurrentlyHeld: false, IsLeaving: false } });
        if (left.Count == 0)
        {
            // The child has done it already.
            Finish(stands: false);
            return true;
        }

        isBusy = true;
        left.ForEach(TakeOff);
        BYO_GridLogic.SetPeggedGridCells(byoController!, null, BYO_BrickDragState.None);
        (destroyAnimation ?? defaultDestroyAnimation)!.AnimationSequence(left).Take(1).Subscribe(_ => DestroyBricks(left)).AddTo(this);
        return true;
    }

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => holdBehaviour != null;

    protected override void OnStart()
    {
        if (initOnStart)
        {
            // The wall has to know its studs first.
            After.Frames().Subscribe(_ => BuildStructure()).AddTo(this);
        }
    }

    /// <summary>For developers, who need not look for the board.</summary>
    protected override void OnUpdate()
    {
        if (!Stage.Get<DeveloperMode>().IsOn)
        {
            return;
        }

        Keyboard keyboard = Stage.Get<Keyboard>();
        if (keyboard.WentDown(Key.I))
        {
            BuildStructure();
        }
        else if (keyboard.WentDown(Key.R))
        {
            DestroyStructure();
        }
    }

    private void InitBrick(BrickCoordMapping mapping)
    {
        BuildYourOwnBrick brick = byoController!.MakeBrick(mapping.brick!, default);
        brick.SetBrickColor(mapping.brickColor);
        brick.Join(CastingService);
        brick.SetKinematic(true);
        brick.SetCurrentlyHeld(true);
        brick.SetPosition(BYO_GridLogic.GridCoordsToWorldPosition(mapping.Coords, byoController.gridScale));
        mapping.brickInstance = brick;
    }

    private void ReleaseAndPeg()
    {
        foreach (BrickCoordMapping mapping in bricks.Where(static mapping => !mapping.IsNull))
        {
            ReleaseAndPeg(mapping.Brick!, mapping.Coords);
        }

        Finish(stands: true);
    }

    /// <summary>If something is in its way by now, or nothing below it, it falls.</summary>
    private void ReleaseAndPeg(BuildYourOwnBrick brick, Cell cell)
    {
        foreach (Collider collider in brick.Colliders)
        {
            collider.Enabled = true;
        }

        brick.TotalVolume_Update(cell);
        byoController!.PegOrDrop(brick, (BYO_GridLogic.GetBrickVolumeState(brick, cell, byoController), cell));
    }

    private void TakeOff(BrickCoordMapping mapping)
    {
        BuildYourOwnBrick brick = mapping.Brick!;
        brick.UnpegActors();
        byoController!.DetachBrick(brick);
        BYO_GridLogic.UnpegBrick(brick, byoController.unpeggedParent);
        brick.SetKinematic(true);
    }

    private void DestroyBricks(List<BrickCoordMapping> left)
    {
        left.ForEach(static mapping => mapping.Brick.OrNull()?.UnPeg(doSound: true));
        left.ForEach(mapping => byoController!.DestroyBrick(mapping.Brick));
        Finish(stands: false);
    }

    private void Finish(bool stands)
    {
        isBusy = false;
        isBuilt.Value = stands;
        byoController!.OnInvitationBrickPegged();
    }
}
