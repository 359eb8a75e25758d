/*
 * Holds spoken lines as small scores that Mouth.Say can turn into sound. Phones goes through
 * Phone.Read and gives sounds with lengths in thousandths of a second, while Melody is split at
 * single spaces and parsed as numbers, so a doubled or trailing space throws. The two need not
 * have equally many entries, because the heights are spread evenly over the whole length. Own is
 * keyed by the names in Figure.Heroes and then by line, with one Way where the other tables hold
 * an array. A key written twice in a table silently replaces the earlier entry.
 */
namespace SoundKit;

/// <summary>One way to say a line: sounds with their lengths, and the melody in semitones.</summary>
/// <param name="Noise">What the mouth does at the beginning, such as biting.</param>
public sealed record Way(string Phones, string Melody, Func<Random, Wave>? Noise = null);

/// <summary>What figures say without words. Each way becomes a take of its own.</summary>
public static class Lines
{
    /// <summary>What everyone can say.</summary>
    public static readonly Dictionary<string, Way[]> Everyone = new()
    {
        ["yay"] = [new("y70 e150 i190", "0 7 9 4"), new("y90 e210 i140", "2 5 11 6"), new("i60 y50 e150 i200", "3 1 9 5")],
        ["happy"] = [new("h40 i90 h40 i130", "5 8 6 9"), new("m90 h30 m140 i60", "4 7 3 6"), new("o70 h30 o160", "3 7 5")],
        ["laugh"] = [new("h90 a85 h90 a85 h90 a85 h90 a140", "9 8 7 5 4 3"), new("h90 e80 h90 e80 h90 e80 h90 e130", "6 9 8 6 5 3"),
            new("p20 f60 h80 i110 h85 i80 h85 i80 h85 a150", "4 12 10 9 7 5 3")],
        ["hey"] = [new("h50 e110 i150", "1 7 3"), new("h40 e90 i70 h40 e100 i120", "2 5 4 9 5"), new("o70 h50 o190", "0 5 8 5"),
            new("y50 u110 h40 u190", "1 2 7 4"), new("h40 a90 l40 o200", "1 4 6 3")],
        ["oof"] = [new("u110 f90", "3 -3"), new("p20 o80 u70 f70", "5 1 -4"), new("a60 u80 h60", "4 0 -3")],
        ["jump"] = [new("h40 a90", "2 8"), new("h30 o60 i90", "1 6 10"), new("h40 u80", "3 10")],
        ["land"] = [new("h40 m110", "1 -4"), new("a60 h60", "2 -3"), new("u70 a60 h40", "0 -4 -2")],
        ["woah"] = [new("w90 o200 a220", "1 9 5 -2"), new("w70 o140 u60 o220", "3 6 9 2 0")],
        ["yelp"] = [new("a80 i120", "9 15 8"), new("i60 a110 i60", "8 14 11"), new("w40 a60 w40 a60 w40 a110", "7 12 8 13 9 5")],
        ["lifted"] = [new("w50 u70 i130", "0 4 10"), new("h40 u90 i110", "2 5 11 9"), new("o70 p30 a140", "1 4 10 8")],
        ["dangling"] = [new("h50 i90 h50 i110", "5 8 5 9"), new("l40 a90 l40 a90 l40 a130", "4 7 4 7 2"), new("u140 i150 u130", "4 1 6 2")],
        ["falling"] = [new("w50 i250", "10 8 1"), new("a60 i220", "9 6 0"), new("h40 u260", "11 7 2")],
        ["yum"] = [new("y60 a90 m260", "2 5 1 3"), new("m180 m70 m200", "3 6 2 5 1")],
        ["bite"] = [new("n40 a60 m90", "1 3 0", ThingEffects.Crunch), new("n40 o70 m100", "0 3 1", ThingEffects.Crunch),
            new("a50 m110", "2 0", ThingEffects.Crunch)],
        ["sip"] = [new("a150 h100", "4 1 -3", ThingEffects.Slurp), new("h40 a170 h80", "3 2 -2", ThingEffects.Slurp)],
        ["yawn"] = [new("h140 a420 o280 w160 h120", "0 6 5 0 -6")],
        ["uh_oh"] = [new("a90 _50 o200", "4 4 1 -1"), new("o90 _60 o220", "5 5 0 -2")],

        // Said by those who wait for the child, so many a time.
        ["hmm"] = [new("m260 m120", "0 -2 4"), new("h30 m160 o120", "1 0 5 7"), new("m90 _20 m90 _20 m90 _20 m210", "0 4 7 5 4"),
            new("n50 a80 n50 a80 n50 a190", "4 2 0 5"), new("p30 o60 p40 o60 p40 o130", "3 3 6 1")],

        ["surprised"] = [new("o170", "3 11 7"), new("h60 o60 o180", "2 8 12 6")],
        ["sad"] = [new("o160 o240", "3 2 -4"), new("a100 u300", "4 1 -4")],
        ["effort"] = [new("n190 a90", "0 2 4 -1"), new("m140 h50 a110", "1 3 5 0")],
    };

    /// <summary>What a hero is known by from the next room: a yay, a hey and a laugh that nobody else has.</summary>
    public static readonly Dictionary<string, Dictionary<string, Way>> Own = new()
    {
        ["kippo"] = new()
        {
            ["yay"] = new("y70 e150 i190", "0 7 9 4"),
            ["hey"] = new("h50 e110 i150",
            "1 7 3"),
            ["laugh"] = new("h90 a85 h90 a85 h90 a85 h90 a130", "9 8 7 5 4 3")
        },
        ["twirlo"] = new()
        {
            ["yay"] = new("w50 i80 h40 i80 h40 i150", "5 9 5 9 5 12"),
            ["hey"] = new("h40 e70 i60 h40 e70 i120",
            "4 8 4 10"),
            ["laugh"] = new("h75 i70 h75 i70 h75 i70 h75 i70 h75 i70 h75 i110", "6 9 6 9 5 8 3 6 2")
        },
        ["driftwing"] = new()
        {
            ["yay"] = new("w80 u170 a300", "10 8 5 3 2"),
            ["hey"] = new("h60 a110 l50 o260",
            "2 3 8 7 5"),
            ["laugh"] = new("h100 u95 h100 u95 h100 u95 h100 u150", "7 6 5 4 3")
        },
        ["hummera"] = new()
        {
            ["yay"] = new("m70 i70 m60 i70 m60 i200", "9 9 4 4 9 9"),
            ["hey"] = new("i90 _40 i150",
            "9 9 5"),
            ["laugh"] = new("m50 h60 i80 h80 i80 _70 h80 i80 h80 i110", "6 8 6 4 8 6 3")
        },
        ["thudd"] = new()
        {
            ["yay"] = new("h60 u140 _50 h60 a320", "0 0 -1 7 5 2"),
            ["hey"] = new("o110 _40 h50 e220",
            "4 4 0 -2"),
            ["laugh"] = new("h90 o100 h90 o100 h90 o190", "9 6 4 3 2")
        },
        ["zuvia"] = new()
        {
            ["yay"] = new("y70 a130 l50 a240", "8 4 2 6 11 10"),
            ["hey"] = new("e100 l50 o210",
            "8 5 3 7"),
            ["laugh"] = new("h90 a90 h90 a90 h90 a90 h90 a90 h90 a120", "3 5 7 9 10 8 5")
        },
        ["pintor"] = new()
        {
            ["yay"] = new("o100 l50 e280", "2 9 12 8 6 3"),
            ["hey"] = new("a80 l50 o80 l50 a150",
            "2 6 9 6 2"),
            ["laugh"] = new("a110 h90 a90 h90 a90 h90 a160", "10 9 7 6 5 3")
        },
        ["voltan"] = new()
        {
            ["yay"] = new("y60 e110 _50 y60 e260", "3 3 3 9 9 9 9"),
            ["hey"] = new("h50 e260",
            "0 1 9"),
            ["laugh"] = new("h100 e95 h100 e95 _90 h100 e180", "6 6 4 4 4 10 5")
        },
        ["starbrave"] = new()
        {
            ["yay"] = new("w60 o90 w60 o90 w60 u260", "0 0 4 4 7 7 7"),
            ["hey"] = new("h50 e100 _40 h50 e200",
            "7 7 2 2 2"),
            ["laugh"] = new("h95 a95 _20 h95 a95 _20 h95 a200", "10 10 6 6 3 3")
        },
        ["nightclaw"] = new()
        {
            ["yay"] = new("y90 e280 a150", "11 9 6 3 0"),
            ["hey"] = new("h70 e100 i210",
            "6 4 1 -2"),
            ["laugh"] = new("m90 h90 e90 h90 e90 h90 e150", "3 5 7 5 3")
        },
        ["bristle"] = new()
        {
            ["yay"] = new("o110 _40 y60 e270", "5 5 5 1 2 7"),
            ["hey"] = new("h60 m100 o70 i200",
            "0 3 3 9"),
            ["laugh"] = new("h90 e70 h90 e70 h90 e70 h130", "9 7 6 5 4 3")
        },
        ["barkus"] = new()
        {
            ["yay"] = new("w50 a110 _40 w50 a110 _40 w50 a200", "8 2 2 8 2 2 10 3"),
            ["hey"] = new("w50 u90 _40 w50 o170",
            "8 3 3 8 3"),
            ["laugh"] = new("h90 u80 h90 u80 h90 a80 h90 a160", "3 4 6 7 9 10 6")
        },
    };

    /// <summary>
    /// None of these keys occurs in Everyone, so the two tables can be joined without a clash.
    /// Heights fall at equal steps of time, not at the start of sounds: the first shout lasts 50 +
    /// 60 + 280 = 390, its four heights make three spans of 130, and so the peak of 8 is reached at
    /// 130, shortly after the a begins at 110. Lengthening any sound moves that peak. Mouth.Say
    /// stretches the lengths by 1.25, divides them by the figure's Pace and varies them at random,
    /// so these numbers set proportions rather than final times.
    /// </summary>
    public static readonly Dictionary<string, Way[]> Heroes = new()
    {
        ["shout"] = [new("h50 i60 a280", "2 8 6 3"), new("h40 a90 h40 a240", "3 4 9 5")],
        ["celebrate"] = [new("w70 u260 h60 u260", "2 8 7 13 8"), new("y60 i110 h50 a110 h40 a180", "4 9 6 11 7"),
            new("y60 e110 i70 y40 e110 i70 y40 e180 i130", "2 7 4 9 6 12 7")],
        ["call"] = [new("y50 u110 h60 u300", "0 1 6 5 4"), new("h50 a110 l60 o260", "1 2 6 4 3")],
        ["long_way_down"] = [new("w80 o240 a420 a420 o200", "13 14 9 3 -3 -7")],
        ["whee"] = [new("w60 i340 e300", "3 8 11 9 6"), new("w60 i320 h40 i160 e200", "3 9 7 10 5"), new("w60 u200 i200 a240", "2 7 10 8 3")],
        ["angry"] = [new("h30 r200 a70", "0 -1 3 0"), new("n60 e70 n60 e70 o130", "2 4 1 5 -1"), new("m150 h40 a90", "-1 1 4 -2")],
    };

    /// <summary>
    /// Repeated heights keep the voice level for a while, since Mouth eases from each height to the
    /// next. The first way lasts 1010, so its six heights lie 202 apart: the pair of zeros spans
    /// 606 to 808 and holds the start of the third ho, which begins at 620, before the voice drops
    /// to -3. With Santa's Pace of 0.76 the whole takes about 1010 * 1.25 / 0.76 = 1661 thousandths
    /// before the random changes. Don't write the last drop too deep, because Mouth.Say lets the
    /// voice sink four more semitones while it rings out.
    /// </summary>
    public static readonly Dictionary<string, Way[]> Santa = new()
    {
        ["ho_ho_ho"] = [new("h60 o190 _60 h60 o190 _60 h60 o330", "2 1 1 0 0 -3"), new("h50 o170 _50 h50 o170 _50 h60 o200 a160", "3 2 2 1 1 -1 -4")],
    };

    /// <summary>
    /// Heights are counted from the calm pitch of whoever speaks and multiplied by Lively, so the
    /// same line reaches further for a livelier figure. The lowest height in threaten, -4, becomes
    /// -5.2 semitones at a Lively of 1.3, which takes a Pitch of 84 down to about 62 hertz before
    /// random shifts and the closing sigh. In the first giggle the syllables start every 110 but
    /// the seven heights lie 100 apart over its 600, so the melody slides against the syllables;
    /// adding or dropping a height shifts where all the inner ones fall.
    /// </summary>
    public static readonly Dictionary<string, Way[]> Villains = new()
    {
        ["giggle"] = [new("h40 i70 h40 i70 h40 i70 h40 i70 h40 i120", "7 6 8 5 7 4 2"),
            new("n40 e60 h40 e60 h40 e60 h40 e60 h40 e130", "4 8 5 8 4 6 1")],
        ["taunt"] = [new("n50 a110 n50 a110 n50 a110 n50 a110 n50 a200", "7 7 4 9 7 4"), new("l50 a90 l50 a90 l50 a260", "4 6 8 3")],
        ["threaten"] = [new("m120 w60 a150 h60 a130 h60 a220", "-2 0 4 2 1 -3"), new("n60 a120 n60 a120 r80 a240", "0 3 1 5 6 -2"),
            new("h40 o130 h50 o130 h50 o210", "-3 2 -1 3 0 -4")],
        ["stunned"] = [new("w70 o130 w70 o130 w70 o130 u260", "4 8 3 7 2 5 -3")],
        ["battle_cry"] = [new("h40 a100 r90 a300", "2 6 4 7 3")],
        ["defeat"] = [new("n70 o560 u160", "6 8 3 -5")],
    };
}
