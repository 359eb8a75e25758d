using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Something heavy that the clumsy crew tries to lift.</summary>
public interface IClumsyCrewTarget
{
    /// <summary>Lies free where the crew works.</summary>
    ReadOnlyObservableValue<bool> IsActive { get; }

    Observable<IClumsyCrewTarget> Destroyed { get; }

    Vector3 Center { get; }

    /// <summary>On the ground below it.</summary>
    Vector3 GetPosition();

    IEnumerable<Vector3> GetBaseCorners();

    /// <summary>A jolt upwards from the side of this point.</summary>
    void LiftTarget(Vector3 referencePosition);
}

/// <summary>Where things announce themselves that could be lifted.</summary>
public interface IClumsyCrewTargetService
{
    Bounds GetValidBounds { get; }

    void RegisterTarget(IClumsyCrewTarget target);
}
