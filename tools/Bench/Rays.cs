/*
 * Compares the engine's raycasts with those of the physics library beneath it. Both benchmarks
 * build the same grid of boxes in Open, and each Run first moves the same hundred and then casts
 * the same eighty rays. PlaceOf and RayOf serve both, so a change there keeps the comparison fair,
 * while a change to only one Run would spoil it.
 */
using System.Numerics;
using Engine;
using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Bench;

/// <summary>Eighty rays through a crowd of boxes, of which a hundred have just moved.</summary>
internal sealed class Rays : Benchmark
{
    private const int Boxes = 2000;
    private const int Moved = 100;
    private const int Count = 80;

    private readonly List<Transform> moving = [];
    private Stage stage = null!;
    private PhysicsWorld world = null!;
    private int run;

    public override string Name => "80 rays among 2,000 boxes";

    public override Benchmark Peer { get; } = new OfLibrary();

    public override void Open()
    {
        stage = new Stage();
        Scene scene = stage.Scenes.Open(new SceneDefinition("Boxes", 2, _ => { }));
        world = stage.Get<PhysicsWorld>();
        for (int i = 0; i < Boxes; i++)
        {
            SceneObject box = scene.Create("Box", PlaceOf(i, 0));
            box.Add<BoxCollider>();
            if (i < Moved)
            {
                moving.Add(box.Transform);
            }
        }
    }

    public override void Run()
    {
        // Counted up before use, so the first run already differs from the places given in Open.
        run++;
        for (int i = 0; i < Moved; i++)
        {
            // No step of the stage follows before the rays, so what the engine does to take over
            // new places falls into the measured time.
            moving[i].Position = PlaceOf(i, run);
        }

        for (int i = 0; i < Count; i++)
        {
            world.Raycast(RayOf(i), out _, 100);
        }
    }

    public override void Close() => stage.Dispose();

    /// <summary>
    /// Rows of 50, with 1.5 between neighbours, bobbing between -1 and 1. Box 123 is in column 23
    /// of row 2, so x is 34.5 and z is 3. The division must stay one of integers.
    /// </summary>
    private static Vector3 PlaceOf(int box, int run) => new(box % 50 * 1.5f, MathF.Sin(run * 0.01f + box), box / 50 * 1.5f);

    /// <summary>
    /// Starts above and before the grid and slants down into it, with seven different slopes. Ray 8
    /// has a z slope of 1.2 and crosses height 0 at x 2 and z 4.
    /// </summary>
    private static Ray RayOf(int index) => new(new Vector3(index, 20, -20), new Vector3(-0.3f, -1, 1 + index % 7 * 0.2f));

    /// <summary>The same with the physics library's own rays.</summary>
    private sealed class OfLibrary : Benchmark
    {
        private readonly List<RigidBody> boxes = [];
        private readonly World world = new();
        private int run;

        public override string Name => "the library's";

        public override void Open()
        {
            for (int i = 0; i < Boxes; i++)
            {
                RigidBody box = world.CreateRigidBody();
                box.AddShape(new BoxShape(1));
                box.MotionType = MotionType.Static;
                box.Position = PlaceOf(i, 0);
                boxes.Add(box);
            }
        }

        public override void Run()
        {
            run++;
            for (int i = 0; i < Moved; i++)
            {
                boxes[i].Position = PlaceOf(i, run);
            }

            for (int i = 0; i < Count; i++)
            {
                Ray ray = RayOf(i);
                world.DynamicTree.RayCast(ray.Origin, ray.Direction, 100, null, null, out _, out _, out _);
            }
        }

        public override void Close() => world.Dispose();
    }
}
