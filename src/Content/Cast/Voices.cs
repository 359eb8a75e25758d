using Bravonauts.Sounds;

namespace Bravonauts.Content.Cast;

/// <summary>All that somebody can be heard with.</summary>
public static class Voices
{
    public static readonly SoundMapCollectionSo Man = Person("man");
    public static readonly SoundMapCollectionSo Woman = Person("woman");
    public static readonly SoundMapCollectionSo Boy = Person("boy");
    public static readonly SoundMapCollectionSo Girl = Person("girl");

    public static readonly SoundMapCollectionSo Cat = Make(
        "cat",
        (SoundIds.Step, "sfx_step"), (SoundIds.Jump, Line("cat", "meow")), (SoundIds.Land, Line("cat", "meow")), (SoundIds.Oof, Line("cat", "cross")),
        (SoundIds.Yay, Line("cat", "happy")), (SoundIds.Happy, Line("cat", "happy")), (SoundIds.Laugh, Line("cat", "happy")), (SoundIds.Hey, Line("cat", "meow")),
        (SoundIds.Hmm, Line("cat", "meow")), (SoundIds.Sad, Line("cat", "cross")), (SoundIds.Surprised, Line("cat", "cross")), (SoundIds.Woah, Line("cat", "meow")),
        (SoundIds.Yelp, Line("cat", "cross")), (SoundIds.UhOh, Line("cat", "cross")), (SoundIds.Angry, Line("cat", "cross")),
        (SoundIds.Bite, "sfx_crunch"), (SoundIds.Sip, "sfx_slurp"), (SoundIds.Yum, Line("cat", "happy")));

    public static SoundMapCollectionSo Person(string name) => Make(name, Everyones(name));

    public static SoundMapCollectionSo Hero(string name) => Make(name, [
        .. Everyones(name),
        (SoundIds.Shout, Line(name, "shout")), (SoundIds.Celebrate, Line(name, "celebrate")), (SoundIds.Call, Line(name, "call")), (SoundIds.Whee, Line(name, "whee")),
        (SoundIds.LongWayDown, Line(name, "long_way_down")), (SoundIds.Angry, Line(name, "angry")), (SoundIds.LineShot, "sfx_yarn_shoot"), (SoundIds.LinePull, "sfx_yarn_pull")]);

    public static SoundMapCollectionSo Villain(string name) => Make(name, [
        .. Everyones(name),
        (SoundIds.Giggle, Line(name, "giggle")), (SoundIds.Taunt, Line(name, "taunt")), (SoundIds.Threaten, Line(name, "threaten")),
        (SoundIds.Stunned, Line(name, "stunned")), (SoundIds.BattleCry, Line(name, "battle_cry")), (SoundIds.Defeat, Line(name, "defeat"))]);

    private static (SoundId Id, string Group)[] Everyones(string name) =>
    [
        (SoundIds.Step, "sfx_step"), (SoundIds.Jump, Line(name, "jump")), (SoundIds.Land, Line(name, "land")), (SoundIds.Oof, Line(name, "oof")),
        (SoundIds.Yay, Line(name, "yay")), (SoundIds.Happy, Line(name, "happy")), (SoundIds.Laugh, Line(name, "laugh")), (SoundIds.Hey, Line(name, "hey")),
        (SoundIds.Hmm, Line(name, "hmm")), (SoundIds.Sad, Line(name, "sad")), (SoundIds.Surprised, Line(name, "surprised")), (SoundIds.Woah, Line(name, "woah")),
        (SoundIds.Yelp, Line(name, "yelp")), (SoundIds.UhOh, Line(name, "uh_oh")), (SoundIds.Effort, Line(name, "effort")), (SoundIds.Yawn, Line(name, "yawn")),
        (SoundIds.Snore, Line(name, "snore")), (SoundIds.Bite, Line(name, "bite")), (SoundIds.Sip, Line(name, "sip")), (SoundIds.Yum, Line(name, "yum")),
    ];

    private static string Line(string name, string line) => $"vo_Zbv_{name}_{line}";

    private static SoundMapCollectionSo Make(string name, params (SoundId Id, string Group)[] lines) => new()
    {
        Name = $"{name}_soundMapCollection",
        soundMaps = [.. lines.Select(line => new SoundMapSo { Name = $"{name}_{line.Id}", soundId = line.Id, soundGroup = line.Group })],
    };
}
