using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// A behaviour that is on or off. Its work begins when it turns on and ends when it turns off or the actor ends;
/// switching it on twice begins nothing new.
/// </summary>
public abstract class SwitchedBehaviour<TSettings>(IActor actor, TSettings settings) : ActorBehaviour<TSettings>(actor, settings)
    where TSettings : BehaviourSo
{
    private bool endsWithActor;

    public ReadOnlyObservableValue<bool> IsActive => Switch.IsOn;

    private WorkSwitch Switch => field ??= new WorkSwitch(OnActive);

    public override void Stop() => Switch.TurnOff();

    /// <summary>Answers whether it is on: with those who are gone there is nothing to begin.</summary>
    protected bool SwitchOn()
    {
        if (!Actor.Exists())
        {
            return false;
        }

        if (!endsWithActor)
        {
            endsWithActor = true;
            Disposable.Create(Stop).AddTo(Lifetime);
        }

        return Switch.TurnOn();
    }

    /// <summary>Begins the work. What is added to <paramref name="work"/> ends when the behaviour is switched off: also what undoes it.</summary>
    protected abstract void OnActive(CompositeDisposable work);
}

/// <summary>The plain kind: switched on without a target.</summary>
public abstract class SimpleBehaviour<TSettings>(IActor actor, TSettings settings) : SwitchedBehaviour<TSettings>(actor, settings), ISimpleBehaviour
    where TSettings : BehaviourSo
{
    public bool Activate() => SwitchOn();
}
