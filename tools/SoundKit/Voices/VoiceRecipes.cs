/*
 * Builds the recipes for spoken lines, animals, snores, crowds and applause under the voices
 * folder. Nothing is rendered when the list is read: each recipe holds a function that gets its
 * dice later and only then draws pitches, ways and timings. Most voices pass a figure and a way,
 * its phones with a melody, through Mouth, then mix the resulting waves with noise, tones or room.
 * Because one dice serves a whole take, changing the order or number of draws changes everything
 * drawn after them.
 */
namespace SoundKit;

/// <summary>All voices: figures times lines, animals and crowds.</summary>
public static class VoiceRecipes
{
    private static readonly Figure[] People = [.. Figure.Grownups, .. Figure.Children];

    private const int FewestTakes = 3;

    /// <summary>Of what one hears all the time.</summary>
    private const int ManyTakes = 5;

    /// <summary>Seconds of biting or slurping before the voice joins in.</summary>
    private const double NoiseAlone = 0.09;

    /// <summary>As long as the sleeping figure's own.</summary>
    private const double BreathSeconds = 3.2;

    /// <summary>What nobody says alone.</summary>
    private static readonly Way[][] Boos = [[new("p20 u420", "3 1 -2"), new("p20 u520", "2 0 -3"), new("p20 u340 u160", "4 2 -1")]];

    /// <summary>Large, hollow and good-natured.</summary>
    private static readonly Figure House = new("house", 125, 1.25, Breath: 0.5, Rasp: 0.15, Lively: 1.3);

    /// <summary>
    /// Rebuilt on each read. A figure given two tables of lines takes its recipe names from both,
    /// so a line name found in both tables would give two recipes the same name.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        .. Figure.Heroes.SelectMany(figure => Speak(figure, Lines.Everyone).Concat(Speak(figure, Lines.Heroes))),
        .. Figure.Villains.SelectMany(figure => Speak(figure, Lines.Everyone).Concat(Speak(figure, Lines.Villains))),
        .. People.SelectMany(figure => Speak(figure, Lines.Everyone)),
        .. Speak(Figure.Santa, Lines.Everyone).Concat(Speak(Figure.Santa, Lines.Santa)),
        .. Figure.Heroes.Concat(Figure.Villains).Concat(People).Append(Figure.Santa)
            .Select(figure => Voice(figure.Name + "_snore_loop", 1, dice => Snore(figure, dice))),
        Voice("cat_meow", 4, dice => Cat(dice, dice.About(560), "m60 i90 a180 u170", "0 5 8 2")),
        Voice("cat_happy", 3, dice => Cat(dice, dice.About(640), "m50 r120 e110 a90", "0 3 8 6")),
        Voice("cat_cross", 3, dice => Cat(dice, dice.About(430), "r90 a160 o200", "3 7 2 -3")),
        Voice("cat_purr_loop", 1, Purr),
        .. Animal("dog", 300, 0.8, "h30 a130 u60", "2 7 0"),
        .. Animal("giant", 135, 1.25, "u140 o260 a150", "0 6 9 1"),
        .. Animal("nibbler", 820, 0.5, "m40 i90 e60", "0 5 2"),
        Voice("house_sniff", 7, dice => Say(House, new Way("h140 a210 h40", "0 3 8"), dice)),
        Voice("house_sneeze", 2, Sneeze),
        Voice("crowd_cheer_small", 2, dice => Crowd(dice, 9, 1.1, "yay", "celebrate")),
        Voice("crowd_cheer_wild", 2, dice => Crowd(dice, 34, 2.2, "yay", "celebrate", "shout", "whee") + Applause(dice, 150, 2.6) * 0.9),
        Voice("crowd_ooh", 2, dice => Crowd(dice, 14, 0.25, "woah", "surprised")),
        Voice("crowd_ahh", 2, dice => Crowd(dice, 12, 0.2, "sip")),
        Voice("crowd_aww", 1, dice => Crowd(dice, 12, 0.2, "sad")),
        Voice("crowd_laugh", 1, dice => Crowd(dice, 12, 0.7, "laugh")),
        Voice("crowd_boo", 2, dice => Crowd(dice, 11, 0.5, Boos)),
        Voice("crowd_boo_big", 2, dice => Crowd(dice, 26, 0.9, Boos)),
        Voice("applause", 1, dice => Applause(dice, 190, 2.8).Room(0.2)),
    ];

    private static IEnumerable<Recipe> Speak(Figure figure, Dictionary<string, Way[]> lines)
    {
        foreach ((string line, Way[] usual) in lines)
        {
            // A figure's own way replaces the whole usual list for that line; if the figure or the
            // line is missing from Lines.Own, the usual ways stand.
            Way[] ways = Lines.Own.GetValueOrDefault(figure.Name)?.GetValueOrDefault(line) is { } own ? [own] : usual;

            // The same way said again is still another take.
            for (int i = 0; i < Math.Max(ways.Length, line is "hey" or "laugh" ? ManyTakes : FewestTakes); i++)
            {
                // Ways are used in turn: two ways and three takes give first, second, first. The
                // way is picked here, outside the lambda, because the loop's i will have moved on
                // by the time the recipe runs.
                Way way = ways[i % ways.Length];
                yield return Voice($"{figure.Name}_{line}_{i + 1}", 1, dice => Say(figure, way, dice));
            }
        }
    }

    private static Recipe Voice(string name, int takes, Func<Random, Wave> make) =>
        new($"voices/{name}", takes, dice => Rendered.Effect(make(dice)));

    public static Wave Say(Figure figure, Way way, Random dice)
    {
        Wave said = new Mouth(figure, dice).Say(way.Phones, way.Melody).Mellow();
        // With a noise, the noise starts at zero and the voice enters after NoiseAlone; both go
        // through Levels.Even before they are mixed, and the room is laid over the sum.
        return (way.Noise == null ? said : Levels.Even(way.Noise(dice)).With(Levels.Even(said), NoiseAlone)).Room(0.1, 0.2);
    }

    /// <summary>What it says when it calls, is glad, is cross and sleeps.</summary>
    private static IEnumerable<Recipe> Animal(string name, double pitch, double size, string call, string melody)
    {
        // The base pitch is varied anew inside each lambda, so takes differ: a dog calls around
        // 300, is glad around 360 and cross around 240. Only the snore uses the base figure
        // unchanged.
        var animal = new Figure(name, pitch, size, Breath: 0.15, Rasp: 0.2);
        return
        [
            Voice($"{name}_call", 3, dice => Say(animal with { Pitch = dice.About(pitch) }, new Way(call, melody), dice)),
            Voice($"{name}_happy", 3, dice => Say(animal with { Pitch = dice.About(pitch * 1.2) }, new Way($"{call} h30 {call}", "0 5 3 9 6"), dice)),
            Voice($"{name}_cross", 2,
                dice => Say(animal with { Pitch = dice.About(pitch * 0.8), Rasp = 0.35 }, new Way("r110 o220", "3 5 -3"), dice)),
            Voice($"{name}_snore_loop", 1, dice => Snore(animal, dice)),
        ];
    }

    private static Wave Cat(Random dice, double pitch, string phones, string melody) =>
        Say(new Figure("cat", pitch, 0.62, Breath: 0.1, Rasp: 0.12), new Way(phones, melody), dice);

    /// <summary>In with a rattle, and halfway out with a little whistle.</summary>
    private static Wave Snore(Figure figure, Random dice)
    {
        // Squeezes all pitches into a low, narrow range: 300 becomes 99.5 and 820 becomes 164.5.
        // The whistle below still uses the waking pitch.
        Figure asleep = figure with { Pitch = 62 + figure.Pitch / 8, Breath = 0.9, Rasp = 0.6, Lively = 0.5 };
        Wave rattle = new Mouth(asleep, dice).Say("h120 r620 h100", "-2 1 3 2").Swelling(0.6);
        // Scaled by the rattle's highest sample, so the rattle has to be made first.
        Wave whistle = Wave.Tone(0.7, Curves.Glide(figure.Pitch * 6, figure.Pitch * 4, 0.7).Swaying(6, 0.02))
            .Swelling(0.3) * (0.12 * rattle.Samples.Max());
        Wave sigh = whistle + new Mouth(asleep, dice).Say("h600 o60", "0 -2").Swelling(0.25) * 0.7;
        // By its phones the rattle lasts 0.84 seconds, from 0.35 to about 1.19, and the sigh
        // starts at 1.6. The cut keeps the loop at exactly BreathSeconds.
        return Wave.Silence(BreathSeconds).With(rattle, 0.35).With(sigh, BreathSeconds / 2).Cut(0, BreathSeconds);
    }

    /// <summary>
    /// The burst of noise enters at 0.06 seconds, just as the 60 thousandths of "a" give way to
    /// "sh".
    /// </summary>
    private static Wave Sneeze(Random dice) =>
        Say(House, new Way("a60 sh130 u420 h90", "10 9 4 -6"), dice).With(Wave.Noise(0.5, dice).Low(1800).Fading(0.12, 0.004) * 0.5, 0.06);

    /// <summary>
    /// Pulses 25 times a second, full at 0.01 seconds and silent at 0.03, under a slow swell once a
    /// second. Both fit a whole number of times into the tone's two seconds, so the loop's ends
    /// meet.
    /// </summary>
    private static Wave Purr(Random dice) =>
        (Wave.Noise(2.4, dice).Band(430, 1).Closed() + Wave.Tone(2, 50, (2, 0.2), (4, 0.3), (7, 0.15)))
            .Shaped(t => Math.Pow(0.5 + 0.5 * Math.Sin(2 * Math.PI * 25 * t), 2) * (0.75 + 0.25 * Math.Sin(2 * Math.PI * t)));

    /// <summary>
    /// Looks among everyone's lines first, then the heroes'. A name in neither throws, but only
    /// when the recipe runs.
    /// </summary>
    private static Wave Crowd(Random dice, int people, double seconds, params string[] lines) =>
        Crowd(dice, people, seconds, [.. lines.Select(line => Lines.Everyone.GetValueOrDefault(line) ?? Lines.Heroes[line])]);

    /// <param name="lines">Each in several ways.</param>
    private static Wave Crowd(Random dice, int people, double seconds, Way[][] lines)
    {
        // Hardly any length of its own: the crowd lasts as long as the voices mixed into it.
        Wave crowd = Wave.Silence(0.01);
        for (int i = 0; i < people; i++)
        {
            Figure someone = People[dice.Next(People.Length)];
            // Changes a copy, so the shared People stay as they are.
            someone = someone with { Pitch = dice.About(someone.Pitch, 0.15), Size = dice.About(someone.Size, 0.06) };
            Way[] ways = lines[dice.Next(lines.Length)];
            Wave voice = new Mouth(someone, dice).Say(ways[dice.Next(ways.Length)].Phones, ways[0].Melody);
            // The seconds spread the entrances and are not the length; a voice entering last still
            // sounds to its end. Loudness falls between 0.4 and 1.
            crowd = crowd.With(Levels.Even(voice), dice.NextDouble() * seconds, 0.4 + 0.6 * dice.NextDouble());
        }

        return crowd.Room(0.45, 0.7);
    }

    private static Wave Applause(Random dice, int claps, double seconds)
    {
        Wave applause = Wave.Silence(seconds);
        for (int i = 0; i < claps; i++)
        {
            // Leaves the last tenth of a second free so that a clap of 0.03 seconds fits; seconds
            // must therefore exceed 0.1.
            double at = dice.NextDouble() * (seconds - 0.1);
            // Loudness follows half a sine: in 2.8 seconds a clap at 0.7 gets about 0.35, one at
            // 1.4 gets 0.5, and those near the ends almost nothing.
            applause = applause.With(Wave.Noise(0.03, dice).Band(dice.About(1500, 0.4), 0.6).Fading(0.007, 0.0005), at,
                0.5 * Math.Sin(Math.PI * at / seconds));
        }

        return applause;
    }
}
