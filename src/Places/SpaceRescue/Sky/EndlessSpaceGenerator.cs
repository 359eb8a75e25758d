using System.Diagnostics.CodeAnalysis;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// Space without an edge: as soon as the hero leaves the rectangle, he and all around him are moved back by its width or height.
/// The background repeats after each of them, so that nobody sees it. Switched off, everything stays where it is.
/// It wakes before all others, since whoever goes along registers when it wakes.
/// </summary>
[RunOrder(Wake = -100, LateUpdate = LateOrder.Camera + 1)]
internal sealed class EndlessSpaceGenerator : Component
{
    /// <summary>Of each thing in the background.</summary>
    public const int CopiesOfAll = 4;

    public Rect boundingRect;
    [Required] public Voltan? voltan;
    [Required] public CameraDemo? cameraController;
    public List<SpaceBGElement> spaceBGElements = [];

    private readonly List<ICanWarp> warpables = [];
    private readonly List<Asteroid> looseAsteroids = [];

    [Inject("main")]
    private readonly Camera mainCam = null!;

    public static EndlessSpaceGenerator? Instance => OneOfAKind<EndlessSpaceGenerator>.Instance;

    public IReadOnlyList<Asteroid> LooseAsteroids => looseAsteroids;

    public void RegisterWarpable(ICanWarp warpable)
    {
        if (!warpables.Contains(warpable))
        {
            warpables.Add(warpable);
        }
    }

    public void UnregisterWarpable(ICanWarp warpable) => warpables.Remove(warpable);

    public void RegisterLooseAsteroid(Asteroid asteroid)
    {
        if (!looseAsteroids.Contains(asteroid))
        {
            looseAsteroids.Add(asteroid);
        }
    }

    public void UnregisterLooseAsteroid(Asteroid asteroid) => looseAsteroids.Remove(asteroid);

    public void WarpAll(Vector3 warpVector)
    {
        warpables.RemoveAll(static warpable => warpable is Component { IsDestroyed: true });
        for (int i = 0; i < warpables.Count; i++)
        {
            warpables[i].Warp(warpVector);
        }
    }

    /// <summary>False if there is none in the picture.</summary>
    public bool TryGetClosestLooseAsteroidOnScreen(Vector3 fromPos, [NotNullWhen(true)] out Asteroid? looseAsteroid)
    {
        looseAsteroid = FindClosest(looseAsteroids, fromPos);
        return looseAsteroid != null;
    }

    /// <summary>Of those in the picture.</summary>
    public Asteroid? FindClosest(IReadOnlyList<Asteroid> asteroids, Vector3 from)
    {
        Asteroid? closest = null;
        float least = float.PositiveInfinity;
        for (int i = 0; i < asteroids.Count; i++)
        {
            Vector3 place = asteroids[i].Transform.Position;
            float distance = Vector3.DistanceSquared(place, from);
            if (distance < least && asteroids[i].IsOn && Utils.IsPosVisible(place, Vector2.One, mainCam))
            {
                (closest, least) = (asteroids[i], distance);
            }
        }

        return closest;
    }

    /// <summary>Where a line from here in that direction leaves the picture.</summary>
    public Vector3 GetScreenEdgePosition(Vector3 worldOrigin, Vector2 direction)
    {
        var way = new Ray(worldOrigin, new Vector3(direction, 0));
        float toSide = DistanceTo(Edge(new Vector2(direction.X > 0 ? 1 : 0, 0), Vector2.UnitY), way);
        float toTopOrBottom = DistanceTo(Edge(new Vector2(0, direction.Y > 0 ? 1 : 0), Vector2.UnitX), way);
        float nearest = MathF.Min(toSide, toTopOrBottom);
        return float.IsFinite(nearest) ? way.At(nearest) : worldOrigin;
    }

    /// <summary>
    /// Puts up the background: everything four times, so that it looks the same after each jump. To be called while the scene is built.
    /// </summary>
    public void GenerateBG()
    {
        Vector2 size = boundingRect.Size;
        foreach (SpaceBGElement element in spaceBGElements)
        {
            (int columns, int rows) = (CellsIn(size.X, element.spacing), CellsIn(size.Y, element.spacing));
            for (int cell = 0; cell < columns * rows; cell++)
            {
                Vector3 corner = new(boundingRect.Min - size / 2 + new Vector2(cell % columns, cell / columns) * size
                    / new Vector2(columns, rows), element.depth);
                AddFour(element, corner + AnyIn(element.randomRange));
            }
        }
    }

    protected override void OnWake()
    {
        OneOfAKind<EndlessSpaceGenerator>.Set(this);
        RegisterWarpable(voltan!);
        RegisterWarpable(cameraController!);
    }

    protected override void OnDestroy() => OneOfAKind<EndlessSpaceGenerator>.Clear(this);

    protected override void OnLateUpdate()
    {
        Vector3 place = voltan!.Transform.Position;
        float aside = Overstep(place.X, boundingRect.X, boundingRect.Width);
        if (aside != 0)
        {
            WarpAll(new Vector3(aside, 0, 0));
        }

        float up = Overstep(place.Y, boundingRect.Y, boundingRect.Height);
        if (up != 0)
        {
            WarpAll(new Vector3(0, up, 0));
        }
    }

    /// <summary>How far it has to be moved to be inside again.</summary>
    private static float Overstep(float place, float from, float length) => place < from ? length : place > from + length ? -length : 0;

    private static int CellsIn(float length, float spacing) => spacing > 0 ? (int)(length / spacing) : 0;

    private static Vector3 AnyIn(Vector3 range) => new(Rng.Range(-range.X, range.X), Rng.Range(-range.Y, range.Y), Rng.Range(-range.Z, range.Z));

    /// <summary>Infinite for a line that runs beside the edge, and nothing for who is there or beyond it already.</summary>
    private static float DistanceTo(Plane edge, Ray way) =>
        Scalars.AreNear(Vector3.Dot(way.Direction, edge.Normal), 0) ? float.PositiveInfinity : way.Meets(edge, out float distance) ? distance : 0;

    /// <summary>The plane through the eye and one edge of the picture.</summary>
    private Plane Edge(Vector2 corner, Vector2 along)
    {
        Vector3 eye = mainCam.Transform.Position;
        Vector3 one = mainCam.ViewportToWorld(new Vector3(corner, 1)) - eye;
        Vector3 other = mainCam.ViewportToWorld(new Vector3(corner + along, 1)) - eye;
        return Planes.Through(eye, Vector3.Cross(one, other));
    }

    private void AddFour(SpaceBGElement element, Vector3 place)
    {
        float scale = Rng.Range(element.minScale, element.maxScale);
        Quaternion turn = Rotations.FromEuler(AnyIn(element.randomRotation));
        Color color = element.colorGradient.Evaluate(Rng.Value);
        foreach (Vector2 copy in (ReadOnlySpan<Vector2>)[Vector2.Zero, Vector2.UnitX, Vector2.UnitY, Vector2.One])
        {
            SceneObject made = element.template?.Spawn(Transform) ?? new SceneObject(element.sprite!.Texture.Name, Transform);
            if (element.template == null)
            {
                made.Add<SpriteRenderer>(it => (it.sprite, it.color) = (element.sprite, color));
            }

            made.Transform.SetPositionAndRotation(place + new Vector3(copy * boundingRect.Size, 0), turn);
            made.Transform.LocalScale = new Vector3(scale);
        }
    }

    /// <summary>One kind of thing in the background.</summary>
    [Authored]
    public sealed class SpaceBGElement
    {
        public Sprite? sprite;

        /// <summary>In place of the sprite.</summary>
        public SceneObject? template;
        public float minScale = 1;
        public float maxScale = 1;

        /// <summary>From one to the next.</summary>
        public float spacing = 1;

        /// <summary>How far they may stand from their place in the row.</summary>
        public Vector3 randomRange;
        public float depth;
        public Gradient colorGradient = new(Color.White, Color.White);

        /// <summary>In degrees, to each side.</summary>
        public Vector3 randomRotation;
    }
}
