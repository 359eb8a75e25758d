/*
 * Keeps three cogs rolling to and fro along a strip of floor. AddTo builds them under one home
 * object and sets the strip in that object's own coordinates. OnStart then gives each cog a signed
 * speed, in the same order as the list of cogs, and OnUpdate moves and turns them by it. A touch
 * changes nothing but the speed, sound and sparkles aside; the next updates do the rest.
 */
using Bravonauts.InView;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Cogs that roll along the skirting on business of their own. Touched, one hops and rolls back.</summary>
internal sealed class RollingCogs : Component
{
    private static readonly Model[] Looks = [Cog(0.42f, RobotLook.Orange), Cog(0.3f, RobotLook.Yellow), Cog(0.36f, Bright.Sky)];

    [Required] public List<Transform> cogs = [];

    /// <summary>As far as they roll, to the left and to the right.</summary>
    public Vector2 way;

    /// <summary>
    /// Units per second, with the sign as direction. The index is that of the cog, and OnUpdate
    /// relies on OnStart having filled it.
    /// </summary>
    private readonly List<float> speeds = [];

    /// <param name="place">The middle of their way.</param>
    public static void AddTo(Scene scene, Vector3 place, float width)
    {
        SceneObject home = scene.Create("Rolling cogs", place);
        home.Add<RollingCogs>(it =>
        {
            it.way = new Vector2(-width / 2, width / 2);
            it.cogs = [.. Looks.Select((look, i) =>
            {
                float radius = look.Bounds.Size.Y / 2;
                // Its centre is one radius up, so it stands on the floor. The small steps in z
                // keep cogs that pass each other from sharing one plane.
                SceneObject cog = look.Make(home.Transform, new Vector3((i - 1) * width * 0.27f, radius, i * 0.02f));
                cog.AddTouchBox(default, new Vector3(2.2f * radius, 2.2f * radius, 0.3f));

                // It rolls on, and comes out again.
                cog.Add<MayBeHidden>();
                return cog.Transform;
            })];
        });
    }

    protected override void OnStart()
    {
        for (int i = 0; i < cogs.Count; i++)
        {
            // The handler needs its own copy: i is shared by the whole loop and would be
            // cogs.Count by the time of a touch.
            int number = i;
            speeds.Add((i % 2 == 0 ? 1 : -1) * (0.5f + 0.17f * i));
            cogs[i].SceneObject.Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Startle(number)).AddTo(this);
        }
    }

    protected override void OnUpdate()
    {
        for (int i = 0; i < cogs.Count; i++)
        {
            Vector3 place = cogs[i].LocalPosition;
            if (place.X < way.X || place.X > way.Y)
            {
                // Points the speed at the middle instead of flipping it, so a cog that is still
                // outside in the next frame doesn't turn round again.
                speeds[i] = MathF.CopySign(speeds[i], (way.X + way.Y) / 2 - place.X);
            }

            // Frightened ones calm down.
            speeds[i] = MathF.CopySign(Scalars.Lerp(MathF.Abs(speeds[i]), 0.5f + 0.17f * i, Time.Delta), speeds[i]);
            cogs[i].LocalPosition = place with { X = place.X + speeds[i] * Time.Delta };
            // Way divided by radius is the angle in radians, and the height of the centre serves
            // as radius: at 0.5 high, 0.5 units make about 57 degrees. Whoever lifts a cog changes
            // its turning too.
            cogs[i].LocalEulerAngles = new Vector3(0, 0, cogs[i].LocalEulerAngles.Z - float.RadiansToDegrees(speeds[i] * Time.Delta / place.Y));
        }
    }

    private void Startle(int number)
    {
        Transform cog = cogs[number];
        cog.PlaySound("sfx_vtdt_cog");
        Particles.Sparkle.Spawn(cog.Position, Quaternion.Identity);
        // Back the other way at 3 units per second: cog 1 goes from -0.67 to 3. OnUpdate then
        // brings it down to 0.67 but keeps the new direction.
        speeds[number] = -MathF.CopySign(3, speeds[number]);
    }

    private static Model Cog(float radius, Color color) => new("Cog", make =>
    {
        make.IsOffGround = true;
        make.Cutout(RobotLook.Cog(radius, 9, 0.2f), 0.14f, default, color, round: 0.03f);
        make.Can(radius * 0.55f, 0.05f, new Vector3(0, 0, -0.06f), Bright.Cream, new Vector3(-90, 0, 0), round: 0.02f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(radius * 0.14f, new Vector3(side * radius * 0.2f, radius * 0.08f, -0.12f), Bright.Ink);
        }
    });
}
