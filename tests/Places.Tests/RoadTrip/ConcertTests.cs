/*
 * Plays the concert scene with a finger and reads the outcome from the game itself: the flags of
 * the manager, the volumes, the notes on their lanes. `ComeToGame` brings a test past the intro to
 * the first notes. `HitsRipeNotes` is called inside the condition of `Happens`, so it taps
 * whenever that condition is checked. `AssertPlaysOn` then makes sure that notes and musicians are
 * back after the villain's defeat.
 */
using Bravonauts.Places.RoadTrip;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Plays the concert to its end: in time, wildly, and only by half. And listens whether the notes keep time.</summary>
public sealed class ConcertTests : PlaceTest
{
    private const float LongestGame = 150;
    private const float LongestOutro = 30;

    private readonly ConcertBossBattleManager concert;
    private readonly ConcertBossBattleTapActivity game;

    public ConcertTests()
    {
        GoTo("POAB_Concert", from: null);
        concert = Here.FindAll<ConcertBossBattleManager>().Single();
        game = Here.FindAll<ConcertBossBattleTapActivity>().Single();
    }

    private IEnumerable<MonoActor> Heroes => Here.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Hero));

    private MonoActor Krakoll => Here.FindAll<MonoActor>().Single(actor => actor.Has(Traits.Krakoll));

    private int Listeners =>
        Here.FindAll<ConcertBossBattleCrowdController>()
            .Single().actorPool.Count(member => member.CurrentState == ActorStateMapping.State.InCrowd);

    private IEnumerable<ConcertBossBattleTappableIcon> Notes => game.iconAndPositionContainers.SelectMany(lane => lane.Travelling.Pool);

    [Fact]
    public void The_villain_comes_in_when_the_whole_stage_is_in_view()
    {
        Camera camera = Here.FindAll<Camera>()[0];
        Assert.True(Happens(() => Krakoll.IsSeenBy(camera), within: 30));
        // Noted at the moment he is first seen: a camera that was still travelling would be more
        // than 0.1 away half a second later.
        Vector3 view = camera.Transform.Position;
        Stage.Run(0.5f);
        Assert.Equal(0, Vector3.Distance(view, camera.Transform.Position), 0.1f);
    }

    [Fact]
    public void Who_hits_the_beat_blows_the_villain_off_the_stage_and_plays_on()
    {
        bool hasAttacked = false;
        // Keeps the flag once it has been on, even if it is off again by the end. It is subscribed
        // before the intro, so no attack is missed.
        concert.PlayKrakollAttackSequence.Subscribe(isOn => hasAttacked |= isOn);
        ComeToGame();
        Assert.True(Happens(() => Heroes.All(hero => hero.Has(Traits.Musician)), within: 4));
        Assert.Equal(0, Listeners);
        Assert.True(Happens(() => HitsRipeNotes() && concert.PlayKrakollDefeatSequence.Value, within: LongestGame));
        Assert.True(hasAttacked);
        Assert.Equal(0, game.IconMissedRP.Value);
        Assert.True(game.mix.RockstarVolume == 0 && Listeners >= 15);
        AssertPlaysOn();
    }

    [Fact]
    public void Who_plays_well_hears_the_wilder_song_alone_and_sees_the_audience_cheer()
    {
        ConcertBossBattleCrowdController crowd = Here.FindAll<ConcertBossBattleCrowdController>().Single();
        SoundSystem sounds = Stage.Get<SoundSystem>();
        ComeToGame();
        Assert.True(Happens(() => Volumes() == (1, 0), within: 10), $"{Volumes()}");
        // The pair is compared exactly, so a fade that is halfway, such as (0.5, 0.5), doesn't
        // count yet.
        Assert.True(Happens(() => HitsRipeNotes() && game.mix.IsRockstar && Volumes() == (0, 1), within: 30), $"{Volumes()}");
        Assert.True(Happens(() => HitsRipeNotes() && Fans().Any(static fan => Plays(fan, "Cheer")), within: 40),
            string.Join(", ", Fans().Select(static fan => fan.TraitInfo)));

        (float Plain, float Wild) Volumes() =>
            (sounds.FindPlaylist(game.mix.standardPlaylist)!.Volume, sounds.FindPlaylist(game.mix.rockstarPlaylist)!.Volume);

        // Whoever has been frightened meanwhile may cheer for another reason.
        IEnumerable<MonoActor> Fans() => crowd.actorPool.Select(static member => member.actor!)
            .Where(actor => actor.Has(crowd.celebrationTrait) && !actor.Has(crowd.negativeTrait));

        static bool Plays(MonoActor fan, string move)
        {
            Animator animator = fan.GetActorComponent<IAnimatorComponent>()!.Animator;
            // Looks through all layers, since the move may play on another one than the first.
            return Enumerable.Range(0, animator.LayerCount).Any(layer => animator.CurrentState(layer).Name == move);
        }
    }

    [Fact]
    public void Each_note_shows_the_instrument_of_its_string_and_is_in_sight_when_it_is_due()
    {
        Dictionary<Trait, string> names =
            new() { [Traits.PlayingDrums] = "drums", [Traits.PlayingGuitar] = "guitar", [Traits.PlayingKeyboard] = "keys" };
        HashSet<string> seen = [];
        ComeToGame();
        Assert.True(Happens(() =>
        {
            HitsRipeNotes();
            foreach (ConcertBossBattleTappableIcon note in Notes.Where(static note => note.IsTappable))
            {
                // A golden note for the guitar has to show the model named "Note for golden
                // guitar", a normal one "Note for guitar".
                string golden = note.iconType == IconType.Normal ? "" : "golden ";
                Assert.Equal($"Note for {golden}{names[note.matchingPlayerTrait!]}", PictureOn(note.iconRenderer!.sprite!));
                Assert.True(note.iconObj!.ActiveInHierarchy && Here.FindAll<Camera>()[0].Sees(note.Transform.Position, margin: 0.02f));
                seen.Add(golden + names[note.matchingPlayerTrait!]);
            }

            // Three instruments, plain and golden, make six names; four of them, one golden at
            // least, are enough to end the test.
            return seen.Count(static name => name.StartsWith("golden", StringComparison.Ordinal)) > 0 && seen.Count > 3;
        }, within: LongestGame), string.Join(", ", seen));
    }

    [Fact]
    public void A_second_solo_is_not_cut_off_by_the_end_of_the_first()
    {
        ComeToGame();
        const string solo = "mus_concert_solo_guitar";
        game.GoldenIconTapped(solo, Traits.PlayingGuitar);
        // The condition is never true, so this plays on for the full 8 seconds. The check comes 4
        // seconds after the second solo began and 12 after the first, so an end that was set for
        // the first can fall due in between.
        Happens(() => HitsRipeNotes() && false, within: 8);
        game.GoldenIconTapped(solo, Traits.PlayingGuitar);
        Happens(() => HitsRipeNotes() && false, within: 4);
        SoundSystem sounds = Stage.Get<SoundSystem>();
        // Any take of the group will do, because the one that plays may be any of its variations.
        Assert.Contains(sounds.Playing, sound => sounds.FindGroup(solo)!.Variations.Any(take => take.Clip == sound.Clip));
    }

    [Fact]
    public void Who_taps_wildly_wins_too()
    {
        ComeToGame();
        int lane = 0;
        Assert.True(Happens(() =>
        {
            // Goes round the lanes 0, 1, 2, 0 and so on without looking whether a note is there.
            Finger.Tap(game.iconAndPositionContainers[lane++ % 3].hitZone!).Wait(0.2f);
            return concert.PlayKrakollDefeatSequence.Value;
        }, within: LongestGame));
        AssertPlaysOn();
    }

    [Fact]
    public void For_a_single_finger_that_keeps_time_the_rings_stay_small()
    {
        float earliest = 0;
        double hit = 0;
        ComeToGame();
        Happens(() =>
        {
            // Works on a copy, so that a tap may take a note off its lane without upsetting the
            // loop.
            foreach (ConcertBossBattleTappableIcon note in Notes.Where(static note => note.IsTappable).ToArray())
            {
                float ring = game.iconAndPositionContainers[0].hitZone!.Transform.Position.X;
                // Distance divided by speed gives the seconds that are left: a note that can be
                // tapped 3 units before the ring at a speed of 10 has a lead of 0.3. The greatest
                // lead is kept.
                earliest = MathF.Max(earliest, (note.Transform.Position.X - ring) / game.iconSpeed);
                // Notes that are due together get one tap, as a single finger would give: the
                // second has the same `Due` as the one just hit and is passed over.
                if (note.Due != hit)
                {
                    hit = note.Due;
                    Finger.Tap(note.touchInputComponentObject!);
                }
            }

            return false;
        }, within: 20);
        Assert.InRange(earliest, 0.1f, 0.45f);
    }

    [Fact]
    public void Who_leaves_in_the_middle_finds_everybody_ready_for_the_next_concert()
    {
        // Breaks off after four different times and starts again on the same objects, so that what
        // one visit leaves behind would show up.
        foreach (float seconds in (float[])[3, 9, 15, 40])
        {
            concert.ActivateConcert();
            // Steps frame by frame instead of using `Stage.Run`, so that notes are tapped all the
            // while.
            for (float end = Time.Now + seconds; Time.Now < end;)
            {
                HitsRipeNotes();
                Stage.Step();
            }

            concert.DeactivateConcert();
            Stage.Run(3);
            Assert.Empty(Notes);
            Assert.DoesNotContain(Stage.Get<SoundSystem>().Playing,
                sound => sound.IsLoop && sound.Clip.Name.Contains("Concert", StringComparison.Ordinal));
        }

        concert.ActivateConcert();
        ComeToGame();
    }

    private void ComeToGame()
    {
        // The two waits build on each other: the intro has to be over before notes are looked for,
        // and a test that gets past here has at least one on its way.
        Assert.True(Happens(() => concert.IsIntroFinished.Value, within: 40));
        Assert.True(Happens(() => Notes.Any(), within: 10));
    }

    private void AssertPlaysOn()
    {
        // The defeat has to be over first; otherwise notes from before could pass for those of the
        // game that goes on.
        Assert.True(Happens(() => !concert.PlayKrakollDefeatSequence.Value, within: LongestOutro));
        Assert.True(Happens(() => Notes.Any(), within: 10));
        Assert.All(Heroes, hero => Assert.True(hero.Has(Traits.Musician)));
        Assert.False(Krakoll.IsSeenBy(Here.FindAll<Camera>()[0]));
        Assert.Empty(Krakoll.Held());
    }

    /// <summary>What stands where the picture is taken.</summary>
    private string PictureOn(Sprite picture)
    {
        // The studio whose film is the sprite's texture took the picture. The centre of the
        // sprite's part is read as a point in the view of the studio's camera and turned back into
        // a world X; a centre of 0.5 is the middle of that view. The model nearest to that X is
        // the one shown.
        Transform studio = Here.FindAll<PictureStudio>().Single(studio => studio.film == picture.Texture).Transform;
        Camera eye = studio.SceneObject.GetInChildren<Camera>()!;
        float middle = eye.ViewportToWorld(new Vector3(picture.TexturePart.Center, 10)).X;
        // The camera is a child of the studio too and must not be taken for a model.
        return studio.Children.Where(model => model != eye.Transform).MinBy(model => MathF.Abs(model.Position.X - middle))!.SceneObject.Name;
    }

    /// <summary>At the ring of its string, at the moment at which it is there.</summary>
    private bool HitsRipeNotes()
    {
        foreach (IconAndPositionContainer lane in game.iconAndPositionContainers)
        {
            // Looks only at the first note of each lane; the pattern also passes over an empty
            // lane and a note that can't be tapped yet. The note has to be less than 0.3 units
            // from the ring, on either side.
            if (lane.Travelling.Pool is [{ IsTappable: true } note, ..]
                && MathF.Abs(note.Transform.Position.X - lane.hitZone!.Transform.Position.X) < 0.3f)
            {
                Finger.Tap(lane.hitZone);
            }
        }

        // The answer is true in any case, so callers can put it before their own condition with
        // `&&`, or add `&& false` to play for a fixed time.
        return true;
    }
}
