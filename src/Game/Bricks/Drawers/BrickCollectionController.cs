/*
 * Makes painted bricks from the drawer's items and has each join the casting service. Drop lets a
 * tapped brick fall from above, while Hand gives a pulled one to the finger. Both count it for the
 * sweep button, and OnStart lowers that count again whenever a brick is destroyed. DispenseBrick
 * makes a brick for other callers and leaves it uncounted.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Hands;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>The drawer with the bricks. The sweep button takes them away, too.</summary>
public sealed class BrickCollectionController : CollectionControllerBase<BrickCollectionItemVo>
{
    private const float SecondsOfHoover = 2;

    /// <summary>From where bricks fall, as seen in the picture: a little above its middle.</summary>
    private static readonly Vector2 Above = new(0.5f, 1.1f);

    /// <summary>Comes with a drawer.</summary>
    public BapUIController? UIController;
    [Required] public BuildYourOwnController? bapByoController;
    public Trait? flickDestroyTrait = Traits.FlickDestroy;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject(Optional = true)]
    private readonly IActorCache? actorCache;

    protected override IBuildAndPlaySpawnLimitService.SpawnType SpawnType => IBuildAndPlaySpawnLimitService.SpawnType.Brick;

    /// <summary>Makes one for somebody who puts it into its place, whatever the scene can carry.</summary>
    public BuildYourOwnBrick DispenseBrick(BrickCollectionItemVo item)
    {
        // Above is a share of the screen: at 1920 by 1080 the brick starts at (960, 1188), beyond
        // the picture's edge.
        BuildYourOwnBrick brick = bapByoController!.SpawnBrick(item.prefab!, Above * Stage.Get<Screen>().Size);
        Paint(brick, item);
        brick.Join(castingService);
        return brick;
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Without a drawer or its bar there is no sweep button to listen to. DispenseBrick still
        // works then, as it uses neither.
        if (UIDrawer == null || UIController == null)
        {
            return;
        }

        UIController.HooverButtonClicked().Subscribe(_ => bapByoController!.ButtonClicked_Hoover(SecondsOfHoover)).AddTo(this);
        // DecrementHooverableCount stops at zero, so losing an uncounted brick can't make the
        // number negative.
        bapByoController!.ABrickWasDestroyed.Subscribe(_ => UIController.DecrementHooverableCount(1)).AddTo(this);
    }

    protected override void Drop(BrickCollectionItemVo item)
    {
        BuildYourOwnBrick brick = DispenseBrick(item);
        brick.Drop();
        bapByoController!.PutAboveOthers(brick);
        CountNew();
        brick.SceneObject.Get<IActor>()?.Set(flickDestroyTrait, true);
    }

    protected override void Hand(BrickCollectionItemVo item, PointerData finger)
    {
        // Doesn't go through DispenseBrick, since this brick has to start at the finger and not
        // above the picture.
        BuildYourOwnBrick brick = bapByoController!.SpawnAndEmit(item.prefab!, finger);
        Paint(brick, item);
        brick.Join(castingService);
        CountNew();
    }

    private void CountNew()
    {
        // Needs UIController, so Drop and Hand do too.
        UIController!.IncrementHooverableCount();
        actorCache?.Sanitize();
    }

    private static void Paint(BuildYourOwnBrick brick, BrickCollectionItemVo item)
    {
        brick.SetPrimaryColour(item.primaryColor);
        // An item without a second colour gets its first one on both parts.
        brick.SetSecondaryColour(item.secondaryColor ?? item.primaryColor);
    }
}
