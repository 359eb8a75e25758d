/*
 * Extends the planet activity with a gem that can be tapped, dragged or carried off. Each enabling
 * moves on to the next place in wishgemPosRefs and lays the gem there, and while it hangs under
 * the ground it spins and bobs in OnUpdate. The Handle methods receive taps, drags and snaps and
 * pass their outcome to inHand, whose IsCollected decides whether the glow, the shadow and the
 * obstacle still matter. PutBack returns the gem to its spot, from a finger, a peg or the hero's
 * hand alike.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>A planet on which a wish gem lies. It has another spot each time.</summary>
internal sealed class PlanetExploreActivityEnergyBrick : PlanetExploreActivity, IWishgemEncounter
{
    private const float SpinPerSecond = 20;
    private const float Bob = 0.1f;

    [Required] public Wishgem? wishgem;
    [Required] public SpriteRenderer? stoneShadow;
    [Required] public NavObstacle? stoneNavMeshObstalce;

    /// <summary>In the planet's own space.</summary>
    public List<Transform> wishgemPosRefs = [];

    private GemInHand inHand = null!;
    private Transform spot = null!;
    private int stonePosRefsPointer = -1;
    private Color stoneShadowFullColor;

    protected override object? Step => inHand.IsCollected ? null : "A gem lies there";

    private Wishgem Gem => wishgem!;

    private Transform Body => planetSurfaceGO!.Transform;

    public void SetStoneColorCombo(ColorCombo colorCombo) => Gem.SetColorCombo(colorCombo);

    public override void HandleActivityEnter(Brickling character)
    {
        base.HandleActivityEnter(character);
        if (!inHand.IsCollected)
        {
            Transform.Fire("wishgem_glow_loop");
            Hero.LookingController.SetTemporaryObjectOfInterest(Gem.Transform, 6);
            SpaceExploreMasterController.Instance!.HandleWishgemEncounterEnter(this);
        }
    }

    public override void HandleActivityExit(Brickling character)
    {
        base.HandleActivityExit(character);
        Transform.Fire("stop_wishgem_glow_loop");
    }

    public override void HandleHeroTap(Brickling character)
    {
        // A tap on the hero counts as a tap on the gem while it lies free.
        if (Gem.LiesFree)
        {
            HandleWishgemTap();
        }
        else
        {
            base.HandleHeroTap(character);
        }
    }

    public override void HandleHeroTimeOut(Brickling character)
    {
        if (Gem.LiesFree)
        {
            inHand.Prompt();
        }
        else
        {
            base.HandleHeroTimeOut(character);
        }
    }

    /// <summary>From the air he lands beside it; on foot he goes and takes it.</summary>
    public void HandleWishgemTap()
    {
        Log.Info($"{SceneObject.Name}: HandleWishgemTap");
        Gem.Transform.Fire("wishgem_ontap");
        if (!Gem.LiesFree || Hero.IsDragged)
        {
            return;
        }

        Vector3 place = Gem.Transform.Position;
        if (Hero.IsInFlightMode)
        {
            // Aims two units from the gem toward the planet's middle: with the middle at X 0, a
            // gem at 6.5 gives 4.5 and one at -7 gives -5.
            LandVoltanOnPlanetSurface(place + new Vector3(Body.Position.X >= place.X ? 2 : -2, 0, 0));
            return;
        }

        // The goal is one unit from the gem on the hero's side, outside the obstacle of radius 0.5
        // that PlanetKit sets around it. TakeGem asks LiesFree again, as a finger may have taken
        // the gem during the walk.
        WalkTo(place + (Hero.Transform.Position - place).Normalized(), TakeGem);
    }

    public void HandleWishgemDragBegin()
    {
        inHand.BeginDrag();
        stoneNavMeshObstalce!.Enabled = false;
    }

    public void HandleWishgemDragEnd()
    {
        if (!inHand.EndDrag())
        {
            PutBack();
        }
    }

    public void HandleWishgemAttachedToPeg()
    {
        stoneNavMeshObstalce!.Enabled = false;
        inHand.Receive();
    }

    protected override void OnWake()
    {
        base.OnWake();
        // ShowHim turns the close-up on and the counted callback turns it off; in between, the
        // base class's FindMiddle keeps the camera on his head.
        inHand = new GemInHand(this, Hero, Gem, ShowHim, counted: () => IsCloseUp = false);
        Gem.ConnectivityAgent.AddNewPotentionalSnapPeg(Hero.ItemHoldPeg);
        stoneShadowFullColor = stoneShadow!.color;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        stonePosRefsPointer++;
        // The pointer starts at -1 and is raised first, so four spots are used as 0, 1, 2, 3, 0.
        // The list must not be empty, or the remainder throws.
        spot = wishgemPosRefs[stonePosRefsPointer % wishgemPosRefs.Count];
        IsCloseUp = false;
        inHand.BeginAnew();
        stoneShadow!.SceneObject.SetActive(true);
        // Comes last because it reads both the new spot and inHand.IsCollected.
        PutBack();
    }

    protected override void OnDisable()
    {
        if (!IsDestroyed)
        {
            // Has to precede the base call, which switches the ground off: a gem still in his hand
            // becomes the ground's child again and vanishes with it.
            PutBack();
            SpaceExploreMasterController.Instance?.HandleWishgemEncounterExit(this);
        }

        base.OnDisable();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsPlanetActiveInHierarchy || inHand.IsCollected)
        {
            return;
        }

        if (Gem.Transform.Parent == Body)
        {
            Gem.Transform.Rotate(new Vector3(0, SpinPerSecond * Time.Delta, 0));
            // Reckoned from the spot each frame, so the bobbing of 0.1 up and down never adds up
            // to a drift.
            Gem.Transform.LocalPosition = spot.LocalPosition + new Vector3(0, MathF.Sin(2 * Time.Now) * Bob, 0);
        }

        // Runs for a carried gem too, whose shadow pales as it is lifted: with a cut-off height of
        // 1.5, half the alpha is left at 0.75.
        CastShadow(stoneShadow!, Gem.Transform.Position, stoneShadowFullColor);
    }

    private void TakeGem()
    {
        if (Gem.LiesFree)
        {
            Hero.HoldItem(Gem.SceneObject);
        }
    }

    /// <summary>With the gem that he has just got.</summary>
    private void ShowHim()
    {
        IsCloseUp = true;
        stoneShadow!.SceneObject.SetActive(false);
        PutBack();
    }

    /// <summary>Also from his hand, or from a finger.</summary>
    private void PutBack()
    {
        Gem.ConnectivityAgent.RemoveFromPeg();
        // The parent is changed before the pose is set, because the spot's pose is local to the
        // ground.
        Gem.Transform.SetParent(Body);
        (Gem.Transform.LocalPosition, Gem.Transform.LocalRotation) = (spot.LocalPosition, spot.LocalRotation);
        stoneNavMeshObstalce!.Transform.LocalPosition = spot.LocalPosition;
        stoneNavMeshObstalce.Enabled = !inHand.IsCollected;
    }
}
