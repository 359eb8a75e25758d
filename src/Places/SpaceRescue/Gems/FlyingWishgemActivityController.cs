/*
 * Runs one meeting with a gem adrift in space. Enabling it puts the gem back, makes this the
 * hero's activity and has the master controller give the gem its colours. Taps, drags and the area
 * trigger arrive as Handle calls: a tap sends the hero flying to the gem, a drag moves this object
 * along with it. Both can end at the hero's hand, where GemInHand waits, collects the gem and
 * calls back ShowHim and then Hero.Leave. Disabling takes the gem back and tells the master
 * controller.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>A wish gem floats ahead. The hero fetches it, or the child puts it into his hand.</summary>
internal sealed class FlyingWishgemActivityController : SpaceActivity, IWishgemEncounter
{
    private const float NearEnough = 5;
    private const float TooFar = 6.5f;

    /// <summary>It comes from afar, and he may have set out for somewhere else: so much farther away he has left it.</summary>
    private const float Detour = 2;

    private const float SpinPerSecond = 20;
    private const float SecondsBetweenWonders = 3;

    [Required] public Wishgem? wishgem;
    [Required] public AreaTrigger? areaTrigger;

    private GemInHand inHand = null!;
    /// <summary>
    /// Starts at -3, so the first visit is greeted as soon as the clock is past 0.
    /// </summary>
    private float timeOfLastActivityEnter = -SecondsBetweenWonders;

    protected override object? Step => inHand.IsCollected ? null : "A gem floats there";

    private Wishgem Gem => wishgem!;

    private float WayToHero => Vector3.Distance(Hero.Transform.Position, Transform.Position);

    public void SetStoneColorCombo(ColorCombo colorCombo) => Gem.SetColorCombo(colorCombo);

    public override void HandleActivityEnter(Brickling character)
    {
        KeepInPicture(Transform, FlightArea, FindMiddle);
        if (Time.Now - timeOfLastActivityEnter > SecondsBetweenWonders)
        {
            Hero.Say("voltan_amazed");
        }

        timeOfLastActivityEnter = Time.Now;
        Transform.Fire("wishgem_glow_loop");
        Hero.LookingController.SetTemporaryObjectOfInterest(Gem.Transform, 10);
    }

    public override void HandleActivityExit(Brickling character)
    {
        base.HandleActivityExit(character);
        Transform.Fire("stop_wishgem_glow_loop");
    }

    public override void HandleHeroTap(Brickling character)
    {
        Log.Info($"{SceneObject.Name}: HandleHeroTap({character.SceneObject.Name})");
        if (Gem.LiesFree)
        {
            HandleWishgemTap();
        }
    }

    public override void HandleHeroTimeOut(Brickling character)
    {
        if (Gem.LiesFree)
        {
            inHand.Prompt();
        }
    }

    public void HandleWishgemTap()
    {
        Log.Info($"{SceneObject.Name}: HandleWishgemTap");
        Gem.Transform.Fire("wishgem_ontap");
        if (!Gem.LiesFree)
        {
            return;
        }

        Hero.ReleseHeldItem();
        // A step of length 1 from the gem towards the hero: coming from x = 10 to a gem at x = 0
        // he flies to x = 1, and stops on his own side of it.
        Vector3 beside = (Hero.Transform.Position - Gem.Transform.Position).Normalized();
        Hero.FlyToDestination(Gem.Transform.Position + beside, () =>
        {
            // Asked again on arrival, since the gem may have been dragged off or taken during the
            // flight.
            if (Gem.LiesFree)
            {
                Hero.HoldItem(Gem.SceneObject);
            }
        });
    }

    public void HandleWishgemDragBegin() => inHand.BeginDrag();

    /// <summary>The picture goes along with it.</summary>
    public void HandleWishgemDrag(Vector3 place) => Transform.Position = place with { Z = Transform.Position.Z };

    public void HandleWishgemDragEnd()
    {
        if (!inHand.EndDrag())
        {
            // Moved before the gem is made its child, as a parent's move carries its children
            // along.
            Transform.Position = Gem.Transform.Position with { Z = 0 };
            Gem.Transform.SetParent(Transform);
        }
    }

    public void HandleWishgemAttachedToPeg() => inHand.Receive();

    protected override void OnWake()
    {
        base.OnWake();
        inHand = new GemInHand(this, Hero, Gem, ShowHim, counted: () => Hero.Leave(this));
        Gem.ConnectivityAgent.AddNewPotentionalSnapPeg(Hero.ItemHoldPeg);
    }

    protected override void OnEnable()
    {
        inHand.BeginAnew();
        PutBack(Rng.Range(0, 2) == 0 ? -2 : 2);
        Hero.ChangeCurrentActivity(this);
        SpaceExploreMasterController.Instance!.HandleWishgemEncounterEnter(this);
        areaTrigger!.SetOtherTransform(Hero.Transform);
        // Reaches at least 2 beyond him: from 30 away the radius starts at 32, so he is inside
        // from the start, and the state set below agrees.
        areaTrigger.SetRadius(MathF.Max(TooFar, WayToHero + Detour));
        areaTrigger.OverrideTriggerEnteredState(true);
    }

    protected override void OnDisable()
    {
        if (!IsDestroyed)
        {
            PutBack(0);
            SpaceExploreMasterController.Instance?.HandleWishgemEncounterExit(this);
        }

        base.OnDisable();
    }

    protected override void OnUpdate()
    {
        if (Gem.Transform.Parent == Transform)
        {
            Gem.Transform.Rotate(new Vector3(0, SpinPerSecond * Time.Delta, 0));
        }

        // Draws in as he comes closer and doesn't widen again: at 10 away it is 12, and if he
        // turns back to 13 he is outside. The check also keeps Clamp's lower bound from exceeding
        // its upper one.
        if (areaTrigger!.radius > TooFar)
        {
            areaTrigger.SetRadius(Math.Clamp(WayToHero + Detour, TooFar, areaTrigger.radius));
        }
    }

    /// <summary>The hero is near it. From then on he may go a little farther before he has left it.</summary>
    public void HandleVoltanEnter()
    {
        areaTrigger!.SetRadius(TooFar);
        if (!HasHero && !inHand.IsCollected)
        {
            Hero.ChangeCurrentActivity(this);
        }
    }

    public void HandleVoltanExit()
    {
        // Smaller than the radius for leaving, so that he doesn't flicker in and out at the edge:
        // out beyond 6.5, in again within 5.
        areaTrigger!.SetRadius(NearEnough);
        if (!inHand.IsCollected)
        {
            Hero.Leave(this);
        }
    }

    /// <summary>With the gem that he has just got.</summary>
    private void ShowHim()
    {
        // PutBack sets the distance to 20, so the closer 13 has to come after it.
        PutBack(0);
        dynamicCameraFocusPoint!.Distance = 13;
        KeepInPicture(Hero.HeadTransform, FlightArea, FindMiddle);
    }

    /// <summary>Also from his hand, or from a finger.</summary>
    private void PutBack(float depth)
    {
        dynamicCameraFocusPoint!.Distance = 20;
        Gem.ConnectivityAgent.RemoveFromPeg();
        Gem.Transform.SetParent(Transform);
        Gem.Transform.LocalPosition = new Vector3(0, 0, depth);
        Gem.Transform.Rotation = Gem.ConnectivityAgent.DragRotation;
    }

    /// <summary>
    /// This object follows the hero once the gem is hidden, and the gem while it is in his hand;
    /// otherwise it stays. Its own depth is kept.
    /// </summary>
    private Vector3? FindMiddle()
    {
        if (!Gem.SceneObject.ActiveSelf)
        {
            Transform.Position = Hero.Transform.Position with { Z = Transform.Position.Z };
        }
        else if (inHand.IsHeld)
        {
            Transform.Position = Gem.Transform.Position with { Z = Transform.Position.Z };
        }

        // Steady while he bobs.
        return Hero.Transform.ToWorldPoint(new Vector3(0, 0.65f, 0)) - Boots.Bobbing;
    }
}
