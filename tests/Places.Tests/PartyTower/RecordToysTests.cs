/*
 * Opens the turntable scene, or for the cloud the balloon scene, touches a toy with a simulated
 * finger and lets simulated time run until its reaction can be measured. Where a movement is
 * checked, the resting height, home or size is read before the touch, because the later checks
 * compare with it. Stage.Run goes on to a chosen moment, while Happens waits for a condition up to
 * a limit. The tests of the tile and the pegs give Happens a condition that never comes true and
 * so use it to sample a whole movement.
 */
using Bravonauts.Mixing;
using Bravonauts.Places.PartyTower;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Who lives on and around the record player.</summary>
public sealed class RecordToysTests : CornerTest
{
    /// <summary>
    /// Follows one touch along its timeline: at 0.7 s the head is 0.6 to 2 above its start and the
    /// music is at 0, at 1.3 s the head is still up, and at 2.9 s both are back.
    /// </summary>
    [Fact]
    public void A_touched_flamingo_lifts_its_head_and_the_music_is_silent_until_the_needle_is_back()
    {
        Flamingo bird = Open<Flamingo>(SceneName.PintorAndHummera_turnTable, seconds: 1);
        SoundChannel music = Stage.Get<SoundSystem>().Bus("Music");
        Transform head = Part(bird, "Head");
        float low = head.Position.Y;
        TimesHeard("", bird);
        Touch(bird);
        Stage.Run(0.7f);
        Assert.InRange(head.Position.Y - low, 0.6f, 2);
        Assert.Equal(0, music.Volume);
        Assert.Equal(1, TimesHeard("needle_up", bird));
        Stage.Run(0.6f);
        Assert.True(head.Position.Y > low + 0.6f, "It takes its time to look.");
        Stage.Run(1.6f);
        Assert.Equal(low, head.Position.Y, 0.12f);
        Assert.Equal(1, music.Volume);
        Assert.Equal(1, TimesHeard("needle_down", bird));
    }

    [Theory]
    [InlineData("Snail", false, "snail")]
    [InlineData("Hare", true, "hare")]
    [InlineData("Elephant", false, "elephant")]
    [InlineData("Mouse", true, "mouse")]
    public void An_animal_calls_the_knob_and_hops_again_when_it_comes(string name, bool isFar, string voice)
    {
        Open<SliderFriend>(SceneName.PintorAndHummera_turnTable, seconds: 1);
        SliderFriend animal = Here.Find(name)!.Get<SliderFriend>()!;
        float ground = animal.Transform.Position.Y;
        // Starts in the middle, which counts as neither end, so the wait below cannot succeed
        // before the slider has reported a value.
        float knob = 0.5f;
        using IDisposable watching = animal.slider!.NormalizedCurrentValue().Subscribe(value => knob = value);
        TimesHeard("", animal);
        Touch(animal);
        Stage.Run(0.1f);
        Assert.True(animal.Transform.Position.Y > ground + 0.1f);
        Assert.Equal(1, TimesHeard(voice, animal));
        // Asks for the right end and for having reached it. For the Snail a knob at 0.5 passes the
        // first half, since false equals false, but fails the second; only a value below 0.1
        // passes both.
        Assert.True(Happens(() => knob > 0.9f == isFar && knob is > 0.9f or < 0.1f, within: 2));
        Stage.Run(1.5f);
        Assert.Equal(1, TimesHeard(voice, animal));
        Assert.Equal(ground, animal.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void A_touched_tile_hops_winks_with_one_eye_and_sings_a_note_that_its_neighbour_does_not()
    {
        Open<WinkingTile>(SceneName.PintorAndHummera_turnTable, seconds: 1);
        WinkingTile[] tiles = [.. Here.FindAll<WinkingTile>()];
        WinkingTile tile = tiles[0];
        float rest = tile.Transform.Position.Y;
        Touch(tile);
        float closed = 1;
        float height = 0;
        // The condition answers false each time, so the wait lasts its full 0.6 s and records the
        // highest hop and the narrowest right eye. The left eye has to stay open at each sample.
        Happens(() =>
        {
            height = MathF.Max(height, tile.Transform.Position.Y - rest);
            closed = MathF.Min(closed, Part(tile, "Right eye").LocalScale.Z);
            Assert.Equal(1, Part(tile, "Left eye").LocalScale.Z, 0.001f);
            return false;
        }, within: 0.6f);
        Assert.InRange(height, 0.1f, 0.4f);
        Assert.InRange(closed, 0, 0.3f);
        Assert.Equal(1, Part(tile, "Right eye").LocalScale.Z, 0.01f);
        Assert.Equal(rest, tile.Transform.Position.Y, 0.01f);
        // Pairs each tile with the next one found: tiles a, b and c give (a, b) and (b, c), so a
        // and c may share a sound.
        Assert.All(tiles.Zip(tiles.Skip(1)), static pair => Assert.NotEqual(pair.First.soundGroup, pair.Second.soundGroup));
    }

    [Fact]
    public void Pegs_hop_in_a_wave_that_sets_out_from_the_finger()
    {
        WaveOfPegs deck = Open<WaveOfPegs>(SceneName.PintorAndHummera_turnTable, seconds: 1);
        // Sorted from left to right, because the checks of the wave read neighbouring indexes as
        // neighbouring pegs.
        Transform[] pegs = [.. deck.Transform.Children.Where(static part => part.SceneObject.Name == WaveOfPegs.PegName).OrderBy(static peg => peg.Position.X)];
        float[] rest = [.. pegs.Select(static peg => peg.Position.Y)];
        float[] since = new float[pegs.Length];
        Finger.Down(deck.SceneObject);
        float begun = Time.Now;
        Happens(() =>
        {
            for (int i = 0; i < pegs.Length; i++)
            {
                // Zero means not yet hopped. The first moment above 0.05 is kept, and later frames
                // leave it alone.
                since[i] = since[i] == 0 && pegs[i].Position.Y > rest[i] + 0.05f ? Time.Now - begun : since[i];
            }

            return false;
        }, within: 1.5f);
        Finger.Up();
        // The earliest peg divides the row: times must fall towards it and rise after it. With
        // 0.4, 0.2, 0.1, 0.3 it is index 2, and both 0.4, 0.2, 0.1 and 0.1, 0.3 are in order.
        int first = Array.IndexOf(since, since.Min());
        Assert.All(since, static moment => Assert.True(moment > 0, "Each one hops."));
        Assert.Equal(since[..(first + 1)].OrderDescending(), since[..(first + 1)]);
        Assert.Equal(since[first..].Order(), since[first..]);
        // Rules out that they hop all at once, which the two checks of order would let through.
        Assert.True(since.Max() > since.Min() + 0.1f);
    }

    [Fact]
    public void Who_runs_on_a_record_that_is_held_growls()
    {
        GrowlsWithRecord voices = Open<GrowlsWithRecord>(SceneName.PintorAndHummera_turnTable, seconds: 1);
        AudioSource[] singers = [.. voices.singers.Select(static singer => singer.SceneObject.GetAll<AudioSource>().Last())];
        TimesHeard("", voices);
        Finger.Down(Here.Find("Record")!).Wait(1.2f);
        Assert.All(singers, static singer => Assert.InRange(singer.Pitch, 0.2f, 0.6f));
        Finger.Up().Wait(1.2f);
        Assert.All(singers, static singer => Assert.Equal(1, singer.Pitch, 0.1f));
        Assert.Contains("pintor", singers[0].clip!.Name, StringComparison.Ordinal);
        Assert.Contains("hummera", singers[1].clip!.Name, StringComparison.Ordinal);
    }

    [Fact]
    public void A_touched_guest_dances_on_a_tile_and_goes_home_and_looks_at_the_child()
    {
        FloorGuests floor = Open<FloorGuests>(SceneName.PintorAndHummera_turnTable, seconds: 0.5f);
        MonoActor guest = floor.guests[0];
        Vector3 home = guest.Transform.Position;
        Touch(guest);
        Assert.True(Happens(() => Stands(floor.spots[0]), within: 4));
        Assert.True(Happens(() => Stands(home), within: 34));

        // Facing counts as much as place: a forward Z below -0.8 allows about 37 degrees to either
        // side of the negative Z axis.
        bool Stands(Vector3 place) => Vector3.Distance(place, guest.Transform.Position) < 0.4f && guest.Transform.Forward.Z < -0.8f;
    }

    [Fact]
    public void A_poked_cloud_whizzes_off_wrinkled_and_is_back_as_it_was()
    {
        Stage.Scenes.Open(SceneName.PintorAndHummera_balloon);
        WhizzingCloud cloud = Winds.MakeClouds().First().Spawn(new Vector3(0, 3, 0), Quaternion.Identity).GetInChildren<WhizzingCloud>()!;
        Stage.Step();
        (Vector3 home, Vector3 size) = (cloud.Transform.LocalPosition, cloud.Transform.LocalScale);
        Touch(cloud);
        Assert.True(Happens(() => cloud.Transform.LocalPosition.X > home.X + 1 && cloud.Transform.LocalPosition.Y > home.Y + 0.5f, within: 0.3f));
        Assert.Equal(1, TimesHeard("cloud_whizzes", cloud));
        Stage.Run(1.7f);
        // Measured as a share of its own height before the touch, so the size it was made with
        // does not matter: under a half is wrinkled, 1 is whole again.
        Assert.InRange(cloud.Transform.LocalScale.Y / size.Y, 0.3f, 0.5f);
        Stage.Run(2.5f);
        Assert.Equal(0, Vector3.Distance(home, cloud.Transform.LocalPosition), 0.01f);
        Assert.Equal(1, cloud.Transform.LocalScale.Y / size.Y, 0.01f);
        Assert.True(cloud.Transform.Up.Y > 0.99f);
    }
}
