namespace Bravonauts.Places.BuildingSite;

/// <summary>All places that the fight needs, around the one where the villain rises. They come along wherever that is.</summary>
internal sealed class Battleground
{
    /// <summary>Where he glides to: behind the heroes, who throw from the front.</summary>
    private static readonly Vector2[] Glides = [new(-2.3f, 0.5f), new(-1.1f, 1.3f), new(0, 0), new(1.2f, 1.2f), new(2.3f, 0.4f)];

    /// <summary>In front of the houses, with a gap through which one sees him.</summary>
    private static readonly Vector2[] HeroesPlaces = [new(-2.8f, -6.3f), new(2.8f, -6.3f), new(4.5f, -5.9f), new(-4.4f, -5.6f)];

    /// <summary>Far enough to be out of the picture.</summary>
    private const float Exit = 16;

    private const float HighUp = 12;

    public Battleground(Scene scene, float halfWidth)
    {
        Middle = scene.Point(default);
        MoveTargets = [.. Glides.Select(at =>
            new MoveTargetRaycastPointMapping { moveTarget = Point(new Vector3(at.X, 0,
                at.Y)), raycastPoint = Point(new Vector3(at.X, HighUp, at.Y)) })];
        Stands = [.. HeroesPlaces.Select(at => Point(new Vector3(at.X, 0, at.Y)))];
        Exits = [Point(new Vector3(-Exit, 0, 0)), Point(new Vector3(Exit, 0, 0))];
        (Left, Right, Back) = (Point(new Vector3(-halfWidth, 0, 0)), Point(new Vector3(halfWidth, 0, 0)), Point(new Vector3(0, 0, -1)));
    }

    public Transform Middle { get; }

    public List<MoveTargetRaycastPointMapping> MoveTargets { get; }

    public List<Transform> Stands { get; }

    public List<Transform> Exits { get; }

    /// <summary>The fence around the heroes.</summary>
    public Transform Left { get; }

    public Transform Right { get; }

    public Transform Back { get; }

    private Transform Point(Vector3 place) => new SceneObject("Point", Middle, place).Transform;
}
