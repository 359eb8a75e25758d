/*
 * Builds a small meadow scene to play in. Build first sets up the services, then the stage, whose
 * lawn it hands on as the ground for walks, then a black cover, the starting cast and three balls.
 * Scenery and balls go through the shared helper Add, which makes an object with a mesh and a
 * plain material; touch and physics are added afterwards where they are needed.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.PlaySets;

namespace Bravonauts.Content.Playground;

/// <summary>A meadow with a few friends and balls: the first thing to play with.</summary>
public static class PlaygroundScene
{
    public const string Name = "Playground";

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -2.8f), new Vector3(14, 1, 0.8f)));
        // AddStage runs first, as the argument, so camera, light and scenery exist before the
        // walks are set up on the lawn it returns.
        PlaySetHandling.AddWalks(services, AddStage(scene));
        AddCover(scene);
        services.Get<MonoCastingService>()!.startingCast =
        [
            AddFriend(scene, Heroes.Kippo, -3.6f),
            AddFriend(scene, Heroes.Driftwing, -1.3f),
            AddFriend(scene, People.Tilla, 1.1f),
            AddFriend(scene, Heroes.Twirlo, 3.4f),
        ];
        // Places are given on the ground at height 0; AddBall lifts each ball by its radius.
        AddBall(scene, new Vector3(-2.1f, 0, -1.6f), 0.34f, "FF7A1A");
        AddBall(scene, new Vector3(-0.1f, 0, -2), 0.42f, "FFC61A");
        AddBall(scene, new Vector3(2, 0, -1.5f), 0.3f, "2B7DE9");
    }

    /// <summary>Answers the ground to play on.</summary>
    private static SceneObject AddStage(Scene scene)
    {
        PlaySetCamera.AddTo(scene, new Vector3(0, 2.5f, -9), pitch: 7);
        scene.Create("Sun").Add<Light>().Transform.LocalEulerAngles = new Vector3(48, 30, 0);

        Add(scene, "Meadow", Shapes.Floor(90, 50), "7CCB62", new Vector3(0, 0, 12), isDull: true);
        SceneObject lawn = scene.Create("Lawn");
        // Centre -1 and height 2 put the top at 0, level with the meadow. The lawn has no mesh: it
        // is only the area that takes touches, 18 wide and from -3.5 to 5.5 in depth.
        lawn.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -1, 1), new Vector3(18, 2, 9)));
        lawn.Add<TouchInputComponent>();
        scene.Create("Ground").Add<NavSurface>();
        foreach ((float x, float z, float size, string color) in (ReadOnlySpan<(float, float, float, string)>)
            [(-11, 17, 9, "8FD672"), (9, 19, 11, "84CC70"), (0, 26, 14, "A4DD92"), (-22, 24, 12, "9ED98B"), (23, 25, 12, "9ED98B")])
        {
            // A ball of radius 1 is stretched and sunk so that only its cap shows. At size 9 the
            // centre lies at -5.58 and the top at 3.42.
            Add(scene, "Hill", Shapes.Ball(1, 48), color, new Vector3(x, -size * 0.62f, z), isDull: true).Transform.LocalScale = new Vector3(size * 1.25f, size, size * 0.6f);
        }

        foreach ((float x, float z, float size) in (ReadOnlySpan<(float, float, float)>)[(-6.4f, 4, 1), (-8.6f, 7, 1.3f), (6.8f, 5, 1.15f), (9.6f, 8, 1.4f), (3.4f, 9, 1), (-3.2f, 9.5f, 0.9f)])
        {
            // Half the trunk's length as its height stands it on the ground. At size 1 it ends at
            // 1.4, inside the crown, which spans 1.05 to 2.95, so no gap shows.
            Add(scene, "Trunk", Shapes.Cylinder(0.18f * size, 1.4f * size), "9A6234", new Vector3(x, 0.7f * size, z));
            Add(scene, "Crown", Shapes.Ball(0.95f * size), "3FAE4E", new Vector3(x, 2 * size, z));
        }

        return lawn;
    }

    private static void AddCover(Scene scene)
    {
        Canvas cover = scene.Create("Cover").Add<Canvas>(canvas => canvas.sortingOrder = 10);
        // The cover fills the whole picture, so it must let touches through to the game beneath.
        cover.SceneObject.Add<CanvasGroup>(group => group.blocksRays = false);
        cover.AddElement<Image>("Black", default, author: image =>
        {
            image.color = Color.Black;
            image.Box.Stretch();
        });
        cover.SceneObject.Add<FadeCanvasGroup>();
    }

    private static MonoActor AddFriend(Scene scene, Figure figure, float x)
    {
        SceneObject friend = Character.Make(figure);
        // Placed before it enters the scene, so that it does not start out at the origin.
        friend.Transform.Position = new Vector3(x, 0, 0);
        scene.Add(friend);
        return friend.Get<MonoActor>()!;
    }

    private static void AddBall(Scene scene, Vector3 place, float radius, string color)
    {
        SceneObject ball = Add(scene, "Ball", Shapes.Ball(radius), color, place + new Vector3(0, radius, 0));
        ball.Add<SphereCollider>(collider => collider.Radius = radius);
        // The radius doubles as the mass, so bigger balls are heavier.
        ball.Add<Body>(body => body.mass = radius);
        // Comes after the position is set, because the ball remembers its place when it wakes, and
        // it needs the Body when touched.
        ball.Add<BouncyBall>();
    }

    private static SceneObject Add(Scene scene, string name, Mesh mesh, string color, Vector3 at, bool isDull = false)
    {
        SceneObject made = scene.Create(name);
        made.Transform.Position = at;
        var material = new Material(color, Shaders.Plastic) { Color = Color.FromHex(color) };
        if (isDull)
        {
            material.Values.SetFloat("_Smoothness", 0.1f);
        }

        made.Add<MeshRenderer>(renderer => (renderer.mesh, renderer.SharedMaterial) = (mesh, material));
        return made;
    }
}
