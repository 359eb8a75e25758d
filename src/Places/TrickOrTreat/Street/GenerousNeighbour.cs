using Bravonauts.Areas;
using Bravonauts.Everyday;
using Bravonauts.Quests;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>A door before which everybody with empty hands gets something sweet. Knock there, and a hero comes for it.</summary>
internal static class GenerousNeighbour
{
    /// <summary>More would only lie about: three on the table, and one for each hand.</summary>
    private const int MostSweets = 12;

    /// <param name="doorstep">Where one has to stand.</param>
    public static void AddTo(Scene scene, SceneObject house, Vector3 doorstep)
    {
        SceneObject hands = scene.Carrier<TraitBasedActorFilter>(who => (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Humanoid], [Traits.Dragged]));
        SceneObject giving = scene.Create("Generous neighbour");
        giving.Add<OfferableQuestDriverActivity>(it =>
            (it.actorFilterObject, it.rootQuestObject) = (hands, scene.Carrier<ChainedQuests>(chain => chain.quests =
        [
            scene.Carrier<HoldRandomSpawnedActorQuest>(sweet =>
                sweet.actorToHoldPrefabs = [.. Sweets.All.Select(static model => Sweets.Make(model).Get<MonoActor>()!)]),
            scene.Carrier<DoEphemeralBehaviourQuest>(thanks => thanks.ephemeralBehaviour = Can.Happy),
        ])));
        SceneObject step = new("Doorstep", giving.Transform, doorstep + new Vector3(0, 1, 0)) { Layer = Layers.IgnoreRays };
        MonoArea area = step.Add<MonoArea>(it =>
            it.areaCollider = step.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2.2f, 2.5f, 2.4f), true)));
        giving.Add<CandyOfferer>(it =>
        {
            it.offerableActivityObject = giving;
            it.area = area;
            it.actorFilterObject = hands;
            it.cooldown = 4;
            it.heldActorFilterObject = scene.FilterFor(Traits.Thing);
        });
        house.Add<CallsForSweets>(it => it.doorstep = scene.Point(doorstep));
    }

    /// <summary>To be called once in a scene: old sweets make room for new ones.</summary>
    public static void KeepFew(Scene scene) => scene.Create("Old sweets").Add<DestroyActorQueueActivity>(it =>
    {
        it.objLimit = MostSweets;
        it.actorSourceObject = scene.SourceOf(Traits.Candy);
        it.mappings = [new TraitToDestructionParticleMapping { destructionParticle = Particles.Sparkle.Get<ParticleSystem>() }];
    });
}

/// <summary>Whoever knocks at this house sends the nearest hero who has a hand free to its door.</summary>
public sealed class CallsForSweets : Activity
{
    private const float ArrivalRadius = 0.3f;

    [Required] public Transform? doorstep;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Call()).AddTo(this);

    private void Call()
    {
        IActor? hero = CastingService.AllActors.Where(static actor => actor.Has(Traits.Hero) && actor.Has(Traits.Idle)
            && !actor.Has(Traits.HoldingItem)).Nearest(doorstep!.Position);
        if (hero != null && Borrow(hero) is { } stay)
        {
            stay.FreeAfter(Can.GoTo.Arrive(hero, doorstep.Position, ArrivalRadius));
        }
    }
}
