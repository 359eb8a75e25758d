using System.Numerics;
using Bravonauts.Flights;
using R3;

namespace Bravonauts.Backdrops;

/// <summary>A pair of things that belong together, as content lists them.</summary>
[Authored]
public class GenericMapping<TKey, TValue>
{
    public TKey key = default!;
    public TValue value = default!;

    public TKey Key => key;

    public TValue Value => value;
}

/// <summary>
/// A sky without an edge. Whoever moves in it tells by how much the scene has to be shifted back as soon as the player leaves the rectangle.
/// </summary>
public sealed class InfiniteBackgroundController : Component, IEndlessSky
{
    [Required] public Transform? mainPlayer;
    public Vector2 center;
    public Vector2 size = new(10, 10);

    /// <summary>Has the decorations below it.</summary>
    public Transform? backgroundParent;
    public List<BackgroundElement> backgroundElements = [];

    /// <summary>Let the decorations drift, in bins.</summary>
    public bool doMovement;

    /// <summary>The width of a bin. Above 0 if they drift.</summary>
    public float groupSize;

    /// <summary>The template of a bin.</summary>
    public MoveAndTeleport? movingBin;
    public List<MoveAndTeleport> bins = [];

    /// <summary>By how much the player and all around it have to be moved, in each frame in which the player is outside.</summary>
    public readonly Subject<Vector3> OnLimitsPassed = new();

    Observable<Vector3> IEndlessSky.OnLimitsPassed => OnLimitsPassed;

    public Transform? MainPlayer => mainPlayer;

    public Vector2 Center => center;

    public Vector2 Size => size;

    private Vector2 HalfSize => size / 2;

    /// <summary>The middles of so many cells each way, column by column.</summary>
    public IEnumerable<Vector3> Cells(int units)
    {
        Vector2 cell = size / units;
        for (int column = 0; column < units; column++)
        {
            for (int row = 0; row < units; row++)
            {
                yield return new Vector3(center - HalfSize + cell * new Vector2(column + 0.5f, row + 0.5f), 0);
            }
        }
    }

    /// <summary>Lets something drift with all others around its place.</summary>
    public void AddObjectToBin(Transform obj)
    {
        int number = (int)MathF.Floor(obj.Position.X / groupSize);
        if (bins.Find(known => known.Id == number) is not { } bin)
        {
            bin = movingBin!.Spawn(new Vector3(groupSize * number, 0, 0), Quaternion.Identity);
            bin.SetId(number);
            bins.Add(bin);
        }

        obj.SetParent(bin.Transform);
    }

    /// <summary>Fills the background anew: a random pattern that repeats after each width and height, so that nobody sees a shift.</summary>
    public void GenerateBackground()
    {
        DeleteBackground();
        foreach (BackgroundElement element in backgroundElements)
        {
            for (float x = center.X - size.X; x < center.X; x += element.Spacing.X)
            {
                for (float y = center.Y - size.Y; y < center.Y; y += element.Spacing.Y)
                {
                    AddFour(element, new Vector2(x, y));
                }
            }
        }
    }

    public void DeleteBackground()
    {
        foreach (Transform child in backgroundParent!.Children.ToArray())
        {
            child.SceneObject.DestroyNow();
        }
    }

    protected override void OnStart()
    {
        if (!doMovement)
        {
            return;
        }

        foreach (Transform child in backgroundParent!.Children.ToArray())
        {
            AddObjectToBin(child);
        }
    }

    protected override void OnUpdate()
    {
        Vector2 off = mainPlayer!.Position.XY() - center;
        Vector3 shift =
            off.X < -HalfSize.X ? new Vector3(size.X, 0, 0)
            : off.X > HalfSize.X ? new Vector3(-size.X, 0, 0)
            : off.Y < -HalfSize.Y ? new Vector3(0, size.Y, 0)
            : off.Y > HalfSize.Y ? new Vector3(0, -size.Y, 0)
            : Vector3.Zero;
        if (shift != Vector3.Zero)
        {
            OnLimitsPassed.OnNext(shift);
        }
    }

    private void AddFour(BackgroundElement element, Vector2 corner)
    {
        Color color = Rng.Pick(element.Colors);
        Vector3 half = element.Spacing / 2;
        var place = new Vector3(
            corner.X + Rng.Range(-half.X, half.X),
            corner.Y + Rng.Range(-half.Y, half.Y),
            element.ZDepth + Rng.Range(-half.Z, half.Z));
        foreach (Vector2 copy in (ReadOnlySpan<Vector2>)[Vector2.Zero, size with { Y = 0 }, size, size with { X = 0 }])
        {
            element.Prefab!.Spawn(place + new Vector3(copy, 0), Quaternion.Identity, backgroundParent).Get<SpriteRenderer>()!.color = color;
        }
    }

    [Authored]
    public sealed class BackgroundElement
    {
        /// <summary>A template with a sprite.</summary>
        public SceneObject? prefab;
        public float zDepth;

        /// <summary>The steps along x and y, and how much the depth varies.</summary>
        public Vector3 spacing;
        public Color[] colors = [];

        public SceneObject? Prefab => prefab;

        public float ZDepth => zDepth;

        public Vector3 Spacing => spacing;

        public Color[] Colors => colors;
    }
}

/// <summary>Drifts along and jumps back once it is too far.</summary>
public sealed class MoveAndTeleport : Component
{
    public Vector3 moveDirection = new(1, 0, 0);

    /// <summary>Units per second.</summary>
    public float moveSpeed = 1;

    /// <summary>The x from which on it jumps.</summary>
    public float teleportThreshold = 5;
    public Vector3 teleportOffset = new(-200, 0, 0);

    public int Id { get; private set; }

    public void SetId(int value) => Id = value;

    protected override void OnStart() => Every.Seconds(1).Subscribe(_ => JumpBack()).AddTo(this);

    protected override void OnUpdate()
    {
        float length = moveDirection.Length();
        if (length > 0.00001f)
        {
            Transform.Position += moveDirection / length * moveSpeed * Time.Delta;
        }
    }

    private void JumpBack()
    {
        float x = Transform.Position.X;
        if ((moveDirection.X > 0 && x > teleportThreshold) || (moveDirection.X < 0 && x < teleportThreshold))
        {
            Transform.Position += teleportOffset;
        }
    }
}
