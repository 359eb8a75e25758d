using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// A behaviour that lies on the actor's own object and is on or off. Its work begins when it turns on, and ends when it turns off
/// or the component ends.
/// </summary>
public abstract class SwitchedComponent : Component, IActorBehaviour
{
    public abstract IReadOnlySet<IBehaviourTag> Tags { get; }

    public ReadOnlyObservableValue<bool> IsActive => Switch.IsOn;

    protected IActor Actor => field ??= Get<IActor>()!;

    protected IAnchoringComponent Anchoring => field ??= Get<IAnchoringComponent>()!;

    /// <summary>Things that can't walk have none.</summary>
    protected IMovementComponent? Movement => field ??= Get<IMovementComponent>();

    private WorkSwitch Switch => field ??= new WorkSwitch(OnActive);

    public virtual void Stop() => Switch.TurnOff();

    /// <summary>Answers whether it is on: with those who are gone there is nothing to begin.</summary>
    protected bool SwitchOn() => this.Exists() && Switch.TurnOn();

    /// <summary>Begins the work. What is added to <paramref name="work"/> ends when the behaviour is switched off: also what undoes it.</summary>
    protected virtual void OnActive(CompositeDisposable work) { }

    protected override void OnDestroy() => Stop();
}
