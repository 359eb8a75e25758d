/*
 * Halves the flight's top speed while it is switched on and listens for presses that land on the
 * bubble. Activate stores the bubble and clears the count, then OnActive sets up the slowdown, the
 * trait and the listening, all tied to the same disposable work. Each hit plays a sound and swells
 * the bubble, until the last one destroys it and calls Stop.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Caught in a soap bubble: flies on at half speed until the child has tapped the bubble often enough.</summary>
public sealed class InfiniteFlyingBubbleBehaviourSo : BehaviourSo<InfiniteFlyingBubbleBehaviour, InfiniteFlyingBubbleBehaviourSo>
{
    /// <summary>Chance chooses one when it pops.</summary>
    public ParticleSystem[] burstParticleSystems = [];
    public Trait? traitToAdd;

    /// <summary>One for each tap; the last one pops it.</summary>
    public string[] bubbleTapSounds = ["sfx_boing_small", "sfx_boing_small", "sfx_boing", "sfx_balloon_pop"];
    public string hummeraVOPopSound = "vo_Zbv_hummera_laugh_haha";
    public string hummeraVOEnterBubbleSound = "vo_Zbv_hummera_enter_bubble";

    protected override void Register(IActor actor, InfiniteFlyingBubbleBehaviour behaviour) =>
        actor.AddBehaviour<ITargetedBehaviour<Transform, bool>>(behaviour);
}

public sealed class InfiniteFlyingBubbleBehaviour(IActor actor, InfiniteFlyingBubbleBehaviourSo settings)
    : SwitchedBehaviour<InfiniteFlyingBubbleBehaviourSo>(actor, settings), ITargetedBehaviour<Transform, bool>
{
    private const int TapsToPop = 4;

    /// <summary>From the middle, for a bubble of size 1.</summary>
    private const float ReachOfTaps = 5;
    private const float SecondsOfSwelling = 0.4f;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Transform? bubble;
    private int taps;

    /// <summary>
    /// The fields are set before switching on, because the presses heard from then on read them.
    /// </summary>
    public bool Activate(Transform target)
    {
        (bubble, taps) = (target, 0);
        return SwitchOn();
    }

    protected override void OnActive(CompositeDisposable work)
    {
        IInfiniteFlyingComponent flight = Need<IInfiniteFlyingComponent>();
        flight.SetMaxSpeed(flight.MaxSpeed / 2);
        // Doubles the top speed as it is at the end instead of restoring a remembered one: 10
        // becomes 5 and then 10 again, but if somebody sets 6 meanwhile, it ends at 12.
        work.Add(Disposable.Create(() => flight.SetMaxSpeed(flight.MaxSpeed * 2)));
        Actor.Mark(Settings.traitToAdd, work);
        mainCamera.Stage.Get<Pointers>().Presses.Where(finger => IsHit(finger.Position)).Subscribe(_ => Tap()).AddTo(work);
    }

    private bool IsHit(Vector2 finger)
    {
        // The bubble may be gone while presses still come in; they then count as misses.
        if (!bubble.Exists())
        {
            return false;
        }

        Vector3 place = mainCamera.ScreenToWorld(new Vector3(finger, -mainCamera.Transform.Position.Z)) with { Z = 0 };
        // The reach grows with the bubble: at a scale of 1.2 a press counts up to 6 units from its
        // middle.
        return Vector3.Distance(place, bubble!.Position) <= ReachOfTaps * bubble.LocalScale.X;
    }

    private void Tap()
    {
        ISoundComponent voice = Need<ISoundComponent>();
        if (taps == 0)
        {
            voice.PlaySoundGroup(Settings.hummeraVOEnterBubbleSound, null, follow: true);
        }

        // Read before the count goes up, so the first tap plays entry 0. With a shorter list the
        // later taps are silent but still count.
        if (taps < Settings.bubbleTapSounds.Length)
        {
            audioService.PlaySoundGroup(Settings.bubbleTapSounds[taps], bubble!.Position);
        }

        if (++taps == TapsToPop)
        {
            voice.PlaySoundGroup(Settings.hummeraVOPopSound, null, follow: true);
            Pop();
            return;
        }

        Swell(bubble!);
    }

    private static void Swell(Transform bubble)
    {
        // Starts from the size at the moment of the tap. Three finished swells take a scale of 1
        // to 1.2 * 1.2 * 1.2 = 1.728, and the film's alpha from 1 to about 0.61.
        bubble.ScaleTo(bubble.LocalScale * 1.2f, SecondsOfSwelling).Ease(Ease.OutBounce);
        if (bubble.SceneObject.Get<SpriteRenderer>() is { } film)
        {
            film.FadeTo(film.color.A * 0.85f, SecondsOfSwelling);
        }
    }

    private void Pop()
    {
        // Without any burst to choose from, the bubble just vanishes.
        if (Settings.burstParticleSystems.Length > 0)
        {
            Rng.Pick(Settings.burstParticleSystems).Burst(bubble!.Position, Quaternion.Identity);
        }

        bubble!.SceneObject.DestroyAfter(0.05f);
        Stop();
    }
}
