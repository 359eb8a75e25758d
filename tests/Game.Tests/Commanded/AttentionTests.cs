/*
 * Tests where a head turns, how long it stays interested, and how its face is drawn. The
 * constructor opens a scene with a camera and a head that carries the looking, blinking and face
 * components, then steps once so that they are running. The tests set a target or move the neck,
 * let frames pass, and read the result from the animator's two floats or from the renderer's
 * overrides.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Commanded;
using quillory.prototyping;

namespace Bravonauts.Tests.Commanded;

/// <summary>A head that looks along z, 20 units before the camera.</summary>
public sealed class AttentionTests : StageTest
{
    private static readonly ShaderProperty Picture = new("_MainTex");
    private static readonly Texture Open = new("open", 1, 1);
    private static readonly Texture Closed = new("closed", 1, 1);

    private readonly SceneObject figure;

    public AttentionTests()
    {
        figure = Stage.Scenes.Open(new SceneDefinition("Face to face", 3, scene =>
        {
            SceneObject eye = scene.Create("Eye", new Vector3(0, 0, 20));
            eye.Add<MainCameraInstaller>(it => it.toInstall = eye.Add<Camera>());
            SceneObject head = scene.Create("Head");
            var neck = new SceneObject("Neck", head.Transform);
            // The controller declares the two parameters that the looking component writes and the
            // tests read back by name.
            Animator animator = head.Add<Animator>(it =>
                it.controller = new AnimatorController().Floats("headRotation_horizontal", "headRotation_vertical"));
            head.Add<MyLookingController>(look => (look.neckJointTransform, look.animator) = (neck.Transform, animator));
            MeshRenderer face = head.Add<MeshRenderer>(it => it.SharedMaterial = new Material("Face", "Plastic") { MainTexture = Open });
            head.Add<EyeBlinks>(eyes => (eyes.faceRenderer, eyes.eyesClosedTexture) = (face, Closed));
            // The neck does double duty: it is the joint for looking and the bone whose position
            // selects the face.
            head.Add<FaceMapping>(mapping => (mapping.faceRenderer, mapping.faceExpressionTracker) = (face, neck.Transform));
        })).Find("Head")!;
        Stage.Step();
    }

    /// <summary>
    /// The expected values are angles divided by 90. A target at (10, 17.32) lies 30 degrees aside,
    /// giving 0.333; one at (-17.32, 10) lies at -60 but is held at -45, giving -0.5. Upwards, 1
    /// over 20 is about 2.9 degrees, giving 0.032; the steep look down stops at -10 degrees, giving
    /// -0.111.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 17.32f, 0.333f, 0)]
    [InlineData(-17.32f, 0, 10, -0.5f, 0)]
    [InlineData(0, 1, 20, 0, 0.032f)]
    [InlineData(0, -20, 1, 0, -0.111f)]
    public void A_head_turns_to_what_it_looks_at_as_far_as_it_can(float x, float y, float z, float aside, float up)
    {
        figure.Get<MyLookingController>()!.SetPointOfInterestIndefinitely(new Vector3(x, y, z));
        Stage.Run(4);
        Assert.Equal(aside, figure.Get<Animator>()!.GetFloat("headRotation_horizontal"), 0.01f);
        Assert.Equal(up, figure.Get<Animator>()!.GetFloat("headRotation_vertical"), 0.01f);
    }

    [Fact]
    public void Whose_body_is_seen_from_the_side_looks_to_either_side()
    {
        // Turned by 90 degrees, the body faces along x, so both targets lie about 84 degrees to
        // one side. Each is cut to the limit of 0.5, and only the sign differs.
        figure.Transform.Rotation = Rotations.FromEuler(0, 90, 0);
        figure.Get<MyLookingController>()!.SetPointOfInterestIndefinitely(new Vector3(1, 0, -10));
        Stage.Run(2);
        Assert.Equal(0.5f, figure.Get<Animator>()!.GetFloat("headRotation_horizontal"), 0.01f);
        figure.Get<MyLookingController>()!.SetPointOfInterestIndefinitely(new Vector3(1, 0, 10));
        Stage.Run(2);
        Assert.Equal(-0.5f, figure.Get<Animator>()!.GetFloat("headRotation_horizontal"), 0.01f);
    }

    [Fact]
    public void It_looks_around_again_when_the_time_is_up_or_the_target_is_gone()
    {
        MyLookingController look = figure.Get<MyLookingController>()!;
        SceneObject butterfly = Stage.Scenes.Active.Create("Butterfly");
        look.SetTemporaryObjectOfInterest(butterfly.Transform, 1);
        Stage.Run(0.9f);
        Assert.Same(butterfly.Transform, look.ObjectOfInterest);
        // Together the two runs last 1.1, just past the 1 that was granted, and the target is
        // dropped.
        Stage.Run(0.2f);
        Assert.Null(look.ObjectOfInterest);
        look.SetObjectOfInterestIndefinitely(butterfly.Transform);
        Stage.Run(5);
        // An indefinite target outlasted the run of 5, so it is the destruction that ends the
        // interest, noticed within one step.
        butterfly.Destroy();
        Stage.Step();
        Assert.Null(look.ObjectOfInterest);
        look.Stop();
        // No frame runs after Stop, so the head must be straight at once, without easing back.
        Assert.Equal(0, figure.Get<Animator>()!.GetFloat("headRotation_horizontal"));
    }

    [Fact]
    public void Eyes_blink_for_a_moment_every_few_seconds()
    {
        int closed = 0;
        int blinks = 0;
        bool wasClosed = false;
        for (int frame = 0; frame < 60 * 60; frame++)
        {
            Stage.Step();
            bool isClosed = figure.Get<MeshRenderer>()!.Overrides.GetTexture(Picture) == Closed;
            closed += isClosed ? 1 : 0;
            // A blink counts on the frame where the eyes close, while closed counts each frame
            // they stay shut; their quotient is the mean length in frames.
            blinks += isClosed && !wasClosed ? 1 : 0;
            wasClosed = isClosed;
        }

        // Over 3600 frames this allows one blink every 150 to 300 frames.
        Assert.InRange(blinks, 12, 24);
        Assert.InRange((float)closed / blinks, 5, 8);
    }

    [Fact]
    public void A_bone_leafs_through_the_faces()
    {
        figure.Find("Neck")!.Transform.LocalPosition = new Vector3(0.01f, -0.02f, 0);
        Stage.Step();
        // The bone's small shift is multiplied by 100, with x mirrored: 0.01 becomes -1 and -0.02
        // becomes -2. The offset lands in the renderer's overrides.
        Assert.Equal(new Vector4(-1, -2, 0, 0), figure.Get<MeshRenderer>()!.Overrides.GetVector(new ShaderProperty("_Offset")));
    }
}
