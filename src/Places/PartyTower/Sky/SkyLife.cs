using Bravonauts.Backdrops;
using Bravonauts.Content;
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
            make.Sheet(at => new Vector3(side * at.X * 0.9f * (1 - at.Y), at.X * 0.22f, -0.9f + at.Y * 2.1f), 4, 4, side < 0 ? paper : Color.FromHex("E4ECFF"), 0.03f);
        }

        make.Sheet(static at => new Vector3(0, -at.X * 0.42f * (1 - at.Y), -0.9f + at.Y * 2.1f), 2, 4, Color.FromHex("FFB8D6"), 0.04f);
    });

    public static void AddTo(Scene scene, SceneLightingController day, Transform eye)
    {
        SceneObject rain = scene.Create("Rain", new Vector3(0, 13, 1));
        rain.Add<FixPositionToTarget>(it => (it.target, it.lockX, it.lockY) = (eye, true, true));
        ParticleSystem drops = rain.AddParticles("Drops", default, MakeRain);
        scene.Create("Day").Add<PHPTFlyingBaloonLightingController>(it => (it.lightingController, it.rain) = (day, drops));

        // Most where the hunt begins, and some wherever she may get to. Each time at another height.
        foreach ((float reach, float speed) in (ReadOnlySpan<(float, float)>)[(15, 4), (15, 4.6f), (28, 5.2f), (44, 6.5f)])
        {
            scene.Create("Paper planes").Add<PHPTFlyingObjectSpawner>(it =>
            {
                it.objects = [new() { obj = MakePlane(), soundGroup = "sfx_phpt_paper_plane" }];
                (it.initialPos, it.finalPos, it.zPos, it.speed, it.yOffset, it.ease) = (-reach, reach, BeforeTouchedSky, speed, reach * 0.6f, Ease.InOutSine);
            });
        }
    }

    /// <summary>Far clouds. They repeat with the sky, so that nobody sees it jump.</summary>
    public static void FillBackground(InfiniteBackgroundController sky)
    {
        sky.backgroundParent = new SceneObject("Far clouds", sky.Transform).Transform;
        foreach ((float depth, float size, float apart, float alpha) in (ReadOnlySpan<(float, float, float, float)>)[(40, 13, 16, 0.55f), (24, 8, 19.2f, 0.85f)])
        {
            var cloud = new SceneObject("Far cloud");
            cloud.Add<SpriteRenderer>(it => (it.sprite, it.SharedMaterial, it.size) = (FarCloud, SkyDome.Clouds, new Vector2(size, size * 0.5f)));
            sky.backgroundElements.Add(new()
            {
                prefab = cloud,
                zDepth = depth,
                spacing = new Vector3(apart, 16, 4),
                colors = [Color.White.WithAlpha(alpha), Color.FromHex("FFE6F0").WithAlpha(alpha), Color.FromHex("EAF2FF").WithAlpha(alpha)],
            });
        }

        sky.GenerateBackground();
    }

    /// <summary>Round heaps on a level line, lit from the upper left.</summary>
    private static readonly Sprite FarCloud = new(Dots.Picture("Far cloud", 256, 128, static at =>
    {
        Vector2 place = at * new Vector2(1, 0.5f);
        (float solid, float nearest, Vector3 side) = (0, float.MinValue, default);
        foreach ((float x, float y, float radius) in (ReadOnlySpan<(float, float, float)>)[(0.15f, 0.13f, 0.09f), (0.29f, 0.2f, 0.14f), (0.49f, 0.26f, 0.19f), (0.69f, 0.19f, 0.14f), (0.84f, 0.13f, 0.09f)])
        {
            Vector2 fromMiddle = (place - new Vector2(x, y)) / radius;
            float away = fromMiddle.Length();
            solid = MathF.Max(solid, Math.Clamp((1 - away) * radius * 90, 0, 1));
            float towardsChild = MathF.Sqrt(MathF.Max(0, 1 - away * away));

            // Balls at the sides lie before those in the middle.
            if (away < 1 && towardsChild * radius + MathF.Abs(x - 0.49f) * 0.25f is float near && near > nearest)
            {
                (nearest, side) = (near, new Vector3(fromMiddle, towardsChild));
            }
        }

        float light = Math.Clamp(0.5f + 0.62f * Vector3.Dot(side, Vector3.Normalize(new Vector3(-0.5f, 0.8f, 0.45f))), 0, 1);
        return Color.Lerp(Color.FromHex("B4AEE0"), Color.White, light).WithAlpha(solid * Math.Clamp((at.Y - 0.1f) * 9, 0, 1));
    }));

    private static SceneObject MakePlane()
    {
        SceneObject plane = PaperPlane.Make(scale: 1.5f);
        plane.AddTouchBox(default, new Vector3(2, 1.4f, 2.4f));
        plane.AnswerTouch("sfx_phpt_paper_plane", Particles.Stars, swing: 40);
        return plane;
    }

    private static void MakeRain(ParticleSystem rain)
    {
        rain.SharedMaterial = EffectPictures.Soft;
        (rain.ratePerSecond, rain.area, rain.towards, rain.spread) = (110, new Vector3(46, 1, 5), -Vector3.UnitY, (0, 3));
        (rain.speed, rain.lifetime, rain.size, rain.streak) = ((17, 21), (1.5f, 1.8f), (0.05f, 0.09f), 0.05f);
        (rain.maximum, rain.startColors) = (260, new Gradient(Color.White.WithAlpha(0.7f), Color.FromHex("CDE6FF").WithAlpha(0.7f)));
    }
}
