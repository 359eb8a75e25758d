using System.Numerics;
using Bravonauts.Content.Sets;

namespace Bravonauts.Content.Modelling;

/// <summary>
/// Puts a model together from soft-edged forms. Blocks, cans and turned forms stand on their place: it is the middle of their underside,
/// and they turn about it. All others lie around theirs. Turns are degrees about x, y and z.
/// </summary>
public sealed class ModelBuilder
{
    /// <summary>A surface whose normal leans so far to the unseen side is turned away even from a camera far to the side.</summary>
    private const float FacesAway = 0.6f;

    private readonly List<Form> forms = [];
    private readonly List<Bounds> obstacles = [];
    private readonly List<(string Name, Vector3 Place, ModelPart Part)> parts = [];
    private readonly List<Glow> glows = [];
    private readonly ContactShade shade = new();
    private Matrix4x4 space = Matrix4x4.Identity;

    public ModelBuilder()
    {
    }

    /// <summary>Of all forms from now on.</summary>
    public Finish Finish { get; set; }

    /// <summary>How finely round forms are made. What is only seen from afar needs half.</summary>
    public float Detail { get; set; } = 1;

    /// <summary>Nothing darkens its foot: for what flies, hangs or lies in a hand.</summary>
    public bool IsOffGround { get; set; }

    /// <summary>Switch it off for what is far or high: it saves work.</summary>
    public bool CastsShadow { get; set; } = true;

    /// <summary>Switch it off for roads: they have corners only at their edges, and what stands there would darken them in rays all across.</summary>
    public bool TakesShade { get; set; } = true;

    /// <summary>
    /// Where scenery has a side that nobody ever sees: <c>Vector3.UnitZ</c> for its back. What faces there is left out, which halves
    /// the work of drawing it.
    /// </summary>
    public Vector3 UnseenSide { get; set; }

    /// <summary>
    /// For scenery wider than the picture: forms so far apart along x become meshes of their own. What is out of view then costs nothing,
    /// and what is small in the picture is drawn with less detail, which a very large mesh never is. 0 keeps all in one.
    /// </summary>
    public float Stretch { get; set; }

    /// <param name="low">The colour at its foot, if it changes from there to its top.</param>
    public void Block(Vector3 size, Vector3 at, Color color, Vector3 turn = default, float round = 0.05f, Color? low = null) => Add(
        Shapes.Box(size, round, MathF.Max(size.X, MathF.Max(size.Y, size.Z)) > 0.5f && round > 0.03f && !IsPlain ? 2 : 1), at, color, turn,
        low, stands: size.Y / 2, roundness: Math.Clamp(2 * round / MathF.Min(size.X, MathF.Min(size.Y, size.Z)), 0, 1), isTrue: true);

    public void Can(float radius, float height, Vector3 at, Color color, Vector3 turn = default, float round = 0.04f, Color? low = null) =>
        Add(Shapes.Cylinder(radius, height, round, SidesFor(radius, FewSidesFor(radius)), steps: IsPlain ? 1 : 3), at, color,
            turn, low, stands: height / 2);

    /// <summary>An outline turned about the upright axis, from the bottom up with the outside on its right: cups, bells, cones.</summary>
    public void Turned(ReadOnlySpan<Vector2> outline, Vector3 at, Color color, Vector3 turn = default, float round = 0.04f,
        int sides = 0, Color? low = null) =>
        Add(Shapes.Lathe(outline, round, sides > 0 ? sides : SidesFor(WidestIn(outline), few: (int)(22 * Detail)),
            steps: round > 0.07f && !IsPlain ? 4 : 2), at, color, turn, low);

    /// <summary>As <see cref="Turned"/>, but without any corner: a soft line runs through the points.</summary>
    public void Belly(ReadOnlySpan<Vector2> points, Vector3 at, Color color, Vector3 turn = default, Color? low = null) =>
        Add(Shapes.Belly(points, SidesFor(WidestIn(points), few: (int)(22 * Detail)), IsPlain ? 2 : 4), at, color, turn, low);

    public void Ball(float radius, Vector3 center, Color color, Color? low = null) => Ball(new Vector3(radius), center, color, default, low);

    public void Ball(Vector3 radii, Vector3 center, Color color, Vector3 turn = default, Color? low = null)
    {
        float widest = MathF.Max(radii.X, MathF.Max(radii.Y, radii.Z));
        Add(Shapes.Ball(1, SidesFor(widest, FewSidesFor(widest), most: 40)), center, color, turn, low, scale: radii, roundness: 0.9f, isTrue: true);
    }

    /// <summary>A ball so taut that light gleams on it, up on its left.</summary>
    public void Balloon(Vector3 radii, Vector3 center, Color color) =>
        Add(BalloonForm.Build(color), center, Color.White, default, null, scale: radii, roundness: 0.9f, isTrue: true);

    /// <summary>A straight round bar.</summary>
    public void Rod(Vector3 from, Vector3 to, float radius, Color color, float? endRadius = null) => Tube([from, to], radius, color, endRadius);

    /// <summary>Runs softly through all points; a ring if it ends where it began.</summary>
    public void Tube(ReadOnlySpan<Vector3> points, float radius, Color color, float? endRadius = null, int steps = 4) =>
        Add(Shapes.Tube(points, radius, endRadius, SidesFor(radius, Math.Max(6, (int)((radius > 0.06f ? 12 : 8) * Detail)), most: 28),
            steps), default, color, default, null, roundness: 0.5f);

    /// <summary>A lamp that shines by itself, with a halo that shows as the place gets darker.</summary>
    public void Bulb(float radius, Vector3 center, Color color)
    {
        Finish around = Finish;
        Finish = Finish.Glowing;
        Ball(radius, center, color);
        Finish = around;
        Glow(center, radius * 11, color.WithAlpha(0.6f));
    }

    /// <summary>The halo alone, for lamps of other forms.</summary>
    public void Glow(Vector3 center, float size, Color color) => glows.Add(new Glow(Vector3.Transform(center, space), size, color));

    /// <summary>A flat outline with a thickness, upright and facing the child.</summary>
    public void Cutout(ReadOnlySpan<Vector2> outline, float depth, Vector3 center, Color color, Vector3 turn = default,
        float round = 0.04f, Color? low = null) =>
        Add(Shapes.Cutout(outline, depth, round, IsPlain ? 1 : 2), center, color, turn, low, isFlat: true);

    /// <summary>A flat outline without a thickness, upright and facing the child: wallpaper. It costs next to nothing.</summary>
    public void Flat(ReadOnlySpan<Vector2> outline, Vector3 center, Color color, Vector3 turn = default) =>
        Add(Shapes.Flat(outline), center, color, turn, null, isFlat: true);

    /// <summary>As <see cref="Flat"/>, but lying on the ground: carpets. Leave half a centimetre between two of them.</summary>
    public void Lying(ReadOnlySpan<Vector2> outline, Vector3 center, Color color) => Flat(outline, center, color, new Vector3(90, 0, 0));

    /// <summary>Cloth, water, ground: see <see cref="Shapes.Sheet"/>.</summary>
    public void Sheet(Func<Vector2, Vector3> place, int columns, int rows, Color color, float thickness = 0, Color? low = null) =>
        Add(Shapes.Sheet(place, columns, rows, thickness), default, color, default, low);

    /// <summary>All that is built inside stands at this place and is turned with it.</summary>
    public void Within(Vector3 at, Vector3 turn, Action build, float scale = 1)
    {
        Matrix4x4 outer = space;
        space = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(Rotations.FromEuler(turn.X, turn.Y, turn.Z))
            * Matrix4x4.CreateTranslation(at) * outer;
        build();
        space = outer;
    }

    /// <summary>An object of its own that can move: a lid, a wing of a door. It turns about its place.</summary>
    public void Part(string name, Vector3 at, Action<ModelBuilder> build)
    {
        var part = new ModelBuilder { IsOffGround = true, CastsShadow = CastsShadow, Detail = Detail, UnseenSide = UnseenSide };
        build(part);
        parts.Add((name, Vector3.Transform(at, space), part.Build(name)));
    }

    /// <summary>An empty object that code finds by its name: where one sits, where something is put.</summary>
    public void Spot(string name, Vector3 at) => Part(name, at, _ => { });

    /// <summary>Nobody walks or falls through this box, which stands on its place.</summary>
    public void Obstacle(Vector3 size, Vector3 at) =>
        obstacles.Add(Bounds.FromCenter(at + new Vector3(0, size.Y / 2, 0), size).Transformed(space));

    /// <summary>Any other form.</summary>
    public void Add(Mesh form, Vector3 at, Color color, Vector3 turn = default) => Add(form, at, color, turn, null);

    public ModelPart Build(string name)
    {
        ILookup<int?, int> stretches = Enumerable.Range(0, forms.Count).ToLookup(i => forms[i].StretchOf(Stretch));
        foreach (IGrouping<int?, int> stretch in stretches.Where(static stretch => stretch.Key != null))
        {
            (Mesh part, List<Material> finishes) = Join(name, stretch);
            parts.Add((name, default, new ModelPart(part, finishes, CastsShadow, [], [], [])));
        }

        (Mesh mesh, List<Material> materials) = Join(name, stretches[null]);
        return new ModelPart(mesh, materials, CastsShadow, obstacles, parts, glows);
    }

    private (Mesh Mesh, List<Material> Materials) Join(string name, IEnumerable<int> joined)
    {
        var builder = new MeshBuilder();
        List<Material> materials = [];
        List<int> starts = [];
        foreach (IGrouping<Finish, int> group in joined.GroupBy(i => forms[i].Finish).OrderBy(group => group.Key))
        {
            if (materials.Count > 0)
            {
                starts.Add(builder.TriangleEnd);
            }

            materials.Add(Finishes.Of(group.Key));

            // What lies foremost comes first: then what it hides costs next to nothing to draw.
            foreach (int i in group.OrderBy(i => forms[i].StartAlong(UnseenSide)))
            {
                builder.Add(Painted(i), forms[i].Place);
            }
        }

        Mesh mesh = builder.Build(name);
        mesh.MaterialStarts = [.. starts];
        return (mesh, materials);
    }

    private bool IsPlain => Detail < 0.8f;

    private int FewSidesFor(float radius) => Math.Max(6, (int)((radius > 0.6f ? 28 : radius > 0.2f ? 22 : radius > 0.08f ? 16 : 10) * Detail));

    /// <summary>
    /// The larger something round is, the more sides it needs before nobody sees corners. Where it is small in the picture, they are taken
    /// away again.
    /// </summary>
    /// <param name="few">Enough for its size as a toy in a hand.</param>
    private int SidesFor(float radius, int few, int most = 72)
    {
        float size = radius * Vector3.TransformNormal(Vector3.UnitX, space).Length();
        return Math.Max(few, (int)(Math.Min(most, 34 * MathF.Sqrt(size)) * Detail));
    }

    private static float WidestIn(ReadOnlySpan<Vector2> outline)
    {
        float widest = 0;
        foreach (Vector2 point in outline)
        {
            widest = MathF.Max(widest, point.X);
        }

        return widest;
    }

    private void Add(Mesh form, Vector3 at, Color color, Vector3 turn, Color? low, float stands = 0, Vector3? scale = null,
        float roundness = 0.1f, bool isTrue = false, bool isFlat = false)
    {
        Matrix4x4 place = Matrix4x4.CreateScale(scale ?? Vector3.One)
            * Matrix4x4.CreateTranslation(0, stands, 0)
            * Matrix4x4.CreateFromQuaternion(Rotations.FromEuler(turn.X, turn.Y, turn.Z))
            * Matrix4x4.CreateTranslation(at)
            * space;
        forms.Add(new Form(form, place, color, low ?? color, Finish, isFlat, TakesShade));
        shade.Add(form, place, roundness, isTrue && Finish != Finish.Glass);
    }

    /// <summary>The form with its colours and shade, without what others hide.</summary>
    private Mesh Painted(int index)
    {
        (Mesh mesh, Matrix4x4 place, Color high, Color low, Finish finish, bool isFlat, bool takesShade) = forms[index];
        int[] neighbours = shade.Neighbours(index);
        Matrix4x4.Invert(place, out Matrix4x4 back);
        Matrix4x4 forNormals = Matrix4x4.Transpose(back);
        Bounds bounds = mesh.Bounds;
        Vector3[] places = Array.ConvertAll(mesh.Positions, position => Vector3.Transform(position, place));
        float[] light = takesShade && finish is Finish.Shiny or Finish.Dull or Finish.Far
            ? Array.ConvertAll(Enumerable.Range(0, places.Length).ToArray(),
                i => shade.At(places[i], Vector3.TransformNormal(mesh.Normals[i], forNormals).Normalized(), neighbours, !IsOffGround))
            : [.. Enumerable.Repeat(1f, places.Length)];
        if (isFlat)
        {
            EvenOut(light, mesh.Normals, 1);
            EvenOut(light, mesh.Normals, -1);
        }

        var colors = new PackedColor[places.Length];
        for (int i = 0; i < colors.Length; i++)
        {
            float height = (mesh.Positions[i].Y - bounds.Min.Y) / Math.Max(bounds.Size.Y, 1e-6f);
            Vector4 color = Vector4.Lerp(low, high, height) * (mesh.Colors.Length > 0 ? mesh.Colors[i] : Vector4.One);
            colors[i] = PackedColor.Of(new Vector4(color.X * light[i], color.Y * light[i], color.Z * light[i], color.W));
        }

        int[] seen = [.. mesh.Triangles.Chunk(3).Where(IsSeen).SelectMany(corners => corners)];
        return WithoutSpareCorners(mesh, seen, colors);

        bool IsSeen(int[] corners) => !Array.TrueForAll(corners,
            i => Vector3.Dot(Vector3.TransformNormal(mesh.Normals[i], forNormals).Normalized(), UnseenSide) > FacesAway)
            && !shade.Hides(places[corners[0]], places[corners[1]], places[corners[2]], neighbours, !IsOffGround);
    }

    /// <summary>And without places in a picture: no finish has one.</summary>
    private static Mesh WithoutSpareCorners(Mesh mesh, int[] triangles, PackedColor[] colors)
    {
        int[] kept = [.. triangles.Distinct().Order()];
        int[] numbers = new int[colors.Length];
        for (int i = 0; i < kept.Length; i++)
        {
            numbers[kept[i]] = i;
        }

        return new Mesh(mesh.Name)
        {
            Positions = Array.ConvertAll(kept, i => mesh.Positions[i]),
            Normals = Array.ConvertAll(kept, i => mesh.Normals[i]),
            Triangles = Array.ConvertAll(triangles, i => numbers[i]),
            Colors = Array.ConvertAll(kept, i => colors[i]),
        };
    }

    /// <summary>The long thin triangles of a cut-out's face would show every difference as a streak.</summary>
    private static void EvenOut(float[] light, PackedNormal[] normals, int side)
    {
        int[] face = [.. Enumerable.Range(0, light.Length).Where(i => ((Vector3)normals[i]).Z * side > 0.99f)];
        float mean = face.Select(i => light[i]).DefaultIfEmpty(1).Average();
        foreach (int i in face)
        {
            light[i] = mean;
        }
    }

    private readonly record struct Form(Mesh Mesh, Matrix4x4 Place, Color High, Color Low, Finish Finish, bool IsFlat, bool TakesShade)
    {
        /// <summary>None for what is longer itself.</summary>
        public int? StretchOf(float length)
        {
            Bounds bounds = length > 0 ? Mesh.Bounds.Transformed(Place) : default;
            return bounds.Size.X < length ? (int)MathF.Floor(bounds.Center.X / length) : null;
        }

        public float StartAlong(Vector3 way)
        {
            Bounds bounds = Mesh.Bounds.Transformed(Place);
            return Vector3.Dot(bounds.Center, way) - Vector3.Dot(bounds.Extents, Vector3.Abs(way));
        }
    }
}
