/*
 * Checks small helpers for developers, each on its own: a particle trial started by a key, options
 * that report changes, a search for fields by tag, movement by arrow keys and a mark on a line.
 * The tests with a scene set up objects, let time pass with Stage.Run and look at the outcome. The
 * others call the helpers directly and need no time to pass.
 */
using System.Numerics;
using Bravonauts.DeveloperTools;

namespace Bravonauts.Tests.DeveloperTools;

public sealed class DeveloperToolsTests : StageTest
{
    [Fact]
    public void The_space_key_shows_a_ball_that_bursts_into_plain_colours_and_is_gone()
    {
        Transform place = Scene.Create("Place", Vector3.UnitY).Transform;
        Scene.Create("Workshop").Add<ParticleSystemCreator>(made =>
        {
            (made.spawnPosition, made.delay, made.burstCount) = (place, 0.5f, 12);
            // Ball and Dust are templates that stay out of the scene; what appears there are
            // copies, found by the ending (Clone).
            made.spherePrefab = new SceneObject("Ball").Add<MeshRenderer>(ball => ball.SharedMaterial = new Material("Ball", Shaders.Plastic));
            made.prefab = new SceneObject("Dust").Add<ParticleSystem>();
        });
        Stage.Get<Keyboard>().Report(Key.Space, isDown: true);
        Stage.Run(0.2f);
        Assert.NotNull(Scene.Find("Ball(Clone)"));
        // This makes 0.7 seconds since the key, past the delay of 0.5, so the ball has given way
        // to 12 particles at the same place.
        Stage.Run(0.5f);

        Assert.Null(Scene.Find("Ball(Clone)"));
        ParticleSystem dust = Scene.Find("Dust(Clone)")!.Get<ParticleSystem>()!;
        Assert.Equal((12, Vector3.UnitY), (dust.Count, dust.Transform.Position));
        Assert.Equal(new Color(0, 1, 0), dust.startColors.Evaluate(0.5f));
        Stage.Run(3);
        Assert.Null(Scene.Find("Dust(Clone)"));
    }

    [Fact]
    public void A_changed_option_is_told_to_both_kinds_of_listeners()
    {
        List<string> told = [];
        SrOptionsVUW.OnStartup();
        SrOptionsVUW options = SrOptionsVUW.Current!;
        // The class has an event of the same name that passes a plain string, so the one of the
        // interface is reached through a cast. The list also fixes the order: the plain event is
        // raised first.
        options.PropertyChanged += (_, name) => told.Add(name);
        ((System.ComponentModel.INotifyPropertyChanged)options).PropertyChanged += (_, change) => told.Add($"and {change.PropertyName}");
        options.OnPropertyChanged("Speed");
        Assert.Equal(["Speed", "and Speed"], told);
    }

    [Fact]
    public void Fields_are_found_by_their_tags()
    {
        // Both speed and height carry b, and the one declared first wins, so their order in Tagged
        // matters. Capital B finds nothing: tags are compared by case.
        Assert.Equal("speed", TagAttribute.GetFirstMemberWithTag(typeof(Tagged), "b"));
        Assert.Null(TagAttribute.GetFirstMemberWithTag(typeof(Tagged), "B"));
        // The field height is private, so the search must cover fields that are not public.
        Assert.Equal(["speed", "height"], TagAttribute.GetFieldNamesWithTag<Tagged>("b"));
    }

    [Fact]
    public void Arrow_keys_move_along_the_object_s_own_axes()
    {
        Transform walker = Scene.Create("Walker").Transform;
        // A quarter turn about Z points the object's own right along the world's Y, so one second
        // of the right key shows up there as about 5.
        walker.EulerAngles = new Vector3(0, 0, 90);
        walker.SceneObject.Add<KeyboardPlayerController>();
        Stage.Get<Keyboard>().Report(Key.Right, isDown: true);
        Stage.Run(1);
        Assert.Equal(5, walker.Position.Y, 1);
    }

    [Fact]
    public void A_mark_shows_the_nearest_point_of_a_way()
    {
        Transform[] corners = [.. new Vector3[] { default, new(4, 0, 0), new(4, 0, 4) }
            .Select((place, i) => new SceneObject($"Corner {i}", Scene.Create("Way").Transform, place).Transform)];
        Transform mark = Scene.Create("Mark").Transform;
        // From (6, 0, 3) the second stretch is nearest at (4, 0, 3), 2 away. The first comes no
        // nearer than its end (4, 0, 0), about 3.6 away, so choosing the wrong stretch would show.
        Scene.Create("Walker").Add<LineTest>(it => (it.lineRefs, it.closestRef) = (corners, mark)).Transform.Position = new Vector3(6, 0, 3);
        Stage.Run(0.1f);
        Assert.Equal(new Vector3(4, 0, 3), mark.Position);
    }

    private sealed class Tagged
    {
        public int name;

        [Tag("a", "b")]
        public int speed;

        [Tag("b")]
        private readonly int height;

        public override string ToString() => $"{name} {speed} {height}";
    }
}
