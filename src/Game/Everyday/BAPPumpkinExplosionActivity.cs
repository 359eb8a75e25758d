/*
 * Keeps lists of the villains and holders that their sources currently offer, and listens for taps
 * on each pumpkin offered. A tap leads to Touch, which finds the holder, borrows the pumpkin, lets
 * the villains laugh, bursts it and finally frightens the holder. If the pumpkin can't be
 * borrowed, nothing of this happens. Burst needs the pumpkin to be still there, because the
 * particles start at its place.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Everyday;

/// <summary>
/// A tap bursts a pumpkin all over the screen. Villains find that funny; who held the pumpkin does not.
/// </summary>
public sealed class BAPPumpkinExplosionActivity : BusyActivity
{
    private const int FewestSplats = 8;
    /// <summary>
    /// The upper bound is not reached: with 8 and 10, eight or nine images are asked for.
    /// </summary>
    private const int MostSplats = 10;

    /// <summary>Carries the <see cref="IConfigurableSplatterCanvas"/>.</summary>
    [Required] public SceneObject? splatterCanvas;

    /// <summary>A villain sees the joke after so many seconds at the latest.</summary>
    public float reactionDelay = 0.5f;
    /// <summary>
    /// Only for a tapped actor with this trait is a holder looked for; for others nobody freaks
    /// out.
    /// </summary>
    public Trait? pumpkinTrait = Traits.Pumpkin;
    [Required] public TraitBasedActorSource? pumpkinActorSource;
    [Required] public TraitBasedActorSource? cacklorActorSource;

    /// <summary>Those who are frightened when a pumpkin bursts in their hands.</summary>
    [Required] public TraitBasedActorSource? holdingPumpkinActorSource;

    /// <summary>The template of the burst.</summary>
    public ParticleSystem? particles;
    /// <summary>
    /// An empty name here or in the next field means that this sound is left out.
    /// </summary>
    public string cacklorLughSG = "";
    public string pumpkinSG = "";
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Laugh;
    public BehaviourDescriptor freakOutBehaviourDescriptor = Can.FreakOut;

    private readonly List<IActor> villains = [];
    private readonly List<IActor> holders = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    private IConfigurableSplatterCanvas splatters = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnWake() => splatters = splatterCanvas!.Get<IConfigurableSplatterCanvas>()!;

    protected override void OnStart()
    {
        cacklorActorSource!.WhileGiven(this, villain => Listed(villains, villain));
        holdingPumpkinActorSource!.WhileGiven(this, holder => Listed(holders, holder));
        pumpkinActorSource!.WhileGiven(this, pumpkin => pumpkin.Clicks().Subscribe(_ => Touch(pumpkin)));
    }

    /// <summary>
    /// The returned handle takes the actor off the list again once the source withdraws it.
    /// </summary>
    private static IDisposable Listed(List<IActor> list, IActor actor)
    {
        list.Add(actor);
        return Disposable.Create(() => list.Remove(actor));
    }

    private void Touch(IActor pumpkin)
    {
        // Once it is ours nobody holds it any more.
        IActor? holder = pumpkin.Has(pumpkinTrait) ? holders.Find(actor => actor.Holds(pumpkin)) : null;
        if (Borrow(pumpkin, UrgencyLevel.High) == null)
        {
            return;
        }

        // Goes through a copy, since borrowing a villain may make its source withdraw it, and a
        // list that changes during foreach throws.
        foreach (IActor villain in villains.ToArray())
        {
            React(villain, celebrateBehaviourDescriptor, Rng.Range(0, reactionDelay));
        }

        Burst(pumpkin);
        if (holder != null)
        {
            React(holder, freakOutBehaviourDescriptor, 0);
        }
    }

    /// <summary>
    /// Whoever can't be borrowed is passed over. A delay of 0 skips the timer, so the holder starts
    /// at once, while each villain draws a wait of its own, by default up to half a second. The
    /// actor is given back when the reaction is over.
    /// </summary>
    private void React(IActor actor, BehaviourDescriptor reaction, float delay) =>
        Borrow(actor)?.FreeAfter((delay > 0 ? After.Seconds(delay) : Observable.Return(Unit.Default)).SelectMany(_ => reaction.Play(actor)));

    private void Burst(IActor pumpkin)
    {
        particles?.Spawn(pumpkin.Place("default"), Quaternion.Identity).Play();
        foreach (string sound in (ReadOnlySpan<string>)[cacklorLughSG, pumpkinSG])
        {
            if (sound != "")
            {
                audioService.PlaySoundGroup(sound, Transform.Position);
            }
        }

        // Must follow the particles, which read the pumpkin's position.
        pumpkin.DestroyIt();
        // The images start to show only on Subscribe. Once they run, they slide away by
        // themselves, even if this wait is cut off.
        splatters.ShowSplatter(FewestSplats, MostSplats).Subscribe().AddTo(this);
    }
}
