namespace Bravonauts.Places.PartyTower;

/// <summary>Where a hero stands when the child comes out of a certain room.</summary>
[Authored]
public sealed class HeroStartMapping
{
    [Required] public MonoActor? hero;
    [Required] public Transform? startTransform;

    public IActor Hero => hero!;

    public Vector3 StartPosition => startTransform!.Position;
}

/// <summary>The ground of those who wait for a child to come out of one of the tower's other rooms.</summary>
public abstract class ArrivalActivity : Activity
{
    /// <summary>The scene from which the child has to come.</summary>
    public string previousScene = "";
    public List<HeroStartMapping> heroStartMappings = [];

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    protected bool CameFromPreviousScene => sceneLoadingService.ComesFrom(previousScene);

    /// <summary>Whoever has better to do stays where it is. The child goes on with the last one.</summary>
    protected void PutHeroesToStart()
    {
        foreach (HeroStartMapping mapping in heroStartMappings)
        {
            if (Borrow(mapping.Hero, UrgencyLevel.High) is { } stay)
            {
                mapping.Hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(mapping.StartPosition, "base");
                stay.Free();
                activityTracker.SignalAsActive(mapping.Hero);
            }
        }
    }
}
