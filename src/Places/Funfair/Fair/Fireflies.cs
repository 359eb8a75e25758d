/*
 * Scatters twelve touchable lights over the fair and moves them in each frame. AddTo builds them
 * and hands them to one component, which notes in OnStart where they are as their homes. From then
 * on OnUpdate picks a goal for each, either a swaying point round its home or a fixed point on the
 * wheel's rim. The spinner's IsActive, kept inverted in areLamps, decides between the two.
 */
using Bravonauts.Rides;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>They dance over the bushes. When the wheel's lamps have gone out, they sit down on its rim and shine in their place.</summary>
public sealed class Fireflies : Component
{
    private const int Count = 12;
    private const float Speed = 2.6f;
    private const float OnRim = 2.42f;

    [Required] public FerrisWheelSpinner? spinner;

    /// <summary>Each has a place of its own, over which it dances.</summary>
    [Required] public List<Transform> fireflies = [];

    private static readonly Model Look = new("Firefly", static make =>
    {
        (make.IsOffGround, make.CastsShadow) = (true, false);
        make.Ball(new Vector3(0.07f, 0.05f, 0.05f), default, Bright.Toffee);
        make.Bulb(0.085f, new Vector3(0.07f, -0.01f, 0), Color.FromHex("FFF3A0"));
    });

    private Vector3[] homes = [];
    private bool areLamps;

    public static void AddTo(Scene scene, FerrisWheelSpinner spinner)
    {
        var dice = new RandomSource(7);
        scene.Create("Fireflies").Add<Fireflies>(it => (it.spinner, it.fireflies) = (spinner, [.. Enumerable.Range(0, Count).Select(i =>
        {
            // Twelve columns, 1.15 apart and centred on zero: the first at -5.5 * 1.15 = -6.325,
            // the last at 6.325, each up to 0.4 off.
            SceneObject fly = Look.AddTo(scene,
                new Vector3((i - (Count - 1) / 2f) * 1.15f + dice.Range(-0.4f, 0.4f), dice.Range(0.9f, 3.4f), dice.Range(2.2f, 5.2f)));
            fly.AddTouchBox(default, new Vector3(0.55f));
            fly.AnswerTouch("sfx_fair_firefly", Particles.Sparkle);

            // So small a light flares up, or nobody would see it.
            fly.Get<AnswersTouch>()!.squash = new Vector3(0.9f);
            return fly.Transform;
        })]));
    }

    protected override void OnStart()
    {
        homes = [.. fireflies.Select(static fly => fly.Position)];
        spinner!.IsActive.Subscribe(isWhole => areLamps = !isWhole).AddTo(this);
    }

    protected override void OnUpdate()
    {
        Vector3 hub = spinner!.Transform.Position;
        for (int i = 0; i < fireflies.Count; i++)
        {
            Vector3 goal = homes[i];
            if (areLamps)
            {
                (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / fireflies.Count);
                // The half step puts the first 15 degrees from the top and the others 30 degrees
                // apart, when there are twelve.
                goal = hub + new Vector3(sine * OnRim, cosine * OnRim, -0.2f);
            }
            else
            {
                // An offset of 1.7 for each index keeps neighbours from swaying in step.
                float now = Time.Now * 0.7f + i * 1.7f;
                goal += new Vector3(MathF.Sin(now) * 0.6f, MathF.Sin(now * 1.7f) * 0.35f, MathF.Cos(now * 0.8f) * 0.4f);
            }

            // The step is capped by speed and frame time, so a change of goal becomes a flight and
            // not a jump.
            fireflies[i].Position = Vectors.MoveToward(fireflies[i].Position, goal, Speed * Time.Delta);
        }
    }
}
