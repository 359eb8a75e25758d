namespace Engine;

/// <summary>
/// Sets sizes and places of elements. It acts at the end of a frame, and only when something that it looks at has changed:
/// what code moves afterwards stays where it is.
/// </summary>
public abstract class Arrangement : Component
{
    private int arrangedFor;

    protected UIRect Box => Get<UIRect>() ?? SceneObject.Add<UIRect>();

    /// <summary>Acts at once if anything has changed.</summary>
    public bool Update()
    {
        // What ends with this frame may already lack its parts.
        if (IsDestroyed || Describe() == arrangedFor)
        {
            return false;
        }

        Arrange();
        arrangedFor = Describe();
        return true;
    }

    protected internal override void OnEnable()
    {
        arrangedFor = 0;
        Stage.Get<Arrangements>().Add(this);
    }

    protected internal override void OnDisable() => Stage.Get<Arrangements>().Remove(this);

    /// <summary>A number that changes with everything that matters here.</summary>
    protected abstract int Describe();

    protected abstract void Arrange();
}

/// <summary>All arrangements that are switched on.</summary>
public sealed class Arrangements : StageSystem
{
    /// <summary>Enough for what hangs on each other, and an end for what never agrees.</summary>
    private const int MostRounds = 5;

    private readonly List<Arrangement> all = [];

    /// <summary>Brings every canvas up to date now, for code that can't wait for the end of the frame.</summary>
    public void Update()
    {
        bool hasChanged = true;
        for (int round = 0; round < MostRounds && hasChanged; round++)
        {
            hasChanged = false;
            for (int i = 0; i < all.Count; i++)
            {
                hasChanged |= all[i].Update();
            }
        }
    }

    internal void Add(Arrangement arrangement) => all.Add(arrangement);

    internal void Remove(Arrangement arrangement) => all.Remove(arrangement);

    protected override void OnOpen() => Stage.On(FramePhase.Visibility, Update);
}
