using System.Collections;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// In the mush sits a smaller cup, under it a smaller one still, and under the last somebody who says peep. A touch shows it again.
/// </summary>
public sealed class NestedCups : Component
{
    /// <summary>Until one can see through the mess.</summary>
    private const float FirstShow = 1.6f;
    private const float HopSeconds = 0.34f;
    private const float BetweenHops = 0.42f;

    /// <summary>How large each is, and where it waits when it has hopped off.</summary>
    private static readonly (float Size, Vector3 Aside)[] Cups =
        [(0.6f, new(0.78f, 0, 0.2f)), (0.4f, new(0.56f, 0, -0.5f)), (0.27f, new(-0.4f, 0, -0.4f))];

    /// <summary>From the largest to the smallest.</summary>
    [Required] public List<Transform> cups = [];
    [Required] public Transform? chick;

    private Routine? show;

    public static void AddTo(SceneObject mush)
    {
        SceneObject nest = new("Nested cups", mush.Transform);
        nest.AddTouchBox(new Vector3(0, 0.45f, -0.1f), new Vector3(1.7f, 0.9f, 0.9f));
        nest.Add<NestedCups>(it =>
        {
            it.chick = CupParts.Chick.Make(nest.Transform).Transform;
            it.cups = [.. Cups.Select(cup => CupParts.SmallCup.Make(nest.Transform, scale: cup.Size).Transform)];
        });
    }

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ =>
    {
        show?.Stop();
        show = StartRoutine(Show(0));
    }).AddTo(this);

    protected override void OnEnable() => show = StartRoutine(Show(FirstShow));

    private IEnumerator Show(float delay)
    {
        yield return Wait.Seconds(delay);
        for (int i = cups.Count - 1; i >= 0; i--)
        {
            if (cups[i].LocalPosition != Vector3.Zero)
            {
                Hop(cups[i], Vector3.Zero, 0.5f);
            }
        }

        yield return Wait.Seconds(HopSeconds + 0.2f);
        for (int i = 0; i < cups.Count; i++)
        {
            Hop(cups[i], Cups[i].Aside, 0.9f);
            yield return Wait.Seconds(BetweenHops);
        }

        Transform.PlaySound("sfx_tot_peep");
        Hop(chick!, Vector3.Zero, 0.4f);
    }

    private void Hop(Transform who, Vector3 to, float height)
    {
        who.KillTweens();
        Transform.PlaySound("sfx_tot_cup_clinks");
        who.JumpTo(Transform.Position + to, height, HopSeconds);
    }
}
