/*
 * Walks by reflection through the public instance fields of all components in a scene, inactive
 * ones included, and lists those whose value looks forgotten. FindMistakes supplies the actors,
 * Mistake judges one field by the kind of its value, and CanDo asks an actor for a move. An empty
 * result means that nothing was found.
 */
using System.Collections;
using System.Reflection;

namespace Bravonauts.Places.Tests;

/// <summary>Finds what was forgotten when a scene was written: moves that nobody knows, filters and sources that aren't there, lists without entries.</summary>
internal static class SceneCheck
{
    /// <summary>
    /// Fields that may hold an empty list without being reported.
    /// </summary>
    private static readonly string[] MayBeEmpty = ["navTargetTraits"];

    public static List<string> FindMistakes(Scene scene)
    {
        IActor[] cast = [.. scene.FindAll<MonoActor>()];
        return [.. scene.FindAll<Component>(includeInactive: true).SelectMany(component => component.GetType()
            .GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => Mistake(component, field, cast))
            .Select(field => $"{component.SceneObject.Name}: {component.GetType().Name}.{field.Name}"))];
    }

    private static bool Mistake(Component component, FieldInfo field, IActor[] cast)
    {
        bool isOfThisPlaySet = component.GetType().Namespace is "Bravonauts.PlaySets.AtHome" or "Bravonauts.Projectiles";
        // The first fitting case decides. A descriptor with requirements needs an actor who can do
        // it. Type patterns don't match null, so a missing filter or source falls through to the
        // null case and is reported just for the two namespaces above.
        return field.GetValue(component) switch
        {
            BehaviourDescriptor { mustHaves.Count: > 0 } asked => !cast.Any(actor => CanDo(actor, asked)),
            BehaviourDescriptor => isOfThisPlaySet,
            SceneObject carrier when field.Name.Contains("filter", StringComparison.OrdinalIgnoreCase) => carrier.Get<IActorFilter>() == null,
            Component source when field.Name.Contains("source", StringComparison.OrdinalIgnoreCase) => source.Get<IActorSource>() == null,
            ICollection { Count: 0 } => isOfThisPlaySet && !MayBeEmpty.Contains(field.Name),
            null => isOfThisPlaySet,
            _ => false,
        };
    }

    private static bool CanDo(IActor actor, BehaviourDescriptor asked)
    {
        // One kind of behaviour is enough, and the search stops at the first that is found.
        return Knows<IPlayOnceBehaviour>() || Knows<IMoveToBehaviour>() || Knows<IGoToBehaviour>() || Knows<ISimpleBehaviour>() || Knows<IConsumeBehaviour>()
            || Knows<IHoldActorBehaviour>() || Knows<IAimedBehaviour>() || Knows<ILineGrabBehaviour>() || Knows<ISwingToBehaviour>();

        bool Knows<T>() where T : class, IActorBehaviour => asked.Run<T>(actor).Behaviour != null;
    }
}
