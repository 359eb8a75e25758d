/*
 * Checks ray, cast, overlap and closest-point queries against distances worked out by hand, and
 * casts against overlaps over random cases. Put builds the target collider and SolidOf the shape
 * to be moved, both chosen by a word, so a theory row needs only names and numbers. The expected
 * numbers rest on the sizes in those two helpers and in Ground, and change with them. Queries
 * follow directly on changes to the scene, with no Stage.Step in between.
 */
using System.Numerics;

namespace Engine.Tests.Physics;

public sealed class CastTests : StageTest
{
    private PhysicsWorld World => Stage.Get<PhysicsWorld>();

    /// <summary>
    /// Targets top out at height 1, so a point falls 9; a solid stops earlier by its reach below
    /// its centre, 0.5 for sphere and box, 1 for the capsule. Beside the middle a right triangle
    /// decides: a point 0.6 off meets the unit sphere at 0.8, and a sphere 0.9 off stops at 1.2,
    /// since 0.9² + 1.2² = 1.5². Both slopes are asin 0.6, or 36.87 degrees.
    /// </summary>
    public static TheoryData<string, string, float, float> Drops => new()
    {
        // What falls from height 10 onto what, how far it gets, and which way the surface looks there (degrees from upright).
        { "point", "box", 9, 0 },
        { "point", "sphere", 9, 0 },
        { "point", "capsule", 9, 0 },
        { "point", "ground", 9, 0 },
        { "sphere", "box", 8.5f, 0 },
        { "sphere", "sphere", 8.5f, 0 },
        { "sphere", "capsule", 8.5f, 0 },
        { "sphere", "ground", 8.5f, 0 },
        { "capsule", "box", 8, 0 },
        { "capsule", "sphere", 8, 0 },
        { "capsule", "ground", 8, 0 },
        { "box", "box", 8.5f, 0 },
        { "box", "sphere", 8.5f, 0 },
        { "box", "ground", 8.5f, 0 },
        { "point beside", "sphere", 10 - 0.8f, 36.87f },
        { "sphere beside", "sphere", 10 - 1.2f, 36.87f },
    };

    [Theory]
    [MemberData(nameof(Drops))]
    public void A_cast_goes_exactly_as_far_as_the_surface(string falling, string target, float distance, float tilt)
    {
        Collider below = Put(target, new Vector3(3, 0, -2));
        // The ending is read here because only the first word is passed on to SolidOf.
        float aside = !falling.EndsWith("beside") ? 0 : falling.StartsWith("point") ? 0.6f : 0.9f;
        Solid solid = SolidOf(falling.Split(' ')[0], new Vector3(3 + aside, 10, -2));

        Assert.True(World.Cast(solid, -Vector3.UnitY, out Hit hit, 20));
        Assert.Same(below, hit.Collider);
        Assert.Equal(distance, hit.Distance, 3);
        Assert.Equal(tilt, Vectors.Angle(hit.Normal, Vector3.UnitY), 1);
        // A limit just short of the surface has to miss, and a failed cast leaves a hit whose
        // point is zero.
        Assert.False(World.Cast(solid, -Vector3.UnitY, out Hit miss, distance - 0.01f));
        Assert.False(World.Cast(solid, Vector3.UnitY, out _));
        Assert.Equal(Vector3.Zero, miss.Point);
    }

    [Theory]
    [InlineData("sphere", "box")]
    [InlineData("sphere", "ground")]
    [InlineData("capsule", "box")]
    [InlineData("box", "box")]
    [InlineData("point", "sphere")]
    [InlineData("point", "box")]
    public void A_single_cast_passes_over_what_it_touches_at_its_start_and_several_hits_name_it(string resting, string target)
    {
        Collider below = Put(target, Vector3.Zero);
        Collider above = Put("box", new Vector3(0, 6, 0));
        // Puts the solid's lowest point exactly on the target's top at 1, as 1.5 - 0.5 or 2 - 1. A
        // point has no extent and starts inside the target instead.
        float height = resting switch { "point" => 0.5f, "capsule" => 2, _ => 1.5f };
        Solid solid = SolidOf(resting, new Vector3(0, height, 0));

        Assert.True(World.Cast(solid, Vector3.UnitY, out Hit hit));
        Assert.Same(above, hit.Collider);
        Hit[] hits = World.CastAll(solid, Vector3.UnitY);
        Assert.Equal(above, hits[^1].Collider);
        if (target != "ground")
        {
            Assert.Equal((below, 0f, Vector3.Zero), (hits[0].Collider, hits[0].Distance, hits[0].Normal));
        }
    }

    /// <summary>
    /// Each query comes straight after a change of place, parent, switch or scale, so whatever the
    /// world keeps about a collider has to be up to date without a frame in between.
    /// </summary>
    [Fact]
    public void Moves_switches_and_new_parents_count_in_the_same_call()
    {
        var ray = new Ray(new Vector3(0, 10, 0), -Vector3.UnitY);
        Transform cart = Scene.Create("Cart").Transform;
        Collider hay = Put("box", new Vector3(5, 0, 0));
        Assert.False(World.Raycast(ray, out _));

        hay.Transform.Position = Vector3.Zero;
        Assert.Equal(1, hay.Bounds.Max.Y, 4);
        Assert.True(World.Raycast(ray, out _));

        hay.Transform.SetParent(cart);
        cart.Position = new Vector3(0, 3, 0);
        Assert.True(World.Raycast(ray, out Hit raised));
        Assert.Equal(4, raised.Point.Y, 4);

        hay.Enabled = false;
        Assert.False(World.Raycast(ray, out _));
        hay.Enabled = true;
        cart.SceneObject.SetActive(false);
        Assert.False(World.Raycast(ray, out _));
        cart.SceneObject.SetActive(true);
        // Scaled to nothing, the collider is not met at all; at 0.5 its half size of 1 becomes 0.5
        // and it is met again.
        cart.LocalScale = Vector3.Zero;
        Assert.False(World.Raycast(ray, out _));
        cart.LocalScale = new Vector3(0.5f);
        Assert.Equal(0.5f, hay.Bounds.Extents.X, 4);
        Assert.True(World.Raycast(ray, out _));
        hay.Destroy();
        Assert.False(World.Raycast(ray, out _));
    }

    [Fact]
    public void Layers_choose_what_is_met_but_not_by_a_ray_against_one_collider()
    {
        var ray = new Ray(new Vector3(0, 10, 0), -Vector3.UnitY);
        Collider ghost = Put("sphere", new Vector3(0, 5, 0));
        ghost.SceneObject.Layer = Layers.IgnoreRays;
        Collider area = Put("box", Vector3.Zero);
        area.IsTrigger = true;

        // The sphere's layer hides it from a plain ray, which goes on to the box below; being a
        // trigger does not hide the box.
        Assert.True(World.Raycast(ray, out Hit hit));
        Assert.Same(area, hit.Collider);
        Assert.True(World.Raycast(ray, out hit, 100, Layers.Everything));
        Assert.Same(ghost, hit.Collider);
        Assert.True(ghost.Raycast(ray, out _));
        // The top of the box is 9 below the ray's origin, and a limit equal to the distance still
        // counts.
        Assert.True(area.Raycast(ray, out hit, 9));
        Assert.False(area.Raycast(ray, out hit, 8.9f));
    }

    [Fact]
    public void A_cast_ends_where_an_overlap_begins()
    {
        // The fixed seed repeats the same cases on each run, so a failing case number can be
        // looked up again.
        var random = new Random(7);
        Vector3 Somewhere(float reach) => new Vector3(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * 2 * reach;
        string[] targets = ["box", "sphere", "capsule"];
        int met = 0;
        for (int i = 0; i < 3000; i++)
        {
            Collider target = Put(targets[i % 3], Somewhere(20));
            target.Transform.EulerAngles = Somewhere(180);
            target.Transform.LocalScale = new Vector3(1, 1 + random.NextSingle(), 1);
            Quaternion turn = Rotations.FromEuler(Somewhere(180));
            // Six away is clear of the target in any turn: a box stretched to half sizes 1, 2 and
            // 1 reaches 2.45, the longest solid 1.4. The aim is off by up to 2 on each axis, so
            // some casts miss.
            Vector3 start = target.Transform.Position + Vector3.Normalize(Somewhere(1)) * 6;
            Vector3 way = Vector3.Normalize(target.Transform.Position + Somewhere(2) - start);
            Vector3 lying = Vector3.Transform(Vector3.UnitX, turn);
            // The target changes with each case and the solid with every third, so nine cases in a
            // row cover the nine pairs. Case 4 has 4 % 3 = 1, a sphere, as target and 4 / 3 % 3 =
            // 1, a capsule, as solid.
            Solid At(float distance) => (i / 3 % 3) switch
            {
                0 => Solid.Sphere(start + way * distance, 0.4f),
                1 => Solid.Capsule(start + way * distance - lying, start + way * distance + lying, 0.4f),
                _ => Solid.Box(start + way * distance, new Vector3(0.5f, 0.3f, 0.8f), turn),
            };

            if (World.Cast(At(0), way, out Hit hit, 12))
            {
                met++;
                // Brackets the stop from both sides: 0.005 earlier the solid must be free, and
                // grown by 0.005 at the stop it must touch.
                Assert.False(World.Overlaps(At(hit.Distance - 0.005f)), $"case {i}: too late");
                Assert.True(World.Overlaps(At(hit.Distance).Grown(0.005f)), $"case {i}: too early");
                Assert.True(Vector3.Distance(hit.Point, target.ClosestPoint(hit.Point)) < 0.005f, $"case {i}: the point lies beside");
                Assert.True(Vector3.Dot(hit.Normal, way) < 0.001f, $"case {i}: the normal looks away");
            }
            else
            {
                // A reported miss is checked by looking for overlaps at 48 places along the way,
                // from 0 to 11.75.
                for (float distance = 0; distance < 12; distance += 0.25f)
                {
                    Assert.False(World.Overlaps(At(distance)), $"case {i}: passed through");
                }
            }

            // Overlaps asks the whole world, so a target left standing would spoil the next case.
            target.SceneObject.DestroyNow();
        }

        Assert.InRange(met, 1500, 2900);
    }

    [Fact]
    public void A_buffer_keeps_the_nearest_hits()
    {
        foreach (float height in new float[] { 4, 0, 12, 8 })
        {
            Put("box", new Vector3(0, height, 0));
        }

        Span<Hit> hits = new Hit[3];
        // The tops lie at 5, 1, 13 and 9. With room for three the farthest, 1, drops out; the
        // overload without a buffer returns all four.
        Assert.Equal(3, World.RaycastAll(new Ray(new Vector3(0, 20, 0), -Vector3.UnitY), hits));
        Assert.Equal([13, 9, 5], hits.ToArray().Select(hit => hit.Point.Y));
        Assert.Equal(4, World.RaycastAll(new Ray(new Vector3(0, 20, 0), -Vector3.UnitY)).Length);
    }

    [Theory]
    [InlineData("box", 2, 0, 0, 1)]
    [InlineData("sphere", 3, 0, 0, 1)]
    [InlineData("capsule", 0, 5, 0, 1)]
    [InlineData("capsule", 4, 0.2f, 0, 0.5f)]
    [InlineData("ground", 0, 3, 0, 1)]
    [InlineData("box", 0.5f, 0.5f, 0.1f, 0)]
    public void The_closest_point_lies_on_the_surface_or_is_the_point_itself(string target, float x, float y, float z, float fromCenter)
    {
        Collider collider = Put(target, new Vector3(50, 0, 0));
        var point = new Vector3(50 + x, y, z);
        Vector3 closest = collider.ClosestPoint(point);
        // A fromCenter of 0 marks a point inside the collider, which must come back unchanged.
        if (fromCenter == 0)
        {
            Assert.Equal(point, closest);
            return;
        }

        // Measures along the axis on which the point was moved out, up when x is 0 and sideways
        // otherwise.
        float along = Vector3.Dot(closest - new Vector3(50, 0, 0), Vector3.Normalize(x == 0 ? Vector3.UnitY : Vector3.UnitX));
        Assert.Equal(fromCenter, along, 3);
    }

    [Fact]
    public void Overlaps_are_exact_for_turned_things()
    {
        Collider box = Put("box", Vector3.Zero);
        // Turned by 45 degrees the box reaches 1.414 along X, but its faces lie 1 from the centre
        // along the diagonal. The sphere at 1.6 reaches in to 1.4 and touches; the one at (1.1,
        // 1.1) is 1.556 away and its radius of 0.3 leaves a gap, though it would meet the box's
        // upright bounds.
        box.Transform.EulerAngles = new Vector3(0, 45, 0);

        Assert.True(World.Overlaps(Solid.Sphere(new Vector3(1.6f, 0, 0), 0.2f)));
        Assert.False(World.Overlaps(Solid.Sphere(new Vector3(1.1f, 0, 1.1f), 0.3f)));
        Assert.True(World.Overlaps(Solid.Box(new Vector3(1.9f, 0, 0), new Vector3(0.5f))));
        Assert.False(World.Overlaps(Solid.Box(new Vector3(1.3f, 0, 1.3f), new Vector3(0.5f), Rotations.FromEuler(0, 45, 0))));
        Assert.Equal([box], World.Overlapping(Solid.Capsule(new Vector3(1.5f, -3, 0), new Vector3(1.5f, 3, 0), 0.2f)));
        Assert.False(World.Overlaps(Solid.Capsule(new Vector3(1.1f, -3, 1.1f), new Vector3(1.1f, 3, 1.1f), 0.2f)));
    }

    [Fact]
    public void A_warm_ray_allocates_nothing()
    {
        Transform moving = Put("box", Vector3.Zero).Transform;
        Put("ground", new Vector3(0, -2, 0));
        var ray = new Ray(new Vector3(0.1f, 10, 0.2f), -Vector3.UnitY);
        var hits = new Hit[5];
        void Ask()
        {
            moving.Position += new Vector3(0.001f, 0, 0);
            World.Raycast(ray, out _);
            World.CastAll(Solid.Sphere(ray.Origin, 1), ray.Direction, hits);
        }

        // Two runs before measuring let buffers grow and code get compiled.
        Ask();
        Ask();
        Assert.Equal(0, Garbage.Of(Ask));
    }

    /// <summary>All reach 1 above their place.</summary>
    private Collider Put(string kind, Vector3 place)
    {
        SceneObject made = Scene.Create(kind, place);
        return kind switch
        {
            "box" => made.Add<BoxCollider>(box => box.Size = new Vector3(2)),
            "sphere" => made.Add<SphereCollider>(sphere => sphere.Radius = 1),
            "capsule" => made.Add<CapsuleCollider>(capsule => capsule.Height = 2),
            _ => made.Add<MeshCollider>(ground => ground.Mesh = Ground()),
        };
    }

    private static Solid SolidOf(string kind, Vector3 place) => kind switch
    {
        "point" => Solid.Point(place),
        "sphere" => Solid.Sphere(place, 0.5f),
        "capsule" => Solid.Capsule(place - new Vector3(0, 0.5f, 0), place + new Vector3(0, 0.5f, 0), 0.5f),
        _ => Solid.Box(place, new Vector3(0.5f), Rotations.FromEuler(0, 30, 0)),
    };

    /// <summary>A field of 10 by 10 squares at height 1.</summary>
    private static Mesh Ground()
    {
        List<Vector3> corners = [];
        List<int> triangles = [];
        for (int x = 0; x <= 10; x++)
        {
            for (int z = 0; z <= 10; z++)
            {
                // The uneven offset puts the middle of the field inside a triangle, so a drop
                // there does not land on an edge or corner shared by several.
                corners.Add(new Vector3(x - 5.3f, 1, z - 5.3f));
                int at = corners.Count - 1;
                if (x < 10 && z < 10)
                {
                    // Corners come in rows of 11 along Z, so at + 1 is the next in Z and at + 11
                    // the next in X; the last row and column start no square. The first square
                    // gives 0, 1, 11 and 1, 12, 11, whose normals point up by the right-hand rule.
                    triangles.AddRange([at, at + 1, at + 11, at + 1, at + 12, at + 11]);
                }
            }
        }

        return new Mesh("Ground") { Positions = [.. corners], Triangles = [.. triangles] };
    }
}
