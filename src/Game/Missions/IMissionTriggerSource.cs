using R3;

namespace Bravonauts.Missions;

/// <summary>Knows the moments at which a mission may start, or has succeeded.</summary>
public interface IMissionTriggerSource
{
    Observable<Unit> Triggered { get; }
}
