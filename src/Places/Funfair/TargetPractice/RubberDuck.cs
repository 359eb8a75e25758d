/*
 * Builds a rubber duck out of coloured balls and lets it swim to and fro between two limits. AddTo
 * makes the object and hands it the limits, OnStart keeps the place where it begins, and OnUpdate
 * moves it from there. The left limit must not exceed the right one, or Math.Clamp throws.
 */
namespace Bravonauts.Places.Funfair;

/// <summary>Swims up and down the trough. It turns round where the water ends.</summary>
internal sealed class RubberDuck : Component
{
    private const float Pace = 0.32f;
    private const float Bob = 0.05f;

    private static readonly Model Look = new("Rubber duck", static make =>
    {
        make.IsOffGround = true;
        make.Ball(new Vector3(0.36f, 0.25f, 0.26f), new Vector3(0, 0.12f, 0), Bright.Sun);
        make.Ball(new Vector3(0.14f, 0.13f, 0.14f), new Vector3(-0.32f, 0.26f, 0), Bright.Sun);
        make.Ball(0.2f, new Vector3(0.2f, 0.45f, 0), Bright.Sun);
        make.Ball(new Vector3(0.13f, 0.05f, 0.1f), new Vector3(0.42f, 0.42f, 0), Bright.Tangerine);
        make.Ball(new Vector3(0.045f, 0.06f, 0.03f), new Vector3(0.27f, 0.51f, -0.17f), Bright.Ink);
        make.Ball(new Vector3(0.19f, 0.12f, 0.05f), new Vector3(-0.05f, 0.17f, -0.25f), Bright.Honey);
    });

    // Between them it swims.
    public float left;
    public float right;

    private Vector3 start;
    private float heading = 1;

    public static void AddTo(Scene scene, Vector3 place, float left, float right)
    {
        SceneObject duck = Look.AddTo(scene, place);
        duck.AddTouchBox(new Vector3(0, 0.35f, 0), new Vector3(1, 0.85f, 0.6f));
        duck.AnswerTouch("sfx_quack", Particles.Splash, new Vector3(0, 0.1f, -0.2f), swing: 16);
        duck.Add<RubberDuck>(it => (it.left, it.right) = (left, right));
    }

    protected override void OnStart() => start = Transform.Position;

    protected override void OnUpdate()
    {
        float x = Transform.Position.X + heading * Pace * Time.Delta;
        if (x < left || x > right)
        {
            heading = -heading;
            // The beak is modelled on the +X side, so a scale of 1 fits swimming right and -1
            // mirrors it.
            Transform.LocalScale = new Vector3(heading, 1, 1);
        }

        // The clamp sets it on the limit itself, so the next step leads inwards. Y is reckoned
        // from the start, so the bobbing never adds up.
        Transform.Position = start with { X = Math.Clamp(x, left, right), Y = start.Y + Bob * MathF.Sin(Time.Now * 2.1f + start.X) };
    }
}
