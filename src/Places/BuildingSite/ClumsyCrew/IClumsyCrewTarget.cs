using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Something heavy that the clumsy crew tries to lift.</summary>
public interface IClumsyCrewTarget
{
    /// <summary>Lies free where the crew works.</summary>
    ReadOnlyObservableValue<bool> IsActive { get; }

    Observable<IClumsyCrewTarget> Destroyed { get; }

    Vector3 Center { get; }

    /// <summary>Its own axes, both ways, along which one can stand off from it.</summary>
    List<Vector3> Directions { get; }

    /// <summary>On the ground below it.</summary>
    Vector3 GetPosition();

    IEnumerable<Vector3> GetBaseCorners();

    /// <summary>Where it is now, and then in each frame, until it is gone.</summary>
    Observable<Vector3> GetPositionStream();

    /// <summary>A jolt upwards from the side of this point.</summary>
    void LiftTarget(Vector3 referencePosition);
}

/// <summary>Where things announce themselves that could be lifted.</summary>
public interface IClumsyCrewTargetService
{
    Bounds GetValidBounds { get; }

    void RegisterTarget(IClumsyCrewTarget target);
}
