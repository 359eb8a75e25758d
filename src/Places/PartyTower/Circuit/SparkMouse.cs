/*
 * Builds a glowing star with a tail and two eyes and lets it run to and fro between left and
 * right. OnUpdate either rests, picks a new goal or takes a step, guided by goal, speed and
 * restsUntil. A touch doesn't remove it: Flee rewrites these three fields, and the next OnUpdate
 * runs on with them.
 */
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// A spark that has got out of the wires and scurries along the skirting like a mouse. It stops, looks about and runs on. Touched, it is
/// gone in a flash.
/// </summary>
internal sealed class SparkMouse : Component
{
    private const float Pace = 3.2f;
    private const float Flight = 13;

    private static readonly Model Look = new("Spark", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glowing;
        make.Cutout(Outlines.Star(0.34f, 7, 0.62f), 0.12f, new Vector3(0, 0.3f, 0), TowerLook.Lemon, round: 0.04f);
        make.Tube([new(-0.26f, 0.26f, 0.03f), new(-0.42f, 0.4f, 0.03f), new(-0.5f, 0.22f, 0.03f), new(-0.68f, 0.4f, 0.03f)],
            0.035f, TowerLook.Cyan, steps: 1);
        make.Finish = Finish.Shiny;
        // Puts the eyes at X -0.01 and 0.17, so both sit a little towards the front, away from the
        // tail.
        foreach (float side in (float[])[-1, 1])
        {
            make.Ball(new Vector3(0.05f, 0.07f, 0.03f), new Vector3(0.08f + side * 0.09f, 0.33f, -0.08f), Bright.Ink);
        }
    });

    /// <summary>Between these it runs to and fro.</summary>
    public float left;
    public float right;

    private float goal;
    private float speed = Pace;
    private float restsUntil;

    public static void AddTo(Scene scene, Vector3 place, float left, float right)
    {
        SceneObject mouse = Look.AddTo(scene, place);
        mouse.AddTouchBox(new Vector3(0, 0.35f, 0), new Vector3(1.1f, 0.9f, 0.5f));
        mouse.Add<SparkMouse>(it => (it.left, it.right) = (left, right));
    }

    protected override void OnStart()
    {
        // As it stands on its goal already, the first OnUpdate picks a rest and a real goal.
        goal = Transform.Position.X;
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Flee()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        Vector3 place = Transform.Position;
        if (Time.Now < restsUntil)
        {
            return;
        }

        // The exact comparison relies on MoveToward ending on the goal itself. The next goal is
        // drawn here but waits until the rest is over, and Pace ends any flight.
        if (place.X == goal)
        {
            restsUntil = Time.Now + Rng.Range(0.4f, 2.2f);
            (goal, speed) = (Rng.Range(left, right), Pace);
            return;
        }

        // The figure looks to the right, so -1 mirrors it for the way left. Its height swings
        // between 0.9 and 1.1.
        Transform.LocalScale = new Vector3(goal > place.X ? 1 : -1, 1 + 0.1f * MathF.Sin(Time.Now * 30), 1);
        Transform.Position = place with { X = Scalars.MoveToward(place.X, goal, speed * Time.Delta) };
    }

    private void Flee()
    {
        Transform.PlaySound("sfx_phpt_spark_mouse");
        // It flees to the end that is farther off: between -4 and 4, a mouse at 1 runs to -4. Zero
        // for restsUntil breaks off a rest.
        Particles.Sparkle.Spawn(Transform.Position, Quaternion.Identity);
        (goal, speed, restsUntil) = (Transform.Position.X > (left + right) / 2 ? left : right, Flight, 0);
    }
}
