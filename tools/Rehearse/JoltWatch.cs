using System.Numerics;
using Bravonauts;
using Bravonauts.Cameras;

namespace Rehearsals;

/// <summary>
/// Complains when the whole picture is thrown about, jumps, starts or stops dead, and when it sways though nobody touches anything.
/// All ways are told in dots of a picture 1080 dots high.
/// </summary>
internal sealed class JoltWatch : Component
{
    /// <summary>To one side and back to the other within half a second. Who comes down with a smash shakes it by up to 200.</summary>
    private const float LongestThrow = 250;
    private const int FramesOfThrow = 30;

    /// <summary>Who is led there and back takes the picture along.</summary>
    private const float FewestSwings = 2.5f;

    /// <summary>From one frame to the next, among frames in which it stands still or moves on evenly.</summary>
    private const float LongestJump = 24;
    private const int EvenFrames = 8;

    /// <summary>Farther away it is another view.</summary>
    private const float Cut = 400;

    /// <summary>To one side, while nothing is touched.</summary>
    private const float NoticedSway = 25;
    private const int MostTurns = 6;
    private const float SecondsOfSway = 20;
    private const float ShortestSwing = 0.5f;
    private const float SecondsToCalmDown = 10;

    private const int FramesBetweenMeasures = 20;
    private const float ShareOfNewMeasure = 0.04f;

    private readonly Vector2[] places = new Vector2[FramesOfThrow];
    private readonly Vector2[] steps = new Vector2[EvenFrames * 2 + 1];
    private readonly Sway across = new();
    private readonly Sway upright = new();
    private Vector3 middle;
    private float measured;
    private float distance;
    private Vector2 place;
    private int width;
    private int frames;
    private float ledUntil;
    private float worstThrow;
    private float calmSince;

    [Inject("main", Optional = true)]
    private readonly Camera? mainCamera;

    public static void Watch(Scene scene) => scene.Create("Jolt watch").Add<JoltWatch>();

    /// <summary>The rehearsal itself sets the picture down somewhere else, where it comes to rest within so many seconds.</summary>
    public static void Forget(Scene scene, float seconds) => scene.FindAll<JoltWatch>().ForEach(watch => watch.ledUntil = Time.Now + seconds);

    protected override void OnStart()
    {
        if (mainCamera != null)
        {
            calmSince = Time.Now + SecondsToCalmDown;
            Own(Stage.On(FramePhase.Device, Look));
        }
    }

    private void Look()
    {
        Vector2 step = ReadStep();
        if (HasNewShape() || Time.Now < ledUntil || step.Length() > Cut)
        {
            frames = 0;
        }
        else
        {
            Judge(step);
        }
    }

    /// <summary>Whoever pulls at the window's edge gets another view at once.</summary>
    private bool HasNewShape()
    {
        int before = width;
        width = Stage.Get<Screen>().Width;
        return width != before;
    }

    private void Judge(Vector2 step)
    {
        place += step;
        Array.Copy(steps, 1, steps, 0, steps.Length - 1);
        steps[^1] = step;
        places[frames++ % FramesOfThrow] = place;
        if (frames >= FramesOfThrow)
        {
            JudgeThrow();
            JudgeJump();
        }

        JudgeSway();
    }

    /// <summary>How far the picture has moved since the last frame, where the play goes on.</summary>
    private Vector2 ReadStep()
    {
        Vector2 seen = mainCamera!.WorldToViewport(middle).XY() - new Vector2(0.5f);
        if (Time.Frame % FramesBetweenMeasures == 0)
        {
            measured = mainCamera.DistanceToCast();
        }

        // What is near passes by faster: a look at somebody else is no jolt.
        distance = distance == 0 ? measured : 1 / float.Lerp(1 / distance, 1 / measured, ShareOfNewMeasure);
        middle = mainCamera.ViewportToWorld(new Vector3(0.5f, 0.5f, distance));
        return seen * new Vector2(mainCamera.Aspect, 1) * Screen.Height;
    }

    /// <summary>A pan has a way to go. What is more than that is to and fro.</summary>
    private void JudgeThrow()
    {
        Vector2 first = places[frames % FramesOfThrow];
        Vector2 least = first, most = first, last = first;
        float way = 0;
        for (int i = 1; i < FramesOfThrow; i++)
        {
            Vector2 next = places[(frames + i) % FramesOfThrow];
            (least, most) = (Vector2.Min(least, next), Vector2.Max(most, next));
            way += Vector2.Distance(last, next);
            last = next;
        }

        Vector2 thrown = most - least - Vector2.Abs(last - first);
        float now = way > FewestSwings * (most - least).Length() ? MathF.Max(thrown.X, thrown.Y) : 0;
        worstThrow = MathF.Max(worstThrow, now);
        if (now < worstThrow / 2)
        {
            if (worstThrow > LongestThrow)
            {
                Log.Error($"The picture is thrown by {worstThrow:0} dots within half a second.");
            }

            worstThrow = 0;
        }
    }

    private void JudgeJump()
    {
        Span<Vector2> past = steps.AsSpan(0, EvenFrames);
        Span<Vector2> next = steps.AsSpan(EvenFrames + 1);
        if (!IsEven(past, out Vector2 before) || !IsEven(next, out Vector2 after))
        {
            return;
        }

        Vector2 between = steps[EvenFrames];
        float jump = MathF.Min(Vector2.Distance(between, before), Vector2.Distance(between, after));
        float change = Vector2.Distance(before, after);
        if (jump > LongestJump)
        {
            Log.Error($"The picture jumps by {jump:0} dots in one frame.");
        }
        else if (change > LongestJump)
        {
            Log.Error($"The picture {(after.Length() < before.Length() ? "stops" : "starts")} dead, at {change:0} dots a frame.");
        }
    }

    private static bool IsEven(ReadOnlySpan<Vector2> steps, out Vector2 middle)
    {
        middle = default;
        foreach (Vector2 step in steps)
        {
            middle += step / steps.Length;
        }

        foreach (Vector2 step in steps)
        {
            if (Vector2.Distance(step, middle) > LongestJump / 4)
            {
                return false;
            }
        }

        return true;
    }

    private void JudgeSway()
    {
        if (Stage.Get<Pointers>().IsAnyHeld)
        {
            calmSince = Time.Now + SecondsToCalmDown;
        }

        if (Time.Now < calmSince)
        {
            across.Forget(place.X);
            upright.Forget(place.Y);
            return;
        }

        if (across.Turns(place.X) + upright.Turns(place.Y) >= MostTurns)
        {
            Log.Error($"The picture sways by {MathF.Max(across.Widest, upright.Widest):0} dots though nobody touches anything.");
            calmSince = Time.Now + SecondsOfSway;
        }
    }

    /// <summary>Counts how often something turns back after a noticeable way.</summary>
    private sealed class Sway
    {
        private readonly Queue<float> turns = [];
        private float farthest;
        private int side;
        private float lastTurn;

        public float Widest { get; private set; }

        public void Forget(float place)
        {
            turns.Clear();
            (farthest, side, Widest) = (place, 0, 0);
        }

        public int Turns(float place)
        {
            float back = place - farthest;
            if (back * side >= 0 && side != 0)
            {
                farthest = place;
            }
            else if (MathF.Abs(back) > NoticedSway)
            {
                (farthest, side) = (place, MathF.Sign(back));

                // A shake is over soon.
                if (lastTurn > Time.Now - ShortestSwing)
                {
                    turns.Clear();
                }
                else
                {
                    turns.Enqueue(Time.Now);
                }

                lastTurn = Time.Now;
            }

            Widest = turns.Count > 0 ? MathF.Max(Widest, MathF.Abs(back)) : 0;
            while (turns.TryPeek(out float first) && first < Time.Now - SecondsOfSway)
            {
                turns.Dequeue();
            }

            return turns.Count;
        }
    }
}
