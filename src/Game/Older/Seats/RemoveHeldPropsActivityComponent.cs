using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Hands;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Whoever comes to the activity beside it has certain hands free: what it held is gone, in a puff if one wants. To let it drop its things
/// instead, set what the activity keeps: <see cref="Activity.persistentBehavioursHelper"/>.
/// </summary>
public sealed class RemoveHeldPropsActivityComponent : Component
{
    /// <summary>What is on such pegs goes. All else stays.</summary>
    public List<PegType> blacklistPegs = [];

    /// <summary>Otherwise it vanishes without a sound, too.</summary>
    public bool useDestructionParticle;
    public ParticleSystem? destructionParticle;
    public string destructionSound = "cloud_puff";

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject(Optional = true)]
    private readonly IActorCache? actorCache;

    protected override void OnStart() => Get<IComposableActivity>()!.Actors.Subscribe(FreeHands).AddTo(this);

    private void FreeHands(IActor actor)
    {
        foreach (IActor thing in HeldOnListedPegs(actor))
        {
            Vector3 place = thing.Place("hold");
            if (InFlight.Take(castingService, thing) is { } taken)
            {
                if (useDestructionParticle)
                {
                    destructionParticle?.Burst(place, Quaternion.Identity);
                    audioService.TriggerCustomEvent(destructionSound, Transform);
                }

                taken.PutAway(actorCache);
            }
        }
    }

    private IActor[] HeldOnListedPegs(IActor actor) => [.. actor.GetActorComponent<NewActorInventoryActivity>()?.HoldInventory.Values
        .Where(slot => slot.SnapPeg.GetPegType is { } type && blacklistPegs.Contains(type))
        .Select(static slot => slot.HeldActor.Value).OfType<IActor>() ?? []];
}
