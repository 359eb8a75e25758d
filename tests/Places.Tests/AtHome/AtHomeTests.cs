/*
 * Plays the activities of the home places with a small cast: dancing, recurring props, the cat's
 * rescue, the villain and the heroes' arrival. Build adds the services, cameras and throwing that
 * these need, and helpers such as AddDisco, AddVillain and AddIntro set up one activity each.
 * Tests then let time pass and check who owns an actor, what sits on a peg and where things stand.
 * An actor owned by IdleActivity is free again, which is how several tests recognise that an
 * activity has let go.
 */
using Bravonauts.Areas;
using Bravonauts.Cameras;
using Bravonauts.Places.AtHome;
using Bravonauts.Projectiles;
using Bravonauts.Tests.Casting;
using R3;
using Ways = Bravonauts.Tests.Ways;

namespace Bravonauts.Places.Tests.AtHome;

public sealed class AtHomeTests : CastingTest
{
    /// <summary>
    /// Field initializers run before the base constructor in C#, so this and the traits exist even
    /// if Build is called from there.
    /// </summary>
    private readonly Ways ways = new();
    private readonly Trait hero = new() { Name = "Hero" };
    private readonly Trait pegged = new() { Name = "Pegged" };
    private readonly Trait dancing = new() { Name = "Dancing" };
    private readonly Trait inAir = new() { Name = "InAir" };

    [Fact]
    public void Heroes_dance_on_their_spots_until_the_last_one_is_taken_away()
    {
        DanceActivity disco = AddDisco(spots: 2);
        // Three heroes for two spots, so one is left over. The bystander lacks the hero trait and
        // is not among those who may dance.
        MonoActor[] heroes = [AddActor("A", new Vector3(-2, 0, 0), hero), AddActor("B", new Vector3(0, 0, 0), hero),
            AddActor("C", new Vector3(2, 0, 0), hero)];
        AddActor("Bystander", new Vector3(4, 0, 0));

        disco.MusicToggle();
        Stage.Run(3);
        MonoActor[] dancers = [.. heroes.Where(actor => actor.Has(dancing))];
        Assert.Equal(2, dancers.Length);
        // The owner noted at the spot and the actor on its peg must be the same, or a spot could
        // be freed for the wrong dancer.
        Assert.All(disco.danceSpots, spot => Assert.Equal(spot.Owner, spot.SnapPeg.PeggedActors.Value));

        foreach (MonoActor dancer in dancers)
        {
            // Another activity takes the dancers away with high urgency, and the disco has to give
            // them up.
            Assert.True(Casting.TryCast(dancer, new Taker(), UrgencyLevel.High, false).Result);
        }

        Stage.Run(3);
        // The third hero must not step in for those taken away: with the last dancer gone the
        // dance is over, and both spots are free.
        Assert.DoesNotContain(heroes, actor => actor.Has(dancing));
        Assert.All(disco.danceSpots, spot => Assert.True(spot.IsFree));
    }

    [Fact]
    public void When_the_music_stops_dancers_stand_beside_their_spots_and_are_free()
    {
        DanceActivity disco = AddDisco(spots: 1);
        MonoActor dancer = AddActor("A", Vector3.Zero, hero);
        disco.MusicToggle();
        Stage.Run(3);
        disco.MusicToggle();
        Stage.Run(0.5f);

        Assert.True(Casting.IsOwner(dancer, IdleActivity));
        // AddPeg puts the place beside the spot at z = -1 on the ground, while the peg itself is
        // at z = 1 and a little higher.
        Assert.Equal(new Vector3(0, 0, -1), dancer.Transform.Position);
        Assert.Equal(180, dancer.Transform.EulerAngles.Y, 1);
    }

    [Fact]
    public void What_was_used_up_comes_back_on_its_peg()
    {
        var eaten = AddActor("Apple", Vector3.Zero);
        MonoSnapPeg peg = AddPeg(new Vector3(3, 1, 0));
        KAH_RecurringPropPoint point = PlaySet.Create("Point")
            .Add<KAH_RecurringPropPoint>(it => (it.onStart, it.actor, it.snapPeg) = (true, eaten, peg));
        Stage.Run(0.1f);
        // What sits on the peg is not the apple given to the point: this one is destroyed below,
        // and the apple is still among the actors afterwards.
        IActor first = peg.PeggedActors.Value!;
        Assert.True(Casting.IsOwner(first, point));

        first.DestroyIt();
        Stage.Run(2.1f);
        // The replacement takes longer than 2.1 s, which leaves the child time to use the empty
        // peg.
        Assert.Null(peg.PeggedActors.Value);

        // The child is quicker, and puts something else there.
        MonoActor ball = AddActor("Ball", Vector3.Zero);
        peg.PegActor(ball, "base", true);
        Stage.Run(1);
        // With the ball on the peg, no new apple may be made. A waiting one would show up in this
        // list.
        Assert.Equal([eaten, ball], Casting.AllActors);
        peg.UnpegActor();
        // Once the ball is gone, the prop comes back within 0.4 s.
        Stage.Run(0.4f);
        Assert.NotNull(peg.PeggedActors.Value);
    }

    [Fact]
    public void A_cat_out_of_view_is_pulled_to_safe_ground_and_climbs_up_again_when_nobody_looks()
    {
        MonoActor cat = AddActor("Cat", new Vector3(30, 0, 0));
        MonoActor rescuer = AddActor("Rescuer", Vector3.Zero, hero);
        MonoSnapPeg seen = AddPeg(new Vector3(0, 2, 0));
        // At x = 14 this peg lies outside the picture as long as the camera stands in its first
        // place, and so it is the one chosen for the cat.
        MonoSnapPeg hidden = AddPeg(new Vector3(14, 3, 0));
        SceneObject filter = PlaySet.FilterFor(hero);
        SceneObject lawn = PlaySet.Create("Lawn", new Vector3(11, 0, 0));
        // The lawn is 4 wide around x = 11, so it reaches from 9 to 13. These are the limits the
        // cat's position is checked against below.
        BoxCollider edge = lawn.Add<BoxCollider>(it => (it.IsTrigger, it.Size) = (true, new Vector3(4, 1, 4)));
        lawn.Add<MonoArea>(it => it.areaCollider = edge);
        CatRescueActivity rescue = PlaySet.Create("Rescue").Add<CatRescueActivity>(it =>
        {
            (it.catActor, it.peggedTrait, it.heroFilterObject) = (cat, pegged, filter);
            (it.pegPoints, it.layerMask) = ([seen, hidden], 1 << Layers.Default);
        });
        Stage.Run(0.2f);
        Assert.Equal((IActor)cat, hidden.PeggedActors.Value);

        Transform camera = PlaySet.Container.Require<Camera>("main").Transform;
        // Moves the camera by 12 so that the cat can be seen and tapped.
        camera.Position += new Vector3(12, 0, 0);
        Finger.Tap(cat.SceneObject);
        Stage.Run(2);
        Assert.True(hidden.IsEmpty());
        Assert.InRange(cat.Transform.Position.X, 9, 13);
        // The rescuer is released after the rescue and not kept waiting for the next one.
        Assert.True(Casting.IsOwner(rescuer, IdleActivity));

        // With the camera back, the peg is out of sight again. The cat returns there after a long
        // while, hence the 260 s.
        camera.Position -= new Vector3(12, 0, 0);
        Stage.Run(260);
        Assert.Equal((IActor)cat, hidden.PeggedActors.Value);
    }

    [Fact]
    public void The_villain_vanishes_with_the_third_hit_and_comes_back_after_a_while()
    {
        int teleports = 0;
        CacklorStationaryTarget villain = AddVillain();
        villain.teleport.Listen(() => teleports++);
        MonoActor bystander = AddActor("Hero", Vector3.Zero, hero);
        Stage.Run(0.5f);
        // The activity holds on to the villain even against high urgency, unlike the dancers of
        // the disco.
        Assert.False(Casting.TryCast(villain.targetActor!, new Taker(), UrgencyLevel.High, false).Result);

        for (int i = 0; i < 3; i++)
        {
            // Each hit sends him to the next target position, and these have x = 0, 1 and 2, so
            // his x equals the number of hits so far.
            Assert.Equal(i, villain.Position.X);
            villain.Hit();
            Stage.Run(1);
        }

        // The third hit uses up the last position and sends him to the hidden place far below the
        // ground.
        Assert.Equal(new Vector3(0, -50, 0), villain.Transform.Position);
        // Together with the second in the loop, 19 s have passed since the third hit and he is
        // still away. He is back by 21 s.
        Stage.Run(18);
        Assert.Equal(0, teleports);
        Stage.Run(2);
        Assert.Equal(1, teleports);
        Assert.True(Casting.IsOwner(bystander, IdleActivity));
    }

    [Fact]
    public void Left_alone_the_villain_throws_a_bomb_every_eight_seconds_and_moves_on()
    {
        int teleports = 0;
        AddActor("Hero", Vector3.Zero, hero);
        AddVillain().teleport.Listen(() => teleports++);
        // The throw is expected at 8 s, so it must not have come after 7.9 s and must have come by
        // 8.2 s.
        Stage.Run(7.9f);
        Assert.Equal(0, teleports);
        Stage.Run(0.3f);
        Assert.Equal(1, teleports);
    }

    [Theory]
    [InlineData("MainMenu", true)]
    [InlineData("KAH_indoor", false)]
    public void Heroes_swing_in_only_for_a_child_that_comes_from_the_menu(string origin, bool isPlayed)
    {
        MonoActor kippo = AddActor("Kippo", new Vector3(1, 0, 0), hero);
        AddIntro<Flight>(origin, kippo);
        Stage.Run(1.5f);
        Assert.Equal(!isPlayed, Casting.IsOwner(kippo, IdleActivity));
        // The points of the way lie at y = 3 or higher and Kippo's own place at 0, so a height
        // above 2 means he is still on his way in.
        Assert.Equal(isPlayed, kippo.Transform.Position.Y > 2);
        Stage.Run(2);
        Assert.True(Casting.IsOwner(kippo, IdleActivity));
    }

    [Fact]
    public void A_hero_who_gets_lost_on_the_way_in_does_not_keep_the_others_from_the_child()
    {
        MonoActor kippo = AddActor("Kippo", new Vector3(1, 0, 0), hero);
        AddIntro<Odyssey>("MainMenu", kippo);
        // The Odyssey never arrives. The activity keeps him for more than 20 s, gives up before 32
        // s, and must also take the inAir trait from him.
        Stage.Run(20);
        Assert.False(Casting.IsOwner(kippo, IdleActivity));
        Stage.Run(12);
        Assert.True(Casting.IsOwner(kippo, IdleActivity));
        Assert.False(kippo.Has(inAir));
    }

    private void AddIntro<T>(string origin, MonoActor kippo) where T : Component, INavigationStrategy, new()
    {
        // Expects the one camera target that Build creates; Single throws if a test adds another.
        FollowTransformCameraTarget view = PlaySet.FindAll<FollowTransformCameraTarget>().Single();
        // Set before the activity is created, so the origin is known by the time it decides
        // whether to play.
        ways.LatestSceneLoadingRequest = new SceneLoadingRequest("KAH_outdoor", false, TransitionViewType.AllBlack, origin);
        PlaySet.Create("Intro").Add<KahIntroActivity>(it =>
        {
            it.mainMenuScene = "MainMenu";
            it.inAir = inAir;
            it.camTarget = view;
            it.camFollowTarget = view.Transform;
            (it.startCameraPos, it.endCameraPos) = (Point(0, 5), Point(0, 2));
            it.navStrategy.targetObject = PlaySet.Create("Way").Add<T>();
            it.actorWaypoints = [new ActorWaypointsVo { actor = new CachedComponent<IActor> { targetObject = kippo }, activeActor = true,
                waypoints = [Point(-6, 5), Point(-3, 4), Point(2, 3)] }];
        });
    }

    private Transform Point(float x, float y) => PlaySet.Create("Point", new Vector3(x, y, 0)).Transform;

    private CacklorStationaryTarget AddVillain()
    {
        MonoActor villain = AddActor("Villain", new Vector3(2, 0, 0));
        SceneObject filter = PlaySet.FilterFor(hero);
        SceneObject away = PlaySet.Create("Away", new Vector3(0, -50, 0));
        SceneObject perch = PlaySet.Create("Perch", new Vector3(0, 1, 0));
        // The perch carries the activity and also marks where the villain's feet are, while the
        // villain is an actor of its own that is tapped and moved.
        return perch.Add<CacklorStationaryTarget>(it =>
        {
            (it.targetActor, it.snapPeg, it.humanoidTrait) = (villain, AddPeg(new Vector3(2, 1, 0)), new Trait { Name = "Humanoid" });
            (it.heroActorFilter, it.touchComponentObject) = (filter, villain.SceneObject);
            (it.feetPosition, it.hiddenPosition) = (perch.Transform, away.Transform);
            it.targetPositions = [.. Enumerable.Range(0, 3).Select(i => PlaySet.Create("Spot").Transform)];
            for (int i = 0; i < 3; i++)
            {
                it.targetPositions[i].Position = new Vector3(i, 2, 0);
            }
        });
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        scene.Container.Bind<ISceneLoadingService>(ways);
        scene.Create("Areas").Add<MonoAreaService>();
        SceneObject eye = scene.Create("Eye");
        // The camera target follows its own object, so the view stays where it is unless something
        // moves it.
        FollowTransformCameraTarget view = eye.Add<FollowTransformCameraTarget>(it => it.followTarget = eye.Transform);
        eye.Add<SmoothCameraDriver>();
        eye.Add<CameraTargetPriorityDirector>(it => it.defaultCameraTarget = view);
        scene.Create("Shaker").Add<CameraShaker>();
        SceneObject everyone = scene.Create("Everyone");
        // No traits are set, so the filter asks for none, in contrast to the one made for heroes.
        everyone.Add<TraitBasedActorFilter>();
        scene.Create("Throwing").Add<HeroProjectileController>(it => it.traitBasedActorFilter = everyone);
    }

    private DanceActivity AddDisco(int spots)
    {
        SceneObject filter = PlaySet.FilterFor(hero);
        return PlaySet.Create("Disco").Add<DanceActivity>(it =>
        {
            it.dancingTrait = dancing;
            it.inAirTrait = inAir;
            it.goToTrait = new Trait { Name = "GoTo" };
            it.traitBasedActorFilter = filter;
            it.boombox = AddTouchable("Boom box");
            it.discoBall = AddTouchable("Ball");
            // The pegs stand 2 apart along x, slightly above the ground: two spots lie at x = 0
            // and x = 2.
            it.danceSpots = [.. Enumerable.Range(0, spots).Select(i => new DanceSpot { snapPeg = AddPeg(new Vector3(i * 2, 0.1f, 1)) })];
        });
    }

    private MonoSnapPeg AddPeg(Vector3 place)
    {
        SceneObject peg = PlaySet.Create("Peg", place);
        // Same x as the peg, but on the ground and at z = -1, so a place to stand beside can be
        // told from the peg itself.
        SceneObject beside = PlaySet.Create("Beside", new Vector3(place.X, 0, -1));
        return peg.Add<MonoSnapPeg>(it => (it.unpegLocationForActors, it.peggedTrait) = (beside.Transform, pegged));
    }

    private SceneObject AddTouchable(string name)
    {
        SceneObject made = PlaySet.Create(name);
        // Touches need something to hit, so the object gets a collider as well as the touch
        // component.
        made.Add<BoxCollider>();
        made.Add<TouchInputComponent>();
        return made;
    }

    private sealed class Flight : Component, INavigationStrategy
    {
        /// <summary>
        /// Refuses all actors, so it serves where it is named directly, as AddIntro does, and not
        /// by being chosen for someone.
        /// </summary>
        public bool CanCast(IActor actor) => false;

        public Observable<bool> NavigateToTarget(IActor actor, NavTargetData target) =>
            actor.GetActorComponent<IAnchoringComponent>()!.MoveAnchorTo(target.NavTargetPos, 0.5f, Ease.Linear, false, "default",
                PathType.Linear, false).Select(_ => true);
    }

    private sealed class Odyssey : Component, INavigationStrategy
    {
        public bool CanCast(IActor actor) => false;

        /// <summary>
        /// Neither yields a value nor ends, so whoever waits for the arrival needs a time limit of
        /// its own.
        /// </summary>
        public Observable<bool> NavigateToTarget(IActor actor, NavTargetData target) => Observable.Never<bool>();
    }
}
