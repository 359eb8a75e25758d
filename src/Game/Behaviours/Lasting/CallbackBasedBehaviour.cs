using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>A behaviour made of two actions, one for each change. It ends with its parent.</summary>
public sealed class CallbackBasedBehaviour : ISimpleBehaviour
{
    private readonly ObservableValue<bool> isActive = new(false);

    public CallbackBasedBehaviour(IReadOnlySet<IBehaviourTag> tags, Action onActivated, Action onDeactivated, Component parent)
    {
        Tags = tags;
        isActive.Skip(1).Subscribe(isOn => (isOn ? onActivated : onDeactivated)()).AddTo(parent);
    }

    public IReadOnlySet<IBehaviourTag> Tags { get; }

    public ReadOnlyObservableValue<bool> IsActive => isActive;

    public bool Activate() => isActive.Value = true;

    public void Stop() => isActive.Value = false;
}
