/*
 * Builds the goal and all that changes the game after a goal. AddGoal comes first, since the
 * scaler it returns goes into AddProgression, which hands it to the events that change the goal's
 * size. The trigger in the mouth reports through hasScored, and the progression controller is
 * given the same event. Its steps are scene objects made in advance, each carrying one change.
 * Places are measured from the middle of the rink, with the goal at plus Back.
 */
using quillory.bulkavalorix.hockey;

namespace Bravonauts.Places.WinterSports;

/// <summary>The goal, who keeps it, and what comes after each goal.</summary>
internal sealed partial class HockeyGame
{
    private (HockeyGoalTrigger Trigger, GoalScaler Scaler) AddGoal()
    {
        SceneObject goal = new("Goal", rink.Transform, new Vector3(0, 0, Back + 0.1f));
        SceneObject mouth = new("Goal mouth", goal.Transform) { Layer = Layers.Named(GoalMouth) };
        // HockeyGoalTrigger looks for a collider on its own object when it starts, so the box has
        // to sit on the mouth itself. The scaler below gets a trigger size for each width of the
        // goal.
        mouth.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new Vector3(0, 0.3f, 0), Vector3.One, true));
        HockeyGoalTrigger trigger = mouth.Add<HockeyGoalTrigger>(it =>
        {
            it.onGoalScoredSceneEvent = hasScored;
            it.confetti = goal.AddParticles("Confetti", new Vector3(0, 1, -0.1f), static flakes =>
            {
                Particles.MakeConfetti(flakes);
                // HockeyGoalTrigger plays the confetti for each puck it takes, so it mustn't start
                // by itself and has to be there again for the next goal.
                flakes.playsOnEnable = false;
                flakes.loops = false;
                flakes.destroysItself = false;
                flakes.towards = new Vector3(0, 1, -0.4f);
            });
            // Half a unit behind the posts, within the net's depth of 0.95. The puck slides here
            // before the goal counts.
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
            // One view and one trigger size for each width, smallest first. The trigger is 0.4
            // narrower than the mouth: 0.7, 1.4 and 2.3 for widths of 1.1, 1.8 and 2.7.
            it.scales = [.. HockeyModels.GoalWidths.Select(width =>
                new GoalScale { view = HockeyModels.Goal(width).Make(goal.Transform), triggerSize = new Vector3(width - 0.4f, 1, 0.7f) })];
        });
        goal.AnswerTouch("sfx_knock");
        return (trigger, scaler);
    }

    private void AddProgression(HockeyRespawner respawner, IcePhysicsBody secondPuck, GoalScaler scaler, BoxCollider room)
    {
        // So wide that the way to the goal is free most of the time.
        HockeyObstaclePathManager ways = rink.Add<HockeyObstaclePathManager>(it => it.paths =
        [
            Way(new Vector3(-1.9f, 0, Back - 0.9f), new Vector3(1.9f, 0, Back - 0.9f)),
            Way(new Vector3(2.8f, 0, Back - 2.1f), new Vector3(-2.8f, 0, Back - 2.1f)),
        ]);
        HockeyObstacleManager keepers =
            rink.Add<HockeyObstacleManager>(it => (it.pathManager, it.obstacles) = (ways, [AddKeeper(room), AddKeeper(room)]));
        SceneObject keeper = scene.Carrier<AddObstacle>(it => it.obstacleManager = keepers);
        SceneObject smaller = scene.Carrier<ScaleGoal>(it => (it.scaleType, it.scaler) = (ScaleGoal.Type.ScaleDown, scaler));
        SceneObject faster = scene.Carrier<ChangeObstacleMovement>(it =>
            (it.obstacleManager, it.slideDuration, it.waypointDelay) = (keepers, 1.1f, 0.5f));
        // The same 2 and 1 seconds that a HockeyObstacle starts with, so this takes back what
        // faster has changed.
        SceneObject slower = scene.Carrier<ChangeObstacleMovement>(it => (it.obstacleManager, it.slideDuration, it.waypointDelay) = (keepers, 2, 1));
        SceneObject otherSize = scene.Carrier<ScaleGoalRandom>(it => it.scaler = scaler);
        SceneObject second = scene.Carrier<SecondPuck>(it =>
        {
            it.respawner = respawner;
            it.secondPuck = secondPuck;
            // Straight above its target. That target lies about 1.3 from where the main puck comes
            // back, more than two puck radii, so the two don't land on each other.
            it.offscreenSpawnPoint = Spot(new Vector3(1.2f, 12, -1));
            it.onScreenTarget = Spot(new Vector3(1.2f, OnIce, -1));
        });
        rink.Add<HockeyProgressionController>(it =>
        {
            (it.onGoalSceneEvent, it.exitHockeySceneEvent, it.obstacleManager) = (hasScored, isOver, keepers);
            // One carrier may stand here several times: keeper twice for the two goalkeepers,
            // smaller twice for the two steps between three widths.
            it.progressionEventObjects = [keeper, smaller, second, keeper, smaller];
            it.defaultProgressionEventObjects = [faster, otherSize, slower, otherSize];
        });

        // The order counts, because a goalkeeper heads for the first place of its path and then
        // goes round through the rest.
        ObstaclePath Way(params Vector3[] places) => new() { waypoints = [.. places.Select(Spot)] };
    }

    private HockeyObstacle AddKeeper(BoxCollider room)
    {
        SceneObject keeper = HockeyModels.Goalkeeper.AddTo(scene, Waiting);
        keeper.AddTouchBox(new Vector3(0, 0.7f, 0), new Vector3(1.3f, 1.4f, 0.9f));
        // With a radius of 0.5 each, two goalkeepers pass each other freely on paths that lie 1.2
        // apart.
        IcePhysicsBody body = AddBody(keeper, Skaters, room, 0.5f, mass: 4, drag: 1);
        return keeper.Add<HockeyObstacle>(it => (it.onHitSceneEvent, it.icePhysicsBody) = (new SceneEvent { Name = "A goalkeeper is hit" }, body));
    }
}
