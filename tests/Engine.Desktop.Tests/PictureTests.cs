using System.Numerics;
using Engine.Tests;

namespace Engine.Desktop.Tests;

[Collection("Graphics")]
public sealed class PictureTests : StageTest
{
    [Fact]
    public void A_red_ball_on_a_white_floor_is_red_and_lies_in_its_shadow_under_the_sky()
    {
        AddCamera(new Vector3(0, 2, -8), new Vector3(10, 0, 0));
        Add(Shapes.Floor(40, 40), Color.White, Vector3.Zero);
        Add(Shapes.Ball(1), Color.Red, new Vector3(0, 1, 0));

        Picture picture = Take();

        Color ball = picture[160, 90];
        Assert.True(ball.R > 0.6f && ball.G < 0.4f, $"ball {ball}");
        Color sky = picture[160, 5];
        Assert.True(sky.B > sky.R && sky.B > 0.8f, $"sky {sky}");
        float shadow = Enumerable.Range(0, 30).Min(step => picture[190 + step, 105].G);
        float open = picture[60, 105].G;
        Assert.True(shadow < open - 0.1f, $"shadow {shadow}, open floor {open}");
    }

    private Picture Take()
    {
        Stage.Step();
        return OffscreenPictures.Take(Stage, 320, 180);
    }

    private Camera AddCamera(Vector3 at, Vector3 angles)
    {
        SceneObject eye = Scene.Create("Camera");
        eye.Transform.Position = at;
        eye.Transform.LocalEulerAngles = angles;
        Camera camera = eye.Add<Camera>();
        camera.fieldOfView = 40;
        return camera;
    }

    private MeshRenderer Add(Mesh mesh, Color color, Vector3 at)
    {
        SceneObject made = Scene.Create(mesh.Name);
        made.Transform.Position = at;
        MeshRenderer renderer = made.Add<MeshRenderer>();
        renderer.mesh = mesh;
        renderer.SharedMaterial = new Material("Toy", Shaders.Plastic) { Color = color };
        return renderer;
    }
}
