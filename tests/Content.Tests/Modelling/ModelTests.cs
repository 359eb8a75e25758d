/*
 * Checks the models that the content assembly declares, and the Model class that builds them. The
 * first two tests gather models by reflection, so a newly declared one is covered without being
 * listed here. The others build small models of their own and examine what Make, AddTo and
 * TriangleCount yield: the substitute for a failed build, shared meshes, hidden triangles,
 * darkened corners, splitting into stretches, and how long a built model is kept.
 */
using System.Reflection;
using Bravonauts.Places.Tests;

namespace Bravonauts.Content.Tests.Modelling;

public sealed class ModelTests : StageTest
{
    [Fact]
    public void All_models_of_the_kits_are_sound_and_light()
    {
        // To reflection a static class is both abstract and sealed. Public static fields that hold
        // a Model or an array of them are taken, and fields of another type add an empty list.
        // Types with open generic parameters are passed over, since their static fields cannot be
        // read.
        Model[] models = typeof(Model).Assembly.GetTypes()
            .Where(type => type.IsAbstract && type.IsSealed && !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Static))
            .SelectMany(field => field.FieldType == typeof(Model) ? [(Model)field.GetValue(null)!] : field.FieldType == typeof(Model[])
                ? (Model[])field.GetValue(null)! : [])
            .ToArray();

        // If the search found nothing, the loop below would pass without checking anything; this
        // bound prevents that.
        Assert.True(models.Length > 80);
        foreach (Model model in models)
        {
            SceneObject made = model.Make();
            foreach (MeshRenderer renderer in made.GetAllInChildren<MeshRenderer>())
            {
                Mesh mesh = renderer.mesh!;
                // A NaN or infinite coordinate makes the squared length NaN or infinite too, so
                // one test covers all three coordinates.
                Assert.True(mesh.Positions.All(place => float.IsFinite(place.LengthSquared())), model.Name);
                Assert.True(mesh.Normals.All(normal => MathF.Abs(((Vector3)normal).Length() - 1) < 0.01f), model.Name);
                // There is one start fewer than there are materials: two starts go with three
                // materials.
                Assert.True(mesh.MaterialStarts.Length + 1 == renderer.SharedMaterials.Count, model.Name);
            }

            Assert.InRange(model.TriangleCount, 1, 25_000);
        }
    }

    [Fact]
    public void No_part_of_a_thing_hangs_beside_it_and_nothing_hovers()
    {
        // Lamps that only shine, and sails with their ropes left out.
        string[] seenFromAfar = ["Face", "Far big top", "Far red boat", "Far blue boat"];
        // This search is wider than the one in the first test: non-public fields and types that
        // are not static count as well. Values that are neither a model nor an array of models
        // drop out in the switch.
        Model[] models = [.. typeof(Model).Assembly.GetTypes().Where(static type => !type.ContainsGenericParameters)
            .SelectMany(static type => type.GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static))
            .Select(static field => field.GetValue(null))
            .SelectMany(static value => value switch { Model one => [one], Model[] several => several, _ => Array.Empty<Model>() })
            .Where(model => !seenFromAfar.Contains(model.Name))];
        Assert.True(models.Length > 200);
        // The meshes go in with their world matrices, so parts on child objects are judged where
        // they really stand. All loose pieces are collected before the assertion, so one run names
        // them all.
        string[] loose = [.. models.SelectMany(static model => LoosePieces.Of(model.Make().GetAllInChildren<MeshRenderer>()
            .Select(static look => (look.mesh!, look.Transform.WorldMatrix))).Select(place => $"{model.Name} at {place}"))];
        Assert.True(loose.Length == 0, $"Nothing holds these: {string.Join(", ", loose)}");
        // A lowest point of up to 0.06 passes as standing, and one of 2 or more is let through as
        // well. A model whose bottom is at 0.5 would be reported.
        Assert.Equal([], models.Where(static model => model.Bottom is > 0.06f and < 2).Select(static model => $"{model.Name} hovers"));
    }

    [Fact]
    public void Something_stands_where_a_broken_model_belongs()
    {
        var broken = new Model("Teapot", _ => throw new InvalidOperationException("No spout"));

        Assert.NotNull(broken.Make().Get<MeshRenderer>());
        // The second Make must not report the failure again: Single accepts exactly one error
        // after both calls.
        broken.Make();
        Assert.Contains("Teapot", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Copies_share_their_mesh_and_carry_parts_spots_and_obstacles()
    {
        var box = new Model("Box", make =>
        {
            make.Block(Vector3.One, default, Bright.Blue);
            make.Within(new Vector3(0, 1, 0), new Vector3(0, 90, 0),
                () => make.Part("Lid", new Vector3(1, 0, 0), lid => lid.Block(Vector3.One, default, Bright.Sun)));
            make.Spot("Inside", new Vector3(0, 0.5f, 0));
            make.Obstacle(Vector3.One, default);
        });

        SceneObject first = box.AddTo(Scene, new Vector3(5, 0, 0), turn: 180);
        SceneObject second = box.AddTo(Scene, default);

        Assert.Same(first.Get<MeshRenderer>()!.mesh, second.Get<MeshRenderer>()!.mesh);
        // The spot lies on the axis of the half turn, so turning leaves it alone and only the
        // shift by 5 shows.
        Assert.Equal(new Vector3(5, 0.5f, 0), first.Find("Inside")!.Transform.Position);
        // Within applies its turn first and then its shift. A quarter turn about Y takes the lid
        // from (1, 0, 0) to (0, 0, -1), and the shift lifts it to (0, 1, -1). The turn leaves
        // rounding errors, hence the tolerance.
        Assert.True(Vector3.Distance(new Vector3(0, 1, -1), second.Find("Lid")!.Transform.Position) < 1e-4f);
        // The ray falls from a height of 5 above the first copy. The obstacle is 1 high and stands
        // on its place, so the hit is at height 1.
        Assert.True(Stage.Get<PhysicsWorld>().Raycast(new Ray(new Vector3(5, 5, 0), -Vector3.UnitY), out Hit hit, 10));
        Assert.Equal(1, hit.Point.Y, 1e-3f);
    }

    [Fact]
    public void What_others_hide_is_left_out_and_what_sticks_out_stays()
    {
        int big = Count(make => make.Ball(1, new Vector3(0, 2, 0), Bright.Blue));

        // The small ball reaches at most 0.2 + 0.5 = 0.7 from the big one's centre, inside its
        // radius of 1, so it must add no triangle.
        Assert.Equal(big, Count(make =>
        {
            make.Ball(1, new Vector3(0, 2, 0), Bright.Blue);
            make.Ball(0.5f, new Vector3(0.2f, 2, 0), Bright.Sun);
        }));
        // With centres 1 apart, each ball loses a cap of height 0.5, a quarter of its surface,
        // which leaves about 1.5 times one ball. Triangles that cross the border may stay, so the
        // range reaches further up than down.
        Assert.InRange(
            Count(make =>
            {
                make.Ball(1, new Vector3(0, 2, 0), Bright.Blue);
                make.Ball(1, new Vector3(1, 2, 0), Bright.Sun);
            }),
            1.4 * big,
            1.8 * big);

        static int Count(Action<ModelBuilder> build) => new Model("Test", build).TriangleCount;
    }

    [Fact]
    public void Corners_are_darker_than_the_open()
    {
        var corner = new Model("Corner", make =>
        {
            make.Block(new Vector3(4, 0.2f, 4), new Vector3(0, 3, 0), Color.White);
            make.Ball(0.5f, new Vector3(0, 3.7f, 0), Color.White);
        });

        Mesh mesh = corner.Make().Get<MeshRenderer>()!.mesh!;
        // Colours and positions share their index. The ball touches the plate at height 3.2, so
        // this ring lies just above the contact, while the next line takes the ball's crown.
        // Everything is white, so red alone tells the brightness.
        float foot = mesh.Colors.Where((_, i) => MathF.Abs(mesh.Positions[i].Y - 3.3f) < 0.04f).Average(color => ((Vector4)color).X);
        float top = mesh.Colors.Where((_, i) => mesh.Positions[i].Y > 4.1f).Average(color => ((Vector4)color).X);
        Assert.True(foot < top - 0.1f, $"foot {foot}, top {top}");
    }

    [Fact]
    public void Wide_scenery_falls_apart_into_stretches_that_look_the_same()
    {
        Model whole = Fence(0);
        SceneObject[] pieces = [.. Fence(10).Make().GetAllInChildren<MeshRenderer>().Select(static it => it.SceneObject)];

        Assert.Equal(whole.TriangleCount, Fence(10).TriangleCount);
        // Widths are rounded up to tens. The rail is a single block and stays 40 wide. The posts
        // stand from -19 to 19, five to a stretch: those from -19 to -11 span 8.2 with their own
        // width, which gives 10.
        Assert.Equal([40, 10, 10, 10, 10], pieces.Select(static it => MathF.Ceiling(it.Get<MeshRenderer>()!.mesh!.Bounds.Size.X / 10) * 10));

        static Model Fence(float stretch) => new("Fence", make =>
        {
            make.Stretch = stretch;
            make.Block(new Vector3(40, 0.1f, 0.1f), new Vector3(0, 1, 0), Bright.Sun);
            for (int i = 0; i < 20; i++)
            {
                make.Block(new Vector3(0.2f, 1, 0.1f), new Vector3(i * 2 - 19, 0, 0.5f), Bright.Blue);
            }
        });
    }

    [Fact]
    public void A_model_stays_until_the_place_that_used_it_is_over()
    {
        int built = 0;
        var model = new Model("Stool", make =>
        {
            built++;
            make.Block(Vector3.One, default, Bright.Sun);
        });
        model.Make();
        // Three changes leave the built model in place, so the next Make does not run the build
        // again.
        ChangeScenes(3);
        model.Make();
        Assert.Equal(1, built);

        // Four changes since the last Make are too many, and the model is built anew.
        ChangeScenes(4);
        model.Make();
        Assert.Equal(2, built);

        ChangeScenes(2);
        KeptForScenes.SettleIn();
        model.Make();
        Assert.Equal(2, built);

        // SettleIn shortens the stay: three changes followed by it drop the model, though three
        // alone did not. Two changes followed by it, as above, still keep it.
        ChangeScenes(3);
        KeptForScenes.SettleIn();
        model.Make();
        Assert.Equal(3, built);

        static void ChangeScenes(int times)
        {
            for (int change = 0; change < times; change++)
            {
                KeptForScenes.ChangeScene();
            }
        }
    }
}
