/*
 * Fills the sky behind the play area so that it looks the same after the hero is moved back by a
 * width or height of space. AddTo first lists planets, belt and clouds as elements, and GenerateBG
 * then scatters them, each in four copies. Stars and the giant planet bypass that list and make
 * their four copies themselves, offset by exactly the size of the rectangle. Clouds get further
 * copies, picked out of what GenerateBG has placed, so the order of the calls in AddTo matters.
 */
namespace Bravonauts.Places.SpaceRescue;

/// <summary>Stars, clouds of light and far planets. All of it repeats after each width and height of space.</summary>
internal static class SpaceBackground
{
    private const int StarsInTile = 200;
    private const int PebblesInBelt = 40;
    private const float GiantsRadius = 30;

    private static readonly Mesh Star = Shapes.Flat(Outlines.Star(0.5f, points: 4, inner: 0.34f));

    /// <summary>Wisps, denser in the middle.</summary>
    private static readonly Sprite Cloud = new(Dots.Picture("Star cloud", 160, 160, static at =>
    {
        Vector2 place = at * 2 - Vector2.One;
        float wisps = Wisps(at * 3, 1) + Wisps(at * 7, 0.5f) + Wisps(at * 15, 0.25f);
        // The first factor falls from 1 in the middle to 0 at a distance of 1, so the picture's
        // square corners stay empty. The second cuts off wisps below 0.72. Halfway out with wisps
        // of 0.92 it is 0.5 * 0.64 = 0.32, and the alpha below becomes 0.54.
        float light = Math.Clamp(1 - place.Length(), 0, 1) * Math.Clamp((wisps - 0.72f) * 3.2f, 0, 1);
        return Color.White.WithAlpha(MathF.Min(1, light * 1.7f));

        static float Wisps(Vector2 at, float weight) => weight * Scalars.Noise(at.X + 7, at.Y + 3);
    }));

    private static readonly Model Giant = new("Giant planet", static make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Far;
        // Fine detail for the big ball alone; it goes back to 1 before the plains are added.
        make.Detail = 2;
        make.Ball(GiantsRadius, default, Color.FromHex("D87AA8"), low: Color.FromHex("6A40B4"));
        make.Detail = 1;
        AddPlains(make, GiantsRadius, Color.FromHex("B860A0"));
    });

    /// <summary>Lit from behind: a thin line of light along its edge, which lies before its middle.</summary>
    private static readonly Model GiantsEdge = new("Lit edge of the giant planet", static make =>
    {
        (make.IsOffGround, make.CastsShadow, make.Finish) = (true, false, Finish.Heavenly);
        // The rim that an eye sees on a ball lies r * r / d before its middle, here 900 / 160 =
        // 5.6. FrontsEye turns this model, so the shift keeps pointing at the camera. The circle
        // is 2.2 percent larger than the ball and shows as a thin line around it.
        make.Flat(Outlines.Circle(GiantsRadius * 1.022f, 120), new Vector3(0, 0, -GiantsRadius * GiantsRadius / 160), Color.FromHex("FFCDB4"));
    });

    private static readonly Model[] FarPlanets =
    [
        FarPlanet("Far apricot planet", Color.FromHex("F0A08A"), Color.FromHex("A85AA8"), Color.FromHex("FFD9A8")),
        FarPlanet("Far blue planet", Color.FromHex("A8E4F4"), Color.FromHex("5A66D0"), null),
        FarPlanet("Far rose planet", Color.FromHex("E890C8"), Color.FromHex("8A4AB8"), Color.FromHex("B8F0E8")),
    ];

    /// <summary>Pebbles on a long bent band, with a few bigger ones among them.</summary>
    private static readonly Model Belt = new("Far belt of pebbles", static make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Far;
        make.Detail = 0.7f;
        // A fixed seed gives the same belt each time.
        var dice = new RandomSource(12);
        for (int i = 0; i < PebblesInBelt; i++)
        {
            // One pebble for each fortieth of the band, at a random spot within it: from -1 at one
            // end to 1 at the other, without big gaps.
            float along = (i + dice.Value) / PebblesInBelt * 2 - 1;
            // Pebbles 3, 10, 17 and so on are the big ones. The last factor shrinks from 1.2 in
            // the middle to 0.2 at the ends, so the belt thins out.
            float size = dice.Range(0.12f, 0.3f) * (i % 7 == 3 ? 2.4f : 1) * (1.2f - MathF.Abs(along));
            // The square bends the band: 0 in the middle, 3 up at both ends.
            var place = new Vector3(along * 10, 3 * along * along + dice.Range(-0.8f, 0.8f), dice.Range(-1f, 1f));
            make.Ball(new Vector3(size * 1.25f, size, size), place, Far(i % 3 == 0 ? SpaceLook.Apricot : SpaceLook.Turquoise));
        }
    });

    public static void AddTo(EndlessSpaceGenerator space)
    {
        foreach ((Model planet, float depth, float size) in (ReadOnlySpan<(Model, float, float)>)[(FarPlanets[0], 95, 5),
            (FarPlanets[1], 70, 2.6f), (FarPlanets[2], 60, 1.6f)])
        {
            // The scatter of 26 stays below half the spacing, so neighbours in a row keep apart. A
            // planet's ball has radius 1, so the scale is its radius: size 5 gives 3.5 to 6. The
            // tilt stays small because AddPlains marks only the front.
            space.spaceBGElements.Add(new()
            {
                template = planet.Make(),
                depth = depth,
                spacing = 60,
                randomRange = new Vector3(26, 22, 10),
                minScale = size * 0.7f,
                maxScale = size * 1.2f,
                randomRotation = new Vector3(14, 0, 24),
            });
        }

        space.spaceBGElements.Add(new()
        {
            template = Belt.Make(),
            depth = 80,
            spacing = 40,
            randomRange = new Vector3(16, 18, 10),
            minScale = 1.7f,
            maxScale = 2.4f,
            randomRotation = new Vector3(0, 0, 60),
        });
        space.spaceBGElements.Add(Clouds(depth: 150, size: 95, spacing: 80, Color.FromHex("FF9E7A").WithAlpha(0.2f),
            Color.FromHex("C06AE0").WithAlpha(0.28f)));
        SkyToys.AddTo(space);
        // Places what is listed up to here; an element added later wouldn't appear. SpreadClouds
        // has to follow, since it searches for the clouds placed by this call.
        space.GenerateBG();
        SpreadClouds(space);
        SkyToys.IntroduceStars(space);
        AddStars(space);
        AddGiant(space);
    }

    /// <summary>They are as large as half of space: those beyond its edges reach into the picture, too.</summary>
    private static void SpreadClouds(EndlessSpaceGenerator space)
    {
        List<SpriteRenderer> clouds = space.SceneObject.GetAllInChildren<SpriteRenderer>(includeInactive: true);
        // Other sprites have to go before the list is cut into fours, or the groups would no
        // longer be the four copies of one cloud.
        clouds.RemoveAll(static it => it.sprite != Cloud);
        // Relies on AddFour making the four copies in a row, with the unshifted one first. The
        // list was taken before any spawning, so new clouds aren't copied again.
        foreach (Transform first in clouds.Chunk(EndlessSpaceGenerator.CopiesOfAll).Select(static copies => copies[0].Transform))
        {
            for (int x = -1; x <= 2; x++)
            {
                for (int y = -1; y <= 2; y++)
                {
                    // GenerateBG has filled the cells 0 and 1 both ways. Of the 4 * 4 cells the
                    // other 12 are left, a ring around those.
                    if (x is not (0 or 1) || y is not (0 or 1))
                    {
                        Vector3 way = new(new Vector2(x, y) * space.boundingRect.Size, 0);
                        first.SceneObject.Spawn(first.Position + way, first.Rotation, space.Transform);
                    }
                }
            }
        }
    }

    /// <summary>Fills a corner of the first picture, and comes again wherever space repeats.</summary>
    private static void AddGiant(EndlessSpaceGenerator space)
    {
        foreach (Vector2 copy in (ReadOnlySpan<Vector2>)[Vector2.Zero, Vector2.UnitX, Vector2.UnitY, Vector2.One])
        {
            SceneObject planet = Giant.Make(space.Transform, new Vector3(-50, -42, 140) + new Vector3(copy * space.boundingRect.Size, 0));
            // As a child of the planet it moves along with it, and each copy turns to the camera
            // by itself.
            GiantsEdge.Make(planet.Transform).Add<FrontsEye>();
        }
    }

    private static void AddStars(EndlessSpaceGenerator space)
    {
        var dice = new RandomSource(77);
        Vector2 size = space.boundingRect.Size;
        List<SwarmCopy> stars = [];
        for (int i = 0; i < StarsInTile; i++)
        {
            // Starts half a size before the rectangle, as GenerateBG does. With the copies one
            // size further on, the stars reach half a size beyond it on each side.
            var place = new Vector3(space.boundingRect.Min - size / 2 + size * new Vector2(dice.Value, dice.Value), dice.Range(142f, 158f));
            Color color = Color.Lerp(Color.White, dice.Value < 0.5f ? SpaceLook.Lemon : SpaceLook.Turquoise, dice.Range(0f, 0.5f));
            // Farther stars are made a little wider, against their shrinking with distance: the
            // factor is 2.08 at depth 142 and 2.26 at 158.
            float width = dice.Range(0.12f, 0.42f) * (0.5f + place.Z / 90);
            // Place, colour and width are drawn before this loop. Drawn inside it, the copies
            // would differ and the jump would show.
            foreach (Vector2 copy in (ReadOnlySpan<Vector2>)[Vector2.Zero, Vector2.UnitX, Vector2.UnitY, Vector2.One])
            {
                stars.Add(new SwarmCopy
                {
                    Position = place + new Vector3(copy * size,
                    0),
                    Rotation = Quaternion.Identity,
                    Size = new Vector3(width),
                    Color = color
                });
            }
        }

        new SceneObject("Stars", space.Transform).Add<SwarmRenderer>(it =>
        {
            (it.mesh, it.SharedMaterial, it.copies) = (Star, Finishes.Of(Finish.Heavenly), [.. stars]);
            // Has to enclose all copies. In depth it leaves 2 units on either side of the stars'
            // 142 to 158.
            it.area = new Bounds(new Vector3(space.boundingRect.Min - size / 2, 140), new Vector3(space.boundingRect.Max + size / 2, 160));
        });
    }

    /// <summary>
    /// Size is the width in units of space, whatever the picture measures: 95 gives clouds 66.5 to
    /// 123.5 wide. They may stand half a spacing off their place and at any angle.
    /// </summary>
    private static EndlessSpaceGenerator.SpaceBGElement Clouds(float depth, float size, float spacing, Color one, Color other) => new()
    {
        sprite = Cloud,
        depth = depth,
        spacing = spacing,
        minScale = size / Cloud.Size.X * 0.7f,
        maxScale = size / Cloud.Size.X * 1.3f,
        randomRange = new Vector3(spacing / 2, spacing / 2, 6),
        randomRotation = new Vector3(0, 0, 180),
        colorGradient = new Gradient(one, other),
    };

    /// <summary>Round plains on the side that faces the child.</summary>
    private static void AddPlains(ModelBuilder make, float radius, Color color)
    {
        // Two angles in degrees, then the size as a share of the radius: 0.2 makes a disc of
        // radius 6 on the giant, and of 0.2 on a far planet.
        foreach ((float up, float aside, float size) in (ReadOnlySpan<(float, float, float)>)[(32, -22, 0.2f), (18, -44, 0.12f),
            (4, -8, 0.13f), (24, 26, 0.15f), (-14, -34, 0.16f), (-20, 22, 0.19f), (54, -52, 0.13f)])
        {
            // Angles of 0 point at the viewer, along negative Z. The disc gets the same turn as
            // its place, so it lies flat on the ball.
            Vector3 way = Vector3.Transform(-Vector3.UnitZ, Rotations.FromEuler(up, aside, 0));
            make.Flat(Outlines.Circle(size * radius, 40), way * radius, color, new Vector3(up, aside, 0));
        }
    }

    /// <summary>Nearly half in the violet of space: the hero often flies before one of them, and has to be seen.</summary>
    private static Color Far(Color color) => Color.Lerp(color, Color.FromHex("7C50B8"), 0.4f);

    private static Model FarPlanet(string name, Color high, Color low, Color? ring) => new(name, make =>
    {
        (make.IsOffGround, make.CastsShadow, make.Finish) = (true, false, Finish.Far);
        make.Ball(1, default, Far(high), Far(low));
        AddPlains(make, 1, Far(Color.Lerp(high, low, 0.5f)));
        // Without a colour there is no ring. It begins at 1.35, clear of the ball's radius of 1.
        if (ring is { } color)
        {
            make.Turned([new(1.35f, 0), new(1.95f, 0), new(1.95f, 0.04f), new(1.35f, 0.04f)], default, Far(color), round: 0.01f, sides: 48);
        }
    });
}
