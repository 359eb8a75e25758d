using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Shows on a dial how much the audience likes what it hears.</summary>
public sealed class ConcertBossBattleRockOMeter : Component
{
    private const float SecondsToSwing = 3;
    private const float WholeSwing = 179;
    private const float DegreesPerSecond = 50;
    private const int DegreesPerStep = 45;
    private const int Steps = 4;

    [Required] public ConcertBossBattleTapActivity? concertBossBattleTapActivity;
    [Required] public ConcertBossBattleManager? concertBossBattleManager;
    [Required] public Transform? dial;

    private Vector3 dialStartRotation;

    /// <summary>How far the dial is from its start, in degrees, and how far it is to go.</summary>
    private float angle;
    private float goal;
    private float speed;

    public void CrowdLikesIt() => (goal, speed) = (WholeSwing, WholeSwing / SecondsToSwing);

    public void CrowdDoesNotLikeIt() => (goal, speed) = (0, WholeSwing / SecondsToSwing);

    protected override void OnStart()
    {
        dialStartRotation = dial!.LocalEulerAngles;
        concertBossBattleManager!.IsConcertActive.Where(static isOn => !isOn).Subscribe(_ => angle = goal = 0).AddTo(this);

        // To where these points belong, not on from where it is: quick points would leave it behind.
        concertBossBattleTapActivity!.AudienceScore.Where(static now => now.Score > 0 && now.Score <= Steps * now.Step)
            .Subscribe(now => (goal, speed) = (now.Score * Math.Max(1, DegreesPerStep / now.Step), DegreesPerSecond)).AddTo(this);
    }

    protected override void OnUpdate()
    {
        angle += Math.Clamp(goal - angle, -speed * Time.Delta, speed * Time.Delta);
        dial!.LocalEulerAngles = dialStartRotation with { Z = dialStartRotation.Z - angle };
    }
}
