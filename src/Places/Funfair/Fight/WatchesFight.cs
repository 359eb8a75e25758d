using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>Who has come for the ferris wheel gets something else to see: shrieks when pumpkins burst, and cheers for each blow.</summary>
public sealed class WatchesFight : Component
{
    private const float LatestReaction = 0.5f;

    [Required] public JollopCacklorFightController? fightController;
    public Trait? spectatorTrait = Traits.Civilian;
    public BehaviourDescriptor frightBehaviour = Can.FreakOut;
    public List<BehaviourDescriptor> joyBehaviours = [Can.Cheer, Can.Laugh, Can.Happy];

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        fightController!.EntranceBombLanded.AsUnitObservable().Merge(fightController.BombLandedStream.AsUnitObservable()).Subscribe(_ => LetAll(() => frightBehaviour)).AddTo(this);
        fightController.CacklorHitStream.Subscribe(_ => LetAll(() => Rng.Pick(joyBehaviours))).AddTo(this);
    }

    private void LetAll(Func<BehaviourDescriptor> react)
    {
        foreach (IActor actor in castingService.AllActors.Where(actor => actor.Has(spectatorTrait)))
        {
            After.Seconds(Rng.Range(0, LatestReaction)).Where(_ => actor.Exists()).SelectMany(_ => react().Suggest(castingService, actor)).Subscribe().AddTo(this);
        }
    }
}
