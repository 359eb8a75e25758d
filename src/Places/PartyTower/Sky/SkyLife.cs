/*
 * Fills the sky with things that run by themselves. SkyScene first calls FillBackground, which
 * registers three kinds of far cloud with the endless background and has it generated. Once the
 * camera and the light exist, it calls AddTo, which hangs the rain on the eye, gives the drops to
 * the controller that also gets the day's lighting, and sets up four spawners of paper planes.
 * MakePlane and MakeRain supply the template and the particle settings for these.
 */
using Bravonauts.Backdrops;
using Bravonauts.TimeOfDay;

namespace Bravonauts.Places.PartyTower;

/// <summary>What goes on in the sky without the child: clouds far behind, paper planes, birds, rain at dusk.</summary>
internal static class SkyLife
{
    /// <summary>Behind Hummera, and still where a finger gets before it touches the sky.</summary>
    private const float BeforeTouchedSky = 1.4f;

    private static readonly Model PaperPlane = new("Paper plane", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        Color paper = Bright.White;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // One wing for each side, mirrored by the sign. The width shrinks with 1 - at.Y and is
            // 0 at the nose, where z is -0.9 + 2.1 = 1.2.
            make.Sheet(at => new Vector3(side * at.X * 0.9f * (1 - at.Y), at.X * 0.22f, -0.9f + at.Y * 2.1f), 4, 4,
                side < 0 ? paper : Color.FromHex("E4ECFF"), 0.03f);
        }

        // The keel hangs 0.42 deep at the tail and runs out to nothing at the nose.
        make.Sheet(static at => new Vector3(0, -at.X * 0.42f * (1 - at.Y), -0.9f + at.Y * 2.1f), 2, 4, Color.FromHex("FFB8D6"), 0.04f);
    });

    public static void AddTo(Scene scene, SceneLightingController day, Transform eye)
    {
        SceneObject rain = scene.Create("Rain", new Vector3(0, 13, 1));
        // Tied to the eye in x and y, so that the rain is there wherever she flies.
        rain.Add<FixPositionToTarget>(it => (it.target, it.lockX, it.lockY) = (eye, true, true));
        ParticleSystem drops = rain.AddParticles("Drops", default, MakeRain);
        scene.Create("Day").Add<PHPTFlyingBaloonLightingController>(it => (it.lightingController, it.rain) = (day, drops));

        // Most where the hunt begins, and some wherever she may get to. Each time at another height.
        foreach ((float reach, float speed) in (ReadOnlySpan<(float, float)>)[(15, 4), (15, 4.6f), (28, 5.2f), (44, 6.5f)])
        {
            scene.Create("Paper planes").Add<PHPTFlyingObjectSpawner>(it =>
            {
                it.objects = [new() { obj = MakePlane(), soundGroup = "sfx_phpt_paper_plane" }];
                it.initialPos = -reach;
                it.finalPos = reach;
                it.zPos = BeforeTouchedSky;
                it.speed = speed;
                // Grows with the reach: 15 gives 9, and 44 gives 26.4. Both stay inside half of
                // SkyScene's Size, 48 by 32.
                it.yOffset = reach * 0.6f;
                it.ease = Ease.InOutSine;
            });
        }
    }

    /// <summary>Far clouds. They repeat with the sky, so that nobody sees it jump.</summary>
    public static void FillBackground(InfiniteBackgroundController sky)
    {
        sky.backgroundParent = new SceneObject("Far clouds", sky.Transform).Transform;
        foreach ((int look, float depth, float size, float above,
            float alpha) in (ReadOnlySpan<(int, float, float, float, float)>)[(0, 44, 17, 32, 0.7f),
            (1, 40, 12, 16, 0.75f), (2, 24, 9, 16, 0.95f)])
        {
            var cloud = new SceneObject("Far cloud");
            cloud.Add<SpriteRenderer>(it =>
                (it.sprite, it.SharedMaterial, it.size) = (PaintedClouds.All[look], PartySky.Clouds, new Vector2(size, size * 0.5f)));
            // The spacing divides SkyScene's Size without a remainder: 96 / 32 = 3 across, and 64
            // / 32 = 2 or 64 / 16 = 4 upwards. With a spacing that doesn't, the pattern would no
            // longer meet itself where the sky repeats.
            sky.backgroundElements.Add(new()
            {
                prefab = cloud,
                zDepth = depth,
                spacing = new Vector3(32, above, 4),
                colors = [Color.White.WithAlpha(alpha), Color.FromHex("FFE6F0").WithAlpha(alpha), Color.FromHex("EAF2FF").WithAlpha(alpha)],
            });
        }

        // Has to come last, when the parent and the three kinds of cloud are in place.
        sky.GenerateBackground();
    }

    private static SceneObject MakePlane()
    {
        SceneObject plane = PaperPlane.Make(scale: 1.5f);
        plane.AddTouchBox(default, new Vector3(2, 1.4f, 2.4f));
        plane.AnswerTouch("sfx_phpt_paper_plane", Particles.Stars, swing: 40);
        return plane;
    }

    /// <summary>
    /// At 110 drops a second that live 1.8 seconds at the longest, about 198 are in the air at
    /// once, which stays below the maximum of 260. Even the slowest and shortest-lived falls 17 *
    /// 1.5 = 25.5 units.
    /// </summary>
    private static void MakeRain(ParticleSystem rain)
    {
        rain.SharedMaterial = EffectPictures.Soft;
        rain.ratePerSecond = 110;
        rain.area = new Vector3(46, 1, 5);
        rain.towards = -Vector3.UnitY;
        rain.spread = (0, 3);
        rain.speed = (17, 21);
        rain.lifetime = (1.5f, 1.8f);
        rain.size = (0.05f, 0.09f);
        rain.streak = 0.05f;
        (rain.maximum, rain.startColors) = (260, new Gradient(Color.White.WithAlpha(0.7f), Color.FromHex("CDE6FF").WithAlpha(0.7f)));
    }
}
