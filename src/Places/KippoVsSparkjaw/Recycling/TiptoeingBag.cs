/*
 * Moves a bag two steps towards its bin when it is tapped, waits, and takes it back by the same
 * way. Answer lets one outing run at a time; SneakOff does the whole outing and calls Sneak once
 * for each direction. The sack and the feet are parts of the bag found by name at the start, so
 * the bag's model has to keep the names Sack and Foot.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// A bag that would like to go into its bin, but nobody must know. Tapped, it tiptoes two steps towards it and drops as if nothing had
/// happened. Once it feels unobserved, it sneaks back.
/// </summary>
public sealed class TiptoeingBag : Component
{
    private const int Steps = 2;
    private const float StepLength = 0.42f;
    private const float SecondsOfStep = 0.32f;
    private const float SecondsOfInnocence = 2.2f;
    private const float Tiptoe = 0.2f;
    private const float Sway = 9;

    [Required] public Transform? bin;

    private readonly List<Transform> feet = [];
    private Transform sack = null!;
    private bool isSneaking;

    /// <param name="home">Where it lies when nobody has touched it.</param>
    internal static void AddTo(Scene scene, RubbishKind kind, Vector3 home, Transform bin)
    {
        SceneObject bag = RecyclingBins.Bag(kind).AddTo(scene, home);
        bag.AddTouchBox(new Vector3(0, 0.45f, 0), new Vector3(0.9f, 0.95f, 0.8f));
        bag.Add<TiptoeingBag>(it => it.bin = bin);
    }

    protected override void OnStart()
    {
        sack = SceneObject.Find("Sack")!.Transform;
        feet.AddRange(Transform.Children.Where(part => part.SceneObject.Name == "Foot"));
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Answer()).AddTo(this);
    }

    private void Answer()
    {
        if (isSneaking)
        {
            // Caught in the act.
            Transform.PlaySound("sfx_squeak");
            return;
        }

        // Set before the routine starts and cleared only at its end, so a tap during the pause or
        // on the way back just squeaks.
        isSneaking = true;
        StartRoutine(SneakOff());
    }

    private IEnumerator SneakOff()
    {
        // Height is dropped so that the bag stays on the ground. The way is worked out once and
        // then negated, so two steps of 0.42 lead 0.84 out and the same 0.84 home.
        Vector3 way = ((bin!.Position - Transform.Position) with { Y = 0 }).Normalized() * StepLength;
        yield return StartRoutine(Sneak(way));
        yield return Wait.Seconds(SecondsOfInnocence);
        yield return StartRoutine(Sneak(-way));
        isSneaking = false;
    }

    private IEnumerator Sneak(Vector3 step)
    {
        Transform.PlaySound("sfx_squeak");
        yield return sack.MoveLocalTo(new Vector3(0, Tiptoe, 0), 0.16f).Ease(Ease.OutBack);
        for (int i = 0; i < Steps; i++)
        {
            int side = i % 2 == 0 ? 1 : -1;
            // The feet take turns. There must be at least one, as the remainder of a division by
            // zero throws.
            Transform foot = feet[i % feet.Count];
            Transform.PlaySound("sfx_Zbv_swish_small");
            foot.JumpTo(foot.Position + step, 0.12f, SecondsOfStep).Ease(Ease.InOutSine);
            sack.RotateLocalTo(new Vector3(0, 0, side * Sway), SecondsOfStep / 2).Ease(Ease.InOutSine);
            // Only this move is waited for. The foot's jump takes as long and the sway half as
            // long, so all have ended before the next step.
            yield return Transform.MoveTo(Transform.Position + step, SecondsOfStep).Ease(Ease.InOutSine);
        }

        sack.RotateLocalTo(Vector3.Zero, 0.12f);
        yield return sack.MoveLocalTo(Vector3.Zero, 0.14f).Ease(Ease.InQuad);
        Transform.PlaySound("sfx_land");
        sack.PunchScale(new Vector3(0.14f, -0.2f, 0.14f), 0.4f, vibrato: 5);
    }
}
