using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using BulkaValorix.Core.CastingSystemExtensions.Activities.BuildYourOwn.Interfaces;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// One building brick. It is loose, held by a finger, or clicked in. What is clicked onto it goes along with it:
/// then both parts of the upper brick, the one that is seen and the one with its cells, hang on those of the lower.
/// </summary>
public sealed partial class BuildYourOwnBrick : Component
{
    private const float SecondsUntilGone = 0.5f;

    /// <summary>A new brick has not been in any picture yet.</summary>
    private const int FramesUntilSeen = 2;

    /// <summary>What it does as a member of the cast; none for a plain brick.</summary>
    [NotCopied]
    public IByoActorComponent? ActorComponent;
    public bool disableBoundsDestroy;
    public Body? brickRigidbody;

    /// <summary>Tells whether anything of it is in view.</summary>
    public Renderer? shellRenderer;

    /// <summary>What is seen and felt of it.</summary>
    public Transform TweenParent = null!;

    /// <summary>Its cells.</summary>
    public Transform PegsParent = null!;
    public List<Renderer> PrimaryRenderers = [];
    public List<Renderer> SecondaryRenderers = [];

    /// <summary>Where somebody can stand on it.</summary>
    public List<MonoSnapPeg> MonoSnapPegs = [];

    /// <summary>A marker for each cell of its body, for each tube and for each stud.</summary>
    public List<Transform> OccupiedCells = [];
    public List<Transform> TubeCells = [];
    public List<Transform> PegCells = [];

    private readonly List<BuildYourOwnBrick> childrenBricks = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    private ReadOnlyObservableValue<bool>? isPeggedAndNonDragging;
    private Vector3 tweenParentDefaultLocalPosition;
    private Quaternion defaultRotation;
    private Collider[] allColliders = [];
    private float xOffsetToCenterPosition;
    private Tween? smoothMovement;
    private bool destroyed;
    private int framesLost;
    private LandingWatch landing;
    private TrembleWatch trembling;
    private Lift? lift;

    public BuildYourOwnController? byoController { get; private set; }

    /// <summary>A finger has it, or the brick on which it rests.</summary>
    public ObservableValue<bool> CurrentlyHeldReactiveProperty { get; } = new();

    /// <summary>Clicked in. A new brick counts as that until it is first dropped.</summary>
    public ObservableValue<bool> CurrentlyPeggingReactiveProperty { get; } = new(true);

    public bool CurrentlyHeld
    {
        get => CurrentlyHeldReactiveProperty.Value;
        set => CurrentlyHeldReactiveProperty.Value = value;
    }

    public bool CurrentlyPegging
    {
        get => CurrentlyPeggingReactiveProperty.Value;
        set => CurrentlyPeggingReactiveProperty.Value = value;
    }

    public ReadOnlyObservableValue<bool> IsPeggedAndNotDragging => isPeggedAndNonDragging ??=
        CurrentlyPeggingReactiveProperty.CombineLatest(CurrentlyHeldReactiveProperty, static (isPegging, isHeld) => isPegging && !isHeld)
            .ToValue(this);

    /// <summary>The brick on which it rests and with which it goes along.</summary>
    public BuildYourOwnBrick? ParentBrick { get; private set; }

    public IReadOnlyList<BuildYourOwnBrick> ChildrenBricks => childrenBricks;

    /// <summary>Its cells as seen from the one on which it stood when a finger took it.</summary>
    public IBYO_Volume OccupiedCellsVolume { get; private set; } = new BYO_ListVolume([]);

    public IBYO_Volume TubeCellsVolume { get; private set; } = new BYO_ListVolume([]);

    public IBYO_Volume PegCellsVolume { get; private set; } = new BYO_ListVolume([]);

    /// <summary>The same for all cells of the brick and of what it carries.</summary>
    public IBYO_Volume TotalVolume { get; private set; } = new BYO_ListVolume([]);

    /// <summary>It ends in a moment: nobody can take it or build on it any more.</summary>
    public bool IsLeaving => destroyed || ParentBrick?.IsLeaving == true;

    public IReadOnlyList<Collider> Colliders => allColliders;

    public float Weight => OccupiedCells.Count + PegCells.Count + TubeCells.Count;

    public Vector3 CentralPosition => Transform.Position + new Vector3(xOffsetToCenterPosition, 0, 0);

    public void Setup(BuildYourOwnController controller)
    {
        byoController = controller;
        tweenParentDefaultLocalPosition = TweenParent.Exists() ? TweenParent.LocalPosition : Vector3.Zero;
        MonoSnapPegs.ForEach(controller.snapPegCollection.SnapPegs_Add);
        UpdateInterpolation();
    }

    /// <summary>For those who author a brick: finds its pegs and markers by their places in it.</summary>
    public void SetLists()
    {
        MonoSnapPegs = TweenParent.SceneObject.GetAllInChildren<MonoSnapPeg>();
        OccupiedCells = Markers(nameof(OccupiedCells));
        TubeCells = Markers(nameof(TubeCells));
        PegCells = Markers(nameof(PegCells));

        List<Transform> Markers(string group) =>
            PegsParent.SceneObject.Find(group) is { } found
                ? [.. found.GetAllInChildren<Transform>().Where(marker => marker != found.Transform)] : [];
    }

    /// <summary>With all that rests on it. Only what is seen changes its size: the rest may be built on at any time.</summary>
    public void GrowIn()
    {
        shellRenderer?.Transform.GrowIn(Vector3.One);
        childrenBricks.ForEach(static onTop => onTop.GrowIn());
    }

    /// <inheritdoc cref="GrowIn"/>
    public void ShrinkAway()
    {
        shellRenderer?.Transform.ShrinkAway();
        childrenBricks.ForEach(static onTop => onTop.ShrinkAway());
    }

    /// <summary>Whether it is this brick or rests on it, at any height.</summary>
    public bool IsPartOf(BuildYourOwnBrick other) => this == other || ParentBrick?.IsPartOf(other) == true;

    public void OccupiedCells_Update(Cell reference) => OccupiedCellsVolume = VolumeOf(OccupiedCells, reference);

    public void TubeCells_Update(Cell reference) => TubeCellsVolume = VolumeOf(TubeCells, reference);

    public void PegCells_Update(Cell reference) => PegCellsVolume = VolumeOf(PegCells, reference);

    /// <summary>Finds the cells of all that goes along with it.</summary>
    public void TotalVolume_Update(Cell reference)
    {
        List<Cell> all = [];
        List<Cell> tubes = [];
        Collect(this);
        TotalVolume = new BYO_ListVolume(all);
        TubeCellsVolume = new BYO_ListVolume(tubes);

        void Collect(BuildYourOwnBrick brick)
        {
            brick.OccupiedCells_Update(reference);
            brick.TubeCells_Update(reference);
            brick.PegCells_Update(reference);
            all.AddRange([.. brick.PegCellsVolume.VolumeCoords, .. brick.OccupiedCellsVolume.VolumeCoords, .. brick.TubeCellsVolume.VolumeCoords]);
            tubes.AddRange(brick.TubeCellsVolume.VolumeCoords);
            brick.childrenBricks.ForEach(Collect);
        }
    }

    /// <summary>From the middle of its leftmost cell to that of its rightmost one.</summary>
    public float CalculateApproximateWidth()
    {
        (float least, float most) = (float.PositiveInfinity, float.NegativeInfinity);
        foreach (Transform marker in OccupiedCells.Concat(PegCells).Concat(TubeCells))
        {
            (least, most) = (MathF.Min(least, marker.Position.X), MathF.Max(most, marker.Position.X));
        }

        return MathF.Max(0, most - least);
    }

    /// <summary>The box around all that can be felt of it.</summary>
    public Bounds CalculateBounds()
    {
        Bounds bounds = allColliders[0].Bounds;
        foreach (Collider collider in allColliders)
        {
            bounds = bounds.Including(collider.Bounds);
        }

        return bounds;
    }

    public void SetPrimaryColour(Color colour) => Paint(PrimaryRenderers, colour);

    public void SetSecondaryColour(Color colour) => Paint(SecondaryRenderers, colour);

    public void SetBrickColor(Color colour)
    {
        SetPrimaryColour(colour);
        SetSecondaryColour(colour);
    }

    /// <summary>Ends it in a moment, with all that rests on it. What is clicked in stays.</summary>
    public void DestroyThis(float delay)
    {
        if (destroyed || brickRigidbody is { isKinematic: true })
        {
            return;
        }

        destroyed = true;
        UnpegActors();
        After.RealSeconds(delay).Subscribe(_ => byoController?.DestroyBrick(this)).AddTo(this);
    }

    /// <summary>Sets everybody down who stands on it or on what it carries.</summary>
    public void UnpegActors()
    {
        UnpegActor();
        childrenBricks.ForEach(static brick => brick.UnpegActors());
    }

    public void UnpegActor()
    {
        const float before = 2;
        List<IActor> riders = [];
        foreach (MonoSnapPeg peg in MonoSnapPegs)
        {
            if (peg.PeggedActors.Value is { } rider)
            {
                riders.Add(rider);
                peg.UnpegActor();
                rider.GetActorComponent<IAnchoringComponent>()?.SetPosition(Transform.Position - new Vector3(0, 0, before), "base");
            }
        }

        if (riders.Count > 0)
        {
            byoController?.UnpegActors(riders);
        }
    }

    protected override void OnWake()
    {
        defaultRotation = Transform.Rotation;
        ActorComponent = Get<IByoActorComponent>();
        allColliders = [.. SceneObject.GetAllInChildren<Collider>(includeInactive: true)];
        if (brickRigidbody != null)
        {
            brickRigidbody.useGravity = true;
        }
    }

    protected override void OnStart()
    {
        TweenParent.SceneObject.WhenDestroyed.Subscribe(_ => SceneObject.Destroy()).AddTo(this);
        xOffsetToCenterPosition = CalculateApproximateWidth() * 0.5f;

        // Whoever stands on it would end with it.
        Get<MonoActor>()?.Destroyed.Subscribe(_ => UnpegActors()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (brickRigidbody is not { isKinematic: false } body || byoController == null || CurrentlyHeld)
        {
            return;
        }

        if (landing.HasLanded(body, byoController))
        {
            audioService.TriggerCustomEvent("BrickDrop", Transform);
        }

        if (trembling.IsWedged(Transform.Position))
        {
            byoController.LetOut(this);
        }

        framesLost = !disableBoundsDestroy && shellRenderer != null && IsLost(byoController) ? framesLost + 1 : 0;
        if (framesLost > FramesUntilSeen)
        {
            DestroyThis(SecondsUntilGone);
        }
    }

    protected override void OnDestroy()
    {
        ParentBrick?.childrenBricks.Remove(this);

        // Where it rests on another, they hang on that one.
        foreach (Transform part in (ReadOnlySpan<Transform>)[TweenParent, PegsParent])
        {
            if (part.Exists())
            {
                part.SceneObject.Destroy();
            }
        }

        if (byoController is { IsDestroyed: false } controller)
        {
            MonoSnapPegs.ForEach(controller.snapPegCollection.SnapPegs_Remove);
        }
    }

    private static void Paint(List<Renderer> renderers, Color colour)
    {
        foreach (Renderer renderer in renderers)
        {
            Material own = renderer.Material;
            own.Color = new Color(colour.R, colour.G, colour.B, own.Color.A);
        }
    }

    private IBYO_Volume VolumeOf(List<Transform> markers, Cell reference) =>
        BYO_GridLogic.TransformListToVolume(markers, reference, byoController!.gridScale);

    /// <summary>Above the wall, or beside it and out of sight. What lies on the ground before it waits there for the child.</summary>
    private bool IsLost(BuildYourOwnController controller)
    {
        Cell cell = BYO_GridLogic.WorldPositionToGridCoords(Transform.Position, controller.gridScale);
        return cell.Y > controller.ByoGrid.GridSize.Y
            || (!controller.ByoGrid.InBounds(cell with { Y = Math.Max(0, cell.Y) }) && !shellRenderer!.IsSeen);
    }
}
