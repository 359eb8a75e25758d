/*
 * Listens to the cast and plays dance moves on the animator of each actor while its Dancing trait
 * is on. The moves wait for a beat counted from the last music toggle.
 */
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Cast;
using Bravonauts.PlaySets.AtHome;
using R3;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>Whoever is marked as dancing dances to the beat, one dance after the other. Everybody begins with another one.</summary>
public sealed class KeepsDancing : Component
{
    private const float DanceSeconds = 4;

    private static readonly Move[] Steps = [Dances.Bounce, Dances.Sway, Dances.Twist];

    /// <summary>
    /// Has to be set before OnStart, which subscribes to it unchecked.
    /// </summary>
    public DanceActivity? disco;

    private float startedAt;
    private int dancers;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        disco!.MusicToggled.Subscribe(_ => startedAt = Time.Now).AddTo(this);
        castingService.ActorsWithComponent<IAnimatorComponent>(allNonNull: true).Subscribe(pair => Watch(pair.Actor, pair.Component!.Animator)).AddTo(this);
    }

    private void Watch(IActor actor, Animator body)
    {
        // Each actor starts one step further: Bounce, Sway, Twist, then Bounce again for the
        // fourth. The index is kept when dancing stops, so the next dance carries on from there.
        int next = dancers++;
        // Switch drops the running timer on each change of the trait, so the empty stream ends the
        // dancing.
        actor.GetTrait(Traits.Dancing)
            .Select(isDancing => isDancing ? After.Seconds(SecondsToBeat()).SelectMany(_ => Every.Seconds(DanceSeconds).StartWith(Unit.Default)) : Observable.Empty<Unit>())
            .Switch()
            .Until(actor.OnDestroyed)
            .Subscribe(_ => body.SetTrigger(Steps[next++ % Steps.Length].Start))
            .AddTo(this);
        actor.GetTrait(Traits.Dancing).Skip(1).Where(isDancing => !isDancing).Until(actor.OnDestroyed).Subscribe(_ => body.SetTrigger(Move.StopEmotions)).AddTo(this);
    }

    /// <summary>
    /// With a beat of 0.5 and 1.2 seconds gone, 0.3 remain. Exactly on a beat it waits a whole one.
    /// </summary>
    private float SecondsToBeat() => DiscoLights.BeatSeconds - (Time.Now - startedAt) % DiscoLights.BeatSeconds;
}
