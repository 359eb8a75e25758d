/*
 * Builds a singing flower behind a band and moves it by two shares, song and fan. OnUpdate moves
 * song up while the band's IsMet holds and down otherwise; a touch sends fan down to Folded and
 * back to 1 by tween. Both ways end in Show, which works out the petals' angles and the mouth's
 * size afresh from the two shares and the clock. OnWake has to find the mouth and make the petals
 * before Show can run.
 */
using Bravonauts.Music;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>
/// A flower as high as a house, before which the band plays. As long as somebody does, it sways and sings along; a finger tickles it, and it
/// folds up.
/// </summary>
internal sealed class BandShell : Component
{
    /// <summary>
    /// Odd, so that one petal stands upright in the middle: i - Petals / 2 runs from -3 to 3.
    /// </summary>
    private const int Petals = 7;

    /// <summary>In degrees: from one petal to the next, and over the band.</summary>
    private const float BetweenPetals = 27, Lean = -10;
    private const float Height = 2.9f;

    /// <summary>How far a petal nods, in degrees, and radians a second.</summary>
    private const float Nod = 5, Tempo = 6.6f;
    private const float SecondsToFold = 0.3f, SecondsToOpen = 1.1f;

    /// <summary>A share of the whole fan.</summary>
    private const float Folded = 0.3f;

    private static readonly Color Lips = Color.FromHex("7A2A2A");
    private static readonly SceneObject Fluff = Particles.Feathers(ParkLook.Petal);
    private static readonly Model Red = Petal(ParkLook.Cherry, Color.FromHex("C9262F"));
    private static readonly Model White = Petal(Bright.Cream, ParkLook.Blossom);

    private static readonly Model Heart = new("Band shell", static make =>
    {
        make.Can(0.24f, Height, default, Bright.Leaf, round: 0.1f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Ball(new Vector3(1.5f, 0.16f, 0.5f), new Vector3(side * 1.35f, 0.55f, 0), Bright.Leaf, new Vector3(0, 0, side * 24));
            make.Ball(0.2f, new Vector3(side * 0.34f, Height + 0.5f, -0.55f), Bright.White);
            make.Ball(0.11f, new Vector3(side * 0.31f, Height + 0.5f, -0.69f), Bright.Ink);
        }

        make.Ball(new Vector3(1.1f, 1.1f, 0.6f), new Vector3(0, Height, -0.1f), Bright.Sun);
        make.Tube([new(-0.34f, Height + 0.18f, -0.66f), new(0, Height + 0.04f, -0.71f), new(0.34f, Height + 0.18f, -0.66f)], 0.04f, Lips);
        // A part of its own, because Show scales it alone. OnWake looks it up by this very name.
        make.Part("Mouth", new Vector3(0, Height - 0.02f, -0.69f), static mouth => mouth.Ball(new Vector3(0.25f, 0.2f, 0.06f), default, Lips));
    });

    [Required] public SomebodyPlays? band;

    private readonly List<Transform> petals = [];
    private Transform mouth = null!;
    /// <summary>
    /// From 0, silent and still, to 1, in full voice. It scales both the nodding and the mouth, so
    /// they fade together within a second.
    /// </summary>
    private float song;
    private float fan = 1;

    public static void AddTo(Scene scene, Vector3 place, SceneObject band)
    {
        SceneObject shell = Heart.AddTo(scene, place);
        shell.AddTouchBox(new Vector3(0, 2.9f, 0), new Vector3(6.4f, 4.4f, 0.8f));
        shell.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_boing_small");
        shell.Add<BandShell>(it => it.band = band.Get<SomebodyPlays>());
    }

    protected override void OnWake()
    {
        mouth = SceneObject.Find("Mouth")!.Transform;
        for (int i = 0; i < Petals; i++)
        {
            // Every other one lies behind.
            petals.Add((i % 2 == 0 ? Red : White).Make(Transform, new Vector3(0, Height, i % 2 == 0 ? 0.3f : 0.16f)).Transform);
        }

        Show();
    }

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
    {
        Fluff.Spawn(Transform.Position + new Vector3(0, Height + 2, -0.6f), Quaternion.Identity);
        Transform.KillTweens();
        Fan(Folded, SecondsToFold, Ease.OutQuad).OnComplete(() => Fan(1, SecondsToOpen, Ease.OutElastic));
    }).AddTo(this);

    protected override void OnUpdate()
    {
        float before = song;
        song = Math.Clamp(song + (band!.IsMet.Value ? Time.Delta : -Time.Delta), 0, 1);
        // The frame in which song falls to 0 is still drawn, or the mouth would stay open a crack.
        // After that nothing is done until somebody plays again.
        if (before > 0 || song > 0)
        {
            Show();
        }
    }

    /// <summary>
    /// Starts from whatever fan is at the moment. It calls Show itself, since OnUpdate doesn't
    /// while the flower is silent.
    /// </summary>
    private Tween<float> Fan(float share, float seconds, Ease ease) => Tweens.Value(() => fan, value =>
    {
        fan = value;
        Show();
    }, share, seconds).Ease(ease);

    private void Show()
    {
        for (int i = 0; i < Petals; i++)
        {
            // Odd petals are half a turn out of step, so neighbours sway against each other. For
            // the first petal the angle below is (0 - 3) * 27 = -81 degrees when open, and -24.3
            // when folded to 0.3.
            float nod = song * Nod * MathF.Sin(Time.Now * Tempo / 2 + i % 2 * MathF.PI);
            petals[i].LocalEulerAngles = new Vector3(Lean, 0, (i - Petals / 2) * BetweenPetals * fan + nod);
        }

        // Its height swings between 0.2 and 1 times song. At 0 it vanishes, and only the painted
        // smile is left.
        mouth.LocalScale = new Vector3(song, song * (0.6f + 0.4f * MathF.Sin(Time.Now * Tempo)), song);
    }

    /// <summary>
    /// The ball sits 2 above the model's origin, so turning the petal swings it round the flower's
    /// face instead of spinning it on the spot.
    /// </summary>
    private static Model Petal(Color color, Color low) => new($"Petal {color}", make =>
    {
        make.IsOffGround = true;
        make.Ball(new Vector3(0.92f, 1.45f, 0.16f), new Vector3(0, 2, 0), color, low: low);
    });
}
