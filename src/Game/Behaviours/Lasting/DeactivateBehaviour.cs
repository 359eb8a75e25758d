/*
 * Hides an actor by switching off its scene object and its shadow, and brings both back on Stop.
 * Both directions go through Show, which keeps isActive as the opposite of visible.
 */
using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

/// <summary>Takes the whole actor out of the scene, shadow and all, until it is switched off.</summary>
public sealed class DeactivateBehaviour : Component, ISimpleBehaviour
{
    private readonly ObservableValue<bool> isActive = new(false);
    private IActorShadowComponent? shadowComponent;

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.Deactivate };

    public ReadOnlyObservableValue<bool> IsActive => isActive;

    public bool Activate()
    {
        Show(false);
        return true;
    }

    public void Stop() => Show(true);

    protected override void OnWake() => shadowComponent = Get<IActorShadowComponent>();

    private void Show(bool isShown)
    {
        // Equal values mean a real change. Show(false) on a visible actor compares false with
        // false and goes on; a second one compares true with false and returns.
        if (isActive.Value != isShown)
        {
            return;
        }

        isActive.Value = !isShown;
        SceneObject.SetActive(isShown);
        if (isShown)
        {
            shadowComponent?.Enable();
        }
        else
        {
            shadowComponent?.Disable();
        }
    }
}
