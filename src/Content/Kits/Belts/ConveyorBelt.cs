/*
 * Builds a roller belt in a scene and lets a button start and stop it. AddTo makes the frame,
 * hangs a scaled object on it that holds the cloth, the collider and the SimpleConveyorBelt, and
 * returns that last component. The belt is not started here: BeltButton does that on its first
 * press, and without a button the caller has to use Begin and Stop on what AddTo returns. The
 * scene needs its FallActivity before AddTo runs.
 */
using System.Numerics;
using Bravonauts.Belts;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A belt on rollers that carries whoever and whatever is put on it. Its big button starts and stops it.</summary>
public static class ConveyorBelt
{
    private const float Height = 0.62f;
    private const float Thickness = 0.16f;
    private const float Breadth = 1.15f;

    /// <summary>One unit wide and deep, to be scaled as the belt is.</summary>
    private static readonly Mesh TopOfBelt = new("Belt")
    {
        Positions = [new(-0.5f, 0.52f, -0.5f), new(-0.5f, 0.52f, 0.5f), new(0.5f, 0.52f, 0.5f), new(0.5f, 0.52f, -0.5f)],
        Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
        TextureCoordinates = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
        Triangles = [0, 1, 2, 0, 2, 3],
    };

    /// <param name="place">Its middle, on the ground. It runs to the right. Best right below where fingers carry, so that all who are
    /// dropped land on it.</param>
    /// <param name="hasButton">Or else somebody else starts and stops it.</param>
    public static SimpleConveyorBelt AddTo(Scene scene, Standing place, RideColors colors, float length, bool hasButton = true)
    {
        SceneObject stand = Frame(length, colors.Frame).AddTo(scene, place);
        SceneObject belt = new("Belt", stand.Transform, new Vector3(0, Height, 0));
        // The scale makes the belt out of the unit mesh: its height of 0.52 becomes 0.52 * 0.16 =
        // 0.083, so the cloth lies about 0.70 above the ground.
        belt.Transform.LocalScale = new Vector3(length, Thickness, Breadth);
        belt.Add<BoxCollider>();
        // The picture repeats once per unit of length, so the stripes are as wide on a long belt
        // as on a short one.
        Material cloth = new("Belt", Shaders.Plastic) { MainTexture = Stripes(colors.Trim), MainTextureScale = new Vector2(length, 1) };
        cloth.Values.SetFloat("_Smoothness", 0);
        MeshRenderer look = belt.Add<MeshRenderer>(it => (it.mesh, it.SharedMaterial) = (TopOfBelt, cloth));
        SimpleConveyorBelt made = belt.Add<SimpleConveyorBelt>(it =>
        {
            (it.layer, it.MaxSpeed, it.distanceEffect) = (Layers.Everything, 1.4f, 0.14f);
            it.animation.Add(belt.Add<TextureOffsetConveyorBeltAnimation>(run => run.meshRenderer = look));
        });
        belt.Add<CarriesActors>(it => it.belt = made);
        PlaySetHandling.AddGreetings(belt, PlaySetHandling.Busy, Can.Wave, Can.Laugh, Can.Cheer);
        // Single throws unless the scene has exactly one FallActivity, inactive ones included.
        scene.FindAll<FallActivity>(includeInactive: true).Single().optionalEndStrategyObjects.Add(belt);
        stand.MakeTouchable();
        stand.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_roll", new Vector3(0, -0.06f, 0.04f)));
        if (hasButton)
        {
            // 0.7 in from the left end: x is -2.3 on a belt 6 long. At z 1.2 the post stands clear
            // of the rail, whose middle is at 0.635.
            AddButton(stand, made, new Vector3(0.7f - length / 2, 0, 1.2f), colors.Frame);
        }

        return made;
    }

    /// <summary>
    /// The first 0.3 of each unit is stripe, the rest ink. It must repeat, because the belt's
    /// material tiles it by the length.
    /// </summary>
    private static Texture Stripes(Color stripes) =>
        Dots.Picture("Belt stripes", 64, 8, place => place.X % 1 < 0.3f ? stripes : Bright.Ink, repeats: true);

    private static Model Frame(float length, Color frame) => new("Conveyor belt", make =>
    {
        foreach (float z in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Block(new Vector3(length + 0.3f, 0.24f, 0.1f), new Vector3(0, Height - 0.02f, z * (Breadth / 2 + 0.06f)), frame);
        }

        make.Block(new Vector3(length, 0.12f, Breadth), new Vector3(0, Height, 0), Bright.Ink);
        // One roller per whole unit and one more, centred by the truncated length: 5.5 gives six,
        // from -2.5 to 2.5.
        for (int i = 0; i <= (int)length; i++)
        {
            // Turned by 90 degrees, a roller runs along z from its foot, so it starts at half its
            // length: from -0.715 to 0.715.
            make.Can(0.09f, Breadth + 0.28f, new Vector3(i - (int)length / 2f, Height - 0.02f, -Breadth / 2 - 0.14f),
                Bright.Silver, new Vector3(90, 0, 0));
        }

        foreach (float x in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Block(new Vector3(0.2f, Height, Breadth), new Vector3(x * (length / 2 - 0.5f), Height / 2 - 0.05f, 0), frame);
        }
    });

    private static void AddButton(SceneObject stand, SimpleConveyorBelt belt, Vector3 place, Color color)
    {
        SceneObject post = Post(color).Make(stand.Transform, place);
        // The name must match the part in Post. It is a part of its own so that it can move while
        // the post stands still.
        SceneObject button = post.Find("Button")!;
        post.AddTouchBox(new Vector3(0, 0.9f, 0), new Vector3(0.9f, 1.6f, 0.9f));
        post.Add<BeltButton>(it => (it.belt, it.button) = (belt, button.Transform));
    }

    private static Model Post(Color color) => new("Belt button", make =>
    {
        make.Can(0.16f, 1.2f, default, color);
        make.Can(0.34f, 0.14f, new Vector3(0, 1.18f, 0), Bright.Ink);
        make.Part("Button", new Vector3(0, 1.3f, 0), it => it.Ball(new Vector3(0.27f, 0.17f, 0.27f), default, Bright.Leaf));
    });
}

/// <summary>Starts and stops a belt.</summary>
public sealed class BeltButton : Component
{
    [Required] public SimpleConveyorBelt? belt;
    [Required] public Transform? button;

    /// <summary>
    /// Follows its own presses only, so a belt that other code starts or stops gets out of step
    /// with it.
    /// </summary>
    private bool isOn;

    public void Press()
    {
        isOn = !isOn;
        button!.PunchPosition(new Vector3(0, -0.09f, 0), 0.3f, vibrato: 3);
        Transform.PlaySound("sfx_Zbv_byo_ui_button_on");
        if (isOn)
        {
            belt!.Begin();
        }
        else
        {
            belt!.Stop();
        }
    }

    /// <summary>
    /// Needs the touch component on the same object. The subscription ends with this component.
    /// </summary>
    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Press()).AddTo(this);
}
