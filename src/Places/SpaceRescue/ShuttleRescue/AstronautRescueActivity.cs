using quillory.prototyping;
using Bezier = quillory.Bezier;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// An asteroid has hit a shuttle: its roof, its two flames and its pilot drift in space. The child brings them back by hand, or the hero
/// fetches and delivers them. Then the engine only coughs, and he has to push.
/// </summary>
internal sealed partial class AstronautRescueActivity : RepairMission
{
    private const float DegreesPerPixel = 0.25f;

    private static readonly Vector3 InFront = new(0, -0.6f, -1);

    // In degrees: about its upright axis, and about the way into the picture.
    private static readonly Vector2 FarthestRight = new(-30, -10);
    private static readonly Vector2 FarthestLeft = new(10, 10);
    private static readonly string[] Complaints = ["character_farts", "character_uh_oh", "character_giggle", "character_frustrated"];

    [Required] public SpaceShip? spaceShip;

    /// <summary>The roof that floats about. The ship has one of its own, which is shown while this one is in its place.</summary>
    [Required] public DragAndConnectAgent? brokenDoor;
    [Required] public SnapPeg? doorSnapPeg;
    [Required] public SnapPeg? astronautSnapPeg;

    /// <summary>Either fits either peg.</summary>
    public List<DragAndConnectAgent> flames = [];
    public List<SnapPeg> flamePegs = [];

    /// <summary>One of them is on board each time.</summary>
    public List<Astronaut> astronauts = [];

    private Astronaut astronaut = null!;
    private Vector2 turned;
    private bool isMissionComplete;
    private bool canPushSpaceShuttle;

    private Transform Ship => spaceShip!.Transform;

    private SceneObject OwnDoor => spaceShip!.doorTransforms[0].SceneObject;

    private DragAndConnectAgent? HeldPiece => Hero.HeldItem?.Get<DragAndConnectAgent>();

    public override void HandleHeroTap(Brickling character)
    {
        if (IsPlaying)
        {
            return;
        }

        if (HeldPiece is { } held)
        {
            Deliver(held);
        }
        else if (canPushSpaceShuttle)
        {
            PushSpaceShuttle();
        }
        else if (FindClosest(pieces, Hero.Transform.Position) is { } piece)
        {
            Fetch(piece);
        }
    }

    /// <summary>The child taps a piece.</summary>
    public void HandlePieceTap(DragAndConnectAgent piece)
    {
        if (IsPlaying)
        {
            return;
        }

        if (piece.AttachedPeg.Exists())
        {
            HandleHeroTap(Hero);
        }
        else if (HeldPiece is { } held && flames.Contains(held) && flames.Contains(piece))
        {
            Deliver(held);
        }
        else
        {
            Hero.ReleseHeldItem();
            Fetch(piece);
        }
    }

    public void HandleSpaceShuttleTap()
    {
        if (!IsPlaying && !isMissionComplete && HeldPiece == null)
        {
            spaceShip!.ToggleDoor();
        }
        else
        {
            HandleHeroTap(Hero);
        }
    }

    /// <summary>A finger turns it a little, to see what is missing.</summary>
    public void HandleSpaceShuttleDrag(PointerData data)
    {
        if (!IsPlaying && !isMissionComplete)
        {
            turned = Vector2.Clamp(turned - data.Delta * DegreesPerPixel, FarthestRight, FarthestLeft);
            Ship.LocalEulerAngles = Damaged + new Vector3(0, turned.X, turned.Y);
        }
    }

    public override void HandleHeroTimeOut(Brickling character)
    {
        if (IsPlaying)
        {
            return;
        }

        if (canPushSpaceShuttle)
        {
            StartRoutine(FailAgain());
        }
        else if (HeldPiece != null)
        {
            Ship.PunchRotation(new Vector3(0, 0, 9), 0.8f);
            Hero.LookingController.SetTemporaryObjectOfInterest(Ship);
        }
        else
        {
            PromptAny(pieces);
        }
    }

    /// <summary>A piece sits in a hand, or where it belongs.</summary>
    public void HandleAttach(DragAndConnectAgent piece, SnapPeg peg)
    {
        if (IsPlaying)
        {
            return;
        }

        if (peg.IsHoldPeg)
        {
            Hero.Say(piece == brokenDoor ? "voltan_effort" : "voltan_laugh");
        }

        if (piece.Get<Astronaut>() is { } pilot)
        {
            Pose(pilot, peg.IsHoldPeg ? "isCarried" : "isSitting");
            pilot.Animator.SetTrigger("Happy");
        }

        if (!piece.IsDragged)
        {
            HandlePutInPlace(piece, peg);
        }
    }

    /// <summary>Somebody lets go of it there.</summary>
    public void HandlePutInPlace(DragAndConnectAgent piece, SnapPeg peg)
    {
        if (IsPlaying || peg.IsHoldPeg)
        {
            return;
        }

        VisualEffects.Instance?.DoSparkles(peg.Transform.Position, 10, 1);
        if (piece == brokenDoor)
        {
            piece.Transform.Fire("shuttle_door_connect");
            piece.SceneObject.SetActive(false);
            OwnDoor.SetActive(true);
        }
        else if (flames.Contains(piece))
        {
            piece.Transform.Fire("bulka_item_connect");
            piece.CanDrag = false;
        }
        else
        {
            astronaut.Say("character_triumph_long");
        }

        Hero.Say("voltan_yay");
        if (!isMissionComplete && IsComplete(piece))
        {
            isMissionComplete = true;
            Play(FailToStart());
        }
    }

    public void HandleRemoved(DragAndConnectAgent piece)
    {
        if (!IsPlaying && piece.Get<Astronaut>() is { } pilot)
        {
            Pose(pilot, "isFloatingInSpace");
        }
    }

    /// <summary>The pilot asks for attention.</summary>
    public override void HandleCivilianTimeOut(Brickling character)
    {
        if (IsPlaying || canPushSpaceShuttle || astronaut.DragAndConnectAgent.AttachedPeg.Exists() || astronaut.IsDragged)
        {
            return;
        }

        astronaut.LookingController.SetTemporaryObjectOfInterest(Hero.HeadTransform, 5);
        if (Rng.Range(0, 2) == 0)
        {
            astronaut.Animator.SetTrigger("AttractAttention_1");
            astronaut.Say("character_yoohoo");
        }
        else
        {
            astronaut.Animator.SetTrigger("StruggleInSpace");
            astronaut.Say(Rng.Pick(Complaints));
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        pieces.ForEach(piece => piece.AddNewPotentionalSnapPeg(Hero.ItemHoldPeg));
    }

    protected override void OnEnable()
    {
        (isMissionComplete, canPushSpaceShuttle, turned) = (false, false, Vector2.Zero);
        astronaut = Rng.Pick(astronauts);
        astronauts.ForEach(one => one.SceneObject.SetActive(one == astronaut));
        astronaut.CurrentActivity = this;
        brokenDoor!.SceneObject.SetActive(false);
        OwnDoor.SetActive(true);

        // The engine blew them out last time.
        flames.ForEach(static flame => flame.SceneObject.SetActive(true));
        spaceShip!.SceneObject.SetActive(true);
        spaceShip.Reset();
        Hero.ChangeCurrentActivity(this);
        Play(Intro());
    }

    protected override void OnDisable()
    {
        if (!IsDestroyed)
        {
            Ship.KillTweens();
            Hero.Animator.SetBool("isPushingSpaceShuttle", false);
        }

        base.OnDisable();
    }

    /// <summary>Nothing is missing, and nothing hangs at a finger but the one that is just being let go.</summary>
    private bool IsComplete(DragAndConnectAgent latest) => OwnDoor.ActiveSelf
        && flames.Append(astronaut.DragAndConnectAgent).All(piece => piece.AttachedPeg is { IsHoldPeg: false } && (piece == latest || !piece.IsDragged));

    /// <summary>One of the three ways to be without ground.</summary>
    private static void Pose(Astronaut who, string way)
    {
        foreach (string one in (ReadOnlySpan<string>)["isSitting", "isCarried", "isFloatingInSpace"])
        {
            who.Animator.SetBool(one, one == way);
        }
    }

    private void Fetch(DragAndConnectAgent piece)
    {
        Hero.Say("voltan_busy");
        Hero.FlyToDestination(piece.Transform.Position + InFront, () =>
        {
            if (IsLoose(piece))
            {
                Hero.HoldItem(piece.SceneObject);
            }
        });
    }

    /// <summary>In a wide curve to where it belongs.</summary>
    private void Deliver(DragAndConnectAgent held)
    {
        SnapPeg? peg = held == brokenDoor ? doorSnapPeg : flames.Contains(held) ? flamePegs.Find(one => one.IsFreeFor(held.SceneObject)) : astronautSnapPeg;
        if (peg == null)
        {
            return;
        }

        if (peg == astronautSnapPeg && OwnDoor.ActiveSelf)
        {
            spaceShip!.OpenDoor();
        }

        Vector3 from = Boots.Transform.Position;
        Vector3 goal = (peg.Transform.Position with { Z = 0 }) + (flamePegs.Contains(peg) ? new Vector3(-1.4f, 0, -1) : new Vector3(-0.7f, 1.3f, -1));
        Hero.FollowCurve(new Bezier(from, from + Vector3.UnitY, goal + new Vector3(-3, 0.6f, 0), goal), () =>
        {
            if (HeldPiece == held)
            {
                Hero.ReleseHeldItem();
                held.AttachToPeg(peg);
            }
        });
    }

    private void PushSpaceShuttle()
    {
        Vector3 from = Boots.Transform.Position;
        Vector3 dip = new(-1, -3, 0);
        Hero.Say("voltan_busy_whistle");
        Hero.FollowCurve(new Bezier(from, from + dip, HoldPoint + dip, HoldPoint), () => Play(PushAway()));
    }
}
