/*
 * Builds the hiding part of the zoo: the way home, the hiding activity, the hero's sense, the six
 * places and the limit on surprise guests. AddTo wires them through shared scene events and
 * traits, and Add turns one model into a working hiding place. The models must offer the spots
 * that Add looks up by name.
 */
using Bravonauts.Everyday;
using Bravonauts.Quests;
using quillory.bulkavalorix.FollowTheLeader;

namespace Bravonauts.Places.Zoo;

/// <summary>All places to hide, who hides there, and how one comes home from there.</summary>
internal static class HidingCorner
{
    private const int MostSurprises = 4;

    private static readonly (Model Look, Vector3 Place)[] Places =
    [
        (HidingModels.Bush, new(-16.1f, 0, 2.4f)), (HidingModels.Crate, new(-4.4f, 0, 3.4f)), (HidingModels.Bush, new(-0.3f, 0, 4.1f)),
        (HidingModels.Bush, new(16.9f, 0, 3.2f)), (HidingModels.Crate, new(19.6f, 0, 3.6f)), (HidingModels.Hut, new(22.6f, 0, 3.4f)),
    ];

    private static readonly Figure[] Surprises = [Birds.Duckling, Birds.Pigeon, Animals.Cat with { Size = 0.5f }];

    public static HiddenAnimalsActivity AddTo(Scene scene, MonoActor senser)
    {
        // Made first, because the hiding activity needs it as the target for found animals.
        SceneObject follow = AddFollowing(scene);
        HiddenAnimalsActivity hidden = scene.Create("Hidden animals").Add<HiddenAnimalsActivity>(it =>
            (it.followActivityObject, it.signalSceneEvent, it.animalFoundSceneEvent) = (follow, ZooEvents.SomethingStirs, ZooEvents.AnimalFound));
        // Listens to the same event that the hiding activity raises, which is their only link.
        scene.Create("Animal sense").Add<AnimalSense>(it =>
            (it.hero, it.signalSceneEvent, it.senseEffect) = (senser, ZooEvents.SomethingStirs, Particles.Sparkle.Get<ParticleSystem>()));

        SceneObject inmates = scene.FilterFor(ZooTraits.Inmate);
        // Made once and shared by all places, which spawn their guests from these. The added trait
        // is what the limit below selects its actors by.
        List<MonoActor> surprises =
            [.. Surprises.Select(static figure =>
                CastFigure.Make(figure with { Traits = [.. figure.Traits, ZooTraits.Surprise] }).Get<MonoActor>()!)];
        foreach ((Model look, Vector3 place) in Places)
        {
            Add(scene, look, place, inmates, surprises);
        }

        scene.Create("Too many surprises").Add<DestroyActorQueueActivity>(it =>
        {
            it.objLimit = MostSurprises;
            it.actorSourceObject = scene.SourceOf(ZooTraits.Surprise);
            it.mappings = [new() { destructionParticle = Particles.DustPuff.Get<ParticleSystem>() }];
        });
        return hidden;
    }

    private static void Add(Scene scene, Model look, Vector3 place, SceneObject inmates, List<MonoActor> surprises)
    {
        // Front, Den and Top are names given in HidingModels; renaming one there breaks the
        // lookups here.
        SceneObject made = look.AddTo(scene, place);
        made.AnswerTouch("sfx_leaves", swing: 3);
        Transform front = made.Find("Front")!.Transform;
        SceneObject den = made.Find("Den")!;
        // Pegged animals take over the rotation of the peg, so this half turn decides which way
        // they face.
        den.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        MonoSnapPeg peg = AddPeg(den);
        PeepsOut life = made.Add<PeepsOut>(it => (it.den, it.top) = (peg, made.Find("Top")!.Transform));
        // A guest is spawned at the den, pegged for a moment at the way out and then released for
        // its quest.
        made.Add<HidingPlace>(it =>
        {
            (it.actorFilterObject, it.touchObject, it.hidingSpotPeg) = (inmates, made, peg);
            (it.possibleHiddenActors, it.spawnPosition, it.spawnPointPeg) =
                (surprises, den.Transform, AddPeg(new SceneObject("Way out", made.Transform, new Vector3(0, 0.2f, 0.4f))));
            // One quest serves found animals and surprise guests alike: a jump to the front, then
            // joy.
            SceneObject comesOut = scene.InTurn(scene.Carrier<JumpToQuest>(jump => jump.target = front), scene.Plays(Can.Happy));
            (it.hiddenActorQuestObject, it.spawnedActorQuestObject) = (comesOut, comesOut);
            // A signal makes the place peep; the jack pops when an empty place is tapped and no
            // guest comes.
            it.signalEvent.Call(life, static it => it.Peep());
            it.specialTapReaction.Call(life, static it => it.PopJack());
        });

        // Both pegs are approached from the front spot, so an animal that comes to hide runs there
        // and not into the model.
        MonoSnapPeg AddPeg(SceneObject spot) =>
            spot.Add<MonoSnapPeg>(it => (it.overrideApproachPos, it.allowsProps, it.normalizedSnapDistance) = (front, false, 0));
    }

    /// <summary>Whoever is found, or was put down on the way, goes after the hero with whom the child plays.</summary>
    private static SceneObject AddFollowing(Scene scene)
    {
        // One object carries both the queue and the activity, so it serves as its own target
        // provider and as the object to which found animals are offered.
        SceneObject queue = scene.Create("Way home");
        queue.Add<FollwerQueueTargetProvider>();
        queue.Add<FollowActivity>(it =>
        {
            (it.targetProvider, it.leaderIsLastActiveHero) = (queue, true);
            it.actorSourceObjects = [scene.SourceOf(ZooTraits.Inmate, Traits.Idle)];
        });
        return queue;
    }
}
