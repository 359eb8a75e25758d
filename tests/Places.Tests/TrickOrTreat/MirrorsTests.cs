/*
 * Solves the mirror puzzle by tapping, and checks what surrounds it: the hero with the lamp, the
 * villain, the egg-laying hood, the pumpkin and the way back to the foyer. Open loads the scene
 * with one chosen layout, Light taps the hero until the puzzle has started, and Solve turns the
 * pieces until the puzzle is complete; they have to be called in that order, since mirrors don't
 * turn before the beam is lit. Pieces, Controller and the actors are looked up afresh at each use,
 * so they follow the scene that is open now.
 */
using Bravonauts.Places.TrickOrTreat;
using Bravonauts.Puzzles;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>A beam, ostriches with mirrors, and a pumpkin full of sweets.</summary>
public sealed class MirrorsTests : PlaceTest
{
    /// <summary>
    /// One case for each layout, by its index: with four layouts these are 0, 1, 2 and 3. A layout
    /// added to MirrorLayouts.All is tested without a change here.
    /// </summary>
    public static TheoryData<int> Ways => [.. Enumerable.Range(0, MirrorLayouts.All.Count)];

    private IKeyValueStorage Memory => Stage.Container.Require<IKeyValueStorage>(KeyValueStorageID.Playthru);

    private LaserPuzzleController Controller => Here.FindAll<LaserPuzzleController>().Single();

    private IReadOnlyList<IPuzzlePiece> Pieces => Controller.ActivePuzzle.Value!.Pieces;

    private MonoActor Voltan => Here.FindAll<LaserPuzzleVoltanActivity>().Single().voltan!;

    private MonoActor Cacklor => Here.FindAll<LaserPuzzleCacklorActivity>().Single().cacklor!;

    /// <summary>In the foyer.</summary>
    private MonoActor Treat => Here.FindAll<MonoActor>().Single(actor => actor.Has(Traits.Candy));

    [Theory]
    [MemberData(nameof(Ways))]
    public void Every_way_starts_wrong_and_can_be_solved_in_any_order(int way)
    {
        // Both orders are played from a newly opened scene, because solving leaves it for the
        // foyer.
        foreach (bool isBackwards in (bool[])[false, true])
        {
            Open(way);
            // A layout whose pieces all start in the right position would leave the child nothing
            // to do.
            Assert.Contains(Pieces, piece => !piece.OrientedCorrectly.Value);
            Light();
            Solve(isBackwards);
            Assert.True(Happens(() => !Here.Find("Pumpkin full of sweets")!.ActiveSelf, within: 3));
            Assert.True(Happens(() => Here.Name == "TOT_foyer", within: 12));
            Assert.True(Happens(() => Treat.Place().X > -7, within: 0.5f));
        }
    }

    [Fact]
    public void From_the_foyer_given_up_halfway_then_won_and_celebrated()
    {
        Stage.Scenes.Open("MainMenu");
        Stage.Run(0.2f);
        GoTo("TOT_foyer", from: "TOT_main");
        // The first round gives up and the second wins. The order matters, because the stored
        // solution of a win would still be there when the other round expects none.
        foreach (bool isWon in (bool[])[false, true])
        {
            Stage.Run(2);
            Finger.Tap(Here.Find("Door to the mirrors")!);
            Assert.True(Happens(() => Here.Name == "TOT_laserPuzzle", within: 8));
            Stage.Run(2);
            Light();
            if (isWon)
            {
                Solve(isBackwards: false);
            }
            else
            {
                Finger.Tap(Here.Find("Back to the three doors")!);
            }

            Assert.True(Happens(() => Here.Name == "TOT_foyer", within: 16));
            // Read returns whether there is a value, so giving up must leave LastSolved unset and
            // winning must set it.
            Assert.Equal(isWon, Memory.Read(LaserPuzzle.LastSolved, out int _));
        }

        Assert.True(Happens(() => Treat.Place().Y > 0.3f, within: 20));
    }

    [Theory]
    [InlineData(null, new[] { 0 })]
    [InlineData(0, new[] { 1, 2, 3 })]
    [InlineData(2, new[] { 1, 3 })]
    public void The_first_way_is_for_the_first_visit_and_the_last_one_does_not_come_again(int? last, int[] expected)
    {
        // The choice may differ from one opening to the next, so several are tried and each must
        // land within the expected layouts. After layout 2, for instance, 1 and 3 are allowed, but
        // neither 2 again nor 0, which belongs to the first visit.
        for (int i = 0; i < 5; i++)
        {
            Scene scene = Stage.Scenes.Open(SceneName.BravonautsTrickOrTreat_laserPuzzle);
            if (last != null)
            {
                // Written after the scene is opened but before it runs, so that the value is there
                // when the puzzle picks its layout.
                Memory.Write(LaserPuzzle.LastSolved, last.Value);
            }

            Stage.Run(0.1f);
            List<LaserPuzzleSet> sets = scene.FindAll<LaserPuzzle>().Single().puzzleSets;
            // FindIndex gives -1 when no set is active. That is in none of the expected lists, so
            // an empty puzzle fails as well.
            Assert.Contains(sets.FindIndex(set => set.SceneObject.ActiveSelf), expected);
            Assert.Single(sets, set => set.SceneObject.ActiveSelf);
        }
    }

    [Fact]
    public void Mirrors_wait_for_the_beam_and_the_villain_only_shows_one_that_is_wrong()
    {
        Open(0);
        var last = (LaserReflectionPuzzlePiece)Pieces[^1];
        float before = last.Transform.LocalEulerAngles.Z;
        Finger.Tap(last.SceneObject).Wait(1);
        // Before the lamp is lit a tap must leave the angle as it was, even after a second in
        // which a turn could have shown.
        Assert.Equal(before, last.Transform.LocalEulerAngles.Z, 0.1f);

        Light();
        Assert.True(Happens(() => Cacklor.Has(Traits.Idle), within: 8));
        int prompts = 0;
        using IDisposable watch = Controller.PromptPuzzle.Subscribe(_ => prompts++);
        Finger.Tap(Cacklor.SceneObject);
        // The prompt must not come at the moment of the tap, but once within the next four
        // seconds.
        Assert.Equal(0, prompts);
        Assert.True(Happens(() => prompts == 1, within: 4));
    }

    [Fact]
    public void The_villain_makes_off_when_the_beam_arrives()
    {
        Open(0);
        Light();
        // Copied into an array before anything is turned, because the filter would give a
        // different answer after each turn.
        IPuzzlePiece[] wrong = [.. Pieces.Where(static piece => !piece.OrientedCorrectly.Value)];
        // One wrong mirror is left over so that the beam can't arrive yet. The last one is turned
        // when the villain stands idle, and his flight to the right can then be put down to it.
        Array.ForEach(wrong[..^1], Turn);
        Assert.True(Happens(() => Cacklor.Has(Traits.Idle), within: 8));
        Turn(wrong[^1]);
        Assert.True(Happens(() => Cacklor.Place().X > 9, within: 6));
    }

    [Fact]
    public void The_hero_waves_until_the_first_mirror_or_he_himself_is_tapped()
    {
        Open(0);
        Finger.Tap(Here.Find("First mirror")!);
        Assert.True(Happens(() => Controller.PuzzleStarted.Value, within: 4));
        Assert.True(Voltan.Has(Traits.AimingLeft));
        // The pattern fails for null as well as for an inactive object, so the mark may be either
        // hidden or gone.
        Assert.False(Here.Find("First mirror") is { ActiveInHierarchy: true });
        Beam fromLamp = Here.FindAll<LaserPuzzleVoltanActivity>().Single().laserOrigin!.SceneObject.Get<Beam>()!;
        Assert.True(Happens(() => fromLamp.Reach > 3, within: 1));
    }

    [Fact]
    public void A_goose_hood_in_the_beam_lays_an_egg_and_the_egg_can_be_opened()
    {
        Open(0);
        Light();
        LaysEggs hood = Here.FindAll<LaysEggs>().Single();
        // Turning the second piece is what sends the beam to the hood in this layout; the rest of
        // the puzzle stays unsolved.
        Turn(Pieces[1]);
        Assert.True(Happens(() => hood.Eggs.Count > 0, within: 6));
        Stage.Run(1.5f);
        SceneObject egg = hood.Eggs[0];
        Finger.Tap(egg);
        Assert.True(egg.IsDestroyed);
    }

    private void Open(int way)
    {
        Scene scene = Stage.Scenes.Open(SceneName.BravonautsTrickOrTreat_laserPuzzle);
        LaserPuzzle puzzle = scene.FindAll<LaserPuzzle>().Single();
        // With a single set in the list the puzzle has no other to choose. This must happen before
        // the scene runs, when the choice is made.
        puzzle.puzzleSets = [puzzle.puzzleSets[way]];
        Stage.Run(1.5f);
    }

    private void Light()
    {
        Finger.Tap(Voltan.SceneObject);
        Assert.True(Happens(() => Controller.PuzzleStarted.Value, within: 4));
    }

    private void Solve(bool isBackwards)
    {
        foreach (IPuzzlePiece piece in isBackwards ? Pieces.Reverse() : Pieces)
        {
            Turn(piece);
        }

        Assert.True(Controller.ActivePuzzle.Value!.IsComplete.Value);
    }

    private void Turn(IPuzzlePiece piece)
    {
        // Four taps are allowed: the check passes for 0 to 3 taps already made and fails if the
        // piece is still wrong after the fourth. A piece that is right already is not touched.
        for (int taps = 0; !piece.OrientedCorrectly.Value; taps++)
        {
            Assert.True(taps < 4);
            // The wait lets a turn finish before the position is judged again; otherwise the loop
            // could tap once too often and turn past the right position.
            Finger.Tap(((Component)piece).SceneObject).Wait(0.9f);
        }
    }

    [Fact]
    public void Out_of_the_lit_pumpkin_a_treat_rises_and_comes_down_again()
    {
        Open(0);
        LaserPuzzlePumpkin pumpkin = Here.FindAll<LaserPuzzlePumpkin>().Single();
        Light();
        Assert.False(pumpkin.treatView!.ActiveSelf || pumpkin.splatterDecal!.ActiveSelf);
        Solve(isBackwards: false);
        Assert.True(Happens(() => !pumpkin.pumpkin!.ActiveSelf, within: 3));
        Assert.True(pumpkin.treatView.ActiveSelf && pumpkin.splatterDecal!.ActiveSelf && pumpkin.candy!.Count > 0);
        // Taken as soon as the treat shows, as the height from which it must rise by more than 0.9
        // and to which it must return within 0.02.
        float height = pumpkin.treatView.Transform.Position.Y;
        Assert.True(Happens(() => pumpkin.treatView.Transform.Position.Y > height + 0.9f, within: 4.5f));
        Assert.True(Happens(() => MathF.Abs(pumpkin.treatView.Transform.Position.Y - height) < 0.02f, within: 1.5f));
    }
}
