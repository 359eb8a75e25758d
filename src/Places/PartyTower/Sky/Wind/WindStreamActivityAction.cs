using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Blows a flyer along its axis and lets it go at its end.</summary>
public sealed class WindStreamActivityAction : WindActivityAction
{
    /// <summary>Units a second.</summary>
    public float speed;
    public Ease easing = Ease.OutQuad;

    /// <summary>How far it blows.</summary>
    public float distanceFromCenter;
    public string windStreamSoundGroup = "sfx_Zbv_phpt_balloonhunt_windy_gust";

    [Inject]
    private readonly IAudioService audioService = null!;

    private Vector3 End => new(0, distanceFromCenter, 0);

    protected override Observable<Unit> Carry(IActor actor) => Cold.Defer(() =>
    {
        TakeAlong(actor);
        Steer(actor, () => Transform.ToWorldPoint(End), headFirst: false);
        audioService.PlaySoundGroup(windStreamSoundGroup, Transform.Position);
        return MoveLocally(actor, End, speed, easing);
    });
}
