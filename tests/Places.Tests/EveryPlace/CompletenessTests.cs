/*
 * Opens each place of EveryPlace and reads by reflection what its components hold in public
 * instance fields. Each value goes with its field's name through IsMistake, and the findings are
 * compared with an empty list, so a failure names all wrong components and fields at once. Moves
 * are judged by a cast: the scene's own actors, and templates that Join has spawned into it. A
 * second test compares the widest picture of a place with that of the play-set.
 */
using System.Reflection;
using Bravonauts.Menus;

namespace Bravonauts.Places.Tests;

/// <summary>
/// Finds what was forgotten when a scene was written. Required fields without a value are errors in the log, which fail every test.
/// </summary>
public sealed class CompletenessTests : GameTest
{
    [Theory]
    [MemberData(nameof(EveryPlace.Names), MemberType = typeof(EveryPlace))]
    public void Somebody_knows_every_move_whatever_should_choose_actors_does_and_doors_lead_somewhere(string sceneName)
    {
        EveryPlace.Register(Stage);
        Scene scene = Stage.Scenes.Open(sceneName);
        Stage.Step();
        // A fixed array, taken before Join spawns anybody, so the fields of spawned actors aren't
        // checked themselves.
        Component[] all = [.. scene.FindAll<Component>(includeInactive: true)];
        MonoActor[] cast = [.. scene.FindAll<MonoActor>(), .. TemplatesIn(all).Select(template => Join(scene, template))];
        Assert.Equal([], all.SelectMany(component => component.GetType()
            .GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => IsMistake(field.GetValue(component), field.Name, cast))
            .Select(field => $"{component}: {field.Name}")));
    }

    [Theory]
    [MemberData(nameof(EveryPlace.Names), MemberType = typeof(EveryPlace))]
    public void No_bars_stand_beside_the_picture_in_a_wide_window(string sceneName)
    {
        EveryPlace.Register(Stage);
        Stage.Scenes.Open(sceneName);
        Assert.True(Stage.Get<Screen>().Shapes.Widest >= PictureShapes.PlaySet.Widest);
    }

    /// <summary>Whoever only comes when something happens, such as a shield that is thrown.</summary>
    private static IEnumerable<MonoActor> TemplatesIn(Component[] all) => all
        .SelectMany(component =>
            component.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance).Where(field => field.FieldType == typeof(MonoActor))
                .Select(field => (MonoActor?)field.GetValue(component)))
        .OfType<MonoActor>().Where(actor => actor.SceneObject.Scene == null).Distinct();

    private static MonoActor Join(Scene scene, MonoActor template)
    {
        MonoActor actor = template.Spawn(Vector3.Zero, Quaternion.Identity);
        scene.Container.Require<ICastingService>().RegisterActor(actor, null);
        return actor;
    }

    /// <summary>
    /// The field's name decides as much as the value's type: a SceneObject in actorFilter needs an
    /// IActorFilter, while one in a field called lamp passes. Null passes too, as no pattern
    /// matches it.
    /// </summary>
    private static bool IsMistake(object? value, string field, MonoActor[] cast) => value switch
    {
        BehaviourDescriptor { mustHaves.Count: > 0 } asked => !cast.Any(actor => CanDo(actor, asked)),
        SceneObject carrier when field.Contains("filter", StringComparison.OrdinalIgnoreCase) => carrier.Get<IActorFilter>() == null,
        Component source and not (AudioSource or IActor or DragActivity) when field.Contains("source",
            StringComparison.OrdinalIgnoreCase) => source.Get<IActorSource>() == null,
        SceneName door when field.StartsWith("target", StringComparison.Ordinal) =>
            door == SceneName.None || !Stage.Current.Scenes.IsDefined(UICONST.GetSceneName(door)),
        _ => false,
    };

    /// <summary>
    /// One single ability must have all that is asked for and nothing that is excluded. Two
    /// abilities can't share the demands between them.
    /// </summary>
    private static bool CanDo(MonoActor actor, BehaviourDescriptor asked)
    {
        ActorBehaviourQuery query = asked.BuildQuery();
        return actor.Abilities.Any(known => !query.IsMissingMustHaves(known) && !query.HasCannotHave(known));
    }
}
