/*
 * Keeps a grid of corners over the ground, with the height of fresh snow and the share that is
 * left for each, and draws a mesh from both. Feet, falls and fingers all end in Press, which
 * lowers shares; a timer calls Snow, which raises them. Both only mark the mesh as old, and
 * OnLateUpdate shapes it anew at most once a frame. Build has to run first, for it sizes the
 * arrays that the rest relies on.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Deep snow on the ground. Feet leave prints, whoever drops into it leaves a hole, and a finger stamps and draws in it.
/// Slowly it snows in again.
/// </summary>
public sealed class SnowCover : Component
{
    private const float Depth = 0.24f;

    /// <summary>Between two corners of the cover.</summary>
    private const float Step = 0.12f;
    private const float Foot = 0.17f;
    private const float Finger = 0.24f;
    private const float Stride = 0.34f;
    private const float FeetApart = 0.13f;
    private const float SecondsBetweenSnowing = 0.25f;

    /// <summary>Shares of the depth that fall each time: a print lasts a minute.</summary>
    private const float FallsEachTime = 0.004f;
    private static readonly Vector4 Bright = Calm.Snow;
    private static readonly Vector4 Hollow = Color.FromHex("A9C6EE");

    public Vector2 size = new(8, 3);

    /// <summary>Spawned where somebody drops into the snow.</summary>
    [Required] public SceneObject? puff;

    private readonly Dictionary<IActor, Walk> walks = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private readonly Mesh mesh = new("Snow cover") { IsDynamic = true };
    private int columns;
    private int rows;
    /// <summary>
    /// Height of the fresh snow at each corner, row after row. Build sets it once; at or below 0
    /// there is no snow.
    /// </summary>
    private float[] full = [];
    /// <summary>
    /// Share of the snow left at each corner, from 0 to 1, in the same order as the heights.
    /// </summary>
    private float[] left = [];
    private bool isOld;

    /// <summary>How much of the snow is left at a place of the world: 1 where nobody was, 0 at the bottom of a hole.</summary>
    public float LeftAt(Vector3 place)
    {
        Vector3 here = Transform.ToLocalPoint(place);
        int column = (int)MathF.Round((here.X + size.X / 2) / Step);
        int row = (int)MathF.Round((here.Z + size.Y / 2) / Step);
        // Takes the nearest corner, without blending. Off the cover nothing is pressed, so it
        // answers 1, as it does before Build, while there are no columns.
        return column < 0 || row < 0 || column >= columns || row >= rows ? 1 : left[row * columns + column];
    }

    /// <summary>Presses the snow down.</summary>
    public void Press(Vector3 place, float radius)
    {
        Vector3 here = Transform.ToLocalPoint(place);
        int firstColumn = Math.Max(0, (int)((here.X - radius + size.X / 2) / Step));
        int lastColumn = Math.Min(columns - 1, (int)((here.X + radius + size.X / 2) / Step) + 1);
        int firstRow = Math.Max(0, (int)((here.Z - radius + size.Y / 2) / Step));
        int lastRow = Math.Min(rows - 1, (int)((here.Z + radius + size.Y / 2) / Step) + 1);
        for (int row = firstRow; row <= lastRow; row++)
        {
            for (int column = firstColumn; column <= lastColumn; column++)
            {
                float distance = Vector2.Distance(PlaceOf(column, row), new Vector2(here.X, here.Z)) / radius;
                ref float snow = ref left[row * columns + column];
                // Up to 0.55 of the radius the snow goes down to the bottom, and from there it
                // rises to the rim: 0.8 of the radius leaves 0.55. The minimum keeps a shallow
                // edge from filling up an older, deeper print.
                snow = MathF.Min(snow, Math.Clamp((distance - 0.55f) * 2.2f, 0, 1));
            }
        }

        isOld = true;
    }

    protected override void OnStart()
    {
        Build();
        Get<MeshRenderer>()!.mesh = mesh;
        castingService.ActorsStream().Subscribe(actor => walks[actor] = new Walk(actor.Place())).AddTo(this);
        Every.Seconds(SecondsBetweenSnowing).Subscribe(_ => Snow()).AddTo(this);
    }

    protected override void OnLateUpdate()
    {
        foreach ((IActor actor, Walk walk) in walks)
        {
            Follow(actor, walk);
        }

        Pointers pointers = Stage.Get<Pointers>();
        foreach (Pointer finger in pointers.All)
        {
            Feel(pointers, finger);
        }

        if (isOld)
        {
            isOld = false;
            Shape();
        }
    }

    /// <summary>One foot after the other, and a hole for whoever comes from above.</summary>
    private void Follow(IActor actor, Walk walk)
    {
        Vector3 feet = actor.Place();
        bool isHigh = feet.Y - Transform.Position.Y > Depth;
        // Following the feet out here too keeps the first step back on the cover from counting as
        // one long stride. WasHigh stays set only for those in the air, so whoever walks in from
        // the side leaves no hole.
        if (isHigh || !IsOnCover(feet))
        {
            (walk.WasHigh, walk.Last) = (isHigh, feet);
            return;
        }

        Vector3 way = feet - walk.Last;
        if (walk.WasHigh)
        {
            Press(feet, Foot * 2.4f);
            puff!.Spawn(feet, Quaternion.Identity);
            Transform.PlaySound("sfx_crunch");
            (walk.WasHigh, walk.Last) = (false, feet);
        }
        else if (way.Length() > Stride)
        {
            walk.IsLeft = !walk.IsLeft;
            // The way turned by a quarter on the ground: a step along z moves the print 0.13 along
            // x, and the next one goes to the other side.
            Vector3 aside = Vector3.Normalize(new Vector3(way.Z, 0, -way.X)) * (walk.IsLeft ? FeetApart : -FeetApart);
            Press(feet + aside, Foot);
            walk.Last = feet;
        }
    }

    private void Feel(Pointers pointers, Pointer finger)
    {
        if (!finger.IsHeld)
        {
            return;
        }

        // What one sees under the finger is the top of the snow, not the ground.
        Ray sight = mainCamera.ScreenRay(finger.Position);
        // Follows the ray to the height of the snow's top. From 5 above it, with a direction whose
        // Y is -0.5, that is 10 along the ray.
        Vector3 place = sight.Origin + sight.Direction * ((Transform.Position.Y + Depth - sight.Origin.Y) / sight.Direction.Y);
        // A press takes the nearest corner to 0, so a finger that rests does not stamp each frame;
        // it would take about 19 seconds of snowing to get past 0.3 again. The pick must hit
        // something no higher than the snow, or a touch on a friend would stamp the snow behind.
        if (IsOnCover(place) && LeftAt(place) > 0.3f && pointers.Pick(finger.Position) is { Exists: true } hit
            && hit.Point.Y - Transform.Position.Y <= Depth)
        {
            Press(place, Finger);
            puff!.Spawn(place, Quaternion.Identity);
            Transform.PlaySound("sfx_crunch");
        }
    }

    private bool IsOnCover(Vector3 place)
    {
        Vector3 here = Transform.ToLocalPoint(place);
        return MathF.Abs(here.X) < size.X / 2 && MathF.Abs(here.Z) < size.Y / 2;
    }

    private void Snow()
    {
        for (int i = 0; i < left.Length; i++)
        {
            // Whole corners are passed over, so an untouched cover is never marked as old and
            // costs no new mesh.
            if (left[i] < 1)
            {
                left[i] = MathF.Min(1, left[i] + FallsEachTime);
                isOld = true;
            }
        }
    }

    private Vector2 PlaceOf(int column, int row) => new(column * Step - size.X / 2, row * Step - size.Y / 2);

    /// <summary>
    /// Corners lie on both ends of a row, hence one more than the steps: a width of 8 gives 66
    /// whole steps and 67 columns.
    /// </summary>
    private void Build()
    {
        (columns, rows) = ((int)(size.X / Step) + 1, (int)(size.Y / Step) + 1);
        int count = columns * rows;
        (full, left) = (new float[count], new float[count]);
        (mesh.Positions, mesh.Normals, mesh.Colors) = (new Vector3[count], new PackedNormal[count], new PackedColor[count]);
        Array.Fill(left, 1);
        for (int i = 0; i < count; i++)
        {
            // It ends softly, in no straight line.
            Vector2 place = PlaceOf(i % columns, i / columns);
            float rim = 1 - MathF.Pow(MathF.Abs(place.X * 2 / size.X), 4) - MathF.Pow(MathF.Abs(place.Y * 2 / size.Y), 3) - 0.35f
                * Scalars.Noise(place.X * 0.9f + 20, place.Y * 0.9f + 20);
            float wave = 0.6f + 0.8f * Scalars.Noise(place.X * 1.1f + 7, place.Y * 1.1f + 3);
            // Without snow the mesh dips just below the ground, which hides it. Elsewhere the root
            // makes a round edge: a rim of 0.1 gives half the depth, and from 0.4 on it is full,
            // before the wave.
            full[i] = rim <= 0 ? -0.05f : Depth * MathF.Sqrt(MathF.Min(1, rim * 2.5f)) * wave;
        }

        mesh.Triangles = [.. Enumerable.Range(0, (rows - 1) * (columns - 1)).SelectMany(square =>
        {
            // A row has one square less than it has corners. With 67 columns, square 66 is the
            // first of the second row and starts at corner 67.
            int corner = square / (columns - 1) * columns + square % (columns - 1);
            return (int[])[corner, corner + columns, corner + 1, corner + 1, corner + columns, corner + columns + 1];
        })];
        Shape();
    }

    private void Shape()
    {
        for (int i = 0; i < left.Length; i++)
        {
            Vector2 place = PlaceOf(i % columns, i / columns);
            mesh.Positions[i] = new Vector3(place.X, HeightOf(i), place.Y);
            mesh.Colors[i] = PackedColor.Of(Vector4.Lerp(Hollow, Bright, left[i]));
        }

        for (int i = 0; i < left.Length; i++)
        {
            int column = i % columns;
            // A corner at the edge has no neighbour on one side and stands in for it, so no index
            // leaves its row.
            float slopeX = HeightOf(column > 0 ? i - 1 : i) - HeightOf(column < columns - 1 ? i + 1 : i);
            float slopeZ = HeightOf(i >= columns ? i - columns : i) - HeightOf(i + columns < left.Length ? i + columns : i);
            mesh.Normals[i] = Vector3.Normalize(new Vector3(slopeX, 2 * Step, slopeZ));
        }

        mesh.MarkChanged();
    }

    /// <summary>
    /// Even a hole keeps 12 percent of its snow, so its bottom stays above the ground: 0.24 becomes
    /// about 0.029.
    /// </summary>
    private float HeightOf(int corner) => full[corner] <= 0 ? full[corner] : full[corner] * (0.12f + 0.88f * left[corner]);

    /// <summary>
    /// A class, so that what Follow changes while it goes through the dictionary stays in the
    /// entry.
    /// </summary>
    private sealed class Walk(Vector3 start)
    {
        public Vector3 Last { get; set; } = start;

        public bool WasHigh { get; set; }

        public bool IsLeft { get; set; }
    }
}
