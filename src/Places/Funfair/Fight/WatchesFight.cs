using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>Who has come for the ferris wheel gets something else to see: shrieks when pumpkins burst, and cheers for each blow.</summary>
public sealed class WatchesFight : Component
{
    private const float LatestReaction = 0.5f;

    /// <summary>From here on somebody hides no hero. It is right before the wheel.</summary>
    private const float BehindHeroes = 1.2f;
    private const float Arena = 7;

    [Required] public JollopCacklorFightController? fightController;
    public Trait? spectatorTrait = Traits.Civilian;
    public BehaviourDescriptor frightBehaviour = Can.FreakOut;
    public List<BehaviourDescriptor> joyBehaviours = [Can.Cheer, Can.Laugh, Can.Happy];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart()
    {
        fightController!.EntranceBombLanded.AsUnitObservable().Merge(fightController.BombLandedStream.AsUnitObservable())
            .Subscribe(_ => LetAll(() => frightBehaviour)).AddTo(this);
        Observable.Merge(fightController.CacklorActivatedStream, fightController.CacklorLandedStream, fightController.HeroAttackStream)
            .Subscribe(_ => MakeRoom()).AddTo(this);
        fightController.CacklorHitStream.Subscribe(_ => LetAll(() => Rng.Pick(joyBehaviours))).AddTo(this);
    }

    private void MakeRoom()
    {
        foreach (IActor actor in castingService.AllActors.Where(actor => actor.HasAll([Traits.Idle, spectatorTrait!])))
        {
            Vector3 place = actor.Place();
            if (place.Z < BehindHeroes && MathF.Abs(place.X) < Arena && Can.GoTo.Run<IGoToBehaviour>(actor).Behaviour is { } walk)
            {
                // Away from the child, whom they would show their backs from then on.
                actor.SuggestBehaviour(castingService, walk, (place with { Z = BehindHeroes + 0.2f }, 0.1f)).OrNothing().Take(1)
                    .SelectMany(_ => Can.TurnTo.SuggestMoveTo(castingService, actor, mainCamera.Transform.Position).Take(1))
                    .Subscribe().AddTo(this);
            }
        }
    }

    private void LetAll(Func<BehaviourDescriptor> react)
    {
        foreach (IActor actor in castingService.AllActors.Where(actor => actor.Has(spectatorTrait)))
        {
            After.Seconds(Rng.Range(0, LatestReaction)).Where(_ => actor.Exists())
                .SelectMany(_ => react().Suggest(castingService, actor)).Subscribe().AddTo(this);
        }
    }
}
