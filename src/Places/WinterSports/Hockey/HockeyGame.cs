/*
 * Puts ice hockey together on a rink: areas, pucks, discs, goal, activities and the controllers
 * that join them. AddTo makes one game and runs Build once, in an order where each thing exists
 * before another is given it. The parts find each other through shared objects and three scene
 * events, for play being on, play being over and a goal. Most places are given relative to the
 * rink's middle, with the goal towards plus z and the open front towards minus z.
 */
using Bravonauts.Triggers;
using quillory.bulkavalorix.hockey;

namespace Bravonauts.Places.WinterSports;

/// <summary>Puts the game onto the rink, and lets heroes in and out.</summary>
internal sealed partial class HockeyGame
{
    /// <summary>Discs that nobody needs yet.</summary>
    public static readonly Vector3 Waiting = new(0, Parking.Height, 0);

    /// <summary>Who can play, and on what.</summary>
    private static readonly (Trait Hero, Color Color)[] Players =
        [(Traits.Kippo, Bright.Teal), (Traits.Thudd, Bright.Sun), (Traits.Zuvia, Bright.Lime)];

    /// <summary>
    /// Drag controller, spectators, view and hockey controller all get this one instance. A second
    /// event of the same name would not join them.
    /// </summary>
    private readonly SceneEvent isOn = new() { Name = "Somebody plays ice hockey" };
    private readonly SceneEvent isOver = new() { Name = "Ice hockey is over" };
    /// <summary>
    /// HockeyGoalTrigger sends it once the puck lies in the net, not when it enters the mouth.
    /// Progression, spectators and crowd are given it.
    /// </summary>
    private readonly SceneEvent hasScored = new() { Name = "Goal" };
    private readonly Scene scene;
    /// <summary>
    /// Carries the controllers and is the parent of areas, spots and goal, so their coordinates
    /// count from the middle of the ice.
    /// </summary>
    private readonly SceneObject rink;
    private readonly Spectators people;

    private HockeyGame(Scene scene, Spectators people)
    {
        (this.scene, this.people) = (scene, people);
        rink = scene.Create("Ice hockey", HockeyRink.Middle);
    }

    /// <summary>
    /// From the middle to either end: plus Back is the goal's end, minus Back the front.
    /// </summary>
    private static float Back => HockeyRink.Size.Y / 2;

    public static void AddTo(Scene scene, List<MonoSnapPeg> seats, Spectators people) => new HockeyGame(scene, people).Build(seats);

    private void Build(List<MonoSnapPeg> seats)
    {
        // Sets rules for whole layers, so it needs no body to exist yet.
        KeepApart();
        // Bounds the middle of a puck, not its rim. Taking 2 * 0.36 off each side length stops the
        // middle 0.36 before the edge, so the rim just reaches it.
        BoxCollider puckRoom = AddArea("Ice for pucks", default, HockeyRink.Size - new Vector2(2 * PuckRadius));
        BoxCollider skaterRoom = AddArea("Ice for skaters", default, HockeyRink.Size - new Vector2(2 * SkaterRadius));
        BoxCollider front = AddArea("Before the goal", new Vector3(0, 0, -1.3f), new Vector2(2.6f, 2.4f));
        BoxCollider landing = AddArea("Where players land", new Vector3(0, 0, -1.1f), new Vector2(5.4f, 2.8f));
        // Shortened by 1.4 and moved 0.7 to the front, so it runs from the front edge to 1.4
        // before the goal's end.
        BoxCollider shots = AddArea("Where one shoots", new Vector3(0, 0, -0.7f), HockeyRink.Size - new Vector2(0, 1.4f));

        IcePhysicsBody mainPuck = AddPuck("Puck", puckRoom);
        IcePhysicsBody secondPuck = AddPuck("Second puck", puckRoom);
        HockeyPlayerPuckProvider discs =
            rink.Add<HockeyPlayerPuckProvider>(it =>
                it.actorPuckMappings = [.. Players.Select(player => AddDisc(player.Hero, player.Color, skaterRoom))]);
        // Reads the mappings back, so the provider has to be filled first. Three heroes give three
        // discs, in the order of Players.
        List<IcePhysicsBody> players = [.. discs.GetAllPucks().Select(static pair => pair.Puck)];

        SceneObject bareIce = new("Bare ice", rink.Transform);
        // Reaches from 0.01 below the ice to 0.05 above it. The invitation's box begins just
        // there, so a touch from above meets the invitation first while it is present.
        bareIce.AddTouchBox(new Vector3(0, 0.02f, 0), new Vector3(HockeyRink.Size.X, 0.06f, HockeyRink.Size.Y));
        bareIce.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_bws_hockey_skate", default));
        rink.Add<HockeyDragController>(it =>
        {
            // Both pucks and the three discs. The discs are also given on their own below, so a
            // new kind of body has to be put into the right list.
            it.allDragBodies = [mainPuck, secondPuck, .. players];
            it.playerDragBodies = players;
            it.playerDragPlane = bareIce;
            it.hockeyActive = isOn;
        });

        HockeyRespawner respawner =
            rink.Add<HockeyRespawner>(it =>
                (it.offScreenPos, it.respawnPos) = (Spot(new Vector3(0, 12, -0.4f)), Spot(new Vector3(0, OnIce, -0.4f))));
        (HockeyGoalTrigger goal, GoalScaler scaler) = AddGoal();
        HockeyTapController taps = rink.Add<HockeyTapController>(it =>
        {
            it.tapBodies = [mainPuck, secondPuck, .. players];
            it.playerBodies = players;
            it.playerTapPlane = bareIce;
            it.playerArea = shots;
        });
        // Needs the scaler from AddGoal, and takes the skaters' room because the goalkeepers glide
        // in it.
        AddProgression(respawner, secondPuck, scaler, skaterRoom);

        SceneObject invitation = AddInvitation();
        SceneObject cocoa = AddCocoa();
        StartHockeyActivity start = AddStart(invitation, discs);
        EnterHockeyActivity enter =
            AddActivity<EnterHockeyActivity>("Onto the ice", it => (it.playArea, it.puckProvider) = (landing, discs),
                HockeyTraits.TakesSpectators);
        HockeyActorActivity play = AddActivity<HockeyActorActivity>("Players", it => it.taps = taps, HockeyTraits.TakesPlayers);
        // Takes no traits here; whom it takes follows from its own hockeyActorTrait. The seats
        // come from the caller, best first.
        HockeyHeroSpectators watch = AddActivity<HockeyHeroSpectators>("Heroes who watch", it =>
        {
            (it.hockeyActiveSceneEvent, it.onGoalSceneEvent, it.seats) = (isOn, hasScored, seats);
            // Off the ice, 0.9 to the left of the rink and near the goal's end.
            it.seatingAreaApproach = Spot(new Vector3(-HockeyRink.Size.X / 2 - 0.9f, 0, Back - 0.6f));
            it.actorSourceObject = scene.SourceOf(Traits.Hero, Traits.Idle);
        });

        // Beside the rink: before it they would hide the ice.
        Vector3 besideRink = new(-HockeyRink.Size.X / 2 - 3.3f, 0, -Back - 0.8f);
        ExitHockeyActivity exit = AddActivity<ExitHockeyActivity>(
            "Off the ice",
            it => (it.exitPoint, it.tapTriggerObject, it.puckProvider) = (Spot(besideRink), cocoa, discs),
            HockeyTraits.TakesSpectators,
            HockeyTraits.TakesPlayers);
        // Comes after goal, respawner and activities because it is given them all.
        rink.Add<HockeyController>(it =>
        {
            (it.hockeyActiveSceneEvent, it.exitHockeySceneEvent) = (isOn, isOver);
            (it.pucks, it.allPucks, it.mainPuck) = ([mainPuck, secondPuck], [mainPuck, secondPuck], mainPuck);
            (it.goalTrigger, it.respawner, it.playerArea) = (goal, respawner, front);
            it.startHockeyActivity = start;
            it.enterHockeyActivity = enter;
            it.actorActivity = play;
            it.heroSpectatorActivity = watch;
            // The tap lies on the cocoa itself, while the controller gets the place it stands on,
            // its parent.
            it.exitHockeyActivity = exit;
            (it.enterTrigger, it.exitTriggerCollider) = (invitation, cocoa.Transform.Parent!.SceneObject);
        });
        rink.Add<HockeyView>(it =>
            (it.hockeyActive, it.view) =
                (isOn, PlaySetViews.CloseUp(scene, HockeyRink.Middle + new Vector3(0, -0.8f, 0), width: 12.8f, pitch: 24)));

        // A narrow window sees the ice from so far off that it would lie in the haze.
        rink.Add<HazeStepsBack>(static haze => (haze.usualDistance, haze.farthest) = (20, 45));
        // Gets the same event as the heroes on the seats, so both crowds answer the same goal.
        rink.Add<CrowdCheersGoals>(it => (it.people, it.onGoalSceneEvent) = (people, hasScored));
    }

    private SceneObject AddInvitation()
    {
        SceneObject invitation = new("Ice to play on", rink.Transform);
        SceneObject sign = new("Sign", invitation.Transform, new Vector3(0, 0.03f, -1.2f));
        SceneObject sticks = HockeyModels.Sticks.Make(sign.Transform, new Vector3(0, 0, 0.6f));
        // Only a model without a body, so it isn't one of the pucks in play.
        HockeyModels.Puck.Make(sign.Transform, new Vector3(0, 0, -0.7f));
        // Covers the whole ice from 0.05 to 0.15 up, so a tap anywhere on it is an answer to the
        // sign.
        invitation.AddTouchBox(new Vector3(0, 0.1f, 0), new Vector3(HockeyRink.Size.X, 0.1f, HockeyRink.Size.Y));

        // Who taps the goal means the game.
        invitation.AddTouchBox(new Vector3(0, 0.55f, Back - 0.3f), new Vector3(HockeyModels.Gap, 1.1f, 0.1f));
        invitation.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_bws_hockey_puck_hit", default));
        sticks.Add<WobblesToInvite>();
        return invitation;
    }

    /// <summary>
    /// Stands to the right of the rink near its front. It isn't a child of the rink, so the rink's
    /// middle is added by hand. Returned is the cocoa, not its place.
    /// </summary>
    private SceneObject AddCocoa()
    {
        SceneObject place = scene.Create("Place for cocoa", HockeyRink.Middle + new Vector3(HockeyRink.Size.X / 2 + 0.95f, 0, -Back + 0.7f));
        SceneObject cocoa = HockeyModels.Cocoa.Make(place.Transform);
        cocoa.AnswerTouch("sfx_bubbles", Particles.Hearts, new Vector3(0, 1, 0));
        cocoa.Add<OnTapTrigger>();
        return cocoa;
    }

    private StartHockeyActivity AddStart(SceneObject invitation, HockeyPlayerPuckProvider discs) =>
        AddActivity<StartHockeyActivity>("To the rink", it =>
    {
        (it.onHockeyEntered, it.TEMPTrigger, it.puckProvider) = (new SceneEvent { Name = "A player has come" }, invitation, discs);
        // A hero who is in the air, held by a finger or asleep is refused: any one of the three
        // traits is enough.
        it.actorFilterObject = scene.Carrier<TraitBasedActorFilter>(who =>
            (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Hero], [Traits.InAir, Traits.Dragged, Traits.Sleeping]));
        it.enterPositionTransform = Spot(new Vector3(-1.8f, 0, -Back - 1.1f));
    });

    /// <summary>
    /// Each activity gets a scene object of its own. Without traits the list is empty, not null.
    /// </summary>
    private T AddActivity<T>(string name, Action<T> author, params List<Trait> traits) where T : HockeyActivity, new() =>
        scene.Create(name).Add<T>(it =>
    {
        // Set before the author runs, so an author that sets traits itself has the last word.
        it.activityTraits.traits = traits;
        author(it);
    });

    /// <summary>
    /// Makes a new object on every call, so two spots at the same place are still two transforms.
    /// </summary>
    private Transform Spot(Vector3 at) => new SceneObject("Spot", rink.Transform, at).Transform;
}
