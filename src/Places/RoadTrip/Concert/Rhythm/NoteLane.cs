namespace Bravonauts.Places.RoadTrip;

/// <summary>One instrument's string, along which its notes come.</summary>
[Authored]
public sealed class IconAndPositionContainer
{
    /// <summary>A template.</summary>
    [Required] public ConcertBossBattleTappableIcon? tappableIconPrefab;

    /// <summary>Of the instrument, and so of its player.</summary>
    [Required] public Trait? matchingPlayerTrait;

    /// <summary>A touch anywhere here means the note that comes first.</summary>
    [Required] public TouchInputComponent? touchInputComponent;
    [Required] public SceneObject? hitZone;

    /// <summary>The authored one: quick hits must not make the ring smaller and smaller.</summary>
    public Vector3 HitZoneScale { get; set; }

    /// <summary>Notes that wait to be used again.</summary>
    public IconPool Free => field ??= new IconPool(tappableIconPrefab!);

    /// <summary>Notes on their way, the oldest first.</summary>
    public IconPool Travelling => field ??= new IconPool(tappableIconPrefab!);
}

/// <summary>Notes of one kind, the oldest first.</summary>
public sealed class IconPool(ConcertBossBattleTappableIcon tappableIconPrefab)
{
    private readonly List<ConcertBossBattleTappableIcon> pool = [];

    public IReadOnlyList<ConcertBossBattleTappableIcon> Pool => pool;

    public void AddToPool(ConcertBossBattleTappableIcon icon) => pool.Add(icon);

    public bool Remove(ConcertBossBattleTappableIcon icon) => pool.Remove(icon);

    /// <summary>The oldest one as good as new, or a new one.</summary>
    public ConcertBossBattleTappableIcon GetIcon(ConcertBossBattleTapActivity activity)
    {
        if (pool.Count == 0)
        {
            ConcertBossBattleTappableIcon made = tappableIconPrefab.Spawn(activity.Transform.Position, Quaternion.Identity);
            made.SetConcertBossBattleTapActivity(activity);
            return made;
        }

        ConcertBossBattleTappableIcon icon = pool[0];
        pool.RemoveAt(0);
        icon.ResetObject();
        return icon;
    }

    /// <summary>Destroys them all: in a flash, or quietly.</summary>
    public void DeletePool(bool krakollAttack)
    {
        pool.ForEach(icon => icon.ElectricalEffect(krakollAttack));
        pool.Clear();
    }
}
