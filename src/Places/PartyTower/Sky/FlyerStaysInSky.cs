using Bravonauts.Activities;
using Bravonauts.Backdrops;
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// Takes the camera along when the sky jumps back to its middle, and the flyer, too, if it hangs on nothing that does. While a finger
/// steers it, its free flight sees to all that.
/// </summary>
public sealed class FlyerStaysInSky : Component
{
    [Required] public InfiniteBackgroundController? sky;
    [Required] public MonoActor? flyer;
    [Required] public ComposableActivity? freeFlight;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IInfinityBackgroundObjectsController objectsController = null!;

    [Inject]
    private readonly ICameraDriver cameraDriver = null!;

    protected override void OnStart() => sky!.OnLimitsPassed.Where(_ => !castingService.IsOwner(flyer!, freeFlight!)).Subscribe(offset =>
    {
        cameraDriver.TeleportBy(offset);
        if (!HangsOnSky)
        {
            flyer!.Transform.Position += offset;
            flyer.GetActorComponent<IInfiniteFlyingComponent>()!.TeleportBy(offset);
        }
    }).AddTo(this);

    private bool HangsOnSky
    {
        get
        {
            foreach (Transform thing in objectsController.Objects)
            {
                if (flyer!.Transform.IsBelow(thing))
                {
                    return true;
                }
            }

            return false;
        }
    }
}
