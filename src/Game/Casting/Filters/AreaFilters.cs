using Bravonauts.Areas;

namespace Bravonauts.Casting;

/// <summary>Lets everyone in while the area holds the right number of actors; as it stands, none.</summary>
public sealed class AreaFilledActorFilter : Component, IActorFilter
{
    public int minRequired;
    public int maxAllowed;
    [Required] public MonoArea? area;

    public bool IsAllowed(IActor actor)
    {
        int count = area!.ContainedActors.Count(contained => contained.Exists());
        return minRequired <= count && count <= maxAllowed;
    }
}

/// <summary>Lets everyone in while one certain actor is in the area.</summary>
public sealed class SpecificActorInAreaFilter : Component, IActorFilter
{
    public MonoActor? actor;
    [Required] public MonoArea? area;
    public bool negate;

    public bool IsAllowed(IActor anyone) => (actor.Exists() && area!.ContainedActors.Contains(actor)) != negate;
}

/// <summary>Lets in who stands in the area.</summary>
public sealed class InAreaActorFilter : Component, IActorFilter
{
    /// <summary>Carries the <see cref="IArea"/>.</summary>
    [Required] public SceneObject? areaObject;
    public bool negate;

    private IArea? area;

    public bool IsAllowed(IActor actor)
    {
        area ??= areaObject!.Get<IArea>()!;
        return area.IsInsideArea(actor.Place("default")) != negate;
    }
}

/// <summary>Judges an actor by the traits of all areas that it is in.</summary>
public sealed class AreaTraitBasedActorFilter : Component, IActorFilter
{
    public List<Trait> areaMustHaveAllTraits = [];
    public List<Trait> areaCannotHaveAnyTraits = [];
    public bool validIfNotInAnyArea = true;

    [Inject]
    private readonly IAreaService areaService = null!;

    public bool IsAllowed(IActor actor)
    {
        List<IArea> areas = [.. areaService.GetAreasContainingActor(actor)];
        if (areas.Count == 0)
        {
            return validIfNotInAnyArea;
        }

        HashSet<ITrait> traits = [.. areas.SelectMany(area => area.AreaTraits)];
        return areaMustHaveAllTraits.TrueForAll(traits.Contains) && !areaCannotHaveAnyTraits.Exists(traits.Contains);
    }
}
