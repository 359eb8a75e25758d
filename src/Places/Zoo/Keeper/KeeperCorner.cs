/*
 * Puts the keeper into the scene and fills the two tables that drive his ZooKeeperActivity. One
 * turns scene events into states; the other gives each state but Idle a chain of quests and the
 * state that follows. The activity plays the chain and enters the next state when it is over, so
 * every path here leads back to Idle.
 */
using Bravonauts.Quests;
using static Bravonauts.Places.Zoo.ZooKeeperActivity;

namespace Bravonauts.Places.Zoo;

/// <summary>Where the keeper stands, and what he does about all this.</summary>
internal static class KeeperCorner
{
    private static readonly Vector3 Home = new(-12.3f, 0, 2.7f);

    public static void AddTo(Scene scene)
    {
        Figure keeper = People.ZooKeeper;
        // The added Keeper trait is what the actor source below looks for.
        scene.AddFigure(keeper with { Traits = [.. keeper.Traits, ZooTraits.Keeper, Traits.Resident] }, Home.X, Home.Z);
        // A mark 12 in front of his place, there only to give him something to face once he is
        // home.
        Transform child = scene.Create("Child", Home - new Vector3(0, 0, 12)).Transform;
        scene.Create("Zoo keeper").Add<ZooKeeperActivity>(it =>
        {
            it.zooKeeperSourceObject = scene.SourceOf(ZooTraits.Keeper, Traits.Idle);
            // The activity counts the animals as missing after each of these events except one
            // that leads to Celebrating_big. Giving AllReturned another state would therefore also
            // keep his naps and his negative answer to a tap going.
            it.eventStateMappings =
            [
                new() { sceneEvent = ZooEvents.AnimalsEscape, state = State.Panicking },
                new() { sceneEvent = ZooEvents.AnimalFound, state = State.Celebrating_small },
                new() { sceneEvent = ZooEvents.AnimalReturned, state = State.Celebrating_small },
                new() { sceneEvent = ZooEvents.AllReturned, state = State.Celebrating_big },
            ];
            SceneObject nap = scene.Carrier<DoNothingQuest>(sleep =>
            {
                (sleep.randomTime.value, sleep.randomTime.plus) = (5, 2);
                sleep.simpleBehaviours.simpleBehaviourDescirptiors.Add(Can.Sleep);
            });
            // Find takes the first entry for a state, so a second one would not be played. Panic
            // runs him to two spots away from Home, and it and both celebrations pass through
            // GoingHome; naps and taps leave him where he is and go straight to Idle.
            it.stateQuestMappings =
            [
                Task(State.GoingHome, State.Idle, scene.RunsTo(Home), scene.TurnsTo(child)),
                Task(State.SpecialIdle, State.Idle, nap, scene.Plays(Can.Do(Actions.WakeUp))),
                Task(State.Celebrating_small, State.GoingHome, scene.Plays(Can.Happy)),
                Task(State.Celebrating_big, State.GoingHome, scene.Plays(Can.Cheer), scene.Plays(Can.Happy), scene.Plays(Can.Cheer)),
                Task(State.Panicking, State.GoingHome, scene.Plays(Can.FreakOut), scene.RunsTo(Home + new Vector3(-2.4f, 0, -2.4f)),
                    scene.RunsTo(Home + new Vector3(1.6f, 0, -2.9f)), scene.Plays(Can.FreakOut)),
                Task(State.TapReacting_positive, State.Idle, scene.Plays(Can.Do(Emotions.Salute))),
                Task(State.TapReacting_negative, State.Idle, scene.Plays(Can.NegativeReaction)),
            ];
        });

        StateQuestMapping Task(State state, State next, params List<SceneObject> quests) =>
            new() { state = state, nextState = next, questObject = scene.InTurn(quests) };
    }
}
