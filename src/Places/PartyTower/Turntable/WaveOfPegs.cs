using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// The record player carries so much that it can't give way under a finger. Its pegs hop instead, in a wave that sets out from below
/// the finger.
/// </summary>
internal sealed class WaveOfPegs : Component
{
    public const string PegName = "Peg";

    private const float SecondsPerUnit = 0.03f;
    private const float SecondsOfHop = 0.45f;

    private static readonly Vector3 Height = new(0, 0.55f, 0);

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(finger => SetOut(finger.PressHit.Point.X)).AddTo(this);

    private void SetOut(float from)
    {
        foreach (Transform peg in Transform.Children.Where(static part => part.SceneObject.Name == PegName))
        {
            After.Seconds(MathF.Abs(peg.Position.X - from) * SecondsPerUnit).Subscribe(_ => Hop(peg)).AddTo(this);
        }
    }

    private static void Hop(Transform peg)
    {
        peg.CompleteTweens();
        peg.PunchPosition(Height, SecondsOfHop, vibrato: 3);
    }
}
