using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Lets the road go by under the heroes, to the left. A piece that has gone by comes back at the end of the road,
/// so that a few of them make an endless one.
/// </summary>
public sealed class BackgroundScroller : Component
{
    /// <summary>From a speed that ends in an even curve it takes this many times the distance, divided by the speed, to come to rest.</summary>
    private const float SlowingDown = 3.011f;

    /// <summary>Who brakes right after the start still gets to the stop before it is boring.</summary>
    private const float SlowestApproach = 3;

    /// <summary>
    /// How far a piece goes on past the middle before it comes back, beyond its own left part. It has to be out of the picture by then.
    /// </summary>
    public float offset;

    /// <summary>Units a second.</summary>
    public float defaultScrollSpeed = 8;

    private readonly ObservableValue<float> scrollSpeedFactor = new(1);
    private readonly ObservableValue<float> combinedSpeed = new();
    private readonly ObservableList<ScrollableModule> modulesToScroll = new();
    private readonly Subject<ScrollableModule> resetModules = new();
    private float speed;
    private bool isStopping;
    private Tween? change;

    /// <summary>The speed of the road.</summary>
    public ReadOnlyObservableValue<float> CombinedSpeed => combinedSpeed;

    public ReadOnlyObservableValue<float> ScrollSpeedFactor => scrollSpeedFactor;

    /// <summary>Each that was put back to the end of the road.</summary>
    public Observable<ScrollableModule> ResetModules => resetModules;

    /// <summary>Whoever brakes doesn't hear of it until the next start.</summary>
    public void SetScrollSpeedFactor(float factor)
    {
        scrollSpeedFactor.Value = factor;
        Combine();
    }

    public void AddModule(ScrollableModule module) => modulesToScroll.Add(module);

    public void RemoveModule(ScrollableModule module) => modulesToScroll.Remove(module);

    public void StartScrolling(float accelerationTime)
    {
        isStopping = false;
        Combine();
        ChangeSpeed(defaultScrollSpeed, accelerationTime);
    }

    /// <summary>Answers how many seconds it takes.</summary>
    public float StopScrolling(float distance)
    {
        isStopping = true;
        if (speed <= 0 || distance <= 0)
        {
            ChangeSpeed(0, 0);
            return 0;
        }

        speed = MathF.Max(speed, MathF.Min(SlowestApproach, defaultScrollSpeed));
        Combine();
        float duration = distance * SlowingDown / speed;
        ChangeSpeed(0, duration);
        return duration;
    }

    protected override void OnUpdate()
    {
        if (combinedSpeed.Value <= 0)
        {
            return;
        }

        foreach (ScrollableModule module in modulesToScroll)
        {
            // One that has come back may have pushed others off the road.
            if (modulesToScroll.Contains(module))
            {
                Scroll(module);
            }
        }
    }

    private void Scroll(ScrollableModule module)
    {
        module.Transform.Position -= module.Transform.Right * (combinedSpeed.Value * Time.Delta);
        float x = module.X;
        if (x < module.LeftWidth)
        {
            module.UpdateActiveState(true);
        }

        if (x <= -(module.LeftWidth + offset))
        {
            module.UpdateActiveState(false);
            module.Transform.Position += new Vector3(WholeLength(), 0, 0);
            resetModules.OnNext(module);
        }
    }

    private float WholeLength()
    {
        float length = 0;
        foreach (ScrollableModule module in modulesToScroll)
        {
            length += module.TotalWidth;
        }

        return length;
    }

    /// <summary>The last change of speed wins, or a road could come to rest under those who have just started.</summary>
    private void ChangeSpeed(float end, float seconds)
    {
        change?.Kill();
        change = null;
        if (seconds > 0)
        {
            change = this.Tween(static road => road.speed, static (road, speed) => road.SetSpeed(speed), end, seconds);
        }
        else
        {
            SetSpeed(end);
        }
    }

    private void SetSpeed(float newSpeed)
    {
        speed = newSpeed;
        Combine();
    }

    private void Combine() => combinedSpeed.Value = speed * (isStopping ? 1 : scrollSpeedFactor.Value);
}
