/*
 * Builds flat pictures from thin cutouts and hangs them on the cushions of the back wall. Painting
 * sets what all pictures share and then runs the drawing it was given; Plant goes through it too
 * and adds stem and leaves below a blossom. AddTo places them by fixed numbers that follow the
 * panels in StationWalls, so a change to those walls means new numbers here. The saucer hangs on
 * the window wall instead of the scene.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// Somebody has painted the cushions of the walls: what grows where the garden is, and what flies where the airlock is. Soft, so that they
/// stay behind whoever plays there.
/// </summary>
internal static class WallPaintings
{
    /// <summary>As high as the middle of a cushion.</summary>
    private const float Middle = 4.2f;

    /// <summary>
    /// Static fields are set from top to bottom, so the colours stand above the models that paint
    /// with them.
    /// </summary>
    private static readonly Color Green = Faint(StationLook.Leaf, 0.42f);
    private static readonly Color Red = Faint(StationLook.Coral, 0.62f);
    private static readonly Color Yellow = Faint(Bright.Tangerine, 0.4f);
    private static readonly Color White = Faint(StationLook.Cream, 0.9f);
    private static readonly Color Blue = Faint(Color.FromHex("6C5BD0"), 0.5f);

    /// <summary>
    /// AddTo picks from these by index, 0 for the daisy and 2 for the bush, so their order matters.
    /// </summary>
    private static readonly Model[] Garden =
    [
        Plant("Painted daisy", pairs: 2, static make =>
        {
            make.Cutout(Outlines.Star(0.78f, 9, 0.62f), 0.03f, new Vector3(0, 1, 0), White);
            make.Cutout(Outlines.Circle(0.3f), 0.03f, new Vector3(0, 1, -0.02f), Yellow);
        }),
        Plant("Painted tulip", pairs: 3, static make =>
        {
            make.Cutout([new(-0.5f, 0.62f), new(-0.56f, -0.1f), new(-0.3f, -0.5f), new(0.3f, -0.5f), new(0.56f, -0.1f), new(0.5f, 0.62f),
                new(0.22f, 0.2f), new(0, 0.72f), new(-0.22f, 0.2f)], 0.03f, new Vector3(0, 1, 0), Red);
        }),
        Plant("Painted bush", pairs: 4, static make =>
        {
            foreach ((float x, float y) in (ReadOnlySpan<(float, float)>)[(0, 1.2f), (-0.7f, 0.1f), (0.72f, 0.55f)])
            {
                make.Cutout(Outlines.Heart(0.3f), 0.03f, new Vector3(x, y, -0.03f), Red);
            }
        }),
    ];

    private static readonly Model Rocket = Painting("Painted rocket", static make =>
    {
        // Tilts the rocket as a whole; the stars are added outside and stay upright. Inside, a
        // smaller z is nearer the child: flame and fins at 0, then the hull, then the porthole.
        make.Within(default, new Vector3(0, 0, -24), () =>
        {
            make.Cutout([new(0, -0.9f), new(0.3f, -1.25f), new(0, -1.75f), new(-0.3f, -1.25f)], 0.02f, default, Yellow);
            make.Cutout([new(-0.85f, -1.05f), new(0.85f, -1.05f), new(0.36f, -0.1f), new(-0.36f, -0.1f)], 0.02f, default, Red);
            make.Cutout(Outlines.Ellipse(0.48f, 1.2f), 0.03f, new Vector3(0, 0.1f, -0.01f), White);
            make.Cutout(Outlines.Circle(0.24f), 0.03f, new Vector3(0, 0.4f, -0.03f), Blue);
        });
        AddStars(make, new(-0.85f, 1.2f), new(0.95f, -0.9f), new(0.9f, 1.45f));
    });

    private static readonly Model Planet = Painting("Painted planet", static make =>
    {
        make.Cutout(Outlines.Circle(0.72f), 0.03f, default, Red);
        make.Within(default, new Vector3(0, 0, 20), () => make.Cutout(Outlines.Ellipse(1.2f, 0.17f), 0.03f, new Vector3(0, 0, -0.02f), Yellow));
        AddStars(make, new(-0.8f, 1.25f), new(0.6f, -1.3f), new(0.9f, 1.1f), new(-0.9f, -1.1f));
    });

    private static readonly Model Saucer = Painting("Painted saucer", static make =>
    {
        make.Cutout([new(-0.45f, -0.1f), new(0.45f, -0.1f), new(0.95f, -1.4f), new(-0.95f, -1.4f)], 0.02f, default, White);
        make.Cutout(Outlines.Ellipse(0.5f, 0.5f), 0.02f, new Vector3(0, 0.3f, -0.01f), Blue);
        make.Cutout(Outlines.Ellipse(1.1f, 0.3f), 0.03f, new Vector3(0, 0.08f, -0.02f), Green);
        AddStars(make, new(-0.9f, 1.2f), new(0.85f, 1.35f));
    });

    /// <param name="windowWall">Rolls up, and takes what is painted on it along.</param>
    public static void AddTo(Scene scene, SceneObject windowWall)
    {
        // The cushions stand out 0.08 from the wall, so 0.12 keeps the paint just clear of them.
        const float face = StationPlan.Back - 0.12f;
        // The wall from -38 to -9.2 has 9 panels of 3.2, which puts cushion middles at -26.8,
        // -23.6, -20.4, -17.2 and -14. The five plants use just these.
        Garden[2].AddTo(scene, new Vector3(-26.8f, Middle, face));
        Garden[0].AddTo(scene, new Vector3(-23.6f, Middle, face));

        // Still small: the sun lamps hang above them.
        for (int i = 0; i < Garden.Length; i++)
        {
            Garden[i].AddTo(scene, new Vector3(-20.4f + i * 3.2f, Middle - 0.75f, face), scale: 0.62f);
        }

        Rocket.AddTo(scene, new Vector3(18.5f, Middle, face));
        Planet.AddTo(scene, new Vector3(21.4f, Middle, face));
        // Make takes a place within the parent, so the scene's x of 10.3 is turned into the wall's
        // own terms. The wall must already stand in its place by then.
        Saucer.Make(windowWall.Transform, windowWall.Transform.ToLocalPoint(new Vector3(10.3f, Middle, face)));
    }

    private static Model Plant(string name, int pairs, Action<ModelBuilder> blossom) => Painting(name, make =>
    {
        // Reaches from -1.9 up to 1, the height at which daisy and tulip have their middle.
        make.Block(new Vector3(0.1f, 2.9f, 0.02f), new Vector3(0, -1.9f, 0), Green, round: 0.01f);
        for (int i = 0; i < pairs * 2; i++)
        {
            // Gives -1 for even and 1 for odd i, so the leaves climb left and right in turn, 0.32
            // at a time. Two pairs end at -0.54, four at 0.74. The same sign tilts each leaf so
            // that its outer end points up.
            int side = i % 2 * 2 - 1;
            make.Cutout(Outlines.Ellipse(0.5f, 0.17f), 0.02f, new Vector3(side * 0.46f, -1.5f + i * 0.32f, -0.01f), Green,
                new Vector3(0, 0, side * 32));
        }

        blossom(make);
    });

    private static void AddStars(ModelBuilder make, params ReadOnlySpan<Vector2> places)
    {
        foreach (Vector2 place in places)
        {
            make.Cutout(Outlines.Star(0.18f), 0.02f, new Vector3(place, 0), Yellow);
        }
    }

    /// <summary>
    /// The settings come before paint runs, so that they hold for each part it adds.
    /// </summary>
    private static Model Painting(string name, Action<ModelBuilder> paint) => new(name, make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        (make.CastsShadow, make.TakesShade) = (false, false);
        make.UnseenSide = Vector3.UnitZ;
        paint(make);
    });

    /// <summary>
    /// Mixes with the wall's colour instead of making the paint transparent: 0 would vanish into
    /// the wall, 1 is the full colour.
    /// </summary>
    private static Color Faint(Color color, float strength) => Color.Lerp(StationLook.Wall, color, strength);
}
