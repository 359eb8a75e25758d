using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Rehearsals;

/// <summary>What a finger is to do and when, read from a text with a line for each deed.</summary>
public sealed partial class FingerScript
{
    private const float TapSeconds = 0.07f;
    private const float HoldSeconds = 1;
    private const float DragSeconds = 0.5f;

    private readonly List<Deed> deeds;
    private readonly List<Finger> fingers = [];
    private int next;

    private FingerScript(List<Deed> deeds) => this.deeds = deeds;

    /// <summary>When the last deed is done.</summary>
    public float End => deeds.Count == 0 ? 0 : deeds.Max(deed => deed.At + deed.Seconds);

    /// <exception cref="FormatException">Names the line that can't be understood.</exception>
    public static FingerScript Parse(IEnumerable<string> lines)
    {
        List<Deed> deeds = [];
        int number = 0;
        foreach (string line in lines)
        {
            number++;
            string text = line.Split('#')[0].Trim();
            if (text.Length > 0)
            {
                deeds.Add(ParseDeed(text) ?? throw new FormatException($"Line {number} says nothing that a finger can do: {line}"));
            }
        }

        return new FingerScript([.. deeds.OrderBy(deed => deed.At)]);
    }

    /// <summary>Begins what is due. A deed that begins during another takes another finger.</summary>
    public void Play(Stage stage)
    {
        for (; next < deeds.Count && deeds[next].At <= stage.Clock.RealNow.TotalSeconds; next++)
        {
            Deed deed = deeds[next];
            if (deed.Key is { } key)
            {
                stage.Get<Keyboard>().Report(key, true);
                stage.Get<Keyboard>().Report(key, false);
                continue;
            }

            if (deed.Look is { } x)
            {
                new LedPicture(stage).LookAt(new Vector3(x, 0, 0));
                continue;
            }

            if ((deed.IsSure ? FindReachable(stage, deed.Place) : Find(stage, deed.Place)) is not { } place || Array.ConvertAll(deed.Way, goal => Find(stage, goal)) is var way
                && Array.Exists(way, goal => goal == null))
            {
                continue;
            }

            Finger finger = FreeFinger(stage);
            if (way.Length == 0)
            {
                finger.Hold(place, deed.Seconds);
                continue;
            }

            finger.Down(place);
            Array.ForEach(way, goal => finger.MoveTo(goal!.Value, deed.Seconds / way.Length));
            finger.Up();
        }
    }

    private static Deed? ParseDeed(string text)
    {
        if (KeyForm().Match(text) is { Success: true } press && Enum.TryParse(press.Groups["key"].Value, out Key key))
        {
            return new Deed(Number(press.Groups["at"]), "", [], 0, key);
        }

        if (LookForm().Match(text) is { Success: true } look)
        {
            return new Deed(Number(look.Groups["at"]), "", [], 0, Look: Number(look.Groups["x"]));
        }

        Match match = Form().Match(text);
        if (!match.Success)
        {
            return null;
        }

        string verb = match.Groups["verb"].Value;
        float usual = verb switch { "tap" or "touch" => TapSeconds, "hold" => HoldSeconds, _ => DragSeconds };
        float seconds = match.Groups["seconds"].Success ? Number(match.Groups["seconds"]) : usual;
        return new Deed(Number(match.Groups["at"]), match.Groups["place"].Value,
            match.Groups["goal"] is { Success: true, Value: var way } ? way.Split(" to ") : [], seconds, IsSure: verb == "touch");
    }

    private static float Number(Group group) => float.Parse(group.Value, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"^(?<at>[\d.]+)\s+((?<verb>tap|touch)\s+(?<place>.+?)|(?<verb>hold)\s+(?<place>.+?)(\s+for\s+(?<seconds>[\d.]+))?|(?<verb>drag)\s+(?<place>.+?)\s+to\s+(?<goal>.+?)(\s+in\s+(?<seconds>[\d.]+))?)$")]
    private static partial Regex Form();

    [GeneratedRegex(@"^(?<at>[\d.]+)\s+press\s+(?<key>[A-Z]\w*)$")]
    private static partial Regex KeyForm();

    /// <summary>No finger does that, but a child who plays through a wide place gets there.</summary>
    [GeneratedRegex(@"^(?<at>[\d.]+)\s+look\s+at\s+(?<x>-?[\d.]+)$")]
    private static partial Regex LookForm();

    [GeneratedRegex(@"^(?<x>-?[\d.]+)\s+(?<y>-?[\d.]+)$")]
    private static partial Regex Point();

    private static Spot? Find(Stage stage, string place)
    {
        if (Point().Match(place) is { Success: true } point)
        {
            return Spot.Viewport(Number(point.Groups["x"]), Number(point.Groups["y"]));
        }

        if (SceneCast.Find(stage, place) is { } target)
        {
            return target;
        }

        Log.Error($"The finger finds no '{place}'.");
        return null;
    }

    /// <summary>Where nothing covers it; of several things with this name the one that a finger gets at.</summary>
    private static Spot? FindReachable(Stage stage, string name)
    {
        foreach (SceneObject thing in SceneCast.AllNamed(stage, name))
        {
            if (ScreenPlaces.TryFindTouchable(thing, out Vector2 place))
            {
                return place;
            }
        }

        return null;
    }

    private Finger FreeFinger(Stage stage)
    {
        Finger? free = fingers.Find(finger => !finger.IsBusy);
        if (free == null)
        {
            free = new Finger(stage, fingers.Count) { PlaysStage = false };
            fingers.Add(free);
        }

        return free;
    }

    /// <summary>A tap and a hold go nowhere. A key has no place, and neither has a look at another part of the scene.</summary>
    /// <param name="IsSure">Looks for a point where the thing can be touched, and doesn't simply take its middle.</param>
    private sealed record Deed(float At, string Place, string[] Way, float Seconds, Key? Key = null, float? Look = null, bool IsSure = false);
}
