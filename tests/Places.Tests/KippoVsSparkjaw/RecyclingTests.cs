/*
 * Plays the recycling corner of the town: the truck stops, Sparkjaw attacks it from his peg, nine
 * pieces of rubbish fall, and the child sorts them into the bin that is open. The constructor
 * first carries a hero there, which brings the picture along. Most tests then call ScatterRubbish
 * to wait until the raid is over. SortEverything clears the ground one piece at a time and relies
 * on a bin being open for each.
 */
using Bravonauts.Places.KippoVsSparkjaw;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>The recycling truck, the villain who attacks it, and the rubbish that the child sorts.</summary>
public sealed class RecyclingTests : TownTest
{
    /// <summary>
    /// What one raid leaves on the ground. The tests count down from it.
    /// </summary>
    private const int Pieces = 9;
    private const float AWhile = 300;

    /// <summary>
    /// The finger rests at 0.985 of the width, where the picture moves on, and goes back to 0.75
    /// before it lets go, so that the hero is put down well inside the new view.
    /// </summary>
    public RecyclingTests()
    {
        // The child goes there with somebody in its hand.
        Finger.Down(Find("Twirlo_Character")).MoveTo(Spot.Viewport(0.985f, 0.45f), 0.5f).Wait(2.8f).MoveTo(Spot.Viewport(0.75f, 0.4f), 0.5f).Up();
    }

    private BinsActivity Sorting => Town.FindAll<BinsActivity>().Single();

    private RecyclingTruckActivity Truck => Town.FindAll<RecyclingTruckActivity>().Single();

    private SparkjawRecyclingAttackActivity Raid => Town.FindAll<SparkjawRecyclingAttackActivity>().Single();

    /// <summary>
    /// A copy made on each reading: it doesn't change while a loop goes through it, and pieces that
    /// are gone are missing from the next one.
    /// </summary>
    private IReadOnlyList<MonoActor> Rubbish => [.. Town.FindAll<MonoActor>().Where(actor => actor.Has(RubbishKind.Any))];

    /// <summary>
    /// Takes both: no piece left and no bin open. After the last piece the open bin has to shut by
    /// itself.
    /// </summary>
    private bool IsTidy => Sorting.OpenBin == null && Rubbish.Count == 0;

    [Fact]
    public void The_truck_is_attacked_and_its_rubbish_sorted_by_taps_and_by_hand_and_once_more()
    {
        for (int round = 0; round < 2; round++)
        {
            if (round > 0)
            {
                Finger.Tap(Find("Truck stop"));
            }

            // Who rings the bell needn't wait.
            Assert.True(Happens(() => !Truck.IsAway, within: round > 0 ? 3 : 12));
            Assert.All(Bags, bag => Assert.True(bag.ActiveInHierarchy));
            Assert.True(Happens(() => Raid.onScreenPeg!.PeggedActors.Value == (IActor)Raid.sparkjaw!, within: 9));
            Assert.True(Happens(() => Rubbish.Count == Pieces, within: 8));
            // The bags have turned into the pieces, so none may be seen beside them.
            Assert.All(Bags, bag => Assert.False(bag.ActiveInHierarchy));
            Assert.True(Happens(() => Truck.IsAway && !Raid.offScreenPeg!.IsEmpty(), within: 10));
            SortEverything();
            Assert.True(Happens(() =>
                Town.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Hero)).All(hero => hero.Has(Traits.Idle)), within: 15));
        }
    }

    [Fact]
    public void Who_would_hide_Sparkjaw_hops_aside()
    {
        Assert.True(Happens(() => !Truck.IsAway, within: 12));
        Camera camera = Here.Container.Require<Camera>("main");
        Transform twirlo = Find("Twirlo_Character").Transform;
        // The sting is heard before he stands on his peg, which makes it the mark from which the
        // right moment is measured.
        Assert.True(Happens(() => Stage.Get<SoundSystem>().FindGroup(Raid.stingSoundGroup)!.IsPlaying, within: 9));

        // So late that the flash finds him in the middle of his hop.
        Stage.Run(0.6f);
        // A point on the line from his peg to the camera, 15 percent of the way, brought down to
        // the ground. With the camera 20 units away, it would be 3 before him, where a hero hides
        // him.
        Vector3 before = Vector3.Lerp(Raid.onScreenPeg!.ApproachPosition(), camera.Transform.Position, 0.15f) with { Y = 0 };
        twirlo.Position = before;
        Assert.True(Happens(() => !Raid.onScreenPeg.IsEmpty(), within: 1));
        Assert.True(Vector3.Distance(before, twirlo.Position) > 0.1f);
        Stage.Run(1);
        // The flash may catch the hero in the air, but a second later he has to be down again.
        Assert.Equal(0, twirlo.Position.Y, 0.05f);
    }

    [Fact]
    public void Who_is_tapped_while_he_falls_lands_first()
    {
        ScatterRubbish();
        SceneObject zuvia = Find("Zuvia_Character");
        // Let go near the upper edge and tapped at once, so that the tap meets her in the air.
        Finger.Drag(zuvia, Spot.Viewport(0.5f, 0.95f), 0.4f).Tap(zuvia);
        float height = zuvia.Transform.Position.Y;
        Stage.Run(0.4f);
        // Lower by at least 0.5, yet not on the ground: the fall goes on, and the tap neither
        // stops it nor cuts it short.
        Assert.InRange(zuvia.Transform.Position.Y, 0.1f, height - 0.5f);
    }

    [Fact]
    public void What_is_wrong_flies_out_again_and_what_lies_anywhere_is_still_found()
    {
        ScatterRubbish();
        Bin open = Sorting.OpenBin!;
        MonoActor wrong = Rubbish.First(piece => !open.JunkCorrect(piece));
        Finger.Drag(wrong, open.inputObject!, 0.6f);
        Stage.Run(2.5f);
        Assert.Equal(Pieces, Rubbish.Count);
        // The place is raised by 0.1, so that a piece lying level with the lower face of the area
        // isn't counted as outside.
        Assert.True(Happens(() => wrong.Has(Traits.Idle) && Sorting.trashArea!.Bounds.Contains(wrong.Place() + new Vector3(0, 0.1f, 0)), within: 3));

        // On heads, in hands, on other bins, at the edges and up in the sky.
        Spot[] places = [Find("Twirlo_Character"), Find("Driftwing_Character"), Sorting.bins[1].inputObject!, Find("Truck stop"),
            Spot.Viewport(0.02f, 0.1f), Spot.Viewport(0.98f, 0.2f), Spot.Viewport(0.5f, 0.97f)];
        // Zip ends with the shorter list: seven of the nine pieces are carried off, and two stay
        // where they fell.
        foreach ((MonoActor piece, Spot place) in Rubbish.Zip(places))
        {
            Finger.Drag(piece, place, 0.5f);
            Stage.Run(0.5f);
        }

        SortEverything();
    }

    [Fact]
    public void An_open_bin_that_is_touched_calls_for_what_belongs_into_it()
    {
        ScatterRubbish();
        Stage.Run(2);
        List<Transform?> calls = [];
        using IDisposable listening = Stage.Get<SoundSystem>().Started.Where(static sound => sound.Clip.Name.StartsWith("prompt", StringComparison.Ordinal))
            .Subscribe(sound => calls.Add(sound.Origin));
        // Kept before the tap, so that the piece that is shaken gives itself away by another
        // rotation.
        Dictionary<MonoActor, Quaternion> rest = Rubbish.ToDictionary(static piece => piece, static piece => piece.Transform.Rotation);
        Finger.Tap(Sorting.OpenBin!.inputObject!);
        MonoActor? shaken = null;
        Assert.True(Happens(() => (shaken = Rubbish.FirstOrDefault(piece => piece.Transform.Rotation != rest[piece])) != null, within: 0.5f));
        Assert.True(Sorting.OpenBin.JunkCorrect(shaken!));
        // Just one call, and it has to come from the piece that shakes.
        Assert.Equal([shaken!.Transform], calls);
    }

    [Fact]
    public void A_shut_bin_lets_everything_pass_and_an_open_one_takes_what_its_sign_shows()
    {
        ScatterRubbish();
        LookAt(7);
        (Bin onTheWay, Bin meant) = (Sorting.bins[0], Sorting.bins[1]);
        // Opens the second bin, so that the first, over which the piece is carried next, is shut.
        Finger.Tap(meant.inputObject!);
        Stage.Run(1);
        MonoActor piece = Rubbish.First(it => meant.JunkCorrect(it) && ScreenPlaces.TryFindTouchable(it.SceneObject, out _));
        Finger.Down(piece).MoveTo(onTheWay.inputObject!, 0.6f).Wait(0.3f);
        // Had the shut bin caught the piece, it would no longer be in the finger.
        Assert.True(piece.Has(Traits.Dragged));
        Finger.MoveTo(meant.inputObject!, 0.3f).Up();
        Assert.True(Happens(() => piece.IsDestroyed, within: 2));
    }

    [Fact]
    public void Whoever_is_put_into_a_bin_flies_out_again()
    {
        ScatterRubbish();
        MonoActor driftwing = Find("Driftwing_Character").Get<MonoActor>()!;
        Finger.Drag(driftwing, Sorting.OpenBin!.binEntrance!.SceneObject, 0.6f);
        // First up above 1, then down to the ground: the two waits in this order tell a flight
        // from a mere step out of the bin.
        Assert.True(Happens(() => driftwing.Place().Y > 1, within: 0.5f));
        Assert.True(Happens(() => driftwing.Place().Y < 0.01f && driftwing.Has(Traits.Idle), within: 3));
        Assert.Equal(Pieces, Rubbish.Count);
    }

    [Fact]
    public void Whoever_is_away_for_five_minutes_can_go_on_where_it_was()
    {
        Stage.Run(AWhile);
        Assert.Equal(Pieces, Rubbish.Count);
        Sling(RightPiece()!);
        Stage.Run(AWhile);
        Assert.Equal(Pieces - 1, Rubbish.Count);
        Finger.Tap(Sorting.bins[2].inputObject!);
        Stage.Run(AWhile);
        // The child's choice has to last for the five minutes. No other bin may have opened
        // instead.
        Assert.Same(Sorting.bins[2], Sorting.OpenBin);
        SortEverything();

        // The truck comes again by itself.
        Stage.Run(AWhile);
        Assert.Equal(Pieces, Rubbish.Count);
        SortEverything();
    }

    [Fact]
    public void Only_one_bin_is_open_however_quick_the_finger_and_whatever_comes()
    {
        ScatterRubbish();
        // No time is run between the two taps, so the second comes while the first bin is only
        // about to open. The last tap has to win.
        Finger.Tap(Sorting.bins[1].inputObject!).Tap(Sorting.bins[2].inputObject!);
        Stage.Run(1);
        Assert.Equal([false, false, true], Sorting.bins.Select(bin => bin.IsOpen));

        Finger.Tap(Sorting.bins[0].inputObject!);
        Stage.Run(1);
        // The event of the bin that is already open comes on top of the tap. It must neither shut
        // it nor open another.
        Town.Container.Require<ISceneEventsController>().OneShot(Sorting.bins[0].TrashEvent);
        Stage.Run(1);
        Assert.Equal([true, false, false], Sorting.bins.Select(bin => bin.IsOpen));
    }

    [Fact]
    public void A_lost_piece_keeps_no_bin_waiting()
    {
        ScatterRubbish();
        // Everything that the first bin waits for is destroyed without being sorted. The turn has
        // to pass to the second bin all the same.
        foreach (MonoActor piece in Rubbish.Where(Sorting.bins[0].JunkCorrect))
        {
            piece.DestroyIt();
        }

        Stage.Run(1);
        Assert.Same(Sorting.bins[1], Sorting.OpenBin);
    }

    [Fact]
    public void Whoever_is_sent_onto_the_road_stops_beside_it()
    {
        Vector3 road = new(8, 0, Truck.onScreenPoint!.Position.Z);
        Finger.Tap(Town.Container.Require<Camera>("main").WorldToScreen(road).XY());
        Stage.Run(6);
        Assert.DoesNotContain(Town.FindAll<MonoActor>(), actor => actor.Has(Traits.Hero) && MathF.Abs(actor.Place().Z - road.Z) < 1);
        // Somebody has to be beyond the near side, or the check before could also pass because
        // nobody had moved at all.
        Assert.Contains(Town.FindAll<MonoActor>(), actor => actor.Has(Traits.Hero) && actor.Place().Z > 1);
    }

    [Fact]
    public void A_bag_tiptoes_towards_its_bin_and_sneaks_back()
    {
        SceneObject bag = Town.FindAll<TiptoeingBag>().First().SceneObject;
        Vector3 home = bag.Transform.Position;
        Finger.Tap(bag);
        Stage.Run(1.5f);
        // On its way after 1.5 seconds, at least 0.6 but no more than 1 from home. After another
        // 4.5 it has to be back.
        Assert.InRange(bag.Transform.Position.X - home.X, 0.6f, 1);
        Stage.Run(4.5f);
        Assert.Equal(home.X, bag.Transform.Position.X, 0.01f);
    }

    private IEnumerable<SceneObject> Bags => Town.FindAll<TruckProjectileTarget>().Single().trashBags.Select(bag => bag.GameObject);

    private SceneObject Find(string name) => Town.Find(name)!;

    /// <summary>
    /// The nine pieces alone aren't enough: the truck has to be gone too, so that no test begins in
    /// the middle of the raid. The 40 seconds cover its arrival, the attack and its leaving.
    /// </summary>
    private void ScatterRubbish() => Assert.True(Happens(() => Rubbish.Count == Pieces && Truck.IsAway, within: 40));

    /// <summary>None if somebody stands before all of them.</summary>
    private MonoActor? RightPiece() =>
        Rubbish.FirstOrDefault(piece => Sorting.OpenBin!.JunkCorrect(piece) && ScreenPlaces.TryFindTouchable(piece.SceneObject, out _));

    /// <summary>
    /// Needs a piece that belongs into the open bin. Any other would stay, and the wait would fail.
    /// </summary>
    private void Sling(MonoActor piece)
    {
        Finger.Tap(piece);
        Assert.True(Happens(() => !piece.Exists(), within: 6), $"{piece} at {piece.Transform.Position} still lies about.");
    }

    /// <summary>In turn by a tap on a piece, by hand, and by a tap on a hero.</summary>
    private void SortEverything()
    {
        // The number of pieces left picks the way: 9 % 3 is 0, a tap on the piece; 8 gives 2, a
        // tap on the hero; 7 gives 1, a drag by hand.
        for (int left = Rubbish.Count; left > 0; left--)
        {
            // The next bin may open only after the last piece for the one before. RightPiece asks
            // the open bin, so there has to be one first.
            Assert.True(Happens(() => Sorting.OpenBin != null, within: 1));
            switch (left % 3, RightPiece())
            {
                case (0, { } piece):
                    Sling(piece);
                    break;
                case (1, { } piece):
                    Finger.Drag(piece, Sorting.OpenBin!.inputObject!, 0.6f);
                    break;
                // Also taken when RightPiece finds nothing, since neither pattern above matches
                // null. The hero then has to get at a piece that the finger can't reach.
                default:
                    Finger.Tap(Find("Twirlo_Character"));
                    break;
            }

            // Waits for exactly one piece fewer, so that two vanishing at once would fail as well
            // as none.
            Assert.True(Happens(() => Rubbish.Count == left - 1, within: 8), $"{left} pieces are left; {Sorting.OpenBin?.inputObject} is open.");
            Stage.Run(1);
        }

        Assert.True(Happens(() => IsTidy, within: 1));
    }
}
