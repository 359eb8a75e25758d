using System.Numerics;

namespace Engine;

/// <summary>Paints one graphic after the other: fades it with its parents, and cuts off what lies outside their frames.</summary>
public sealed class CanvasBrush
{
    /// <summary>A quad cut by many frames may get a corner more from each side.</summary>
    private const int MostCorners = 32;

    private static readonly ShaderProperty StencilTest = new("_StencilComp");
    private const float NotEqual = 6;

    private readonly List<(Vector3 Inward, float From)> sides = [];
    private Painting painting = null!;
    private CanvasElement element;
    private Matrix4x4 toWorld;
    private Camera? camera;
    private int cutFor = -1;

    /// <summary>How large a unit of the graphic appears on the screen.</summary>
    public float PixelsPerUnit => ScreenPlaces.PixelsPerUnit(toWorld, camera);

    /// <param name="seenBy">None for an overlay.</param>
    internal void Paint(CanvasContents contents, Painting onto, Camera? seenBy)
    {
        painting = onto;
        camera = seenBy;
        cutFor = -1;
        sides.Clear();
        foreach (CanvasElement next in contents.Elements)
        {
            bool isMask = next.Change != MaskChange.Keep;
            if (!isMask && next.Alpha * next.Graphic.color.A <= 0)
            {
                continue;
            }

            element = next;
            toWorld = next.Graphic.Transform.WorldMatrix;
            if (cutFor != next.Clip)
            {
                cutFor = next.Clip;
                FindSides(contents.Clips, next.Clip);
            }

            next.Graphic.Paint(this);
        }
    }

    /// <summary>Says what the next quads show. None for plain colour.</summary>
    public void Use(Texture? texture)
    {
        Material? material = element.Graphic.MaterialForDrawing;
        bool isCutOut = material != null && material.Values.GetFloat(StencilTest) == NotEqual;
        painting.Use(new PaintLook(
            texture,
            material,
            Test: isCutOut ? MaskTest.WhereLevelIsNot : element.MaskLevel > 0 ? MaskTest.WhereLevelIs : MaskTest.Everywhere,
            Level: element.MaskLevel,
            Change: element.Change,
            IsHidden: element.Change != MaskChange.Keep));
    }

    /// <summary>A rectangle in the graphic's own space with a part of the texture on it.</summary>
    public void AddRect(Rect rect, Rect texturePart, Color color)
    {
        Vector2 min = rect.Min;
        Vector2 max = rect.Max;
        AddQuad([min, new Vector2(min.X, max.Y), max, new Vector2(max.X, min.Y)], texturePart, color);
    }

    /// <summary>Four corners in the graphic's own space, once around from the bottom left.</summary>
    public void AddQuad(ReadOnlySpan<Vector2> places, Rect texturePart, Color color)
    {
        Span<Corner> corners = stackalloc Corner[MostCorners];
        Vector2 from = texturePart.Min;
        Vector2 to = texturePart.Max;
        corners[0] = At(places[0], from);
        corners[1] = At(places[1], new Vector2(from.X, to.Y));
        corners[2] = At(places[2], to);
        corners[3] = At(places[3], new Vector2(to.X, from.Y));
        int count = sides.Count == 0 ? 4 : Cut(corners);

        // A mask lends its shape in full while it fades.
        Color faded = color.WithAlpha(element.Change == MaskChange.Keep ? color.A * element.Alpha : 1);
        for (int i = 1; i + 1 < count; i += 2)
        {
            painting.AddQuad(
                corners[0].Painted(faded), corners[i].Painted(faded), corners[i + 1].Painted(faded),
                corners[Math.Min(i + 2, count - 1)].Painted(faded));
        }
    }

    private Corner At(Vector2 place, Vector2 texturePlace)
    {
        var world = Vector3.Transform(new Vector3(place, 0), toWorld);
        return new Corner(camera == null ? world with { Z = 0 } : world, texturePlace);
    }

    private void FindSides(List<ClipArea> clips, int clip)
    {
        sides.Clear();
        Span<Vector3> corners = stackalloc Vector3[4];
        for (; clip >= 0; clip = clips[clip].Outer)
        {
            if (!clips[clip].IsDrawn)
            {
                continue;
            }

            clips[clip].Rect.GetWorldCorners(corners);
            Vector3 right = corners[3] - corners[0];
            Vector3 up = corners[1] - corners[0];
            AddSide(right, corners[0]);
            AddSide(up, corners[0]);
            AddSide(-right, corners[2]);
            AddSide(-up, corners[2]);
        }
    }

    private void AddSide(Vector3 inward, Vector3 through) => sides.Add((inward, Vector3.Dot(inward, through)));

    /// <summary>Takes off what lies beyond each side. What lies inside all of them stays as it is.</summary>
    private int Cut(Span<Corner> corners)
    {
        Span<Corner> kept = stackalloc Corner[MostCorners];
        int count = 4;
        foreach ((Vector3 inward, float from) in sides)
        {
            int keptCount = 0;
            for (int i = 0; i < count; i++)
            {
                Corner here = corners[i];
                Corner next = corners[(i + 1) % count];
                float inside = Vector3.Dot(inward, here.Position) - from;
                float nextInside = Vector3.Dot(inward, next.Position) - from;
                if (inside >= 0 && keptCount < MostCorners)
                {
                    kept[keptCount++] = here;
                }

                if (inside < 0 != nextInside < 0 && keptCount < MostCorners)
                {
                    kept[keptCount++] = Corner.Between(here, next, inside / (inside - nextInside));
                }
            }

            kept[..keptCount].CopyTo(corners);
            count = keptCount;
        }

        return count;
    }

    private readonly record struct Corner(Vector3 Position, Vector2 TexturePlace)
    {
        public static Corner Between(Corner a, Corner b, float share) =>
            new(Vector3.Lerp(a.Position, b.Position, share), Vector2.Lerp(a.TexturePlace, b.TexturePlace, share));

        public PaintCorner Painted(Color color) => new(Position, TexturePlace, color);
    }
}
