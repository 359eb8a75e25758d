using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>The ship that was hit, with a place for each piece that it lost. A finger turns it a little, to see what is missing.</summary>
internal sealed class SpaceShuttle : Component
{
    private const float DegreesPerPixel = 1;
    private const float SecondsOfFlap = 0.25f;

    [Required] public SpaceShip? spaceShip;
    [Required] public SnapPeg? doorSnapPeg;
    [Required] public SnapPeg? astronautSnapPeg;
    [Required] public SnapPeg? fire1SnapPeg;
    [Required] public SnapPeg? fire2SnapPeg;

    // How far a finger turns it, in degrees: about its upright axis, and about the way into the picture.
    public float rightOffset = 30;
    public float leftOffset = 10;
    public float upOffset = 10;
    public float downOffset = 10;

    private Vector3 rest;
    private Vector2 turned;

    public SpaceShip SpaceShip => spaceShip!;

    public SnapPeg AstronautSnapPeg => astronautSnapPeg!;

    public SnapPeg[] FireSnapPegs => [fire1SnapPeg!, fire2SnapPeg!];

    /// <summary>All is there but perhaps its pilot.</summary>
    public bool IsRepaired => HasRoof && Array.TrueForAll(FireSnapPegs, static peg => peg.AttachedObject.Exists());

    /// <summary>It hasn't lost it, or has it back.</summary>
    public bool HasRoof => LeftDoor.ActiveSelf;

    /// <summary>Right behind its engine.</summary>
    public Vector3 HoldPoint => Transform.ToWorldPoint(new Vector3(0, 0.1f, -2.35f)) with { Z = 0 };

    /// <summary>Its own roof, hidden while that floats about.</summary>
    private SceneObject LeftDoor => SpaceShip.doorTransforms[0].SceneObject;

    public void InitValues()
    {
        SceneObject.SetActive(true);
        LeftDoor.SetActive(true);
        SpaceShip.Reset();
    }

    /// <summary>How it lies from now on is where a finger begins to turn it.</summary>
    public void InitDraggValues() => (rest, turned) = (Transform.LocalEulerAngles, Vector2.Zero);

    /// <returns>The loose roof looks there just as the one that is gone.</returns>
    public SnapPeg LoseDoor()
    {
        LeftDoor.SetActive(false);
        return doorSnapPeg!;
    }

    /// <summary>Shut, as the loose one lies there. It may have been told to open while it was gone.</summary>
    public void RepairDoor()
    {
        SpaceShip.ShutDoor();
        LeftDoor.SetActive(true);
    }

    public void Open()
    {
        if (HasRoof)
        {
            SpaceShip.OpenDoor();
        }
    }

    /// <summary>A tap on it.</summary>
    public void Interact() => SpaceShip.DoorPointerDown();

    /// <summary>Here, he belongs in here!</summary>
    public void FlapDoor()
    {
        SpaceShip.CloseDoor();
        for (int i = 1; i < 4; i++)
        {
            Action flap = i % 2 == 1 ? () => SpaceShip.OpenDoor() : () => SpaceShip.CloseDoor();
            StartRoutine(Utils.DoAfter(i * SecondsOfFlap, flap));
        }
    }

    public void OnDragUpdate(PointerData data)
    {
        turned = Vector2.Clamp(turned - data.Delta * DegreesPerPixel, new Vector2(-rightOffset, -upOffset), new Vector2(leftOffset, downOffset));
        Transform.LocalEulerAngles = rest + new Vector3(0, turned.X, turned.Y);
    }
}
