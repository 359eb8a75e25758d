/*
 * Keeps one ball of sand that is shown and hidden again instead of being made anew for each throw.
 * AddTo makes it inactive, Grow hangs it on the hand, FlyTo lets go of it and runs the flight, and
 * Crumble ends it with a burst and a sound before Landed tells the goal. Whether it is held is
 * read from its parent alone, so a throw has to begin with Grow.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// The villain's one boulder: it grows in his hand, flies to somebody's feet and bursts there. Nobody can take it, and nothing is left of it.
/// </summary>
public sealed class SandBoulder : Component
{
    private const float UnitsPerSecond = 8;
    private const float Height = 1.4f;
    private const float DegreesPerSecond = 420;

    private static readonly Model Shape = new("Ball of sand", make =>
    {
        make.IsOffGround = true;
        make.Finish = Finish.Dull;
        make.Ball(0.42f, default, Color.FromHex("E6B568"), low: Color.FromHex("B67C3C"));
        foreach (Vector3 way in Sunflower.OnBall(12))
        {
            make.Ball(0.16f, way * 0.32f, Color.FromHex("EFC47C"), low: Color.FromHex("C48A45"));
        }

        make.Ball(new Vector3(0.09f, 0.03f, 0.09f), new Vector3(0.1f, 0.34f, -0.2f), Bright.Rose, new Vector3(-30, 0, 10));
    });

    /// <summary>In the hand's middle, as the hand sees it.</summary>
    private static readonly Vector3 InHand = new(0, -0.28f, 0.1f);

    [Required] public Transform? hand;

    private readonly Subject<Vector3> landed = new();
    private Routine? motion;

    /// <summary>Where it has burst.</summary>
    public Observable<Vector3> Landed => landed;

    public static SandBoulder AddTo(Scene scene, Transform hand)
    {
        SceneObject made = Shape.AddTo(scene, default(Vector3));
        made.AddTouchBox(default, new Vector3(1.4f));
        made.Add<HeardWhenTouched>();
        made.SetActive(false);
        return made.Add<SandBoulder>(it => it.hand = hand);
    }

    /// <summary>Out of nothing.</summary>
    public void Grow(float seconds)
    {
        // A flight still under way would go on moving the ball after it is back in the hand.
        motion?.Stop();
        Transform.SetParent(hand);
        (Transform.LocalPosition, Transform.LocalScale) = (InHand, new Vector3(0.01f));
        SceneObject.SetActive(true);
        // The hand's own scale is divided out: in a hand of world scale 2 it grows to 0.5, which
        // is size 1 in the world.
        Transform.ScaleTo(1 / hand!.WorldScale.X, seconds).Ease(Ease.OutBack);
    }

    public void FlyTo(Vector3 goal)
    {
        Transform.SetParent(null);
        motion = StartRoutine(Fly(goal));
    }

    /// <summary>Also while it still grows. One that he has thrown flies on.</summary>
    public void Drop()
    {
        if (Transform.Parent == hand)
        {
            Crumble();
        }
    }

    private void Crumble()
    {
        if (SceneObject.ActiveInHierarchy)
        {
            motion?.Stop();
            SandEffects.Burst.Spawn(Transform.Position, Quaternion.Identity);
            Transform.PlaySound("sfx_sand_bursts");
            Transform.SetParent(null);
            SceneObject.SetActive(false);
        }
    }

    private IEnumerator Fly(Vector3 goal)
    {
        Vector3 start = Transform.Position;
        // 12 units take 1.5 seconds. 2 units would take 0.25 and are stretched to 0.4, which also
        // keeps the division below away from zero.
        float seconds = MathF.Max(0.4f, Vector3.Distance(start, goal) / UnitsPerSecond);
        for (float time = 0; time < seconds; time += Time.Delta)
        {
            float share = time / seconds;
            // The added height is zero at both ends and greatest halfway: 4 * 1.4 * 0.5 * 0.5 =
            // 1.4 above the straight line.
            Transform.Position = Vector3.Lerp(start, goal, share) + new Vector3(0, 4 * Height * share * (1 - share), 0);
            Transform.Rotate(new Vector3(DegreesPerSecond * Time.Delta, 0, 0));
            yield return null;
        }

        // The loop ends before share reaches 1, so the last bit of the way is made up here and the
        // burst appears at the goal itself.
        Transform.Position = goal;
        Crumble();
        landed.OnNext(goal);
    }
}
