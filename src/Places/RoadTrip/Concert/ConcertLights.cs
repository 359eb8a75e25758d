/*
 * Lights the concert: a sky and sun made from Look, a lamp before the stage, and three spotlights
 * in different colours. They hang below the concert's object, so they go on and off with it.
 * DarkensRest puts out the scene's other suns meanwhile, StandsInForLamp makes up for the lamp at
 * low quality, and ChasesOthers swings the spotlights, each a little behind the one before.
 */
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>A warm light on the stage, and three spotlights that chase each other.</summary>
internal static class ConcertLights
{
    private static readonly SetLight Look = Lights.Stage with
    {
        SunStrength = 0.5f,
        SkyTop = Color.FromHex("3A2A78"),
        SkyBottom = Color.FromHex("E06A7E"),
        Haze = Color.FromHex("8A4A86"),
        HazeRange = new Vector2(30, 120),
        Above = Color.FromHex("9080B4"),
        Below = Color.FromHex("A0706C"),
        Front = Color.FromHex("8A7464"),
        Air = null,
    };

    public static void AddTo(SceneObject concert)
    {
        Scene scene = concert.Scene!;
        SceneLook sky = Look.AddTo(scene, width: 26);
        // Takes the last light in the scene as the one that Look has just added, so nothing may
        // add another light between these two lines.
        Light sun = scene.FindAll<Light>(includeInactive: true)[^1];
        foreach (Component part in (Component[])[sky, sun])
        {
            part.Transform.SetParent(concert.Transform, keepWorldPose: true);
        }

        concert.Add<DarkensRest>(it => it.own = sun);
        SceneObject front = new("Front light", concert.Transform, new Vector3(0, 13, -13));
        front.Transform.LookAt(ConcertStage.Middle + new Vector3(0, 1.5f, 5.5f));
        front.Add<Lamp>(lamp =>
        {
            lamp.color = Color.FromHex("FFE6C4");
            lamp.intensity = 0.5f;
            lamp.reach = 46;
            lamp.angle = 66;
        }).GoOutAtLowQuality();
        sun.SceneObject.Add<StandsInForLamp>();
        (float From, float To, Color Color)[] beams =
            [(-9, -5.5f, Color.FromHex("7FD6D8")), (0, -1, Color.FromHex("FFE14D")), (8, 5, Color.FromHex("FF7AB0"))];
        for (int i = 0; i < beams.Length; i++)
        {
            SceneObject spot = scene.AddSpotlight(ConcertStage.Middle + new Vector3(beams[i].From, 10.5f, 9),
                ConcertStage.Middle + new Vector3(beams[i].To, ConcertSet.Floor, 5.5f), beams[i].Color, width: 3.4f, strength: 0.8f);
            // Done before ChasesOthers is added, since that reads its rotation relative to the
            // parent as it wakes.
            spot.Transform.SetParent(concert.Transform, keepWorldPose: true);
            spot.Add<ChasesOthers>(it => it.number = i);
        }
    }
}

/// <summary>At low quality the lamp before the stage is out, and this sun takes over its light.</summary>
internal sealed class StandsInForLamp : Component
{
    private const float Intensity = 0.7f;

    private Light sun = null!;
    private float own;
    private float shadows;

    protected override void OnWake()
    {
        // Read before Shine first changes them; later changes of quality are reckoned from these
        // two values, so they don't add up.
        sun = Get<Light>()!;
        (own, shadows) = (sun.intensity, sun.shadowStrength);
    }

    protected override void OnStart()
    {
        Quality quality = Stage.Get<Quality>();
        // StartWith applies the present level at once, not just the next change.
        quality.Changed.StartWith(quality.Level).Subscribe(Shine).AddTo(this);
    }

    private void Shine(int level)
    {
        // Shadows stay as they are: the lamp throws none.
        sun.intensity = level > Quality.Low ? own : own + Intensity;
        // Keeps intensity times shadow strength the same. With an own intensity of 0.5, low
        // quality gives 1.2, and the shadow strength falls to 0.5 / 1.2, about 0.42 of what it
        // was.
        sun.shadowStrength = shadows * own / sun.intensity;
    }
}

/// <summary>A spotlight that is after the one before it, and never gets it.</summary>
internal sealed class ChasesOthers : Component
{
    private const float Reach = 13;
    private const float SecondsPerRound = 7;

    public int number;

    private Quaternion middle;

    /// <summary>
    /// The aim given by AddSpotlight, about which it swings.
    /// </summary>
    protected override void OnWake() => middle = Transform.LocalRotation;

    protected override void OnUpdate()
    {
        // Each hurries and hesitates in turn.
        float round = (float)(Time.Now / SecondsPerRound) - number * 0.22f;
        // Three waves in each round make the speed swing between about 0.06 and 1.94 times the
        // mean, so the light almost stops but doesn't turn back. Number 1 runs 0.22 of a round, or
        // 1.54 seconds, behind number 0.
        float way = MathF.Tau * (round + 0.05f * MathF.Sin(MathF.Tau * round * 3));
        // Up to 13 degrees to each side about the parent's upright axis, and 3 degrees of nodding
        // about its own. The nod is twice as fast, which draws a figure of eight.
        Transform.LocalRotation = Rotations.FromEuler(0, MathF.Sin(way) * Reach, 0) * middle * Rotations.FromEuler(MathF.Sin(way * 2) * 3, 0, 0);
    }
}

/// <summary>While it shines here, no other sun does.</summary>
internal sealed class DarkensRest : Component
{
    [Required] public Light? own;

    private readonly List<Light> others = [];

    protected override void OnEnable()
    {
        // Lights that are already off aren't noted, so OnDisable doesn't switch them on.
        others.AddRange(SceneObject.Scene!.FindAll<Light>().Where(light => light != own && light.Enabled));
        others.ForEach(static light => light.Enabled = false);
    }

    protected override void OnDisable()
    {
        others.ForEach(static light => light.Enabled = true);
        // Without this, the next OnEnable would add to the old list, and lights switched off in
        // between would come on again.
        others.Clear();
    }
}
