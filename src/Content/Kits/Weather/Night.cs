using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Darkness;
using Bravonauts.Effects;
using Bravonauts.Handling;
using Bravonauts.SceneServices;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A lamp that a tap switches off: it gets dark, everybody's eyes glow, and each finger becomes a torch. A tap on the lamp, or
/// leaving it behind, brings back the light.
/// </summary>
public static class Night
{
    /// <summary>What is on it is seen only by the camera of the dark.</summary>
    private static readonly int Shining = Layers.Named("Shining");

    private static readonly Sprite Glow = new(EffectPictures.Soft.MainTexture!);
    private static readonly Sprite Eye = new(EffectPictures.Dot.MainTexture!);

    private static readonly Model Lamp = new("Night lamp", make =>
    {
        make.Can(0.34f, 0.14f, default, Bright.Ink);
        make.Can(0.09f, 2.5f, default, Bright.Ink);
        make.Can(0.2f, 0.1f, new Vector3(0, 2.45f, 0), Bright.Ink);
        make.Ball(0.4f, new Vector3(0, 2.85f, 0), Calm.LampLight);
        make.Turned([new(0.5f, 0), new(0.12f, 0.28f), new(0, 0.3f)], new Vector3(0, 3.08f, 0), Bright.Cherry);
    });

    /// <param name="darkness">How little one sees of what nothing shines on; at 1 it is black.</param>
    public static DarknessController AddTo(Scene scene, Standing place, float darkness = 0.94f)
    {
        SceneObject lamp = Lamp.AddTo(scene, place);
        DarknessController night = AddDark(scene, lamp, darkness);
        SceneObject glow = AddLight(lamp.Transform, new Vector3(0, 2.4f, -0.5f), Glow, new Vector2(7.5f, 7.5f), Color.White);
        lamp.Add<LightSwitch>(it => (it.night, it.isDark, it.glow) = (night, night.isDarkActiveSceneEvent, glow.Get<FakeLight>()));
        lamp.AddTouchBox(new Vector3(0, 1.7f, 0), new Vector3(1.2f, 3.5f, 1));
        return night;
    }

    /// <summary>The same without a lamp, for places that say themselves when it gets dark.</summary>
    /// <param name="carrier">Carries the controller, and the eyes and torches.</param>
    public static DarknessController AddDark(Scene scene, SceneObject carrier, float darkness)
    {
        Camera main = scene.FindAll<MainCameraInstaller>(includeInactive: true).Single().toInstall!;
        SceneEvent isDark = new() { Name = "Is dark" };
        RenderTexture lights = new("Lights", 480, 270);
        carrier.Add<GlowingEyes>(it => (it.isDark, it.eyes) = (isDark, MakeEyes()));
        carrier.Add<Torches>(it => (it.isDark, it.torch) = (isDark, AddLight(null, default, Glow, new Vector2(3.4f, 3.4f), Color.White)));
        return carrier.Add<DarknessController>(it =>
        {
            (it.isDarkActiveSceneEvent, it.onDarkenSceneEvent, it.onLightenSceneEvent) =
                (isDark, new SceneEvent { Name = "Darkens" }, new SceneEvent { Name = "Lightens" });
            (it.darknessCamera, it.darknessTexture) = (AddEyeFor(main, lights), lights);
            it.darknessPlaneObject = AddPlane(scene, main, lights, darkness);
        });
    }

    /// <summary>Somebody or something that shines in the dark, whichever way it looks.</summary>
    public static void LetShine(this SceneObject lamp, Vector3 place, float size) =>
        AddLight(lamp.Transform, place, Glow, new Vector2(size), Color.White)
            .Add<Billboarding>(it => (it.useCamera, it.doBillboard) = (true, true));

    /// <summary>Sees the lights from where the main camera is.</summary>
    private static Camera AddEyeFor(Camera main, RenderTexture lights)
    {
        main.layerMask &= ~(1 << Shining);
        SceneObject eye = new("Camera of the dark", main.Transform);
        Camera camera = eye.Add<Camera>(it =>
        {
            (it.layerMask, it.target, it.depth) = (1 << Shining, lights, main.depth - 1);
            (it.clear, it.backgroundColor, it.fieldOfView) = (ClearMode.Color, Color.Black, main.fieldOfView);
        });
        eye.Add<SeesTheSame>(it => (it.own, it.other) = (camera, main));
        return camera;
    }

    private static SceneObject AddPlane(Scene scene, Camera main, RenderTexture lights, float darkness)
    {
        SceneObject plane = scene.Create("Darkness");
        Material dark = new("Darkness", Shaders.Darkness) { MainTexture = lights };
        dark.Values.SetColor("darknessColor", new Color(0.03f, 0.035f, 0.13f, darkness));
        plane.Add<MeshRenderer>(it => (it.SharedMaterial, it.castsShadow, it.sortingOrder) = (dark, false, 100));

        // Before all that stands there, and all that a finger lifts.
        plane.Add<DrawPlaneOverScreen>(it => (it.cameraToDrawOver, it.planeOffset) = (main, new Vector3(0, 3, -8)));
        return plane;
    }

    private static SceneObject AddLight(Transform? parent, Vector3 place, Sprite picture, Vector2 size, Color color)
    {
        SceneObject light = new("Light", parent, place) { Layer = Shining };
        light.Add<SpriteRenderer>(it => (it.sprite, it.size, it.color) = (picture, size, color));
        light.Add<FakeLight>();
        return light;
    }

    private static SceneObject MakeEyes()
    {
        SceneObject eyes = new("Glowing eyes");
        foreach (float x in (ReadOnlySpan<float>)[-0.13f, 0.13f])
        {
            AddLight(eyes.Transform, new Vector3(x, 0, 0), Eye, new Vector2(0.17f, 0.24f), Color.FromHex("FFD400"));
        }

        return eyes;
    }
}

/// <summary>Keeps a camera's view as wide and as high as another one's, whatever shape the window takes.</summary>
internal sealed class SeesTheSame : Component
{
    [Required] public Camera? own;
    [Required] public Camera? other;

    protected override void OnLateUpdate() => (own!.fieldOfView, own.Aspect) = (other!.fieldOfView, other.Aspect);
}

/// <summary>Taps switch between day and night. Out of the picture it is always day.</summary>
internal sealed class LightSwitch : Component
{
    private const float FadeSpeed = 2;

    [Required] public DarknessController? night;
    [Required] public SceneEvent? isDark;
    [Required] public FakeLight? glow;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private bool IsDark => sceneEvents.IsOn(isDark);

    protected override void OnStart()
    {
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Switch()).AddTo(this);
        Every.Seconds(0.5f).Where(_ => IsDark && !mainCamera.Sees(Transform.Position)).Subscribe(_ => Switch()).AddTo(this);
    }

    private void Switch()
    {
        Transform.PlaySound("sfx_Zbv_lightSwitch");
        Transform.PunchScale(new Vector3(0.04f, -0.05f, 0.04f), 0.35f, vibrato: 5);
        if (IsDark)
        {
            night!.Lighten(FadeSpeed);
        }
        else
        {
            night!.Darken(FadeSpeed);
            glow!.FadeInScale(0.6f);
        }
    }
}

/// <summary>Gives everybody with a face eyes that glow in the dark, and that blink.</summary>
internal sealed class GlowingEyes : Component
{
    private const float SecondsOfBlink = 0.14f;

    /// <summary>1 for a look straight into the camera.</summary>
    private const float LeastFacing = 0.45f;

    [Required] public SceneEvent? isDark;

    /// <summary>The template of a pair.</summary>
    [Required] public SceneObject? eyes;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    private readonly List<Transform> pairs = [];

    protected override void OnStart() => castingService.ActorsStream()
        .Where(static actor => actor.Has(Traits.Humanoid) && actor.GetActorComponent<IAnchoringComponent>()?.Anchors.Contains("face") == true)
        .Subscribe(GiveEyes).AddTo(this);

    /// <summary>Nothing covers what shines: the eyes of whoever looks aside would hang beside the head.</summary>
    protected override void OnLateUpdate()
    {
        for (int i = 0; i < pairs.Count; i++)
        {
            bool isSeen = Vector3.Dot(pairs[i].Forward, Vector3.Normalize(mainCamera.Transform.Position - pairs[i].Position)) > LeastFacing;
            pairs[i].LocalScale = pairs[i].LocalScale with { X = isSeen ? 1 : 0 };
        }
    }

    private void GiveEyes(IActor actor)
    {
        Transform pair = eyes!.Spawn().Transform;
        pairs.Add(pair);
        actor.OnDestroyed.Subscribe(_ => pairs.Remove(pair)).AddTo(this);
        actor.GetActorComponent<IAnchoringComponent>()!.SetChild(pair, "face");
        (pair.LocalPosition, pair.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        Every.Seconds(Rng.Range(2f, 5f)).Until(actor.OnDestroyed).Where(_ => sceneEvents.IsOn(isDark))
            .Subscribe(_ => pair.ScaleYTo(0.05f, SecondsOfBlink).Repeat(2, TweenLoop.Yoyo)).AddTo(this);
    }
}

/// <summary>Lets each finger on the screen shine while it is dark.</summary>
internal sealed class Torches : Component
{
    /// <summary>How far from the camera the light falls.</summary>
    private const float Distance = 11;

    [Required] public SceneEvent? isDark;
    [Required] public SceneObject? torch;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private readonly List<SceneObject> torches = [];

    protected override void OnLateUpdate()
    {
        int used = 0;
        if (sceneEvents.IsOn(isDark))
        {
            foreach (Pointer finger in Stage.Get<Pointers>().All)
            {
                Shine(finger, ref used);
            }
        }

        for (int i = used; i < torches.Count; i++)
        {
            torches[i].SetActive(false);
        }
    }

    private void Shine(Pointer finger, ref int used)
    {
        if (!finger.IsHeld)
        {
            return;
        }

        if (used == torches.Count)
        {
            torches.Add(torch!.Spawn());
        }

        SceneObject light = torches[used++];
        light.SetActive(true);
        light.Transform.Position = mainCamera.ScreenToWorld(new Vector3(finger.Position, Distance));
    }
}
