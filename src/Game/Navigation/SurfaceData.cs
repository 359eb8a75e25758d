using Bravonauts.Casting;
using Bravonauts.Navigation;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Floors or walls of a part of the scene.</summary>
public interface INavSurfaceInputDataProvider
{
    IEnumerable<ITouchInputComponent> TouchSensors { get; }

    IEnumerable<Collider> SurfaceColliders { get; }
}

public interface ILedgeAreaNavInputDataProvider
{
    IReadOnlyList<LedgeAreaNavData> LedgeAreaNavDatas { get; }
}

/// <summary>Marks a floor or a wall for a <see cref="NavSurfaceDataProvider"/>.</summary>
public sealed class NavSurfaceData : Component
{
    public SurfaceType surfaceType;
    [Required] public TouchInputComponent? touchSensor;
    public List<Collider> surfaceColliders = [];

    public SurfaceType SurfaceType => surfaceType;

    public TouchInputComponent TouchSensor => touchSensor!;

    public List<Collider> SurfaceColliders => surfaceColliders;
}

/// <summary>All floors, or all walls, below one object. While the scene is built, list them or call <see cref="GetDataFromRoot"/>.</summary>
public sealed class NavSurfaceDataProvider : Component, INavSurfaceInputDataProvider
{
    public Transform? navigableEnvironmentRoot;
    public SurfaceType surfaceType;
    public List<TouchInputComponent> touchSensors = [];
    public List<Collider> surfaceColliders = [];

    public IEnumerable<ITouchInputComponent> TouchSensors => touchSensors;

    public IEnumerable<Collider> SurfaceColliders => surfaceColliders;

    public void GetDataFromRoot()
    {
        touchSensors.Clear();
        surfaceColliders.Clear();
        foreach (NavSurfaceData surface in navigableEnvironmentRoot!.SceneObject.GetAllInChildren<NavSurfaceData>())
        {
            if (surface.SurfaceType == surfaceType)
            {
                touchSensors.Add(surface.TouchSensor);
                surfaceColliders.AddRange(surface.SurfaceColliders);
            }
        }
    }
}

/// <summary>Marks a ledge for a <see cref="LedgeAreaNavDataProvider"/>.</summary>
public sealed class LedgeAreaNavData : Component
{
    [Required] public TouchInputComponent? touchSensor;
    public List<Collider> landingAreas = [];

    public ITouchInputComponent TouchSensor => touchSensor!;

    public List<Collider> LandingAreas => landingAreas;
}

/// <summary>All ledges below one object.</summary>
public sealed class LedgeAreaNavDataProvider : Component, ILedgeAreaNavInputDataProvider
{
    public Transform? navigableEnvironmentRoot;
    public List<LedgeAreaNavData> ledgeAreaNavDatas = [];

    public IReadOnlyList<LedgeAreaNavData> LedgeAreaNavDatas => ledgeAreaNavDatas;

    public void GetDataFromRoot() => ledgeAreaNavDatas = navigableEnvironmentRoot!.SceneObject.GetAllInChildren<LedgeAreaNavData>();
}
