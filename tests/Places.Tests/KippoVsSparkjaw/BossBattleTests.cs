/*
 * Plays the pipe battle, mostly with the finger, and listens to its streams to know how far it has
 * got. Open loads the scene, clears the flags and subscribes. From then on each stream sets its
 * flag, and a test waits for it with Happens and clears it before it waits again. A round goes
 * from charged to mended pipes, celebration, his exit, the boat trip and the return. GoHome ends
 * in another scene, so a test that goes on after it has to call Open again.
 */
using Bravonauts.Places.KippoVsSparkjaw;
using Bravonauts.Puzzles;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>A finger turns the pipes against Sparkjaw.</summary>
public sealed class BossBattleTests : PlaceTest
{
    /// <summary>
    /// Open clears the flags below but not this count, so it holds the celebrations of the whole
    /// test.
    /// </summary>
    private int celebrations;
    private bool isCharged;
    private bool hasLeft;
    private bool isUnderWay;
    private bool isBack;

    /// <summary>
    /// Asked anew at each use, so it follows into whichever scene is open. The walk through the two
    /// pipes relies on that.
    /// </summary>
    private Scene Plant => Here;

    private SparkjawPipePuzzleController Battle => Plant.FindAll<SparkjawPipePuzzleController>().Single();

    private PipePuzzleBattleActivity Puzzles => Plant.FindAll<PipePuzzleBattleActivity>().Single();

    private KVS_BoatActivity Trips => Plant.FindAll<KVS_BoatActivity>().Single();

    private SceneObject? Fish => Plant.Find("Fish from the pipes(Clone)");

    /// <summary>
    /// Made anew on each reading: a piece that has been turned right drops out, and Broken[0] is
    /// then the next one. There has to be an active puzzle.
    /// </summary>
    private IReadOnlyList<PipePuzzlePiece> Broken =>
        [.. Puzzles.ActivePipePuzzle.Value!.Pieces.OfType<PipePuzzlePiece>().Where(static piece => !piece.OrientedCorrectly.Value)];

    private IEnumerable<MonoActor> Heroes => Plant.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero));

    [Fact]
    public void A_finger_wins_on_every_wall_of_pipes_with_a_boat_trip_between_them_twice()
    {
        Open();
        HashSet<int> lengths = [];
        int[] broken = new int[6];
        for (int round = 0; round < 6; round++)
        {
            Assert.True(Happens(() => isCharged, within: 25), $"In round {round} he never drank his fill.");
            // Read before mending, as MendPipes leaves Broken empty.
            broken[round] = Broken.Count;
            lengths.Add(Puzzles.ActivePipePuzzle.Value!.Pieces.Count);
            MendPipes();
            Assert.True(Happens(() => celebrations == round + 1, within: 2));
            Assert.True(Happens(() => hasLeft, within: 20), $"In round {round} he did not leave.");
            Assert.True(Happens(() => isUnderWay, within: 20), $"In round {round} the boat did not leave.");
            // The same stream may have told of an earlier arrival. Cleared while the boat is under
            // way, the flag can only be set by the return from this trip.
            isBack = false;
            Assert.True(Happens(() => isBack, within: 20), $"In round {round} nobody came back.");
            // This relies on his next entrance ending after the heroes are back. Told any sooner,
            // it would be wiped out here and the next round would wait in vain.
            isCharged = false;
            hasLeft = false;
            isUnderWay = false;
            isBack = false;
            Assert.All(Heroes, hero => Assert.True(hero.Place().Z < 0 && MathF.Abs(hero.Place().X) < 7));
        }

        Assert.Equal(3, lengths.Count);
        Assert.All(broken, static count => Assert.True(count >= 2));
        // The later rounds have to be harder as a whole, not one by one: 2, 2, 3 and then 3, 2, 4
        // would pass with 7 against 9.
        Assert.True(broken[3..].Sum() > broken[..3].Sum());
    }

    [Fact]
    public void Everything_waits_for_a_child_that_is_away_for_five_minutes()
    {
        const float away = 300;
        Open();
        Stage.Run(away);
        Assert.True(isCharged);
        Assert.NotEmpty(Broken);
        // With one piece touched, the second absence begins in the middle of the mending.
        Finger.Tap(Broken[0]);
        Stage.Run(away);
        MendPipes();
        (isCharged, isBack) = (false, false);
        // Exit, trip, return and the next entrance have to follow each other here without a
        // finger. Both flags were cleared after the mending, so they can't stem from the first
        // round.
        Stage.Run(away);
        Assert.True(isBack);
        Assert.True(isCharged);
        Assert.NotEmpty(Broken);
        MendPipes();
        Assert.True(Happens(() => celebrations == 2, within: 2));
    }

    [Fact]
    public void The_home_button_leads_out_of_the_middle_of_it_and_the_next_battle_begins_anew()
    {
        Open();
        Assert.True(Happens(() => isCharged, within: 25));
        Finger.Tap(Broken[0]);
        Stage.Run(0.3f);
        GoHome();

        Open();
        Assert.True(Happens(() => isCharged, within: 25));
        MendPipes();
        Assert.True(Happens(() => isUnderWay, within: 40));
        // The first way home began during the battle, this one begins half a second into the boat
        // trip.
        Stage.Run(0.5f);
        GoHome();
    }

    [Fact]
    public void A_pipe_leads_there_from_the_town_and_back()
    {
        Stage.Scenes.Open(SceneName.KippoVsSparkjaw);
        Stage.Run(12);
        // The order matters, because the second pipe is looked for in the scene to which the first
        // one has led.
        foreach ((string pipe, string behind) in ((string, string)[])[("Pipe to the power station", "KVS_bossBattle"),
            ("Pipe to the town", "KVS_main")])
        {
            Finger.Tap(Plant.Find(pipe)!);
            Assert.True(Happens(() => Plant.Name == behind, within: 10));
            Stage.Run(3);
        }
    }

    [Fact]
    public void However_small_his_share_he_breaks_one_pipe_or_there_would_be_nothing_to_mend()
    {
        Open();
        // Set after the scene is open and before he has finished his entrance, as the pipes break
        // in between. On a wall of 20 pieces, say, a share of 0.01 would be 0.2 of a piece.
        Puzzles.percentMessUpTiers = [0.01f];
        Assert.True(Happens(() => isCharged, within: 25));
        Assert.Single(Broken);
        MendPipes();
        Assert.True(Happens(() => celebrations == 1, within: 2));
    }

    [Fact]
    public void Who_has_not_drunk_yet_can_let_go_of_the_batteries_all_the_same()
    {
        Open();
        // He is told of his defeat before his entrance has ended. The entrance must still finish,
        // and the real defeat later must still send him away.
        Plant.FindAll<SparkjawBossEntranceSequence>().Single().SparkjawDefeated();
        Assert.True(Happens(() => isCharged, within: 25));
        MendPipes();
        Assert.True(Happens(() => hasLeft, within: 20));
    }

    [Fact]
    public void A_broken_pipe_that_nobody_mends_wobbles()
    {
        Open();
        Assert.True(Happens(() => isCharged, within: 25));
        PipePuzzlePiece first = Broken[0];
        // No finger touches the piece after this, so any other rotation comes from the wobble.
        Quaternion rest = first.Transform.LocalRotation;
        Assert.True(Happens(() => first.Transform.LocalRotation != rest, within: 3));
    }

    [Fact]
    public void The_boat_waits_for_a_hero_whom_the_child_still_holds_and_brings_back_whoever_is_left()
    {
        Open();
        Assert.True(Happens(() => isCharged, within: 25));
        MendPipes();
        MonoActor held = Heroes.First();
        Finger.Down(held.SceneObject).MoveTo(Spot.Viewport(0.25f, 0.8f), 0.4f);
        Assert.True(Happens(() => Trips.GetIsInteractable().Value, within: 30));
        // Time enough for the other two to sit down. The third seat is still empty, so the boat
        // mustn't leave.
        Stage.Run(8);
        Assert.True(Trips.GetIsInteractable().Value);
        Assert.Equal(2, Trips.boatSnapPegs.Count(static seat => !seat.IsEmpty()));
        Finger.Up();
        Assert.True(Happens(() => !Trips.GetIsInteractable().Value, within: 8));

        // Another camera goes along. The picture doesn't jump.
        Vector3 water = Trips.dockPoint!.Position;
        Vector3 usual = Plant.Container.Require<Camera>("main").WorldToViewport(water);
        // One point of the dock is projected through both cameras. The 0.02 is in viewport units,
        // a fiftieth of the picture.
        Assert.Equal(0, Vector3.Distance(usual, Trips.boatCamera!.Get<Camera>()!.WorldToViewport(water)), 0.02f);

        // A seat that is empty at the landing keeps nobody waiting.
        isBack = false;
        // Once he is destroyed, Heroes doesn't find him any more, and the last check covers those
        // who are left.
        held.SceneObject.Destroy();
        Assert.True(Happens(() => isBack, within: 20));
        Assert.All(Heroes, hero => Assert.True(hero.Has(Traits.Idle)));
    }

    [Fact]
    public void A_finger_puts_a_hero_into_the_boat()
    {
        Open();
        Assert.True(Happens(() => isCharged, within: 25));
        MendPipes();
        MonoActor held = Heroes.First();
        Finger.Down(held.SceneObject).MoveTo(Spot.Viewport(0.25f, 0.8f), 0.4f);
        // The other two have to be seated first. Just one seat is free then, which Single below
        // depends on.
        Assert.True(Happens(() => Trips.boatSnapPegs.Count(static seat => !seat.IsEmpty()) == 2, within: 30));
        MonoSnapPeg free = Trips.boatSnapPegs.Single(static seat => seat.IsEmpty());
        Vector3 seat = free.Transform.Position + new Vector3(0, 1.4f, 0);
        // The pattern with var always matches. It only gives the projected point a name within the
        // expression, so the default is never used.
        Finger.MoveTo(Plant.Container.Require<Camera>("main").WorldToViewport(seat) is var at ? Spot.Viewport(at.X, at.Y) : default!, 1).Up();
        Assert.Equal(held, free.PeggedActors.Value);
        Assert.True(held.Has(Traits.Sitting));
    }

    [Fact]
    public void Yarn_thrown_at_the_force_field_only_makes_him_laugh()
    {
        Open();
        Assert.True(Happens(() => isCharged, within: 25));
        Stage.Run(2);
        SceneObject field = Plant.Find("Force field")!;
        // The greatest number of balls seen at one time during the first wait.
        int shots = 0;
        for (int i = 0; i < 5; i++)
        {
            Finger.Tap(field);
        }

        Assert.True(Happens(() => (shots = Math.Max(shots, Yarn())) > 0, within: 2));
        MonoActor villain = Plant.Find("Sparkjaw_Character")!.Get<MonoActor>()!;
        // Five quick taps may bring out one ball only. Had the first wait seen two, shots would be
        // 2 and this could not come true any more.
        Assert.True(Happens(() => Math.Max(shots, Yarn()) == 1 && Plays(villain, "Laugh"), within: 3));

        int Yarn() => Plant.FindAll<Transform>().Count(static thing => thing.SceneObject.Name.EndsWith("yarn(Clone)", StringComparison.Ordinal));
    }

    [Fact]
    public void Whole_pipes_swallow_and_spit_a_fish_into_a_hat_and_broken_ones_burp()
    {
        // The curtains open first.
        Open();
        Stage.Run(1.2f);
        // The wall is still whole, as he hasn't finished his entrance. The same tap on the same
        // piece after it must bring no fish.
        Finger.Tap((PipePuzzlePiece)Puzzles.ActivePipePuzzle.Value!.Pieces[0]);
        Assert.True(Happens(() => Fish != null, within: 4));
        Assert.True(Happens(() => Heroes.Any(hero => Vector3.Distance(hero.Place("drag"), Fish!.Transform.Position) < 0.7f), within: 3));
        Assert.True(Happens(() => Fish == null, within: 6));

        Assert.True(Happens(() => isCharged, within: 25));
        Finger.Tap((PipePuzzlePiece)Puzzles.ActivePipePuzzle.Value!.Pieces[0]);
        // Here the wait has to run out: four seconds without a fish are the proof.
        Assert.False(Happens(() => Fish != null, within: 4));
    }

    private void Open()
    {
        Stage.Scenes.Open(SceneName.KippoVsSparkjaw_bossBattle);
        isCharged = false;
        hasLeft = false;
        isUnderWay = false;
        isBack = false;
        // Long enough for the objects of the scene to be there when they are looked up, and short
        // enough to subscribe before the battle has anything to tell.
        Stage.Run(0.1f);
        ISceneEventsController events = Plant.Container.Require<ISceneEventsController>();
        events.OneShotEvents.Where(told => told == Battle.celebrateSceneEvent).Subscribe(_ => celebrations++);
        Battle.SparkjawEntranceFinishedStream.Subscribe(_ => isCharged = true);
        Battle.SparkjawExitedStream.Subscribe(_ => hasLeft = true);
        Battle.PuzzleOffScreenStream.Subscribe(_ => isUnderWay = true);
        Battle.InitialSequenceFinishedStream.Subscribe(_ => isBack = true);
    }

    /// <summary>
    /// Taps the first broken piece until none is left. A piece that needs three turns gets three
    /// taps in a row, since it stays Broken[0] until it is right. The pause lets a turn end before
    /// Broken is read again. The limit of 60 taps holds for the whole wall and keeps a piece that
    /// never comes right from hanging the test.
    /// </summary>
    private void MendPipes()
    {
        for (int taps = 0; Broken.Count > 0; taps++)
        {
            Assert.True(taps < 60, "The pipes can't be mended.");
            Finger.Tap(Broken[0]);
            Stage.Run(0.8f);
        }
    }

    private void GoHome()
    {
        for (int i = 0; i < 2; i++)
        {
            // Looked up again for the second tap, so the first one mustn't have led out of the
            // scene yet.
            Finger.Tap(Plant.Find("Way home")!);
            Stage.Run(0.3f);
        }

        Assert.True(Happens(() => Here.Name == ShellScenes.Home, within: 8));
    }
}
