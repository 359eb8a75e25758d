using Bravonauts.Casting;
using Bravonauts.Handling;

namespace Bravonauts.InView;

/// <summary>Finds who stands between somebody and the child, so that hardly half of him is to be seen. Leaves no garbage.</summary>
public sealed class OthersBefore(ICastingService castingService, Camera camera)
{
    /// <summary>Of somebody, by one other.</summary>
    private const float MostCovered = 0.55f;

    private static readonly List<Trait> PassingBy = [Traits.Walking, Traits.InAir, Traits.Dragged];

    /// <summary>None if he is on his way, or the other one is: that is soon over.</summary>
    public IActor? Hiding(IActor actor)
    {
        if (!Stands(actor) || !camera.Sees(actor.Place()))
        {
            return null;
        }

        Rect body = camera.Outline(actor, actor.Place());
        float depth = camera.DepthOf(actor.Place());
        foreach (IActor other in castingService.AllActors)
        {
            if (other != actor && Stands(other) && camera.DepthOf(other.Place()) < depth
                && body.ShareWithin(camera.Outline(other, other.Place())) > MostCovered)
            {
                return other;
            }
        }

        return null;
    }

    private static bool Stands(IActor actor) =>
        FreeGround.IsSomebody(actor) && !actor.HasAny(PassingBy) && ((Component)actor).SceneObject.ActiveInHierarchy;
}
