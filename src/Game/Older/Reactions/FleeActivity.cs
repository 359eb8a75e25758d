using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Whoever the source beside it gives starts, and runs off over the nearer edge of the picture. Who floats first throws away what carries it.
/// Who comes back by itself is the business of <see cref="InView.BackIntoPicture"/> and its like.
/// </summary>
public sealed class FleeActivity : BusyActivity, ITraitQueryable
{
    private const float LongestDelay = 0.5f;
    private const float RadiusOfGoal = 2;

    /// <summary>Beyond the edge, as a share of the picture's width.</summary>
    private const float Beyond = 0.5f;

    /// <summary>Nobody else can have it meanwhile, so this must end whatever happens.</summary>
    private const float LongestFlight = 8;

    public BehaviourDescriptor startleBehaviourDescriptor = Can.FreakOut;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor throwAwayBehaviourDescriptor = Can.Do("ThrowAway");
    public SimpleBehavioursActivactor simpleBehaviours = new();
    public Trait? floatingTrait = Traits.Floating;
    public Trait? inAirTrait = Traits.InAir;

    /// <summary>On which it holds what could carry it.</summary>
    public List<PegType> blockPegs = [PegTypes.Hand];

    /// <summary>What it shows others, who decide by that whether it may have somebody.</summary>
    public ActivityTraits activityTraits = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override PropMoves AllowedPropMoves => PropMoves.All;

    protected override void OnStart()
    {
        // All start together.
        float delay = Rng.Range(0, LongestDelay);
        Get<IActorSource>()!.Actors.SelectMany(actor => After.Seconds(delay).Select(_ => actor)).Subscribe(Frighten).AddTo(this);
    }

    private void Frighten(IActor actor)
    {
        if (actor.Has(floatingTrait) && !Has(actor) && throwAwayBehaviourDescriptor.Run<IThrowAwayBehaviour>(actor).Behaviour is { } throwAway)
        {
            blockPegs.ForEach(hand => actor.SuggestBehaviour(CastingService, throwAway, (hand, false)).OrNothing().Subscribe().AddTo(this));
            startleBehaviourDescriptor.Suggest(CastingService, actor).Subscribe().AddTo(this);
        }

        if (!actor.Has(inAirTrait) && Borrow(actor, UrgencyLevel.High) is { } stay)
        {
            stay.Activate(simpleBehaviours);
            stay.FreeAfter(startleBehaviourDescriptor.Play(actor)
                .SelectMany(_ => goToBehaviourDescriptor.GoTo(actor, WayOut(actor.Place()), RadiusOfGoal))
                .Merge(After.Seconds(LongestFlight)));
        }
    }

    private Vector3 WayOut(Vector3 place)
    {
        Vector3 seen = mainCamera.WorldToViewport(place);
        return mainCamera.ViewportToWorld(seen with { X = seen.X < 0.5f ? -Beyond : 1 + Beyond });
    }
}
