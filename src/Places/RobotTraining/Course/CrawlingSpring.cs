/*
 * Makes a spring that creeps to and fro along x between two limits. AddTo builds it, gives it a
 * touch box and sets the limits; from then on OnUpdate moves it in pulses and turns it at the
 * ends, while a touch flips the same heading.
 */
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>A spring that crawls like a caterpillar. Touched, it shoots up and goes on the other way.</summary>
internal sealed class CrawlingSpring : Component
{
    private const float Speed = 0.5f;
    private const float StepsPerSecond = 0.8f;

    private static readonly Model Look = new("Crawling spring", make =>
    {
        // Fifty points, 0.8 radians apart, make a coil of a good six turns from -0.6 to 0.58. The
        // head is at positive x, which is forwards at heading 1.
        make.Tube([.. Enumerable.Range(0, 50)
            .Select(static i => new Vector3((i - 25) * 0.024f, 0.24f + MathF.Cos(i * 0.8f) * 0.2f, MathF.Sin(i * 0.8f) * 0.2f))],
            0.035f, RobotLook.Orange, steps: 2);
        make.Ball(0.2f, new Vector3(0.7f, 0.26f, 0), RobotLook.Yellow);
        make.Ball(0.05f, new Vector3(0.72f, 0.34f, -0.17f), Bright.Ink);
        make.Ball(0.05f, new Vector3(0.84f, 0.34f, -0.12f), Bright.Ink);
    });

    /// <summary>As far as it crawls, to the left and to the right.</summary>
    public Vector2 way;

    private int heading = 1;
    private float time;

    public static void AddTo(Scene scene, Vector3 place, float width)
    {
        SceneObject spring = Look.AddTo(scene, place);
        spring.AddTouchBox(new Vector3(0.1f, 0.3f, 0), new Vector3(1.8f, 0.8f, 0.6f));
        // World positions, like those OnUpdate compares: place 4 and width 6 give 1 to 7.
        spring.Add<CrawlingSpring>(it => it.way = new Vector2(place.X - width / 2, place.X + width / 2));
    }

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
    {
        heading = -heading;
        Transform.PlaySound("sfx_vtdt_spring");
        // Ends a punch still under way, so that quick touches do not start from a distorted scale.
        Transform.CompleteTweens();
        Transform.PunchScale(new Vector3(-0.3f, 0.9f, 0), 0.6f, vibrato: 5);
    }).AddTo(this);

    protected override void OnUpdate()
    {
        time += Time.Delta;
        float x = Transform.Position.X;
        if (x < way.X || x > way.Y)
        {
            // Set by side rather than flipped, or a spring still outside in the next frame would
            // turn back again.
            heading = x < way.X ? 1 : -1;
        }

        // It pulls itself together, and then stretches ahead.
        float stretch = MathF.Sin(time * StepsPerSecond * MathF.Tau);
        // Moves only in the positive half of the sine. A step lasts 1.25 seconds, peaks at 1 unit
        // per second and covers about 0.4 units.
        Transform.Position += new Vector3(heading * Speed * MathF.Max(0, stretch) * 2 * Time.Delta, 0, 0);
        Transform.LocalEulerAngles = new Vector3(0, heading > 0 ? 0 : 180, 0);
    }
}
