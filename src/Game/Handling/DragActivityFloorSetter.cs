/*
 * Keeps the drag activity's ground colliders in step with the navigation's floor surfaces: each
 * floor's colliders are added when it is announced and removed when it goes. Surfaces of other
 * types are ignored.
 */
using Bravonauts.Casting;
using Bravonauts.Navigation;
using R3;

namespace Bravonauts.Handling;

/// <summary>Lets the finger put actors on every floor that the scene's navigation knows.</summary>
public sealed class DragActivityFloorSetter : Component
{
    [Required] public NewDragActivity? dragActivity;

    [Inject]
    private readonly INavDataProviderService navDataProviderService = null!;

    protected override void OnStart() => navDataProviderService.NavSurfaceDataStream()
        .Where(surface => surface.SurfaceType == SurfaceType.Floor)
        .Subscribe(Add)
        .AddTo(this);

    private void Add(INavSurfaceData floor)
    {
        foreach (Collider collider in floor.Colliders)
        {
            dragActivity!.AddGroundCollider(collider);
        }

        // One removal ends this subscription; a floor that is announced again passes through Add
        // and gets a new one.
        navDataProviderService.WhenNavSurfaceDataRemoved(floor).Take(1).Subscribe(_ =>
        {
            foreach (Collider collider in floor.Colliders)
            {
                dragActivity!.RemoveGroundCollider(collider);
            }
        }).AddTo(this);
    }
}
