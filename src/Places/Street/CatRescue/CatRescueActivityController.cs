using System.Numerics;
using Bravonauts.Stories;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>
/// A cat sits in a tree. The hero stands on one seat of a seesaw, the child drops a boulder onto the other, he flies up, catches
/// the cat and carries it home; there it thinks better of it and climbs up again, higher than before.
/// </summary>
internal sealed partial class CatRescueActivityController : ActivityController<CatRescueActivityController>, IStory
{
    private const float LeastWayToRun = 5;
    private const float SecondsOfLook = 2.5f;

    /// <summary>Lower than this the boulder lies on the ground.</summary>
    private const float OnGround = 1;

    /// <summary>Between these heights the cat sits, and so strong the boulder hops for it.</summary>
    private static readonly Map HopForHeight = new(new Vector2(2.9f, 5.8f), new Vector2(WeakestHop, StrongestHop));
    private const float WeakestHop = 0.3f;
    private const float StrongestHop = 0.85f;

    [Required] public Starbrave? starbrave;
    [Required] public Seesaw? seesaw;
    [Required] public Boulder? boulder;
    [Required] public Cat? cat;

    /// <summary>How near his head must come to the cat, as the child sees it.</summary>
    public float catCatchRadius = 0.6f;

    /// <summary>Where he brings the cat.</summary>
    [Required] public Transform? returnPoint;

    /// <summary>Where the cat sits, the first times in the first, then higher up.</summary>
    public SnapPeg[] tierOnePegs = [];
    public SnapPeg[] tierTwoPegs = [];
    public SnapPeg[] tierThreePegs = [];
    public SnapPeg[] catSitPegs = [];

    /// <summary>Where it only sets its paws on the way up.</summary>
    public SnapPeg[] catAdditionalPathPegs = [];

    /// <summary>Of the boulder's falls and of the hero's flights.</summary>
    public float gravity = 15;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private readonly List<SnapPeg> usedPegs = [];
    private int consecutiveFailedAttemps;
    private int idlePromptAlternator = 1;

    public Starbrave Starbrave => starbrave!;

    public Seesaw Seesaw => seesaw!;

    public Boulder Boulder => boulder!;

    public Cat Cat => cat!;

    public Transform ReturnPoint => returnPoint!;

    public IReadOnlyList<SnapPeg> CatSitPegs => catSitPegs;

    public IReadOnlyList<SnapPeg> CatAdditionalPathPegs => catAdditionalPathPegs;

    public float Gravity => gravity;

    /// <summary>The hero's, when he stands upright: what he does with it in the air must not decide whether he gets the cat.</summary>
    public float HeadHeight { get; private set; }

    private SnapPeg? HeroSeat => Starbrave.DragAndConnectAgent.AttachedPeg.OrNull();

    private bool IsBoulderFree => !Boulder.ConnectivityAgent.IsDragged && Boulder.Transform.Position.Y < OnGround;

    private bool HasBoulder => Starbrave.ItemHoldPeg.AttachedObject == Boulder.SceneObject;

    object? IStory.Progress => Cat.IsOnPerch ? (Cat.DragAndConnectAgent.AttachedPeg!.Transform.Position, consecutiveFailedAttemps) : null;

    IEnumerable<object?>? IStory.Toys => [starbrave, seesaw, boulder, cat];

    public override void HandleHeroTap(Brickling character) => NextHeroAction(character);

    public override void NextHeroAction(Brickling character)
    {
        if (character != Starbrave || character.IsInAir || character.IsDragged)
        {
            return;
        }

        if (Cat.Holder == Starbrave)
        {
            Starbrave.GoToDestination(ReturnPoint.Position, Starbrave.ReleaseCat, LeastWayToRun);
        }
        else if (HeroSeat is { } seat)
        {
            ActOnSeat(seat);
        }
        else if (Seesaw.GetClosestAvailablePeg(Starbrave.Transform.Position) is { } free)
        {
            Starbrave.GoToDestination(InFrontOf(free), () =>
            {
                Starbrave.JumpOnPeg(free);
                Starbrave.HideShield();
            }, minRunningDistance: 1);
        }
    }

    /// <summary>He has had nothing to do, and asks the child for help.</summary>
    public override void HandleHeroTimeOut(Brickling character)
    {
        if (character != Starbrave)
        {
            return;
        }

        if (Starbrave is { HasShield: true, IsHoldingShield: false } && !Starbrave.ItemHoldPeg.AttachedObject.Exists())
        {
            Starbrave.ProduceShield();
            Starbrave.ResetIdleTimeOut(-4);
        }
        else
        {
            TurnToChild(Starbrave, () =>
            {
                Starbrave.Animator.SetTrigger(idlePromptAlternator < 0 ? "Impatient_3" : "AttractAttention_1");
                idlePromptAlternator = -idlePromptAlternator;
            });
        }

        Starbrave.DoAfter(2, ShowWhatToDo, interruptAICoroutine: false);
    }

    /// <summary>A higher cat gets a stronger hop, with a little luck in it.</summary>
    public float ChooseJumpHeight() =>
        (Rng.Range(WeakestHop, StrongestHop) + Math.Clamp(HopForHeight.Of(Cat.Transform.Position.Y), WeakestHop, StrongestHop)) * 0.5f;

    /// <summary>The seesaw, or who stands on it already, asks for the next step.</summary>
    private void ShowWhatToDo()
    {
        if (!Seesaw.LeftPeg.AttachedObject.Exists() && !Seesaw.RightPeg.AttachedObject.Exists())
        {
            Seesaw.PromptWobble();
        }
        else if (IsBoulderFree && HeroSeat is { } seat && Seesaw.Has(seat))
        {
            if (idlePromptAlternator > 0)
            {
                Boulder.PromptWobble();
            }
            else
            {
                HopInPlace(seat);
            }
        }
    }

    public void StarbraveGrabBoulder() => Starbrave.GoAndGrabItem(Boulder.SceneObject);

    public void SeesawTapped()
    {
        if (!Starbrave.IsDragged && !Starbrave.IsInAir && !Seesaw.Has(HeroSeat))
        {
            NextHeroAction(Starbrave);
        }
    }

    public void TurnToChild(Brickling figure, Action? whenThere = null) => figure.TurnTo(mainCam.Transform.Position, () =>
    {
        figure.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, SecondsOfLook);
        whenThere?.Invoke();
    });

    /// <summary>Each time a branch on which it has not been, from the lowest tier up; and then any.</summary>
    public SnapPeg GetNextTierPeg()
    {
        SnapPeg[] fresh = new[] { tierOnePegs, tierTwoPegs, tierThreePegs }
            .Select(tier => tier.Except(usedPegs).ToArray())
            .FirstOrDefault(static tier => tier.Length > 0, catSitPegs);
        return fresh[Rng.Range(0, fresh.Length)];
    }

    public void RestartActivity()
    {
        usedPegs.Clear();
        SnapPeg peg = GetNextTierPeg();
        Cat.DragAndConnectAgent.AttachToPeg(peg);
        usedPegs.Add(peg);
    }

    protected override void OnStart()
    {
        HeadHeight = Starbrave.HeadTransform.Position.Y - Starbrave.Transform.Position.Y;
        Starbrave.CatchesFall = SeesawFlight.FindSeatBelow;
        RestartActivity();
    }

    /// <summary>The cat may come along to other corners. There is no use for a boulder there.</summary>
    protected override void OnUpdate()
    {
        if (Starbrave.CurrentActivity != this && HasBoulder)
        {
            Starbrave.ReleseHeldItem();
        }
    }

    private void ActOnSeat(SnapPeg seat)
    {
        if (!Seesaw.Has(seat) || !Starbrave.DragAndConnectAgent.HasClicked)
        {
            return;
        }

        if (HasBoulder)
        {
            Starbrave.ReleseHeldItem();
            Boulder.JumpOnPeg(Seesaw.Opposite(seat), ChooseJumpHeight());
            Starbrave.DoVO("vo_Zbv_starbrave_jump_effort_1");
        }
        else
        {
            HopInPlace(seat);
        }
    }

    private void HopInPlace(SnapPeg seat)
    {
        Starbrave.DragAndConnectAgent.RemoveFromPeg();
        Starbrave.JumpOnPeg(seat);
    }

    private static Vector3 InFrontOf(SnapPeg seat) => seat.Transform.Position with { Y = 0 } - Vector3.UnitZ;
}
