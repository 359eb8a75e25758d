/*
 * Plays ice hockey by finger, from calling a player onto the ice to leaving through the exit.
 * BeginToPlay has to come first in tests that use Disc, since that puck belongs to the first
 * player. Put sets up a position, Flick and Sweep move the finger and answer the direction on the
 * ice, and AssertFlies compares it with the velocity of the body. Shoot plays until a number of
 * goals is reached, and Leave checks that heroes and pucks are back in their places, so that
 * another game can begin in the same scene.
 */
using Bravonauts.Places.WinterSports;
using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Ice hockey as a child plays it: who comes, how things fly, and how it ends.</summary>
public sealed class HockeyTests : PlaceTest
{
    private readonly Scene scene;

    /// <summary>
    /// Touches make sense only once the heroes have arrived and are idle, so the constructor waits
    /// for that and two seconds more.
    /// </summary>
    public HockeyTests()
    {
        scene = Stage.Scenes.Open(SceneName.BravonautsWinterSports_main);
        Assert.True(Happens(() => Heroes.All(static hero => hero.Has(Traits.Idle)), within: 15), "The bus has brought them.");
        Stage.Run(2);
    }

    private HockeyController Game => scene.FindAll<HockeyController>().Single();

    private IcePhysicsBody Puck => Game.mainPuck!;

    private HockeyProgressionController Progress => scene.FindAll<HockeyProgressionController>().Single();

    private GoalScaler Goal => scene.FindAll<GoalScaler>().Single();

    private IReadOnlyList<IActor> Players => scene.FindAll<HockeyActorActivity>().Single().PlayerActors;

    /// <summary>
    /// Needs at least one player on the ice; with an empty list the index throws.
    /// </summary>
    private IcePhysicsBody Disc => scene.FindAll<HockeyPlayerPuckProvider>().Single().GetPuck(Players[0])!.Value.Puck;

    private IEnumerable<MonoActor> Heroes => scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero));

    /// <summary>
    /// Pucks that wait above the rink aren't constrained to its bounds and so don't count. A hero's
    /// disc does, as it is a body like the puck.
    /// </summary>
    private IEnumerable<IcePhysicsBody> OnIce => scene.FindAll<IcePhysicsBody>().Where(static body => body.ConstrainedToBounds);

    /// <summary>
    /// The exit can be touched only during a game, so its being active tells whether one is on.
    /// </summary>
    private bool IsOn => Game.exitTriggerCollider!.ActiveInHierarchy;

    /// <summary>
    /// Degrees run counterclockwise on the screen: 0 is right, 90 up, 180 left and 270 down.
    /// </summary>
    [Theory]
    [InlineData(0, 9.5f)]
    [InlineData(45, 12)]
    [InlineData(135, 12)]
    [InlineData(180, 12)]
    [InlineData(225, 30)]
    [InlineData(270, 20)]
    [InlineData(315, 60)]
    public void A_flicked_puck_flies_where_the_finger_went(float degrees, float pixelsPerFrame)
    {
        BeginToPlay();
        AssertFlies(Puck, Flick(Puck, degrees, pixelsPerFrame), pixelsPerFrame);
    }

    [Theory]
    [InlineData(20, 10)]
    [InlineData(90, 14)]
    [InlineData(160, 25)]
    [InlineData(250, 14)]
    public void A_flicked_player_skates_there_too_whether_taken_by_the_head_or_by_the_disc(float degrees, float pixelsPerFrame)
    {
        BeginToPlay();
        AssertFlies(Disc, Flick(Disc, degrees, pixelsPerFrame), pixelsPerFrame);
        // The same flick again, but with the finger 1.2 above the disc, where it meets the figure
        // instead of its foot.
        AssertFlies(Disc, Flick(Disc, degrees, pixelsPerFrame, above: 1.2f), pixelsPerFrame);
    }

    /// <summary>
    /// Two cases are too slow and the third is fast but rests for 0.3 seconds before lifting. A
    /// pace of 7 pixels a frame still puts the puck down, while 9.5 makes it fly in the test of
    /// flicks.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(7, 0)]
    [InlineData(30, 0.3f)]
    public void Who_moves_it_slowly_or_waits_puts_it_down(float pixelsPerFrame, float rest)
    {
        BeginToPlay();
        Flick(Puck, 0, pixelsPerFrame, rest);
        Assert.InRange(Puck.rb!.Velocity.Length(), 0, 0.01f);
        Assert.False(Puck.Dragging.Value);
    }

    /// <summary>In the first picture most of the ice is seen from a flat angle, over its boards.</summary>
    [Theory]
    [InlineData(0.8f, 0.3f)]
    [InlineData(0.9f, 0.25f)]
    [InlineData(0.9f, 0.38f)]
    public void A_tap_on_ice_that_is_far_away_calls_a_player(float x, float y)
    {
        Finger.Tap(Spot.Viewport(x, y));
        Assert.True(Happens(() => Players.Count > 0, within: 12));
    }

    [Fact]
    public void A_rink_may_send_one_hero_onto_the_ice_and_all_others_to_the_stands()
    {
        SceneObject trigger = scene.Create("Trigger");
        trigger.Add<TouchInputComponent>();
        SceneObject heroes = scene.Create("Heroes");
        // The filter lets through only actors with the hero trait, so nobody else is called by
        // this way in.
        heroes.Add<TraitBasedActorFilter>(static it => it.mustHaveAll = [Traits.Hero]);
        List<IActor> watching = [];
        HockeyTriggerActivity other = scene.Create("Other way in").Add<HockeyTriggerActivity>(it =>
        {
            (it.onHockeyEntered, it.TEMPTrigger, it.actorFilterObject) = (new SceneEvent(), trigger, heroes);
            // Idle actors come from the same source as for the spectators already in the scene.
            it.idleActorSourceObject = scene.FindAll<HockeyHeroSpectators>().Single().actorSourceObject;
            (it.enterPositionTransform, it.seatingAreaApproach) = (scene.Point(new Vector3(2, 0, -2)), scene.Point(new Vector3(-1, 0, -2)));
        });
        // Subscribed before the click, or the first spectators could be missed.
        other.NewSpectator.Subscribe(watching.Add).AddTo(other);
        Stage.Run(0.1f);
        trigger.Get<TouchInputComponent>()!.ForcePointerClick(new PointerData());
        Assert.True(Happens(() => watching.Count == 2, within: 20));

        HockeyTriggerActivity.SpawnPuck(Puck, HockeyRink.Middle).Subscribe().AddTo(other);
        // The puck starts about 15 above the ice and has to lie exactly in the middle 0.6 seconds
        // later.
        Assert.InRange(Puck.Position.Y, 14, 16);
        Stage.Run(0.6f);
        Assert.Equal(HockeyRink.Middle, Puck.Position);
    }

    /// <summary>Straight onto a side, at a slant, and into each corner.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(-1, 0.4f)]
    [InlineData(0, -1)]
    [InlineData(1, 0.82f)]
    [InlineData(-1, 0.82f)]
    [InlineData(1, -0.82f)]
    [InlineData(-1, -0.82f)]
    public void What_hits_the_boards_comes_back_and_lies_where_one_can_play_with_it(float x, float z)
    {
        BeginToPlay();
        // The player's disc is moved aside, or the puck could hit it instead of the boards.
        Disc.SetPosition(HockeyRink.Middle + new Vector3(0, Disc.constrainedY, 2));
        Put(Puck, HockeyRink.Middle);
        // Normalized, so that a slanted shot is as fast as a straight one, 14 in either case.
        Vector3 way = Vector3.Normalize(new Vector3(x, 0, z));
        Puck.SetVelocity(way * 14);
        // A product below -3 means that the puck moves against its first direction with more than
        // 3; sliding along the boards isn't enough.
        Assert.True(Happens(() => Vector3.Dot(Puck.rb!.Velocity, way) < -3, within: 1), "It has to come back.");
        Assert.True(Happens(() => Game.playerArea!.Bounds.Contains(Puck.Position) && Puck.Idle.Value, within: 18), $"{Puck.Position}");
    }

    [Fact]
    public void Who_does_nothing_but_tap_the_puck_scores_again_and_again_past_both_goalkeepers()
    {
        BeginToPlay();
        for (int i = 0; i < 20; i++)
        {
            // After a goal the puck is off the ice for a while, and a tap in that time would be
            // lost.
            Assert.True(Happens(() => Puck.ConstrainedToBounds, within: 3));
            int before = Progress.GoalCount;
            Finger.Tap(Puck);
            // The answer is ignored on purpose: a shot may miss, and only the sum of 20 tries is
            // judged.
            Happens(() => Progress.GoalCount > before, within: 2.5f);
        }

        Assert.True(Progress.GoalCount >= 9, $"{Progress.GoalCount}");
    }

    [Fact]
    public void Who_taps_nothing_but_his_hero_scores_wherever_he_is_touched()
    {
        BeginToPlay();
        // Ends with the first goal, so that the count checked below is exactly one.
        for (int taps = 0; taps < 40 && Progress.GoalCount == 0; taps++)
        {
            Finger.Tap(((Component)Players[0]).SceneObject).Wait(2.5f);
        }

        Assert.Equal(1, Progress.GoalCount);
    }

    [Fact]
    public void A_goal_counts_once()
    {
        BeginToPlay();
        Shoot(until: 1);
        // Three more seconds give a puck that is still in the goal the chance to be counted twice.
        Stage.Run(3);
        Assert.Equal(1, Progress.GoalCount);
    }

    [Fact]
    public void A_puck_beside_the_goal_comes_out_after_three_seconds_of_rest()
    {
        BeginToPlay();
        Vector3 place = HockeyRink.Middle + new Vector3(-2.4f, 0, 2.7f);
        Put(Puck, place);
        Stage.Run(2);
        Assert.InRange(Vector3.Distance(Puck.Position, place), 0, 0.2f);

        // Somebody bumps into it: that counts anew.
        Puck.SetVelocity(new Vector3(-0.6f, 0, 0));
        // By now more than four seconds have passed since it was put there, yet it must not have
        // come out, as the push started the three seconds anew. The push goes along X, so only Z
        // tells whether it left.
        Stage.Run(2.5f);
        Assert.InRange(Puck.Position.Z, place.Z - 0.2f, place.Z + 0.2f);
        Assert.True(Happens(() => Puck.Position.Z < HockeyRink.Middle.Z + 1, within: 8));
    }

    [Theory]
    [InlineData(0, -1, 2)]
    [InlineData(-2.6f, 0, 1)]
    [InlineData(2.6f, -0.5f, -1)]
    public void A_tapped_puck_is_swept_straight_ahead(float x, float z, float playerX)
    {
        BeginToPlay();
        Put(Puck, HockeyRink.Middle + new Vector3(x, 0, z));
        // The player stands behind the puck but off to one side, so a shot along the line between
        // them would go astray.
        Disc.SetPosition(HockeyRink.Middle + new Vector3(playerX, Disc.constrainedY, -2));
        Stage.Run(0.1f);
        Finger.Tap(Puck);
        Assert.True(Happens(() => Puck.rb!.Velocity.Z > 5, within: 1));
        // UnitZ leads towards the goal; 12 degrees are allowed to either side.
        Assert.InRange(Vectors.Angle(Puck.rb!.Velocity, Vector3.UnitZ), 0, 12);
    }

    /// <summary>How far aside from the middle the finger goes down on the bare ice, and where it goes.</summary>
    [Theory]
    [InlineData(-2.5f, 0, 12)]
    [InlineData(2, 180, 20)]
    [InlineData(-2, 80, 12)]
    public void A_finger_on_the_bare_ice_leads_the_player_and_flicks_it(float from, float degrees, float pixelsPerFrame)
    {
        BeginToPlay();
        Put(Disc, HockeyRink.Middle);
        // Sweep is called without Flick, because the finger begins beside the disc and so has no
        // body to find under it.
        AssertFlies(Disc, Sweep(Disc, HockeyRink.Middle + new Vector3(from, 0, 0), degrees, pixelsPerFrame), pixelsPerFrame);
    }

    [Fact]
    public void Three_games_with_two_players_and_the_goal_keeps_its_size()
    {
        // An index into the scales; the last one is the size at the start.
        int size = Goal.scales.Count - 1;
        foreach (int goals in (int[])[2, 4, 2])
        {
            BeginToPlay();
            // A new game starts with no goals but with the size the last one left behind.
            Assert.Equal((0, size), (Progress.GoalCount, Goal.CurrentScale));
            Finger.Tap(Heroes.First(static other => other.Has(Traits.Sitting)));
            Assert.True(Happens(() => Players.Count == 2, within: 4), "Who is touched plays too.");
            for (int goal = 1; goal <= goals; goal++)
            {
                Shoot(until: goal);
            }

            // With the second goal of each game it shrinks.
            size = Math.Max(0, size - 1);
            Assert.Equal(size, Goal.CurrentScale);
            Leave();
        }
    }

    /// <summary>Seconds after a goal: while the puck comes back, a goalkeeper drops in, the second puck does.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, 0.3f)]
    [InlineData(1, 0.8f)]
    [InlineData(3, 0.2f)]
    [InlineData(3, 0.5f)]
    public void Who_leaves_in_the_middle_leaves_nothing_behind(int goals, float moment)
    {
        BeginToPlay();
        for (int goal = 1; goal <= goals; goal++)
        {
            Shoot(until: goal);
        }

        Stage.Run(moment);
        Leave();
        BeginToPlay();
        // The puck and the disc of the one player: anything more would be left over from the
        // broken-off game.
        Assert.Equal(2, OnIce.Count());
        Shoot(until: 1);
    }

    private static void AssertFlies(IcePhysicsBody body, Vector3 way, float pixelsPerFrame)
    {
        Assert.InRange(Vectors.Angle(body.rb!.Velocity, way), 0, 6);
        // Speed in units a second has to match the finger's pixels a frame within a tenth: 12
        // pixels give 10.8 to 13.2.
        Assert.InRange(body.rb.Velocity.Length(), pixelsPerFrame * 0.9f, pixelsPerFrame * 1.1f);
    }

    /// <summary>As a child does it: some taps, and if that doesn't help, it pushes the puck in.</summary>
    private void Shoot(int until)
    {
        for (int attempt = 0; Progress.GoalCount < until; attempt++)
        {
            // Ends the loop with a message where the puck lies, instead of trying forever.
            Assert.True(attempt < 12, $"No goal {until}; the puck is at {Puck.Position}.");
            Assert.True(Happens(() => Puck.ConstrainedToBounds, within: 3));
            // Attempts 0 and 1 tap, 2 drags the puck to the goal, 3 and 4 tap again, and so on.
            if (attempt % 3 < 2)
            {
                Finger.Tap(Puck);
            }
            else
            {
                Finger.Drag(Puck, Goal, 0.5f);
            }

            Happens(() => Progress.GoalCount >= until, within: 2.5f);
        }
    }

    private void Leave()
    {
        Finger.Tap(Game.exitTriggerCollider!);
        // The game has to be off right after the tap, while the way back of the heroes may take
        // its time.
        Assert.False(IsOn);
        Assert.True(Happens(() => Heroes.All(static hero => hero.Has(Traits.Idle)), within: 6), "Everybody is free again.");
        Stage.Run(2);
        Assert.Empty(OnIce);
        // Pucks are kept high above the rink between games, where they can't be seen or hit.
        Assert.All(scene.FindAll<IcePhysicsBody>(), static body => Assert.True(body.Position.Y > 15));
        Assert.All(Heroes, static hero => Assert.InRange(hero.Place().Z, -5, 2));
        Assert.All(Heroes, static hero => Assert.True(hero.Place().X < HockeyRink.Middle.X - HockeyRink.Size.X / 2, "Nobody hides the ice."));
    }

    /// <summary>A tap on the ice calls a player.</summary>
    private void BeginToPlay()
    {
        Finger.Tap(Game.enterTrigger!);
        // The player may be there before the puck has come down, so both are waited for.
        Assert.True(Happens(() => IsOn && Puck.ConstrainedToBounds, within: 15));
        Assert.Single(Players);
        Assert.True(Happens(() => Heroes.Count(static other => other.Has(Traits.Sitting)) == 2, within: 12), "The others watch.");
    }

    private void Put(IcePhysicsBody body, Vector3 place)
    {
        foreach (IcePhysicsBody other in OnIce)
        {
            // It may still be gliding back to the players; and all others get out of the way.
            other.DraggingToggle(true);
            other.DraggingToggle(false);
            other.SetVelocity(Vector3.Zero);
            // Those not asked for go to one spot at the side. Each keeps its own height, as a disc
            // and a puck may lie at different ones.
            other.SetPosition((other == body ? place : HockeyRink.Middle + new Vector3(3.2f, 0, -2.4f)) with { Y = other.constrainedY });
        }

        Stage.Run(0.05f);
    }

    /// <param name="rest">How long the finger waits before it lifts.</param>
    /// <param name="above">How high above its feet it is taken.</param>
    private Vector3 Flick(IcePhysicsBody body, float degrees, float pixelsPerFrame, float rest = 0, float above = 0.1f)
    {
        (float far, float right) = MathF.SinCos(float.DegreesToRadians(degrees));
        // Starts behind the middle, seen along the flick, to leave room ahead: at 90 degrees it is
        // 1.8 nearer in Z, at 0 degrees 1 to the left.
        Put(body, HockeyRink.Middle - new Vector3(right, 0, far * 1.8f));
        Vector3 start = body.Position + new Vector3(0, above, 0);
        Vector2 finger = scene.FindAll<Camera>()[0].WorldToScreen(start).XY();
        // Waits until the touch would really hit the body or a part of it.
        Assert.True(Happens(() => Stage.Get<Pointers>().Pick(finger).Object?.Transform.IsBelow(body.Transform) == true, within: 4),
            "A sparrow that slides by doesn't stay before it.");
        return Sweep(body, start, degrees, pixelsPerFrame, rest);
    }

    /// <summary>Answers which way on the ice that was.</summary>
    private Vector3 Sweep(IcePhysicsBody body, Vector3 start, float degrees, float pixelsPerFrame, float rest = 0)
    {
        // What is dragged sets out late.
        int frames = 4 + (int)(40 / pixelsPerFrame);
        Camera camera = scene.FindAll<Camera>()[0];
        Vector2 from = camera.WorldToScreen(start).XY();
        (float up, float right) = MathF.SinCos(float.DegreesToRadians(degrees));
        Vector2 to = from + new Vector2(right, up) * pixelsPerFrame * frames;
        // Both ends are cast onto the ice at the height of the body, since a direction on the
        // screen is bent by the perspective and can't be compared with a velocity.
        Vector3 way = camera.PointOnIce(to, body.constrainedY) - camera.PointOnIce(from, body.constrainedY);
        // Sixty frames a second turn the frame count into the time of the movement.
        Finger.Down(from).MoveTo(to, frames / 60f);
        if (rest > 0)
        {
            Finger.Wait(rest);
        }

        Finger.Up();
        return way;
    }
}
