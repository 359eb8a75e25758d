/*
 * Builds a snow-clad pine with a heap beside it and lets it act when touched. AddTo puts up the
 * model, heap and touch box, then adds the component, whose OnStart finds the parts by the names
 * "Tree" and "Gown" and listens for touches. A touch goes to Blush, which starts Undress unless it
 * is running already. That routine moves tree and gown separately and brings both home, ready for
 * the next touch.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>A pine in a dressing gown of snow. Touched, it stands there without it, squeaks, and hops behind a heap to dress.</summary>
public sealed class ShyPine : Component
{
    /// <summary>
    /// Long enough for the gown to shrink unawaited: 0.3 of delay and 0.5 of shrinking make 0.8, so
    /// it has vanished before it grows again.
    /// </summary>
    private const float SecondsToDress = 1.3f;

    private static readonly Vector3 BehindHeap = new(1.5f, 0, 0.9f);

    private static readonly Model Look = new("Shy pine", make =>
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.8f;
        make.Part("Tree", default, tree =>
        {
            tree.Finish = Finish.Dull;
            tree.Detail = 0.8f;
            tree.Can(0.17f, 0.6f, default, Calm.Bark);
            for (int i = 0; i < 3; i++)
            {
                // Three tiers, each narrower and higher: radii 0.98, 0.74 and 0.5 at heights 0.42,
                // 1.14 and 1.86. The last ends at 3.06, below the gown's tip at 3.25.
                float radius = 0.98f - i * 0.24f;
                tree.Turned([new(0, 0.16f), new(radius * 0.75f, 0.1f), new(radius, 0), new(radius * 0.94f, 0.14f),
                    new(radius * 0.4f, 0.72f), new(0, 1.2f)], new Vector3(0, 0.42f + i * 0.72f, 0), Color.FromHex("5FB08F"), round: 0.12f,
                    low: Color.FromHex("3F8A83"));
            }

            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                tree.Finish = Finish.Shiny;
                tree.Ball(0.1f, new Vector3(side * 0.17f, 1.55f, -0.6f), Bright.White);
                tree.Ball(0.055f, new Vector3(side * 0.16f, 1.55f, -0.68f), Bright.Ink);
                tree.Finish = Finish.Dull;
                tree.Ball(new Vector3(0.09f, 0.05f, 0.03f), new Vector3(side * 0.33f, 1.4f, -0.63f), Bright.Pink);
            }
        });
        make.Part("Gown", default, gown =>
        {
            gown.Finish = Finish.Dull;
            gown.Detail = 0.8f;
            gown.Turned([new(1.02f, 0.3f), new(1.16f, 0.5f), new(0.9f, 1.1f), new(0.62f, 1.9f), new(0.4f, 2.7f), new(0, 3.25f)], default,
                WinterLook.Snow, round: 0.2f, low: WinterLook.Shade);
            gown.Tube(Rings.Level(0.86f, 1.2f, 12), 0.07f, WinterLook.Ice, steps: 1);
            gown.Tube([new(0.1f, 1.2f, -0.9f), new(0.18f, 0.95f, -1), new(0.2f, 0.7f, -1.1f)], 0.05f, WinterLook.Ice);
            gown.Ball(0.09f, new Vector3(0.2f, 0.66f, -1.12f), WinterLook.Ice);
        });
        make.Obstacle(new Vector3(1.2f, 2.6f, 1.2f), default);
    });

    private Transform tree = null!;
    private Transform gown = null!;
    /// <summary>
    /// True until the tree is home again. Meanwhile a touch only squeaks, as a second routine would
    /// pull at the same parts.
    /// </summary>
    private bool isDressing;

    public static void AddTo(Scene scene, Vector3 place)
    {
        SceneObject pine = Look.AddTo(scene, place);
        // Z is replaced before the sum, so the heap stands at Z 0.2 from the pine, and the tree,
        // hopping to Z 0.9, ends up behind it.
        WinterThings.SnowHeaps[0].AddTo(scene, place + BehindHeap with { Z = 0.2f }, 0, 1.3f);
        pine.AddTouchBox(new Vector3(0, 1.6f, 0), new Vector3(2, 3.2f, 1.6f));
        pine.Add<ShyPine>();
    }

    protected override void OnStart()
    {
        (tree, gown) = (SceneObject.Find("Tree")!.Transform, SceneObject.Find("Gown")!.Transform);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Blush()).AddTo(this);
    }

    private void Blush()
    {
        Transform.PlaySound(isDressing ? "sfx_squeak" : "sfx_crunch");
        if (!isDressing)
        {
            StartRoutine(Undress());
        }
    }

    private IEnumerator Undress()
    {
        isDressing = true;
        yield return gown.ScaleTo(new Vector3(1.35f, 0.06f, 1.35f), 0.35f).Ease(Ease.InQuad);
        Transform.PlaySound("sfx_squeak");
        yield return tree.PunchScale(new Vector3(-0.12f, 0.16f, -0.12f), 0.45f);
        gown.ScaleTo(0, 0.5f).Delay(0.3f);
        yield return Hop(BehindHeap / 2);
        yield return Hop(BehindHeap);
        gown.LocalPosition = BehindHeap;
        yield return tree.PunchRotation(new Vector3(0, 0, 9), SecondsToDress);
        Transform.PlaySound("sfx_crunch");
        yield return gown.ScaleTo(1, 0.35f).Ease(Ease.OutBack);
        // As a child of the tree the gown rides home with it. It is handed back afterwards, or the
        // next run's punch and hops would move it too.
        gown.SetParent(tree);
        yield return Hop(BehindHeap / 2);
        yield return Hop(default);
        gown.SetParent(Transform);
        isDressing = false;
    }

    /// <summary>
    /// Takes a place in the pine's own space, like BehindHeap, and turns it into a world point for
    /// the jump.
    /// </summary>
    private Tween Hop(Vector3 to)
    {
        Transform.PlaySound("sfx_boing_small");
        return tree.JumpTo(Transform.ToWorldPoint(to), 0.5f, 0.32f);
    }
}
