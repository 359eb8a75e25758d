/*
 * Sets up the scene that the casting tests share and gives them short ways to reach its services.
 * The constructor opens the scene with Build, keeps it as PlaySet and steps one frame, so a test
 * starts with services that are already running. Derived classes override Build to add their own
 * objects and call the base version first. Actors come from AddActor, which assembles a template,
 * spawns a copy of it and registers that copy with the casting service.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;

namespace Bravonauts.Tests.Casting;

/// <summary>A small play-set: floor, camera, casting services and as many characters as a test asks for.</summary>
public abstract class CastingTest : StageTest
{
    protected CastingTest()
    {
        // Build is virtual and has run before a derived constructor body starts. Field
        // initialisers of derived classes run earlier still, so an override may use those fields,
        // but nothing that is set in a constructor.
        Stage.Scenes.Open(new SceneDefinition("Playground", 2, Build));
        PlaySet = Stage.Scenes.Active;
        Stage.Step();
    }

    protected Trait Idle { get; } = new() { Name = "Idle" };

    protected Trait Bored { get; } = new() { Name = "Bored" };

    protected Scene PlaySet { get; }

    protected Finger Finger => field ??= new Finger(Stage);

    protected Camera Camera => PlaySet.Container.Require<Camera>("main");

    protected ICastingService Casting => PlaySet.Container.Require<ICastingService>();

    protected IdleActivity IdleActivity => PlaySet.FindAll<IdleActivity>().Single();

    /// <summary>A component on an object of its own.</summary>
    protected T New<T>(Action<T>? author = null) where T : Component, new() => PlaySet.Carrier(author).Get<T>()!;

    protected MonoActor AddActor(string name, Vector3 place, params Trait[] traits) => AddActor(name, place, _ => { }, traits);

    /// <summary>With further components, which it has from the beginning.</summary>
    protected MonoActor AddActor(string name, Vector3 place, Action<SceneObject> author, params Trait[] traits)
    {
        SceneObject template = NewActor(name, traits);
        author(template);
        // The actor handed out is the spawned copy, not the template. Whatever author adds must
        // therefore be on the template before this line.
        MonoActor actor = template.Get<MonoActor>()!.Spawn(place, Quaternion.Identity);
        Casting.RegisterActor(actor);
        return actor;
    }

    protected virtual void Build(Scene scene)
    {
        SceneObject camera = scene.Create("Camera", new Vector3(0, 2, -12));
        scene.Container.Bind(camera.Add<Camera>(), "main");
        scene.Container.BindDragDepth(0);
        camera.Add<EventSystem>();

        SceneObject floor = scene.Create("Floor");
        // Centre -0.5 and height 1 put the upper side of the floor at y = 0, where actors and
        // props come to rest.
        floor.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -0.5f, 0), new Vector3(40, 1, 20)));

        SceneObject services = scene.Create("Services");
        services.Add<AudioService>();
        services.Add<ActorActivityTracker>();
        services.Add<PersistentBehavioursService>();
        services.Add<MonoSnapPegService>();
        services.Add<IdleActivity>(idle => (idle.idleTrait, idle.boredTrait, idle.boredDelay.value) = (Idle, Bored, 5));
        // The base activity is looked up on the services object, which carries IdleActivity; that
        // makes it the owner of actors nobody else has.
        services.Add<MonoCastingService>(casting => casting.baseActivityObject = services);
    }

    private static SceneObject NewActor(string name, Trait[] traits)
    {
        var template = new SceneObject(name);
        var feet = new SceneObject("Feet", template.Transform);
        var head = new SceneObject("Head", template.Transform, new Vector3(0, 1.6f, 0));
        template.Add<MonoActor>();
        template.Add<TraitAdder>(adder => adder.traits.AddRange(traits));
        template.Add<AnchoringComponent>(anchoring =>
        {
            anchoring.positions["base"] = new PegProperties { pegTransform = feet.Transform };
            anchoring.positions["drag"] = new PegProperties { pegTransform = head.Transform };
            anchoring.groundLayers = 1 << Layers.Default;
        });
        template.Add<TouchInputComponent>();
        template.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 0.8f, 0), new Vector3(0.8f, 1.6f, 0.8f)));
        template.Layer = Layers.Named("Actors");
        return template;
    }
}
