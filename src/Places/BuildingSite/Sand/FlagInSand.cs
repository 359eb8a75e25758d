using System.Collections;
using quillory;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// First only a paper flag is seen, which cuts through the sand like a fin, round and round and ever nearer. Then the ground swells.
/// </summary>
public sealed class FlagInSand : Component
{
    /// <summary>It is seen from far away.</summary>
    private const float Size = 1.5f;
    private const float Farthest = 2.4f;
    private const float Rounds = 1.6f;
    private const float SecondsToSettle = 0.7f;

    /// <summary>The share of the time in which the flag is still on its way.</summary>
    private const float OnItsWay = 0.75f;

    private static readonly Model Flag = new("Flag in the sand", make =>
    {
        make.IsOffGround = true;
        make.Rod(new Vector3(0, -0.2f, 0), new Vector3(0, 0.95f, 0), 0.03f, Bright.Cream);
        make.Cutout([new(0, -0.2f), new(0.6f, 0.01f), new(0, 0.21f)], 0.035f, new Vector3(0.01f, 0.72f, 0), Bright.White, round: 0.012f);
        make.Cutout([new(0, -0.1f), new(0.29f, 0.005f), new(0, 0.11f)], 0.05f, new Vector3(0.01f, 0.72f, 0), Bright.Cherry, round: 0.012f);
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(0.42f, 0.2f, 0.3f), new Vector3(0, -0.02f, 0), Calm.Sand);
    });

    private static readonly Model Mound = new("Swelling sand", make =>
    {
        make.Finish = Finish.Dull;
        make.Turned([new(0, 0), new(1.5f, 0), new(0.9f, 0.42f), new(0.35f, 0.72f), new(0, 0.78f)], new Vector3(0, -0.04f, 0), Calm.Sand,
            round: 0.3f, low: Color.FromHex("D9BE85"));
        for (int i = 0; i < 7; i++)
        {
            Vector2 way = Sunflower.Way(i);
            make.Ball(0.2f + 0.03f * (i % 3), new Vector3(way.X * 1.1f, 0.12f, way.Y * 1.1f), Calm.Sand);
        }
    });

    private SceneObject flag = null!;
    private SceneObject mound = null!;
    private ParticleSystem trail = null!;

    public static FlagInSand AddTo(Scene scene)
    {
        FlagInSand made = scene.Create("Flag in the sand").Add<FlagInSand>();
        made.Transform.LocalScale = new Vector3(Size);
        made.flag = Flag.Make(made.Transform);
        made.mound = Mound.Make(made.Transform);
        made.flag.SetActive(false);
        made.mound.SetActive(false);
        made.trail = made.flag.AddParticles("Trail", default, sand =>
        {
            Particles.MakePuffs(sand);
            sand.ratePerSecond = 26;
            sand.spread = (20, 70);
            sand.speed = (0.6f, 1.6f);
            sand.size = (0.12f, 0.3f);
            (sand.towards, sand.lifetime, sand.gravity) = (Vector3.UnitY, (0.35f, 0.7f), 0.4f);
            sand.startColors = new Gradient(Color.FromHex("FBE2AC"), Color.FromHex("E2B877"));
        });
        return made;
    }

    /// <summary>It comes to this place, and is there when the time is over.</summary>
    public void Circle(Vector3 place, float seconds)
    {
        Transform.Position = place;
        StartRoutine(Approach(seconds));
    }

    /// <summary>Whoever was below is out.</summary>
    public void Burst()
    {
        flag.SetActive(false);
        mound.Transform.ScaleTo(new Vector3(1.25f, 0, 1.25f), SecondsToSettle).Ease(Ease.OutQuad).OnComplete(() => mound.SetActive(false));
    }

    private IEnumerator Approach(float seconds)
    {
        flag.SetActive(true);
        mound.SetActive(true);
        trail.Play();
        for (float time = 0; time < seconds; time += Time.Delta)
        {
            float share = time / seconds;
            float onWay = MathF.Min(1, share / OnItsWay);
            (float sine, float cosine) = MathF.SinCos(onWay * Rounds * MathF.Tau);
            float away = Farthest * (1 - onWay * onWay);

            // Flat, so that it never comes too near to the child, and out of the ground at first.
            flag.Transform.LocalPosition =
                new Vector3(cosine * away,
                    MathF.Min(0, share * 9 - 1) + 0.5f * mound.Transform.LocalScale.Y * (onWay * onWay), sine * away * 0.5f);

            // The cloth streams behind.
            flag.Transform.LocalEulerAngles = new Vector3(0, sine > 0 ? 0 : 180, 12 * MathF.Sin(time * 21));
            float swollen = Easing.Quadratic.In(share);
            float tremble = 1 + 0.06f * MathF.Sin(time * 47) * share;
            mound.Transform.LocalScale = new Vector3(swollen * tremble, swollen / tremble, swollen * tremble);
            yield return null;
        }

        trail.Stop();
    }
}
