using System.Numerics;

namespace Rehearsals;

/// <summary>Carries a thing over a place, as a child does, and lets it go there.</summary>
internal sealed class CarryingHand(Rehearsal rehearsal)
{
    private const float SecondsOnTheWay = 0.8f;

    private readonly Finger finger = new(rehearsal.Stage) { PlaysStage = false };

    /// <summary>Where the thing was let go.</summary>
    public Vector2 Place { get; private set; }

    /// <summary>From 0 0 at the lower left to 1 1.</summary>
    public Vector2 PlaceInPicture => Place / rehearsal.Stage.Get<Screen>().Size;

    /// <summary>What the thing itself covers, which hangs from the finger.</summary>
    public Rect Held { get; private set; }

    /// <summary>What the child sees there behind the thing.</summary>
    public SceneObject? Seen { get; private set; }

    /// <summary>When it was let go, in seconds.</summary>
    public double Moment { get; private set; }

    /// <summary>Whoever flies off may take the place along.</summary>
    public bool IsInPicture { get; private set; }

    /// <param name="to">It may move meanwhile, or the picture.</param>
    public void Carry(SceneObject thing, Vector2 from, Func<Vector2> to)
    {
        finger.Down(from);
        rehearsal.Step();
        const int frames = (int)(SecondsOnTheWay * Clock.FramesPerSecond);
        for (int frame = 1; frame <= frames; frame++)
        {
            Vector2 wish = to();
            Place = Vector2.Clamp(wish, Vector2.Zero, rehearsal.Stage.Get<Screen>().Size);
            IsInPicture = wish == Place;
            finger.MoveTo(Vector2.Lerp(from, Place, (float)frame / frames));
            rehearsal.Step();
        }

        Held = thing.IsDestroyed ? new Rect(Place.X, Place.Y, 0, 0) : ScreenPlaces.Of(thing);
        Seen = new SeenThings(rehearsal.Stage, except: thing).At(Place)?.Thing;
    }

    public void LetGo()
    {
        Moment = rehearsal.Stage.Clock.RealNow.TotalSeconds;
        finger.Up();
        rehearsal.Step();
    }
}
