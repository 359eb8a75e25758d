/*
 * Builds the table that tells, for each sound somebody can make, which sound group to play.
 * Animal, Person, Hero, Villain and Townsperson each list the lines that their kind has, with
 * group names from Line. Make then fills the gaps, first with the common Noises and then with
 * Replacements, so that all kinds end up with the same set of sounds. The ready-made voices are
 * static fields that call Make, so both tables have to stay above them.
 */
using Bravonauts.Sounds;

namespace Bravonauts.Content.Cast;

/// <summary>All that somebody can be heard with.</summary>
public static class Voices
{
    /// <summary>What sounds alike whoever makes it.</summary>
    private static readonly (SoundId Id, string Group)[] Noises =
        [(SoundIds.Step, "sfx_step"), (SoundIds.Turn, "sfx_turn"), (SoundIds.Thump, "sfx_land"), (SoundIds.LineShot, "sfx_yarn_shoot"),
            (SoundIds.LinePull, "sfx_yarn_pull"), (SoundIds.Zap, "sfx_electric")];

    /// <summary>Who has no such line says the next best thing, so that nothing happens in silence.</summary>
    private static readonly (SoundId Id, SoundId NextBest)[] Replacements =
    [
        (SoundIds.Lifted, SoundIds.Surprised), (SoundIds.Dangling, SoundIds.Hmm), (SoundIds.Falling, SoundIds.Yelp),
        (SoundIds.Effort, SoundIds.Hmm), (SoundIds.Yawn, SoundIds.Hmm),
        (SoundIds.Shout, SoundIds.Yay), (SoundIds.Celebrate, SoundIds.Yay), (SoundIds.Call, SoundIds.Hey), (SoundIds.Whee, SoundIds.Yay),
        (SoundIds.LongWayDown, SoundIds.Falling), (SoundIds.Angry, SoundIds.Hmm), (SoundIds.Giggle, SoundIds.Laugh), (SoundIds.Taunt, SoundIds.Laugh),
        (SoundIds.Threaten, SoundIds.Angry), (SoundIds.Stunned, SoundIds.Woah), (SoundIds.BattleCry, SoundIds.Shout), (SoundIds.Defeat, SoundIds.Sad),
    ];

    public static readonly SoundMapCollectionSo Man = Townsperson("man");
    public static readonly SoundMapCollectionSo Woman = Townsperson("woman");
    public static readonly SoundMapCollectionSo Boy = Townsperson("boy");
    public static readonly SoundMapCollectionSo Girl = Townsperson("girl");

    /// <summary>
    /// Sleeps with a purr instead of the snore that the shorter Animal would choose.
    /// </summary>
    public static readonly SoundMapCollectionSo Cat = Animal("cat", Line("cat", "meow"), Line("cat", "happy"), Line("cat", "cross"), Line("cat", "purr_loop"));
    public static readonly SoundMapCollectionSo Dog = Animal("dog");

    /// <summary>Of elephants, bears and lions.</summary>
    public static readonly SoundMapCollectionSo Giant = Animal("giant");

    /// <summary>Of whatever is small and shy.</summary>
    public static readonly SoundMapCollectionSo Nibbler = Animal("nibbler");

    /// <summary>Has one thing to say.</summary>
    public static readonly SoundMapCollectionSo Duckling = Animal("duckling", "sfx_quack", "sfx_quack", "sfx_quack", Line("nibbler", "snore_loop"));

    /// <summary>
    /// For animals with the usual four recordings: Dog gets call, happy, cross and snore_loop under
    /// its own name.
    /// </summary>
    private static SoundMapCollectionSo Animal(string name) =>
        Animal(name, Line(name, "call"), Line(name, "happy"), Line(name, "cross"), Line(name, "snore_loop"));

    /// <summary>
    /// Spreads four lines over many sounds. Angry is listed although it has a replacement, because
    /// that would be Hmm, which is the call here; Threaten follows Angry and so becomes cross too.
    /// </summary>
    private static SoundMapCollectionSo Animal(string name, string call, string happy, string cross, string asleep) => Make(
        name,
        (SoundIds.Snore, asleep), (SoundIds.Jump, call), (SoundIds.Land, call), (SoundIds.Oof, cross),
        (SoundIds.Yay, happy), (SoundIds.Happy, happy), (SoundIds.Laugh, happy), (SoundIds.Hey, call),
        (SoundIds.Hmm, call), (SoundIds.Sad, cross), (SoundIds.Surprised, cross), (SoundIds.Woah, call),
        (SoundIds.Yelp, cross), (SoundIds.UhOh, cross), (SoundIds.Angry, cross),
        (SoundIds.Bite, "sfx_crunch"), (SoundIds.Sip, "sfx_slurp"), (SoundIds.Yum, happy));

    /// <summary>
    /// Has no call of its own, so Call becomes hey.
    /// </summary>
    public static SoundMapCollectionSo Person(string name) => Make(name, Everyones(name));

    /// <summary>
    /// The added ids must not occur in Everyones, or Make throws. BattleCry isn't listed and so
    /// uses the hero's own shout.
    /// </summary>
    public static SoundMapCollectionSo Hero(string name) => Make(name, [
        .. Everyones(name),
        (SoundIds.Shout, Line(name, "shout")), (SoundIds.Celebrate, Line(name, "celebrate")), (SoundIds.Call, Line(name, "call")),
        (SoundIds.Whee, Line(name, "whee")),
        (SoundIds.LongWayDown, Line(name, "long_way_down")), (SoundIds.Angry, Line(name, "angry"))]);

    /// <summary>
    /// Angry isn't listed, so it becomes hmm, while Threaten has its own line.
    /// </summary>
    public static SoundMapCollectionSo Villain(string name) => Make(name, [
        .. Everyones(name),
        (SoundIds.Giggle, Line(name, "giggle")), (SoundIds.Taunt, Line(name, "taunt")), (SoundIds.Threaten, Line(name, "threaten")),
        (SoundIds.Stunned, Line(name, "stunned")), (SoundIds.BattleCry, Line(name, "battle_cry")), (SoundIds.Defeat, Line(name, "defeat"))]);

    private static SoundMapCollectionSo Townsperson(string name) => Make(name, [.. Everyones(name), (SoundIds.Call, Line(name, "call"))]);

    /// <summary>
    /// Along with Animal's list, this must keep Surprised, Hmm, Yelp, Yay, Hey, Laugh, Woah and
    /// Sad: the replacements end at these, and Make fails without them.
    /// </summary>
    private static (SoundId Id, string Group)[] Everyones(string name) =>
    [
        (SoundIds.Lifted, Line(name, "lifted")), (SoundIds.Dangling, Line(name, "dangling")), (SoundIds.Falling, Line(name, "falling")),
        (SoundIds.Jump, Line(name, "jump")), (SoundIds.Land, Line(name, "land")), (SoundIds.Oof, Line(name, "oof")),
        (SoundIds.Yay, Line(name, "yay")), (SoundIds.Happy, Line(name, "happy")), (SoundIds.Laugh, Line(name, "laugh")),
        (SoundIds.Hey, Line(name, "hey")),
        (SoundIds.Hmm, Line(name, "hmm")), (SoundIds.Sad, Line(name, "sad")), (SoundIds.Surprised, Line(name, "surprised")),
        (SoundIds.Woah, Line(name, "woah")),
        (SoundIds.Yelp, Line(name, "yelp")), (SoundIds.UhOh, Line(name, "uh_oh")), (SoundIds.Effort, Line(name, "effort")),
        (SoundIds.Yawn, Line(name, "yawn")),
        (SoundIds.Snore, Line(name, "snore_loop")), (SoundIds.Bite, Line(name, "bite")), (SoundIds.Sip, Line(name, "sip")),
        (SoundIds.Yum, Line(name, "yum")),
    ];

    /// <summary>
    /// Line("cat", "meow") gives vo_Zbv_cat_meow.
    /// </summary>
    private static string Line(string name, string line) => $"vo_Zbv_{name}_{line}";

    private static SoundMapCollectionSo Make(string name, params (SoundId Id, string Group)[] lines)
    {
        // Throws if an id is listed twice.
        Dictionary<SoundId, string> groups = lines.ToDictionary(line => line.Id, line => line.Group);
        foreach ((SoundId id, string noise) in Noises)
        {
            // Adds only what is missing, so a voice may bring its own noise.
            groups.TryAdd(id, noise);
        }

        // The order of the table counts, since an entry may build on an earlier one. For an
        // animal, Falling takes the cross line from Yelp, and LongWayDown then takes it from
        // Falling; the other way round there would be no Falling to read yet.
        foreach ((SoundId id, SoundId nextBest) in Replacements)
        {
            // The next best is read even if the id already has a line, so it has to exist in
            // either case.
            groups.TryAdd(id, groups[nextBest]);
        }

        return new SoundMapCollectionSo
        {
            Name = $"{name}_soundMapCollection",
            soundMaps = [.. groups.Select(line => new SoundMapSo { Name = $"{name}_{line.Key.Name}", soundId = line.Key, soundGroup = line.Value })],
        };
    }
}
