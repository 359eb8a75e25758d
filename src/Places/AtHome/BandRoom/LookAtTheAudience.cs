/*
 * Turns the heads of actors towards the camera when a dancing or music trait is set, and lets them
 * look around again when one is cleared.
 */
using R3;

namespace Bravonauts.Places.AtHome;

/// <summary>Who dances or makes music does it for the child.</summary>
public sealed class LookAtTheAudience : Component
{
    private static readonly Trait[] Performing = [Traits.Dancing, .. Traits.MakingMusic];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// The first report of a trait is skipped, so a head is left alone until something changes.
    /// </summary>
    protected override void OnStart() => castingService.ActorsWithComponent<IUltimateLookingController>(allNonNull: true)
        .Subscribe(pair => Observable.Merge(Performing.Select(trait => pair.Actor.GetTrait(trait).Skip(1)))
            .Until(pair.Actor.OnDestroyed)
            .Subscribe(isPerforming => Turn(pair.Component!, isPerforming))
            .AddTo(this))
        .AddTo(this);

    private void Turn(IUltimateLookingController head, bool isPerforming)
    {
        if (isPerforming)
        {
            // The position is read once, when the performance begins.
            head.SetPointOfInterestIndefinitely(mainCamera.Transform.Position);
        }
        else
        {
            head.LookAround();
        }
    }
}
