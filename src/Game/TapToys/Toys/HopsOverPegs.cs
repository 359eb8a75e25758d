using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.TapToys;

/// <summary>
/// A little creature on a plate with pegs. A touch sends it hopping to another peg, where it clicks into place; now and then it goes by
/// itself.
/// </summary>
public sealed class HopsOverPegs : Component
{
    private const float Seconds = 0.42f;
    private const float Height = 0.55f;

    /// <summary>Where it can stand, as its parent sees them.</summary>
    public List<Vector3> pegs = [];
    public string click = "sfx_Zbv_brick_click_01";
    public string cry = "sfx_squeak";

    /// <summary>Its own, so that nothing that matters depends on how it hops.</summary>
    private RandomSource dice = null!;
    private SwingTween? squash;
    private Vector3 from;
    private Vector3 to;
    private float passed = Seconds;
    private float turnBefore;
    private float untilNext;
    private bool isHeard;

    protected override void OnStart()
    {
        to = Transform.LocalPosition;
        dice = new RandomSource((long)(Transform.Position.X * 1000));
        untilNext = dice.Range(5f, 14f);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
        {
            Transform.PlaySound(cry);
            Hop(isHeard: true);
        }).AddTo(this);
    }

    protected override void OnUpdate()
    {
        untilNext -= Time.Delta;
        if (untilNext < 0)
        {
            Hop(isHeard: false);
        }

        if (passed < Seconds)
        {
            passed = MathF.Min(Seconds, passed + Time.Delta);
            Move(passed / Seconds);
        }
    }

    /// <summary>Who is touched in the air changes its mind and goes on from there.</summary>
    private void Hop(bool isHeard)
    {
        (from, to, passed) = (Transform.LocalPosition, PickOther(), 0);
        (turnBefore, this.isHeard, untilNext) = (Transform.LocalEulerAngles.Y, isHeard, dice.Range(6f, 16f));
    }

    private Vector3 PickOther()
    {
        int own = pegs.IndexOf(to);
        int other = dice.Range(0, own < 0 ? pegs.Count : pegs.Count - 1);
        return pegs[own >= 0 && other >= own ? other + 1 : other];
    }

    private void Move(float share)
    {
        float arc = 4 * share * (1 - share);
        Transform.LocalPosition = Vector3.Lerp(from, to, share) + new Vector3(0, Height * arc, 0);

        // It looks where it goes, but never away from the child.
        float side = MathF.Sign(to.X - from.X) * -45;
        Transform.LocalEulerAngles = new Vector3(0, turnBefore + Rotations.DeltaAngle(turnBefore, side) * share, 0);
        if (share < 1)
        {
            return;
        }

        squash?.Again();
        squash ??= Transform.PunchScale(new Vector3(0.12f, -0.25f, 0.12f), 0.35f, vibrato: 4);
        if (isHeard)
        {
            Transform.PlaySound(click);
        }
    }
}
