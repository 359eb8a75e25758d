namespace Bravonauts.BrickBuilding;

/// <summary>How a scene's bricks feel. All that builds with bricks there reads it.</summary>
public sealed class BYO_Settings : DataAsset
{
    /// <summary>The bricks of the free-building menu.</summary>
    public List<ByoBrickVariants> BricksPrefabs = [];
    public Cell gridSize = new(24, 30);
    public Freeze HeldBrickConstraints = Freeze.Rotation;

    /// <summary>How much the speed of a freely moving held brick may change in a second.</summary>
    public float PositionStepDistance = 150;

    /// <summary>From the distance to the finger to the speed of a freely moving held brick. Endless: it sticks to the finger.</summary>
    public float PositionSmoothing = 10;
    public float RotationSmoothing = 20;
    public float RotationStepDistance = 1;

    /// <summary>Growth of the hoover's lift in a second.</summary>
    public float HooverAcceleration = 20;
    public float InvitationToPlayStartDelay = 5;
    public float GridXUnit = 0.3973771f;
    public float GridYUnit = 0.2400048f;
    public string UnpeggedLayerName = "BuildYourOwn/Unpegged";
    public string PeggedLayerName = "BuildYourOwn/Pegged";
    public string HeldLayerName = "BuildYourOwn/Held";

    /// <summary>How far a brick that finds no room passes before the others.</summary>
    public float BlockedBrickForwardDistance = 0.5f;

    /// <summary>The rows up and down in which a held brick looks for studs.</summary>
    public float MagnetRadius = 3;

    /// <summary>A held brick moves cell by cell also where it can't click in.</summary>
    public bool SnapToGrid = true;
    public bool AllowZRigidbodyMovement = true;
    public bool NoRotationConstraints;
    public float MaximumRigidbodyVelocity = 10000;

    /// <summary>A brick glides into its place instead of jumping there.</summary>
    public bool SmoothPegSnapping;
    public float PegSnappingDuration;

    /// <summary>A brick turns upright under the finger bit by bit.</summary>
    public bool SmoothPickupRotation;
    public float PeggedPickupHeightOffset;
    public float UnpeggedPickupHeightOffset;

    /// <summary>A touched brick stays until the finger moves, so that it can be tapped.</summary>
    public bool PickupOnDrag;
    public bool hasZOffsetWhenUnpegged;
    public float zOffsetWhenUnpegged;

    /// <summary>What is left hanging in the air falls.</summary>
    public bool RemoveFloatingBlocks = true;

    /// <summary>A brick that clicks in pushes away what lies loose below it.</summary>
    public bool AffectUnpeggedBlocksBelow = true;

    /// <summary>Bricks are seen to move evenly between two physics steps.</summary>
    public bool RbInterpolationType = true;

    public Cell GridSize => gridSize;

    public Freeze UnHeldBrickConstraints =>
        NoRotationConstraints ? Freeze.None
        : Freeze.RotationX | Freeze.RotationY | (AllowZRigidbodyMovement ? Freeze.None : Freeze.PositionZ);

    public void SetGridSize(Cell size) => gridSize = size;

    /// <summary>For a scene that changes some of it.</summary>
    public BYO_Settings Copy() => (BYO_Settings)MemberwiseClone();
}
