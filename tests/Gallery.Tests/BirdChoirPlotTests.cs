/*
 * Plays the bird choir with a finger and judges it by the names of the clips that were started.
 * The constructor subscribes to the sound system, so the list of heard names grows while the stage
 * runs, and tests clear it when only later sounds matter. Song filters the plain bird notes out of
 * it, and Listen waits until a flock of the expected size has sung once through. Listen also
 * leaves the sorted notes behind, by which BirdOf turns a clip name into a bird, so Listen has to
 * come before BirdOf.
 */
using R3;

namespace Gallery.Tests;

/// <summary>Plays by ear: the further right a bird sits, the higher it sings.</summary>
public sealed class BirdChoirPlotTests : PlaygroundTest
{
    /// <summary>
    /// Holds clip names in the order in which they started, with prompts, squawks and the flourish
    /// among them.
    /// </summary>
    private readonly List<string> heard = [];

    /// <summary>Of the flock that was listened to last, from low to high.</summary>
    private List<string> notes = [];

    public BirdChoirPlotTests() : base("Bird choir") => Stage.Get<SoundSystem>().Started.Select(static sound => sound.Clip.Name).Subscribe(heard.Add);

    /// <summary>From the left.</summary>
    private MonoActor[] Birds =>
        [.. Plot.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Bird) && !actor.Has(Traits.Flying))
            .OrderBy(static bird => bird.Place().X)];

    private SceneObject Podium => Plot.Find("Conductor's podium")!;

    /// <summary>
    /// Squawks share the prefix "bird_" with the notes and have to be dropped, or a wrong touch
    /// would count as singing.
    /// </summary>
    private string[] Song =>
        [.. heard.Where(static name => name.StartsWith("bird_", StringComparison.Ordinal)
            && !name.Contains("squawk", StringComparison.Ordinal))];

    [Fact]
    public void Each_bird_sings_its_note_and_one_begins_by_itself_when_it_is_quiet()
    {
        Assert.True(Happens(() => Birds.Length == 2, 4));
        Finger.Tap(Birds[0]);
        Finger.Tap(Birds[0]);
        Finger.Tap(Birds[1]);
        Assert.Equal(2, Song.Length);
        Assert.Equal(Song.Order(new ByPitch()), Song);
        Stage.Run(8);
        // Eight seconds after the taps nobody has sung yet; the third note has to come within the
        // next four.
        Assert.Equal(2, Song.Length);
        Stage.Run(4);
        Assert.Equal(3, Song.Length);
        Assert.Contains(heard, static name => name.StartsWith("prompt", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_is_touched_sings_and_no_other()
    {
        Assert.True(Happens(() => Birds.Length == 2, 4));
        int[] touched = [0, 1, 1, 0, 1, 0];
        foreach (int bird in touched)
        {
            Finger.Tap(Birds[bird]).Wait(0.7f);
        }

        notes = [.. Song.Distinct().Order(new ByPitch())];
        // Birds are indexed from the left and notes from low to high, so both give the same
        // numbers: touching 0, 1, 1 must sound as 0, 1, 1.
        Assert.Equal(touched, Song.Select(note => notes.IndexOf(note)));
    }

    [Fact]
    public void Whoever_knows_the_melody_gets_a_bigger_flock_up_to_eight()
    {
        Finger.Tap(Podium);
        // The second 8 shows that the flock stops growing: after the melody of eight, eight birds
        // sing again.
        foreach (int size in (ReadOnlySpan<int>)[2, 3, 4, 5, 6, 7, 8, 8])
        {
            MonoActor[] melody = Listen(size);
            foreach (MonoActor bird in melody)
            {
                Finger.Tap(bird).Wait(0.3f);
            }

            Assert.True(Happens(() => heard.Contains("choir_flourish"), 3), $"{size} birds were not pleased.");
        }
    }

    [Fact]
    public void After_a_wrong_bird_they_sing_again_and_remind_of_the_first()
    {
        Finger.Drag(Actor("Kippo"), Podium, 0.8f);
        MonoActor[] melody = Listen(2);
        Finger.Tap(melody[1]);
        Assert.Contains(heard, static name => name.StartsWith("bird_squawk", StringComparison.Ordinal));
        heard.Clear();
        Assert.Equal(melody, Listen(2));
        // Nobody touches a bird after the repeated melody, so the single note heard here is the
        // reminder, and it has to be that of the first bird.
        Assert.True(Happens(() => Song.Length == 1, 7));
        Assert.Equal(melody[0], BirdOf(Song[0]));
    }

    [Fact]
    public void Several_rush_to_the_podium_and_the_first_one_conducts()
    {
        Finger.Tap(Podium).Wait(0.1f);
        Assert.True(Everybody.Count(static friend => !friend.Has(Traits.Idle)) > 1);
        Assert.True(Happens(() => Everybody.Count(static friend => friend.Has(Traits.Conducting)) == 1, 3));
        Assert.True(Happens(() => Everybody.Where(static friend => !friend.Has(Traits.Conducting)).All(IsBackOnGround), 4));
    }

    [Fact]
    public void A_startled_bird_makes_them_sing_again_even_if_the_conductor_leaves()
    {
        MonoActor kippo = Actor("Kippo");
        Finger.Drag(kippo, Podium, 0.8f);
        MonoActor[] melody = Listen(2);
        Finger.Tap(melody[1]).Wait(0.2f);
        Finger.Drag(kippo, Spot.Viewport(0.6f, 0.15f), 0.4f);
        Assert.False(kippo.Has(Traits.Conducting));
        // Only what is sung after the conductor has been pulled away counts, so both notes must
        // come without him.
        heard.Clear();
        Assert.True(Happens(() => Song.Length == 2, 6));
    }

    [Fact]
    public void The_melody_ends_when_the_conductor_is_pulled_off_and_begins_anew_with_the_next()
    {
        MonoActor kippo = Actor("Kippo");
        GiveApple(kippo);
        Finger.Tap(Podium);
        Assert.True(Happens(() => kippo.Has(Traits.Conducting) && Song.Length == 1, 10));
        Assert.Empty(kippo.Held());
        Finger.Drag(kippo, Spot.Viewport(0.6f, 0.15f), 0.5f);
        Assert.False(kippo.Has(Traits.Conducting));
        Assert.True(Happens(() => IsBackOnGround(kippo), 4));
        heard.Clear();
        Stage.Run(5);
        // The list was emptied once he stood on the ground, so a melody that went on without a
        // conductor would show here.
        Assert.Empty(Song);

        Finger.Drag(Actor("Twirlo"), Podium, 0.8f);
        Assert.Equal(2, Listen(2).Length);
        Finger.Tap(Podium);
        Assert.True(Happens(() => Everybody.All(IsBackOnGround), 4));
    }

    /// <summary>Answers the birds in the order in which they sing.</summary>
    private MonoActor[] Listen(int size)
    {
        heard.Clear();
        Assert.True(Happens(() => Birds.Length == size && Song.Length == size, 25), $"{Birds.Length} of {size} birds came, {Song.Length} sang.");
        Stage.Run(1);
        // Sorted before BirdOf runs, since that looks up its index here. The notes of a flock must
        // differ, for IndexOf finds just the first of two equal ones.
        notes = [.. Song.Order(new ByPitch())];
        MonoActor[] melody = [.. Song.Select(BirdOf)];
        heard.Clear();
        return melody;
    }

    private MonoActor BirdOf(string note) => Birds[notes.IndexOf(note)];

    private sealed class ByPitch : IComparer<string>
    {
        public int Compare(string? a, string? b) => Height(a!).CompareTo(Height(b!));

        /// <summary>
        /// Reads the last character as the octave and the one before it as the letter. The digit's
        /// character code serves as it is, because only differences count: "B4" gives 52 * 7 + 6 =
        /// 370 and "C5" gives 53 * 7 + 0 = 371, so C5 is higher.
        /// </summary>
        private static int Height(string name) => name[^1] * 7 + "CDEFGAB".IndexOf(name[^2]);
    }
}
