using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>Everybody whom its source offers does one of these, whichever he can.</summary>
internal sealed class TargetPracticeTapReactions : Component
{
    [Required] public List<BehaviourDescriptor> reactionDescriptors = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart() => Get<IActorSource>()!.Actors.Subscribe(React).AddTo(this);

    private void React(IActor actor)
    {
        BehaviourDescriptor[] known = [.. reactionDescriptors.Where(reaction => reaction.Run<IPlayOnceBehaviour>(actor).Behaviour != null)];
        if (known.Length > 0)
        {
            Rng.Pick(known).Suggest(castingService, actor).Until(castingService.WhenOwnershipChanged(actor)).Subscribe().AddTo(this);
        }
    }
}
