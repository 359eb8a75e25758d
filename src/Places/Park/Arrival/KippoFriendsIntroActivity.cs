using R3;

namespace Bravonauts.Places.Park;

/// <summary>
/// A quieter welcome, for a place that has no other: friends stand there already, look at the child, wave in turn, and go their ways in turn.
/// In the park they come flying instead, see <see cref="KippoAndFriendsNewIntroActivity"/>.
/// </summary>
public sealed class KippoFriendsIntroActivity : Activity
{
    private const float LookAtDuration = 12;
    private const float InitialWaveDelay = 1.75f;
    private const float DelayBetweenWaves = 0.66f;
    private const float InitialJumpDelay = 1.5f;
    private const float DelayBetweenJumps = 2;

    [Required] public List<PeggedMonoActorVo> peggedActors = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart()
    {
        for (int i = 0; i < peggedActors.Count; i++)
        {
            PeggedMonoActorVo entry = peggedActors[i];
            Stay stay = TakeIn(entry.MonoActor!);
            stay.Activate(entry.Behaviours);
            if (entry.MonoSnapPeg is { } peg && peg.PegActor(entry.MonoActor!, entry.Anchor, matchRotation: true))
            {
                stay.Undo(peg.UnpegActor);
            }

            entry.MonoActor!.GetActorComponent<IUltimateLookingController>()?.SetTemporaryObjectOfInterest(mainCamera.Transform, LookAtDuration);
            After.Seconds(InitialWaveDelay + DelayBetweenWaves * i).SelectMany(_ => Can.Wave.Play(entry.MonoActor!)).Subscribe().AddTo(stay);
            After.Seconds(InitialWaveDelay + InitialJumpDelay + DelayBetweenJumps * i).Subscribe(_ => ReleaseAnActor(entry, stay)).AddTo(stay);
        }
    }

    /// <summary>Whoever is not wanted where he was to go is simply free.</summary>
    private static void ReleaseAnActor(PeggedMonoActorVo entry, Stay stay)
    {
        if (entry.OfferToActivity?.Get<IOfferableActivity>()?.Offer(entry.MonoActor!) == true)
        {
            return;
        }

        stay.Free();
        if (entry.ReleaseLocation is { } place)
        {
            entry.MonoActor!.GetActorComponent<IAnchoringComponent>()!.SetPosition(place.Position, "base");
        }
    }
}
