using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Shows on a vehicle how fast it goes. An activity makes one for each drive.</summary>
public abstract class VehicleMovementAnimation
{
    protected bool isActive;
    protected IActor? thisActor;

    /// <summary>Set before it begins.</summary>
    public ReadOnlyObservableValue<float> Speed { get; set; } = new ObservableValue<float>();

    /// <summary>Ends all work of the animation.</summary>
    protected Subject<Unit> OnStop { get; } = new();

    public abstract void Begin(IActor actor);

    public virtual void Stop()
    {
        OnStop.OnNext(Unit.Default);
        isActive = false;
    }

    /// <summary>One step.</summary>
    public abstract void Animation();
}
