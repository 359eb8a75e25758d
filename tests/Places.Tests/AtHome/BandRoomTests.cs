/*
 * Plays in the indoor scene with a simulated finger and checks what follows in positions, traits,
 * scene names and sounds. xunit makes a new instance for each test case, so the constructor opens
 * the scene afresh every time. A test then taps or drags, lets simulated time pass through
 * Stage.Run, Wait or Happens, and reads the outcome with the small helpers at the end. Those
 * helpers search the current scene at the moment of the call, so the same expression can give
 * another answer after time has passed.
 */
using System.Numerics;
using Bravonauts.Casting;
using quillory.bulkavalorix.castingSystem;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>What a child does in the band room, and what it sees and hears then.</summary>
public sealed class BandRoomTests : PlaceTest
{
    /// <summary>
    /// The RandomActivityOffering has to go before any time runs, or the heroes could be sent off
    /// before a test touches them.
    /// </summary>
    public BandRoomTests()
    {
        // All three stand ready, and stay.
        Stage.Scenes.Open(SceneName.KippoladAtHome_indoor).FindAll<RandomActivityOffering>().Single().Destroy();
        // These two seconds count in Time.Now, which is why the hopping test subtracts Time.Now
        // instead of running fixed spans.
        Stage.Run(2);
    }

    /// <summary>
    /// A lazy query: each enumeration searches the scene and tests the traits again. Copy it into
    /// an array where the same actors are needed throughout.
    /// </summary>
    private IEnumerable<MonoActor> Heroes => Here.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Hero));

    /// <summary>
    /// About 12 when the ball hangs out of the way and 6.5 when it has come down for a party.
    /// </summary>
    private float BallHeight => Thing("Disco ball").Transform.Position.Y;

    [Theory]
    [InlineData("Boom box")]
    [InlineData("Disco ball")]
    public void A_tap_brings_the_ball_down_and_everybody_dances_until_the_next_tap(string toy)
    {
        Finger.Tap(Thing(toy));
        Stage.Run(12);
        // The whole number 1 means rounding to one decimal, so 6.46 passes and 6.44 fails. A float
        // in that position, as in the hopping test, is a tolerance instead.
        Assert.Equal(6.5f, BallHeight, 1);
        Assert.All(Heroes, hero => Assert.True(hero.Has(Traits.Dancing), hero.SceneObject.Name));
        Assert.True(IsHeard("mus_ghettoBlaster"));

        // The boom box is tapped in both cases, so a party begun at the disco ball must also end
        // here.
        Finger.Tap(Thing("Boom box"));
        Stage.Run(3);
        Assert.Equal(12, BallHeight, 1);
        Assert.DoesNotContain(Heroes, hero => hero.Has(Traits.Dancing));
        Assert.False(IsHeard("mus_ghettoBlaster"));
        Assert.All(Heroes, hero => Assert.True(hero.Has(Traits.Idle), hero.SceneObject.Name));
    }

    [Fact]
    public void Who_stands_between_the_table_and_a_bean_bag_finds_a_way_past_the_table()
    {
        // The array keeps its members when idle[0] sits down and is no longer idle. With a lazy
        // query, the first entry would then be somebody else.
        MonoActor[] idle = [.. Heroes.Where(static hero => hero.Has(Traits.Idle))];
        Stage.Get<Screen>().SetShape(1680, 720);
        Finger.Drag(idle[0], Thing("Bean bag"));
        Assert.True(Happens(() => idle[0].Has(Traits.Sitting), within: 3));
        // Set there directly so that the start is exact; from X -4.86 the hero has to get beyond
        // -4 by himself.
        idle[1].Transform.Position = new Vector3(-4.86f, 0, -0.5f);
        Assert.True(Happens(() => idle[1].Place().X > -4, within: 6));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_taps_the_curtain_or_slips_on_it_leaves_but_who_slides_off_it_stays(bool slips)
    {
        Stage.Run(4);
        // The finger goes down on the curtain but is lifted elsewhere, which must leave the scene
        // as it is.
        Finger.Drag(Thing("Curtain arch"), Spot.Viewport(0.5f, 0.3f)).Wait(3);
        Assert.Equal("KAH_indoor", Here.Name);
        Touch();
        Assert.True(Happens(() => Here.Name != "KAH_indoor", within: 5));

        void Touch()
        {
            if (slips)
            {
                // Moves 70 units along the screen's Y before letting go, which must still count as
                // a touch of the curtain.
                Finger.Down(Thing("Curtain arch")).MoveTo(Finger.Position + new Vector2(0, 70), 0.3f).Up();
            }
            else
            {
                Finger.Tap(Thing("Curtain arch"));
            }
        }
    }

    /// <summary>More than three flashes a second of so much light can make children ill.</summary>
    [Theory]
    [InlineData(0.12f)]
    [InlineData(0.25f)]
    [InlineData(0.6f)]
    public void No_drumming_on_the_boom_box_makes_the_room_flash(float rhythm)
    {
        const float seconds = 6;
        MeshRenderer floor = Here.FindAll<Places.AtHome.DiscoLights>().Single().tiles[0];
        LineRenderer beam = Here.FindAll<Places.AtHome.DiscoLights>().Single().beams[0];
        int changes = 0;
        (bool Glows, float Beam) last = Look();
        // Looks at every drawn frame, because a flash between two taps would escape a check after
        // the drumming.
        Stage.On(FramePhase.Draw, () =>
        {
            (bool Glows, float Beam) now = Look();
            // Counts switching on and switching off separately, so one full flash makes two
            // changes.
            changes += now.Glows == last.Glows ? 0 : 1;
            // With at most 0.05 a frame, a beam needs 20 frames or more from 0 to 1. A beam that
            // is switched off counts as 0, so hiding a bright one is a jump too.
            Assert.InRange(Math.Abs(now.Beam - last.Beam), 0, 0.05f);
            last = now;
        });
        for (float time = 0; time < seconds; time += rhythm)
        {
            Finger.Down(Thing("Boom box")).Wait(rhythm / 2).Up().Wait(rhythm / 2);
        }

        // Two changes for each of three flashes over 6 seconds allow 36.
        Assert.InRange(changes, 0, 2 * 3 * seconds);

        (bool Glows, float Beam) Look() => (floor.SharedMaterial == Finishes.Of(Finish.Glowing), beam.SceneObject.ActiveSelf ? beam.startColor.A : 0);
    }

    /// <summary>It hops twice to be played with: every 8 seconds since it fell silent, and after 24 seconds as one of the room's toys.</summary>
    [Theory]
    [InlineData(15.5f)]
    [InlineData(16.2f)]
    public void The_boom_box_lands_where_it_stood_also_when_it_hops_for_two_reasons(float fallsSilentAt)
    {
        Transform box = Thing("Boom box").Transform;
        Vector3 place = box.Position;
        // Runs until the clock shows 14.5, whatever the constructor has used up.
        Stage.Run(14.5f - Time.Now);
        Finger.Tap(box.SceneObject);
        // Silence from 15.5 or 16.2 puts the 8-second hop at 23.5 or 24.2, shortly before or after
        // the toy's hop at 24.
        Stage.Run(fallsSilentAt - Time.Now);
        Finger.Tap(box.SceneObject);
        // At 28 both hops are past, and the next one after silence is not due before 31.5.
        Stage.Run(28 - Time.Now);
        Assert.Equal(0, Vector3.Distance(place, box.Position), 0.001f);
        Assert.Equal(0, box.EulerAngles.X, 0.1f);
    }

    [Fact]
    public void Nobody_walks_through_another_on_the_way_to_dance_and_back()
    {
        MonoActor[] heroes = [.. Heroes];
        float nearest = float.MaxValue;
        // Keeps the smallest distance so far between two heroes who are both on the floor.
        // Appending the old value also gives Min something to work on when all pairs are filtered
        // out.
        Stage.On(FramePhase.Draw,
            () => nearest = heroes.Min(one => heroes.Where(other => other != one && other.Place().Y < 0.1f && one.Place().Y < 0.1f)
            .Select(other => Vector3.Distance(one.Place(), other.Place())).Append(nearest).Min()));
        Finger.Tap(Thing("Boom box")).Wait(7);
        Assert.All(heroes, hero => Assert.True(hero.Has(Traits.Dancing)));
        // Drops Kippo at 0.1, 0.5 and 0.9 of the picture's width in turn.
        for (int i = 0; i < 3; i++)
        {
            Finger.Drag(Thing("Kippo_Character"), Spot.Viewport(0.1f + i * 0.4f, 0.1f)).Wait(5);
        }

        // The upper bound fails the test if no pair was ever measured, since nearest would still
        // be float.MaxValue.
        Assert.InRange(nearest, 0.7f, 5);
    }

    [Fact]
    public void Friends_called_to_instruments_go_on_playing_there_while_the_last_one_dances_and_ends_the_disco()
    {
        Finger.Tap(Thing("Drum kit"));
        Assert.True(Happens(() => Loudness("band_drums") == 1, 4));
        Finger.Tap(Thing("Keyboard"));
        Stage.Run(6);
        Assert.Equal([1, 1, 0], new[] { "band_drums", "band_keyboard", "band_guitar" }.Select(Loudness));

        Finger.Tap(Thing("Boom box"));
        Stage.Run(10);
        // Single also demands that the two players have not joined the dance.
        MonoActor dancer = Heroes.Single(hero => hero.Has(Traits.Dancing));
        Assert.Equal([1, 1, 0], new[] { "band_drums", "band_keyboard", "band_guitar" }.Select(Loudness));

        Finger.Drag(dancer.SceneObject, Spot.Viewport(0.6f, 0.3f), 0.6f);
        Stage.Run(2);
        Assert.False(IsHeard("mus_ghettoBlaster"));
        Assert.Equal(12, BallHeight, 1);
    }

    [Fact]
    public void Who_is_put_on_a_bean_bag_rests_until_the_next_party_and_the_last_dancer_ends_this_one()
    {
        Finger.Tap(Thing("Boom box")).Wait(10);
        Finger.Drag(Thing("Kippo_Character"), Thing("Lime bean bag"), 0.6f).Wait(3);
        Finger.Drag(Thing("Twirlo_Character"), Thing("Bean bag"), 0.6f).Wait(3);
        Assert.Equal(2, Heroes.Count(hero => hero.Has(Traits.Sitting)));
        // Driftwing is still dancing, so two seated friends don't end the party.
        Assert.True(IsHeard("mus_ghettoBlaster"));

        Finger.Drag(Thing("Driftwing_Character"), Spot.Viewport(0.6f, 0.1f), 0.6f).Wait(2);
        Assert.False(IsHeard("mus_ghettoBlaster"));

        Finger.Tap(Thing("Boom box")).Wait(10);
        Assert.All(Heroes, hero => Assert.True(hero.Has(Traits.Dancing), hero.SceneObject.Name));
    }

    [Theory]
    [InlineData("Kippo_Character", "Guitar on a stand", "band_guitar")]
    [InlineData("Twirlo_Character", "Microphone stand", "twirlo_song")]
    public void A_friend_carried_past_others_plays_the_instrument_on_which_it_is_dropped(string friend, string instrument, string part)
    {
        Finger.Drag(Thing(friend), Thing(instrument), 0.6f);
        Stage.Run(0.5f);
        Assert.Equal(1, Loudness(part));

        Finger.Drag(Thing(friend), Spot.Viewport(0.4f, 0.2f), 0.6f);
        Stage.Run(0.5f);
        Assert.Equal(0, Loudness(part));
    }

    [Fact]
    public void Who_sings_can_be_pulled_off_by_the_belly()
    {
        MonoActor twirlo = Thing("Twirlo_Character").Get<MonoActor>()!;
        Finger.Drag(twirlo, Thing("Microphone stand"), 0.6f).Wait(1);
        Assert.True(twirlo.Has(Traits.Singing));
        // Taken after the drop, since the point depends on where Twirlo stands now: 40 percent of
        // the way from its place to its drag point.
        Vector3 belly = Here.Container.Require<Camera>("main").WorldToScreen(Vector3.Lerp(twirlo.Place(), twirlo.Place("drag"), 0.4f));
        Finger.Drag(belly.XY(), Spot.Viewport(0.4f, 0.2f), 0.6f).Wait(1);
        Assert.False(twirlo.Has(Traits.Singing));
    }

    [Fact]
    public void Who_finds_its_place_at_the_microphone_taken_makes_room()
    {
        Finger.Tap(Thing("Microphone stand")).Wait(2);

        // Before the other instruments.
        Finger.Down(Thing("Driftwing_Character")).MoveTo(Spot.Viewport(0.5f, 0.2f), 0.3f).MoveTo(Thing("Microphone stand"), 0.4f).Up().Wait(4);
        Assert.True(Thing("Driftwing_Character").Get<MonoActor>()!.Has(Traits.Singing));
        Assert.All(Heroes.Where(hero => !hero.Has(Traits.Singing)),
            hero => Assert.True(Vector3.Distance(hero.Place(), Thing("Driftwing_Character").Transform.Position) > 0.8f));
    }

    [Fact]
    public void What_is_dropped_below_the_picture_lies_in_it()
    {
        SceneObject pizza = Thing("Pizza slice(Clone)");
        // Viewport Y 0 is the lower edge, so this lets go just below the picture.
        Finger.Drag(pizza, Spot.Viewport(0.3f, -0.007f)).Wait(3);
        Assert.InRange(Here.Container.Require<Camera>("main").WorldToViewport(pizza.Transform.Position).Y, 0.01f, 0.2f);
    }

    [Fact]
    public void Nobody_follows_the_mouse_out_of_the_picture()
    {
        Finger.Drag(Spot.Viewport(0.2f, 0.08f), Spot.Viewport(-0.1f, -0.1f), 0.5f);
        Assert.True(Happens(() => Heroes.Any(static hero => hero.Place().X < -3), within: 4));
        Finger.Drag(Thing("Twirlo_Character"), Spot.Viewport(1.1f, 0.5f), 0.4f).Wait(4);
        Camera eye = Here.Container.Require<Camera>("main");
        Assert.All(Heroes, hero => Assert.InRange(eye.WorldToViewport(hero.Place()).X, 0.05f, 0.95f));
        Assert.All(Heroes, hero => Assert.True(eye.Sees(hero.Place("drag")), hero.SceneObject.Name));
    }

    [Fact]
    public void Who_sits_comfortably_still_answers_a_tap()
    {
        SceneObject kippo = Thing("Kippo_Character");
        Finger.Drag(kippo, Thing("Bean bag"), 0.6f);
        Stage.Run(1);
        Assert.True(kippo.Get<MonoActor>()!.Has(Traits.Sitting));

        Finger.Tap(kippo);
        Stage.Run(0.4f);
        Assert.NotEqual("Idle", kippo.Get<IAnimatorComponent>()!.Animator.CurrentState(1).Name);
    }

    [Fact]
    public void Curtains_lead_to_the_garden_and_back()
    {
        Finger.Tap(ScreenPlaces.Of(Thing("Curtain arch").Find("Left curtain")!).Center);
        Stage.Run(5);
        Assert.Equal("KAH_outdoor", Here.Name);

        // Where the child arrives, the band room is still out of view.
        Thing("Band room").Find("Door")!.Send(PointerEvent.Click, new PointerData());
        Stage.Run(5);
        Assert.Equal("KAH_indoor", Here.Name);
    }

    /// <summary>
    /// Find gives null for a name that isn't there, and the ! doesn't check that. After a change of
    /// scene it searches the new one.
    /// </summary>
    private SceneObject Thing(string name) => Here.Find(name)!;

    private bool IsHeard(string group) => Stage.Get<SoundSystem>().FindGroup(group)!.IsPlaying;

    /// <summary>
    /// Compares the ending of clip names and gives the highest volume among the matches.
    /// DefaultIfEmpty turns silence into 0, where Max alone would throw.
    /// </summary>
    private float Loudness(string group) =>
        Stage.Get<SoundSystem>().Playing.Where(sound => sound.IsPlaying && sound.Clip.Name.EndsWith(group, StringComparison.Ordinal))
            .Select(sound => sound.Volume).DefaultIfEmpty().Max();
}
