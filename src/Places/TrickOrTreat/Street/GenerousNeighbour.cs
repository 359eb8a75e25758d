using Bravonauts.Areas;
using Bravonauts.Everyday;
using Bravonauts.Quests;
using Bravonauts.SceneServices;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>A door before which everybody with empty hands gets something sweet.</summary>
internal static class GenerousNeighbour
{
    /// <summary>More would only lie about: three on the table, and one for each who strolls.</summary>
    private const int MostSweets = 9;

    /// <param name="doorstep">Where one has to stand.</param>
    public static void AddTo(Scene scene, Vector3 doorstep)
    {
        SceneObject hands = scene.Carrier<TraitBasedActorFilter>(who => (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Humanoid], [Traits.Dragged]));
        SceneObject giving = scene.Create("Generous neighbour");
        giving.Add<OfferableQuestDriverActivity>(it => (it.actorFilterObject, it.rootQuestObject) = (hands, scene.Carrier<ChainedQuests>(chain => chain.quests =
        [
            scene.Carrier<HoldRandomSpawnedActorQuest>(sweet => sweet.actorToHoldPrefabs = [.. Sweets.All.Select(static model => Sweets.Make(model).Get<MonoActor>()!)]),
            scene.Carrier<DoEphemeralBehaviourQuest>(thanks => thanks.ephemeralBehaviour = Can.Happy),
        ])));
        SceneObject step = new("Doorstep", giving.Transform, doorstep + new Vector3(0, 1, 0)) { Layer = Layers.IgnoreRays };
        MonoArea area = step.Add<MonoArea>(it => it.areaCollider = step.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2.2f, 2.5f, 2.4f), true)));
        giving.Add<CandyOfferer>(it =>
        {
            (it.offerableActivityObject, it.area, it.actorFilterObject) = (giving, area, hands);
            it.heldActorFilterObject = scene.FilterFor(Traits.Thing);
        });
        scene.Create("Old sweets").Add<DestroyActorQueueActivity>(it =>
        {
            it.objLimit = MostSweets;
            it.actorSourceObject = scene.SourceOf(Traits.Candy);
            it.mappings = [new TraitToDestructionParticleMapping { destructionParticle = Particles.Sparkle.Get<ParticleSystem>() }];
        });
    }
}
