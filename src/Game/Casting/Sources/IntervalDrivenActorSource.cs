/*
 * Offers and at once withdraws each actor of the cast on every beat.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>Offers everybody for a moment, again and again.</summary>
public sealed class IntervalDrivenActorSource : LiveActorSource
{
    /// <summary>Seconds.</summary>
    public float interval = 1;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        // Shared, so that actors who join later fall in with the running beat.
        Observable<Unit> beat = Every.Seconds(interval).Share();
        castingService.FromEachActor(actor => beat.Select(_ => actor)).Subscribe(Pulse).AddTo(this);
    }
}
