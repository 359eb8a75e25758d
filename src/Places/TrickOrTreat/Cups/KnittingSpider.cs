/*
 * Shows a spider whose scarf grows by one row at a time. AddTo builds it, hangs twelve hidden or
 * shown rows under the spot named Scarf and hands them to the component; OnStart looks up the
 * moving parts by name, listens for touches and starts the work. Begin keeps a single routine
 * running, and Knit, that routine, loops without end. The needles click in OnUpdate, whatever the
 * scarf is doing.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// Hangs from the ceiling and knits a scarf, row by row. When it is long enough, or a finger comes too near, it is pulled up, and a new one
/// begins.
/// </summary>
public sealed class KnittingSpider : Component
{
    private const int Rows = 12;
    private const float RowHeight = 0.13f;
    /// <summary>
    /// A whole scarf takes 12 * 1.5 = 18 seconds, the half-finished first one 9.
    /// </summary>
    private const float SecondsPerRow = 1.5f;
    /// <summary>
    /// Goes into a sine as radians per second, so the needles swing to and fro about 9 / 6.28 = 1.4
    /// times a second.
    /// </summary>
    private const float Clicks = 9;

    private static readonly Color[] Stripes = [TreatLook.Pumpkin, TreatLook.Candlelight, TreatLook.Candy];

    private static readonly Model Look = new("Spider", make =>
    {
        Color body = Color.FromHex("8F6BE0");
        make.IsOffGround = true;
        make.CastsShadow = false;
        // The thread. From a spider at height 4.5 it ends at 20.5, above the tea room's 20, so its
        // end isn't seen.
        make.Rod(new Vector3(0, 0.3f, 0), new Vector3(0, 16, 0), 0.014f, Bright.White);
        make.Ball(new Vector3(0.44f, 0.4f, 0.36f), default, body);
        make.Ball(new Vector3(0.3f, 0.1f, 0.28f), new Vector3(0, 0.35f, 0), Bright.Sun);
        make.Ball(0.1f, new Vector3(0, 0.48f, 0), Bright.Sun);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.11f, 0.13f, 0.07f), new Vector3(side * 0.14f, 0.07f, -0.31f), Bright.White);
            make.Ball(new Vector3(0.05f, 0.06f, 0.03f), new Vector3(side * 0.11f, 0.03f, -0.37f), Bright.Ink);
            // Each rim has its centre at 0.14 to one side and the same radius, so the two meet at
            // x 0 like a pair of glasses.
            make.Tube(Rings.Closed(12, way => new Vector3((side + way.X) * 0.14f, 0.07f + way.Y * 0.15f, -0.375f)), 0.015f, Bright.Ink, steps: 1);
            for (int leg = 0; leg < 3; leg++)
            {
                float up = 0.34f - leg * 0.22f;
                make.Tube([new(side * 0.34f, up * 0.5f, 0), new(side * 0.66f, up + 0.2f, 0), new(side * 0.84f, up - 0.12f, -0.05f)], 0.036f, body);
                make.Ball(new Vector3(0.07f, 0.05f, 0.08f), new Vector3(side * 0.85f, up - 0.15f, -0.06f), Bright.Sun);
            }

            // A part of its own, so that it can turn by itself; OnStart looks for exactly these
            // names. Both needle points end at x 0, since 0.3 - 0.3 = 0, close to the upper edge
            // of the scarf.
            make.Part(side < 0 ? "Left needle" : "Right needle", new Vector3(side * 0.3f, -0.24f, -0.3f), needle =>
            {
                needle.Tube([new(0, 0, 0), new(side * 0.16f, -0.06f, -0.08f), new(side * 0.06f, -0.2f, -0.14f)], 0.036f, body);
                needle.Rod(new Vector3(side * 0.22f, -0.06f, -0.16f), new Vector3(side * -0.3f, -0.3f, -0.16f), 0.02f, Bright.Silver);
                needle.Ball(0.045f, new Vector3(side * 0.22f, -0.06f, -0.16f), Bright.Cherry);
            });
        }

        make.Spot("Scarf", new Vector3(0, -0.5f, -0.44f));
    });

    /// <summary>
    /// From top to bottom. Knit shows them by index, so another order would leave holes in the
    /// scarf.
    /// </summary>
    [Required] public List<SceneObject> rows = [];

    private Transform left = null!;
    private Transform right = null!;
    private Transform scarf = null!;
    private Routine? work;

    public static void AddTo(Scene scene, Vector3 place)
    {
        SceneObject spider = Look.AddTo(scene, place);
        Transform scarf = spider.Find("Scarf")!.Transform;
        spider.AddTouchBox(new Vector3(0, -0.4f, -0.2f), new Vector3(1.6f, 2, 0.4f));
        spider.AnswerTouch("sfx_tot_needles", swing: 10);
        spider.Add<KnittingSpider>(it => it.rows = [.. Enumerable.Range(0, Rows).Select(i => Row(i).Make(scarf, new Vector3(0, -i * RowHeight, 0)))]);
    }

    protected override void OnStart()
    {
        (left, right, scarf) = (SceneObject.Find("Left needle")!.Transform, SceneObject.Find("Right needle")!.Transform,
            SceneObject.Find("Scarf")!.Transform);
        // Further touches within a second are dropped. Pulling up takes 0.35 seconds, so quick
        // tapping can't keep restarting it.
        Get<ITouchInputComponent>()!.OnPointerDown.ThrottleFirst(1).Subscribe(_ => Begin(pullsUp: true)).AddTo(this);
        Begin(pullsUp: false);
    }

    protected override void OnUpdate()
    {
        float click = MathF.Sin(Time.Now * Clicks) * 13;
        // Both needles get the same angle, but their points lie on opposite sides of their pivots,
        // so one point rises while the other sinks.
        left.LocalEulerAngles = new Vector3(0, 0, click);
        right.LocalEulerAngles = new Vector3(0, 0, click);
    }

    private void Begin(bool pullsUp)
    {
        // The old routine has to stop first, or two of them would show and hide the same rows.
        work?.Stop();
        work = StartRoutine(Knit(pullsUp));
    }

    private IEnumerator Knit(bool pullsUp)
    {
        // The first scarf starts with 6 of its 12 rows done, so there is something to see at once.
        // After that each starts from nothing.
        int done = pullsUp ? 0 : Rows / 2;
        while (true)
        {
            if (pullsUp)
            {
                // Squeezes the spot that holds all rows, so they slide up towards the needles
                // together.
                yield return Wait.ForEnd(scarf.ScaleYTo(0.02f, 0.35f).Ease(Ease.InBack).ToObservable());
            }

            for (int i = 0; i < rows.Count; i++)
            {
                rows[i].SetActive(i < done);
            }

            // There is no wait between hiding the rows and this, so the old scarf is never seen at
            // full length again.
            scarf.LocalScale = Vector3.One;
            for (; done < rows.Count; done++)
            {
                rows[done].SetActive(true);
                // Also waits after the last row, so the finished scarf hangs for a moment before
                // it is pulled up.
                yield return Wait.Seconds(SecondsPerRow);
            }

            (pullsUp, done) = (true, 0);
        }
    }

    private static Model Row(int number) => new("Row of a scarf", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        for (int i = 0; i < 5; i++)
        {
            // Whole-number division gives two rows to a stripe: rows 0 and 1 take the first
            // colour, 2 and 3 the second, 4 and 5 the third, 6 and 7 the first again.
            make.Ball(new Vector3(0.07f, 0.08f, 0.05f), new Vector3((i - 2) * 0.11f, 0, 0), Stripes[number / 2 % Stripes.Length]);
        }
    });
}
