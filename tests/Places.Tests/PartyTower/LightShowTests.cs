/*
 * Plays lamp patterns alone and joined into a show, and reads them as text with one character for
 * each lamp. AddLamps builds a string of lamps and its pool, Lit turns the glowing lamps into
 * digits and the dark ones into dots, and the tests compare that text at moments between two
 * changes. Changing the length of a beat in the patterns means changing Beat and the end times
 * along with it.
 */
using Bravonauts.Places.PartyTower;
using R3;

namespace Bravonauts.Places.Tests;

public sealed class LightShowTests : GameTest
{
    private const float Beat = 0.3f;

    /// <summary>What is lit in the middle of each beat, beginning at once, and when it is over.</summary>
    public static TheoryData<Func<SceneObject, Action<LightShowPattern>, LightShowPattern>, string, float> Patterns => new()
    {
        { static (at, author) => at.Add<LightShowFlashAll>(author), "..... 01234 ..... 01234 .....", 1.6f },
        { static (at, author) => at.Add<LightShowFlashEveryOther>(author), "..... .1.3. 0.2.4 .1.3. 0.2.4", 1.6f },
        { static (at, author) => at.Add<LightShowLeftToRight>(author), "0.... .1... ..2.. ...3. ....4", 1.5f },
        { static (at, author) => at.Add<LightShowRightToLeft>(author), "....4 ...3. ..2.. .1... 0....", 1.5f },
    };

    [Theory]
    [MemberData(nameof(Patterns))]
    public void A_string_of_lamps_flashes_in_its_pattern_and_goes_out(Func<SceneObject, Action<LightShowPattern>,
        LightShowPattern> pattern, string beats, float end)
    {
        LightShowPattern lamps = AddLamps(pattern, 5);
        Stage.Step();
        // Stays null until the pattern says it is over, so a pattern that never ends fails when
        // the value is read at the end.
        float? over = null;
        float start = Time.Now;
        lamps.Flash().Subscribe(_ => over = Time.Now - start);
        // Half a beat ahead, so that the samples fall at 0.15, 0.45, 0.75 and so on, in the middle
        // of a beat and away from the moment of change.
        Stage.Run(Beat / 2);
        foreach (string beat in beats.Split(' '))
        {
            Assert.Equal(beat, Lit(lamps));
            Stage.Run(Beat);
        }

        // One more beat leads to 1.95 seconds, past the longest end of 1.6, when the lamps must be
        // dark.
        Stage.Run(Beat);
        Assert.Equal(".....", Lit(lamps));
        Assert.Equal(end, over!.Value, 0.04f);
    }

    [Fact]
    public void A_show_waits_for_the_slower_string_begins_anew_and_rests_as_it_is_told()
    {
        // Four lamps take 1.2 seconds and two take 0.6. Both are in the first group, so the single
        // lamp of the second group has to wait for the longer string.
        LightShowPattern longOne = AddLamps(static (at, author) => at.Add<LightShowLeftToRight>(author), 4);
        LightShowPattern shortOne = AddLamps(static (at, author) => at.Add<LightShowRightToLeft>(author), 2);
        LightShowPattern last = AddLamps(static (at, author) => at.Add<LightShowLeftToRight>(author), 1);
        LightShowSimpleSequence show = Scene.Create("Show").Add<LightShowSimpleSequence>(it =>
        {
            (it.loop, it.isActiveWhenStopped) = (true, true);
            it.lightShowGroups = [new() { lightShowObjs = [longOne.SceneObject, shortOne.SceneObject] },
                new() { lightShowObjs = [last.SceneObject] }];
        });
        Stage.Step();
        show.FlashSequence();
        // At 1.05 seconds the long string is at its fourth lamp and the short one has been dark
        // since 0.6. At 1.35 the second group is lit.
        Stage.Run(Beat * 3.5f);
        Assert.Equal(("...3", "..", "."), (Lit(longOne), Lit(shortOne), Lit(last)));
        Stage.Run(Beat);
        Assert.Equal(("....", "..", "0"), (Lit(longOne), Lit(shortOne), Lit(last)));
        Stage.Run(Beat + 0.1f);
        // The round ends at 1.5, so at 1.75 the first group has begun anew: the long string at its
        // left lamp, the short one at its right.
        Assert.Equal(("0...", ".1", "."), (Lit(longOne), Lit(shortOne), Lit(last)));

        show.StopFlashing();
        Stage.Run(Beat * 3);
        // With isActiveWhenStopped set, a stopped show leaves its lamps lit instead of dark, and
        // three beats later no pattern may have changed them.
        Assert.Equal(("0123", "01", "0"), (Lit(longOne), Lit(shortOne), Lit(last)));
    }

    /// <summary>
    /// The digit is the lamp's index in the pool, so "..2.." means that just the third of five is
    /// lit.
    /// </summary>
    private static string Lit(LightShowPattern lamps) =>
        string.Concat(lamps.lightShowPool!.LightPools.Select((lamp, i) => lamp.Glow.ActiveSelf ? i.ToString() : "."));

    private LightShowPattern AddLamps(Func<SceneObject, Action<LightShowPattern>, LightShowPattern> pattern, int count)
    {
        SceneObject lamps = Scene.Create("Lamps");
        LightShowPool pool = lamps.Add<LightShowPool>();
        // Each lamp gets a glow and a bulb of its own, and their order in the list is what the
        // patterns treat as left to right.
        pool.lightPools = [.. Enumerable.Range(0, count)
            .Select(_ => new LightPool { glow = Scene.Create("Glow"), bulbSpriteRenderer = Scene.Create("Bulb").Add<SpriteRenderer>() })];
        // The pool is handed over in the author callback, which each pattern function passes on to
        // Add.
        return pattern(lamps, made => made.lightShowPool = pool);
    }
}
