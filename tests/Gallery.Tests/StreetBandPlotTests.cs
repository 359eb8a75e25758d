/*
 * Puts friends on the mats of a street band and checks what each mat reports and which music is
 * heard. A mat's InstrumentActivity tells whether its player is the right one, and every
 * instrument has a normal and a silly sound group, of which the matching one should be audible.
 * The helpers at the end translate a mat number into its scene object, state and sounds.
 */
using Bravonauts.Music;

namespace Gallery.Tests;

public sealed class StreetBandPlotTests() : PlaygroundTest("Street band")
{
    [Fact]
    public void The_garland_shines_when_everybody_plays_its_own_instrument_and_people_come_to_listen()
    {
        foreach ((string friend, int mat) in (ReadOnlySpan<(string, int)>)[("Kippo", 0), ("Twirlo", 1), ("Driftwing", 2)])
        {
            // Asserted before each arrival, so the lights must still be off with two correct
            // players and may come on only with the third.
            Assert.False(Plot.Find("Lights")!.ActiveSelf);
            Finger.Drag(Actor(friend), Mat(mat), 0.8f);
            Assert.True(Happens(() => StateOf(mat) == TriggerState.Correct, 1), friend);
            Assert.True(IsHeard(mat, isSilly: false));
        }

        Assert.True(Happens(() => Plot.Find("Lights")!.ActiveSelf, 1));
        Assert.True(Happens(() => Plot.FindAll<Bravonauts.Areas.MonoArea>().Sum(static rug => rug.ContainedActors.Count) == 4, 30));
    }

    [Fact]
    public void Whoever_comes_first_plays_with_both_hands_however_it_sounds_until_it_is_tapped_again()
    {
        Finger.Drag(Actor("Baker"), Mat(1), 0.8f);
        MonoActor baker = Actor("Baker");
        Assert.True(Happens(() => StateOf(1) == TriggerState.Incorrect, 1));
        Assert.True(IsHeard(1, isSilly: true));
        Assert.Equal(2, baker.Held().Count());
        Assert.True(IsRunning);
        Finger.Tap(baker).Wait(0.3f);
        // The tap does not end the playing at once: 0.3 seconds later both hands are still full
        // and the mat keeps its state.
        Assert.Equal((2, TriggerState.Incorrect), (baker.Held().Count(), StateOf(1)));
        Assert.True(Happens(() => IsBackOnGround(baker), 4));
        Assert.Empty(baker.Held());
        Assert.Equal((TriggerState.Inactive, false), (StateOf(1), IsRunning));

        Finger.Tap(ScreenPlaces.Of(Actor("Maraca").SceneObject).Center);
        Assert.True(Happens(() => StateOf(1) != TriggerState.Inactive, 8));
        // This time the mat is tapped instead of the musician, which must send the player home as
        // well.
        Finger.Tap(Mat(1));
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Humanoid)).All(IsBackOnGround), 6));
    }

    [Fact]
    public void A_musician_who_is_pulled_off_leaves_its_instrument_there()
    {
        MonoActor kippo = Actor("Kippo");
        Finger.Drag(kippo, Mat(0), 0.8f);
        Assert.True(Happens(() => kippo.Has(Traits.PlayingTrumpet), 1));
        Finger.Drag(kippo, Spot.Viewport(0.6f, 0.15f), 0.5f);
        // Both traits must be gone as soon as the drag ends, before Kippo has landed.
        Assert.Equal((false, false), (kippo.Has(Traits.PlayingTrumpet), kippo.Has(Traits.Musician)));
        Assert.True(Happens(() => IsBackOnGround(kippo), 4));
        Assert.True(Vector3.Distance(Actor("Trumpet").Place(), Mat(0).Find("Rest 0")!.Transform.Position) < 0.1f);
    }

    /// <summary>
    /// Looks at the cymbals group whichever mat is played, so the music as a whole is taken to run
    /// when this group does.
    /// </summary>
    private bool IsRunning => Stage.Get<SoundSystem>().FindGroup("mus_street_cymbals")!.IsPlaying;

    private SceneObject Mat(int number) => Plot.Find($"Mat {number}")!;

    private TriggerState StateOf(int mat) => Mat(mat).Get<InstrumentActivity>()!.State.Value;

    private bool IsHeard(int mat, bool isSilly)
    {
        // The order of the array must match the mat numbers: 0 is the trumpet, 1 the maracas and 2
        // the cymbals.
        string name = "mus_street_" + new[] { "trumpet", "maracas", "cymbals" }[mat];
        SoundSystem sounds = Stage.Get<SoundSystem>();
        // Exactly one of the pair may be audible. For mat 1 played sillily,
        // mus_street_maracas_silly must be unmuted and mus_street_maracas muted.
        return sounds.FindGroup(isSilly ? name + "_silly" : name)!.IsMuted == false && sounds.FindGroup(isSilly ? name : name + "_silly")!.IsMuted;
    }
}
