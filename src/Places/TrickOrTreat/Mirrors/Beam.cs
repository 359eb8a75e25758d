namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// How a part of the beam looks: it runs along its line instead of being there at once, the next part only starts when it has
/// arrived, light travels through it in waves, and its end glows.
/// </summary>
public sealed class Beam : LineForm
{
    /// <summary>In front of the mirrors, so that nobody hides it.</summary>
    public const float Depth = 0.9f;

    private const float Speed = 26;
    private const float Step = 0.4f;
    private const float SecondsOfFlare = 0.9f;
    private const float WaveLength = 1.7f;

    /// <summary>One for each part, from the lamp on: every mirror colours the light anew.</summary>
    internal static readonly IReadOnlyList<Color> Colors =
        [Color.FromHex("FFB36B"), Color.FromHex("A4E93A"), Color.FromHex("4CE8E0"), Color.FromHex("7FA4FF"), Color.FromHex("E88CFF"),
            Color.FromHex("FF8CB4"), Color.FromHex("FFE14D")];

    [Required] public LineRenderer? line;
    [Required] public Halo? end;

    /// <summary>Whose light this one sends on; none at the lamp.</summary>
    public Beam? before;

    private float size;
    private float flare;

    /// <summary>How far the light has come. 0 as long as there is none.</summary>
    public float Reach { get; private set; }

    public Vector3 Origin => line!.GetPoint(0);

    public Vector3 End => Origin + Way * Reach;

    public Color Color => end!.color;

    private bool HasArrived => Reach > 0 && Reach >= Length - 0.01f;

    private float Length => Vector3.Distance(line!.GetPoint(0), line.GetPoint(1));

    private Vector3 Way => (line!.GetPoint(1) - line.GetPoint(0)).Normalized();

    /// <param name="number">From the lamp on, which is 0.</param>
    public static Beam AddTo(SceneObject carrier, int number, Beam? before)
    {
        Color color = Colors[number % Colors.Count];
        Halo end = new SceneObject("End of the beam", carrier.Transform).Add<Halo>(it => (it.color, it.size) = (color, 0));
        LineRenderer core = AddLine(carrier, 0.17f, Color.Lerp(color, Color.White, 0.8f));
        Beam beam = carrier.Add<Beam>(it => (it.line, it.end, it.before) = (core, end, before));
        core.form = beam;
        foreach ((float width, float strength) in (ReadOnlySpan<(float, float)>)[(0.42f, 0.9f), (1.15f, 0.3f)])
        {
            AddLine(new SceneObject("Glow", carrier.Transform), width, color.WithAlpha(strength)).form = beam;
        }

        ParticleSystem dust = carrier.AddParticles("Glitter", default, glitter =>
        {
            (glitter.SharedMaterial, glitter.addsLight, glitter.ratePerSecond) = (EffectPictures.Twinkle, true, 9);
            glitter.spread = (0, 180);
            glitter.speed = (0.3f, 1.5f);
            glitter.radius = 0.1f;
            glitter.drag = 1.6f;
            (glitter.lifetime, glitter.size, glitter.spin) = ((0.4f, 0.9f), (0.1f, 0.34f), (-120, 120));
            (glitter.startColors, glitter.sizeOverLife) = (new Gradient(Color.White, color), Curve.Through((0, 0), (0.2f, 1), (1, 0)));
        });
        carrier.Add<SimpleLaser>(it => it.targetParticles = dust);
        return beam;
    }

    /// <summary>A bright wave runs through it.</summary>
    public void Flare() => flare = SecondsOfFlare;

    public override void Collect(LineRenderer line, List<StripPoint> strip)
    {
        if (Reach <= 0)
        {
            return;
        }

        int steps = (int)(Reach / Step) + 1;
        float wave = Time.Now * 5;
        for (int i = 0; i <= steps; i++)
        {
            float far = Reach * i / steps;
            float swell = 1 + 0.28f * MathF.Sin(far * MathF.Tau / WaveLength - wave) + size;
            strip.Add(new StripPoint(Origin + Way * far, line.startWidth * swell, line.startColor));
        }
    }

    protected override void OnLateUpdate()
    {
        bool isLit = line!.Enabled && line.PointCount == 2 && Length > 0.05f && before is not { HasArrived: false };
        Reach = isLit ? MathF.Min(Length, Reach + Speed * Time.Delta) : 0;
        flare = MathF.Max(0, flare - Time.Delta);
        size = 1.6f * MathF.Sin(flare / SecondsOfFlare * MathF.PI);
        end!.size = isLit ? 1.5f + 0.2f * MathF.Sin(Time.Now * 7) + size : 0;
        if (isLit)
        {
            end.Transform.Position = End;
        }
    }

    private static LineRenderer AddLine(SceneObject carrier, float width, Color color) => carrier.Add<LineRenderer>(it =>
    {
        (it.SharedMaterial, it.addsLight) = (EffectPictures.Beam, true);
        it.startWidth = width;
        it.endWidth = width;
        it.startColor = color;
        it.endColor = color;
    });
}
