using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Where a brick of a structure belongs.</summary>
[Authored]
public sealed class BrickCoordMapping
{
    /// <summary>A template.</summary>
    [Required] public SceneObject? brick;
    public Cell coords;
    public Color brickColor = Color.White;
}

/// <summary>
/// Something that builds itself on the wall, brick by brick from above, and can be taken apart again.
/// Once it stands, its bricks are like those that the child has put there.
/// </summary>
public sealed class BapStructure : Component
{
    private const float SecondsOfHoover = 1.5f;

    [Required] public BuildYourOwnController? byoController;

    /// <summary>In the order in which they come: what rests on others after them.</summary>
    public List<BrickCoordMapping> bricks = [];
    public bool initOnStart = true;

    /// <summary>From where a brick comes, as seen from its place.</summary>
    public Vector3 initialOffset = new(0, 7, 0);

    /// <summary>Of one brick.</summary>
    public float duration = 0.4f;
    public float delayBetweenBricks = 0.1f;

    private readonly ObservableValue<bool> isBuilt = new();
    private readonly List<BuildYourOwnBrick> built = [];
    private readonly Subject<Unit> buildingBegun = new();
    private readonly Subject<Unit> sweepBegun = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private bool isBusy;

    /// <summary>Whether it stands, with all its bricks.</summary>
    public ReadOnlyObservableValue<bool> IsBuilt => isBuilt;

    /// <summary>Its first brick is on its way.</summary>
    public Observable<Unit> BuildingBegun => buildingBegun;

    public Observable<Unit> SweepBegun => sweepBegun;

    /// <summary>Answers false, and does nothing, if it stands already or is about to.</summary>
    public bool BuildStructure()
    {
        if (isBuilt.Value || isBusy)
        {
            return false;
        }

        isBusy = true;
        buildingBegun.OnNext(Unit.Default);
        built.Clear();
        for (int i = 0; i < bricks.Count; i++)
        {
            built.Add(Send(bricks[i], delayBetweenBricks * i));
        }

        After.Seconds(delayBetweenBricks * (bricks.Count - 1) + duration).Subscribe(_ => Finish(stands: true)).AddTo(this);
        return true;
    }

    /// <summary>Sweeps its bricks away, wherever the child has put them since. Answers false if it doesn't stand.</summary>
    public bool DestroyStructure()
    {
        if (!isBuilt.Value || isBusy)
        {
            return false;
        }

        sweepBegun.OnNext(Unit.Default);
        List<BuildYourOwnBrick> left = built.FindAll(static brick => brick.Exists() && brick is { CurrentlyHeld: false, IsLeaving: false });
        if (left.Count == 0)
        {
            // The child has done it already.
            Finish(stands: false);
            return true;
        }

        isBusy = true;
        foreach (BuildYourOwnBrick brick in left)
        {
            byoController!.DetachBrick(brick);
            BYO_GridLogic.UnpegBrick(brick, byoController.unpeggedParent);
            brick.HooverUp(SecondsOfHoover);
        }

        BYO_GridLogic.SetPeggedGridCells(byoController!, null, BYO_BrickDragState.None);
        After.Seconds(SecondsOfHoover).Subscribe(_ => Finish(stands: false)).AddTo(this);
        return true;
    }

    protected override void OnStart()
    {
        if (initOnStart)
        {
            // The wall has to know its studs first.
            After.Frames().Subscribe(_ => BuildStructure()).AddTo(this);
        }
    }

    private void Finish(bool stands)
    {
        isBusy = false;
        isBuilt.Value = stands;
        byoController!.OnInvitationBrickPegged();
    }

    private BuildYourOwnBrick Send(BrickCoordMapping mapping, float delay)
    {
        BuildYourOwnBrick brick = byoController!.MakeBrick(mapping.brick!, default);
        brick.SetBrickColor(mapping.brickColor);
        brick.Join(castingService);
        brick.SetKinematic(true);
        brick.SetCurrentlyHeld(true);
        SetTouchable(brick, false);
        Vector3 place = BYO_GridLogic.GridCoordsToWorldPosition(mapping.coords, byoController.gridScale);
        brick.SetPosition(place + initialOffset);
        brick.Transform.MoveTo(place, duration).Delay(delay).Ease(Ease.InQuad).OnComplete(() => ClickIn(brick, mapping.coords));
        return brick;
    }

    /// <summary>If something is in its way by now, or nothing below it, it falls.</summary>
    private void ClickIn(BuildYourOwnBrick brick, Cell cell)
    {
        SetTouchable(brick, true);
        brick.TotalVolume_Update(cell);
        if (byoController!.PegOrDrop(brick, (BYO_GridLogic.GetBrickVolumeState(brick, cell, byoController), cell)))
        {
            audioService.TriggerCustomEvent("Click", brick.Transform);
        }
    }

    private static void SetTouchable(BuildYourOwnBrick brick, bool isTouchable)
    {
        foreach (Collider collider in brick.Colliders)
        {
            collider.Enabled = isTouchable;
        }
    }
}
