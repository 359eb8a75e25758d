/*
 * Shows a field of specks around a fast flyer and lets them shrink away when he slows down.
 * Scatter fills one tile at random and repeats it in a block of three by three. OnLateUpdate moves
 * that block in whole tiles to stay around him, and fades the specks by scaling them through Show.
 * OnStart has to note the full sizes first, because Show overwrites those in the renderer.
 */
namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// Specks that fly past whoever is fast; else they can't be seen. They repeat, so that there are some wherever he goes,
/// also when space is moved under him.
/// </summary>
internal sealed class FadingDots : Component
{
    /// <summary>
    /// With nine tiles that makes 234 copies.
    /// </summary>
    private const int DotsInTile = 26;
    private const int TilesAside = 1;

    /// <summary>Fits some times into the whole of space.</summary>
    private static readonly Vector2 Tile = new(16, 15);

    private static readonly Mesh Dot = Shapes.Flat(Outlines.Ellipse(0.5f, 0.5f, 8));

    [Required] public JetBootsFlyingAgent? jetBoots;
    [Required] public SwarmRenderer? dotsRenderer;

    /// <summary>The share of his top speed from which on they are there.</summary>
    public float normalizedSpeedTreshold = 0.8f;

    /// <summary>How much of them one sees then.</summary>
    public float maxAlpha = 0.6f;

    private float speedTreshold;
    private float currentAlpa;
    /// <summary>
    /// Full sizes, in the same order as the renderer's copies.
    /// </summary>
    private float[] sizes = [];

    public static void AddTo(Scene scene, JetBootsFlyingAgent jetBoots)
    {
        SceneObject made = scene.Create("Speed dots");
        SwarmRenderer dots = made.Add<SwarmRenderer>(static it =>
        {
            (it.mesh, it.SharedMaterial, it.copies) = (Dot, Finishes.Of(Finish.Heavenly), Scatter());
            // Covers all the tiles: 24 to either side, 22.5 up and down, and one unit more in
            // depth than the specks use.
            it.area = new Bounds(new Vector3(-Tile * (TilesAside + 0.5f), -8), new Vector3(Tile * (TilesAside + 0.5f), 14));
        });
        made.Add<FadingDots>(it => (it.jetBoots, it.dotsRenderer) = (jetBoots, dots));
    }

    protected override void OnStart()
    {
        // Worked out once, so a later change of the top speed or the share has no effect.
        speedTreshold = jetBoots!.MaxSpeed * normalizedSpeedTreshold;
        sizes = [.. dotsRenderer!.copies.Select(static dot => dot.Size.X)];
        dotsRenderer.Enabled = false;
    }

    protected override void OnLateUpdate()
    {
        float target = jetBoots!.CurrentSpeed > speedTreshold ? maxAlpha : 0;
        // Once the target is reached, the sizes are left alone.
        if (currentAlpa != target)
        {
            // Half a unit per second: from 0 to 0.6 takes 1.2 seconds.
            currentAlpa = Scalars.MoveToward(currentAlpa, target, Time.Delta / 2);
            Show();
        }

        Vector3 place = jetBoots.Transform.Position;
        // At x = 20, 20 / 16 rounds to 1 and the field stands at 16. Since the tiles are alike,
        // the jump can't be seen, and at least 16 units of specks remain to either side of him.
        Transform.Position = new Vector3(MathF.Round(place.X / Tile.X) * Tile.X, MathF.Round(place.Y / Tile.Y) * Tile.Y, 0);
    }

    private static SwarmCopy[] Scatter()
    {
        // A fixed seed, so the specks lie the same way each time.
        var dice = new RandomSource(21);
        List<SwarmCopy> dots = [];
        for (int i = 0; i < DotsInTile; i++)
        {
            var place = new Vector3(Tile * new Vector2(dice.Value - 0.5f, dice.Value - 0.5f), dice.Range(-7f, 13f));
            float size = dice.Range(0.08f, 0.2f);
            // The same place and size go into all the tiles; if they differed, one would see the
            // field jump.
            for (int x = -TilesAside; x <= TilesAside; x++)
            {
                for (int y = -TilesAside; y <= TilesAside; y++)
                {
                    dots.Add(new SwarmCopy
                    {
                        Position = place + new Vector3(Tile * new Vector2(x, y),
                        0),
                        Rotation = Quaternion.Identity,
                        Size = new Vector3(size),
                        Color = SpaceLook.Cream
                    });
                }
            }
        }

        return [.. dots];
    }

    private void Show()
    {
        // Nothing is drawn while they have no size.
        dotsRenderer!.Enabled = currentAlpa > 0;
        for (int i = 0; i < sizes.Length; i++)
        {
            dotsRenderer.copies[i].Size = new Vector3(sizes[i] * currentAlpa);
        }
    }
}
