/*
 * Hangs a sagging cord of flags that swing one after the other. AddTo builds cord, flags and touch
 * boxes and then hands the striker and the flags to the component. OnStart ties Ripple to two
 * sources, the striker's blows and a touch on the cord. Cord and flags both get their places from
 * Along, so they stay together if its curve changes.
 */
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>Little flags on a cord. Each blow runs along them like a wave, and so does a finger's touch.</summary>
public sealed class RipplingBunting : Component
{
    private const float SecondsBetweenFlags = 0.045f;
    private const float Degrees = 52;

    private static readonly Model[] Flags =
        [.. new[] { FunfairLook.Brick, FunfairLook.Cream, FunfairLook.Sun, FunfairLook.Plum }
            .Select(static color => new Model("Flag", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        make.Cutout([new(0, -0.5f), new(0.25f, 0), new(-0.25f, 0)], 0.03f, default, color, round: 0.01f);
    }))];

    [Required] public StrikeActivity? striker;

    /// <summary>From the machine outwards.</summary>
    [Required] public List<Transform> flags = [];

    /// <param name="from">Where the machine is.</param>
    public static void AddTo(Scene scene, StrikeActivity striker, Vector3 from, Vector3 to, int count)
    {
        Vector3 way = to - from;
        SceneObject cord = Cord(way).AddTo(scene, from);
        // The half step keeps flags off both ends: with 20 of them the shares run from 0.025 to
        // 0.975.
        List<Transform> flags = [.. Enumerable.Range(0, count)
            .Select(i => Flags[i % Flags.Length].Make(cord.Transform, Along(way, (i + 0.5f) / count)).Transform)];
        // One box for each flag, centred on its half unit of height, so that the touchable area
        // follows the sag.
        flags.ForEach(flag => cord.AddTouchBox(flag.LocalPosition - new Vector3(0, 0.25f, 0), new Vector3(way.Length() / count, 0.6f, 0.1f)));
        cord.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_striker_flags");
        cord.Add<RipplingBunting>(it => (it.striker, it.flags) = (striker, flags));
    }

    protected override void OnStart()
    {
        striker!.Blows.Subscribe(_ => Ripple()).AddTo(this);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Ripple()).AddTo(this);
    }

    private void Ripple()
    {
        for (int i = 0; i < flags.Count; i++)
        {
            // Ends a swing that is still going, so that a second blow doesn't start from a
            // half-turned flag and leave it crooked.
            flags[i].CompleteTweens();
            // The delay makes the wave: the first flag swings at once, the twentieth after 0.855
            // seconds.
            flags[i].PunchRotation(new Vector3(Degrees, 0, 0), 1.1f, vibrato: 4).Delay(i * SecondsBetweenFlags);
        }
    }

    private static Model Cord(Vector3 way) => new("Bunting", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Tube([.. Enumerable.Range(0, 9).Select(i => Along(way, i / 8f))], 0.025f, FunfairLook.Cream, steps: 2);
    });

    /// <summary>
    /// A straight line less a sag that is zero at both ends and deepest in the middle, where 0.24 *
    /// 0.5 * 0.5 makes 6 percent of the length. A cord 10 long hangs 0.6 lower there.
    /// </summary>
    private static Vector3 Along(Vector3 way, float share) => way * share - new Vector3(0, way.Length() * 0.24f * share * (1 - share), 0);
}
