using System.Numerics;
using Bravonauts;
using Bravonauts.Casting;
using Bravonauts.Commanded;
using Bravonauts.Content.Cast;

namespace Rehearsals;

/// <summary>
/// Plays with one finger and one <see cref="Habit"/>. Apart from that it turns to what calls and stays with it for a while, touches whatever
/// else it sees, and now and then just anywhere.
/// </summary>
internal sealed class ChildWithHabit : IDisposable
{
    private const float ShareOfAnywhere = 0.15f;
    private const float ShareOfInterest = 0.5f;

    /// <summary>Of the picture.</summary>
    private const float WidestToy = 0.5f;
    private const float ShortestInterest = 4;
    private const float LongestInterest = 15;
    private const float SecondsToRememberCall = 3;
    private const float LongestUsualPause = 2;
    private const float ShareOfPulls = 0.4f;

    /// <summary>Of the picture's height.</summary>
    private const float ShortestPull = 0.06f;
    private const float LongestPull = 0.5f;

    private static readonly char[] Numbers = [.. "0123456789, "];

    private static readonly HashSet<string> HeroNames = [.. typeof(Heroes).GetFields().Select(static field => field.Name)];

    private readonly Stage stage;
    private readonly Habit habit;
    private readonly RandomSource chance;
    private readonly Finger finger;
    private readonly IDisposable listening;
    private readonly List<(Transform Caller, double At)> calls = [];
    private SceneObject? favourite;
    private double nextDeed;
    private SceneObject? interest;
    private double interestEnds;

    public ChildWithHabit(Stage stage, Habit habit, RandomSource chance)
    {
        (this.stage, this.habit, this.chance) = (stage, habit, chance);
        finger = new Finger(stage) { PlaysStage = false };
        listening = R3.ObservableSubscribeExtensions.Subscribe(stage.Get<SoundSystem>().Started, Hear);
    }

    private (float Shortest, float Longest) Pause => habit switch
    {
        Habit.Calm => (7, 9),
        Habit.Hasty => (0.05f, 0.3f),
        _ => (0.6f, LongestUsualPause),
    };

    /// <summary>Whoever touches something but seldom stays with it, and remembers what has called, so much longer.</summary>
    private float Slowness => MathF.Max(1, Pause.Longest / LongestUsualPause);

    public void Act()
    {
        double now = stage.Clock.RealNow.TotalSeconds;
        if (finger.IsBusy)
        {
            nextDeed = now + chance.Range(Pause.Shortest, Pause.Longest);
        }
        else if (now >= nextDeed && PickPlace() is { } place)
        {
            Touch(place);
        }
    }

    /// <summary>Plays so long. Then its finger is off the picture.</summary>
    public void Play(Rehearsal rehearsal, float seconds)
    {
        for (int frames = (int)(seconds * Clock.FramesPerSecond); frames > 0 || finger.IsBusy; frames--)
        {
            if (frames > 0)
            {
                Act();
            }

            rehearsal.Step();
        }
    }

    public void Dispose() => listening.Dispose();

    private void Hear(PlayingSound sound)
    {
        if (sound.Origin is { } caller)
        {
            calls.Add((caller, stage.Clock.RealNow.TotalSeconds));
        }
    }

    private void Touch(Vector2 place)
    {
        if (habit == Habit.Pulls || (habit is not (Habit.Taps or Habit.Twice) && chance.Value < ShareOfPulls))
        {
            finger.Drag(place, PlaceToPullTo(place), chance.Range(0.2f, 1f));
            return;
        }

        for (int taps = habit == Habit.Twice ? chance.Range(2, 4) : 1; taps > 0; taps--)
        {
            finger.Tap(place).Wait(0.1f);
        }
    }

    /// <summary>Every other time to something that might have a use for it.</summary>
    private Vector2 PlaceToPullTo(Vector2 from)
    {
        if (chance.Value < 0.5f && PickFrom(SceneCast.Touchables(stage)) is { } goal)
        {
            return goal;
        }

        (float sin, float cos) = MathF.SinCos(chance.Range(0, MathF.Tau));
        Vector2 to = from + new Vector2(cos, sin) * (chance.Range(ShortestPull, LongestPull) * Screen.Height);
        return Vector2.Clamp(to, Vector2.Zero, stage.Get<Screen>().Size);
    }

    private Vector2? PickPlace()
    {
        if (habit == Habit.OneHero && PickFavourite() is { } his)
        {
            return his;
        }

        if (habit is not (Habit.Heroes or Habit.Things) && chance.Value < ShareOfAnywhere)
        {
            return new Vector2(chance.Value, chance.Value) * stage.Get<Screen>().Size;
        }

        List<SceneObject> toys = SceneCast.Touchables(stage);
        return habit switch
        {
            Habit.Heroes => PickFrom(toys.FindAll(IsHero)) ?? PickFrom(toys),
            Habit.Things => PickFrom(toys.FindAll(static toy => !IsSomebody(toy))),
            Habit.Disturbs => PickFrom(toys.FindAll(IsBusy)) ?? PickFrom(toys),
            _ => PickFrom(toys),
        };
    }

    /// <summary>Where he is seen, also if he sits on something that takes all touches. None if he is gone, or the picture is covered.</summary>
    private Vector2? PickFavourite()
    {
        favourite = favourite.OrNull() ?? SceneCast.Touchables(stage).Find(toy => IsHero(toy) && ScreenPlaces.TryFindTouchable(toy, out _));
        if (favourite == null)
        {
            return null;
        }

        if (ScreenPlaces.TryFindTouchable(favourite, out Vector2 place))
        {
            return place;
        }

        Vector2 middle = ScreenPlaces.Of(favourite).Center;
        bool isInPicture = new Rect(0, 0, stage.Get<Screen>().Width, Screen.Height).Contains(middle);
        return isInPicture && stage.Get<Pointers>().Pick(middle).Object is { } seat && seat.GetInParents<Canvas>() == null ? middle : null;
    }

    private Vector2? PickFrom(List<SceneObject> toys)
    {
        double now = stage.Clock.RealNow.TotalSeconds;
        calls.RemoveAll(call => call.At < now - SecondsToRememberCall * Slowness || call.Caller.IsDestroyed);
        chance.Shuffle(toys);
        if (now >= interestEnds && toys.Find(HasCalled) is { } caller)
        {
            (interest, interestEnds) = (caller, now + chance.Range(ShortestInterest, LongestInterest) * Slowness);
        }

        if (chance.Value < ShareOfInterest && toys.Contains(interest!) && ScreenPlaces.TryFindTouchable(interest!, out Vector2 interesting))
        {
            return interesting;
        }

        // A hundred sweets are one thing to do, and the star beside them is another.
        foreach (SceneObject toy in toys.DistinctBy(static toy => SceneCast.CleanName(toy).TrimEnd(Numbers)))
        {
            if (ScreenPlaces.TryFindTouchable(toy, out Vector2 place))
            {
                return place;
            }
        }

        return null;
    }

    /// <summary>What fills the picture is the place itself.</summary>
    private bool HasCalled(SceneObject toy) => calls.Exists(call => call.Caller.IsBelow(toy.Transform))
        && ScreenPlaces.Of(toy).Width < WidestToy * stage.Get<Screen>().Width;

    private static bool IsHero(SceneObject toy) => toy.Get<MonoActor>() is { } actor
        ? actor.Has(Traits.Hero) : toy.Get<Puppet>() != null && HeroNames.Contains(SceneCast.CleanName(toy).Split('_', ' ')[0]);

    private static bool IsSomebody(SceneObject toy) =>
        toy.Get<Puppet>() != null || toy.Get<MonoActor>() is { } actor && (actor.Has(Traits.Humanoid) || actor.Has(Traits.Animal));

    private bool IsBusy(SceneObject toy) => toy.Get<MonoActor>() is { } actor && IsSomebody(toy)
        && stage.Scenes.Active.Container.Get<ICastingService>()?.GetActorOwner(actor) is not (null or IdleActivity);
}
