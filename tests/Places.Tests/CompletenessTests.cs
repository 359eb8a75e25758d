/*
 * Opens each registered place and searches the public fields of its components, inactive ones
 * included, for settings that cannot work there. IsMistake judges a single field, and CanDo tells
 * whether an actor has a behaviour that a descriptor asks for. Offenders are gathered as text and
 * compared with an empty list, so a failure names them.
 */
using System.Reflection;

namespace Bravonauts.Places.Tests;

/// <summary>Finds what was forgotten when a scene was written. Required fields without a value are errors in the log, which fail every test.</summary>
public sealed class CompletenessTests : GameTest
{
    public static TheoryData<string> Places => [.. AllPlaces.All.Select(place => place.Name)];

    [Theory]
    [MemberData(nameof(Places))]
    public void Somebody_knows_every_move_and_whatever_should_choose_actors_does(string sceneName)
    {
        AllPlaces.Register(Stage);
        Scene scene = Stage.Scenes.Open(sceneName);
        Stage.Step();
        IActor[] cast = [.. scene.FindAll<MonoActor>()];
        Assert.Equal([], scene.FindAll<Component>(includeInactive: true).SelectMany(component => component.GetType()
            .GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => IsMistake(field.GetValue(component), field.Name, cast))
            .Select(field => $"{component}: {field.Name}")));
    }

    /// <summary>
    /// Null matches none of the typed cases and so passes. AudioSource is excepted because fields
    /// holding one may well have "source" in their names without choosing actors.
    /// </summary>
    private static bool IsMistake(object? value, string field, IActor[] cast) => value switch
    {
        BehaviourDescriptor { mustHaves.Count: > 0 } asked => !cast.Any(actor => CanDo(actor, asked)),
        SceneObject carrier when field.Contains("filter", StringComparison.OrdinalIgnoreCase) => carrier.Get<IActorFilter>() == null,
        Component source and not AudioSource when field.Contains("source", StringComparison.OrdinalIgnoreCase) => source.Get<IActorSource>() == null,
        _ => false,
    };

    private static bool CanDo(IActor actor, BehaviourDescriptor asked)
    {
        // One matching kind is enough. A new kind of behaviour has to be added here, or
        // descriptors that only it can answer are reported as mistakes.
        return Knows<IPlayOnceBehaviour>() || Knows<IMoveToBehaviour>() || Knows<IGoToBehaviour>() || Knows<ISimpleBehaviour>() || Knows<IConsumeBehaviour>()
            || Knows<IHoldActorBehaviour>() || Knows<IAimedBehaviour>() || Knows<ILineGrabBehaviour>() || Knows<ISwingToBehaviour>() || Knows<ITunedBehaviour>();

        bool Knows<T>() where T : class, IActorBehaviour => asked.Run<T>(actor).Behaviour != null;
    }
}
