/*
 * Keeps two observable values that callers change only through the setters;
 * ShootingRangeProjectileService listens for picked targets while the first is true.
 */
using Bravonauts.Casting;

namespace Bravonauts.Shooting;

/// <summary>Whether there is target practice, and who shoots.</summary>
public sealed class ShootingRangeStateController : Component
{
    private readonly ObservableValue<bool> isActivityActive = new();
    private readonly ObservableValue<IActor?> activeHero = new();

    public ReadOnlyObservableValue<bool> IsActivityActive => isActivityActive;

    public ReadOnlyObservableValue<IActor?> ActiveHero => activeHero;

    /// <summary>
    /// Leaves the hero as it is, so ending practice does not clear who shoots.
    /// </summary>
    public void SetActive(bool isActive) => isActivityActive.Value = isActive;

    public void SetActiveHero(IActor? actor) => activeHero.Value = actor;
}
