/*
 * Plays the shooting range of the training hall from the tap that calls a hero until he is idle
 * again. Most tests go through Enter, which names the hero and waits until the practice is active,
 * and Leave, which presses Escape and waits for him. Shoot supplies a condition that also taps
 * targets whenever it is asked, so waiting for a score is what plays the game. The properties
 * search the scene afresh at each use and therefore show the present state.
 */
using Bravonauts.Places.RobotTraining;
using Bravonauts.SceneServices;
using Bravonauts.Shooting;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>The shooting range, played by somebody who hits and by somebody who only watches.</summary>
public sealed class RangeTests : PlaceTest
{
    private readonly Scene scene;

    public RangeTests()
    {
        scene = Stage.Scenes.Open(SceneName.ValorixTrainingDayTwo_main);
        Stage.Run(1);
    }

    private ShootingRangeStateController Practice => scene.FindAll<ShootingRangeStateController>().Single();

    private int Score => scene.FindAll<ScoreboardController>().Single().GetScore();

    private int Level => scene.FindAll<ShootingRangeDifficultyService>().Single().CurrentDifficulty.Value;

    /// <summary>
    /// The query is lazy and runs again for each Count, so a prize shows up in it as soon as it is
    /// idle.
    /// </summary>
    private IEnumerable<MonoActor> Prizes =>
        scene.FindAll<MonoActor>()
            .Where(static actor => actor.SceneObject.Name.StartsWith("Wind-up", StringComparison.Ordinal) && actor.Has(Traits.Idle));

    [Fact]
    public void Each_hero_wins_every_prize_once_and_the_targets_get_faster()
    {
        int had = Prizes.Count();
        foreach (string hero in (string[])["Kippo", "Thudd", "Voltan"])
        {
            Enter(hero);
            // Both goals must hold at the same moment: 16 points or more, and exactly level 2.
            Assert.True(Happens(Shoot(() => Score >= 16 && Level == 2), within: 150), $"{hero}: {Score} points on level {Level}.");
            Leave();
            // The sum grows inside the assertion: after three heroes had is nine above its first
            // value, and the extra round below must leave it there.
            Assert.Equal(had += 3, Prizes.Count());
        }

        // There is nothing left to win, but it is still fun.
        Enter("Kippo");
        Assert.True(Happens(Shoot(() => Score >= 6), within: 60));
        Leave();
        Assert.Equal(had, Prizes.Count());
    }

    /// <summary>Balloons rise close to the back of the range, and bricks and yarn come down on them in a high arc.</summary>
    [Theory]
    [InlineData("Kippo")]
    [InlineData("Thudd")]
    [InlineData("Voltan")]
    public void No_shot_at_a_balloon_ends_at_the_back_of_the_range(string hero)
    {
        Enter(hero);
        Camera camera = scene.Container.Require<Camera>("main");
        // Counts hits on the first target of the only StaticObject, the back of the range. It has
        // to listen before the first shot.
        int misses = 0;
        using IDisposable counting = scene.FindAll<StaticObject>().Single().Targets[0].TargetHit.Subscribe(_ => misses++);
        for (int shots = 0; shots < 5; shots++)
        {
            TargetBalloonObject? balloon = null;
            Assert.True(Happens(() => (balloon = scene.FindAll<TargetBalloonObject>().Find(IsInMiddle)) != null, within: 60));
            // The tap goes straight to the balloon's own touch component, so nothing that lies in
            // front of it on the screen can take it.
            balloon!.targetDataMappings[0].touchInputObj!.Get<TouchInputComponent>()!.TapAt(balloon.Targets[0].Position, camera);
            // Gives the shot time to land before the next balloon is chosen and before the misses
            // are counted.
            Stage.Run(3);
        }

        Assert.Equal(0, misses);
        // Five shots may bring five points at most, and at least one has to score; otherwise zero
        // misses would also be true of shots that never flew.
        Assert.InRange(Score, 1, 5);

        // A balloon qualifies while its target is alive and strictly between 0.4 and 0.7 of the
        // viewport height, so one at 0.75 is passed over.
        bool IsInMiddle(TargetBalloonObject balloon) =>
            balloon.Targets[0].IsAlive.Value && camera.WorldToViewport(balloon.Targets[0].Position).Y is > 0.4f and < 0.7f;
    }

    [Fact]
    public void Who_has_celebrated_with_the_child_stands_in_nobodys_way_at_the_next_round()
    {
        Enter("Kippo");
        Leave();
        Assert.True(Happens(() => Friends().Any(IsBeforeRange), within: 8), "They come to celebrate.");
        // Lets the celebration go on before the second round, so that the friends have to clear
        // the place while they are there.
        Stage.Run(4);
        Enter("Kippo");
        Assert.True(Happens(() => !Friends().Any(IsBeforeRange), within: 8));

        IEnumerable<MonoActor> Friends() => scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Humanoid) && !actor.Has(Traits.Kippo));
        // An X below -7 counts as standing before the range.
        static bool IsBeforeRange(MonoActor friend) => friend.Place().X < -7;
    }

    [Fact]
    public void Who_only_watches_misses_nothing_and_can_leave()
    {
        MonoActor kippo = Named("Kippo");
        // The apple is given before the call, so the empty hands after Enter show that he has put
        // it away.
        GiveApple(kippo);
        Enter("Kippo");
        Assert.Empty(kippo.Held());
        // Without a tap, 40 seconds must leave both score and level at zero. The upper bound of 24
        // targets catches missed ones that pile up.
        Stage.Run(40);
        Assert.Equal((0, 0), (Score, Level));
        Assert.InRange(scene.FindAll<TargetObject>().Count, 3, 24);
        Leave();
    }

    [Fact]
    public void A_tap_on_the_prizes_leads_to_the_range()
    {
        Stage.Run(2);
        Finger.Tap(scene.Find("Prize shelf")!);
        Assert.True(Happens(() => Practice.IsActivityActive.Value, within: 15));
    }

    [Fact]
    public void Who_is_called_off_on_the_way_stops_and_they_celebrate_all_the_same()
    {
        // Counts the end of the practice as an event. The subscription stands before the tap, so
        // no early event is lost.
        int parties = 0;
        ISceneEventsController events = scene.Container.Require<ISceneEventsController>();
        using IDisposable listening = events.When(RobotEvents.PracticeIsOver).Subscribe(_ => parties++);
        TapRange();
        Stage.Run(1);
        // The hero on his way is known by the missing idle trait. Single fails if nobody has set
        // off or if two have.
        MonoActor called = scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Hero) && !actor.Has(Traits.Idle));
        events.OneShot(RobotEvents.LeaveRange);
        // He gets a moment to stop before his place is noted; from there he may drift less than
        // 0.3 until he is idle.
        Stage.Run(0.2f);
        Vector3 place = called.Place();
        Assert.True(Happens(() => called.Has(Traits.Idle), within: 3));
        Assert.True(Vector3.Distance(place, called.Place()) < 0.3f, "He stays where he is.");
        Assert.True(Happens(() => parties == 1, within: 3));
    }

    [Fact]
    public void A_hero_can_be_taken_along_on_the_way_and_then_another_one_comes()
    {
        TapRange();
        Stage.Run(0.5f);
        MonoActor called = scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Hero) && !actor.Has(Traits.Idle));
        // Dragging takes him off his way, so three seconds later the practice still hasn't begun.
        Finger.Drag(called.SceneObject, Spot.Viewport(0.5f, 0.3f));
        Stage.Run(3);
        Assert.False(Practice.IsActivityActive.Value);
        Assert.True(Happens(() => called.Has(Traits.Idle), within: 8), "They have celebrated.");
        // The second tap shows that the interrupted call has left the range ready for a new one.
        TapRange();
        Assert.True(Happens(() => Practice.IsActivityActive.Value, within: 15));
    }

    [Fact]
    public void A_shot_at_nothing_ends_at_the_back_of_the_range()
    {
        StaticObject back = scene.FindAll<StaticObject>().Single();
        ShootingRangeProjectileService shots = scene.FindAll<ShootingRangeProjectileService>().Single();
        HeroProjectileMapping sparks = scene.FindAll<ShootingRangeActivity>().Single().heroProjectileMappings[^1];
        // The shot starts 5 units before the back and aims 40 units behind it, so it would fly on
        // if the back didn't end it.
        Vector3 start = back.Transform.Position - new Vector3(0, 0, 5);
        shots.SpawnProjectile(back, new ShootableTargetFactory().Create(back.Transform.Position + new Vector3(0, 0, 40)),
            new ProjectileData(sparks.type!, sparks.speed, sparks.projectiles[0].Item, start, null));
        ShootingRangeProjectile spark = scene.FindAll<ShootingRangeProjectile>().Single();
        // A spent projectile is put back at the storage position, and arriving there is taken as
        // the sign that it has ended.
        Assert.True(Happens(() => spark.Transform.Position == shots.projectileStorage!.Position, within: 0.6f),
            $"It is at {spark.Transform.Position}.");
    }

    /// <summary>
    /// Matches the beginning of the object's name, and fails unless exactly one actor fits.
    /// </summary>
    private MonoActor Named(string hero) =>
        scene.FindAll<MonoActor>().Single(actor => actor.SceneObject.Name.StartsWith(hero, StringComparison.Ordinal));

    /// <summary>
    /// Sends the click to the object itself, so it works wherever the camera looks, unlike a tap of
    /// the finger.
    /// </summary>
    private void TapRange() => scene.Find("Shooting range")!.Send(PointerEvent.Click, new PointerData());

    /// <summary>
    /// Names the hero as active before the tap, because the range calls the active one; Assert.Same
    /// makes sure that he and no other has come. The last two seconds let the round get going.
    /// </summary>
    private void Enter(string hero)
    {
        MonoActor chosen = Named(hero);
        scene.Container.Require<IActorActivityTracker>().SignalAsActive(chosen);
        TapRange();
        Assert.True(Happens(() => Practice.IsActivityActive.Value, within: 20), $"{hero} is at the firing spot.");
        Assert.Same(chosen, Practice.ActiveHero.Value);
        Stage.Run(2);
    }

    private void Leave()
    {
        // Read before Escape, so that the wait is for the one who has played, whatever ActiveHero
        // holds afterwards.
        IActor hero = Practice.ActiveHero.Value!;
        Stage.Get<Keyboard>().Report(Key.Escape, true);
        Stage.Get<Keyboard>().Report(Key.Escape, false);
        Assert.True(Happens(() => hero.Has(Traits.Idle), within: 6));
        // Leaves time for what follows the practice, such as the prizes that are counted next.
        Stage.Run(4);
    }

    /// <summary>Taps one target after the other until it is so.</summary>
    private Func<bool> Shoot(Func<bool> isEnough)
    {
        // Starting at zero makes the first call shoot at once. A tap at 10.0 s sets this to 10.4,
        // so 150 seconds allow about 375 taps.
        float next = 0;
        Camera camera = scene.Container.Require<Camera>("main");
        return () =>
        {
            if (Time.Now >= next)
            {
                next = Time.Now + 0.4f;
                // Keeps living parts that appear well inside the picture, away from its edges and
                // its lower part, where a tap could meet something else.
                Vector3[] seen = [.. scene.FindAll<TargetObject>().SelectMany(static target => target.Targets)
                    .Where(static part => part.IsAlive.Value).Select(part => camera.WorldToViewport(part.Position))
                    .Where(static place => place is { X: > 0.2f and < 0.8f, Y: > 0.3f and < 0.9f })];
                // With nothing in sight this turn is skipped, and the next look comes 0.4 s later,
                // since the time has already been moved on.
                if (seen.Length > 0)
                {
                    Vector3 place = Rng.Pick(seen);
                    Finger.Tap(Spot.Viewport(place.X, place.Y));
                }
            }

            // Asked at each call, also between two taps, so the waiting ends as soon as the goal
            // is reached.
            return isEnough();
        };
    }
}
