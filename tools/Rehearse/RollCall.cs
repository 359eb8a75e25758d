using System.Numerics;

namespace Rehearsals;

/// <summary>Remembers which toys answered to a touch, and finds out whether they still do.</summary>
internal sealed class RollCall(Rehearsal rehearsal)
{
    /// <summary>A toy may be busy or asleep: it is asked again after these seconds.</summary>
    private static readonly float[] Patience = [4, 10, 20];

    /// <summary>In pixels: as far as small fingers do on nearly every tap.</summary>
    private static readonly Vector2 Slip = new(30, 0);

    private const int MostWaitsForCalm = 5;

    private const float SecondsToCalmDown = 0.6f;
    private const int FramesOfAnswer = 30;

    /// <summary>Units from one view to the next. What stands behind something is seen from a little farther on.</summary>
    private const float Stride = 2;

    private const float SecondsToLeave = 3;

    /// <summary>Enough for curtains, a loading scene and the entrance of those who live in the next one.</summary>
    private const float SecondsToArrive = 8;

    private readonly Dictionary<SceneObject, double> answered = [];
    private readonly HashSet<string> doors = [];
    private Scene? scene;

    private Stage Stage => rehearsal.Stage;

    /// <summary>Touches everything once, before anything is broken.</summary>
    public void GetToKnow()
    {
        List<string> silent = [], weak = [], unasked = [];
        while (!TryMeetAll(silent, weak, unasked))
        {
            rehearsal.Step(SecondsToArrive);
        }

        rehearsal.Say($"{answered.Count} things answer to a touch{Naming("show nothing themselves", silent)}{Naming("hardly move", weak)}"
            + $"{Naming("could not be reached", unasked)}.");
    }

    /// <exception cref="Breakage">A toy stays crooked.</exception>
    public void PatAll()
    {
        var hand = new PattingHand(rehearsal);
        VisitAll(answered.Keys, hand.Pat);
    }

    /// <exception cref="Breakage">A toy that answered before does so no more.</exception>
    public void Check()
    {
        if (Stage.Scenes.Active != scene)
        {
            GetToKnow();
            return;
        }

        foreach ((SceneObject toy, double since) in answered.ToArray())
        {
            if (toy.IsDestroyed)
            {
                answered.Remove(toy);
            }
            else if (CanBeAsked(toy) && !AnswersInTheEnd(toy))
            {
                throw new Breakage($"{toy.Path} answered to a touch at {since:0.0} s, but does so no more.");
            }
        }
    }

    /// <summary>False when a toy has led to another scene. It is a door, and will be left alone.</summary>
    private bool TryMeetAll(List<string> silent, List<string> weak, List<string> unasked)
    {
        answered.Clear();
        silent.Clear();
        weak.Clear();
        unasked.Clear();
        scene = Stage.Scenes.Active;
        rehearsal.Step(1);
        if (new DeadSpots(Stage).Find() is { Length: > 0 } complaints)
        {
            throw new Breakage(string.Join("\n", complaints));
        }

        string last = "";
        unasked.AddRange(VisitAll(SceneCast.Touchables(Stage).Where(toy => !doors.Contains(NameOf(toy))), toy =>
        {
            last = NameOf(toy);
            if (!Answers(toy))
            {
                silent.Add(toy.Path);
            }
            else if (CanBeAsked(toy) && AnswersAgain(toy, weak))
            {
                answered[toy] = Stage.Clock.RealNow.TotalSeconds;
            }
        }).Select(static toy => toy.Path));

        // Behind closing curtains nothing could be asked any more.
        rehearsal.Step(SecondsToLeave);
        return Stage.Scenes.Active == scene || !doors.Add(last);
    }

    /// <summary>First whatever is in the picture; then the picture is led on to the others, one after the other.</summary>
    /// <returns>Those that no finger could reach: they are covered, or hidden until something happens.</returns>
    private List<SceneObject> VisitAll(IEnumerable<SceneObject> toys, Action<SceneObject> visit)
    {
        List<SceneObject> waiting = [.. toys];
        VisitSeen();
        using var picture = new LedPicture(rehearsal.Stage);
        float seen = float.NegativeInfinity;
        foreach (SceneObject next in waiting.FindAll(IsThere).OrderBy(static toy => toy.Transform.Position.X))
        {
            if (picture.CanBeLed && waiting.Contains(next) && IsThere(next) && MathF.Abs(next.Transform.Position.X - seen) > Stride)
            {
                seen = next.Transform.Position.X;
                picture.LookAt(next.Transform.Position);
                rehearsal.Step(seconds: 1);
                VisitSeen();
            }
        }

        return waiting.FindAll(IsThere);

        void VisitSeen()
        {
            foreach (SceneObject toy in waiting.Where(CanBeAsked).ToArray())
            {
                // What was touched before may have covered it.
                if (CanBeAsked(toy))
                {
                    waiting.Remove(toy);
                    visit(toy);
                }
            }
        }
    }

    private static bool IsThere(SceneObject toy) => toy is { IsDestroyed: false, ActiveInHierarchy: true };

    private static string Naming(string fault, List<string> toys) => toys.Count > 0 ? $"; these {fault}: {string.Join(", ", toys)}" : "";

    /// <summary>Only what answers twice counts: the first time may have been chance, or all that it ever does.</summary>
    private bool AnswersAgain(SceneObject toy, List<string> weak)
    {
        rehearsal.Step(SecondsToCalmDown);
        var motion = new SeenMotion(toy);
        if (!Answers(toy, motion))
        {
            return false;
        }

        for (int frame = 0; frame < FramesOfAnswer; frame++)
        {
            rehearsal.Step();
            motion.Look();
        }

        if (motion.IsTooWeak)
        {
            weak.Add(toy.Path);
        }

        return true;
    }

    private string NameOf(SceneObject toy) => $"{scene!.Name}: {toy.Path}";

    private bool AnswersInTheEnd(SceneObject toy)
    {
        if (Answers(toy))
        {
            return true;
        }

        foreach (float seconds in Patience)
        {
            rehearsal.Step(seconds);
            if (!CanBeAsked(toy) || Answers(toy))
            {
                return true;
            }
        }

        return false;
    }

    private bool CanBeAsked(SceneObject toy) => TryReach(toy, out _);

    private bool TryReach(SceneObject toy, out Vector2 place)
    {
        place = default;
        return Stage.Scenes.Active == scene && toy is { IsDestroyed: false, ActiveInHierarchy: true }
            && ScreenPlaces.TryFindTouchable(toy, out place);
    }

    /// <summary>Taps the toy with a finger that slips, and pulls it if that did nothing.</summary>
    private bool Answers(SceneObject toy, SeenMotion? motion = null)
    {
        using var signs = new SignsOfLife(Stage, toy);
        for (int i = 0; i < MostWaitsForCalm && !signs.AreCalm; i++)
        {
            signs.Remember();
            rehearsal.Step(0.4f);
            signs.Compare();
        }

        // Who has gone meanwhile, or goes because of the tap, can't be blamed.
        var finger = new Finger(Stage) { PlaysStage = false };
        if (!TryReach(toy, out Vector2 place) || Watch(signs, finger.Drag(place, place + Slip, 0.1f), motion) || !TryReach(toy, out place))
        {
            return true;
        }

        return Watch(signs, finger.Down(place).MoveTo(place + new Vector2(120, 120), 0.3f).Wait(0.2f).Up(), motion);
    }

    private bool Watch(SignsOfLife signs, Finger finger, SeenMotion? motion)
    {
        bool isAlive = false;
        for (int frame = 0; finger.IsBusy || (!isAlive && frame < 60); frame++)
        {
            rehearsal.Step();
            isAlive |= signs.Show();
            motion?.Look();
        }

        return isAlive;
    }
}
