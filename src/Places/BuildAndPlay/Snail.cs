/*
 * Sets out four snails that crawl to and fro around the spot where they started and hide for a
 * moment when touched. OnStart remembers that spot and subscribes to touches and frames. GoIn and
 * Crawl both change the scale of the body, and insideUntil keeps them apart: Crawl stands still
 * until that time has passed.
 */
using R3;

namespace Bravonauts.Places.BuildAndPlay;

/// <summary>A snail with a round brick for a house. It has all the time in the world; touched, it goes in for a moment.</summary>
public sealed class Snail : Component
{
    private const float Speed = 0.16f;
    private const float SecondsInside = 1.6f;

    private static readonly Model Look = new("Snail", make =>
    {
        Color skin = Color.FromHex("F7B98B");
        make.Part("Body", default, body =>
        {
            body.Ball(new Vector3(0.36f, 0.09f, 0.13f), new Vector3(0, 0.09f, 0), skin);
            body.Ball(new Vector3(0.12f, 0.15f, 0.12f), new Vector3(0.32f, 0.2f, 0), skin);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                body.Rod(new Vector3(0.35f, 0.3f, side * 0.05f), new Vector3(0.42f, 0.47f, side * 0.08f), 0.018f, skin);
                body.Ball(0.045f, new Vector3(0.42f, 0.49f, side * 0.08f), Bright.White);
                body.Ball(0.024f, new Vector3(0.445f, 0.5f, side * 0.08f - 0.028f), Bright.Ink);
            }
        });
        // The house is no part of "Body", so it keeps its size while the body shrinks into it.
        make.RoundBrick(1, 2, new Vector3(-0.04f, 0.12f, 0), Bright.Cherry);
    });

    private Transform body = null!;
    private float insideUntil;

    /// <summary>Turns back at this distance from its place.</summary>
    public float farthest = 3;

    public static void AddTo(Scene scene, float left)
    {
        for (int i = 0; i < 4; i++)
        {
            // The snails start 10.4 apart and turn about 3 from home, so their ways don't cross.
            SceneObject snail = Look.AddTo(scene, new Vector3(left + 5 + i * 10.4f, 0, -0.35f), 0, 1.25f);
            snail.AddTouchBox(new Vector3(0, 0.3f, 0), new Vector3(1, 0.7f, 0.6f));
            snail.Add<Snail>();
        }
    }

    protected override void OnStart()
    {
        body = SceneObject.Find("Body")!.Transform;
        float home = Transform.Position.X;
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => GoIn()).AddTo(this);
        Every.Frame.Subscribe(_ => Crawl(home)).AddTo(this);
    }

    private void GoIn()
    {
        insideUntil = Time.Now + SecondsInside;
        Transform.PlaySound("sfx_snail");
        // A second touch while it hides starts the pause anew. Without this, the earlier tween
        // would bring the body out too soon.
        body.KillTweens();
        body.ScaleTo(new Vector3(0.15f, 0.6f, 0.6f), 0.12f).Ease(Ease.OutQuad);
        // It waits 0.9 seconds and takes 0.7, so the body is whole again at 1.6, just when Crawl
        // takes over the scale.
        body.ScaleTo(1, 0.7f).Ease(Ease.OutBack).Delay(SecondsInside - 0.7f);
    }

    private void Crawl(float home)
    {
        if (Time.Now < insideUntil)
        {
            return;
        }

        bool isLookingRight = Transform.Right.X > 0;
        float way = Transform.Position.X - home;
        // The side it looks to counts as well as the distance. Once turned it is still too far
        // out, but it looks homeward and so crawls on instead of turning in every frame.
        if (isLookingRight ? way > farthest : way < -farthest)
        {
            Transform.Rotate(new Vector3(0, 180, 0));
            return;
        }

        // It stretches and follows.
        float stretch = MathF.Sin(Time.Now * 2.4f);
        Transform.Position += Transform.Right * (Speed * (1 + stretch) * Time.Delta);
        body.LocalScale = body.LocalScale with { X = 1 + stretch * 0.07f };
    }
}
