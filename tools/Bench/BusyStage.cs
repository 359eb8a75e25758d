/*
 * Fills a scene with a chosen mix of work and measures one step of it. Open adds each kind of
 * object whose flag is set in the load, Run steps the stage once, and Close disposes of it. The
 * small components at the end keep objects turning, walking or feeling for the ground, so that no
 * frame is idle. One seeded generator places the objects, which makes the scene the same in every
 * session as long as the order of the calls stays the same.
 */
using System.Numerics;
using Engine;
using R3;

namespace Bench;

/// <summary>
/// Each kind has a bit of its own, so that HasFlag can pick it out of a mix. A new kind needs the
/// next power of two and a place in Everything, or the full stage goes without it.
/// </summary>
[Flags]
internal enum Load
{
    Updates = 1,
    Streams = 2,
    Tweens = 4,
    Animators = 8,
    Colliders = 16,
    Walkers = 32,
    Everything = Updates | Streams | Tweens | Animators | Colliders | Walkers,
}

/// <summary>A frame of a scene that is as full as any the app has.</summary>
internal sealed class BusyStage(Load load) : Benchmark
{
    /// <summary>
    /// How many of each kind are made. Limits and earlier measurements only compare while these
    /// stay as they are.
    /// </summary>
    private const int Objects = 2000;
    private const int Updated = 500;
    private const int Streams = 300;
    private const int Tweens = 150;
    private const int Animators = 40;
    private const int Colliders = 100;
    private const int Walkers = 40;

    /// <summary>
    /// The fixed seed repeats the same places and durations. One more draw anywhere shifts all that
    /// are drawn after it.
    /// </summary>
    private readonly Random random = new(1);
    private Stage stage = null!;
    private Scene scene = null!;
    private int emissions;

    public override string Name => load == Load.Everything ? "busy stage: a frame" : $"busy stage: {load.ToString().ToLowerInvariant()} alone";

    public override double? Limit => load switch
    {
        Load.Everything => 3,
        Load.Colliders => 0.5,
        _ => null,
    };

    public override void Open()
    {
        stage = new Stage();
        scene = stage.Scenes.Open(new SceneDefinition("Busy", 2, _ => { }));
        // The objects come first, because AddObjects picks from all transforms in the scene and
        // would otherwise also pick those of the other loads.
        if (load.HasFlag(Load.Updates))
        {
            AddObjects();
        }

        // The flag is part of the loop's condition, so without it the loop ends before its first
        // round.
        for (int i = 0; i < Streams && load.HasFlag(Load.Streams); i++)
        {
            Every.Frame.Subscribe(_ => emissions++);
        }

        for (int i = 0; i < Tweens && load.HasFlag(Load.Tweens); i++)
        {
            Transform moved = Put("Tweened");
            // Durations between 0.5 and 1.5 keep the tweens from all turning round in the same
            // frame.
            moved.MoveTo(moved.Position + Vector3.UnitY, 0.5f + random.NextSingle()).LoopForever(TweenLoop.Yoyo);
        }

        for (int i = 0; i < Animators && load.HasFlag(Load.Animators); i++)
        {
            Figures.Add(Put("Actor"));
        }

        for (int i = 0; i < Colliders && load.HasFlag(Load.Colliders); i++)
        {
            AddCollider(i);
        }

        if (load.HasFlag(Load.Walkers))
        {
            AddWalkers();
        }
    }

    public override void Run() => stage.Step();

    public override void Close() => stage.Dispose();

    /// <summary>In groups of ten, as props are built, a quarter of them busy.</summary>
    private void AddObjects()
    {
        // 200 groups, each of one parent and nine parts, make the 2000 objects.
        for (int i = 0; i < Objects / 10; i++)
        {
            Transform group = Put("Prop");
            for (int part = 1; part < 10; part++)
            {
                scene.Create("Part", group).Transform.LocalPosition = new Vector3(part, 0, 0);
            }
        }

        List<Transform> all = scene.FindAll<Transform>();
        for (int i = 0; i < Updated; i++)
        {
            // Takes every fourth transform: i = 0, 1, 2 gives 0, 4, 8, and the last, 499, gives
            // 1996. It multiplies before it divides, as Updated / Objects would be zero in whole
            // numbers.
            all[i * Objects / Updated].SceneObject.Add<Swaying>();
        }
    }

    /// <summary>All feel for the ground, and half of them meet a trigger.</summary>
    private void AddCollider(int index)
    {
        Transform place = Put("Mover");
        place.SceneObject.Add<BoxCollider>();
        // Kinematic, because SwayingInSteps sets the position itself.
        place.SceneObject.Add<Body>(body => body.isKinematic = true);
        place.SceneObject.Add<SwayingInSteps>();
        if (index % 2 == 0)
        {
            Transform area = Put("Area");
            // The area lies where the mover starts, and the mover sways by no more than 0.3, so
            // the two keep overlapping.
            area.Position = place.Position;
            area.SceneObject.Add<BoxCollider>(box => box.IsTrigger = true);
        }
    }

    /// <summary>On a field with forty hedges, each to one place after the other.</summary>
    private void AddWalkers()
    {
        // The box is 1 high and centred at -0.5, so its top is at 0. It reaches from -32 to 32 and
        // from -2 to 22, two more on each side than Put and Strolling ever choose.
        Transform ground = scene.Create("Ground", new Vector3(0, -0.5f, 10)).Transform;
        ground.SceneObject.Add<BoxCollider>(box => box.Size = new Vector3(64, 1, 24));
        ground.SceneObject.Add<NavSurface>();
        for (int i = 0; i < 40; i++)
        {
            Transform hedge = Put("Hedge");
            // Put chooses any height up to 8. Half the hedge's height sets it on the ground, in
            // the walkers' way.
            hedge.Position = hedge.Position with { Y = 0.5f };
            hedge.SceneObject.Add<BoxCollider>(box => box.Size = new Vector3(3, 1, 0.5f));
        }

        for (int i = 0; i < Walkers; i++)
        {
            Transform walker = Put("Walker");
            walker.SceneObject.Add<NavAgent>();
            walker.SceneObject.Add<Strolling>();
        }
    }

    private Transform Put(string name) =>
        scene.Create(name, new Vector3(random.NextSingle() * 60 - 30, random.NextSingle() * 8, random.NextSingle() * 20)).Transform;

    private sealed class Swaying : Component
    {
        protected override void OnUpdate() => Transform.LocalRotation = Rotations.About(Vector3.UnitY, 20 * MathF.Sin(Time.Now));
    }

    private sealed class Strolling : Component
    {
        /// <summary>
        /// Each walker has a generator of its own with the same seed, so all get the same series of
        /// destinations, but from different starts.
        /// </summary>
        private readonly Random random = new(1);
        private NavAgent agent = null!;

        protected override void OnWake() => agent = Get<NavAgent>()!;

        protected override void OnUpdate()
        {
            // Without the second condition a walker would ask for another path in each frame while
            // the first is still being sought.
            if (!agent.HasPath && !agent.IsPathPending)
            {
                agent.SetDestination(new Vector3(random.NextSingle() * 60 - 30, 0, random.NextSingle() * 20));
            }
        }
    }

    private sealed class SwayingInSteps : Component
    {
        private Vector3 home;

        /// <summary>
        /// The sway is added to this fixed place and not to the current one, so the mover cannot
        /// drift away.
        /// </summary>
        protected override void OnWake() => home = Transform.Position;

        protected override void OnPhysicsStep()
        {
            Transform.Position = home + new Vector3(0, 0.3f * MathF.Sin(Time.Now), 0);
            Stage.Get<PhysicsWorld>().Raycast(new Ray(Transform.Position, -Vector3.UnitY), out _, 1);
        }
    }
}
