using Bravonauts.Quests;

namespace Bravonauts.Places.Zoo;

/// <summary>Short words for the little tasks of the zoo.</summary>
internal static class ZooQuests
{
    public static SceneObject InTurn(this Scene scene, params List<SceneObject> quests) => scene.Carrier<ChainedQuests>(it => it.quests = quests);

    /// <summary>One move, to its end. Who lacks it goes on.</summary>
    public static SceneObject Plays(this Scene scene, BehaviourDescriptor move) =>
        scene.Carrier<DoEphemeralBehaviourQuest>(it => it.ephemeralBehaviour = move);

    public static SceneObject RunsTo(this Scene scene, Vector3 place)
    {
        SceneObject quest = scene.Create("Run there", place);
        quest.Add<GoToQuest>(it => (it.target, it.run, it.stoppingDistance) = (quest.Transform, true, 0.4f));
        return quest;
    }

    public static SceneObject TurnsTo(this Scene scene, Transform target) => scene.Carrier<TurnToQuest>(it => it.target = target);
}
