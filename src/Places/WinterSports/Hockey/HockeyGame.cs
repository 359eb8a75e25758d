using Bravonauts.SceneServices;
using Bravonauts.Triggers;
using quillory.bulkavalorix.hockey;

namespace Bravonauts.Places.WinterSports;

/// <summary>Puts the game onto the rink: goal, pucks, a disc for each hero, goalkeepers, and what happens goal by goal.</summary>
internal sealed class HockeyGame
{
    private const string Pucks = "Pucks";
    private const string Skaters = "Skaters";
    private const string GoalMouth = "Goal mouth";

    /// <summary>How high all glide.</summary>
    private const float OnIce = 0.04f;
    private const float PuckRadius = 0.36f;
    private const float SkaterRadius = 0.62f;

    /// <summary>Discs that nobody needs yet.</summary>
    public static readonly Vector3 Waiting = new(0, Parking.Height, 0);

    /// <summary>Who can play, and on what.</summary>
    private static readonly (Trait Hero, Color Color)[] Players = [(Traits.Kippo, Bright.Teal), (Traits.Thudd, Bright.Sun), (Traits.Zuvia, Bright.Lime)];

    private readonly SceneEvent isOn = new() { Name = "Somebody plays ice hockey" };
    private readonly SceneEvent isOver = new() { Name = "Ice hockey is over" };
    private readonly SceneEvent hasScored = new() { Name = "Goal" };
    private readonly Scene scene;
    private readonly SceneObject rink;
    private readonly Spectators people;

    private HockeyGame(Scene scene, Spectators people)
    {
        (this.scene, this.people) = (scene, people);
        rink = scene.Create("Ice hockey");
        rink.Transform.Position = HockeyRink.Middle;
    }

    private static float Back => HockeyRink.Size.Y / 2;

    public static void AddTo(Scene scene, List<MonoSnapPeg> seats, Spectators people) => new HockeyGame(scene, people).Build(seats);

    private void Build(List<MonoSnapPeg> seats)
    {
        KeepApart();
        BoxCollider puckRoom = AddArea("Ice for pucks", default, HockeyRink.Size - new Vector2(2 * PuckRadius));
        BoxCollider skaterRoom = AddArea("Ice for skaters", default, HockeyRink.Size - new Vector2(2 * SkaterRadius));
        BoxCollider front = AddArea("Before the goal", new Vector3(0, 0, -1.3f), new Vector2(2.6f, 2.4f));
        BoxCollider shots = AddArea("Where one shoots", new Vector3(0, 0, -0.7f), HockeyRink.Size - new Vector2(0, 1.4f));

        IcePhysicsBody mainPuck = AddPuck("Puck", puckRoom);
        IcePhysicsBody secondPuck = AddPuck("Second puck", puckRoom);
        HockeyPlayerPuckProvider discs = rink.Add<HockeyPlayerPuckProvider>(it => it.actorPuckMappings = [.. Players.Select(player => AddDisc(player.Hero, player.Color, skaterRoom))]);
        List<IcePhysicsBody> players = [.. discs.GetAllPucks().Select(static pair => pair.Puck)];

        SceneObject bareIce = new("Bare ice", rink.Transform);
        bareIce.AddTouchBox(new Vector3(0, 0.02f, 0), new Vector3(HockeyRink.Size.X, 0.06f, HockeyRink.Size.Y));
        bareIce.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_bws_hockey_skate", default));
        rink.Add<HockeyDragController>(it => (it.allDragBodies, it.playerDragBodies, it.playerDragPlane, it.hockeyActive) = ([mainPuck, secondPuck, .. players], players, bareIce, isOn));
        rink.Add<HockeyTapController>(it => (it.tapBodies, it.playerBodies, it.playerTapPlane, it.playerArea) = ([mainPuck, secondPuck, .. players], players, bareIce, shots));

        HockeyRespawner respawner = rink.Add<HockeyRespawner>(it => (it.offScreenPos, it.respawnPos) = (Spot(new Vector3(0, 12, -0.4f)), Spot(new Vector3(0, OnIce, -0.4f))));
        (HockeyGoalTrigger goal, GoalScaler scaler) = AddGoal();
        AddProgression(respawner, secondPuck, scaler, skaterRoom);

        SceneObject invitation = AddInvitation();
        SceneObject cocoa = AddCocoa();
        StartHockeyActivity start = AddStart(invitation, discs);
        EnterHockeyActivity enter = AddActivity<EnterHockeyActivity>("Onto the ice", it => (it.playArea, it.puckProvider) = (front, discs), HockeyTraits.TakesSpectators);
        HockeyActorActivity play = AddActivity<HockeyActorActivity>("Players", _ => { }, HockeyTraits.TakesPlayers);
        HockeyHeroSpectators watch = AddActivity<HockeyHeroSpectators>("Heroes who watch", it =>
        {
            (it.hockeyActiveSceneEvent, it.onGoalSceneEvent, it.seats) = (isOn, hasScored, seats);
            it.seatingAreaApproach = Spot(new Vector3(-HockeyRink.Size.X / 2 - 0.9f, 0, Back - 0.6f));
            it.actorSourceObject = scene.Carrier<TraitBasedActorSource>(who => who.mustHaveTraits = [Traits.Hero, Traits.Idle]);
        });
        ExitHockeyActivity exit = AddActivity<ExitHockeyActivity>(
            "Off the ice",
            it => (it.exitPoint, it.tapTriggerObject, it.puckProvider) = (Spot(new Vector3(0, 0, -Back - 1.5f)), cocoa, discs),
            HockeyTraits.TakesSpectators,
            HockeyTraits.TakesPlayers);
        rink.Add<HockeyController>(it =>
        {
            (it.hockeyActiveSceneEvent, it.exitHockeySceneEvent) = (isOn, isOver);
            (it.pucks, it.allPucks, it.mainPuck) = ([mainPuck, secondPuck], [mainPuck, secondPuck], mainPuck);
            (it.goalTrigger, it.respawner, it.playerArea) = (goal, respawner, front);
            (it.startHockeyActivity, it.enterHockeyActivity, it.actorActivity, it.heroSpectatorActivity, it.exitHockeyActivity) = (start, enter, play, watch, exit);
            (it.enterTrigger, it.exitTriggerCollider) = (invitation, cocoa);
        });
        rink.Add<HockeyView>(it => (it.hockeyActive, it.view) = (isOn, PlaySetViews.CloseUp(scene, HockeyRink.Middle + new Vector3(0, -0.8f, 0), width: 12.8f, pitch: 24)));
        rink.Add<CrowdCheersGoals>(it => (it.people, it.onGoalSceneEvent) = (people, hasScored));
    }

    /// <summary>Heroes walk about on their own feet, and only pucks count in the goal.</summary>
    private void KeepApart()
    {
        LayerMatrix touches = scene.Stage.Get<PhysicsWorld>().Collisions;
        foreach (string walking in (ReadOnlySpan<string>)["Actors", "Default"])
        {
            touches.Set(Pucks, walking, false);
            touches.Set(Skaters, walking, false);
        }

        touches.Set(GoalMouth, Skaters, false);
    }

    private BoxCollider AddArea(string name, Vector3 at, Vector2 size) => new SceneObject(name, rink.Transform, at) { Layer = Layers.IgnoreRays }
        .Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(size.X, 2, size.Y), true));

    private IcePhysicsBody AddPuck(string name, BoxCollider room)
    {
        SceneObject puck = HockeyModels.Puck.AddTo(scene, Waiting);
        puck.Name = name;
        puck.AddTouchBox(new Vector3(0, 0.2f, 0), new Vector3(1.1f, 0.5f, 1.1f));
        return AddBody(puck, Pucks, room, PuckRadius, mass: 0.4f, drag: 0.55f);
    }

    private ActorPuckMapping AddDisc(Trait hero, Color color, BoxCollider room)
    {
        SceneObject disc = HockeyModels.Disc(color).AddTo(scene, Waiting);

        // Before the hero: a finger that takes the hero takes the disc.
        disc.AddTouchBox(new Vector3(0, 0.95f, -0.55f), new Vector3(1.1f, 1.8f, 0.3f));
        AddBody(disc, Skaters, room, SkaterRadius, mass: 1.6f, drag: 1.1f);
        Transform feet = disc.Find("Feet")!.Transform;
        feet.LocalEulerAngles = new Vector3(0, 180, 0);
        return new ActorPuckMapping { actorTrait = hero, playerPeg = feet.SceneObject.Add<MonoSnapPeg>(peg => (peg.allowsProps, peg.peggedTrait) = (false, Traits.Skating)) };
    }

    private static IcePhysicsBody AddBody(SceneObject thing, string layer, BoxCollider room, float radius, float mass, float drag)
    {
        thing.Layer = Layers.Named(layer);
        thing.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_bws_hockey_puck_hit", default));
        thing.Add<SphereCollider>(ball => (ball.Center, ball.Radius) = (new Vector3(0, 0.3f, 0), radius));
        Body body = thing.Add<Body>(it => (it.useGravity, it.isKinematic, it.mass, it.drag, it.bounce, it.freeze) = (false, true, mass, drag, 0.6f, Freeze.Rotation | Freeze.PositionY));
        return thing.Add<IcePhysicsBody>(it =>
        {
            (it.rb, it.bounds, it.constrainedY) = (body, room, OnIce);
            (it.impactSound, it.collisionRadius) = ("sfx_bws_hockey_puck_hit", radius * 0.5f);
        });
    }

    private (HockeyGoalTrigger Trigger, GoalScaler Scaler) AddGoal()
    {
        SceneObject goal = new("Goal", rink.Transform, new Vector3(0, 0, Back + 0.1f));
        SceneObject mouth = new("Goal mouth", goal.Transform) { Layer = Layers.Named(GoalMouth) };
        mouth.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new Vector3(0, 0.3f, 0), Vector3.One, true));
        HockeyGoalTrigger trigger = mouth.Add<HockeyGoalTrigger>(it =>
        {
            it.onGoalScoredSceneEvent = hasScored;
            it.confetti = goal.AddParticles("Confetti", new Vector3(0, 1.2f, 0), static flakes =>
            {
                Particles.MakeConfetti(flakes);
                (flakes.playsOnEnable, flakes.loops, flakes.destroysItself) = (false, false, false);
            });
            it.innerGoalPoint = new SceneObject("Net", goal.Transform, new Vector3(0, OnIce, 0.5f)).Transform;
        });
        GoalScaler scaler = goal.Add<GoalScaler>(it =>
        {
            it.trigger = mouth;
            it.transformationCloud = goal.AddParticles("Cloud", new Vector3(0, 0.4f, -0.2f), static puffs =>
            {
                Particles.MakePuffs(puffs);
                (puffs.playsOnEnable, puffs.loops, puffs.destroysItself) = (false, false, false);
            });
            it.scales = [.. HockeyModels.GoalWidths.Select(width => new GoalScale { view = HockeyModels.Goal(width).Make(goal.Transform), triggerSize = new Vector3(width - 0.4f, 1, 0.7f) })];
        });
        return (trigger, scaler);
    }

    private void AddProgression(HockeyRespawner respawner, IcePhysicsBody secondPuck, GoalScaler scaler, BoxCollider room)
    {
        HockeyObstaclePathManager ways = rink.Add<HockeyObstaclePathManager>(it => it.paths =
        [
            Way(new Vector3(-1.1f, 0, Back - 0.9f), new Vector3(1.1f, 0, Back - 0.9f)),
            Way(new Vector3(2, 0, Back - 2.1f), new Vector3(-2, 0, Back - 2.1f)),
        ]);
        HockeyObstacleManager keepers = rink.Add<HockeyObstacleManager>(it => (it.pathManager, it.obstacles) = (ways, [AddKeeper(room), AddKeeper(room)]));
        SceneObject keeper = scene.Carrier<AddObstacle>(it => it.obstacleManager = keepers);
        SceneObject smaller = scene.Carrier<ScaleGoal>(it => it.scaler = scaler);
        SceneObject faster = scene.Carrier<ChangeObstacleMovement>(it => (it.obstacleManager, it.slideDuration, it.waypointDelay) = (keepers, 1.1f, 0.5f));
        SceneObject slower = scene.Carrier<ChangeObstacleMovement>(it => (it.obstacleManager, it.slideDuration, it.waypointDelay) = (keepers, 2, 1));
        SceneObject otherSize = scene.Carrier<ScaleGoalRandom>(it => it.scaler = scaler);
        SceneObject second = scene.Carrier<SecondPuck>(it =>
            (it.respawner, it.secondPuck, it.offscreenSpawnPoint, it.onScreenTarget) = (respawner, secondPuck, Spot(new Vector3(1.2f, 12, -1)), Spot(new Vector3(1.2f, OnIce, -1))));
        rink.Add<HockeyProgressionController>(it =>
        {
            (it.onGoalSceneEvent, it.exitHockeySceneEvent, it.obstacleManager, it.scaler) = (hasScored, isOver, keepers, scaler);
            it.progressionEventObjects = [keeper, smaller, second, keeper, smaller];
            it.defaultProgressionEventObjects = [faster, otherSize, slower, otherSize];
        });

        ObstaclePath Way(params Vector3[] places) => new() { waypoints = [.. places.Select(Spot)] };
    }

    private HockeyObstacle AddKeeper(BoxCollider room)
    {
        SceneObject keeper = HockeyModels.Goalkeeper.AddTo(scene, Waiting);
        keeper.AddTouchBox(new Vector3(0, 0.7f, 0), new Vector3(1.3f, 1.4f, 0.9f));
        IcePhysicsBody body = AddBody(keeper, Skaters, room, 0.5f, mass: 4, drag: 1);
        return keeper.Add<HockeyObstacle>(it => (it.onHitSceneEvent, it.icePhysicsBody) = (new SceneEvent { Name = "A goalkeeper is hit" }, body));
    }

    private SceneObject AddInvitation()
    {
        SceneObject invitation = new("Ice to play on", rink.Transform);
        SceneObject sticks = HockeyModels.Sticks.Make(invitation.Transform, new Vector3(0, 0.03f, -0.6f));
        HockeyModels.Puck.Make(invitation.Transform, new Vector3(0, 0.03f, -1.9f));
        invitation.AddTouchBox(new Vector3(0, 0.1f, 0), new Vector3(HockeyRink.Size.X, 0.1f, HockeyRink.Size.Y));
        invitation.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_bws_hockey_puck_hit", default));
        sticks.Add<HopsToInvite>();
        return invitation;
    }

    private SceneObject AddCocoa()
    {
        SceneObject cocoa = HockeyModels.Cocoa.AddTo(scene, HockeyRink.Middle + new Vector3(HockeyRink.Size.X / 2 + 0.95f, 0, -Back + 0.7f));
        cocoa.AnswerTouch("sfx_bubbles", Particles.Hearts, new Vector3(0, 1, 0));
        cocoa.Add<OnTapTrigger>();
        return cocoa;
    }

    private StartHockeyActivity AddStart(SceneObject invitation, HockeyPlayerPuckProvider discs) => AddActivity<StartHockeyActivity>("To the rink", it =>
    {
        (it.onHockeyEntered, it.startTrigger, it.puckProvider) = (new SceneEvent { Name = "A player has come" }, invitation, discs);
        it.actorFilterObject = scene.Carrier<TraitBasedActorFilter>(who => (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Hero], [Traits.InAir, Traits.Dragged, Traits.Sleeping]));
        it.enterPositionTransform = Spot(new Vector3(-1.8f, 0, -Back - 1.1f));
    });

    private T AddActivity<T>(string name, Action<T> author, params List<Trait> traits) where T : HockeyActivity, new() => scene.Create(name).Add<T>(it =>
    {
        it.activityTraits.traits = traits;
        author(it);
    });

    private Transform Spot(Vector3 at) => new SceneObject("Spot", rink.Transform, at).Transform;
}
