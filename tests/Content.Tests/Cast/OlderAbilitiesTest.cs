/*
 * Opens a scene with services, a floor and a small cast, and hands the cast to the tests that
 * derive from it. The constructor builds the scene, reads the actors back from the casting
 * service, lets the stage run briefly and then casts each of them for one shared activity. Derived
 * tests therefore begin with actors that are already taken, and reach their behaviours by tag.
 */
using Bravonauts.Older;

namespace Bravonauts.Content.Tests.Cast;

/// <summary>A meadow with three figures and an apple, who all belong to one activity.</summary>
public abstract class OlderAbilitiesTest : GameTest
{
    protected OlderAbilitiesTest()
    {
        GameSounds.Register(Stage);
        Stage.Scenes.Open(new SceneDefinition("Meadow", 2, scene =>
        {
            SceneObject eye = scene.Create("Camera", new Vector3(0, 3, -12));
            scene.Container.Bind(eye.Add<Camera>(camera => camera.fieldOfView = 40), "main");
            eye.Add<EventSystem>();
            scene.Create("Floor").Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -0.5f, 0.5f), new Vector3(17, 1, 8)));
            scene.Create("Ground").Add<NavSurface>();
            SceneObject services = PlaySetServices.AddTo(scene);
            OlderAbilities.AddTo(scene);
            // The order matters: the constructor reads the actors back by index, so a new one
            // belongs at the end. The positions matter too, since Thudd stands between Kippo and
            // Cacklor and tests shoot along that line.
            services.Get<MonoCastingService>()!.startingCast =
            [
                Add(scene, CastFigure.Make(Heroes.Kippo), -3),
                Add(scene, CastFigure.Make(Heroes.Thudd), 0),
                Add(scene, CastFigure.Make(Villains.Cacklor), 2.5f),
                Add(scene, Thing.Make(Food.Apple, Traits.Food), -1.5f),
            ];
        }));
        MonoActor[] cast = Stage.Scenes.Active.FindAll<MonoCastingService>()[0].startingCast;
        Kippo = cast[0];
        Thudd = cast[1];
        Cacklor = cast[2];
        Apple = cast[3];
        Stage.Run(0.3f);
        foreach (MonoActor actor in cast)
        {
            // Blocks on the result, so a refused casting fails here, before the body of a test
            // runs.
            Assert.True(Casting.TryCast(actor, Owner, UrgencyLevel.High, allowPersistentBehaviours: true).Result);
        }
    }

    private protected MonoActor Kippo { get; }

    private protected MonoActor Thudd { get; }

    private protected MonoActor Cacklor { get; }

    private protected MonoActor Apple { get; }

    /// <summary>Has them all.</summary>
    private protected IActivity Owner { get; } = new Taker();

    private protected ICastingService Casting => Stage.Scenes.Active.Container.Require<ICastingService>();

    /// <summary>
    /// Looks a behaviour up by its tag and the interface wanted. The result is taken to be there,
    /// so a wrong tag shows up as a null reference in the test.
    /// </summary>
    private protected static T Find<T>(IActor actor, string tag) where T : class, IActorBehaviour => Can.Do(tag).Run<T>(actor).Behaviour!;

    /// <summary>
    /// Puts the made object itself into the scene, not a spawned copy, and then moves it along the
    /// x axis.
    /// </summary>
    private protected static MonoActor Add(Scene scene, SceneObject template, float x)
    {
        scene.Add(template);
        template.Transform.Position = new Vector3(x, 0, 0);
        return template.Get<MonoActor>()!;
    }

    /// <summary>
    /// An activity that never refuses: it gives away any actor it is asked for, and leaves the
    /// answer about holding to the hold behaviour.
    /// </summary>
    private sealed class Taker : IActivity
    {
        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
            new(true, actor);

        public bool RequestHoldActor(IActor actor, IActor holdableActor, string anchor, IHoldActorBehaviour holdBehaviour) =>
            holdBehaviour.Activate((holdableActor, anchor)).Result;
    }
}
