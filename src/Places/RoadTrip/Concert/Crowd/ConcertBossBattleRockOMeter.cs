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

    public void CrowdLikesIt() => SwingTo(dialStartRotation.Z - WholeSwing);

    public void CrowdDoesNotLikeIt() => SwingTo(dialStartRotation.Z);

    protected override void OnStart()
    {
        dialStartRotation = dial!.LocalEulerAngles;
        concertBossBattleManager!.IsConcertActive.Where(static isOn => !isOn).Subscribe(_ => Reset()).AddTo(this);
        concertBossBattleTapActivity!.AudienceScore.Where(static now => now.Score > 0 && now.Score <= Steps * now.Step).Subscribe(now => Show(now.Score, now.Step)).AddTo(this);
    }

    private void Reset()
    {
        dial!.KillTweens();
        dial!.LocalEulerAngles = dialStartRotation;
    }

    /// <summary>To where these points belong, not on from where it is: quick points would leave it behind.</summary>
    private void Show(int score, int step)
    {
        float angle = score * MathF.Max(1, DegreesPerStep / step);
        dial!.KillTweens();
        dial!.RotateLocalTo(dialStartRotation with { Z = dialStartRotation.Z - angle }, DegreesPerSecond, RotateMode.Beyond360).Ease(Ease.Linear).SpeedBased();
    }

    private void SwingTo(float angle)
    {
        dial!.KillTweens();
        dial!.RotateLocalTo(dialStartRotation with { Z = angle }, SecondsToSwing, RotateMode.Beyond360);
    }
}
