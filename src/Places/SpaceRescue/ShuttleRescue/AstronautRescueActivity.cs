using quillory.prototyping;
using Bezier = quillory.Bezier;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// An asteroid has hit a shuttle: its roof, its two flames and its pilot drift in space. The child brings them back by hand, or the hero
/// fetches and delivers them. Then the engine only coughs, and he has to push.
/// </summary>
internal sealed partial class AstronautRescueActivity : RepairMission
{
    /// <summary>From a piece to where he takes it.</summary>
    private static readonly Vector3 Behind = new(0, 0, 1);

    [Required] public SpaceShuttle? spaceShuttle;

    /// <summary>The roof that floats about. The ship has one of its own, which is shown while this one is in its place.</summary>
    [Required] public DoorSpaceShuttle? brokenDoor;
    public List<FireShuttle> fires = [];

    /// <summary>One of them is on board each time.</summary>
    public List<AstronautRescued> astronauts = [];

    private AstronautRescued astronaut = null!;
    private bool isMissionComplete;
    private bool canPushSpaceShuttle;
    private Routine? reminder;

    private SpaceShuttle Shuttle => spaceShuttle!;

    private Transform Ship => Shuttle.Transform;

    private InteractableObject? HeldPiece => Hero.HeldItem?.Get<InteractableObject>();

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
        else
        {
            Fetch(FindClosest(pieces, Hero.Transform.Position));
        }
    }

    /// <summary>The child taps a piece. The one that the hero carries means him.</summary>
    public void HandleInteractableObjectTap(InteractableObject piece)
    {
        if (IsPlaying)
        {
            return;
        }

        if (piece == HeldPiece)
        {
            HandleHeroTap(Hero);
        }
        else if (!piece.IsInPlace)
        {
            LetHeroPutDown();
            Fetch(piece.ConnectivityAgent);
        }
    }

    /// <summary>Its roof opens or closes. Without one the tap means the hero.</summary>
    public void HandleSpaceShuttleDoorTap()
    {
        if (!IsPlaying && !isMissionComplete && HeldPiece == null && Shuttle.HasRoof)
        {
            Shuttle.Interact();
        }
        else
        {
            HandleHeroTap(Hero);
        }
    }

    public void HandleSpaceShuttleDrag(PointerData data)
    {
        if (!IsPlaying && !Shuttle.IsRepaired)
        {
            Shuttle.OnDragUpdate(data);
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
            reminder = StartRoutine(PlayTimeOutMidOutro());
        }
        else if (HeldPiece is not { } held)
        {
            PromptAny([brokenDoor!.ConnectivityAgent, .. fires.Select(static fire => fire.ConnectivityAgent)]);
        }
        else
        {
            if (held is AstronautRescued && Shuttle.HasRoof)
            {
                Shuttle.FlapDoor();
            }
            else
            {
                Ship.PunchRotation(new Vector3(0, 0, 9), 0.8f);
                Ship.PlaySound(PromptWobble.Sound);
            }

            Hero.LookingController.SetTemporaryObjectOfInterest(Ship);
        }
    }

    /// <summary>Nothing is missing: the pilot may start the engine.</summary>
    public void CheckMissionComplete()
    {
        if (!isMissionComplete && Shuttle.IsRepaired && fires.TrueForAll(static fire => fire.IsInPlace) && astronaut.IsInPlace)
        {
            isMissionComplete = true;
            Play(PlayMidOutro());
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        pieces.ForEach(Offer);
    }

    protected override void OnEnable()
    {
        (isMissionComplete, canPushSpaceShuttle) = (false, false);
        astronaut = Rng.Pick(astronauts);
        astronauts.ForEach(static one => one.SceneObject.SetActive(false));
        Shuttle.InitValues();
        brokenDoor!.InitValues();
        fires.ForEach(static fire => fire.InitValues());
        astronaut.InitValues();
        Hero.ChangeCurrentActivity(this);
        Play(PlayIntro());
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

    /// <param name="piece">None if a finger has the last one: then he only answers.</param>
    private void Fetch(DragAndConnectAgent? piece)
    {
        Hero.Say("voltan_busy");
        if (piece == null)
        {
            return;
        }

        Hero.FlyToDestination(piece.Transform.Position + Behind, () =>
        {
            if (IsLoose(piece))
            {
                Take(piece);
            }
        });
    }

    /// <summary>In a wide curve to where it belongs.</summary>
    private void Deliver(InteractableObject held)
    {
        if (held.snapPegs.Find(peg => peg.IsFreeFor(held.SceneObject)) is not { } peg)
        {
            return;
        }

        if (held is AstronautRescued)
        {
            Shuttle.Open();
        }

        Vector3 from = Boots.Transform.Position;
        Vector3 goal = (peg.Transform.Position with { Z = 0 }) + held.deliveredFrom;
        Hero.FollowCurve(new Bezier(from, from + Vector3.UnitY, goal + new Vector3(-3, 0.6f, 0), goal), () =>
        {
            if (HeldPiece == held)
            {
                Hero.ReleseHeldItem();
                held.ConnectivityAgent.AttachToPeg(peg);
            }
        });
    }

    private void PushSpaceShuttle()
    {
        Vector3 from = Boots.Transform.Position;
        Vector3 dip = new(-1, -3, 0);
        StopReminder();
        Hero.Say("voltan_busy_whistle");
        Hero.FollowCurve(new Bezier(from, from + dip, Shuttle.HoldPoint + dip, Shuttle.HoldPoint), () => Play(PlayOutro()));
    }
}
