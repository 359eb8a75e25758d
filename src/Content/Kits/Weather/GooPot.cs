using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Effects;
using Bravonauts.Handling;
using Bravonauts.Sounds;
using quillory;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A pot of goo. A tap makes it burp onto the screen.</summary>
public static class GooPot
{
    /// <summary>
    /// Where on the screen they land: around its middle, where all look at what burst, and above and below the faces of those who watch.
    /// The upper ones come first.
    /// </summary>
    private static readonly Vector2[] Places =
        [new(0.17f, 0.76f), new(0.86f, 0.8f), new(0.4f, 0.9f), new(0.64f, 0.87f), new(0.95f, 0.6f), new(0.04f, 0.58f), new(0.14f, 0.07f),
            new(0.84f, 0.08f), new(0.5f, 0.04f)];

    /// <summary>A bent streak and a spark below it: a window that mirrors in something wet.</summary>
    private static readonly Sprite Gloss = new(Dots.Shape("Gloss", 64, static place =>
    {
        float angle = MathF.Atan2(place.Y, place.X) - MathF.PI * 0.72f;
        float streak = Vector2.Distance(place,
            0.7f * new Vector2(MathF.Cos(Math.Clamp(angle, -0.6f, 0.5f) + MathF.PI * 0.72f),
                MathF.Sin(Math.Clamp(angle, -0.6f, 0.5f) + MathF.PI * 0.72f))) - 0.13f;
        return MathF.Min(streak, Vector2.Distance(place, new Vector2(-0.74f, -0.12f)) - 0.1f);
    }));

    private static readonly Sprite[] Pictures = [.. Enumerable.Range(1, 4).Select(number => new Sprite(Blot(number)))];

    /// <param name="colors">Of the goo, a new one each time.</param>
    public static SceneObject AddTo(Scene scene, Standing place, params List<Color> colors)
    {
        SceneObject pot = Shape(colors[0]).AddTo(scene, place);
        IConfigurableSplatterCanvas splatters = AddSplatters(scene);
        pot.AddTouchBox(new Vector3(0, 0.8f, 0), new Vector3(1.8f, 1.8f, 1.4f));
        pot.Add<BurpsGoo>(it => (it.splatters, it.colors) = (splatters, colors));
        return pot;
    }

    /// <summary>The canvas on which goo lands, for whoever throws it. A scene has only one.</summary>
    public static ConfigurableSplatterCanvasService AddSplatters(Scene scene, Color? color = null)
    {
        if (scene.FindAll<ConfigurableSplatterCanvasService>(includeInactive: true).FirstOrDefault() is { } present)
        {
            return present;
        }

        (SceneObject canvas, Image[] blots) = AddBlots(scene);
        return canvas.Add<ConfigurableSplatterCanvasService>(it =>
        {
            (it.splatterSprites, it.lifetime, it.splatterColor) = (blots, new Vector2(3, 5), color ?? Bright.Lime);
            it.splatterSound = new SoundData("sfx_Zbv_tot_pumpkin_ui_splatter", canvas.Transform, Follow: false, Delay: 0);
        });
    }

    /// <summary>For something that bursts once, and always in the same colour. It hits the upper half, so that one sees who cheers.</summary>
    public static SplatterCanvas AddBurst(Scene scene, Color color)
    {
        (SceneObject canvas, Image[] blots) = AddBlots(scene, Places.Length / 2 + 1, size: 240);
        Array.ForEach(blots, blot => blot.color = color);
        return canvas.Add<SplatterCanvas>(it => it.splatterSprites = blots);
    }

    private static (SceneObject Canvas, Image[] Blots) AddBlots(Scene scene, int? count = null, float size = 260)
    {
        Canvas canvas = scene.Create("Splatters").Add<Canvas>();
        return (canvas.SceneObject, [.. Enumerable.Range(0, count ?? Places.Length).Select(i => AddBlot(canvas, i, size))]);
    }

    private static Image AddBlot(Canvas canvas, int number, float size)
    {
        Image blot = canvas.AddElement<Image>("Splatter", size: new Vector2(size),
            author: image => (image.sprite, image.takesRays) = (Pictures[number % Pictures.Length], false));
        blot.Box.AnchorMin = blot.Box.AnchorMax = Places[number];
        Image light = blot.AddElement<Image>("Light", new Vector2(size * 0.32f), default, image => (image.sprite, image.takesRays) = (Gloss, false));
        light.SceneObject.Add<LightOnGoo>(it => (it.splatter, it.light, it.distance) = (blot, light, size * 0.12f));
        return blot;
    }

    /// <summary>A lumpy blob with a few thick arms, some of which run down, and drops beside it.</summary>
    private static Texture Blot(int number)
    {
        var dice = new RandomSource(number * 131);
        Vector3[] arms = [.. Enumerable.Range(0, 9)
            .Select(i => Drop(i * MathF.Tau / 9 + dice.Range(-0.3f, 0.3f), dice.Range(0.36f, 0.72f), dice.Range(0.1f, 0.2f)))];
        Vector3[] drops = [.. Enumerable.Range(0, 4)
            .Select(i => Drop(i * MathF.Tau / 4 + dice.Range(0, 1.2f), dice.Range(0.78f, 0.9f), dice.Range(0.04f, 0.09f)))];

        // Several hit the screen in one picture: that mustn't wait until they are painted, so they are small.
        return Dots.Picture($"Blot {number}", 128, 128, at =>
        {
            float distance = DistanceTo(at * 2 - Vector2.One);

            // Thick in the middle, and thin and dark where it bends down to the glass.
            float depth = Math.Clamp(-distance / 0.15f, 0, 1);
            float tone = float.Lerp(0.62f, 1, MathF.Sqrt(depth * (2 - depth)));
            return new Color(tone, tone, tone, Math.Clamp(0.5f - distance * 64, 0, 1));
        });

        static Vector3 Drop(float angle, float far, float size) => new(MathF.Cos(angle) * far, MathF.Sin(angle) * far, size);

        float DistanceTo(Vector2 place)
        {
            float distance = place.Length() - 0.42f;
            foreach (Vector3 arm in arms)
            {
                // Each hangs on a neck that gets thinner outwards.
                Vector2 end = arm.XY();
                float along = Math.Clamp(Vector2.Dot(place, end) / end.LengthSquared(), 0, 1);
                float neck = Vector2.Distance(place, end * along) - float.Lerp(0.24f, arm.Z * 0.7f, along);
                distance = SmoothMin(distance, MathF.Min(neck, Vector2.Distance(place, end) - arm.Z));
            }

            foreach (Vector3 drop in drops)
            {
                distance = MathF.Min(distance, Vector2.Distance(place, drop.XY()) - drop.Z);
            }

            return distance;
        }
    }

    private static float SmoothMin(float a, float b)
    {
        const float width = 0.14f;
        float near = MathF.Max(width - MathF.Abs(a - b), 0) / width;
        return MathF.Min(a, b) - near * near * width / 4;
    }

    private static Model Shape(Color goo) => new("Goo pot", make =>
    {
        make.Turned([new(0.35f, 0), new(0.75f, 0.25f), new(0.82f, 0.6f), new(0.62f, 1), new(0.7f, 1.08f)], default, Bright.Ink);
        make.Part("Goo", new Vector3(0, 1.02f, 0), it =>
        {
            it.Ball(new Vector3(0.6f, 0.24f, 0.6f), default, goo);
            it.Ball(0.16f, new Vector3(0.2f, 0.2f, -0.2f), goo);
            it.Ball(0.11f, new Vector3(-0.25f, 0.2f, -0.1f), goo);
        });
        foreach (float x in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Ball(0.12f, new Vector3(x * 0.82f, 0.75f, 0), Bright.Silver);
        }
    });
}

/// <summary>Light falls on a splatter from the upper left, however that is turned, and fades with it.</summary>
internal sealed class LightOnGoo : Component
{
    private const float Strength = 0.75f;

    [Required] public Image? splatter;
    [Required] public Image? light;

    /// <summary>From the splatter's middle.</summary>
    public float distance;

    protected override void OnLateUpdate()
    {
        Transform goo = splatter!.Transform;
        Transform.SetPositionAndRotation(goo.Position + new Vector3(-0.4f, 0.6f, 0) * distance * goo.WorldScale.X, Quaternion.Identity);
        light!.color = Color.White.WithAlpha(splatter.color.A * Strength);
    }
}

internal sealed class BurpsGoo : Component
{
    public IConfigurableSplatterCanvas? splatters;
    public List<Color> colors = [];

    private int next;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Burp()).AddTo(this);

    private void Burp()
    {
        Transform.CompleteTweens();
        Transform.PunchScale(new Vector3(0.14f, -0.2f, 0.14f), 0.5f, vibrato: 5);
        Transform.PlaySound("sfx_splat");
        Particles.PumpkinSplat.Spawn(Transform.Position + new Vector3(0, 1.3f, 0), Quaternion.Identity);
        splatters!.ShowSplatter(3, 6, colors[next++ % colors.Count]).Subscribe().AddTo(this);
    }
}
