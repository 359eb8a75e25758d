/*
 * Builds a stand with one camera for each car colour, and a screen that shows what three hidden
 * eyes see of the stage. AddTo serves the cameras on the desk, clears away those left lying out of
 * sight, and joins the photographers to the display. Shape, CameraModel and AddDisplay know
 * nothing of the serving, so a stand that hands out its cameras in another way uses them too.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Photos;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A stand with cameras. A tap on whoever holds one takes a real photo of the friends on the stage; photos pile up until they are tapped.
/// </summary>
public static class CameraStand
{
    private const int Photos = 4;
    /// <summary>
    /// Nearly the 3 to 2 shape of the 900 by 600 film, so the picture is not visibly stretched.
    /// Change both together.
    /// </summary>
    private static readonly Vector2 PhotoSize = new(760, 507);

    public static SnapHappyActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject desk = Shape(colors).AddTo(scene, place);
        // One camera for each car colour, the same count from which Shape makes its places.
        SceneObject[] made = new SceneObject[colors.Cars.Length];
        for (int i = 0; i < made.Length; i++)
        {
            made[i] = Thing.Make(CameraModel(colors.Cars[i]), Traits.Camera);
        }

        desk.Serve(made);
        desk.AnswerTouch("sfx_camera");
        // An object apart from the photographers, since EndsOutOfSight takes the actor source that
        // sits beside it and must not get theirs.
        SceneObject left = new("Left cameras", desk.Transform);
        // Offers only cameras that are idle and neither pegged nor served, so those on the stand
        // or in use are not cleared away. EndsOutOfSight ends one after five seconds in a row out
        // of the picture; being seen starts the count again.
        left.Add<TraitBasedActorSource>(it =>
            (it.mustHaveTraits, it.cantHaveTraits) = ([Traits.Camera, Traits.Idle], [Traits.Pegged, Traits.Served]));
        left.Add<EndsOutOfSight>();
        RenderTexturePhotoDisplay display = AddDisplay(scene, place.At.X);
        SceneObject photographers = new("Photographers", desk.Transform);
        return photographers.Add<SnapHappyActivity>(it =>
        {
            (it.photoDisplayComponent, it.delayToRelease) = (display, 0.2f);
            it.actorSource = photographers.Add<TraitBasedActorSource>(who => who.mustHaveTraits = [Traits.HoldingItem]);
        });
    }

    /// <summary>Three eyes before the stage, each with another view of it.</summary>
    internal static RenderTexturePhotoDisplay AddDisplay(Scene scene, float middle)
    {
        (Canvas canvas, Image background) = PhotoFrames.AddScreen(scene);
        // All three eyes draw into this one film, and the display holds it too.
        var film = new RenderTexture("Film", 900, 600);
        return scene.Create("Photo album").Add<RenderTexturePhotoDisplay>(it =>
        {
            (it.canvas, it.background, it.renderTexutre) = (canvas, background, film);
            it.availableDisplays = [.. Enumerable.Range(0, Photos).Select(_ => PhotoFrames.AddFrame(canvas, PhotoSize))];
            it.cameras = [.. new[] { -3.4f, 0, 3.4f }.Select(x => AddEye(x))];
        });

        Camera AddEye(float x)
        {
            SceneObject eye = scene.Create("Eye");
            // The outer eyes stand 4.08 to the side and turn back by about 7.5 degrees towards the
            // middle. Only x follows the stand; height and depth are fixed in the world, so the
            // stage has to lie where they look.
            eye.Transform.SetPositionAndRotation(new Vector3(middle + x * 1.2f, 1.5f, -10.5f), Rotations.FromEuler(2, -x * 2.2f, 0));
            Camera camera = eye.Add<Camera>(it => (it.fieldOfView, it.target) = (26, film));
            // Switched off so that the eyes do not draw over each other in the shared film every
            // frame.
            camera.Enabled = false;
            return camera;
        }
    }

    internal static Model CameraModel(Color color) => new("Camera", make =>
    {
        make.IsOffGround = true;
        make.Block(new Vector3(0.56f, 0.38f, 0.24f), default, color, round: 0.06f);
        make.Block(new Vector3(0.58f, 0.12f, 0.26f), new Vector3(0, 0.1f, 0), Bright.Ink, round: 0.03f);
        make.Can(0.15f, 0.16f, new Vector3(0.02f, 0.18f, -0.1f), Bright.Silver, new Vector3(-90, 0, 0), round: 0.03f);
        make.Can(0.11f, 0.18f, new Vector3(0.02f, 0.18f, -0.11f), Bright.Ink, new Vector3(-90, 0, 0), round: 0.03f);
        make.Ball(new Vector3(0.045f, 0.045f, 0.02f), new Vector3(0.06f, 0.23f, -0.29f), Color.White);
        make.Block(new Vector3(0.14f, 0.07f, 0.1f), new Vector3(-0.17f, 0.36f, 0), Bright.White, round: 0.02f);
        make.Can(0.05f, 0.05f, new Vector3(0.17f, 0.37f, 0), Bright.Cherry, round: 0.02f);
    });

    internal static Model Shape(RideColors colors) => new("Camera stand", make =>
    {
        (Color stand, int places) = (colors.Frame, colors.Cars.Length);
        // Each place takes 0.78 and the ends 0.5 together: four cameras give 3.62.
        float length = 0.5f + places * 0.78f;
        make.Block(new Vector3(length, 0.12f, 0.7f), new Vector3(0, 0.78f, 0), stand, round: 0.05f);
        make.Block(new Vector3(length - 0.3f, 0.1f, 0.5f), new Vector3(0, 0.3f, 0), colors.Trim, round: 0.04f);
        foreach (float x in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Can(0.08f, 0.8f, new Vector3(x * (length / 2 - 0.2f), 0, 0), stand);
            make.Can(0.24f, 0.08f, new Vector3(x * (length / 2 - 0.2f), 0, 0), stand);
        }

        // A photo on a rod says what this is for.
        make.Rod(new Vector3(0, 0.85f, 0.26f), new Vector3(0, 2.1f, 0.26f), 0.045f, colors.Trim);
        make.Block(new Vector3(1.1f, 0.86f, 0.07f), new Vector3(0, 1.7f, 0.24f), Bright.White, new Vector3(0, 0, 5), round: 0.03f);
        make.Block(new Vector3(0.94f, 0.62f, 0.07f), new Vector3(0, 1.87f, 0.21f), Bright.Sky, new Vector3(0, 0, 5), round: 0.03f);
        make.Cutout(Outlines.Heart(0.4f), 0.06f, new Vector3(-0.02f, 2.18f, 0.17f), Bright.Pink, new Vector3(0, 0, 5), round: 0.02f);
        for (int i = 0; i < places; i++)
        {
            // Numbered from 1 and centred on the desk: four places are at -1.17, -0.39, 0.39 and
            // 1.17. The name "Place" is how seats are found on this desk, so it has to stay the
            // same there.
            make.Spot($"Place {i + 1}", new Vector3((i - (places - 1) / 2f) * 0.78f, 0.9f, -0.08f));
        }

        make.Obstacle(new Vector3(length, 0.9f, 0.7f), default);
    });
}
