/*
 * Keeps a row of balls at scale zero and lets a random one grow now and then. AddTo builds the
 * balls and OnStart wires touch, a slow timer and a check on each frame. Peep, Frighten and
 * HideInTime share hidesAt, which tells which balls are out; a touch and the end of the time both
 * lead to Hide.
 */
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Balls of dust that live under the belt. Now and then one peeps out; touched, it squeaks and is gone.</summary>
public sealed class DustBalls : Component
{
    /// <summary>
    /// Counted from the start of growing, so the 0.4 seconds of coming out are part of it.
    /// </summary>
    private const float SecondsOut = 2.6f;

    private static readonly Model Look = new("Dust ball", make =>
    {
        Color fluff = Color.FromHex("C9A9C4");
        make.IsOffGround = true;
        make.Finish = Finish.Dull;
        make.Ball(0.26f, default, fluff);
        for (int i = 0; i < 11; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 11);
            make.Rod(new Vector3(cosine * 0.2f, sine * 0.2f, 0), new Vector3(cosine * 0.36f, sine * 0.36f, 0.04f), 0.05f, fluff, endRadius: 0.015f);
        }

        make.Finish = Finish.Shiny;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The eyes are on the side of negative Z, where the camera is.
            make.Ball(0.085f, new Vector3(side * 0.1f, 0.05f, -0.21f), Bright.White);
            make.Ball(0.042f, new Vector3(side * 0.09f, 0.05f, -0.28f), Bright.Ink);
        }
    });

    [Required] public List<Transform> balls = [];

    /// <summary>
    /// Has an entry only while a ball is out: the time at which it must go.
    /// </summary>
    private readonly Dictionary<Transform, float> hidesAt = [];

    public static void AddTo(Scene scene, Vector3 place, float width, int count)
    {
        SceneObject home = scene.Create("Dust balls", place);
        home.Add<DustBalls>(it => it.balls = [.. Enumerable.Range(0, count).Select(i =>
        {
            // Puts each ball in the middle of its share of the width. Five balls over 6.8 stand
            // 1.36 apart, from -2.72 to 2.72.
            SceneObject ball = Look.Make(home.Transform, new Vector3(((i + 0.5f) / count - 0.5f) * width, 0, 0));
            ball.AddTouchBox(default, new Vector3(0.7f, 0.6f, 0.5f));
            ball.Transform.LocalScale = Vector3.Zero;
            return ball.Transform;
        })]);
    }

    protected override void OnStart()
    {
        foreach (Transform ball in balls)
        {
            ball.SceneObject.Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Frighten(ball)).AddTo(this);
        }

        // Comes round sooner than a ball hides, so two can be out at once.
        Every.Seconds(1.9f, first: 0.5f).Subscribe(_ => Peep(Rng.Pick(balls))).AddTo(this);
        Every.Frame.Subscribe(_ => HideInTime()).AddTo(this);
    }

    private void Peep(Transform ball)
    {
        // If the ball picked is already out, TryAdd fails and the turn passes: its time is not
        // prolonged.
        if (hidesAt.TryAdd(ball, Time.Now + SecondsOut))
        {
            ball.ScaleTo(1, 0.4f).Ease(Ease.OutBack);
            ball.PunchRotation(new Vector3(0, 0, 16), 1.6f, vibrato: 4);
        }
    }

    private void Frighten(Transform ball)
    {
        ball.PlaySound("sfx_squeak");
        Particles.DustPuff.Spawn(ball.Position, Quaternion.Identity);
        Hide(ball);
    }

    private void HideInTime()
    {
        // Goes over the list and not over hidesAt, from which Hide removes entries.
        foreach (Transform ball in balls)
        {
            if (hidesAt.TryGetValue(ball, out float end) && Time.Now >= end)
            {
                Hide(ball);
            }
        }
    }

    private void Hide(Transform ball)
    {
        hidesAt.Remove(ball);

        // Or it would go on coming out.
        ball.CompleteTweens();
        ball.ScaleTo(0, 0.15f).Ease(Ease.InQuad);
    }
}
