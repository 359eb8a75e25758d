using R3;

namespace Bravonauts.Places.Park;

/// <summary>Somebody who stands on his spot when the child arrives, and where he goes afterwards.</summary>
[Authored]
public sealed class PeggedMonoActorVo
{
    [Required] public MonoActor? monoActor;

    /// <summary>Without one he stands where he is.</summary>
    public MonoSnapPeg? monoSnapPeg;
    public string anchor = "base";

    /// <summary>What he does until he is let go.</summary>
    public SimpleBehavioursActivactor behaviours = new();

    /// <summary>Carries the <see cref="IOfferableActivity"/> that gets him.</summary>
    public SceneObject? offerToActivity;

    /// <summary>Or he is put down here.</summary>
    public Transform? releaseLocation;
}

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
            Stay stay = TakeIn(entry.monoActor!);
            stay.Activate(entry.behaviours);
            if (entry.monoSnapPeg is { } peg && peg.PegActor(entry.monoActor!, entry.anchor, matchRotation: true))
            {
                stay.Undo(peg.UnpegActor);
            }

            entry.monoActor!.GetActorComponent<IUltimateLookingController>()?.SetTemporaryObjectOfInterest(mainCamera.Transform, LookAtDuration);
            After.Seconds(InitialWaveDelay + DelayBetweenWaves * i).SelectMany(_ => Can.Wave.Play(entry.monoActor!)).Subscribe().AddTo(stay);
            After.Seconds(InitialWaveDelay + InitialJumpDelay + DelayBetweenJumps * i).Subscribe(_ => ReleaseAnActor(entry, stay)).AddTo(stay);
        }
    }

    /// <summary>Whoever is not wanted where he was to go is simply free.</summary>
    private static void ReleaseAnActor(PeggedMonoActorVo entry, Stay stay)
    {
        if (entry.offerToActivity?.Get<IOfferableActivity>()?.Offer(entry.monoActor!) == true)
        {
            return;
        }

        stay.Free();
        if (entry.releaseLocation is { } place)
        {
            entry.monoActor!.GetActorComponent<IAnchoringComponent>()!.SetPosition(place.Position, "base");
        }
    }
}
