using Bravonauts.Casting;

namespace Bravonauts.Navigation;

/// <summary>One row of a list of ways to get somewhere. The first whose condition holds is taken.</summary>
[Authored]
public sealed class NavigationStrategyToConditionMapping
{
    /// <summary>Carries the <see cref="INavigationCondition"/>.</summary>
    [Required] public SceneObject? conditionObject;

    /// <summary>Carries the <see cref="INavigationStrategy"/>.</summary>
    [Required] public SceneObject? navigationStrategyObject;

    private INavigationCondition? condition;
    private INavigationStrategy? strategy;

    public INavigationCondition Condition => condition ??= conditionObject!.Get<INavigationCondition>()!;

    public INavigationStrategy NavigationStrategy => strategy ??= navigationStrategyObject!.Get<INavigationStrategy>()!;
}

internal static class NavigationStrategyMappings
{
    public static INavigationStrategy Choose(this List<NavigationStrategyToConditionMapping> mappings, IActor actor, NavTargetData target,
        INavigationStrategy fallback) =>
        mappings.Find(mapping => mapping.Condition.PassesCondition(actor, target))?.NavigationStrategy ?? fallback;
}

/// <summary>Chooses a way to get somewhere for those who move actors themselves.</summary>
public sealed class NavigationStrategySelector : Component
{
    public List<NavigationStrategyToConditionMapping> navigationStrategyMappings = [];

    /// <summary>Carries the <see cref="INavigationStrategy"/> for when no condition holds.</summary>
    [Required] public SceneObject? fallbackNavigationStrategyObject;
    public SimpleBehavioursActivactor simpleBehavioursActivactor = new();

    private INavigationStrategy fallbackNavigationStrategy = null!;

    public INavigationStrategy GetNavigationStrategy(IActor actor, NavTargetData target) =>
        navigationStrategyMappings.Choose(actor, target, fallbackNavigationStrategy);

    public void ActivateSimpleBehaviours(IActor actor) => simpleBehavioursActivactor.ActivateBehaviours(actor, true);

    public void DeactivateSimpleBehaviours(IActor actor) => simpleBehavioursActivactor.ActivateBehaviours(actor, false);

    protected override void OnWake() => fallbackNavigationStrategy = fallbackNavigationStrategyObject!.Get<INavigationStrategy>()!;
}
