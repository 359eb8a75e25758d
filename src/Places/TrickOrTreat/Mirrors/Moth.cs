/*
 * Makes moths that fly around a home of their own and move to a lit beam as soon as there is one.
 * AddTo spreads them over the room and gives them the shared BeamLight. In each frame OnUpdate
 * asks Favourite for a beam, steers towards a wandering point on it, and then fades the halo by
 * what light is near. A touch sets a short fright, during which the steering is left out and the
 * moth keeps its sudden speed.
 */
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Flutters about in the dark until there is light, and then along the beam, where it glows in its colour.</summary>
public sealed class Moth : Component
{
    private const float NearLight = 0.5f;
    private const float Hurry = 2.6f;

    private static readonly Model Look = new("Moth", make =>
    {
        Color fur = Color.FromHex("FFE6C4");
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Ball(new Vector3(0.05f, 0.1f, 0.05f), default, fur);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(0.025f, new Vector3(side * 0.03f, 0.08f, -0.04f), Bright.Ink);
            make.Tube([new(side * 0.02f, 0.1f, 0), new(side * 0.07f, 0.2f, -0.02f)], 0.01f, fur, steps: 1);
            // Wings are parts with their origin at the body, so turning them makes them beat from
            // there. OnStart finds them by these names.
            make.Part(side < 0 ? "Left wing" : "Right wing", default, wing =>
            {
                wing.Finish = Finish.Glowing;
                wing.Cutout([new(0, -0.05f), new(side * 0.16f, -0.13f), new(side * 0.2f, -0.02f), new(side * 0.27f, 0.15f),
                    new(side * 0.1f, 0.15f), new(0, 0.05f)], 0.015f, default, Color.FromHex("F4D8B8"), round: 0.005f);
            });
        }
    });

    [Required] public BeamLight? light;
    [Required] public Halo? halo;
    public Vector3 home;

    private Transform left = null!;
    private Transform right = null!;
    private Vector3 speed;
    /// <summary>
    /// A share from 0 to 1 rather than an index, as it is drawn without knowing how many beams
    /// there are.
    /// </summary>
    private float along;
    private float startled;

    /// <summary>
    /// Needs a count of 2 or more, because count - 1 divides. With 7, the homes are 2 apart from -6
    /// to 6, and the remainder by 3.2 scatters the heights: 2.4, 4.1, 2.6, 4.3 and so on.
    /// </summary>
    internal static void AddTo(Scene scene, BeamLight light, int count)
    {
        for (int i = 0; i < count; i++)
        {
            Vector3 home = new(-6 + i * 12f / (count - 1), 2.4f + i * 1.7f % 3.2f, Beam.Depth - 0.35f);
            SceneObject moth = Look.AddTo(scene, home);

            // Behind the mirrors: it must not take a touch that was meant for one.
            moth.AddTouchBox(new Vector3(0, 0, 1.6f), new Vector3(0.55f));
            moth.Add<AnswersTouch>(it => it.soundGroup = "sfx_tot_moth");
            Halo halo = new SceneObject("Glow", moth.Transform).Add<Halo>(it => it.size = 0);
            moth.Add<Moth>(it => (it.light, it.halo, it.home) = (light, halo, home));
        }
    }

    protected override void OnStart()
    {
        left = SceneObject.Find("Left wing")!.Transform;
        right = SceneObject.Find("Right wing")!.Transform;
        along = Rng.Range(0f, 1);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
        {
            startled = 1.2f;
            speed = new Vector3(Rng.Range(-5f, 5), Rng.Range(2f, 5), 0);
        }).AddTo(this);
    }

    protected override void OnUpdate()
    {
        startled = MathF.Max(0, startled - Time.Delta);
        // The home shifts the clock, so that the moths don't sway and flap in step.
        float time = Time.Now + home.X * 7;
        Beam? beam = Favourite();
        // The sine keeps the goal between 5 and 95 percent of the beam. Taking z from home holds
        // the moth in its own plane.
        Vector3 goal = beam == null ? home : Vector3.Lerp(beam.Origin, beam.End, 0.5f + 0.45f * MathF.Sin(time * 0.4f)) with { Z = home.Z };
        goal += new Vector3(MathF.Sin(time * 1.7f), MathF.Cos(time * 2.3f), 0) * (beam == null ? 0.7f : 0.22f);
        if (startled == 0)
        {
            // Twice the distance as speed, so it slows down on arrival. The cap of 2.6 takes hold
            // from 1.3 units away.
            Vector3 wanted = (goal - Transform.Position) * 2;
            speed = Vector3.Lerp(speed, wanted.Length() > Hurry ? wanted.Normalized() * Hurry : wanted, MathF.Min(1, Time.Delta * 3));
        }

        Transform.Position += speed * Time.Delta;
        float flap = 55 * MathF.Sin(time * 26);
        left.LocalEulerAngles = new Vector3(0, -flap, 0);
        right.LocalEulerAngles = new Vector3(0, flap, 0);
        Beam? near = light!.On(Transform.Position, NearLight);
        halo!.size = float.Lerp(halo.size, near == null ? 0 : 1.1f, MathF.Min(1, Time.Delta * 5));
        // Keeps the last colour when no beam is near, so the halo shrinks in that colour.
        halo.color = near?.Color ?? halo.color;
    }

    /// <summary>Each has another part of the beam that it likes best, and takes another if that one is dark.</summary>
    private Beam? Favourite()
    {
        List<Beam> beams = light!.beams;
        // With 8 beams and a share of 0.6 it starts at 4 and tries 5, 6, 7, 0 to 3. A share of 1
        // wraps round to 0, and an empty list gives null.
        int first = (int)(along * beams.Count);
        for (int i = 0; i < beams.Count; i++)
        {
            Beam beam = beams[(first + i) % beams.Count];
            if (beam.Reach > 1)
            {
                return beam;
            }
        }

        return null;
    }
}
